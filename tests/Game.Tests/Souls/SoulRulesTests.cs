namespace Bannerhall.Game.Tests;

/// <summary>What the client works out about souls and stones by itself.</summary>
public sealed class SoulRulesTests : ScreenTest
{
    const uint Suit = 7002, HeroId = 1001;

    static DefSoulData Souls => ZORUR.GameDataMgr.defSoulData;
    static HeroUnit Hero => Roster.GetHeroUnit(HeroId)!;

    static DefSoulUnit Own(int place, uint stars = 0, uint level = 0, uint awakened = 0, uint hero = 0, uint suit = Suit, string? id = null)
    {
        var soul = Souls.Take(new OwnDefSoulRecord
        {
            defSoulID = id ?? Guid.NewGuid().ToString("N"), itemID = suit * 1000 + (uint)place, starLv = stars, strengthenLv = level, awakenLv = awakened,
            heroID = hero, recastAttrs = [],
        });
        if (hero != 0) Hero.AssinDefSoulData(soul, soul.Place);
        return soul;
    }

    [Theory]
    [InlineData(3, 0, 0, 0)]      // no suit, no skill
    [InlineData(4, 0, 9402, 2)]
    [InlineData(4, 3, 9402, 2)]      // one is not awakened
    [InlineData(4, 4, 9412, 2)]
    public void Four_souls_of_a_suit_give_its_skill_and_all_awakened_the_stronger_one(int worn, int awakened, int skill, int bonuses)
    {
        for (var place = 1; place <= 4; place++) Own(place, awakened: place <= awakened ? 1u : 0, hero: HeroId, suit: place <= worn ? Suit : Suit + 1);
        Assert.Equal(skill, DefSoulData.GetAwakenSkillByHeroID(Hero));
        Assert.NotEqual("", DefSoulData.GetSuitTipsByHeroID(HeroId, 2));
        Assert.Equal(bonuses == 2, DefSoulData.GetSuitTipsByHeroID(HeroId, 4) != "");
    }

    [Theory]
    [InlineData(5, 3, "more stars")]
    [InlineData(11, 2, "stronger")]
    [InlineData(50, 1, "far stronger")]
    [InlineData(10, 2, null)]
    [InlineData(9, 2, null)]
    public void Only_a_better_soul_is_offered_for_a_place(uint level, uint stars, string? offered)
    {
        Own(1, stars: 2, level: 10, hero: HeroId);
        Own(1, stars, level, id: offered);
        Own(2, stars: 5, level: 50);      // for another place
        Assert.Equal(offered, Souls.GetBestDefSoul(1, Hero));
    }

    [Fact]
    public void Materials_are_spare_souls_with_as_many_stars()
    {
        var raised = Souls._curDefSoulUnit = Own(1, stars: 2);
        var spare = Own(2, stars: 2);
        Own(2, stars: 2, level: 1);
        Own(3, stars: 2, hero: HeroId);
        Own(4, stars: 1);
        Assert.Equal([spare], Souls.GetDefSoulList(DefSoulPackSelectType.UpStar, 2));
        Assert.Equal([spare], Souls.GetDefSoulInWithoutDevelopAndSelfList(raised));
        Assert.Equal(2, Souls.GetDefSoulList(DefSoulPackSelectType.Compose, 2).Count);
        Souls.isSelectShowDevelop = true;
        Assert.Equal(3, Souls.GetDefSoulList(DefSoulPackSelectType.Compose, 2).Count);
    }

    [Fact]
    public void A_soul_that_is_gone_is_offered_no_star()
    {
        Souls._curDefSoulUnit = Own(1, id: "gone");
        Souls.DeleteDefSoul("gone");
        Assert.Null(Souls._curDefSoulUnit);
    }

    [Theory]
    [InlineData(0, 0, 0, 0, 0)]
    [InlineData(1000, 0, 3, 1, 0)]      // four fifths of it: 800
    [InlineData(1263, 1, 0, 0, 1)]      // 1011
    public void Dust_comes_back_in_the_largest_pieces(int exp, int brightest, int third, int second, int faintest)
    {
        int[] worth = [1000, 250, 50, 10];
        Assert.Equal([brightest, third, second, faintest],
            SoulRules.AsDust(exp, 80, item => worth[Array.IndexOf(SoulRules.Dust, item)]).Select(static it => (int)it.num));
    }
}
