using System.Diagnostics;
using System.Runtime.InteropServices;
using Bannerhall.Engine.Window;
using Bannerhall.Game;
using Raylib_cs;

namespace Bannerhall.Benchmarks;

/// <summary>
/// Frame times in a real window. Budgets: a screen of 800 widgets costs at most 1.5 times what its quads cost when Raylib
/// draws them one by one, and a list of 10,000 entries scrolls as smoothly as one of 20.
/// </summary>
static class WindowTimes
{
    const int Rounds = 10, FramesPerRound = 20;
    const double MostOfDirect = 1.5, MostOfShortList = 1.1;

    sealed record Picture(Texture2D Texture, Rectangle From, Rectangle To, Raylib_cs.Color Tint);

    /// <returns>0 when both budgets are kept.</returns>
    public static int Measure()
    {
        using var game =
            new RunningGame(new GameOptions { ScreenWidth = 1920, ScreenHeight = 1080, ContentFolder = Path.Combine(ProjectFolder(), "artifacts", "content") });
        using var entered = game.Enter();
        using var window = new GameWindow(game, "Benchmarks");
        Raylib.ClearWindowState(ConfigFlags.VSyncHint);
        ArtPacks.Current.Open();
        using var renderer = new UiRenderer { PictureSource = ArtPacks.Current.Read };

        var drawing = CompareDrawing(game, renderer);
        var scrolling = CompareScrolling(game, renderer);
        return drawing <= MostOfDirect && scrolling <= MostOfShortList ? 0 : 1;
    }

    static double CompareDrawing(RunningGame game, UiRenderer renderer)
    {
        var screen = new BusyScreen(entries: 20);
        screen.Show(widgets: true, entries: false);
        game.Step(1 / 60.0);
        var quads = new List<Picture>();
        Frame(() => renderer.Draw(game));
        renderer.Batch.Drawn = (corners, textures) => Collect(corners, textures, quads);
        Frame(() => renderer.Draw(game));
        renderer.Batch.Drawn = null;

        var times = Compare(static () => { }, () => renderer.Draw(game), () => DrawDirectly(quads));
        var (empty, ours, direct) = (Middle(times[0]), Middle(times[1]), Middle(times[2]));
        var ratio = (ours - empty) / (direct - empty);
        Console.WriteLine($"{quads.Count} quads: {ours - empty:0.00} ms, drawn with Raylib directly {direct - empty:0.00} ms: {ratio:0.00} times (at most "
            + $"{MostOfDirect}); an empty frame takes {empty:0.00} ms");
        screen.Remove();
        return ratio;
    }

    static double CompareScrolling(RunningGame game, UiRenderer renderer)
    {
        var screens = new[] { new BusyScreen(entries: 20), new BusyScreen(entries: 10_000) };
        var times = Compare([.. screens.Select(shown => (Action)(() =>
        {
            foreach (var screen in screens) screen.Show(widgets: false, entries: screen == shown);
            shown.Scroll();
            game.Step(1 / 60.0);
            renderer.Draw(game);
        }))]);
        var ratio = Middle(times[1]) / Middle(times[0]);
        Console.WriteLine($"scrolling 20 entries: {Describe(times[0])}; 10,000 entries: {Describe(times[1])}: {ratio:0.00} times (at most {MostOfShortList})");
        return ratio;

        static string Describe(List<double> times) => $"{Middle(times):0.00} ms a frame, {times[times.Count * 95 / 100]:0.00} ms at worst of 20";
    }

    /// <summary>Times frames of each kind in turns, so that a busy machine slows all alike.</summary>
    static List<double>[] Compare(params Action[] draws)
    {
        var times = draws.Select(static _ => new List<double>()).ToArray();
        for (var round = -1; round < Rounds; round++)
            for (var kind = 0; kind < draws.Length; kind++)
                for (var i = 0; i < FramesPerRound; i++)
                {
                    var time = Frame(draws[kind]);
                    if (round >= 0 && i > 1) times[kind].Add(time);      // the first frames after a change wait for the others
                }
        foreach (var kind in times) kind.Sort();
        return times;
    }

    static double Frame(Action draw)
    {
        var start = Stopwatch.GetTimestamp();
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        draw();
        Raylib.EndDrawing();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    static double Middle(List<double> sorted) => sorted[sorted.Count / 2];

    static void Collect(ReadOnlySpan<QuadCorner> corners, ReadOnlySpan<uint> textures, List<Picture> quads)
    {
        const int Side = 2048;      // any will do: places in a texture are shares of it
        for (var i = 0; i < corners.Length; i += 4)
        {
            var (first, last) = (corners[i], corners[i + 2]);
            var texture = new Texture2D { Id = textures[first.Slot], Width = Side, Height = Side, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
            var (place, size) = (first.Texture * Side, (last.Texture - first.Texture) * Side);
            var tint = MemoryMarshal.AsBytes(new ReadOnlySpan<uint>(in first.Color));
            quads.Add(new Picture(texture, new Rectangle(place, size), new Rectangle(first.Position, last.Position - first.Position),
                new Raylib_cs.Color(tint[0], tint[1], tint[2], tint[3])));
        }
    }

    static void DrawDirectly(List<Picture> quads)
    {
        Raylib.BeginBlendMode(BlendMode.AlphaPremultiply);
        foreach (var quad in quads) Raylib.DrawTexturePro(quad.Texture, quad.From, quad.To, Vector2.Zero, 0, quad.Tint);
        Raylib.EndBlendMode();
    }

    static string ProjectFolder()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Bannerhall.slnx")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("This runs inside the project.");
        return folder;
    }
}
