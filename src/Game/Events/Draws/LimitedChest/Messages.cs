namespace Bannerhall.Game;

/// <summary>The limited-time chests.</summary>
public sealed class Request12855 : Message { public uint activityID, isNeedRank; }

public sealed class Response12855 : Message
{
    public uint integral;
    public uint freeTimes;      // 0 while a free draw is left
    public int myRank;
    public RankInfo[] rankList;

    public sealed class RankInfo
    {
        public uint roleID;
        public string roleName;
        public uint rank, integral;
    }
}

/// <summary>Opens a limited-time chest.</summary>
public sealed class Request12857 : Message
{
    public const uint Free = 0, Paid = 1;

    public uint activityID, type;
}

public sealed class Response12857 : Message { public ItemRecord[] itemList; }

/// <summary>Opens ten limited-time chests.</summary>
public sealed class Request12859 : Message { public uint activityID; }
public sealed class Response12859 : Message { public ItemRecord[] itemList; }

/// <summary>Opens the box for so many points of the limited-time chests.</summary>
public sealed class Request12861 : Message { public uint activityID, boxID; }
public sealed class Response12861 : Message { public ItemRecord[] itemList; }
