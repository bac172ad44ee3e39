namespace Bannerhall.Game;

/// <summary>The money tree.</summary>
[Table("moneytree")]
public sealed partial class JSCMoneytreeCfg : JsCfgBase { public int id, itemID1, itemID2, activityID, itemID3; }

/// <summary>Exchanges at the money tree.</summary>
[Table("moneytree_exchange")]
public sealed partial class JSCMoneytreeExchangeCfg : JsCfgBase
{
    public int id, itemID, itemNum, needItemID, needItemNum, exchangeTimes, activityID;
    public string Des;
}
