using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>Strengthening of divine weapons by quality, and the awakenings of each.</summary>
public sealed class DivineWeaponLevels : Curve
{
    const int DivineWeapon = 27;
    const int Levels = GearRules.HighestWeapon, FirstHero = 3190000, FirstChip = 3180000, Rune = 3180007;
    const string steps = "零一二三四五六七八九";

    /// <summary>What its story gains by each awakening.</summary>
    static readonly string[] awakenings =
    [
        "", "\n一觉之后，握着它的手不再发冷。", "\n二觉之后，它记住了主人的步子。", "\n三觉之后，它自己有了光，夜里不必点灯。", "\n四觉之后，旁人再也拿不动它。", "\n五觉之后，这一路上的事，它比史书记得清楚。",
    ];

    // The awakening that raises the hero's rage skill, and by which row of skill_upgrade.
    const int SkillAwakening = 3, RaisedSkill = 9999003;

    public override IEnumerable<JsCfgBase> Rows(TableSet tables)
    {
        for (var quality = 1; quality <= 6; quality++)
            for (var level = 0; level <= Levels; level++)
                yield return new JSCHeavenWeaponStrengthenCfg
                {
                    id = quality * 1000 + level, quality = quality, level = level, need_exp = 50 * (level + 1), need_exp_count = 25 * level * (level + 1),
                        att_num = 4,
                    att_key_1 = "attack", att_value_1 = 4 * quality * level, att_key_2 = "phy_def", att_value_2 = quality * level,
                    att_key_3 = "mag_def", att_value_3 = quality * level, att_key_4 = "hp", att_value_4 = 36 * quality * level,
                };

        var heroes = tables.Rows<JSCHerosCfg>().ToDictionary(static h => h.id);
        var skills = tables.Rows<JSCSkillCfg>().ToDictionary(static s => s.id);
        foreach (var weapon in tables.Rows<JSCItemCfg>().Where(static i => i.type == DivineWeapon))
        {
            if (!heroes.TryGetValue(weapon.id - FirstHero, out var hero))
                throw tables.Of<JSCItemCfg>().PlaceOf(weapon.id)
                    .Error($"{weapon.name} ({weapon.id}) is nobody's: a divine weapon has the id of its hero + {FirstHero}");
            if (hero.skills == "")
                throw tables.Of<JSCHerosCfg>().PlaceOf(hero.id)
                    .Error($"{hero.name} ({hero.id}) has no skills: the first in that column is his rage skill, which {weapon.name} ({weapon.id}) raises");
            var rage = skills.GetValueOrDefault(Util.GetArticle_Int(hero.skills)[0]) ?? new();      // a skill that isn't there is told later, with its place
            for (var level = 0; level <= weapon.awaken_lv; level++)
                yield return Awakening(weapon, hero, level, level < weapon.awaken_lv ? level + 1 : 0, rage);
        }
    }

    /// <summary>Who has ascended awakens his weapon with the chips of the one that he had.</summary>
    static int ChipOf(JSCHerosCfg hero) => FirstChip + (hero.feishengHeroId > 0 ? hero.feishengHeroId : hero.id);

    /// <param name="next">The row also tells what the next awakening takes; 0 for none.</param>
    static JSCHeavenWeaponAwakenCfg Awakening(JSCItemCfg weapon, JSCHerosCfg hero, int level, int next, JSCSkillCfg rage) => new()
    {
        id = weapon.id * 100 + level, item_id = weapon.id, hero_id = hero.id, awaken_lv = level,
        big_icon = weapon.icon.Replace("item/divine.", "weapon/", StringComparison.Ordinal), equip_icon = weapon.icon,
        att_num = 4, att_key_1 = "attack", att_value_1 = 60 * level, att_key_2 = "hp", att_value_2 = 560 * level,
        att_key_3 = "phy_def", att_value_3 = 24 * level, att_key_4 = "mag_def", att_value_4 = 24 * level,
        awaken_item1 = next == 0 ? 0 : ChipOf(hero), awaken_num1 = 10 * next, awaken_num1_count = 5 * level * (level + 1),
        awaken_item2 = next == 0 ? 0 : Rune, awaken_num2 = 2 * next, awaken_num2_count = level * (level + 1),
        heaven_weapon_des = weapon.destips + awakenings[level], heaven_weapon_name = level == 0 ? weapon.name : $"{weapon.name}·{steps[level]}觉",
        awaken_des = level == 0 ? "尚未觉醒" : $"{steps[level]}觉　共加攻击{60 * level}、生命{560 * level}{(level == SkillAwakening ? RaisedBy(rage) : "")}",
        skill_id = level == SkillAwakening ? rage.id : 0, awaken_skillupgrade = level == SkillAwakening ? RaisedSkill : 0,
        // The weapon raises the awakened form of the skill just so.
        skill_id_pro = level == SkillAwakening ? rage.new_skill : 0,
        awaken_skillupgrade_pro = level == SkillAwakening && rage.new_skill != 0 ? RaisedSkill : 0,
        mode_effect = level >= SkillAwakening ? $"shenbing_{weapon.level}" : "",
    };

    /// <summary>Nothing for who calls somebody: that one strikes as hard as the hero, whom the weapon has made stronger already.</summary>
    static string RaisedBy(JSCSkillCfg rage) => (ESkillFunType)rage.fun_type switch
    {
        ESkillFunType.EATTACK_TYPE => "，怒气伤害加20个百分点",
        ESkillFunType.EABLESSING_TYPE => "，怒气治疗加20个百分点",
        _ => "",
    };
}
