namespace Bannerhall.Game.Tests;

public class AttributeTests : IDisposable
{
    readonly Duel duel = new();

    public void Dispose() => duel.Dispose();

    [Theory]
    [InlineData("attack", HERO_ATT_KEY.attack, 1000, 1300)]      // a fifth of 1000, and 100
    [InlineData("destory", HERO_ATT_KEY.destroy, 1000, 1300)]
    [InlineData("destroy", HERO_ATT_KEY.destroy, 1000, 1000)]
    [InlineData("crit_hurt", HERO_ATT_KEY.crit_hurt, 10, 2110)]
    [InlineData("heal_bonus", HERO_ATT_KEY.heal_bonus, 10, 10)]
    public void Modes_add_a_share_and_an_amount(string key, HERO_ATT_KEY attribute, float own, uint total)
    {
        var bonus = new CombatAttPlus();
        bonus.AddPlusAttribute(key, 60, 1500);
        bonus.AddPlusAttribute(key, 40, 500);
        Assert.Equal(total, bonus.GetAttribute(attribute, own));
        bonus.Clear();
        Assert.Equal((uint)own, bonus.GetAttribute(attribute, own));
    }

    [Fact]
    public void Growth()
    {
        Assert.Equal(new Formula.PlusAtt(1851, 0, 15, 0), Formula.ComputReinPlusAtt(12345, 0, 100, 6, 1500));
        Assert.Equal((300, 0, -200), (Formula.ComputStarUpGrowUp(5, 15, 20), Formula.ComputStarUpGrowUp(5, 12, 20), Formula.ComputStarUpGrowUp(5, 10, 20)));
        Assert.Equal(420, Formula.ComputStarUpGrowUpAdd(14, 7, 30));
        Assert.Equal((100, 150), (Formula.ComputHeroTrainUpperlimit(100, 1, 5), Formula.ComputHeroTrainUpperlimit(100, 11, 5)));
    }

    [Fact]
    public void A_learned_skill_has_the_numbers_of_its_level_and_its_awakening()
    {
        var hero = duel.Hero;
        BattleTables.Add<skill_upgradeCfg>(500,
            new
            {
                damage_add_per = 3000, damage_add_value = 7, cd = 4f, ratio_add = 10, buffid = "1,2", buffprob = "5000,5000", buffevent = "1,2",
                bufftarget = "1,2", buffbreak = "0,1"
            });
        BattleTables.Add<skill_upgradeCfg>(600, new { damage_add_per = 500, cd = -1f, buffprob = "1000,2000" });
        TestUnits.AddSkill(70, new { type = 0 });
        hero.skillDic[70] = new CSSkillData(70, 3, 1, 500);
        var plain = new Skill(70, 0, 3, hero);
        Assert.Equal(0.3f, plain.damage_add_per, 0.00001f);
        Assert.Equal((4f, 3u, true), (plain.CD, plain.skillLevel, plain.isActive));
        hero.godEquipAwakenSkillIDs.Add(70);
        hero.godEquipAwakenSkillGradeIDs.Add(600);
        var awake = new Skill(70, 0, 3, hero);
        Assert.Equal(0.35f, awake.damage_add_per, 0.00001f);
        Assert.Equal((3f, 7), (awake.CD, awake.damage_add_value));
        Assert.Equal([6000, 7000], awake.buffprob);

        // A skill that lends itself the buffs of others: 71 is not unlocked, 72 not learned.
        hero.skillDic[71] = new CSSkillData(70, 1, 0, 500);
        TestUnits.AddSkill(73, new { skillIdArr = "70,71,72" });
        Assert.Equal([1, 2], new Skill(73, 0, hero).buffid);
    }

    [Theory]
    [InlineData(5, 2.5f)]      // never shorter than the cast
    [InlineData(1, 5f)]
    public void Cooldowns_shorten_to_the_length_of_the_cast(float by, float left)
    {
        var skill = Duel.Teach(duel.Hero, 70, new { cdtime = 6f, action = "attack,attack", actiontime = "1.5,1", distance = 2f });
        skill.RudeceCD(by);
        Assert.Equal(left, skill.CD);
        Assert.True(skill.isInCD);
        Assert.True(skill.CheckUseDistance(Vector3.Zero, new(2.7f, 0, 0), 0.5f));
        Assert.False(skill.CheckUseDistance(Vector3.Zero, new(2.71f, 0, 0), 0.5f));
    }

    [Fact]
    public void Lists_of_unequal_length_fall_back()
    {
        var skill = Duel.Teach(duel.Hero, 70, new
        {
            effect_sing = "1,2,3", sing_showtime = "0,0,0", sing_playspeed = "2,2", effect_skill = "1,2,3", skill_showtime = "0,0,0",
            zoomintime = 1f, zoominoffset = "1,2",
        });
        Assert.Equal([0f, 0f, 0f], skill.castingEffectPlaySpeed);
        Assert.Equal([1f, 1f, 1f], skill.effectPlaySpeed);
        Assert.Equal([2, 2, 2], skill.effcetEvent);
        Assert.Equal(Vector3.Zero, skill.zoominoffset);
    }

    [Theory]      // rage skills come before attacks, lower ids before higher
    [InlineData(50, 71)]
    [InlineData(100, 73)]
    public void The_best_skill_is_next(float rage, int expected)
    {
        var unit = duel.Monster;
        (unit.rage, unit.maxRage) = (rage, 100);
        foreach (var id in (int[])[72, 71]) Duel.Teach(unit, id, new { type = 2, trigger = 2 });
        Duel.Teach(unit, 73, new { type = 0, trigger = 3 });
        Assert.Equal(expected, unit.fightCtrl!.FindSkillByIndex(unit.fightCtrl.GetNextSkillIndex())!.mTplID);
    }
}

public class SkillDescriptionTests : GameTest
{
    [Fact]
    public void Descriptions_show_the_numbers_of_their_level()
    {
        TestTables.Load();
        var learnable = CfgMgr.Instance.GetSkillCfgDic().Values.Where(static s => s.type is 0 or 1 or 5 && s.upgrade_begin > 0).ToArray();
        Assert.Contains(learnable, static s => s.SkillDes.Contains("{0}"));
        Assert.All(learnable, static s => Assert.DoesNotContain("{", new SkillData(1, (uint)s.id).SkillDescribe(1)));
    }

    [Theory]
    [InlineData("attack", 500, 0, "500")]
    [InlineData("damage_bonus", 500, 0, "5")]
    [InlineData("attack", 500, 1234, "12.34")]
    [InlineData("attack", 0, 0, "")]
    public void Bonuses_read_as_amounts_or_percent(string name, int amount, int share, string text)
    {
        var row = new JSCSkillUpgradeCfg { att_add2 = name, att_add_num2 = amount, att_add_per2 = share };
        Assert.Equal((text, ""), (SkillData.GetAttValue(2, row), SkillData.GetAttValue(5, row)));
    }
}
