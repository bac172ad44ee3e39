namespace Bannerhall.Game;

/// <summary>The player has seen an activity.</summary>
public sealed class Request12697 : Message { public uint activityID; }
public sealed class Response12697 : Message;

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

/// <summary>Never sent.</summary>
public sealed class Request12917 : Message { public uint activityID; }
public sealed class Response12917 : Message { public uint[] roleHeroList, recommendHeroGetRecord; }
