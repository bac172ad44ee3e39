namespace Bannerhall.Game;

partial class FaceCenter
{
    public void OpenServiceRankFace(OpenServiceRankEnum kind) => Open(ref openServiceRankMdt, mdt => mdt.SetData([kind]));

    public void OpenRechargeRankFace(RechargeRankEnum kind) => Open(ref rechargeRankMdt, mdt => mdt.SetData([kind]));
}
