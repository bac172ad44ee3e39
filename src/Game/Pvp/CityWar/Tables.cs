namespace Bannerhall.Game;

/// <summary>The cities that the countries fight for.</summary>
[Table("City")]
public sealed partial class JSCCityCfg : JsCfgBase { public int id, city, itemid, maxPersonNum, winPoint; }

/// <summary>Bonuses bought for that war.</summary>
[Table("CityBuff")]
public sealed partial class JSCCityBuffCfg : JsCfgBase
{
    public int id, type, name;
    public string buff1;
    public int value1;
    public string buff2;
    public int value2, max, itemid, itemnum, limit;
}

/// <summary>Rewards for cities.</summary>
[Table("CityRewards")]
public sealed partial class JSCCityRewardsCfg : JsCfgBase { public int id, city, rank, itemid, itemnum; }

/// <summary>Rewards for a player's own score.</summary>
[Table("PersonalScoreReward")]
public sealed partial class JSCPersonalScoreRewardCfg : JsCfgBase
{
    public int id, min, max, rewardNum, itemID1, itemNum1, itemID2, itemNum2, itemID3, itemNum3, itemID4, itemNum4;
}

/// <summary>Rewards for a country's score.</summary>
[Table("WinScoreReward")]
public sealed partial class JSCWinScoreRewardCfg : JsCfgBase
{
    public int id, Rank, RewardNum, Item1_ID, Item1_Num, Item2_ID, Item2_Num, Item3_ID, Item3_Num, Item4_ID,
        Item4_Num;
}
