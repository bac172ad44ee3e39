namespace Bannerhall.Game;

/// <summary>The month cards.</summary>
public sealed class Request12651 : Message;

public sealed class Response12651 : Message
{
    public uint commonStart, commonLeftDays, commonCanGet, advanceStart, advanceLeftDays, advanceCanGet;
}

/// <summary>Takes a month card's gold of the day.</summary>
public sealed class Request12653 : Message
{
    public uint type;      // 1 the common card, 2 the advanced one
}

public sealed class Response12653 : Message { public uint goldNum; }

/// <summary>Never sent.</summary>
public sealed class Request12655 : Message { public uint type; }
public sealed class Response12655 : Message;

/// <summary>The daily and weekly gifts of the VIP levels.</summary>
public sealed class Request12661 : Message;

public sealed class Response12661 : Message
{
    public int todayLastGiftVipLv;      // -1 while today's waits
    public uint lastDayGiftVipLv, curVipLv;
    public uint[] gettedWeekGiftID;
}

/// <summary>Takes the daily gift of a VIP level.</summary>
public sealed class Request12663 : Message { public uint vipLv; }

public sealed class Response12663 : Message
{
    public ItemRecord[] itemList;
    public uint todayLastGiftVipLv;
}

/// <summary>Buys the weekly gift of a VIP level.</summary>
public sealed class Request12665 : Message { public uint vipLv; }

public sealed class Response12665 : Message
{
    public ItemRecord[] itemList;
    public uint[] gettedWeekGiftID;
}

/// <summary>The growth fund.</summary>
public sealed class Request12801 : Message;

public sealed class Response12801 : Message
{
    public uint growUpFundStatus;      // 1 when bought
    public uint[] getedFunds, canGetFunds;
}

/// <summary>Buys the growth fund.</summary>
public sealed class Request12803 : Message;
public sealed class Response12803 : Message { public uint[] canGetFunds; }

/// <summary>Claims what the growth fund pays at a level.</summary>
public sealed class Request12805 : Message { public uint fundID; }
public sealed class Response12805 : Message;

/// <summary>The super growth fund.</summary>
public sealed class Request12671 : Message { public uint activityID; }
public sealed class Response12671 : SuperFundRecord;
public sealed class Push12671 : SuperFundRecord;

/// <summary>The super growth fund has changed.</summary>
public sealed class Push12672 : SuperFundRecord;
public sealed class Request12672 : Message;
public sealed class Response12672 : SuperFundRecord;

public class SuperFundRecord : Message
{
    public uint status;      // 1 when bought
    public uint[] gotIDs, canGetFunds;
}

/// <summary>Claims a step of the super growth fund.</summary>
public sealed class Request12673 : Message { public uint id, activityID; }

public sealed class Response12673 : Message
{
    public ItemRecord[] itemList;
    public uint[] gotIDs, canGetFunds;
}

/// <summary>Never sent.</summary>
public sealed class Request12674 : Message { public uint id; }

public sealed class Response12674 : Message
{
    public ItemRecord[] itemList;
    public uint[] gotIDs, canGetFunds;
}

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
