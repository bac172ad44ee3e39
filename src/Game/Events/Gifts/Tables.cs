namespace Bannerhall.Game;

/// <summary>Gift packs on sale.</summary>
[Table("activity_super_gift")]
public sealed partial class JSCActivitySuperGiftCfg : JsCfgBase
{
    public int id;
    public string ShowTitlename, name;
    public int BG_picture, activityID, Buy_Limit_times, Buy_Limit_count, version_Limit_andriod, version_Limit_ios,
        goldNum, giftNum, itemID_1, itemNum_1, itemID_2, itemNum_2, itemID_3, itemNum_3, itemID_4, itemNum_4,
        itemID_5, itemNum_5, itemID_6, itemNum_6, base_price, discount_per;
}

/// <summary>Packs that players put together themselves.</summary>
[Table("exclusiveGift")]
public sealed partial class JSCExclusiveGiftCfg : JsCfgBase
{
    public int id, type;
    public string price;
    public int goldNum, activityId;
    public string item_base, item_select;
    public int purchase_times, giftNum;
}

/// <summary>Recharge gifts for a limited time.</summary>
[Table("limited_time_recharge_gift")]
public sealed partial class JSCLimitedTimeRechargeGiftCfg : JsCfgBase
{
    public int id, rechargeId, price, original_price, lifetime, purchase_times, probability;
    public string item_num;
    public int activity_ID, rechargeId_mrcard, goldNum;
}
