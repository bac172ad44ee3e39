namespace Bannerhall.Game;

sealed class RobBattle() : BattleKind(FunctionType.CBT_rob, FinishPanelType.Rob)
{
    public override void AskToEnter() => MsgRob.Instance.ReqRobFubenEnter();
    public override void PlaceEnemies(NpcMgr enemies) => enemies.PlaceLineupOrRobots();
    public override void SetUp(CombatFaceMdt screen) => screen.LoadMissionBanner();

    public override void Report(ReqChapterFinishData finish, bool isWin) => MsgRob.Instance.ReqRobFubenGet(isWin);
    public override Action Result(bool isWin) => () => Screens.OpenRobResultFace(isWin, isAsking: true);

    public override PanelID ReturnsTo => PanelID.RobFace;
    public override void ComeBack() => Screens.OpenRobFace();
}
