using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>Equipment stands in several tables. A piece that one of them forgets looks whole, and its wearer misses something.</summary>
static class EquipmentSets
{
    /// <exception cref="ContentException">A piece has no place for gems or another set's bonus, or its chips can't be put together.</exception>
    public static void Check(TableSet set)
    {
        var (items, gems) = (set.Of<JSCItemCfg>(), set.Of<JSCEquipGemBaseCfg>());
        var sets = set.Rows<JSCEquipSuitCfg>().SelectMany(static row => Util.GetArticle_Int(row.suit), static (row, piece) => (piece, row.id))
            .ToLookup(static it => it.piece, static it => it.id);
        var taken = set.Rows<JSCExchangeCfg>().ToDictionary(static row => row.id, static row => row.needItemID_1);
        foreach (var item in set.Rows<JSCItemCfg>())
        {
            var fault = (PROP_TYPE)item.type switch
            {
                PROP_TYPE.PT_EQUIP when !gems.Has(item.id) => "has no place for gems: equip_gem_base.tsv needs a row for it",
                PROP_TYPE.PT_EQUIP when sets[item.id].FirstOrDefault() is var its && its != item.suit =>
                    $"says that its set is {item.suit} (suit), and equipSuit.tsv {(its == 0 ? "names it in none" : $"names it in {its}")}",
                PROP_TYPE.PT_EQUIP_CHIP when taken.GetValueOrDefault(item.exchangeID) != item.id =>
                    $"can't be put together: exchange {item.exchangeID} (exchangeID) doesn't take it",
                _ => null,
            };
            if (fault != null) throw items.PlaceOf(item.id).Error($"{item.name} ({item.id}) {fault}");
        }
    }
}
