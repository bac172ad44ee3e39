using System.Text.Json.Serialization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>The war of this week, for everybody. Who holds an office takes part.</summary>
public sealed class CityWarBook
{
    public long Week { get; set; }

    /// <summary>Where people were sent, or went, by their own choice or their king's; 0 for nowhere.</summary>
    public Dictionary<uint, uint> Cities { get; set; } = [];

    /// <summary>How much a country wants a city: "2-5".</summary>
    public Dictionary<string, uint> Flags { get; set; } = [];

    /// <summary>Bonuses of a whole team: "2-5-21".</summary>
    public Dictionary<string, uint> TeamBonuses { get; set; } = [];

    /// <summary>Points of players; robots need no book.</summary>
    public Dictionary<uint, uint> Scores { get; set; } = [];

    /// <summary>For whom these players have fought. They are paid for that, whatever has become of their offices since.</summary>
    public Dictionary<uint, WarService> Served { get; set; } = [];
    public bool IsPaid { get; set; }

    /// <param name="hour">One of <see cref="CityWarRules"/>.</param>
    public long At(int hour) => GameDay.Midnight(Week) + hour * 3600;
}

public sealed record WarService(uint Country, uint Office, uint City);

public sealed class CityWarState
{
    public long Week { get; set; }
    public uint Fights { get; set; }
    public uint Streak { get; set; }

    /// <summary>Of today.</summary>
    public uint Used { get; set; }
    public uint Bought { get; set; }
    public uint Changes { get; set; }
    public Dictionary<uint, uint> Bonuses { get; set; } = [];

    /// <summary>On offer, the hardest first.</summary>
    public List<uint> Rivals { get; set; } = [];

    /// <summary>Whom the player fights now; 0 for nobody.</summary>
    public uint Rival { get; set; }
}

partial class Player
{
    public CityWarState CountryWar { get; set; } = new();

    /// <summary>The client knows that it may fight now, or that it may not.</summary>
    [JsonIgnore] internal bool KnowsOfCityFights { get; set; }
}
