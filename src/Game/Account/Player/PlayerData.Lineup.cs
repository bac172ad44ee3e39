namespace Bannerhall.Game;

// Questions about the line-up.
partial class PlayerData
{
    const int SmallLineup = 6;

    public List<int> GetHeroIDList() => [.. Places.Select(static place => place.heroID)];
    public List<int> GetHeroIDList_fighting() => HeroIds(Places.Length);
    public List<int> GetHeroIDList_fighting4() => HeroIds(FIGHT_HERO_NUM);
    public List<HeroUnit> GetHeroUnitList_fighting4() => Heroes(FIGHT_HERO_NUM);
    public List<HeroUnit> GetHeroUnitList_AllFighting() => Heroes(FIGHT_HERO_NUM + SUB_FIGHT_HERO_NUM);

    /// <summary>Whether one of the four main places is empty while somebody could take it.</summary>
    public bool IsHaveBattleSlot => Places.Take(FIGHT_HERO_NUM).Any(static place => place.heroID == 0) && SomebodyIsFree;

    /// <summary>Whether the line-up can take another hero.</summary>
    public bool IsHaveBattleSlot2 =>
        Fighting != null && (Places.Length <= SmallLineup || Places.Any(static place => place.heroID == 0) && SomebodyIsFree);

    /// <summary>Sorts hero ids by the damage of the last battle, the largest first.</summary>
    public int SortByHurt(int heroId, int other) => Hurt(other).CompareTo(Hurt(heroId));

    FightingPos[] Places => Fighting ?? [];
    static bool SomebodyIsFree => Roster.IsHaveFightingHero;
    static double Hurt(int heroId) => Roster.GetHeroUnit((uint)heroId)?.hurt ?? 0;

    List<int> HeroIds(int places) => [.. Places.Take(places).Select(static place => place.heroID).Where(static id => id > 0)];
    List<HeroUnit> Heroes(int places) => [.. HeroIds(places).Select(static id => Roster.GetHeroUnit((uint)id)).OfType<HeroUnit>()];
}
