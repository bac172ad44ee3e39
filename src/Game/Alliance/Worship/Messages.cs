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
