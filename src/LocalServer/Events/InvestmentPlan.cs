using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>A bought investment plan: when, and how many of its days were taken.</summary>
public sealed class InvestmentState
{
    public long BoughtAt { get; set; }
    public uint Taken { get; set; }
    public long TakenAt { get; set; }

    /// <summary>The set of rewards it pays; each plan has the next one.</summary>
    public uint Stage { get; set; }

    /// <summary>Plans that were bought while this one ran.</summary>
    public uint Waiting { get; set; }
}

partial class Player
{
    public InvestmentState Investment { get; set; } = new();
}

/// <summary>The investment plan pays once a day for thirty days.</summary>
sealed class InvestmentPlan : Feature
{
    [Route]
    Response14503 Tell(Request14503 ask, Player player) => Record<Response14503>(player);

    [Route]
    void TakeShare(Request14501 ask, Player player)
    {
        var plan = player.Investment;
        Refuse.Unless(IsRunning(plan) && !IsTakenToday(plan), Code.NothingToClaim);
        var row = World.Tables.All<JSCActivityKingSignCfg>().Values.FirstOrDefault(row => row.stage == plan.Stage && row.times == plan.Taken + 1);
        Refuse.If(row == null, Code.NothingToClaim);
        (plan.Taken, plan.TakenAt) = (plan.Taken + 1, Now);
        player.Give((uint)row!.ItemId, (uint)row.ItemNum, World);
        if (!IsRunning(plan) && plan.Waiting > 0)
        {
            plan.Waiting--;
            Begin(plan, World);
        }
        TellChange(player, World);
    }

    public override void Greet(Player player) => TellChange(player, World);
    public override void BeginDay(Player player) => TellChange(player, World);

    /// <summary>What is bought while a plan runs begins when that is over.</summary>
    internal static void Buy(Player player, World world)
    {
        var plan = player.Investment;
        if (IsRunning(plan)) plan.Waiting++;
        else
        {
            plan.TakenAt = 0;
            Begin(plan, world);
        }
        TellChange(player, world);
    }

    static void Begin(InvestmentState plan, World world)
    {
        var sets = world.Tables.All<JSCActivityKingSignCfg>().Values.Select(static row => row.stage).DefaultIfEmpty(1).Max();
        (plan.BoughtAt, plan.Taken, plan.Stage) = (world.Clock.Now, 0, plan.Stage % (uint)sets + 1);
    }

    static void TellChange(Player player, World world) =>
        player.Push(new Push14502
        {
            activityID = (uint)(player.Running(ActitityType.KingInvestment, world)?.Id ?? 0), data = Record<InvestmentRecord>(player, world)
        });

    T Record<T>(Player player) where T : InvestmentRecord, new() => Record<T>(player, World);

    static T Record<T>(Player player, World world) where T : InvestmentRecord, new()
    {
        var (plan, now) = (player.Investment, world.Clock.Now);
        return new()
        {
            // A day on which the player doesn't come isn't lost, so it doesn't count either.
            day = plan.Taken, getDay = plan.Taken, stage = plan.Stage, inDay = IsRunning(plan) ? 1u : 0,
            reward = GameDay.Of(plan.TakenAt) == GameDay.Of(now) ? 1u : 0,
        };
    }

    internal static bool IsRunning(InvestmentState plan) => plan.BoughtAt > 0 && plan.Taken < InvestmentRecord.Days;
    bool IsTakenToday(InvestmentState plan) => GameDay.Of(plan.TakenAt) == GameDay.Of(Now);
}
