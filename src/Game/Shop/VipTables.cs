namespace Bannerhall.Game;

/// <summary>VIP levels and what they allow.</summary>
[Table("vip")]
public sealed partial class JSCVipCfg : JsCfgBase
{
    public int id, vip_level;
    public string vip_name;
    public int vip_exp;
    public string award;
    public int off_money, money, luckyMoneyID, rechargeDoubleCount, tower_free, tower_charge, mysteryAddGridNum,
        runeAddGridNum, runeShoppingUpperLimit, rollchance, rollchangechance, elite_level, arena_failed, shop_mystery,
        crit;
    public bool fund, loot, lootFiveTimes, sweep;
    public int mission, luckySendTimes, luckyRobTimes, normal_dice, control_dice, caishen_reward_rate,
        dailyInstanceDropRate, dailyInstanceCdTime, skillCdTimes, escort_buy_times, escort_rob_times, unlimitedSP,
        super_zhaomu, union_donate, world_boss;
}

/// <summary>Their descriptions.</summary>
[Table("vipDes")]
public sealed partial class JSCVipDesCfg : JsCfgBase { public int id; public string vip_name, vip_des; }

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

/// <summary>What can be recharged.</summary>
[Table("vip_recharge")]
public sealed partial class JSCVipRechargeCfg : JsCfgBase
{
    public int id, cardType, pf;
    public string showname, cardName, KVcardName;
    public int KVreward_num, corner, reward_type, rmb, gold, reward_num, activeDay, activityid, luckyMoneyID;
    public string currencyType, android_inPurchaseID, ios_inPurchaseID, mycard_inPurchaseID;
}

/// <summary>Offers after the first recharges.</summary>
[Table("vip_recharge_activity")]
public sealed partial class JSCVipRechargeActivityCfg : JsCfgBase
{
    public int id;
    public string activityName;
    public int show_time, rmb, reward_id1, reward_num1, reward_id2, reward_num2, reward_id3, reward_num3, reward_id4,
        reward_num4;
}

/// <summary>Gifts for the first recharge.</summary>
[Table("first_charge_activity")]
public sealed partial class JSCFirstChargeActivityCfg : JsCfgBase
{
    public int id;
    public string tiers_name, package_name, title_des, rewards_value;
    public int activation_conditions;
    public string First_day_rewards_id, First_day_rewards_numb, Second_day_rewards_id, Second_day_rewards_numb,
        Third_day_rewards_id, Third_day_rewards_numb;
}

/// <summary>Gifts for small recharges.</summary>
[Table("SmallRecharge")]
public sealed partial class JSCSmallRechargeCfg : JsCfgBase
{
    public int id, count, activityID, Value, Reward1_ID, Reward1_Num, Reward2_ID, Reward2_Num, Reward3_ID,
        Reward3_Num, NextReward, finalReward;
}

/// <summary>Recharge gifts for a limited time.</summary>
[Table("limited_time_recharge_gift")]
public sealed partial class JSCLimitedTimeRechargeGiftCfg : JsCfgBase
{
    public int id, rechargeId, price, original_price, lifetime, purchase_times, probability;
    public string item_num;
    public int activity_ID, rechargeId_mrcard, goldNum;
}

/// <summary>VIP levels for passing stages.</summary>
[Table("FreeVIP")]
public sealed partial class JSCFreeVIPCfg : JsCfgBase
{
    public int id, need_checkpoint;
    public string chapterName;
    public int vip_exp, vip_level;
}

/// <summary>Critical purchases of gold by VIP level.</summary>
[Table("goldvip")]
public sealed partial class JSCGoldvipCfg : JsCfgBase
{
    public int id, vip_level, goodID, goods_time, Critical_1, mulriple_1, Critical_2, mulriple_2, Critical_3,
        mulriple_3, Critical_4, mulriple_4, Critical_5, mulriple_5;
}

/// <summary>Settings of the diamond membership.</summary>
[Table("bluevip_config")]
public sealed partial class JSCBluevipConfigCfg : JsCfgBase
{
    public int id;
    public string att_key;
    public int int_value;
    public string string_value, att_des;
}

/// <summary>Its daily rewards.</summary>
[Table("bluevip_day_rewards")]
public sealed partial class JSCBluevipDayRewardsCfg : JsCfgBase { public int id, type; public string rewards, name; }

/// <summary>Its level rewards.</summary>
[Table("bluevip_upgrade_rewards")]
public sealed partial class JSCBluevipUpgradeRewardsCfg : JsCfgBase
{
    public int id, type, level;
    public string rewards;
}
