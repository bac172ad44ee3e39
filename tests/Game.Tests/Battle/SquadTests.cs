namespace Bannerhall.Game.Tests;

public class SquadTests
{
    static Vector3[] Places(TestBattle battle) => [.. Enumerable.Range(0, 8).Select(i => battle.Squad.GetPlacePosByIndex(i, new Vector3(0, 0, -1)))];

    [Fact]
    public void Two_columns()
    {
        using var battle = new TestBattle { Stage = new { Formation = 2 } }.Start(auto: false);
        Near([new(0, 0, 0), new(2, 0, 0), new(0, 0, 2), new(2, 0, 2), new(0, 0, 4), new(2, 0, 4), new(0, 0, 6), new(2, 0, 6)], Places(battle));
    }

    [Fact]
    public void A_diamond_then_two_columns_behind_it()
    {
        using var battle = new TestBattle().Start(auto: false);
        var (side, back) = (MathF.Sqrt(2), 2 * MathF.Sqrt(2));
        Near([new(0, 0, 0), new(-side, 0, -side), new(side, 0, -side), new(0, 0, -back), new(-side, 0, -side - back), new(side, 0, -side - back),
            new(-side, 0, -side - back - 2), new(side, 0, -side - back - 2)], Places(battle));
    }

    static void Near(Vector3[] expected, Vector3[] places)
    {
        for (var i = 0; i < expected.Length; i++) Assert.True(Vector3.Distance(expected[i], places[i]) < 1e-3, $"place {i}: {places[i]}, not {expected[i]}");
    }

    [Fact]
    public void More_heroes_than_start_points_stand_in_formation()
    {
        using var battle = new TestBattle { Lineup = [101, 102, 103, 104, 105, 106] }.Start(auto: false);
        var heroes = battle.Squad.GetAllHeros();
        Assert.Equal(6, heroes.Count);
        Assert.Equal(6, heroes.Select(static h => h.position).Distinct().Count());
    }

    [Fact]
    public void Reserves_come_in_where_a_hero_fell_and_the_oldest_leads()
    {
        using var battle = new TestBattle
        {
            Stage = new { passType = 13, IsExtryHero = true, ExtryHeroNum = 1 }, Lineup = [101, 102, 103, 104, 105, 106],
        }.Start(auto: false);
        Assert.Equal([105u], battle.Squad.GetSubHeroList().Select(static r => r.id));
        var captain = battle.Squad.GetAllHeros()[0];
        var fell = captain.position;
        captain.Suicide();

        var heroes = battle.Squad.GetAllHeros();
        Assert.Equal([102, 103, 104, 105], heroes.Select(static h => h.id));
        Assert.Equal((UnitType.Captain, heroes[0]), (heroes[0].unitType, battle.Squad.captain));
        Assert.Equal(fell, heroes[3].position);

        heroes[1].Suicide();      // the stage lets one in, no more
        Assert.Equal([102, 104, 105], battle.Squad.GetAllHeros().Select(static h => h.id));
    }

    [Fact]
    public void An_empty_fighting_place_costs_no_reserve()
    {
        using var battle = new TestBattle
        {
            Stage = new { IsExtryHero = true, ExtryHeroNum = 2 }, Lineup = [101, 102, 0, 104, 105, 106],
            Train = static hero => hero["state"] = (int)hero["id"]! < 105 ? HERO_STATE.HS_FIGHTING : HERO_STATE.HS_RESCUE,
        }.Start(auto: false);
        Assert.Equal([105u, 106], battle.Squad.GetSubHeroList().Select(static r => r.id));
        battle.Squad.GetAllHeros()[0].Suicide();
        battle.Squad.GetAllHeros()[0].Suicide();
        Assert.Equal([104, 105, 106], battle.Squad.GetAllHeros().Select(static h => h.id));
    }

    [Fact]
    public void A_fallen_helper_costs_nobody_a_place()
    {
        using var battle = new TestBattle
        {
            Stage = new { passType = 13, IsExtryHero = true, ExtryHeroNum = 2 }, Lineup = [101, 102, 103, 104, 105],
        }.Start(auto: false);
        battle.Squad.CreatGuideHeroNpc(106, new())!.Suicide();
        battle.Squad.GetAllHeros()[0].Suicide();
        Assert.Equal([102, 103, 104, 105], battle.Squad.GetAllHeros().Select(static h => h.id));
    }

    [Theory]
    [InlineData(1, 2, "GAMELOST")]
    [InlineData(6, 2, "GAMEWIN")]      // a daily challenge counts what was done
    public void The_last_death_ends_the_battle(int bigType, int passType, string end)
    {
        using var battle = new TestBattle { Stage = new { bigType, passType } }.Start(auto: false);
        foreach (var hero in battle.Squad.GetAllHeros().ToArray()) hero.Suicide();
        Assert.Equal(end, battle.Result);
    }

    [Theory]      // place in the line-up, the stage's column, the hero's own
    [InlineData(0, 25, 25)]
    [InlineData(1, 0, 30)]
    public void Heroes_start_with_the_rage_of_their_place(int place, int loc, int rage)
    {
        using var battle = new TestBattle
        {
            Stage = new { loc1_anger = loc }, Train = hero =>
            {
                hero["anger_initial"] = 30;
                hero["lineup"] = (int)hero["id"]! - 100;
            },
        }.Start(auto: false);
        Assert.Equal(rage, battle.Squad.GetAllHeros()[place].rage);
    }

    [Theory]
    [InlineData(50, -1, 1000)]
    [InlineData(0, -1, 0)]
    [InlineData(50, 300, 300)]
    [InlineData(-1, -1, 2000)]
    public void Health_left_from_an_earlier_fight(int share, int amount, float hp)
    {
        using var battle = new TestBattle
        {
            Train = hero => (hero["residual_hpPer"], hero["residual_hp"]) = (share, amount),
        }.Start(auto: false);
        Assert.Equal(hp, battle.Squad.GetAllHeros()[0].hp);
    }
}
