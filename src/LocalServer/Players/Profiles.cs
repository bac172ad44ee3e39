using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>What players see of each other.</summary>
sealed class Profiles : Feature
{
    [Route]
    Response10033 Show(Request10033 ask, Player player) => Of<Response10033>(ask.roleID, World);

    /// <summary>A key between servers names the player last: "1:1:20001".</summary>
    [Route]
    Response16018 ShowOfAnyServer(Request16018 ask, Player player) =>
        Of<Response16018>(uint.TryParse(ask.roleIndex?.Split(':')[^1], out var id) ? id : 0, World);

    public static T Of<T>(uint id, World world) where T : ProfileRecord, new()
    {
        if (world.Robots.Find(id) is { } robot) return Of<T>(robot, world);
        Refuse.Unless(world.Players.Exists(id), Code.NoSuchPlayer);
        var other = world.Players.Get(id);
        foreach (var hero in other.Heroes.Values) HeroWorth.Update(other, hero, world);
        return new()
        {
            roleID = other.Id, name = other.Name, icon = other.Icon, lv = other.Level, vipLv = other.VipLevel, exp = other.Exp, power = other.Power,
            unionName = other.AllianceIn(world)?.Name ?? "",
            fightingList = [.. other.Lineup.Select(static (hero, place) => new FightingRecord { location = (uint)place + 1, heroID = hero })],
            heroList = [.. other.Lineup.Where(static hero => hero > 0).Select(hero => HeroRecords.Shown(other, other.Heroes[(uint)hero], world))],
        };
    }

    static T Of<T>(Robot robot, World world) where T : ProfileRecord, new() => new()
    {
        roleID = robot.Id, name = robot.Name, icon = robot.Icon, lv = robot.Level, vipLv = robot.VipLevel, power = robot.Power,
        unionName = world.Shared<Alliances>().NameFor(robot),
        fightingList = [.. robot.Heroes.Select(static (hero, place) => new FightingRecord { location = (uint)place + 1, heroID = hero.Row.id })],
        heroList = [.. robot.Heroes.Select(Shown<ShownHeroRecord>)],
    };

    public static T Shown<T>(RobotHero hero, int place) where T : ShownHeroRecord, new() => new()
    {
        heroID = (uint)hero.Row.id, name = hero.Row.name, state = (uint)HERO_STATE.HS_FIGHTING, lv = hero.Level, location = (uint)place + 1,
        starLevel = hero.Star, evolveLevel = hero.Evolve, power = hero.Power, attInfo = hero.Attributes,
        skillList = [.. hero.Row.skills.Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Select(skill => new SkillRecord { skillID = uint.Parse(skill), level = hero.Level })],
        equipList = [.. hero.Gear.Select(static piece => piece.Tell(new EquipRecord()))], defSoulList = [.. hero.Souls.Select(static soul => soul.Shown())],
    };
}

static partial class Code
{
    public const uint NoSuchPlayer = 10023;
}
