namespace Bannerhall.Game;

/// <summary>The lists that shops have sent, the purchase under way, and what the tables say of prices and limits.</summary>
public sealed class ShopData
{
    const int NeedsLevel = 7002, IsClosed = 7003, NeedsAlliance = 7029, MerchantHasLeft = 7030;

    readonly Dictionary<uint, ShopResponseData> shopAllDic = [];

    /// <summary>The shop that the shop screen shows.</summary>
    public JSCShoppingCfg? curShoppingCfg;

    /// <summary>The purchase being sent: what, for how much of which currency, and how often.</summary>
    public int curGoodInfoID, curCost, costID, willBuyNum;

    /// <summary>When the mystery shop closes, in the server's seconds; 0 while it is closed.</summary>
    public double MysteryLeftTime;

    const int AsksAgainAt = 2;      // times as many

    /// <summary>How many of each of his spoils the player had when he didn't want to sell them.</summary>
    readonly Dictionary<uint, uint> keptForNow = [];

    /// <summary>Whether to offer the player to sell his spoils: he has new ones, or many more than when he last kept them.</summary>
    public bool IsTimeToSell => Bag.GetAutoShopProp()
        .Exists(stack => !keptForNow.TryGetValue(stack.id, out var kept) || stack.num >= AsksAgainAt * kept);

    public void Keep(IEnumerable<PropUnit> spoils)
    {
        foreach (var stack in spoils) keptForNow[stack.id] = stack.num;
    }

    /// <summary>They are sold: what is found from now on is new.</summary>
    public void Forget(IEnumerable<PropUnit> spoils)
    {
        foreach (var stack in spoils) keptForNow.Remove(stack.id);
    }

    /// <summary>The goods after the last purchase.</summary>
    public GoodRecord? goodInfo;

    /// <summary>What is left of goods after a purchase. Whoever shows them has the same record.</summary>
    public void Update(GoodRecord bought)
    {
        goodInfo = bought;
        foreach (var goods in shopAllDic.Values.SelectMany(static list => list.goodList).Where(goods => goods.goodID == bought.goodID))
            (goods.canShop, goods.leftTimes) = (bought.canShop, bought.leftTimes);
    }

    public void UpdateShop(uint group, ShopResponseData list) => shopAllDic[group] = list;
    public ShopResponseData? GetShopResponseData(uint group) => shopAllDic.GetValueOrDefault(group);

    /// <param name="isTips">1 tells the player why not.</param>
    public bool IsOpen(JSCShoppingCfg shop, int isTips)
    {
        (int Text, object[] Values)? refusal =
            Player.Level < shop.openLevel ? (NeedsLevel, [shop.name, shop.openLevel])
            : shop.id == JSCShoppingCfg.Alliance && Player.UnionID == 0 ? (NeedsAlliance, [])
            : shop.id == JSCShoppingCfg.Mystery && MysteryLeftTime <= 0 ? (MerchantHasLeft, [])
            : shop.close_info == 0 ? (IsClosed, [shop.name])
            : null;
        if (refusal is var (text, values) && isTips == 1) Say(text, values);
        return refusal == null;
    }

    /// <summary>How often a VIP level may buy something.</summary>
    public JSCGoodsVipCfg? GetGoodsVipCfgByLevelAndGoodId(int vipLevel, int goods) =>
        CfgMgr.Instance.GetGoodsVipCfgDic().Values.FirstOrDefault(row => row.goodsID == goods && row.vip_level == vipLevel);

    /// <summary>The price of the n-th purchase of something.</summary>
    public JSCGoodsVipPiceCfg? GetGoodsVipCfgListByGoodIdAndCount(int goods, int count) =>
        CfgMgr.Instance.GetGoodsVipPiceCfgDic().Values.FirstOrDefault(row => row.goodsID == goods && row.num == count);

    /// <summary>The price of the n-th refresh of a shop.</summary>
    public JSCGoodsVipPiceCfg? GetGoodsVipCfgListByTypeAndCount(int type, int count) =>
        CfgMgr.Instance.GetGoodsVipPiceCfgDic().Values.FirstOrDefault(row => row.type == type && row.num == count);

    public JSCGoodsCfg? GetGoodsCfgByType(int type) => CfgMgr.Instance.GetGoodsCfgDic().Values.FirstOrDefault(row => row.type == type);

    /// <summary>How often the player may buy something on a day.</summary>
    public int LimitOf(int goods) => GetGoodsVipCfgByLevelAndGoodId((int)Player.VipLevel, goods)?.goods_time ?? 0;

    /// <summary>How much the player holds of what a price names. What is no currency lies in the bag.</summary>
    public static uint Held(int currency) => Bag.Held((uint)currency);
}

partial class GameDataMgr
{
    public ShopData shopData;
}
