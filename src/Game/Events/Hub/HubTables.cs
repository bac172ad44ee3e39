namespace Bannerhall.Game;

/// <summary>Tasks of activities.</summary>
[Table("activitytask")]
public sealed partial class JSCActivitytaskCfg : JsCfgBase
{
    public int id, cid, atype, entertype, mtype, paramater1, paramater2, reward_num, rewardID_1, rewardNum_1,
        rewardID_2, rewardNum_2, rewardID_3, rewardNum_3, rewardID_4, rewardNum_4, jump, start_level;
    public string content;
    public int fuhzulie;
}

/// <summary>Texts of challenge tasks.</summary>
[Table("activity_challenge")]
public sealed partial class JSCActivityChallengeCfg : JsCfgBase
{
    public int id;
    public string comment;
    public int aid;
    public string txt;
    public int taskid, fuzhulie;
}

/// <summary>Goods of holiday gift tasks.</summary>
[Table("activity_challenge_goods")]
public sealed partial class JSCActivityChallengeGoodsCfg : JsCfgBase
{
    public int id, aid, RewardNum, Item1_ID, Item1_Num, Item2_ID, Item2_Num, Item3_ID, Item3_Num, Item4_ID, Item4_Num,
        discount, presentprice;

    public (int Item, int Count)[] Rewards => [(Item1_ID, Item1_Num), (Item2_ID, Item2_Num), (Item3_ID, Item3_Num), (Item4_ID, Item4_Num)];
}

/// <summary>Recharges that count twice.</summary>
[Table("activity_double_gold")]
public sealed partial class JSCActivityDoubleGoldCfg : JsCfgBase
{
    public int id, activityID, pf, SingleRecharge, rewardNum, itemID1, itemNum1, times;
}

/// <summary>Exchanges of holidays.</summary>
[Table("activity_exchange")]
public sealed partial class JSCActivityExchangeCfg : JsCfgBase
{
    public int id, itemID, itemNum, needNum, needItemID_1, needItemNum_1, needItemID_2, needItemNum_2, needItemID_3,
        needItemNum_3, exchangeTimes, activityID;
}

/// <summary>Gifts for many draws.</summary>
[Table("activity_gacha_gift")]
public sealed partial class JSCActivityGachaGiftCfg : JsCfgBase
{
    public int id;
    public string Comment, gacha_text;
    public int gacha_number, gacha_type, gift_number, item1, item1_number, item2, item2_number, item3, item3_number,
        item4, item4_number, activityId;
    public string show_text;

    public (int Item, int Count)[] Rewards => [(item1, item1_number), (item2, item2_number), (item3, item3_number), (item4, item4_number)];
}

/// <summary>Gifts for reaching levels.</summary>
[Table("activity_rushlevel_gift")]
public sealed partial class JSCActivityRushlevelGiftCfg : JsCfgBase
{
    public int id;
    public string Comment;
    public int level, gift_number, item1, item1_number, item2, item2_number, item3, item3_number, item4, item4_number;
    public string show_text;

    public (int Item, int Count)[] Rewards => [(item1, item1_number), (item2, item2_number), (item3, item3_number), (item4, item4_number)];
}

/// <summary>Events on the calendar.</summary>
[Table("Event")]
public sealed partial class JSCEventCfg : JsCfgBase
{
    public int id, type;
    public string name;
    public int order;
    public string openingcondition, begintime, endtime, des;
}

/// <summary>The order of the calendar.</summary>
[Table("EventSort")]
public sealed partial class JSCEventSortCfg : JsCfgBase { public int id, type; public string name; public int rank; }

/// <summary>What gift codes give.</summary>
[Table("giftcode")]
public sealed partial class JSCGiftcodeCfg : JsCfgBase
{
    public int id;
    public string code;
    public int rewardNum, itemID1, itemNum1, itemID2, itemNum2, itemID3, itemNum3, itemID4, itemNum4, itemID5,
        itemNum5;
}

/// <summary>Rewards for questionnaires.</summary>
[Table("quastel_activity_rewards")]
public sealed partial class JSCQuastelActivityRewardsCfg : JsCfgBase
{
    public int id, type, code, number;
    public string items, title, content, des;
}
