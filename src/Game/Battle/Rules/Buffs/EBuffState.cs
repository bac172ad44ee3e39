namespace Bannerhall.Game;

/// <summary>What a unit's buffs make of it, one bit each. Rows name a state by its bit's number.</summary>
[Flags]
public enum EBuffState : ulong
{
    NONE,
    DIS_MOVE = 1ul << 0, DIS_NORMALATTACK = 1ul << 1, DIS_USESKILL = 1ul << 2, DIS_HP_AUTORST = 1ul << 3,
    IN_HP_SEC_AUTODEC = 1ul << 4, DIZZY = 1ul << 5, ANTI_CONTROL = 1ul << 6, ANTI_HURT = 1ul << 7,
    NOT_SELECTED = 1ul << 8, NO_BUFF = 1ul << 9, DIS_ANGER_AUTORST = 1ul << 10, ANGER_SECEND = 1ul << 11,
    ANIT_NUM = 1ul << 12, FROZEN = 1ul << 13, SHIELD = 1ul << 14, ANTI_MOVE = 1ul << 15, ANTI_BUFF = 1ul << 16,
    ANTI_BREAK = 1ul << 17, COUNTRY_RESTRAINT = 1ul << 18, STATE_RESTRAINT = 1ul << 19, FLAME = 1ul << 20,
    AURA_ADDHP = 1ul << 21, AURA_REDUCEHP = 1ul << 22, NEAR_DEATH_PROTECT = 1ul << 23, BEATTACKED_LATER = 1ul << 24,
    DEATH_LATER = 1ul << 25, HIDE = 1ul << 26, PAUSE_UPDATE = 1ul << 27, DIS_USE_ACTIVESKILL = 1ul << 28,
    TAUNT_DISTANCE = 1ul << 29, IN_HP_ADD = 1ul << 30, IN_HP_REDUCE = 1ul << 31, BERSERKER = 1ul << 32,
    HP_LINE_STATE = 1ul << 33, RUEN_STATE = 1ul << 34, GOD_DOWN = 1ul << 35, ANIT_DEBUFF_DISCRETE = 1ul << 36,
    PETREFIED_STATE = 1ul << 37, CHANGE_STATE = 1ul << 38, WHEN_CIRT_ADDBUFF = 1ul << 39, THUMP_STATE = 1ul << 40,
    TANK_STATE = 1ul << 41, BREAK_AEMOE = 1ul << 42, CLEAVE_STATE = 1ul << 43, REDUCE_RAGE_HP = 1ul << 44,
    GHOST_STATE = 1ul << 45, SUSANOO_STATE = 1ul << 46, DISTORTION_STATE = 1ul << 47, RUNE_STATE_ALL_SKILL = 1ul << 48,
    DEATH_HARVEST_STATE = 1ul << 49, COUNTRY_RESISTANCE = 1ul << 50, TIME_BOMB = 1ul << 51, EVIL_WIND = 1ul << 52,
    PLAGUE_DUST = 1ul << 53, INFECTION = 1ul << 54, PART_BLOOM = 1ul << 55, PLAGUE_DUST_BUFF_ID = 1ul << 56,
    FIERCE_WIND = 1ul << 57, REDUCE_HP = 1ul << 58, ADD_BUFF_BY_SKILL_TIMES = 1ul << 59, REDUCE_RECOVERY_HP = 1ul << 60,
    ADD_BUFF_BY_SKILL_RAND = 1ul << 61,
}
