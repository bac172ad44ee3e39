using Bannerhall.Engine;
using Bannerhall.Engine.Window;
using Bannerhall.Game;
using Bannerhall.LocalServer;

namespace Bannerhall.App;

/// <summary>
/// Opens the window and starts what was asked for: the game, a look at one template (--look NAME), or a script of
/// steps played against the real window (--play FILE).
/// </summary>
sealed class Launcher(string[] args)
{
    public int Run()
    {
        if (args.Contains("--help"))
        {
            Console.WriteLine("""
                ./run                    play
                ./run --look [NAME]      show a screen template, figure or effect; it reloads when its file changes
                ./run --play FILE        play a script of steps against the real window
                ./run --size 1440x1080   open the window at this size
                ./run --data FOLDER      keep settings, downloads and logs there
                """);
            return 0;
        }

        var (width, height) = Size();
        using var game = new RunningGame(new GameOptions
        {
            DataFolder = Value("--data") ?? DefaultDataFolder(),
            ContentFolder = Value("--content") ?? ContentFolder(),
            ScreenWidth = width,
            ScreenHeight = height,
        });
        using var entered = game.Enter();
        using var server = StartServer(game.Options);
        using var window = new GameWindow(game, "Bannerhall");
        var world = new WorldRenderer();
        window.Add(world);
        window.Add(new UiRenderer { CameraTexture = world.TextureOf, DrawEffects = world.DrawEffects });
        window.Add(new SoundPlayer());
        window.Add(new OverlayDrawer());
        new SceneObject("GameInitialize").Add<GameInitialize>();
        window.Run();
        return 0;
    }

    /// <summary>A server of our own, unless the settings name another.</summary>
    static Server? StartServer(GameOptions options)
    {
        if (BuildSettings.Get("contentHost") != "") return null;
        var server = new Server(new ServerOptions { DataFolder = Path.Combine(options.DataFolder, "server"), ContentFolder = options.ContentFolder });
        server.SetHosts();
        return server;
    }

    string? Value(string name)
    {
        var at = Array.IndexOf(args, name);
        return at >= 0 && at + 1 < args.Length && !args[at + 1].StartsWith("--") ? args[at + 1] : null;
    }

    (int Width, int Height) Size()
    {
        var parts = (Value("--size") ?? "").Split('x');
        return parts.Length == 2 && int.TryParse(parts[0], out var width) && int.TryParse(parts[1], out var height) ? (width, height) : (1280, 720);
    }

    static string DefaultDataFolder() =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Bannerhall");

    /// <summary>The packs beside the program, or those built in the project it runs from.</summary>
    static string ContentFolder()
    {
        var beside = Path.Combine(AppContext.BaseDirectory, "content");
        if (Directory.Exists(beside)) return beside;
        for (var folder = AppContext.BaseDirectory; folder != null; folder = Path.GetDirectoryName(folder))
            if (File.Exists(Path.Combine(folder, "Bannerhall.slnx"))) return Path.Combine(folder, "artifacts", "content");
        return beside;
    }
}
