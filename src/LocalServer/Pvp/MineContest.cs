using System.Text.Json.Serialization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>The mine contest of a day, as it stands.</summary>
public sealed class MineContest
{
    const int Around = 200, DaysExpected = 7;
    const double SharePerBuff = 0.1, AtRichest = 1.05;

    /// <summary>The kinds of the six areas.</summary>
    static readonly uint[] areas = [1, 1, 2, 2, 3, 4];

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

    /// <summary>
    /// A new contest, with diggers of all kinds: an equal share of them for each player who may come, whoever looks first. The richest seats belong to those who would
    /// be a match for him.
    /// </summary>
    public void Begin(long begins, long ends, Player first, World world)
    {
        (Begins, Ends, At, IsPaid) = (begins, ends, begins, false);
        Diggers.Clear();
        var alliances = world.Shared<Alliances>();
        var seats = areas.SelectMany(kind => world.Tables.All<JSCCrossdigMineralCfg>().Values.Where(row => row.area_id == kind)).ToArray();
        var richest = seats.Max(static row => (int?)row.mineral_id);
        Player[] members = [.. world.Players.All.Where(player => player.AllianceIn(world) != null)];      // nobody else can dig
        Player[] players = [.. members.Where(player => Player.Today(world) - player.CampaignDay < DaysExpected)];
        if (players.Length == 0) players = members.Length > 0 ? members : [first];
        Robot[][] near = [.. players.Select(player =>
            world.Robots.NearOnAllServers(player.Level).Where(robot => alliances.Of(robot) != 0).Take(Around).ToArray())];
        var strong = InTurns(players.Zip(near, (player, near) => world.Robots.ByPower.Where(robot => alliances.Of(robot) != 0).Union(near)
            .OrderBy(robot => Math.Abs(robot.Power - player.Power * AtRichest)).ToArray())).Take(seats.Count(row => row.mineral_id == richest)).ToArray();
        var usual = InTurns(near).Except(strong).Take(Around).ToArray();
        world.Random.Shuffle(strong);
        world.Random.Shuffle(usual);
        var (atRichest, next) = (0, 0);
        Areas = [.. areas.Select(kind => new MineArea
        {
            Kind = kind,
            Seats = [.. world.Tables.All<JSCCrossdigMineralCfg>().Values.Where(row => row.area_id == kind).OrderBy(static row => row.seat_id)
                .Select(row => new MineSeat { Kind = (uint)row.mineral_id, Health = MineSeat.Full,
                    Holder = row.mineral_id == richest ? strong.ElementAtOrDefault(atRichest++) : usual.ElementAtOrDefault(next++) })],
        })];
    }

    /// <summary>The first of each, then the second of each, and nobody twice.</summary>
    static IEnumerable<uint> InTurns(IEnumerable<Robot[]> lists) =>
        lists.SelectMany(static list => list.Index()).OrderBy(static it => it.Index).Select(static it => it.Item.Id).Distinct();

    /// <summary>What a seat yields in a second, with what its holder has spent on encouragement.</summary>
    public double Output(MineSeat seat, World world) =>
        (world.Tables.Find<JSCCrossdigMineraldesCfg>((int)seat.Kind)?.output_se ?? 0)
            * (1 + SharePerBuff * (Diggers.GetValueOrDefault(seat.Holder)?.Buff ?? 0));

    public List<KeyValuePair<uint, MineDigger>> Ranking() =>
        [.. Diggers.Where(static digger => digger.Value.Dug > 0).OrderByDescending(static digger => digger.Value.Dug)
            .ThenBy(static digger => digger.Key)];

    /// <summary>The sides of an area by what their seats yield, the strongest first.</summary>
    internal List<(MineFighter Side, uint Share)> Sides(MineArea area, World world)
    {
        var seats = area.Seats.Where(static seat => seat.Holder != 0)
            .Select(seat => (Holder: MineFighter.Of(seat.Holder, world), Yield: Output(seat, world))).ToArray();
        var all = seats.Sum(static seat => seat.Yield);
        return [.. seats.GroupBy(static seat => seat.Holder.Union)
            .Select(side => (side.First().Holder, Share: (uint)(100 * side.Sum(static seat => seat.Yield) / all)))
            .OrderByDescending(static side => side.Share).ThenBy(static side => side.Holder.Union)];
    }

    /// <summary>The alliance that leads an area, or did so when it closed; null while nobody is there.</summary>
    public MineOwner? Owner(MineArea area, World world) =>
        area.LastOwner ?? (Sides(area, world).FirstOrDefault().Side is { } side ? new(side.Union, side.UnionName, side.Server) : null);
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
    public const uint Full = 100;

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
