using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Calls handlers when its object is tapped, pressed or dragged. The object needs a collider.</summary>
public sealed class Listener : Component, IClickTarget, IPressTarget, IDragTarget
{
    /// <summary>The click of an ordinary button.</summary>
    public const int UsualSound = 222;

    /// <summary>Given the tapped object.</summary>
    public HandlerList<SceneObject> Click { get; private set; } = new();

    /// <summary>Given the object and whether the press begins or ends.</summary>
    public HandlerList<SceneObject, bool> Press { get; private set; } = new();

    /// <summary>Given the object and the way moved, in interface units, y up.</summary>
    public HandlerList<SceneObject, Vector2> Drag { get; private set; } = new();

    /// <summary>Played by every tap that has a handler; 0 for none.</summary>
    public int Sound { get; set; } = UsualSound;

    /// <summary>Which of its taps count when they come quickly.</summary>
    public Taps Taps { get; set; }

    /// <summary>A press only tells about the object: unless it has a handler for taps, a short one is for the button or row around it.</summary>
    public bool IsTellingOnly { get; set; }

    /// <summary>The listener of an object, added when it has none.</summary>
    public static Listener Of(SceneObject o) => o.GetOrAdd<Listener>();

    /// <summary>Does what a tap does.</summary>
    public void OnClick()
    {
        if (Click.Count == 0) return;
        PlaySound();
        Click.Invoke(Object);
    }

    internal void PlaySound()
    {
        if (Sound != 0) UiCamera.Current.Alive()?.PlaySound?.Invoke(Sound);
    }

    public void OnPress(bool isDown) => Press.Invoke(Object, isDown);
    public void OnDrag(Vector2 delta) => Drag.Invoke(Object, delta);

    protected override void OnCloned(CloneMap map) => (Click, Press, Drag) = (new(), new(), new());
}
