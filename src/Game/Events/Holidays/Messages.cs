namespace Bannerhall.Game;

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
