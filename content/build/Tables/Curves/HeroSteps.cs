using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>What every hero rises through: evolve levels, stars, and for the best of them ascensions.</summary>
public sealed class HeroSteps : Curve
{
    const int Ascensions = 5;
    const int EvolvePill = 1130003, AscensionPill = 4000029;

    /// <summary>Each ascension brings a talent of its own; what they add to rage skills, or to the attack by which a hero heals, adds up.</summary>
    const int FirstTalent = 9501, FirstTalentOfHealers = 9511;

    static readonly string[] ascensionNames = ["破茧", "凌云", "惊世", "绝尘", "入圣"];

    public override IEnumerable<JsCfgBase> Rows(TableSet tables) 
    {
        const int Passive = 1;
        var skills = tables.Rows<JSCSkillCfg>().ToList();
        var passives = skills.Where(static skill => skill.type == Passive).Select(static skill => skill.id).ToHashSet();
        var healing = skills.Where(static skill => skill.fun_type == (int)ESkillFunType.EABLESSING_TYPE).Select(static skill => skill.id).ToHashSet();
        var awakened = skills.Select(static skill => skill.new_skill).Where(static id => id != 0).ToHashSet();
        var evolveLevels = tables.Setting(Config.hero_evolve_levels);
        return tables.Rows<JSCHerosCfg>().Where(static h => h.unadd != 0).SelectMany(hero =>
        {
            var own = Util.GetArticle_Int(hero.skills);
            return Of(hero, evolveLevels, [.. own.Where(passives.Contains)], Array.Find(own, awakened.Contains), healing.Contains(own.FirstOrDefault()));
        });
    }

    static IEnumerable<JsCfgBase> Of(JSCHerosCfg hero, int evolveLevels, List<int> passives, int awakened, bool isHealer)
    {
        for (var level = 1; level <= evolveLevels; level++) yield return Evolve(hero, level);
        yield return Stars(hero, passives, awakened);
        if (hero.intelligence < HeroRules.AdvancedFrom) yield break;
        for (var step = 1; step <= Ascensions; step++) yield return Ascend(hero, step, isHealer);
    }

    /// <summary>A level adds 15 % of what the hero was born with.</summary>
    static JSCHeroEvolveCfg Evolve(JSCHerosCfg hero, int level)
    {
        var row = new JSCHeroEvolveCfg
        {
            id = hero.id * 100 + level,
            hero_id = hero.id,
            evolve_level = level,
            openLevel = 5 * level,
            locationItem_1 = EvolvePill,
            location_cost_num1 = 5 * level,
            attack = hero.attack * 15 * (level - 1) / 100,
            phy_def = hero.phy_def * 15 * (level - 1) / 100,
            mag_def = hero.mag_def * 15 * (level - 1) / 100,
            hp = hero.hp * 15 * (level - 1) / 100,
        };
        if (level > 10) (row.locationItem_2, row.location_cost_num2) = (hero.next_ship, 5 * (level - 10));
        return row;
    }

    /// <summary>A hero is born with his first passive skill; each star after that brings the next, and the sixth awakens the best heroes' rage skill.</summary>
    static JSCHeroStarCfg Stars(JSCHerosCfg hero, List<int> passives, int awakened)
    {
        int With(int star) => passives.ElementAtOrDefault(star - hero.star_level);
        return new()
        {
            id = hero.id,
            name = hero.name,
            piece = hero.next_ship,
            piecenum_1 = 10, piecenum_2 = 20, piecenum_3 = 30, piecenum_4 = 50, piecenum_5 = 80, piecenum_6 = 120, piecenum_7 = 160,
            piecenum_8 = 200, piecenum_9 = 250, piecenum_10 = 300, piecenum_11 = 350, piecenum_12 = 400, piecenum_13 = 500,
            skillnum_1 = With(2), skillnum_2 = With(3), skillnum_3 = With(4), skillnum_4 = With(5), skillnum_5 = awakened,
        };
    }

    static JSCHeroAdvanceCfg Ascend(JSCHerosCfg hero, int step, bool isHealer) => new()
    {
        id = hero.id * 1000 + step,
        hero_id = hero.id,
        advance_name = ascensionNames[step - 1],
        advance_level = step,
        advance_max = Ascensions,
        need_type = "1,2",      // hero level, stars
        need_value = $"{50 + 10 * step},{4 + step}",
        cost_item = $"{hero.next_ship},{20 * step};{AscensionPill},{10 * step}",
        att_num = 4,
        att_key_1 = "attack",
        att_value_1 = hero.attack * step / 2,
        att_key_2 = "hp",
        att_value_2 = hero.hp * step / 2,
        att_key_3 = "phy_def",
        att_value_3 = hero.phy_def * step / 2,
        att_key_4 = "mag_def",
        att_value_4 = hero.mag_def * step / 2,
        unlock_inborn = (isHealer ? FirstTalentOfHealers : FirstTalent) + step - 1,
        inborn_des = $"【{ascensionNames[step - 1]}】{(isHealer ? "战斗中攻击与治疗" : "怒气技能伤害")}共提高{5 * step}%。",
    };
}
