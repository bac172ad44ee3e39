namespace Bannerhall.Game;

partial class TruvelJsApi
{
    public void OpenLoadingFace() => ShowLoadingFace();

    /// <summary>The screen framework opens the loading screen.</summary>
    partial void ShowLoadingFace();
}
