using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>What a player has earned in a day and not fetched before the next begins.</summary>
public sealed class UnclaimedTests
{
    const string Title = "未领的奖励";

    [Theory]
    [InlineData("tasks")]
    [InlineData("activeness")]
    [InlineData("arena")]
    [InlineData("help")]
    [InlineData("worship")]
    [InlineData("war")]
    [InlineData("recharge")]
    public void It_comes_by_letter_once(string what)
    {
        using var game = SignedIn.At(level: 60);
        var world = game.Server.World;
        world.Agenda.Dispose();      // nobody else does anything
        Assert.Equal(0u, game.Ask(new Request10003()).code);
        if (what is "help" or "worship" or "war") game.Prepare(player => world.Features.Single(feature => feature.Command(player, "alliance", [5])));
        var config = world.Tables.Find<JSCUnionConfigCfg>(1)!;
        uint expected = 0;
        game.Prepare(player =>
        {
            switch (what)
            {
                case "tasks":
                    var task = world.Tables.Find<JSCDailytaskCfg>(1)!;
                    (player.Tasks.Deeds[(Deed)task.mtype], expected) = ((uint)task.paramater1, (uint)task.reward1);
                    break;
                case "activeness":
                    var chest = world.Tables.Find<JSCDailytreasureCfg>(1)!;
                    player.Set(ItemData.ACTIVEVALUE, (uint)chest.activeness);
                    expected = InBox(chest.treasureID);
                    break;
                case "arena":
                    var points = world.Tables.Find<JSCJJCIntegralCfg>(1)!;
                    (player.Arena.Points, expected) = ((uint)points.integral, (uint)points.reward_type1);
                    break;
                case "help": (player.Help.HelpsToday, expected) = (HelpRules.Needed(0), InBox(config.donateboxID_1)); break;
                case "worship":
                    Worship.Visit(player.AllianceIn(world)!, world);
                    (player.AllianceIn(world)!.Worship, expected) = ((uint)config.needActiveValue_1, InBox(config.boxID_1));
                    break;
                case "war": (player.War.Done[WarDeed.GuardianFought], expected) = (3, ItemData.ZHENGBA_WUZI); break;
                case "recharge":
                    while (player.Running(ActitityType.HHQD, world) == null) world.Clock.Advance(TimeSpan.FromDays(1));
                    player.BeginDay(world);
                    player.Mail.Letters.Clear();
                    player.Events.Done[Deed.GoldRecharged] = player.Events.Done.GetValueOrDefault(Deed.GoldRecharged) + 60;
                    expected = (uint)world.Tables.Find<JSCSuperDailySignCfg>(1101)!.reward2;
                    break;
            }
        });
        Assert.Empty(Letters());
        var first = NextMorning();
        Assert.Contains(expected, first);
        Assert.True(first.Count > NextMorning().Count);      // but for the task of signing in, which is done each day

        uint InBox(int box) => world.Tables.Find<JSCSpecialBoxCfg>(box)!.Contents.First().id;
        List<Letter> Letters() => game.Player.Mail.Letters.FindAll(static letter => letter.Title == Title);

        List<uint> NextMorning()
        {
            lock (world.Gate) game.Player.Mail.Letters.Clear();
            world.Clock.Advance(TimeSpan.FromDays(1));
            Assert.Equal(0u, game.Ask(new Request12101()).code);
            return [.. Letters().SelectMany(static letter => letter.Items).Select(static item => item.itemID)];
        }
    }
}
