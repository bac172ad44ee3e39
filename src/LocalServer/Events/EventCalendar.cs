using System.Globalization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>When the rows of the activity table run; the table's head tells what its columns mean.</summary>
public static class EventCalendar
{
    const long Always = 3650 * GameDay.Length;
    public const int Ever = 1;
    internal const int SinceOpening = 2;
    const int Weekly = 3, Festival = 4, DailyHours = 5;
    static readonly ChineseLunisolarCalendar lunar = new();

    public static IEnumerable<RunningEvent> At(long now, World world) => At(now, world.Tables.All<JSCActivityCfg>().Values, world.OpenedAt);

    public static IEnumerable<RunningEvent> At(long now, IEnumerable<JSCActivityCfg> rows, long openedAt) =>
        rows.Where(static row => row.closeOrNot == 0).Select(row => RunOf(row, now, openedAt)).OfType<RunningEvent>();

    /// <summary>What ran at a moment that is over, though its row may have been closed since.</summary>
    public static IEnumerable<RunningEvent> Then(long moment, World world) =>
        world.Tables.All<JSCActivityCfg>().Values.Select(row => RunOf(row, moment, world.OpenedAt)).OfType<RunningEvent>();

    /// <summary>The run that began at a time, however long it is over, and whatever the table says by now about when others begin.</summary>
    /// <param name="days">How long it ran, when the table may say something else by now.</param>
    public static RunningEvent? Began(int activity, long at, World world, int days = 0) => world.Tables.Find<JSCActivityCfg>(activity) is { } row
        ? new(row, at, at + (row.enableType == Ever ? Always : (days > 0 ? days : row.lastingDays) * GameDay.Length)) : null;

    static RunningEvent? RunOf(JSCActivityCfg row, long now, long openedAt)
    {
        if (row.enableType is Weekly or Festival && !Opening.IsPossible(now)) return null;      // else it would take the place of the one he is in
        long begins, ends;
        switch (row.enableType)
        {
            case Ever:
                begins = GameDay.Of(openedAt);
                ends = begins + Always;
                break;
            case SinceOpening:
                begins = GameDay.Of(openedAt) + row.lastingStartDays * GameDay.Length;
                // Some come back after so many days.
                if (row.limitDays > 0 && now > begins) begins += (now - begins) / (row.limitDays * GameDay.Length) * row.limitDays * GameDay.Length;
                ends = begins + row.lastingDays * GameDay.Length;
                break;
            case Weekly:
                var (first, period) = (GameDay.WeekOf(openedAt) + (row.lastingStartDays - 1) * GameDay.Length, Math.Max(row.limitDays, 7) * GameDay.Length);
                begins = now - ((now - first) % period + period) % period;      // the last one may still be shown
                ends = begins + row.lastingDays * GameDay.Length;
                break;
            case Festival:
                var back = Enumerable.Range(0, row.lastingDays + row.showDays)
                    .FirstOrDefault(back => LunarDay(now - back * GameDay.Length) == row.startTime, -1);
                if (back < 0) return null;
                begins = GameDay.Of(now) - back * GameDay.Length;
                ends = begins + row.lastingDays * GameDay.Length;
                break;
            case DailyHours:
                var midnight = GameDay.Midnight(now);
                begins = midnight + Seconds(row.startTime);
                ends = midnight + Seconds(row.endTime);
                break;
            default: return null;
        }
        var run = new RunningEvent(row, begins, ends);
        return now >= begins && now < run.Leaves ? run : null;
    }

    /// <summary>Month and day, such as "5-5". A month that a long year has twice is named once.</summary>
    static string LunarDay(long time)
    {
        var date = DateTimeOffset.FromUnixTimeSeconds(GameDay.Of(time) + GameDay.Zone).DateTime;
        var (month, twice) = (lunar.GetMonth(date), lunar.GetLeapMonth(lunar.GetYear(date)));
        return month == twice ? "" : $"{(twice > 0 && month > twice ? month - 1 : month)}-{lunar.GetDayOfMonth(date)}";
    }

    static long Seconds(string? clock) => TimeSpan.TryParse(clock, CultureInfo.InvariantCulture, out var time) ? (long)time.TotalSeconds : 0;
}
