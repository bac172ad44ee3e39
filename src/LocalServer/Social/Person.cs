using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>What everybody may know of somebody, whether a client or nobody plays him.</summary>
static class Person
{
    /// <summary>The player of this id; null for a robot, and for nobody.</summary>
    public static Player? Played(uint id, World world) => world.Robots.Find(id) == null && world.Players.Exists(id) ? world.Players.Get(id) : null;

    public static bool Exists(uint id, World world) => world.Robots.Find(id) != null || world.Players.Exists(id);

    public static bool IsHere(uint id, World world) => world.Robots.Find(id) is { } robot ? robot.Away(world.Clock.Now) == 0 : world.Players.See(id).IsOnline;

    public static FriendRecord Of(uint id, World world)
    {
        var now = world.Clock.Now;
        if (world.Robots.Find(id) is { } robot) return new()
        {
            roleID = id, name = robot.Name, icon = robot.Icon, lv = robot.Level, vipLv = robot.VipLevel, power = robot.Power,
            unionName = world.Shared<Alliances>().NameFor(robot),
            lastLogin = robot.Away(now), online = robot.Away(now) == 0 ? 1u : 0,
        };
        var player = world.Players.See(id);
        return new()
        {
            roleID = id, name = player.Name, icon = player.Icon, lv = player.Level, vipLv = player.VipLevel, power = player.Power,
            unionName = player.AllianceIn(world)?.Name ?? "",
            online = player.IsOnline ? 1u : 0, lastLogin = (uint)Math.Max(0, now - Math.Max(player.LastLoginAt, player.LeftAt)),
        };
    }
}
