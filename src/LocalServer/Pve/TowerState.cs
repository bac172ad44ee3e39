using System.Text.Json.Serialization;

namespace Bannerhall.LocalServer;

/// <summary>How far a player has come in the tower, in this climb and ever.</summary>
public sealed class TowerState
{
    /// <summary>The page being climbed.</summary>
    public int Page { get; set; } = 1;

    /// <summary>Stars won on the floors of this page.</summary>
    public Dictionary<uint, FloorRecord> Floors { get; set; } = [];

    /// <summary>The most stars ever won on a floor, for each of its three difficulties.</summary>
    public Dictionary<uint, uint[]> Best { get; set; } = [];
    public Dictionary<uint, uint> Buffs { get; set; } = [];

    /// <summary>What can be bought now; empty until it is asked for.</summary>
    public uint[] Offer { get; set; } = [];
    public bool HasChosenBuffs { get; set; }
    public bool HasOpenedBox { get; set; }

    /// <summary>Hidden boxes bought on this page.</summary>
    public int HiddenBoxes { get; set; }

    /// <summary>Choices of buffs that a sweep has passed by.</summary>
    public uint ChoicesLeft { get; set; }

    /// <summary>Stars to spend, stars of this climb, and the most of any climb.</summary>
    public uint Stars { get; set; }
    public uint StarsOfClimb { get; set; }
    public uint MostStars { get; set; }
    public uint PentacleBoxes { get; set; }

    /// <summary>Resets made today.</summary>
    public uint Resets { get; set; }

    /// <summary>The floor and difficulty that the player was let into.</summary>
    [JsonIgnore] internal (uint Floor, int Difficulty) Entered { get; set; }

    public void Win(uint floor, uint stage, int difficulty, uint stars, uint factor)
    {
        Floors[floor] = new FloorRecord { Stage = stage, Stars = stars };
        var best = Best.TryGetValue(floor, out var known) ? known : Best[floor] = new uint[3];
        best[difficulty - 1] = Math.Max(best[difficulty - 1], stars);
        Stars += stars * factor;
        StarsOfClimb += stars * factor;
        MostStars = Math.Max(MostStars, StarsOfClimb);
    }

    public void GoTo(int page)
    {
        Page = page;
        Floors.Clear();
        Offer = [];
        HasChosenBuffs = HasOpenedBox = false;
        HiddenBoxes = 0;
    }

    public void StartAnew()
    {
        GoTo(1);
        Buffs.Clear();
        Stars = StarsOfClimb = ChoicesLeft = 0;
    }
}

public sealed class FloorRecord
{
    public uint Stage { get; set; }
    public uint Stars { get; set; }
}

partial class Player
{
    public TowerState Tower { get; set; } = new();
}
