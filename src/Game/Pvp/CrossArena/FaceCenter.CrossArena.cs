namespace Bannerhall.Game;

partial class FaceCenter
{
    public void OpenArenaInterServiceFightingFace(AISPlayerData opponent) => Open(ref arenaInterServiceFightingFaceMdt, mdt => mdt.SetData([opponent]));

    public void OpenArenaInterServiceHurtInfoPnlFace(List<HurtRoundInfo> mine, List<HurtRoundInfo> others) =>
        Open(ref arenaInterServiceHurtInfoPnlFaceMdt, mdt => mdt.SetData([mine, others]));
}
