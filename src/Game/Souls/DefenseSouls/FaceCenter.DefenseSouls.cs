namespace Bannerhall.Game;

partial class FaceCenter
{
    public DefenseSoulPackUIFaceMdt? defenseSoulPackUIFaceMdt;
    public void OpenDefenseSoulPackUIMdtFace() => Open(ref defenseSoulPackUIFaceMdt);
    public void CloseDefenseSoulPackUIMdtFace() => Close(defenseSoulPackUIFaceMdt);

    public DefenseSoulComposeUIFaceMdt? defenseSoulComposeUIFaceMdt;
    public void OpenDefenseSoulComposeUIMdtFace() => Open(ref defenseSoulComposeUIFaceMdt);
    public void CloseDefenseSoulComposeUIMdtFace() => Close(defenseSoulComposeUIFaceMdt);

    public DefenseSoulMainUIFaceMdt? defenseSoulMainUIFaceMdt;

    /// <summary>Opens with the soul that the souls' data say is the present one.</summary>
    /// <param name="next">The souls that the arrows lead to.</param>
    public void OpenDefenseSoulMainUIMdtFace(DefSoulMainType page, NextDefSoulType next)
    {
        ZORUR.GameDataMgr.defSoulData.NextType = next;
        Open(ref defenseSoulMainUIFaceMdt, mdt => mdt.SetData(page));
    }

    public void CloseDefenseSoulMainUIMdtFace() => Close(defenseSoulMainUIFaceMdt);

    public DefenseSoulComposeFinishUIFaceMdt? defenseSoulComposeFinishUIFaceMdt;
    public void OpenDefenseSoulComposeFinishUIMdtFace(DefSoulUnit soul, bool isStarUp) => Open(ref defenseSoulComposeFinishUIFaceMdt, mdt => mdt.SetData(soul, isStarUp));
    public void CloseDefenseSoulComposeFinishUIMdtFace() => Close(defenseSoulComposeFinishUIFaceMdt);

    public DefenseSoulSelectUIFaceMdt? defenseSoulSelectUIFaceMdt;
    public void OpenDefenseSoulSelectUIMdtFace(DefSoulPackSelectType purpose, uint stars = 0) => Open(ref defenseSoulSelectUIFaceMdt, mdt => mdt.SetData(purpose, stars));
    public void CloseDefenseSoulSelectUIMdtFace() => Close(defenseSoulSelectUIFaceMdt);

    public DefenseSoulSuitTipUIFaceMdt? defenseSoulSuitTipUIFaceMdt;
    public void OpenDefenseSoulSuitTipUIFace(int suit) => Open(ref defenseSoulSuitTipUIFaceMdt, mdt => mdt.SetData(suit));
    public void CloseDefenseSoulSuitTipUIFace() => Close(defenseSoulSuitTipUIFaceMdt);

    public DefenseSoulAnyUIFaceMdt? defenseSoulAnyUIFaceMdt;
    public void OpenDefenseSoulAnyUIFace() => Open(ref defenseSoulAnyUIFaceMdt);
    public void CloseDefenseSoulAnyUIFace() => Close(defenseSoulAnyUIFaceMdt);

    public DefenseSoulQuickStarUIFaceMdt? defenseSoulQuickStarFaceMdt;
    public void OpenDefenseSoulQuickStarUIFace() => Open(ref defenseSoulQuickStarFaceMdt);
    public void CloseDefenseSoulQuickStarUIFace() => Close(defenseSoulQuickStarFaceMdt);
}
