namespace Bannerhall.Game;

partial class FaceCenter
{
    public BiaocheMainFaceMdt? biaocheMainMdt;
    public void OpenBiaocheMainFace() => Open(ref biaocheMainMdt);
    public void CloseBiaocheMainFace() => Close(biaocheMainMdt);

    public BiaocheTransportFaceMdt? biaocheTransportMdt;
    public void OpenBiaocheTransportFace() => Open(ref biaocheTransportMdt);
    public void CloseBiaocheTransportFace() => Close(biaocheTransportMdt);

    public BiaocheRobFaceMdt? biaocheRobMdt;
    public void OpenBiaocheRobFace(string cartId) => Open(ref biaocheRobMdt, mdt => mdt.SetData(cartId));
    public void CloseBiaocheRobFace() => Close(biaocheRobMdt);

    public BiaocheMyInfoFaceMdt? biaocheMyInofMdt;
    public void OpenBiaocheMyInfoFace() => Open(ref biaocheMyInofMdt);
    public void CloseBiaocheMyInfoFace() => Close(biaocheMyInofMdt);

    public BiaocheRewardsFaceMdt? biaocheRewardsMdt;
    public void OpenBiaocheRewardsFace(List<Items> won) => Open(ref biaocheRewardsMdt, mdt => mdt.SetData(won));
    public void CloseBiaocheRewardsFace() => Close(biaocheRewardsMdt);

    public BiaocheFinishFaceMdt? biaocheFinishMdt;

    /// <inheritdoc cref="BiaocheFinishFaceMdt.SetData(int, int)"/>
    public void OpenBiaocheFinishFace(int optype, int cross) => Open(ref biaocheFinishMdt, mdt => mdt.SetData(optype, cross));
    public void CloseBiaocheFinishFace() => Close(biaocheFinishMdt);
}
