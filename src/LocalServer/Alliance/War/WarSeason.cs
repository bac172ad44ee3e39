using System.Text.Json.Serialization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>A building of a city: its guardian has it, then who beat him; it is free when that one leaves.</summary>
public sealed class WarBuilding
{
    public const uint OfGuardian = 0, Held = 1, Free = 2, Full = 10000;

    /// <summary>What is left of the guardian, in ten-thousandths.</summary>
    public uint Guardian { get; set; } = Full;

    /// <summary>0 for nobody.</summary>
    public uint Holder { get; set; }
    public long Since { get; set; }

    /// <summary>The alliance whose member has left it of his own accord; 0 when the last one was driven out.</summary>
    public uint LeftBy { get; set; }

    [JsonIgnore] public uint State => Holder != 0 ? Held : Guardian > 0 ? OfGuardian : Free;
}

public sealed class WarCity
{
    public uint Alliance { get; set; }
    public uint Exp { get; set; }

    /// <summary>By their types, farmland first.</summary>
    public WarBuilding[] Buildings { get; set; } = [new(), new(), new()];
}

/// <summary>Somebody in the war: how much of him is left, and what he has done.</summary>
public sealed class WarFighter
{
    /// <summary>In ten-thousandths: against challenges, then against plunderers.</summary>
    public uint Blood { get; set; } = WarBuilding.Full;
    public uint Stores { get; set; } = WarBuilding.Full;

    /// <summary>Health left to the heroes who fought.</summary>
    public Dictionary<uint, uint> Heroes { get; set; } = [];
    public long HealsAt { get; set; }
    public long ProtectedUntil { get; set; }
    public uint Attacks { get; set; }

    public void Heal()
    {
        (Blood, Stores, HealsAt) = (WarBuilding.Full, WarBuilding.Full, 0);
        Heroes.Clear();
    }
}

public sealed record WarNews(long At, uint Kind, string Words);

/// <summary>The war of a week, from Monday morning to Sunday night.</summary>
public sealed class WarSeason
{
    /// <summary>As many as the map has places for, and how many are given out at the beginning. The others are for alliances that come later.</summary>
    public const int MostCities = 14, FirstCities = 11;
    const int Kept = 60, Hour = 3600;
    const long Week = 7 * GameDay.Length, OpensAfter = 10 * Hour, ClosesAfter = Week - 2 * Hour;

    public long Begins { get; set; }

    /// <summary>Until when the robots have played.</summary>
    public long At { get; set; }

    /// <summary>The last day on which the guardians came back to the farmland.</summary>
    public long GuardedDay { get; set; }
    public List<WarCity> Cities { get; set; } = [];

    /// <summary>What a member of each alliance has earned by its buildings, through all seasons: the income of an hour times seconds.</summary>
    public Dictionary<uint, long> Earned { get; set; } = [];

    /// <summary>Until when that has been added up.</summary>
    public long EarnedUntil { get; set; }

    /// <summary>The alliances whose cities clients have heard of, in this season or before.</summary>
    public HashSet<uint> Told { get; set; } = [];

    /// <summary>Who has left an alliance, in this season.</summary>
    public HashSet<uint> Leavers { get; set; } = [];
    public Dictionary<uint, WarFighter> Fighters { get; set; } = [];
    public List<WarNews> News { get; set; } = [];

    [JsonIgnore] public long Opens => Begins + OpensAfter;
    [JsonIgnore] public long Closes => Begins + ClosesAfter;

    /// <summary>The last Monday's midnight, in the game's zone.</summary>
    public static long WeekOf(long now) => GameDay.WeekOf(now + GameDay.Begins) - GameDay.Begins;

    public ZhengbaManager.ActivityState StateAt(long now) =>
        now < Opens ? ZhengbaManager.ActivityState.unable : now < Closes ? ZhengbaManager.ActivityState.open : ZhengbaManager.ActivityState.close;

    public long ChangesAfter(long now) => now < Opens ? Opens : now < Closes ? Closes : Begins + Week;

    public WarCity? CityOf(uint alliance) => Cities.Find(city => city.Alliance == alliance);

    public WarFighter Fighter(uint id, long now)
    {
        if (!Fighters.TryGetValue(id, out var fighter)) Fighters[id] = fighter = new();
        if (fighter.HealsAt != 0 && fighter.HealsAt <= now) fighter.Heal();
        return fighter;
    }

    public WarBuilding? HeldBy(uint id) => Cities.SelectMany(static city => city.Buildings).FirstOrDefault(building => building.Holder == id);

    public void Note(uint kind, long now, params object[] words)
    {
        // "#" parts the words, so no name may bring its own.
        News.Insert(0, new(now, kind, string.Join('#', words.Select(static word => $"{word}".Replace('#', ' ')))));
        if (News.Count > Kept) News.RemoveAt(Kept);
    }
}
