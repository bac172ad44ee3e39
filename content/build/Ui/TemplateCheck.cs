using System.Text.RegularExpressions;
using Bannerhall.Engine;

namespace Bannerhall.ContentBuilder;

/// <summary>Looks for what a reader of a .ui file can't see: things that overlap, stick out, or are cut off.</summary>
/// <param name="texts">What stands in a column of a table, for labels that say what they hold.</param>
public sealed partial class TemplateCheck(UiTemplates templates, Func<string, string, IEnumerable<string>?>? texts = null)
{
    const float Spare = 2;      // units nobody would notice

    readonly List<string> warnings = [];

    /// <summary>One sentence for each fault that a player could live with, with file, line and column.</summary>
    /// <exception cref="ContentException">No screen can be made of it, or its rows are cut off.</exception>
    public IReadOnlyList<string> Run(string file, string text)
    {
        warnings.Clear();
        WorldText.Checked(() =>
        {
            templates.Make(file, text);      // finds faults in components and colours
            var tree = templates.Read(file, text);
            Check(tree.Root);
            foreach (var list in tree.Nodes.Where(static node => node.Get("layout") == "recycle")) CheckRows(list, tree);
        });
        return warnings;
    }

    /// <summary>Rows that are wider than the panel around their list lose what stands at their end, mostly a button.</summary>
    static void CheckRows(UiNode list, UiTree tree)
    {
        var panel = list.Owner;
        while (panel != null && !panel.Has("clip")) panel = panel.Owner;
        if (panel is null || panel.Get("scroll") is "across" or "both") return;
        var width = UiLayout.StepOf(list, tree).X * MathF.Max(1, list.Number("cols")) - (list.Pair("gap")?.X ?? 0);
        if (width > panel.Box.Width + Spare)
            throw new ContentException(list.Line.File, list.Line.Number, list.Line.Indent + 1, $"the rows of {Name(list)} are {width:0} wide, and "
                + $"{Name(panel)} of line {panel.Line.Number} shows {panel.Box.Width:0} of that: widen it, or make the rows narrower");
    }

    void Check(UiNode node)
    {
        if (node.Text != null) CheckText(node);
        if (node.Has("fill") && (node.Get("pic") != null || node.Has("plain") || node.Has("tap")) && IsEmpty(node.Box))
            Warn(node, $"{Name(node)} fills what it lies in, which has no size.");
        if (IsTickBox(node) && RowAround(node) is { } row)
            Warn(node, $"{Name(node)} keeps the taps from {Name(row)}, which would not hear of its tick: tap=off.");
        if (texts != null && node.Get("holds") is { } held) CheckHeld(node, held);
        if (node.Has("scroll") && node.Get("pic") != null)
            Warn(node, $"the picture of {Name(node)} would scroll away with the content; give it to a node around the panel.");
        var flows = node.Get("layout") is "row" or "col" or "grid" or "dock" && node.Get("gap")?.Contains('-') != true;
        for (var i = 0; i < node.Cells.Count; i++)
        {
            var cell = node.Cells[i];
            if (!IsPlaced(cell)) continue;
            if (!Frame(node).Holds(cell.Box, Spare)) Warn(cell, $"{Name(cell)} sticks out of {Name(node)} by {Excess(Frame(node), cell.Box):0}.");
            for (var j = i + 1; flows && j < node.Cells.Count; j++)
                if (IsPlaced(node.Cells[j]) && cell.Box.Overlaps(node.Cells[j].Box, Spare))
                    Warn(node.Cells[j], $"{Name(node.Cells[j])} overlaps {Name(cell)}.");
        }
        foreach (var cell in node.Cells) Check(cell);
    }

    void CheckText(UiNode node)
    {
        if (node.Get("w") is null) return;
        var size = templates.Measure(node, node.Has("wrap") ? node.Box.Width : 0);
        if (size.X > node.Box.Width + Spare) Warn(node, $"the text of {Name(node)} is {size.X:0} wide and has room for {node.Box.Width:0}.");
        if (node.Get("h") != null && size.Y > node.Box.Height + Spare)
            Warn(node, $"the text of {Name(node)} is {size.Y:0} high and has room for {node.Box.Height:0}.");
    }

    /// <summary>"item.name" must fit into one line; "item.descrip,3" into three.</summary>
    void CheckHeld(UiNode node, string held)
    {
        if (held.Split('.', ',') is not [var table, var column, .. var rest] || texts!(table, column) is not { } all)
        {
            Warn(node, $"no table has texts called \"{held}\".");
            return;
        }
        var most = rest is [var lines] && int.TryParse(lines, out var count) ? count : 1;
        var line = UiTemplates.Measure(node, "永", 0).Y;
        foreach (var text in all.Distinct())
        {
            // Numbers come in later; a line break is written as in templates.
            var size = UiTemplates.Measure(node, Placeholder().Replace(text, "100").Replace("\\n", "\n"), node.Has("wrap") ? node.Box.Width : 0);
            if (size.X > node.Box.Width + Spare || size.Y > line * (most + 0.5f))
                Warn(node, $"{Name(node)} has no room for \"{text}\", which is {size.X:0} wide and {size.Y / line:0} lines high.");
        }
    }

    [GeneratedRegex(@"\{\d\}")]
    private static partial Regex Placeholder();

    static bool IsTickBox(UiNode node) => node.Name.EndsWith("_tog", StringComparison.Ordinal) && IsTapped(node);

    /// <summary>What takes taps for a row of which a node is a part. A silent one, as a window, only keeps them from what lies behind.</summary>
    static UiNode? RowAround(UiNode node)
    {
        var row = node.Owner;
        while (row != null && !(IsTapped(row) && row.Get("sound") != "0")) row = row.Owner;
        return row;
    }

    static bool IsTapped(UiNode node) => node.Has("tap") && node.Get("tap") != "off";

    /// <summary>Only what the layout placed is judged; who writes at=, move= or loose means it so.</summary>
    static bool IsPlaced(UiNode node) =>
        node.Get("at") is null && node.Get("move") is null && !node.Has("loose") && !node.Has("after") && !node.Has("under") && node.Get("shown") != ""
        && node.Box is { Width: > 0, Height: > 0 };

    /// <summary>What a node may fill. Groups without a look have no edge of their own, and lists scroll.</summary>
    static Box Frame(UiNode node) =>
        node.IsGroup && node.Get("w") is null || node.Has("scroll") || node.Owner?.Has("scroll") == true ? new Box(-1e5f, -1e5f, 2e5f, 2e5f) : node.Box;

    static bool IsEmpty(Box box) => box.Width == 0 || box.Height == 0;

    static float Excess(Box outer, Box inner) =>
        MathF.Max(MathF.Max(outer.Left - inner.Left, inner.Right - outer.Right), MathF.Max(outer.Top - inner.Top, inner.Bottom - outer.Bottom));

    static string Name(UiNode node) => node.IsGroup ? "this group" : $"\"{node.Name}\"";

    void Warn(UiNode node, string message) => warnings.Add($"{node.Line.File}({node.Line.Number},{node.Line.Indent + 1}): warning: {message}");
}
