namespace Bannerhall.Game;

/// <summary>Signs in for the day.</summary>
public sealed class Request12601 : Message
{
    public uint type;      // 1 signs in, 2 takes the VIP's second reward
}

public sealed class Response12601 : Message
{
    public uint monthSignDays, totalSignDays, dayGiftStatus;
    public ItemRecord[] itemList;
}

/// <summary>Claims the reward for so many days.</summary>
public sealed class Request12603 : Message;

public sealed class Response12603 : Message
{
    public uint totalSignDays, totalGiftID, totalGiftFlag, nextGiftID, nextGiftFlag;
    public ItemRecord[] itemList;
}

/// <summary>The days signed in.</summary>
public sealed class Request12605 : Message;

public sealed class Response12605 : Message
{
    /// <summary>What there is to take today: all, the second half for a VIP, or nothing.</summary>
    public const uint Unsigned = 1, VipOpen = 2, Done = 3;

    public uint monthSignDays, totalSignDays, dayGiftStatus, totalGiftID, totalGiftFlag;
}
