using System.Numerics;

namespace Bannerhall.Engine;

public enum Arrangement
{
    /// <summary>Along rows, from the left.</summary>
    Horizontal,
    /// <summary>Along columns, from the top.</summary>
    Vertical,
}

/// <summary>Places the children of its object in cells. Hidden ones, and ones that are being destroyed, leave no gap.</summary>
public sealed class Grid : Component
{
    List<Transform> order = [];

    public Arrangement Arrangement { get; set; }
    public float CellWidth { get; set; } = 200;
    public float CellHeight { get; set; } = 200;

    /// <summary>Children in a row or column before the next one begins; 0 for all.</summary>
    public int MaxPerLine { get; set; }

    /// <summary>
    /// Which point of the whole grid lies on the object: the middle of the first cell, or with another pivot the middle of that edge's cells.
    /// </summary>
    public Pivot Pivot { get; set; } = Pivot.TopLeft;

    public bool SortsByName { get; set; }
    public bool HidesInactive { get; set; } = true;

    public void Reposition()
    {
        order = Shown();
        var perLine = MaxPerLine > 0 ? MaxPerLine : int.MaxValue;
        var lines = order.Count == 0 ? 0 : (order.Count - 1) / perLine + 1;
        var longest = Math.Min(order.Count, perLine);
        var share = Pivot.Share();
        var (columns, rows) = Arrangement == Arrangement.Horizontal ? (longest, lines) : (lines, longest);
        var start = new Vector2(-share.X * Math.Max(0, columns - 1) * CellWidth, (1 - share.Y) * Math.Max(0, rows - 1) * CellHeight);
        for (var i = 0; i < order.Count; i++)
        {
            var (along, across) = (i % perLine, i / perLine);
            var (column, row) = Arrangement == Arrangement.Horizontal ? (along, across) : (across, along);
            order[i].LocalPosition = new Vector3(start.X + column * CellWidth, start.Y - row * CellHeight, order[i].LocalPosition.Z);
        }
    }

    /// <summary>Orders by name, character by character; equal names keep their order.</summary>
    public static void SortByName(List<Transform> transforms)
    {
        for (var i = 1; i < transforms.Count; i++)
        {
            var moved = transforms[i];
            var place = i;
            for (; place > 0 && string.CompareOrdinal(transforms[place - 1].Name, moved.Name) > 0; place--) transforms[place] = transforms[place - 1];
            transforms[place] = moved;
        }
    }

    /// <summary>Children that have been placed before the first frame may be on their way from elsewhere by now.</summary>
    protected override void OnStart()
    {
        if (!Shown().SequenceEqual(order)) Reposition();
    }

    protected override void OnCloned(CloneMap map) => order = [];

    List<Transform> Shown()
    {
        var shown = new List<Transform>(Transform.ChildCount);
        for (var i = 0; i < Transform.ChildCount; i++)
            if (Transform.Child(i) is var child && !child.Object.IsGoing && (child.Object.Active || !HidesInactive)) shown.Add(child);
        if (SortsByName) SortByName(shown);
        return shown;
    }
}
