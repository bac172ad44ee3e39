namespace Bannerhall.Game;

/// <summary>Lies over battles between two line-ups where the player may still cast: for treasure chips, and on the trial grounds.</summary>
[Screen(PanelID.Combat_RobFace, "Combat_robFace", Field = "combat_robFaceMdt")]
public sealed partial class Combat_RobFaceMdt : DuelFaceMdt<CombatUI_RobPanel>
{
    List<HeroUnit> heroUnitList = [];
    string playName = "", otherName = "";
    double playPower, otherPower;

    /// <summary>Two line-ups with their names and powers.</summary>
    public void SetData(List<HeroUnit> heroes, string name, double power, string otherName, double otherPower) =>
        (heroUnitList, playName, playPower, this.otherName, this.otherPower) = (heroes, name, power, otherName, otherPower);

    protected override (Vector2 Left, Vector2 Right) Places => (new(28, 373), new(-192, 373));
    protected override bool IsCasting => true;

    public override void OnInit()
    {
        base.OnInit();
        view.time_txt.OnTap(OnPauseButtonClick);      // the clock leads out too, but nobody loses a fight by touching it
    }

    public override void OnOpen()
    {
        base.OnOpen();
        While(open: GameMgr.GAME_PAUSE, clock.Begin);
        While(open: GameMgr.GAMEWIN, Screens.CloseCombat_robFace);
        While(open: GameMgr.GAMELOST, Screens.CloseCombat_robFace);
        ShowNames(playName, playPower, otherName, otherPower);
        ShowSquads([.. heroUnitList.Select(static hero => (int)hero.id)], [], HeroMgr.instance.GetSubHeroList(), NpcMgr.instance.GetSubMonsterList(),
            showsWaiting: ZORUR.LevelMgr.checkPointCfg is { IsExtryHero: true });
    }

    protected override void OnPauseButtonClick()
    {
        if (RunningGame.Current.Clock.Scale <= 0) return;
        ZAD.TimeMgr.AddTimeScale(0, TimeMgr.GAMESPEED);
        Screens.OpenCombatPauseeFace();
    }
}

[Template("UI/Rob/Combat_RobFace")]
public sealed partial class CombatUI_RobPanel : DuelPanel;
