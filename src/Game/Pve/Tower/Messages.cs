namespace Bannerhall.Game;

/// <summary>The tower's current page.</summary>
public sealed class Request12001 : Message;
public sealed class Response12001 : TowerPageRecord { public uint rewarded; }

/// <summary>The tower's current page has changed.</summary>
public sealed class Push12006 : TowerPageRecord;

public class TowerPageRecord : Message
{
    public uint mapId, isBuyBuff, mapStar, isXing, historyStar, presentStar;
    public GroupData[] groupData;

    public sealed class GroupData
    {
        public uint groupID, customID, star;
        public Level level;
    }

    public sealed class Level { public uint low, middle, high; }
}

/// <summary>The tower's stars, resets and bought buffs.</summary>
public sealed class Push12002 : Message
{
    public BuffData[] buffData;
    public uint resetCount, star, historyStar, presentStar, sweepBuffTimes, pentacleBoxFlag;

    public sealed class BuffData { public uint buffID, count; }
}

/// <summary>Enters a floor of the tower.</summary>
public sealed class Request12003 : Message
{
    public uint difficulty;      // 1 to 3
    public uint mapID, groupID;
}

public sealed class Response12003 : Message { public uint fubenId; }

/// <summary>Sweeps a page of the tower.</summary>
public sealed class Request12005 : Message { public uint mapID; }

public sealed class Response12005 : Message
{
    public Reward[] rewardList;
    public uint addStar;

    public sealed class Reward { public uint groupID, customID, addCopper, addHonor, crit; }
}

/// <summary>Buys one of the tower's buffs.</summary>
public sealed class Request12007 : Message { public uint buffId; }
public sealed class Response12007 : Message { public uint buffId; }

/// <summary>The tower's buffs on offer.</summary>
public sealed class Request12009 : Message;

public sealed class Response12009 : Message
{
    public BuffData[] buffData;

    public sealed class BuffData { public uint buffID, buffCount; }
}

/// <summary>Opens a hidden box of the tower that was bought.</summary>
public sealed class Request12011 : Message;
public sealed class Response12011 : Message { public ItemRecord[] rewardData; }

/// <summary>Reports how a battle in the tower ended.</summary>
public sealed class Request12013 : Message { public uint isWin, star; }
public sealed class Response12013 : Message { public uint addCopper, addHonor, crit, addStar; }

/// <summary>Starts the climb of the tower anew.</summary>
public sealed class Request12015 : Message;
public sealed class Response12015 : Message;

/// <summary>Opens the box of a tower page.</summary>
public sealed class Request12017 : Message;
public sealed class Response12017 : Message { public ItemRecord[] rewardData; }

/// <summary>Buys buffs while climbing the tower.</summary>
public sealed class Request12019 : Message { public uint[] buffIDs; }
public sealed class Response12019 : Message;

/// <summary>Sweeps a floor of the tower.</summary>
public sealed class Request12021 : Message
{
    public uint groupID;
    public uint level;      // 1 to 3
}

public sealed class Response12021 : Message { public uint addCopper, addHonor, crit, addStar; }

/// <summary>Never sent.</summary>
public sealed class Request12023 : Message;

public sealed class Response12023 : Message
{
    public ItemRecord[] itemList;
    public TowerCritRecord crits;
}

public sealed class Push12004 : Message { public ItemRecord[] rewardData; }

/// <summary>Buys buffs after a sweep of the tower.</summary>
public sealed class Request12025 : Message { public uint[] buffIDs; }
public sealed class Response12025 : Message;

/// <summary>Claims a pentacle box of the tower.</summary>
public sealed class Request12027 : Message
{
    public uint level;      // from 1
}

public sealed class Response12027 : Message { public ItemRecord[] itemList; }

/// <summary>Sweeps all of the tower that can be swept.</summary>
public sealed class Request12029 : Message;

public sealed class Response12029 : Message
{
    public ItemRecord[] itemList;
    public TowerCritRecord crits;
}

public sealed class TowerCritRecord { public uint small, large, super; }

/// <summary>Lets the server choose the tower's other buffs.</summary>
public sealed class Request12031 : Message
{
    public uint isSweep;
    public uint[] buffIDs;      // chosen so far
}

public sealed class Response12031 : Message;
