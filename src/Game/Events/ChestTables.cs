/*
 * Holds the table rows behind the chance events, such as chests, card flips, turntables, eggs and
 * the money tree. Each class is plain data tied to its table by the Table attribute, with no logic
 * of its own. Lists are spread over numbered columns, so code that reads them has to pair the
 * columns by their number. The column for the activity is spelled activityID, activityId,
 * activity_id or aid depending on the table, and some tables have none.
 */
namespace Bannerhall.Game;

/// <summary>Chests for a limited time: prices, points, point chests.</summary>
[Table("activity_limited_time")]
public sealed partial class JSCActivityLimitedTimeCfg : JsCfgBase
{
    /// <summary>
    /// Nine point boxes lie side by side: boxID_3 goes with needIntegral_3. integralBoxNum stands
    /// beside them as a separate number, so the columns alone don't tell how many are in use.
    /// </summary>
    public int id, activityID, freeTimes, oneCostGold, oneAddIntegral, tenCostGold, tenAddIntegral, showHeroes,
        advancedTimes, normalBoxID, advancedBoxID_1, advancedBoxID_2, integralBoxNum, boxID_1, needIntegral_1,
        boxID_2, needIntegral_2, boxID_3, needIntegral_3, boxID_4, needIntegral_4, boxID_5, needIntegral_5, boxID_6,
        needIntegral_6, boxID_7, needIntegral_7, boxID_8, needIntegral_8, boxID_9, needIntegral_9, showType;
}

/// <summary>Their ranking rewards.</summary>
[Table("activity_limited_time_rank")]
public sealed partial class JSCActivityLimitedTimeRankCfg : JsCfgBase
{
    /// <summary>
    /// Four item pairs, numbered without an underscore, unlike the box columns of the chest table
    /// above.
    /// </summary>
    public int id, activityID, min, max, rewardNum, itemID1, itemNum1, itemID2, itemNum2, itemID3, itemNum3, itemID4,
        itemNum4, needIntegral;
    public string Des;
}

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
    /// <summary>
    /// Three pairs of rewardType and rate, with rewardTypeNum as a separate count. The activity
    /// column ends in a small d here, while the table of cards writes activityID.
    /// </summary>
    public int id, cardNum, needItemID, itemNum, rewardTypeNum, rewardType1, rate1, rewardType2, rate2, rewardType3,
        rate3, activityId;
}

/// <summary>Goods for the stones that flips bring.</summary>
[Table("lucky_treasure_reward")]
public sealed partial class JSCLuckyTreasureRewardCfg : JsCfgBase
{
    /// <summary>
    /// needItemID and needItemNum are the price; the two numbered pairs are what is given for it.
    /// </summary>
    public int id, needItemID, needItemNum, rewardLevel, rewardNum, itemId1, itemNum1, itemId2, itemNum2, activityId;
}

/// <summary>Chances of the lucky draw.</summary>
[Table("lucky_rate")]
public sealed partial class JSCLuckyRateCfg : JsCfgBase
{
    /// <summary>
    /// rate_1 to rate_28 run without a gap, but the totals don't: total_10, total_12, total_14,
    /// total_15 and total_16, then even numbers up to 28. A loop over every number would ask for
    /// columns that don't exist.
    /// </summary>
    public int id, luckyID, rateID, rate_1, rate_2, rate_3, rate_4, rate_5, rate_6, rate_7, rate_8, rate_9, rate_10,
        rate_11, rate_12, rate_13, rate_14, rate_15, rate_16, rate_17, rate_18, rate_19, rate_20, rate_21, rate_22,
        rate_23, rate_24, rate_25, rate_26, rate_27, rate_28, total_10, total_12, total_14, total_15, total_16,
        total_18, total_20, total_22, total_24, total_26, total_28;
}

/// <summary>Prizes of the card draw.</summary>
[Table("DrawCard")]
public sealed partial class JSCDrawCardCfg : JsCfgBase { public int id, itemid, chance1, chance2; }

/// <summary>The outer ring of the turntable.</summary>
[Table("turntable")]
public sealed partial class JSCTurntableCfg : JsCfgBase
{
    public int id, type, itemID, itemNum, weight, broadcast, activityID;
}

/// <summary>Its inner ring.</summary>
[Table("turntable_gold")]
public sealed partial class JSCTurntableGoldCfg : JsCfgBase { public int id, itemID, itemNum, weight, activityID; }

/// <summary>Its chances.</summary>
[Table("turntable_rate")]
public sealed partial class JSCTurntableRateCfg : JsCfgBase
{
    public int id, rewardType, weight, itemNum, activityID;
}

/// <summary>Prizes of the discount turntable.</summary>
[Table("discount_turntable_reward")]
public sealed partial class JSCDiscountTurntableRewardCfg : JsCfgBase
{
    /// <summary>
    /// Names its activity aid, while the table of its point boxes names it activityID.
    /// </summary>
    public int id, aid, itemId, itemNum, weight, position;
}

/// <summary>Its point boxes.</summary>
[Table("discount_turntable_reward_box")]
public sealed partial class JSCDiscountTurntableRewardBoxCfg : JsCfgBase
{
    public int id, activityID, count;
    /// <summary>
    /// Text, unlike the itemID and itemNum number columns of the turntable, so it must be parsed
    /// before use.
    /// </summary>
    public string item;
}

/// <summary>Eggs to smash.</summary>
[Table("golden_eggs")]
public sealed partial class JSCGoldenEggsCfg : JsCfgBase
{
    /// <summary>
    /// The spellings reward_tpyes, need_hanmers and ui_outerFram_name are the names that readers of
    /// this class must use.
    /// </summary>
    public int id, item_id, times;
    public string des_eggs;
    public int reward_tpyes;
    /// <summary>
    /// item_num and num_rate are text here, though similar columns elsewhere are numbers.
    /// </summary>
    public string item_num, num_rate, icon;
    public int broadcast_num, need_hanmers, need_item, free_times;
    public string ui_outerFram_name, ui_rate_cor_top, ui_rate_cor_bot;
    public int aid;
}

/// <summary>Boxes for hammers spent.</summary>
[Table("golden_eggs_hammer")]
public sealed partial class JSCGoldenEggsHammerCfg : JsCfgBase { public int id, need_cost_hammer, special_box_id; }

/// <summary>Which eggs belong to an event.</summary>
[Table("golden_eggs_manage")]
public sealed partial class JSCGoldenEggsManageCfg : JsCfgBase
{
    public int id, start, end;
    public string titleDes, themeDes, uiTypeName;
}

/// <summary>Wealth worship.</summary>
[Table("gold_lottery")]
public sealed partial class JSCGoldLotteryCfg : JsCfgBase
{
    public int id, count, cost;
    /// <summary>
    /// Both are text, so neither can be used as a number directly.
    /// </summary>
    public string reward, rate;
    public int max_reward, need_vip, aid;
}

/// <summary>Shake boxes.</summary>
[Table("shake")]
public sealed partial class JSCShakeCfg : JsCfgBase
{
    public int id, times;
    public string descrip;
    public int itemId;
}

/// <summary>What the dice bring, by the number of sixes.</summary>
[Table("iwantverive")]
public sealed partial class JSCIwantveriveCfg : JsCfgBase
{
    /// <summary>
    /// Four pairs of id and num, where the number stands inside the name: getitem2_id goes with
    /// getitem2_num.
    /// </summary>
    public int id, itemtype_num, getitem1_id, getitem1_num, getitem2_id, getitem2_num, getitem3_id, getitem3_num,
        getitem4_id, getitem4_num;
}

/// <summary>The money tree.</summary>
[Table("moneytree")]
public sealed partial class JSCMoneytreeCfg : JsCfgBase { public int id, itemID1, itemID2, activityID, itemID3; }

/// <summary>Exchanges at the money tree.</summary>
[Table("moneytree_exchange")]
public sealed partial class JSCMoneytreeExchangeCfg : JsCfgBase
{
    /// <summary>
    /// needItemID and needItemNum are given up, and itemID and itemNum are received. id is also
    /// what an exchange request names.
    /// </summary>
    public int id, itemID, itemNum, needItemID, needItemNum, exchangeTimes, activityID;
    public string Des;
}

/// <summary>Gears of the recharge roll.</summary>
[Table("recharge_lottery")]
public sealed partial class JSCRechargeLotteryCfg : JsCfgBase
{
    /// <summary>
    /// min and max are numbers, and so are min_des and max_des despite the ending that marks text
    /// in other tables.
    /// </summary>
    public int id, activity_id, count, condition, cost, min, max, min_des, max_des;
}
