namespace Bannerhall.Game;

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
    /// <summary>The state while a reached step waits to be claimed.</summary>
    public const int Waiting = 1;

    /// <summary>The last step of a kind, and the highest level of them all.</summary>
    public const int HighestLevel = 200;

    public uint Type, ScoreNow, ScoreLv;
    public uint state;
}

/// <summary>Claims an achievement.</summary>
public sealed class Request15703 : Message { public uint Type; }
public sealed class Response15703 : Message { public uint NowExp; }

/// <summary>Raises the level of all achievements.</summary>
public sealed class Request15705 : Message;
public sealed class Response15705 : Message { public uint NowLv, NowExp, Power; }

/// <summary>What they add to the player's power.</summary>
public sealed class Push15706 : Message { public uint Power; }
