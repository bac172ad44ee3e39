using System.Text.Json.Serialization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

public sealed class AllianceMember
{
    public uint Office { get; set; } = Game.Office.Member;
    public uint Contribution { get; set; }

    /// <summary>The day on which his office last changed; 0 for who has held it from the start.</summary>
    public long AppointedOn { get; set; }

    /// <summary>What he was when that day began.</summary>
    public uint FormerOffice { get; set; } = Game.Office.Member;

    /// <summary>0 for who has been there from the start.</summary>
    public long JoinedAt { get; set; }
}

/// <summary>What has happened, as a row of "union_event" tells it.</summary>
public sealed record AllianceNews(uint Kind, uint Person, long At);

/// <summary>An alliance and its members, whether clients play them or nobody.</summary>
public sealed class Alliance
{
    const int Kept = 60;

    public uint Id { get; set; }
    public string Name { get; set; } = "";
    public string Banner { get; set; } = "";
    public string Notice { get; set; } = "";
    public string Contact { get; set; } = "";
    public string VoiceGroup { get; set; } = "";

    /// <summary>Of the whole life of the alliance: a level begins where the row before it ends.</summary>
    public uint Exp { get; set; }
    public uint Level { get; set; } = 1;

    public uint EnterType { get; set; }
    public uint EnterLevel { get; set; }
    public Dictionary<uint, AllianceMember> Members { get; set; } = [];
    public List<uint> Applicants { get; set; } = [];
    public List<AllianceNews> News { get; set; } = [];
    public List<ChatRecord> Said { get; set; } = [];

    /// <summary>The day that <see cref="Worship"/> belongs to.</summary>
    public long Day { get; set; }

    /// <summary>How far the members' worship has come today.</summary>
    public uint Worship { get; set; }

    /// <summary>The same of earlier days, for who hasn't been here since and opened their chests.</summary>
    public Dictionary<long, uint> EarlierWorship { get; set; } = [];

    /// <summary>Who has worshipped today, of those whom nobody plays.</summary>
    public HashSet<uint> Worshippers { get; set; } = [];

    /// <summary>The alliance's red packets of a day, and those that members have sent.</summary>
    public long PacketDay { get; set; }
    public List<RedPacket> OwnPackets { get; set; } = [];
    public List<RedPacket> Packets { get; set; } = [];

    public DungeonRun Dungeon { get; set; } = new();
    public BestDice BestDice { get; set; } = new();

    [JsonIgnore] public uint Leader => Members.First(static member => member.Value.Office == Office.Leader).Key;

    public uint WorshipOf(long day) => day == Day ? Worship : EarlierWorship.GetValueOrDefault(day);

    public bool HasRoom(World world) => Members.Count < (world.Tables.Find<JSCUnionUpgradeCfg>((int)Level)?.maxMember ?? 0);

    /// <param name="ago">Seconds since it happened: what members do while nobody looks is found out later.</param>
    public void Note(uint kind, uint person, World world, uint ago = 0)
    {
        var at = world.Clock.Now - ago;
        News.Insert(News.TakeWhile(it => it.At > at).Count(), new(kind, person, at));
        if (News.Count > Kept) News.RemoveAt(Kept);
    }

    /// <summary>Adds experience; levels come by themselves. Its members hear of them: after a boss most alliances rise at once.</summary>
    public void Gain(uint exp, uint by, World world)
    {
        const int LevelRisen = 8, Announced = 6;
        Exp += exp;
        while (world.Tables.Find<JSCUnionUpgradeCfg>((int)Level) is { } row && Exp >= row.nextExp
            && world.Tables.Find<JSCUnionUpgradeCfg>((int)Level + 1) != null)
        {
            Level++;
            Note(LevelRisen, by, world);
            world.Announce(Here(world), Announced, Name, $"{Level}");
        }
    }

    /// <summary>Members whose clients are connected, to be looked at and told something.</summary>
    public IEnumerable<Player> Here(World world) =>
        Members.Keys.Where(id => world.Robots.Find(id) == null).Select(world.Players.See).Where(static player => player.IsOnline);

    /// <summary>Members whom nobody plays.</summary>
    public IEnumerable<Robot> Robots(World world) => Members.Keys.Select(world.Robots.Find).OfType<Robot>();

    /// <summary>Those of them who have been there today, as members.</summary>
    public IEnumerable<Robot> RobotsOfToday(World world) => Robots(world).Where(robot =>
        robot.Away(world.Clock.Now) < Math.Min(Player.SinceDayBegan(world), world.Clock.Now - Members[robot.Id].JoinedAt));
}
