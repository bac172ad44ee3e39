using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>
/// The other players of this server. Each is made from the tables when somebody first looks at it, and is the same after
/// every start. They are spread over all levels that the server has seen so far, so that everybody finds his like: the higher
/// the id, the higher the level. They rise with every day.
/// </summary>
public sealed class Robots(TableFile tables)
{
    const uint FirstId = 20001;      // below the accounts' ids

    readonly RobotMaker maker = new(tables);
    readonly Dictionary<uint, Robot> known = [];
    Robot[]? byPower;
    HashSet<string>? names;
    int day = 1;

    /// <summary>None where there are no tables.</summary>
    public int Count => maker.Count;

    public IReadOnlyList<RobotAlliance> Alliances => maker.Alliances;

    /// <summary>All of them, the strongest first.</summary>
    public IReadOnlyList<Robot> ByPower => byPower ??= [.. All.OrderByDescending(static robot => robot.Power)];

    /// <summary>People of other servers, the lowest levels first. Only contests between servers know them.</summary>
    public IEnumerable<Robot> Strangers => Enumerable.Range(RobotMaker.Strangers, Count).Select(At);

    IEnumerable<Robot> All => Enumerable.Range(0, Count).Select(At);

    /// <summary>They are as strong as on that day of the server, from 1.</summary>
    public void LiveOn(int today)
    {
        if (today == day) return;
        day = today;
        known.Clear();
        byPower = null;
    }

    public Robot? Find(uint id) => id >= FirstId && (id - FirstId) % RobotMaker.Strangers < Count && id < FirstId + 2 * RobotMaker.Strangers
        ? At((int)(id - FirstId)) : null;

    /// <summary>All of them, those nearest to a level first.</summary>
    public IEnumerable<Robot> Near(uint level)
    {
        var (above, below) = (maker.FirstOf(level, day), maker.FirstOf(level, day) - 1);
        while (above < Count || below >= 0)
        {
            if (above < Count) yield return At(above++);
            if (below >= 0) yield return At(below--);
        }
    }

    /// <summary>They and as many people of other servers, those nearest to a level first: for contests between servers.</summary>
    public IEnumerable<Robot> NearOnAllServers(uint level) =>
        Near(level).SelectMany(robot => new[] { robot, At((int)(robot.Id - FirstId) + RobotMaker.Strangers) });

    /// <summary>Whether somebody is of another server.</summary>
    public static bool IsStranger(Robot robot) => robot.Id >= FirstId + RobotMaker.Strangers;

    /// <summary>Some of them as chance has it, the same one perhaps twice.</summary>
    public IEnumerable<Robot> AtRandom(Random random) => Enumerable.Range(0, Count).Select(_ => At(random.Next(Count)));

    /// <summary>So many heroes of somebody's, where more fight than in his line-up.</summary>
    public RobotHero[] TeamOf(Robot robot, int count) => maker.MakeTeam((int)(robot.Id - FirstId), day, count);

    /// <summary>Whether it has reached its level today.</summary>
    public bool HasRisen(Robot robot) => day > 1 && maker.LevelOf((int)(robot.Id - FirstId), day - 1) < robot.Level;

    public IEnumerable<Robot> MembersOf(RobotAlliance alliance) =>
        (Alliances.Contains(alliance) ? All : Strangers).Where(robot => robot.Alliance == alliance);

    public bool IsNamed(string name) => (names ??= [.. Enumerable.Range(0, Count).Select(maker.NameOf)]).Contains(name);

    Robot At(int index)
    {
        var id = FirstId + (uint)index;
        return known.TryGetValue(id, out var robot) ? robot : known[id] = maker.Make(id, index, day);
    }
}
