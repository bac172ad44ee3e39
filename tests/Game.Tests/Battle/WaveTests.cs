namespace Bannerhall.Game.Tests;

public class WaveTests
{
    const string ThreeWaves = """
        level 1  scene test
        squad
          10 0 5
          12 0 5
          10 0 3
          12 0 3
        wave  distance 100
          5001  9 0 25
          5002  11 0 25
        wave  distance 100  delay 2
          5001  9 0 25
        wave  distance 5
          5001  9 0 45
        """;

    [Fact]
    public void Waves_follow_each_other_and_the_last_one_wins()
    {
        using var battle = new TestBattle { Layout = ThreeWaves }.Start(auto: false);
        List<string> told = [];
        foreach (var name in (string[])[EventNameMgr.ENEMY_ROUND, GameMgr.BATTLE_START.Name, GameMgr.BATTLE_ENDED.Name])
            ZEventCenter.AddEventListener(name, ev => told.Add($"{ev.name} {ev.arg}"));
        battle.Game.StepFor(0.1);
        Assert.True(battle.Enemies.GetAllMonsters().TrueForAll(static m => m.isAttack));
        Assert.True(battle.Manager.isBattleStart);

        Kill(battle);
        Assert.Empty(battle.Enemies.GetAllMonsters());
        battle.Game.StepFor(1.9);
        Assert.Empty(battle.Enemies.GetAllMonsters());
        battle.Game.StepFor(0.3);
        Assert.Single(battle.Enemies.GetAllMonsters());

        Kill(battle);
        battle.Game.StepFor(0.2);
        Assert.False(Assert.Single(battle.Enemies.GetAllMonsters()).isAttack);      // too far away to wake
        Assert.Equal(["ENEMY_ROUND 1", "BATTLE_START 0", "BATTLE_ENDED 0", "ENEMY_ROUND 2", "BATTLE_START 1", "BATTLE_ENDED 1"], told);

        Kill(battle);
        Assert.Equal((GameMgr.GAMEWIN.Name, 4), (battle.Result, battle.Squad.killMonsterCount));
    }

    static void Kill(TestBattle battle)
    {
        foreach (var monster in battle.Enemies.GetAllMonsters().ToArray()) monster.Suicide();
    }

    [Fact]
    public void A_blow_at_all_enemies_spares_the_wave_that_still_waits()
    {
        const int blow = 71;
        using var battle = new TestBattle { Layout = ThreeWaves }.Start(auto: false);
        Kill(battle);
        battle.Game.StepFor(2.2);
        Kill(battle);
        battle.Game.StepFor(0.3);
        var waiting = Assert.Single(battle.Enemies.GetAllMonsters());
        Duel.Teach(battle.Squad.captain!, blow);
        int Struck()
        {
            battle.Squad.captain!.fightCtrl!.UseSkillByID(blow);
            battle.Game.StepFor(1);
            return (int)(waiting.maxHp - waiting.hp);
        }
        Assert.Equal(0, Struck());
        waiting.isAttack = true;
        Assert.NotEqual(0, Struck());
    }

    [Fact]
    public void A_squad_that_stands_defends_itself_against_shooters_whom_a_friend_has_woken()
    {
        using var battle = new TestBattle { Layout = "level 1 scene a\nsquad\n  10 0 5\n  12 0 5\nwave distance 5\n  5002 9 0 45", Lineup = [101, 102] };
        battle.Start(auto: false);
        foreach (var hero in battle.Squad.GetAllHeros()) (hero.findEnemyRange, hero.atkTarget) = (30, null);
        battle.Manager.TriggerBattle(battle.Enemies.GetAllMonsters()[0]);
        Assert.Equal(GameMgr.GAMEWIN.Name, battle.RunToEnd().Result);
    }

    [Fact]
    public void An_ambush_strikes_and_leaves_the_camera_to_the_captain()
    {
        using var battle = new TestBattle
        {
            Layout = "level 1 scene a\nsquad\n  10 0 5\nwave distance 1\n  5001 9 0 90\nguide\n  5001 9 0 15", Lineup = [101],
        }.Start(auto: false);
        var captain = battle.Squad.captain!;
        battle.Enemies.CreatGuideNpcs(0, canFight: true);
        for (var step = 0; step < 200; step++)
        {
            battle.StepFor(TestBattle.Frame);
            Assert.Equal(captain.Transform, battle.Squad.CameraSmoothFollow!.target);
        }
        Assert.True(captain.hp < captain.maxHp);
    }

    [Fact]
    public void Who_does_not_count_never_holds_up_a_wave()
    {
        using var battle = new TestBattle
        {
            Layout = "level 1 scene a\nsquad\n  10 0 5\nwave distance 100\n  5001 9 0 25\n  5003 9 0 27",
        };
        TestUnits.AddMonster(5003, new { isInFinish = false, isInNum = false });
        battle.Start(auto: false);
        battle.Enemies.GetCurRoundMonster()[0].Suicide();
        Assert.Equal((GameMgr.GAMEWIN.Name, 1), (battle.Result, battle.Squad.killMonsterCount));
    }

    [Fact]
    public void A_helper_that_dies_between_two_waves_brings_no_second_one()
    {
        using var battle = new TestBattle { Layout = ThreeWaves };
        TestUnits.AddMonster(5006, new { identity = 6 });
        battle.Start(auto: false);
        var helper = battle.Enemies.CreatNpc(new() { id = 5006, x = 9, z = 5 }, 0, 0, battle.Squad.captain)!;
        Kill(battle);
        helper.Suicide();
        battle.Game.StepFor(2.2);
        Assert.Equal(1, battle.Enemies.curRound);
    }

    [Fact]
    public void A_boss_stage_asks_for_the_boss_alone()
    {
        using var battle = new TestBattle
        {
            Stage = new { passType = 1 }, Layout = "level 1 scene a\nsquad\n  10 0 5\nwave\n  5001 9 0 25\n  5009 9 0 27",
        }.Start(auto: false);
        battle.Enemies.GetAllMonsters()[0].Suicide();
        Assert.Equal("", battle.Result);
        battle.Enemies.boss!.Suicide();
        Assert.Equal(GameMgr.GAMEWIN.Name, battle.Result);
    }

    [Fact]
    public void When_the_asked_element_is_beaten_the_rest_of_its_wave_falls()
    {
        using var battle = new TestBattle { Stage = new { passType = 14 }, Layout = ThreeWaves };
        battle.Start(auto: false);
        Assert.Empty(battle.Enemies.GetAllMonsters());      // the tip is shown first
        NpcMgr.CurentGroupDeath_NPC.Raise();
        battle.Game.StepFor(0.1);
        var asked = int.Parse(battle.Manager.vorudTip!.order.Split(',')[0]);
        battle.Enemies.GetAllMonsters().Find(m => (int)m.element != asked)!.ReduceHP(1, null, EDamageType.NORMAL);
        Assert.Equal(2, battle.Enemies.GetAllMonsters().Count);
        battle.Enemies.GetAllMonsters().Find(m => (int)m.element == asked)!.Suicide();
        Assert.Empty(battle.Enemies.GetAllMonsters());
    }

    [Fact]
    public void A_missing_monster_does_not_stop_its_wave()
    {
        using var battle = new TestBattle { Layout = "level 1 scene a\nsquad\n  10 0 5\nwave\n  4999 9 0 25\n  5001 9 0 27" }.Start(auto: false);
        Assert.Equal(5001, Assert.Single(battle.Enemies.GetAllMonsters()).id);
    }
}
