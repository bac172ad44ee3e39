namespace Bannerhall.Game;

/// <summary>Who holds a treasure chip.</summary>
public sealed class Request11051 : Message { public uint itemID; }

public sealed class Response11051 : Message
{
    public Role[] role;
    public uint[] robot;      // rows of the robot table

    public sealed class Role
    {
        public uint roleID;
        public string roleName;
        public uint roleLv;
        public Hero[] heroList;
    }

    public sealed class Hero { public uint heroID, level, starLevel, evolveLevel, location; }
}

/// <summary>Somebody has robbed the player of a treasure chip.</summary>
public sealed class Push11052 : Message { public SnatchLogRecord[] logList; }

public sealed class SnatchLogRecord
{
    public uint robberID;
    public string robberName;
    public uint itemID;
    public uint time;      // seconds since then
}

/// <summary>Robs a robot of a treasure chip.</summary>
public sealed class Request11053 : Message { public uint itemID, type, isGuide; }
public sealed class Response11053 : SnatchedRecord;

/// <summary>Goes to rob a player of a treasure chip.</summary>
public sealed class Request11055 : Message { public uint itemID, victimID; }
public sealed class Response11055 : Message;

/// <summary>Reports how the battle for a treasure chip ended.</summary>
public sealed class Request11057 : Message { public uint isWin; }
public sealed class Response11057 : SnatchedRecord;

public class SnatchedRecord : Message
{
    public uint copper, exp;
    public ItemRecord chip;      // null when there was none
    public ItemRecord[] itemList;
}

/// <summary>Uses an item that keeps robbers away.</summary>
public sealed class Request11059 : Message
{
    public uint type;      // 1 for one hour, 2 for eight
}

public sealed class Response11059 : Message;

/// <summary>Who has robbed the player of treasure chips.</summary>
public sealed class Request11061 : Message;
public sealed class Response11061 : Message { public SnatchLogRecord[] logList; }

/// <summary>Buys an item that keeps robbers away.</summary>
public sealed class Request11063 : Message
{
    public uint type;      // 1 for one hour, 2 for eight
}

public sealed class Response11063 : Message;
