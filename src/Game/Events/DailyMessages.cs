namespace Bannerhall.Game;

/// <summary>Signs in for the day.</summary>
public sealed class Request12601 : Message
{
    public uint type;      // 1 signs in, 2 takes the VIP's second reward
}

public sealed class Response12601 : Message
{
    public uint monthSignDays, totalSignDays, dayGiftStatus;
    public ItemRecord[] itemList;
}

/// <summary>Claims the reward for so many days.</summary>
public sealed class Request12603 : Message;

public sealed class Response12603 : Message
{
    public uint totalSignDays, totalGiftID, totalGiftFlag, nextGiftID, nextGiftFlag;
    public ItemRecord[] itemList;
}

/// <summary>The days signed in.</summary>
public sealed class Request12605 : Message;

public sealed class Response12605 : Message
{
    public uint monthSignDays, totalSignDays, dayGiftStatus, totalGiftID, totalGiftFlag;
}

/// <summary>The alliance's dice.</summary>
public sealed class Request12217 : Message;

public sealed class Response12217 : Message
{
    public UnionBestData unionBestData;
    public RoleRollData roleRollData;

    public sealed class UnionBestData
    {
        public string bestName;
        public uint bestWinNum, bestWinTimes;
    }

    public sealed class RoleRollData
    {
        public uint rollNum, freeChangeNum, costChangeNum, bestWinNum, bestWinTimes;
        public int rollResult;      // sixes that wait to be claimed, -1 for none
    }
}

/// <summary>Rolls the alliance's dice.</summary>
public sealed class Request12219 : Message;

public sealed class Response12219 : Message
{
    public int rollResult;      // sixes
}

/// <summary>Rolls some of the alliance's dice again.</summary>
public sealed class Request12221 : Message { public uint reRollNum; }

public sealed class Response12221 : Message
{
    public int changeResult;      // new sixes
}

/// <summary>Claims the reward for the alliance's dice.</summary>
public sealed class Request12223 : Message;

public sealed class Response12223 : Message
{
    public Response12217.UnionBestData unionBestData;
    public ItemRecord[] itemList;
}

/// <summary>The quiz and its next phase.</summary>
public sealed class Request16071 : Message;
public sealed class Response16071 : Message { public uint state, time, lastGetRewardNum; }

/// <summary>The quiz's next question, and who leads.</summary>
public sealed class Push16072 : Message
{
    public uint state, rightNum, rewardBoxNum, curQuestionID, curQuestionIndex, curQuestionLastTime;
    public Rank[] ranks;

    public sealed class Rank
    {
        public string name;
        public uint rank, rightNum;
    }
}

/// <summary>Answers a question of the quiz.</summary>
public sealed class Request16073 : Message
{
    public uint curQuestionID;
    public uint choose;      // 0 or 1, 9 for none
}

public sealed class Response16073 : Message;

/// <summary>Never sent.</summary>
public sealed class Request16075 : Message;
public sealed class Response16075 : Message;

/// <summary>The bounty and its rewards.</summary>
public sealed class Request15870 : Message { public uint activityID; }
public sealed class Response15870 : BountyRecord;

/// <summary>The bounty has changed.</summary>
public sealed class Push15873 : BountyRecord;

public class BountyRecord : Message
{
    public RewardList[] rewardList;
    public uint realEndTime, myPoints, lostPoints, openOrNot;

    public sealed class RewardList { public uint id, state; }
}

/// <summary>Claims a reward of the bounty.</summary>
public sealed class Request15871 : Message { public uint activityID, rewardID; }
public sealed class Response15871 : Message { public ItemRecord[] rewardList; }

/// <summary>Buys lost points of the bounty back.</summary>
public sealed class Request15872 : Message { public uint activityID, points; }
public sealed class Response15872 : Message { public uint myPoints, lostPoints; }

/// <summary>The bounty was activated.</summary>
public sealed class Push15874 : Message { public ItemRecord[] rewardList; }

/// <summary>Rolls for gold after a recharge.</summary>
public sealed class Request16000 : Message
{
    public uint activityID;
    public uint state;      // 0 only asks, 1 rolls
}

public sealed class Response16000 : Message { public uint nowGear, rechargeGoldTotal, realEndTime, surplusCount, gold; }

/// <summary>Never sent, like all of this game of dice on a board.</summary>
public sealed class Push12876 : Message
{
    public uint stepID, gridID;
    public string gridPrize;
    public uint recordTime;
}

/// <summary>Never sent.</summary>
public sealed class Request12877 : Message;

public sealed class Response12877 : Message
{
    public uint stepID, roundNum, curState, lootID, customID, questionID, curGrid, beginTime;
}

/// <summary>Never sent.</summary>
public sealed class Request12879 : Message { public uint diceType, dicePoint; }
public sealed class Response12879 : Message { public uint curGrid, roundNum, curState, customID, questionID, beginTime; }

/// <summary>Never sent.</summary>
public sealed class Request12881 : Message;

public sealed class Response12881 : Message
{
    public uint curGrid, curState, deductCopper, portalGrid, questionID, customID, beginTime, roundNum;
    public ItemRecord[] itemList;
}

/// <summary>Never sent.</summary>
public sealed class Request12883 : Message { public uint answer; }
public sealed class Response12883 : Message { public uint curGrid, curState, lootID; }

/// <summary>Never sent.</summary>
public sealed class Request12885 : Message { public uint boxID; }
public sealed class Response12885 : Message { public ItemRecord[] itemList; }

/// <summary>Never sent.</summary>
public sealed class Request12887 : Message;

public sealed class Response12887 : Message
{
    public Record[] recordList;

    public sealed class Record
    {
        public uint stepID, gridID;
        public string gridPrize;
        public uint recordTime;
    }
}

/// <summary>Never sent.</summary>
public sealed class Request12889 : Message { public uint diceNum; }

public sealed class Response12889 : Message
{
    public GoodInfo goodInfo;

    public sealed class GoodInfo
    {
        public uint goodID, canShop;
        public int leftTimes;
        public uint itemID, itemNum;
    }
}
