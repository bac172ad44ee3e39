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
