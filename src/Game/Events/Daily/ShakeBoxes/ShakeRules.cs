namespace Bannerhall.Game;

/// <summary>The periods of the day in which a box may be shaken out, once in each.</summary>
[Shared("the client asks again when the server lets it")]
public static class ShakeRules
{
    const int Hour = 3600;

    /// <summary>The hours at which periods begin, and the seconds of the day at which they end. The last one ends a minute early.</summary>
    static readonly (int From, int End)[] periods = [(0, 8 * Hour), (8, 12 * Hour), (12, 15 * Hour), (15, 18 * Hour), (18, 21 * Hour), (21, 24 * Hour - 60)];

    public static bool BeginsAt(int hour) => Array.Exists(periods, period => period.From == hour);

    /// <summary>The period that a server time lies in, in server seconds.</summary>
    public static (long Begins, long Ends) PeriodOf(long time)
    {
        var midnight = GameDay.Midnight(time);
        var (from, end) = periods.Last(period => period.From * Hour <= time - midnight);
        return (midnight + from * Hour, midnight + end);
    }

    /// <summary>The last minute of the day belongs to no period: there are no boxes.</summary>
    public static bool IsBreak(long time) => time >= PeriodOf(time).Ends;
}
