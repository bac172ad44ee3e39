namespace Bannerhall.Game;

partial class FaceCenter
{
    public void OpenArenaResultFace(bool isWin) => Open(ref arenaResultFaceMdt, mdt => mdt.SetData([isWin]));

    /// <param name="type">Of which contest, see <see cref="BattleInfoFaceMdt"/>.</param>
    public void OpenBattleInfoFace(int type) => Open(ref battleInfoFaceMdt, mdt => mdt.InitData(type));

    public void OpenRankRewardFace(int mode, object reward) => Open(ref rankRewardFaceMdt, mdt => mdt.SetData([mode, reward]));
}
