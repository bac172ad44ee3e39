namespace Bannerhall.Game;

/// <summary>The carts between servers.</summary>
public sealed class Request16010 : Message;
public sealed class Response16010 : Message { public CrossCartRecord[] cartList; }

/// <summary>A cart between servers has changed.</summary>
public sealed class Push16014 : CrossCartRecord;

/// <summary>The cart of a player.</summary>
public sealed class Request16015 : Message { public string roleIndex; }
public sealed class Response16015 : CrossCartRecord;

/// <summary>The cart of a player to take revenge on.</summary>
public sealed class Request16017 : Message { public string roleIndex; }
public sealed class Response16017 : CrossCartRecord;

/// <summary>A cart between servers. What a message leaves out stays 0 or null.</summary>
public class CrossCartRecord : Message
{
    public string cartID;
    public uint serverID;
    public string roleIndex, ownerName;
    public uint level, power, endTime, isFoe, isOwner, robbedTimes, doubleIncome, unionID;
    public ItemRecord[] robbedGoods;
}

/// <summary>Draws the level of the next cart between servers.</summary>
public sealed class Request16011 : Message
{
    public uint isTenRefresh;      // 1 pays for it
}

public sealed class Response16011 : Message { public uint level; }

/// <summary>Sends a cart between servers.</summary>
public sealed class Request16012 : Message;
public sealed class Response16012 : Message;

/// <summary>The next cart between servers, and tries left and bought.</summary>
public sealed class Push16013 : Message
{
    public uint level, escortTimes, buyEscortTimes, robTimes, buyRobTimes, revengeTimes, buyRevengeTimes, helpRevengeTimes;
}

/// <summary>Asks the alliance for revenge on a robber.</summary>
public sealed class Request16019 : Message { public string roleIndex, cartID; }
public sealed class Response16019 : Message;

/// <summary>Who has robbed the player's carts between servers.</summary>
public sealed class Request16021 : Message;

public sealed class Response16021 : Message
{
    public robLog[] robLogList;

    public sealed class robLog
    {
        public string cartID, roleIndex, name, icon;
        public uint vip, time, roleID, isRevenge, isHelp;
    }
}

/// <summary>Buys tries for carts between servers.</summary>
public sealed class Request16023 : Message
{
    /// <summary>What is bought; on a new day nothing is, and the tries are told.</summary>
    public const uint NewDay = 0, Carts = 1, Robberies = 2, Revenges = 3;

    public uint type;
}

public sealed class Response16023 : Message;

/// <summary>Helps a member with a revenge.</summary>
public sealed class Request16029 : Message { public string roleIndex; }
public sealed class Response16029 : Message;
