using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// How strong the enemies of each chapter are: so many times what their rows in "monsters" say. Whoever uses the same
/// enemies elsewhere follows, from elite places to the tower. tests/Year/README.md tells how to tune it.
/// </summary>
public static class EnemyStrength
{
    static readonly float[] chapters = [1, 1, 1, 1, 1, 1, 1, 1, 1, 1];

    const int FirstEnemy = 5001, KindsOfChapter = 3, FirstBoss = 5101;
    static readonly string[] scaled = ["attack", "hp", "phy_def", "mag_def", "attack_growup", "hp_growup", "phydef_growup", "magdef_growup"];

    public static void Apply(TableSet tables)
    {
        var monsters = tables.Of<JSCMonstersCfg>();
        int[] columns = [.. scaled.Select(monsters.Position)];
        foreach (var cells in monsters.Rows)
        {
            if (Of((int)cells[0]) is not (not 1 and var times)) continue;
            foreach (var column in columns) cells[column] = cells[column] is int whole ? (int)MathF.Round(whole * times) : (float)cells[column] * times;
        }
    }

    static float Of(int monster)
    {
        var chapter = monster >= FirstBoss ? monster - FirstBoss : monster >= FirstEnemy ? (monster - FirstEnemy) / KindsOfChapter : -1;
        return chapter >= 0 && chapter < chapters.Length ? chapters[chapter] : 1;
    }
}
