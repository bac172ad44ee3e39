using static Bannerhall.Game.HERO_STATE;

namespace Bannerhall.Game.Tests;

/// <summary>What the roster answers about heroes, from the game's own tables.</summary>
public sealed class HeroRulesTests : ScreenTest
{
    const uint Best = 1001, Plain = 1012;

    static HeroUnit Owned(uint id, HERO_STATE state = HS_FIGHTING)
    {
        var hero = Roster.GetHeroUnit(id)!;
        (hero.state, hero.lv, hero.starLevel) = (state, 20, (uint)hero.InitStar);
        return hero;
    }

    static void Give(int item, uint count) => MsgProp.AnalysisProp((uint)item, count);

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(1, 10, 0)]
    [InlineData(4, 50, 9008)]      // the second of the skills that come one after another
    [InlineData(13, 500, 0)]
    [InlineData(14, 0, 0)]
    public void Stars_cost_chips_and_bring_skills(uint stars, int chips, int skill)
    {
        var hero = Owned(Best);
        hero.starLevel = stars;
        Assert.Equal((chips, skill), (hero.GetStarCostChipNum(), stars == 0 ? 0 : hero.GetStarActiveSkill()));
    }

    [Fact]
    public void Names_tell_the_step_within_a_colour_and_the_advance()
    {
        var hero = Owned(Best);
        hero.quatily = 3;       // the second step of green
        Assert.Equal("[5AFF00]贺连川+1[-]", hero.NameQty);
        hero.heroAdvanced = 1;
        Assert.EndsWith("·破茧[-]", hero.NameQty);
        hero.quatily = (int)HERO_EVOLVE_LEVEL.HEL_WHITE;
        Assert.Equal("贺连川·破茧", hero.NameQty);
    }

    [Fact]
    public void A_level_is_in_reach_below_the_lords_level_with_enough_books()
    {
        var hero = Owned(Plain, HS_FREE);
        Mirror.Level = 21;
        var needed = (uint)hero.HeroUpgradeCfg!.exp;
        Give(1140001, (needed - 1) / 100);      // a book is worth 100
        Assert.False(Roster.CanShengjiHero(Plain, false));
        hero.exp = 100;      // read before
        Assert.True(Roster.CanShengjiHero(Plain, false));
        hero.exp = 0;
        Give(1140001, needed / 100 + 1);
        Assert.Equal((true, false), (Roster.CanShengjiHero(Plain, false), Roster.CanShengjiHero(Plain, true)));      // he has no place
        Mirror.Level = 20;
        Assert.False(Roster.CanShengjiHero(Plain, false));
        hero.lv = (uint)Roster.HERO_MAX_LEVEL;
        Mirror.Level = hero.lv + 1;
        Assert.False(Roster.CanShengjiHero(Plain, false));
    }

    [Fact]
    public void Exactly_enough_souls_for_a_rank_are_worth_no_red_point()
    {
        var hero = Owned(Best);
        Mirror.Level = 48;
        Mirror.HeroSoul = (uint)CfgMgr.Instance.GetArmyOfficialCfg((int)hero.armyOfficial + hero.Intelligence * 100)!.lvUpNeedSoul;
        Assert.False(Roster.CanJunzhiUpGrade(Best));
        Mirror.HeroSoul++;
        Assert.True(Roster.CanJunzhiUpGrade(Best));
        Owned(Plain);
        Assert.False(Roster.CanJunzhiUpGrade(Plain));      // not of the kind that is promoted
        Mirror.Level = 47;      // souls come from the furnace long before there is a page for them
        Assert.False(Roster.CanJunzhiUpGrade(Best));
    }

    [Fact]
    public void An_awakened_skill_stands_in_for_the_one_it_was()
    {
        var hero = Owned(Best);
        var (first, second) = (hero.skillList[0], hero.skillList[2]);
        first.cfg!.new_skill = (int)second.id;
        second.state = 0;
        Assert.DoesNotContain(first, hero.GetAttackSkillList());
        Assert.Equal((second, false), (hero.IsJuexing((int)first.id), hero.GetShowSkillList().Contains(second)));
        second.state = 1;
        Assert.Single(hero.GetAttackSkillList(), second);
    }

    [Fact]
    public void What_can_bring_nothing_has_no_red_point_and_is_not_ticked()
    {
        var hero = Owned(Best);
        (Mirror.Level, Mirror.SkillPoint, Mirror.Copper) = (60, 5, 1_000_000);
        foreach (var skill in hero.skillList) (skill.level, skill.state) = (hero.lv, 1);
        hero.skillList[0].level = 1;      // its awakened form stands in for it
        Assert.False(Roster.CanSkillUpgradeHero(Best));
        hero.skillList[1].level = 1;
        Assert.True(Roster.CanSkillUpgradeHero(Best));

        hero.py_attack = (uint)hero.TrainingLimit(1);
        hero.AddHeroTrainAttList([new() { attack_add = 8, phy_def_add = 1 }, new() { attack_add = 8 }]);
        Assert.Equal([true, false], hero.GetTrainAttList().Select(static result => result.isSelete));
        hero.py_attack = 0;      // a loss is taken from what the others bring
        hero.AddHeroTrainAttList([new() { attack_add = -3, phy_def_add = 0, hp_add = 10 }, new() { attack_add = 8 }]);
        Assert.Equal([false, true], hero.GetTrainAttList().Select(static result => result.isSelete));

        var (weapon, plain, fine) = (hero.godEquipUnit!, ZORUR.GameDataMgr.godEquipData.refineNeedProp[0], ZORUR.GameDataMgr.godEquipData.refineNeedProp[1]);
        weapon.awakenLv = 1;
        weapon.UpdateData();
        Give(plain, 1);
        Assert.True(weapon.isCanRefine());
        foreach (var entry in weapon.refineAttList.Take(4)) entry.refineAttValue = entry.refineAttMax;      // all that a plain rune moves
        Assert.False(weapon.isCanRefine());
        Give(fine, 1);
        Assert.True(weapon.isCanRefine());

        var stones = ZORUR.GameDataMgr.mingGeData;
        stones.Take(new() { runeID = "worn", itemID = 3170001, level = FateStoneRules.HighestLevel, state = 1, heroID = Best });
        stones.Take(new() { runeID = "like it", itemID = 3170001, level = 1 });
        hero.runeList[0] = "worn";
        Assert.False(stones.RuneRedHint(hero, page: 1));
        stones.Take(new() { runeID = "other", itemID = 3170002, level = 1 });
        Assert.True(stones.RuneRedHint(hero, page: 1));
    }

    [Fact]
    public void A_bond_is_whole_when_the_partner_has_joined()
    {
        Owned(Best);
        Assert.Empty(Roster.GetFateIds(Best, 1, 0));
        Owned(1009);
        Assert.Equal([10011], Roster.GetFateIds(Best, 1, 0));
    }

    [Fact]
    public void The_roster_begins_with_the_strongest_fighters()
    {
        (Owned(Plain).power, Owned(1009).power, Owned(Best, HS_FREE).power) = (10, 20, 9999);
        Roster.HeroSort();
        Assert.Equal([1009, Plain, Best], Roster.GetHeroList(HERO_COUNTRY.HC_ALL, false).Select(static hero => hero.id));
    }

    [Fact]
    public void A_battle_reads_the_snapshot_of_a_hero()
    {
        var hero = Owned(Best);
        (hero.attack, hero.hp, hero.quatily, hero.skillList[0].level, hero.skillList[0].state) = (120, 900, 5, 3, 1);
        Mirror.Fighting = [new() { location = 1, heroID = (int)Best }];
        ZAD.CSGameDataMgr.heroData.LoadData(JSON.stringify(Roster.ToCSObj()));
        var fighter = ZAD.CSGameDataMgr.heroData.GetHeroUnit(Best)!;
        Assert.Equal((120u, 900u, HERO_EVOLVE_LEVEL.HEL_BLUE, 3u), (fighter.attack, fighter.hp, fighter.quatily, fighter.skillList[0].level));
        Assert.Equal((hero.GetAttackSkillList().Count, -1), (fighter.skillList.Length, fighter.residual_hp));

        // The awakened form takes the place of the skill as soon as it is open.
        Assert.Equal(hero.skillList[0].id, fighter.skillList[0].id);
        hero.skillList[1].state = 1;
        ZAD.CSGameDataMgr.heroData.LoadData(JSON.stringify(Roster.ToCSObj()));
        Assert.Equal(hero.skillList[1].id, ZAD.CSGameDataMgr.heroData.GetHeroUnit(Best)!.skillList[0].id);
    }
}
