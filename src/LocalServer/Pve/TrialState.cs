using System.Text.Json.Serialization;

namespace Bannerhall.LocalServer;

/// <summary>A player's runs through the trial grounds: nobody recovers from floor to floor.</summary>
public sealed class TrialState
{
    /// <summary>Today.</summary>
    public uint Runs { get; set; }
    public uint Bought { get; set; }

    /// <summary>The highest floor ever beaten, counted through all chapters.</summary>
    public int Best { get; set; }

    public bool IsRunning { get; set; }

    /// <summary>The floor to be fought, or the last one beaten while a box waits.</summary>
    public int Stage { get; set; }
    public bool HasBox { get; set; }
    public bool IsDone { get; set; }
    public bool IsSwept { get; set; }
    public uint Recoveries { get; set; }
    public Dictionary<uint, TrialHero> Heroes { get; set; } = [];

    /// <summary>Health and rage left to the robots of this floor.</summary>
    public Dictionary<uint, (uint Health, uint Rage)> Robots { get; set; } = [];

    [JsonIgnore] public IEnumerable<TrialHero> InOrder => Heroes.Values.OrderBy(static hero => hero.Place);
}

public sealed class TrialHero
{
    public uint Id { get; set; }
    public uint Place { get; set; }
    public bool IsFallen { get; set; }

    /// <summary>In percent.</summary>
    public uint Health { get; set; } = 100;
    public uint Rage { get; set; }
}

partial class Player
{
    public TrialState Trial { get; set; } = new();
}
