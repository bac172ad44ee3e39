namespace Bannerhall.Game;

/// <summary>The pets.</summary>
[Table("Pets", Battle = true)]
public sealed partial class JSCPetsCfg : JsCfgBase
{
    public int id;
    public string name, resName, icon;
    public int intel, quatily, star_lv, star_start_id, upgrade_start_id, train_level;
    public float scale, scale_team;
    public int compose_chipId, compose_chip_num, level, attack, hp, def_phy, def_mag;
    public string talent_skill, specail_att, with_eage, with_eage_att;
    public int with_eage_number;
    public string await_animation, offset_pos, offset_pos_compose, offset_pos_team, offset_rot_team,
        offset_pos_upStar, offset_rat, tipresume, des;
    public int pet_resolve, propId;
}

/// <summary>Levels of pets.</summary>
[Table("Pet_upgrade")]
public sealed partial class JSCPetUpgradeCfg : JsCfgBase
{
    public int id;
    public string comment;
    public int up_exp, attack, def_phy, def_mag, hp, star_term;
}

/// <summary>Stars of pets.</summary>
[Table("Pet_upStar")]
public sealed partial class JSCPetUpStarCfg : JsCfgBase
{
    public int id;
    public string comment;
    public int attack, hp, def_phy, def_mag, item_number, cost_item1, cost_num1, cost_item2, cost_num2,
        lock_specail_att, level_term;
}

/// <summary>Limits of training.</summary>
[Table("Pet_train")]
public sealed partial class JSCPetTrainCfg : JsCfgBase
{
    public int id;
    public string comment, attribute;
    public int min, max, limit;
}

/// <summary>Steps of training.</summary>
[Table("Pet_train_ctr")]
public sealed partial class JSCPetTrainCtrCfg : JsCfgBase
{
    public int id;
    public string comment;
    public int attack_id, hp_id, def_phy_id, def_mag_id, level_limit, attack_all, hp_all, def_phy_all, def_mag_all,
        attack, hp, def_phy, def_mag, item, itemnum;
}

/// <summary>Special attributes.</summary>
[Table("Pet_specail_att")]
public sealed partial class JSCPetSpecailAttCfg : JsCfgBase
{
    public int id;
    public string name;
    public int value_number;
    public string att_key1;
    public int att_value1;
    public string att_key2;
    public int att_value2;
}

/// <summary>Hatching in the recruit screen.</summary>
[Table("Pet_gain")]
public sealed partial class JSCPetGainCfg : JsCfgBase
{
    public int id;
    public string name;
    public int default_open_state, open_cost_item, open_cost_item_num, cost_item, cost_num, lock_odds;
    public string produce_item, probability;
    public int produce_num;
    public string tex_image, produce_item1, probability1;
    public int produce_num1;
    public string produce_item2, probability2;
    public int produce_num2;
}

/// <summary>Boxes for hatching.</summary>
[Table("Pet_gain_box")]
public sealed partial class JSCPetGainBoxCfg : JsCfgBase
{
    public int id;
    public string comment;
    public int lock_term, par, box_id;
    public string box_image;
}
