namespace Bannerhall.Game;

/// <summary>The cross-server boss's state has changed.</summary>
public sealed class Response16030 : Message
{
    public uint state;
    public uint time;      // seconds it lasts
}

/// <summary>Enters the scene of the cross-server boss. Health travels in two parts, the second in hundreds of millions.</summary>
public sealed class Request16031 : Message
{
    public uint heroID;
    public string name;
    public uint title, unionID;
}

public sealed class Response16031 : Message
{
    public uint bossID, bossLv, bossHp, cdTime, clearCD, inspireSelf, inspireUnion;
    public string roleIndex;
    public uint hpBillion;
}

/// <summary>The cross-server boss's health has changed.</summary>
public sealed class Response16032 : Message { public uint bossID, bossLv, bossHp, hpBillion; }

/// <summary>The players in the scene of the cross-server boss.</summary>
public sealed class Request16033 : Message;

public sealed class Response16033 : Message
{
    public PlayerData[] playerList;

    public sealed class PlayerData
    {
        public uint index;
        public string name;
        public uint heroID, title, roleID;
    }
}

/// <summary>Players by damage to the cross-server boss, in hundreds of millions.</summary>
public sealed class Request16035 : Message;

public sealed class Response16035 : Message
{
    public uint myRank;
    public string myName, myScore;
    public PlayerData[] roleList;

    public sealed class PlayerData
    {
        public uint rank;
        public string name, score;
    }
}

/// <summary>Alliances by damage to the cross-server boss, in hundreds of millions.</summary>
public sealed class Request16037 : Message { public uint unionID; }

public sealed class Response16037 : Message
{
    public uint myUnionRank;
    public string myUnionName, myUnionScore;
    public UnionData[] unionList;

    public sealed class UnionData
    {
        public uint unionRank;
        public string unionName, unionScore;
    }
}

/// <summary>Ends the wait before the next fight against the cross-server boss.</summary>
public sealed class Request16039 : Message;
public sealed class Response16039 : Message { public uint clearCD; }

/// <summary>Inspires the player against the cross-server boss.</summary>
public sealed class Request16041 : Message;
public sealed class Response16041 : Message { public uint inspireSelf; }

/// <summary>Inspires the alliance against the cross-server boss.</summary>
public sealed class Request16043 : Message;
public sealed class Response16043 : Message { public uint inspireUnion; }

/// <summary>A member has inspired the alliance against the cross-server boss.</summary>
public sealed class Response16044 : Message
{
    public string name;
    public uint inspireUnion;
}

/// <summary>Leaves the scene of the cross-server boss.</summary>
public sealed class Request16045 : Message;

/// <summary>The cross-server boss was killed.</summary>
public sealed class Response16046 : Message
{
    public uint roleId;
    public string roleName, union;
}
