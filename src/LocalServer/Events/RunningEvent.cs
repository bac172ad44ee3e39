using System.Globalization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>One run of an activity, in the server's seconds.</summary>
/// <param name="Ends">Until then it can be played, and for some days more it may be looked at.</param>
public sealed record RunningEvent(JSCActivityCfg Row, long Begins, long Ends)
{
    public uint Id => (uint)Row.id;
    public ActitityType Type => (ActitityType)Row.type;

    /// <summary>What always runs has none, and clients show no countdown.</summary>
    public bool HasEnd => Row.enableType != EventCalendar.Ever;

    /// <summary>No next run of it will begin anew.</summary>
    public bool ComesOnce => Row.enableType == EventCalendar.Ever || Row is { enableType: EventCalendar.SinceOpening, limitDays: 0 };

    public long Leaves => Ends + (long)Row.showDays * EventCalendar.Day;
}

/// <summary>When the rows of the activity table run; the table's head tells what its columns mean.</summary>
public static class EventCalendar
{
    public const long Day = 86400, Zone = 8 * 3600;
    const long Always = 3650 * Day;
    public const int Ever = 1;
    internal const int SinceOpening = 2;
    const int Weekly = 3, Festival = 4, DailyHours = 5;
    static readonly ChineseLunisolarCalendar lunar = new();

    public static IEnumerable<RunningEvent> At(long now, World world) => At(now, world.Tables.All<JSCActivityCfg>().Values, world.OpenedAt);

    public static IEnumerable<RunningEvent> At(long now, IEnumerable<JSCActivityCfg> rows, long openedAt) =>
        rows.Where(static row => row.closeOrNot == 0).Select(row => RunOf(row, now, openedAt)).OfType<RunningEvent>();

    /// <summary>The start of the day that a time belongs to. Days begin at five in the morning.</summary>
    public static long DayOf(long time) => time - Mod(time + Zone - DateUtil.DayBegins, Day);

    /// <summary>Numbers the days, and tells when one began.</summary>
    public static long NumberOf(long time) => (DayOf(time) + Zone) / Day;
    public static long BeginOf(long number) => number * Day - Zone + DateUtil.DayBegins;

    /// <summary>The last midnight before a time, for what begins by the clock.</summary>
    public static long Midnight(long time) => time - Mod(time + Zone, Day);

    /// <summary>Days since a time's day, 1 on that day itself.</summary>
    public static int DaysSince(long time, long now) => (int)((DayOf(now) - DayOf(time)) / Day) + 1;

    /// <summary>The run that began at a time, however long it is over, and whatever the table says by now about when others begin.</summary>
    public static RunningEvent? Began(int activity, long at, World world) =>
        world.Tables.Find<JSCActivityCfg>(activity) is { } row ? new(row, at, at + (row.enableType == Ever ? Always : row.lastingDays * Day)) : null;

    static RunningEvent? RunOf(JSCActivityCfg row, long now, long openedAt)
    {
        long begins, ends;
        switch (row.enableType)
        {
            case Ever:
                begins = DayOf(openedAt);
                ends = begins + Always;
                break;
            case SinceOpening:
                begins = DayOf(openedAt) + row.lastingStartDays * Day;
                // Some come back after so many days.
                if (row.limitDays > 0 && now > begins) begins += (now - begins) / (row.limitDays * Day) * row.limitDays * Day;
                ends = begins + row.lastingDays * Day;
                break;
            case Weekly:
                // The last one may still be shown.
                begins = now - Mod(now - WeekOf(openedAt) - (row.lastingStartDays - 1) * Day, Math.Max(row.limitDays, 7) * Day);
                ends = begins + row.lastingDays * Day;
                break;
            case Festival:
                var back = Enumerable.Range(0, row.lastingDays + row.showDays).FirstOrDefault(back => LunarDay(now - back * Day) == row.startTime, -1);
                if (back < 0) return null;
                begins = DayOf(now) - back * Day;
                ends = begins + row.lastingDays * Day;
                break;
            case DailyHours:
                var midnight = Midnight(now);
                begins = midnight + Seconds(row.startTime);
                ends = midnight + Seconds(row.endTime);
                break;
            default: return null;
        }
        var run = new RunningEvent(row, begins, ends);
        return now >= begins && now < run.Leaves ? run : null;
    }

    /// <summary>1 on Mondays, 7 on Sundays.</summary>
    public static long WeekdayOf(long time) => Mod(NumberOf(time) + 3, 7) + 1;

    /// <summary>The start of its Monday.</summary>
    public static long WeekOf(long time) => DayOf(time) - (WeekdayOf(time) - 1) * Day;

    /// <summary>Month and day, such as "5-5". A month that a long year has twice is named once.</summary>
    static string LunarDay(long time)
    {
        var date = DateTimeOffset.FromUnixTimeSeconds(DayOf(time) + Zone).DateTime;
        var (month, twice) = (lunar.GetMonth(date), lunar.GetLeapMonth(lunar.GetYear(date)));
        return month == twice ? "" : $"{(twice > 0 && month > twice ? month - 1 : month)}-{lunar.GetDayOfMonth(date)}";
    }

    static long Seconds(string? clock) => TimeSpan.TryParse(clock, CultureInfo.InvariantCulture, out var time) ? (long)time.TotalSeconds : 0;

    static long Mod(long value, long by) => (value % by + by) % by;
}
