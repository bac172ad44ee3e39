/*
 * Maps an attribute's key to its one-based place and the id of its name text, both taken from one
 * ordered list; JSUtil looks names and places up through Find.
 */
using System.Collections.Frozen;

namespace Bannerhall.Game;

/// <summary>The attributes as the tables and the server name them, with the ids of their names.</summary>
static class AttributeKeys
{
    public const string CritHurt = "crit_hurt";

    /// <summary>
    /// The order is data: "attack" is 1, "hp" 2 and "crit_hurt" 26, so an entry put in between
    /// shifts the index of those after it.
    /// </summary>
    static readonly (string Key, int TextId)[] inOrder =
    [
        ("attack", 602), ("hp", 601), ("phy_def", 2060), ("mag_def", 2059), ("hitrate", 609), ("dodge", 608), ("destory", 607),
        ("block", 606), ("crit", 604), ("anticrit", 605), ("hitrate_per", 2049), ("dodge_per", 2050), ("destory_per", 2051),
        ("block_per", 2052), ("crit_per", 2053), ("damage_reflect", 2054), ("heal_bonus", 2055), ("damage_bonus", 2056),
        ("damage_reduce", 2057), ("anticrit_per", 2058), ("firm", 2081), ("pure", 2082), ("stubborn", 2083), ("power", 2089),
        ("real_damage", 2097), (CritHurt, 80281),
    ];

    /// <summary>
    /// Has to stay below inOrder, because static fields are set in textual order.
    /// </summary>
    static readonly FrozenDictionary<string, (int Index, int TextId)> byKey =
        inOrder.Select(static (a, i) => KeyValuePair.Create(a.Key, (i + 1, a.TextId))).ToFrozenDictionary(StringComparer.Ordinal);

    public static (int Index, int TextId)? Find(string? key) => key != null && byKey.TryGetValue(key, out var known) ? known : null;
}
