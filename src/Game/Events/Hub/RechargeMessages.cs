namespace Bannerhall.Game;

/// <summary>What is left of the double gold for recharges has changed.</summary>
public sealed class Push12686 : Message { public DoubledRecord[] list; }

/// <summary>What is left of the double gold for recharges.</summary>
public sealed class Request12687 : Message { public uint activityID; }
public sealed class Response12687 : Message { public DoubledRecord[] list; }

/// <summary>Claims the double gold for a recharge.</summary>
public sealed class Request12689 : Message { public uint activityID, id; }

public sealed class Response12689 : Message
{
    public DoubledRecord[] list;
    public ItemRecord[] itemList;
}

public sealed class DoubledRecord { public uint id, remainTimes, canGetReward; }

/// <summary>The day's gift for a small recharge.</summary>
public sealed class Request12831 : Message { public uint activityID; }
public sealed class Response12831 : Message { public uint targetID, giftState, todayRechargedNum; }

/// <summary>Claims the day's gift for a small recharge.</summary>
public sealed class Request12833 : Message { public uint activityID; }
public sealed class Response12833 : Message { public ItemRecord[] itemList; }

/// <summary>What recharges give back.</summary>
public sealed class Request12841 : Message { public uint activityID; }

public sealed class Response12841 : Message
{
    public RebateInfo[] rebateInfo;

    public sealed class RebateInfo { public uint rechargeNum, state, num_get, num_have; }
}

/// <summary>Claims what recharges give back.</summary>
public sealed class Request12843 : Message { public uint activityID, goldNum; }

public sealed class Response12843 : Message
{
    public uint leftTimes;
    public ItemRecord[] itemList;
}

/// <summary>Rewards for all that was recharged.</summary>
public sealed class Request12867 : Message { public uint activityID; }

public sealed class Response12867 : Message
{
    public uint totalGoldNum;
    public RewardList[] rewardInfo;

    public sealed class RewardList { public uint goldNum, getTimes; }
}

/// <summary>Claims a reward for all that was recharged.</summary>
public sealed class Request12869 : Message { public uint activityID, goldNum; }

public sealed class Response12869 : Message
{
    public uint gettenGoldNum;
    public ItemRecord[] itemList;
}

/// <summary>The luxury sign-in, for a recharge a day.</summary>
public sealed class Request12899 : Message { public uint activityID; }

public sealed class Response12899 : Message
{
    public uint todayRechargedNum;
    public uint[] superSignRecord;
}

/// <summary>Claims the reward of the luxury sign-in.</summary>
public sealed class Request12901 : Message { public uint activityID, rewardID; }
public sealed class Response12901 : Message { public ItemRecord[] itemList; }

/// <summary>Rewards for gold that was spent.</summary>
public sealed class Request12903 : Message { public uint activityID; }

public sealed class Response12903 : Message
{
    public uint costGoldNum;
    public uint[] hasGetRecord;
}

/// <summary>Claims a reward for gold that was spent.</summary>
public sealed class Request12905 : Message { public uint activityID, goldNum; }
public sealed class Response12905 : Message { public ItemRecord[] itemList; }

/// <summary>Who has spent most today.</summary>
public sealed class Request12919 : Message { public uint activityID; }

public sealed class Response12919 : Message
{
    public uint rank, score, day;
    public SpenderRecord[] rankList;
}

/// <summary>Who has spent most this week.</summary>
public sealed class Request12921 : Message { public uint activityID; }

public sealed class Response12921 : Message
{
    public uint rank, score;
    public SpenderRecord[] rankList;
}

public sealed class SpenderRecord
{
    public uint roleID, rank;
    public string name;
    public uint lv, score;
    public string icon;
    public uint vipLv;
}

/// <summary>Exchanges made with the points of spending.</summary>
public sealed class Request12923 : Message { public uint activityID; }

public sealed class Response12923 : Message
{
    public RecordList[] recordList;

    public sealed class RecordList { public uint type, times; }
}

/// <summary>Exchanges points of spending.</summary>
public sealed class Request12925 : Message { public uint activityID, type; }
public sealed class Response12925 : Message { public ItemRecord[] itemList; }

/// <summary>The offer that ends soon.</summary>
public sealed class Request15841 : Message { public uint activityID; }
public sealed class Response15841 : Message { public uint giftID, endTime, integral; }

/// <summary>The offer that ends soon was bought.</summary>
public sealed class Push15842 : Message
{
    public uint code;
    public ItemRecord[] itemList;
}
