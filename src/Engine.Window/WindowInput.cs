using System.Collections.Frozen;
using System.Numerics;
using Raylib_cs;

namespace Bannerhall.Engine.Window;

/// <summary>Hands the window's mouse, fingers, keys and typed characters to the game.</summary>
sealed class WindowInput(RunningGame game) : IDisposable
{
    static readonly FrozenDictionary<KeyboardKey, Key> keys = Map();
    static readonly (Key Key, KeyboardKey[] Places)[] keyboard =
        [.. keys.GroupBy(static pair => pair.Value, static pair => pair.Key).Select(static key => (key.Key, key.ToArray()))];

    readonly HashSet<int> fingers = [];
    readonly InputMethod method = new();
    readonly QuickClicks quickClicks = new();
    Vector2 mouse;
    string late = "";      // typed after an Enter or Tab, which may lead to another text: it waits for the next frame

    /// <param name="mayPress">False when the player, as he pressed, didn't see yet what is there now.</param>
    public void Read(bool mayPress)
    {
        ReadMouse(mayPress);
        ReadFingers(mayPress);
        // What was let go within a frame is held until its end: Control counts for the letter that was pressed with it.
        foreach (var (key, places) in keyboard)
            if (!IsHeld(key, places)) game.Input.KeyUp(key);
        ReadKeys(game.Input, isRead: method.Read(game.Input));
    }

    /// <summary>Whether a key is held, or was until now and is one that others are pressed with. Others would repeat after a mere tap in long frames.</summary>
    static bool IsHeld(Key key, KeyboardKey[] places) => Array.Exists(places, static place => Raylib.IsKeyDown(place))
        || key is Key.Shift or Key.Control or Key.Alt && Array.Exists(places, static place => Raylib.IsKeyReleased(place));

    /// <param name="isRead">Whether the input method has told of the characters, and of the keys that edit them.</param>
    void ReadKeys(Input input, bool isRead)
    {
        var followers = 0;      // characters that came after an Enter or Tab
        for (var place = Raylib.GetKeyPressed(); place > 0; place = Raylib.GetKeyPressed())
        {
            if (HasCharacter((KeyboardKey)place) && (input.WentDown(Key.Enter) || input.WentDown(Key.Tab))) followers++;
            if (keys.TryGetValue((KeyboardKey)place, out var key) && !(isRead && InputMethod.Tells(key))) input.KeyDown(key);
        }
        var typed = "";
        for (var character = Raylib.GetCharPressed(); character > 0; character = Raylib.GetCharPressed()) typed += char.ConvertFromUtf32(character);
        if (isRead) typed = "";
        var end = Math.Max(0, typed.Length - followers);
        input.Type(late + typed[..end]);
        late = typed[end..];
    }

    static bool HasCharacter(KeyboardKey place) => place is < KeyboardKey.Escape or >= KeyboardKey.Kp0 and <= KeyboardKey.KpAdd;

    public void Dispose() => quickClicks.Dispose();

    void ReadMouse(bool mayPress)
    {
        var at = Raylib.GetMousePosition();
        if (at != mouse) game.Input.PointerMove(mouse = at);
        if (mayPress && Raylib.IsMouseButtonPressed(MouseButton.Left)) game.Input.PointerDown(at);
        if (Raylib.IsMouseButtonReleased(MouseButton.Left)) game.Input.PointerUp(at);
        if (quickClicks.Read(mayPress))
        {
            game.Input.PointerDown(at);
            game.Input.PointerUp(at);
        }
        game.Input.MiddleButton = Raylib.IsMouseButtonDown(MouseButton.Middle);
        var wheel = Raylib.GetMouseWheelMove();
        if (wheel != 0) game.Input.TurnWheel(wheel);
    }

    void ReadFingers(bool mayPress)
    {
        // The first finger is reported as the mouse as well; more than one means a real touch screen.
        var count = Raylib.GetTouchPointCount();
        if (count < 2 && fingers.Count == 0) return;
        for (var i = 1; i < count; i++)
        {
            var id = Raylib.GetTouchPointId(i) + 1;
            if (fingers.Add(id) && mayPress) game.Input.PointerDown(Raylib.GetTouchPosition(i), id);
            else game.Input.PointerMove(Raylib.GetTouchPosition(i), id);
        }
        fingers.RemoveWhere(id =>
        {
            for (var i = 1; i < count; i++)
                if (Raylib.GetTouchPointId(i) + 1 == id) return false;
            game.Input.PointerUp(game.Input.Pointer, id);
            return true;
        });
    }

    static FrozenDictionary<KeyboardKey, Key> Map()
    {
        List<(KeyboardKey Window, Key Game)> map =
        [
            (KeyboardKey.Escape, Key.Escape), (KeyboardKey.Enter, Key.Enter), (KeyboardKey.KpEnter, Key.Enter),
            (KeyboardKey.Backspace, Key.Backspace), (KeyboardKey.Delete, Key.Delete), (KeyboardKey.Tab, Key.Tab),
            (KeyboardKey.Space, Key.Space), (KeyboardKey.Left, Key.Left), (KeyboardKey.Right, Key.Right),
            (KeyboardKey.Up, Key.Up), (KeyboardKey.Down, Key.Down), (KeyboardKey.Home, Key.Home), (KeyboardKey.End, Key.End),
            (KeyboardKey.PageUp, Key.PageUp), (KeyboardKey.PageDown, Key.PageDown),
            (KeyboardKey.LeftShift, Key.Shift), (KeyboardKey.RightShift, Key.Shift),
            (KeyboardKey.LeftControl, Key.Control), (KeyboardKey.RightControl, Key.Control),
            (KeyboardKey.LeftAlt, Key.Alt), (KeyboardKey.RightAlt, Key.Alt), (KeyboardKey.Grave, Key.BackQuote),
        ];
        for (var i = 0; i < 26; i++) map.Add((KeyboardKey.A + i, Key.A + i));
        for (var i = 0; i < 10; i++) map.Add((KeyboardKey.Zero + i, Key.D0 + i));
        for (var i = 0; i < 12; i++) map.Add((KeyboardKey.F1 + i, Key.F1 + i));
        return map.ToFrozenDictionary(static pair => pair.Window, static pair => pair.Game);
    }
}
