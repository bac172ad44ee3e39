using System.Collections;
using System.Text.Json.Serialization.Metadata;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>For times that lie weeks ahead by a right clock as well, because somebody has paid for them or earned them.</summary>
[AttributeUsage(AttributeTargets.Property)]
sealed class LastsForWeeksAttribute : Attribute;

/// <summary>For the beginning of an event, by which it is known again, and what counts in it by its time: no clock that is put right moves them.</summary>
[AttributeUsage(AttributeTargets.Property)]
sealed class NeverMovesAttribute : Attribute;

/// <summary>
/// The machine's clock was ahead, and is right again. Times that were noted meanwhile are turned back with it: else what comes back with time would
/// wait until the wrong time is reached. All saved times are longs, but for those of the chat.
/// </summary>
/// <param name="now">By the clock that is right, in seconds as all saved times.</param>
/// <param name="ahead">Seconds.</param>
sealed class WrongClock(long now, long ahead)
{
    /// <summary>Less is no error: some disks keep the local time.</summary>
    public const long Least = GameDay.Length;

    /// <summary>What ends so soon may have been begun while the clock was right.</summary>
    const long Plausible = 7 * GameDay.Length, PlausibleForWeeks = 40 * GameDay.Length;

    /// <summary>Further than that is for ever.</summary>
    const long Farthest = 100 * 365 * GameDay.Length;

    /// <summary>Where it is this clock that is wrong, by an empty battery, nobody loses what he has paid for, and nobody gets it twice.</summary>
    readonly bool isBelieved = Opening.IsPossible(now);

    /// <param name="state">A document, with all that hangs on it.</param>
    public void PutRight(object? state) => PutRight(state, Math.Min(Plausible, ahead / 2));

    long WeeksAhead => isBelieved ? Math.Max(PlausibleForWeeks, ahead / 2) : Farthest;

    void PutRight(object? state, long plausible)
    {
        switch (state)
        {
            case null or string or ValueType: return;
            case ChatRecord said:
                said.chatTime = (uint)Right(said.chatTime, plausible);
                return;
            case IDictionary map:
                foreach (var key in map.Keys.Cast<object>().ToArray())
                    if (map[key] is long time) map[key] = Right(time, plausible);
                    else PutRight(map[key], plausible);
                return;
            case IEnumerable list:
                foreach (var entry in list) PutRight(entry, plausible);
                return;
            case Player player when isBelieved:
                // Of the days to come he has been paid for as many as the longest card has; for none if he began after them.
                player.LatestDay = player.CreatedAt > now ? 0 : Math.Min(player.LatestDay, GameDay.NumberOf(now + PlausibleForWeeks));
                break;
        }
        foreach (var member in SavedJson.Options.GetTypeInfo(state.GetType()).Properties)
        {
            if (member is not { Get: { } get, Set: { } set }) continue;
            if (Has<NeverMovesAttribute>(member)) continue;
            if (get(state) is long time) set(state, Right(time, plausible));
            else PutRight(get(state), Has<LastsForWeeksAttribute>(member) ? WeeksAhead : plausible);
        }
    }

    /// <summary>A clock that begins at 1970 turns nothing back to never, which is 0.</summary>
    long Right(long time, long plausible) => time > now + plausible && time <= now + Farthest ? Math.Max(1, time - ahead) : time;

    static bool Has<T>(JsonPropertyInfo member) where T : Attribute => member.AttributeProvider?.IsDefined(typeof(T), inherit: true) == true;
}
