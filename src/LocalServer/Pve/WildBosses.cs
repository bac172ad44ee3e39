namespace Bannerhall.LocalServer;

/// <summary>A boss that somebody has found. All who know of it fight the same health.</summary>
public sealed class WildBoss
{
    public string Id { get; set; } = "";

    /// <summary>Its row in the table of bosses.</summary>
    public int Row { get; set; }
    public uint Level { get; set; }
    public uint Health { get; set; }
    public long Until { get; set; }
    public uint Finder { get; set; }
    public bool IsShared { get; set; }

    /// <summary>Who knows of it.</summary>
    public HashSet<uint> Hunters { get; set; } = [];

    /// <summary>What everybody has done to it.</summary>
    public Dictionary<uint, uint> Damage { get; set; } = [];

    /// <summary>Who struck the last blow; 0 while it lives.</summary>
    public uint Killer { get; set; }
    public HashSet<uint> Rewarded { get; set; } = [];

    public bool IsAlive => Killer == 0;
}

/// <summary>All bosses that are about.</summary>
public sealed class WildBosses
{
    public uint LastId { get; set; }
    public List<WildBoss> All { get; set; } = [];
}

public sealed class BossHunt
{
    public uint Kills { get; set; }

    /// <summary>Rewards claimed on a day, and on which: its beginning.</summary>
    public uint Rewards { get; set; }
    public long Day { get; set; }

    /// <summary>What the last fight did: a sweep does about the same.</summary>
    public uint LastDamage { get; set; }

    /// <summary>The one that the player fights or has fought last.</summary>
    public string Boss { get; set; } = "";
}

partial class Player
{
    public BossHunt Hunt { get; set; } = new();
}
