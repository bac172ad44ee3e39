namespace Bannerhall.Game;

partial class FaceCenter
{
    public FightforFaceMdt? fightforMdt;
    public void OpenFightForFace() => Open(ref fightforMdt);
    public void CloseFightFace() => Close(fightforMdt);

    public FightforOfficeListFaceMdt? fightforOfficeListFaceMdt;
    public void OpenFightForOfficeListFace() => Open(ref fightforOfficeListFaceMdt);
    public void CloseFightForOfficeListFacee() => Close(fightforOfficeListFaceMdt);

    public OfficeInfoFaceMdt? officeInfoMdt;
    public void OpenOfficeInfoFace(FightforOfficeData office) => Open(ref officeInfoMdt, mdt => mdt.SetData(office));
    public void CloseOfficeInfoFace() => Close(officeInfoMdt);

    public MyOfficeFaceMdt? myOfficeMdt;
    public void OpenMyOfficeFace() => Open(ref myOfficeMdt);
    public void CloseMyOfficeFace() => Close(myOfficeMdt);

    public RecordFaceMdt? recordMdt;
    public void OpenRecordFace() => Open(ref recordMdt);
    public void CloseRecordFace() => Close(recordMdt);

    public FFPromotionPopupFaceMdt? promotionPopupMdt;
    public void OpenPromotionPopupFace() => Open(ref promotionPopupMdt);
    public void ClosePromotionPopupFace() => Close(promotionPopupMdt);

    public FightforFinishFaceMdt? fightforFinishMdt;

    /// <param name="isAsking">The server has not heard of the battle's end yet.</param>
    public void OpenFightforFinishFace(bool isAsking) => Open(ref fightforFinishMdt, mdt => mdt.SetData(isAsking));
    public void CloseFightforFinishFace() => Close(fightforFinishMdt);
}
