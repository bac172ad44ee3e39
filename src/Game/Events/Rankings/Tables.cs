namespace Bannerhall.Game;

/// <summary>The rankings of a server's first days.</summary>
[Table("7daysrank")]
public sealed partial class JSC7daysrankCfg : JsCfgBase
{
    public int id, activity_ID;
    public string name, name_sub;
    public int type, enable;
    public string Des, enable_Des;
}

/// <summary>Their rewards.</summary>
[Table("7daysrank_rewards")]
public sealed partial class JSC7daysrankRewardsCfg : JsCfgBase
{
    public int id, activity_ID, type, min, max;
    public string item_1, item_2, item_3;
}
