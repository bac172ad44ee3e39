namespace Bannerhall.Game;

/// <summary>Watches the server's clock and tells the client when the daily refresh hour begins.</summary>
public sealed class TimeNotifyMgr
{
    public static readonly GameEvent REFRESH_TIME_5 = new("REFRESH_TIME_5");

    const int RefreshHour = 5;
    const int HourMilliseconds = 3600_000;

    TimeUpdateVo? timeVo;
    int curTime_Hour = -1;

    public TimeNotifyMgr()
    {
        timeVo = new TimeUpdateVo(30_000, Notify);
        ZAD.TimeUpdateMgr.AddTimeVo(timeVo);
    }

    public void Notify()
    {
        var now = ZAD.TimeMgr.serverTime;
        var hour = DateUtil.GetHour(now);
        if (hour == curTime_Hour) return;

        // The first look waits for what is left of this hour, later ones for a whole one.
        var isFirst = curTime_Hour == -1;
        var gone = isFirst ? (DateUtil.GetMinute(now) * 60 + DateUtil.GetSecond(now)) * 1000 : 0;
        curTime_Hour = hour;
        timeVo?.SetDelay(HourMilliseconds - gone);
        NotifyEvent(hour);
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
