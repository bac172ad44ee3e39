namespace Bannerhall.Game;

/// <summary>What a tap or a press does, set in one line: <c>view.close_sp.OnTap(Close)</c>. It replaces what was set before.</summary>
public static class TapHandlers
{
    /// <summary>For most things: a double click counts once.</summary>
    public static void OnTap(this SceneObject o, Action tapped) => Listener.Of(o).Click.Set(_ => tapped());

    /// <inheritdoc cref="OnTap(SceneObject, Action)"/>
    public static void OnTap(this Component part, Action tapped) => part.Object.OnTap(tapped);

    /// <summary>For what people tap quickly and mean each time, as levels, amounts and arrows.</summary>
    public static void OnEachTap(this SceneObject o, Action tapped) => o.OnTap(tapped, Taps.Each);

    /// <inheritdoc cref="OnEachTap(SceneObject, Action)"/>
    public static void OnEachTap(this Component part, Action tapped) => part.Object.OnEachTap(tapped);

    /// <summary>For what only goes on with what is being shown, as doors that open: people tap through it without a pause.</summary>
    public static void OnTapToGoOn(this SceneObject o, Action tapped) => o.OnTap(tapped, Taps.GoOn);

    /// <summary>For what costs something, or can't be taken back, and asks no question: who taps on until something happens does it once.</summary>
    public static void OnTapOnce(this SceneObject o, Action tapped) => o.OnTap(tapped, Taps.Once);

    /// <inheritdoc cref="OnTapOnce(SceneObject, Action)"/>
    public static void OnTapOnce(this Component part, Action tapped) => part.Object.OnTapOnce(tapped);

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

    static void OnTap(this SceneObject o, Action tapped, Taps counting)
    {
        o.OnTap(tapped);
        Listener.Of(o).Taps = counting;
    }
}
