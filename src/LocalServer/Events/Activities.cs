using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Keeps the clients up to date on what runs.</summary>
sealed class Activities : Feature
{
    const int SecondsBetweenLooks = 10;

    long lookedAt;

    public override void Greet(Player player)
    {
        player.TellEvents(World, isNew: true);
        Always(1, Look);
    }

    public override void BeginDay(Player player)
    {
        World.Features.OfType<EventRankings>().Single().PayOut(player);      // before new runs take the place of those that have ended
        foreach (var run in player.EventsOfLastDay(World))
            if (run.Type == ActitityType.HHQD) World.Features.OfType<CountedRewards>().Single().KeepLuxury(player, run);
            else if (run.Type is ActitityType.DLJL or ActitityType.NationalWelfare) World.Features.OfType<CountedRewards>().Single().KeepLogin(player, run);
            else if (run.Type == ActitityType.XECZ) World.Features.OfType<Spending>().Single().KeepSmall(player, run);
        player.Events.ThisMorning = new(player.Events.Done);
        foreach (var record in player.Events.Records.Values) record.TakenToday.Clear();
        if (player.IsOnline) player.TellEvents(World);
    }

    /// <summary>"weekday 6" moves the clock on to Saturday, unless it is one, and "event 38 35" to a day on which these two can be played.</summary>
    public override bool Command(Player player, string word, uint[] numbers)
    {
        const int year = 366;
        Func<bool>? isThere = word switch
        {
            "weekday" when numbers[0] is >= 1 and <= 7 => () => GameDay.WeekdayOf(Now) == numbers[0],
            "event" => () => numbers.All(id => EventCalendar.At(Now, World).Any(run => run.Id == id && Now < run.Ends)),
            _ => null,
        };
        for (var days = 0; isThere != null && days < year; days++, World.Clock.Advance(TimeSpan.FromDays(1)))
            if (isThere()) return true;
        return false;
    }

    [Route]
    Response12697 See(Request12697 ask, Player player)
    {
        player.RecordOf(player.Running(ask.activityID, World)).IsSeen = true;
        return new();
    }

    void Look()
    {
        // When a day has begun, clients ask within seconds for all that they know to run: by then they must have heard what has ended.
        if (GameDay.Of(Now) == GameDay.Of(lookedAt) && Math.Abs(Now - lookedAt) < SecondsBetweenLooks) return;
        lookedAt = Now;
        foreach (var player in World.Players.Online)
        {
            player.BeginDay(World);      // runs are told by the day on which they begin
            player.TellEvents(World);
        }
    }
}
