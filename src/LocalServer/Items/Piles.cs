using Bannerhall.Game;

namespace Bannerhall.LocalServer;

static class Piles
{
    /// <summary>Things of a kind count as one.</summary>
    public static ItemRecord[] Piled(this IEnumerable<ItemRecord> items) =>
        [.. items.GroupBy(static item => item.itemID)
            .Select(static same => new ItemRecord { itemID = same.Key, itemNum = (uint)same.Sum(static item => item.itemNum) })];
}
