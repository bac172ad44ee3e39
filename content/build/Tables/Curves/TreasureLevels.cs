using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>Strengthening and refining of every treasure. Other treasures are fed to it, copies of it refine it.</summary>
public sealed class TreasureLevels : Curve
{
    const int Treasure = 8, Pouch = 21, FirstId = 3080000;
    const int StrengthenLevels = GearRules.HighestTreasure, RefineLevels = GearRules.MostRefinedTreasure;
    const int Essence = 1120001, Awakening = 32;
    const int OnlyFood = 6;      // the place of treasures that nobody wears

    public override IEnumerable<JsCfgBase> Rows(TableSet tables)
    {
        var treasures = tables.Rows<JSCItemCfg>().Where(static i => i.type == Treasure).ToList();
        var food = treasures.Where(static t => t.level <= 4 || t.item_type == OnlyFood).ToList();
        var (ids, worth) = (string.Join(',', food.Select(static f => f.id)),
            string.Join(',', food.Select(static f => f.item_type == OnlyFood ? f.add_value : 20 * f.level * f.level)));
        // what a treasure has eaten comes back as these
        var boxes = treasures.Where(static t => t.item_type == OnlyFood).OrderByDescending(static t => t.add_value).ToList();
        // Copies that refined a treasure come back as pouches of it.
        var pouches = tables.Rows<JSCItemCfg>().Where(static i => i.type == Pouch).ToDictionary(static p => p.convertItemID, static p => p.id);
        foreach (var treasure in treasures.Where(static t => t.item_type != OnlyFood))
        {
            if (!pouches.TryGetValue(treasure.id, out var pouch))
                throw tables.Of<JSCItemCfg>().PlaceOf(treasure.id).Error($"{treasure.name} ({treasure.id}) has no pouch: an item of type {Pouch} that holds it");
            for (var level = 0; level <= StrengthenLevels; level++)
                yield return new JSCTreasuresUpgrade2Cfg
                {
                    id = (treasure.id - FirstId) * 1000 + level, item_id = treasure.id, item_level = level,
                    attribute_1 = treasure.att_type_1, value_up_1 = treasure.att_fix_1 * Math.Max(0, level - 1) / 10, attribute_2 = "damage_bonus",
                    value_up_2 = 4 * level,
                    convertNum = 3, convertItemID_1 = boxes[0].id, convertValue_1 = boxes[0].add_value, convertItemID_2 = boxes[1].id,
                    convertValue_2 = boxes[1].add_value,
                    convertItemID_3 = boxes[2].id, convertValue_3 = boxes[2].add_value,
                    awakenLevel = level / Awakening, cost = 40 * (level + 1), allcost = Math.Max(0, 20 * level * (level + 1) - 40), costitem_1 = ids,
                    costitemValue_1 = worth,
                };
            for (var level = 0; level <= RefineLevels; level++) yield return Refine(treasure, level, level < RefineLevels ? level + 1 : 0, pouch);
        }
    }

    /// <param name="next">The row also tells what the next level takes; 0 for none.</param>
    static JSCTreasuresRefine2Cfg Refine(JSCItemCfg treasure, int level, int next, int pouch) => new()
    {
        id = (treasure.id - FirstId) * 1000 + level, lv = level, item_id = treasure.id,
        attribute_1 = treasure.att_type_1, value_1 = treasure.att_fix_1 * level / 4, attribute_2 = "damage_reduce", value_2 = 20 * level,
        costitem_1 = Essence, cost_1 = 4 * next, allcost_1 = 2 * level * (level + 1),
        costitem_2 = treasure.id, cost_2 = next < 3 ? 0 : 1, allcost_2 = Math.Max(0, level - 2),
        costgold = 5000 * next, allcostgold = 2500 * level * (level + 1), convertItemID = pouch,
    };
}
