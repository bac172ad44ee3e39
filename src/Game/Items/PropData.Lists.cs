namespace Bannerhall.Game;

// What the bag's pages and other screens list. Goods that are used up are left out, and every list is a new one.
partial class PropData
{
    /// <param name="bagType">A <see cref="PROP_DIAMOND_TYPE"/>; ALL means everything but gems.</param>
    public List<PropUnit> GetPropItemList(int bagType) => Select(Propsort, bagType == (int)PROP_DIAMOND_TYPE.ALL
        ? static unit => unit.Bag_Type is >= (int)PROP_DIAMOND_TYPE.PT_CONSUME and <= (int)PROP_DIAMOND_TYPE.PT_OTHER
        : unit => unit.Bag_Type == bagType);

    public List<PropUnit> GetPropListByType(int type) => Select(Propsort, unit => unit.Type == type);

    public List<PropUnit> GetHeroChipList() => Chips(PROP_TYPE.PT_HERO_CHIP);
    public List<PropUnit> GetEquipChipList() => Chips(PROP_TYPE.PT_EQUIP_CHIP);
    public List<PropUnit> GetEquipChipList(int place) => Chips(PROP_TYPE.PT_EQUIP_CHIP, place);
    public List<PropUnit> GetGodWeaponChipList() => Chips(PROP_TYPE.PT_GODEQUIP_CHIP);
    public List<PropUnit> GetBAOWUChipList() => Chips(PROP_TYPE.PT_BAOWU_CHIP);
    public Dictionary<uint, PropUnit> GetBaoWuChipDic() => GetBAOWUChipList().ToDictionary(static unit => unit.id);

    public List<PropUnit> GetGodEquipList() => Select(GodEquipSort, static unit => unit.Type == (int)PROP_TYPE.PT_GODEQUIP);

    /// <param name="kinds">Kinds of gems, or null for all. A kind that stands twice gives its gems twice.</param>
    public List<PropUnit> GetGemstoneList(int[]? kinds)
    {
        var gems = Select(GamstoneSort, static unit => unit.Type == (int)PROP_TYPE.PT_GAMSTONE);
        return kinds == null ? gems : [.. gems.SelectMany(gem => kinds.Where(kind => kind == (gem as GemstoneUnit)?.gemCfg?.type).Select(_ => gem))];
    }

    /// <param name="bagType">A <see cref="PROP_DIAMOND_TYPE"/>.</param>
    public List<PropUnit> GetGemstoneList(int bagType) =>
        bagType == (int)PROP_DIAMOND_TYPE.ALL ? GetGemstoneList(null) : Select(GamstoneSort, unit => unit.Bag_Type == bagType);

    /// <summary>The first few things that can be sold.</summary>
    public List<PropUnit> GetAutoShopProp() => [.. _propList.Where(static unit => unit.num > 0 && unit.config!.price > 0).Take(4)];

    /// <summary>Whether a piece of equipment can be put together.</summary>
    public bool isPropRedHint() => _propList.Exists(static unit => unit.num > 0 && unit.Type == (int)PROP_TYPE.PT_EQUIP_CHIP && unit.IsComposable);

    /// <summary>Whether a box or a purse waits to be opened. Potions are kept for when they are needed.</summary>
    public bool HasBoxToOpen => _propList.Exists(static unit => unit.num > 0 && Player.Level >= (unit.config?.limit_lv ?? 0)
        && (PROP_TYPE)unit.Type is PROP_TYPE.PT_JINBI or PROP_TYPE.PT_YUANBAO or PROP_TYPE.PT_CHIP_BOX or PROP_TYPE.PT_CHOICEBOX or PROP_TYPE.PT_ALLBOX
        or PROP_TYPE.PT_BAOWUDAIZI);

    public static int Propsort(PropUnit a, PropUnit b) => (a.sort, a.Quatily, a.id).CompareTo((b.sort, b.Quatily, b.id));

    /// <summary>What can be put together comes first.</summary>
    public static int chipSort(PropUnit a, PropUnit b) =>
        (b.IsComposable, b.Type, b.Quatily, b.num, a.id).CompareTo((a.IsComposable, a.Type, a.Quatily, a.num, b.id));

    public static int GodEquipSort(PropUnit a, PropUnit b) =>
        a.Type == (int)PROP_TYPE.PT_GODEQUIP_CHIP && b.Type == a.Type ? chipSort(a, b) : (b.Type, b.Quatily, a.id).CompareTo((a.Type, a.Quatily, b.id));

    public static int GamstoneSort(PropUnit a, PropUnit b) => (b.sort, b.id).CompareTo((a.sort, a.id));

    List<PropUnit> Select(Comparison<PropUnit> order, Predicate<PropUnit> isWanted)
    {
        var list = _propList.FindAll(unit => unit.num > 0 && isWanted(unit));
        list.Sort(order);
        return list;
    }

    /// <param name="place">Where the piece is worn; null for any place.</param>
    List<PropUnit> Chips(PROP_TYPE type, int? place = null) => Select(chipSort, unit =>
    {
        if (unit.Type != (int)type || place != null && unit.EquipType != place) return false;
        if (unit.ExchangeId == 0) EDebug.Log($"id{unit.id}的碎片没有兑换ID");
        return unit.ExchangeId != 0;
    });
}
