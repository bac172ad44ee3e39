namespace Bannerhall.LocalServer;

/// <summary>
/// How somebody grows who plays every day and never pays, as a run of content/year shows it. The other players are measured by him,
/// so that everybody meets his like.
/// </summary>
static class UsualPlayer
{
    static readonly (double Day, double Level)[] levels =
    [
        (1, 23), (2, 25), (4, 28), (7, 32), (14, 37), (21, 41), (30, 44), (45, 49), (60, 53), (90, 59), (120, 64), (150, 69), (180, 73), (240, 81),
        (300, 87), (365, 93), (500, 100),
    ];

    static readonly (double Level, double Power)[] powers =
    [
        (1, 280), (3, 750), (5, 1_400), (8, 3_300), (10, 4_400), (12, 5_200), (16, 7_000), (20, 12_000), (23, 20_500), (25, 30_000), (30, 57_000),
        (32, 73_000), (37, 122_000), (41, 192_000), (44, 248_000), (49, 325_000), (53, 445_000), (59, 665_000), (65, 985_000), (69, 1_200_000),
        (74, 1_390_000), (81, 1_750_000), (87, 2_130_000), (93, 2_560_000), (100, 3_050_000),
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
