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

/// <summary>Redeems a gift code.</summary>
public sealed class Request12909 : Message
{
    public uint activityID;
    public string giftCode;
}

public sealed class Response12909 : Message { public ItemRecord[] itemList; }

/// <summary>Takes the free stamina of a time of day.</summary>
public sealed class Request13401 : Message
{
    public uint index;      // 1 to 4
}

public sealed class Response13401 : Message;

/// <summary>Whether the free stamina of a time of day was taken.</summary>
public sealed class Push13402 : Message { public uint index, gainFlag; }

/// <summary>The day's gift for a small recharge.</summary>
public sealed class Request12831 : Message { public uint activityID; }
public sealed class Response12831 : Message { public uint targetID, giftState, todayRechargedNum; }

/// <summary>Claims the day's gift for a small recharge.</summary>
public sealed class Request12833 : Message { public uint activityID; }
public sealed class Response12833 : Message { public ItemRecord[] itemList; }

/// <summary>Who has spent most today.</summary>
public sealed class Request12919 : Message { public uint activityID; }

public sealed class Response12919 : Message
{
    public uint rank, score, day;
    public SpenderRecord[] rankList;
}

/// <summary>Who has spent most this week.</summary>
public sealed class Request12921 : Message { public uint activityID; }

public sealed class Response12921 : Message
{
    public uint rank, score;
    public SpenderRecord[] rankList;
}

public sealed class SpenderRecord
{
    public uint roleID, rank;
    public string name;
    public uint lv, score;
    public string icon;
    public uint vipLv;
}

/// <summary>Exchanges made with the points of spending.</summary>
public sealed class Request12923 : Message { public uint activityID; }

public sealed class Response12923 : Message
{
    public RecordList[] recordList;

    public sealed class RecordList { public uint type, times; }
}

/// <summary>Exchanges points of spending.</summary>
public sealed class Request12925 : Message { public uint activityID, type; }
public sealed class Response12925 : Message { public ItemRecord[] itemList; }
