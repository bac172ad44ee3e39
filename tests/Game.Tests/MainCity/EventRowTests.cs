using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>The row of events in the main city, through the whole calendar.</summary>
public sealed class EventRowTests : CityTest
{
    const int Year = 365, MostInRow = 8, MostPagesAtSignIn = 2;

    /// <summary>Whoever is new sees the advice for newcomers, and whoever has played for months the contest of the best.</summary>
    [Theory]
    [InlineData(60, 0, 0)]
    [InlineData(100, 20, 60)]
    public void At_most_eight_events_share_the_row_on_any_day_and_each_has_its_time(uint level, int daysSinceCreation, int firstDay)
    {
        Mirror.Level = level;
        if (level >= CfgMgr.Instance.GetFunctionCfg(Function.TopTen)!.level)
            ZORUR.GameDataMgr.toptenManager.t_openType = TopTenManager.TopTenOpenType.StateSortBgn;
        Open();
        var rows = CfgMgr.Instance.GetActivityCfgDic().Values.ToList();
        HashSet<uint> seen = [];
        var monday = GameDay.WeekOf(new DateTimeOffset(2026, 3, 4, 12, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds());
        for (var weekday = 0; weekday < 7; weekday++)
        {
            var opened = monday + weekday * GameDay.Length;
            ZAD.TimeMgr.SetServerStarTime(opened);
            for (var day = firstDay; day < firstDay + Year; day++)
            {
                var now = opened + day * GameDay.Length + 3600;
                ZAD.TimeMgr.SetServerTime(now);
                Mirror.CreateRoleTime = (uint)(now - daysSinceCreation * GameDay.Length);
                var runs = rows.Where(static row => row.closeOrNot == 0).Select(row => EventCalendar.ByTable(row, now, opened)).OfType<RunningEvent>().ToList();
                seen.UnionWith(runs.Select(static run => run.Id));
                Tell(runs);
                Assert.InRange(ZORUR.GameDataMgr.activityData.Adverts.Count(), 0, MostPagesAtSignIn);
                City.RefreshUIGrounpShow();
                var shown = City.view.Obj_right_top2_go.Transform.Children.Where(static button => button.Object.Active)
                    .Select(static button => button.Name).ToList();
                Assert.True(shown.Count <= MostInRow, $"opened on weekday {weekday + 1}, day {day}: {string.Join(' ', shown)}");
            }
        }
        var atMeals = rows.Where(static row => row.type == (int)ActitityType.XSTL).Select(static row => (uint)row.id);
        if (firstDay == 0) Assert.Equal([], rows.Select(static row => (uint)row.id).Except(seen).Except(atMeals));
    }

    /// <summary>What spaces out the city's buttons would hide an event in the hub, too.</summary>
    [Fact]
    public void An_event_has_one_place() =>
        Assert.DoesNotContain(CfgMgr.Instance.GetActivityCfgDic().Values, static row => row.position == 3);

    static void Tell(IEnumerable<RunningEvent> runs)
    {
        var events = ZORUR.GameDataMgr.activityData;
        foreach (var told in events.activityList.ToList()) events.DeleteActivityUnit(told.activityID);
        foreach (var run in runs) events.AddActivityUnit(new ActivityUnit((int)run.Id));
    }
}
