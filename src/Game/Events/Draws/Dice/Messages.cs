namespace Bannerhall.Game;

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
        public const int Nothing = -1;

        public uint rollNum, freeChangeNum, costChangeNum, bestWinNum, bestWinTimes;
        public int rollResult;      // sixes that wait to be claimed, or Nothing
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
