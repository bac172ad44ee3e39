using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Somebody has played by a clock that was ahead, and puts it right: he waits for nothing longer than it takes.</summary>
public sealed class WrongClockTests : IDisposable
{
    const uint Id = 100001;
    const int Days = 3;

    /// <summary>What can be done each day at noon.</summary>
    static readonly Message[] daily =
    [
        new Request12601 { type = 1 },                                        // the calendar
        new Request12819 { activityID = 5 },                                  // seven days' sign-ins
        new Request12653 { type = 1 },                                        // the month card
        new Request13401 { index = 2 },                                       // the meal
        new Request12403 { type = 0 }, new Request12403 { type = 1 },         // recruits
        new Request10961 { type = 0 },                                        // a prayer
        new Request13803 { color = 1 },                                       // a box
        new Request15806 { bossID = 1001 }, new Request10021 { customID = 6101 }, new Request10023 { customID = 6101, battleState = 1 },      // a devil
        new Request15103(),                                                   // the mines
        new Request12247 { worshipID = 1 },                                   // the alliance's altar
    ];

    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    /// <summary>Each case begins a minute after noon, however long the others have taken: the alliances' boss stays for ten.</summary>
    readonly TimeSpan toNoon = new DateTimeOffset(2026, 12, 29, 12, 1, 0, TimeSpan.FromHours(8)) - DateTimeOffset.UtcNow;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <param name="ahead">Days.</param>
    /// <param name="since">The first of three days on which the clock is wrong.</param>
    /// <param name="isRunning">He puts it right while the server runs.</param>
    [Theory]
    [InlineData(364, 0, false)]
    [InlineData(364, 0, true)]
    [InlineData(28, 2, false)]
    [InlineData(364, 2, true)]
    public void A_clock_that_was_ahead_keeps_nobody_waiting(int ahead, int since, bool isRunning)
    {
        var last = isRunning ? Days + ahead : Days;
        for (var day = 0; day < Days; day++)
        {
            var (clock, begun) = (day < since ? day : day + ahead, DateTime.UtcNow);
            using (var former = Start(clock)) Play(former);
            foreach (var file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Where(file => File.GetLastWriteTimeUtc(file) >= begun))
                File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddDays(clock - last));
        }
        using var world = Start(last);
        Play(world);
        if (isRunning) world.Clock.Advance(TimeSpan.FromDays(-ahead));
        Play(world);
        world.Clock.Advance(new TimeSpan(days: 2, hours: 0, minutes: 1, seconds: 0));
        Assert.All(Play(world), static it => Assert.Equal((it.Ask, 0u), it));
        lock (world.Gate)
        {
            var player = world.Players.Get(Id);
            Assert.Equal(since == 0 ? 1 : 0, player.DaysMissed);      // else he was paid ahead
            Assert.InRange(player.Shop.Stocks[4].Until - world.Clock.Now, 0, 6 * 3600);
            string[] running = [.. EventCalendar.At(world.Clock.Now, world).Select(static run => run.Row.name)];
            Assert.All(["月卡", "七日登录", "嘉年华", "成长基金", "累计充值", "豪华签到", "等级礼包"], name => Assert.Contains(name, running));
        }
        world.Clock.Advance(TimeSpan.FromDays(60));
        Play(world);
        lock (world.Gate) Assert.InRange(world.Players.Get(Id).DaysMissed, 1, 59);
    }

    /// <param name="years">In days. The second time is that of a clock that begins at 1970.</param>
    [Theory]
    [InlineData(2500)]
    [InlineData(20817)]
    public void Who_plays_while_the_battery_of_the_clock_is_empty_is_paid_for_no_day_again_and_goes_on_in_his_events(int years)
    {
        const uint spent = 10_000;
        using (var former = Start(0))
        {
            Play(former);
            lock (former.Gate) former.Players.Get(Id).Did(Deed.GoldSpent, former, spent);
        }
        foreach (var file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories)) File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddDays(years));
        using (var behind = Start(1 - years)) Play(behind);
        using var world = Start(1);
        Play(world);
        lock (world.Gate)
        {
            var player = Assert.Single(world.Players.All);
            Assert.Equal(0, player.DaysMissed);
            RunningEvent weekly = player.Running(ActitityType.LJXF_NEW, world)!, sinceOpening = player.Running(ActitityType.LJCZ, world)!;
            Assert.All([weekly, sinceOpening], run => Assert.InRange(player.DoneIn(run, Deed.GoldSpent), spent, uint.MaxValue));
            Assert.Equal(1u, player.PaymentsIn(sinceOpening, gold: 0, orMore: true));
        }
    }

    /// <summary>Documents are written minutes apart, so each turns its times back by a little more or less than the others.</summary>
    /// <param name="bids">He stays for the auction; else he ends the game as soon as he has fought.</param>
    [Theory]
    [InlineData(2, true)]
    [InlineData(364, false)]
    public void What_was_won_from_the_boss_comes_after_the_clock_is_put_right(int ahead, bool bids)
    {
        var later = TimeSpan.FromHours(2);
        using (var former = Start(ahead))
        {
            Play(former);
            lock (former.Gate)
            {
                var player = former.Players.Get(Id);
                (player.AllianceIn(former)!.Level, player.AllianceIn(former)!.Exp, player.Wealth[ItemData.GOLD]) = (5, 20000, 5000);
                Ask(former, new Request10021 { customID = UnionBossRules.Stage });
                Ask(former, new Request10023 { customID = UnionBossRules.Stage, battleState = 2, sumHurt = 50000 });
            }
            former.Save();
            Date(minutes: 0);
            if (bids)
            {
                former.Clock.Advance(TimeSpan.FromMinutes(45));
                lock (former.Gate)
                {
                    Ask(former, new Request15830());
                    var lot = former.Shared<AuctionRound>().Lots[0][0];
                    Assert.Equal(0u, Ask(former, new Request15830 { type = Request15830.Bid, orderID = lot.Id }));
                }
            }
        }
        if (bids) Date(minutes: 45);
        using var world = Start(0);
        world.Clock.Advance(later);
        Play(world);
        lock (world.Gate)
        {
            Ask(world, new Request15820());
            Assert.Single(world.Players.Get(Id).Mail.Letters, letter => bids ? letter.Title is "竞拍成功" or "竞拍退款" : letter.Title == "联盟首领奖励");
        }

        void Date(int minutes)
        {
            foreach (var file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories)
                .Where(static file => File.GetLastWriteTimeUtc(file) <= DateTime.UtcNow))
                File.SetLastWriteTimeUtc(file, DateTime.UtcNow + new TimeSpan(ahead, hours: 0, minutes, seconds: 0) - later);
        }
    }

    /// <param name="hours">Half a day is no error, but another zone.</param>
    [Theory]
    [InlineData(30 * 24, true)]
    [InlineData(14, false)]
    public void A_refusal_leaves_turned_back_what_the_clock_has_turned_back(int hours, bool isError)
    {
        using var world = Start(0);
        lock (world.Gate)
        {
            var player = world.Players.Get(Id);
            var noted = player.Shop.MerchantUntil = world.Clock.Now;
            world.Clock.Advance(TimeSpan.FromHours(-hours));
            var refused = world.Routes.Answer(ServerMessageFactory.RouteOf<Request13501>(), RecordJson.WriteBytes(new Request13501 { vipLv = 9 }), player);
            Assert.Equal((Code.NothingToClaim, isError ? hours : 0), (refused.Code, (int)Math.Round((noted - player.Shop.MerchantUntil) / 3600.0)));
        }
    }

    [Fact]
    public void An_event_that_ran_by_the_wrong_clock_alone_pays_nothing_once_it_is_right()
    {
        const uint run = 12;      // from Tuesday to Thursday
        const int ahead = 33;
        using (var former = Start(0)) Play(former);
        using var world = Start(3 + ahead);      // a Wednesday; by the right clock it is Friday
        Play(world);
        world.Clock.Advance(TimeSpan.FromDays(-ahead));
        Play(world);
        lock (world.Gate) world.Players.Get(Id).Did(Deed.GoldSpent, world, 10_000);
        Play(world);
        lock (world.Gate) Assert.Empty(world.Players.Get(Id).Events.Records[run].Taken);
    }

    [Theory]
    [InlineData(-5)]
    [InlineData(-20)]
    public void What_comes_once_goes_on_after_a_day_by_a_clock_that_was_behind(int behind)
    {
        foreach (var day in new[] { 0, 1, 2, 3 + behind, 3 })
        {
            using var world = Start(day);
            Play(world);
            if (day != 3) continue;
            string[] running = [.. EventCalendar.At(world.Clock.Now, world).Select(static run => run.Row.name)];
            Assert.All(["七日登录", "嘉年华"], name => Assert.Contains(name, running));
        }
    }

    [Fact]
    public void A_clock_that_has_never_been_right_has_its_weekly_events()
    {
        using var world = Start(-20816);
        Play(world);
        lock (world.Gate) Assert.Contains(EventCalendar.At(world.Clock.Now, world), static run => run.Row.enableType == 3);
    }

    [Fact]
    public void A_bounty_that_was_paid_for_stays_active()
    {
        const int ahead = 28;
        using var world = Start(ahead);
        Play(world);
        var pass = world.Tables.All<JSCVipRechargeCfg>().Values.First(row => world.Tables.Find<JSCActivityCfg>(row.activityid)?.type == (int)ActitityType.MoneyReward);
        lock (world.Gate) VipDesk.Deliver(pass, world.Players.Get(Id), world);
        world.Clock.Advance(TimeSpan.FromDays(-ahead));
        Play(world);
        lock (world.Gate) Assert.True(world.Players.Get(Id).Bounty.State.IsActive);
    }

    [Fact]
    public void A_payment_has_its_rebate_once_though_its_day_comes_again()
    {
        const int friday = 3, ahead = 28, gold = 60;
        using var world = Start(friday + ahead);
        Play(world);
        lock (world.Gate) world.Players.Get(Id).CountPayment(gold, world);
        var claim = new Request12843 { activityID = 6, goldNum = gold };
        Assert.Equal(0u, Ask(world, claim));
        world.Clock.Advance(TimeSpan.FromDays(-ahead));
        Play(world);
        world.Clock.Advance(TimeSpan.FromDays(ahead));
        Play(world);
        Assert.Equal(Code.NothingToClaim, Ask(world, claim));
    }

    [Fact]
    public void A_rebate_that_was_had_leaves_none_waiting_after_a_day_by_a_clock_that_was_behind()
    {
        const int friday = 3, behind = 2, gold = 60;
        using var world = Start(friday);
        Play(world);
        lock (world.Gate) world.Players.Get(Id).CountPayment(gold, world);
        Assert.Equal(0u, Ask(world, new Request12843 { activityID = 6, goldNum = gold }));
        foreach (var days in new[] { -behind, behind })
        {
            world.Clock.Advance(TimeSpan.FromDays(days));
            Play(world);
        }
        Assert.All(RecordJson.Read<Response12841>(Answer(world, new Request12841 { activityID = 6 }).Data).rebateInfo, static it => Assert.Equal(0u, it.num_have));
    }

    /// <summary>As every other test does once the day at which they all begin is over.</summary>
    [Fact]
    public void Who_starts_a_server_behind_the_machine_s_clock_has_put_back_nothing()
    {
        using var world = Start(-60);
        lock (world.Gate) world.Players.Get(Id).Shop.MerchantUntil = world.Clock.Now + 8 * GameDay.Length;
        Play(world);
        lock (world.Gate) Assert.InRange(world.Players.Get(Id).Shop.MerchantUntil, world.Clock.Now, long.MaxValue);
    }

    World Start(int day) => new(new ServerOptions
    {
        DataFolder = folder, Tables = TestTables.Pack, Seed = 1, Log = static _ => { },
        Ahead = toNoon + TimeSpan.FromDays(day),
    });

    static uint Ask(World world, Message ask) => Answer(world, ask).Code;

    static (uint Code, byte[] Data) Answer(World world, Message ask)
    {
        lock (world.Gate) return world.Routes.Answer(ServerMessageFactory.RouteOf(ask.GetType()), RecordJson.WriteBytes(ask), world.Players.Get(Id));
    }

    static List<(string Ask, uint Code)> Play(World world)
    {
        lock (world.Gate)
        {
            var player = world.Players.Get(Id);
            Ask(new Request10003());
            if (player.Level == 1)
            {
                player.Level = 70;
                player.Stages[1025] = new() { IsPassed = true };      // leads to the devil
                player.Enter(world.Shared<Alliances>().Found("旗下", "", Id, world), world);
                VipDesk.Deliver(world.Tables.Find<JSCVipRechargeCfg>(1)!, player, world);
            }
            player.Power = 900_000_000;
            Ask(new Request12051 { shopType = 4 });
            return [.. daily.Select(ask => (ask.GetType().Name, Ask(ask)))];

            uint Ask(Message ask) => WrongClockTests.Ask(world, ask);
        }
    }
}
