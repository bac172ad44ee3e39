namespace Bannerhall.Game;

/// <summary>Everything a bag can hold.</summary>
[Table("item")]
public sealed partial class JSCItemCfg : JsCfgBase
{
    public int id;
    public string name;
    public int sort, jump, type;
    public string icon, largeIcon;
    public int level;
    public string descrip, destips;
    public int price, add_value, add_percent, growUp, convertItemID, equip_id, hero_id;
    public string prize, weight;
    public int prize_star, prize_end, item_type, quality, attNum;
    public string att_type_1;
    public int att_fix_1;
    public string att_type_2;
    public int att_fix_2;
    public string att_type_3;
    public int att_fix_3, suit, exchangeID, unadd;
    public string getwayArr, relationHeroID, specialkey, attribute;
    public int value_up;
    public string attribute2;
    public int value_up2, awaken_lv, limit_lv, bag_type, mitama_upgrade;
}

/// <summary>What a chest may give.</summary>
[Table("loot")]
public sealed partial class JSCLootCfg : JsCfgBase
{
    public int id;
    public string description;
    public int loot1, chance1, mincount1, maxcount1, loot2, chance2, mincount2, maxcount2, loot3, chance3, mincount3,
        maxcount3, loot4, chance4, mincount4, maxcount4, loot5, chance5, mincount5, maxcount5;
}

/// <summary>Reward boxes.</summary>
[Table("special_box")]
public sealed partial class JSCSpecialBoxCfg : JsCfgBase
{
    public int id, treasuretype, uiType;
    public string rewardDes;
    public int times, itemID_1, itemNum_1, itemID_2, itemNum_2, itemID_3, itemNum_3, itemID_4, itemNum_4, itemID_5,
        itemNum_5;

    public IEnumerable<Items> Contents => new[]
    {
        (itemID_1, itemNum_1), (itemID_2, itemNum_2), (itemID_3, itemNum_3), (itemID_4, itemNum_4), (itemID_5, itemNum_5),
    }.Where(static item => item.Item1 > 0).Select(static item => new Items((uint)item.Item1, (uint)item.Item2));
}

/// <summary>Boxes whose contents depend on the player's level.</summary>
[Table("yushihezi")]
public sealed partial class JSCYushiheziCfg : JsCfgBase
{
    public int id, minLv, maxLv, boxItemID, type, rewardNum, itemID1, itemID2, itemID3, itemID4, itemID5, itemID6,
        itemID7, itemID8, itemID9, itemID10, itemID11, itemID12;
}

/// <summary>What chips and other goods are put together to.</summary>
[Table("exchange")]
public sealed partial class JSCExchangeCfg : JsCfgBase
{
    /// <summary>Types of exchanges that turn a piece into a better one.</summary>
    public const int Equipment = 1, Treasure = 2;

    /// <summary>The type that turns chips of any hero into those of one who is there.</summary>
    public const int HeroChips = 4;

    public int id, itemID, itemNum, needNum, needItemID_1, needItemNum_1, needItemID_2, needItemNum_2, needItemID_3,
        needItemNum_3, needItemID_4, needItemNum_4, needItemID_5, needItemNum_5, needItemID_6, needItemNum_6, type,
        rank;
}

/// <summary>Where goods come from, and the way there.</summary>
[Table("propGetway")]
public sealed partial class JSCPropGetwayCfg : JsCfgBase
{
    public int id;
    public string tileName, des, icon;
    public int sysType, param1, param2, param3, Level_limit_show;
}
