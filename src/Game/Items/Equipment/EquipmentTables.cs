namespace Bannerhall.Game;

/// <summary>Strengthening of equipment.</summary>
[Table("equip_upgrade2")]
public sealed partial class JSCEquipUpgrade2Cfg : JsCfgBase
{
    public int id, item_type, item_level, costgold, allcostgold, extraItemID, extraItemNum, awakenLevel;
}

/// <summary>Refining of equipment.</summary>
[Table("equip_refine3")]
public sealed partial class JSCEquipRefine3Cfg : JsCfgBase
{
    public int id, item_id, item_level;
    public string attribute_1;
    public int value_1, per_1;
    public string attribute_2;
    public int value_2, per_2, cost, allcost, costitem_1, costitemValue_1, costitem_2, costitemValue_2, costitem_3,
        costitemValue_3, costitem_4, costitemValue_4;
}

/// <summary>The highest refining level.</summary>
[Table("equip_refine_max")]
public sealed partial class JSCEquipRefineMaxCfg : JsCfgBase { public int id, refine_max; }

/// <summary>Stars of equipment.</summary>
[Table("equip_stars")]
public sealed partial class JSCEquipStarsCfg : JsCfgBase
{
    public int id, equipid, level, cost_Num, costthis, allcostid, allcostthis, costitem_1, cost_1, allcost_1,
        costitem_2, cost_2, allcost_2, attribute_Num;
    public string attribute_1;
    public int value_1, per_1;
    public string attribute_2;
    public int value_2, per_2;
    public string attribute_3;
    public int value_3, per_3;
}

/// <summary>Bonuses for wearing several pieces of a suit.</summary>
[Table("equipSuit")]
public sealed partial class JSCEquipSuitCfg : JsCfgBase
{
    public int id;
    public string suit, suitKey_1;
    public int suitValue_1, suitValuePer_1;
    public string suitKey_2;
    public int suitValue_2, suitValuePer_2;
    public string suitKey_3;
    public int suitValue_3, suitValuePer_3;
    public string suitKey_4;
    public int suitValue_4, suitValuePer_4;
    public string suitName;
}

/// <summary>Master bonuses for strengthening all worn pieces.</summary>
[Table("suit")]
public sealed partial class JSCSuitCfg : JsCfgBase
{
    public int id, type, suitlv, activate_star, activate_end;
    public string addattitude_1;
    public int addvalue_1, valuePer_1;
    public string addattitude_2;
    public int addvalue_2, valuePer_2;
    public string addattitude_3;
    public int addvalue_3, valuePer_3;
    public string addattitude_4;
    public int addvalue_4, valuePer_4, anger_base;
}

/// <summary>Strengthening of treasures.</summary>
[Table("treasures_upgrade2")]
public sealed partial class JSCTreasuresUpgrade2Cfg : JsCfgBase
{
    public int id, item_id, item_level;
    public string attribute_1;
    public int value_up_1, attribute_percent_1;
    public string attribute_2;
    public int value_up_2, attribute_percent_2, awakenLevel, costGold, convertNum, convertItemID_1, convertValue_1,
        convertItemID_2, convertValue_2, convertItemID_3, convertValue_3, convertItemID_4, convertValue_4, cost,
        allcost;
    public string costitem_1, costitemValue_1;
}

/// <summary>Refining of treasures.</summary>
[Table("treasures_refine2")]
public sealed partial class JSCTreasuresRefine2Cfg : JsCfgBase
{
    public int id, lv, item_id;
    public string attribute_1;
    public int value_1, per_1;
    public string attribute_2;
    public int value_2, per_2, costitem_1, cost_1, allcost_1, costitem_2, cost_2, allcost_2, costgold, allcostgold,
        convertItemID;
}

/// <summary>Awakening levels of equipment and defense souls.</summary>
[Table("awaken")]
public sealed partial class JSCAwakenCfg : JsCfgBase
{
    public int id, itemID, level, strengthenLevel, addNum;
    public string addAtt_1;
    public int addValue_1, addPer_1;
    public string addAtt_2;
    public int addValue_2, addPer_2;
    public string addAtt_3;
    public int addValue_3, addPer_3;
    public string addAtt_4;
    public int addValue_4, addPer_4;
    public string show_add_type;
    public int show_add_Nom, show_add_Per;
}
