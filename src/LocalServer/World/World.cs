using System.Diagnostics;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>
/// The state that all players share. Whoever reads or changes it, or a player, holds <see cref="Gate"/>: one request
/// is served at a time, so that features need no locks of their own.
/// </summary>
public sealed class World : IDisposable
{
    /// <summary>One failure may be a moment's, such as a virus scanner's.</summary>
    const int TriesBeforeTelling = 2;

    public readonly Lock Gate = new();
    readonly RouteTable routes;
    readonly SharedStore shared;
    readonly StateShapes shapes = new();
    readonly Lock writing = new();
    readonly Dictionary<string, byte[]> unwritten = [];
    readonly Timer saver;
    int failures;
    DateTime failingSince;
    bool savesBeforeAnswer;
    Robots? robots, earlier;

    public World(ServerOptions options)
    {
        Log = options.Log;
        Random = options.Seed is { } seed ? new Random(seed) : new Random();
        Tables = options.Tables is { } packed ? new TableFile(packed) : TableFile.Of(options.ContentFolder);
        UsualPlayer = new UsualPlayer(Tables);
        AllowsCommands = options.AllowsCommands;
        Clock = new WorldClock(options.Ahead);
        Agenda = new Agenda(this);
        Archive = new Archive(options.DataFolder, Log) { Clock = Clock };
        shared = new SharedStore(Archive);
        var written = shared.Get<WrittenBy>();
        IsOfLaterGame = written.Version > PlayerUpgrades.OfThisServer.Latest;
        if (IsOfLaterGame) Log("its folder was last played with a later version of the game; this one serves nobody and leaves it as it is");
        written.Version = written.Again = PlayerUpgrades.OfThisServer.Latest;
        OpenedAt = shared.Get<Opening>().Since(Clock.Now, Archive.Folder);
        EventDiary = shared.Get<EventDiary>();
        if (EventDiary.Runs.Count == 0) EventDiary.LearnFrom(Archive.Folder, Tables);
        EventDiary.Follow(Tables, Clock.Now);
        Players = new PlayerStore(options.DataFolder, Archive, this);
        routes = new RouteTable(this);
        saver = new Timer(_ => SaveInTurn(), null, 1000, 1000);
    }

    public WorldClock Clock { get; }

    /// <summary>The one source of chance. Tests put their own here.</summary>
    public Random Random { get; set; }

    public Agenda Agenda { get; }

    public PlayerStore Players { get; }
    internal Archive Archive { get; }

    /// <summary>The other players, whom nobody plays. Nobody leaves them behind, however fast he rises. Hold the gate.</summary>
    public Robots Robots
    {
        get
        {
            robots ??= new Robots(Tables);
            robots.LiveOn(DayOfRobots(Today));
            return robots;
        }
    }

    /// <summary>The same as they were at a time that is over, for what ended then.</summary>
    public Robots RobotsAt(long time)
    {
        var day = DayAt(time);
        if (day >= Today) return Robots;
        earlier ??= new Robots(Tables);
        earlier.LiveOn(DayOfRobots(day));
        return earlier;
    }

    int DayOfRobots(int day) => Math.Max(day, UsualPlayer.DayOf(Players.HighestLevel));

    /// <summary>The game's tables, the same that the client reads.</summary>
    public TableFile Tables { get; }

    /// <summary>Asked for many times a request, and changed through <see cref="Shared"/>.</summary>
    internal EventDiary EventDiary { get; }

    /// <summary>By whom the others are measured.</summary>
    internal UsualPlayer UsualPlayer { get; }

    /// <summary>A number of the table "all_config"; 0 where it has none.</summary>
    public int Setting(Config name) => Tables.Find<JSCAllConfigCfg>((int)name)?.int_value ?? 0;

    /// <summary>A text of the same table.</summary>
    public string SettingText(Config name) => Tables.Find<JSCAllConfigCfg>((int)name)?.string_value ?? "";

    /// <summary>
    /// Closed for everybody, by "isClose" in its row or in that of the page that leads there. Nobody can defend what he has there, so nobody may take it
    /// either.
    /// </summary>
    public bool IsClosed(Function function) => Tables.Find<JSCFunctionCfg>((int)function) is { isClose: 1 } || function switch
    {
        Function.Snatching => IsClosed(Function.Challenges),
        Function.Mines or Function.AllianceWar => IsClosed(Function.Alliance),
        _ => false,
    };

    /// <summary>The folder was last played with a later version of the game. This one would cut down what stands there.</summary>
    public bool IsOfLaterGame { get; }

    /// <summary>When this server was opened, in its own seconds.</summary>
    public long OpenedAt { get; private set; }

    /// <summary>The server's day, from 1. It changes when the players' days do.</summary>
    public int Today => DayAt(Clock.Now);

    int DayAt(long time) => Math.Max(1, GameDay.DaysSince(OpenedAt, time));

    public Action<string> Log { get; }

    /// <summary>Whether clients may send developer commands.</summary>
    public bool AllowsCommands { get; }

    internal RouteTable Routes => routes;
    public IReadOnlyList<Feature> Features => routes.Features;

    /// <summary>State that all players share, one document a class: <c>World.Shared&lt;ArenaRanks&gt;()</c>. Hold the gate.
    /// What is new in one needs a step in <see cref="PlayerUpgrades"/>, as it does in a player.</summary>
    public T Shared<T>() where T : class, new() => Watched(shared.Get<T>());

    /// <summary>What is being done now and may still come to nothing.</summary>
    internal Transaction? Transaction { get; private set; }

    /// <summary>Hears of everything that begins. Only tests do.</summary>
    internal Action<Transaction>? Begun { get; set; }

    /// <summary>
    /// Begins something that happens wholly or not at all. Hold the gate. Shared state and players are remembered when somebody gets hold
    /// of them, which costs time for each.
    /// </summary>
    internal Transaction Begin()
    {
        if (Clock.WasPutBackBy() is > WrongClock.Least and var ahead) FollowClock(ahead);
        Transaction = new Transaction(shapes, () => Transaction = null);
        foreach (var feature in routes.Features) Transaction.Watch(feature);
        Begun?.Invoke(Transaction);
        return Transaction;
    }

    /// <summary>Who puts a clock right that was ahead need not start the game again.</summary>
    void FollowClock(long ahead)
    {
        var wrong = new WrongClock(Clock.Now, ahead);
        Players.PutRight(wrong);
        shared.PutRight(wrong);
        EventDiary.Follow(Tables, Clock.Now);
        OpenedAt = shared.Get<Opening>().Since(Clock.Now, Archive.Folder);
    }

    /// <summary>
    /// Say it of state before you change it: it comes back when what is being done fails, and a player is written. Who only looks, without the gate,
    /// has no part in that.
    /// </summary>
    internal T Watched<T>(T state) where T : class
    {
        if (!Gate.IsHeldByCurrentThread) return state;
        Transaction?.Watch(state);
        if (state is Player player) Players.Touch(player);
        return state;
    }

    /// <summary>Serves one more feature than those of this server: tests bring their own.</summary>
    public void Add(Feature feature)
    {
        lock (Gate) routes.Add(feature);
    }

    /// <summary>
    /// The client is about to be told something that must not be lost any more: what has changed is written before the answer
    /// goes out. Hold the gate.
    /// </summary>
    public void SaveBeforeAnswer() => savesBeforeAnswer = true;

    /// <summary>Whether <see cref="Save"/> has to come before the answer. Hold the gate; save without it.</summary>
    internal bool TakeSaveBeforeAnswer()
    {
        var must = savesBeforeAnswer;
        savesBeforeAnswer = false;
        return must;
    }

    /// <summary>What keeps the server from saving, as long as it does. Read on any thread.</summary>
    public SavingTrouble? Unsaved { get; private set; }

    /// <summary>
    /// The round of each second. One that is still under way does it alone: while a disk stands still another would wait behind it each second, and each
    /// would keep a worker from the game's downloads and from those who answer them.
    /// </summary>
    /// <returns>Whether none was under way.</returns>
    internal bool SaveInTurn()
    {
        if (!writing.TryEnter()) return false;
        try
        {
            Save();
            return true;
        }
        finally
        {
            writing.Exit();
        }
    }

    /// <summary>Writes what has changed, players and what they share together: each knows of the other's part in a deal.</summary>
    /// <returns>False when something of it still waits for the next round.</returns>
    internal bool Save()
    {
        if (IsOfLaterGame) return false;
        lock (writing)      // rounds don't overtake each other
        {
            try
            {
                lock (Gate)
                    foreach (var (name, text) in Players.TakeChanged().Concat(shared.TakeChanged())) unwritten[name] = text;
                Archive.Write(unwritten);
                unwritten.Clear();
                (failures, Unsaved) = (0, null);
                return true;
            }
            catch (Exception error)      // nothing is lost by it: what wasn't taken or written waits for the next round
            {
                if (failures++ == 0) failingSince = DateTime.Now;
                if (failures == TriesBeforeTelling)
                {
                    Unsaved = new(failingSince, Archive.Folder, IsDiskFull(error));
                    Log($"players can't be saved, each round tries again: {error.Message}");
                }
                return false;
            }
        }
    }

    static bool IsDiskFull(Exception error) => (error.HResult & 0xFFFF) is 28 or 122 or 0x27 or 0x70;      // space and quota, as Linux and Windows count them

    public void Dispose()
    {
        Agenda.Dispose();
        saver.Dispose();
        Save();
        if (failures > 0) Log("what was done last could not be saved: " + string.Join(' ', unwritten.Keys));
        if (routes.NotServed is { Count: > 0 } missing) Log("routes that no feature serves yet: " + string.Join(' ', missing));
    }
}

/// <param name="Since">Nothing that was done later is safe.</param>
public sealed record SavingTrouble(DateTime Since, string Folder, bool IsDiskFull);

/// <summary>Server time, in seconds since 1970. It follows the machine's clock until somebody sets it.</summary>
public sealed class WorldClock
{
    double shift;
    (long Time, long Ticks) seen;

    /// <param name="ahead">Of the machine's clock; less than 0 behind it.</param>
    public WorldClock(TimeSpan ahead = default)
    {
        shift = ahead.TotalSeconds;
        WasPutBackBy();
    }

    /// <summary>
    /// It goes on only when it is set or advanced, and the <see cref="Agenda"/> when it is hurried: on a slow machine the same happens as on a fast one.
    /// </summary>
    internal bool IsStopped { get; private set; }

    public long Now => (long)((IsStopped ? 0 : DateTimeOffset.UtcNow.ToUnixTimeMilliseconds() / 1000.0) + shift);

    public void Set(DateTimeOffset time) => shift += time.ToUnixTimeSeconds() - Now;
    public void Advance(TimeSpan time) => shift += time.TotalSeconds;

    internal void StopAt(DateTimeOffset time) => (IsStopped, shift) = (true, time.ToUnixTimeSeconds());

    /// <summary>Seconds since this was asked last. Less than 0 when it was put on, or the machine has slept.</summary>
    internal long WasPutBackBy()
    {
        var last = seen;
        seen = (Now, Stopwatch.GetTimestamp());
        return last.Time - seen.Time + (long)Stopwatch.GetElapsedTime(last.Ticks, seen.Ticks).TotalSeconds;
    }
}
