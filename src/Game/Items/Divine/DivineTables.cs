namespace Bannerhall.Game;

/// <summary>Strengthening of divine weapons.</summary>
[Table("heaven_weapon_strengthen")]
public sealed partial class JSCHeavenWeaponStrengthenCfg : JsCfgBase
{
    public int id, quality, level, need_exp, need_exp_count, att_num;
    public string att_key_1;
    public int att_value_1, att_per_1;
    public string att_key_2;
    public int att_value_2, att_per_2;
    public string att_key_3;
    public int att_value_3, att_per_3;
    public string att_key_4;
    public int att_value_4, att_per_4;
}

/// <summary>The qualities of divine weapons.</summary>
[Table("heaven_weapon_quality")]
public sealed partial class JSCHeavenWeaponQualityCfg : JsCfgBase
{
    public int id;
    public string des;
    public int effect;
}

/// <summary>Refining of divine weapons.</summary>
[Table("heaven_weapon_soul")]
public sealed partial class JSCHeavenWeaponSoulCfg : JsCfgBase
{
    public int id, type;
    public string attribute, des_name;
    public int min, max, limit, limitFactor, cost_item_id, cost_item_num, base_att_num, high_att_num, super_att_num;
}

/// <summary>Awakenings of divine weapons.</summary>
[Table("heaven_weapon_awaken")]
public sealed partial class JSCHeavenWeaponAwakenCfg : JsCfgBase
{
    public int id, item_id;
    public string big_icon, equip_icon;
    public int hero_id, awaken_lv, att_num;
    public string att_key_1;
    public int att_value_1, att_per_1;
    public string att_key_2;
    public int att_value_2, att_per_2;
    public string att_key_3;
    public int att_value_3, att_per_3;
    public string att_key_4;
    public int att_value_4, att_per_4;
    public string att_key_5;
    public int att_value_5, att_per_5;
    public string att_key_6;
    public int att_value_6, att_per_6;
    public string att_key_7;
    public int att_value_7, att_per_7;
    public string att_key_8;
    public int att_value_8, att_per_8;
    public string att_key_9;
    public int att_value_9, att_per_9;
    public string att_key_10;
    public int att_value_10, att_per_10, skill_id, skill_factor, damage_const, awaken_skillupgrade, buff_id,
        awaken_item1, awaken_num1, awaken_num1_count, awaken_item2, awaken_num2, awaken_num2_count;
    public string heaven_weapon_des, awaken_des, heaven_weapon_name, mode_effect;
    public int awaken_skillupgrade_pro, skill_id_pro;
}
