namespace Bannerhall.Game.Tests;

public class CastTimelineTests : IDisposable
{
    const int Skill = 90;

    readonly Duel duel = new();
    CombatEntity Hero => duel.Hero;
    CombatEntity Monster => duel.Monster;

    public void Dispose() => duel.Dispose();

    [Theory]      // a hit lands in the first frame at or after its time
    [InlineData(1f, 1, "0", "0.5")]
    [InlineData(2f, 1, "0", "1")]
    [InlineData(1f, 3, "0.2,0.3,0", "0.5 0.7 1")]
    [InlineData(2f, 3, "0.2,0.3,0", "1 1.2 1.5")]      // the gaps are not stretched
    public void Results_come_at_their_times(float speed, int count, string spacing, string expected)
    {
        Duel.Teach(Hero, Skill, new { activetime = 0.5f, activecount = count, active_spacing = spacing });
        Hero.atkSpeed = speed;
        AssertTimes(expected, duel.HitTimes(Hero, Skill, Monster, 2));
    }

    [Fact]
    public void A_lasting_skill_goes_on_to_its_end()
    {
        Duel.Teach(Hero, Skill, new { activetime = 0f, last_type = true, lasttime = 1f, damage_time = 0.25f });
        AssertTimes("0 0.25 0.5 0.75 1", duel.HitTimes(Hero, Skill, Monster, 2));
    }

    [Theory]      // 10 m at 20 m/s
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void A_projectile_needs_its_time(int separation)
    {
        Duel.Place(Hero, 50, 50);
        Duel.Place(Monster, 50, 60);
        Hero.atkTarget = Monster;
        Duel.Teach(Hero, Skill,
            new { isshoot = true, if_target = true, target = 2, distance = 20f, shootspeed = 20f, activetime = 0.5f, damage_separation = separation });
        AssertTimes("1", duel.HitTimes(Hero, Skill, Monster, 2));
    }

    static void AssertTimes(string expected, List<double> times)
    {
        var wanted = expected.Split(' ').Select(double.Parse).ToArray();
        Assert.Equal(wanted.Length, times.Count);
        for (var i = 0; i < wanted.Length; i++) Assert.InRange(times[i], wanted[i] - 0.001, wanted[i] + 0.11);
    }

    [Fact]
    public void Damage_in_portions_never_adds_up_to_more()
    {
        Duel.Teach(Hero, Skill, new { Hurt_times = 3, activetime = 0f });
        List<float> portions = [];
        ZEventCenter.AddEventListener(GameMgr.COMBATHURT, (_, _, damage, _) => portions.Add(damage));
        Duel.Place(duel.Monsters[1], 300, 300);
        duel.Monsters[1].isNotSelected = true;
        AssertTimes("0 0.3 0.6", duel.HitTimes(Hero, Skill, Monster, 1.5));
        Assert.InRange(portions.Sum(), 898, 1100);
        Assert.InRange(portions[0], 300, 404);
    }

    [Fact]
    public void Rage_comes_once_a_cast_and_a_follow_up_skill_is_next()
    {
        Duel.Teach(Hero, Skill, new { activecount = 3, active_spacing = "0.1,0.1,0", add_anger = 30, followskill = 91 });
        Duel.Teach(Hero, 91);
        (Hero.rage, Hero.maxRage) = (0, 1000);
        duel.HitTimes(Hero, Skill, Monster, 1.5);
        Assert.Equal(30, Hero.rage);
        Assert.Equal(91, Hero.fightCtrl!.FindSkillByIndex(Hero.fightCtrl.GetNextSkillIndex())!.mTplID);
    }

    [Fact]
    public void A_broken_cast_never_lands_and_takes_its_own_buff_back()
    {
        BattleTables.Add<buffCfg>(1, new { permanent = true, anti_type = 4, fun1 = 61, para1 = 5 });
        BattleTables.Add<buffCfg>(2, new { permanent = true, anti_type = 5, fun1 = 12 });
        Duel.Teach(Hero, Skill, new { activetime = 0.5f, buffid = "1", buffprob = "10000", buffevent = "1", bufftarget = "1", buffbreak = "1", hitrate = 100 });
        Hero.fightCtrl!.UseSkillByID(Skill);
        Assert.True(Hero.buffCtrl.IsHaveBuff(1));
        Hero.buffCtrl.AddBuff(2);
        Hero.fightCtrl.BreakSkill(false);
        Assert.True(Hero.fightCtrl.isUsingSkill);      // it resists
        Hero.fightCtrl.BreakSkill(true);
        Assert.Equal((false, false), (Hero.fightCtrl.isUsingSkill, Hero.buffCtrl.IsHaveBuff(1)));
        duel.Run(1);
        Assert.Equal(Monster.maxHp, Monster.hp);
    }

    [Fact]
    public void Refusals_name_their_first_reason()
    {
        var skills = Hero.fightCtrl!;
        Duel.Teach(Hero, Skill, new { type = 0, if_target = true, distance = 1f, cdtime = 5f });
        BattleTables.Add<buffCfg>(1, new { lasttime = 0.5f, anti_type = 4, fun1 = 3 });
        (Hero.rage, Hero.maxRage) = (99, 100);
        Hero.atkTarget = Monster;
        Hero.buffCtrl.AddBuff(1);
        Assert.Equal(EFightRst.EFIGHT_ERR_DISUSE, skills.UseSkillByID(Skill));
        duel.Run(0.7);
        Hero.rage = 99;
        Assert.Equal(EFightRst.EFIGHT_ERR_NOANGER, skills.UseSkillByID(Skill));
        Hero.rage = 100;
        Assert.Equal(EFightRst.EFIGHT_ERR_DISTANCE, skills.UseSkillByID(Skill));
        Duel.Place(Hero, 50, 50);
        Duel.Place(Monster, 50, 51);
        Assert.Equal(EFightRst.EFIGHT_ERR_UNFIGHT, skills.UseSkillByID(Skill));
        Hero.bvrCtrl!.TranBehavior(EBehaviorID.Fight);
        Assert.Equal(EFightRst.EFIGHT_ERR_CDTIME, skills.UseSkillByID(Skill));
        Assert.Equal(EFightRst.EFIGHT_ERR_NOSKILL, skills.UseSkill(-1));
        Assert.Equal(EFightRst.EFIGHT_ERR, skills.UseSkillByID(12345));
    }

    [Theory]      // the caster goes on, is broken off, or dies; the game runs at half its speed meanwhile
    [InlineData("goes on", 2.2)]
    [InlineData("broken off", 0.4)]
    [InlineData("dies", 0.4)]
    public void A_close_up_holds_everybody_until_it_is_over(string fate, double until)
    {
        BattleTables.Add<buffCfg>(152, new { permanent = true, anti_type = 4, anti_repeat = true, self_replace = true, fun1 = 22, fun2 = 8 });
        duel.Battle.Manager.checkPoint!.cfg!.effect_nf = 0;
        Duel.Teach(Hero, Skill, new { zoomintime = 0.5f, waittime = 0.5f, activetime = 2f });
        Duel.Teach(Hero, 91, new { activetime = 2f });
        Hero.fightCtrl!.UseSkillByID(Skill);
        duel.Run(0.3);
        Assert.Equal((true, true, false), (Monster.isSkillFrozen, duel.Heroes[0].isSkillFrozen, Hero.isSkillFrozen));
        if (fate == "broken off") Hero.fightCtrl.UseSkillByID(91);      // another cast takes its place first
        if (fate == "broken off") Hero.fightCtrl.BreakSkill(true);
        if (fate == "dies") Hero.Suicide();
        duel.Run(until - 0.3);
        Assert.Equal((false, false), (Monster.isSkillFrozen, duel.Heroes[0].isSkillFrozen));
    }
}
