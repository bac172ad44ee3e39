namespace Bannerhall.Game;

partial class FaceCenter
{
    /// <summary>Opens with the soul that the souls' data say is the present one.</summary>
    /// <param name="next">The souls that the arrows lead to.</param>
    public void OpenDefenseSoulMainUIMdtFace(DefSoulMainType page, NextDefSoulType next)
    {
        ZORUR.GameDataMgr.defSoulData.NextType = next;
        Open(ref defenseSoulMainUIFaceMdt, mdt => mdt.SetData(page));
    }
}
