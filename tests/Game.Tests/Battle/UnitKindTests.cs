namespace Bannerhall.Game.Tests;

public class UnitKindTests
{
    static TestBattle With(int monster, object columns, string more = "", object? stage = null)
    {
        var battle = new TestBattle
        {
            Layout = $"level 1 scene a\nsquad\n  10 0 5\nwave distance 100\n  {monster} 9 0 25 level 3\n{more}", Stage = stage ?? new { },
        };
        TestUnits.AddMonster(monster, columns);
        return battle;
    }

    [Theory]      // 800 + 3 x 50 health at level 3
    [InlineData(950, 0)]
    [InlineData(522, 2)]
    [InlineData(0, 5)]
    public void Fifths_of_health_lost(float hp, float fifths)
    {
        using var battle = With(5004, new { }).Start(auto: false);
        var monster = battle.Enemies.GetAllMonsters()[0];
        monster.hp = hp;
        Assert.Equal(fifths, monster.BuffInHp());
    }

    [Fact]
    public void Monsters_grow_with_their_level()
    {
        using var battle = With(5004, new { attack = 100, hitrate_growup = 1.5f, damage_bonus = 500 }).Start(auto: false);
        var monster = battle.Enemies.GetAllMonsters()[0];
        Assert.Equal((107f, 950f, 104f, 1.05f), (monster.atkPower, monster.maxHp, monster.hits, monster.hurtP));
        Assert.Equal((1f, 1f), (monster.atkSpeed, monster.runSpeed));
    }

    [Fact]
    public void A_portal_releases_its_groups_and_is_gone_with_the_last()
    {
        using var battle = With(5005, new { identity = 2 });
        BattleTables.Add<portalCfg>(5005, new { enemyArr = "5001,3;5002,2;7", brushType = 2, theWay = 2, radius = 3f });
        battle.Start(auto: false);
        var portal = (Portal)battle.Enemies.GetAllNeutral()[0];
        portal.OnUseingSkill(1);
        var group = battle.Enemies.GetAllMonsters().ToArray();
        Assert.Equal([5001, 5001, 5001], group.Select(static m => m.id));
        Assert.All(group, m => Assert.Equal(3, Vector3.Distance(m.position, portal.position), 0.3));
        Assert.Equal((1, true), (portal.curRound, portal.isPortalFinish));

        foreach (var monster in group) monster.Suicide();
        battle.Game.StepFor(0.1);
        Assert.False(portal.isPortalFinish);
        portal.OnUseingSkill(1);
        foreach (var monster in battle.Enemies.GetAllMonsters().ToArray()) monster.Suicide();
        portal.TopMonsterIds();
        battle.Game.StepFor(0.1);
        Assert.True(portal == null);
        Assert.Equal(GameMgr.GAMEWIN.Name, battle.Result);
    }

    [Fact]
    public void A_portal_cannot_be_hurt()
    {
        using var battle = With(5005, new { identity = 2 });
        BattleTables.Add<portalCfg>(5005, new { enemyArr = "5001,1", brushType = 1 });
        battle.Start(auto: false);
        var portal = battle.Enemies.GetAllNeutral()[0];
        portal.BeAttacked(9999, battle.Squad.captain, EDamageType.NORMAL, 1011);
        Assert.Equal((portal.maxHp, true), (portal.hp, portal.isNotSelected));
    }

    [Fact]
    public void A_gate_stands_while_its_wave_is_fought()
    {
        using var battle = With(5006, new { identity = 5, isInFinish = false }, "  5001 9 0 20\nwave\n  5001 9 0 60\n");
        BattleTables.Add<barrierGateCfg>(5006, new { openWay = 1, openParameter = 1, closeWay = 1, closeParameter = 1 });
        battle.Start(auto: false);
        var gate = (BarrierGat)battle.Enemies.GetAllNeutral()[0];
        Assert.False(gate.IsState || gate.Object.Active);
        battle.Game.StepFor(0.1);
        Assert.True(gate.IsState && gate.Object.Active);
        battle.Enemies.GetCurRoundMonster()[0].Suicide();
        Assert.False(gate.IsState || gate.Object.Active);
    }

    [Fact]
    public void A_friend_stands_on_the_players_side()
    {
        using var battle = With(5007, new { identity = 6 }, "  5001 9 0 20\n", new { friendNpc = 5007, gradeType2 = 2 });
        BattleTables.Add<friendNpcCfg>(5007, new { fightType = 1, viewDistance = 5f, fightDistance = 4f });
        battle.Start(auto: false);
        var friend = (FriendNpc)Assert.Single(battle.Enemies.GetAllFriendNpc());
        Assert.Contains(friend, battle.Manager.GetAllEnemy(battle.Enemies.GetAllMonsters()[0]));
        friend.hp = (int)(friend.maxHp * 0.8f);
        Assert.True(battle.Manager.IsGradeStar2());
        friend.hp--;
        Assert.False(battle.Manager.IsGradeStar2());
    }

    [Fact]
    public void A_robot_line_up_takes_the_places_of_the_first_wave()
    {
        using var battle = new TestBattle
        {
            Stage = new { bigType = 4, passType = 13, loc2_anger = 40 },
            Opponent = new
            {
                roleId = 9, type = 1,
                robotNpcs = new[] { new { npcId = 5001, level = 7, residualHp = 50 }, new { npcId = 5002, level = 8, residualHp = 0 },
                new { npcId = 5002, level = 9, residualHp = 0 } },
            },
        }.Start(auto: false);
        var robots = battle.Enemies.GetAllMonsters();
        Assert.Equal([(5001, 7), (5002, 8)], robots.Select(static r => (r.id, r.level)));      // the layout has two places
        Assert.Equal((robots[0].maxHp / 2, 40f), (robots[0].hp, robots[1].rage));
    }

    [Fact]
    public void Opposing_heroes_are_hostile_and_have_reserves()
    {
        using var battle = new TestBattle { Stage = new { bigType = 20, passType = 23, IsExtryHero = true, ExtryHeroNum = 2 } };
        battle.Layout += "\n  5001 9 0 26\n  5001 9 0 28";
        var heroes = ((int[])[101, 102, 103, 104, 105, 106]).Select(TestUnits.PlacedRecord);
        battle.Opponent = new { roleId = 9, type = 0, heroInfoList = heroes };
        battle.Start(auto: false);
        Assert.Equal([101, 102, 103, 104], battle.Enemies.GetAllMonsters().Select(static m => m.id));
        Assert.All(battle.Enemies.GetAllMonsters(), static m => Assert.Equal((UnitCamp.HOSTIL, UnitType.HeroNPC), (m.unitCamp, m.unitType)));
        battle.Enemies.GetAllMonsters()[1].Suicide();
        battle.Enemies.GetAllMonsters()[0].Suicide();
        battle.Enemies.GetAllMonsters()[0].Suicide();
        Assert.Equal([104, 105, 106], battle.Enemies.GetAllMonsters().Select(static m => m.id));
    }
}
