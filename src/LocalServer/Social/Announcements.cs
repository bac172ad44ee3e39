using System.Globalization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>What runs over everybody's screen. The constants are rows of "broadcast" that more than one feature tells.</summary>
public static class Announcements
{
    public const int NewStar = 2, ArenaPlace = 3, TowerFloor = 4, NewOffice = 10;

    /// <summary>What is news of somebody: a star, a place, a floor from here on, an office down to here.</summary>
    public const uint FirstStar = 5, LastPlace = 100, FirstFloor = 10, LastOffice = 6;

    /// <summary>Tells everybody something: a row of "broadcast" and the words for its marks.</summary>
    public static void Announce(this World world, int notice, params string[] words) => world.Announce(world.Players.Online, notice, words);

    /// <summary>The same for some of them.</summary>
    public static void Announce(this World world, IEnumerable<Player> listeners, int notice, params string[] words)
    {
        foreach (var player in listeners)
            player.Push(new Push11154 { noticeInfo = new()
            {
                NoticeType = (uint)notice, NoticeID = (uint)notice, ParamsArray = words, NoticeContent = "", NoticeTime = (uint)world.Clock.Now
            } });
    }
}

/// <summary>Says the lines of "loopBroadcast", each at its hours and again and again.</summary>
sealed class TownCrier : Feature
{
    const int Line = 32, Round = 15;

    readonly Dictionary<int, long> said = [];

    public override void Greet(Player player) => Always(Round, () =>
    {
        var time = TimeSpan.FromSeconds(Now - GameDay.Midnight(Now));
        foreach (var row in World.Tables.All<JSCLoopBroadcastCfg>().Values)
        {
            if (time < Hour(row.startTime) || time > Hour(row.endTime) || Math.Abs(Now - said.GetValueOrDefault(row.id)) < row.frequency) continue;
            said[row.id] = Now;
            World.Announce(Line, row.content);
        }
    });

    static TimeSpan Hour(string text) => TimeSpan.Parse(text, CultureInfo.InvariantCulture);
}
