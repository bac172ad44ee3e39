using LabelType = Bannerhall.Game.HeadUpBloodMgr.LabelType;

namespace Bannerhall.Game.Tests;

public class NumberTests
{
    [Theory]
    [InlineData(LabelType.Crit, "12", "@-12")]
    [InlineData(LabelType.SkillNormal, "12", "-12")]
    [InlineData(LabelType.AddBlood, "12", "+12")]
    [InlineData(LabelType.AddRage, "12", "@+12")]
    [InlineData(LabelType.Dodge, "1", "A")]
    [InlineData(LabelType.Dodge, "0", "C")]
    [InlineData(LabelType.shield, "0", "I")]
    [InlineData(LabelType.BuffState, "buff/1", "buff/1")]
    public void Each_kind_writes_its_own_signs(LabelType type, string value, string written) => Assert.Equal(written, HeadUpBloodMgr.GetValueTxt(type, value));

    [Fact]
    public void Numbers_of_one_moment_come_one_after_another()
    {
        using var duel = new Duel();
        UnitTemplates.Source = Template;
        var numbers = HeadUpBloodMgr.Instance;
        numbers.Init();
        duel.Run(0.2);
        for (var i = 0; i < 3; i++) numbers.AddBlood(false, "7", LabelType.Crit, Vector3.One, 1, false, 0);
        numbers.AddBlood(true, "8", LabelType.Normal, Vector3.One, 2, false, 0);
        Assert.Equal(["-8", "暴击-7"], Shown());
        duel.Run(0.15);
        Assert.Equal(3, Shown().Count);
        duel.Run(0.1);
        Assert.Equal(4, Shown().Count);
        duel.Run(1.1);
        Assert.Empty(Shown());
    }

    [Fact]
    public void What_befalls_a_unit_is_written_where_there_is_no_picture_of_it()
    {
        using var duel = new Duel();
        UnitTemplates.Source = Template;
        var numbers = HeadUpBloodMgr.Instance;
        numbers.Init();
        duel.Run(0.2);
        Sprites.Current.Add(new SpriteInfo(new Texture("灼烧", 60, 30)));
        numbers.AddBlood(false, "冰冻", LabelType.debuff, Vector3.One, 1, true, 0);
        numbers.AddBlood(false, "灼烧", LabelType.debuff, Vector3.One, 2, true, 0);
        duel.Run(0.7);
        var word = Assert.Single(RunningGame.Current.Objects.Find("UI Root/UIBY3D/HeadUpBlood")!.GetAllBelow<Label>(), static label => label.Enabled);
        Assert.Equal(("冰冻", 1f), (word.Text, word.Object.Parent!.Get<Widget>()!.Alpha));
    }

    [Theory]
    [InlineData(true, LabelType.Normal, 8, 0)]
    [InlineData(false, LabelType.AddBlood, 9, 0)]
    [InlineData(false, LabelType.Crit, 4, 500)]      // so far up that no line is left above
    public void Numbers_of_a_crowd_stand_apart(bool isSquad, LabelType type, int crowd, float height)
    {
        using var duel = new Duel();
        UnitTemplates.Source = Template;
        var numbers = HeadUpBloodMgr.Instance;
        numbers.Init();
        duel.Run(0.2);
        RunningGame.Current.Objects.Find("UI Root/UIBY3D/HeadUpBlood")!.Transform.LocalPosition = new Vector3(0, -height, 0);
        for (var unit = 0; unit < crowd; unit++) numbers.AddBlood(isSquad, "1280", type, Vector3.One, unit, false, 0);
        duel.Run(0.1);
        AssertApart(crowd);
    }

    /// <summary>When the common banner wins, its camera jumps back while the numbers of its last blow are still seen.</summary>
    [Fact]
    public void Numbers_stand_apart_in_another_picture_too()
    {
        const int crowd = 5;
        using var duel = new Duel();
        UnitTemplates.Source = Template;
        var numbers = HeadUpBloodMgr.Instance;
        numbers.Init();
        RunningGame.Current.Objects.Find("UI Root/UIBY3D")!.Transform.LocalScale = UiRoot.Build().Transform.LocalScale;
        var camera = Camera.Main!;
        camera.Get<CameraSmoothFollow>()!.Enabled = false;
        (camera.Transform.Position, camera.Transform.Rotation) = (new Vector3(0, 1, -8), Quaternion.Identity);
        duel.Run(0.2);
        for (var unit = 0; unit < crowd; unit++) numbers.AddBlood(false, "1280", LabelType.AddBlood, new Vector3(2 * unit - 4, 1, 0), unit, false, 0);
        duel.Run(0.1);
        AssertApart(crowd);
        camera.Transform.Position = new Vector3(0, 1, -40);
        duel.Run(0.1);
        AssertApart(crowd);
    }

    static void AssertApart(int crowd)
    {
        var shown = RunningGame.Current.Objects.Find("UI Root/UIBY3D/HeadUpBlood")!.GetAllBelow<Label>();
        Assert.Equal(crowd, shown.Count);
        Assert.All(shown, static label => Assert.InRange(label.PrintedSize.X, 20, 400));
        foreach (var (one, i) in shown.Select(static (label, i) => (label, i)))
            foreach (var other in shown.Skip(i + 1))
            {
                var apart = Place(one) - Place(other);
                Assert.True(MathF.Abs(apart.X) >= one.PrintedSize.X * 0.8f || MathF.Abs(apart.Y) >= 50, $"{apart}");
            }

        static Vector3 Place(Label label)
        {
            var number = label.Object.Parent!.Transform;
            return number.LocalPosition + number.Parent!.LocalPosition;
        }
    }

    /// <summary>In automatic mode the next hero often casts while the last one's damage is still counted up.</summary>
    [Fact]
    public void What_two_casts_in_quick_succession_do_is_told_of_both()
    {
        using var duel = new Duel();
        var panel = new SceneObject("panel");
        panel.Add<Panel>();
        var hurt = new SceneObject("Hurt_go", new SceneObject("SpriteBG", panel));
        var number = new SceneObject("Label_hurt", hurt).Add<Label>();
        var total = new SkillHurtShow();
        total.OnAwake(panel);

        var (first, second) = (duel.Heroes[0], duel.Heroes[1]);
        FightCtrl.SkillCast.Raise(first.id, 1);
        Hit(first, 700);
        duel.Run(0.5);
        FightCtrl.SkillCast.Raise(second.id, 1);
        duel.Run(0.8);
        Assert.Equal("700", number.Text);
        Hit(second, 900);
        duel.Run(1.3);
        Assert.Equal("900", number.Text);
        total.OnDestroy();

        void Hit(CombatEntity hero, float damage)
        {
            var skill = hero.fightCtrl!.activeSkill!.mTplID;
            total.AddSkillHurt(hero, duel.Monster, damage, skill);
            total.Play(hero, (int)ESkillFunType.EATTACK_TYPE, skill, isLast: true);
        }
    }

    static List<string> Shown() => [.. RunningGame.Current.Objects.Find("UI Root/UIBY3D/HeadUpBlood")!.GetAllBelow<Label>().Select(static l => l.Text).Order()];

    static SceneObject? Template(string path)
    {
        var root = SceneObject.NewTemplate("template");
        if (path == "Font/NumFonts")
            foreach (var name in (string[])["duidibaoji", "benrenputong", "jiaxue", "wenzi"])
                new SceneObject(name, root).Add<Label>().Text = name == "duidibaoji" ? "暴击" : "";
        else if (path == "Font/DamageText")
        {
            root.Add<Widget>();
            new SceneObject("Label", root).Add<Label>();
            new SceneObject("Sprite", root).Add<Sprite>();
        }
        else return TestUnits.Template(path);
        return root;
    }
}
