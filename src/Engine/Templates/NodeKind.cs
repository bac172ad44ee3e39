namespace Bannerhall.Engine;

/// <summary>What a node shows, told by its name and words. Names end as the game's code expects: "name_txt", "close_sp".</summary>
public enum NodeKind
{
    /// <summary>Nothing: it only groups others.</summary>
    Group,
    Label,
    Sprite,
    Texture,
    ModelTexture,
    /// <summary>A place with a size and a depth, such as for an icon.</summary>
    Place,
    /// <summary>A rectangle of one colour.</summary>
    Plain,
}

static class NodeKinds
{
    /// <summary>For nodes whose name says nothing or something else: "+sprite".</summary>
    static readonly IReadOnlyDictionary<string, NodeKind> named = new Dictionary<string, NodeKind>(StringComparer.Ordinal)
    {
        ["label"] = NodeKind.Label, ["sprite"] = NodeKind.Sprite, ["texture"] = NodeKind.Texture, ["widget"] = NodeKind.Place,
    };

    public static bool IsKind(string part) => named.ContainsKey(part);

    public static NodeKind Of(UiNode node)
    {
        foreach (var part in node.Parts)
            if (named.TryGetValue(part.Key, out var kind)) return kind;
        var name = node.Name;
        if (Ends(name, "_txt") || Ends(name, "_lb") || Ends(name, "_ip") && node.Get("pic") is null) return NodeKind.Label;
        if (Ends(name, "_fbx")) return NodeKind.ModelTexture;
        if (Ends(name, "_tex")) return NodeKind.Texture;
        if (node.Has("plain")) return NodeKind.Plain;
        if (node.Get("pic") != null || Ends(name, "_sp")) return NodeKind.Sprite;
        if (name.StartsWith("Label", StringComparison.Ordinal)) return NodeKind.Label;
        if (name.StartsWith("Texture", StringComparison.Ordinal)) return NodeKind.Texture;
        if (name.StartsWith("Sprit", StringComparison.Ordinal)) return NodeKind.Sprite;
        if (node.Get("icon") != null || Ends(name, "_inicon") || Ends(name, "_uw")) return NodeKind.Place;
        if (node.Text != null && !IsControl(name)) return NodeKind.Label;
        return IsControl(name) || node.Has("tap") || node.Has("anchor") ? NodeKind.Place : NodeKind.Group;
    }

    /// <summary>What a node's name adds to it besides its look, called as "+toggle" calls it.</summary>
    public static string? PartOf(string name) =>
        Ends(name, "_btn") ? "button"
        : Ends(name, "_tog") ? "toggle"
        : Ends(name, "_sdr") || Ends(name, "_scrollBar") ? "slider"
        : Ends(name, "_ip") ? "input"
        : Ends(name, "_pop") ? "popup"
        : null;

    public static bool IsPanel(UiNode node) => Ends(node.Name, "_pn") || node.Has("clip");

    public static bool IsList(UiNode node) => node.Get("layout") == "recycle" || Ends(node.Name, "_warp") || Ends(node.Name, "_wrap");

    public static bool IsGrid(UiNode node) => !IsList(node) && (node.Get("layout") == "grid" || Ends(node.Name, "_grd") || Ends(node.Name, "_grid"));

    static bool IsControl(string name) => Ends(name, "_btn") || Ends(name, "_tog") || Ends(name, "_sdr") || Ends(name, "_scrollBar") || Ends(name, "_pop");

    public static bool Ends(string name, string suffix) => name.EndsWith(suffix, StringComparison.OrdinalIgnoreCase);
}
