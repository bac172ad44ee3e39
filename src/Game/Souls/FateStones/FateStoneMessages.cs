namespace Bannerhall.Game;

/// <summary>A fate stone.</summary>
public sealed class FateStoneRecord
{
    public string runeID;
    public uint itemID, level;
    public uint state;      // its place on the hero, 0 in the bag
    public uint heroID, value;
}

/// <summary>The fate stones.</summary>
public sealed class Push10952 : Message { public FateStoneRecord[] runeList; }

/// <summary>A fate stone is gone.</summary>
public sealed class Push10954 : Message { public string runeID; }

/// <summary>A fate stone has changed.</summary>
public sealed class Push10956 : Message { public FateStoneRecord runeInfo; }

/// <summary>The fate stones that a hero wears.</summary>
public sealed class Push10958 : Message
{
    public uint heroID;
    public RuneRecord runeInfo;
}

/// <summary>Puts a fate stone on a hero.</summary>
public sealed class Request10951 : Message
{
    public uint heroID;
    public uint locationID;      // 1 to 15
    public string runeID;
}

public sealed class Response10951 : Message;

/// <summary>Takes a fate stone off a hero.</summary>
public sealed class Request10953 : Message { public uint heroID, locationID; }
public sealed class Response10953 : Message { public string runeID; }

/// <summary>Fills a page of a hero's places for fate stones.</summary>
public sealed class Request10967 : Message
{
    public uint heroID;
    public uint tabsID;              // 1 to 3
    public string[] runeIDList;      // best first
}

public sealed class Response10967 : Message;

/// <summary>Raises a fate stone's level.</summary>
public sealed class Request10955 : Message { public string runeID; }

public sealed class Response10955 : Message
{
    public string runeID;
    public uint level, value;
}

/// <summary>Resolves a fate stone.</summary>
public sealed class Request10957 : Message { public string runeID; }
public sealed class Response10957 : Message;

/// <summary>Resolves all fate stones up to a quality.</summary>
public sealed class Request10965 : Message { public uint level; }

public sealed class Response10965 : Message
{
    public FateStoneRecord[] runeList;      // those that are left
}

/// <summary>The prayers for new fate stones.</summary>
public sealed class Request10959 : Message;
public sealed class Response10959 : Message { public uint timeLeft, getTimes, runeGetOneTimes, dailyPrayTimes; }

/// <summary>Prays for a fate stone.</summary>
public sealed class Request10961 : Message { public uint type; }

public sealed class Response10961 : Message
{
    public ItemRecord[] itemList;
    public uint runeGetOneTimes;
}

/// <summary>Prays for ten fate stones.</summary>
public sealed class Request10963 : Message;

public sealed class Response10963 : Message
{
    public ItemRecord[] itemList;
    public uint runeGetOneTimes;
}
