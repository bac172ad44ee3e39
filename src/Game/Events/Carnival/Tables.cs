/*
 * Rows of the carnival's tables, for the opening carnival and others alike, so readers filter them
 * by aid.
 */
namespace Bannerhall.Game;

/// <summary>Tasks of the opening carnival.</summary>
[Table("Carnival")]
public sealed partial class JSCCarnivalCfg : JsCfgBase
{
    /// <summary>
    /// day and taskclass count from 1; RowOf skips rows beyond its days and tabs.
    /// </summary>
    public int id, aid, day;
    public string dayname;
    public int taskclass;
    public string taskname;
    public int taskid, goalpoint, fuzhulie;
}

/// <summary>Its point rewards.</summary>
[Table("CarnivalAllReward")]
public sealed partial class JSCCarnivalAllRewardCfg : JsCfgBase
{
    public int id, reward_id, aid, allgoalpoint, needgoalpoint, itemid, itemnum;
}

/// <summary>Its goods on sale.</summary>
[Table("CarnivalGoods")]
public sealed partial class JSCCarnivalGoodsCfg : JsCfgBase
{
    public int id, aid, date, RewardNum, Item1_ID, Item1_Num, originalprice, presentprice;
}
