namespace Bannerhall.Game;

/// <summary>Cards to flip.</summary>
[Table("lucky_treasure")]
public sealed partial class JSCLuckyTreasureCfg : JsCfgBase
{
    public int id, type, itemId, itemNum, showRate, hotItem, broadcast, activityID;
}

/// <summary>Prices and chances of flips.</summary>
[Table("lucky_treasure_rate")]
public sealed partial class JSCLuckyTreasureRateCfg : JsCfgBase
{
    public int id, cardNum, needItemID, itemNum, rewardTypeNum, rewardType1, rate1, rewardType2, rate2, rewardType3,
        rate3, activityId;
}

/// <summary>Goods for the stones that flips bring.</summary>
[Table("lucky_treasure_reward")]
public sealed partial class JSCLuckyTreasureRewardCfg : JsCfgBase
{
    public int id, needItemID, needItemNum, rewardLevel, rewardNum, itemId1, itemNum1, itemId2, itemNum2, activityId;
}

/// <summary>Chances of the lucky draw.</summary>
[Table("lucky_rate")]
public sealed partial class JSCLuckyRateCfg : JsCfgBase
{
    public int id, luckyID, rateID, rate_1, rate_2, rate_3, rate_4, rate_5, rate_6, rate_7, rate_8, rate_9, rate_10,
        rate_11, rate_12, rate_13, rate_14, rate_15, rate_16, rate_17, rate_18, rate_19, rate_20, rate_21, rate_22,
        rate_23, rate_24, rate_25, rate_26, rate_27, rate_28, total_10, total_12, total_14, total_15, total_16,
        total_18, total_20, total_22, total_24, total_26, total_28;
}

/// <summary>Prizes of the card draw.</summary>
[Table("DrawCard")]
public sealed partial class JSCDrawCardCfg : JsCfgBase { public int id, itemid, chance1, chance2; }
