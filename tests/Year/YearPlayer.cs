using System.Globalization;
using Bannerhall.Game;
using Bannerhall.LocalServer;

namespace Bannerhall.Year;

/// <summary>
/// Somebody who plays every day and never pays: four sessions, everything that is free. He asks the real server, in this
/// process; the fights themselves he wins when his line-up has the power that their stage names.
/// </summary>
sealed partial class YearPlayer : IDisposable
{
    const uint Gold = ItemData.GOLD, Copper = ItemData.COPPERID, Experience = 0;
    const uint LessonsLearnt = 9998;
    const int FirstDays = 7;      // on which he can't wait for the next session
    static readonly TimeSpan zone = TimeSpan.FromHours(8);

    /// <summary>When he sits down, each time during a meal.</summary>
    static readonly TimeSpan[] sessions = [new(8, 30, 0), new(12, 30, 0), new(18, 30, 0), new(21, 30, 0)];

    readonly string folder = Directory.CreateTempSubdirectory("bannerhall-year-").FullName;
    readonly World world;
    readonly Player player;
    readonly DateTimeOffset opening;

    /// <param name="opening">The day on which the server opens; a Monday when nothing is said.</param>
    public YearPlayer(byte[] tables, int seed, DateTimeOffset? opening = null)
    {
        this.opening = opening ??= new(2026, 1, 5, 7, 0, 0, zone);
        File.WriteAllText(Path.Combine(folder, "opened.txt"), opening.Value.ToUnixTimeSeconds().ToString(CultureInfo.InvariantCulture));
        world = new World(new ServerOptions { DataFolder = folder, Tables = tables, Seed = seed, Log = line => Faults.Add(line.Split('\n')[0]) });
        var accounts = new AccountStore(world.Archive);
        var account = accounts.Register("player", "three words")!.Id;
        accounts.Played(account);
        lock (world.Gate)
        {
            player = world.Players.Get(account);
            Do(new Request10051 { newRoleName = "常来客" });
            Do(new Request10055 { guideID = LessonsLearnt });
        }
    }

    /// <summary>Plays until last evening and leaves everything where "./run --data FOLDER" finds it: he signs in as "player" with "three words".</summary>
    public static void Save(byte[] tables, int days, string folder)
    {
        using YearPlayer player = new(tables, seed: 1, new DateTimeOffset(DateTimeOffset.UtcNow.ToOffset(zone).Date, zone).AddDays(-days).AddHours(7));
        while (player.Day < days) player.PlayDay();
        player.world.Players.Touch(player.player);
        player.world.Save();
        var server = Directory.CreateDirectory(Path.Combine(folder, "server")).FullName;
        foreach (var file in Directory.EnumerateFiles(player.folder, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(server, Path.GetRelativePath(player.folder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy, overwrite: true);
        }
    }

    public Ledger Ledger { get; } = new();
    public HashSet<string> Faults { get; } = [];

    /// <summary>Everything ever held.</summary>
    public HashSet<uint> Seen { get; } = [];

    /// <summary>What was opened, won or finished for the first time, with its day.</summary>
    public List<(int Day, string What)> News { get; } = [];

    /// <summary>Stages of the road that he had to grow for.</summary>
    public List<string> Walls { get; } = [];

    public int Day { get; private set; }

    /// <summary>Buys the month card and a small pack of gold each month, as somebody does who likes the game.</summary>
    public bool Pays { get; init; }
    bool isEvening;
    public uint Level => player.Level;
    public int StagesWon => player.Stages.Count(static stage => stage.Key is > 1000 and < 1100 && stage.Value.IsPassed);
    public int ElitesWon => player.Stages.Count(static stage => stage.Key is > 2000 and < 2100 && stage.Value.IsPassed);
    public uint Floor => player.Tower.Best.Count == 0 ? 0 : player.Tower.Best.Keys.Max();
    public int Trial => player.Trial.Best;
    public uint VipLevel => player.VipLevel;

    /// <summary>0 until he has been there.</summary>
    public uint ArenaRank
    {
        get
        {
            lock (world.Gate) return ArenaRanks.Of(world) is var ranks && ranks.Has(player.Id) ? ranks.RankOf(player.Id) : 0;
        }
    }

    public uint Holds(uint item) => player.Holds(item);

    /// <summary>What his fights are decided by, as the screens before them say.</summary>
    public uint Strength => player.Power;

    public int[] FirstFour => [.. Team.Take(Fighters).Select(static hero => (int)hero.Id)];

    /// <summary>Heroes in the line-up.</summary>
    public int Places => Team.Count;

    /// <summary>How far his fighters have come.</summary>
    public string Fighting() =>
        $"{player.Tower.MostStars} stars in the tower, "
            + string.Join(", ",
            Team.Take(Fighters + 2)
            .Select(hero => $"{Row(hero).name} {hero.Stars} stars, evolved {hero.Evolved}, ascended {hero.Advanced}, rank {hero.Rank}.{hero.RankLevel}, soul {hero.Soul}, weapon {hero.Weapon.Level}+{hero.Weapon.Awakened}"
        + (player.PetOf(hero.Id) is { Value: { } pet } ? $", pet {pet.Level} with {pet.Stars} stars" : "")
        + $", wears {string.Join(' ', player.WornBy(hero.Id).Select(piece => $"{Item(piece).name} {piece.Level}/{piece.Refined}/{piece.Stars}"))}"));

    public void PlayDay()
    {
        lock (world.Gate)
        {
            Day++;
            var before = player.Level;
            foreach (var time in sessions)
            {
                world.Clock.Set(new DateTimeOffset(opening.Date.AddDays(Day - 1) + time, opening.Offset));
                isEvening = time == sessions[^1];
                Play();
            }
            foreach (var opened in world.Tables.All<JSCFunctionCfg>().Values.Where(row => row.level > before && row.level <= player.Level && row.name != ""
                && row.iftip == 0))
                Tell($"opens {opened.name}");
        }
    }

    void Play()
    {
        During("signing in", () => Do(new Request10003()));
        if (Pays) During("paying", PaySixty);
        During("gifts", TakeGifts);
        foreach (var letter in player.Mail.Letters.Where(static it => it.State != Letter.Settled && it.Items.Count > 0).ToList())
            During("letter " + letter.Title, () => Do(new Request12105 { mailID = letter.Id }));
        During("friends", MeetFriends);
        During("recruiting", Recruit);
        During("growing", Grow);
        During("road", WalkRoad);
        if (IsOpen(26)) During("elite places", FightElites);
        During("generals", () => FightDaily(FunctionType.CBT_mingjiang));
        if (IsOpen(25))
            foreach (var kind in StageRules.DailyKinds) During("daily challenges", () => FightDaily(kind));
        if (IsOpen(12)) During("element trials", () => FightDaily(FunctionType.CBT_vorud));
        if (IsOpen(13)) During("tower", ClimbTower);
        if (IsOpen(107)) During("trial grounds", RunTrial);
        if (IsOpen(2)) During("arena", FightArena);
        if (IsOpen(8)) During("snatching", Snatch);
        if (IsOpen(11)) During("alliance", HelpAlliance);
        if (IsOpen(59)) During("hall of fame", BeatMasters);
        if (IsOpen(111)) During("island", HuntDevils);
        During("sweeping", Sweep);
        ClaimTasks();
        During("shops", Shop);
        if (Day > FirstDays) return;
        During("growing", Grow);
        During("road", WalkRoad);
    }

    void PaySixty()
    {
        const int card = 1, pack = 4, month = 30;
        if (Day % month == 1 && player.Payments.Count(static it => it.Gold > 0) <= 2 * (Day / month))
            foreach (var offer in new[] { card, pack }) VipDesk.Deliver(world.Tables.Find<JSCVipRechargeCfg>(offer)!, player, world);
        if (!Do(new Request12653 { type = card })) return;
        for (var refill = 0; refill < 2; refill++) Do(new Request12057 { goodID = ExchangeUIData.EXCHANGE_TILI_ID });      // what the card brings buys stamina
    }

    /// <summary>Whether the player's level has opened a function.</summary>
    bool IsOpen(int function) => world.Tables.Find<JSCFunctionCfg>(function) is { } row && player.Level >= row.level;

    /// <summary>Asks the server as a client does.</summary>
    /// <returns>Whether it agreed.</returns>
    bool Do(Message ask) => world.Routes.Answer(RouteOf(ask), RecordJson.WriteBytes(ask), player, isUndone: false).Code == 0;

    T? Ask<T>(Message ask) where T : class, new()
    {
        var (code, data) = world.Routes.Answer(RouteOf(ask), RecordJson.WriteBytes(ask), player, isUndone: false);
        return code == 0 && data.Length > 0 ? RecordJson.Read<T>(data) : null;
    }

    static string RouteOf(Message ask) => ask.GetType().Name["Request".Length..];

    /// <summary>Does something as often as the server lets him.</summary>
    void Repeat(Func<bool> act, int most = 1000)
    {
        for (var i = 0; i < most && act(); i++) { }
    }

    void During(string doing, Action act)
    {
        var before = Belongings();
        act();
        Ledger.Note(doing, before, Belongings());
    }

    Dictionary<uint, double> Belongings()
    {
        Dictionary<uint, double> all = new() { [Experience] = player.Exp + Enumerable.Range(1, (int)player.Level - 1)
            .Sum(level => (double)world.Tables.Find<JSCLeadUpgradeCfg>(level)!.damExp) };
        foreach (var (item, count) in player.Wealth) all[item] = count;
        foreach (var (item, count) in player.Bag) all[item] = count;
        Seen.UnionWith(all.Keys);
        foreach (var piece in player.Equipment.Owned.Values) Seen.Add(piece.Item);
        foreach (var soul in player.DefenseSouls.Owned.Values) Seen.Add(soul.Item);
        foreach (var stone in player.FateStones.Owned.Values) Seen.Add(stone.Item);
        foreach (var pet in player.Pets.Owned.Values) Seen.Add(pet.Kind);
        return all;
    }

    public void Dispose()
    {
        world.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
