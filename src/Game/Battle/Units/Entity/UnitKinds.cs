namespace Bannerhall.Game;

public enum UnitType
{
    Captain, Hero, Monster, Boss, Portal, WorldBoss, GoldBox, BarrierGate, FriendNpc, Biaoche, HeroNPC, RobotNPC,

    /// <summary>The player's devil unit.</summary>
    Gad,

    /// <summary>The opponent's devil unit.</summary>
    Devil,
}

public enum UnitCamp { HOSTIL = -1, NEUTRAL, FRIEND }

/// <summary>The side a unit belongs to or attacks; the name is also the scene object's tag.</summary>
public enum UnitTag { Hero, Enemy }

public enum DeadType { normal, suicide, win }

public enum ModelScaleTween { None, Larger, Small }

public enum PetrifiedTween { None, Larger, Small }

public enum SEX_TYPE { NONE, MAN, WOMAN, YAO }

public enum HERO_TYPE { HT_PHYSICS = 1, HT_MAGIC, HT_PHY_DEFENSE, HT_AUXILIARY, HT_MAG_DEFENSE }

public enum HERO_ELEMENT { NONE, HE_WIND, HE_RAY, HE_WATER, HE_FIRE, WINDP, LIGHTNINGP, WATERP, FIREP }

public enum COUNTRY { NONE, WEI, SHU, WU, QUN, ALL }

/// <summary>What became of a hit.</summary>
public enum EDamageType { DODGE = 1, WITHSTAND, CRIT, NORMAL, RHURT, IMMUNITY, SHIELD }

public enum HERO_ATT_KEY
{
    attack, phy_def, mag_def, hp, hitrate, dodge, destroy, block, crit, anticrit, damage_reflect, heal_bonus,
    damage_bonus, damage_reduce, real_damage, firm, pure, stubborn, hitrate_per, dodge_per, destory_per, block_per,
    crit_per, anticrit_per, crit_hurt,
}
