namespace Bannerhall.Game;

/// <summary>A row of "monsters": everybody in battle who is not a hero. Columns ending in _growup are added per level.</summary>
public sealed partial class monstersCfg : CsCfgBase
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
