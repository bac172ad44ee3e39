namespace Bannerhall.Game;

/// <summary>The tasks.</summary>
public sealed class Request10901 : Message;
public sealed class Response10901 : Message { public MissionRecord[] missionList; }

/// <summary>Tasks have changed.</summary>
public sealed class Push10902 : Message { public MissionRecord[] missionList; }

public sealed class MissionRecord { public uint missionID, kind, count, state; }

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

/// <summary>The achievements.</summary>
public sealed class Request15701 : Message;

public sealed class Response15701 : Message
{
    public uint NowLv, NowExp, Power;
    public AchievementRecord[] data;
}

/// <summary>Achievements have changed.</summary>
public sealed class Push15702 : Message { public AchievementRecord[] data; }

public sealed class AchievementRecord
{
    public uint Type, ScoreNow, ScoreLv;
    public uint state;      // 1 while its reward waits
}

/// <summary>Claims an achievement.</summary>
public sealed class Request15703 : Message { public uint Type; }
public sealed class Response15703 : Message { public uint NowExp; }

/// <summary>Raises the level of all achievements.</summary>
public sealed class Request15705 : Message;
public sealed class Response15705 : Message { public uint NowLv, NowExp, Power; }

/// <summary>What they add to the player's power.</summary>
public sealed class Push15706 : Message { public uint Power; }

/// <summary>The titles, or wears one or takes it off.</summary>
public sealed class Request15802 : Message
{
    public uint titleType;      // 0 only asks, 1 wears, 2 takes off
    public uint titleId;
}

public sealed class Response15802 : Message
{
    public Title[] titleList;
    public uint myTitleId;

    public sealed class Title { public uint id, haveType, useType, endTime; }
}
