using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>
/// All alliances: <c>World.Shared&lt;Alliances&gt;()</c>. Those of the robots come into being when somebody first looks at
/// them; from then on they live like any other.
/// </summary>
public sealed class Alliances
{
    const uint FirstFounded = 1001;
    const int Notices = 5;      // occasion of "small_talk"
    static readonly uint[] joinRules = [0, 1, 0, 0, 1], joinLevels = [0, 0, 20, 30, 40, 50];

    public Dictionary<uint, Alliance> Known { get; set; } = [];
    public uint LastFounded { get; set; } = FirstFounded - 1;

    /// <summary>Alliances of robots that exist no more.</summary>
    public HashSet<uint> Dissolved { get; set; } = [];

    /// <summary>Robots that have left the alliance they began in, and where they are now; 0 for nowhere.</summary>
    public Dictionary<uint, uint> Moved { get; set; } = [];

    public Alliance? Find(uint id, World world)
    {
        if (Known.TryGetValue(id, out var alliance)) return alliance;
        if (id == 0 || Dissolved.Contains(id) || world.Robots.Alliances.FirstOrDefault(it => it.Id == id) is not { } robots) return null;
        return Known[id] = Make(robots, world);
    }

    /// <summary>One of another server, to be looked at only.</summary>
    public static Alliance? FindAbroad(uint id, World world) =>
        world.Robots.Strangers.FirstOrDefault(robot => robot.Alliance?.Id == id)?.Alliance is { } robots ? Make(robots, world) : null;

    /// <summary>The highest level first.</summary>
    public List<Alliance> Ranked(World world)
    {
        foreach (var robots in world.Robots.Alliances) Find(robots.Id, world);
        return [.. Known.Values.OrderByDescending(static it => it.Level).ThenByDescending(static it => it.Exp).ThenBy(static it => it.Id)];
    }

    public Alliance Found(string name, string banner, uint leader, World world)
    {
        var alliance = Known[++LastFounded] = new() { Id = LastFounded, Name = name, Banner = banner };
        alliance.Members[leader] = new() { Office = Office.Leader, JoinedAt = world.Clock.Now };
        return alliance;
    }

    public void Dissolve(Alliance alliance)
    {
        Known.Remove(alliance.Id);
        if (alliance.Id < FirstFounded) Dissolved.Add(alliance.Id);
    }

    /// <summary>The robot's alliance; 0 for none.</summary>
    public uint Of(Robot robot)
    {
        var id = Moved.GetValueOrDefault(robot.Id, robot.Alliance?.Id ?? 0);
        return Dissolved.Contains(id) ? 0 : id;
    }

    public string NameFor(Robot robot)
    {
        var id = Of(robot);
        if (id == 0) return "";
        return Known.TryGetValue(id, out var alliance) ? alliance.Name : Moved.ContainsKey(robot.Id) ? "" : robot.Alliance!.Name;
    }

    static Alliance Make(RobotAlliance robots, World world)
    {
        var levels = world.Tables.Find<JSCUnionUpgradeCfg>((int)robots.Level);
        var notices = world.Tables.All<JSCSmallTalkCfg>().Values.Where(static row => row.occasion == Notices).OrderBy(static row => row.id).ToList();
        var alliance = new Alliance
        {
            Id = robots.Id, Name = robots.Name, Banner = robots.Banner, Level = robots.Level,
            Exp = levels == null ? 0 : (uint)(levels.lastExp + (levels.nextExp - levels.lastExp) * (robots.Id * 37 % 90) / 100),
            Notice = notices.Count == 0 ? "" : notices[(int)robots.Id % notices.Count].text,
            EnterType = joinRules[robots.Id % joinRules.Length], EnterLevel = joinLevels[robots.Id % joinLevels.Length],
        };
        foreach (var robot in world.Robots.MembersOf(robots).OrderByDescending(static robot => robot.Power).Take(levels?.maxMember ?? 0))
            alliance.Members[robot.Id] = new()
            {
                Office = alliance.Members.Count == 0 ? Office.Leader : alliance.Members.Count <= levels!.elderNum ? Office.Elder : Office.Member,
                Contribution = 40 * robot.Level + robot.Id * 97 % 1900,
            };
        return alliance;
    }
}
