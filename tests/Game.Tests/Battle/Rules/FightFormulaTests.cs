namespace Bannerhall.Game.Tests;

public class FightFormulaTests : IDisposable
{
    const int Blow = 80, Attack = 81;

    readonly Duel duel = new();
    CombatEntity Hero => duel.Hero;
    CombatEntity Monster => duel.Monster;

    public FightFormulaTests()
    {
        Duel.Teach(Hero, Blow);
        Duel.Teach(Hero, Attack, new { type = 2 });
    }

    public void Dispose() => duel.Dispose();

    [Theory]      // weights of the two defences by the nature of the attack
    [InlineData(0, 100, 0, 980)]
    [InlineData(0, 0, 100, 920)]
    [InlineData(1, 100, 0, 920)]
    [InlineData(1, 20000, 0, 0)]
    [InlineData(7, 0, 0, 0)]
    public void Defence_takes_off_damage(int nature, float physical, float magic, float damage)
    {
        (Hero.damageType, Monster.PD, Monster.MD) = (nature, physical, magic);
        Assert.Equal(damage, FightFormula.GetNormalDamage(Hero, Monster, Blow), 0.01);
    }

    [Fact]
    public void The_spread_is_a_tenth_to_both_sides_around_damage_and_level()
    {
        Hero.level = 100;
        Hero.finalHurt = 50;
        var hits = Enumerable.Range(0, 500).Select(_ => FightFormula.Damage(Hero, Monster, Blow).value).ToArray();
        Assert.InRange(hits.Min(), 959, 965);      // 0.9 x (1000 + 10) + 50
        Assert.InRange(hits.Max(), 1155, 1161);
    }

    [Theory]
    [InlineData(0, 0.03)]
    [InlineData(4000, 0.53)]
    [InlineData(-4000, 0)]      // minus infinity
    [InlineData(-8000, 1)]      // below it the curve is above 1 again
    public void A_rating_makes_criticals(float advantage, double share)
    {
        (Hero.crit, Hero.critP) = (advantage, 0);
        var critical = Enumerable.Range(0, 4000).Count(_ => FightFormula.GetDamageType(Hero, Monster, Attack) == EDamageType.CRIT) / 4000.0;
        Assert.Equal(share, critical, 0.03);
    }

    /// <summary>Who has agility is missed; his own blows land as ever.</summary>
    [Fact]
    public void Dodging_and_blocking_help_the_one_who_is_hit()
    {
        (Monster.dodge, Monster.dodgeP, Monster.withstand, Monster.withstandP) = (4000, 0, 4000, 0);
        Assert.Equal(0.5, Share(Hero, Monster, EDamageType.DODGE), 0.04);
        Assert.Equal(0, Share(Monster, Hero, EDamageType.DODGE) + Share(Monster, Hero, EDamageType.WITHSTAND));

        double Share(CombatEntity from, CombatEntity to, EDamageType kind) =>
            Enumerable.Range(0, 4000).Count(_ => FightFormula.GetDamageType(from, to, Attack) == kind) / 4000.0;
    }

    [Fact]
    public void Only_normal_attacks_are_dodged_and_only_low_skill_kinds_are_rolled()
    {
        (Monster.dodgeP, Monster.withstandP) = (5, 5);
        Duel.Teach(Hero, 82, new { type = 1 });
        Assert.Equal((true, false, false), (Can(Attack, EDamageType.DODGE), Can(82, EDamageType.DODGE), Can(Blow, EDamageType.WITHSTAND)));
        Assert.True(Can(82, EDamageType.WITHSTAND));

        bool Can(int skill, EDamageType kind) => Enumerable.Range(0, 200).Any(_ => FightFormula.GetDamageType(Hero, Monster, skill) == kind);
    }

    [Fact]
    public void A_blow_meets_blocks_criticals_shields_and_immunity()
    {
        BattleTables.Add<buffCfg>(1, new { permanent = true, anti_type = 4, fun1 = 9, para1 = 1500 });
        BattleTables.Add<buffCfg>(2, new { permanent = true, anti_type = 4, anti_repeat = true, self_repeat = true, fun1 = 7, para1 = 2 });
        Duel.Teach(Hero, 82, new { type = 1 });
        (Hero.critP, Hero.critHurt) = (5, 3);
        Assert.InRange(FightFormula.Damage(Hero, Monster, 82).value, 2700, 3300);
        (Monster.withstandP, Hero.critP) = (5, -1);
        Assert.InRange(FightFormula.Damage(Hero, Monster, 82).value, 450, 550);

        Monster.buffCtrl.AddBuff(1);
        Assert.Equal(new DamageResult(0, EDamageType.SHIELD, true), FightFormula.Damage(Hero, Monster, Blow));
        var left = Monster.curShieldNum;
        Assert.InRange(left, 400, 600);
        (Hero.atkPower, Monster.withstandP) = (10_000, -1);
        var through = FightFormula.Damage(Hero, Monster, Blow);
        Assert.InRange(through.value, 9000 - left, 11_000 - left);
        Assert.Equal((EDamageType.NORMAL, 0), (through.damageType, Monster.curShieldNum));

        Monster.buffCtrl.AddBuff(2);
        EDamageType[] three = [.. Enumerable.Range(0, 3).Select(_ => FightFormula.Damage(Hero, Monster, Blow).damageType)];
        Assert.Equal([EDamageType.IMMUNITY, EDamageType.IMMUNITY, EDamageType.NORMAL], three);
        Monster.isNotSelected = true;
        Assert.False(FightFormula.Damage(Hero, Monster, Blow).result);
    }

    [Theory]
    [InlineData(100, 80, 0.2f)]
    [InlineData(85, 80, 0.1f)]
    [InlineData(10, 80, -0.2f)]
    public void Some_stages_press_down_the_weaker(int own, int other, float share)
    {
        (Hero.level, Monster.level) = (own, other);
        Assert.Equal(0, FightFormula.GetLevelStifle(Hero, Monster));
        duel.Battle.Manager.checkPoint!.cfg!.islvrepress = 1;
        Assert.Equal(share, FightFormula.GetLevelStifle(Hero, Monster), 0.0001f);
    }

    [Theory]
    [InlineData(100, 0, 0, 0, false)]      // class 0 is never taken
    [InlineData(100, 4, 0, 1, true)]
    [InlineData(0, 1, 0, 0, false)]
    [InlineData(300, 1, 100, 0.75f, true)]
    [InlineData(300, 1, 100, 0.76f, false)]
    public void Buffs_are_resisted(int hit, int kind, int stable, float roll, bool isTaken)
    {
        Monster.stable = stable;
        Assert.Equal(isTaken, FightFormula.IsAddFun(hit, kind, Monster, roll));
    }

    [Theory]
    [InlineData(73, 100, 500)]
    [InlineData(72, 100, 500)]
    [InlineData(75, 100, 500)]
    [InlineData(50, 100, 0)]
    public void A_buff_counts_with_all_it_will_do(int fun, int para, float total)
    {
        Monster.maxHp = 10_000;
        Assert.Equal(total, FightFormula.BuffFunHurt(Monster, 5, fun, para), 0.01f);
    }

    [Fact]
    public void Healing_is_rounded_up()
    {
        var skill = Duel.Teach(Hero, 83, new { fun_type = 1, coefficient = 15_000f });
        (Hero.atkPower, Monster.cureP) = (101, 0.1f);
        Assert.Equal(167, FightFormula.Cure(Hero, Monster, skill));      // 101 x 1.5 x 1.1 = 166.65
    }
}
