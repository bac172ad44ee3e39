/*
 * Lets line-ups fight the bosses of the table and prints a line for each boss. Measure runs the
 * fights in parallel and collects the lines by id, so that they come out in order. For a guardian
 * it asks Fights.Needed for the power that wins; for the others Tell divides the damage from Taken
 * by the player's power at each level.
 */
using System.Collections.Concurrent;
using Bannerhall.ContentBuilder;
using Bannerhall.Game;
using Bannerhall.Game.Tests;
using Bannerhall.LocalServer;

namespace Bannerhall.Year;

/// <summary>
/// Bosses whom many fight: how much a line-up takes from those who keep their wounds, for each point of its power, and what it
/// takes to overcome the guardians of the alliance war alone.
/// </summary>
static class Bosses
{
    const int Raiding = 1, OfDungeon = 2, Guardian = 4, OfAllServers = 5;      // kinds of their table

    static readonly int[] levels = [20, 30, 42, 50, 58, 65, 75, 90];

    public static void Measure(TableSet tables)
    {
        ConcurrentDictionary<int, string> told = [];
        UsualPlayer usual = new(new TableFile(TablePack.Write(tables.Tables)));
        Parallel.ForEach(tables.Rows<JSCBossCfg>().Where(static row => row.bigtype is Raiding or OfDungeon or Guardian or OfAllServers),
            new ParallelOptions { MaxDegreeOfParallelism = 4 }, row =>
            told[row.id] = $"{row.id} {row.name}: " + (row.bigtype == Guardian
                ? $"overcome at {Fights.Needed(row.CheckpointId, Math.Min(90, row.initLv), _ => ZhengbaManager.instance.cur_boss_cfg = row):#,0}"
                : string.Join(", ", levels.Select(level => Tell(row, level)))));
        foreach (var (_, line) in told.OrderBy(static it => it.Key)) Console.WriteLine(line);

        string Tell(JSCBossCfg row, int level)
        {
            var power = usual.PowerAt(level);
            // Only the fighters' part of the power goes into battle, but the damage is divided by
            // all of it: 35,000 taken at a power of 10,000 reads 3.5.
            var taken = Taken(row, level, RoadBattle.OfFighters(power, RoadBattle.PlacesAt(level))) / power;
            return $"level {level} {taken:0.0}" + (row.bigtype == OfDungeon ? $" ({AllianceDungeon.UsualDamage(row, power, usual.Others) / power:0.0})" : "");
        }
    }

    public static double Taken(JSCBossCfg row, int level, double power, int[]? heroes = null)
    {
        const uint outlastsAll = 20;      // levels: its health comes with them
        CSBossUnit endless = new(100_000_000, 100_000_000);
        using var battle = new RoadBattle(row.CheckpointId, level, heroes ?? RoadBattle.SquadAt(level), power: power, prepare: inputs =>
        {
            // Each kind keeps its boss in a different place. The one of all servers gets a high
            // level instead of a set health.
            if (row.bigtype == OfAllServers) ZORUR.GameDataMgr.crossWorldBossData.bossLv = outlastsAll;
            else if (row.bigtype == Raiding) inputs.bossData.CurBossUnit = endless;
            else inputs.shiliBossData.CurShiliBossUnit = endless;
        }).Fight();
        // Read while the battle is still open, since it is disposed only on return. The boss of
        // all servers counts in shares: 0.25 of 40,000,000 is 10,000,000.
        return row.bigtype switch
        {
            Raiding => NpcMgr.instance.BossConsumeHp,
            OfAllServers => NpcMgr.instance.BossConsumeHpPer * (double)ZORUR.GameDataMgr.crossWorldBossData.bossMaxHp,
            _ => NpcMgr.instance.ShiliBossConsumeHp,
        };
    }
}
