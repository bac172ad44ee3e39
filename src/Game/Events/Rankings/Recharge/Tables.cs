namespace Bannerhall.Game;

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
