namespace Bannerhall.Game.Tests;

/// <summary>What surrounds a fight: its end, the next battle, allies, portals, reserves.</summary>
public class BattleCourseTests
{
    [Fact]
    public void After_a_win_the_squad_cheers_and_the_result_opens()
    {
        using var battle = new TestBattle { Stage = new { passAnimation = 2 }, CastsRageSkills = true };
        var opened = 0;
        ZEventCenter.AddEventListener(GameMgr.OPEN_FINISH_PANLE, () => opened++);
        battle.Start().RunToEnd();
        battle.StepFor(2);
        Assert.Equal(0, opened);
        Assert.All(battle.Squad.GetAllHeros(), static h => Assert.Equal(EBehaviorID.Win, h.bvrCtrl!.curBehaviorID));
        battle.StepFor(0.4);
        Assert.Equal(1, opened);
        battle.StepFor(20);
        Assert.Equal("", battle.Errors);
    }

    [Fact]
    public void Whoever_is_unseen_in_ice_in_the_air_or_beside_a_giant_when_the_battle_is_won_cheers_with_the_others()
    {
        using var duel = new Duel();
        var (tall, hidden, frozen, thrown) = (duel.Heroes[0], duel.Heroes[1], duel.Heroes[2], duel.Heroes[3]);
        foreach (var (unit, fun) in ((CombatEntity, EBuffFunType)[])
            [(tall, EBuffFunType.SUSANOO_STATE), (hidden, EBuffFunType.HIDE), (frozen, EBuffFunType.FROZEN)])
        {
            BattleTables.Add<buffCfg>((int)fun, new { lasttime = 2f, fun1 = (int)fun, anti_repeat = true });
            unit.buffCtrl.AddBuff((int)fun);
        }
        thrown.AddState<UnitStateKnockingUp>(0.7f, "", 0f, 1.2f, 0f);
        duel.Run(0.35);
        Assert.Equal((false, true, true, true), (hidden.IsShowRender, frozen.characterAnim!.isSkillFrozen, thrown.position.Y > 1, tall.susanooObj != null));
        GameMgr.COMBAT_WIN.Raise();
        duel.Run(1);
        Assert.Equal((true, false, false, false),
            (hidden.IsShowRender, frozen.characterAnim!.isSkillFrozen, thrown.position.Y > 0.2f, tall.susanooObj != null));
    }

    [Fact]
    public void One_battle_leaves_nothing_to_the_next()
    {
        using var battle = new TestBattle
        {
            Stage = new { passType = 13, bigType = 1, IsExtryHero = true, ExtryHeroNum = 1 }, Lineup = [101, 102, 103, 104, 105]
        };
        battle.Start().StepFor(6);
        battle.Leave();
        Assert.Null(GameMgr.instance);
        Assert.Empty(battle.Squad.GetAllHeros());
        Assert.Empty(battle.Enemies.GetAllMonsters());

        battle.Stage = new { };
        battle.CastsRageSkills = true;
        battle.Start().RunToEnd();
        Assert.Equal((GameMgr.GAMEWIN.Name, 2), (battle.Result, battle.Squad.killMonsterCount));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void Friends_fight_in_their_own_way(int fightType)
    {
        using var battle = new TestBattle
        {
            Layout = "level 1 scene a\nsquad\n  10 0 5\npath\n  10 0 20\nwave distance 9\n  5001 9 0 25\n  5001 11 0 25\nothers distance 50\n  5007 12 0 12",
            Lineup = [101], CastsRageSkills = true,
        };
        TestUnits.AddMonster(5007, new { identity = 6, isInFinish = false, isInNum = false, attack = 300, hp = 5000, skills = "50011" });
        BattleTables.Add<friendNpcCfg>(5007, new { fightType, viewDistance = 9f, fightDistance = 30f });
        battle.Start();
        var friend = battle.Enemies.GetAllFriendNpc()[0];
        battle.RunToEnd();
        Assert.Equal(GameMgr.GAMEWIN.Name, battle.Result);
        Assert.True(friend.totalDamage > 0);
    }

    /// <summary>He sets out for where an enemy stands, who comes to meet him meanwhile.</summary>
    [Fact]
    public void An_ally_on_his_way_passes_no_enemy_by()
    {
        var passing = 0;
        using var battle = new RoadBattle(1015, 7, [3011, 4011, 1012, 2007], seed: 3, power: RoadBattle.Enough(1015))
        {
            AfterStep = () => passing += NpcMgr.instance.GetAllFriendNpc().Count(static ally => ally.bvrCtrl is { curBehaviorID: EBehaviorID.Move }
                && NpcMgr.instance.GetAllMonsters().Exists(enemy => enemy is { isDeath: false, IsWaiting: false }
                    && Vector3.Distance(enemy.position, ally.position) < 5)),
        };
        Assert.True(battle.Fight().Won);
        Assert.InRange(passing, 0, 5);
    }

    /// <summary>However much it hates them, as soon as they are awake.</summary>
    [Fact]
    public void A_guard_stays_at_home_until_enemies_come_near()
    {
        const int Stage = 1021, Level = 12;
        var (farthest, isNear) = (0f, false);
        using var battle = new RoadBattle(Stage, Level, RoadBattle.SquadAt(Level), power: RoadBattle.Enough(Stage))
        {
            AfterStep = () =>
            {
                var guard = (FriendNpc)NpcMgr.instance.GetFriendsList()[0];
                isNear |= NpcMgr.instance.GetMonsters().Exists(m => Vector3.Distance(m.position, guard.InitPosition) < 9);
                if (!isNear) farthest = MathF.Max(farthest, Vector3.Distance(guard.position, guard.InitPosition));
            },
        };
        Assert.True(battle.Fight().Won);
        Assert.Equal((0, true), (farthest, isNear));
    }

    [Fact]
    public void A_portal_sends_its_monsters_into_the_fight()
    {
        using var battle = new TestBattle
        {
            Layout = "level 1 scene a\nsquad\n  10 0 5\n  12 0 5\n  10 0 3\n  12 0 3\npath\n  10 0 20\nwave distance 9\n  5005 11 0 25", CastsRageSkills = true,
        };
        TestUnits.AddMonster(5005, new { identity = 2, skills = "50051", movespeed = 0f });
        TestUnits.AddSkill(50051, new { type = 2, trigger = 2, target = 1, fun_type = 1, cdtime = 1f });
        BattleTables.Add<portalCfg>(5005, new { enemyArr = "5001,2;5002,2", brushType = 1, theWay = 2 });
        battle.Start().RunToEnd();
        Assert.Equal((GameMgr.GAMEWIN.Name, 5), (battle.Result, battle.Squad.killMonsterCount));
    }

    /// <summary>Unless a rage skill's close-up holds them as they fall.</summary>
    [Fact]
    public void Fire_smiths_blow_up_their_furnaces_before_they_fall()
    {
        const int Smith = 5023, Furnace = 50231, Burning = 2004;
        using var battle = new RoadBattle(1066, 60, [3011, 4007, 1005, 2007], power: 3 * RoadBattle.Enough(1066));
        var (blasts, burns, deaths) = (0, 0, 0);
        ZEventCenter.AddEventListener(FightCtrl.SkillBegun, (_, skill) =>
        {
            if (skill != Furnace) return;
            blasts++;
            BehaviourUtil.DelayCall(0.8f, () => burns += HeroMgr.instance.GetAllHeros().Count(static hero => hero.buffCtrl.IsHaveBuff(Burning)));
        });
        ZEventCenter.AddEventListener(GameMgr.OTHERDEAD, (id, _, _) => deaths += id == Smith ? 1 : 0);
        Assert.True(battle.Fight().Won);
        Assert.Equal(6, deaths);
        Assert.InRange(blasts, 1, 2 * deaths);      // one that was broken off begins anew
        Assert.True(burns > 0, "nobody was burnt");
    }

    /// <summary>The wheel, and the tip that names an element, are shown between the waves; only then the next one comes.</summary>
    [Theory]
    [InlineData(5201, 5)]
    [InlineData(30011, 4)]
    public void Some_waves_wait_for_the_battle_screen(int stage, int waves)
    {
        using var battle = new RoadBattle(stage, 40, [3011, 4007, 1005, 2007], power: 3 * RoadBattle.Enough(stage)) { CallsWaves = false };
        var daily = ZAD.CSGameDataMgr.dailyData;
        daily.SurpCount = waves;
        var (called, beaten) = (0, 0);
        void Call()
        {
            daily.NumIndex = called++ * 2;
            NpcMgr.CurentGroupDeath_NPC.Raise();
        }

        ZEventCenter.AddEventListener(GameMgr.BATTLE_ENDED, () =>
        {
            if (++beaten < waves) BehaviourUtil.DelayCall(3, Call);
        });
        BehaviourUtil.DelayCall(3, Call);
        Assert.True(battle.Fight().Won);
        Assert.Equal((waves, waves), (called, beaten));
    }
}
