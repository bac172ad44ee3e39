using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// How strong the enemies of each chapter are: so many times what their rows in "monsters" say. Elite places, the tower and
/// the large bosses use them too and follow. Battles that mix the chapters name the plain ones, whose ids are higher by
/// <see cref="Plain"/>. content/year/README.md tells how to tune it.
/// </summary>
public static class EnemyStrength
{
    public static readonly float[] Chapters = [1, 1.5f, 1.9f, 2.1f, 2.1f, 9.2f, 25, 38.5f, 67.6f, 88];

    /// <summary>5401 is 5001 as its row says.</summary>
    public const int Plain = 400;

    /// <summary>Robbers with purses, by the difficulty of their challenge. Each has rows of its own, made from those of the first.</summary>
    static readonly float[] robbers = [1, 3.9f, 7, 12.5f, 15.5f];

    /// <summary>The bosses of the other daily challenges, by difficulty.</summary>
    static readonly float[] dailyBosses = [1.8f, 6.3f, 15.8f, 24.6f, 39];

    /// <summary>
    /// The opponents of the trial grounds, floor by floor: so many times what their plain rows say. Each floor has rows of its own, so that a floor
    /// asks for a fifth more than the one below it.
    /// </summary>
    public static readonly float[] Floors =
    [
        5.09f, 5.64f, 6.74f, 6.3f, 7.07f, 9.22f, 10.6f, 12.2f, 13.7f, 15.1f, 17.1f, 19.4f, 16.3f, 18.9f, 22.1f,
        19.1f, 21.7f, 24.9f, 32.6f, 37.8f, 43.6f, 44.1f, 51.5f, 63.9f, 82.1f, 94.6f, 110, 116, 123, 123,
    ];

    const int FirstRobber = 5031, FirstOfTrials = 6001, FightersOfFloor = 4;
    const int FirstEnemy = 5001, KindsOfChapter = 3, FirstBoss = 5101, FirstLeader = 5641, FirstDailyBoss = 5111;

    /// <summary>The chapters of those who stand beside the ordinary enemies, friends too.</summary>
    static readonly Dictionary<int, int> company = new()
    {
        [5611] = 3, [5612] = 10, [5621] = 2, [5622] = 6, [5623] = 7, [5631] = 3, [5632] = 2, [5633] = 3, [5634] = 3,
    };

    /// <summary>The sixth chapter is much harder than the fifth. Drowned men of half their later strength hold its first stages.</summary>
    const int Drowned = 5016, FreshlyDrowned = 5816;
    const float Fresh = 0.5f;

    static readonly string[] scaled = ["attack", "hp", "phy_def", "mag_def", "attack_growup", "hp_growup", "phydef_growup", "magdef_growup"];

    public static void Apply(TableSet tables)
    {
        var monsters = tables.Of<JSCMonstersCfg>();
        int[] columns = [.. scaled.Select(monsters.Position)];
        Train(tables, monsters.Rows.ToDictionary(static cells => (int)cells[0], static cells => (object[])[.. cells]));
        foreach (var cells in monsters.Rows.ToList())
        {
            if ((int)cells[0] is >= FirstRobber and < FirstRobber + KindsOfChapter)
                for (var difficulty = 1; difficulty < robbers.Length; difficulty++)
                {
                    object[] stronger = [(int)cells[0] + KindsOfChapter * difficulty, .. cells[1..]];
                    Multiply(stronger, robbers[difficulty]);
                    monsters.Add(stronger, new Place(nameof(EnemyStrength), 1, 1));
                }
            if (Of((int)cells[0]) is not { } times) continue;
            if ((int)cells[0] < FirstBoss + Chapters.Length) monsters.Add([(int)cells[0] + Plain, .. cells[1..]], new Place(nameof(EnemyStrength), 1, 1));
            if ((int)cells[0] == Drowned)
            {
                object[] weaker = [FreshlyDrowned, .. cells[1..]];
                Multiply(weaker, times * Fresh);
                monsters.Add(weaker, new Place(nameof(EnemyStrength), 1, 1));
            }
            Multiply(cells, times);
        }

        void Train(TableSet tables, Dictionary<int, object[]> plain)
        {
            var floors = tables.Of<JSCTrialrobotCfg>();
            foreach (var (floor, cells) in floors.Rows.Index())
                for (var fighter = 0; fighter < FightersOfFloor; fighter++)
                {
                    var column = floors.Position($"robot{fighter + 1}_id");
                    object[] own = [FirstOfTrials + floor * FightersOfFloor + fighter, .. plain[(int)cells[column]][1..]];
                    Multiply(own, Floors[floor]);
                    monsters.Add(own, new Place(nameof(EnemyStrength), 1, 1));
                    cells[column] = own[0];
                }
        }

        void Multiply(object[] cells, float times)
        {
            foreach (var column in columns) cells[column] = cells[column] is int whole ? (object)(int)MathF.Round(whole * times) : (float)cells[column] * times;
        }
    }

    /// <summary>Null for those who belong to no chapter.</summary>
    static float? Of(int monster) => monster switch
    {
        >= FirstEnemy when monster < FirstEnemy + KindsOfChapter * Chapters.Length => Chapters[(monster - FirstEnemy) / KindsOfChapter],
        >= FirstBoss when monster < FirstBoss + Chapters.Length => Chapters[monster - FirstBoss],
        >= FirstLeader when monster < FirstLeader + Chapters.Length => Chapters[monster - FirstLeader],
        >= FirstDailyBoss when monster < FirstDailyBoss + dailyBosses.Length => dailyBosses[monster - FirstDailyBoss],
        _ => company.TryGetValue(monster, out var chapter) ? Chapters[chapter - 1] : null,
    };
}
