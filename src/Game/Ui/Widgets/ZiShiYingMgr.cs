namespace Bannerhall.Game;

/// <summary>Fits the views of a scene's cameras to the shape of the screen.</summary>
public sealed class ZiShiYingMgr
{
    const float WideScreen = 0.5625f;      // height to width of the screen that scenes are set up for
    const float SceneView = 26.66f, PlayerSize = 2.84f;

    public void Init() => ZEventCenter.AddEventListener(GlobalGOMgr.ScreenResized, upDataFengBianLv);

    public void upDataFengBianLv()
    {
        var game = RunningGame.Current;
        var factor = game.ScreenHeight / (game.ScreenWidth * WideScreen);
        if (ZAD.GlobalGOMgr.SceneCamera.Alive() is { } scene) scene.FieldOfView = factor * SceneView;
        if (ZAD.GlobalGOMgr.PlayerCamera.Alive()?.Get<Camera>() is { } player) player.OrthographicSize = factor * PlayerSize;
    }
}

partial class ZAD
{
    ZiShiYingMgr ziShiYingMgr;
    public static ZiShiYingMgr ZiShiYingMgr => zad.ziShiYingMgr;
}
