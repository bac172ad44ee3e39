using Bannerhall.Engine;
using Bannerhall.Engine.Window;
using Bannerhall.Game;
using Bannerhall.LocalServer;

namespace Bannerhall.App;

/// <summary>
/// How the program starts: a window opens, then this machine's server, and at last the game: <see cref="GameInitialize"/>. The last step of its
/// <see cref="GameInitialize.MakeTree"/> loads the scene where the player signs in.
/// </summary>
sealed class Launcher(Options options)
{
    const int UnwatchedSteps = 10;      // for each frame that is drawn

    /// <returns>What the program ends with.</returns>
    public int Run()
    {
        if (options.IsFine) AppContext.SetSwitch(GraphicsCard.FineSwitch, true);
        var foreign = ForeignFiles.FindIn(options.DataFolder);
        using var only = foreign == null ? OnlyGame.Take(options.DataFolder) : null;
        if (foreign == null && only == null) return StartTrouble.TellRunning(options.DataFolder);

        using var game = new RunningGame(new GameOptions
        {
            DataFolder = options.DataFolder, ContentFolder = ProjectFiles.Content, RichFolder = Path.Combine(GameOptions.UsualFolder, "rich"),
            OutlivesFaults = options.Script == null,      // a script is there to find them
            ScreenWidth = options.Size?.Width ?? 1280, ScreenHeight = options.Size?.Height ?? 720,
        });
        using var entered = game.Enter();
        using var times = options.TimesFile is { } table ? new FrameTimes(table) : null;
        using var window = new GameWindow(game, "万旗殿", fits: options is { Size: null, Script: null })
        {
            StepsEachDrawing = options.IsUnwatched ? UnwatchedSteps : 1,
            Times = times,
        };
        ShowPictures(window);

        var trouble = new StartTrouble(window, options);
        if (!UiRenderer.CanWriteChinese) return trouble.TellUnreadable();
        if (foreign != null) return trouble.TellForeign(foreign);

        var isRemote = BuildSettings.Get("contentHost") != "";
        using var server = isRemote ? null : StartServer(trouble, only!);
        if (server == null && !isRemote) return 1;
        if (server != null)
        {
            var notice = new SavingNotice(server.World);
            new SceneObject("SavingNotice") { KeepAcrossScenes = true }.Add(notice);
            window.MayClose = notice.MayLeave;
            if (options.IsPartner) PartnerBuild.Start(server);
        }

        new SceneObject("Reminders") { KeepAcrossScenes = true }.Add<DesktopReminders>();
        new SceneObject("GameInitialize").Add<GameInitialize>();
        if (options.HasConsole) ShowError.isShow = EDebug.Enabled = true;
        new SceneObject("RichArt") { KeepAcrossScenes = true }.Add<RichArtSign>();

        if (options.Script is { } script) return new ScriptRun(game, window, server, options).Play(script);
        window.IsCalled = only!.IsCalled;
        window.Run();
        return 0;
    }

    static void ShowPictures(GameWindow window)
    {
        ArtPacks.Current.Open();
        WindowIcon.Show(ArtPacks.Current.Read("flag/1"));
        var world = new WorldRenderer();
        world.Textures.Source = ArtPacks.Current.Read;
        world.Textures.PixelsEachFrame *= window.StepsEachDrawing;
        window.Add(world);
        window.Add(new UiRenderer { PictureSource = ArtPacks.Current.ReadPicture, CameraTexture = world.Textures.Of, DrawEffects = world.DrawEffects });
        window.Add(new SoundPlayer());
        window.Add(new OverlayDrawer());
    }

    /// <remarks>
    /// Our routes are bare numbers. A plain Pomelo server, which a build may name instead, drops these without a word: its connector needs a "decode"
    /// of its own that makes them "type.handler.method".
    /// </remarks>
    /// <returns>Null when its files can't be written, and the player has closed the window.</returns>
    Server? StartServer(StartTrouble trouble, OnlyGame only)
    {
        while (true)
            try
            {
                var server = new Server(new ServerOptions
                {
                    DataFolder = Path.Combine(options.DataFolder, "server"), ContentFolder = ProjectFiles.Content,
                    AllowsCommands = options.Script != null || options.HasConsole,
                    Ahead = options.Script != null ? ToMorning() : TimeSpan.Zero,
                });
                server.SetHosts();
                return server;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                if (!trouble.AskForRoom(error)) return null;
                if (only.Hold()) continue;
                StartTrouble.TellRunning(options.DataFolder);
                return null;
            }
    }

    /// <summary>Scripts play from seven in the morning on, whatever the hour: no day ends and no contest closes under them.</summary>
    static TimeSpan ToMorning()
    {
        const int zone = 8, morning = 7;
        return TimeSpan.FromHours(morning) - DateTimeOffset.UtcNow.ToOffset(TimeSpan.FromHours(zone)).TimeOfDay;
    }
}
