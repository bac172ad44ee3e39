namespace Bannerhall.Game;

/// <summary>What can still be bought of something.</summary>
public class GoodRecord
{
    /// <summary>What is left of something that may be bought any number of times.</summary>
    public const int Unlimited = -1;

    public uint goodID, canShop;
    public int leftTimes;
}

/// <summary>What a shop sells.</summary>
public sealed class Request12051 : Message { public uint shopType; }
public sealed class Response12051 : ShopRecord;

/// <summary>Pays for other goods in a shop.</summary>
public sealed class Request12055 : Message { public uint shopType; }
public sealed class Response12055 : ShopRecord;

public class ShopRecord : Message
{
    public uint groupID;
    public uint refreshNum;      // paid refreshes
    public uint leftTime;        // seconds until the next free one
    public GoodRecord[] goodList;
}

/// <summary>The mystery shop has opened or closed.</summary>
public sealed class Push12052 : Message
{
    public uint leftTime;      // seconds, 0 when closed
}

/// <summary>Buys in a shop.</summary>
public sealed class Request12053 : Message { public uint groupID, goodID, goodNum; }
public sealed class Response12053 : Message { public GoodRecord goodInfo; }

/// <summary>Buys stamina or energy.</summary>
public sealed class Request12057 : Message { public uint goodID; }
public sealed class Response12057 : Message { public GoodRecord goodInfo; }

/// <summary>Exchanges in a shop.</summary>
public sealed class Request12059 : Message { public uint goodID, shopType; }
public sealed class Response12059 : Message { public int leftTimes; }

/// <summary>Exchanges gold for copper.</summary>
public sealed class Request12061 : Message { public uint goodID, goodNum; }

public sealed class Response12061 : Message
{
    public GoodInfo goodInfo;

    public sealed class GoodInfo : GoodRecord { public int crits, coppers, shopNum, critTimes; }
}

/// <summary>Sells one kind of item.</summary>
public sealed class Request12067 : Message { public uint itemID, itemNum; }
public sealed class Response12067 : Message { public uint sumPrize; }

/// <summary>Sells several kinds of items.</summary>
public sealed class Request12069 : Message { public ItemRecord[] itemList; }
public sealed class Response12069 : Message { public uint sumPrize; }
