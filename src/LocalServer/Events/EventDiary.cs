using System.Globalization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>
/// The days on which events have really run. One that has begun keeps them, whatever an update makes of its row: that tells when others begin. So nobody
/// loses what he has done in it, and nobody does it twice.
/// </summary>
sealed class EventDiary
{
    /// <summary>After so many days nobody comes back for what he has earned.</summary>
    const int Kept = 400;

    /// <summary>By activity, one run after the other.</summary>
    public Dictionary<int, List<DaysOfRun>> Runs { get; set; } = [];

    /// <param name="since">The server's opening: a clock that was behind for a day has had runs before it.</param>
    public bool Knows(int activity, long since) => Runs.GetValueOrDefault(activity)?.Exists(run => run.Begins >= since) == true;

    /// <summary>The run that had a day.</summary>
    public DaysOfRun? At(int activity, long day) => LastWithin(activity, day, day + 1);

    /// <summary>The latest run that had one of some days.</summary>
    public DaysOfRun? LastWithin(int activity, long begins, long ends)
    {
        if (!Runs.TryGetValue(activity, out var runs)) return null;
        for (var i = runs.Count - 1; i >= 0 && runs[i].Leaves > begins; i--)
            if (runs[i].Begins < ends) return runs[i];
        return null;
    }

    public void Add(RunningEvent run)
    {
        var ends = GameDay.NumberOf(run.Ends);
        RunsOf(run.Row.id).Add(new(GameDay.NumberOf(run.Begins), ends, GameDay.NumberOf(run.Leaves), ends - run.Row.lastingDays));
    }

    /// <summary>
    /// Servers before this one kept no diary. The documents of their players tell when each run began that these were in, and most of them how long it
    /// was to last.
    /// </summary>
    public void LearnFrom(string folder, TableFile tables)
    {
        var known = PlayerStore.Glance(folder, static player => player.GetProperty(nameof(Player.Events)).GetProperty(nameof(EventsState.Records))
            .EnumerateObject().Select(static it => (
                Activity: int.Parse(it.Name, CultureInfo.InvariantCulture),
                Begins: GameDay.NumberOf(it.Value.GetProperty(nameof(RunRecord.Begins)).GetInt64()),
                Days: it.Value.TryGetProperty("Days", out var days) ? days.GetInt32() : 0)).ToList());
        // Where an update had moved one, who was away still has its former beginning.
        foreach (var (activity, begins, days) in known.SelectMany(static it => it).OrderByDescending(static it => (it.Begins, it.Days)))
        {
            if (tables.Find<JSCActivityCfg>(activity) is not { } row || !EventCalendar.HasDays(row)) continue;
            var ends = begins + (days > 0 ? days : row.lastingDays);
            if (LastWithin(activity, begins, ends) == null) RunsOf(activity).Insert(0, new(begins, ends, ends + row.showDays, Due: begins));
        }
    }

    /// <summary>The server starts, perhaps with other tables. Only how long a run lasts changes while it is under way; it ends with this day at the earliest.</summary>
    public void Follow(TableFile tables, long now)
    {
        if (!Opening.IsPossible(now)) return;
        var (today, tomorrow) = (GameDay.NumberOf(now), GameDay.NumberOf(now) + 1);
        foreach (var (activity, runs) in Runs)
        {
            runs.RemoveAll(run => run.Begins > today || run.Leaves < today - Kept);      // some were noted by a clock that was ahead
            if (runs is not [.., var last] || last.Leaves <= today || tables.Find<JSCActivityCfg>(activity) is not { } row) continue;
            var ends = last.Ends <= today ? last.Ends : Math.Max(last.Due + row.lastingDays, tomorrow);
            runs[^1] = last with { Ends = ends, Leaves = Math.Max(ends + row.showDays, tomorrow) };
        }
    }

    List<DaysOfRun> RunsOf(int activity) => Runs.TryGetValue(activity, out var runs) ? runs : Runs[activity] = [];
}

/// <summary>Numbers of days: no clock that is put right moves them.</summary>
/// <param name="Ends">The first day on which it can't be played any more.</param>
/// <param name="Leaves">The first one on which it isn't even shown.</param>
/// <param name="Due">When it should have begun. It has waited until the one before was over, and is shorter by that.</param>
public sealed record DaysOfRun(long Begins, long Ends, long Leaves, long Due);
