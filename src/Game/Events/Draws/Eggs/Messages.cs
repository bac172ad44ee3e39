namespace Bannerhall.Game;

/// <summary>The golden eggs.</summary>
public sealed class Request12926 : Message { public uint activityID; }

public sealed class Response12926 : Message
{
    public uint hammer;      // hammers used
    public uint freeTimes;
}

/// <summary>Smashes a golden egg.</summary>
public sealed class Request12927 : Message { public uint eggID, activityID; }

public sealed class Response12927 : Message
{
    public ItemRecord[] itemList;
    public uint hammer, freeTimes;
}

/// <summary>Opens the box for so many hammers used on golden eggs.</summary>
public sealed class Request12928 : Message { public uint boxID, activityID; }
public sealed class Response12928 : Message { public ItemRecord[] itemList; }
