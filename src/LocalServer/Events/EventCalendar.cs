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

    /// <summary>What runs now.</summary>
    public static IEnumerable<RunningEvent> At(long now, World world) => Then(now, world).Where(static run => run.Row.closeOrNot == 0);

    /// <summary>What ran at a moment, also where the row has been closed since.</summary>
    public static IEnumerable<RunningEvent> Then(long moment, World world) => world.Tables.All<JSCActivityCfg>().Values
        .Where(row => row.closeOrNot == 0 || world.EventDiary.At(row.id, GameDay.NumberOf(moment)) != null)
        .Select(row => RunOf(row, moment, world)).OfType<RunningEvent>();

    /// <summary>The run that began at a time, however long it is over.</summary>
    public static RunningEvent? Began(int activity, long at, World world) => world.Tables.Find<JSCActivityCfg>(activity) is not { } row ? null
        : RunOf(row, at, world) is { } run && run.Begins == at ? run
        : Lasting(row, at, row.enableType == Ever ? Always : row.lastingDays * GameDay.Length);

    /// <summary>Somebody is there: from now on what runs keeps its days.</summary>
    public static void Note(World world)
    {
        foreach (var run in At(world.Clock.Now, world).Where(static run => HasDays(run.Row)).ToList())
            if (world.EventDiary.At(run.Row.id, GameDay.NumberOf(run.Begins)) == null) world.Shared<EventDiary>().Add(run);
    }

    /// <summary>Whether it begins on one day and ends on another.</summary>
    internal static bool HasDays(JSCActivityCfg row) => row.enableType is SinceOpening or Weekly or Festival;

    /// <summary>What the diary says of a moment holds; the table tells the rest.</summary>
    static RunningEvent? RunOf(JSCActivityCfg row, long moment, World world)
    {
        if (world.EventDiary.At(row.id, GameDay.NumberOf(moment)) is { } known)
            return new(row, GameDay.BeginOf(known.Begins), GameDay.BeginOf(known.Ends), GameDay.BeginOf(known.Leaves));
        if (ByTable(row, moment, world.OpenedAt) is not { } run) return null;
        if (run is { ComesOnce: true, HasEnd: true } && world.EventDiary.Knows(row.id, since: GameDay.NumberOf(world.OpenedAt))) return null;
        if (world.EventDiary.LastWithin(row.id, GameDay.NumberOf(run.Begins), GameDay.NumberOf(run.Leaves)) is not { } former) return run;
        // An update has moved it into one that still ran. It begins when that is over, or not at all if half of it would be gone.
        var free = GameDay.BeginOf(former.Leaves);
        return moment >= free && 2 * (free - run.Begins) < run.Leaves - run.Begins ? run with { Begins = free } : null;
    }

    static RunningEvent Lasting(JSCActivityCfg row, long begins, long lasts) => new(row, begins, begins + lasts, begins + lasts + row.showDays * GameDay.Length);

    /// <summary>As on a server where nothing has begun yet.</summary>
    internal static RunningEvent? ByTable(JSCActivityCfg row, long now, long openedAt)
    {
        // The clock has lost its battery: a run by it would take the place of the one he is in.
        if (row.enableType is Weekly or Festival && now < GameDay.WeekOf(openedAt)) return null;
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
        var run = Lasting(row, begins, ends - begins);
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
