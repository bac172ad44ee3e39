namespace Bannerhall.Game;

/// <summary>
/// Watches the hands of developers and players: the middle mouse button, the key left of 1, or tilting the device on
/// its side open the developer console; F1 or a shake opens the shake screen; F3 shows the frame rate and F12 takes a
/// picture.
/// </summary>
public sealed class MiscMgr : IZUpdate
{
    const float Shake = 1.9f;
    const float OnItsSide = -0.97f;

    readonly bool isRelease;
    float old_y;

    public MiscMgr()
    {
        isRelease = !ShowError.isShow;
        old_y = RunningGame.Current.Input.Acceleration.Y;
        AllUpdate.AddUpdate(this);
    }

    public void ZUpdate()
    {
        var input = RunningGame.Current.Input;
        if (input.MiddleButton || input.WentDown(Key.BackQuote)) Screens.OpenGM();
        if (input.WentDown(Key.F1)) Screens.OpenShakeFace();

        var new_y = input.Acceleration.Y;
        var d_y = new_y - old_y;
        old_y = new_y;
        if (d_y is > Shake or < -Shake && Screens.OpenShakeFace()) Util.MobileVebrate();
        if (!isRelease && input.Acceleration.X <= OnItsSide) Screens.OpenGM();

        if (input.WentDown(Key.F3) && ShowError.isShow) FpsIndicator.Toggle();
        if (input.WentDown(Key.F12)) CaptureScreenshotMgr.EV_CAPTURE_SCREENSHOT.Raise();
    }
}
