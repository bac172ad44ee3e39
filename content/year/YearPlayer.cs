using System.Globalization;
using Bannerhall.Game;
using Bannerhall.Game.Tests;
using Bannerhall.LocalServer;

namespace Bannerhall.Year;

/// <summary>
/// Somebody who plays for a year as his <see cref="Habit"/> says. He asks the real server, in this process; the fights
/// themselves he wins when his line-up has the power that their stage names.
/// </summary>
sealed partial class YearPlayer : IDisposable
{
    const uint Gold = ItemData.GOLD, Copper = ItemData.COPPERID, Experience = 0;
    const uint LessonsLearnt = 9998;
    const int FirstDays = 7;      // on which he can't wait for the next session
    const int Month = 30;
    static readonly TimeSpan zone = TimeSpan.FromHours(8);

    /// <summary>When he sits down, each time during a meal.</summary>
    static readonly TimeSpan[] sessions = [new(8, 30, 0), new(12, 30, 0), new(18, 30, 0), new(21, 30, 0)];

    readonly string folder = Directory.CreateTempSubdirectory("bannerhall-year-").FullName;
    readonly World world;
    readonly Player player;
    readonly DateTimeOffset opening;
    readonly Random memory;

    /// <param name="opening">The day on which the server opens; a Monday when nothing is said.</param>
    public YearPlayer(byte[] tables, int seed, DateTimeOffset? opening = null)
    {
        memory = new Random(seed);
        this.opening = opening ??= new(2026, 1, 5, 7, 0, 0, zone);
        File.WriteAllText(Path.Combine(folder, "opened.txt"), opening.Value.ToUnixTimeSeconds().ToString(CultureInfo.InvariantCulture));
        world = new World(new ServerOptions
        {
            DataFolder = folder, Tables = tables, Seed = seed, Log = line => Faults.Add(line.Split('\n')[0]), Ahead = opening.Value - DateTimeOffset.UtcNow,
        });
        world.Clock.StopAt(opening.Value);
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
        player.world.Save();
        TestFolder.Copy(player.folder, Path.Combine(folder, "server"));
    }

    public Ledger Ledger { get; } = new();
    public HashSet<string> Faults { get; } = [];

    /// <summary>Everything ever held.</summary>
    public HashSet<uint> Seen { get; } = [];

    /// <summary>Tasks of all kinds that he was ever paid for.</summary>
    public HashSet<uint> TasksDone { get; } = [];

    /// <summary>What was opened, won or finished for the first time, with its day.</summary>
    public List<(int Day, string What)> News { get; } = [];

    /// <summary>Stages of the road that he had to grow for.</summary>
    public List<string> Walls { get; } = [];

    public int Day { get; private set; }

    public Habit Habit { get; init; } = Habit.Daily;
    bool isEvening;
    int paidMonths;
    public uint Level => player.Level;
    public int StagesWon => player.Stages.Count(static stage => Road.Has((int)stage.Key) && stage.Value.IsPassed);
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
            .Select(hero => $"{Row(hero).name} {hero.Stars} stars, evolved {hero.Evolved}, ascended {hero.Advanced}, rank {hero.Rank}.{hero.RankLevel}, "
                + $"soul {hero.Soul}, weapon {hero.Weapon.Level}+{hero.Weapon.Awakened}"
        + (player.PetOf(hero.Id) is { Value: { } pet } ? $", pet {pet.Level} with {pet.Stars} stars" : "")
        + $", wears {string.Join(' ', player.WornBy(hero.Id).Select(piece => $"{Item(piece).name} {piece.Level}/{piece.Refined}/{piece.Stars}"))}"));

    /// <summary>What his first four have reached on average, and what the whole line-up gains by.</summary>
    public IEnumerable<(string What, double Reached)> Reached()
    {
        var first = Team.Take(Fighters).ToList();
        double Of(Func<OwnedHero, double> step) => first.Average(step);
        double Worn(PROP_TYPE type, Func<OwnedPiece, double> step) =>
            Of(hero => player.WornBy(hero.Id).Where(piece => Item(piece).type == (int)type).Sum(step));
        yield return ("stars", Of(static hero => hero.Stars));
        yield return ("evolved", Of(static hero => hero.Evolved));
        yield return ("ascended", Of(static hero => hero.Advanced));
        yield return ("army rank x 10", Of(static hero => 10 * hero.Rank + hero.RankLevel));
        yield return ("martial soul", Of(static hero => hero.Soul));
        yield return ("skills", Of(hero => Lessons(hero).Average(static skill => skill.level)));
        yield return ("battle souls", Of(static hero => hero.BattleSouls.Values.Sum(static level => level)));
        yield return ("divine weapon", Of(static hero => hero.Weapon.Level));
        yield return ("awakened", Of(static hero => hero.Weapon.Awakened));
        yield return ("4 equipment", Worn(PROP_TYPE.PT_EQUIP, static piece => piece.Level));
        yield return ("refined", Worn(PROP_TYPE.PT_EQUIP, static piece => piece.Refined));
        yield return ("2 treasures", Worn(PROP_TYPE.PT_BAOWU, static piece => piece.Level));
        yield return ("refined too", Worn(PROP_TYPE.PT_BAOWU, static piece => piece.Refined));
        yield return ("pet", Of(hero => player.PetOf(hero.Id).Value is { } pet ? pet.Level : 0));
        yield return ("its stars", Of(hero => player.PetOf(hero.Id).Value is { } pet ? pet.Stars : 0));
        yield return ("fate stones", Of(hero => player.FateStones.Owned.Values.Where(stone => stone.Hero == hero.Id).Sum(static stone => stone.Level)));
        yield return ("defence souls", Of(hero => player.SoulsOf(hero.Id).Sum(static soul => soul.Level)));
        yield return ("formations", player.FormationNodes.Values.Sum(static level => level));
        const double million = 1e6;
        yield return ("spare exp, M", Growth.Books.Sum(book => (double)player.Holds(book) * world.Tables.Find<JSCItemCfg>((int)book)!.add_value) / million);
    }

    public void PlayDay()
    {
        lock (world.Gate)
        {
            Day++;
            if ((Day - 1) % Habit.EveryDays != 0) return;
            var before = player.Level;
            foreach (var time in sessions.TakeLast(Habit.Sessions))
            {
                world.Clock.Set(new DateTimeOffset(opening.Date.AddDays(Day - 1) + time, opening.Offset));
                world.Agenda.Hurry();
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
        During("signing in", () => Do(new Request10003()), isNeeded: true);
        if (Habit.Offers.Length > 0) During("paying", Pay);
        During("gifts", TakeGifts);
        foreach (var letter in player.Mail.Letters.Where(static it => it.State != Letter.Settled && it.Items.Count > 0).ToList())
            During("letter " + letter.Title, () => Do(new Request12105 { mailID = letter.Id }));
        During("friends", MeetFriends);
        During("recruiting", Recruit);
        During("growing", Grow);
        During("road", WalkRoad, isNeeded: true);
        if (IsOpen(Function.SweepingTenTimes)) During("elite places", FightElites);
        During("generals", () => FightDaily(FunctionType.CBT_mingjiang));
        if (IsOpen(Function.DailyChallenges))
            foreach (var kind in StageRules.DailyKinds) During("daily challenges", () => FightDaily(kind));
        if (IsOpen(Function.ElementTrials)) During("element trials", () => FightDaily(FunctionType.CBT_vorud));
        if (IsOpen(Function.Tower)) During("tower", ClimbTower);
        if (IsOpen(Function.TrialGrounds)) During("trial grounds", RunTrial);
        if (IsOpen(Function.Arena)) During("arena", FightArena);
        if (IsOpen(Function.Snatching)) During("snatching", Snatch);
        if (IsOpen(Function.Alliance)) During("alliance", HelpAlliance);
        if (IsOpen(Function.HallOfFame)) During("hall of fame", BeatMasters);
        if (IsOpen(Function.DevilsIsland)) During("island", HuntDevils);
        During("sweeping", Sweep, isNeeded: true);
        ClaimTasks();
        During("shops", Shop);
        if (Day > FirstDays) return;
        During("growing", Grow);
        During("road", WalkRoad, isNeeded: true);
    }

    void Pay()
    {
        if (Day > Month * paidMonths)
        {
            paidMonths++;
            foreach (var offer in Habit.Offers) VipDesk.Deliver(world.Tables.Find<JSCVipRechargeCfg>(offer)!, player, world);
        }
        for (var gift = 1; gift <= 3; gift++)
            for (var day = 1u; day <= 3; day++) Do(new Request13602 { type = (uint)gift, day = day });
        Do(new Request12653 { type = Habit.MonthCard + 1 });
        if (!Do(new Request12653 { type = Habit.MonthCard })) return;      // once a day
        for (var refill = 0; refill < Habit.Refills; refill++) Do(new Request12057 { goodID = ExchangeUIData.EXCHANGE_TILI_ID });
    }

    /// <summary>Whether the player's level has opened a function.</summary>
    bool IsOpen(Function function) => world.Tables.Find<JSCFunctionCfg>((int)function) is { } row && player.Level >= row.level;

    /// <summary>Asks the server as a client does.</summary>
    /// <returns>Whether it agreed.</returns>
    bool Do(Message ask) => world.Routes.Answer(RouteOf(ask), RecordJson.WriteBytes(ask), player, isUndone: false).Code == 0;

    T? Ask<T>(Message ask) where T : class, new()
    {
        var (code, data) = world.Routes.Answer(RouteOf(ask), RecordJson.WriteBytes(ask), player, isUndone: false);
        return code == 0 && data.Length > 0 ? RecordJson.Read<T>(data) : null;
    }

    static string RouteOf(Message ask) => ServerMessageFactory.RouteOf(ask.GetType());

    /// <summary>Does something as often as the server lets him.</summary>
    void Repeat(Func<bool> act, int most = 1000)
    {
        for (var i = 0; i < most && act(); i++) { }
    }

    void During(string doing, Action act, bool isNeeded = false)
    {
        if (!isNeeded && (memory.Next(100) < Habit.Forgets || Habit.Only?.Contains(doing) == false)) return;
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
