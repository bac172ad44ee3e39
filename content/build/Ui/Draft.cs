namespace Bannerhall.ContentBuilder;

/// <summary>
/// Writes a first .ui file for a class of widgets from a table of its fields, one line each, with the columns
/// "holder class", "field", "kind" and "child path". What remains is to give the lines their layout.
/// </summary>
public static class Draft
{
    sealed class Node(string name)
    {
        public readonly string Name = name;
        public readonly List<string> Kinds = [];
        public readonly List<Node> Below = [];

        public Node At(string path)
        {
            var node = this;
            foreach (var name in path.Split('/'))
            {
                var next = node.Below.Find(n => n.Name == name);
                if (next is null) node.Below.Add(next = new Node(name));
                node = next;
            }
            return node;
        }
    }

    public static string Of(string holder, string table)
    {
        var lines = File.ReadAllLines(table);
        var columns = lines[0].Split('\t');
        int Column(string name) => Array.IndexOf(columns, name) is >= 0 and var at ? at : throw new ContentException(table, $"expected a column \"{name}\".");
        var (holderAt, fieldAt, kindAt, pathAt) = (Column("holder class"), Column("field"), Column("kind"), Column("child path"));

        var root = new Node(holder);
        foreach (var line in lines.Skip(1))
        {
            var cells = line.Split('\t');
            if (cells.Length < columns.Length || cells[holderAt] != holder) continue;
            var path = cells[pathAt] == "" ? cells[fieldAt] : cells[pathAt];
            var node = root.At(path);
            if (!node.Kinds.Contains(cells[kindAt])) node.Kinds.Add(cells[kindAt]);
        }
        if (root.Below.Count == 0) throw new ContentException(table, $"no line is about \"{holder}\".");

        var text = new System.Text.StringBuilder();
        // A screen's bound nodes stand below its root; the window is only behind them until they get their layout.
        text.Append(holder.EndsWith("Panel", StringComparison.Ordinal)
            ? $"screen {ScreenName(holder)}\nwindow_go @window 1560x880 move=0,-40 title=~\"{ScreenName(holder)}\"\n"
            : $"item {holder} @row row gap=12 h=110\n");
        foreach (var node in root.Below) Write(text, node, "");
        return text.ToString();
    }

    /// <summary>What a field needs, the endings of names that bring it along, and the words that ask for it otherwise.</summary>
    static readonly (string Kind, string[] Endings, string Words)[] needs =
    [
        ("label", ["_txt", "_lb"], "+label"),
        ("sprite", ["_sp"], "+sprite"),
        ("sprite: filled", [], "+sprite amount=1"),
        ("texture", ["_tex"], "+texture"),
        ("texture: 3D model", ["_fbx"], ""),
        ("widget", ["_inicon", "_uw"], "+widget"),
        ("icon host", ["_inicon", "_uw"], "icon=goods"),
        ("button", ["_btn"], "+button"),
        ("toggle", ["_tog"], "+toggle"),
        ("panel", ["_pn"], "+panel"),
        ("scroll view", [], "clip scroll"),
        ("grid", ["_grd", "_grid"], "grid"),
        ("recycling list", ["_wrap", "_warp"], "recycle"),
        ("slider/progress", ["_sdr"], "+slider"),
        ("scroll bar", ["_sdr"], "+slider upright"),
        ("text input", ["_ip"], "+input"),
        ("pop-up list", ["_pop"], "+popup"),
        ("collider", [], "+collider"),
        ("drag-scroll area", [], "+collider drag"),
        ("particle", [], "+effect"),
    ];

    static string ScreenName(string holder) => holder.EndsWith("Panel", StringComparison.Ordinal) ? holder[..^"Panel".Length] : holder;

    static void Write(System.Text.StringBuilder text, Node node, string indent)
    {
        var name = node.Name.AsSpan().ContainsAny(" =(\"") || node.Name is "row" or "col" or "over" or "dock" or "grid" or "item" or "screen"
            ? $"\"{node.Name}\"" : node.Name;
        text.Append(indent).Append(name.PadRight(Math.Max(0, 30 - indent.Length))).Append(' ').AppendLine(Words(node).Trim());
        foreach (var below in node.Below) Write(text, below, indent + "  ");
    }

    static string Words(Node node)
    {
        var words = Look(node);
        foreach (var (kind, endings, need) in needs)
            if (node.Kinds.Contains(kind) && !endings.Any(ending => node.Name.EndsWith(ending, StringComparison.OrdinalIgnoreCase)) && !words.Contains(need))
                words += " " + need;
        return words;
    }

    static string Look(Node node)
    {
        var group = node.Below.Count > 0 ? "col gap=8" : "";
        return node.Kinds.FirstOrDefault(static kind => kind is not ("object" or "object?")) switch
        {
            "label" => $"@text ~\"{node.Name.Split('_')[0]}\"",
            _ when Has("close") => "@close",
            _ when Has("help") => "@help",
            "toggle" => node.Below.Count > 0 ? "@tab" : "@tab ~\"Tab\"",
            _ when Has("btn") || Has("button") => node.Below.Count > 0 ? "@btn" : "@btn ~\"OK\"",
            "grid" => "grid cols=5 gap=10,10",
            "recycling list" => "recycle rows=5 gap=0,10",
            "panel" => $"{group} fill",
            "icon host" => "icon=goods 100x100",
            "slider/progress" => "@bar w=300",
            "text input" => "@input",
            "pop-up list" => "@popup",
            "sprite" => node.Below.Count > 0 ? $"{group} pic=\"\"" : "60x60 pic=\"\"",
            "texture" or "texture: 3D model" => "200x200",
            _ => group,
        };

        bool Has(string word) => node.Name.Contains(word, StringComparison.OrdinalIgnoreCase);
    }
}
