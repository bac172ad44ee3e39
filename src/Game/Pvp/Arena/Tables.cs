namespace Bannerhall.Game;

/// <summary>Rewards for places in the arena.</summary>
[Table("JJCReward")]
public sealed partial class JSCJJCRewardCfg : JsCfgBase
{
    public int id, ranking_star, ranking_end, reward1, reward2;
}

/// <summary>Daily rewards for places in the arena.</summary>
[Table("JJCRewardDay")]
public sealed partial class JSCJJCRewardDayCfg : JsCfgBase
{
    public int id, ranking_star, ranking_end;
    public float reward1;
}

/// <summary>What more arena fights cost.</summary>
[Table("JJCConsume")]
public sealed partial class JSCJJCConsumeCfg : JsCfgBase { public int id, num_star, num_end, consume; }

/// <summary>Points rewards of the arena.</summary>
[Table("JJCIntegral")]
public sealed partial class JSCJJCIntegralCfg : JsCfgBase
{
    public int id, integral, reward1, reward2, reward_type1, reward_number1;
}

/// <summary>Computer-led opponents of the arena.</summary>
[Table("PVProbot")]
public sealed partial class JSCPVProbotCfg : JsCfgBase
{
    public int id;
    public string name;
    public int team_power, team_level, robot1_id, robot1_intelligence, robot1_lv, robot1_star, robot1_evolve,
        robot2_id, robot2_intelligence, robot2_lv, robot2_star, robot2_evolve, robot3_id, robot3_intelligence,
        robot3_lv, robot3_star, robot3_evolve, robot4_id, robot4_intelligence, robot4_lv, robot4_star, robot4_evolve;
    public string robot_headicon;
}
