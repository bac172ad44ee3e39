using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>A run of an event pays what players haven't fetched when it leaves, so it has to leave before the next one begins.</summary>
static class EventRuns
{
    const int SinceOpening = 2, Weekly = 3, Week = 7;      // of enableType

    /// <exception cref="ContentException">What players have earned in an event would be lost.</exception>
    public static void Check(TableSet set)
    {
        foreach (var row in set.Rows<JSCActivityCfg>())
        {
            var (days, again) = (row.lastingDays + row.showDays, row.enableType == Weekly ? Math.Max(row.limitDays, Week) : row.limitDays);
            if (row.enableType is SinceOpening or Weekly && again > 0 && days > again)
                throw set.Of<JSCActivityCfg>().PlaceOf(row.id)
                    .Error($"{row.name} ({row.id}) is there for {days} days and begins anew after {again} (lastingDays and showDays, limitDays)");
        }
    }
}
