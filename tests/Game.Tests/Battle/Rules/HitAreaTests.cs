namespace Bannerhall.Game.Tests;

public class HitAreaTests
{
    /// <summary>The caster stands at (50, 50) and looks along +z; everybody's body is half a metre wide to each side.</summary>
    static int Hits(Action<CombatEntity, List<CombatEntity>> area, float x, float z, float y = 0, float yaw = 0)
    {
        using var duel = new Duel();
        Duel.Place(duel.Hero, 50, 50, yaw: yaw);
        Duel.Place(duel.Monster, 50 + x, 50 + z, y);
        List<CombatEntity> hit = [];
        area(duel.Hero, hit);
        return hit.Count(u => ReferenceEquals(u, duel.Monster));
    }

    [Theory]
    [InlineData(0, 3.99f, 0, 1)]      // 3 and two halves
    [InlineData(0, 4.01f, 0, 0)]
    [InlineData(0, 3, 3, 0)]          // height counts
    public void Circle(float x, float z, float y, int times) =>
        Assert.Equal(times, Hits((self, list) => RangeHit.CircleHit(self.position, 3, self, list, 0), x, z, y));

    [Theory]
    [InlineData(2, 2.01f, 1)]
    [InlineData(-2, 2.01f, 1)]
    [InlineData(2, 1.9f, 0)]
    [InlineData(0, -1, 0)]
    public void Sector_of_90_degrees(float x, float z, int times) =>
        Assert.Equal(times, Hits((self, list) => RangeHit.SectorHit(5, 90, self, list, 0), x, z));

    [Theory]
    [InlineData(1, 3, 0, 0, 1)]       // its edge
    [InlineData(1.01f, 3, 0, 0, 0)]
    [InlineData(0, 4.01f, 0, 0, 0)]
    [InlineData(0, -0.1f, 0, 0, 0)]   // touching, but behind
    [InlineData(0, 2, 1, 0, 0)]       // a step up
    [InlineData(3, 0.5f, 0, 90, 1)]   // looks along +x
    public void Rectangle_of_4_by_2(float x, float z, float y, float yaw, int times) =>
        Assert.Equal(times, Hits((self, list) => RangeHit.RectHit(4, 2, self, list, 0), x, z, y, yaw));

    [Fact]
    public void An_offset_does_not_turn_with_the_caster()
    {
        static void Area(CombatEntity self, List<CombatEntity> list) => RangeHit.RectHitOffset(4, 2, new Vector3(0, 0, 2), self, list, 0);
        Assert.Equal((1, 0), (Hits(Area, 3, 2, yaw: 90), Hits(Area, 3, 0, yaw: 90)));
    }

    [Theory]
    [InlineData(0, 0, 2)]             // where the bars cross
    [InlineData(2, 2, 1)]
    [InlineData(-2, 2, 1)]
    [InlineData(0, 3, 0)]
    public void Cross_turned_by_45_degrees(float x, float z, int times) =>
        Assert.Equal(times, Hits((self, list) => RangeHit.CrossHit(45, 4, 1, self, list, 0), x, z));

    [Fact]
    public void Who_cannot_be_chosen_is_not_hit()
    {
        using var duel = new Duel();
        List<CombatEntity> hit = [];
        duel.Monster.isNotSelected = true;
        RangeHit.CircleHit(duel.Monster.position, 50, duel.Hero, hit, 0);
        Assert.Equal([duel.Monsters[1]], hit);
        RangeHit.CircleHit(duel.Hero.position, 50, duel.Hero, hit, 1);
        Assert.Equal(5, hit.Count);      // the heroes, the caster among them
    }

    [Theory]
    [InlineData(2, 60, "-30 30")]
    [InlineData(3, 90, "-45 0 45")]
    [InlineData(4, 90, "-45 -15 15 45")]
    [InlineData(4, 360, "-120 -30 60 150")]
    [InlineData(1, 90, "0")]
    public void Fans_spread_evenly(int count, float opening, string angles) =>
        Assert.Equal(angles, string.Join(' ', Enumerable.Range(0, count).Select(ray => FightCtrl.FanAngle(ray, count, opening))));

    [Theory]      // the whole star is as wide as the arena, one arm half a metre
    [InlineData(4, 90, 15, true)]
    [InlineData(4, 90, 0, false)]
    [InlineData(3, 90, 120, true)]
    [InlineData(3, 90, 15, false)]
    public void Stars_have_their_arms_at_equal_angles(int arms, float opening, float at, bool isHit)
    {
        using var duel = new Duel();
        var skill = Duel.Teach(duel.Hero, 70,
            new { target = 3, region_type = 7, target_num = arms, region_angle = opening, region_length = 10f, region_width = 0.5f });
        Duel.Place(duel.Hero, 50, 50);
        var (sin, cos) = MathF.SinCos(at * Maths.DegToRad);
        Duel.Place(duel.Monster, 50 + 8 * sin, 50 + 8 * cos);
        duel.Hero.fightCtrl!.UseSkillByID(skill.mTplID);
        duel.Hero.fightCtrl.GetSkillHitList(null);
        Assert.Equal(isHit, duel.Hero.fightCtrl.hitList.Contains(duel.Monster));
    }
}
