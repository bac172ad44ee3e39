namespace Bannerhall.Game;

partial class HeroData
{
    /// <summary>The heroes that can be had, of one country or of all.</summary>
    /// <param name="isAll">Also those that have not joined.</param>
    public List<HeroUnit> GetHeroList(HERO_COUNTRY country, bool isAll) =>
    [
        .. _heroList.Where(unit => unit.config.unadd != 0 && (country == HERO_COUNTRY.HC_ALL || unit.config.country == (int)country) && (isAll || !IsMissing(unit))),
    ];

    /// <summary>Who has joined comes first, then the better grade.</summary>
    public int HeroIconListSort(HeroUnit one, HeroUnit other) =>
        (IsMissing(one), -one.IntelligenceTip, one.id).CompareTo((IsMissing(other), -other.IntelligenceTip, other.id));

    static bool IsMissing(HeroUnit unit) => unit.state is HERO_STATE.HS_OPEN or HERO_STATE.HS_FINISH;
}
