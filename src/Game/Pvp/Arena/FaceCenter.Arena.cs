namespace Bannerhall.Game;

partial class FaceCenter
{
    public ArenaFaceMdt? arenaFaceMdt;
    public void OpenArenaFace() => Open(ref arenaFaceMdt);
    public void CloseArenaFace() => Close(arenaFaceMdt);

    public ArenaFinishFaceMdt? arenaFinishFaceMdt;

    /// <param name="energy">What a challenge costs.</param>
    public void OpenArenaFinishFace(OtherPlayer rival, uint energy) => Open(ref arenaFinishFaceMdt, mdt => mdt.SetData(rival, energy));
    public void CloseArenaFinishFace() => Close(arenaFinishFaceMdt);

    public ArenaResultFaceMdt? arenaResultFaceMdt;
    public void OpenArenaResultFace(bool isWin) => Open(ref arenaResultFaceMdt, mdt => mdt.SetData([isWin]));
    public void CloseArenaResultFace() => Close(arenaResultFaceMdt);

    public JiFenRewardFaceMdt? jiFenRewardFaceMdt;

    /// <param name="isBetweenServers">The season's points of the arena between servers, instead of the day's.</param>
    public void OpenJiFenRewardFace(uint points, bool isBetweenServers = false) => Open(ref jiFenRewardFaceMdt, mdt => mdt.SetData(points, isBetweenServers));
    public void CloseJiFenRewardFace() => Close(jiFenRewardFaceMdt);

    public BattleInfoFaceMdt? battleInfoFaceMdt;

    /// <param name="type">Of which contest, see <see cref="BattleInfoFaceMdt"/>.</param>
    public void OpenBattleInfoFace(int type) => Open(ref battleInfoFaceMdt, mdt => mdt.InitData(type));
    public void CloseBattleInfoFace() => Close(battleInfoFaceMdt);

    public HelpInfoPnlFaceMdt? helpInfoPnlFaceMdt;
    public void OpenHelpInfoPnlFace(object?[] datas) => Open(ref helpInfoPnlFaceMdt, mdt => mdt.SetData(datas));
    public void CloseHelpInfoPnlFace() => Close(helpInfoPnlFaceMdt);

    public RankRewardFaceMdt? rankRewardFaceMdt;
    public void OpenRankRewardFace(int mode, object reward) => Open(ref rankRewardFaceMdt, mdt => mdt.SetData([mode, reward]));
    public void CloseRankRewardFace() => Close(rankRewardFaceMdt);

    public Combat_PVPFaceMdt? combat_pvpFaceMdt;
    public void OpenCombat_pvpFace() => Open(ref combat_pvpFaceMdt);
    public void CloseCombat_pvpFace() => Close(combat_pvpFaceMdt);
}
