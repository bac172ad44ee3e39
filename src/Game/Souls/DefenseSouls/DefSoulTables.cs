namespace Bannerhall.Game;

/// <summary>Settings of defense souls.</summary>
[Table("mitama_config")]
public sealed partial class JSCMitamaConfigCfg : JsCfgBase
{
    public int id;
    public string att_key;
    public int att_type, int_value;
    public string string_value, att_des;
}

/// <summary>Strengthening of defense souls.</summary>
[Table("mitama_upgrade")]
public sealed partial class JSCMitamaUpgradeCfg : JsCfgBase
{
    public int id, item_type, level, exp_;
    public string key_1;
    public int value_1;
    public string key_2;
    public int value_2;
}

/// <summary>Stars of defense souls.</summary>
[Table("mitama_star")]
public sealed partial class JSCMitamaStarCfg : JsCfgBase
{
    public int id, item_type, star, coin, coin_cost, need_item, need_item_num, need_type, need_star, need_num;
    public string key;
    public int value;
    public string key_ran;
}

/// <summary>Awakenings of defense souls.</summary>
[Table("mitama_awaken")]
public sealed partial class JSCMitamaAwakenCfg : JsCfgBase
{
    public int id;
    public string key_1;
    public int value_1, per_1;
    public string key_2;
    public int value_2, per_2;
}

/// <summary>Attributes that recasting draws from.</summary>
[Table("mitama_att_pool")]
public sealed partial class JSCMitamaAttPoolCfg : JsCfgBase
{
    public int id, key_type;
    public string key;
    public int value, per, level, PR;
    public string item_type;
}

/// <summary>Composing of defense souls.</summary>
[Table("mitama_compose")]
public sealed partial class JSCMitamaComposeCfg : JsCfgBase
{
    public int id, star, coin, coin_cost, need_star, need_num;
}

/// <summary>Suits of defense souls.</summary>
[Table("mitama_suit")]
public sealed partial class JSCMitamaSuitCfg : JsCfgBase
{
    public int id;
    public string suit, key_1;
    public int value_1, per_1;
    public string key_2;
    public int value_2, per_2, skill, skill_awaken;
    public string suit_name, des;
}
