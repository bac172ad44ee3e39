namespace Bannerhall.Game;

/// <summary>Settings of the boss that all servers fight.</summary>
[Table("cross_boss_config")]
public sealed partial class JSCCrossBossConfigCfg : JsCfgBase
{
    public int id;
    public string att_key;
    public int int_value;
    public string string_value, att_des;
}

/// <summary>Encouragement for that fight, and its price.</summary>
[Table("cross_boss_inspire")]
public sealed partial class JSCCrossBossInspireCfg : JsCfgBase
{
    public int id, selfAdd, selfCurrency, selfCost, unionAdd, unionCurrency, unionCost;
}

/// <summary>Where players stand round that boss.</summary>
[Table("cross_boss_position")]
public sealed partial class JSCCrossBossPositionCfg : JsCfgBase { public int id; public float x, y, z, rot; }

/// <summary>Ranking rewards for that boss.</summary>
[Table("cross_boss_reward")]
public sealed partial class JSCCrossBossRewardCfg : JsCfgBase
{
    public int id, type, rank_min, rank_max;
    public string rewards;
}
