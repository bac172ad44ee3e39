using Bannerhall.Game;

namespace Bannerhall.LocalServer;

public sealed class LimitedChestState
{
    public uint Points { get; set; }
    public uint Opened { get; set; }
    public bool WasFreeToday { get; set; }

    /// <summary>When the chests are over, and whether the player's place was rewarded then.</summary>
    public long Ends { get; set; }
    public bool IsPaid { get; set; }
}

partial class Player
{
    public OfRun<LimitedChestState> LimitedChest { get; set; } = new();
}

/// <summary>Limited-time chests. Points open boxes and give a place among the others of this server.</summary>
sealed class LimitedChest : Feature
{
    const int Shown = 50, Competitors = 99, Tenfold = 10;

    const int Letter = 32;

    public override void BeginDay(Player player)
    {
        player.LimitedChest.State.WasFreeToday = false;
        Settle();
    }

    public override void Greet(Player player) => Settle();

    [Route]
    Response12855 Show(Request12855 ask, Player player)
    {
        var (state, _) = Of(player, ask.activityID);
        var all = Ranking(player.LimitedChest.Begins, state.Ends);
        return new()
        {
            integral = state.Points, freeTimes = state.WasFreeToday ? 1u : 0, myRank = (int)all.PlaceOf(player),
            rankList = ask.isNeedRank == 0
                ? null!
                : [.. all.Take(Shown).Select(static (it, i) => new Response12855.RankInfo { rank = (uint)i + 1, roleName = it.Name, integral = it.Value })],
        };
    }

    [Route]
    Response12857 One(Request12857 ask, Player player)
    {
        var (state, row) = Of(player, ask.activityID);
        if (!state.WasFreeToday) state.WasFreeToday = true;      // even if the screen still asks for gold
        else
        {
            Refuse.If(ask.type == Request12857.Free, Code.TooLittle);
            player.Spend(ItemData.GOLD, (uint)row.oneCostGold);
        }
        state.Points += (uint)row.oneAddIntegral;
        return new() { itemList = Open(player, state, row, 1) };
    }

    [Route]
    Response12859 Ten(Request12859 ask, Player player)
    {
        var (state, row) = Of(player, ask.activityID);
        player.Spend(ItemData.GOLD, (uint)row.tenCostGold);
        state.Points += (uint)row.tenAddIntegral;
        return new() { itemList = Open(player, state, row, Tenfold) };
    }

    [Route]
    Response12861 OpenBox(Request12861 ask, Player player)
    {
        var (state, row) = Of(player, ask.activityID);
        var needed = row.Boxes.FirstOrDefault(box => box.Id == ask.boxID).Needed;
        Refuse.If(needed == 0 || state.Points < needed || player.OpenedBoxes.Contains(ask.boxID), Code.NothingToClaim);
        return new() { itemList = player.OpenBoxes([ask.boxID], World) };
    }

    public override void EventEnds(Player player, RunningEvent run)
    {
        if (run.Begins != player.LimitedChest.Begins || World.Tables.All<JSCActivityLimitedTimeCfg>().Values.FirstOrDefault(row => row.activityID == run.Id)
            is not { } row) return;
        var earned = row.Boxes.Where(box => box.Needed > 0 && player.LimitedChest.State.Points >= box.Needed).Select(static box => (uint)box.Id).ToList();
        player.KeepUnclaimed(earned, World);
        player.OpenedBoxes.UnionWith(earned);
    }

    ItemRecord[] Open(Player player, LimitedChestState state, JSCActivityLimitedTimeCfg row, int times) =>
        player.Reward(World, Enumerable.Range(0, times).Select(_ =>
    {
        var isBetter = ++state.Opened % row.advancedTimes == 0;
        var chest = World.Tables.Find<JSCItemCfg>(!isBetter ? row.normalBoxID : Random.Next(2) == 0 ? row.advancedBoxID_1 : row.advancedBoxID_2)!;
        var won = Random.Draw(Items.GetItemList(chest.prize).Zip(NumberList.Ints(chest.weight)), static it => it.Second).First;
        return ((int)won.id, (int)won.num);
    }).ToList());

    /// <summary>Once the chests are over, everybody's place is rewarded by letter, whoever comes first.</summary>
    void Settle()
    {
        // An update may have given them more days.
        if (EventCalendar.At(Now, World).FirstOrDefault(run => run.Type is ActitityType.XSBX_NEW or ActitityType.XSBX_OLD && Now < run.Ends) is { } running)
            foreach (var player in World.Players.All.Where(it => it.LimitedChest.Begins == running.Begins && it.LimitedChest.State.Ends != running.Ends))
                World.Watched(player).LimitedChest.State.Ends = running.Ends;
        foreach (var run in World.Players.All.Where(it => it.LimitedChest.State is { IsPaid: false, Ends: > 0 } state && state.Ends <= Now)
            .GroupBy(static it => it.LimitedChest.Begins).ToList())
        {
            var all = Ranking(run.Key, run.First().LimitedChest.State.Ends);
            foreach (var player in run)
            {
                World.Watched(player);
                var (state, place) = (player.LimitedChest.State, all.PlaceOf(player));
                state.IsPaid = true;
                if (World.Tables.All<JSCActivityLimitedTimeRankCfg>().Values.FirstOrDefault(row => place >= row.min && place <= row.max
                    && state.Points >= row.needIntegral) is { } won)
                    player.Send(World, Letter, Standing.Of(place, state.Points), ((uint)won.itemID1, (uint)won.itemNum1),
                        ((uint)won.itemID2, (uint)won.itemNum2), ((uint)won.itemID3, (uint)won.itemNum3), ((uint)won.itemID4, (uint)won.itemNum4));
            }
        }
    }

    (LimitedChestState, JSCActivityLimitedTimeCfg) Of(Player player, uint activity)
    {
        var run = player.Running(activity, World, ActitityType.XSBX_NEW, ActitityType.XSBX_OLD);
        var row = World.Tables.All<JSCActivityLimitedTimeCfg>().Values.First(row => row.activityID == activity);
        if (player.LimitedChest.Begins != run.Begins) Settle();
        var state = player.LimitedChest.In(run, begun: () => player.CloseBoxes(row.Boxes.Select(static box => (uint)box.Id)));
        state.Ends = run.Ends;
        return (state, row);
    }

    /// <summary>The players among the others, who open chests all the time, those who pay more of them.</summary>
    List<Ranked> Ranking(long begins, long ends)
    {
        const uint anHour = 3600;
        var at = Math.Min(Now, ends);
        var hours = (uint)(at - begins) / anHour + 1;
        return Ranked.Sort(World.RobotsAt(at - 1).ByPower.Take(Competitors)
            .Select(robot => Ranked.Of(robot, hours * (robot.VipLevel + robot.Id % 5) / 2 * 10))
            .Concat(World.Players.All.Where(it => it.LimitedChest.Begins == begins).Select(static it => Ranked.Of(it, it.LimitedChest.State.Points))));
    }
}
