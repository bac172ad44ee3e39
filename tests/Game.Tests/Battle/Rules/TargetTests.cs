namespace Bannerhall.Game.Tests;

public class TargetTests : IDisposable
{
    readonly Duel duel = new();
    CombatEntity Hero => duel.Hero;

    public void Dispose() => duel.Dispose();

    [Fact]
    public void Hatred_begins_with_rank_and_falls_on_the_nearest_of_equals()
    {
        var (near, far) = (duel.Monsters[0], duel.Monsters[1]);
        Duel.Place(Hero, 50, 50);
        Duel.Place(near, 52, 50);
        Duel.Place(far, 55, 50);
        Hero.hatredCtrl!.InitHatred();
        Assert.Equal((200f, near), (Hero.hatredCtrl.GetAimHatred(near), Hero.atkTarget));      // level 10 of the stage

        Hero.hatredCtrl.ClearTarge();
        far.heromajor = HERO_TYPE.HT_PHY_DEFENSE;
        Hero.hatredCtrl.InitHatred();
        Assert.Equal((600f, far), (Hero.hatredCtrl.GetAimHatred(far), Hero.atkTarget));
    }

    [Fact]
    public void Targets_are_chosen_again_every_two_seconds()
    {
        var (first, second) = (duel.Monsters[0], duel.Monsters[1]);
        Hero.hatredCtrl!.AddHatred(first, 10);
        Hero.hatredCtrl.ChangeAttackTarge();
        duel.Run(2.1);
        Hero.hatredCtrl.AddHatred(second, 20);
        Assert.Equal(first, Hero.atkTarget);
        duel.Run(2.1);
        Assert.Equal(second, Hero.atkTarget);
        Hero.hatredCtrl.AddHatred(duel.Heroes[0], 1000);      // comrades are not hated
        Assert.Equal(20, Hero.hatredCtrl.GetMaxHatredValue());
        second.isNotSelected = true;
        Assert.Equal(10, Hero.hatredCtrl.GetMaxHatredValue());
    }

    [Fact]
    public void An_order_to_attack_outweighs_everything()
    {
        Hero.hatredCtrl!.AddHatred(duel.Monsters[0], 5000);
        duel.Battle.Squad.FocusAttack(duel.Monsters[1]);
        Assert.Equal((1000f, duel.Monsters[1]), (Hero.hatredCtrl.GetAimHatred(duel.Monsters[1]), Hero.atkTarget));      // player level 10
    }

    [Theory]
    [InlineData(1000, 5000, 5)]
    [InlineData(250, 10_000, 2.5)]
    public void Damage_turns_into_hatred(int value, int coefficient, float hatred) =>
        Assert.Equal(hatred, HatredCtrl.GetConvertHatred(value, coefficient), 0.0001f);

    [Theory]
    [InlineData(0, "-45 45 135 225")]
    [InlineData(3, "0 40 80 120 160 200 240 280 320")]
    [InlineData(4, "-30 30 90 150 210 270")]
    [InlineData(5, "0 60 120 180 240 300")]
    public void Crowds_stand_in_rings(int others, string angles) =>
        Assert.Equal(angles, string.Join(' ', TargetMgr.AddAngleEntity(others).Select(static a => a.angle)));

    [Fact]
    public void A_middle_sized_crowd_has_its_own_rings()
    {
        Assert.Equal(36, TargetMgr.AddAngleEntity(1).Count);
        var ring = TargetMgr.AddAngleEntity(2);
        Assert.Equal((11, -17f, 18f, 333f), (ring.Count, ring[0].angle, ring[1].angle, ring[^1].angle));
    }

    [Fact]
    public void Attackers_get_places_of_their_own_and_keep_them()
    {
        var target = duel.Monster;
        Duel.Place(target, 50, 50);
        Duel.Place(duel.Monsters[1], 90, 90);
        foreach (var hero in duel.Heroes) (hero.atkTarget, hero.atkType) = (target, 0);
        List<Vector3> places = [];
        foreach (var hero in duel.Heroes)
        {
            Duel.Place(hero, 50, 40 - places.Count);
            places.Add(TargetMgr.instance.CheckTargetPosition(hero, 1.5f, 2.5f)!.Value);
            hero.canMove = true;
        }
        Assert.All(places, p => Assert.InRange(Vector3.Distance(p, target.position), 1.4f, 2.6f));
        Assert.Equal(places.Count, places.Distinct().Count());
        Assert.Equal(places[^1], TargetMgr.instance.CheckTargetPosition(duel.Heroes[^1], 1.5f, 2.5f));
    }

    [Theory]
    [InlineData(3, 3)]
    [InlineData(8, 5)]
    public void The_camera_looks_ahead_but_not_past_the_middle(float distance, float x) =>
        Assert.Equal(new Vector3(x, 1, 0), TargetMgr.instance.FromAndToCenterlinePoint(new(0, 1, 0), new(10, 5, 0), distance));
}
