using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>Shops show their goods place by place, so each place has one, and none is left out before it.</summary>
static class Shelves
{
    /// <exception cref="ContentException">Players would not see one of the goods.</exception>
    public static void Check(TableSet set)
    {
        var shops = set.Rows<JSCShoppingCfg>().ToDictionary(static shop => shop.id);
        foreach (var page in set.Rows<JSCGoodsCfg>().Where(goods => shops.ContainsKey(goods.type)).GroupBy(static goods => (goods.type, goods.item_type)))
        {
            var places = page.Select(static goods => goods.girdID).ToHashSet();
            var free = Enumerable.Range(1, places.Count + 1).First(place => !places.Contains(place));
            var isDrawn = shops[page.Key.type] is { shopRefreshTime: > 0 } or { id: JSCShoppingCfg.Mystery or JSCShoppingCfg.Mines };
            Dictionary<int, JSCGoodsCfg> known = [];
            foreach (var goods in page)
            {
                if (goods.girdID > free)
                    throw set.Of<JSCGoodsCfg>().PlaceOf(goods.id)
                        .Error($"{goods.name} ({goods.id}) stands in place {goods.girdID} of its shop: the next is {free} (girdID)");
                if (!known.TryAdd(goods.girdID, goods) && !isDrawn)
                    throw set.Of<JSCGoodsCfg>().PlaceOf(goods.id).Error($"{goods.name} ({goods.id}) stands where {known[goods.girdID].name} "
                        + $"({known[goods.girdID].id}) does, in place {goods.girdID} of its shop: the next free one is {free} (girdID)");
            }
        }
    }
}
