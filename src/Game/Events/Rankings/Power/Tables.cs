namespace Bannerhall.Game;

/// <summary>Rewards for reaching a power.</summary>
[Table("FightingPower")]
public sealed partial class JSCFightingPowerCfg : JsCfgBase
{
    public int id, min, max, rewardNum, itemID1, itemNum1, itemID2, itemNum2, itemID3, itemNum3, itemID4, itemNum4;
}

/// <summary>Rewards of the power contest.</summary>
[Table("FightingRank")]
public sealed partial class JSCFightingRankCfg : JsCfgBase
{
    public int id, min, max, rewardNum, itemID1, itemNum1, itemID2, itemNum2, itemID3, itemNum3, itemID4, itemNum4;
}
