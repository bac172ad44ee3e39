using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Skill lessons, and the points for them, which come back with time.</summary>
sealed class Skills : Feature
{
    [Route]
    Response10035 Points(Request10035 ask, Player player)
    {
        player.RecoverSkillPoints(World);
        return new() { skillPoint = player.Count(ItemData.SKILLPOINT), timeSec = (uint)(player.SkillPointAt + Player.SecondsOfSkillPoint - Now) };
    }

    [Route]
    Response10501 BuyPoints(Request10501 ask, Player player)
    {
        player.Spend(ItemData.GOLD, (uint)Setting(Config.skill_point_cost));
        player.Add(ItemData.SKILLPOINT, (uint)Setting(Config.skill_points_bought));
        return new();
    }

    [Route]
    Response10503 Learn(Request10503 ask, Player player)
    {
        var hero = player.Hero(ask.heroID);
        var skill = Array.Find(HeroRecords.Skills(hero, World), known => known.skillID == ask.skillID);
        var row = World.Tables.Find<JSCSkillCfg>((int)ask.skillID);
        Refuse.If(skill == null || row is not { type: 0 or 1 or 5 }, Code.BadRequest);
        Refuse.If(skill!.level >= hero.Level, Code.AtItsEnd);
        player.RecoverSkillPoints(World);
        player.Pay(((int)ItemData.COPPERID, World.Tables.Find<JSCSkillUpgradeCfg>(row!.upgrade_begin + (int)skill.level - 1)?.copper ?? 0),
            ((int)ItemData.SKILLPOINT, 1));
        hero.Skills[ask.skillID] = skill.level + 1;
        Follow(hero, World);
        player.HeroChanged(hero.Id, World);
        player.Did(Deed.SkillRaised, World);
        return new() { skillID = ask.skillID, level = skill.level + 1 };
    }

    /// <summary>
    /// Notes all that a hero can learn, in the order of his row, also what he never raised: so it is known what the row has exchanged since the last time.
    /// That begins with the levels of the skill whose place it takes.
    /// </summary>
    internal static void Follow(OwnedHero hero, World world)
    {
        if (hero.Skills.Count == 0) return;
        var skills = NumberList.Uints(world.Tables.Find<JSCHerosCfg>((int)hero.Id)?.skills ?? "").Where(skill => TypeOf(skill) is 0 or 1 or 5).ToList();
        foreach (var (former, level) in hero.Skills.Where(known => !skills.Contains(known.Key)).ToList())
        {
            var next = skills.Find(skill => !hero.Skills.ContainsKey(skill) && (TypeOf(former) ?? TypeOf(skill)) == TypeOf(skill));
            if (next == 0) continue;
            hero.Skills.Remove(former);
            hero.Skills[next] = level;
        }
        hero.Skills = skills.Union(hero.Skills.Keys).ToDictionary(static skill => skill, skill => hero.Skills.GetValueOrDefault(skill, 1u));

        int? TypeOf(uint skill) => world.Tables.Find<JSCSkillCfg>((int)skill)?.type;
    }
}

partial class Player
{
    internal const int SecondsOfSkillPoint = 300;

    /// <summary>When a skill point came back last.</summary>
    public long SkillPointAt { get; set; }

    public void RecoverSkillPoints(World world)
    {
        var (now, held) = (world.Clock.Now, Count(ItemData.SKILLPOINT));
        var most = (uint)(world.Tables.Find<JSCLeadUpgradeCfg>((int)Level)?.skillPoint ?? 0);
        var points = (uint)Math.Max(0, (now - SkillPointAt) / SecondsOfSkillPoint);
        if (held >= most || held + points >= most || SkillPointAt > now) SkillPointAt = now;
        else SkillPointAt += points * SecondsOfSkillPoint;
        if (held < most && points > 0) Set(ItemData.SKILLPOINT, Math.Min(most, held + points));
    }
}
