namespace Bannerhall.Game;

sealed class RobBattle() : BattleKind(FunctionType.CBT_rob, FinishPanelType.Rob)
{
    public override void AskToEnter() => MsgRob.Instance.ReqRobFubenEnter();

    public override bool IsDuel => true;
    public override bool PlaceRobots(NpcMgr enemies) => enemies.PlaceRobotsOfOpponent();

    public override void SetUp(CombatFaceMdt screen) => screen.LoadMissionBanner();

    public override void OpenDuel()
    {
        if (Player.currentOtherPlayer is { } other)
            Screens.OpenCombat_robFace(Roster.GetHeroListFighting(), Player.Name, Player.Power, other.name, other.power);
    }

    public override void Report(ReqChapterFinishData finish, bool isWin) => MsgRob.Instance.ReqRobFubenGet(isWin);
    public override void ShowVictory() => Screens.OpenRobResultFace(Flow.IsWin, isAsking: true);
    public override void ShowDefeat() => ShowVictory();

    public override PanelID ReturnsTo => PanelID.RobFace;
    public override void ComeBack() => Screens.OpenRobFace();
}
