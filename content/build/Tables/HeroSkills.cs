using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>A hero's skill takes skill points for each of its levels, so each has to give something.</summary>
static class HeroSkills
{
    /// <summary>What a level says of itself and of its price.</summary>
    static readonly string[] labels = ["id", "skill_id", "skill_level", "skillPoint", "copper"];

    /// <exception cref="ContentException">A level is missing, or gives nothing.</exception>
    public static void Check(TableSet set)
    {
        var skills = set.Rows<JSCSkillCfg>().ToDictionary(static row => row.id);
        var levels = set.Of<JSCSkillUpgradeCfg>();
        CheckAmounts(levels);
        CheckAscended(set);
        var rows = levels.Rows.ToDictionary(static row => (int)row[0]);
        var gifts = Enumerable.Range(0, levels.Columns.Length).Where(i => !labels.Contains(levels.Columns[i].Name)).ToArray();
        foreach (var hero in set.Rows<JSCHerosCfg>())
            foreach (var id in Util.GetArticle_Int(hero.skills))
            {
                if (!skills.TryGetValue(id, out var skill) || !SkillData.TakesPoints(skill.type)) continue;
                var place = set.Of<JSCSkillCfg>().PlaceOf(id);
                if (skill.upgrade_begin <= 0 || skill.upgrade_end < skill.upgrade_begin)
                    throw place.Error($"{hero.name} ({hero.id}) trains skill {id}, so it needs levels: upgrade_begin {id}001, upgrade_end {id}100"
                        + (skill.type == 0 ? "" : $", and in skill_upgrade.tsv the first of them, {id}001, with what it adds"));
                for (var level = skill.upgrade_begin; level <= skill.upgrade_end; level++)
                {
                    if (!rows.TryGetValue(level, out var row))
                        throw place.Error($"{hero.name} ({hero.id}) trains skill {id}, but skill_upgrade has no row {level}; "
                            + $"write the first level, {skill.upgrade_begin}, and the others grow from it");
                    if (!gifts.Any(i => !row[i].Equals(levels.Columns[i].Blank)))
                        throw levels.PlaceOf(level)
                            .Error($"level {level} of skill {id} takes skill points and gives nothing; name an attribute in att_add1, and how much of it");
                }
            }
    }

    /// <summary>Whoever ascends goes on with all that he has learned.</summary>
    static void CheckAscended(TableSet set)
    {
        var skills = set.Rows<JSCHerosCfg>().ToDictionary(static row => row.id, static row => row.skills);
        foreach (var hero in set.Rows<JSCHerosCfg>())
            if (skills.TryGetValue(hero.feishengHeroId, out var former) && former != hero.skills)
                throw set.Of<JSCHerosCfg>().PlaceOf(hero.id).Error($"{hero.name} ({hero.id}) has to have the skills of {hero.feishengHeroId}, who becomes him: {former}");
    }

    /// <summary>An attribute gives nothing without its amount, and an amount nothing without its attribute.</summary>
    static void CheckAmounts(Table levels)
    {
        for (var number = 1; levels.Position($"att_add{number}") is var attribute and >= 0; number++)
        {
            var (amount, share) = (levels.Position($"att_add_num{number}"), levels.Position($"att_add_per{number}"));
            foreach (var row in levels.Rows)
            {
                var (isNamed, isCounted) = ((string)row[attribute] != "", (int)row[amount] != 0 || (int)row[share] != 0);
                if (isNamed && !isCounted)
                    throw levels.PlaceOf((int)row[0])
                        .Error($"level {row[0]} adds {row[attribute]}, but not how much: as a number in att_add_num{number}, "
                            + $"or in hundredths of a percent in att_add_per{number}");
                if (isCounted && !isNamed) throw levels.PlaceOf((int)row[0]).Error($"level {row[0]} doesn't say in att_add{number} to which attribute it adds");
            }
        }
    }
}
