namespace Bannerhall.Game;

partial class FaceCenter
{
    public void OpenGrabInterServiceAreaFaceMdt(GrabInterServiceData.Area area) => Open(ref grabInterServiceAreaFaceMdt, mdt => mdt.SetData([area]));
}
