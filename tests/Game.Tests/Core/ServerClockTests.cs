namespace Bannerhall.Game.Tests;

public sealed class ServerClockTests : GameTest
{
    [Fact]
    public void The_server_s_clock_runs_in_real_time_whatever_the_speed_of_the_game()
    {
        ZAD.TimeMgr.SetServerTime(1_000_000);
        ZAD.TimeMgr.AddTimeScale(0, TimeMgr.BOSSDATA);
        game.StepFor(2.5, frame: 0.5);
        Assert.Equal(1_000_002.5, ZAD.TimeMgr.serverTime, 6);
        ZAD.TimeMgr.SetServerTime(0);
        Assert.Equal(1_000_002.5, ZAD.TimeMgr.serverTime, 6);
    }

    [Fact]
    public void Factors_multiply_and_zero_stops_until_the_next_change()
    {
        var time = ZAD.TimeMgr;
        time.AddTimeScale(2, TimeMgr.GAMESPEED);
        time.AddTimeScale(0.5f, TimeMgr.CAMERAHELPER);
        Assert.Equal(1, game.Clock.Scale);
        time.DelTimeScale(0, TimeMgr.CAMERAHELPER);
        Assert.Equal(2, game.Clock.Scale);

        time.AddTimeScale(0, TimeMgr.BOSSDATA);
        Assert.Equal((0, 2), (game.Clock.Scale, time.timeScale));
        time.AddTimeScale(1.25f, TimeMgr.GAMESPEED);
        time.AddTimeScale(1.25f, TimeMgr.GAMESPEED);
        Assert.Equal((1.25f, 1.25f), (game.Clock.Scale, time.timeScale));

        game.Clock.Scale = 0.3f;      // as a story step does
        time.DelTimeScale(0, "unknown");
        Assert.Equal(0.3f, game.Clock.Scale);
    }

    [Fact]
    public void What_happens_in_a_battle_does_not_end_the_player_s_pause()
    {
        var time = ZAD.TimeMgr;
        time.AddTimeScale(0.05f, "IMPACT");      // the last blow of a cast
        time.AddTimeScale(0, TimeMgr.GAMESPEED);
        time.AddTimeScale(0.5f, TimeMgr.CAMERAHELPER);      // somebody else begins one
        time.DelTimeScale(0, "IMPACT");
        Assert.Equal(0, game.Clock.Scale);
        time.AddTimeScale(1.5f, TimeMgr.GAMESPEED);
        Assert.Equal(0.75f, game.Clock.Scale);
    }

    [Fact]
    public void Timers_repeat_and_drop_what_is_over()
    {
        var fired = 0;
        ZAD.TimeUpdateMgr.AddTimeVo(new TimeUpdateVo(1000, () => fired++));
        var seen = new List<int>();
        for (var i = 0; i < 7; i++)
        {
            game.Step(0.3);
            seen.Add(fired);
        }
        Assert.Equal([0, 0, 0, 1, 1, 1, 1], seen);
    }

    [Theory]
    [InlineData(5, 30, 1)]      // the first look, in the hour itself
    [InlineData(4, 50, 1)]      // ten minutes before it
    [InlineData(6, 0, 0)]
    public void The_refresh_hour_is_announced_once(int hour, int minute, int announced)
    {
        var heard = 0;
        ZEventCenter.AddEventListener(TimeNotifyMgr.REFRESH_TIME_5, () => heard++);
        ZAD.TimeMgr.SetServerTime(1_700_006_400 - 8 * 3600 + hour * 3600 + minute * 60);      // a midnight in UTC, and the time of day in UTC+8
        _ = ZORUR.TimeNotifyMgr;
        game.StepFor(3 * 3600, frame: 0.3);
        Assert.Equal(announced, heard);
    }

    [Fact]
    public void A_computer_that_sleeps_over_the_refresh_hour_hears_of_it_when_it_wakes()
    {
        const double evening = 1_700_006_400 + 14 * 3600;      // ten o'clock in UTC+8
        var heard = 0;
        ZEventCenter.AddEventListener(TimeNotifyMgr.REFRESH_TIME_5, () => heard++);
        ZAD.TimeMgr.SetServerTime(evening);
        _ = ZORUR.TimeNotifyMgr;
        game.StepFor(60, frame: 0.3);
        ZAD.TimeMgr.SetServerTime(evening + 10 * 3600);
        game.StepFor(60, frame: 0.3);
        Assert.Equal(1, heard);
    }

    [Theory]
    [InlineData(0, 1, 8, 0, 4, 31)]
    [InlineData(57599, 1, 23, 59, 4, 31)]
    [InlineData(57600, 2, 0, 0, 5, 31)]
    [InlineData(1_709_222_399, 29, 23, 59, 4, 29)]      // the last second of February 2024
    [InlineData(1_709_222_400, 1, 0, 0, 5, 31)]
    public void The_calendar_is_eight_hours_ahead(double t, int day, int hour, int minute, int weekday, int daysInMonth)
    {
        Assert.Equal((day, hour, minute, weekday, daysInMonth),
            (DateUtil.GetDay(t), DateUtil.GetHour(t), DateUtil.GetMinute(t), DateUtil.GetDayOfWeek(t), DateUtil.GetDaysInMonth(t)));
    }

    [Fact]
    public void Spans_and_starts_of_days()
    {
        Assert.Equal((0, 0, 86400), (DateUtil.GetAllDaySeconds(0), DateUtil.GetAllDaySeconds(57599), DateUtil.GetAllDaySeconds(57600)));
        Assert.Equal(-150, DateUtil.GetTimeSpanTotalSeconds(100, 250));
        Assert.Equal(TimeSpan.FromTicks(12_500_001), DateUtil.GetTimeSpan(1.2500001, 0));
    }
}
