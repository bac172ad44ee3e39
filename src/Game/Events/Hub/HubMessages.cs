namespace Bannerhall.Game;

/// <summary>Activities have begun or changed.</summary>
public sealed class Push12602 : Message
{
    public ActivityInfo[] activityList;

    public sealed class ActivityInfo
    {
        public uint activityID, activityStartTime;
        public uint activityRealEndTime;      // its actions end
        public uint activityEndTime;          // it is no longer shown
        public uint activityShowFlag, newTip;
    }
}

/// <summary>An activity has ended.</summary>
public sealed class Push12604 : Message { public uint activityID; }

/// <summary>The player has seen an activity.</summary>
public sealed class Request12697 : Message { public uint activityID; }
public sealed class Response12697 : Message;

/// <summary>The national welfare.</summary>
public sealed class Request15501 : Message { public uint activityID; }
public sealed class Response15501 : Message { public uint getState, gotNum; }

/// <summary>The national welfare has changed.</summary>
public sealed class Push15502 : Message { public uint aID, getState, gotNum; }

/// <summary>Claims the next reward of the national welfare.</summary>
public sealed class Request15503 : Message { public uint activityID; }

public sealed class Response15503 : Message
{
    public uint gotNum;
    public ItemRecord[] itemList;
}

/// <summary>The tasks of a challenge.</summary>
public sealed class Request15505 : Message { public uint activityID; }
public sealed class Response15505 : Message { public EventRecord[] eventList; }

/// <summary>The tasks of a challenge of the hub.</summary>
public sealed class Request13901 : Message { public uint eventID, aID; }
public sealed class Response13901 : Message { public EventRecord[] eventList; }

/// <summary>Tasks of a challenge have changed.</summary>
public sealed class Push13902 : Message
{
    public uint aID;
    public EventRecord[] eventList;
}

/// <summary>A task of an activity.</summary>
public sealed class EventRecord { public uint eventID, missionID, state; }

/// <summary>Buys what a challenge sells.</summary>
public sealed class Request13903 : Message { public uint eventID, id, aID; }
public sealed class Response13903 : Message { public ItemRecord[] rewardList; }

/// <summary>Claims a holiday gift.</summary>
public sealed class Request15507 : Message { public uint activityID, sellID, eventID; }
public sealed class Response15507 : Message { public ItemRecord[] itemList; }

/// <summary>The exchanges of a holiday.</summary>
public sealed class Request15509 : Message { public uint activityID; }
public sealed class Response15509 : Message { public ExchangedRecord[] gotList; }

/// <summary>The exchanges of a holiday have changed.</summary>
public sealed class Push15508 : Message
{
    public uint aID;
    public ExchangedRecord[] gotList;
}

/// <summary>Exchanges at a holiday.</summary>
public sealed class Request15511 : Message { public uint activityID, exchangeID, times; }
public sealed class Response15511 : Message { public ExchangedRecord[] gotList; }

public sealed class ExchangedRecord { public uint id, exchangeTimes; }

/// <summary>The login rewards.</summary>
public sealed class Request12817 : Message { public uint activityID; }
public sealed class Response12817 : Message { public uint giftState, getedGiftNum; }

/// <summary>Claims a login reward.</summary>
public sealed class Request12819 : Message { public uint activityID; }

public sealed class Response12819 : Message
{
    public uint getedGiftNum;
    public ItemRecord[] itemList;
}

/// <summary>The levels whose gift was claimed.</summary>
public sealed class Request12891 : Message { public uint activityID; }
public sealed class Response12891 : Message { public uint[] lvUpGiftInfo; }

/// <summary>Claims the gift for a level.</summary>
public sealed class Request12893 : Message { public uint activityID, lv; }
public sealed class Response12893 : Message { public ItemRecord[] itemList; }

/// <summary>The draws of the treasure hunt.</summary>
public sealed class Request12895 : Message { public uint activityID, type; }

public sealed class Response12895 : Message
{
    public uint lotteryTimes;
    public uint[] lotteryRecord;
}

/// <summary>Draws at the treasure hunt.</summary>
public sealed class Request12897 : Message { public uint activityID, type, times; }
public sealed class Response12897 : Message { public ItemRecord[] itemList; }

/// <summary>Redeems a gift code.</summary>
public sealed class Request12909 : Message
{
    public uint activityID;
    public string giftCode;
}

public sealed class Response12909 : Message { public ItemRecord[] itemList; }

/// <summary>Never sent.</summary>
public sealed class Request12917 : Message { public uint activityID; }
public sealed class Response12917 : Message { public uint[] roleHeroList, recommendHeroGetRecord; }

/// <summary>Takes the free stamina of a time of day.</summary>
public sealed class Request13401 : Message
{
    public uint index;      // 1 to 4
}

public sealed class Response13401 : Message;

/// <summary>Whether the free stamina of a time of day was taken.</summary>
public sealed class Push13402 : Message { public uint index, gainFlag; }
