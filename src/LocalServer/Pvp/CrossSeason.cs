using System.Numerics;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>A season of the arena between servers: from Tuesday to the next Monday, which is for settling.</summary>
public sealed record CrossSeason(long Begins, long Ends)
{
    const uint FirstScore = 1000;

    /// <summary>The season of this week.</summary>
    public static CrossSeason At(long now)
    {
        var monday = GameDay.WeekOf(now);
        return new(monday + GameDay.Length, monday + 7 * GameDay.Length);
    }

    public bool IsOpen(long now) => now >= Begins && now < Ends;

    public static uint BeginnersScore => FirstScore;

    /// <summary>Robots fight all week, some with more luck than others.</summary>
    public uint ScoreOf(Robot robot, long now)
    {
        const int worst = -60, best = 480, steps = 1000;
        var luck = BitOperations.Crc32C(robot.Id, (uint)(Begins / GameDay.Length)) % steps;
        var passed = Math.Clamp((now - Begins) / (double)(Ends - Begins), 0, 1);
        return (uint)(FirstScore + (worst + (best - worst) * (double)luck / steps) * passed);
    }
}

/// <summary>The players of this server who take part, by their ids.</summary>
public sealed class CrossEntrants
{
    public Dictionary<uint, CrossEntrant> Players { get; set; } = [];
}

public sealed class CrossEntrant
{
    /// <summary>The season's beginning.</summary>
    public long Season { get; set; }
    public uint Tier { get; set; }
    public uint Score { get; set; }
}

/// <summary>The people of other servers, in tiers by their levels.</summary>
sealed class CrossField(World world, Robots robots)
{
    const int FirstLevel = 50, MostPlaces = 7;
    const uint Servers = 8;

    /// <summary>This server.</summary>
    public const uint Home = 1;

    readonly uint[][] tiers = Split([.. robots.Strangers.Where(static robot => robot.Level >= FirstLevel).Select(static robot => robot.Id)],
        Math.Max(1, world.Tables.All<JSCCrosspvpRankCfg>().Count));

    public uint Tiers => (uint)tiers.Length;
    public static uint[] ServerIds => [.. Enumerable.Range(1, (int)Servers).Select(static id => (uint)id)];

    public static uint ServerOf(Robot robot) => Robots.IsStranger(robot) ? Home + 1 + robot.Id % (Servers - 1) : Home;
    public static string NameOf(uint server) => $"{server}区";

    public Robot[] Of(uint tier) => tier >= 1 && tier <= Tiers ? [.. tiers[tier - 1].Select(robots.Find).OfType<Robot>()] : [];

    /// <summary>Where somebody of such power belongs. Nobody begins at the top.</summary>
    public uint TierFor(uint power) => (uint)Math.Clamp(Array.FindIndex(tiers, tier => tier.Length > 0
        && power <= tier.Max(id => robots.Find(id)!.Power)) is >= 0 and var at ? at + 1 : tiers.Length, 1, Math.Max(1, tiers.Length - 1));

    /// <summary>Whether a place of a team is open at a level. The setting has "place,level,open" for each.</summary>
    public bool IsOpen(uint place, uint level)
    {
        var rows = world.SettingText(Config.cross_arena_places).Split(';').Select(static entry => entry.Split(','));
        return place is >= 1 and <= MostPlaces && !rows.Any(row => row is [var number, var needed, var isOpen] && number == $"{place}"
            && (isOpen == "0" || int.Parse(needed) > level));
    }

    public int PlacesAt(uint level) => Enumerable.Range(1, MostPlaces).Count(place => IsOpen((uint)place, level));

    /// <summary>A robot's two teams, as large as its level allows.</summary>
    public RobotHero[][] TeamsOf(Robot robot)
    {
        var size = PlacesAt(robot.Level);
        var all = robots.TeamOf(robot, 2 * size);
        return [all[..Math.Min(size, all.Length)], all[Math.Min(size, all.Length)..]];
    }

    static uint[][] Split(uint[] all, int parts) => [.. Enumerable.Range(0, parts)
        .Select(part => all[(part * all.Length / parts)..((part + 1) * all.Length / parts)])];
}
