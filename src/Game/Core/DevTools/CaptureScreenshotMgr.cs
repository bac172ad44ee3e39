using System.Collections;
using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Saves pictures of the screen into the folder "screenshots" of the game's data.</summary>
public sealed class CaptureScreenshotMgr
{
    public static readonly GameEvent EV_CAPTURE_SCREENSHOT = new("EV_CAPTURE_SCREENSHOT");

    /// <summary>Another folder for the pictures, when set.</summary>
    public string ScreenshotPath = "";

    public CaptureScreenshotMgr() => ZEventCenter.AddEventListener(EV_CAPTURE_SCREENSHOT, OnCapture);

    public void OnCapture()
    {
        var folder = ScreenshotPath != "" ? ScreenshotPath : Path.Combine(RunningGame.Current.Options.DataFolder, "screenshots");
        var name = Path.Combine(folder, GetCurTime());
        // The name does not tell every time from every other: no picture goes over an older one.
        var file = name + ".png";
        for (var i = 2; File.Exists(file); i++) file = $"{name}_{i}.png";
        BehaviourUtil.StartRoutine(CutImage(file));
    }

    /// <summary>The device's date and time as one number, without leading zeros.</summary>
    public string GetCurTime()
    {
        var now = DateTime.Now;
        return string.Create(CultureInfo.InvariantCulture, $"{now.Year}{now.Month}{now.Day}{now.Hour}{now.Minute}{now.Second}");
    }

    /// <summary>The routine that saves the next frame; it is not started here.</summary>
    public IEnumerator CutImage(string name)
    {
        yield return null;
        RunningGame.Current.SavePicture(name);
        ScanFile(name);
    }

    /// <summary>Phones list new pictures in their gallery; a desktop computer finds them by itself.</summary>
    public void ScanFile(string path) { }
}
