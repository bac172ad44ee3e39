using System.Text.Json.Serialization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>How far a player has come with one master.</summary>
public sealed class FameMaster
{
    public uint Level { get; set; } = 1;
    public bool IsBeaten { get; set; }

    /// <summary>Increases that the master has drawn for attack, health and the two defences.</summary>
    public uint[] Added { get; set; } = new uint[4];
}

public sealed class FameState
{
    /// <summary>By their grades. A new week brings them all back.</summary>
    public Dictionary<uint, FameMaster> Masters { get; set; } = [];

    /// <summary>Who stands in the hall this week, the strongest first: a master who was half beaten stays the same person.</summary>
    public uint[] Statues { get; set; } = [];
    public long Week { get; set; }
    public uint Times { get; set; }
    public int[] Taken { get; set; } = [];

    /// <summary>What the last victory has brought and the player hasn't taken yet; the fourth can be drawn again.</summary>
    public List<ItemRecord> Waiting { get; set; } = [];
    public uint Draws { get; set; }
    public uint Fights { get; set; }
}

partial class Player
{
    public FameState Fame { get; set; } = new();

    /// <summary>The grade of the master who is fought now; 0 for none.</summary>
    [JsonIgnore] internal uint FightingMaster { get; set; }
}

/// <summary>The hall of fame: the seven strongest robots as statues, which grow with every level that is won.</summary>
sealed class HallOfFame : Feature
{
    const uint Won = 1, DrawPrice = 20;
    const int Grades = 7, MostTaken = 3, LevelsOfBook = 3, ChanceOfBook = 4;

    public override void BeginDay(Player player)
    {
        var fame = player.Fame;
        fame.Times = 0;
        var week = GameDay.WeekOf(Now);
        if (fame.Week == week) return;
        fame.Week = week;
        fame.Masters.Clear();
        fame.Statues = [];
    }

    /// <summary>Who left without taking his rewards finds them in the bag.</summary>
    public override void Greet(Player player) => Settle(player);

    /// <summary>"fame 1 9": the master of that grade stands at that level.</summary>
    public override bool Command(Player player, string word, uint[] numbers)
    {
        if (word != "fame") return false;
        BeginDay(player);      // a week that began with the next sign-in would take it back
        var level = numbers.Length > 1 ? numbers[1] : 1;
        player.Fame.Masters[numbers[0]] = new() { Level = level, Added = [.. Enumerable.Repeat((level - 1) * 5 / 4, 4)] };
        return true;
    }

    static FameMaster Of(Player player, uint grade) => player.Fame.Masters.TryGetValue(grade, out var known) ? known : player.Fame.Masters[grade] = new();

    JSCHallofFameBaseCfg Grade(uint grade) => World.Tables.Find<JSCHallofFameBaseCfg>((int)grade) ?? throw new Refusal(Code.BadRequest);

    /// <summary>The higher the grade, the more famous.</summary>
    Robot Statue(uint grade, Player player)
    {
        if (player.Fame.Statues.Length == 0) player.Fame.Statues = [.. World.Robots.ByPower.Take(Grades).Select(static robot => robot.Id)];
        return World.Robots.Find(player.Fame.Statues[(int)(Grades - grade)]) ?? World.Robots.ByPower[(int)(Grades - grade)];
    }

    [Route]
    Response14401 Show(Request14401 ask, Player player) =>
        new() { times = player.Fame.Times, masters = [.. Enumerable.Range(1, Grades).Select(grade => Record((uint)grade, player))] };

    FameMastersRecord.Master Record(uint grade, Player player)
    {
        var (robot, master) = (Statue(grade, player), Of(player, grade));
        return new()
        {
            grade = grade, roleID = robot.Id, level = master.Level, name = robot.Name, roleLv = robot.Level, heroID = HeroOf(grade, player),
            defeat = master.IsBeaten ? 1u : 0, rank = Grades + 1 - grade, added = Growth(master.Added), items = BooksOf(grade, master),
        };
    }

    /// <summary>Who stands in the hall for a master: his best hero whom nobody more famous has sent already.</summary>
    uint HeroOf(uint grade, Player player)
    {
        HashSet<int> standing = [];
        var hero = 0;
        for (var of = (uint)Grades; of >= grade; of--)
        {
            var own = Statue(of, player).Heroes.Select(static hero => hero.Row.id).ToArray();
            standing.Add(hero = Array.Find(own, id => !standing.Contains(id)) is > 0 and var free ? free : own[0]);
        }
        return (uint)hero;
    }

    static FameGrowthRecord Growth(uint[] added) => new() { attack = added[0], hp = added[1], phy_def = added[2], mag_def = added[3] };

    /// <summary>A master begins with one book, and takes another one every few levels.</summary>
    FameItemRecord[] BooksOf(uint grade, FameMaster master)
    {
        var books = World.Tables.All<JSCHallofFameItemsCfg>().Values.OrderBy(static row => row.id).ToArray();
        return [.. Enumerable.Range(0, Math.Min(MostTaken, 1 + (int)(master.Level - 1) / LevelsOfBook))
            .Select(i => new FameItemRecord { itemID = (uint)books[(grade * 2 + i * 5) % books.Length].id, level = master.Level })];
    }

    [Route]
    Response14403 ShowBooks(Request14403 ask, Player player)
    {
        var owned = World.Tables.All<JSCHallofFameItemsCfg>().Values.Where(row => player.Holds((uint)row.id) > 0).Select(row => Book(row.id, player)).ToArray();
        return new() { items = owned, equipItems = [.. player.Fame.Taken.Where(id => player.Holds((uint)id) > 0).Select(id => Book(id, player))] };
    }

    /// <summary>On its bearer's level, like a master's: further copies make its skill no better.</summary>
    static FameItemRecord Book(int id, Player player) => new() { itemID = (uint)id, level = player.Level };

    [Route]
    Response14407 Take(Request14407 ask, Player player)
    {
        var chosen = (ask.itemIDs ?? []).Distinct().ToArray();
        Refuse.If(chosen.Length > MostTaken
            || chosen.Any(id => World.Tables.Find<JSCHallofFameItemsCfg>(id) == null || player.Holds((uint)id) == 0), Code.BadRequest);
        player.Fame.Taken = chosen;
        return new();
    }

    public override Message? BattleBegins(JSCCheckpointCfg stage, Request10021 ask, Player player)
    {
        if (StageRules.KindOf(stage) != FunctionType.CBT_HallOfFame) return null;
        var grade = ask.optParams?.masterGrade ?? 0;
        Check(grade, player);
        player.FightingMaster = grade;
        return null;
    }

    void Check(uint grade, Player player)
    {
        Grade(grade);
        Refuse.If(!player.HasOpened(Function.HallOfFame, World) || Of(player, grade).IsBeaten, Code.StageIsLocked);
        Refuse.If(player.Fame.Times >= Setting(Config.fame_attempts), Code.NoEntriesLeft);
    }

    /// <summary>An attempt is used up, however it went.</summary>
    public override Response10023? BattleEnds(JSCCheckpointCfg stage, Request10023 result, Player player)
    {
        if (StageRules.KindOf(stage) != FunctionType.CBT_HallOfFame || player.FightingMaster is not (> 0 and var grade)) return null;
        player.FightingMaster = 0;
        player.Fame.Times++;
        return result.battleState == Won ? new() { itemList = Beat(grade, player) } : null;
    }

    /// <summary>A master who is much weaker gives in without a fight.</summary>
    [Route]
    Response14409 WinAtOnce(Request14409 ask, Player player)
    {
        Check(ask.grade, player);
        Refuse.Unless(player.Power > PowerOf(ask.grade, player) * Setting(Config.fame_normal) / 10_000, Code.BadRequest);
        player.Fame.Times++;
        Beat(ask.grade, player);
        player.Fame.Waiting[3] = DrawFourth();      // nobody asks him whether he wants another one
        ItemRecord[] won = [.. player.Fame.Waiting];
        Settle(player);
        return new() { items = won };
    }

    float PowerOf(uint grade, Player player)
    {
        var (master, row) = (Of(player, grade), World.Tables.All<JSCHallofFameNatureCfg>().Values.First(row => row.base_id == grade));
        var values =
            master.Added.Select(times => (float)(row.base_nature + row.levelup_addbase * ((int)master.Level - 1) + times * row.levelup_Randadd)).ToArray();
        return new FameStrength(values[0], values[1], values[2], values[3]).PowerOf(Statue(grade, player).Power);
    }

    ItemRecord[] Beat(uint grade, Player player)
    {
        Settle(player);
        var (master, fame) = (Of(player, grade), player.Fame);
        var row = World.Tables.All<JSCHallofFameRewardCfg>().Values.First(row => row.baseid == grade && row.level == master.Level);
        fame.Waiting = [Item(row.item1, row.item1_Num), Item(row.item2, row.item2_Num), Item(row.item3, row.item3_Num), Item(row.items4, 1)];
        fame.Draws = 0;
        player.Achieved(ACHIEVEMENT_KIND.AK_MingRenTang, ++fame.Fights, World);
        if (master.Level >= Grade(grade).max_level) master.IsBeaten = true;
        else Rise(grade, master, player);
        return [.. fame.Waiting];
    }

    void Rise(uint grade, FameMaster master, Player player)
    {
        var news = new uint[master.Added.Length];
        for (var i = World.Tables.All<JSCHallofFameNatureCfg>().Values.First(row => row.base_id == grade).add_times; i > 0; i--)
            news[Random.Next(news.Length)]++;
        for (var i = 0; i < news.Length; i++) master.Added[i] += news[i];
        master.Level++;
        player.Push(new Push14406 { grade = grade, level = master.Level, added = Growth(news) });
    }

    static ItemRecord Item(int id, int count) => new() { itemID = (uint)id, itemNum = (uint)count };

    [Route]
    Response14411 Accept(Request14411 ask, Player player)
    {
        Settle(player);
        return new();
    }

    void Settle(Player player)
    {
        foreach (var item in player.Fame.Waiting) player.Give(item.itemID, item.itemNum, World);
        player.Fame.Waiting = [];
    }

    /// <summary>There may be a book.</summary>
    ItemRecord DrawFourth()
    {
        var fourth = World.Tables.All<JSCHallofFameRewardCfg>().Values.First().items4;
        var books = World.Tables.All<JSCHallofFameItemsCfg>().Values.ToArray();
        return Random.Next(ChanceOfBook) == 0 ? Item(books[Random.Next(books.Length)].id, 1) : Item(fourth, Random.Next(1, 4));
    }

    /// <summary>Draws the fourth reward anew: the first time for nothing, then for more gold each time.</summary>
    [Route]
    Response14413 DrawAgain(Request14413 ask, Player player)
    {
        var fame = player.Fame;
        Refuse.If(fame.Waiting.Count < 4, Code.NothingToClaim);
        player.Pay(((int)ItemData.GOLD, (int)(fame.Draws * DrawPrice)));
        fame.Draws++;
        fame.Waiting[3] = DrawFourth();
        return new() { itemID = fame.Waiting[3].itemID, itemNum = fame.Waiting[3].itemNum, NeedGold = fame.Draws * DrawPrice };
    }
}
