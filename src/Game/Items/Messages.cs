namespace Bannerhall.Game;

/// <summary>So many of an item.</summary>
public sealed class ItemRecord { public uint itemID, itemNum; }

/// <summary>Uses an item.</summary>
public sealed class Request10005 : Message { public uint itemID, num; }
public sealed class Response10005 : Message;

/// <summary>Counts of items have changed.</summary>
public sealed class Push10006 : Message
{
    public Item[] items;

    public sealed class Item
    {
        public uint itemID;
        public uint num;      // how many there are now
    }
}

/// <summary>Opens boxes.</summary>
public sealed class Request10019 : Message
{
    public uint itemID, num;
    public Opt optParams;

    public sealed class Opt
    {
        public object[] selects;      // the reward chosen, from 1
    }
}

public sealed class Response10019 : Message { public ItemRecord[] itemList; }

/// <summary>Exchanges items by a row of the exchange table.</summary>
public sealed class Request10029 : Message
{
    public uint exchangeID, exchangeNum;
    public uint way;      // 1 composes a treasure on the snatching screen
}

public sealed class Response10029 : Message { public string equipID; }

/// <summary>Never sent.</summary>
public sealed class Request10045 : Message;

public sealed class Response10045 : Message
{
    public uint times;
    public int timeSec;
}
