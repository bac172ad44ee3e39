using System.Text.Json.Serialization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>A hero that a player owns.</summary>
public sealed class OwnedHero
{
    public uint Id { get; set; }
    public uint Level { get; set; } = 1;
    public uint Exp { get; set; }
    public uint Stars { get; set; }
    public uint Evolved { get; set; } = 1;
    public uint Advanced { get; set; }

    /// <summary>The martial soul: its level and what has gathered for the next.</summary>
    public uint Soul { get; set; }
    public uint SoulValue { get; set; }

    /// <summary>What it has taken so far; comes back when the hero begins anew.</summary>
    public uint SoulSpent { get; set; }
    public long SoulDay { get; set; }

    public uint Rank { get; set; } = 1;
    public uint RankLevel { get; set; }

    /// <summary>Levels of skills; those that were never raised are at 1.</summary>
    public Dictionary<uint, uint> Skills { get; set; } = [];
    public Dictionary<uint, uint> BattleSouls { get; set; } = [];

    public DivineWeapon Weapon { get; set; } = new();

    /// <summary>What training has brought: attack, body, mind, health.</summary>
    public int[] Trained { get; set; } = new int[4];
    public uint TimesTrained { get; set; }

    /// <summary>Results that wait for the player to choose.</summary>
    public int[][] Results { get; set; } = [];

    /// <summary>As last worked out.</summary>
    [JsonIgnore] internal AttRecord Attributes { get; set; } = new();
    public uint Power { get; set; }

    /// <summary>All that the client heard of him last; null before it has asked.</summary>
    [JsonIgnore] internal string? Told { get; set; }
}
