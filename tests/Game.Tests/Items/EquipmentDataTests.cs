using static Bannerhall.Game.EQUIP_TYPE;

namespace Bannerhall.Game.Tests;

/// <summary>The rules by which the client judges pieces: which is better, what a set brings, where the arrows lead.</summary>
public sealed class EquipmentDataTests : ScreenTest
{
    const uint Sword = 3061011, BetterSword = 3062011, Crown = 3061012, Jade = 3085211;

    static EquipData Gear => ZORUR.GameDataMgr.equipData;

    static EquipUnit Add(string id, uint item, uint level = 1, uint refined = 0, uint hero = 0)
    {
        var piece = new EquipUnit { equipId = id, id = item, strengthenLv = level, refineLv = refined, heroId = hero, state = hero == 0 ? 0u : 1 };
        piece.InitGemstoneData();
        Gear.AddEquipUnitOnList(piece);
        return piece;
    }

    [Fact]
    public void Lists_put_refining_before_strengthening_and_the_choice_for_a_hero_the_other_way_round()
    {
        Add("strong", Sword, level: 10);
        Add("refined", Sword, level: 5, refined: 3);
        Assert.Equal(["refined", "strong"], Gear.GetEquipList().Select(static piece => piece.equipId));
        Assert.Equal("strong", Gear.GetCanWearEquipID((int)ET_WEAPON, new HeroUnit(1010)));
    }

    [Fact]
    public void Only_quality_makes_a_piece_worth_an_exchange()
    {
        Add("worn", Sword, hero: 1010);
        Add("same", Sword, level: 50);
        Assert.False(Gear.IsHaveExchangeEquip("worn", (int)ET_WEAPON, 1010));
        Assert.True(Gear.IsHaveExchangeEquip("", (int)ET_WEAPON, 1010));
        Add("better", BetterSword);
        Assert.True(Gear.IsHaveExchangeEquip("worn", (int)ET_WEAPON, 1010));
    }

    [Fact]
    public void The_arrows_skip_what_the_page_of_stars_cannot_show_and_stop_at_the_ends()
    {
        Add("a", BetterSword);
        Add("b", Sword);
        Gear.NextType = NextEquipType.NT_BagEquip;
        Assert.Equal("b", Gear.GetNextIndex("a", isStars: true, isGems: false));
        Assert.Equal("b", Gear.GetNextIndex("b", isStars: false, isGems: false));
        Assert.Equal("a", Gear.GetLastIndex("a", isStars: false, isGems: false));
        Add("c", Jade);
        Gear.NextType = NextEquipType.NT_BagBaowu;
        Assert.False(Gear.isCanNext("c", page: 3));
    }

    [Fact]
    public void Masters_follow_the_lowest_piece_and_suits_the_number_of_pieces()
    {
        var hero = Roster.GetHeroUnit(1010)!;
        uint[] levels = [35, 40, 52, 61];
        for (var place = ET_WEAPON; place <= ET_FOOT; place++) hero.AssinEquipData(Add($"{place}", Sword + (uint)place, levels[(int)place], hero: 1010), place);
        Assert.Equal(3u, Gear.getEquipStrengMaster(1010));
        Assert.Equal(4, Gear.getSuitNum("ET_HEAD"));
        Assert.Equal(4, Assert.Single(Gear.GetCurSuitInfoList(1010)).suitNum);
        hero.AssinEquipData("", ET_FOOT);
        Assert.Equal((0u, 3), (Gear.getEquipStrengMaster(1010), Gear.getSuitNum("ET_HEAD")));
    }

    [Fact]
    public void Places_for_gems_open_with_the_level_and_keep_what_the_server_names()
    {
        var piece = Add("a", Crown, level: 20);
        piece.UpdateGemstone([1], [3290102], isHaveGemData: true);
        Assert.Equal([3290102, -1], piece.gemstoneArray!);
        Assert.Equal((0, 2), (piece.GetGemstonePos(), piece.curGemMasterLv));
        Assert.Equal("", piece.GetGemstonelimitLv(1));
        Assert.Contains("30", piece.GetGemstonelimitLv(2), StringComparison.Ordinal);
        piece.strengthenLv = 30;
        piece.UpdateGemstone(null, null, isHaveGemData: true);
        Assert.Equal([0, 0], piece.gemstoneArray!);
    }

    [Theory]
    [InlineData("damage_bonus", 150, 0, 50, "1.5%", "0.5%")]
    [InlineData("attack", 150, 0, 12, "150", "12")]
    [InlineData("crit", 0, 250, 50, "2.5%", "0.5%")]
    public void Values_are_shown_as_their_kind_asks(string key, int value, int per, int gain, string shown, string shownGain)
    {
        var line = new EquipAtt(key, value, per, gain, isSetNum: false, 0);
        Assert.Equal((shown, shownGain), (line.value, line.addValue));
    }
}
