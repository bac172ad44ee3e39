namespace Bannerhall.Game;

/// <summary>The money tree.</summary>
public sealed class Request15201 : Message { public uint activityID; }

public sealed class Response15201 : Message
{
    public uint canFree;
    public Exchange[] exchange;

    public sealed class Exchange { public uint id, times; }
}

/// <summary>Shakes the money tree.</summary>
public sealed class Request15203 : Message
{
    public uint activityID;
    public uint type;      // 1, 10 or 50 times
}

public sealed class Response15203 : Message
{
    public uint canFree;
    public ItemRecord[] itemList;
}

/// <summary>Exchanges what the money tree gave.</summary>
public sealed class Request15205 : Message { public uint activityID, id, times; }

public sealed class Response15205 : Message
{
    public ItemRecord[] itemList;
    public uint id, times;
}
