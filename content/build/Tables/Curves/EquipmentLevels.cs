using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>Strengthening, refining, stars and awakenings of every piece of equipment, and the master bonuses for a whole set.</summary>
public sealed class EquipmentLevels : Curve
{
    const int Equipment = 6, Treasure = 8, FirstId = 3060000;
    const int Awakening = 40, TreasureAwakening = 32, FirstAwakened = 3000000;      // an awakening comes with so many levels of strengthening
    const int StrengthenLevels = 2 * PlayerData.PLAYER_MAX_LEVEL, RefineLevels = GearRules.MostRefined, GemMasters = 5;
    const int StarStone = 1110004, Copper = 4000002, Merit = 4000011;

    static readonly (int Item, int Worth)[] stones = [(1110001, 10), (1110002, 50), (1110003, 250), (1110004, 1000)];

    public override IEnumerable<JsCfgBase> Rows(TableSet tables)
    {
        var pieces = tables.Rows<JSCItemCfg>().Where(static i => i.type == Equipment).ToList();
        var best = pieces.Select(static piece => piece.level).DefaultIfEmpty().Max();
        for (var quality = 1; quality <= best; quality++)
            for (int level = 0, spent = 0; level <= StrengthenLevels; spent += Price(quality, level++))
                yield return new JSCEquipUpgrade2Cfg
                {
                    id = quality * 1000 + level, item_level = level, costgold = Price(quality, level), allcostgold = spent,
                    awakenLevel = level / Awakening, extraItemID = Merit, extraItemNum = 2 * quality * quality,
                };
        var stars = tables.Setting(Config.equipment_stars);
        for (var star = 0; star <= stars; star++)
            yield return new JSCEquipRefineMaxCfg { id = star, refine_max = RefineLevels - Math.Max(0, 50 - 10 * star) };
        foreach (var piece in pieces)
        {
            for (var level = 0; level <= RefineLevels; level++) yield return Refine(piece, level);
            for (var star = 0; star <= stars; star++) yield return Star(piece, star);
        }
        foreach (var piece in tables.Rows<JSCItemCfg>().Where(static i => i.type is Equipment or Treasure))
            foreach (var row in Awakenings(piece)) yield return row;
        foreach (var master in Masters()) yield return master;
    }

    /// <summary>The first levels are cheap, so that a newcomer's copper is enough for more than one hero.</summary>
    static int Price(int quality, int level)
    {
        const int Cheap = 40;
        return quality * 100 * (level + 1) * Math.Min(level + 1, Cheap) / Cheap;
    }

    static JSCEquipRefine3Cfg Refine(JSCItemCfg piece, int level) => new()
    {
        id = (piece.id - FirstId) * 1000 + level, item_id = piece.id, item_level = level,
        attribute_1 = piece.att_type_1, value_1 = piece.att_fix_1 * 8 * level / 100,
        attribute_2 = piece.item_type == 0 ? "damage_bonus" : "damage_reduce", value_2 = 5 * level,
        cost = 20 * (level + 1) * piece.level, allcost = 10 * level * (level + 1) * piece.level,
        costitem_1 = stones[0].Item, costitemValue_1 = stones[0].Worth, costitem_2 = stones[1].Item, costitemValue_2 = stones[1].Worth,
        costitem_3 = stones[2].Item, costitemValue_3 = stones[2].Worth, costitem_4 = stones[3].Item, costitemValue_4 = stones[3].Worth,
    };

    static JSCEquipStarsCfg Star(JSCItemCfg piece, int star) => new()
    {
        id = (piece.id - FirstId) * 1000 + star, equipid = piece.id, level = star, cost_Num = 2, costthis = 1, allcostid = piece.id, allcostthis = star,
        costitem_1 = Copper, cost_1 = 50000 * (star + 1), allcost_1 = 25000 * star * (star + 1),
        costitem_2 = StarStone, cost_2 = 5 * (star + 1), allcost_2 = 5 * star * (star + 1) / 2,
        attribute_Num = 1, attribute_1 = piece.att_type_1, value_1 = piece.att_fix_1 * 30 * star / 100,
    };

    /// <summary>What a piece or a treasure gains by each awakening.</summary>
    static IEnumerable<JSCAwakenCfg> Awakenings(JSCItemCfg piece)
    {
        for (var level = 1; level <= piece.awaken_lv; level++)
        {
            var gain = piece.att_fix_1 * (level + 1) / 4;
            yield return new JSCAwakenCfg
            {
                id = (piece.id - FirstAwakened) * 100 + level, itemID = piece.id, level = level,
                    strengthenLevel = level * (piece.type == Equipment ? Awakening : TreasureAwakening),
                addNum = 1, addAtt_1 = piece.att_type_1, addValue_1 = gain, show_add_type = piece.att_type_1, show_add_Nom = gain,
            };
        }
    }

    /// <summary>
    /// The masters of strengthening and refining, for equipment (1, 2) and treasures (3, 4), and the gem masters of orange and
    /// red pieces (5, 6).
    /// </summary>
    static IEnumerable<JSCSuitCfg> Masters()
    {
        const int Treasures = GearRules.HighestTreasure;
        foreach (var (series, step, grades, highest) in ((int, int, int, int)[])[(1, 10, 20, 0), (2, 2, 20, 0), (3, 5, Treasures / 5, Treasures), (4, 1, 20, 0),
            (GemMasters, 4, 10, 0), (GemMasters + 1, 6, 10, 0)])
            for (var grade = 1; grade <= grades; grade++)
                yield return new JSCSuitCfg
                {
                    id = series * 1000 + grade, type = series, suitlv = series >= GemMasters ? grade * step : grade,
                    activate_star = grade * step, activate_end = grade == grades ? highest : (grade + 1) * step - 1,
                    addattitude_1 = "attack", addvalue_1 = 15 * grade, addattitude_2 = "hp", addvalue_2 = 140 * grade,
                    addattitude_3 = "phy_def", addvalue_3 = 6 * grade, addattitude_4 = "mag_def", addvalue_4 = 6 * grade,
                };
    }
}
