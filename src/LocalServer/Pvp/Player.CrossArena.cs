using System.Text.Json.Serialization;

namespace Bannerhall.LocalServer;

public sealed class CrossArenaState
{
    /// <summary>Beginning of the season that all this belongs to; 0 before the first.</summary>
    public long Season { get; set; }

    /// <summary>Honour of the season, and the rewards for it that were claimed.</summary>
    public uint Honor { get; set; }
    public List<uint> Claimed { get; set; } = [];

    /// <summary>Of today.</summary>
    public uint Challenges { get; set; }

    /// <summary>0 before the first fight.</summary>
    public uint BestRank { get; set; }

    public List<CrossPlace> Lineup { get; set; } = [];

    /// <summary>Nobody has arranged the teams. Saved players have it under an older name.</summary>
    [JsonPropertyName("IsPrepared")]
    public bool FollowsStrongest { get; set; }

    /// <summary>Whom the client was offered last.</summary>
    public List<uint> Rivals { get; set; } = [];

    /// <summary>The fight that goes on; 0 for none.</summary>
    public uint Rival { get; set; }
    public long FightingSince { get; set; }

    /// <summary>When somebody comes for the player next; 0 before the season's first look.</summary>
    public long RaidedAt { get; set; }

    /// <summary>A victory whose box has not been opened.</summary>
    public bool HasBox { get; set; }

    /// <summary>The latest first.</summary>
    public List<CrossFight> Log { get; set; } = [];
}

/// <summary>Where a hero stands. Teams and places count from 1.</summary>
public sealed record CrossPlace(uint Hero, uint Team, uint Place);

/// <param name="Rounds">As the client has told them.</param>
/// <param name="IsRaid">The other one has attacked.</param>
public sealed record CrossFight(uint Rival, bool IsWon, int Score, long At, string Rounds, bool IsRaid = false);

partial class Player
{
    const int Teams = 2, CrossFightsKept = 20;

    public CrossArenaState CrossArena { get; set; } = new();

    /// <summary>As long as the player doesn't arrange them himself, his line-up is the first team and the strongest of the others the second.</summary>
    /// <param name="places">So many stand in a team.</param>
    public void PrepareCrossLineup(int places)
    {
        CrossArena.Lineup.RemoveAll(place => !Heroes.ContainsKey(place.Hero));
        if (!CrossArena.FollowsStrongest && CrossArena.Lineup.Exists(static place => place is { Team: 1, Place: 1 })) return;
        CrossArena.FollowsStrongest = true;
        var placed = Lineup.Take(Fighters).Where(static hero => hero > 0).Select(static hero => (uint)hero);
        var others = Heroes.Values.OrderByDescending(static hero => hero.Power).Select(static hero => hero.Id);
        CrossArena.Lineup = [.. placed.Concat(others).Distinct().Take(Teams * places)
            .Select((hero, i) => new CrossPlace(hero, (uint)(i / places) + 1, (uint)(i % places) + 1))];
    }

    public uint CrossPower => (uint)CrossArena.Lineup.Sum(place => Heroes.TryGetValue(place.Hero, out var hero) ? hero.Power : 0);

    public void RememberCross(CrossFight fight)
    {
        CrossArena.Log.Insert(0, fight);
        if (CrossArena.Log.Count > CrossFightsKept) CrossArena.Log.RemoveAt(CrossFightsKept);
    }
}
