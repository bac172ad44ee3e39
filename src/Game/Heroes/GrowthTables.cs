namespace Bannerhall.Game;

/// <summary>A hero's evolve levels: what each is worth, and what the step to the next costs.</summary>
[Table("hero_evolve")]
public sealed partial class JSCHeroEvolveCfg : JsCfgBase
{
    public int id, hero_id, evolve_level;
    public string name;
    public int openLevel, location_cost_num1, location_cost_num2, location_cost_num3, location_cost_num4,
        location_cost_num5, locationItem_1, locationItem_2, locationItem_3, locationItem_4, locationItem_5, attack,
        phy_def, mag_def, hp, learn_skill, hitrate, crit, destory, dodge, block, anticrit;
}

/// <summary>The quality that an evolve level shows.</summary>
[Table("hero_evolveLevel_exchange")]
public sealed partial class JSCHeroEvolveLevelExchangeCfg : JsCfgBase
{
    public int id, quatily, large_quatily;
    public string basemap;
}

/// <summary>Chips for each star of a hero, and the skills that stars unlock.</summary>
[Table("hero_star")]
public sealed partial class JSCHeroStarCfg : JsCfgBase
{
    public int id;
    public string name;
    public int piece, item, piecenum_1, itemnum_1, skillnum_1, piecenum_2, itemnum_2, skillnum_2, piecenum_3,
        itemnum_3, skillnum_3, piecenum_4, itemnum_4, skillnum_4, piecenum_5, itemnum_5, skillnum_5, piecenum_6,
        itemnum_6, skillnum_6, piecenum_7, itemnum_7, skillnum_7, piecenum_8, itemnum_8, skillnum_8, piecenum_9,
        itemnum_9, skillnum_9, piecenum_10, itemnum_10, skillnum_10, piecenum_11, itemnum_11, skillnum_11,
        piecenum_12, itemnum_12, skillnum_12, piecenum_13, itemnum_13, skillnum_13;
}

/// <summary>A hero's ascensions.</summary>
[Table("hero_advance")]
public sealed partial class JSCHeroAdvanceCfg : JsCfgBase
{
    public int id, hero_id;
    public string advance_name;
    public int advance_level, advance_max;
    public string need_type, need_value, cost_item;
    public int att_num;
    public string att_key_1;
    public int att_value_1, att_per_1;
    public string att_key_2;
    public int att_value_2, att_per_2;
    public string att_key_3;
    public int att_value_3, att_per_3;
    public string att_key_4;
    public int att_value_4, att_per_4, unlock_num;
    public string unlock_key_1;
    public int unlock_value_1, unlock_per_1;
    public string unlock_key_2;
    public int unlock_value_2, unlock_per_2, unlock_inborn;
    public string inborn_des;
}

/// <summary>Training with items or gold.</summary>
[Table("hero_train")]
public sealed partial class JSCHeroTrainCfg : JsCfgBase
{
    public int id, type;
    public string attribute;
    public int min, max, limit, limitFactor, item, itemnum, yuanbao, limitFactor_SSS;
}

/// <summary>Battle souls of the hero types.</summary>
[Table("hero_zhanhun")]
public sealed partial class JSCHeroZhanhunCfg : JsCfgBase
{
    public int id, type;
    public string name;
    public int unlock, level_limit, direct;
    public string icon, postion;
    public int begin, over;
}

/// <summary>Levels of the battle souls.</summary>
[Table("hero_zhanhun_upgrade")]
public sealed partial class JSCHeroZhanhunUpgradeCfg : JsCfgBase
{
    public int id, zhanhun_id, name, type, level, item1, item_number1, item2, item_number2;
    public string value;
    public int value_number, value_number_per;
}

/// <summary>Which battle souls a hero type has.</summary>
[Table("hero_zhanhun_manage")]
public sealed partial class JSCHeroZhanhunManageCfg : JsCfgBase { public int id, start, over; }

/// <summary>The martial soul: chances and gains.</summary>
[Table("wuhun")]
public sealed partial class JSCWuhunCfg : JsCfgBase
{
    public int id, wuhun_maximum, min_onetouch, max_onetouch, item_use, item_id, min_wuhun, prob_per_wuhun,
        basic_prob, low_prob, medium_prob, high_prob, max_prob, attack_add, phydef_add, magdef_add, hp_add, skill_lv;
}
