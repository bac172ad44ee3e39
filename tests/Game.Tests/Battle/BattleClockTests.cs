namespace Bannerhall.Game.Tests;

public class BattleClockTests
{
    [Theory]      // pass rule, its value, kills needed, seconds until the end, how it ends
    [InlineData(2, 0, "0", 10, "GAMELOST")]
    [InlineData(3, 4, "0", 4, "GAMEWIN")]
    [InlineData(22, 0, "0", 10, "GAMEWIN")]
    [InlineData(20, 0, "1", 10, "GAMELOST")]
    [InlineData(20, 0, "0", 10, "GAMEWIN")]
    public void Time_ends_a_battle_by_its_pass_rule(int passType, int passValue, string loseValue, float seconds, string end)
    {
        using var battle = new TestBattle { Stage = new { passType, passValue, loseValue, time = 10 } }.Start(auto: false);
        battle.Game.StepFor(seconds - 0.2);
        Assert.Equal("", battle.Result);
        battle.Game.StepFor(0.4);
        Assert.Equal(end, battle.Result);
    }

    [Fact]
    public void A_stopped_clock_stands_still()
    {
        using var battle = new TestBattle().Start(auto: false);
        battle.Manager.IsTimeLock = false;
        battle.Game.StepFor(3);
        Assert.Equal(battle.Manager.maxTime, battle.Manager.time);
    }

    [Theory]
    [InlineData(12 * 3600 + 9 * 60 + 30, 30)]
    [InlineData(12 * 3600 + 10 * 60, 0)]
    [InlineData(12 * 3600 + 8 * 60, 300)]
    [InlineData(19 * 3600 + 9 * 60, 60)]
    public void The_alliance_boss_leaves_late_comers_the_rest_of_its_time(int secondOfDay, int clock)
    {
        using var battle = new TestBattle();
        ZAD.TimeMgr.SetServerTime(secondOfDay - 8 * 3600 + 86400 * 100);
        ZORUR.GameDataMgr.levelData.curMapID = 996001;
        battle.Start(auto: false);
        Assert.Equal(clock, battle.Manager.maxTime);
    }

    [Theory]
    [InlineData(2, true, true, 0u, 3u, 7u)]
    [InlineData(2, true, false, 0u, 2u, 3u)]
    [InlineData(2, false, true, 0u, 2u, 5u)]
    [InlineData(2, false, false, 3u, 3u, 1u)]      // never fewer than before
    [InlineData(24, true, false, 0u, 2u, 3u)]      // the hall of fame
    public void Stars(int passType, bool enoughKills, bool heroTookPart, uint before, uint stars, uint status)
    {
        using var battle = new TestBattle
        {
            Stage = new { passType, gradeType2 = 6, gradeValue2 = enoughKills ? 1 : 2, gradeType3 = 4, gradeValue3 = heroTookPart ? 101 : 999 },
            StarsBefore = before,
        }.Start(auto: false);
        battle.Squad.killMonsterCount = 1;
        GameMgr.COMBAT_WIN.Raise();
        Assert.Equal((stars, status), (battle.Finish!.stars, battle.Finish.starStatus));
    }

    [Theory]
    [InlineData(4, 180, false, 6u)]
    [InlineData(4, 181, false, 5u)]
    [InlineData(4, 301, false, 3u)]
    [InlineData(2, 10, false, 1u)]
    [InlineData(0, 999, true, 7u)]
    public void Daily_copper_stars(int rounds, int seconds, bool boss, uint stars)
    {
        using var battle = new TestBattle { Layout = "level 1 scene a\nsquad\n  10 0 5" }.Start(auto: false);
        Assert.Equal(stars, battle.Manager.GradeStar(rounds, seconds, boss));
    }

    [Theory]
    [InlineData(1f, 6u)]
    [InlineData(0.81f, 5u)]
    [InlineData(0.805f, 4u)]
    [InlineData(0f, 1u)]
    public void Daily_boss_stars(float share, uint stars)
    {
        using var battle = new TestBattle().Start(auto: false);
        Assert.Equal(stars, battle.Manager.GradeStar(share));
    }

    [Fact]
    public void Only_the_first_end_counts()
    {
        using var battle = new TestBattle().Start(auto: false);
        GameMgr.COMBAT_LOSE.Raise();
        GameMgr.COMBAT_WIN.Raise();
        Assert.Equal((GameMgr.GAMELOST.Name, false), (battle.Result, GameMgr.isWin));
    }
}
