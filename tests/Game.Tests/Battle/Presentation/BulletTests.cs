namespace Bannerhall.Game.Tests;

public class BulletTests
{
    const int Bullet = 1, Skill = 771;

    static SeenBattle Shot(object columns, bool isFight = true)
    {
        var battle = new SeenBattle();
        BattleTables.Add<effectCfg>(Bullet, new { srcname = "effect", binding = "", common_attack = 1, type = 1 }, columns);
        Duel.Teach(battle.Duel.Hero, Skill, new { isshoot = true });
        battle.Duel.Battle.Manager.isBattleStart = isFight;
        return battle;
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(0, 0.3)]
    [InlineData(2, 0.3)]
    public void A_bullet_that_hurts_hits_everybody_on_its_way_once(int arc, double frame = 1 / 30.0)
    {
        using var battle = Shot(new { isparabola = arc, parabolaHight = 0.1f });
        var duel = battle.Duel;
        Duel.Place(duel.Hero, 0, 0);
        Duel.Place(duel.Heroes[2], 0, 3);
        Duel.Place(duel.Monsters[0], 0, 4);
        Duel.Place(duel.Monsters[1], 0, 6);
        foreach (var unit in duel.Monsters.Concat(duel.Heroes))
            if (unit.Object.Get<BoxCollider>() is { } body) (body.Center, body.Size) = (new Vector3(0, 1, 0), new Vector3(1, 2, 1));
        battle.Effects.PlayShoot(Bullet, duel.Hero, null, 10, true, new Vector3(0, 0, 9), UnitTag.Hero, Skill);
        duel.Battle.Game.StepFor(2, frame);
        Assert.All(duel.Monsters, static m => Assert.InRange(m.maxHp - m.hp, 850, 1150));
        Assert.Equal(duel.Heroes[2].maxHp, duel.Heroes[2].hp);
        Assert.Empty(battle.Shown);
    }

    [Fact]
    public void One_that_is_only_seen_follows_its_target_and_hurts_nobody()
    {
        using var battle = Shot(new { isflow = true }, isFight: false);
        var (hero, target) = (battle.Duel.Hero, battle.Duel.Monster);
        Duel.Place(hero, 60, 0);      // far from the others, who would begin to fight
        Duel.Place(target, 60, 8);
        battle.Effects.PlayShoot(Bullet, hero, target, 10, false, Vector3.Zero, UnitTag.Hero, Skill);
        battle.Run(0.3);
        Duel.Place(target, 66, 8);
        battle.Run(0.2);
        Assert.True(Assert.Single(battle.Shown).Transform.Position.X > 60.5f);
        battle.Run(1.5);
        Assert.Equal((0, target.maxHp), (battle.Shown.Count, target.hp));
    }

    [Theory]
    [InlineData(0, 8, 0)]
    [InlineData(0, 1, 5)]       // steeply down
    [InlineData(-4, -0.3f, -3)]
    public void Every_flight_ends(float x, float y, float z)
    {
        using var battle = Shot(new { });
        Duel.Place(battle.Duel.Hero, 0, 0, y: 6);
        battle.Effects.PlayShoot(Bullet, battle.Duel.Hero, null, 14, true, new Vector3(x, 6 - y, z), UnitTag.Hero, Skill);
        battle.Run(1.5);
        Assert.Empty(battle.Shown);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]      // past all points of its arc in time
    public void On_a_slow_machine_it_lands_in_time_and_not_behind_its_target(int arc)
    {
        using var battle = Shot(new { isparabola = arc, parabolaHight = 1f });
        var (hero, target) = (battle.Duel.Hero, battle.Duel.Monster);
        Duel.Place(hero, 60, 0);
        Duel.Place(target, 60, 6);
        battle.Effects.PlayShoot(Bullet, hero, target, 15, false, Vector3.Zero, UnitTag.Hero, Skill);
        for (var frames = 0; frames < 5; frames++)
        {
            battle.Duel.Battle.Game.Step(0.3);
            Assert.All(battle.Shown, static bolt => Assert.InRange(bolt.Transform.Position.Z, 0, 6.5f));
        }
        Assert.Empty(battle.Shown);
    }

    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(1, 0, 90)]
    [InlineData(0, -1, 180)]
    [InlineData(-1, 0, 270)]
    public void Headings_go_all_the_way_round(float x, float z, float expected) =>
        Assert.Equal(expected, ActorBullet.VectorAngle(Vector3.Zero, new Vector3(x, 0, z)), 2);
}
