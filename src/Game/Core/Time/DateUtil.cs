using System.Globalization;

namespace Bannerhall.Game;

/// <summary>
/// The game's calendar: server times (seconds since 1970 UTC) read in UTC+8, whatever the device's zone is. The
/// Now properties read the device's own clock.
/// </summary>
[Shared("both sides live by one calendar")]
public static class DateUtil
{
    public const double EIGHT_H_S = 28800.0;

    public static readonly DateTime inputDate = new(1970, 1, 1);

    public static int NowYear => DateTime.Now.Year;
    public static int NowMonth => DateTime.Now.Month;
    public static int NowDay => DateTime.Now.Day;
    public static int NowHour => DateTime.Now.Hour;
    public static int NowMinute => DateTime.Now.Minute;
    public static int NowSecond => DateTime.Now.Second;
    public static int NowMillisecond => DateTime.Now.Millisecond;
    public static long NowTicks => DateTime.Now.Ticks;

    public static int GetDay(double t) => InGameZone(t).Day;
    public static int GetHour(double t) => InGameZone(t).Hour;
    public static int GetMinute(double t) => InGameZone(t).Minute;
    public static int GetSecond(double t) => InGameZone(t).Second;

    /// <summary>Sunday is 0.</summary>
    public static int GetDayOfWeek(double t) => (int)InGameZone(t).DayOfWeek;

    public static int GetDaysInMonth(double t)
    {
        var date = InGameZone(t);
        return DateTime.DaysInMonth(date.Year, date.Month);
    }

    public static string ToShortDateString(double t) => InGameZone(t).ToString("yyyy/M/d", CultureInfo.InvariantCulture);

    /// <summary>The start of the day, still shifted by the 8 hours: take <see cref="EIGHT_H_S"/> off for a server time.</summary>
    public static double GetAllDaySeconds(double t)
    {
        var shifted = t + EIGHT_H_S;
        return shifted - shifted % GameDay.Length;
    }

    public static double GetTimeSpanTotalSeconds(double t1, double t2) => GetTimeSpan(t1, t2).TotalSeconds;

    public static TimeSpan GetTimeSpan(double t1, double t2) => Add(DateTime.MinValue, t1) - Add(DateTime.MinValue, t2);

    /// <summary>Adds seconds to the nearest tick.</summary>
    internal static DateTime Add(DateTime date, double seconds) => date.AddTicks((long)Math.Round(seconds * TimeSpan.TicksPerSecond));

    static DateTime InGameZone(double t) => Add(inputDate, t + EIGHT_H_S);
}
