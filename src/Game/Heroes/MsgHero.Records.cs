using static Bannerhall.Game.DEFSOUL_POS;
using static Bannerhall.Game.EQUIP_TYPE;

namespace Bannerhall.Game;

// From the server's records into a hero. Which parts a message brings, its listener knows.
partial class MsgHero
{
    static void TakeInfo(HeroUnit hero, HeroRecord record)
    {
        (hero.state, hero.lv, hero.exp, hero.starLevel, hero.soulLevel) = ((HERO_STATE)record.state, record.lv, record.exp, record.starLevel, record.soulLevel);
        (hero.lineup, hero.quatily, hero.power, hero.wearPetId) = ((HERO_LINEUP)record.location, (int)record.evolveLevel, record.power, record.petID ?? "");
    }

    static void TakeWornIds(HeroUnit hero, HeroRecord record)
    {
        hero.AssinEquipData(record.weapon, ET_WEAPON);
        hero.AssinEquipData(record.cap, ET_HEAD);
        hero.AssinEquipData(record.clothes, ET_CHEST);
        hero.AssinEquipData(record.shoes, ET_FOOT);
        hero.AssinEquipData(record.attackTreasure, ET_LEFT);
        hero.AssinEquipData(record.defenseTreasure, ET_RIGHT);
    }

    static void TakeSouls(HeroUnit hero, OwnHeroRecord record)
    {
        hero.AssinDefSoulData(record.defSoulOne, ET_ONE);
        hero.AssinDefSoulData(record.defSoulTwo, ET_TWO);
        hero.AssinDefSoulData(record.defSoulThree, ET_THREE);
        hero.AssinDefSoulData(record.defSoulFour, ET_FOUR);
    }

    static void TakeWeapon(HeroUnit hero, uint awaken, uint strength, uint exp)
    {
        (hero.godEquipAwakenLv, hero.godEquipStrengthLv, hero.godEquipStrengthenExp) = (awaken, strength, exp);
        hero.updateGodEquipInfo();
    }

    /// <summary>Skills that the list does not name stay as they are.</summary>
    static void TakeSkills(HeroUnit hero, SkillRecord[]? records)
    {
        foreach (var record in records ?? [])
            foreach (var skill in hero.skillList)
                if (skill.id == record.skillID) (skill.level, skill.state) = (record.level, 1);
    }

    internal static void TakeStones(HeroUnit hero, RuneRecord? stones)
    {
        string?[] ids = stones == null ? new string?[hero.runeList.Length] :
        [
            stones.rune_1, stones.rune_2, stones.rune_3, stones.rune_4, stones.rune_5, stones.rune_6, stones.rune_7, stones.rune_8,
            stones.rune_9, stones.rune_10, stones.rune_11, stones.rune_12, stones.rune_13, stones.rune_14, stones.rune_15,
        ];
        for (var i = 0; i < ids.Length; i++) hero.runeList[i] = ids[i] ?? "";
    }

    static void TakeAttributes(HeroUnit hero, AttRecord? record)
    {
        if (record == null) return;
        (hero.attack, hero.phy_def, hero.mag_def, hero.hp, hero.cur_hp) = (record.attack, record.phy_def, record.mag_def, record.hp, record.cur_hp);
        (hero.hitrate, hero.dodge, hero.destroy, hero.block, hero.crit, hero.anticrit) =
            (record.hitrate, record.dodge, record.destory, record.block, record.crit, record.anticrit);
        if (record.crit_hurt != 0) hero.crit_hurt = record.crit_hurt;      // else that of the hero's row stands
        (hero.damage_reflect, hero.heal_bonus, hero.damage_bonus, hero.damage_reduce, hero.real_damage) =
            (record.damage_reflect, record.heal_bonus, record.damage_bonus, record.damage_reduce, record.real_damage);
        (hero.firm, hero.pure, hero.stubborn) = (record.firm, record.pure, record.stubborn);
        (hero.hitrate_per, hero.dodge_per, hero.destory_per, hero.block_per, hero.crit_per, hero.anticrit_per) =
            (record.hitrate_per, record.dodge_per, record.destory_per, record.block_per, record.crit_per, record.anticrit_per);
    }
}
