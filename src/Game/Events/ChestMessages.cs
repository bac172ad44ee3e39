namespace Bannerhall.Game;

/// <summary>The card draw.</summary>
public sealed class Request14301 : Message { public uint aid; }
public sealed class Response14301 : CardDrawRecord;

/// <summary>The card draw has changed.</summary>
public sealed class Push14302 : Message
{
    public uint aid;
    public CardDrawRecord info;
}

public class CardDrawRecord : Message
{
    public CardRecord[] cards, showCards, luckyCards;
    public uint stage;      // 1 preview, 2 a turn
    public uint flopTimes, freeFlopTimes, freeResetTimes, luckyPoint, buyStone, useStone, isLucky;
}

public sealed class CardRecord
{
    public uint site;      // from 1, for shown cards
    public uint cardID, level, itemID, itemNum;
}

/// <summary>Starts the card draw over in the middle of a turn.</summary>
public sealed class Request14303 : Message { public uint aid; }
public sealed class Response14303 : Message;

/// <summary>Puts other cards into the card draw.</summary>
public sealed class Request14305 : Message { public uint aid; }
public sealed class Response14305 : Message;

/// <summary>Starts a turn of the card draw.</summary>
public sealed class Request14307 : Message { public uint aid; }
public sealed class Response14307 : Message;

/// <summary>Turns a card.</summary>
public sealed class Request14309 : Message
{
    public uint aid;
    public uint site;      // from 1
}

public sealed class Response14309 : Message
{
    public uint site, level, itemID, itemNum;
    public CardDrawRecord info;
}

/// <summary>Takes the grand prize of the card draw.</summary>
public sealed class Request14311 : Message { public uint aid; }
public sealed class Response14311 : Message { public uint itemID, itemNum; }

/// <summary>Buys stones for the card draw.</summary>
public sealed class Request14313 : Message { public uint aid, num; }
public sealed class Response14313 : Message;

/// <summary>The limited-time chests.</summary>
public sealed class Request12855 : Message { public uint activityID, isNeedRank; }

public sealed class Response12855 : Message
{
    public uint integral;
    public uint freeTimes;      // 0 while a free draw is left
    public int myRank;
    public RankInfo[] rankList;

    public sealed class RankInfo
    {
        public uint roleID;
        public string roleName;
        public uint rank, integral;
    }
}

/// <summary>Opens a limited-time chest.</summary>
public sealed class Request12857 : Message
{
    public uint activityID;
    public uint type;      // 0 free, 1 paid
}

public sealed class Response12857 : Message { public ItemRecord[] itemList; }

/// <summary>Opens ten limited-time chests.</summary>
public sealed class Request12859 : Message { public uint activityID; }
public sealed class Response12859 : Message { public ItemRecord[] itemList; }

/// <summary>Opens the box for so many points of the limited-time chests.</summary>
public sealed class Request12861 : Message { public uint activityID, boxID; }
public sealed class Response12861 : Message { public ItemRecord[] itemList; }

/// <summary>The raiders' turntable.</summary>
public sealed class Request12677 : Message { public uint activityID; }

public sealed class Response12677 : Message
{
    public uint canFree, lucky;
    public TurntableSlotRecord[] items;
}

/// <summary>Spins the raiders' turntable.</summary>
public sealed class Request12679 : Message { public uint type, activityID, isFree; }

public sealed class Response12679 : Message
{
    public uint canFree, lucky;
    public TurntableSlotRecord[] items;
    public ItemRecord[] itemList;
    public uint insideID, outsidePosition;
}

public sealed class TurntableSlotRecord
{
    public uint itemID, itemNum;
    public uint position;      // 1 to 14
    public uint refreshTimes, id;
}

/// <summary>Puts another grand prize on the raiders' turntable.</summary>
public sealed class Request12681 : Message { public uint position, activityID; }
public sealed class Response12681 : Message { public uint position, itemID, itemNum, refreshTimes; }

/// <summary>Spins the discount turntable.</summary>
public sealed class Request30100 : Message { public int activityID; }
public sealed class Response30100 : Message { public int id; }

/// <summary>Spins the discount turntable ten times.</summary>
public sealed class Request30101 : Message { public int activityID; }
public sealed class Response30101 : Message { public int[] idList; }

/// <summary>The boxes of the discount turntable and the player's points.</summary>
public sealed class Request30102 : Message { public int activityID; }

public sealed class Response30102 : Message
{
    public int curJifen;
    public Box[] boxList;

    public sealed class Box
    {
        public int id;
        public int state;      // 1 waits, 2 claimed
    }
}

/// <summary>Claims a box of the discount turntable.</summary>
public sealed class Request30103 : Message { public int id, activityID; }
public sealed class Response30103 : Message { public ItemRecord[] itemList; }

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

/// <summary>Worships the god of wealth.</summary>
public sealed class Request13301 : Message { public uint activityID; }
public sealed class Response13301 : Message;

/// <summary>Worships so far and the gold they gave.</summary>
public sealed class Push13302 : Message { public uint activityID, times, totalGold; }

/// <summary>The money tree.</summary>
public sealed class Request15201 : Message { public uint activityID; }

public sealed class Response15201 : Message
{
    public uint canFree;
    public Exchange[] exchange;

    public sealed class Exchange { public uint id, times; }
}

/// <summary>Shakes the money tree.</summary>
public sealed class Request15203 : Message
{
    public uint activityID;
    public uint type;      // 1, 10 or 50 times
}

public sealed class Response15203 : Message
{
    public uint canFree;
    public ItemRecord[] itemList;
}

/// <summary>Exchanges what the money tree gave.</summary>
public sealed class Request15205 : Message { public uint activityID, id, times; }

public sealed class Response15205 : Message
{
    public ItemRecord[] itemList;
    public uint id, times;
}

/// <summary>The shake boxes.</summary>
public sealed class Request13801 : Message;

public sealed class Response13801 : Message
{
    public uint canShake;       // 2 when it may be done now
    public uint[] boxList;      // their colours
    public uint lastShakeTime;
}

/// <summary>Opens a shake box.</summary>
public sealed class Request13803 : Message { public uint color; }

public sealed class Response13803 : Message
{
    public uint doublePrize;
    public ItemRecord[] itemList;
}
