using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Lies over battles between two line-ups where the player may still cast: for treasure chips, and on the trial grounds.</summary>
[Screen(PanelID.Combat_RobFace, "Combat_robFace", Field = "combat_robFaceMdt")]
public sealed partial class Combat_RobFaceMdt : MediatorBase<CombatUI_RobPanel>, IZUpdate
{
    const int Gong = 252;

    DuelSide? mine, other;
    DuelClock? clock;
    List<HeroUnit> heroUnitList = [];
    string playName = "", otherName = "";
    double playPower, otherPower;

    /// <summary>Two line-ups with their names and powers.</summary>
    public void SetData(List<HeroUnit> heroes, string name, double power, string otherName, double otherPower) =>
        (heroUnitList, playName, playPower, this.otherName, this.otherPower) = (heroes, name, power, otherName, otherPower);

    public override void OnInit()
    {
        JSUtil.AddUIAnchorByPixel(view.IntoSupers_A_go, ScreenSide.Left, new Vector2(28, 373), null);
        JSUtil.AddUIAnchorByPixel(view.IntoSupers_B_go, ScreenSide.Right, new Vector2(-192, 373), null);
        mine = new(view.HeroListObjA, view.HelpSupers_A_go, view.gridA, view.CombatSubHeroItem, isRight: false, isCasting: true);
        other = new(view.HeroListObjB, view.HelpSupers_A_go, view.gridB, view.CombatSubHeroItem, isRight: true, isCasting: false);
        clock = new(view.time_txt, view.gameSpeed_sp, view.num_lb);
        view.PauseBtn_sp.OnTap(static () =>
        {
            if (RunningGame.Current.Clock.Scale <= 0) return;
            ZAD.TimeMgr.AddTimeScale(0, TimeMgr.GAMESPEED);
            ZORUR.FaceCenter.OpenCombatPauseeFace();
        });
    }

    public override void OnOpen()
    {
        While(open: HeroMgr.PlaceChanged, RefreshShowData);
        While(open: GameMgr.SETTING_GAME_SPEED, clock!.Allow);
        While(open: GameMgr.GAME_PAUSE, clock.Begin);
        While(open: GameMgr.GAMEWIN, ZORUR.FaceCenter.CloseCombat_robFace);
        While(open: GameMgr.GAMELOST, ZORUR.FaceCenter.CloseCombat_robFace);
        UpdateWhileOpen(this);
        clock.Begin();
        view.StartFight_go.Active = false;
        var stage = ZORUR.LevelMgr.checkPointCfg;
        After(stage?.Camera_time ?? 0, () =>
        {
            ZAD.SoundMgr.PlaySound(Gong);
            view.StartFight_go.Active = true;
        });
        (view.PartyA_Name_txt.Text, view.PartyA_Zhanli_txt.Text) = (playName, playPower.ToString(CultureInfo.InvariantCulture));
        (view.PartyB_Name_txt.Text, view.PartyB_Zhanli_txt.Text) = (otherName, otherPower.ToString(CultureInfo.InvariantCulture));
        mine!.Fill(HeroMgr.instance.GetAllHero(), HeroMgr.instance.GetSubHeroList(), [.. heroUnitList.Select(static hero => (int)hero.id)], stage is { IsExtryHero: true }, view.depth);
        other!.Fill(NpcMgr.instance.GetAllMonsters(), NpcMgr.instance.GetSubMonsterList(), [], showsWaiting: false, view.depth);
    }

    void RefreshShowData(ZEvent ev)
    {
        if (ev.args is [int fallen, var replacement, bool isOther, int next, ..]) (isOther ? other : mine)!.Fallen(fallen, replacement as CombatEntity, next);
    }

    public void ZUpdate() => clock!.Update();
    public override void OnClose() => DuelClock.End();

    public override void OnDestroy()
    {
        mine?.Clear();
        other?.Clear();
    }
}

[Template("UI/Rob/Combat_RobFace")]
public sealed partial class CombatUI_RobPanel : PanelBase
{
    [At] public Label time_txt, num_lb, PartyA_Zhanli_txt, PartyA_Name_txt, PartyB_Name_txt, PartyB_Zhanli_txt;
    [At] public SceneObject IntoSupers_A_go, HelpSupers_A_go, IntoSupers_B_go, StartFight_go, CombatSubHeroItem;
    [At] public Sprite gameSpeed_sp, PauseBtn_sp;
    [At("IntoSupers_A_go/HeroListObj")] public SceneObject HeroListObjA;
    [At("IntoSupers_B_go/HeroListObj")] public SceneObject HeroListObjB;
    [At] public Grid gridA, gridB;
}
