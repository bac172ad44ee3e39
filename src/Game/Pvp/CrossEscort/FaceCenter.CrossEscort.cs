namespace Bannerhall.Game;

partial class FaceCenter
{
    public CrossAreaDefCarMainFaceMdt? crossAreaDefCarMainFaceMdt;
    public void OpenCrossAreaDefCarMainMdtFace() => Open(ref crossAreaDefCarMainFaceMdt);
    public void CloseCrossAreaDefCarMainMdtFace() => Close(crossAreaDefCarMainFaceMdt);

    public CrossAreaDefCarReadyFaceMdt? crossAreaDefCarReadyFaceMdt;
    public void OpenCrossAreaDefCarReadyMdtFace() => Open(ref crossAreaDefCarReadyFaceMdt);
    public void CloseCrossAreaDefCarReadyMdtFace() => Close(crossAreaDefCarReadyFaceMdt);

    public CrossAreaDefCarRobFaceMdt? crossAreaDefCarRobFaceMdt;

    /// <summary>Opens nothing when the cart has left the road.</summary>
    public void OpenCrossAreaDefCarRobMdtFace(string cartId)
    {
        if (ZORUR.GameDataMgr.crossAreaDefCarData.GetDefCarUnit(cartId, isAssin: false) != null) Open(ref crossAreaDefCarRobFaceMdt, mdt => mdt.SetData(cartId));
    }

    public void CloseCrossAreaDefCarRobMdtFace() => Close(crossAreaDefCarRobFaceMdt);

    public CrossAreaDefCarLogFaceMdt? crossAreaDefCarLogFaceMdt;
    public void OpenCrossAreaDefCarLogMdtFace() => Open(ref crossAreaDefCarLogFaceMdt);
    public void CloseCrossAreaDefCarLogMdtFace() => Close(crossAreaDefCarLogFaceMdt);
}
