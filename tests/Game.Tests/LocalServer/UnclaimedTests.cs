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
    [InlineData("tasks", true)]      // in the arena, which an update has closed since
    public void It_comes_by_letter_once(string what, bool isClosed = false)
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
                    var task = world.Tables.Find<JSCDailytaskCfg>(5)!;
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
        if (isClosed && world.Tables.Find<JSCFunctionCfg>((int)Function.Arena) is { } arena) (arena.isClose, arena.level) = (1, 61);      // or opens later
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

    [Theory]
    [InlineData(ActitityType.XSBX_NEW)]
    [InlineData(ActitityType.OpenEgg)]
    [InlineData(ActitityType.youhui_zhuanpan)]
    [InlineData(ActitityType.LuckyDraw)]
    [InlineData(ActitityType.MoneyReward)]
    [InlineData(ActitityType.LJCZ)]
    [InlineData(ActitityType.jifen_rank_single)]
    [InlineData(ActitityType.JJZW)]
    [InlineData(ActitityType.JNH)]
    [InlineData(ActitityType.LJCZ, true)]
    [InlineData(ActitityType.JNH, true)]
    [InlineData(ActitityType.LJCZ, false, -1)]
    [InlineData(ActitityType.JNH, false, -1)]
    [InlineData(ActitityType.HHQD, false, 1)]
    [InlineData(ActitityType.OpenEgg, false, 0, 1)]
    [InlineData(ActitityType.jifen_rank_single, false, 0, 12)]      // when the next one has begun
    public void What_an_event_owes_comes_once_it_is_over(ActitityType type, bool isClosed = false, int movedBy = 0, int shortenedAfter = 0)
    {
        const uint much = 100_000;
        using var game = SignedIn.At(level: 60);
        var world = game.Server.World;
        world.Agenda.Dispose();
        Assert.Equal(0u, game.Ask(new Request10003()).code);
        (int, int) owed = default;
        game.Prepare(player =>
        {
            while (player.Running(type, world) == null) world.Clock.Advance(TimeSpan.FromDays(1));
            if (shortenedAfter > 0 && player.Running(type, world) is { } usual)      // it has got a day more, and that has come
            {
                usual.Row.lastingDays++;
                world.Clock.Advance(TimeSpan.FromSeconds(usual.Leaves - world.Clock.Now));
            }
            player.BeginDay(world);
            var run = player.Running(type, world)!;
            player.RecordOf(run);
            switch (type)
            {
                case ActitityType.XSBX_NEW:
                    player.LimitedChest.In(run).Points = much;
                    owed = InBox(First<JSCActivityLimitedTimeCfg>(row => row.activityID == run.Id).boxID_1);
                    break;
                case ActitityType.OpenEgg:
                    player.GoldenEggs.In(run).Hammers = much;
                    owed = InBox(First<JSCGoldenEggsHammerCfg>(static _ => true).special_box_id);
                    break;
                case ActitityType.youhui_zhuanpan:
                    player.DiscountWheel.In(run).Points = (int)much;
                    owed = In(First<JSCDiscountTurntableRewardBoxCfg>(row => row.activityID == run.Id).item);
                    break;
                case ActitityType.LuckyDraw:
                    var card = First<JSCLuckyTreasureCfg>(row => row.activityID == run.Id);
                    player.LuckyDraw.In(run).Grand = [card.id];
                    owed = (card.itemId, card.itemNum);
                    break;
                case ActitityType.MoneyReward:
                    player.Give(ItemData.BOUNTYPOINTS, much, world);
                    owed = In(First<JSCRewardorderItemCfg>(row => row.activityID == run.Id).N_rewards);
                    break;
                case ActitityType.LJCZ:
                    player.Events.Done[Deed.GoldRecharged] = player.Events.Done.GetValueOrDefault(Deed.GoldRecharged) + much;
                    var total = First<JSCRebateTotalCfg>(row => row.activityID == run.Id);
                    owed = (total.itemID1, total.itemNum1);
                    break;
                case ActitityType.HHQD:
                    player.Did(Deed.GoldRecharged, world, much);
                    owed = First<JSCSuperDailySignCfg>(row => row.activityID == run.Id).Rewards.ElementAt(1);
                    break;
                case ActitityType.jifen_rank_single:
                    player.Events.Done[Deed.HeroDrawn] = player.Events.Done.GetValueOrDefault(Deed.HeroDrawn) + much;
                    owed = In(First<JSCJifenRankJifenRewardCfg>(row => row.activityId == run.Id).reward);
                    break;
                case ActitityType.JJZW or ActitityType.JNH:
                    foreach (var deed in Enum.GetValues<Deed>()) player.Events.Done[deed] = player.Events.Done.GetValueOrDefault(deed) + much;
                    var own = type == ActitityType.JNH ? Carnivals.Rows(run, world).Select(static row => (uint)row.taskid)
                        : player.ChallengesOf(run, world).Select(static it => it.missionID);
                    var task = world.Tables.Find<JSCActivitytaskCfg>((int)player.EventTasks(world).First(it => it.state == MissionRecord.Completed
                        && own.Contains(it.missionID)).missionID)!;
                    owed = (task.rewardID_2, task.rewardNum_2);      // the first is gold, which comes from everywhere
                    break;
            }
            run.Row.lastingStartDays += movedBy;      // by an update
            world.Clock.Advance(TimeSpan.FromSeconds(run.Leaves - world.Clock.Now));
            if (shortenedAfter > 0)
            {
                world.Clock.Advance(TimeSpan.FromDays(shortenedAfter - 1));
                run.Row.lastingDays--;
            }
            if (isClosed) run.Row.closeOrNot = 1;      // so that it doesn't come again
        });
        var first = Got();
        world.Clock.Advance(TimeSpan.FromDays(1));
        Assert.InRange(first - Got(), owed.Item2, long.MaxValue);      // a usual morning may bring the like

        T First<T>(Func<T, bool> fits) where T : JsCfgBase, new() => world.Tables.All<T>().Values.First(fits);
        (int, int) InBox(int box) => world.Tables.Find<JSCSpecialBoxCfg>(box)!.Contents.Select(static item => ((int)item.id, (int)item.num)).First();
        static (int, int) In(string list) => Items.GetItemList(list).Select(static item => ((int)item.id, (int)item.num)).First();

        long Got()
        {
            lock (world.Gate) game.Player.Mail.Letters.Clear();
            Assert.Equal(0u, game.Ask(new Request10003()).code);
            return game.Player.Mail.Letters.Where(static letter => letter.Title == Title).SelectMany(static letter => letter.Items)
                .Where(item => item.itemID == owed.Item1).Sum(static item => item.itemNum);
        }
    }

    [Fact]
    public void Each_payment_has_its_rebate_when_an_update_moves_the_event()
    {
        const uint gold = 60;
        using var game = SignedIn.At(level: 60);
        var world = game.Server.World;
        var claim = new Request12843 { activityID = 6, goldNum = gold };
        game.Prepare(player =>
        {
            while (player.Running(ActitityType.CZFL, world) is not { } run || run.Begins != GameDay.Of(world.Clock.Now)) world.Clock.Advance(TimeSpan.FromDays(1));
            player.CountPayment((int)gold, world);
        });
        Assert.Equal(0u, game.Ask(claim).code);
        game.Prepare(player =>
        {
            player.Running(ActitityType.CZFL, world)!.Row.lastingStartDays++;
            world.Clock.Advance(TimeSpan.FromDays(1));
        });
        Assert.Equal(0u, game.Ask(new Request10003()).code);
        game.Prepare(player => player.CountPayment((int)gold, world));
        Assert.Equal((0u, Code.NothingToClaim), (game.Ask(claim).code, game.Ask(claim).code));
    }

    [Fact]
    public void Another_event_of_the_same_kind_begins_anew()
    {
        using var game = SignedIn.At(level: 60);
        var world = game.Server.World;
        game.Prepare(player =>
        {
            while (player.Running(ActitityType.OpenEgg, world) == null) world.Clock.Advance(TimeSpan.FromDays(1));
            player.GoldenEggs.In(player.Running(ActitityType.OpenEgg, world)!).Hammers = 50;
            var next = world.Tables.Find<JSCActivityCfg>(34)!;      // two days later, and longer
            (next.type, next.lastingDays) = ((int)ActitityType.OpenEgg, 5);
            world.Clock.Advance(TimeSpan.FromDays(2));
            Assert.Equal(0u, player.GoldenEggs.In(player.Running(ActitityType.OpenEgg, world)!).Hammers);
        });
    }

    [Fact]
    public void What_he_has_had_today_stays_taken_when_an_update_moves_its_event()
    {
        using var game = SignedIn.At(level: 60);
        Assert.Equal(0u, game.Ask(new Request10003()).code);
        game.Prepare(player =>
        {
            var run = player.Running(ActitityType.HHQD, game.Server.World)!;
            player.RecordOf(run).TakenToday[1101] = 1;
            run.Row.lastingStartDays -= 4;
            Assert.Equal([1101u], player.RecordOf(player.Running(ActitityType.HHQD, game.Server.World)!).TakenToday.Keys);
        });
    }

    [Theory]
    [InlineData(ActitityType.NationalWelfare, true)]
    [InlineData(ActitityType.DLJL, false)]
    public void The_gift_of_a_day_comes_though_its_event_has_been_closed_since(ActitityType type, bool isOver)
    {
        using var game = SignedIn.At(level: 60);
        var world = game.Server.World;
        world.Agenda.Dispose();
        Assert.Equal(0u, game.Ask(new Request10003()).code);
        RunningEvent? run = null;
        var before = 0;
        game.Prepare(player =>
        {
            for (; run == null; run = player.Running(type, world)) world.Clock.Advance(TimeSpan.FromDays(1));
            player.BeginDay(world);
            before = player.RecordOf(run).Taken.Count;
            world.Clock.Advance(isOver ? TimeSpan.FromSeconds(run.Leaves - world.Clock.Now) : TimeSpan.FromDays(1));
            run.Row.closeOrNot = 1;
        });
        Assert.Equal(0u, game.Ask(new Request12101()).code);
        Assert.Equal(before + 1, game.Player.Events.Records[run!.Id].Taken.Count);
    }

    [Fact]
    public void Done_tasks_count_for_the_carnivals_shared_gift_though_nobody_has_fetched_what_they_bring()
    {
        using var game = SignedIn.At(level: 60);
        var world = game.Server.World;
        world.Agenda.Dispose();
        Assert.Equal(0u, game.Ask(new Request10003()).code);
        JSCCarnivalAllRewardCfg best = null!;
        game.Prepare(player =>
        {
            var run = player.Running(ActitityType.JNH, world)!;
            best = world.Tables.All<JSCCarnivalAllRewardCfg>().Values.Last(row => row.aid == run.Id);
            world.Clock.Advance(TimeSpan.FromSeconds(run.Ends - world.Clock.Now - 1));
            player.BeginDay(world);
            player.Mail.Letters.Clear();
            player.Events.Done[Deed.HeroDrawn] = player.Events.Done.GetValueOrDefault(Deed.HeroDrawn) + 100;
        });
        world.Clock.Advance(TimeSpan.FromSeconds(1));
        Assert.Equal(0u, game.Ask(new Request12101()).code);
        Assert.Contains(game.Player.Mail.Letters.Single(static letter => letter.Title == Title).Items,
            item => item.itemID == best.itemid && item.itemNum >= best.itemnum);
    }
}
