namespace Bannerhall.Game;

// Clocks, countdowns and ages; and the server's time of day, in the game's calendar.
partial class JSUtil
{
    const int Minute = 60;
    const int Hour = 3600;
    const int Day = (int)GameDay.Length;

    /// <summary>"01:02:03"; the hours go on past 24.</summary>
    public static string GetTime(int iTime) => iTime < 1 ? "00:00:00" : FormatStrTime(iTime);

    /// <summary>The same with whole days in front.</summary>
    public static string GetTime_today(int iTime) =>
        iTime < Day ? GetTime(iTime) : FormatUIString(4309, iTime / Day) + GetTime(iTime % Day);

    /// <summary>"62:03"; the minutes go on past 60.</summary>
    public static string GetTime02(int iTime) => iTime < 1 ? "00:00" : $"{iTime / Minute:00}:{iTime % Minute:00}";

    public static string FormatStrTime(int time) => $"{time / Hour:00}:{FormatMSTime(time)}";

    public static string FormatStrTime_CH(int time) => FormatUIString(34, [.. Parts(time)]);

    public static string FormatStrTime_CH_day(int timer) => FormatUIString(48, [timer / Day, .. Parts(timer % Day)]);

    /// <summary>Minutes within the hour, and seconds.</summary>
    public static string FormatMSTime(int time) => $"{time % Hour / Minute:00}:{time % Minute:00}";

    /// <summary>The largest unit only: "3 days".</summary>
    public static string FormatStrTime_single(uint time)
    {
        const int Days = 40724, Hours = 80032, Minutes = 80033, Seconds = 80034;
        return time switch
        {
            >= Day => time / Day + FormatUIString(Days),
            >= Hour => time / Hour + FormatUIString(Hours),
            >= Minute => time / Minute + FormatUIString(Minutes),
            _ => time + FormatUIString(Seconds),
        };
    }

    /// <summary>An age in its largest unit: "3 hours ago".</summary>
    public static string FormatStrTime(long time)
    {
        const int Months = 2, Days = 3, Hours = 4, Minutes = 5, Seconds = 6;
        return time switch
        {
            >= 30L * Day => FormatUIString(Months, time / Day / 30),
            >= Day => FormatUIString(Days, time / Day),
            >= Hour => FormatUIString(Hours, time / Hour),
            >= Minute => FormatUIString(Minutes, time / Minute),
            _ => FormatUIString(Seconds, time),
        };
    }

    /// <summary>How long ago something was.</summary>
    /// <param name="dt">In the game's calendar already: 8 hours ahead of the server's time.</param>
    public static string DateStringFromNow(uint dt)
    {
        var span = TimeSpan.FromSeconds(ZAD.TimeMgr.serverTime + DateUtil.EIGHT_H_S - dt);
        return span.TotalSeconds switch
        {
            > 60 * Day => DateUtil.ToShortDateString(dt - DateUtil.EIGHT_H_S),
            > 30 * Day => "1个月前",
            > 14 * Day => "2周前",
            > 7 * Day => "1周前",
            > Day => $"{(int)span.TotalDays}天前",
            > Hour => $"{(int)span.TotalHours}小时前",
            > Minute => $"{(int)span.TotalMinutes}分钟前",
            >= 1 => $"{(int)span.TotalSeconds}秒前",
            _ => "1秒前",
        };
    }

    public static int GetDay(int time) => time / Day;

    /// <summary>Whether the server's time of day is past this one.</summary>
    public static bool isOverTime_H_M_S(int hour, int minute, int second)
    {
        var now = ServerDate;
        return (now.Hour, now.Minute, now.Second).CompareTo((hour, minute, second)) > 0;
    }

    /// <summary>Whether a server time, read without the 8 hours, shows this time of day.</summary>
    public static bool isEqualTime(int h, int m, int s, double time)
    {
        var date = Util.FormatDateTime_world(time);
        return (date.Hour, date.Minute, date.Second) == (h, m, s);
    }

    /// <summary>Sunday is 0.</summary>
    public static bool isDayInWeek(int dayOfWeek) => (int)ServerDate.DayOfWeek == dayOfWeek;

    /// <summary>Whole seconds from now to a time of today; below zero once it has passed.</summary>
    public static int GetTimeDiffer(int hour, int minute, int second, bool isNextDay = false)
    {
        var now = ServerDate;
        return (int)(now.Date + new TimeSpan(hour, minute, second) - now).TotalSeconds + (isNextDay ? Day : 0);
    }

    /// <summary>The server time of a time of day, on the same day as another server time or some days later.</summary>
    public static int GetTimeStampBy_H_M_S(double stamp, int hour, int minute, int second, int nextDay = 0)
    {
        var midnight = DateUtil.GetAllDaySeconds(stamp) - DateUtil.EIGHT_H_S;
        return (int)midnight + hour * Hour + minute * Minute + second + nextDay * Day;
    }

    /// <summary>The end of a span from now on, as the device's local seconds in 32 bits.</summary>
    public static uint SetOverTime(uint s) => unchecked(s + (uint)Util.LocalSeconds);

    /// <inheritdoc cref="Util.GetCurProtectTime"/>
    public static int GetCurProtectTime(int overTime) => Util.GetCurProtectTime(overTime);

    public static string FormatTimeYYMMDD(uint timer) => Util.FormatTimeYYMMDD(timer);
    public static string FormatTimeYYMMDD_Ticks(uint timer) => Util.FormatDateTime_Ticks(timer);
    public static string FormatTimeMMDD(uint timer) => Util.FormatTimeMMDD(timer);
    public static string GetYYMMDD(uint timer) => Util.GetYYMMDD(timer);
    public static string GetHHMMSS(double timer) => Util.GetHHMMSS(timer);

    internal static DateTime ServerDate => Util.FormatDateTime(ZAD.TimeMgr.serverTime);

    static object[] Parts(int time) => [$"{time / Hour:00}", $"{time % Hour / Minute:00}", $"{time % Minute:00}"];
}
