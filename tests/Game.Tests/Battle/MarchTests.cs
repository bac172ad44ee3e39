namespace Bannerhall.Game.Tests;

/// <summary>The player's orders, the camera that follows the squad, and the units of camera shots.</summary>
public class MarchTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_squad_goes_where_the_player_taps(bool isDoubleClick)
    {
        using var battle = new TestBattle().Start(auto: false);
        battle.StepFor(0.2);
        var captain = battle.Squad.GetCaptain()!;
        var from = captain.position;
        battle.Squad.UpdateTargetPos(new Vector3(20, 0, 5), isDoubleClick, EBehaviorID.ForceMove);
        battle.StepFor(1);
        var walked = Vector3.Distance(from, captain.position);
        Assert.InRange(walked, isDoubleClick ? 6 : 3, isDoubleClick ? 8 : 4.2f);
        battle.StepFor(4);
        Assert.InRange(Vector3.Distance(captain.position, new Vector3(20, captain.position.Y, 5)), 0, 1);
        Assert.All(battle.Squad.GetAllHeros(), static h => Assert.False(h.canMove));
    }

    [Fact]
    public void A_double_tap_hurries_the_captain_out_of_a_fight_and_no_longer()
    {
        using var battle = new TestBattle { Layout = StageBattleTests.ThreeWaves, CastsRageSkills = true }.Start();
        battle.Until(() => battle.Manager.isBattleStart);
        var captain = battle.Squad.GetCaptain()!;
        captain.SingleMove(captain.position - Vector3.UnitZ * 6, isDoubleClick: true);
        battle.StepFor(0.3);
        Assert.Equal(2 * captain.originSpeed, captain.Speed, 0.01);
        battle.Until(() => !battle.Manager.isBattleStart);
        battle.Until(() => MathF.Abs(captain.Speed - 1.8f * captain.originSpeed) < 0.01f, 10);      // as always between fights
    }

    [Fact]
    public void After_a_wave_the_squad_goes_on_by_itself_without_automatic_mode_too()
    {
        using var battle = new TestBattle { Layout = StageBattleTests.ThreeWaves, CastsRageSkills = true }.Start(auto: false);
        battle.StepFor(0.2);
        battle.Squad.UpdateTargetPos(new Vector3(10, 0, 17), false, EBehaviorID.ForceMove);
        battle.RunToEnd();
        Assert.Equal((GameMgr.GAMEWIN.Name, false), (battle.Result, battle.Manager.isAuto));
    }

    [Fact]
    public void After_a_defeat_nobody_marches_on_though_a_last_blow_brings_a_reserve()
    {
        using var battle = new TestBattle
        {
            Stage = new { IsExtryHero = true, ExtryHeroNum = 2 }, Lineup = [101, 102, 103, 104, 105],
            Train = static hero => hero["state"] = (int)hero["id"]! < 105 ? HERO_STATE.HS_FIGHTING : HERO_STATE.HS_RESCUE,
        }.Start();
        battle.Until(() => battle.Manager.isBattleStart);
        GameMgr.COMBAT_LOSE.Raise();      // the time is over
        battle.Squad.GetAllHeros()[1].Suicide();
        Assert.Contains(battle.Squad.GetAllHeros(), static hero => hero.id == 105);
        Assert.DoesNotContain(battle.Squad.GetAllHeros(), static hero => hero.canMove);
    }

    /// <summary>Some fall with the last enemy or, as by a burn that he has left, on the way: the next wave may still be out of sight then.</summary>
    /// <param name="fallen">Places of the squad, the captain first.</param>
    /// <param name="delay">Of the next wave, in seconds.</param>
    [Theory]
    [InlineData("", false, 7)]
    [InlineData("0", false, 7)]
    [InlineData("2", false, 7)]
    [InlineData("0123", false, 0)]
    [InlineData("0123", true, 0)]
    public void From_a_wave_the_squad_and_its_reserves_go_on_and_nobody_runs_back(string fallen, bool isInFight, int delay)
    {
        using var battle = WithFarWave(delay);
        battle.Until(() => battle.Manager.isBattleStart);
        if (!isInFight) battle.Until(() => !battle.Manager.isBattleStart);
        var squad = battle.Squad.GetAllHeros().ToArray();
        foreach (var place in fallen) squad[place - '0'].Suicide();
        foreach (var enemy in battle.Enemies.GetAllMonsters().ToArray()) enemy.Suicide();

        Dictionary<int, float> before = [];
        battle.Until(() =>
        {
            foreach (var hero in battle.Squad.GetAllHeros())
            {
                Assert.True(hero.position.Z > before.GetValueOrDefault(hero.id) - 0.01f, $"{hero.id} runs back");
                Assert.InRange(hero.position.X, 25, 35);
                before[hero.id] = hero.position.Z;
            }
            return battle.Enemies.GetAllMonsters().Exists(static enemy => enemy.isAttack);
        }, 30);
        Assert.All(battle.Squad.GetAllHeros(), hero => Assert.InRange(Vector3.Distance(hero.position, battle.Squad.captain!.position), 0, 12));
    }

    /// <summary>A squad with two reserves, and a second wave that it can't see from the first one's place.</summary>
    static TestBattle WithFarWave(int delay)
    {
        var battle = new TestBattle
        {
            Layout = "level 1 scene a\nsquad\n  30 0 5\n  32 0 5\n  30 0 3\n  32 0 3\npath\n  30 0 8\n  30 0 15\n  30 0 45\n  30 0 74\n"
                + $"wave distance 8\n  5001 30 0 24\nwave distance 8 delay {delay}\n  5001 30 0 80",
            Stage = new { IsExtryHero = true, ExtryHeroNum = 2 }, Lineup = [101, 102, 103, 104, 105, 106],
            Train = static hero => hero["state"] = (int)hero["id"]! < 105 ? HERO_STATE.HS_FIGHTING : HERO_STATE.HS_RESCUE,
        };
        for (var hero = 101; hero <= 106; hero++) ZAD.CfgDataMgr.GetherosCfg(hero)!.findEnemyRange = 30;
        return battle.Start();
    }

    /// <summary>As when the player points out somebody beside the way, who falls.</summary>
    [Fact]
    public void Whatever_stops_the_squad_before_a_wave_in_automatic_mode_it_goes_on()
    {
        using var battle = WithFarWave(delay: 0);
        battle.Until(() => battle.Manager.isBattleStart);
        battle.Until(() => !battle.Manager.isBattleStart && battle.Enemies.GetAllMonsters().Count > 0);
        foreach (var hero in battle.Squad.GetAllHeros())
        {
            hero.StopMove(true);
            hero.bvrCtrl!.TranBehavior(EBehaviorID.CheckTarget);
        }
        battle.Until(() => battle.Enemies.GetAllMonsters().Exists(static enemy => enemy.isAttack), 30);
    }

    /// <summary>As by a burn from the last fight.</summary>
    [Fact]
    public void Who_waits_where_the_player_has_stopped_him_stays_there_though_somebody_falls()
    {
        using var battle = WithFarWave(delay: 0);
        battle.Until(() => battle.Manager.isBattleStart);
        battle.Until(() => !battle.Manager.isBattleStart && battle.Enemies.GetAllMonsters().Count > 0);
        battle.Manager.SetAutoMode(false);
        battle.Squad.captain!.Suicide();
        battle.StepFor(1);
        Assert.DoesNotContain(battle.Squad.GetAllHeros(), static hero => hero.canMove);
    }

    [Fact]
    public void Whoever_is_left_behind_goes_to_meet_a_late_wave_without_automatic_mode_too()
    {
        using var battle = WithFarWave(delay: 20);
        battle.Until(() => battle.Manager.isBattleStart);
        battle.Manager.SetAutoMode(false);
        battle.Until(() => !battle.Manager.isBattleStart);
        battle.StepFor(12);      // they stand where the way ends
        while (battle.Squad.GetAllHeros() is { Count: > 1 } squad) squad.MaxBy(static hero => hero.position.Z)!.Suicide();
        battle.Until(() => battle.Manager.isBattleStart, 30);
    }

    [Fact]
    public void Orders_on_a_walk_are_carried_out_at_its_end_and_once()
    {
        using var battle = new TestBattle().Start(auto: false);
        battle.StepFor(0.2);
        var hero = battle.Squad.GetAllHeros()[2];
        var done = "";
        hero.UpdateTargetPos(hero.position + Vector3.UnitX * 2, () => done += "a");
        hero.UpdateTargetPos(hero.position + Vector3.UnitX * 3, () => done += "b");
        battle.StepFor(2);
        Assert.Equal("ab", done);
        hero.UpdateTargetPos(hero.position + Vector3.UnitX);
        battle.StepFor(2);
        Assert.Equal("ab", done);
    }

    [Fact]
    public void The_camera_looks_between_a_shooting_captain_and_the_squad()
    {
        using var battle = new TestBattle { Lineup = [103, 101, 102] }.Start(auto: false);
        var heroes = battle.Squad.GetAllHeros();
        Duel.Place(heroes[0], 0, 0);
        Duel.Place(heroes[1], 0, 10);
        Duel.Place(heroes[2], 0, 4);
        battle.Squad.SetCameraTargetObjPoint(heroes[0], false);
        Assert.Equal(3, battle.Squad.CameraSmoothFollow!.target!.Position.Z, 2);
        heroes[0].Suicide();      // the next captain fights hand to hand
        Assert.Equal(heroes[0].Transform, battle.Squad.CameraSmoothFollow.target);
    }

    [Fact]
    public void A_camera_shot_has_copies_of_a_later_wave()
    {
        using var battle = new TestBattle
        {
            Layout = "level 1 scene a\nsquad\n  10 0 5\npath\n  10 0 20\nwave distance 9\n  5001 9 0 25\nwave distance 9\n  5002 9 0 28\n  5001 11 0 28",
        }.Start(auto: false);
        var enemies = battle.Enemies;
        enemies.CreateAniShowNpcList(0, 1, 0);
        Assert.Equal([5001], enemies.GetAllMonsters().Select(static m => m.id));

        ZAD.CameraShotMgr.isCameraShotRunning = true;
        enemies.CameraShotBattle(true, [5002]);
        Assert.Equal([5002], enemies.GetAllMonsters().Select(static m => m.id));
        enemies.ClearAniShowList(null);
        ZAD.CameraShotMgr.isCameraShotRunning = false;
        Assert.Equal([5001], enemies.GetAllMonsters().Select(static m => m.id));
        Assert.NotNull(enemies.GetWaveNpcCfg(1));
    }
}
