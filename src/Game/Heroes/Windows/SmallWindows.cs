using static Bannerhall.Game.UIModelDisplayType;

namespace Bannerhall.Game;

/// <summary>A hero has risen, by a level or more. Closes by itself.</summary>
[Screen(PanelID.HeroShengjiFace, "HeroShengjiFace", Field = "heroShengjiFaceMdt")]
public sealed partial class HeroShengjiWindow : MediatorBase<HeroShengjiWindowPanel>
{
    const int Gains = 890;
    const float Seconds = 2;

    public override void OnInit() { }

    public override void OnOpen()
    {
        After(Seconds, Screens.CloseHeroShengjiFace);
        if (Roster.GetHeroUnit(Roster.CurSeleteHeroId) is not { lv: > 0 } hero) return;
        var before = hero.levelBefore > 0 && hero.levelBefore < hero.lv ? hero.levelBefore : hero.lv - 1;
        view.Label_level_txt.Text = $"{hero.lv}";
        var raised = hero.Raised;
        view.Label_attribute_txt.Text = Text(Gains, Sum(hero.GetUpgradeAddAtack, raised.Attack), Sum(hero.GetUpgradeAddHp, raised.Health),
            Sum(hero.GetUpgradeAddPhyDef, raised.Body), Sum(hero.GetUpgradeAddMagDef, raised.Mind));

        int Sum(Func<uint, int> gain, double raised)
        {
            var sum = 0;
            for (var level = before; level < hero.lv; level++) sum += gain(level);
            return (int)(sum * raised);
        }
    }
}

[Template("UI/Heroes/HeroShengjiFace")]
public partial class HeroShengjiWindowPanel : PanelBase;

/// <summary>A skill has awakened: its name, and the hero in the pose of a victor.</summary>
[Screen(PanelID.HeroJuexingFace, "HeroJuexingFace", Field = "heroJuexingMdt")]
public sealed partial class HeroJuexingWindow : MediatorBase<HeroJuexingWindonPanel>
{
    public override void OnInit() { }

    public override void OnOpen()
    {
        view.FBXDisplay_fbx.Bind(MDT_Heros);
        view.Label_attribute01_txt.Text = string.Join('\n', new[] { 880, 881, 882, 883 }.Select(static id => Text(id)));
        view.skill_txt.Text = CfgMgr.Instance.GetSkillCfg((int)Roster.Awakened)?.name ?? "";
        if (Roster.GetHeroUnit(Roster.CurSeleteHeroId) is not { } hero) return;
        UIModelDisplayMgr.Instance.AttachObject(MDT_Heros, (int)hero.id, () =>
        {
            UIModelDisplayMgr.Instance.Place(hero);
            UIModelDisplayMgr.Instance.PlayAniamtion(MDT_Heros, (int)hero.id, AniType.win);
        }, isHero: true);
    }

    public override void OnClose() => view.FBXDisplay_fbx.UnBind();
}

[Template("UI/Heroes/HeroJuexingFace")]
public partial class HeroJuexingWindonPanel : PanelBase;
