namespace Bannerhall.Game;

/// <summary>Invites the friends to a boss.</summary>
public sealed class Request12501 : Message { public string bossID; }
public sealed class Response12501 : Message;

/// <summary>Bosses have come or changed.</summary>
public sealed class Push12502 : Message
{
    public uint rewardTimes;
    public BossRecord[] bossList;
}

/// <summary>The bosses in reach.</summary>
public sealed class Request12505 : Message;

public sealed class Response12505 : Message
{
    public uint rewardTimes;
    public BossRecord[] bossList;
}

public sealed class BossRecord
{
    public string bossID;
    public uint type;
    public uint progress;      // 1 alive, 2 its reward waits
    public uint isOwner, invited, lv, hp, monsterID;
    public uint survivalTime;      // seconds left
    public uint templateID;
}

/// <summary>Claims the reward of a killed boss.</summary>
public sealed class Request12503 : Message { public string bossID; }

public sealed class Response12503 : Message
{
    public uint rewardTimes;
    public ItemRecord[] itemList;
}

/// <summary>A boss was found.</summary>
public sealed class Push12504 : Message { public string bossID; }

/// <summary>A boss is gone.</summary>
public sealed class Push12506 : Message { public string bossID; }

/// <summary>A boss was killed.</summary>
public sealed class Push12508 : Message { public string bossID; }

/// <summary>Sweeps a boss.</summary>
public sealed class Request12507 : Message { public string bossID; }
public sealed class Response12507 : Message { public uint exp, damage, lastHp; }

/// <summary>Claims the box for so many kills.</summary>
public sealed class Request12509 : Message
{
    public uint index;      // the number of kills
}

public sealed class Response12509 : Message;

/// <summary>The player's kills.</summary>
public sealed class Push12510 : Message
{
    public uint killedNum;
    public uint[] progressBoxes;
}

/// <summary>The devils of the devil challenge.</summary>
public sealed class Request15804 : Message;

public sealed class Response15804 : Message
{
    public DevilUnit[] devilUnitList;
    public uint challengeNum, challengeNumTime;

    public sealed class DevilUnit
    {
        public uint id;
        public uint type;      // 0 free, 1 in a fight, 2 killed, 3 not open yet
        public string otherPlayerName;
        public uint lastTime;
    }
}

/// <summary>Refills the attempts at devils.</summary>
public sealed class Request15805 : Message;
public sealed class Response15805 : Message { public uint num, time; }

/// <summary>Asks whether a devil is free to fight.</summary>
public sealed class Request15806 : Message { public uint bossID; }

public sealed class Response15806 : Message
{
    public uint type;      // 0 when it is
}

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
