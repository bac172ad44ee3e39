using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>The levels of every skill, grown from the first one that skill_upgrade.tsv gives.</summary>
public sealed class SkillLevels : Curve
{
    const int Levels = 100;

    public override IEnumerable<JsCfgBase> Rows(TableSet tables) =>
        from first in tables.Rows<JSCSkillUpgradeCfg>().ToList()
        where first.skill_level == 1
        from level in Enumerable.Range(2, Levels - 1)
        select Grown(first, level);

    /// <summary>A level adds 1 % of the first one's damage, and as much of its attribute as the first one gives.</summary>
    static JSCSkillUpgradeCfg Grown(JSCSkillUpgradeCfg first, int level) => new()
    {
        id = first.id + level - 1,
        skill_id = first.skill_id,
        skill_level = level,
        damage_add_per = first.damage_add_per + first.damage_add_per * (level - 1) / 100,
        damage_add_text = first.damage_add_text + first.damage_add_text * (level - 1) / 100,
        cd = first.cd,
        ratio_add = first.ratio_add,
        att_add1 = first.att_add1,
        att_add_per1 = first.att_add_per1 * level,
        skillPoint = 1,
        copper = first.copper * level,
        buffid = first.buffid,
        buffprob = first.buffprob,
        buffevent = first.buffevent,
        bufftarget = first.bufftarget,
    };
}
