using Bannerhall.ContentBuilder;
using Bannerhall.Game;
using Bannerhall.Game.Tests;

namespace Bannerhall.Year;

/// <summary>Prints how the year went.</summary>
static class Report
{
    static readonly int[] shown = [1, 2, 3, 4, 5, 6, 7, 10, 14, 21, 30, 45, 60, 90, 120, 150, 180, 210, 240, 270, 300, 330, 365];

    /// <summary>Each chapter ends with one.</summary>
    static readonly string[] bosses = [.. Road.Stages.GroupBy(static stage => stage.chapter_id).Select(static chapter => $"{chapter.Last().id}")];

    static readonly (uint Item, string Name)[] told =
    [
        (0, "experience"), (ItemData.GOLD, "gold"), (ItemData.COPPERID, "copper"), (ItemData.POWER, "stamina"), (ItemData.EXPLOIT, "merit"),
            (ItemData.HONOR, "honour"), (ItemData.SALARY, "salary"),
        (ItemData.PETRESOLVE, "pet souls"), (5001005, "pet star stones"), (4000025, "merit medals"), (1130010, "soul stones"), (1130009, "soul crystals"),
        (1120001, "essence"), (ItemData.HEROSOUL, "hero souls"), (1130004, "training pills"), (4000007, "formation tokens"), (3180004, "meteor iron"),
        (1130003, "evolution pills"), (1130006, "gold tokens"), (4000029, "ascension pills"),
        (1110001, "coarse grindstones"), (1110002, "fine grindstones"), (1110003, "jade grindstones"), (1110004, "star grindstones"),
        (1140001, "marching notes"), (1140002, "torn scrolls"), (1140003, "generals' insights"), (1140004, "books of the hall"),
    ];

    public static bool IsShown(int day) => shown.Contains(day);

    public static void Ways(TableSet tables)
    {
        var names = tables.Rows<JSCPropGetwayCfg>().ToDictionary(static way => way.id, static way => way.tileName);
        foreach (var item in tables.Rows<JSCItemCfg>())
            Console.WriteLine($"{item.id} {item.name}: {string.Join(", ", Util.GetArticle_Int(item.getwayArr).Select(way => names[way]))}");
    }

    public static void Head() =>
        Console.WriteLine(" day  level  road  elite  tower  trial  arena   strength      gold    copper  vip  gold a day  news a week");

    /// <summary>What the line before has told.</summary>
    static (int Day, double Gold, int News) last;

    public static void Day(YearPlayer player)
    {
        var (earned, days) = (player.Ledger.Earned(ItemData.GOLD), player.Day - last.Day);
        Console.WriteLine(
            $"{player.Day,4} {player.Level,6} {player.StagesWon,5} {player.ElitesWon,6} {player.Floor,6} {player.Trial,6} {player.ArenaRank,6} "
                + $"{player.Strength,10:#,0} {player.Holds(ItemData.GOLD),9:#,0} {player.Holds(ItemData.COPPERID),9:#,0} {player.VipLevel,4} "
                + $"{(earned - last.Gold) / days,11:0} {7.0 * (player.News.Count - last.News) / days,12:0.0}");
        last = (player.Day, earned, player.News.Count);
        growth.Add((player.Day, player.Reached().ToDictionary()));
    }

    /// <summary>Side by side: how those fare who play in different ways.</summary>
    public static void Compare(byte[] tables, int days)
    {
        var kept = shown.Where(day => day < days).Append(days).ToList();
        var lines = Habit.All.ToDictionary(static habit => habit, _ => new List<string>());
        Parallel.ForEach(Habit.All, new ParallelOptions { MaxDegreeOfParallelism = 3 }, habit =>
        {
            using YearPlayer player = new(tables, seed: 1) { Habit = habit };
            while (player.Day < days)
            {
                player.PlayDay();
                if (kept.Contains(player.Day))
                    lines[habit].Add($"{player.Level,5}{player.StagesWon,4}{Ledger.Short(player.Strength),6}{player.ArenaRank,5}{player.VipLevel,3}");
            }
        });
        Console.WriteLine("each: level, road, strength, arena, vip");
        Console.WriteLine($" day{string.Concat(Habit.All.Select(static habit => $"{habit.Word,26}"))}");
        foreach (var (i, day) in kept.Index()) Console.WriteLine($"{day,4}{string.Concat(Habit.All.Select(habit => $"{lines[habit][i],26}"))}");
    }

    /// <summary>How far each way of growing had come on some days; one that stands still for long is forgotten, or paid too badly.</summary>
    static readonly List<(int Day, Dictionary<string, double> Reached)> growth = [];

    static void Growth()
    {
        Console.WriteLine($"{"his fighters, day",-18}{string.Concat(growth.Select(static column => $"{column.Day,6}"))}");
        foreach (var what in growth[^1].Reached.Keys)
            Console.WriteLine($"{what,-18}{string.Concat(growth.Select(column => $"{column.Reached[what],6:0}"))}");
        Console.WriteLine();
    }

    /// <summary>Months in which nothing is won for the first time.</summary>
    static IEnumerable<string> Gaps(YearPlayer player, int days)
    {
        const int month = 30;
        var news = player.News.Select(static it => it.Day).Append(days + 1).Distinct().Order().ToList();
        return news.Zip(news.Skip(1)).Where(static it => it.Second - it.First > month).Select(static it => $"{it.First} to {it.Second}");
    }

    public static void Whole(YearPlayer player, TableFile tables, int days)
    {
        Console.WriteLine();
        Growth();
        foreach (var (item, name) in told)
        {
            Console.WriteLine($"{name}: {Ledger.Short(player.Ledger.Earned(item) / days)} a day from {player.Ledger.SourcesOf(item)}");
            if (player.Ledger.Spent(item) > 0)
                Console.WriteLine($"    spent {Ledger.Short(player.Ledger.Spent(item) / days)} a day: {player.Ledger.CostsOf(item)}; "
                    + $"left {Ledger.Short(player.Holds(item))}");
        }
        Console.WriteLine();
        Console.WriteLine("left over: " + string.Join(", ", player.Ledger.LeftOver(player).Take(20)
            .Select(it => $"{tables.Find<JSCItemCfg>((int)it.Item)?.name} {Ledger.Short(it.Count)}")));
        foreach (var (doing, best) in player.Ledger.Purposes())
            Console.WriteLine($"    {doing}: "
                + $"{string.Join(", ", best.Select(it => $"{tables.Find<JSCItemCfg>((int)it.Item)?.name ?? "experience"} {it.Share:0%}"))}");
        Console.WriteLine("more than a month without news: " + string.Join(", ", Gaps(player, days)));
        Console.WriteLine("had to grow for: " + string.Join(", ", player.Walls.DistinctBy(static it => it.Split(' ')[2])));
        Console.WriteLine("fighters: " + player.Fighting());
        foreach (var (item, _) in player.Ledger.LeftOver(player).Take(30))
            Console.WriteLine($"    {tables.Find<JSCItemCfg>((int)item)?.name} {Ledger.Short(player.Holds(item))}: {player.Ledger.SourcesOf(item)}; "
                + $"spent {player.Ledger.CostsOf(item)}");
        Console.WriteLine("never held: "
            + string.Join(", ", tables.All<JSCItemCfg>().Values.Where(row => !player.Seen.Contains((uint)row.id) && row.type is not (int)PROP_TYPE.PT_HERO)
            .Select(static row => row.name).Distinct().Take(80)));
        Console.WriteLine("tasks never done: " + string.Join(", ", tables.All<JSCArchievetaskCfg>().Values.Select(static row => (row.id, row.name))
            .Concat(tables.All<JSCDailytaskCfg>().Values.Select(static row => (row.id, row.name)))
            .Concat(tables.All<JSCActivitytaskCfg>().Values.Where(static row => row.content != "").Select(static row => (row.id, name: row.content)))
            .Where(task => !player.TasksDone.Contains((uint)task.id)).Select(static task => $"{task.id} {task.name}")));
        Console.WriteLine("bosses: " + string.Join(", ", player.News.Where(static it => it.What.StartsWith("stage ", StringComparison.Ordinal)
            && bosses.Contains(it.What[6..10])).Select(static it => $"day {it.Day} {it.What[6..]}")));
        Console.WriteLine("news: "
            + string.Join(" | ",
            player.News.GroupBy(static it => it.Day)
            .Select(static day => $"{day.Key}: {string.Join(", ", day.Take(day.Key == 1 ? 99 : 3).Select(static it => it.What))}"
                + (day.Count() > 3 ? $" and {day.Count() - 3} more" : "")).Take(200)));
        foreach (var fault in player.Faults) Console.WriteLine("server: " + fault);
    }
}
