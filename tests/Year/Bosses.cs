using System.Collections.Concurrent;
using Bannerhall.ContentBuilder;
using Bannerhall.Game;
using Bannerhall.Game.Tests;

namespace Bannerhall.Year;

/// <summary>
/// Bosses whom many fight: how much a line-up takes from those who keep their wounds, for each point of its power, and what it
/// takes to overcome the guardians of the alliance war alone.
/// </summary>
static class Bosses
{
    const int Raiding = 1, OfDungeon = 2, Guardian = 4;      // kinds of their table

    /// <summary>The power that the year shows at a level.</summary>
    static readonly (int Level, double Power)[] usual = [(20, 14_000), (26, 33_000), (34, 67_000), (42, 140_000), (50, 230_000), (57, 370_000), (65, 530_000),
        (72, 650_000), (80, 780_000), (90, 930_000)];

    public static void Measure(TableSet tables)
    {
        ConcurrentDictionary<int, string> told = [];
        Parallel.ForEach(tables.Rows<JSCBossCfg>().Where(static row => row.bigtype is Raiding or OfDungeon or Guardian),
            new ParallelOptions { MaxDegreeOfParallelism = 4 }, row =>
            told[row.id] = $"{row.id} {row.name}: " + (row.bigtype == Guardian
                ? $"overcome at {Fights.Needed(row.CheckpointId, Math.Min(90, row.initLv), _ => ZhengbaManager.instance.cur_boss_cfg = row):#,0}"
                : string.Join(", ", usual.Where((_, i) => i % 3 == 0).Select(it => $"level {it.Level} {Taken(row, it.Level, it.Power) / it.Power:0.0}"))));
        foreach (var (_, line) in told.OrderBy(static it => it.Key)) Console.WriteLine(line);
    }

    public static double Taken(JSCBossCfg row, int level, double power, int[]? heroes = null)
    {
        CSBossUnit endless = new(100_000_000, 100_000_000);
        using var battle = new RoadBattle(row.CheckpointId, level, heroes ?? RoadBattle.SquadAt(level), power: power, prepare: inputs =>
        {
            if (row.bigtype == Raiding) inputs.bossData.CurBossUnit = endless;
            else inputs.shiliBossData.CurShiliBossUnit = endless;
        }).Fight();
        return row.bigtype == Raiding ? NpcMgr.instance.BossConsumeHp : NpcMgr.instance.ShiliBossConsumeHp;
    }
}
