namespace Bannerhall.Game;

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
    public int id, aid, itemId, itemNum, weight, position;
}

/// <summary>Its point boxes.</summary>
[Table("discount_turntable_reward_box")]
public sealed partial class JSCDiscountTurntableRewardBoxCfg : JsCfgBase
{
    public int id, activityID, count;
    public string item;
}
