namespace Bannerhall.Game;

/// <summary>Settings of the top-ten contest.</summary>
[Table("TopTen_config")]
public sealed partial class JSCTopTenConfigCfg : JsCfgBase
{
    public int id;
    public string att_key;
    public int att_type, int_value;
    public string string_value, att_des;
}

/// <summary>Rewards of its phases.</summary>
[Table("TopTen_Rank_Reward")]
public sealed partial class JSCTopTenRankRewardCfg : JsCfgBase
{
    public int id, type, min, max;
    public string reward;
}

/// <summary>Bets on its finals.</summary>
[Table("TopTen_Jingcai_Reward")]
public sealed partial class JSCTopTenJingcaiRewardCfg : JsCfgBase
{
    public int id, type, coast;
    public string winReward, failReward, extraReard;
}
