namespace Bannerhall.Game;

/// <summary>The spending ranking.</summary>
[Table("ExpenseRank")]
public sealed partial class JSCExpenseRankCfg : JsCfgBase
{
    public int id, type, rank, addPoints, needPoints, rewardNum, itemID1, itemNum1, itemID2, itemNum2, itemID3,
        itemNum3, activityID;
}

/// <summary>Its exchanges.</summary>
[Table("ExpenseRankExchange")]
public sealed partial class JSCExpenseRankExchangeCfg : JsCfgBase
{
    public int id, itemID, itemNum, needItemID, needItemNum, weekLimitNum, activityID;
}

/// <summary>Rewards for spending.</summary>
[Table("ExpenseTotal")]
public sealed partial class JSCExpenseTotalCfg : JsCfgBase
{
    public int id, activityID, TotalExpense, rewardNum, itemID1, itemNum1, itemID2, itemNum2, itemID3, itemNum3,
        itemID4, itemNum4, show_text;

    public (int Item, int Count)[] Rewards => [(itemID1, itemNum1), (itemID2, itemNum2), (itemID3, itemNum3), (itemID4, itemNum4)];
}

/// <summary>Rewards for single recharges.</summary>
[Table("Rebate")]
public sealed partial class JSCRebateCfg : JsCfgBase
{
    public int id, activityID, pf, SingleRecharge, rewardNum, itemID1, itemNum1, itemID2, itemNum2, itemID3, itemNum3,
        itemID4, itemNum4, times;
    public string show_text;

    public (int Item, int Count)[] Rewards => [(itemID1, itemNum1), (itemID2, itemNum2), (itemID3, itemNum3), (itemID4, itemNum4)];
}

/// <summary>Rewards for recharges added up.</summary>
[Table("RebateTotal")]
public sealed partial class JSCRebateTotalCfg : JsCfgBase
{
    public int id, activityID, TotalRecharge, rewardNum, itemID1, itemNum1, itemID2, itemNum2, itemID3, itemNum3,
        itemID4, itemNum4;
    public string show_text;

    public (int Item, int Count)[] Rewards => [(itemID1, itemNum1), (itemID2, itemNum2), (itemID3, itemNum3), (itemID4, itemNum4)];
}

/// <summary>Rebates on recharges.</summary>
[Table("totalRebate")]
public sealed partial class JSCTotalRebateCfg : JsCfgBase { public int id, SingleRecharge, Rebate, ItemID; }

/// <summary>The growth fund.</summary>
[Table("GrowthFund")]
public sealed partial class JSCGrowthFundCfg : JsCfgBase { public int id, needlv, goldNum, ItemId; }

/// <summary>The large growth fund.</summary>
[Table("SuperGrowthFund")]
public sealed partial class JSCSuperGrowthFundCfg : JsCfgBase
{
    public int id, needlv, Item_Count, Item1_Id, Item1_Num, Item2_Id, Item2_Num, Item3_Id, Item3_Num, Show_getprice;
}

/// <summary>Daily and weekly gifts of VIP levels.</summary>
[Table("VipGift")]
public sealed partial class JSCVipGiftCfg : JsCfgBase
{
    public int id, VipLv, dayGiftNum, nextDayGiftID, dayItemID1, dayItemNum1, dayItemID2, dayItemNum2, dayItemID3,
        dayItemNum3, dayItemID4, dayItemNum4, dayItemID5, dayItemNum5, dayItemID6, dayItemNum6, dayItemID7,
        dayItemNum7, dayItemID8, dayItemNum8, dayItemID9, dayItemNum9, dayItemID10, dayItemNum10, dayItemID11,
        dayItemNum11, Dayreward_value;
    public string weekGifttxt;
    public int weekGiftNum, weekItemID1, weekItemNum1, weekItemID2, weekItemNum2, weekItemID3, weekItemNum3,
        weekItemID4, weekItemNum4, weekItemID5, weekItemNum5, weekItemID6, weekItemNum6, weekItemID7, weekItemNum7,
        weekItemID8, weekItemNum8, weekItemID9, weekItemNum9, weekItemID10, weekItemNum10, weekItemID11,
        weekItemNum11, Weekreward_Price_Now, Weekreward_Price_Before, activity_id;
    public string dayGiftForShow, weekGiftForShow;
}

/// <summary>Gifts for small recharges.</summary>
[Table("SmallRecharge")]
public sealed partial class JSCSmallRechargeCfg : JsCfgBase
{
    public int id, count, activityID, Value, Reward1_ID, Reward1_Num, Reward2_ID, Reward2_Num, Reward3_ID,
        Reward3_Num, NextReward, finalReward;
}
