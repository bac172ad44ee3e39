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

/// <summary>The column "target" of skills: whom or what a cast is aimed at.</summary>
public static class SkillAim
{
    public const int Self = 1, Target = 2;

    /// <summary>What <see cref="SkillRegion"/> says.</summary>
    public const int Area = 3;

    public const int AllAllies = 4, AllEnemies = 5;

    /// <summary>Points by chance, where something appears or flies to. Nobody is hit there at once.</summary>
    public const int RandomPoint = 6;

    public const int WeakestAlly = 7, ToughestAlly = 9;

    /// <summary>A circle by chance: anywhere near the unit, within an angle of it, or near the place where the target stood.</summary>
    public const int CircleNearSelf = 8, CircleAhead = 10, CircleNearTarget = 14;

    /// <summary>The hero whom the column "region_type" names, or else the captain.</summary>
    public const int NamedHero = 11;

    /// <summary>The unit turns to another enemy first.</summary>
    public const int WeakestEnemy = 12, LeastHated = 13, StrongestEnemy = 15, AnyEnemy = 16;

    /// <summary>Of summons: where the captain stands, or whom he attacks.</summary>
    public const int Captain = 101, CaptainsTarget = 102;
}

/// <summary>The column "region_type" of skills that are aimed at an area.</summary>
public static class SkillRegion
{
    public const int CircleOnSelf = 1, CircleOnTarget = 2, Sector = 3, Rectangle = 4;

    /// <summary>No area: points by chance.</summary>
    public const int Points = 5;

    public const int Cross = 6, Star = 7;

    /// <summary>A circle where the target stood before the cast.</summary>
    public const int CircleOnPlace = 8;

    public const int CrossOnTarget = 9, CircleAhead = 10, RectangleBeside = 11;

    /// <summary>How summons stand: around their middle, anywhere near it, with the caster, behind him in a curve or in a line.</summary>
    public const int Ring = 101, Scattered = 102, WithCaster = 103, Curve = 104, Line = 105;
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
