namespace Bannerhall.Game;

/// <summary>What the next free recruits depend on.</summary>
public sealed class Request12401 : Message;

public sealed class Response12401 : Message
{
    public uint commonTimeLeft;      // seconds
    public uint seniorRecruitNum;
    public uint seniorFree;      // 0 while today's free one is left
    public uint commonFree;      // used today
    public uint dailyRecruitTimes;
}

/// <summary>Recruits once.</summary>
public sealed class Request12403 : Message
{
    public uint type;      // 0 free common, 1 free elite, else the item that pays
}

public sealed class Response12403 : Message { public ItemRecord[] itemList; }

/// <summary>Recruits ten times.</summary>
public sealed class Request12405 : Message
{
    public uint type;      // the item that pays
    public uint recNum;
}

public sealed class Response12405 : Message { public ItemRecord[] itemList; }

/// <summary>Opens soul boxes.</summary>
public sealed class Request12675 : Message
{
    public uint type;      // 1 one, 2 five
    public uint activityID;
}

public sealed class Response12675 : Message
{
    public ItemRecord[] itemList;
    public uint times;
    public uint dot;      // 1 shows a red point
}

/// <summary>The luck that has gathered at the soul boxes.</summary>
public sealed class Request12683 : Message { public uint activityID; }
public sealed class Response12683 : Message { public uint times, dot; }
