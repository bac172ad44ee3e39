namespace Bannerhall.Game;

/// <summary>The tasks.</summary>
public sealed class Request10901 : Message;
public sealed class Response10901 : Message { public MissionRecord[] missionList; }

/// <summary>Tasks have changed.</summary>
public sealed class Push10902 : Message { public MissionRecord[] missionList; }

public sealed class MissionRecord
{
    /// <summary>Its states.</summary>
    public const uint Hidden = 0, Running = 1, Completed = 2, Claimed = 3;

    public uint missionID, kind, count, state;
}

/// <summary>Claims a task.</summary>
public sealed class Request10903 : Message { public uint missionID, kind; }
public sealed class Response10903 : Message;

/// <summary>Opens a chest of the day's activeness.</summary>
public sealed class Request10905 : Message
{
    public uint relationID;      // 1 to 5
}

public sealed class Response10905 : Message;

/// <summary>Claims several tasks.</summary>
public sealed class Request10907 : Message
{
    public uint[] missionIDs;
    public uint kind;
}

public sealed class Response10907 : Message
{
    public MissionRecord[] finishedMissions, newMissions;
    public ItemRecord[] itemList;
    public Prop properties;

    public sealed class Prop { public uint copper, energy, vigour, gold, activeness; }
}
