namespace Bannerhall.Game;

/// <summary>Everybody in battle who is not a hero. Columns ending in _growup are added per level.</summary>
[Table("monsters", Battle = true)]
public sealed partial class JSCMonstersCfg : JsCfgBase
{
    public int id;
    public string name, headicon;
    public int quatily, quatilyforshow;
    public string icon, bossshow;
    public int uiNamePos;
    public string largeIcon;
    public int isAim, elite, country, sex, dutytype, heromajor;
    public float scale, halfwidth, atkrange, movespeed;
    public int atktype, identity, attack_nature, super_armor, armor_recover_time, attack, phy_def, mag_def, hp,
        hitrate, dodge, destory, block, crit, crit_hurt, anticrit, damage_reflect, heal_bonus, damage_bonus,
        damage_reduce, real_damage, firm, pure, stubborn, star_level, anger_initial, anger_max, anger_growth,
        behurtanger, element;
    public float atkeffdelaytime;
    public int leader_skill;
    public string skills;
    public int dropId, dropNum, dropNumratio;
    public string AIID;
    public float atkDis, viewDis, lucencyWait;
    public int islucency;
    public float lucencytime;
    public int atkedEff, elementEffect, appeareffect, deatheffect, taixudeatheffect, reviveEffectId, skinID;
    public string storyID, resume;
    public float attack_growup, phydef_growup, magdef_growup, hp_growup, hitrate_growup, dodge_growup, destory_growup,
        block_growup, crit_growup, anticrit_growup, damage_bonus_growup, damage_reduce_growup, real_damage_growup;
    public string offsetPos, offsetRob;
    public float offsetScale;
    public int isTrue, ifattacked, ifeffects;
    public float damageshowpos;
    public string rgb, showrgb;
    public float rim, findEnemyRange;
    public bool isInFinish;
    public int initBehavior;
    public bool isRuneffect, isInNum, isHideSummon;
}

/// <summary>What fallen enemies drop before the player's eyes.</summary>
[Table("enemy_drop", Battle = true)]
public sealed partial class JSCEnemyDropCfg : JsCfgBase
{
    public int id, type, effect3D, effect2D;
    public float moveSpeed, waitTimeMove, waitTimeShow;
    public int maxShowNum;
    public float dropDistance;
    public int hpBossPer, hpElitePer, hpNormalPer, addBuff;
}

/// <summary>Units that fight or travel at the squad's side, and their paths.</summary>
[Table("friendNpc", Battle = true)]
public sealed partial class JSCFriendNpcCfg : JsCfgBase
{
    public int id, fightType;
    public float viewDistance, fightDistance;
    public string targetPoin;
    public int effect_friend;
}

/// <summary>Portals that let monsters into a battle.</summary>
[Table("portal", Battle = true)]
public sealed partial class JSCPortalCfg : JsCfgBase
{
    public int id;
    public string name;
    public int theWay;
    public float bigTime;
    public string enemyArr;
    public float delayTime;
    public int brushType;
    public float radius;
    public int active;
    public float cdTime;
    public int effectId;
}

/// <summary>With which waves a gate rises and goes down, counted from 1.</summary>
[Table("barrierGate", Battle = true)]
public sealed partial class JSCBarrierGateCfg : JsCfgBase
{
    public int id, initState, openWay, openParameter, closeWay, closeParameter;
}

/// <summary>How much stronger arena opponents are, by their rank.</summary>
[Table("JJCCoefficient", Battle = true)]
public sealed partial class JSCJJCCoefficientCfg : JsCfgBase
{
    public int id, attack, phy_def, mag_def, hp, fighting;
}
