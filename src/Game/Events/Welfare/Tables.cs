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
