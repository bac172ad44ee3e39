namespace Bannerhall.Game;

/// <summary>Settings of alliances.</summary>
[Table("union_config")]
public sealed partial class JSCUnionConfigCfg : JsCfgBase
{
    public int id, creatCostItem, createCostGold;
    public string banners, announcement;
    public int maxLv, boxNum, boxID_1, needActiveValue_1, boxID_2, needActiveValue_2, boxID_3, needActiveValue_3,
        boxID_4, needActiveValue_4, boxID_5, needActiveValue_5, ActiveValue_MAX, donateboxNum, donateboxID_1,
        needtimes_1, donateboxID_2, needtimes_2, donateboxID_3, needtimes_3;
}

/// <summary>Levels of alliances.</summary>
[Table("union_upgrade")]
public sealed partial class JSCUnionUpgradeCfg : JsCfgBase
{
    public int id, level, maxMember, nextExp, elderNum, isOpenLuckyMoney, copperLuckyID, goldLuckyID, soulLuckyID,
        isOpenworship, isOpenVerive, isOpenUnionBoss, bossChallengeTimes, lastExp, masterboxID, elderboxID,
        isOpendonate, Free_donate, donate_reward, donate_reward_num, isOpenWorldBoss;
}

/// <summary>Offices and what they may do.</summary>
[Table("union_privilege")]
public sealed partial class JSCUnionPrivilegeCfg : JsCfgBase
{
    public int id;
    public string name;
    public int position, changeAnnouncement, agreeApply, refuseApply, applySettings, kickMember, upElder, removeElder,
        assignmentMaster, boxID, Set_wechat, mail_limit;
}

/// <summary>Banners.</summary>
[Table("union_flag")]
public sealed partial class JSCUnionFlagCfg : JsCfgBase { public int id; public string flag; }

/// <summary>Lines of the alliance's log.</summary>
[Table("union_event")]
public sealed partial class JSCUnionEventCfg : JsCfgBase { public int id, type; public string eventStr; }

/// <summary>The three kinds of worship.</summary>
[Table("union_worship")]
public sealed partial class JSCUnionWorshipCfg : JsCfgBase
{
    public int id, type, costItemID, costItemNum, addAttribute, addExp, addActive;
}

/// <summary>Rules of the alliance dungeon.</summary>
[Table("union_level_buff")]
public sealed partial class JSCUnionLevelBuffCfg : JsCfgBase { public int id, buffid; public string showtext; }

/// <summary>Rewards of the alliance dungeon.</summary>
[Table("union_level_loot")]
public sealed partial class JSCUnionLevelLootCfg : JsCfgBase
{
    public int id, bossID, type, itemID_1, itemNum_1, itemID_2, itemNum_2, itemID_3, itemNum_3, itemID_4, itemNum_4,
        rankmin, rankmax;
}

/// <summary>Where players stand round the alliance boss.</summary>
[Table("union_worldBoss_set")]
public sealed partial class JSCUnionWorldBossSetCfg : JsCfgBase { public int id; public float x, y, z, rot; }

/// <summary>Ranking rewards for the alliance boss.</summary>
[Table("union_worldBoss_rewards")]
public sealed partial class JSCUnionWorldBossRewardsCfg : JsCfgBase
{
    public int id, type, rank_min, rank_max, union_exp;
    public string itemID, rewards;
    public float price_markup;
    public int server_time_start, server_time_end, mail_id;
}

/// <summary>Red packets that players send.</summary>
[Table("lucky_money")]
public sealed partial class JSCLuckyMoneyCfg : JsCfgBase
{
    public int id, type, moneyType, vipLvLimit, itemID, itemNum, luckyNum, giveNum, giveItemID_1, giveItemNum_1,
        giveItemID_2, giveItemNum_2, giveItemID_3, giveItemNum_3;
    public float worth;
    public int consume_id, consume_price;
    public string show_name;
}

/// <summary>Red packets that the system sends.</summary>
[Table("lucky_money_normal")]
public sealed partial class JSCLuckyMoneyNormalCfg : JsCfgBase
{
    public int id, type, moneyType, itemID, itemNum, minimum, luckyNum;
    public string show_name, sendTime;
}
