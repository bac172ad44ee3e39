namespace Bannerhall.Game;

/// <summary>Rewards for points.</summary>
[Table("JifenRank_Jifen_Reward")]
public sealed partial class JSCJifenRankJifenRewardCfg : JsCfgBase
{
    public int id, activityId, scores;
    public string reward;
}

/// <summary>Rewards of points rankings.</summary>
[Table("JifenRank_Rank_Reward")]
public sealed partial class JSCJifenRankRankRewardCfg : JsCfgBase
{
    public int id, activityId, min, max;
    public string reward;
    public int baodi;
}
