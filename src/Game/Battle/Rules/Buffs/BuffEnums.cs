namespace Bannerhall.Game;

/// <summary>What a buff does: the columns "fun1" to "fun4" of its row.</summary>
/// <remarks>The parameter beside it is mostly a share in ten-thousandths, or an id. Notes say where it surprises.</remarks>
public enum EBuffFunType
{
    ANTI_HURT = 1, DIS_MOVE = 2, DIS_USESKILL = 3, DIS_NORMALATTACK = 4, NOT_SELECTED = 5, DIZZY = 6,
    ANIT_NUM = 7,      // How many blows do nothing.
    FROZEN = 8,
    SHIELD = 9,      // How much damage it takes.
    ANTI_MOVE = 10, ANTI_BUFF = 11, ANTI_BREAK = 12, COUNTRY_RESTRAINT = 13, STATE_RESTRAINT = 14, FLAME = 15, NDP = 16, BEATTACKED_LATER = 17,
    DEATH_LATER = 18,
    AURA_ADDHP = 19, AURA_REDUCEHP = 20,      // The radius, 10000 a metre. How much: 101 to 104.
    HIDE = 21, PAUSE_UPDATE = 22, DIS_USE_ACTIVESKILL = 23, BERSERKER = 24, ANTI_CONTROL = 25,
    HP_LINE_STATE = 26,      // The share of health at which 109 and 133 give their buffs.
    RUNESTATE = 27,
    GODDOWN = 28,      // Hundredths of a second.
    SHIELD_CURE = 29, ANTI_DEBUFF_DISCRETE = 30,
    PETRIFIED_STATE = 31,      // Hundredths of a second.
    CHANGESKILL_STATE = 32, WHEN_CRIT_ADDBUFF = 33, THUMP_STATE = 34, TANK_STATE = 35, BREAK_AEMOE = 36, CLEAVE_STATE = 37, REDUCE_RAGE_HP = 38,
    GHOST_STATE = 39, SUSANOO_STATE = 40,
    DISTORTION_STATE = 41,      // Hundredths of a second.
    RUNE_STATE_ALL_SKILL = 42, DEATH_HARVEST = 43, COUNTRY_RESISTANCE = 44,
    TIME_BOMB = 45,      // The radius. 301 and 303 name the buffs that it leaves, 302 its effect.
    EVIL_WIND = 46, PLAGUE_DUST = 47, INFECTION = 48, PART_BLOOM = 49,
    AT_NUM = 50, PD_NUM = 51, MD_NUM = 52, MAX_HP_NUM = 53, HITS_NUM = 54, DODGE_NUM = 55, WRECK_NUM = 56, WITHSTAND_NUM = 57, CRIT_NUM = 58,
    TENACITY_NUM = 59, RHURT_NUM = 60,      // Shares, though their names say otherwise.
    AT = 61, PD = 62, MD = 63, MAX_HP = 64, HITS = 65, DODGE = 66, WRECK = 67, WITHSTAND = 68, CRIT = 69, TENACITY = 70,      // Amounts.
    RHURT = 71,      // Does nothing: 60 does.
    HP_SECDEC_PER = 72, HP_SECDEC_NUM = 73, HP_RST_NUM = 74, HP_RST_PER = 75,      // Health lost and gained each second.
    ATTACK_SPEED = 76,      // Faster when positive.
    MODEL_SCALE = 77, TREATMENT_EFFECT = 78, HURT_EFFECT_PLUS = 79, HURT_EFFECT_REDUCTION = 80, HP_VAMPIRE = 81,
    TAUNT_DISTANCE = 82,      // 10000 a metre.
    ANGER_SECDEC_NUM = 83,      // Rage each second: gained when positive.
    RUN_SPEED = 84,      // Slower when positive.
    HIDEPART = 85,
    HP_SECDEC_NUM_ATK = 86, HP_RST_NUM_ATK = 87,      // Health lost and gained each second, by the attack of who caused it.
    RESTRAINT_COUNTRY_TYPE = 88, RESTRAINT_COUNTRY_PER = 89, RESTRAINT_STATE_TYPE = 90, RESTRAINT_STATE_PER = 91, AT_PER_HP = 92, AT_NUM_HP = 93,
    BEATTACKED_LATER_SKILLID = 94, BEATTACKED_LATER_EFFECTID = 95, DEATH_LATER_EFFECTID = 96, DEATH_LATER_HEROID = 97, BEATTACKED_LATER_SPEED = 98,
    DEATH_LATER_SPEED = 99, ANTI_END_EFFECTID = 100, AURA_ADDHP_NUM = 101, AURA_ADDHP_PER = 102, AURA_REDUCEHP_NUM = 103, AURA_REDUCEHP_PER = 104,
    ACTIVESKILL_DAMAGEADD_PER = 105, ADD_ANGER_RTATIO = 106, ADD_DAMAGE_SKILLID = 107, ADD_DAMAGE_VALUE = 108, HP_LINE_BUFFID = 109,
    CONTROL_BUFF_TIMEBONUS = 110,      // Ten-thousandths of a second.
    CONTROL_BUFF_TIMEBONUS_PER = 111, ADD_DAMAGE_PER = 112, BREAK_SUPER_AEMOE = 113, RUNE_TAKEEFFECT_BUFFID = 114, ADD_RAGE_ONE = 115,
    RUNE_TAKEEFFECT_BUFFID01 = 116, RUNE_TAKEEFFECT_BUFFID02 = 117, NDP_NUM = 118, ADDSTABLE = 119, ADDNOTINVADE = 120, ADDUNYIELDING = 121,
    DISCRETEBUFF = 122,      // Hundredths of a second.
    CHANGE_SKILL_ID = 125, CHANGE_SKILL_PRO = 126, REDUCE_CD_SKILLID = 127,
    REDUCE_CD_VALUE = 128,      // Ten-thousandths of a second, of the skill that 127 names in a slot before it.
    THUMP_ADD_VALUE = 129, SHIELD_MAXHP_PER = 130, SHIELD_OVER_SKILL = 131, CLEAVE_BUFF_ID = 132, HP_LINE_UP_STATE = 133, BUFF_CRIT_PER = 134,
    BUFF_CRIT_HURT_PER = 135,
    ADD_HP_ATK = 136, ADD_HP_NUM = 137,      // Health gained at once: 137 gives it, with what 136 has counted in a slot before it.
    HUANGTIAN_ADD_BUFF = 138, DEATH_HARVEST_PER = 139, HP_LINE_CLEAVE_ADD_BUFF = 140, RESISTANCE_COUNTRY_PER = 141, NDP_ADD_BUFF2 = 142,
    PLAGUE_DUST_BUFF_ID = 143, FIERCE_WIND = 144,
    REDUCE_HP = 145,      // Health lost at once, by the attack of who caused it.
    TANKE_RAND = 147, TANKE_SELF_ID = 148, FREEZE = 200, MORPH = 201,
    STATE_BUFF_PARA2 = 301, STATE_BUFF_PARA3 = 302, STATE_BUFF_PARA4 = 303,      // Further parameters of 45, 47, 48 and 143 to 145.
    SKILL_TIMES_ADD_BUFF_ID = 305, SKILL_TIMES_ADD_BUFF_NUM = 306, SKILL_TIMES_ADD_BUFF = 307, SKILL_RAND_ADD_BUFF_ID = 308,
    SKILL_RAND_ADD_BUFF = 309, SKILL_RAND_ADD_PER = 310,
    REDUCE_RECOVERY_HP = 313,      // Less healing when negative.
}

/// <summary>The column "anti_type" of buffs: the first three are weakenings, each resisted by an attribute of its own.</summary>
public enum EResistType { STABLE = 1, UNYIELDING, NOT_INVADE, OTHER }
