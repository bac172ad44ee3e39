namespace Bannerhall.Game;

/// <summary>Everything shops sell.</summary>
[Table("goods")]
public sealed partial class JSCGoodsCfg : JsCfgBase
{
    /// <summary>Goods that screens of their own sell.</summary>
    public const uint Stones = 103, Hammers = 104, Tickets = 105, Charms = 106;
    public const int Stamina = 285, Energy = 286, Copper = 287, EliteEntries = 10002;

    public int id;
    public string name;
    public int type, item_type, shopItemID, shopItemNum, shopRoleLevel, shopVipLevel, shopClimbStar, shopArenaRank,
        shopForceLevel, shopArenaLevel, isNumber, dayLimitShopNum, limitShopNum, groupID, girdID, costNum,
        costItemID_1, curPrice_1, originalPrice_1, costItemID_2, curPrice_2, originalPrice_2;
    public float off;
    public int isUseVipLimit, isUseVipPrice;
}

/// <summary>The shops.</summary>
[Table("shopping")]
public sealed partial class JSCShoppingCfg : JsCfgBase
{
    /// <summary>Shops that aren't like the others.</summary>
    public const int First = 1, Mystery = 5, Alliance = 6, Mines = 11, War = 12;

    public int id;
    public string name, icon, title;
    public int type, refreshTime, openLevel, gridNum, holdTime, cdTime, normalRate, eliteRate, shopRefreshTime,
        refreshGold, close_info, openType;
}

/// <summary>How often a VIP level may buy.</summary>
[Table("goodsVip")]
public sealed partial class JSCGoodsVipCfg : JsCfgBase { public int id, vip_level, goodsID, goods_time; }

/// <summary>Prices that rise with each purchase.</summary>
[Table("goodsVipPice")]
public sealed partial class JSCGoodsVipPiceCfg : JsCfgBase
{
    public int id, num, type, goodsID, curPrice_1, originalPrice_1, curPrice_2, originalPrice_2;
}
