using System.Globalization;
using System.Text.Json.Serialization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>When the server was opened. Everybody else's strength, the events and the rankings hang on it.</summary>
sealed class Opening
{
    /// <summary>No server is older than the game: a clock that says so has lost its battery.</summary>
    public static readonly DateTimeOffset GameBegan = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);

    /// <param name="now">By a clock that may have lost its battery.</param>
    public static bool IsPossible(long now) => now >= GameBegan.ToUnixTimeSeconds();

    /// <summary>No clock is so many days behind: an opening further ahead is that of a clock that was.</summary>
    const int FarthestAhead = 3650;

    /// <summary>
    /// Days after which a clock is believed that says that the opening is still to come; and after how many it is no rest of the player but another error.
    /// </summary>
    const int DaysToBelieve = 2, LongestRest = 30;

    /// <summary>Not a number of seconds: those are put right in a document from a wrong clock, and this day must never move.</summary>
    [JsonRequired] public DateTimeOffset? At { get; set; }

    /// <summary>The day on which the server was last started, so that one can tell whether anything would be lost.</summary>
    public int Day { get; set; }

    /// <summary>
    /// What is taken for the opening while the clock says that it is still to come: the server is as old as it was. Either this clock is behind, or the
    /// one before was ahead, which only time can tell.
    /// </summary>
    public DateTimeOffset? Meanwhile { get; set; }

    /// <param name="now">By the machine's clock, which may be wrong.</param>
    /// <param name="folder">The server's, for what else tells the day.</param>
    /// <returns>The opening in seconds since 1970.</returns>
    public long Since(long now, string folder)
    {
        if (!IsPossible(now)) return (At ?? Former(folder))?.ToUnixTimeSeconds() ?? now;
        var today = DateTimeOffset.FromUnixTimeSeconds(now);
        if (At < GameBegan || At > today.AddDays(FarthestAhead)) (At, Day) = (null, 0);
        if (At == null && Day > 0 && Day <= (today - GameBegan).TotalDays + 1) At = today.AddDays(1 - Day);
        At ??= Former(folder) ?? FirstPlayer(folder, now);
        if (At is { } known && known.ToUnixTimeSeconds() > now && Day <= 1) At = null;      // opened by a clock that was ahead
        At ??= today;
        if (At > today)
        {
            var passed = Meanwhile is { } noted ? GameDay.DaysSince(noted.ToUnixTimeSeconds(), now) - Day : -1;
            if (passed is < 0 or > LongestRest) (Meanwhile, passed) = (today.AddDays(1 - Day), 0);
            var since = Meanwhile!.Value;
            if (passed < DaysToBelieve) return since.ToUnixTimeSeconds();
            At = since;
        }
        Meanwhile = null;
        Day = Math.Max(Day, GameDay.DaysSince(At.Value.ToUnixTimeSeconds(), now));
        return At.Value.ToUnixTimeSeconds();
    }

    /// <summary>Where earlier versions kept the day.</summary>
    static DateTimeOffset? Former(string folder) =>
        Path.Combine(folder, "opened.txt") is var file && File.Exists(file)
            && long.TryParse(File.ReadAllText(file), CultureInfo.InvariantCulture, out var seconds)
            ? DateTimeOffset.FromUnixTimeSeconds(seconds) : null;

    /// <summary>When the day itself is lost: the server was opened for whoever came first.</summary>
    static DateTimeOffset? FirstPlayer(string folder, long now)
    {
        var days = PlayerStore.Glance(folder, static player => player.GetProperty(nameof(Player.CreatedAt)).GetInt64())
            .Where(time => IsPossible(time) && time <= now).ToArray();
        return days.Length == 0 ? null : DateTimeOffset.FromUnixTimeSeconds(days.Min());
    }
}
