namespace Bannerhall.Game.Tests;

/// <summary>Battles of every kind, fought to their end with all skills.</summary>
public class ModeBattleTests
{
    [Theory]      // kind, pass rule, how it ends with a strong squad
    [InlineData(1, 1)]
    [InlineData(1, 2)]
    [InlineData(5, 15)]
    [InlineData(10, 20)]
    [InlineData(10, 22)]
    [InlineData(1, 16)]
    [InlineData(35, 35)]
    public void Stages(int bigType, int passType)
    {
        using var battle = new TestBattle
        {
            Layout = StageBattleTests.ThreeWaves, Stage = new { bigType, passType, passValue = 20, loseValue = "3", time = 90 }, CastsRageSkills = true,
            Lineup = [101, 102, 103, 104, 105, 106],
        }.Start().RunToEnd();
        Assert.Equal(GameMgr.GAMEWIN.Name, battle.Result);
    }

    [Theory]
    [InlineData(4, 13)]
    [InlineData(20, 23)]
    [InlineData(14, 19)]
    [InlineData(22, 24)]
    public void Heroes_against_heroes(int bigType, int passType)
    {
        using var battle = new TestBattle
        {
            Stage = new { bigType, passType, IsExtryHero = true, ExtryHeroNum = 2, time = 200 },
            Lineup = [101, 102, 103, 104, 105, 106], CastsRageSkills = true,
        };
        battle.Layout += "\n  5001 9 0 26\n  5001 11 0 26";
        battle.Opponent = new { roleId = 9, type = 0, heroInfoList = ((int[])[106, 105, 104, 103, 102, 101]).Select(TestUnits.PlacedRecord) };
        ZAD.CSGameDataMgr.fightforData.isRealMan = true;
        battle.Start().RunToEnd();
        Assert.Contains(battle.Result, (string[])[GameMgr.GAMEWIN.Name, GameMgr.GAMELOST.Name]);
        Assert.True(battle.Manager.time > 0, "nobody was beaten");
    }

    [Fact]
    public void Every_hero_fights_beside_and_against_others()
    {
        var heroes = TestTables.Set.Rows<JSCHerosCfg>().Select(static h => h.id).Where(static id => id != HeroMgr.GADHEROID).ToArray();
        var undecided = 0;
        Parallel.For(0, heroes.Length / 2, SideBySide.Bounds, seed =>
        {
            var order = heroes.ToArray();
            new Random(seed).Shuffle(order);
            using var battle = new RoadBattle(stage: 4001, level: 5 + seed * 2, order[..5], seed, order[5..10]);
            battle.Fight();
            Assert.Equal("", battle.Errors);
            if (battle.Manager.time <= 0) Interlocked.Increment(ref undecided);
        });
        Assert.InRange(undecided, 0, 2);
    }
}
