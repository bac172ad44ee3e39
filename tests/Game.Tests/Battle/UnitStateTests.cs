namespace Bannerhall.Game.Tests;

/// <summary>What buffs and orders do to a unit beyond its numbers.</summary>
public class UnitStateTests : IDisposable
{
    readonly Duel duel = new();

    public void Dispose() => duel.Dispose();

    static void Row(int id, EBuffFunType fun, int value, EBuffFunType fun2 = 0, int value2 = 0) =>
        BattleTables.Add<buffCfg>(id, new { lasttime = 60f, anti_type = 5, main_type = id, fun1 = (int)fun, para1 = value, fun2 = (int)fun2, para2 = value2 });

    [Fact]
    public void More_health_fills_up_in_proportion_and_only_the_surplus_is_lost()
    {
        Row(1, EBuffFunType.MAX_HP_NUM, 2000);
        foreach (var unit in (CombatEntity[])[duel.Hero, duel.Monster])
        {
            void Check(float most, float health) => Assert.Equal((MathF.Round(most), MathF.Round(health)), (MathF.Round(unit.maxHp), MathF.Round(unit.hp)));
            unit.CalcuFinalProp();
            var own = unit.maxHp;
            unit.hp = own / 2;
            unit.buffCtrl.AddBuff(1);
            Check(own * 1.2f, own * 0.6f);
            unit.buffCtrl.RemoveBuffByID(1);
            Check(own, own * 0.6f);
            unit.buffCtrl.AddBuff(1);
            unit.hp = own * 1.1f;
            unit.buffCtrl.RemoveBuffByID(1);
            Check(own, own);
        }
    }

    [Fact]
    public void Allies_share_the_uses_of_a_protection_from_death()
    {
        Row(1, EBuffFunType.NDP, 2, EBuffFunType.NDP_NUM, 2);
        Row(2, EBuffFunType.AT, 10);
        foreach (var hero in duel.Heroes) hero.buffCtrl.AddBuff(1);

        void Kill(int hero) => duel.Heroes[hero].ReduceHP(1e9f, duel.Monster, EDamageType.NORMAL);
        Kill(1);
        Assert.Equal((1f, false, true), (duel.Heroes[1].hp, duel.Heroes[1].NearDeathProtect, duel.Heroes[2].NearDeathProtect));
        Kill(2);
        Assert.Equal((1f, false), (duel.Heroes[2].hp, duel.Heroes[3].NearDeathProtect));
        Kill(3);
        Assert.Equal(3, duel.Heroes.Length);
    }

    [Fact]
    public void Two_auras_heal_whom_both_reach_twice_a_second()
    {
        Row(1, EBuffFunType.AURA_ADDHP, 30000, EBuffFunType.AURA_ADDHP_NUM, 10);
        var heroes = duel.Heroes;
        for (var i = 0; i < heroes.Length; i++)
        {
            Duel.Place(heroes[i], 3 * i, 0);
            heroes[i].hp = 1000;
        }
        heroes[0].buffCtrl.AddBuff(1);
        heroes[2].buffCtrl.AddBuff(1);
        Assert.Equal([1010, 1020, 1010, 1010], heroes.Select(static h => (int)h.hp));
        duel.Run(1.2);
        Assert.Equal([1020, 1040, 1020, 1020], heroes.Select(static h => (int)h.hp));
    }

    [Fact]
    public void A_taunt_turns_everybody_near_and_holds_the_players_hand()
    {
        Row(1, EBuffFunType.TAUNT_DISTANCE, 50000);
        var (near, far, taunter, other) = (duel.Heroes[1], duel.Heroes[2], duel.Monsters[0], duel.Monsters[1]);
        Duel.Place(taunter, 0, 0);
        Duel.Place(near, 4, 0);
        Duel.Place(far, 9, 0);
        foreach (var hero in (CombatEntity[])[near, far])
        {
            hero.hatredCtrl!.AddHatred(other, 5000);
            hero.hatredCtrl.ChangeAttackTarge();
        }
        taunter.buffCtrl.AddBuff(1);
        Assert.Equal((taunter, other), (near.atkTarget, far.atkTarget));
        Assert.False(ZAD.GlobalGOMgr.IsClick3D);
        taunter.Suicide();
        Assert.True(ZAD.GlobalGOMgr.IsClick3D);

        other.buffCtrl.AddBuff(1);
        Assert.False(ZAD.GlobalGOMgr.IsClick3D);
        duel.Battle.Leave();      // beaten by somebody who still taunts
        Assert.True(ZAD.GlobalGOMgr.IsClick3D);
    }

    [Theory]      // what else holds it, for half a second
    [InlineData(EBuffFunType.DIZZY)]
    [InlineData(EBuffFunType.FROZEN)]
    public void Who_is_turned_to_stone_stays_a_statue_when_another_hold_ends(EBuffFunType hold)
    {
        const int Rage = 90;
        BattleTables.Add<buffCfg>(1, new { lasttime = 3f, anti_type = 5, main_type = 1, fun1 = (int)EBuffFunType.PETRIFIED_STATE });
        BattleTables.Add<buffCfg>(2, new { lasttime = 0.5f, anti_type = 5, main_type = 2, fun1 = (int)hold });
        var (hero, enemy) = (duel.Hero, duel.Monster);
        Duel.Place(hero, 50, 50);
        Duel.Place(enemy, 50, 51.5f);
        Duel.Teach(hero, Rage, new { type = 0 });
        hero.bvrCtrl!.TranBehavior(EBehaviorID.Fight);
        (hero.atkTarget, hero.rage) = (enemy, hero.maxRage);
        duel.Run(2);
        Assert.True(enemy.hp < enemy.maxHp);

        hero.buffCtrl.AddBuff(1);
        hero.buffCtrl.AddBuff(2);
        duel.Run(1);
        var health = enemy.hp;
        Assert.NotEqual(EFightRst.EFIGHT_OK, hero.fightCtrl!.UseSkillByID(Rage));
        duel.Run(1.7);
        Assert.Equal((health, true), (enemy.hp, hero.characterAnim!.isSkillFrozen));
        duel.Run(2);
        Assert.Equal((true, false), (enemy.hp < health, hero.characterAnim.isSkillFrozen));

        hero.buffCtrl.AddBuff(1);
        hero.Suicide();
        Assert.False(hero.characterAnim.isSkillFrozen);      // a statue falls, too
    }

    [Fact]
    public void A_unit_grows_within_half_a_second()
    {
        Row(1, EBuffFunType.MODEL_SCALE, 5000);
        var unit = duel.Monster;
        unit.buffCtrl.AddBuff(1);
        duel.Run(0.25);
        Assert.InRange(unit.Transform.LocalScale.X, 1.2f, 1.3f);
        duel.Run(0.3);
        Assert.Equal(1.5f, unit.Transform.LocalScale.X);
    }

    [Fact]
    public void The_last_mark_of_a_rune_sets_off_its_buff()
    {
        BattleTables.Add<buffCfg>(1, new { lasttime = 60f, anti_type = 5, main_type = 1, fun1 = (int)EBuffFunType.RUNESTATE, para1 = 3,
            fun2 = (int)EBuffFunType.RUNE_TAKEEFFECT_BUFFID01, para2 = 11, fun3 = (int)EBuffFunType.RUNE_TAKEEFFECT_BUFFID, para3 = 13 });
        Row(11, EBuffFunType.AT, 10);
        Row(13, EBuffFunType.AT, 10);
        duel.Hero.buffCtrl.AddBuff(1);
        var marks = duel.Monster.buffCtrl;
        for (var hit = 1; hit <= 3; hit++)
        {
            duel.Monster.BeAttackedBuffAction(duel.Hero, new skillCfg { type = 2 });
            Assert.Equal((hit < 3, hit == 3), (marks.IsHaveBuff(11), marks.IsHaveBuff(13)));
        }
    }

    [Theory]
    [InlineData("7_1_5_3", 4, 7, 10)]      // every 3 s after 5 s
    [InlineData("7_2_5_9,12", 4, 8, 11)]      // after 5, 9 and 12 s
    public void Strength_comes_again(string text, int none, int once, int twice)
    {
        BattleTables.Add<all_configCfg>(50, new { string_value = text });
        BattleTables.Add<buffCfg>(7,
            new { lasttime = 60f, anti_type = 5, main_type = 7, self_repeat = true, anti_repeat = true, fun1 = (int)EBuffFunType.AT, para1 = 10 });
        duel.Monster.AddPowerBuff(0, 50);
        var elapsed = 0;
        foreach (var (at, buffs) in ((int, int)[])[(none, 0), (once, 1), (twice, 2)])
        {
            duel.Run(at - elapsed);
            elapsed = at;
            Assert.Equal(buffs * 10, duel.Monster.buffCtrl.mBuffAT);
        }
    }

    [Fact]
    public void Hatred_counts_more_than_nearness()
    {
        var (hero, near, far) = (duel.Hero, duel.Monsters[0], duel.Monsters[1]);
        Duel.Place(hero, 0, 0);
        Duel.Place(near, 2, 0);
        Duel.Place(far, 8, 0);
        hero.hatredCtrl!.AddHatred(far, 5000);
        Assert.Equal(far, duel.Battle.Manager.GetNearestEnemy(hero));
        hero.hatredCtrl.AddHatred(near, hero.hatredCtrl.GetAimHatred(far) - hero.hatredCtrl.GetAimHatred(near));
        Assert.Equal(near, duel.Battle.Manager.GetNearestEnemy(hero));
    }
}
