namespace Bannerhall.Game;

partial class FaceCenter
{
    /// <param name="type">Of which contest, see <see cref="BattleInfoFaceMdt"/>.</param>
    public void OpenBattleInfoFace(int type) => Open(ref battleInfoFaceMdt, mdt => mdt.InitData(type));
}
