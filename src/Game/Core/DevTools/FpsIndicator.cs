using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Shows the frames a second, in game time.</summary>
public sealed class FpsIndicator : Component
{
    public float updateRate = 4;
    public float y = 20;

    int frameCount;
    float dt;
    string text = "FPS: 0";

    public float fps { get; private set; }

    /// <summary>Shows it on the whole client, or hides it again.</summary>
    public static void Toggle()
    {
        if (GlobalObject.GlobalObj.Get<FpsIndicator>() is { } shown) shown.Enabled = !shown.Enabled;
        else GlobalObject.AddComponent<FpsIndicator>();
    }

    protected override void Update()
    {
        frameCount++;
        dt += Object.Game.Clock.Delta;
        if (dt <= 1 / updateRate) return;
        fps = frameCount / dt;
        frameCount = 0;
        dt = 0;      // what is over belongs to the frames just counted
        text = "FPS: " + fps.ToString(CultureInfo.InvariantCulture);
    }

    protected override void LateUpdate() => Overlay.Write(text, new Vector2(0, y), 16, Color.White);
}

/// <summary>Asks for 60 frames a second instead of 30.</summary>
public sealed class Set60Fps : Component
{
    protected override void OnStart() => Object.Game.TargetFrameRate = 60;
}
