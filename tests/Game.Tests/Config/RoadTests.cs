using System.Collections.Concurrent;
using Xunit.Abstractions;

namespace Bannerhall.Game.Tests;

/// <summary>The sample world can be played: its battles are fought with ordinary heroes at the level a player has by then.</summary>
public class RoadTests(ITestOutputHelper output)
{
    /// <summary>Only every so many stages are fought, and all bosses of the road. When the balance changes, 1 shows them all.</summary>
    const int Every = 5;

    static readonly List<JSCCheckpointCfg> stages = [.. TestTables.Set.Rows<JSCCheckpointCfg>().OrderBy(static s => s.id)];

    [Fact]
    public void Whoever_plays_every_stage_once_wins_nearly_all()
    {
        var needed = TestTables.Set.Rows<JSCLeadUpgradeCfg>().ToDictionary(static l => l.id, static l => l.damExp);
        var (level, exp) = (1, 0);
        List<(JSCCheckpointCfg, int)> road = [];
        foreach (var stage in stages.Where(static s => s.id is > 1000 and < 1090))
        {
            if (level < stage.need_role_level) (level, exp) = (stage.need_role_level, 0);
            if (stage.id % Every == 0 || stage.maxSweepCount == 5) road.Add((stage, level));
            for (exp += stage.exp; exp >= needed[level]; level++) exp -= needed[level];
        }
        Assert.InRange(Fight(road).Count(static b => !b.Won), 0, 2);
    }

    /// <summary>Elite places, famous generals, daily challenges, the tower, raiding bosses: whatever needs no opponent.</summary>
    [Fact]
    public void Other_battles_come_to_their_end()
    {
        var others = stages.Where(static s => s.bigType is 2 or 5 or 7 or 10 or 17 or 18 or 19).Where(static (_, i) => i % Every == 0).Select(static s => (s, Math.Clamp(s.need_role_level + 15, 20, 60)));
        Assert.DoesNotContain(Fight([.. others]), static b => b.Seconds > 300);
    }

    List<(string Stage, bool Won, double Seconds)> Fight(List<(JSCCheckpointCfg Stage, int Level)> road)
    {
        ConcurrentDictionary<int, (string, bool, double)> battles = [];
        ConcurrentBag<string> errors = [];
        Parallel.ForEach(road, new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) }, at =>
        {
            int[] heroes = at.Level < 5 ? [2012, 3012] : at.Level < 10 ? [3011, 3012, 1012] : at.Level < 20 ? [3011, 4011, 1012, 2007] : [3011, 4007, 1005, 2007];
            using var battle = new RoadBattle(at.Stage.id, at.Level, heroes).Fight();
            if (battle.Errors != "") errors.Add(battle.Errors);
            battles[at.Stage.id] = ($"{at.Stage.id} {at.Stage.name}, level {at.Level}: {battle.Seconds:0} s, {battle.Worst} %", battle.Won, battle.Seconds);
        });
        Assert.Empty(errors);
        List<(string Stage, bool Won, double Seconds)> all = [.. battles.OrderBy(static b => b.Key).Select(static b => b.Value)];
        foreach (var (stage, won, _) in all) output.WriteLine((won ? "won  " : "lost ") + stage);
        return all;
    }
}
