using System.Globalization;
using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// The levels of every skill: those of passives grow from the first one that skill_upgrade.tsv gives, those of rage skills
/// from the skill's own row, so that its numbers stand in one place.
/// </summary>
public sealed class SkillLevels : Curve
{
    const int Rage = 0;

    public override IEnumerable<JsCfgBase> Rows(TableSet tables)
    {
        var levels = tables.Setting(Config.hero_levels);      // skills rise with their heroes
        var monsters = tables.Rows<JSCMonstersCfg>().ToDictionary(static row => row.id);
        return (from first in tables.Rows<JSCSkillUpgradeCfg>().ToList()
                where first.skill_level == 1
                from level in Enumerable.Range(1, levels).Skip(1)
                select Grown(first, level))
            .Concat(from skill in tables.Rows<JSCSkillCfg>()
                    where skill is { type: Rage, upgrade_begin: > 0 }
                    let called = int.TryParse(skill.summonid, NumberStyles.None, CultureInfo.InvariantCulture, out var id) ? monsters[id] : null
                    from level in Enumerable.Range(1, levels)
                    select Raised(skill, level, called));
    }

    /// <summary>A level adds as much to the attribute as the first one gives.</summary>
    static JSCSkillUpgradeCfg Grown(JSCSkillUpgradeCfg first, int level) => new()
    {
        id = first.id + level - 1,
        skill_id = first.skill_id,
        skill_level = level,
        att_add1 = first.att_add1,
        att_add_num1 = first.att_add_num1 * level,
        att_add_per1 = first.att_add_per1 * level,
        skillPoint = 1,
        copper = first.copper * level,
    };

    /// <summary>A level adds 1 % of the first one's damage, and health to whom the skill calls. The rest of the skill stays as it is.</summary>
    static JSCSkillUpgradeCfg Raised(JSCSkillCfg skill, int level, JSCMonstersCfg? called)
    {
        const int perCent = 100;
        var damage = (int)(skill.coefficient * (perCent + level - 1) / perCent);
        return new()
        {
            id = skill.upgrade_begin + level - 1,
            skill_id = skill.id,
            skill_level = level,
            damage_add_per = damage,
            damage_add_text = damage,
            ratio_add = skill.hitrate,
            cd = skill.cdtime,
            skillPoint = 1,
            copper = 200 * level,
            buffid = skill.buffid,
            buffprob = skill.buffprob,
            buffevent = skill.buffevent,
            bufftarget = skill.bufftarget,
            buffbreak = skill.buffbreak,
            callNpcId = called?.id ?? 0,
            callAttributeId1 = called == null ? "" : "hp",
            callAttributeValue1 = called == null ? 0 : (int)(called.hp + called.hp_growup * level),
            sputter_radius = skill.sputter_radius,
            sputter_num = skill.sputter_num,
            sputter_hurt = skill.sputter_hurt,
        };
    }
}
