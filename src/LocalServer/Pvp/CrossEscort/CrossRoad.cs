namespace Bannerhall.LocalServer;

/// <summary>All carts that travel between servers.</summary>
public sealed class CrossRoad : CartRoad<CrossCart>;

public sealed class CrossCart : RoadCart
{
    public uint Level { get; set; }
}

public sealed class CrossEscortState
{
    /// <summary>The level of the next cart.</summary>
    public uint Level { get; set; } = 1;

    /// <summary>Tries left.</summary>
    public uint Carts { get; set; }
    public uint Robberies { get; set; }
    public uint Revenges { get; set; }
    public uint Helps { get; set; }

    /// <summary>Tries bought today.</summary>
    public uint CartsBought { get; set; }
    public uint RobberiesBought { get; set; }
    public uint RevengesBought { get; set; }

    /// <summary>The latest first.</summary>
    public List<CrossRobbery> Log { get; set; } = [];

    /// <summary>The cart that the player fights for, or the robber he has found.</summary>
    public string? Cart { get; set; }
    public uint Robber { get; set; }
}

/// <summary>A cart of the player's was robbed.</summary>
public sealed class CrossRobbery
{
    public string Cart { get; set; } = "";
    public uint Level { get; set; }
    public uint Robber { get; set; }
    public long At { get; set; }
    public bool IsAvenged { get; set; }
    public bool IsHelpAsked { get; set; }

    /// <summary>When a friend has found the robber, after a call for help.</summary>
    public long HelpedAt { get; set; }
}

partial class Player
{
    public CrossEscortState CrossEscort { get; set; } = new();
}
