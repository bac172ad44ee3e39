using Bannerhall.Game;

namespace Bannerhall.LocalServer;

public sealed class ArenaState
{
    /// <summary>0 before the first visit.</summary>
    public uint BestRank { get; set; }

    /// <summary>Of today.</summary>
    public uint Points { get; set; }
    public uint Fights { get; set; }
    public HashSet<uint> Claimed { get; set; } = [];

    /// <summary>Whom the client was offered last.</summary>
    public List<uint> Rivals { get; set; } = [];

    /// <summary>The fight that goes on; 0 for none.</summary>
    public uint Rival { get; set; }
    public long FightingSince { get; set; }

    /// <summary>The recording of that fight, once it has come.</summary>
    public string Video { get; set; } = "";

    /// <summary>A victory whose box has not been opened.</summary>
    public bool HasBox { get; set; }

    /// <summary>When the next robot comes to try its luck.</summary>
    public long AttackedAt { get; set; }

    /// <summary>The reward for the place of the last day, until the client has been told.</summary>
    public Response10801.dayRankInfo? DayReward { get; set; }

    /// <summary>Somebody has fought the player while he was away, and he hasn't been told.</summary>
    public bool HasNews { get; set; }

    /// <summary>The latest first.</summary>
    public List<ArenaFight> Log { get; set; } = [];
}

/// <summary>A fight as one of the two remembers it.</summary>
public sealed class ArenaFight
{
    public bool IsWon { get; set; }
    public uint Rival { get; set; }

    /// <summary>Places won or lost.</summary>
    public uint Places { get; set; }
    public long At { get; set; }
    public string Video { get; set; } = "";
}

partial class Player
{
    const int MostFights = 40;

    public ArenaState Arena { get; set; } = new();

    public void Remember(ArenaFight fight)
    {
        Arena.Log.Insert(0, fight);
        if (Arena.Log.Count > MostFights) Arena.Log.RemoveAt(MostFights);
    }
}
