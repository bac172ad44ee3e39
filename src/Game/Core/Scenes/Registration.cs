namespace Bannerhall.Game;

partial class ZAD
{
    SceneMgr sceneMgr;
    public static SceneMgr SceneMgr => zad.sceneMgr;
}

partial class TruvelJsApi
{
    public void OpenLoadingFace() => Screens.OpenLoadingFace();
}
