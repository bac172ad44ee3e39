namespace Bannerhall.Game;

/// <summary>Gift packs whose contents the player picks before he buys them.</summary>
public sealed class CustomMadeGiftData
{
    public static string CustomMadeGiftTipState => Player.OfRole(nameof(CustomMadeGiftTipState));

    /// <summary>There for whoever has agreed to buy without being asked.
    /// A 1 was once kept from everybody who had seen the question, also from who refused.</summary>
    public const int BuysUnasked = 2;
    const int Offer = 8, AllPlatforms = 3;

    /// <summary>The pack that is being filled.</summary>
    public uint CurSelectGiftID;

    public readonly List<CustomMadeGiftUnit> customMadeGiftUnitList = [];
    public readonly Dictionary<uint, List<Items>> allitemsDic = [];
    public readonly Dictionary<uint, JSCVipRechargeCfg> vipRechargeDic = [];

    static int Running => ZORUR.GameDataMgr.activityData.GetActivityIDByType(ActitityType.CustomMadeGift);

    public void InitCfg(int activityID)
    {
        vipRechargeDic.Clear();
        foreach (var row in CfgMgr.Instance.GetVipRechargeCfgDic().Values)
            if (row.cardType == Offer && row.activityid == activityID && row.pf == AllPlatforms) vipRechargeDic[(uint)row.gold] = row;
    }

    public JSCVipRechargeCfg? GetVipRechargeCfg(uint gold)
    {
        InitCfg(Running);
        return vipRechargeDic.GetValueOrDefault(gold);
    }

    /// <summary>One unit for each pack that is on sale.</summary>
    public void SetCfg()
    {
        var first = Running * 100 + 1;
        var count = CfgMgr.Instance.GetExclusiveGiftCfg(first)?.giftNum ?? 0;
        for (var i = 0; i < count; i++)
        {
            if (customMadeGiftUnitList.Count <= i) customMadeGiftUnitList.Add(new CustomMadeGiftUnit());
            customMadeGiftUnitList[i].id = (uint)(first + i);
        }
    }

    public List<CustomMadeGiftUnit> GetCustomMadeGiftUnitList()
    {
        SetCfg();
        return customMadeGiftUnitList;
    }

    public CustomMadeGiftUnit? GetCustomMadeGiftUnit(uint id) => customMadeGiftUnitList.Find(unit => unit.id == id);

    /// <summary>What can be picked for a pack.</summary>
    public List<Items> GetItemsList(uint id)
    {
        if (!allitemsDic.TryGetValue(id, out var items))
            allitemsDic[id] = items = Items.GetItemList(CfgMgr.Instance.GetExclusiveGiftCfg((int)id)?.item_select ?? "");
        return items;
    }

    public void Assin(Response16083 answer) => Assin(answer.gifts);

    /// <returns>The pack that has just come.</returns>
    public CustomMadeGiftUnit? Assin(Push16080 news)
    {
        var before = GetCustomMadeGiftUnitList().ConvertAll(static unit => unit.buyTimes);
        Assin(news.gifts);
        return customMadeGiftUnitList.Zip(before).FirstOrDefault(static pack => pack.First.buyTimes > pack.Second).First;
    }

    void Assin(CustomGiftRecord[] gifts)
    {
        SetCfg();
        foreach (var (unit, gift) in customMadeGiftUnitList.Zip(gifts))
        {
            unit.buyTimes = gift.buyTimes;
            if (gift.buyTimes == 0 || gift.itemList is not { Length: > 0 } picked) continue;
            unit.selectItemDic.Clear();
            unit.selectItemList.Clear();
            foreach (var it in picked)
            {
                unit.selectItemList.Add(new Items(it.itemID, it.itemNum));
                unit.selectItemDic[it.itemID] = it.itemNum;
            }
        }
    }
}

public sealed class CustomMadeGiftUnit
{
    uint _id;

    public uint id
    {
        get => _id;
        set => (_id, cfg) = (value, CfgMgr.Instance.GetExclusiveGiftCfg((int)value)!);
    }

    public JSCExclusiveGiftCfg cfg { get; private set; }
    public uint buyTimes;

    /// <summary>What was picked, by item and in the order of picking.</summary>
    public readonly Dictionary<uint, uint> selectItemDic = [];
    public readonly List<Items> selectItemList = [];

    public Items? GetSelectItem(uint item, uint count) => selectItemList.Find(pick => pick.id == item && pick.num == count);

    public void RemoveSelect(uint item, uint count)
    {
        if (GetSelectItem(item, count) is { } pick) selectItemList.Remove(pick);
    }
}
