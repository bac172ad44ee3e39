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
        public string Kind = "";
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
            if (node.Kind is "" or "object" or "object?") node.Kind = cells[kindAt];
        }
        if (root.Below.Count == 0) throw new ContentException(table, $"no line is about \"{holder}\".");

        var text = new System.Text.StringBuilder();
        text.Append(holder.EndsWith("Item", StringComparison.Ordinal) ? $"item {holder} row gap=12 @row\n" : $"screen {ScreenName(holder)} @window 1560x880 title=~\"{ScreenName(holder)}\"\n");
        foreach (var node in root.Below) Write(text, node, "");
        return text.ToString();
    }

    static string ScreenName(string holder) => holder.EndsWith("Panel", StringComparison.Ordinal) ? holder[..^"Panel".Length] : holder;

    static void Write(System.Text.StringBuilder text, Node node, string indent)
    {
        var name = node.Name.AsSpan().ContainsAny(" =(\"") ? $"\"{node.Name}\"" : node.Name;
        text.Append(indent).Append(name.PadRight(Math.Max(0, 30 - indent.Length))).Append(' ').AppendLine(Words(node).TrimEnd());
        foreach (var below in node.Below) Write(text, below, indent + "  ");
    }

    static string Words(Node node)
    {
        var name = node.Name.ToLowerInvariant();
        var group = node.Below.Count > 0 ? "col gap=8" : "";
        return node.Kind switch
        {
            "label" => $"@text ~\"{node.Name.Split('_')[0]}\"",
            _ when name.Contains("close") => "@close",
            _ when name.Contains("help") || name.Contains("tips_sp") => "@help",
            "toggle" => "@tab ~\"Tab\"",
            "button" => "@btn ~\"OK\"",
            _ when name.Contains("btn") || name.Contains("button") => "@btn ~\"OK\"",
            "grid" => "grid cols=5 gap=10",
            "recycling list" => "recycle rows=5 gap=10",
            "panel" => "fill clip",
            "icon host" => "icon=goods 100x100",
            "slider/progress" => "@bar w=300",
            "sprite" or "texture" => $"{group} 60x60",
            _ => group,
        };
    }
}
