namespace Bannerhall.Game;

/// <summary>The super gifts.</summary>
public sealed class Request12911 : Message { public uint activityID; }

public sealed class Response12911 : Message
{
    public GiftInfo[] giftList;

    public sealed class GiftInfo
    {
        public uint goldNum;      // the price tells which
        public uint state;
    }
}

/// <summary>A super gift was bought.</summary>
public sealed class Push12912 : Message { public uint activityID, goldNum; }

/// <summary>The gifts that players put together.</summary>
public sealed class Request16083 : Message { public uint activityID; }
public sealed class Response16083 : Message { public CustomGiftRecord[] gifts; }

/// <summary>The gifts that players put together have changed.</summary>
public sealed class Push16080 : Message { public CustomGiftRecord[] gifts; }

public sealed class CustomGiftRecord
{
    public uint id, buyTimes;
    public ItemRecord[] itemList;
}

/// <summary>Buys a gift that the player has put together.</summary>
public sealed class Request16081 : Message
{
    public uint id, type, activityID, gold;
    public Select[] selects;

    public sealed class Select { public uint itemID, num; }
}

public sealed class Response16081 : Message { public ItemRecord[] itemList; }

/// <summary>The offer that ends soon.</summary>
public sealed class Request15841 : Message { public uint activityID; }
public sealed class Response15841 : Message { public uint giftID, endTime, integral; }

/// <summary>The offer that ends soon was bought.</summary>
public sealed class Push15842 : Message
{
    public uint code;
    public ItemRecord[] itemList;
}
