namespace Bannerhall.Game;

/// <summary>
/// The game's days and weeks, which begin at five in the morning, UTC+8. All times are the server's seconds. <see cref="DateUtil"/> reads the clock and
/// the calendar, whose days begin at midnight.
/// </summary>
[Shared("both sides live by one calendar")]
public static class GameDay
{
    public const long Length = 86400, Zone = 8 * 3600;

    /// <summary>That many seconds after midnight.</summary>
    public const int Begins = 5 * 3600;

    /// <summary>The start of the day that a time belongs to.</summary>
    public static long Of(long time) => time - Mod(time + Zone - Begins, Length);

    /// <summary>Numbers the days, and tells when one began.</summary>
    public static long NumberOf(long time) => (Of(time) + Zone) / Length;
    public static long BeginOf(long number) => number * Length - Zone + Begins;

    /// <summary>Days since a time's day, 1 on that day itself.</summary>
    public static int DaysSince(long time, long now) => (int)((Of(now) - Of(time)) / Length) + 1;

    /// <summary>1 on Mondays, 7 on Sundays.</summary>
    public static long WeekdayOf(long time) => Mod(NumberOf(time) + 3, 7) + 1;

    /// <summary>The start of its Monday.</summary>
    public static long WeekOf(long time) => Of(time) - (WeekdayOf(time) - 1) * Length;

    /// <summary>The last midnight before a time, for what begins by the clock.</summary>
    public static long Midnight(long time) => time - Mod(time + Zone, Length);

    static long Mod(long value, long by) => (value % by + by) % by;
}
