using System.Text.Json.Serialization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>The mine contest of a day, as it stands.</summary>
public sealed class MineContest
{
    public long Begins { get; set; }
    public long Ends { get; set; }

    /// <summary>Until when the digging has been reckoned.</summary>
    public long At { get; set; }

    /// <summary>Its rewards were sent.</summary>
    public bool IsPaid { get; set; }
    public List<MineArea> Areas { get; set; } = [];

    /// <summary>Everybody who has dug, by his id.</summary>
    public Dictionary<uint, MineDigger> Diggers { get; set; } = [];

    public bool IsOpen(long now) => now >= Begins && now < Ends;

    public MineDigger Digger(uint id)
    {
        if (!Diggers.TryGetValue(id, out var digger)) Diggers[id] = digger = new();
        return digger;
    }

    /// <summary>He holds a seat where something is left to dig.</summary>
    public bool IsDigging(uint id) => Areas.Exists(area => !area.IsEmpty && area.Seats.Exists(seat => seat.Holder == id));

    [JsonIgnore] public IEnumerable<MineSeat> Seats => Areas.SelectMany(static area => area.Seats);
}

public sealed class MineArea
{
    /// <summary>Its row of "crossdig_kuangqudes".</summary>
    public uint Kind { get; set; }

    /// <summary>In order of their locations, which count from 1.</summary>
    public List<MineSeat> Seats { get; set; } = [];

    /// <summary>How much ore has been dug here today.</summary>
    public double Dug { get; set; }

    /// <summary>Nothing is left in it: it stays closed until the next contest.</summary>
    public bool IsEmpty { get; set; }

    /// <summary>Who led it when it closed. It stays his until the contest ends, wherever his diggers go.</summary>
    public MineOwner? LastOwner { get; set; }
}

/// <summary>The alliance that an area belongs to.</summary>
public sealed record MineOwner(uint Union, string Name, uint Server);

public sealed class MineSeat
{
    /// <summary>Its row of "crossdig_mineraldes".</summary>
    public uint Kind { get; set; }

    /// <summary>0 for nobody.</summary>
    public uint Holder { get; set; }

    /// <summary>Of the holder, in percent.</summary>
    public uint Health { get; set; }
    public long SafeUntil { get; set; }

    /// <summary>When the next robot comes for it, while a player holds it.</summary>
    public long RaidedAt { get; set; }
}

public sealed class MineDigger
{
    public double Dug { get; set; }

    /// <summary>The alliance that he dug for last. He is paid for that, whichever he is in when the contest ends.</summary>
    public uint For { get; set; }
    public uint Buff { get; set; }
    public long FightsAt { get; set; }

    /// <summary>The location of the area that he looks at; 0 for none.</summary>
    public uint Watches { get; set; }
}

partial class Player
{
    /// <summary>The client shows that the alliances are called to the mines. It still does so when the contest ends while the player is cut off.</summary>
    [JsonIgnore] internal bool KnowsOfMines { get; set; }
}

/// <summary>Who fights for whom.</summary>
sealed record MineFighter(uint Id, string Name, uint Power, uint Union, string UnionName, LeaderRecord Leader, uint Server)
{
    public static MineFighter Of(uint id, World world)
    {
        if (world.Robots.Find(id) is { } robot)
        {
            var alliances = world.Shared<Alliances>();
            return new(id, robot.Name, robot.Power, alliances.Of(robot), alliances.NameFor(robot),
                new() { heroID = (uint)robot.Heroes[0].Row.id, star = (int)robot.Heroes[0].Star, evolveLevel = (int)robot.Heroes[0].Evolve },
                CrossField.ServerOf(robot));
        }
        var player = world.Players.See(id);
        var leader = player.Lineup.FirstOrDefault(static hero => hero > 0) is > 0 and var first ? player.Heroes.GetValueOrDefault((uint)first) : null;
        var alliance = player.AllianceIn(world);
        return new(id, player.Name, player.Power, alliance?.Id ?? 0, alliance?.Name ?? "",
            new() { heroID = leader?.Id ?? 0, star = (int)(leader?.Stars ?? 0), evolveLevel = (int)(leader?.Evolved ?? 0) },
            CrossField.Home);
    }
}
