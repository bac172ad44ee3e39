namespace Bannerhall.Game;

// Who is asked for, and in which order.
partial class HeroData
{
    /// <summary>Heroes that can be collected, in the order of the roster.</summary>
    /// <param name="isContainChip">Also those that the player doesn't own.</param>
    public List<HeroUnit> GetHeroList(HERO_COUNTRY country, bool isContainChip) =>
        Where(unit => (isContainChip || unit.IsOwned) && IsOf(unit, country));

    /// <summary>All of one country, owned or not; "all countries" is none.</summary>
    public List<HeroUnit> GetHeroList(bool isHave, HERO_COUNTRY country) => Where(unit => unit.Country == country);

    public List<HeroUnit> GetHeroList(int quatilyforshow, COUNTRY country) =>
        Where(unit => unit.IntelligenceTip == quatilyforshow && unit.config.country == (int)country);

    public List<HeroUnit> GetHeroListBystate(HERO_STATE state) => Where(unit => unit.state == state);

    /// <summary>Those that are owned or could be composed.</summary>
    public List<HeroUnit> GetHeroAndChipList(HERO_COUNTRY country) => Where(unit => unit.state != HERO_STATE.HS_OPEN && IsOf(unit, country));

    /// <summary>Those that are still out of reach, the nearest first.</summary>
    public List<HeroUnit> GetUnChipList(HERO_COUNTRY country)
    {
        var list = Where(unit => unit.state == HERO_STATE.HS_OPEN && IsOf(unit, country));
        list.Sort(HeroSortChipNum);
        return list;
    }

    public List<HeroUnit> GetHeroListFighting() => Placed(PlayerData.FIGHT_HERO_NUM);
    public List<HeroUnit> GetHeroListAllFighting() => Placed(PlayerData.FIGHT_HERO_NUM + Player.SUB_FIGHT_HERO_NUM);

    /// <summary>Those who fight and their reinforcements.</summary>
    public List<HeroUnit> GetHeroListPlaced() => Placed(int.MaxValue);

    /// <summary>Somebody could still be put into the line-up, or moved up in it.</summary>
    public bool IsHaveFightingHero => _heroList.Exists(static unit => unit.unAdd != 0 && unit.state is HERO_STATE.HS_FREE or HERO_STATE.HS_RESCUE);

    /// <summary>The hero's place among those that the player owns; 0 also for who is not there.</summary>
    public int GetHeroUnitIndex(uint id) => Math.Max(0, GetHeroList(HERO_COUNTRY.HC_ALL, false).FindIndex(unit => unit.id == id));

    /// <summary>Fighters come first, then reserves, then who is free; the strongest of each before the others.</summary>
    public void HeroSort() => _heroList.Sort(InOrder);
    public void HeroSortInBattleAndHelp() => _heroList.Sort(HeroSortInBattleAndHelp);

    /// <summary>The same order behind the mark that the hero list sets.</summary>
    public int HeroSortInBattleAndHelp(HeroUnit one, HeroUnit other) =>
        one.hideBattleOrHelpState != other.hideBattleOrHelpState ? other.hideBattleOrHelpState.CompareTo(one.hideBattleOrHelpState) : InOrder(one, other);

    /// <summary>The most chips first.</summary>
    public int HeroSortChipNum(HeroUnit one, HeroUnit other) =>
        (-(float)Chips(one), one.IntelligenceTip, -(float)one.id).CompareTo((-(float)Chips(other), other.IntelligenceTip, -(float)other.id));

    /// <summary>Who has joined comes first, then the better grade.</summary>
    public int HeroIconListSort(HeroUnit one, HeroUnit other) =>
        (!one.IsOwned, -one.IntelligenceTip, one.id).CompareTo((!other.IsOwned, -other.IntelligenceTip, other.id));

    static int InOrder(HeroUnit one, HeroUnit other) =>
        (one.state, one.lineup, -(float)one.power, -(float)one.id).CompareTo((other.state, other.lineup, -(float)other.power, -(float)other.id));

    static uint Chips(HeroUnit unit) => Bag.GetPropUnitCount((uint)unit.NextPiece);

    static bool IsOf(HeroUnit unit, HERO_COUNTRY country) => country == HERO_COUNTRY.HC_ALL || unit.Country == country;

    List<HeroUnit> Where(Predicate<HeroUnit> isMeant) => _heroList.FindAll(unit => unit.unAdd != 0 && isMeant(unit));

    List<HeroUnit> Placed(int last) =>
        [.. (Player.Fighting ?? []).Where(place => place.heroID > 0 && place.location <= last)
            .Select(place => GetHeroUnit((uint)place.heroID)).OfType<HeroUnit>()];
}
