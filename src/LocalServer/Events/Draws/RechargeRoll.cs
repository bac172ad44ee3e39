using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>The recharge roll: gear after gear, each once, as soon as enough was recharged.</summary>
sealed class RechargeRoll : Feature
{
    const uint Gears = 0;      // of what is taken

    /// <summary>"recharged 680" counts as so much gold paid for.</summary>
    public override bool Command(Player player, string word, uint[] numbers)
    {
        if (word != "recharged" || player.Running(ActitityType.RichInWorld, World) is not { } run) return false;
        player.RecordOf(run);      // from now on it counts
        player.Did(Deed.GoldRecharged, World, numbers[0]);
        return true;
    }

    [Route]
    Response16000 Serve(Request16000 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, ActitityType.RichInWorld);
        var (taken, recharged) = (player.RecordOf(run).Taken, player.DoneIn(run, Deed.GoldRecharged));
        var gears = GearsOf(run);
        var won = 0u;
        if (ask.state == Request16000.Roll)
        {
            var gear = gears.ElementAtOrDefault((int)taken.GetValueOrDefault(Gears));
            Refuse.If(gear == null || recharged < gear.condition, Code.NothingToClaim);
            player.Spend(ItemData.GOLD, (uint)gear!.cost);
            player.Take(run, Gears, most: (uint)gears.Count);
            won = (uint)Random.Next(gear.min, gear.max + 1);
            player.Give(ItemData.GOLD, won, World);
        }
        var done = (int)taken.GetValueOrDefault(Gears);
        return new()
        {
            nowGear = done < gears.Count ? (uint)gears[done].count : Response16000.AllDone, rechargeGoldTotal = recharged, realEndTime = (uint)run.Ends,
            surplusCount = (uint)Math.Max(0, gears.Count(row => recharged >= row.condition) - done), gold = won,
        };
    }

    /// <summary>A roll brings more than it costs: the gain of those that recharges have unlocked, and nobody has rolled, comes by letter.</summary>
    public override void EventEnds(Player player, RunningEvent run)
    {
        if (run.Type != ActitityType.RichInWorld) return;
        var (done, recharged) = (player.RecordOf(run).Taken.GetValueOrDefault(Gears), player.DoneIn(run, Deed.GoldRecharged));
        foreach (var gear in GearsOf(run).Skip((int)done).TakeWhile(gear => recharged >= gear.condition))
        {
            player.Take(run, Gears, most: (uint)gear.count);
            player.KeepUnclaimed([((int)ItemData.GOLD, Random.Next(gear.min, gear.max + 1) - gear.cost)]);
        }
    }

    List<JSCRechargeLotteryCfg> GearsOf(RunningEvent run) =>
        [.. World.Tables.All<JSCRechargeLotteryCfg>().Values.Where(row => row.activity_id == run.Id).OrderBy(static row => row.count)];
}
