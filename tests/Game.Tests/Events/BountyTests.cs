using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>What becomes of a bounty, and of what was paid for it, when an update changes it.</summary>
public sealed class BountyTests : IDisposable
{
    readonly SignedIn game = SignedIn.At(level: 60);
    readonly RunningEvent run;

    public BountyTests()
    {
        Assert.Equal(0u, game.Ask(new Request10003()).code);
        run = game.Player.Running(ActitityType.MoneyReward, World)!;
        game.Prepare(player => player.Give(ItemData.BOUNTYPOINTS, 100_000, World));
    }

    World World => game.Server.World;

    public void Dispose() => game.Dispose();

    [Fact]
    public void One_that_was_paid_for_goes_on_when_it_is_moved()
    {
        game.Prepare(player =>
        {
            player.Bounty.In(run).IsActive = true;
            run.Row.lastingStartDays--;
        });
        Assert.Equal(0u, game.Ask(new Request10003()).code);
        Assert.Equal((0u, 0u, Code.NothingToClaim), (Claim(), Claim(), Claim()));      // one for all, one for him
        Assert.True(game.Player.Bounty.State.IsActive);
    }

    [Fact]
    public void One_that_was_paid_for_is_active_though_it_is_closed_before_the_payment_comes()
    {
        game.Prepare(static player => player.Bounty.Begins = 1);      // he was in the last one
        run.Row.closeOrNot = 1;
        var pass = World.Tables.All<JSCVipRechargeCfg>().Values.First(offer => offer.activityid == run.Id);
        Assert.True(new ChannelDesk(World).Settle(game.Player.Id, pass.id, "an order"));
        Assert.Equal((true, 0u), (game.Player.Bounty.State.IsActive, game.Player.Holds(ItemData.BOUNTYPOINTS)));
    }

    [Fact]
    public void One_that_opens_again_in_the_evening_begins_without_the_points_of_the_last_one()
    {
        game.Prepare(player =>
        {
            run.Row.closeOrNot = 1;
            World.Clock.Advance(TimeSpan.FromSeconds(run.Ends - World.Clock.Now));
            player.BeginDay(World);      // a letter brings what they have earned
            run.Row.closeOrNot = 0;
        });
        Assert.Equal(0u, game.Ask(new Request10003()).code);
        Assert.Equal(Code.NothingToClaim, Claim());
    }

    uint Claim()
    {
        var tier = World.Tables.All<JSCRewardorderItemCfg>().Values.First();
        return game.Ask(new Request15871 { activityID = (uint)tier.activityID, rewardID = (uint)tier.id }).code;
    }
}
