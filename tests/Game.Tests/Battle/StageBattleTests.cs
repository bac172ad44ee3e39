using System.Diagnostics;
using Xunit.Abstractions;

namespace Bannerhall.Game.Tests;

/// <summary>Whole battles, from their inputs to their end.</summary>
public class StageBattleTests(ITestOutputHelper output)
{
    internal const string ThreeWaves = """
        level 1  scene test
        squad  spacing 2
          10 0 5
          12 0 5
          10 0 3
          12 0 3
          14 0 5
          14 0 3
        path
          10 0 15
          10 0 30
          16 0 45
          16 0 60
        wave  distance 8
          5001  9 0 25  facing 180  level 1
          5002  11 0 25  facing 180  level 1
        wave  distance 8  delay 1
          5001  15 0 42  facing 180  level 2
          5001  17 0 42  facing 180  level 2
          5002  16 0 44  facing 180  level 2
        wave  distance 8  delay 1
          5009  16 0 58  facing 180  level 3
        """;

    [Fact]
    public void A_squad_walks_to_three_waves_and_beats_them()
    {
        using var battle = new TestBattle { Layout = ThreeWaves, CastsRageSkills = true }.Start().RunToEnd();
        Assert.Equal(GameMgr.GAMEWIN.Name, battle.Result);
        Assert.Equal((6, 0), (battle.Squad.killMonsterCount, battle.Squad.deadHeroNum));
        Assert.True(battle.Squad.captain!.position.Z > 40);
        Assert.Equal((1u, 1u), (battle.Finish!.stars, battle.Finish.starStatus));
    }

    [Fact]
    public void A_weak_squad_is_beaten()
    {
        using var battle = new TestBattle { Layout = ThreeWaves, Train = static hero => (hero["hp"], hero["attack"]) = (100, 25) }.Start().RunToEnd();
        Assert.Equal((GameMgr.GAMELOST.Name, 4), (battle.Result, battle.Squad.deadHeroNum));
    }

    [Fact]
    public void Same_inputs_and_seed_give_the_same_battle()
    {
        var seeds = Enumerable.Range(1, 50).ToArray();
        var alone = Array.ConvertAll(seeds, Fight);
        var together = new string[seeds.Length];
        Parallel.For(0, seeds.Length, SideBySide.Bounds, i => together[i] = Fight(seeds[i]));
        Assert.Equal(alone, together);
        Assert.True(alone.Distinct().Count() > 40);
    }

    static string Fight(int seed)
    {
        using var battle = new TestBattle(seed) { Layout = ThreeWaves, Lineup = [101, 102, 103, 104, 105, 106] };
        var log = new BattleLog(battle);
        battle.Start().RunToEnd();
        return log.Text;
    }

    [Fact]
    public void A_minute_costs_little()
    {
        var (milliseconds, megabytes) = (double.MaxValue, double.MaxValue);
        for (var i = 0; i < 5; i++)
        {
            using var battle = new TestBattle { Layout = ThreeWaves, Stage = new { time = 9999 }, Train = static hero => hero["attack"] = 30 }.Start();
            var (bytes, watch) = (GC.GetAllocatedBytesForCurrentThread(), Stopwatch.StartNew());
            battle.Game.StepFor(60);
            milliseconds = Math.Min(milliseconds, watch.Elapsed.TotalMilliseconds);
            megabytes = Math.Min(megabytes, (GC.GetAllocatedBytesForCurrentThread() - bytes) / 1e6);
        }
        output.WriteLine($"{milliseconds:0} ms, {megabytes:0.0} MB");
        Assert.True(milliseconds < 900 && megabytes < 20, $"{milliseconds:0} ms, {megabytes:0.0} MB");
    }
}
