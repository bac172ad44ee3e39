namespace Bannerhall.LocalServer;

/// <summary>
/// How somebody grows who plays every day and never pays, as a run of tests/Year shows it. The other players are measured by him,
/// so that everybody meets his like.
/// </summary>
static class UsualPlayer
{
    static readonly (double Day, double Level)[] levels =
    [
        (1, 21), (2, 23), (4, 27), (7, 30), (14, 36), (21, 40), (30, 44), (45, 49), (60, 53), (90, 59), (120, 64), (150, 69), (180, 73), (240, 81),
        (300, 87), (365, 93), (500, 100),
    ];

    static readonly (double Level, double Power)[] powers =
    [
        (1, 280), (3, 750), (5, 1_400), (8, 3_200), (10, 4_200), (12, 5_000), (16, 7_500), (21, 15_600), (25, 32_900), (30, 52_000), (36, 103_000),
        (40, 154_000), (44, 196_000), (49, 264_000), (53, 362_000), (59, 504_000), (64, 745_000), (69, 950_000), (73, 1_090_000), (81, 1_380_000),
        (87, 1_670_000), (93, 1_950_000), (100, 2_350_000),
    ];

    static readonly (double Level, double Day)[] days = [.. levels.Select(static it => (it.Level, it.Day))];

    /// <param name="day">The server's, from 1.</param>
    public static double LevelOn(double day) => Between(levels, day);

    public static double PowerAt(double level) => Between(powers, level);

    /// <summary>The first day on which he has that level.</summary>
    public static int DayOf(uint level) => (int)Between(days, level);

    /// <summary>What a curve says there; beyond its ends what it says at them.</summary>
    public static double Between((double At, double Value)[] points, double at)
    {
        var next = Array.FindIndex(points, point => point.At >= at);
        if (next <= 0) return points[next == 0 ? 0 : ^1].Value;
        var (from, to) = (points[next - 1], points[next]);
        return from.Value + (to.Value - from.Value) * (at - from.At) / (to.At - from.At);
    }
}
