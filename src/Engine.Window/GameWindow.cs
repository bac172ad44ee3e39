using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Bannerhall.Engine.Window;

/// <summary>Something that draws a share of each frame. Drawers run in the order they were added: the world, then the interface.</summary>
public interface IFrameDrawer : IDisposable
{
    void Draw(RunningGame game);

    /// <summary>The next frame will be saved: what would be shown a moment later has to be in it.</summary>
    void LeaveNothingOut() { }
}

/// <summary>The native window: steps a game with real time, hands it the player's input, and shows what it draws.</summary>
public sealed unsafe class GameWindow : IDisposable
{
    /// <summary>Below that, texts can't be read.</summary>
    public const int LeastWidth = 960, LeastHeight = 540;

    /// <summary>Seconds of game time between two frames of a film.</summary>
    const double FilmStep = .05;

    /// <summary>A frame that took longer counts as this many seconds; the rest the game has slept.</summary>
    const double LongestStep = 1;

    readonly RunningGame game;
    readonly List<IFrameDrawer> drawers = [];
    readonly WindowInput input;
    readonly ScreenSleep awake;
    string? shot, film;
    int steps, filmed;

    /// <summary>Frames stepped for one that is drawn, beside those that are saved: where nobody watches, drawing them all is wasted.</summary>
    public int StepsEachDrawing { get; init; } = 1;

    /// <summary>Asked when the player closes the window or leaves the game.</summary>
    public Func<bool> MayClose { get; set; } = static () => true;

    /// <summary>Whether the window is to come to the front.</summary>
    public Func<bool> IsCalled { get; set; } = static () => false;

    /// <summary>Hears how long each drawn frame takes.</summary>
    public FrameTimes? Times { get; init; }

    /// <param name="game">Must be the current game of the calling thread until the window is disposed of.</param>
    /// <param name="fits">Nobody asked for the game's size, so that it may be what suits the screen.</param>
    public GameWindow(RunningGame game, string title, bool fits = false)
    {
        this.game = game;
        Memory.KeepBetweenFrames();
        input = new WindowInput(game);
        game.PictureWanted += Shoot;
        game.Scenes.Ready += Memory.GiveBack;
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        // Without "always run" the library stands still while the window is minimised, and doesn't even close it.
        var flags = ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow;
        if (GraphicsCard.IsFine) flags |= ConfigFlags.Msaa4xHint;
        Raylib.SetConfigFlags(flags);
        if (OperatingSystem.IsLinux() && !X11.HasDisplay()) throw new NoWindowException();      // the library would crash
        Raylib.SetTraceLogCallback(&Tell);
        using (InputMethod.TakeFromWindow()) Raylib.InitWindow(game.ScreenWidth, game.ScreenHeight, title);
        Raylib.SetTraceLogCallback(null);
        if (!Raylib.IsWindowReady()) throw new NoWindowException();
        if (fits && !OperatingSystem.IsMacOS()) Fit(game.ScreenWidth, game.ScreenHeight);
        Raylib.SetWindowMinSize(LeastWidth, LeastHeight);
        Raylib.SetExitKey(KeyboardKey.Null);      // Escape belongs to the game
        awake = new ScreenSleep();
        game.Input.ReadClipboard = static () => Raylib.GetClipboardText_() ?? "";
        game.Input.WriteClipboard = static text => Raylib.SetClipboardText(text);
    }

    /// <summary>What the library says while it opens the window. Without OpenGL it would crash next: this is the last chance to say why.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Tell(int level, sbyte* text, sbyte* values)
    {
        const int noOpenGl = 0x10006, tooOld = 0x10007, noFormat = 0x10009;
        var words = Logging.GetLogMessage((nint)text, (nint)values);
        Console.Error.WriteLine(words);
        if (!new[] { noOpenGl, tooOld, noFormat }.Any(code => words.Contains($"Error: {code} ", StringComparison.Ordinal))) return;
        Console.Error.WriteLine("显卡驱动太旧，或没有装好：游戏需要OpenGL 3.3。The graphics driver is too old or missing: the game needs OpenGL 3.3.");
        Environment.Exit(-1);
    }

    public void Add(IFrameDrawer drawer) => drawers.Add(drawer);

    void ComeToFront()
    {
        if (Raylib.IsWindowMinimized()) Raylib.RestoreWindow();
        Raylib.SetWindowFocused();
    }

    /// <summary>Runs until the player closes the window, the game asks to quit, or <paramref name="eachFrame"/> says no.</summary>
    public void Run(Func<bool>? eachFrame = null)
    {
        var (last, lastWall) = (Raylib.GetTime(), DateTime.UtcNow);
        var rate = 0;
        var (isKept, wasKept) = (false, false);      // whether the player sees an earlier picture, and did so until this one was shown
        var isFilling = false;      // whether F11 was pressed
        while (!IsOver())
        {
            if (IsCalled()) ComeToFront();
            if (Raylib.IsWindowMinimized())
            {
                // The game stands still, but hears what is let go, and when it is to be closed or called back.
                input.Read(mayPress: false);
                Thread.Sleep(100);
                Raylib.PollInputEvents();
                continue;
            }
            Times?.Begin();
            if (rate != game.TargetFrameRate) Raylib.SetTargetFPS(rate = game.TargetFrameRate);
            game.Resize(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
            game.SetFocus(Raylib.IsWindowFocused());
            input.Read(mayPress: !isKept && !wasKept);
            // Once it is let go: some desktops take the keyboard away for a moment then, and a key that is still held would count again.
            isFilling |= game.Input.WentDown(Key.F11);
            if (isFilling && !game.Input.IsDown(Key.F11))
            {
                isFilling = false;
                if (Raylib.IsWindowFocused()) ToggleFullScreen();      // who turns to another window has let go of all keys here
            }
            Times?.End(FramePhase.Read);

            var (now, wall) = (Raylib.GetTime(), DateTime.UtcNow);
            var step = Math.Min(now - last, LongestStep);
            var missed = (wall - lastWall).TotalSeconds - step;
            if (Math.Abs(missed) > LongestStep) game.Clock.Sleep(missed);      // the machine slept, or its clock was put right
            game.Step(film != null ? FilmStep : step);
            (last, lastWall) = (now, wall);
            Times?.End(FramePhase.Step);

            Raylib.BeginDrawing();
            Raylib.ClearBackground(Raylib_cs.Color.Black);
            var isSaved = shot != null || film != null;
            if (isSaved)
                foreach (var drawer in drawers) drawer.LeaveNothingOut();
            var isDrawn = isSaved || steps++ % StepsEachDrawing == 0;
            if (isDrawn)
                foreach (var drawer in drawers) drawer.Draw(game);
            Times?.End(FramePhase.Draw);
            (isKept, wasKept) = (game.KeepsPicture != null && shot == null, isKept);
            if (isKept) EndUnseen(now + 1.0 / rate);
            else Raylib.EndDrawing();
            Times?.End(FramePhase.Show);
            if (isDrawn) Times?.Write(game);
            SaveShot();
            if (film != null) SaveFilmed(isKept);
            if (eachFrame != null && !eachFrame()) return;
        }
    }

    /// <summary>Ends a frame that was drawn, so that its textures are ready and its sounds heard, but isn't shown.</summary>
    static void EndUnseen(double end)
    {
        Rlgl.DrawRenderBatchActive();
        Raylib.WaitTime(Math.Max(0, end - Raylib.GetTime()));
        Raylib.PollInputEvents();
    }

    /// <summary>Fills the screen, or leaves it again.</summary>
    static void ToggleFullScreen()
    {
        if (OperatingSystem.IsLinux() && X11.ToggleFullScreen()) return;
        Raylib.ToggleBorderlessWindowed();
        Raylib.ClearWindowState(ConfigFlags.TopmostWindow);      // it would cover the window that the player switches to
    }

    bool IsOver()
    {
        if (!Raylib.WindowShouldClose() && !game.QuitAsked) return false;
        game.QuitAsked = MayClose();
        if (!game.QuitAsked) ComeToFront();      // the player is asked something there
        return game.QuitAsked;
    }

    /// <summary>Saves the next frame that is shown as a PNG file.</summary>
    public void Shoot(string path) => shot = path;

    /// <summary>Saves each frame in half its size, <see cref="FilmStep"/> of game time apart, however long saving takes; null ends that.</summary>
    public void Film(string? folder) => (film, filmed) = (folder, 0);

    public void Dispose()
    {
        game.PictureWanted -= Shoot;
        game.Scenes.Ready -= Memory.GiveBack;
        awake.Dispose();
        input.Dispose();
        foreach (var drawer in drawers) drawer.Dispose();
        Raylib.CloseWindow();
    }

    void SaveShot()
    {
        if (shot == null) return;
        Screenshot.Save(shot, 1);
        shot = null;
    }

    void SaveFilmed(bool isKept)
    {
        var path = Frame(filmed++);
        if (isKept && filmed > 1) File.Copy(Frame(filmed - 2), path, overwrite: true);
        else Screenshot.Save(path, .5f);

        string Frame(int number) => Path.Combine(film!, $"{number:D4}.png");
    }

    /// <summary>As large as the desktop shows everything else on a fine screen, where its taskbar leaves room.</summary>
    static void Fit(int width, int height)
    {
        var monitor = Raylib.GetCurrentMonitor();
        var screen = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        var room = .85f * Math.Min(screen.X / width, screen.Y / height);
        var scale = Math.Min(Raylib.GetWindowScaleDPI().X, room);
        if (scale == 1) return;
        var size = Vector2.Max(scale * new Vector2(width, height), new(LeastWidth, LeastHeight));
        var corner = Raylib.GetMonitorPosition(monitor) + (screen - size) / 2;
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
    }
}
