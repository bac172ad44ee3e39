using System.Numerics;
using Bannerhall.Game;
using static Bannerhall.Game.TopTenManager.TopTenOpenType;

namespace Bannerhall.LocalServer;

/// <summary>The phases of a week: points until Saturday, the finals on Sunday evening. Days begin at five.</summary>
public sealed record TopTenWeek(long Begins)
{
    const int Minute = 60, SundayEvening = (6 * 24 + 13) * 60, Round = 50, Break = 10;

    /// <summary>When each phase ends, in minutes of the week.</summary>
    static readonly int[] ends =
    [
        0, 6 * 24 * 60, SundayEvening, SundayEvening + Round, SundayEvening + Round + Break, SundayEvening + 2 * Round + Break,
        SundayEvening + 2 * (Round + Break),
        SundayEvening + 3 * Round + 2 * Break, SundayEvening + 3 * (Round + Break), SundayEvening + 4 * Round + 3 * Break, 7 * 24 * 60,
    ];

    public static TopTenWeek At(long now) => new(GameDay.WeekOf(now));

    public int PhaseAt(long now) => Math.Max((int)StateSortBgn, Array.FindIndex(ends, end => now < Begins + end * Minute));
    public long EndOf(int phase) => Begins + ends[phase] * Minute;

    /// <summary>Robots fight all week: who is stronger wins more, and some luck comes to it.</summary>
    /// <param name="strength">From 1 for the strongest of the field down to 0.</param>
    public int PointsOf(Robot robot, double strength, long now)
    {
        const int most = 900, steps = 1000;
        const double shareOfLuck = 0.15;
        var luck = BitOperations.Crc32C(robot.Id, (uint)(Begins / GameDay.Length)) % steps / (double)steps;
        return (int)(most * (strength * (1 - shareOfLuck) + luck * shareOfLuck)
            * Math.Clamp((now - Begins) / (double)(EndOf((int)StateSortBgn) - Begins), 0, 1));
    }
}

/// <summary>The contest of this week, for everybody.</summary>
public sealed class TopTenContest
{
    public long Week { get; set; }

    /// <summary>Players with their points; robots need no book.</summary>
    public Dictionary<uint, int> Points { get; set; } = [];

    /// <summary>In the order of the bracket; empty until the points are closed.</summary>
    public List<TopTenFinalist> Finalists { get; set; } = [];

    /// <summary>Stages of the finals that are decided.</summary>
    public int Decided { get; set; }
    public bool IsPaid { get; set; }
    public List<TopTenBet> Bets { get; set; } = [];
}

public sealed class TopTenFinalist
{
    public uint Id { get; set; }

    /// <summary>Stages won.</summary>
    public int Level { get; set; }
    public bool IsOut { get; set; }
    public int Attacks { get; set; }
}

public sealed class TopTenBet
{
    public uint Player { get; set; }
    public int Stage { get; set; }

    /// <summary>The place in the bracket, from 1.</summary>
    public int On { get; set; }
}

public sealed class TopTenState
{
    public uint Fights { get; set; }

    /// <summary>Whom the player fights now, and what for; 0 for nobody.</summary>
    public uint Rival { get; set; }
    public int Kind { get; set; }

    /// <summary>That fight was entered, and is counted.</summary>
    public bool HasBegun { get; set; }

    /// <summary>The latest first.</summary>
    public List<TopTenFight> Log { get; set; } = [];
}

public sealed class TopTenFight
{
    public uint Rival { get; set; }
    public int Kind { get; set; }
    public bool IsWon { get; set; }
    public int Points { get; set; }
    public long At { get; set; }
}

partial class Player
{
    public TopTenState TopTen { get; set; } = new();
}
