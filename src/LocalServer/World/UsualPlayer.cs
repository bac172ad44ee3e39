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
        (1, 280), (3, 750), (5, 1_400), (8, 3_200), (10, 4_200), (12, 5_000), (16, 7_500), (21, 16_000), (25, 27_000), (30, 54_000), (36, 81_000),
        (40, 132_000), (44, 163_000), (49, 209_000), (53, 285_000), (59, 419_000), (64, 597_000), (69, 750_000), (73, 897_000), (81, 1_170_000),
        (87, 1_440_000), (93, 1_730_000), (100, 2_100_000),
    ];

    static readonly (double Level, double Day)[] days = [.. levels.Select(static it => (it.Level, it.Day))];

    /// <param name="day">The server's, from 1.</param>
    public static double LevelOn(double day) => Between(levels, day);

    public static double PowerAt(double level) => Between(powers, level);

    /// <summary>The first day on which he has that level.</summary>
    public static int DayOf(uint level) => (int)Between(days, level);

    static double Between((double At, double Value)[] points, double at)
    {
        var next = Array.FindIndex(points, point => point.At >= at);
        if (next <= 0) return points[next == 0 ? 0 : ^1].Value;
        var (from, to) = (points[next - 1], points[next]);
        return from.Value + (to.Value - from.Value) * (at - from.At) / (to.At - from.At);
    }
}
