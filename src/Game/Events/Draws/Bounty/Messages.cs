namespace Bannerhall.Game;

/// <summary>The bounty and its rewards.</summary>
public sealed class Request15870 : Message { public uint activityID; }
public sealed class Response15870 : BountyRecord;

/// <summary>The bounty has changed.</summary>
public sealed class Push15873 : BountyRecord;

public class BountyRecord : Message
{
    /// <summary>States of a tier.</summary>
    public const uint Unreached = 0, Reached = 1, BaseClaimed = 2, AllClaimed = 3;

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
