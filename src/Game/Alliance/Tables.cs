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
