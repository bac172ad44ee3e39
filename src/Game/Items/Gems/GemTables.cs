namespace Bannerhall.Game;

/// <summary>Gems.</summary>
[Table("equip_gem")]
public sealed partial class JSCEquipGemCfg : JsCfgBase
{
    public int id, type, level, attribute_count;
    public string attribute_1;
    public int value_up_1, attribute_percent_1;
    public string attribute_2;
    public int value_up_2, attribute_percent_2, levelup_cost, next_level_id, extra_items, extra_items_count;
}

/// <summary>Which gems fit into a piece of equipment, and from which level on.</summary>
[Table("equip_gem_base")]
public sealed partial class JSCEquipGemBaseCfg : JsCfgBase
{
    public int id, number, Limit_level1, Limit_level2, Limit_level3, Limit_level4, Limit_level5, Limit_level6;
    public string gem_limit;
    public int suit_type, suit_add_type;
}
