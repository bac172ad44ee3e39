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
        player.HeroChanged(hero.Id, World);
        player.Did(Deed.SkillRaised, World);
        return new() { skillID = ask.skillID, level = skill.level + 1 };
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
