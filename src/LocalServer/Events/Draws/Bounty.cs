using Bannerhall.Game;

namespace Bannerhall.LocalServer;

public sealed class BountyState
{
    public bool IsActive { get; set; }
    public uint Lost { get; set; }

    /// <summary>Points when the day began.</summary>
    public uint ThisMorning { get; set; }

    /// <summary>How far each tier was claimed.</summary>
    public Dictionary<int, uint> Claimed { get; set; } = [];
}

partial class Player
{
    public OfRun<BountyState> Bounty { get; set; } = new();

    /// <summary>Points have come: tiers may have been reached.</summary>
    void BountyChanged(World world)
    {
        if (Running(ActitityType.MoneyReward, world) is { } run) Push(world.Features.OfType<Bounty>().Single().Fill(new Push15873(), this, run));
    }
}

/// <summary>The bounty. The chests of the day's activeness hold its points; what a player leaves there is lost, and can be bought back.</summary>
sealed class Bounty : Feature
{
    public override void BeginDay(Player player)
    {
        if (player.Running(ActitityType.MoneyReward, World) is not { } run) return;
        if (player.Bounty.Begins != run.Begins)
        {
            Begin(player, run, World);
            return;
        }
        var (state, points) = (player.Bounty.State, player.Holds(ItemData.BOUNTYPOINTS));
        var missed = player.DaysMissed * PointsOfDay;      // on days without a visit all of them were lost
        state.Lost += (uint)(missed + Math.Max(0, PointsOfDay - (int)(points - Math.Min(points, state.ThisMorning))));
        state.ThisMorning = points;
    }

    static void Begin(Player player, RunningEvent run, World world)
    {
        // The last run's points end with it. Who is new to the bounty keeps what he has won so far.
        if (player.Bounty.Begins > 0) player.Pay(((int)ItemData.BOUNTYPOINTS, (int)player.Holds(ItemData.BOUNTYPOINTS)));
        var isPaidFor = player.Bounty.State.IsActive && player.Bounty.Begins > world.Clock.Now;      // by a clock that was ahead
        player.Bounty.In(run).IsActive = isPaidFor;
    }

    /// <summary>An update may have opened it when his day had begun already: the last run's points would count again.</summary>
    public override void Greet(Player player)
    {
        if (player.Running(ActitityType.MoneyReward, World) is { } run && player.Bounty.Begins != run.Begins) BeginDay(player);
    }

    [Route]
    Response15870 Show(Request15870 ask, Player player) => Fill(new Response15870(), player, Run(player, ask.activityID));

    [Route]
    Response15871 Claim(Request15871 ask, Player player)
    {
        var run = Run(player, ask.activityID);
        player.Bounty.In(run);
        var tier = World.Tables.Find<JSCRewardorderItemCfg>((int)ask.rewardID);
        Refuse.If(tier == null || tier.activityID != run.Id, Code.BadRequest);
        Refuse.Unless(Waits(tier!, player), Code.NothingToClaim);
        var won = player.Reward(World, Take(tier!, player));
        player.Push(Fill(new Push15873(), player, run));
        return new() { rewardList = won };
    }

    public override void EventEnds(Player player, RunningEvent run)
    {
        if (run.Type != ActitityType.MoneyReward || run.Begins != player.Bounty.Begins) return;
        foreach (var tier in World.Tables.All<JSCRewardorderItemCfg>().Values.Where(row => row.activityID == run.Id))
            while (Waits(tier, player)) player.KeepUnclaimed(Take(tier, player));
    }

    /// <summary>A tier has a reward for everybody, and then one for whom the bounty is active.</summary>
    static bool Waits(JSCRewardorderItemCfg tier, Player player) =>
        StateOf(tier, player) is var now && (now == BountyRecord.Reached || now == BountyRecord.BaseClaimed && player.Bounty.State.IsActive);

    static List<(int, int)> Take(JSCRewardorderItemCfg tier, Player player)
    {
        var now = StateOf(tier, player);
        player.Bounty.State.Claimed[tier.id] = now + 1;
        return [.. Items.GetItemList(now == BountyRecord.Reached ? tier.N_rewards : tier.S_rewards).Select(static it => ((int)it.id, (int)it.num))];
    }

    [Route]
    Response15872 BuyBack(Request15872 ask, Player player)
    {
        var run = Run(player, ask.activityID);
        var state = player.Bounty.In(run);
        Refuse.If(ask.points == 0 || ask.points > ForSale(player, run), Code.BadRequest);
        player.Spend(ItemData.GOLD, checked(ask.points * (uint)Setting(Config.bounty_cost)));
        state.Lost -= ask.points;
        state.ThisMorning += ask.points;      // they were not won today
        player.Give(ItemData.BOUNTYPOINTS, ask.points, World);
        return new() { myPoints = player.Holds(ItemData.BOUNTYPOINTS), lostPoints = ForSale(player, run) };
    }

    /// <summary>Of the points that were lost, those that still help towards a tier.</summary>
    uint ForSale(Player player, RunningEvent run) => (uint)Math.Clamp(World.Tables.All<JSCRewardorderItemCfg>().Values
        .Where(row => row.activityID == run.Id).Max(static row => row.needintegral) - (long)player.Holds(ItemData.BOUNTYPOINTS), 0, player.Bounty.In(run).Lost);

    /// <summary>The purchase that belongs to the bounty was made, perhaps before an update closed the bounty.</summary>
    internal static void Activate(Player player, int activity, World world)
    {
        if (EventCalendar.Then(world.Clock.Now, world).FirstOrDefault(run => run.Type == ActitityType.MoneyReward && run.Id == activity) is not { } run) return;
        if (player.Bounty.Begins != run.Begins) Begin(player, run, world);
        player.Bounty.State.IsActive = true;
        var tiers = world.Tables.All<JSCRewardorderItemCfg>().Values.Where(row => row.activityID == activity);
        player.Push(world.Features.OfType<Bounty>().Single().Fill(new Push15873(), player, run));
        player.Push(new Push15874 { rewardList = player.Reward(world,
            tiers.SelectMany(static row => Items.GetItemList(row.activation_rewards)).Select(static it => ((int)it.id, (int)it.num)).ToList()) });
    }

    RunningEvent Run(Player player, uint activity) => player.Running(activity, World, ActitityType.MoneyReward);

    internal T Fill<T>(T record, Player player, RunningEvent run) where T : BountyRecord
    {
        var state = player.Bounty.In(run);
        record.rewardList = [.. World.Tables.All<JSCRewardorderItemCfg>().Values.Where(row => row.activityID == run.Id)
            .Select(row => new BountyRecord.RewardList { id = (uint)row.id, state = StateOf(row, player) })];
        record.realEndTime = (uint)run.Ends;
        record.myPoints = player.Holds(ItemData.BOUNTYPOINTS);
        record.lostPoints = ForSale(player, run);
        record.openOrNot = state.IsActive ? 1u : 0;
        return record;
    }

    static uint StateOf(JSCRewardorderItemCfg tier, Player player) =>
        player.Bounty.State.Claimed.GetValueOrDefault(tier.id) is > 0 and var claimed
            ? claimed
            : player.Holds(ItemData.BOUNTYPOINTS) >= tier.needintegral ? BountyRecord.Reached : BountyRecord.Unreached;

    int PointsOfDay =>
        World.Tables.All<JSCDailytreasureCfg>().Values.Sum(row =>
            World.Tables.Find<JSCSpecialBoxCfg>(row.treasureID)!.Contents.Where(static it => it.id == ItemData.BOUNTYPOINTS).Sum(static it => (int)it.num));
}
