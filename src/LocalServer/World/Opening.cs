using System.Globalization;

namespace Bannerhall.LocalServer;

/// <summary>When the server was opened. Everybody else's strength, the events and the rankings hang on it.</summary>
sealed class Opening
{
    /// <summary>No server is older than the game: a clock that says so has lost its battery.</summary>
    static readonly DateTimeOffset gameBegan = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);

    /// <summary>Not a number of seconds: those are put right in a document from a wrong clock, and this day must never move.</summary>
    public DateTimeOffset? At { get; set; }

    /// <summary>The day on which the server was last started, so that one can tell whether anything would be lost.</summary>
    public int Day { get; set; }

    /// <param name="now">By the machine's clock, which may be wrong.</param>
    /// <param name="formerFile">Where earlier versions kept the day.</param>
    /// <returns>The opening in seconds since 1970.</returns>
    public long Since(long now, string formerFile)
    {
        if (now < gameBegan.ToUnixTimeSeconds()) return At?.ToUnixTimeSeconds() ?? now;
        if (At < gameBegan) At = null;
        At ??= Former(formerFile);
        if (At is { } known && known.ToUnixTimeSeconds() > now && Day <= 1) At = null;      // opened by a clock that was ahead
        At ??= DateTimeOffset.FromUnixTimeSeconds(now);
        Day = Math.Max(Day, EventCalendar.DaysSince(At.Value.ToUnixTimeSeconds(), now));
        return At.Value.ToUnixTimeSeconds();
    }

    static DateTimeOffset? Former(string file) =>
        File.Exists(file) && long.TryParse(File.ReadAllText(file), CultureInfo.InvariantCulture, out var seconds) ? DateTimeOffset.FromUnixTimeSeconds(seconds) : null;
}
