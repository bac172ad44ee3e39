namespace Bannerhall.Game;

partial class FaceCenter
{
    public ArenaInterServiceFaceMdt? arenaInterServiceFaceMdt;
    public void OpenArenaInterServiceFace() => Open(ref arenaInterServiceFaceMdt);
    public void CloseArenaInterServiceFace() => Close(arenaInterServiceFaceMdt);

    public ArenaInterServiceEmbattleFaceMdt? arenaInterServiceEmbattleFaceMdt;
    public void OpenArenaInterServiceEmbattleFace() => Open(ref arenaInterServiceEmbattleFaceMdt);
    public void CloseArenaInterServiceEmbattleFace() => Close(arenaInterServiceEmbattleFaceMdt);

    public ArenaInterServiceFightingFaceMdt? arenaInterServiceFightingFaceMdt;
    public void OpenArenaInterServiceFightingFace(AISPlayerData opponent) => Open(ref arenaInterServiceFightingFaceMdt, mdt => mdt.SetData([opponent]));
    public void CloseArenaInterServiceFightingFace() => Close(arenaInterServiceFightingFaceMdt);

    public Combat_AIS_PVPFaceMdt? combat_AIS_PVPFaceMdt;
    public void OpenCombat_AIS_PVPFace() => Open(ref combat_AIS_PVPFaceMdt);
    public void CloseCombat_AIS_PVPFace() => Close(combat_AIS_PVPFaceMdt);

    public ArenaResult_AISFaceMdt? arenaResult_AISFaceMdt;

    /// <param name="datas">What "PVP_ArenaResult_15005" brings.</param>
    public void OpenArenaResult_AISFace(object?[] datas) => Open(ref arenaResult_AISFaceMdt, mdt => mdt.SetData(datas));
    public void CloseArenaResult_AISFace() => Close(arenaResult_AISFaceMdt);

    public ArenaInterServiceRankInfoFaceMdt? arenaInterServiceRankInfoFaceMdt;

    /// <param name="datas">What "PVP_ARENAINTERSERVICE_15015" brings.</param>
    public void OpenArenaInterServiceRankInfoFace(object?[] datas) => Open(ref arenaInterServiceRankInfoFaceMdt, mdt => mdt.SetData(datas));
    public void CloseArenaInterServiceRankInfoFace() => Close(arenaInterServiceRankInfoFaceMdt);

    public ArenaInterServiceBattleInfoPnlFaceMdt? arenaInterServiceBattleInfoPnlFaceMdt;
    public void OpenArenaInterServiceBattleInfoPnlFace() => Open(ref arenaInterServiceBattleInfoPnlFaceMdt);
    public void CloseArenaInterServiceBattleInfoPnlFace() => Close(arenaInterServiceBattleInfoPnlFaceMdt);

    public ArenaInterServiceHurtInfoPnlFaceMdt? arenaInterServiceHurtInfoPnlFaceMdt;
    public void OpenArenaInterServiceHurtInfoPnlFace(List<HurtRoundInfo> mine, List<HurtRoundInfo> others) => Open(ref arenaInterServiceHurtInfoPnlFaceMdt, mdt => mdt.SetData([mine, others]));
    public void CloseArenaInterServiceHurtInfoPnlFace() => Close(arenaInterServiceHurtInfoPnlFaceMdt);

    public ArenaInterServiceHelpInfoFaceMdt? arenaInterServiceHelpInfoFaceMdt;
    public void OpenArenaInterServiceHelpInfoFaceMdt() => Open(ref arenaInterServiceHelpInfoFaceMdt);
    public void CloseArenaInterServiceHelpInfoFaceMdt() => Close(arenaInterServiceHelpInfoFaceMdt);

    public ArenaInterServicePromotionInfoFaceMdt? arenaInterServicePromotionInfoFaceMdt;
    public void OpenArenaInterServicePromotionInfoFace() => Open(ref arenaInterServicePromotionInfoFaceMdt);
    public void CloseArenaInterServicePromotionInfoFace() => Close(arenaInterServicePromotionInfoFaceMdt);
}
