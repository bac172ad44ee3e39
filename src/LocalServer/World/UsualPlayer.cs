using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>
/// How somebody grows who plays every day and never pays. The other players are measured by him, so that everybody meets his like.
/// The numbers stand in content/tables/balance: usual_player.tsv and others.tsv.
/// </summary>
sealed class UsualPlayer
{
    readonly (double At, double Value)[] levels, days, powers;

    public UsualPlayer(TableFile tables)
    {
        var rows = tables.All<JSCUsualPlayerCfg>().Values.OrderBy(static row => row.id).ToList();
        levels = [.. rows.Where(static row => row.day > 0).Select(static row => ((double)row.day, (double)row.id))];
        days = [.. levels.Select(static it => (it.Value, it.At))];
        powers = [.. rows.Where(static row => row.power > 0).Select(static row => ((double)row.id, (double)row.power))];
        Others = tables.Find<JSCOthersCfg>(1) ?? new() { helpsInFights = "", halvesInDungeon = "" };      // without tables there are none
    }

    /// <summary>How the others compare with him.</summary>
    public JSCOthersCfg Others { get; }

    /// <param name="day">The server's, from 1.</param>
    public double LevelOn(double day) => Between(levels, day);

    public double PowerAt(double level) => Between(powers, level);

    /// <summary>The first day on which he has that level.</summary>
    public int DayOf(uint level) => (int)Between(days, level);

    /// <summary>A curve that stands in one cell: "24,60;28,100".</summary>
    public static (double At, double Value)[] Curve(string cell) => [.. Items.GetItemList(cell).Select(static it => ((double)it.id, (double)it.num))];

    /// <summary>What a curve says there; beyond its ends what it says at them.</summary>
    public static double Between((double At, double Value)[] points, double at)
    {
        if (points.Length == 0) return 0;
        var next = Array.FindIndex(points, point => point.At >= at);
        if (next <= 0) return points[next == 0 ? 0 : ^1].Value;
        var (from, to) = (points[next - 1], points[next]);
        return from.Value + (to.Value - from.Value) * (at - from.At) / (to.At - from.At);
    }
}
