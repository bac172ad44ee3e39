namespace Bannerhall.Game;

partial class FaceCenter
{
    public GrabInterServiceFaceMdt? grabInterServiceFaceMdt;
    public void OpenGrabInterServiceFaceMdt() => Open(ref grabInterServiceFaceMdt);
    public void CloseGrabInterServiceFaceMdt() => Close(grabInterServiceFaceMdt);

    public GrabInterServiceChildFaceMdt? grabInterServiceChildFaceMdt;
    public void OpenGrabInterServiceChildFaceMdt() => Open(ref grabInterServiceChildFaceMdt);
    public void CloseGrabInterServiceChildFaceMdt() => Close(grabInterServiceChildFaceMdt);

    public GrabInterServiceAreaFaceMdt? grabInterServiceAreaFaceMdt;
    public void OpenGrabInterServiceAreaFaceMdt(GrabInterServiceData.Area area) => Open(ref grabInterServiceAreaFaceMdt, mdt => mdt.SetData([area]));
    public void CloseGrabInterServiceAreaFaceMdt() => Close(grabInterServiceAreaFaceMdt);

    public GrabInterServiceRankFaceMdt? grabInterServiceRankFaceMdt;
    public void OpenGrabInterServiceRankFaceMdt() => Open(ref grabInterServiceRankFaceMdt);
    public void CloseGrabInterServiceRankFaceMdt() => Close(grabInterServiceRankFaceMdt);

    public GrabInterServiceRewardFaceMdt? grabInterServiceRewardFaceMdt;
    public void OpenGrabInterServiceRewardFaceMdt() => Open(ref grabInterServiceRewardFaceMdt);
    public void CloseGrabInterServiceRewardFaceMdt() => Close(grabInterServiceRewardFaceMdt);

    public GrabInterServiceHelpFaceMdt? grabInterServiceHelpFaceMdt;
    public void OpenGrabInterServiceHelpFaceMdt() => Open(ref grabInterServiceHelpFaceMdt);
    public void CloseGrabInterServiceHelpFaceMdt() => Close(grabInterServiceHelpFaceMdt);
}
