using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Who stands where in the arena: robots and players in one row, the best first.</summary>
public sealed class ArenaRanks
{
    public List<uint> Places { get; set; } = [];

    /// <summary>The server's day on which the robots last fought it out among themselves.</summary>
    public int Day { get; set; } = 1;

    /// <summary>Where the players stood when the last day ended. They are paid for that, also when somebody beats them before they come.</summary>
    public Dictionary<uint, uint> Evening { get; set; } = [];

    public static ArenaRanks Of(World world)
    {
        var ranks = world.Shared<ArenaRanks>();
        if (ranks.Places.Count == 0) (ranks.Places, ranks.Day) = (ByPower(world), world.Today);
        if (ranks.Day != world.Today) ranks.BeginDay(world);
        return ranks;
    }

    /// <summary>Those who have grown most pass the others, and whoever has reached the level comes in. Players stay where they are.</summary>
    void BeginDay(World world)
    {
        Day = world.Today;
        Evening = Places.Distinct().Where(id => Person.Played(id, world) != null).ToDictionary(static id => id, RankOf);
        var others = new Queue<uint>(ByPower(world));
        for (var place = 0; place < Places.Count; place++)
        {
            if (Person.Played(Places[place], world) != null) continue;
            if (others.TryDequeue(out var next)) Places[place] = next;
            else Places.RemoveAt(place--);
        }
        Places.AddRange(others);
    }

    /// <summary>
    /// Before anybody has fought, power decides. Teams of bandits and beasts stay below the top, which is worth climbing to for its heroes, and stand at
    /// the end, where who has just come finds somebody to beat.
    /// </summary>
    static List<uint> ByPower(World world)
    {
        const int top = 50;
        var least = world.Tables.Find<JSCFunctionCfg>((int)Function.Arena)?.level ?? 0;
        Robot[] able = [.. world.Robots.ByPower.Where(robot => robot.Level >= least)];
        var most = able.ElementAtOrDefault(top)?.Power ?? uint.MaxValue;
        var rows = world.Tables.All<JSCPVProbotCfg>().Values.Select(static row => (Id: (uint)row.id, Power: (uint)row.team_power))
            .Where(row => row.Power < most);
        return [.. able.Select(static robot => (robot.Id, robot.Power)).Concat(rows).OrderByDescending(static it => it.Power).Select(static it => it.Id)];
    }

    /// <summary>1 for the first place. Who has never been there begins at the end.</summary>
    public uint RankOf(uint id)
    {
        var place = Places.IndexOf(id);
        if (place < 0)
        {
            place = Places.Count;
            Places.Add(id);
        }
        return (uint)place + 1;
    }

    public bool Has(uint id) => Places.Contains(id);

    /// <summary>The winner takes the loser's place if it is the better one.</summary>
    /// <returns>By how many places he has risen.</returns>
    public uint Won(uint winner, uint loser)
    {
        var (from, to) = (RankOf(winner), RankOf(loser));
        if (to > from) return 0;
        (Places[(int)from - 1], Places[(int)to - 1]) = (loser, winner);
        return from - to;
    }
}

/// <summary>Somebody in the arena, as others see him. Robots without a profile of their own are rows of a table.</summary>
sealed record ArenaEntrant(uint Id, string Name, uint Level, uint Power, string Icon, uint Title, bool IsRow, PlacedHeroRecord[] Heroes)
{
    const uint Robot = 1;

    public static ArenaEntrant Of(uint id, World world)
    {
        if (world.Robots.Find(id) is { } robot)
            return new(id, robot.Name, robot.Level, robot.Power, robot.Icon, robot.Title, false,
                [.. robot.Heroes.Select(static (hero, place) => Placed(place, hero.Row.id, hero.Star, hero.Evolve))]);
        if (world.Tables.Find<JSCPVProbotCfg>((int)id) is { } row)
            return new(id, row.name, (uint)row.team_level, (uint)row.team_power, row.robot_headicon, 0, true, []);
        var player = world.Players.See(id);
        return new(id, player.Name, player.Level, player.Power, player.Icon, player.Titles.Worn, false,
            [.. player.Lineup.Take(PlacedHeroRecord.Fighters).Select((hero, place) => player.Heroes.TryGetValue((uint)Math.Max(0, hero), out var owned)
            ? Placed(place, hero, owned.Stars, owned.Evolved) : Placed(place, 0, 0, 0))]);
    }

    /// <summary>Of somebody whom nobody plays.</summary>
    public static uint PowerOf(uint id, World world) => world.Robots.Find(id)?.Power ?? (uint)(world.Tables.Find<JSCPVProbotCfg>((int)id)?.team_power ?? 0);

    public Response10801.RankInfo Record(uint rank) => new()
    {
        roleID = Id, rank = rank, name = Name, lv = Level, power = Power, icon = Icon, titleID = Title, type = IsRow ? Robot : 0, fightingList = Heroes,
    };

    static PlacedHeroRecord Placed(int place, int hero, uint star, uint evolve) =>
        new() { location = (uint)place + 1, heroID = hero, star = (int)star, evolveLevel = (int)evolve };
}
