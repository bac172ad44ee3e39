using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>The carnival: each day opens new tasks and an offer, and all players together earn points towards a gift for everybody.</summary>
sealed class Carnivals : Feature
{
    public const int Shop = 4;
    const int Days = 5, PointsInTwoDays = 9;
    const uint SharedGift = 0;

    public static IEnumerable<JSCCarnivalCfg> Rows(RunningEvent run, World world) => world.Tables.All<JSCCarnivalCfg>().Values.Where(row => row.aid == run.Id);

    public static int DaysOpen(RunningEvent run, long at) => Math.Min(Days, GameDay.DaysSince(run.Begins, at));

    [Route]
    Response12701 States(Request12701 ask, Player player) =>
        new() { eventList = States(player, player.Running(ask.aID, World, ActitityType.JNH), World) };

    static EventRecord[] States(Player player, RunningEvent run, World world)
    {
        var taken = player.RecordOf(run).Taken;
        return
        [
            .. Rows(run, world).Select(row => new EventRecord
            {
                eventID = (uint)row.id, missionID = (uint)row.taskid,
                state = taken.ContainsKey(row.taskclass == Shop ? (uint)row.id : (uint)row.taskid) ? 1u : 0,
            }),
        ];
    }

    /// <summary>Tells what a client must know to see that something waits. It asks by itself for the first carnival only, and once.</summary>
    public static void Tell(Player player, RunningEvent run, World world)
    {
        player.Push(new Push12702 { aID = run.Id, eventList = States(player, run, world) });
        player.Push(Progress(new Push12704 { aID = run.Id }, player, run, world));
    }

    [Route]
    Response12703 Progress(Request12703 ask, Player player) => Progress(new Response12703(), player, player.Running(ask.aID, World, ActitityType.JNH), World);

    public static T Progress<T>(T told, Player player, RunningEvent run, World world) where T : CarnivalProgress
    {
        var now = world.Clock.Now;
        (told.startTime, told.days, told.goalPoint) = ((uint)Math.Max(0, run.Ends - now), (uint)DaysOpen(run, now), (uint)Points(run, world));
        (told.rewardTime, told.canReward) = ((uint)Math.Max(0, RewardAt(run) - now), player.RecordOf(run).Taken.GetValueOrDefault(SharedGift));
        return told;
    }

    [Route]
    Response12705 ClaimShared(Request12705 ask, Player player)
    {
        var run = player.Running(ask.aID, World, ActitityType.JNH);
        var step = Reached(run);
        Refuse.If(step == null || Now < RewardAt(run), Code.NothingToClaim);
        player.Take(run, SharedGift);
        player.Reward(World, (step!.itemid, step.itemnum));
        return new() { itemID = (uint)step.itemid, itemNum = (uint)step.itemnum };
    }

    JSCCarnivalAllRewardCfg? Reached(RunningEvent run, params IEnumerable<uint> unfetched)
    {
        var points = Points(run, World, unfetched);
        return World.Tables.All<JSCCarnivalAllRewardCfg>().Values.LastOrDefault(row => row.aid == run.Id && row.needgoalpoint <= points);
    }

    /// <summary>The gift for everybody is kept for who was here when it could be had.</summary>
    public override void EventEnds(Player player, RunningEvent run)
    {
        if (run.Type != ActitityType.JNH || player.LastMoment(World) < RewardAt(run)) return;
        if (Reached(run, player.DoneTasks(run, World)) is { } step && player.RecordOf(run).Taken.TryAdd(SharedGift, 1))
            player.KeepUnclaimed([(step.itemid, step.itemnum)]);
    }

    [Route]
    Response12707 Buy(Request12707 ask, Player player)
    {
        var run = player.Running(ask.aID, World, ActitityType.JNH);
        var goods = World.Tables.Find<JSCCarnivalGoodsCfg>((int)ask.id);
        Refuse.If(goods == null || goods.aid != run.Id || goods.date > DaysOpen(run, Now), Code.BadRequest);
        var row = Rows(run, World).FirstOrDefault(row => row.taskclass == Shop && row.day == goods!.date);
        Refuse.If(row == null || player.RecordOf(run).Taken.ContainsKey((uint)row.id), Code.SoldOut);
        player.Spend(ItemData.GOLD, (uint)goods!.presentprice);
        player.Take(run, (uint)row!.id);
        player.Reward(World, (goods.Item1_ID, goods.Item1_Num));
        player.Push(new Push12702 { aID = run.Id, eventList = [new() { eventID = (uint)row.id, missionID = (uint)row.taskid, state = 1 }] });
        return new() { itemID = (uint)goods.Item1_ID, itemNum = (uint)goods.Item1_Num };
    }

    /// <summary>The gift for everybody waits for the last day.</summary>
    static long RewardAt(RunningEvent run) => run.Begins + (Days - 1) * GameDay.Length;

    /// <summary>Those whom nobody plays earn some each day; each player adds his own.</summary>
    /// <param name="unfetched">Tasks that somebody had done when it ended for him: they count, too.</param>
    static int Points(RunningEvent run, World world, params IEnumerable<uint> unfetched)
    {
        var rows = Rows(run, world).Where(static row => row.taskclass != Shop).ToList();
        var own = world.Players.All.Where(player => player.KnowsOf(run))
            .Sum(player => rows.Where(row => player.RecordOf(run).Taken.ContainsKey((uint)row.taskid)).Sum(static row => row.goalpoint))
            + rows.Where(row => unfetched.Contains((uint)row.taskid)).Sum(static row => row.goalpoint);
        var full = world.Tables.All<JSCCarnivalAllRewardCfg>().Values.Where(row => row.aid == run.Id).Select(static row => row.allgoalpoint)
            .DefaultIfEmpty().Max();
        return Math.Min(full, own + PointsInTwoDays * GameDay.DaysSince(run.Begins, Math.Min(world.Clock.Now, run.Ends - 1)) / 2);
    }
}
