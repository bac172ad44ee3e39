using System.Numerics;

namespace Bannerhall.Engine;

public enum TouchPhase { Began, Moved, Stationary, Ended }

/// <summary>One finger, or the mouse while its button is down. Pixels from the top left corner.</summary>
public struct Touch
{
    public int Id;
    public Vector2 Position;
    public Vector2 Delta;
    public TouchPhase Phase;
}

public enum Key
{
    None, Escape, Enter, Backspace, Delete, Tab, Space, Left, Right, Up, Down, Home, End, PageUp, PageDown,
    Shift, Control, Alt, F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12, BackQuote,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    D0, D1, D2, D3, D4, D5, D6, D7, D8, D9,
}

/// <summary>What the player's hands did since the last frame. The window fills it; tests do the same.</summary>
public sealed class Input
{
    readonly List<Touch> touches = [];
    readonly HashSet<Key> down = [];
    readonly HashSet<Key> pressed = [];
    readonly List<int> ended = [];
    string clipboard = "";

    public IReadOnlyList<Touch> Touches => touches;

    /// <summary>Where the mouse or the last finger is, button or no button.</summary>
    public Vector2 Pointer { get; private set; }

    /// <summary>Notches turned this frame, up is positive.</summary>
    public float Wheel { get; private set; }

    /// <summary>Characters typed this frame, already composed by the system's input method.</summary>
    public string Typed { get; private set; } = "";

    /// <summary>Where the player writes, in pixels, so that the input method can put its words there; null when no text is written.</summary>
    public Vector2? WritingAt { get; set; }

    /// <summary>Whether the middle mouse button is held.</summary>
    public bool MiddleButton { get; set; }

    /// <summary>How the device is held, in units of gravity. A desktop computer leaves it at zero.</summary>
    public Vector3 Acceleration { get; set; }

    /// <summary>The text last copied, here or in another program. The window ties it to the system's.</summary>
    public string Clipboard
    {
        get => ReadClipboard?.Invoke() ?? clipboard;
        set
        {
            clipboard = value;
            WriteClipboard?.Invoke(value);
        }
    }

    public Func<string>? ReadClipboard { get; set; }
    public Action<string>? WriteClipboard { get; set; }

    public bool IsDown(Key key) => down.Contains(key);
    public bool WentDown(Key key) => pressed.Contains(key);

    public void PointerDown(Vector2 at, int id = 0)
    {
        Pointer = at;
        if (Index(id) < 0) touches.Add(new Touch { Id = id, Position = at, Phase = TouchPhase.Began });
    }

    public void PointerMove(Vector2 at, int id = 0)
    {
        Pointer = at;
        if (Index(id) is not (>= 0 and var i)) return;
        var touch = touches[i];
        touch.Delta += at - touch.Position;
        touch.Position = at;
        if (touch.Phase == TouchPhase.Stationary && touch.Delta != Vector2.Zero) touch.Phase = TouchPhase.Moved;
        touches[i] = touch;
    }

    public void PointerUp(Vector2 at, int id = 0)
    {
        PointerMove(at, id);
        if (Index(id) is not (>= 0 and var i)) return;
        var touch = touches[i];
        // Down and up within one frame: the press is seen in this frame, the release in the next.
        if (touch.Phase == TouchPhase.Began)
        {
            ended.Add(id);
            return;
        }
        touch.Phase = TouchPhase.Ended;
        touches[i] = touch;
    }

    public void TurnWheel(float notches) => Wheel += notches;
    public void Type(string text) => Typed += text;

    public void KeyDown(Key key)
    {
        down.Add(key);
        pressed.Add(key);
    }

    public void KeyUp(Key key) => down.Remove(key);

    internal void EndFrame()
    {
        Wheel = 0;
        Typed = "";
        pressed.Clear();
        for (var i = touches.Count - 1; i >= 0; i--)
        {
            var touch = touches[i];
            if (touch.Phase == TouchPhase.Ended)
            {
                touches.RemoveAt(i);
                continue;
            }
            touch.Delta = Vector2.Zero;
            touch.Phase = ended.Remove(touch.Id) ? TouchPhase.Ended : TouchPhase.Stationary;
            touches[i] = touch;
        }
    }

    int Index(int id)
    {
        for (var i = 0; i < touches.Count; i++)
            if (touches[i].Id == id && touches[i].Phase != TouchPhase.Ended) return i;
        return -1;
    }
}
