using System.Collections.Concurrent;
using System.Globalization;
using Bannerhall.ContentBuilder;
using Bannerhall.Game;
using Bannerhall.Game.Tests;

namespace Bannerhall.Year;

/// <summary>Fights the stages of the tables with ever weaker squads, and writes into their column "power" what it takes to win.</summary>
static class Fights
{
    const int Attempts = 3, Steps = 10;
    const double Weakest = 100, Strongest = 3_000_000;

    // Newcomers fight with whom their first draws brought, and need a little more than the well mixed squads here.
    // Who raises the banner for the first time is late with it, too.
    const double ExtraOfNewcomers = 1.1, ExtraWithBanner = 1.5;
    const int ChoosesFrom = 26;      // level

    // Where red circles light up for the first time, most stay in them.
    const int FirstCircles = 1016;
    const double ExtraInCircles = 1.2;

    static readonly FunctionType[] withoutOpponents =
    [
        FunctionType.CBT_normal, FunctionType.CBT_elite, FunctionType.CBT_mingjiang, FunctionType.CBT_Ridere,
        FunctionType.CBT_ProvingGrouds, FunctionType.CBT_Challengedevil,
        FunctionType.CBT_daily_exp, FunctionType.CBT_daily_copper, FunctionType.CBT_daily_baowu_exp, FunctionType.CBT_daily_equip_refine,
        FunctionType.CBT_daily_baowu_refine,
    ];

    /// <summary>Who is still standing when the time is up has won; the boss should lie there by then.</summary>
    static readonly FunctionType[] wonByTime =
    [
        FunctionType.CBT_daily_exp, FunctionType.CBT_daily_baowu_exp, FunctionType.CBT_daily_equip_refine, FunctionType.CBT_daily_baowu_refine,
        FunctionType.CBT_zhengba_building_boss,
    ];

    /// <summary>
    /// What a line-up should need for the last stage of each chapter, and the stage. Those of the first three are measured with the common banner:
    /// without it they take three times as much, twice at the third.
    /// </summary>
    static readonly (int Stage, double Power)[] wanted =
        [(1008, 650), (1016, 2930), (1025, 4650), (1034, 5800), (1043, 7050), (1052, 50_000), (1061, 150_000), (1070, 330_000),
            (1079, 590_000), (1089, 1_080_000)];

    /// <summary>Says which factors bring the chapters' bosses to the power that they should need: it grows as the factor does.</summary>
    public static void Tune(TableSet tables)
    {
        var needed = Measure(tables, wanted.Select(static it => it.Stage).ToHashSet());
        Console.WriteLine($"EnemyStrength.Chapters = [{string.Join(", ", wanted.Select((it, i) => string.Create(CultureInfo.InvariantCulture, $"{EnemyStrength.Chapters[i] * it.Power / needed[it.Stage]:0.##}f")))}]");
    }

    /// <param name="only">Stages to fight; none for all.</param>
    /// <returns>The power that each takes.</returns>
    public static IReadOnlyDictionary<int, double> Measure(TableSet tables, HashSet<int> only)
    {
        var all = tables.Rows<JSCCheckpointCfg>().ToDictionary(static row => row.id);
        var trials = tables.Rows<JSCTrialrobotCfg>().ToDictionary(static row => row.id);
        var stages = all.Values.Where(row => only.Count == 0
            ? withoutOpponents.Contains((FunctionType)row.bigType) && (row.power > 0 || trials.ContainsKey(row.id))
            : only.Contains(row.id)).OrderBy(static row => row.id).ToList();
        ConcurrentDictionary<int, double> needed = [];
        Parallel.ForEach(stages, new ParallelOptions { MaxDegreeOfParallelism = 4 }, stage =>
        {
            var level = LevelOf(stage);
            needed[stage.id] = Needed(stage.id, level) / (trials.ContainsKey(stage.id) ? 1 : RoadBattle.OfFighters(1, RoadBattle.PlacesAt(level)))      // there the four are counted alone
                * (RoadBattle.WantsBanner(stage.id) ? ExtraWithBanner : level < ChoosesFrom ? ExtraOfNewcomers : 1)
                * (stage.id == FirstCircles ? ExtraInCircles : 1);
        });
        foreach (var stage in stages)
            Console.WriteLine($"{stage.id} {stage.name}, level {LevelOf(stage)}: {needed[stage.id]:#,0}, the table says {(trials.TryGetValue(stage.id, out var floor) ? floor.team_power : stage.power):#,0}");
        return needed;

        int LevelOf(JSCCheckpointCfg stage) => trials.TryGetValue(stage.id, out var trial) ? trial.robot1_lv : LevelAt(stage, all);
    }

    /// <summary>The level that players have about then. Elite places wait for their part of the road, and the tower repeats every third stage of it.</summary>
    static int LevelAt(JSCCheckpointCfg stage, IReadOnlyDictionary<int, JSCCheckpointCfg> all)
    {
        const int firstOfRoad = 1001, lastOfRoad = 1089, firstFloor = 1004, stagesPerFloor = 3, firstWithLevel = 1017, levelThere = 8;
        var place = stage.bigType == (int)FunctionType.CBT_Ridere
            ? Math.Min(lastOfRoad, firstFloor + stagesPerFloor * (stage.id / 10 % 100 - 1))
            : stage.need_normal_checkpoint_id > 0 ? stage.need_normal_checkpoint_id : stage.id;
        var onRoad = all.TryGetValue(place, out var there) && place < firstFloor + 100
            ? Math.Max(there.need_role_level, (Math.Min(place, firstWithLevel) - firstOfRoad) * levelThere / (firstWithLevel - firstOfRoad))
            : 1;
        return Math.Clamp(Math.Max(onRoad, stage.need_role_level), 1, 100);
    }

    /// <summary>The copper challenge ends well for everybody; who is strong enough sees the wheel's last wave out.</summary>
    static bool HasOutlivedWheel => ZAD.CSGameDataMgr.dailyData.SurpCount == 0 && HeroMgr.instance.GetAllHeros().Any(static hero => hero.hp > 0);

    static bool HasBeatenBoss => NpcMgr.instance is { boss: not null, BossConsumeHpPer: > 0.99f };

    /// <param name="prepare">Chooses the opponent where the stage leaves it open.</param>
    public static double Needed(int stage, int level, Action<CSGameDataMgr>? prepare = null)
    {
        var (lost, won) = (Weakest, Strongest);
        for (var step = 0; step < Steps; step++)
        {
            var middle = Math.Sqrt(lost * won);
            if (Wins(stage, level, middle, prepare)) won = middle;
            else lost = middle;
        }
        return won;
    }

    /// <summary>Two of three.</summary>
    public static bool Wins(int stage, int level, double power, Action<CSGameDataMgr>? prepare = null, int[]? heroes = null) =>
        Enumerable.Range(1, Attempts).Count(seed =>
    {
        using var battle = new RoadBattle(stage, level, heroes ?? RoadBattle.SquadAt(level), seed, prepare: prepare, power: power).Fight();
        var kind = GameMgr.instance!.functionType;
        return battle.Won && (!wonByTime.Contains(kind) || HasBeatenBoss) && (kind != FunctionType.CBT_daily_copper || HasOutlivedWheel);
    }) > Attempts / 2;

    /// <summary>Changes the cells of the column and nothing else.</summary>
    public static void Write(TableSet tables, HashSet<int> only)
    {
        var powers = Measure(tables, only).ToDictionary();
        Rise(powers, tables);
        var folder = Path.Combine(Folders.Find("content"), "tables");
        foreach (var file in Directory.EnumerateFiles(Path.Combine(folder, "checkpoint"), "*.tsv").Append(Path.Combine(folder, "trialrobot.tsv")))
        {
            var lines = File.ReadAllText(file).Split('\n');
            var column = -1;
            for (var i = 0; i < lines.Length; i++)
            {
                if (lines[i].StartsWith('#')) continue;
                var cells = lines[i].Split('\t');
                if (column < 0) column = Array.FindIndex(cells, static cell => cell is "power:int" or "team_power:int");
                else if (column < cells.Length && int.TryParse(cells[0], out var id) && powers.TryGetValue(id, out var power))
                {
                    cells[column] = Round(power).ToString(CultureInfo.InvariantCulture);
                    lines[i] = string.Join('\t', cells);
                }
            }
            File.WriteAllText(file, string.Join('\n', lines));
        }
    }

    /// <summary>
    /// Along the road a stage names no less than the one before it: whoever stands there has had that much. One that takes much less than it names
    /// wants stronger enemies.
    /// </summary>
    static void Rise(Dictionary<int, double> powers, TableSet tables)
    {
        const double tellsFrom = 1.15;
        var most = 0.0;
        foreach (var stage in tables.Rows<JSCCheckpointCfg>().Where(static row => row.id is > 1000 and < 1100).OrderBy(static row => row.id))
        {
            if (powers.TryGetValue(stage.id, out var needed))
            {
                if (most > tellsFrom * needed) Console.WriteLine($"{stage.id} {stage.name} takes {needed:#,0} and names {most:#,0}");
                powers[stage.id] = Math.Max(most, needed);
            }
            most = Math.Max(most, powers.GetValueOrDefault(stage.id, stage.power));
        }
    }

    /// <summary>Two digits that count, or three.</summary>
    static int Round(double power)
    {
        var unit = (int)Math.Pow(10, Math.Max(1, Math.Floor(Math.Log10(Math.Max(1, power))) - 2));
        return (int)Math.Ceiling(power / unit) * unit;
    }
}
