namespace Bannerhall.Game;

sealed class ArenaBattle() : BattleKind(FunctionType.CBT_arena, FinishPanelType.VS)
{
    public override void AskToEnter() => MsgArena.Instance.ReqArenaFight();

    public override void PlaceEnemies(NpcMgr enemies) => enemies.PlaceLineupOrRobots();
    public override int LevelOf(Monster unit, int ofLayout) => Copies.playerData.currentOtherPlayer?.GetCSPVPRobotNPCLevelById(unit.id) ?? 0;

    public override void SetUp(CombatFaceMdt screen) => screen.LoadMissionBanner();

    public override void Report(ReqChapterFinishData finish, bool isWin) => MsgLevel.Instance.ReqArenaFightResult(isWin);
    public override Action Result(bool isWin) => () => Screens.OpenArenaResultFace(isWin);

    public override PanelID ReturnsTo => PanelID.ArenaFace;

    public override void ComeBack()
    {
        Screens.OpenArenaFace();
        var waiting = Data.arenaData.hightRankRewards;
        foreach (var gold in waiting) Screens.OpenRankRewardFace(gold);
        waiting.Clear();
    }
}
