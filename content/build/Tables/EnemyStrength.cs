using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// Makes enemies so many times as strong as their rows in "monsters" say. The numbers stand in content/tables/balance: chapter_strength.tsv,
/// challenge_strength.tsv and floor_strength.tsv. Battles that mix the chapters name the plain enemies, whose ids are higher by <see cref="Plain"/>.
/// </summary>
public static class EnemyStrength
{
    /// <summary>5401 is 5001 as its row says.</summary>
    public const int Plain = 400;

    const int FirstRobber = 5031, FirstOfTrials = 6001, FightersOfFloor = 4;
    const int FirstEnemy = 5001, KindsOfChapter = 3, FirstBoss = 5101, FirstLeader = 5641, FirstDailyBoss = 5111;

    /// <summary>The sixth chapter is much harder than the fifth. Drowned men of half their later strength hold its first stages.</summary>
    const int Drowned = 5016, FreshlyDrowned = 5816;
    const float Fresh = 0.5f;

    static readonly string[] scaled = ["attack", "hp", "phy_def", "mag_def", "attack_growup", "hp_growup", "phydef_growup", "magdef_growup"];

    public static void Apply(TableSet tables)
    {
        var monsters = tables.Of<JSCMonstersCfg>();
        int[] columns = [.. scaled.Select(monsters.Position)];
        Train(tables, monsters.Rows.ToDictionary(static cells => (int)cells[0], static cells => (object[])[.. cells]));
        var (strength, challenges) = (OfChapters(tables), tables.Rows<JSCChallengeStrengthCfg>().ToList());
        foreach (var challenge in challenges) strength.Add(FirstDailyBoss + challenge.id - 1, challenge.bosses);
        foreach (var cells in monsters.Rows.ToList())
        {
            var id = (int)cells[0];
            // Each difficulty has robbers of its own, made from those of the first.
            if (id is >= FirstRobber and < FirstRobber + KindsOfChapter)
            {
                foreach (var challenge in challenges.Where(static challenge => challenge.id > 1))
                    AddCopy(cells, id + KindsOfChapter * (challenge.id - 1), challenge.robbers);
                Multiply(cells, challenges.Find(static challenge => challenge.id == 1)?.robbers ?? 1);
            }
            if (!strength.TryGetValue(id, out var times)) continue;
            if (id < FirstDailyBoss) AddCopy(cells, id + Plain, 1);
            if (id == Drowned) AddCopy(cells, FreshlyDrowned, times * Fresh);
            Multiply(cells, times);
        }

        // Each floor has rows of its own.
        void Train(TableSet tables, Dictionary<int, object[]> plain)
        {
            var floors = tables.Of<JSCTrialrobotCfg>();
            var strength = tables.Rows<JSCFloorStrengthCfg>().ToDictionary(static floor => floor.id, static floor => floor.times);
            foreach (var (floor, cells) in floors.Rows.Index())
            {
                if (!strength.TryGetValue((int)cells[0], out var times))
                    throw floors.PlaceOf((int)cells[0]).Error($"floor {cells[0]} needs a row in floor_strength.tsv");
                for (var fighter = 0; fighter < FightersOfFloor; fighter++)
                {
                    var column = floors.Position($"robot{fighter + 1}_id");
                    var own = FirstOfTrials + floor * FightersOfFloor + fighter;
                    AddCopy(plain[(int)cells[column]], own, times);
                    cells[column] = own;
                }
            }
        }

        void AddCopy(object[] cells, int id, float times)
        {
            object[] copy = [id, .. cells[1..]];
            Multiply(copy, times);
            monsters.Add(copy, new Place(nameof(EnemyStrength), 1, 1));
        }

        void Multiply(object[] cells, float times)
        {
            foreach (var column in columns) cells[column] = cells[column] is int whole ? (object)(int)MathF.Round(whole * times) : (float)cells[column] * times;
        }
    }

    /// <summary>By the enemies' ids: the ordinary ones of each chapter, its boss, who leads the elite place, and its company.</summary>
    static Dictionary<int, float> OfChapters(TableSet tables)
    {
        Dictionary<int, float> all = [];
        foreach (var row in tables.Rows<JSCChapterStrengthCfg>())
        {
            var chapter = row.id - 1;
            int[] leaders = [FirstBoss + chapter, FirstLeader + chapter];
            foreach (var enemy in Enumerable.Range(FirstEnemy + KindsOfChapter * chapter, KindsOfChapter).Concat(leaders).Concat(NumberList.Ints(row.company)))
                if (!all.TryAdd(enemy, row.times))
                    throw tables.Of<JSCChapterStrengthCfg>().PlaceOf(row.id).Error($"{enemy} belongs to another chapter as well");
        }
        return all;
    }
}
