using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>What runs: the server's calendar, and the client's registry that follows it.</summary>
public sealed class ActivitiesTests : FeatureJourney
{
    static ActivityData Activities => ZORUR.GameDataMgr.activityData;

    [Fact]
    public void Every_day_of_a_fortnight_has_something_of_its_own_and_the_next_one_is_the_same()
    {
        const int Fortnight = 14;
        SignIn();
        lock (World.Gate)
        {
            var monday = GameDay.Of(World.OpenedAt) + 12 * 3600;
            while (GameDay.WeekdayOf(monday) != 1) monday += GameDay.Length;
            var days = Enumerable.Range(0, 2 * Fortnight)
                .Select(day => EventCalendar.At(monday + day * GameDay.Length, World).Where(static run => run.Row.enableType == 3)
                .Select(static run => run.Id).ToHashSet()).ToList();
            for (var day = 0; day < Fortnight; day++)
            {
                Assert.NotEmpty(days[day + 1].Except(days[day]));
                Assert.Equal(days[day], days[day + Fortnight]);
            }
        }
    }

    [Fact]
    public void The_client_hears_what_begins_and_what_ends()
    {
        SignIn();
        Until(() => Activities.isHaveActivity(ActitityType.YK));
        Assert.Equal(Activities.activityList.Count, Activities.activityTypeDic.Count);

        var weekend = Activities.activityList.Count;
        lock (World.Gate)
        {
            var day = GameDay.WeekdayOf(World.Clock.Now);
            DeveloperCommands.Run(World, Player, day == 3 ? "weekday 5" : "weekday 3");
            Player.BeginDay(World);
        }
        var running = new HashSet<int>();
        lock (World.Gate)
            running = [.. EventCalendar.At(World.Clock.Now, World).Where(run => Player.IsTold(run)).GroupBy(static run => run.Type)
                .Select(static same => (int)same.Last().Id)];
        Until(() => running.SetEquals(Activities.activityIDDic.Keys), "the client follows the calendar");
    }

    [Fact]
    public void What_a_newcomer_has_not_heard_of_counts_all_the_same()
    {
        const int firstRanking = 3001;
        SignIn(static player => player.Level = 10);
        Until(() => Activities.isHaveActivity(ActitityType.YK));
        Assert.False(Activities.isHaveActivity(firstRanking));
        lock (World.Gate)
        {
            Player.Did(Deed.HeroDrawn, World, 3);
            Player.Level = 11;
            Player.TellEvents(World);
            Assert.Equal(3u, Player.DoneIn(Player.Running(firstRanking, World), Deed.HeroDrawn));
        }
        Until(() => Activities.isHaveActivity(firstRanking));
    }

    [Fact]
    public void Who_is_still_far_from_the_citys_buttons_has_the_hub_and_keeps_what_he_paid_for()
    {
        const int fundVip = 3, firstStep = 10;
        SignIn(static player =>
        {
            (player.Level, player.VipLevel) = (firstStep, fundVip);
            player.Add(ItemData.GOLD, 5000);
        });
        Until(() => Activities.GetActivityList().Exists(static page => page.activityType == ActitityType.XFPH));
        Assert.Contains(Activities.GetActivityList(), static page => page.activityType == ActitityType.CZJJ);

        var fund = World.Tables.All<JSCActivityCfg>().Values.Single(static row => row.type == (int)ActitityType.CZJJ);
        OfferedFrom(firstStep + 1);
        Assert.Equal(Code.EventIsOver, Ask(new Request12803()).code);
        Until(() => !Activities.isHaveActivity(ActitityType.CZJJ));
        OfferedFrom(firstStep);
        Assert.Equal(0u, Ask(new Request12803()).code);
        OfferedFrom(firstStep + 1);
        Assert.Equal(0u, Ask(new Request12805 { fundID = firstStep }).code);
        Until(() => Activities.isHaveActivity(ActitityType.CZJJ));

        void OfferedFrom(int level)
        {
            lock (World.Gate)
            {
                fund.roleLv = level;
                Player.TellEvents(World);
            }
        }
    }

    [Fact]
    public void The_celebration_of_each_half_month_says_by_itself_that_something_waits()
    {
        World.Clock.Advance(TimeSpan.FromDays(15));
        SignIn(static player => player.Level = 40);
        Until(() => Activities.isHaveActivity((int)DynaActityIdType.BYQD));
        Until(() => ZORUR.NotifyMgr.GetNotifyVo(NotifyType.NT_BanYueQingDian).isShow);
    }

    [Theory]
    [InlineData(14, 1, false)]
    [InlineData(15, 1, true)]       // on the last day it is what it is
    [InlineData(15, 2, false)]      // it can be taken once, and still grows
    [InlineData(44, 3, false)]
    [InlineData(45, 3, true)]
    public void The_gift_of_all_players_has_a_red_point_when_it_grows_no_more(uint points, int daysLeft, bool hasPoint)
    {
        const int opening = (int)DynaActityIdType.KFJNH;
        var carnival = ZORUR.GameDataMgr.dynamicActivitiesData;
        Activities.AddActivityUnit(new ActivityUnit(opening));
        var now = (int)ZAD.TimeMgr.serverTime;
        carnival.daHelpData = new() { startTime = now + daysLeft * 86400, rewardTime = now, days = 5, goalPoint = points };
        Assert.Equal(hasPoint, carnival.CanClaimGoal(opening));
        carnival.daHelpData.canReward = 1;
        Assert.False(carnival.CanClaimGoal(opening));
    }

    [Fact]
    public void Who_has_had_lunch_has_it_again_tomorrow()
    {
        const TimeLimitActivityID lunch = TimeLimitActivityID.ACTIVE_ID_16;
        SignIn();
        lock (World.Gate) World.Clock.Advance(Util.FormatDateTime(World.Clock.Now).Date.AddHours(36.5) - Util.FormatDateTime(World.Clock.Now));
        Look();
        Until(() => Activities.CanReceiveStrengthAndEnergy(lunch));
        MsgActivity.Instance.ReqReceiveStrengthAndEnergy(2);
        Until(() => !Activities.CanReceiveStrengthAndEnergy(lunch));
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromDays(1));
        Look();
        Until(() => Activities.CanReceiveStrengthAndEnergy(lunch));

        void Look()
        {
            lock (World.Gate) Player.TellEvents(World);
        }
    }

    [Fact]
    public void A_new_activity_takes_the_place_of_an_older_one_of_its_kind()
    {
        var rows = CfgMgr.Instance.GetActivityCfgDic().Values.GroupBy(static row => row.type).First(static same => same.Count() > 1).Take(2)
            .Select(static row => row.id).ToArray();
        Activities.AddActivityUnit(new ActivityUnit(rows[0]));
        Activities.AddActivityUnit(new ActivityUnit(rows[1]));
        Assert.Null(Activities.GetActivityUnit(rows[0]));
        Assert.Equal(rows[1], Activities.GetActivityIDByType(Activities.GetActivityUnit(rows[1])!.activityType));
        Assert.Single(Activities.activityList);
        Activities.DeleteActivityUnit(rows[0]);
        Assert.Single(Activities.activityList);
    }

    /// <summary>Opened at noon of the first of March, which is day 0.</summary>
    [Theory]
    [InlineData("2026-03-03 04:59", false), InlineData("2026-03-03 05:00", true), InlineData("2026-03-06 04:59", true), InlineData("2026-03-06 05:00", false)]
    public void An_event_has_its_button_in_the_city_from_its_day_on_for_so_many_days(string now, bool isShown)
    {
        var unit = new ActivityUnit(1) { cfg = new() { position = 1, mainUiStartDays = 2, mainUiLastingDays = 3 } };
        ZAD.TimeMgr.SetServerStarTime(Seconds("2026-03-01 12:00"));
        ZAD.TimeMgr.SetServerTime(Seconds(now));
        Assert.Equal(isShown, unit.isShowInMainFace);

        static long Seconds(string time) => DateTimeOffset.Parse(time + " +8", System.Globalization.CultureInfo.InvariantCulture).ToUnixTimeSeconds();
    }

    [Theory]
    [InlineData("07:59", 15, 15), InlineData("08:00", 15, 16), InlineData("10:00", 16, 16), InlineData("14:00", 17, 17), InlineData("20:59", 18, 18),
        InlineData("21:00", 18, 15), InlineData("23:10", 15, 15)]
    public void The_hub_shows_one_meal(string clock, int shown, int next)
    {
        var time = new DateTimeOffset(2026, 3, 4, 0, 0, 0, TimeSpan.FromHours(8)) + TimeSpan.Parse(clock, System.Globalization.CultureInfo.InvariantCulture);
        ZAD.TimeMgr.SetServerTime(time.ToUnixTimeSeconds());
        Assert.Equal((TimeLimitActivityID)shown, ActivityData.GetReceiveSECurShowActiveId());
        Assert.Equal((TimeLimitActivityID)next, Activities.GetNextActiveData(default)!.id);
        Assert.Equal(shown, Assert.Single(Activities.GetActivityList()).activityID);
    }
}
