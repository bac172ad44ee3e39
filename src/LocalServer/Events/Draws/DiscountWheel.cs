using Bannerhall.Game;

namespace Bannerhall.LocalServer;

public sealed class DiscountWheelState
{
    public int Points { get; set; }
    public HashSet<int> Opened { get; set; } = [];
}

partial class Player
{
    public OfRun<DiscountWheelState> DiscountWheel { get; set; } = new();
}

/// <summary>The discount wheel: a ticket a spin, and boxes for points.</summary>
sealed class DiscountWheel : Feature
{
    const int Ticket = 1170013, PointsOfSpin = 10, Tenfold = 10;
    const int NotYet = 0;

    [Route]
    Response30100 Spin(Request30100 ask, Player player) => new() { id = Spin(player, ask.activityID, 1)[0] };

    [Route]
    Response30101 SpinTen(Request30101 ask, Player player) => new() { idList = Spin(player, ask.activityID, Tenfold) };

    [Route]
    Response30102 Show(Request30102 ask, Player player)
    {
        var state = Of(player, ask.activityID);
        return new()
        {
            curJifen = state.Points,
            boxList = [.. World.Tables.All<JSCDiscountTurntableRewardBoxCfg>().Values.Where(row => row.activityID == ask.activityID)
                .Select(row => new Response30102.Box { id = row.id, state = StateOf(row, state) })],
        };
    }

    [Route]
    Response30103 Claim(Request30103 ask, Player player)
    {
        var state = Of(player, ask.activityID);
        var row = World.Tables.Find<JSCDiscountTurntableRewardBoxCfg>(ask.id);
        Refuse.If(row == null || row.activityID != ask.activityID || StateOf(row, state) != Response30102.Box.CanBeClaimed, Code.NothingToClaim);
        state.Opened.Add(row!.id);
        return new() { itemList = player.Reward(World, Contents(row)) };
    }

    public override void EventEnds(Player player, RunningEvent run)
    {
        if (run.Type != ActitityType.youhui_zhuanpan || run.Begins != player.DiscountWheel.Begins) return;
        var state = player.DiscountWheel.State;
        foreach (var row in World.Tables.All<JSCDiscountTurntableRewardBoxCfg>().Values)
            if (row.activityID == run.Id && StateOf(row, state) == Response30102.Box.CanBeClaimed && state.Opened.Add(row.id))
                player.KeepUnclaimed(Contents(row));
    }

    static IEnumerable<(int, int)> Contents(JSCDiscountTurntableRewardBoxCfg row) => Items.GetItemList(row.item).Select(static it => ((int)it.id, (int)it.num));

    int[] Spin(Player player, int activity, int times)
    {
        var state = Of(player, activity);
        player.Pay((Ticket, times));
        state.Points += PointsOfSpin * times;
        var prizes = World.Tables.All<JSCDiscountTurntableRewardCfg>().Values.Where(row => row.aid == activity).ToList();
        var won = Enumerable.Range(0, times).Select(_ => Random.Draw(prizes, static row => row.weight)).ToList();
        player.Reward(World, won.Select(static row => (row.itemId, row.itemNum)));
        return [.. won.Select(static row => row.id)];
    }

    DiscountWheelState Of(Player player, int activity) => player.DiscountWheel.In(player.Running((uint)activity, World, ActitityType.youhui_zhuanpan));

    static int StateOf(JSCDiscountTurntableRewardBoxCfg row, DiscountWheelState state) =>
        state.Opened.Contains(row.id) ? Response30102.Box.Claimed : state.Points >= row.count ? Response30102.Box.CanBeClaimed : NotYet;
}
