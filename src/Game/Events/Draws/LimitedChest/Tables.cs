namespace Bannerhall.Game;

/// <summary>Chests for a limited time: prices, points, point chests.</summary>
[Table("activity_limited_time")]
public sealed partial class JSCActivityLimitedTimeCfg : JsCfgBase
{
    public int id, activityID, freeTimes, oneCostGold, oneAddIntegral, tenCostGold, tenAddIntegral, showHeroes,
        advancedTimes, normalBoxID, advancedBoxID_1, advancedBoxID_2, integralBoxNum, boxID_1, needIntegral_1,
        boxID_2, needIntegral_2, boxID_3, needIntegral_3, boxID_4, needIntegral_4, boxID_5, needIntegral_5, boxID_6,
        needIntegral_6, boxID_7, needIntegral_7, boxID_8, needIntegral_8, boxID_9, needIntegral_9, showType;

    /// <summary>The boxes, and the points that open them.</summary>
    public (int Id, int Needed)[] Boxes =>
    [
        (boxID_1, needIntegral_1), (boxID_2, needIntegral_2), (boxID_3, needIntegral_3), (boxID_4, needIntegral_4), (boxID_5, needIntegral_5),
        (boxID_6, needIntegral_6), (boxID_7, needIntegral_7), (boxID_8, needIntegral_8), (boxID_9, needIntegral_9),
    ];
}

/// <summary>Their ranking rewards.</summary>
[Table("activity_limited_time_rank")]
public sealed partial class JSCActivityLimitedTimeRankCfg : JsCfgBase
{
    public int id, activityID, min, max, rewardNum, itemID1, itemNum1, itemID2, itemNum2, itemID3, itemNum3, itemID4,
        itemNum4, needIntegral;
    public string Des;
}
