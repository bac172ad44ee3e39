namespace Bannerhall.Game.Tests;

public class AIRuleTests : IDisposable
{
    readonly Duel duel = new();
    CombatEntity Unit => duel.Monster;

    public void Dispose() => duel.Dispose();

    // Rule 1 of the unit; conditions and behaviours are numbered on from 1.
    AICtrl Rule(object rule, object[] conditions, object[] behaviors)
    {
        for (var i = 0; i < conditions.Length; i++) BattleTables.Add<npcAIConditionCfg>(i + 1, conditions[i]);
        for (var i = 0; i < behaviors.Length; i++) BattleTables.Add<npcAIBehaviorCfg>(i + 1, behaviors[i]);
        BattleTables.Add<npcAICfg>(1, new { condition = Ids(conditions), behavior = Ids(behaviors) }, rule);
        BattleTables.Add<buffCfg>(1, new { permanent = true, anti_type = 4, anti_repeat = true, self_repeat = true, fun1 = 61, para1 = 1 });
        var rules = new AICtrl(Unit);
        rules.Init(["1"]);
        return rules;

        static string Ids(object[] rows) => string.Join(',', Enumerable.Range(1, rows.Length));
    }

    static object GiveBuff => new { type = 3, param1 = 1 };

    [Theory]
    [InlineData(1, 2, 10f, 1)]      // once in ten seconds
    [InlineData(0, 2, 0.3f, 2)]
    [InlineData(1, 2, 0.3f, 1)]     // once at all
    public void A_rule_rests_and_wears_out(int count, int times, float cdtime, int fired)
    {
        var rules = Rule(new { count, cdtime, cdstarttime = 20 }, [new { eventtype = 6, type = 6, param1 = Unit.id }], [GiveBuff]);
        for (var i = 0; i < times; i++)
        {
            duel.Run(0.5);
            rules.OnObservableRequest(EAIEventtype.BEATTACKED, Unit.id, 0);
        }
        rules.OnObservableRequest(EAIEventtype.HP, Unit.id, 0);
        Assert.Equal(fired, Unit.buffCtrl.mBuffAT);
    }

    [Theory]
    [InlineData(0.299f, true)]      // 30 % when rounded up
    [InlineData(0.489f, true)]
    [InlineData(0.5f, false)]
    [InlineData(0.2f, false)]
    public void Health_between_30_and_50_percent(float share, bool isFired)
    {
        var rules = Rule(new { cdstarttime = 20 }, [new { eventtype = 2, type = 2, param1 = 7, param2 = 30, param3 = 50 }], [GiveBuff]);
        duel.Run(0.1);
        Unit.hp = Unit.maxHp * share;
        rules.OnObservableRequest(EAIEventtype.HP, Unit.PerHP, 0);
        Assert.Equal(isFired, Unit.buffCtrl.IsHaveBuff(1));
    }

    /// <summary>With the rules of the sample world.</summary>
    [Fact]
    public void A_last_skill_is_cast_without_health_and_its_caster_dies_of_it()
    {
        var world = TestTables.Set;
        foreach (var r in world.Rows<JSCNpcAICfg>()) BattleTables.Add<npcAICfg>(r.id, new { r.count, r.condition, r.behavior });
        foreach (var r in world.Rows<JSCNpcAIConditionCfg>()) BattleTables.Add<npcAIConditionCfg>(r.id, new { r.eventtype, r.type, r.param1, r.param2 });
        foreach (var r in world.Rows<JSCNpcAIBehaviorCfg>()) BattleTables.Add<npcAIBehaviorCfg>(r.id, new { r.type, r.param1, r.param2 });
        BattleTables.Add<buffCfg>(77, new { permanent = true, anti_type = 4, anti_repeat = true, self_repeat = true, fun1 = 61, para1 = 1 });
        TestUnits.AddSkill(70,
            new
            {
                type = 1, fun_type = 8, trigger = 9, target = 5, action = "", actiontime = "", cdtime = 0f, buffid = "77", buffprob = "10000", buffevent = "2",
                bufftarget = "2", buffbreak = "0"
            });
        TestUnits.AddMonster(5077, new { skills = "50011,70", AIID = "6,7" });
        var last = duel.Battle.Enemies.CreatNpc(new JSCLevelMonsterConfig { id = 5077, lv = 1 }, (int)EditorNpcType.monsters, 0, null, false, false)!;
        duel.Run(0.5);
        last.BeAttacked(1_000_000, duel.Hero, EDamageType.NORMAL, 0);
        Assert.False(last.isDeath);
        duel.Run(0.7);
        Assert.True(duel.Hero.buffCtrl.IsHaveBuff(77));
        duel.Run(0.8);
        Assert.True(last.isDeath);
    }

    [Fact]
    public void Rules_turn_on_the_captain_and_choose_skills()
    {
        Duel.Teach(Unit, 70);
        var rules = Rule(new { cdstarttime = 20 }, [new { eventtype = 1, type = 1, param1 = 5 }],
            [new { type = 2, param1 = 11 }, new { type = 1, param1 = 70 }]);
        duel.Run(0.1);
        Unit.hatredCtrl!.AddHatred(Hero(2), 5000);
        rules.OnObservableRequest(EAIEventtype.USING_SKILL, 4, 0);
        Assert.NotEqual(Hero(0), Unit.atkTarget);
        rules.OnObservableRequest(EAIEventtype.USING_SKILL, 5, 0);
        Assert.Equal(Hero(0), Unit.atkTarget);
        Assert.Equal(70, Unit.fightCtrl!.FindSkillByIndex(Unit.fightCtrl.GetNextSkillIndex())!.mTplID);

        CombatEntity Hero(int place) => duel.Heroes[place];
    }
}
