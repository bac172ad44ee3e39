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
