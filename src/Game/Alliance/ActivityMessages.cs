namespace Bannerhall.Game;

/// <summary>Who was worshipped today.</summary>
public sealed class Request12245 : Message;
public sealed class Response12245 : Message { public uint isLowWorship, isMiddleWorship, isHighWorship, activeValue; }

/// <summary>Worships in the alliance.</summary>
public sealed class Request12247 : Message
{
    public uint worshipID;      // 1 low, 2 middle, 3 high
}

public sealed class Response12247 : Message;

/// <summary>Opens a chest for the alliance's worships.</summary>
public sealed class Request12249 : Message { public uint boxID; }
public sealed class Response12249 : Message { public ItemRecord[] itemList; }

/// <summary>The player's own requests for help: asks, collects chips or claims a box.</summary>
public sealed class Request15810 : Message { public uint heroID, receiveNum, boxID; }

public sealed class Response15810 : Message
{
    public uint finishHelpTimes, errNum;
    public UnionHelpUnit[] UnionHelpUnitList;
    public HelpBoxRewardUnit[] HelpBoxRewardUnitList;

    public sealed class UnionHelpUnit { public uint state, heroID, helpedChip, receivedNum; }

    public sealed class HelpBoxRewardUnit { public uint id, time; }
}

/// <summary>The members' requests for help, or helps with one.</summary>
public sealed class Request15811 : Message { public uint accountID, heroID; }

public sealed class Response15811 : Message
{
    public uint otherFreeHelpTimes, otherVipHelpTimes, errNum;
    public OtherHelpUnit[] OtherHelpUnitList;

    public sealed class OtherHelpUnit
    {
        public uint accountID, heroID;
        public string name;
        public uint receivedNum;
    }
}

/// <summary>A boss of the alliance's dungeon.</summary>
public sealed class Request13001 : Message
{
    public uint bossID;      // 0 the one it has reached
}

public sealed class Response13001 : Message
{
    public uint challengeTimes, ruleID, pkUnionID;
    public string pkUnionName, pkUnionBanner;
    public uint pkUnionHp;
    public string unionName, unionBanner;
    public uint bossHp;
    public HurtInfo[] hurtList;
    public uint state, bossID;

    public sealed class HurtInfo
    {
        public uint roleID;
        public string roleName;
        public uint hurtValue;
    }
}

public sealed class Push13001 : Message { public uint activityID, goldNum, bossID; }

/// <summary>A boss of the dungeon was killed.</summary>
public sealed class Push13002 : Message { public string bossID; }

/// <summary>The alliance boss: tries, points and rankings.</summary>
public sealed class Request15820 : Message
{
    public uint type;      // 0 on opening, 1 to refresh, 2 from the alliance's home
}

public sealed class Response15820 : UnionBossRecord;

/// <summary>Tries, points and rankings of the alliance boss have changed.</summary>
public sealed class Push15824 : UnionBossRecord;

public class UnionBossRecord : Message
{
    public uint robTimes, challengeTimes, challengeBuyTimes, myScoreRanks, myScore, myUnionScoreRanks, myUnionScore,
        myUnionJoinNums;
    public OtherHelpUnit[] PlayerHelpUnitList;      // players
    public OtherHelpUnit[] UnionHelpUnitList;       // alliances

    public sealed class OtherHelpUnit
    {
        public uint rank;
        public string name;
        public uint score, isSelf, joinNums, titleID, showID;
    }
}

/// <summary>Buys a fight against the alliance boss.</summary>
public sealed class Request15821 : Message;
public sealed class Response15821 : Message { public uint challengeTimes, challengeBuyTimes; }

/// <summary>Players whose points for the alliance boss may be robbed.</summary>
public sealed class Request15822 : Message;

public sealed class Response15822 : Message
{
    public RankInfo[] rankList;

    public sealed class RankInfo
    {
        public uint roleID, rank;
        public string name;
        public uint lv, power;
        public PlacedHeroRecord[] fightingList;
        public uint titleID;
        public string icon;
        public uint unionBossRobScore;
        public string unionName;
    }
}

/// <summary>Never sent.</summary>
public sealed class Request15823 : Message { public uint type; }

public sealed class Response15823 : Message
{
    public RankInfo[] rankList;
    public uint selectIndex;

    public sealed class RankInfo
    {
        public uint roleId;
        public string name;
        public uint titleID, showID;
    }
}

/// <summary>The auctions; bids or buys.</summary>
public sealed class Request15830 : Message
{
    /// <summary>What the player does with a lot.</summary>
    public const uint Look = 0, Bid = 1, BuyOut = 2;

    public string orderID;
    public uint type;
}

public sealed class Response15830 : Message
{
    public uint auctionState, auctionTime, shareIncome, shareState, isJoinActivity;
    public AuctionItem[] unionList, serverList;

    public sealed class AuctionItem
    {
        public uint roleID, unionID, itemID, itemNum, createTime, initPrice, topPrice, stepPrice, nowPrice;
        public string orderID;
    }
}

/// <summary>The log of an auction.</summary>
public sealed class Request15831 : Message
{
    public uint type;      // 1 the alliance's, 2 the server's
}

public sealed class Response15831 : Message
{
    public AuctionLogItem[] auctionLogList;

    public sealed class AuctionLogItem { public uint time, price, itemID, itemNum, type; }
}
