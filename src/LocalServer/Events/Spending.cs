using Bannerhall.Game;
using static Bannerhall.Game.ActitityType;

namespace Bannerhall.LocalServer;

/// <summary>The small recharge of the day, and the ranking of those who spend most, where the robots spend too.</summary>
sealed class Spending : Feature
{
    const int WeekRank = 1, DayRank = 2, WeekPromise = 3, DayLetter = 21, WeekLetter = 22;
    const int DaysOfWeek = 7;      // the robots spend on each, so the first of them get past what a prize asks for

    public override void BeginDay(Player player)
    {
        PayOut();
        if (player.Running(XFPH, World) is not { } run) return;
        var (today, spent) = (GameDay.Of(Now), player.Events.Done.GetValueOrDefault(Deed.GoldSpent));
        if (player.SpentByDay?.Begins != today) player.SpentByDay = new(today, spent);
        if (player.SpentByWeek?.Begins != run.Begins) player.SpentByWeek = new(run.Begins, spent);
    }

    /// <summary>An update may have opened the ranking when his day had begun already.</summary>
    public override void Greet(Player player)
    {
        if (player.Running(XFPH, World) is { } run && player.SpentByWeek?.Begins != run.Begins) BeginDay(player);
    }

    /// <summary>What ended is paid by letter, to all at once: by whoever comes first, while everybody's sum is still known. So is a ranking that has been
    /// closed since.</summary>
    void PayOut()
    {
        if (World.Tables.All<JSCActivityCfg>().Values.LastOrDefault(static row => row.type == (int)XFPH) is not { } activity) return;
        foreach (var day in World.Players.All.Where(it => it.SpentByDay is { } day && day.Begins != GameDay.Of(Now))
            .GroupBy(static it => it.SpentByDay!.Begins).ToList())
        {
            var all = Ranking(day.Key);
            foreach (var player in day)
            {
                World.Watched(player).SpentByDay = null;
                Pay(player, activity, DayRank, all.PlaceOf(player), DayLetter);
            }
        }
        // Whoever has spent too little in a week has no prize, whatever his place.
        var needed = World.Tables.All<JSCExpenseRankCfg>().Values.FirstOrDefault(row => row.activityID == activity.id && row.type == WeekPromise)?.needPoints ?? 0;
        foreach (var week in World.Players.All.Where(it => it.SpentByWeek is { } week && EventCalendar.Began(activity.id, week.Begins, World)?.Leaves <= Now)
            .GroupBy(static it => it.SpentByWeek!.Begins).ToList())
        {
            var all = Ranking(week.Key, DaysOfWeek);
            foreach (var player in week)
            {
                World.Watched(player).SpentByWeek = null;
                if (all.Find(it => it.Id == player.Id)?.Value >= needed) Pay(player, activity, WeekRank, all.PlaceOf(player), WeekLetter);
            }
        }
    }

    [Route]
    Response12831 Small(Request12831 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, XECZ);
        var (target, isTaken) = Chest(player, run);
        var recharged = player.DoneToday(Deed.GoldRecharged);
        if (Row(run, target) is not { } chest) return new() { todayRechargedNum = recharged };      // all are opened
        return new() { targetID = target, todayRechargedNum = recharged, giftState = !isTaken && recharged >= chest.Value ? 1u : 0 };
    }

    [Route]
    Response12833 ClaimSmall(Request12833 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, XECZ);
        var (target, isTaken) = Chest(player, run);
        var row = Row(run, target);
        Refuse.If(row == null || isTaken || player.DoneToday(Deed.GoldRecharged) < row.Value, Code.NothingToClaim);
        TakeSmall(player, run, target);
        return new() { itemList = player.Reward(World, Rewards(row!)) };
    }

    /// <summary>The chest that the recharges of the day that ends have earned; it counts for the last one.</summary>
    internal void KeepSmall(Player player, RunningEvent run)
    {
        while (Chest(player, run) is (var target, false) && Row(run, target) is { } row && player.DoneToday(Deed.GoldRecharged) >= row.Value)
        {
            TakeSmall(player, run, target);
            player.KeepUnclaimed(Rewards(row));
        }
    }

    static void TakeSmall(Player player, RunningEvent run, uint target)
    {
        player.Take(run, target);
        player.RecordOf(run).TakenToday[target] = 1;
    }

    static (int Item, int Count)[] Rewards(JSCSmallRechargeCfg row) =>
        [(row.Reward1_ID, row.Reward1_Num), (row.Reward2_ID, row.Reward2_Num), (row.Reward3_ID, row.Reward3_Num)];

    [Route]
    Response12919 Day(Request12919 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, XFPH);
        var all = Ranking(GameDay.Of(Now));
        return new()
        {
            rank = all.PlaceOf(player), score = player.DoneToday(Deed.GoldSpent), day = (uint)GameDay.DaysSince(run.Begins, Now),
            rankList = Best(all, Places(run, DayRank)),
        };
    }

    [Route]
    Response12921 Week(Request12921 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, XFPH);
        var all = Ranking(run.Begins, DaysOfWeek);
        return new() { rank = all.PlaceOf(player), score = player.DoneIn(run, Deed.GoldSpent), rankList = Best(all, Places(run, WeekRank)) };
    }

    [Route]
    Response12923 Exchanges(Request12923 ask, Player player) =>
        new() { recordList = [.. player.RecordOf(player.Running(ask.activityID, World,
            XFPH)).Taken.Select(static it => new Response12923.RecordList { type = it.Key, times = it.Value })] };

    [Route]
    Response12925 Exchange(Request12925 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, XFPH);
        var row = World.Tables.Find<JSCExpenseRankExchangeCfg>((int)ask.type);
        Refuse.If(row == null || row.activityID != run.Id || player.RecordOf(run).Taken.GetValueOrDefault(ask.type) >= row.weekLimitNum, Code.SoldOut);
        player.Pay((row!.needItemID, row.needItemNum));
        player.Take(run, ask.type, (uint)row.weekLimitNum);
        return new() { itemList = player.Reward(World, (row.itemID, row.itemNum)) };
    }

    /// <summary>
    /// The chest of the day, and whether it was opened. Each day has one, however many were missed; the prize for all of them comes with the last.
    /// </summary>
    (uint Target, bool IsTaken) Chest(Player player, RunningEvent run)
    {
        var record = player.RecordOf(run);
        var next = (uint)record.Taken.Count + 1;
        if (Row(run, next) is { finalReward: 1 }) return (next, false);
        return record.TakenToday.Count > 0 ? (record.TakenToday.Keys.Max(), true) : (next, false);
    }

    JSCSmallRechargeCfg? Row(RunningEvent run, uint target) =>
        World.Tables.All<JSCSmallRechargeCfg>().Values.FirstOrDefault(row => row.activityID == run.Id && row.count == target);

    int Places(RunningEvent run, int type) => World.Tables.All<JSCExpenseRankCfg>().Values.Count(row => row.activityID == run.Id && row.type == type);

    /// <summary>Who has spent something in a period. Of the robots a few spend much, most of them nothing.</summary>
    List<Ranked> Ranking(long begins, int days = 1)
    {
        const int spenders = 20;
        var robots = World.Robots.ByPower.OrderByDescending(static robot => robot.Id).Take(spenders).Select(robot => Ranked.Of(robot,
            (uint)Enumerable.Range(0, days).Sum(day => SpentOn(begins + day * GameDay.Length, robot))));
        var players = World.Players.All.Select(player => (Player: player, Since: days == 1 ? player.SpentByDay : player.SpentByWeek))
            .Where(it => it.Since?.Begins == begins)
            .Select(static it => Ranked.Of(it.Player, it.Player.Events.Done.GetValueOrDefault(Deed.GoldSpent) - it.Since!.Before));
        return Ranked.Sort(robots.Concat(players));
    }

    /// <summary>Each robot has its habit, and its better and worse days.</summary>
    long SpentOn(long day, Robot robot) =>
        robot.PaidOf((robot.Id * 2654435761u ^ (uint)day * 40503u) % 360 + 60 + robot.Id % 7 * 90, day, day + GameDay.Length, Now);

    /// <summary>Places that nobody holds yet are told, too: clients keep what they knew of those that aren't.</summary>
    static SpenderRecord[] Best(List<Ranked> all, int places) =>
    [
        .. Enumerable.Range(0, places).Select(i => all.ElementAtOrDefault(i) is { } it
            ? new SpenderRecord { roleID = it.Id, name = it.Name, lv = it.Level, vipLv = it.Vip, icon = it.Icon, score = it.Value, rank = (uint)i + 1 }
            : new SpenderRecord { name = "", icon = "", rank = (uint)i + 1 }),
    ];

    void Pay(Player player, JSCActivityCfg activity, int type, uint rank, int letter)
    {
        if (World.Tables.All<JSCExpenseRankCfg>().Values.FirstOrDefault(row => row.activityID == activity.id && row.type == type && row.rank == rank) is not { } row)
            return;
        player.Send(World, letter, Standing.Of(rank),
            [.. new[] { (row.itemID1, row.itemNum1), (row.itemID2, row.itemNum2), (row.itemID3, row.itemNum3) }.Where(static it => it.Item1 > 0)
            .Select(static it => ((uint)it.Item1, (uint)it.Item2))]);
    }
}

/// <summary>What had been spent in all when a day or a week began.</summary>
public sealed record SpentBefore([property: NeverMoves] long Begins, uint Before);

partial class Player
{
    public SpentBefore? SpentByDay { get; set; }
    public SpentBefore? SpentByWeek { get; set; }
}
