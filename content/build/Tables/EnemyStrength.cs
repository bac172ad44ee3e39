using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// How strong the enemies of each chapter are: so many times what their rows in "monsters" say. Elite places, the tower and
/// the large bosses use them too and follow. Battles that mix the chapters name the plain ones, whose ids are higher by
/// <see cref="Plain"/>. tests/Year/README.md tells how to tune it.
/// </summary>
public static class EnemyStrength
{
    public static readonly float[] Chapters = [1, 1.5f, 1.75f, 2.6f, 4.2f, 8.2f, 19, 26, 45, 49];

    /// <summary>5401 is 5001 as its row says.</summary>
    public const int Plain = 400;

    const int FirstEnemy = 5001, KindsOfChapter = 3, FirstBoss = 5101;
    static readonly string[] scaled = ["attack", "hp", "phy_def", "mag_def", "attack_growup", "hp_growup", "phydef_growup", "magdef_growup"];

    public static void Apply(TableSet tables)
    {
        var monsters = tables.Of<JSCMonstersCfg>();
        int[] columns = [.. scaled.Select(monsters.Position)];
        foreach (var cells in monsters.Rows.ToList())
        {
            if (Of((int)cells[0]) is not { } times) continue;
            monsters.Add([(int)cells[0] + Plain, .. cells[1..]], new Place(nameof(EnemyStrength), 1, 1));
            foreach (var column in columns) cells[column] = cells[column] is int whole ? (object)(int)MathF.Round(whole * times) : (float)cells[column] * times;
        }
    }

    /// <summary>Null for those who belong to no chapter.</summary>
    static float? Of(int monster) => monster switch
    {
        >= FirstEnemy when monster < FirstEnemy + KindsOfChapter * Chapters.Length => Chapters[(monster - FirstEnemy) / KindsOfChapter],
        >= FirstBoss when monster < FirstBoss + Chapters.Length => Chapters[monster - FirstBoss],
        _ => null,
    };
}
