/*
 * Flattens a hero into a HeroUnitCsObj, plain fields and arrays for the battle. ToCSObj gathers
 * skills into one list in a fixed order: the hero's own, the pet's talents, those unlocked by
 * advances, then that of a full defense soul suit. It splits this list into four arrays, so an
 * index means the same skill in each. The divine weapon's skills travel apart, in two lists
 * refreshed just before they are copied.
 */
namespace Bannerhall.Game;

// What a battle is told of a hero.
partial class HeroUnit
{
    /// <summary>A skill as the battle takes it: entry by entry in four lists.</summary>
    readonly record struct FightingSkill(uint Id, uint Level = 1, uint State = 1, int UpgradeRow = -1);

    // Until an awakened form is open, the hero fights with the skill that it comes from.
    SkillData OpenForm(SkillData skill) => skill.state == 0 && Unawakened(skill) is { } before ? before : skill;

    /// <summary>
    /// Calling this also replaces the hero's own divine weapon skill lists. The state comes from
    /// its getter, so for a hero who hasn't joined it follows the chips now in the bag.
    /// </summary>
    public HeroUnitCsObj ToCSObj()
    {
        // An attached pet object wins. A foreign hero's pet is not looked up by id, because the
        // player may own one with the same id.
        var pet = wearPet ?? (wearPetId != "" && !IsForeign ? ZORUR.GameDataMgr.petsData.GetPetUnit(wearPetId) : null);
        // Say skill A awakens into B, listed later. With B at state 1, GetAttackSkillList puts B
        // in A's place, once. At state 0 it skips A but still lists B, and OpenForm turns that B
        // back into A. The upgrade row stays -1 without an upgrade, at level 0 or when no row is
        // found.
        List<FightingSkill> fighting = [.. GetAttackSkillList().Select(OpenForm).Select(static skill =>
            new FightingSkill(skill.id, skill.level, skill.state, skill.IsUpgrade && skill.level != 0 ? skill.GetUpgradeCfg((int)skill.level)?.id ?? -1 : -1))];
        // Talents come as bare ids, so level 1, state 1 and upgrade row -1 are the record's
        // defaults.
        fighting.AddRange((pet?.TalentSkillArr ?? []).Select(static skill => new FightingSkill((uint)skill)));
        fighting.AddRange(AdcancedSkills.Select(static skill => new FightingSkill((uint)skill)));
        if (DefSoulAwakenSkill is not 0 and var suit) fighting.Add(new FightingSkill((uint)suit));
        SetGodEquipAddBuff();

        return new()
        {
            id = id, NameQty = NameQty, state = state, lineup = lineup, quatily = quatily,
            lv = lv, exp = exp, starLevel = starLevel, soulLevel = soulLevel, soulValue = soulValue,
            armyOfficial = armyOfficial, armyLevel = armyLevel, power = power, heroAdvanced = heroAdvanced,
            skillIdList = [.. fighting.Select(static skill => skill.Id)],
            skillLvList = [.. fighting.Select(static skill => skill.Level)],
            skillStateList = [.. fighting.Select(static skill => skill.State)],
            skillUpLvIDList = [.. fighting.Select(static skill => skill.UpgradeRow)],
            GodEquipAwakenSkillIDs = [.. godEquipAwakenSkillIDs], GodEquipAwakenSkillGradeIDs = [.. godEquipAwakenSkillGradeIDs],
            awakenLv = (int)godEquipAwakenLv, cultivateTimes = cultivateTimes, location = location,
            attack = attack, phy_def = phy_def, mag_def = mag_def, hp = hp,
            residual_hp = residual_hp, residual_mp = residual_mp, residual_hpPer = residual_hpPer, residual_mpPer = residual_mpPer,
            hitrate = hitrate, dodge = dodge, destroy = destroy, block = block, crit = crit, anticrit = anticrit, crit_hurt = crit_hurt,
            damage_reflect = damage_reflect, heal_bonus = heal_bonus, damage_bonus = damage_bonus, damage_reduce = damage_reduce,
            real_damage = real_damage, firm = firm, pure = pure, stubborn = stubborn,
            hitrate_per = hitrate_per, dodge_per = dodge_per, destory_per = destory_per, block_per = block_per, crit_per = crit_per,
            anticrit_per = anticrit_per,
            anger_initial = anger_initial, anger_max = anger_max, anger_growth = anger_growth,
            atkrange = atkrange, movespeed = movespeed, beHurtAnger = beHurtAnger,
        };
    }
}

/// <summary>A hero's battle copy; its fields' names are the keys that the battle reads.</summary>
public sealed class HeroUnitCsObj
{
    public uint id;
    public string NameQty = "";
    public HERO_STATE state;
    public HERO_LINEUP lineup;
    public int quatily;
    public uint lv, exp, starLevel, soulLevel, soulValue, armyOfficial, armyLevel, power, heroAdvanced;

    // Entry by entry these four tell one skill, and the next two one of the divine weapon.
    public uint[] skillIdList = [], skillLvList = [], skillStateList = [];
    public int[] skillUpLvIDList = [];
    public int[] GodEquipAwakenSkillIDs = [], GodEquipAwakenSkillGradeIDs = [];

    public int awakenLv;
    public uint cultivateTimes, location, attack, phy_def, mag_def;
    public float hp;
    /// <summary>
    /// The -1 defaults last only in an object built elsewhere; ToCSObj overwrites all four with the
    /// hero's values.
    /// </summary>
    public int residual_hp = -1, residual_mp = -1, residual_hpPer = -1, residual_mpPer = -1;
    public uint hitrate, dodge, destroy, block, crit, anticrit, crit_hurt, damage_reflect, heal_bonus, damage_bonus, damage_reduce,
        real_damage, firm, pure, stubborn, hitrate_per, dodge_per, destory_per, block_per, crit_per, anticrit_per;
    public int anger_initial, anger_max, anger_growth;
    public float atkrange, movespeed, beHurtAnger;
}

/// <summary>The fighting heroes' battle copies.</summary>
public sealed class HeroDataCsObj
{
    public HeroUnitCsObj[] heroList = [];
}
