namespace Bannerhall.Game.Tests;

public class BehaviourTests : IDisposable
{
    readonly Duel duel = new();
    CombatEntity Hero => duel.Hero;
    CombatEntity Monster => duel.Monster;

    public void Dispose() => duel.Dispose();

    static EBehaviorID Does(CombatEntity unit) => unit.bvrCtrl!.curBehaviorID;

    [Fact]
    public void Requests_wait_for_the_end_of_a_cast_and_the_last_one_counts()
    {
        Duel.Teach(Monster, 70, new { activetime = 0.5f });
        Monster.bvrCtrl!.TranBehavior(EBehaviorID.Fight);
        Monster.fightCtrl!.UseSkillByID(70);
        Monster.bvrCtrl.TranBehavior(EBehaviorID.Follow, 2f);
        Monster.bvrCtrl.TranBehavior(EBehaviorID.Wander);
        Assert.Equal(EBehaviorID.Fight, Does(Monster));
        Monster.fightCtrl.BreakSkill(true);
        Monster.bvrCtrl.StepBehavior();
        Assert.Equal(EBehaviorID.Wander, Does(Monster));
        Monster.bvrCtrl.TranBehavior(EBehaviorID.Fight);      // who strolls is not drawn into a fight
        Assert.Equal(EBehaviorID.Wander, Does(Monster));
    }

    [Fact]
    public void In_peace_units_only_stand_and_walk()
    {
        IBehaviorCtrl.ChangeGamePatern(EGamePattern.Peace);
        Hero.bvrCtrl!.TranBehavior(EBehaviorID.Fight);
        Assert.Equal(EBehaviorID.Normal, Does(Hero));
        Hero.bvrCtrl.TranBehavior(EBehaviorID.Move, new Vector3(1, 0, 1));
        Assert.Equal(EBehaviorID.Move, Does(Hero));
    }

    [Theory]
    [InlineData(0, 2.1)]
    [InlineData(1, 3.6)]      // fades for another 1.5 s
    public void The_dead_are_gone_after_their_time(int lucency, double seconds)
    {
        (Monster.deathTime, Monster.islucency, Monster.lucencytime) = (2, lucency, 1.5f);
        var body = Monster;
        Monster.Suicide();
        Assert.Equal((EBehaviorID.Death, true), (Does(body), body.isDeath));
        body.bvrCtrl!.TranBehavior(EBehaviorID.Fight);
        Assert.Equal(EBehaviorID.Death, Does(body));
        duel.Run(seconds - 0.2);
        Assert.False(body.IsDestroyed);
        duel.Run(0.3);
        Assert.True(body.IsDestroyed);
    }

    [Fact]
    public void A_sleeper_wakes_when_its_target_is_near_and_can_be_killed_asleep()
    {
        var (sleeper, victim) = (duel.Monsters[0], duel.Monsters[1]);
        foreach (var unit in duel.Monsters) unit.bvrCtrl!.TranBehavior(EBehaviorID.Sleep);
        sleeper.bvrCtrl!.TranBehavior(EBehaviorID.Fight);
        Assert.Equal(EBehaviorID.Sleep, Does(sleeper));
        victim.Suicide();
        Assert.Equal(EBehaviorID.Death, Does(victim));

        Duel.Place(Hero, sleeper.position.X, sleeper.position.Z - 5);
        sleeper.atkTarget = Hero;
        duel.Run(0.1);
        Assert.Equal(EBehaviorID.Follow, Does(sleeper));
    }

    [Fact]
    public void A_dodge_goes_three_metres_back_and_then_fights()
    {
        Duel.Place(Monster, 50, 50);
        Monster.bvrCtrl!.TranBehavior(EBehaviorID.Dodge, 300f);
        Monster.bvrCtrl.TranBehavior(EBehaviorID.Wander);
        var isLocked = Does(Monster) == EBehaviorID.Dodge;
        duel.Battle.Until(() => Does(Monster) != EBehaviorID.Dodge, 5);
        Assert.Equal((true, EBehaviorID.Fight), (isLocked, Does(Monster)));
        Assert.InRange(Monster.position.Z, 46.9f, 47.3f);
    }

    [Fact]
    public void Who_comes_back_to_life_has_full_health_and_goes_on()
    {
        Monster.isRevive = true;
        Monster.ReduceHP(200_000, Hero, EDamageType.NORMAL);
        Assert.Equal(EBehaviorID.Revive, Does(Monster));
        duel.Run(1.0);
        Assert.Equal((0, true), (Monster.hp, Monster.isNotSelected));      // nobody strikes who lies there
        duel.Battle.Until(() => Does(Monster) != EBehaviorID.Revive, 2);
        Assert.Equal((Monster.maxHp, false, false), (Monster.hp, Monster.isDeath, Monster.isNotSelected));
    }

    [Fact]
    public void A_fighter_closes_in_for_its_next_skill()
    {
        Duel.Place(Hero, 50, 50);
        Duel.Place(Monster, 50, 60);
        (Hero.atkTarget, Hero.atkRange) = (Monster, 6);
        Hero.bvrCtrl!.TranBehavior(EBehaviorID.Fight);
        Hero.bvrCtrl.StepBehavior();
        Assert.Equal(EBehaviorID.Follow, Does(Hero));
        duel.Battle.Until(() => Does(Hero) == EBehaviorID.Fight, 10);
        Assert.InRange(Vector3.Distance(Hero.position, Monster.position), 1f, 2.8f);      // 1.5 and two halves
    }
}
