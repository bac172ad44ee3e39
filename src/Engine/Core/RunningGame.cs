using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;

namespace Bannerhall.Engine;

/// <summary>Where a game keeps its files and how large its picture is.</summary>
public sealed record GameOptions
{
    /// <summary>Where a player finds his saves, settings and logs unless he names another folder. Made when something is written there.</summary>
    public static string UsualFolder { get; } = Path.GetFullPath(Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Bannerhall"));

    /// <summary>What the game writes: settings, downloads, logs. Made when missing.</summary>
    public string DataFolder { get; init; } = Path.Combine(Path.GetTempPath(), "bannerhall-" + Guid.NewGuid().ToString("N"));

    /// <summary>What was shipped with the game: the built content packs.</summary>
    public string ContentFolder { get; init; } = "";

    /// <summary>Richer art made on this machine, which may appear while the game runs; "" for none.</summary>
    public string RichFolder { get; init; } = "";

    public int ScreenWidth { get; init; } = 1280;
    public int ScreenHeight { get; init; } = 720;
    public int? Seed { get; init; }

    /// <summary>One part that throws is logged and the others go on, for the sake of players. Otherwise <see cref="RunningGame.Step"/> throws.</summary>
    public bool OutlivesFaults { get; init; }
}

/// <summary>
/// One running game: its clock, scene objects, routines and class-wide values. It moves only when it is stepped.
/// A thread works for one game at a time; <see cref="Enter"/> says for which.
/// </summary>
public sealed class RunningGame : IDisposable
{
    [ThreadStatic] static RunningGame? current;

    internal object?[] PerGameBoxes = new object?[256];
    internal readonly Dictionary<int, object> BoxesInMaking = [];
    readonly ConcurrentQueue<Action> posted = new();
    int errands;

    public RunningGame(GameOptions? options = null)
    {
        Options = options ?? new GameOptions();
        Random = new GameRandom(Options.Seed ?? Environment.TickCount);
        Clock = new Clock();
        Input = new Input();
        Objects = new ObjectWorld(this);
        Routines = new RoutineRunner();
        Scenes = new SceneLoader(this);
        ScreenWidth = Options.ScreenWidth;
        ScreenHeight = Options.ScreenHeight;
    }

    /// <summary>The game this thread works for.</summary>
    public static RunningGame Current => current ?? Missing();

    public static bool HasCurrent => current != null;

    public GameOptions Options { get; }
    public Clock Clock { get; }
    public GameRandom Random { get; }
    public Input Input { get; }
    public SceneLoader Scenes { get; }
    public RoutineRunner Routines { get; }
    public ObjectWorld Objects { get; }

    public int ScreenWidth { get; private set; }
    public int ScreenHeight { get; private set; }

    /// <summary>How finely the 3D world is drawn, in pixels; null, or more than the screen has, is as fine as the screen.</summary>
    public (int Width, int Height)? WorldResolution { get; set; }
    public bool HasFocus { get; private set; } = true;

    /// <summary>The game wants to end. The window takes it back when something speaks against it.</summary>
    public bool QuitAsked { get; set; }

    /// <summary>
    /// Asked after each step: as long as it says yes, the player goes on seeing the last picture, since what would be shown isn't
    /// whole yet. After a no it is forgotten.
    /// </summary>
    public Func<bool>? KeepsPicture { get; set; }

    /// <summary>Frames a second the game wants to be stepped at.</summary>
    public int TargetFrameRate { get; set; } = 30;

    /// <summary>Raised when everything has moved, before the frame is drawn: layout and draw lists are made here.</summary>
    public event Action? BeforeDraw;
    public event Action? ScreenResized;
    public event Action<bool>? FocusChanged;

    /// <summary>Asks whoever shows the game to save the next frame as a PNG file. Without a window nothing is saved.</summary>
    public event Action<string>? PictureWanted;

    /// <summary>Makes this the game the calling thread works for, until the result is disposed of.</summary>
    public Entered Enter()
    {
        var before = current;
        current = this;
        return new Entered(before);
    }

    public readonly struct Entered(RunningGame? before) : IDisposable
    {
        public void Dispose() => current = before;
    }

    /// <summary>Advances everything by real seconds. Call it on the game's own thread, inside <see cref="Enter"/>.</summary>
    public void Step(double seconds)
    {
        Clock.Advance(seconds);
        for (var waiting = posted.Count; waiting > 0 && posted.TryDequeue(out var work); waiting--)
            try
            {
                work();
            }
            catch (Exception error) when (Options.OutlivesFaults)
            {
                Log.Exception(error);
            }
        while (Clock.TakeFixedStep()) Objects.FixedStep();
        Objects.Update();
        Routines.Resume();
        Objects.LateUpdate();
        try
        {
            Objects.EndFrame();
            BeforeDraw?.Invoke();
        }
        catch (Exception error) when (Options.OutlivesFaults)
        {
            Log.Exception(error);
        }
        if (KeepsPicture?.Invoke() == false) KeepsPicture = null;
        Input.EndFrame();
    }

    /// <summary>Steps through a time in frames of 1/30 s, as tests do.</summary>
    public void StepFor(double seconds, double frame = 1 / 30.0)
    {
        for (var frames = (int)Math.Ceiling(seconds / frame - 1e-9); frames > 0; frames--) Step(frame);
    }

    /// <summary>Runs work on the game's own thread at the start of the next step. Call it from any thread.</summary>
    public void Post(Action work) => posted.Enqueue(work);

    /// <summary>Starts a thread for one piece of work, after which it ends. One that stays is a <see cref="StartService"/>.</summary>
    public Thread StartThread(string name, Action work, ThreadPriority priority = ThreadPriority.Normal) =>
        StartService(name, Errand(work), priority);

    /// <summary>Starts a thread that waits for things to do as long as the game, or a connection, lives.</summary>
    public Thread StartService(string name, Action work, ThreadPriority priority = ThreadPriority.Normal)
    {
        var thread = new Thread(() =>
        {
            using (Enter()) work();
        }) { Name = name, IsBackground = true, Priority = priority };
        thread.Start();
        return thread;
    }

    /// <summary>Runs work for this game on the shared worker threads.</summary>
    public Task Run(Action work)
    {
        var errand = Errand(work);
        return Task.Run(() =>
        {
            using (Enter()) errand();
        });
    }

    /// <summary>The same work, counted from now until it ends.</summary>
    Action Errand(Action work)
    {
        Interlocked.Increment(ref errands);
        return () =>
        {
            try
            {
                work();
            }
            finally
            {
                Interlocked.Decrement(ref errands);
            }
        };
    }

    /// <summary>
    /// Work given to <see cref="Run"/> or <see cref="StartThread"/> is still under way: it takes real time, however fast the
    /// game is stepped.
    /// </summary>
    public bool HasErrands => Volatile.Read(ref errands) > 0;

    public void Resize(int width, int height)
    {
        if (width == ScreenWidth && height == ScreenHeight) return;
        (ScreenWidth, ScreenHeight) = (width, height);
        ScreenResized?.Invoke();
    }

    public void SetFocus(bool focus)
    {
        if (focus == HasFocus) return;
        HasFocus = focus;
        FocusChanged?.Invoke(focus);
    }

    /// <inheritdoc cref="PictureWanted"/>
    public void SavePicture(string path) => PictureWanted?.Invoke(path);

    public void Quit() => QuitAsked = true;

    /// <summary>Ends the game: every object hears its destruction, then every class-wide value that can be is disposed of.</summary>
    public void Dispose()
    {
        using var entered = Enter();
        Objects.DestroyAll();
        foreach (var box in PerGameBoxes)
            if (box is System.Runtime.CompilerServices.IStrongBox { Value: IDisposable value }) value.Dispose();
    }

    internal object? FindBox(int slot) =>
        slot < PerGameBoxes.Length && PerGameBoxes[slot] is { } box ? box : BoxesInMaking.GetValueOrDefault(slot);

    internal void SetBox(int slot, object box)
    {
        if (slot >= PerGameBoxes.Length)
        {
            var larger = new object?[Math.Max(slot + 1, PerGameBoxes.Length * 2)];
            PerGameBoxes.CopyTo(larger, 0);
            PerGameBoxes = larger;
        }
        PerGameBoxes[slot] = box;
    }

    [DoesNotReturn]
    static RunningGame Missing() =>
        throw new InvalidOperationException("No game runs on this thread. Call RunningGame.Enter() first, or start the thread with RunningGame.StartThread.");
}
