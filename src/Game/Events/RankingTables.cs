namespace Bannerhall.Game;

/// <summary>The rankings of a server's first days.</summary>
[Table("7daysrank")]
public sealed partial class JSC7daysrankCfg : JsCfgBase
{
    public int id, activity_ID;
    public string name, name_sub;
    public int type, enable;
    public string Des, enable_Des;
}

/// <summary>Their rewards.</summary>
[Table("7daysrank_rewards")]
public sealed partial class JSC7daysrankRewardsCfg : JsCfgBase
{
    public int id, activity_ID, type, min, max;
    public string item_1, item_2, item_3;
}

/// <summary>Tasks of the opening carnival.</summary>
[Table("Carnival")]
public sealed partial class JSCCarnivalCfg : JsCfgBase
{
    public int id, aid, day;
    public string dayname;
    public int taskclass;
    public string taskname;
    public int taskid, goalpoint, fuzhulie;
}

/// <summary>Its point rewards.</summary>
[Table("CarnivalAllReward")]
public sealed partial class JSCCarnivalAllRewardCfg : JsCfgBase
{
    public int id, reward_id, aid, allgoalpoint, needgoalpoint, itemid, itemnum;
}

/// <summary>Its goods on sale.</summary>
[Table("CarnivalGoods")]
public sealed partial class JSCCarnivalGoodsCfg : JsCfgBase
{
    public int id, aid, date, RewardNum, Item1_ID, Item1_Num, originalprice, presentprice;
}

/// <summary>Rewards for reaching a power.</summary>
[Table("FightingPower")]
public sealed partial class JSCFightingPowerCfg : JsCfgBase
{
    public int id, min, max, rewardNum, itemID1, itemNum1, itemID2, itemNum2, itemID3, itemNum3, itemID4, itemNum4;
}

/// <summary>Rewards of the power contest.</summary>
[Table("FightingRank")]
public sealed partial class JSCFightingRankCfg : JsCfgBase
{
    public int id, min, max, rewardNum, itemID1, itemNum1, itemID2, itemNum2, itemID3, itemNum3, itemID4, itemNum4;
}

/// <summary>Rewards for points.</summary>
[Table("JifenRank_Jifen_Reward")]
public sealed partial class JSCJifenRankJifenRewardCfg : JsCfgBase
{
    public int id, activityId, scores;
    public string reward;
}

/// <summary>Rewards of points rankings.</summary>
[Table("JifenRank_Rank_Reward")]
public sealed partial class JSCJifenRankRankRewardCfg : JsCfgBase
{
    public int id, activityId, min, max;
    public string reward;
    public int baodi;
}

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

/// <summary>Recharge rankings.</summary>
[Table("recharge_rank")]
public sealed partial class JSCRechargeRankCfg : JsCfgBase
{
    public int id, activity_ID;
    public string name, name_sub;
    public int type, enable;
    public string Des, enable_Des;
}

/// <summary>What their places need.</summary>
[Table("recharge_rank_rule")]
public sealed partial class JSCRechargeRankRuleCfg : JsCfgBase { public int id, activityID, rank, goldNum; }

/// <summary>Their rewards.</summary>
[Table("recharge_rank_rule_rewards")]
public sealed partial class JSCRechargeRankRuleRewardsCfg : JsCfgBase
{
    public int id, activity_ID, type, min, max;
    public string item_1, item_2, item_3;
}
