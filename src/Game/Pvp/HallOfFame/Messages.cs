namespace Bannerhall.Game;

/// <summary>The masters of the hall of fame.</summary>
public sealed class Request14401 : Message;
public sealed class Response14401 : FameMastersRecord;

/// <summary>The masters of the hall of fame have changed.</summary>
public sealed class Push14402 : FameMastersRecord;

public class FameMastersRecord : Message
{
    public uint times;      // challenges used
    public Master[] masters;

    public sealed class Master
    {
        public uint grade;      // 1 to 7
        public uint roleID, level;
        public string name;
        public uint roleLv, heroID, defeat, rank;
        public FameGrowthRecord added;
        public FameItemRecord[] items;
    }
}

/// <summary>What a master has gathered on each attribute.</summary>
public sealed class FameGrowthRecord { public uint attack, hp, phy_def, mag_def; }

public sealed class FameItemRecord { public uint itemID, level; }

/// <summary>The items for fights against the masters.</summary>
public sealed class Request14403 : Message;
public sealed class Response14403 : FameItemsRecord;

/// <summary>The items for fights against the masters have changed.</summary>
public sealed class Push14404 : FameItemsRecord;

public class FameItemsRecord : Message
{
    public FameItemRecord[] items;
    public FameItemRecord[] equipItems;      // those taken into fights
}

/// <summary>Raises an item for fights against the masters.</summary>
public sealed class Request14405 : Message { public uint itemID; }
public sealed class Response14405 : Message;

/// <summary>A master of the hall of fame has gone up a level.</summary>
public sealed class Push14406 : Message
{
    public uint grade, level;
    public FameGrowthRecord added;
}

/// <summary>Chooses the items for fights against the masters.</summary>
public sealed class Request14407 : Message { public int[] itemIDs; }
public sealed class Response14407 : Message;

/// <summary>Clears a master at once.</summary>
public sealed class Request14409 : Message { public uint grade; }
public sealed class Response14409 : Message { public ItemRecord[] items; }

/// <summary>Takes the rewards of the last fight won against a master.</summary>
public sealed class Request14411 : Message;
public sealed class Response14411 : Message;

/// <summary>Draws the fourth reward of the last fight won against a master again, for gold.</summary>
public sealed class Request14413 : Message;
public sealed class Response14413 : Message { public uint itemID, itemNum, NeedGold; }
