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
    // What progress and invited say. Any other progress is a boss that got away.
    public const uint Alive = 1, Killed = 2, MayInvite = 1, HasInvited = 2;

    public string bossID;
    public uint type;
    public uint progress;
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
