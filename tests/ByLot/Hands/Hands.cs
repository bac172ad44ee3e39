using System.Diagnostics;
using Bannerhall.Game;
using Bannerhall.Game.Tests;
using Bannerhall.LocalServer;

namespace Bannerhall.ByLot;

/// <summary>
/// Signs one player in beside a server of his own and touches whatever can be touched, what was touched least first.
/// The same seed plays the same player with the same chance.
/// </summary>
sealed partial class Hands : IDisposable
{
    const double Frame = 1 / 15.0;
    const int LastSteps = 15;
    const double LongestLock = 30, LongestQuiet = 30, LongestFight = 900;      // game seconds
    const double RealPatience = 30, LongestSignIn = 120, LongestLoad = 120;      // real seconds that a busy machine may need
    const int LongestWayBack = 12;      // screens
    const int Zone = 8, Morning = 7;
    const double LongestAppearing = 3;      // game seconds
    const double Quick = 0.18;      // game seconds from one tap of somebody impatient to the next
    const int LongestStay = 250;      // touches on one screen after which it counts as one that can't be left

    static readonly (int Width, int Height)[] windows = [(1280, 720), (1600, 720), (1024, 768), (1920, 1080)];
    /// <summary>Two who share the machine. The second has come somewhere else.</summary>
    static readonly string[] accounts = [SignInScreens.Account, "guest"];

    static readonly string[] words = ["云雀", "100", "1", "hello", "万旗殿群英会", "0", "-5", "a'b\"c<>", " "];

    readonly int seed;
    Random chance;
    readonly RunningGame game;
    readonly RunningGame.Entered entered;
    readonly Server server;
    readonly UiHand hand;
    readonly HandsLog log;
    readonly Action<string, string> fault;
    readonly Queue<string> steps = new();
    readonly Dictionary<string, int> touched = new(StringComparer.Ordinal), visits = new(StringComparer.Ordinal);
    readonly List<string> complaints = [];
    readonly HashSet<PanelID> screens = [];
    readonly Stopwatch real = Stopwatch.StartNew();
    readonly int[] ways;
    double served;      // game seconds that the server's clock has followed
    string lastView = "";
    string[] wayHere = [];      // the steps that led to the present screens
    int stayed, choices;
    bool knowsServers;
    string account = accounts[0];
    GameMgr? fight;
    double fightBegan;
    readonly Stopwatch signingIn = new();

    /// <param name="grown">Where a player who really grew was saved; null for one who is prepared.</param>
    /// <param name="fault">Hears what went wrong, and the steps that led there.</param>
    public Hands(int seed, string content, string? grown, Action<string, string> fault)
    {
        (this.seed, this.fault, chance) = (seed, fault, new Random(seed));
        game = new RunningGame(new GameOptions { ContentFolder = content, Seed = seed });
        entered = game.Enter();
        log = new HandsLog(game.Options.DataFolder);
        server = StartServer(content, grown);
        Who = grown == null ? HandsPlayer.Of(seed) : HandsPlayer.Grown;
        HandsPlayer.Of(seed + 4).Prepare(server, accounts[1], SignInScreens.Password, chance);
        if (grown == null) Who.Prepare(server, accounts[0], SignInScreens.Password, chance);      // the last: he may need a certain day
        hand = new UiHand(game);
        ArtPacks.Current.Open();
        new SceneObject("start").Add<GameInitialize>();
        (EDebug.Enabled, EDebug.CurrentLogLevels) = (true, Game.LogLevel.ERROR | Game.LogLevel.EXCEPT | Game.LogLevel.CRITICAL);
        for (var patience = Stopwatch.StartNew(); hand.Find("LoginFace") == null; Thread.Sleep(1))
        {
            if (patience.Elapsed.TotalMinutes > 3) throw new TimeoutException("The client did not start.");
            game.Step(Frame);
        }
        TestClock.AwaitServersForever();
        ways = [.. CfgMgr.Instance.GetPropGetwayCfgDic().Keys.Order()];
    }

    public HandsPlayer Who { get; }
    public int Touches { get; private set; }
    public IReadOnlyCollection<PanelID> Screens => screens;

    /// <summary>One step of play, whatever there is to do now.</summary>
    public void Act()
    {
        chance = new Random(seed * 100_003 + choices);      // whatever was rolled before
        if (ZAD.SceneMgr.curSceneName == "Login" && !ZAD.SceneMgr.isloading)
        {
            SignIn();
            return;
        }
        signingIn.Reset();
        if (chance.Next(400) == 0) LoseConnection();
        else if (chance.Next(400) == 0) Resize();
        else if (chance.Next(account == accounts[0] ? 400 : 40) == 0) SignOut();      // the guest doesn't stay long
        else if (IsFighting && !ZORUR.UIMgr.isOpenFace(PanelID.CombatPauseFace) && chance.Next(4) > 0) Fight(GameMgr.instance!);
        else if (ZAD.SceneMgr is { curSceneName: "MainUI", isloading: false } && chance.Next(30) == 0) Jump();
        else if (ZAD.SceneMgr is { curSceneName: "MainUI", isloading: false } && chance.Next(Who.Likes.Length > 0 ? 8 : 20) == 0) Visit();
        else Touch();
        if (chance.Next(PomeloClient.Lag > 0 ? 2 : 8) > 0) Settle();      // some players don't wait for what comes
        Listen();
    }

    public void Dispose()
    {
        game.Dispose();
        entered.Dispose();
        server.Dispose();
        for (var tries = 100; Directory.Exists(game.Options.DataFolder) && tries > 0; tries--)
            try
            {
                Directory.Delete(game.Options.DataFolder, recursive: true);
            }
            catch (IOException)
            {
                Thread.Sleep(10);      // a worker thread writes its last line
            }
    }

    /// <summary>On a day that the seed chooses, some days after the server was opened.</summary>
    Server StartServer(string content, string? grown)
    {
        var folder = Path.Combine(game.Options.DataFolder, "server");
        var day = new DateTimeOffset(2031, 3, 3, 1, 0, 0, TimeSpan.Zero).AddDays(seed % 28);
        if (grown != null)
        {
            // Last evening he was there, and now it is some hour of the next days.
            TestFolder.Copy(Path.Combine(grown, "server"), folder);
            var zone = TimeSpan.FromHours(Zone);
            day = new DateTimeOffset(DateTimeOffset.UtcNow.ToOffset(zone).Date, zone).AddHours(Morning + seed * 29 % 60);
        }
        Directory.CreateDirectory(Path.Combine(folder, "world"));
        if (grown == null)
            File.WriteAllText(Path.Combine(folder, "world", "Opening.json"), $$"""{ "At": "{{day.AddDays(-seed % 11):O}}", "Day": 11 }""");
        var made = new Server(new ServerOptions
        {
            DataFolder = folder, ContentFolder = content, Seed = seed, Log = Complain, AllowsCommands = true, Ahead = day - DateTimeOffset.UtcNow,
        });
        made.World.Add(new Happenings());
        made.SetHosts();
        return made;
    }

    void SignIn()
    {
        if (!signingIn.IsRunning) Note("signs in");
        signingIn.Start();
        lastView = "";
        if (signingIn.Elapsed.TotalSeconds > LongestSignIn)
            throw new TimeoutException($"Nobody gets in: {View()}, locks {string.Join(' ', ZAD.GlobalGOMgr.HeldLocks)}");
        if (hand.Find("LoginSeleteNewFace") != null) hand.Tap("LoginSeleteNewFace/Back_btn");
        else if (!knowsServers && hand.Tap("Button_selete_area_btn") == null) knowsServers = true;
        else SignInScreens.GoOn(hand, account);
        Step(game.IsWaiting() ? 0.005 : 1);      // a server is given its time
        Thread.Sleep(5);
    }

    void Fight(GameMgr current)
    {
        Note("fights on");
        choices++;
        if (current != fight) (fight, fightBegan) = (current, game.Clock.RealTime);
        current.SetAutoMode(true);
        current.isAutoSkill = true;
        for (var until = game.Clock.RealTime + 20; game.Clock.RealTime < until && IsFighting;) Step(1);
        if (game.Clock.RealTime - fightBegan < LongestFight || !IsFighting) return;
        Fault($"a fight does not end: {View()}");
        fightBegan = double.PositiveInfinity;      // once is enough
        Leave();
    }

    /// <summary>As "where to get it" does.</summary>
    void Jump()
    {
        choices++;
        JumpBy(ways[chance.Next(ways.Length)]);
    }

    void JumpBy(int way)
    {
        Note($"jumps by way {way}");
        try
        {
            ZORUR.GameDataMgr.faceGotoData.FaceGoto(way);
        }
        catch (Exception error)
        {
            Fault($"{error.GetType().Name}: {error.Message}\n{error.StackTrace}");
        }
    }

    /// <summary>Back to the city, and on to that of its pages where he was least, or to one he likes: deep in one he would never see the others.</summary>
    void Visit()
    {
        choices++;
        Note("walks back to the city");
        for (var steps = 0; steps < LongestWayBack && Top is not (PanelID.MainFace or PanelID.None); steps++)
        {
            ZORUR.UIMgr.GoBack();
            Step(0.5);
        }
        if (Top != PanelID.MainFace) return;      // something has to be answered first
        if (Who.Likes.Length > 0 && chance.Next(3) > 0) Follow(Who.Likes.MinBy(way => (visits.GetValueOrDefault(way), chance.Next()))!);
        else Look();
    }

    /// <summary>Opens the page that was visited least, though its button lies in a folded group or outside the window.</summary>
    void Look()
    {
        // Buttons of closed functions and of events that don't run are switched off themselves.
        var pages = ZORUR.UIMgr.GetMediator(Top)?.go?.GetAllBelow<Listener>(includeInactive: true)
            .Where(static it => it is { Click.Count: > 0, Object.Active: true } && it.Object.Name.Contains("Button", StringComparison.Ordinal))
            .ToList();
        if (pages is not [_, ..]) return;
        var page = pages.MinBy(it => (visits.GetValueOrDefault(it.Object.Name), chance.Next()))!.Object;
        visits[page.Name] = visits.GetValueOrDefault(page.Name) + 1;
        Note($"visits {page.Name}");
        Listener.Of(page).Click.Invoke(page);
    }

    /// <summary>Taps one thing after the other, until one isn't there.</summary>
    void Follow(string way)
    {
        visits[way] = visits.GetValueOrDefault(way) + 1;
        foreach (var step in way.Split(' '))
        {
            if (int.TryParse(step, out var page)) JumpBy(page);
            else if (Await(step) is not { } o) return;
            else
            {
                var at = UiCamera.Current!.MiddleOf(o);
                if (at is { X: >= 0, Y: >= 0 } && at.X < game.ScreenWidth && at.Y < game.ScreenHeight) Tap(at, step);
                else
                {
                    Note($"scrolls to {step}");
                    Listener.Of(o).Click.Invoke(o);
                }
            }
            Settle();
            Step(0.6);      // what opens lies under its mask for a moment
        }
    }

    /// <summary>Some things appear a moment after their screen.</summary>
    SceneObject? Await(string path)
    {
        for (var until = game.Clock.RealTime + LongestAppearing; game.Clock.RealTime < until && hand.Find(path) == null;)
        {
            Step(0.3);
            Settle();
        }
        return hand.Find(path);
    }

    /// <summary>As a bad line does. A dialog offers to connect again.</summary>
    void LoseConnection()
    {
        choices++;
        Note("loses the connection");
        Client.instance.GiveUp();
        Step(0.3);
    }

    /// <summary>In the middle of whatever it is, and back as himself or as the other one.</summary>
    void SignOut()
    {
        choices++;
        account = accounts[chance.Next(accounts.Length)];
        Note($"signs out, to come back as {account}");
        ZAD.PluginsSdkMgr.Logout();
        Step(chance.Next(2));
    }

    void Resize()
    {
        choices++;
        var (width, height) = windows[chance.Next(windows.Length)];
        Note($"makes the window {width} x {height}");
        game.Resize(width, height);
        Step(0.3);
    }

    void Touch()
    {
        var found = Touchables.Find(game, chance);
        if (found.Exists(static it => Touchables.RobbedBy(it) != null))
        {
            Step(1);      // a window that closes may have given its mask away already
            found = Touchables.Find(game, chance);
        }
        foreach (var cover in found)
            if (Touchables.RobbedBy(cover) is { } robbed) Fault($"{cover.Name} ignores taps and keeps them from {robbed}");
        var live = found.Where(static it => it.HearsTaps || it.HearsDrags).OrderBy(static it => it.Name, StringComparer.Ordinal).ToList();
        if (live.Count == 0)
        {
            Wait(found);
            return;
        }
        var least = live.GroupBy(it => touched.GetValueOrDefault(it.Name)).MinBy(static group => group.Key)!.ToList();
        // Now and then anything, for there are screens that want the same button twice.
        var it = chance.Next(5) == 0 ? live[chance.Next(live.Count)] : least[chance.Next(least.Count)];
        touched[it.Name] = touched.GetValueOrDefault(it.Name) + 1;
        Touches++;
        choices++;
        Watch();
        if (it.HearsDrags && (!it.HearsTaps || chance.Next(6) == 0)) Drag(it);
        else if (it.Object.Get<TextInput>() != null) Write(it);
        else Tap(it.At, it.Name);
    }

    /// <summary>Now and then twice, and as the impatient do: on and on. Only what has heard the first of quick taps may hear the next ones.</summary>
    void Tap(Vector2 at, string name)
    {
        var (times, isLong) = (chance.Next(10) switch { 0 => 2, 1 => 4, _ => 1 }, chance.Next(10) == 0);
        Note($"{(isLong ? "holds" : "taps")} {name}{(times > 1 ? $" {times} times" : "")} at {at.X:0} {at.Y:0}");
        var (began, wasKept) = (game.Clock.RealTime, false);
        SceneObject? first = null;
        var (gold, payments, isMeant) = (ZORUR.GameDataMgr.playerData.Gold, 0, false);
        // What was asked before may be paid only now.
        var isCounted = times > 1 && !isLong && !JsClient.instance.eventMgr.IsAskingSince(0);
        if (isCounted) ZEventCenter.AddEventListener(MsgLogin.PlayerChanged, CountPayment);
        for (var taps = 0; taps < times; taps++)
        {
            // The window tells of no press as long as it keeps its last picture, nor in the frame after.
            if (game.KeepsPicture == null && !wasKept) game.Input.PointerDown(at);
            if (isLong) Step(0.5);      // some things tell of themselves under a resting finger
            game.Input.PointerUp(at);
            Step(Quick / 3);
            Step(Quick / 3);
            wasKept = game.KeepsPicture != null;
            Step(Quick / 3);
            if (isLong || UiCamera.Current.Alive() is not { QuickTaps.Last: { Target: { } heard } tap } || tap.Time <= began) continue;
            first ??= heard;
            isMeant |= heard.Get<Listener>() is { Taps: Taps.Each };
            if (!ReferenceEquals(heard, first) && heard.Get<Listener>() is not { Taps: Taps.GoOn })
                Fault($"quick taps on {name} reach {heard.Name}, which the first of them has brought");
        }
        Step(0.3);
        if (!isCounted) return;
        Settle();
        ZEventCenter.RemoveEventListener(MsgLogin.PlayerChanged, CountPayment);
        if (payments > 1 && !isMeant) Fault($"quick taps on {name} pay {payments} times");

        void CountPayment()
        {
            if (ZORUR.GameDataMgr.playerData.Gold < gold) payments++;
            gold = ZORUR.GameDataMgr.playerData.Gold;
        }
    }

    void Drag(Touchable it)
    {
        var way = new Vector2(chance.Next(-300, 300), chance.Next(-300, 300));
        Note($"drags {it.Name} at {it.At.X:0} {it.At.Y:0} by {way.X:0} {way.Y:0}");
        game.Input.PointerDown(it.At);
        game.Step(Frame);
        for (var i = 1; i <= 4; i++)
        {
            game.Input.PointerMove(it.At + way * i / 4);
            game.Step(Frame);
        }
        game.Input.PointerUp(it.At + way);
        Step(0.3);
    }

    void Write(Touchable it)
    {
        Tap(it.At, it.Name);
        var word = words[chance.Next(words.Length)];
        Note($"types {word}");
        game.Input.Type(word);
        Step(0.1);
        if (chance.Next(4) > 0) return;
        game.Input.KeyDown(Key.Enter);
        game.Step(Frame);
        game.Input.KeyUp(Key.Enter);
    }

    /// <summary>Nothing, or only a mask: something has to come of waiting or of a tap on the mask.</summary>
    void Wait(List<Touchable> masks)
    {
        choices++;      // the same chance again would wait for ever
        var before = View();
        var patience = Stopwatch.StartNew();
        var began = game.Clock.RealTime;
        Note(masks.Count == 0 ? "finds nothing to touch" : $"finds only {masks[0].Name}");
        while (game.Clock.RealTime - began < LongestQuiet || patience.Elapsed.TotalSeconds < RealPatience)
        {
            if (masks.Count > 0) game.Input.PointerDown(masks[0].At);
            if (masks.Count > 0) game.Input.PointerUp(masks[0].At);
            Step(0.3);
            if (ZAD.SceneMgr.isloading || IsFighting || View() != before || Touchables.Find(game, chance).Any(static it => it.HearsTaps)) return;
        }
        Fault($"nothing can be touched{(masks.Count > 0 ? $" but {masks[0].Name}" : "")}, and nothing comes of it: {before}");
        Leave();
    }

    /// <summary>A screen that stays whatever is touched.</summary>
    void Watch()
    {
        var view = View();
        if (view != lastView) (lastView, stayed, wayHere) = (view, 0, [.. steps]);
        if (++stayed < LongestStay || IsFighting) return;
        if (Top is not (PanelID.MainFace or PanelID.None))
            Fault($"{LongestStay} touches did not lead away from {view}, reached by\n  {string.Join("\n  ", wayHere)}");
        Leave();
    }

    /// <summary>Out to the account screen, as by the settings.</summary>
    void Leave()
    {
        Note("leaves");
        (lastView, stayed) = ("", 0);
        ZAD.Logout(null);
        Step(2);
    }

    /// <summary>Lets answers arrive, scenes load and locks end.</summary>
    void Settle()
    {
        var patience = Stopwatch.StartNew();
        var lockedAt = game.Clock.RealTime;
        while (true)
        {
            var isLoading = ZAD.SceneMgr.isloading;
            if (!isLoading && (JsClient.instance.eventMgr.Unanswered == 0 || ZORUR.UIMgr.isOpenFace(PanelID.MsgDialogFace))
                && UiCamera.Current is { UseTouch: true }) break;
            if ((isLoading || game.HasErrands) && patience.Elapsed.TotalSeconds < LongestLoad) lockedAt = game.Clock.RealTime;
            else if (game.Clock.RealTime - lockedAt > LongestLock && patience.Elapsed.TotalSeconds > RealPatience)
            {
                Fault($"input is locked by {string.Join(' ', ZAD.GlobalGOMgr.HeldLocks)}{(isLoading ? " while a scene loads for ever" : "")}, "
                    + $"{JsClient.instance.eventMgr.Unanswered} requests unanswered: {View()}");
                Leave();
                return;
            }
            // Answers and files come in no time, however slow the machine is.
            var isWaiting = game.IsWaiting();
            Step(isWaiting && patience.Elapsed.TotalSeconds < RealPatience ? 1e-4 : Frame);
            if (isWaiting || isLoading) Thread.Sleep(1);
        }
        Step(0.3);      // screens fade in and rows find their places
    }

    void Step(double seconds)
    {
        if (seconds < Frame) game.Step(seconds);
        else game.StepFor(seconds, Frame);
        screens.UnionWith(ZORUR.UIMgr.Opened);
        // The server's clock keeps pace with the client's, which runs ahead of the machine's.
        var ahead = game.Clock.RealTime - real.Elapsed.TotalSeconds - served;
        if (ahead < 0.2) return;
        lock (server.World.Gate) server.World.Clock.Advance(TimeSpan.FromSeconds(ahead));
        served += ahead;
    }

    void Listen()
    {
        foreach (var entry in log.News()) Fault(entry);
        string[] said;
        lock (complaints)
        {
            said = [.. complaints];
            complaints.Clear();
        }
        foreach (var line in said) Fault("server: " + line);
    }

    void Complain(string line)
    {
        lock (complaints) complaints.Add(line);
    }

    void Note(string step)
    {
        steps.Enqueue($"{Top}: {step}");
        if (steps.Count > LastSteps) steps.Dequeue();
    }

    void Fault(string what) => fault(what, $"seed {seed} ({Who.Name}), after {Touches} touches:\n  {string.Join("\n  ", steps)}");

    static bool IsFighting => GameMgr.instance.Alive() is { isStart: true, isBattleEnd: false };
    static PanelID Top => ZORUR.UIMgr.Opened is [.., var top] ? top : PanelID.None;
    static string View() => $"{ZAD.SceneMgr.curSceneName} {string.Join(' ', ZORUR.UIMgr.Opened)}";
}
