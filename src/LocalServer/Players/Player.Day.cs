using System.Text.Json.Serialization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

// The player's day, which begins at five in the morning.
partial class Player
{
    public long CampaignDay { get; set; }

    /// <summary>The latest day that has begun for him. It lies ahead when the clock was put back.</summary>
    public long LatestDay { get; set; }

    /// <summary>How many days have ended since the player was here.</summary>
    [JsonIgnore] internal int DaysPassed { get; private set; }

    /// <summary>
    /// Whole days that have ended without him, for features that pay for each in their BeginDay. None comes twice within weeks of a clock that was ahead.
    /// </summary>
    [JsonIgnore] internal int DaysMissed { get; private set; }

    /// <summary>Numbers the days, which begin at five in the morning.</summary>
    public static long Today(World world) => GameDay.NumberOf(world.Clock.Now);

    /// <summary>The day that has ended for the player, for features in their BeginDay.</summary>
    internal long LastDay(World world) => Today(world) - DaysPassed;

    /// <summary>Seconds since the day began.</summary>
    public static long SinceDayBegan(World world) => world.Clock.Now - GameDay.Of(world.Clock.Now);

    /// <summary>
    /// Gives back what is counted by the day, and tells the client. Every route finds it done (<see cref="RouteTable.Answer"/>); only what goes on
    /// by itself, or for somebody else, asks for it.
    /// </summary>
    public void BeginDay(World world)
    {
        var today = Today(world);
        if (CampaignDay == today) return;
        world.Watched(this);
        EventCalendar.Note(world);
        DaysPassed = CampaignDay == 0 ? 1 : (int)(today - CampaignDay);
        DaysMissed = CampaignDay == 0 ? 0 : (int)Math.Max(0, today - Math.Max(CampaignDay, LatestDay) - 1);
        (CampaignDay, LatestDay) = (today, Math.Max(today, LatestDay));
        EntriesOfKind.Clear();
        var entered = Stages.Where(static stage => stage.Value.Used > 0).Select(static stage => stage.Key).ToList();
        foreach (var stage in Stages.Values) (stage.Used, stage.Bought) = (0, 0);
        Auctions.EndDay(world);
        EndEvents(world);      // before anybody begins their next runs
        world.Routes.DoEach(nameof(Feature.BeginDay), this, feature => feature.BeginDay(this));
        SendUnclaimed(world);
        if (!IsOnline) return;
        Recover(world);
        Push(Snapshot.Of(this, world));      // with the time of day, for a client whose computer has slept
        if (entered.Count > 0) PushStages(entered);
        PushDaily();
        TasksChanged(world);
        UpdateHeroes(world);
    }
}
