using Bannerhall.Game;
using static Bannerhall.Game.ActitityType;

namespace Bannerhall.LocalServer;

/// <summary>The small recharge of the day, and the ranking of those who spend most, where the robots spend too.</summary>
sealed class Spending : Feature
{
    const int WeekRank = 1, DayRank = 2, WeekPromise = 3, DayLetter = 21, WeekLetter = 22;
    const uint DaysOfWeek = 7;      // the robots spend on each, so the first of them get past what a prize asks for

    public override void BeginDay(Player player)
    {
        // What ended is paid by letter.
        if (player.Running(XFPH, World) is not { } run) return;
        var (today, spent) = (EventCalendar.DayOf(Now), player.Events.Done.GetValueOrDefault(Deed.GoldSpent));
        if (player.SpentByDay is { } day && day.Begins != today) Pay(player, run, DayRank, RankOf(spent - day.Before, day.Begins), DayLetter);
        if (player.SpentByWeek is { } week && week.Begins != run.Begins) PayWeek(player, run, spent - week.Before, week.Begins);
        if (player.SpentByDay?.Begins != today) player.SpentByDay = new(today, spent);
        if (player.SpentByWeek?.Begins != run.Begins) player.SpentByWeek = new(run.Begins, spent);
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
        var score = player.DoneToday(Deed.GoldSpent);
        return new()
        {
            rank = RankOf(score, EventCalendar.DayOf(Now)), score = score, day = (uint)EventCalendar.DaysSince(run.Begins, Now),
            rankList = Best(player, score, Places(run, DayRank), EventCalendar.DayOf(Now))
        };
    }

    [Route]
    Response12921 Week(Request12921 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, XFPH);
        var score = player.DoneIn(run, Deed.GoldSpent);
        return new()
        {
            rank = RankOf(score, run.Begins, DaysOfWeek), score = score, rankList = Best(player, score, Places(run, WeekRank), run.Begins, DaysOfWeek)
        };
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

    /// <summary>What the robots have spent in a period: a few of them much, most of them nothing.</summary>
    IEnumerable<(Robot Robot, uint Score)> Spenders(long seed, uint scale) => World.Robots.ByPower.Take(20)
        .Select(robot => (robot, (uint)((ulong)(robot.Id * 2654435761u ^ (uint)seed * 40503u) % 900 + 60) * scale)).OrderByDescending(static it => it.Item2);

    uint RankOf(uint score, long seed, uint scale = 1) => score == 0 ? 0 : (uint)Spenders(seed, scale).Count(it => it.Score > score) + 1;

    SpenderRecord[] Best(Player player, uint score, int places, long seed, uint scale = 1)
    {
        var all = Spenders(seed,
            scale).Select(static it => new SpenderRecord
            {
                roleID = it.Robot.Id, name = it.Robot.Name, lv = it.Robot.Level, vipLv = it.Robot.VipLevel, icon = it.Robot.Icon, score = it.Score
            }).ToList();
        if (score > 0) all.Add(new() { roleID = player.Id, name = player.Name, lv = player.Level, vipLv = player.VipLevel, icon = player.Icon, score = score });
        var best = all.OrderByDescending(static it => it.score).Take(places).ToArray();
        for (var i = 0; i < best.Length; i++) best[i].rank = (uint)i + 1;
        return best;
    }

    /// <summary>Whoever has spent too little has no part in it, whatever his place.</summary>
    void PayWeek(Player player, RunningEvent run, uint spent, long week)
    {
        var needed = World.Tables.All<JSCExpenseRankCfg>().Values.FirstOrDefault(row => row.activityID == run.Id && row.type == WeekPromise)?.needPoints ?? 0;
        if (spent >= needed) Pay(player, run, WeekRank, RankOf(spent, week, DaysOfWeek), WeekLetter);
    }

    void Pay(Player player, RunningEvent run, int type, uint rank, int letter)
    {
        if (World.Tables.All<JSCExpenseRankCfg>().Values.FirstOrDefault(row => row.activityID == run.Id && row.type == type && row.rank == rank) is not { } row)
            return;
        player.Send(World, letter, Standing.Of(rank),
            [.. new[] { (row.itemID1, row.itemNum1), (row.itemID2, row.itemNum2), (row.itemID3, row.itemNum3) }.Where(static it => it.Item1 > 0)
            .Select(static it => ((uint)it.Item1, (uint)it.Item2))]);
    }
}

/// <summary>What had been spent in all when a day or a week began.</summary>
public sealed record SpentBefore(long Begins, uint Before);

partial class Player
{
    public SpentBefore? SpentByDay { get; set; }
    public SpentBefore? SpentByWeek { get; set; }
}
