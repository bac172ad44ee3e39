namespace Bannerhall.Game;

/// <summary>Watches the server's clock and tells the client when the daily refresh hour begins.</summary>
public sealed class TimeNotifyMgr
{
    public static readonly GameEvent REFRESH_TIME_5 = new("REFRESH_TIME_5");

    const int RefreshHour = 5;
    const int HourMilliseconds = 3600_000, BetweenLooks = 30_000;

    TimeUpdateVo? timeVo;
    int curTime_Hour = -1;
    long day;

    public TimeNotifyMgr()
    {
        timeVo = new TimeUpdateVo(BetweenLooks, Notify);
        ZAD.TimeUpdateMgr.AddTimeVo(timeVo);
    }

    public void Notify()
    {
        var now = ZAD.TimeMgr.serverTime;
        // Fast battles and pauses change the timer's pace: it looks often, and once more as soon as the hour has turned.
        timeVo?.SetDelay(Math.Min(BetweenLooks, HourMilliseconds - (DateUtil.GetMinute(now) * 60 + DateUtil.GetSecond(now)) * 1000));
        var (hour, today) = (DateUtil.GetHour(now), GameDay.Of((long)now));
        var isNewDay = curTime_Hour != -1 && today > day;
        day = today;
        if (hour == curTime_Hour && !isNewDay) return;
        curTime_Hour = hour;
        NotifyEvent(isNewDay ? RefreshHour : hour);
    }

    public void NotifyEvent(int hour)
    {
        if (hour == RefreshHour) REFRESH_TIME_5.Raise();
    }

    public void Clear()
    {
        if (timeVo == null) return;
        ZAD.TimeUpdateMgr.RemoveVo(timeVo);
        timeVo = null;
    }
}
