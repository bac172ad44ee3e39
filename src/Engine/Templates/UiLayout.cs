/*
 * Works out the box and origin of every node in two passes. Measure climbs from the leaves and
 * stores in Wanted the size each node asks for; Place then goes down from the root and hands each
 * node its box, through Line, Grid, Dock or plain alignment. IsApart takes out the cells that
 * stand outside the flow, and those with at= wait in a queue until the rest is placed. Boxes count
 * y downwards, whereas at= and move= count it upwards, which is why their y is subtracted.
 */
using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>
/// Gives every node its box. Runs once, when a template is loaded; afterwards positions are plain numbers that
/// code may change as it likes.
/// </summary>
/// <param name="measureText">The size of a node's text; lines break at the given width unless it is 0.</param>
public sealed class UiLayout(Func<UiNode, float, Vector2> measureText)
{
    /// <summary>
    /// Filled by IsApart during Place and emptied by PlaceFixed.
    /// </summary>
    readonly Queue<UiNode> fixedNodes = new();
    UiTree tree = null!;

    /// <summary>
    /// Items are measured before the root is placed, because Grid reads their Wanted through
    /// StepOf. PlaceFixed comes last, as Grid may still shift a node's Origin after its cells are
    /// placed.
    /// </summary>
    public void Run(UiTree laidOut)
    {
        tree = laidOut;
        foreach (var item in tree.Items) Measure(item);      // lists take the size of their rows
        var root = tree.Root;
        Measure(root);
        Place(root, Box.Around(Vector2.Zero, root.Wanted));
        foreach (var item in tree.Items)
        {
            Place(item, Box.Around(item.Pair("at") is { } at ? root.Origin + new Vector2(at.X, -at.Y) : root.Origin, item.Wanted));
        }
        PlaceFixed();
    }

    // Positions given with at= count from the owner's origin, so they follow when all owners have their place.
    void PlaceFixed()
    {
        // Placing a node can queue fixed nodes of its own; they join the end and are handled in
        // the same loop.
        while (fixedNodes.TryDequeue(out var node))
        {
            var at = node.Pair("at")!.Value;
            var point = node.Owner!.Origin + new Vector2(at.X, -at.Y);
            // Around takes the middle, so the pivot's offset comes off the point. With origin=left
            // and a size of 100 by 40, the point 10,0 gives the middle 60,0 and a left edge at 10.
            Place(node, Box.Around(point - PivotFromCenter(node, node.Wanted), node.Wanted));
        }
    }

    Vector2 Measure(UiNode node)
    {
        var pad = Pad(node);
        var inner = Vector2.Zero;
        var layout = node.Get("layout", "over");
        var gap = layout is "row" or "col" or "dock" ? node.Number("gap") : 0;
        var count = 0;
        foreach (var cell in node.Cells)
        {
            // Measured even if the cell is skipped below, because Place needs its Wanted in any
            // case.
            var size = Measure(cell);
            // Cells outside the flow don't enlarge their parent. Nor does "fill" in an over or
            // recycle layout, where it takes the parent's size instead of setting it.
            if (cell.Has("at") || cell.Has("after") || cell.Has("loose") || cell.Has("fill") && layout is "over" or "recycle") continue;
            count++;
            inner = layout switch
            {
                "row" => new Vector2(inner.X + size.X, Math.Max(inner.Y, size.Y)),
                "col" => new Vector2(Math.Max(inner.X, size.X), inner.Y + size.Y),
                "dock" when IsBand(cell) => new Vector2(Math.Max(inner.X, size.X), inner.Y + size.Y + gap),
                "dock" => new Vector2(inner.X + size.X + gap, Math.Max(inner.Y, size.Y)),
                _ => Vector2.Max(inner, size),
            };
        }
        // Gaps lie only between cells: three cells 100 wide with a gap of 10 need 320.
        if (count > 1 && layout == "row") inner.X += gap * (count - 1);
        if (count > 1 && layout == "col") inner.Y += gap * (count - 1);
        if (layout is "grid" && count > 0)
        {
            var (columns, cell) = (Math.Min(Columns(node), count), CellSize(node, inner));
            // Rounds up: 7 cells in 3 columns make (7 + 2) / 3 = 3 lines.
            var lines = (count + columns - 1) / columns;
            // A cell's step includes its gap, so the one after the last cell comes off again.
            inner = new Vector2(cell.X * columns - Gaps(node).X, cell.Y * lines - Gaps(node).Y);
        }

        var width = node.Number("w");
        if (node.Text != null)
        {
            // 0 means that lines don't break. Otherwise they break at w= less the left and right
            // padding.
            var breakAt = node.Has("wrap") && width > 0 ? width - pad[0] - pad[2] : 0;
            inner = Vector2.Max(inner, measureText(node, breakAt));
        }
        var wanted = inner + new Vector2(pad[0] + pad[2], pad[1] + pad[3]);
        // Later limits win: max= over min=, and a positive w= or h= over both. With min 200 and
        // max 150 the result is 150.
        if (node.Pair("min") is { } min) wanted = Vector2.Max(wanted, min);
        if (node.Pair("max") is { } max) wanted = Vector2.Min(wanted, max);
        if (width > 0) wanted.X = width;
        if (node.Number("h") is > 0 and var height) wanted.Y = height;
        return node.Wanted = wanted;
    }

    void Place(UiNode node, Box box)
    {
        // Done before the children are placed, so they move along; the siblings stay, as their
        // slots don't depend on this box.
        if (node.Pair("move") is { } move) box = box with { Left = box.Left + move.X, Top = box.Top - move.Y };
        node.Box = box;
        node.Origin = box.Center + PivotFromCenter(node, new Vector2(box.Width, box.Height));
        var pad = Pad(node);
        var inner = box.Inside(pad[0], pad[1], pad[2], pad[3]);
        switch (node.Get("layout", "over"))
        {
            case "row": Line(node, inner, across: true); break;
            case "col": Line(node, inner, across: false); break;
            case "grid" or "recycle": Grid(node, inner); break;
            case "dock": Dock(node, inner); break;
            default:
                foreach (var cell in node.Cells)
                    if (!IsApart(node, cell)) Place(cell, Aligned(cell, inner));
                break;
        }
    }

    /// <summary>Nodes that stand outside the flow: at a fixed point, against the frame itself, or right behind their parent's text.</summary>
    bool IsApart(UiNode node, UiNode cell)
    {
        if (cell.Has("at"))
        {
            fixedNodes.Enqueue(cell);
            return true;
        }
        if (cell.Has("loose"))
        {
            // Aligned in the whole box, padding included, unlike cells in the flow.
            Place(cell, Aligned(cell, node.Box));
            return true;
        }
        if (!cell.Has("after")) return false;
        var text = node.Text is null ? Vector2.Zero : measureText(node, 0);
        // A centred text 80 wide around x = 100 starts at 60, so with the usual gap of 12 the cell
        // begins at 152.
        var start = TextStart(node, text.X) + text.X + cell.Number("gap", 12);
        Place(cell, new Box(start, node.Box.Center.Y - cell.Wanted.Y / 2, cell.Wanted.X, cell.Wanted.Y));
        return true;
    }

    static float TextStart(UiNode node, float width) => node.Get("align", "center") switch
    {
        "left" => node.Box.Left + Pad(node)[0],
        "right" => node.Box.Right - Pad(node)[2] - width,
        _ => node.Box.Center.X - width / 2,
    };

    void Line(UiNode node, Box inner, bool across)
    {
        var gap = node.Number("gap");
        // Starts at minus one gap, since the loop adds a gap for each cell, the first included.
        float used = -gap, flex = 0;
        var count = 0;
        foreach (var cell in node.Cells)
        {
            // Tests the words itself instead of calling IsApart, which would place or queue the
            // cell here and again in the second loop.
            if (cell.Has("at") || cell.Has("after") || cell.Has("loose")) continue;
            used += (across ? cell.Wanted.X : cell.Wanted.Y) + gap;
            flex += cell.Number("flex");
            count++;
        }
        var spare = (across ? inner.Width : inner.Height) - used;
        var start = across ? inner.Left : inner.Top;
        // Any flex takes up the spare room itself, so pack= counts only without it.
        if (flex == 0)
        {
            switch (node.Get("pack", "start"))
            {
                case "start": break;
                case "center": start += spare / 2; break;
                case "end": start += spare; break;
                // With 180 to spare, three cells get 90 more in each of their two gaps. A single
                // cell has no gap to widen and is centred.
                case "even" when count > 1: gap += spare / (count - 1); break;
                case "even": start += spare / 2; break;
                case var other: throw node.Fault("pack", $"pack= takes start, center, end or even, not \"{other}\".");
            }
        }
        foreach (var cell in node.Cells)
        {
            if (IsApart(node, cell)) continue;
            // Spare room is shared by weight: 180 over flex 1 and 2 gives 60 and 120. When cells
            // overflow, spare is negative and they keep their wanted length.
            var length = (across ? cell.Wanted.X : cell.Wanted.Y) + (flex > 0 ? Math.Max(0, spare) * cell.Number("flex") / flex : 0);
            var slot = across ? new Box(start, inner.Top, length, inner.Height) : new Box(inner.Left, start, inner.Width, length);
            Place(cell, across ? Across(cell, slot) : Along(cell, slot));
            start += length + gap;
        }
    }

    static Box Across(UiNode cell, Box slot)
    {
        if (cell.Has("tall") || cell.Has("fill")) return slot;
        // Without side.y the cell is centred; one that is higher than its slot sticks out equally
        // above and below.
        var spare = slot.Height - cell.Wanted.Y;
        return new Box(slot.Left, slot.Top + spare * Share(cell.Get("side.y")), slot.Width, cell.Wanted.Y);
    }

    static Box Along(UiNode cell, Box slot)
    {
        if (cell.Has("wide") || cell.Has("fill")) return slot;
        var spare = slot.Width - cell.Wanted.X;
        return new Box(slot.Left + spare * Share(cell.Get("side.x")), slot.Top, cell.Wanted.X, slot.Height);
    }

    static Box Aligned(UiNode cell, Box room)
    {
        var fills = cell.Has("fill") || cell.Get("layout") == "recycle";      // a list begins where its panel does
        var width = fills || cell.Has("wide") ? room.Width : cell.Wanted.X;
        var height = fills || cell.Has("tall") ? room.Height : cell.Wanted.Y;
        // The share applies to the room left over: a cell 100 wide in a room of 300 moves by 200
        // for "right", 100 for none and 0 for "left".
        return new Box(room.Left + (room.Width - width) * Share(cell.Get("side.x")),
            room.Top + (room.Height - height) * Share(cell.Get("side.y")), width, height);
    }

    static float Share(string? side) => side switch { "left" or "top" => 0, "right" or "bottom" => 1, _ => 0.5f };

    void Grid(UiNode node, Box inner)
    {
        var (columns, step, gaps) = (Columns(node), StepOf(node, tree), Gaps(node));
        var index = 0;
        foreach (var cell in node.Cells)
        {
            if (IsApart(node, cell)) continue;
            // index counts only cells in the flow, so one that stands apart leaves no hole. The
            // slot is the step less the gap.
            var slot = new Box(inner.Left + index % columns * step.X, inner.Top + index / columns * step.Y, step.X - gaps.X, step.Y - gaps.Y);
            Place(cell, Aligned(cell, slot));
            index++;
        }
        // Replaces the origin that Place set with the middle of the first slot. Children's
        // positions and at= count from there, so it stays valid however many lines follow.
        if (!IsCentered(node)) node.Origin = new Vector2(inner.Left + (step.X - gaps.X) / 2, inner.Top + (step.Y - gaps.Y) / 2);
    }

    /// <summary>Whether a grid keeps its middle, not its first cell, in place when children are hidden.</summary>
    internal static bool IsCentered(UiNode node) => node.Get("pack") == "center";

    /// <summary>From one cell of a grid or row of a list to the next, gap included.</summary>
    public static Vector2 StepOf(UiNode node, UiTree tree)
    {
        // A cell= that names an item takes the size of that item, which is why it must have been
        // measured. Otherwise cell= is a pair of numbers, or the largest cell decides.
        if (node.Get("cell") is { } row && tree.FindItem(row) is { } item) return item.Wanted + Gaps(node);
        var largest = Vector2.Zero;
        foreach (var cell in node.Cells)
            if (!cell.Has("at") && !cell.Has("loose")) largest = Vector2.Max(largest, cell.Wanted);
        return CellSize(node, largest);
    }

    /// <summary>
    /// A grid without cols= allows 1000 columns, in effect a single line, while a recycling list
    /// has one column.
    /// </summary>
    static int Columns(UiNode node) => Math.Max(1, (int)node.Number("cols", node.Get("layout") == "recycle" ? 1 : 1000));
    static Vector2 Gaps(UiNode node) => node.Pair("gap") ?? Vector2.Zero;

    /// <summary>
    /// A cell= pair is the whole step and has the gap in it; only a measured size gets the gap
    /// added.
    /// </summary>
    static Vector2 CellSize(UiNode node, Vector2 largest) => node.Pair("cell") ?? largest + Gaps(node);

    static bool IsBand(UiNode cell) => cell.Get("side.x") is null && cell.Get("side.y") is "top" or "bottom";

    /// <summary>Each cell with a side takes a strip off that side; "fill" and cells without one share what is left.</summary>
    void Dock(UiNode node, Box room)
    {
        var gap = node.Number("gap");
        // Order matters: a "top" cell 40 high with a gap of 10 takes the full width of a room 300
        // high, and a "left" cell after it gets only the remaining 250 in height.
        foreach (var cell in node.Cells)
        {
            if (IsApart(node, cell)) continue;
            var (x, y) = (cell.Get("side.x"), cell.Get("side.y"));
            // True for a cell with no side or with one on each axis. It is aligned in the room as
            // it is now and takes nothing from it.
            if (cell.Has("fill") || (x is null) == (y is null))
            {
                Place(cell, Aligned(cell, room));
                continue;
            }
            var size = cell.Wanted;
            switch (x ?? y)
            {
                case "top":
                    Place(cell, room with { Height = size.Y });
                    room = room.Inside(0, size.Y + gap, 0, 0);
                    break;
                case "bottom":
                    Place(cell, room with { Top = room.Bottom - size.Y, Height = size.Y });
                    room = room.Inside(0, 0, 0, size.Y + gap);
                    break;
                case "left":
                    Place(cell, room with { Width = size.X });
                    room = room.Inside(size.X + gap, 0, 0, 0);
                    break;
                case "right":
                    Place(cell, room with { Left = room.Right - size.X, Width = size.X });
                    room = room.Inside(0, 0, size.X + gap, 0);
                    break;
                default:
                    Place(cell, Aligned(cell, room));
                    break;
            }
        }
    }

    /// <summary>
    /// In the order left, top, right, bottom.
    /// </summary>
    internal static float[] Pad(UiNode node) => node.Numbers("pad", 4) ?? [0, 0, 0, 0];

    /// <summary>
    /// For the upper left corner of a box 100 by 40 this is -50,-20, and for the middle 0,0.
    /// </summary>
    static Vector2 PivotFromCenter(UiNode node, Vector2 size) => (PivotShare(node) - new Vector2(0.5f)) * size;

    /// <summary>
    /// Where a node's position lies in its box, from the upper left: the middle, unless origin= names a side or
    /// corner. A text aligned to one side keeps its place there, whatever its length.
    /// </summary>
    internal static Vector2 PivotShare(UiNode node)
    {
        // origin= replaces align= altogether. Only 0, 0.5 and 1 may come out, because
        // TemplateBuilder.PivotOf turns them into an index.
        var origin = node.Get("origin") ?? node.Get("align", "");
        return new Vector2(
            origin.Contains("left") ? 0 : origin.Contains("right") ? 1 : 0.5f,
            origin.Contains("top") ? 0 : origin.Contains("bottom") ? 1 : 0.5f);
    }
}
