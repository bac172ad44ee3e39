using System.Text.Json.Serialization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>All carts that travel a road.</summary>
public abstract class CartRoad<T> where T : RoadCart
{
    public uint LastId { get; set; }
    public List<T> Carts { get; set; } = [];

    /// <summary>When robots were last sent out.</summary>
    public long FilledAt { get; set; }
}

public sealed class EscortRoad : CartRoad<Cart>;

/// <summary>A cart on any road, for robbers.</summary>
public abstract class RoadCart
{
    public string Id { get; set; } = "";
    public uint Owner { get; set; }
    public long ArrivesAt { get; set; }
    public uint RobbedTimes { get; set; }

    /// <summary>Who fights for it now, and until when at the latest.</summary>
    public uint Robber { get; set; }
    public long FoughtUntil { get; set; }

    /// <summary>Robots that lie in wait for it.</summary>
    public List<Ambush> Ambushes { get; set; } = [];

    /// <summary>The next thing that happens to it stands on the agenda.</summary>
    [JsonIgnore] public bool IsWatched { get; set; }

    /// <summary>When that is. Nothing happens while somebody fights for it.</summary>
    [JsonIgnore] public long NextAt => Math.Max(FoughtUntil, Ambushes.Select(static ambush => ambush.At).Append(ArrivesAt).Min());
}

public sealed class Cart : RoadCart
{
    public uint OwnersLevel { get; set; }
    public uint Quality { get; set; }
    public uint Path { get; set; }
    public bool IsDouble { get; set; }
    public List<ItemRecord> Goods { get; set; } = [];
    public List<ItemRecord> Robbed { get; set; } = [];
}

public sealed record Ambush(uint Robber, long At);

public sealed class EscortState
{
    /// <summary>Tries left, and how many were bought today.</summary>
    public uint Sends { get; set; }
    public uint SendsBought { get; set; }
    public uint Robs { get; set; }
    public uint RobsBought { get; set; }

    /// <summary>The cart that the player fights for, and what he takes if he wins.</summary>
    public string? Cart { get; set; }
    public List<ItemRecord> Prize { get; set; } = [];
}

partial class Player
{
    public EscortState Escort { get; set; } = new();
}
