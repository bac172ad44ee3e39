namespace Bannerhall.Game;

/// <summary>What a tap or a press does, set in one line: <c>view.close_sp.OnTap(Close)</c>. It replaces what was set before.</summary>
public static class Taps
{
    public static void OnTap(this SceneObject o, Action tapped) => Set(o, tapped, pause: 0);
    public static void OnTap(this Component part, Action tapped) => part.Object.OnTap(tapped);

    /// <summary>For what can be done once: the second click of a double click is dropped, instead of being refused by the server.</summary>
    public static void OnSingleTap(this SceneObject o, Action tapped) => Set(o, tapped, pause: 0.5f);

    /// <inheritdoc cref="OnSingleTap(SceneObject, Action)"/>
    public static void OnSingleTap(this Component part, Action tapped) => part.Object.OnSingleTap(tapped);

    static void Set(SceneObject o, Action tapped, float pause)
    {
        var listener = Listener.Of(o);
        listener.Click.Set(_ => tapped());
        listener.MinInterval = pause;
    }

    /// <summary>Called with true when a finger comes down on it and with false when that finger lets go.</summary>
    public static void OnPress(this SceneObject o, Action<bool> pressed) => Listener.Of(o).Press.Set((_, isDown) => pressed(isDown));
    public static void OnPress(this Component part, Action<bool> pressed) => part.Object.OnPress(pressed);

    /// <summary>Lets an object be touched, or not. One without a touch area gets one as large as its widget.</summary>
    public static void SetTouchable(this Widget widget, bool isOn)
    {
        if (widget.Get<BoxCollider>() == null)
        {
            if (!isOn) return;
            widget.FitCollider();
        }
        widget.Get<BoxCollider>()!.Enabled = isOn;
    }
}
