using Bannerhall.Game;

namespace Bannerhall.LocalServer;

public sealed class GoldenEggsState
{
    public uint Hammers { get; set; }
    public bool WasFreeToday { get; set; }
}

partial class Player
{
    public OfRun<GoldenEggsState> GoldenEggs { get; set; } = new();
}

/// <summary>Golden eggs: hammers or a free try a day, and boxes for hammers spent.</summary>
sealed class GoldenEggs : Feature
{
    public override void BeginDay(Player player) => player.GoldenEggs.State.WasFreeToday = false;

    [Route]
    Response12926 Show(Request12926 ask, Player player)
    {
        var state = Of(player, ask.activityID);
        return new() { hammer = state.Hammers, freeTimes = Free(state) };
    }

    [Route]
    Response12927 Smash(Request12927 ask, Player player)
    {
        var state = Of(player, ask.activityID);
        var egg = World.Tables.Find<JSCGoldenEggsCfg>((int)ask.eggID);
        Refuse.If(egg == null || egg.aid != ask.activityID, Code.BadRequest);
        if (egg!.free_times > 0 && !state.WasFreeToday) state.WasFreeToday = true;
        else
        {
            player.Pay((egg.need_item, egg.need_hanmers));
            state.Hammers += (uint)egg.need_hanmers;
        }
        var (counts, chances) = (NumberList.Ints(egg.item_num), NumberList.Ints(egg.num_rate));
        var count = Random.Draw(counts.Zip(chances), static it => it.Second).First * egg.times;
        return new() { itemList = player.Reward(World, (egg.item_id, count)), hammer = state.Hammers, freeTimes = Free(state) };
    }

    [Route]
    Response12928 OpenBox(Request12928 ask, Player player)
    {
        var state = Of(player, ask.activityID);
        var row = World.Tables.Find<JSCGoldenEggsHammerCfg>((int)ask.boxID);
        Refuse.If(row == null || state.Hammers < row.need_cost_hammer || player.OpenedBoxes.Contains((uint)row.special_box_id), Code.NothingToClaim);
        return new() { itemList = player.OpenBoxes([(uint)row!.special_box_id], World) };
    }

    public override void EventEnds(Player player, RunningEvent run)
    {
        if (run.Type != ActitityType.OpenEgg || run.Begins != player.GoldenEggs.Begins) return;
        var earned = World.Tables.All<JSCGoldenEggsHammerCfg>().Values.Where(row => player.GoldenEggs.State.Hammers >= row.need_cost_hammer)
            .Select(static row => (uint)row.special_box_id).ToList();
        player.KeepUnclaimed(earned, World);
        player.OpenedBoxes.UnionWith(earned);
    }

    GoldenEggsState Of(Player player, uint activity) => player.GoldenEggs.In(player.Running(activity, World, ActitityType.OpenEgg), begun: () =>
        player.CloseBoxes(World.Tables.All<JSCGoldenEggsHammerCfg>().Values.Select(static row => (uint)row.special_box_id)));

    static uint Free(GoldenEggsState state) => state.WasFreeToday ? 0u : 1;
}
