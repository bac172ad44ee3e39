namespace Bannerhall.Game;

/// <summary>Rewards for signing in each day.</summary>
[Table("SignDaily")]
public sealed partial class JSCSignDailyCfg : JsCfgBase
{
    public int id, month, day, type, ItemId, ItemNum, viplevel;
}

/// <summary>Rewards for signing in often.</summary>
[Table("SignTotal")]
public sealed partial class JSCSignTotalCfg : JsCfgBase
{
    public int id, count, itemId_1, itemNum_1, itemId_2, itemNum_2, itemId_3, itemNum_3, Last, nextID;
}

/// <summary>Rewards of login events.</summary>
[Table("SevenSign")]
public sealed partial class JSCSevenSignCfg : JsCfgBase
{
    public int id, activityID, date, RewardNum, Item1_ID, Item1_Num, Item2_ID, Item2_Num, Item3_ID, Item3_Num,
        Item4_ID, Item4_Num;
    public string show_text;

    public (int Item, int Count)[] Rewards => [(Item1_ID, Item1_Num), (Item2_ID, Item2_Num), (Item3_ID, Item3_Num), (Item4_ID, Item4_Num)];
}

/// <summary>The luxury sign-in.</summary>
[Table("super_daily_sign")]
public sealed partial class JSCSuperDailySignCfg : JsCfgBase
{
    public int id, need_goldNum, activityID, rewardNum, reward1, num1, reward2, num2, reward3, num3, reward4, num4;

    public (int Item, int Count)[] Rewards => [(reward1, num1), (reward2, num2), (reward3, num3), (reward4, num4)];
}

/// <summary>Rewards of the investment plan.</summary>
[Table("activity_king_sign")]
public sealed partial class JSCActivityKingSignCfg : JsCfgBase { public int id, times, stage, ItemId, ItemNum; }
