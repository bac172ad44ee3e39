namespace Bannerhall.Game.Tests;

public class BuffTests : IDisposable
{
    readonly Duel duel = new();
    CombatEntity Unit => duel.Monster;
    BuffCtrl Buffs => Unit.buffCtrl;

    public void Dispose() => duel.Dispose();

    // An attack bonus that lasts and stacks, unless told otherwise.
    static void Row(int id, params object[] columns) => BattleTables.Add<buffCfg>(id,
        [new { lasttime = 5f, anti_type = 4, anti_repeat = true, self_repeat = true, main_type = id, fun1 = 61, para1 = 10 }, .. columns]);

    [Theory]      // two rows of one kind, offered one after the other: who is left
    [InlineData(false, false, false, 0, "1")]
    [InlineData(true, false, false, 0, "1")]
    [InlineData(true, false, true, 0, "2")]
    [InlineData(true, true, false, 0, "1 2")]
    public void Buffs_share_a_unit_by_their_rules(bool antiRepeat, bool selfRepeat, bool replaces, int layers, string left)
    {
        foreach (var id in (int[])[1, 2])
            Row(id, new { anti_repeat = antiRepeat, self_repeat = selfRepeat, self_replace = replaces, main_type = 7, buff_layer = layers });
        Buffs.AddBuff(1);
        Buffs.AddBuff(2);
        Assert.Equal(left, string.Join(' ', ((int[])[1, 2]).Where(Buffs.IsHaveBuff)));
    }

    [Fact]
    public void A_full_stack_drops_its_oldest()
    {
        Row(1, new { buff_layer = 3 });
        for (var i = 0; i < 5; i++) Buffs.AddBuff(1);
        Assert.Equal(30, Buffs.mBuffAT);
    }

    [Fact]
    public void A_buff_that_waited_and_brings_another_is_counted_once()
    {
        Row(1, new { fun1 = (int)EBuffFunType.HP_LINE_STATE, para1 = 5000, fun2 = (int)EBuffFunType.HP_LINE_UP_STATE, para2 = 4 });
        Row(2, new { fun2 = (int)EBuffFunType.ADD_RAGE_ONE, para2 = 100_000 });
        Row(3, new { fun2 = (int)EBuffFunType.ADD_HP_NUM, para2 = 1_000_000 });
        Row(4);
        ZEventCenter.AddEventListener(CombatEntity.RageFilled, () => Buffs.AddBuff(3));
        Buffs.AddBuff(1);
        Unit.hp = Unit.maxHp / 10;
        Buffs.AddBuff(2);
        Assert.Equal((true, true, 30f), (Buffs.IsHaveBuff(3), Buffs.IsHaveBuff(4), (float)Buffs.mBuffAT));
    }

    [Fact]
    public void Whoever_is_slowed_altogether_still_acts()
    {
        Row(1, new { fun1 = (int)EBuffFunType.ATTACK_SPEED, para1 = -10000, fun2 = (int)EBuffFunType.RUN_SPEED, para2 = -15000 });
        Buffs.AddBuff(1);
        Assert.Equal((10, 10), (Unit.atkSpeed, Unit.runSpeed));
    }

    [Fact]
    public void A_buff_goes_with_the_next_tick_and_waits_while_the_battle_is_frozen()
    {
        Row(1, new { lasttime = 1f });
        Row(2, new { permanent = true });
        Buffs.AddBuff(1);
        Buffs.AddBuff(2);
        duel.Run(0.5);
        duel.Battle.Manager.isFrozen = true;
        duel.Run(2);
        duel.Battle.Manager.isFrozen = false;
        duel.Run(0.4);
        Assert.True(Buffs.IsHaveBuff(1));
        duel.Run(0.3);
        Assert.Equal((false, true), (Buffs.IsHaveBuff(1), Buffs.IsHaveBuff(2)));
    }

    [Theory]
    [InlineData(11, 2, false)]      // ANTI_BUFF stops weakenings
    [InlineData(11, 4, true)]
    [InlineData(200, 4, false)]     // FREEZE drives class 4 out, MORPH the weakenings
    [InlineData(200, 2, true)]
    [InlineData(201, 3, false)]
    [InlineData(201, 4, true)]
    public void Some_buffs_keep_others_away(int guard, int kind, bool stays)
    {
        Row(1, new { anti_type = 5, fun1 = guard });
        Row(2, new { anti_type = kind });
        Buffs.AddBuff(1);
        Buffs.AddBuff(2);
        Assert.Equal(stays, Buffs.IsHaveBuff(2));
    }

    [Fact]
    public void Freedom_from_control_ends_a_stun_and_one_is_caught_by_a_discrete_guard()
    {
        Row(1, new { fun1 = 6, anti_type = 2 });
        Row(2, new { fun1 = 25, anti_type = 5 });
        Row(3, new { fun1 = 30, para1 = 4, anti_type = 5 });
        Row(4, new { anti_type = 5 });
        Buffs.AddBuff(1);
        Assert.Equal((true, true, true, true), (Unit.dizzy, Unit.disMove, Unit.disUseskill, Unit.disNormalattack));
        Assert.True(Unit.bvrCtrl!.curBehavior!.IsPause);
        Buffs.AddBuff(2);
        Assert.Equal((false, false), (Unit.dizzy, Unit.bvrCtrl.curBehavior!.IsPause));

        Buffs.RemoveBuffByID(2);
        Buffs.AddBuff(3);
        Buffs.AddBuff(1);
        Assert.Equal((false, false, true), (Unit.dizzy, Buffs.IsHaveBuff(3), Buffs.IsHaveBuff(4)));
    }

    [Fact]
    public void A_shield_is_raised_once_and_gone_when_it_is_used_up()
    {
        Row(1, new { fun1 = 9, para1 = 500, permanent = true });
        Row(2);
        Buffs.AddBuff(1);
        Buffs.AddBuff(2);
        Assert.Equal(500, Unit.curShieldNum);
        Unit.curShieldNum = 0;
        duel.Run(0.2);
        Assert.Equal((false, true), (Buffs.IsHaveBuff(1), Buffs.IsHaveBuff(2)));
    }

    [Theory]      // awakening level 3: 1.5 s longer and 10 more
    [InlineData(3, 4.0f, 20)]
    [InlineData(2, 2.5f, 10)]
    public void An_awakened_source_makes_a_buff_stronger(int level, float lasts, int attack)
    {
        Row(1, new { lasttime = 2.5f, heaven_awaken = "150,10,0,0,0,3" });
        Unit.awakenLv = level;
        Buffs.AddBuff(1);
        Assert.Equal(attack, Buffs.mBuffAT);
        duel.Run(lasts - 0.15);
        Assert.True(Buffs.IsHaveBuff(1));
        duel.Run(0.3);
        Assert.False(Buffs.IsHaveBuff(1));
    }

    [Theory]
    [InlineData("forcountry", 3, true)]
    [InlineData("forcountry", 2, false)]
    [InlineData("forsex", 2, false)]
    [InlineData("forBoss", 2, true)]      // enemies
    [InlineData("forBoss", 1, false)]
    [InlineData("atktype", 2, true)]      // ranged
    [InlineData("atktype", 4, true)]      // nature 1
    [InlineData("atktype", 3, false)]
    [InlineData("forenv", 5, false)]      // only while stunned
    public void Buffs_are_meant_for_some_units(string column, int value, bool isTaken)
    {
        (Unit.country, Unit.sexType, Unit.atkType, Unit.damageType) = (3, SEX_TYPE.MAN, 1, 1);
        Row(1);
        typeof(buffCfg).GetField(column)!.SetValue(ZAD.CfgDataMgr.GetbuffCfg(1), value);
        Buffs.AddBuff(1);
        Assert.Equal(isTaken, Buffs.IsHaveBuff(1));
    }

    [Fact]
    public void Totals_have_limits_and_control_lasts_longer_by_its_bonus()
    {
        Row(1, new { fun1 = 79, para1 = 6000 });
        Row(2, new { fun1 = 2, lasttime = 2f });
        Buffs.AddBuff(1);
        Buffs.AddBuff(1);
        Assert.Equal(10_000, Buffs.mHurtEffectPlus);
        (Unit.controlBuffTimeBonus, Unit.controlBuffTimeBonusPer) = (1, 0.5f);
        Buffs.AddBuff(2);
        duel.Run(3.9);
        Assert.True(Unit.disMove);
        duel.Run(0.3);
        Assert.False(Unit.disMove);
    }

    [Fact]
    public void A_bomb_goes_off_when_its_time_is_over_but_not_when_it_is_taken_away()
    {
        Row(1, new { fun1 = 45, para1 = 50_000, fun2 = 301, para2 = 2, lasttime = 0.5f });
        Row(2);
        Duel.Place(duel.Monsters[1], Unit.position.X + 2, Unit.position.Z);
        Buffs.AddBuff(1, duel.Hero);
        Buffs.RemoveBuffByID(1);
        duel.Run(0.7);
        Assert.False(Buffs.IsHaveBuff(2));
        Buffs.AddBuff(1, duel.Hero);
        duel.Run(0.7);
        Assert.Equal((true, true), (Buffs.IsHaveBuff(2), duel.Monsters[1].buffCtrl.IsHaveBuff(2)));
    }

    [Fact]
    public void Healing_at_the_health_line_is_counted_once()
    {
        Row(1, new { fun1 = 26, para1 = 5000, fun2 = 109, para2 = 2 });      // below half: buff 2
        Row(2);
        Row(3, new { fun1 = 137, para1 = 100 });
        Buffs.AddBuff(1);
        Unit.ReduceHP(Unit.hp - Unit.maxHp * 0.45f, null, EDamageType.NORMAL);
        Assert.True(Buffs.IsHaveBuff(2));
        var health = Unit.hp;
        Buffs.AddBuff(3);      // the healing itself takes buff 2 away while it is counted
        Assert.Equal((health + 100, false), (Unit.hp, Buffs.IsHaveBuff(2)));
    }

    [Theory]      // thresholds of one roll
    [InlineData(10_000, 0, 1)]
    [InlineData(0, 10_000, 2)]
    [InlineData(0, 0, 0)]
    public void Of_mutually_exclusive_buffs_one_comes(int first, int second, int expected)
    {
        Row(1);
        Row(2);
        var skill = Duel.Teach(Unit, 70, new { buffid = "1,2", buffprob = $"{first},{second}", buffevent = "2,2", bufftarget = "1,1", buffbreak = "0,0" });
        Buffs.AddSkillBuff(skill, ESkillBuffEvent.SKILL_RST, isMutex: true);
        Assert.Equal(expected, Buffs.IsHaveBuff(1) ? 1 : Buffs.IsHaveBuff(2) ? 2 : 0);
    }
}
