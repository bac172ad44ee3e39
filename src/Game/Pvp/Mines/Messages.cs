namespace Bannerhall.Game;

/// <summary>The mine contest and its areas.</summary>
public sealed class Request15101 : Message;

public sealed class Response15101 : Message
{
    public uint startAt, endAt, available, rank;
    public uint[] manors, serverIDs;
    public Area[] areas;

    public sealed class Area
    {
        public uint areaID, location, unionID;
        public string unionName;
        public uint serverID;
    }
}

/// <summary>The areas of the mine contest to fight for.</summary>
public sealed class Request15103 : Message;

public sealed class Response15103 : Message
{
    public uint startAt, endAt;
    public MineAreaRecord[] areas;
}

public sealed class MineAreaRecord
{
    public uint areaID, location, unionID;
    public string unionName;
    public uint status;      // 1 may be entered
    public uint serverID;
}

/// <summary>Enters an area of the mine contest.</summary>
public sealed class Request15105 : Message { public uint area; }

public sealed class Response15105 : Message
{
    public uint areaID, location, buff;
    public uint canFightAt;      // seconds from now
    public string leadUnionName;
    public uint leadUnionPer, unionRank, unionPer, time, buffCost, addBuff;
    public MineSeatRecord[] units;
}

public class MineSeatRecord
{
    /// <summary>Its status.</summary>
    public const uint Empty = 1, Held = 2, Deserted = 3, Protected = 4;

    public uint unitID, location, status, remain;
    public uint hp;      // percent
    public uint roleID;
    public uint fightTime;      // milliseconds until it may be attacked
    public string roleName;
    public uint serverID;
    public string unionName;
    public uint power, buff;
    public LeaderRecord leader;
    public uint unionID;
}

/// <summary>The seats of a mine area have changed.</summary>
public sealed class Push15102 : Message
{
    public uint areaID, location;
    public string leadUnionName;
    public uint leadUnionPer, unionRank, unionPer;
    public MineSeatRecord[] units;
}

/// <summary>Seats of a mine area were attacked.</summary>
public sealed class Push15104 : Message
{
    public uint areaID, location;
    public Unit[] units;

    public sealed class Unit : MineSeatRecord { public Fight fightInfo; }

    public sealed class Fight
    {
        public string name;
        public uint serverID, lossHp;
    }
}

/// <summary>A mine area has closed.</summary>
public sealed class Push15106 : Message
{
    public uint areaLocation;
    public string unionName;
}

/// <summary>The mine contest has ended.</summary>
public sealed class Push15108 : Message { public uint code; }

/// <summary>When the next mine contest begins.</summary>
public sealed class Push15110 : Message { public uint startAt; }

/// <summary>Leaves the mine contest.</summary>
public sealed class Request15107 : Message;
public sealed class Response15107 : Message;

/// <summary>Leaves an area of the mine contest.</summary>
public sealed class Request15109 : Message { public uint area; }
public sealed class Response15109 : Message { public MineAreaRecord[] areas; }

/// <summary>Attacks a seat of a mine area.</summary>
public sealed class Request15111 : Message { public uint areaLocation, unitLocation; }

public sealed class Response15111 : Message
{
    public uint isWin;
    public uint lossHp;      // percent
    public uint occupied;
    public uint canFightAt;      // seconds from now
    public uint pvp;
}

/// <summary>Buys a buff for the mine contest.</summary>
public sealed class Request15113 : Message;
public sealed class Response15113 : Message { public uint buff, buffCost, addBuff; }

/// <summary>Alliances in the mine contest.</summary>
public sealed class Request15115 : Message;

public sealed class Response15115 : Message
{
    public uint rank;
    public Union[] units;

    public sealed class Union
    {
        public uint unionID, serverID;
        public string unionName, masterName;
        public uint unionPower, unionLv, rank, score;
        public string banner;
    }
}

/// <summary>Players in the mine contest.</summary>
public sealed class Request15117 : Message;

public sealed class Response15117 : Message
{
    public uint rank;
    public Role[] roleList;

    public sealed class Role
    {
        public uint roleID, serverID, power, score, rank;
        public string name, unionName;
    }
}
