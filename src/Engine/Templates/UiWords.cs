using System.Collections.Frozen;

namespace Bannerhall.Engine;

/// <summary>Every word a node may carry. Words that exclude each other share a key, so that the later one holds.</summary>
static class UiWords
{
    /// <summary>Flags that mean a value of a key.</summary>
    public static readonly IReadOnlyDictionary<string, (string Key, string Value)> Flags = new Dictionary<string, (string, string)>(StringComparer.Ordinal)
    {
        ["row"] = ("layout", "row"),
        ["col"] = ("layout", "col"),
        ["grid"] = ("layout", "grid"),
        ["over"] = ("layout", "over"),
        ["dock"] = ("layout", "dock"),
        ["recycle"] = ("layout", "recycle"),
        ["left"] = ("side.x", "left"),
        ["center"] = ("side.x", "center"),
        ["right"] = ("side.x", "right"),
        ["top"] = ("side.y", "top"),
        ["middle"] = ("side.y", "middle"),
        ["bottom"] = ("side.y", "bottom"),
        ["on"] = ("shown", "yes"),
        ["off"] = ("shown", ""),
        ["slice"] = ("mode", "slice"),
        ["tile"] = ("mode", "tile"),
        ["flex"] = ("flex", "1"),
    };

    /// <summary>Flags that are there or not.</summary>
    public static readonly FrozenSet<string> Marks = new[]
    {
        "fill", "wide", "tall", "after", "clip", "scroll", "wrap", "tap", "drag", "loose", "plain", "under", "mark", "thumb", "upright", "typed",
    }.ToFrozenSet(StringComparer.Ordinal);

    public static readonly FrozenSet<string> Keys = new[]
    {
        "w", "h", "min", "max", "at", "move", "pad", "gap", "flex", "pack", "in", "origin", "turn", "scale",
        "cols", "rows", "cell", "times", "from", "pic", "color", "alpha", "amount", "depth", "flip", "mode",
        "size", "font", "colors", "gradient", "outline", "shadow", "spacing", "lines", "align", "sound", "text", "icon",
        "soft", "group", "value", "hit", "anchor", "scroll", "tap", "list", "light", "prompt", "most", "sample", "show", "bar", "holds",
    }.ToFrozenSet(StringComparer.Ordinal);

    /// <summary>A line that begins with one of these is a group for the layout only: no object stands for it.</summary>
    public static bool StartsGroup(string word) => word is "row" or "col" or "over" or "dock" or "grid" or "-";

    public static IEnumerable<string> All => Flags.Keys.Concat(Marks).Concat(Keys);
}
