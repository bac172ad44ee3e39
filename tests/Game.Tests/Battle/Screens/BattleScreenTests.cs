using Bannerhall.ContentBuilder;

namespace Bannerhall.Game.Tests;

/// <summary>The screen over a real stage's battle, tapped as a player taps it.</summary>
public sealed class BattleScreenTests : IDisposable
{
    readonly RoadBattle battle = new(stage: 1010, level: 12, [1001, 2003, 1002, 4002]);
    readonly CombatFaceMdt screen = new();
    readonly UiHand hand;

    public BattleScreenTests()
    {
        var screens = new TemplateFolder(Folders.Find("content/ui"));
        UnitTemplates.Source = path => path.StartsWith("UI/", StringComparison.Ordinal) ? screens.Open(path[3..]) : TestUnits.Template(path);
        ZAD.GlobalGOMgr.Init();
        (Player.ID, Player.Level, Player.isGameAutoSkill) = (7, 30, false);
        ZORUR.GameDataMgr.guideData.guideGroup.Add(9998);
        hand = new UiHand(RunningGame.Current);

        ZEventCenter.DispatchEvent(new ZEvent("SCENE_LOAD_OK"));
        screen.view.depth = 100;
        screen.OnLoad(screens.Open("CombatUI/CombatUI")!);
        screen.OnInit();
        screen.OnOpen();
        Until(() => battle.Manager.isStart, 5);
    }

    /// <summary>What went wrong, but for the art that tests do without.</summary>
    IEnumerable<string> Problems => battle.Errors.Split('\n').Where(static line => line.Trim() != "" && !line.Contains("resources.uab", StringComparison.Ordinal));

    static PlayerData Player => ZORUR.GameDataMgr.playerData;
    SceneObject Screen => screen.view.mTransform!.Object;
    string Text(string label) => Screen.Find(label)!.Get<Label>()!.Text;

    static void Until(Func<bool> isSo, double seconds)
    {
        for (var left = seconds; !isSo(); left -= TestBattle.Frame)
        {
            Assert.True(left > 0, $"not after {seconds} s");
            RunningGame.Current.Step(TestBattle.Frame);
        }
    }

    void Tap(string what)
    {
        Until(() => hand.Tap(what) == null, 20);
        RunningGame.Current.StepFor(0.2);
    }

    [Fact]
    public void Four_heroes_stand_in_a_row_that_ends_at_the_right()
    {
        var places = Screen.Find("Skills_go")!.Transform.Children.Select(static place => place.LocalPosition.X);
        Assert.Equal([0, 180.5f, 361, 541.5f], places);
        Assert.Equal("1/3", Text("Label_boci_txt"));
        Assert.Equal("x1", Text("gameSpeed_sp"));
    }

    [Fact]
    public void Automatic_heroes_cast_by_themselves_and_win()
    {
        Tap("AutoBtn_sp");
        Assert.True(battle.Manager.isAuto);
        Tap("AutoSkillBtnItem(Clone)");
        Assert.Equal((true, true), (battle.Manager.isAutoSkill, Player.isGameAutoSkill));

        var won = false;
        var casts = 0;
        ZEventCenter.AddEventListener(GameMgr.GAMEWIN, new EventFunc<ZEvent>(_ => won = true));
        ZEventCenter.AddEventListener(EventNameMgr.SKILL_USING_SUCCESS, new EventFunc<ZEvent>(_ => casts++));
        Until(() => casts > 0, 60);
        Assert.False(Screen.Active);      // the caster has the picture for himself
        Until(() => Screen.Active, 10);
        Until(() => ZAD.TeamSkillMgr.rage == casts && Screen.Find("SkillATK_go/TeamSkill_go/teamrage_sp/part1")!.Get<Sprite>()!.SpriteName != "bg_hetijidou02", 5);
        Until(() => won, 200);
        Assert.Empty(Problems);
    }

    [Fact]
    public void A_tap_on_a_hero_casts_his_skill_once_he_has_the_rage()
    {
        var hero = HeroMgr.instance.GetAllHeros()[1];
        battle.Manager.SetAutoMode(true);
        Until(() => battle.Manager.isBattleStart && hero.atkTarget is { isDeath: false }, 30);
        hero.rage = hero.maxRage;
        Until(() => Screen.Find("Skills_go")!.Transform.Child(1).Object.GetBelow<TweenRotation>() != null, 2);      // it glows
        Until(() =>
        {
            if (hero.rage >= hero.maxRage && Screen.Active) hand.Tap("Skills_go/slot (1)/1");
            return hero.rage < hero.maxRage;
        }, 10);
        Assert.True(battle.Manager.isPublicCD);
    }

    [Fact]
    public void Speeds_come_round_and_are_remembered_for_each_kind_of_battle()
    {
        var clock = RunningGame.Current.Clock;
        List<(string, float)> seen = [];
        for (var i = 0; i < 3; i++)
        {
            screen.OnGameSpeedClick();
            seen.Add((Text("gameSpeed_sp"), clock.Scale));
        }
        Assert.Equal([("x2", 1.25f), ("x3", 1.5f), ("x1", 1f)], seen);

        screen.OnGameSpeedClick();
        Assert.Equal(1.25f, ZORUR.LevelMgr.GameSpeed);
        ZORUR.LevelMgr.functionType = FunctionType.CBT_elite;
        Assert.Equal(1f, ZORUR.LevelMgr.GameSpeed);
    }

    [Fact]
    public void A_fallen_hero_without_a_reserve_leaves_a_dark_button()
    {
        var hero = HeroMgr.instance.GetAllHeros()[2];
        hero.Dead();
        Until(() => !HeroMgr.instance.GetAllHeros().Contains(hero), 10);
        Assert.Equal(0, Screen.Find("Skills_go")!.Transform.Child(2).Object.FindDeep("icon_sp")!.Get<Sprite>()!.FillAmount);
        RunningGame.Current.StepFor(1);
        Assert.Empty(Problems);
    }

    [Fact]
    public void A_boss_shows_five_bars_of_health()
    {
        var boss = NpcMgr.instance.GetAllMonsters().FirstOrDefault() ?? HeroMgr.instance.GetAllHeros()[0];
        ZEventCenter.DispatchEvent(new ZEvent(Hero.ATK_BOSS, boss));
        var bar = Screen.Find("WorldBossHeadItem(Clone)")!;
        string Shown(string sprite) => bar.FindDeep(sprite)!.Get<Sprite>()!.SpriteName;

        boss.hp = boss.maxHp * 0.7f;
        RunningGame.Current.Step(TestBattle.Frame);
        Assert.Equal((boss.showname, "bossxuetiao04", "bossxuetiao03"), (bar.FindDeep("WBname_txt")!.Get<Label>()!.Text, Shown("WBhp1_sp"), Shown("WBhpbarBG1_sp")));
        Assert.Equal(0.5f, bar.FindDeep("WBhp1_sp")!.Get<Sprite>()!.FillAmount, 0.01f);
        Assert.Equal("x4", bar.FindDeep("WBhp_txt")!.Get<Label>()!.Text);       // the trailing bar has farther to go
        RunningGame.Current.StepFor(4);
        Assert.Equal("x3", bar.FindDeep("WBhp_txt")!.Get<Label>()!.Text);
        Assert.False(Screen.Find("Label_boci_txt")!.Active);
    }

    public void Dispose() => battle.Dispose();
}
