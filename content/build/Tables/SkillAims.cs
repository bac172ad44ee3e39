using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>A skill that aims at an area has one: without it the cast is seen, and hits nobody.</summary>
static class SkillAims
{
    /// <exception cref="ContentException">A skill hits nobody.</exception>
    public static void Check(TableSet set)
    {
        foreach (var skill in set.Rows<JSCSkillCfg>())
            if (skill is { target: SkillAim.Area, region_type: 0, fun_type: not (int)ESkillFunType.SUMMON_TYPE })      // who is summoned stands with the caster
                throw set.Of<JSCSkillCfg>().PlaceOf(skill.id).Error($"{skill.name} ({skill.id}) hits nobody: it aims at an area (target {SkillAim.Area}), "
                    + $"and region_type names none; target {SkillAim.Target} is the enemy before the caster");
    }
}
