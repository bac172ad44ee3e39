namespace Bannerhall.Game;

/// <summary>The heroes.</summary>
[Table("heros", Battle = true)]
public sealed partial class JSCHerosCfg : JsCfgBase
{
    public int id, country, sex, quatily, intelligence;
    public string name;
    public int unadd;
    public string icon, largeIcon, headicon, heroshow;
    public float halfwidth;
    public int attack_nature, attack, phy_def, mag_def, hp, hitrate, dodge, destory, block, crit, crit_hurt, anticrit,
        damage_reflect, heal_bonus, damage_bonus, damage_reduce, real_damage, firm, pure, stubborn, star_level,
        anger_initial, anger_max, anger_growth, behurtanger, element, normal_element, super_element;
    public float atkrange, movespeed;
    public int atktype, heromajor;
    public float atkeffdelaytime;
    public int killed_skill, leader_skill, normal_skill;
    public string skills;
    public int EffectHide;
    public float lucencyWait;
    public int islucency;
    public float lucencytime;
    public string offsetPos, offsetRob;
    public float Shadow_size, Shadow_hover;
    public string AIID;
    public int next_ship, piece_call, piece_change, idleSoundID, winSoundID, attackSoundID, Tack001SoundID,
        ifattacked;
    public string storyID;
    public int ifeffects;
    public string withEage, resume, tipresume, rgb, showrgb;
    public float rim, findEnemyRange;
    public int quatilyforshow, effect_leader, line, union_donate_piece, desolveSoul_num, feishengType, feishengOpen,
        feishengHeroId, feishengHeroStar;
    public string feishengItems;
    public int feishengChangeStar;
}

/// <summary>Bonds: heroes who are stronger when others are in the squad.</summary>
[Table("heroWithEage")]
public sealed partial class JSCHeroWithEageCfg : JsCfgBase
{
    public int id, type, heroID;
    public string relationIds, describe, name;
    public int attack_per, phy_def_per, mag_def_per, hp_per;
}

/// <summary>How fast a hero's attributes grow.</summary>
[Table("character_growth")]
public sealed partial class JSCCharacterGrowthCfg : JsCfgBase
{
    public int id, heroid;
    public string name;
    public float atk_growth, phydef_growth, magdef_gowth, hp_growth;
}

/// <summary>What a hero's level needs and gives.</summary>
[Table("hero_upgrade")]
public sealed partial class JSCHeroUpgradeCfg : JsCfgBase
{
    public int id, type, level, exp, attack_add, hp_add, phy_def_add, mag_def_add;

    /// <summary>The ids of a type have room for so many levels.</summary>
    public const int MostLevels = 100;

    /// <summary>The row of a level, which all heroes of a type share.</summary>
    public static int IdOf(int type, int level) => level + (type - 1) * MostLevels;
}

/// <summary>Attribute bonus for each star in the collection.</summary>
[Table("allpick")]
public sealed partial class JSCAllpickCfg : JsCfgBase { public int id, attribute_percent; }

/// <summary>The military ranks of heroes.</summary>
[Table("armyOfficial")]
public sealed partial class JSCArmyOfficialCfg : JsCfgBase
{
    public int id, intelligence, rankLevel;
    public string rankName, rankIcon;
    public int lvUpAddAtt, lvUpAddHp, lvUpAddPhy_def, lvUpAddMag_def, lvUpNeedSoul, higherNeedSoul,
        higherNeedTorVanling, higherAddAtt, higherAddHp, higherAddPhy_def, higherAddMag_def, higherAddDamage_bonus,
        higherAddDamage_reduce;
}
