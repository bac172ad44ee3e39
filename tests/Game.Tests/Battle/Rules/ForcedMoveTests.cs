namespace Bannerhall.Game.Tests;

public class ForcedMoveTests : IDisposable
{
    readonly Duel duel = new();
    CombatEntity Hero => duel.Hero;
    CombatEntity Monster => duel.Monster;

    public void Dispose() => duel.Dispose();

    void Cast(object columns)
    {
        Duel.Place(Hero, 50, 50);
        Duel.Place(Monster, 50, 52);
        Duel.Place(duel.Monsters[1], 90, 90);
        (Hero.atkTarget, Monster.hp, Monster.maxHp) = (Monster, 1e6f, 1e6f);
        Duel.Teach(Hero, 70,
            new { target = 3, region_type = 1, region_radius = 5f, activetime = 0f, hitrate = 100, movetime = 1f, movehight = 3f, moveaction = "" }, columns);
        Hero.fightCtrl!.UseSkillByID(70);
    }

    [Theory]
    [InlineData(3, "1", 54.8f)]      // 3 m away, less the room a body needs
    [InlineData(2, "1", 54.8f)]
    [InlineData(2, "3", 51.2f)]      // to one metre before the caster
    [InlineData(3, "0", 52f)]        // no destination: it stays
    public void Hit_units_slide(int movetype, string movepara, float z)
    {
        Cast(new { movetype, movepara });
        duel.Run(0.3);
        Assert.Equal(movepara != "0", Monster.forceShift);
        duel.Run(1);
        Assert.False(Monster.forceShift);
        Assert.Equal(z, Monster.position.Z, 0.01f);
    }

    [Fact]
    public void A_throw_goes_up_and_down_within_its_time()
    {
        Cast(new { movetype = 4, movehight = 2f });
        duel.Run(0.6);
        var peak = Monster.position.Y;
        Assert.True(Monster.isKnockingUp);
        duel.Run(0.6);
        Assert.Equal((false, false), (Monster.isKnockingUp, Monster.forceShift));
        Assert.InRange(peak, 1.5f, 2.2f);
        Assert.InRange(Monster.position.Y, -0.01f, 0.11f);
    }

    [Fact]
    public void Who_is_sent_away_as_he_charges_fights_on_afterwards()
    {
        Cast(new { movetype = 1, if_target = true, distance = 9f });
        duel.Battle.Manager.isBattleStart = true;
        Hero.bvrCtrl!.TranBehavior(EBehaviorID.ForceMove, new Vector3(60, 0, 50));
        duel.Run(3);
        Assert.True(Hero.canMove || Hero.canAttack, $"He stands in {Hero.bvrCtrl.curBehaviorID}.");
    }

    [Fact]
    public void Who_charges_into_a_giant_steps_out_of_him()
    {
        Monster.halfwidth = 4;
        duel.Battle.Manager.isBattleStart = true;
        Cast(new { movetype = 1, if_target = true, distance = 9f });
        duel.Battle.Until(() => Vector3.Distance(Hero.position, Monster.position) < 2, 3);
        duel.Run(3);
        Assert.InRange(Vector3.Distance(Hero.position, Monster.position), 4, 9);
    }

    [Fact]
    public void Who_charges_as_the_wave_falls_walks_on_with_the_others()
    {
        Cast(new { movetype = 1, if_target = true, distance = 9f });
        duel.Battle.Until(() => Hero.forceShift, 1);
        duel.Battle.Squad.EnterAutoMode(false);
        var others = duel.Heroes.Except([Hero]).Select(static hero => hero.Destination).ToList();
        duel.Run(0.3);
        Assert.Equal((false, EBehaviorID.AIMove), (Hero.forceShift, Hero.bvrCtrl!.curBehaviorID));
        Assert.InRange(Vector3.Distance(Hero.Destination, others[0]), 0, 5);
        Assert.Equal(others, duel.Heroes.Except([Hero]).Select(static hero => hero.Destination));
    }

    [Fact]
    public void Caster_charges_or_is_suddenly_there()
    {
        Cast(new { movetype = 1, if_target = true, distance = 9f });
        duel.Run(1.5);
        Assert.Equal((52.8f, false, false), (MathF.Round(Hero.position.Z, 2), Hero.isMovement, Hero.forceShift));

        Monster.Transform.Rotation = Maths.Euler(0, 180, 0);
        Duel.Place(Hero, 50, 40);
        Duel.Teach(Hero, 71, new { movetype = 5, if_target = true, distance = 30f, movehight = 1f, activetime = 0f, movetime = 1f });
        Hero.fightCtrl!.UseSkillByID(71);
        duel.Run(0.3);
        Assert.Equal(51, Hero.position.Z, 0.01f);
    }

    [Theory]
    [InlineData(0, 100, false, true)]
    [InlineData(0, 0, false, false)]
    [InlineData(0, 100, true, false)]
    public void Some_stand_fast(int stable, int weight, bool isImmune, bool isMoved)
    {
        BattleTables.Add<buffCfg>(1, new { permanent = true, anti_type = 4, fun1 = 10 });
        if (isImmune) Monster.buffCtrl.AddBuff(1);
        Monster.stable = stable;
        Cast(new { movetype = 3, movepara = "1", hitrate = weight });
        duel.Run(1.2);
        Assert.Equal(isMoved, Monster.position.Z > 53);
    }

    [Theory]      // around the point 60, 60; the caster looks along +z
    [InlineData(104, 1, "60:58")]
    [InlineData(105, 4, "63:59 61:59 59:59 57:59")]
    [InlineData(105, 3, "62:59 60:59 58:59")]
    [InlineData(101, 4, "60:62 62:60 60:58 58:60")]
    [InlineData(103, 2, "60:60 60:60")]
    public void Summons_have_their_layout(int region, int count, string places)
    {
        Duel.Place(Hero, 60, 60);
        var ids = string.Join(',', Enumerable.Repeat("5002", count));
        var times = string.Join(',', Enumerable.Repeat("0.1", count));
        Duel.Teach(Hero, 70, new
        {
            fun_type = 4, target = 1, region_type = region, region_radius = 2f, region_length = 1f, region_width = 2f, region_angle = 0f,
            summonid = ids, summon_time = times, summon_attackper = "", summonid_target = 2,
        });
        var before = duel.Monsters;
        Hero.fightCtrl!.UseSkillByID(70);
        duel.Run(0.3);
        var made = duel.Monsters.Except(before).Concat(duel.Battle.Enemies.GetAllFriendNpc()).Cast<Monster>().ToArray();
        Assert.Equal(places, string.Join(' ', made.Select(static m => $"{m.startPos.X:0}:{m.startPos.Z:0}")));
    }
}
