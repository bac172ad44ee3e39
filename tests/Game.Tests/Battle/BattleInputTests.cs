namespace Bannerhall.Game.Tests;

public class BattleInputTests
{
    [Fact]
    public void The_line_up_is_sorted_by_place_with_empty_ones_last()
    {
        using var battle = new TestBattle { Lineup = [101, 0, 102] };
        battle.Start(auto: false);
        var lineup = ZAD.CSGameDataMgr.heroData.GetFightingHeroUntis(FunctionType.CBT_none);
        Assert.Equal([101u, 102u, null], lineup.Select(static h => h?.id));
        Assert.Equal(3u, lineup[1]!.location);
    }

    [Fact]
    public void Decimals_are_rounded_and_what_carries_over_may_be_missing()
    {
        using var battle = new TestBattle
        {
            Lineup = [101], Train = static hero =>
            {
                hero["hp"] = 12345.5;
                hero["beHurtAnger"] = 2.0;
                hero["residual_hp"] = 0;
            },
        }.Start(auto: false);
        var hero = ZAD.CSGameDataMgr.heroData.heroList[0];
        Assert.Equal((12346u, 2, 0, -1), (hero.hp, hero.beHurtAnger, hero.residual_hp, hero.residual_mp));
    }

    /// <summary>That of their place, also where one further in front is empty.</summary>
    [Fact]
    public void Reserves_lend_the_fighters_a_share()
    {
        using var battle = new TestBattle { Stage = new { Is_relief = true }, Lineup = [101, 102, 0, 104, 105] };
        BattleTables.Add<HeroEmbattleCfg>(5, new { attPlus = 1500 });
        battle.Train = static hero =>
        {
            if (hero["id"] is not 105) return;
            hero["state"] = (int)HERO_STATE.HS_RESCUE;
            hero["hp"] = 12345;
            hero["attack"] = 0;
        };
        battle.Start(auto: false);
        var bonuses = ZAD.CSGameDataMgr.heroData.GetReinPlusAtts();
        Assert.Equal(("hp", 1851u), (bonuses[0].key, bonuses[0].value));
        Assert.Equal(0u, ZAD.CSGameDataMgr.heroData.GetReinAttUnit("attack").value);
    }

    [Fact]
    public void An_opponent_stays_until_the_next_one()
    {
        using var battle = new TestBattle();
        var player = ZAD.CSGameDataMgr.playerData;
        player.LoadData("""{"currentOtherPlayer":{"roleId":3,"type":1,"robotNpcs":[{"npcId":5001,"level":30}],"devilSkillData":{"atkPower":1.5}}}""");
        player.LoadData("""{"currentOtherPlayer":null}""");
        Assert.True(player.IsPVPRobat());
        Assert.Equal((30, 0), (player.currentOtherPlayer!.GetCSPVPRobotNPCLevelById(5001), player.currentOtherPlayer.GetCSPVPRobotNPCLevelById(5002)));
        Assert.Equal((1.5f, 0f), (player.currentOtherPlayer.devilSkillData.atkPower, player.currentOtherPlayer.devilSkillData.hp));
    }
}
