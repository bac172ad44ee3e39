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

/// <summary>Tiers of the arena between servers.</summary>
[Table("crosspvp_rank")]
public sealed partial class JSCCrosspvpRankCfg : JsCfgBase
{
    public int id, type;
    public string icon, rankname, content;
}

/// <summary>Season rewards of that arena.</summary>
[Table("crosspvp_bonus")]
public sealed partial class JSCCrosspvpBonusCfg : JsCfgBase
{
    public int id, teamid, rank_start, rank_end, reward1_id, reward1_nb, reward2_id, reward2_nb, reward3_id,
        reward3_nb, reward4_id, reward4_nb, reward5_id, reward5_nb, reward6_id, reward6_nb;
}

/// <summary>Points rewards of that arena.</summary>
[Table("CrossPvpRevard")]
public sealed partial class JSCCrossPvpRevardCfg : JsCfgBase
{
    public int id, integral, reward_type1, reward_number1, reward_type2, reward_number2, reward_type3, reward_number3;
}

/// <summary>Computer-led players whose treasures can be snatched.</summary>
[Table("SnatchRobot")]
public sealed partial class JSCSnatchRobotCfg : JsCfgBase
{
    public int id;
    public string name;
    public int robot_level, hero_id1, hero_level1, hero_id2, hero_level2, hero_id3, hero_level3, hero_id4,
        hero_level4;
}

/// <summary>Chances of snatching.</summary>
[Table("SnatchDrop")]
public sealed partial class JSCSnatchDropCfg : JsCfgBase
{
    public int id, quality, weight_robot, weight_real, weight_guide;
}
