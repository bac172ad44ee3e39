namespace Bannerhall.Game;

// Lists of souls. Each is a new one.
partial class DefSoulData
{
    const int AnyStars = -1;

    /// <summary>The souls that the arrows lead to.</summary>
    public List<DefSoulUnit> NextList => NextType switch
    {
        NextDefSoulType.NT_hero => GetHeroDefSoulList(Roster.CurSeleteHeroId),
        NextDefSoulType.NT_Pack => GetDefSoulWithoutPutAndAnyList(),
        _ => [],
    };

    /// <summary>The neighbour of a soul in that list, or the soul itself at its end. One that isn't in it counts as the first.</summary>
    /// <param name="step">1 for the next, -1 for the one before.</param>
    public DefSoulUnit? GetNeighbour(DefSoulUnit soul, int step)
    {
        var list = NextList;
        var place = Math.Max(0, list.IndexOf(soul)) + step;
        return place < 0 || place >= list.Count ? soul : list[place];
    }

    /// <summary>The bag: souls that nobody wears.</summary>
    /// <param name="type">Where they are worn; 0 for anywhere.</param>
    /// <param name="suitID">0 for any suit.</param>
    public List<DefSoulUnit> GetDefSoulList(int type, uint suitID) =>
        Free(DefSoulPackItemSort, soul => (type == 0 || soul.DefSoulType == type) && (suitID == 0 || soul.SuitId == suitID));

    /// <summary>What can be chosen for a purpose.</summary>
    public List<DefSoulUnit> GetDefSoulList(DefSoulPackSelectType type, uint starLv) => type switch
    {
        DefSoulPackSelectType.Compose => Free(DefSoulItemSort, soul => soul.starsLv == starLv && (isSelectShowDevelop || !soul.IsDeveloped)),
        DefSoulPackSelectType.UpStar or DefSoulPackSelectType.quickStar =>
            Free(DefSoulItemSort, soul => soul.starsLv == starLv && soul != _curDefSoulUnit && (isSelectShowDevelop || soul.strengthenLv == 0)),
        DefSoulPackSelectType.Reborn => Free(DefSoulResolveSort, static soul => !soul.IsUniversal && soul.IsDeveloped),
        DefSoulPackSelectType.Resolve => Free(DefSoulResolveSort, static soul => !soul.IsUniversal),
        _ => [],
    };

    public List<DefSoulUnit> GetDefSoulWithoutPutAndAnyList() => Free(DefSoulPackItemSort, static soul => soul.IsOrdinary);

    public static List<DefSoulUnit> GetHeroDefSoulList(uint heroID) => [.. (Roster.GetHeroUnit(heroID)?.wearDefSoulList ?? []).OfType<DefSoulUnit>()];

    /// <param name="starLv">-1 for any stars.</param>
    public List<DefSoulUnit> GetDefSoulByStarList(int starLv) =>
        Free(DefSoulPackItemSort, soul => !soul.IsDeveloped && (starLv == AnyStars || soul.starsLv == starLv));

    /// <summary>Souls to be used up, in the order in which they came.</summary>
    public List<DefSoulUnit> GetDefSoulInWithoutDevelopList(uint starLv) => Free(null, soul => !soul.IsDeveloped && soul.starsLv == starLv);

    public List<DefSoulUnit> GetDefSoulInWithoutDevelopAndSelfList(DefSoulUnit def) =>
        Free(null, soul => !soul.IsDeveloped && soul.starsLv == def.starsLv && soul != def);

    /// <summary>What can be resolved without a second thought. Those with stars come last: others were used up for them.</summary>
    public List<DefSoulUnit> GetPlainList()
    {
        var plain = Free(null, static soul => !soul.IsDeveloped && soul.IsOrdinary);
        return [.. plain.Except(TeamNeeds.Missed(plain)).OrderBy(static soul => soul.starsLv)];
    }

    /// <summary>What nobody wears, in the order in which it came.</summary>
    public List<DefSoulUnit> Spare => Free(null, static _ => true);

    public int GetDefSoulNum(uint itemID) => _defSoulList.Count(soul => soul.id == itemID);
    public int GetDefSoulNumWithItemIDandStar(uint itemID, uint star) => _defSoulList.Count(soul => soul.id == itemID && soul.starsLv == star);
    public int GetWornNum(uint itemID, uint star) => _defSoulList.Count(soul => soul.heroId != 0 && soul.id == itemID && soul.starsLv == star);
    public int GetHaveNumBySuitID(int suitID) => _defSoulList.Count(soul => soul.heroId == 0 && soul.SuitId == suitID);

    /// <summary>The souls of a suit as they would be with so many stars; nobody owns them.</summary>
    public static List<DefSoulUnit> GetTableDefSoulSuitListOnSameStar(uint suitID, uint star) =>
        [.. Util.GetArticle_Uint(CfgMgr.Instance.GetMitamaSuitCfg((int)suitID)?.suit ?? "").Select(item => new DefSoulUnit { id = item, starsLv = star })];

    /// <summary>The best soul that is free for a place, if it is better than what the hero wears there.</summary>
    public string? GetBestDefSoul(int type, HeroUnit hero) =>
        BestFor(hero).Find(soul => soul.DefSoulType == type && soul != hero.wearDefSoulList[type - 1])?.defSoulID;

    static int DefSoulItemSort(DefSoulUnit a, DefSoulUnit b) => (a.strengthenLv, a.awakenLv, a.id).CompareTo((b.strengthenLv, b.awakenLv, b.id));
    static int DefSoulResolveSort(DefSoulUnit a, DefSoulUnit b) => (a.strengthenLv, a.starsLv, a.awakenLv).CompareTo((b.strengthenLv, b.starsLv, b.awakenLv));

    /// <summary>Universal souls last, otherwise the best first.</summary>
    static int DefSoulPackItemSort(DefSoulUnit a, DefSoulUnit b) =>
        (b.Type, b.awakenLv, b.starsLv, b.strengthenLv, a.id).CompareTo((a.Type, a.awakenLv, a.starsLv, a.strengthenLv, b.id));

    /// <param name="order">Null for the order in which they came.</param>
    List<DefSoulUnit> Free(Comparison<DefSoulUnit>? order, Predicate<DefSoulUnit> isWanted)
    {
        var list = _defSoulList.FindAll(soul => soul.heroId == 0 && isWanted(soul));
        if (order != null) list.Sort(order);
        return list;
    }
}
