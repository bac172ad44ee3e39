using System.Collections.Concurrent;
using System.Globalization;
using System.Text.RegularExpressions;
using Bannerhall.ContentBuilder;
using Bannerhall.Game;
using Bannerhall.Game.Tests;

namespace Bannerhall.Year;

/// <summary>Fights the stages of the tables with ever weaker squads, and writes into their column "power" what it takes to win.</summary>
static partial class Fights
{
    const int Attempts = 5, Steps = 10;
    const double Surely = 0.75;      // of the attempts
    const double Weakest = 100, Strongest = 3_000_000;

    // Players fight with whom their draws brought, and need a little more than the well mixed squads here.
    // Who raises the banner for the first time is late with it, too.
    const double Extra = 1.1, ExtraWithBanner = 1.5;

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

    /// <summary>The road without those who joined it later: they have a higher number than some that follow them.</summary>
    static readonly List<int> steps = [.. Road.Stages.Select(static stage => stage.id)
        .Where(static (id, place) => Road.Stages.Skip(place).All(later => later.id >= id))];

    /// <summary>Raises or lowers the enemies of each stage of the road until it takes the power that it names, in their .level files.</summary>
    public static void Tune(TableSet tables, HashSet<int> only)
    {
        const int most = 300;      // levels
        var all = tables.Rows<JSCCheckpointCfg>().ToDictionary(static row => row.id);
        var files = Directory.EnumerateFiles(Path.Combine(Folders.Find("content"), "levels"), "*.level", SearchOption.AllDirectories)
            .Where(static file => int.TryParse(Path.GetFileNameWithoutExtension(file), out var id) && Road.Has(id)).Order().ToList();
        Parallel.ForEach(files, new ParallelOptions { MaxDegreeOfParallelism = 4 }, file =>
        {
            var text = File.ReadAllText(file);
            var plain = LevelText.Parse(text, file);
            if (only.Count > 0 && !only.Contains(plain.Id)) return;
            var (level, named) = (LevelAt(all[plain.Id], all), all[plain.Id].power);
            var power = named / MoreThan(plain.Id) * RoadBattle.OfFighters(1, RoadBattle.PlacesAt(level));
            var (won, lost) = (1 - plain.Waves.Max(static wave => wave.Places.Max(static place => place.Level)), most);
            while (lost - won > 1)
            {
                var middle = (won + lost) / 2;
                if (Wins(plain.Id, level, power, layout: Raised(middle))) won = middle;
                else lost = middle;
            }
            Console.WriteLine($"{plain.Id}: {won} levels for {named:#,0}");
            File.WriteAllText(file, Heading().Replace(text, match => match.Groups[1].Value + (won == 0 ? "" : $"  stronger {won}"), 1));

            byte[] Raised(int levels)
            {
                var raised = LevelText.Parse(text, file);
                raised.Raise(levels);
                return LevelFile.Write([raised]);
            }
        });
    }

    [GeneratedRegex(@"^(level \d+  scene \w+)(  stronger -?\d+)?", RegexOptions.Multiline)]
    private static partial Regex Heading();

    /// <summary>How much more than the squads here players need for a stage.</summary>
    static double MoreThan(int stage) => RoadBattle.WantsBanner(stage) ? ExtraWithBanner : stage == FirstCircles ? Extra * ExtraInCircles : Extra;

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
            // In the trials the four are counted alone.
            needed[stage.id] = Needed(stage.id, level) / (trials.ContainsKey(stage.id) ? 1 : RoadBattle.OfFighters(1, RoadBattle.PlacesAt(level)))
                * MoreThan(stage.id);
        });
        foreach (var stage in stages)
            Console.WriteLine($"{stage.id} {stage.name}, level {LevelOf(stage)}: {needed[stage.id]:#,0}, "
                + $"the table says {(trials.TryGetValue(stage.id, out var floor) ? floor.team_power : stage.power):#,0}");
        return needed;

        int LevelOf(JSCCheckpointCfg stage) => trials.TryGetValue(stage.id, out var trial) ? trial.robot1_lv : LevelAt(stage, all);
    }

    /// <summary>The level that players have about then. Elite places wait for their part of the road, and the tower repeats every third stage of it.</summary>
    static int LevelAt(JSCCheckpointCfg stage, IReadOnlyDictionary<int, JSCCheckpointCfg> all)
    {
        const int firstFloor = 3, stagesPerFloor = 3, firstWithLevel = 16, levelThere = 8;      // places on the road, counted from 0
        var there = stage.bigType == (int)FunctionType.CBT_Ridere
            ? steps[Math.Min(steps.Count - 1, firstFloor + stagesPerFloor * (stage.id / 10 % 100 - 1))]
            : stage.need_normal_checkpoint_id > 0 ? stage.need_normal_checkpoint_id : stage.id;
        var before = Road.Stages.TakeWhile(row => row.id != there).Count(static row => steps.Contains(row.id));
        var onRoad = Road.Has(there) ? Math.Max(all[there].need_role_level, Math.Min(before, firstWithLevel) * levelThere / firstWithLevel) : 1;
        return Math.Clamp(Math.Max(onRoad, stage.need_role_level), 1, 100);
    }

    /// <summary>The copper challenge ends well for everybody; who is strong enough sees the wheel's last wave out.</summary>
    static bool HasOutlivedWheel => ZAD.CSGameDataMgr.dailyData.SurpCount == 0 && HeroMgr.instance.GetAllHeros().Any(static hero => hero.hp > 0);

    static bool HasBeatenBoss => NpcMgr.instance is { boss: not null, BossConsumeHpPer: > 0.99f };

    /// <param name="prepare">Chooses the opponent where the stage leaves it open.</param>
    public static double Needed(int stage, int level, Action<CSGameDataMgr>? prepare = null, int[]? heroes = null)
    {
        var (lost, won) = (Weakest, Strongest);
        for (var step = 0; step < Steps; step++)
        {
            var middle = Math.Sqrt(lost * won);
            if (Wins(stage, level, middle, prepare, heroes)) won = middle;
            else lost = middle;
        }
        return won;
    }

    /// <summary>Daily challenges, by the first digits of their stages: they fight automatically from the start, and many only watch.</summary>
    static readonly int[] beginsByItself = [51, 52, 53, 54, 55];

    /// <summary>Nearly always: luck decides one fight in five at most.</summary>
    public static bool Wins(int stage, int level, double power, Action<CSGameDataMgr>? prepare = null, int[]? heroes = null, byte[]? layout = null)
    {
        var mayLose = (int)(Attempts * (1 - Surely));
        for (var seed = 1; seed <= Attempts && mayLose >= 0; seed++)
        {
            using var battle = new RoadBattle(stage, level, heroes ?? RoadBattle.SquadAt(level), seed,
                prepare: prepare, power: power, layout: layout) { Casts = !beginsByItself.Contains(stage / 100) }.Fight();
            var kind = GameMgr.instance!.functionType;
            if (!battle.Won || wonByTime.Contains(kind) && !HasBeatenBoss || kind == FunctionType.CBT_daily_copper && !HasOutlivedWheel) mayLose--;
        }
        return mayLose >= 0;
    }

    /// <summary>Changes the cells of the column and nothing else. The road's are written by hand, and its enemies follow: <see cref="Tune"/>.</summary>
    public static void Write(TableSet tables, HashSet<int> only)
    {
        const double tellsFrom = 1.05;
        var powers = Measure(tables, only).ToDictionary();
        foreach (var stage in Road.Stages)
            if (powers.Remove(stage.id, out var taken) && taken > tellsFrom * stage.power)
                Console.WriteLine($"{stage.id} takes {taken:#,0} and names {stage.power:#,0}: tune it");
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

    /// <summary>Two digits that count, or three.</summary>
    public static int Round(double power)
    {
        var unit = (int)Math.Pow(10, Math.Max(1, Math.Floor(Math.Log10(Math.Max(1, power))) - 2));
        return (int)Math.Ceiling(power / unit) * unit;
    }
}
