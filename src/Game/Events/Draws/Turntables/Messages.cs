namespace Bannerhall.Game;

/// <summary>The raiders' turntable.</summary>
public sealed class Request12677 : Message { public uint activityID; }

public sealed class Response12677 : Message
{
    public uint canFree, lucky;
    public TurntableSlotRecord[] items;
}

/// <summary>Spins the raiders' turntable.</summary>
public sealed class Request12679 : Message
{
    /// <summary>Its type. Of ten spins each may be seen, or only what they bring.</summary>
    public const uint Free = 0, One = 1, OneOfTen = 2, Ten = 3;

    public uint type, activityID, isFree;
}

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
        public const int CanBeClaimed = 1, Claimed = 2;

        public int id, state;
    }
}

/// <summary>Claims a box of the discount turntable.</summary>
public sealed class Request30103 : Message { public int id, activityID; }
public sealed class Response30103 : Message { public ItemRecord[] itemList; }
