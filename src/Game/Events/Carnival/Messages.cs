namespace Bannerhall.Game;

/// <summary>The tasks of the carnival.</summary>
public sealed class Request12701 : Message { public uint eventID, aID; }
public sealed class Response12701 : Message { public EventRecord[] eventList; }

/// <summary>Tasks of the carnival have changed.</summary>
public sealed class Push12702 : Message
{
    public uint aID;
    public EventRecord[] eventList;
}

/// <summary>The carnival's days and the goal of all players.</summary>
public sealed class Request12703 : Message { public uint aID; }

public sealed class Response12703 : CarnivalProgress;

/// <summary>The carnival's days or the goal of all players have changed.</summary>
public sealed class Push12704 : CarnivalProgress { public uint aID; }

public abstract class CarnivalProgress : Message
{
    public uint startTime;      // seconds left
    public uint days;           // days open
    public uint goalPoint;
    public uint rewardTime;      // seconds until its reward
    public uint canReward;       // 0 until it is taken
}

/// <summary>Claims the carnival's reward for the goal of all players.</summary>
public sealed class Request12705 : Message { public uint aID; }
public sealed class Response12705 : Message { public uint itemID, itemNum; }

/// <summary>Buys the carnival's offer of the day.</summary>
public sealed class Request12707 : Message { public uint eventID, id, aID; }
public sealed class Response12707 : Message { public uint itemID, itemNum; }
