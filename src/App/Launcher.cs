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
                ./run                    play; F11 fills the screen, and leaves it again
                ./run --look [NAME]      show a screen template, figure or effect; it reloads when its file changes
                  ... --shot FILE        save a picture of it and end
                ./run --play FILE        play a script of steps against the real window
                ./run --unwatched        draw only some frames, and those that a script saves: where nobody watches
                ./run --times FILE       write down how long each frame takes, and tell at the end how each scene fared
                ./run --fine             smooth edges and true shadows even without a graphics card
                ./run --rich             make the rich art after all, once it was skipped
                ./run --partner          play as a build of the publishing partner, who signs in and pays by himself
                ./run --console          let the middle mouse button open the developers' console, show errors and write logs
                ./run --size 1440x1080   open the window at this size
                ./run --data FOLDER      keep settings, downloads and logs there
                """);
            return 0;
        }

        if (args.Contains("--fine")) AppContext.SetSwitch(GraphicsCard.FineSwitch, true);
        var (width, height) = Size();
        var dataFolder = Path.GetFullPath(Value("--data") ?? DefaultDataFolder());
        var isLook = args.Contains("--look");
        var closed = isLook ? null : ForeignFiles.FindIn(dataFolder);
        using var only = isLook || closed != null ? null : OnlyGame.Take(dataFolder);
        if (only == null && closed == null && !isLook) return TellRunning(dataFolder);
        using var game = new RunningGame(new GameOptions
        {
            DataFolder = dataFolder,
            ContentFolder = ContentFolder(),
            RichFolder = Path.Combine(DefaultDataFolder(), "rich"),
            OutlivesFaults = Value("--play") == null,      // a script is there to find them
            ScreenWidth = width,
            ScreenHeight = height,
        });
        using var entered = game.Enter();
        using var times = Value("--times") is { } table ? new FrameTimes(table) : null;
        using var window = new GameWindow(game, "万旗殿", fits: !args.Any(static arg => arg is "--size" or "--play" or "--shot"))
        {
            StepsEachDrawing = args.Contains("--unwatched") ? 10 : 1,
            Times = times,
        };
        ShowPictures(window);
        if (!UiRenderer.CanWriteChinese) return TellUnreadable(window);
        if (isLook) return Look(window);
        if (closed != null) return TellForeign(window, dataFolder, closed);

        Server? server = null;
        for (var isStarted = false; !isStarted;)
            try
            {
                server = StartServer(game.Options);
                isStarted = true;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                if (!AskForRoom(window, error)) return 1;
                if (!only!.Hold()) return TellRunning(dataFolder);
            }
        using var served = server;
        if (server != null) Watch(server.World, window);
        if (server != null && args.Contains("--partner")) MeetPartner(server);
        new SceneObject("Reminders") { KeepAcrossScenes = true }.Add<DesktopReminders>();
        new SceneObject("GameInitialize").Add<GameInitialize>();
        if (args.Contains("--console")) ShowError.isShow = EDebug.Enabled = true;
        new SceneObject("RichArt") { KeepAcrossScenes = true }.Add<RichArtSign>();
        if (Value("--play") is { } file) return Play(game, window, file, server);
        window.IsCalled = only!.IsCalled;
        window.Run();
        return 0;
    }

    static int TellRunning(string dataFolder)
    {
        Console.Error.WriteLine($"游戏已经在运行。The game is running already, with its data in {dataFolder}; --data FOLDER starts another.");
        return 1;
    }

    /// <summary>Whoever starts the game by its icon sees no console: the window says what is wrong.</summary>
    int TellForeign(GameWindow window, string dataFolder, string closed)
    {
        Console.Error.WriteLine($"存档打不开，它属于这台电脑上的另一个用户。The game's data belongs to another user, as after a start with sudo: {closed}");
        ScreenTemplates.Open();
        LoadingBoardMgr.Instance.HideBar();
        LoadingBoardMgr.Instance.ShowRestart("存档打不开，它属于这台电脑上的另一个用户", ForeignFiles.Advice(dataFolder));
        return ShowUntilClosed(window);
    }

    /// <summary>Neither the game nor the system has a Chinese font, so the window says it in English, in letters of its own.</summary>
    int TellUnreadable(GameWindow window)
    {
        Console.Error.WriteLine(string.Join('\n', NoFontNotice.Lines));
        new SceneObject("NoFont").Add<NoFontNotice>();
        return ShowUntilClosed(window);
    }

    /// <summary>Nothing but this can be shown. Where nobody watches a picture of it is kept, and that ends it.</summary>
    int ShowUntilClosed(GameWindow window)
    {
        var shot = Value("--play") != null ? Path.Combine(Shots, "failed.png") : Value("--shot");
        var frames = 0;
        window.Run(() =>
        {
            if (shot != null && ++frames == 10) window.Shoot(shot);
            return frames < 12;
        });
        return 1;
    }

    /// <summary>The server can't begin its files: the player makes room, or gives himself the right, and goes on.</summary>
    /// <returns>Whether he does; otherwise he has closed the window.</returns>
    static bool AskForRoom(GameWindow window, Exception error)
    {
        Console.Error.WriteLine($"The game's data can't be written: {error.Message}");
        ScreenTemplates.Open();
        var goesOn = false;
        LoadingBoardMgr.Instance.HideBar();
        LoadingBoardMgr.Instance.OpenDialog(() => goesOn = true, error, RunningGame.Current.Options.DataFolder);
        window.Run(() => !goesOn);
        LoadingBoardMgr.Instance.Clear();
        return goesOn;
    }

    static void Watch(World world, GameWindow window)
    {
        var notice = new SceneObject("SavingNotice") { KeepAcrossScenes = true }.Add<SavingNotice>();
        notice.Ask = () => world.Unsaved;
        window.MayClose = notice.MayLeave;
    }

    /// <summary>The game starts as the partner's build does, and the local server stands in for him.</summary>
    static void MeetPartner(Server server)
    {
        BuildSettings.Set("sdkSwitch", """{"plenx":"1","localPush":"1"}""");
        VersionMgr.Instance.isSdkLogin = true;
        SdkHost.Current.Answer = new PartnerStandIn(server.Channels, "player") { AsksToLeave = AskToLeave }.Answer;
    }

    /// <summary>The partner's build ends with the back key: a slip must not be enough.</summary>
    static void AskToLeave(Action leave)
    {
        if (!ConfigAssetMgr.Instance.isLoaded) leave();
        else if (!ZORUR.UIMgr.isOpenFace(PanelID.DialogFace)) ZORUR.FaceCenter.AskToLeave(leave);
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

    /// <summary>Shows templates as they are in the project's folder, again whenever one is saved.</summary>
    int Look(GameWindow window)
    {
        var gallery = new TemplateGallery(Path.Combine(ProjectFolder()
            ?? throw new DirectoryNotFoundException("--look needs the project's content folder."), "content", "ui"));
        gallery.Show(Value("--look") ?? "Look/");
        var shot = Value("--shot");
        var frames = 0;
        window.Run(() =>
        {
            gallery.Update();
            if (shot == null) return true;
            if (++frames == 10) window.Shoot(shot);
            return frames < 12;
        });
        return gallery.Problem == null ? 0 : 1;
    }

    /// <summary>Plays a script of steps; a step that fails ends the program with a picture of what was shown.</summary>
    /// <remarks>
    /// "given level 60" prepares the player before he signs in, see <see cref="DeveloperCommands"/>; tests/Play/enter.steps then brings
    /// him into the city, and "goto 6" from there to a screen, as the row of the table "propGetway" does for players.
    /// "film NAME" saves twenty pictures of each second from there on, until "film off".
    /// </remarks>
    int Play(RunningGame game, GameWindow window, string file, Server? server)
    {
        const string given = "given ", way = "goto ", film = "film ";
        bool Prepare(string step)
        {
            if (step.StartsWith(film))
            {
                window.Film(step[film.Length..] is "off" ? null : Path.Combine(Shots, step[film.Length..]));
                return true;
            }
            if (!step.StartsWith(way))
                return step.StartsWith(given) && server != null
                    && DeveloperCommands.Run(server, args.Contains("--partner") ? "channel-player" : "player", "three words", step[given.Length..]);
            ZORUR.GameDataMgr.faceGotoData.FaceGoto(int.Parse(step[way.Length..]));
            return true;
        }
        var script = new PlayScript(game, PlayScript.Read(file), name => window.Shoot(Path.Combine(Shots, name + ".png")), Prepare);
        PlayException? problem = null;
        var last = false;
        window.Run(() =>
        {
            if (last || script.IsDone) return !last && (last = true);      // one more frame, for the last picture
            try
            {
                script.Advance();
            }
            catch (PlayException error)
            {
                problem = error;
                window.Shoot(Path.Combine(Shots, "failed.png"));
                last = true;
            }
            return true;
        });
        if (problem != null) Console.Error.WriteLine($"{file}: {problem.Message}");
        else if (!script.IsDone) Console.Error.WriteLine($"{file}: the game ended before the script did.");
        return problem == null && script.IsDone ? 0 : 1;
    }

    /// <summary>A server of our own, unless the settings name another.</summary>
    /// <remarks>
    /// Our routes are bare numbers. A plain Pomelo server drops these without a word: its connector needs a "decode" of its own that
    /// makes them "type.handler.method".
    /// </remarks>
    Server? StartServer(GameOptions options)
    {
        if (BuildSettings.Get("contentHost") != "") return null;
        var server = new Server(new ServerOptions
        {
            DataFolder = Path.Combine(options.DataFolder, "server"), ContentFolder = options.ContentFolder,
            AllowsCommands = args.Contains("--play") || args.Contains("--console"),
            Ahead = args.Contains("--play") ? ToMorning() : TimeSpan.Zero,
        });
        server.SetHosts();
        return server;
    }

    /// <summary>Scripts play from seven in the morning on, whatever the hour: no day ends and no contest closes under them.</summary>
    static TimeSpan ToMorning()
    {
        const int zone = 8, morning = 7;
        return TimeSpan.FromHours(morning) - DateTimeOffset.UtcNow.ToOffset(TimeSpan.FromHours(zone)).TimeOfDay;
    }

    string? Value(string name)
    {
        var at = Array.IndexOf(args, name);
        return at >= 0 && at + 1 < args.Length && !args[at + 1].StartsWith("--") ? args[at + 1] : null;
    }

    (int Width, int Height) Size()
    {
        var parts = (Value("--size") ?? "").Split('x');
        return parts.Length == 2 && int.TryParse(parts[0], out var width) && int.TryParse(parts[1], out var height)
            ? (Math.Max(width, GameWindow.LeastWidth), Math.Max(height, GameWindow.LeastHeight))
            : (1280, 720);
    }

    static string DefaultDataFolder() =>
        // Made when something is written there: where that can't be, the window says so.
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Bannerhall");

    /// <summary>The packs beside the program, or those built in the project it runs from.</summary>
    static string ContentFolder()
    {
        var beside = Path.Combine(AppContext.BaseDirectory, "content");
        if (Directory.Exists(beside)) return beside;
        return ProjectFolder() is { } project ? Path.Combine(project, "artifacts", "content") : beside;
    }

    static string Shots => Path.Combine(ProjectFolder() ?? ".", "artifacts", "shots");

    static string? ProjectFolder()
    {
        for (var folder = AppContext.BaseDirectory; folder != null; folder = Path.GetDirectoryName(folder))
            if (File.Exists(Path.Combine(folder, "Bannerhall.slnx"))) return folder;
        return null;
    }
}
