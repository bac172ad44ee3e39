using System.Numerics;
using Raylib_cs;

namespace Bannerhall.Engine.Window;

/// <summary>Something that draws a share of each frame. Drawers run in the order they were added: the world, then the interface.</summary>
public interface IFrameDrawer : IDisposable
{
    void Draw(RunningGame game);
}

/// <summary>The native window: steps a game with real time, hands it the player's input, and shows what it draws.</summary>
public sealed class GameWindow : IDisposable
{
    readonly RunningGame game;
    readonly List<IFrameDrawer> drawers = [];
    readonly WindowInput input;
    string? shot;

    /// <param name="game">Must be the current game of the calling thread until the window is disposed of.</param>
    public GameWindow(RunningGame game, string title)
    {
        this.game = game;
        input = new WindowInput(game);
        game.PictureWanted += Shoot;
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        var flags = ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint;
        if (GraphicsCard.IsFine) flags |= ConfigFlags.Msaa4xHint;
        Raylib.SetConfigFlags(flags);
        Raylib.InitWindow(game.ScreenWidth, game.ScreenHeight, title);
        if (!Raylib.IsWindowReady()) throw new InvalidOperationException("No window could be opened. Is there a display?");
        Raylib.SetWindowMinSize(960, 540);
        Raylib.SetExitKey(KeyboardKey.Null);      // Escape belongs to the game
        game.Input.ReadClipboard = static () => Raylib.GetClipboardText_() ?? "";
        game.Input.WriteClipboard = static text => Raylib.SetClipboardText(text);
    }

    public void Add(IFrameDrawer drawer) => drawers.Add(drawer);

    /// <summary>Runs until the player closes the window, the game asks to quit, or <paramref name="eachFrame"/> says no.</summary>
    public void Run(Func<bool>? eachFrame = null)
    {
        var last = Raylib.GetTime();
        var rate = 0;
        while (!Raylib.WindowShouldClose() && !game.QuitAsked)
        {
            if (rate != game.TargetFrameRate) Raylib.SetTargetFPS(rate = game.TargetFrameRate);
            if (Raylib.IsKeyPressed(KeyboardKey.F11)) Raylib.ToggleBorderlessWindowed();
            game.Resize(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
            game.SetFocus(Raylib.IsWindowFocused());
            input.Read();

            var now = Raylib.GetTime();
            game.Step(Math.Min(now - last, 1));
            last = now;

            Raylib.BeginDrawing();
            Raylib.ClearBackground(Raylib_cs.Color.Black);
            foreach (var drawer in drawers) drawer.Draw(game);
            Raylib.EndDrawing();
            SaveShot();
            if (eachFrame != null && !eachFrame()) return;
        }
    }

    /// <summary>Saves the next frame that is shown as a PNG file.</summary>
    public void Shoot(string path) => shot = path;

    public void Dispose()
    {
        game.PictureWanted -= Shoot;
        foreach (var drawer in drawers) drawer.Dispose();
        Raylib.CloseWindow();
    }

    void SaveShot()
    {
        if (shot == null) return;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(shot))!);
        var image = Raylib.LoadImageFromScreen();
        Raylib.ExportImage(image, shot);
        Raylib.UnloadImage(image);
        shot = null;
    }
}

/// <summary>Hands the window's mouse, fingers, keys and typed characters to the game.</summary>
sealed class WindowInput(RunningGame game)
{
    static readonly (KeyboardKey Window, Key Game)[] keys = Map();
    readonly HashSet<int> fingers = [];
    Vector2 mouse;

    public void Read()
    {
        ReadMouse();
        ReadFingers();
        foreach (var (window, key) in keys)
        {
            if (Raylib.IsKeyPressed(window)) game.Input.KeyDown(key);
            if (Raylib.IsKeyReleased(window)) game.Input.KeyUp(key);
        }
        for (var typed = Raylib.GetCharPressed(); typed > 0; typed = Raylib.GetCharPressed())
            game.Input.Type(char.ConvertFromUtf32(typed));
    }

    void ReadMouse()
    {
        var at = Raylib.GetMousePosition();
        if (at != mouse) game.Input.PointerMove(mouse = at);
        if (Raylib.IsMouseButtonPressed(MouseButton.Left)) game.Input.PointerDown(at);
        if (Raylib.IsMouseButtonReleased(MouseButton.Left)) game.Input.PointerUp(at);
        game.Input.MiddleButton = Raylib.IsMouseButtonDown(MouseButton.Middle);
        var wheel = Raylib.GetMouseWheelMove();
        if (wheel != 0) game.Input.TurnWheel(wheel);
    }

    void ReadFingers()
    {
        // The first finger is reported as the mouse as well; more than one means a real touch screen.
        var count = Raylib.GetTouchPointCount();
        if (count < 2 && fingers.Count == 0) return;
        for (var i = 1; i < count; i++)
        {
            var id = Raylib.GetTouchPointId(i) + 1;
            if (fingers.Add(id)) game.Input.PointerDown(Raylib.GetTouchPosition(i), id);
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

    static (KeyboardKey, Key)[] Map()
    {
        List<(KeyboardKey, Key)> map =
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
        return [.. map];
    }
}
