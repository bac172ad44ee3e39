namespace Bannerhall.Game.Tests;

public class DamageIntakeTests
{
    /// <summary>A hero facing a monster with 100 health, both with known numbers.</summary>
    static (TestBattle Battle, CombatEntity Hero, CombatEntity Monster) Meet(object? stage = null)
    {
        var battle = new TestBattle { Stage = stage ?? new { } }.Start(auto: false);
        var (hero, monster) = (battle.Squad.GetAllHeros()[1], battle.Enemies.GetAllMonsters()[0]);
        (monster.maxHp, monster.hp) = (1000, 100);
        (monster.maxRage, monster.AddAngerRatio, monster.beHurtAnger, monster.rage) = (1000, 1, 100, 0);
        (hero.rage, hero.maxRage, hero.totalDamage) = (0, 1000, 0);
        return (battle, hero, monster);
    }

    [Fact]
    public void The_killer_is_paid_for_the_health_that_was_there()
    {
        var (battle, hero, monster) = Meet();
        using var _ = battle;
        monster.ReduceHP(150, hero, EDamageType.NORMAL);
        Assert.Equal((0f, 100f, 50f), (monster.hp, hero.totalDamage, hero.rage));
        Assert.DoesNotContain(monster, battle.Enemies.GetAllMonsters());
    }

    [Fact]
    public void Reflected_damage_gives_rage_to_nobody()
    {
        var (battle, hero, monster) = Meet();
        using var _ = battle;
        monster.ReduceHP(99.9f, hero, EDamageType.RHURT);
        Assert.Equal((1f, 0f, 0f, 0f), (monster.hp, hero.totalDamage, hero.rage, monster.rage));
    }

    [Theory]      // the share of full health lost, clamped to 0.5 % and 20 %, decides
    [InlineData(10, 1)]
    [InlineData(500, 20)]
    [InlineData(1, 0)]
    public void Being_hurt_gives_rage(float damage, float rage)
    {
        var (battle, hero, monster) = Meet();
        using var _ = battle;
        monster.hp = 1000;
        monster.ReduceHP(damage, hero, EDamageType.NORMAL);
        Assert.Equal(rage, monster.rage);
    }

    [Theory]
    [InlineData(10000, 30, 30)]
    [InlineData(5000, 30, 15)]
    [InlineData(5000, -3, -1)]
    public void The_stage_scales_rage(int energy_rate, float asked, float got)
    {
        var (battle, hero, _) = Meet(new { energy_rate });
        using var __ = battle;
        hero.rage = 10;
        hero.AddRage(asked);
        Assert.Equal(10 + got, hero.rage);
    }

    [Fact]
    public void Healing_stops_at_full_health_and_ignores_less_than_one()
    {
        var (battle, _, monster) = Meet();
        using var __ = battle;
        monster.AddHP(0.9f);
        Assert.Equal(100, monster.hp);
        monster.AddHP(5000);
        Assert.Equal(1000, monster.hp);
    }

    [Fact]
    public void A_dead_unit_does_not_die_again()
    {
        var (battle, hero, monster) = Meet();
        using var _ = battle;
        monster.Suicide();
        monster.isDeath = true;      // as the death behaviour sets it
        var deaths = 0;
        ZEventCenter.AddEventListener(GameMgr.OTHERDEAD, () => deaths++);
        monster.BeAttacked(50, hero, EDamageType.NORMAL, 1011);
        monster.Suicide();
        Assert.Equal((0, 1), (deaths, battle.Squad.killMonsterCount));
    }

    [Fact]
    public void A_boss_of_a_health_battle_never_dies_but_loses_it()
    {
        var (battle, hero, monster) = Meet(new { passType = 16 });
        using var _ = battle;
        monster.unitType = UnitType.Boss;
        monster.ReduceHP(5000, hero, EDamageType.NORMAL);
        Assert.Equal((1f, GameMgr.GAMEWIN.Name), (monster.hp, battle.Result));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_has_won_survives_a_blow_that_was_under_way(bool isWon)
    {
        var (battle, hero, monster) = Meet();
        using var _ = battle;
        (isWon ? GameMgr.COMBAT_WIN : GameMgr.COMBAT_LOSE).Raise();
        var (winner, loser) = isWon ? (hero, monster) : (monster, hero);
        winner.ReduceHP(winner.hp + 5, loser, EDamageType.NORMAL);
        Assert.Equal((1f, false), (winner.hp, winner.isDeath));
    }
}
