using Bannerhall.Game;

namespace Bannerhall.LocalServer;

public static class Announcements
{
    /// <summary>Tells everybody something: a row of "broadcast" and the words for its marks.</summary>
    public static void Announce(this World world, int notice, params string[] words) => world.Announce(world.Players.Online, notice, words);

    /// <summary>The same for some of them.</summary>
    public static void Announce(this World world, IEnumerable<Player> listeners, int notice, params string[] words)
    {
        foreach (var player in listeners)
            player.Push(new Push11154 { noticeInfo = new()
            {
                NoticeID = (uint)notice, ParamsArray = words, NoticeContent = "", NoticeTime = (uint)world.Clock.Now
            } });
    }
}
