using Bannerhall.Game;

namespace Bannerhall.LocalServer;

public sealed class WealthWorshipState
{
    public uint Times { get; set; }
    public uint Gold { get; set; }
}

partial class Player
{
    public OfRun<WealthWorshipState> WealthWorship { get; set; } = new();
}

/// <summary>The god of wealth takes gold and returns more. The others of this server worship too, and everybody hears of it.</summary>
sealed class WealthWorship : Feature
{
    const int Notice = 15;
    const double BetweenNews = 40, UntilPrizeShows = 2;

    public override void Greet(Player player)
    {
        Tell(player);
        Always(BetweenNews, TellOfOthers);
    }

    public override void BeginDay(Player player) => Tell(player);

    [Route]
    Response13301 Pray(Request13301 ask, Player player)
    {
        var state = player.WealthWorship.In(player.Running(ask.activityID, World, ActitityType.BCS));
        var tier = Tiers(ask.activityID).FirstOrDefault(row => row.count == state.Times + 1);
        Refuse.If(tier == null || player.VipLevel < tier.need_vip, Code.NothingToClaim);
        player.Spend(ItemData.GOLD, (uint)tier!.cost);
        var won = (uint)Random.Draw(NumberList.Ints(tier.reward).Zip(NumberList.Ints(tier.rate)), static it => it.Second).First;
        player.Give(ItemData.GOLD, won, World);
        state.Times++;
        state.Gold += won;
        Tell(player);
        World.Agenda.After(UntilPrizeShows, () => Praise(player.Name, won, ask.activityID));
        return new();
    }

    void Tell(Player player)
    {
        if (player.Running(ActitityType.BCS, World) is not { } run) return;
        var state = player.WealthWorship.In(run);
        player.Push(new Push13302 { activityID = run.Id, times = state.Times, totalGold = state.Gold });
    }

    void TellOfOthers()
    {
        if (World.Robots.Count == 0 || EventCalendar.At(Now, World).FirstOrDefault(static run => run.Type == ActitityType.BCS) is not { } run) return;
        var (tiers, robot) = (Tiers(run.Id).ToList(), World.Robots.ByPower[Random.Next(World.Robots.Count)]);
        Praise(robot.Name, (uint)tiers[Random.Next(tiers.Count)].max_reward, run.Id);
    }

    void Praise(string name, uint gold, uint activity) => World.Announce(Notice, name, $"{gold}", "元宝", $"{activity}");

    IEnumerable<JSCGoldLotteryCfg> Tiers(uint activity) => World.Tables.All<JSCGoldLotteryCfg>().Values.Where(row => row.aid == activity);
}
