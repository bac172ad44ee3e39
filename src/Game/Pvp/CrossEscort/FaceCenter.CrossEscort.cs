namespace Bannerhall.Game;

partial class FaceCenter
{
    /// <summary>Opens nothing when the cart has left the road.</summary>
    public void OpenCrossAreaDefCarRobMdtFace(string cartId)
    {
        if (ZORUR.GameDataMgr.crossAreaDefCarData.GetDefCarUnit(cartId, isAssin: false) != null)
            Open(ref crossAreaDefCarRobFaceMdt, mdt => mdt.SetData(cartId));
    }
}
