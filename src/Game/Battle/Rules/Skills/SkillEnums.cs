namespace Bannerhall.Game;

/// <summary>The column "type" of skills.</summary>
public enum SKILL_TYPE
{
    /// <summary>Cast when the unit's rage is full.</summary>
    ST_NUQI,
    ST_BEIDONG,

    /// <summary>The normal attack.</summary>
    ST_PUTONG,

    /// <summary>The squad's combination skill.</summary>
    ST_HETIJI,

    /// <summary>Strengthens the side of the leader who has it.</summary>
    ST_DUZHANG,
    ST_JIACHENG,
}

/// <summary>The column "fun_type" of skills.</summary>
public enum ESkillFunType
{
    EATTACK_TYPE, EABLESSING_TYPE, ADDBUFF_TYPE, SUMMON_TYPE = 4,

    /// <summary>Its buffs ride along with every normal attack.</summary>
    ATTACK_ADD_BUFF_TYPE,

    /// <summary>The same, but only one of them at a time.</summary>
    ATTACK_ADD_MUTEXBUFF_TYPE,
    WALE_ADD_BUFF_TYPE,

    /// <summary>Cast instead of dying.</summary>
    DEATH_ADD_USE_TYPE,
}

/// <summary>When a skill offers its buffs.</summary>
public enum ESkillBuffEvent : byte { START_USE_SKILL = 1, SKILL_RST, SKILL_RST_AFTER, AWAK_ADD_BUFF }

/// <summary>Who gets a skill's buff.</summary>
public enum ESkillBuffTarget : byte
{
    SELF = 1, HIT_TARGET, SS_ADDBUFF_SELF, SS_ADDBUFF_HIT, ALL_ELEMENT_SELF, ALL_ELEMENT_HIT, SS_ADDBUFF_ALL, ALL_ELEMENT_ALL,
    ADDBUFF_ALLMONSTER, LEI_ADDBUFF_ALL, HUO_ADDBUFF_ALL, FENG_ADDBUFF_ALL, SHUI_ADDBUFF_ALL, WEI_ADDBUFF_ALL, SHU_ADDBUFF_ALL,
    WU_ADDBUFF_ALL, QUN_ADDBUFF_ALL, SELF_ALL, SELF_HP_MIM,
}

/// <summary>The phases of a cast.</summary>
[Flags]
public enum ESkillState { ESKILL_NONE, ESKILL_CASTING, ESKILL_CALCU_BEFORE, ESKILL_CALCU_AFTER = 4 }

/// <summary>The moments at which a skill's effects play; of the first two also what the next hit is waiting for.</summary>
public enum ESkillStateEvent { ESKILL_EVENT_BEFORE = 1, ESKILL_EVENT_AFTER, ESKILL_SEPARATION_AFTER }

/// <summary>What came of asking for a cast.</summary>
public enum EFightRst
{
    EFIGHT_OK = 1, EFIGHT_ERR = -1, EFIGHT_ERR_DISTANCE = -2, EFIGHT_ERR_NOSKILL = -3, EFIGHT_ERR_NOTARGET = -4, EFIGHT_ERR_CDTIME = -5,
    EFIGHT_ERR_NOANGER = -6, EFIGHT_ERR_DISUSE = -7, EFIGHT_ERR_DISNORMAL = -8, EFIGHT_ERR_USEING = -9, EFIGHT_ERR_DISUSEING = -10,
    EFIGHT_ERR_UNFIGHT = -11,
}

/// <summary>How skills move units.</summary>
public enum ESkillMoveType { SPRINT = 1, DRAG, REPEL, HITFLY, FLASH }

public enum EMoveEvent { START_USE_SKILL = 1, SKILL_RST_AFTER }
