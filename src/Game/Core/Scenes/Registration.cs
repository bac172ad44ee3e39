namespace Bannerhall.Game;

partial class ZAD
{
    SceneMgr sceneMgr;
    public static SceneMgr SceneMgr => zad.sceneMgr;
}

partial class FaceCenter
{
    public LoadingFaceMdt? loadingFaceMdt;
    public void OpenLoadingFace() => Open(ref loadingFaceMdt);
    public void CloseLoadingFace() => Close(loadingFaceMdt);
}

partial class TruvelJsApi
{
    public void OpenLoadingFace() => ZORUR.FaceCenter.OpenLoadingFace();
}
