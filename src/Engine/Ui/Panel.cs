using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>
/// Draws the widgets below it together, between other panels. It may show only what lies in a rectangle; scrolling
/// moves the panel one way and the rectangle the other.
/// </summary>
public class Panel : UiRect
{
    int depth, sortingOrder;
    float alpha = 1;
    Vector2 clipOffset;
    Vector3 noticedAt;
    Action<Panel>? clipMoved;

    // Filled while the drawing order is made and used for one frame.
    internal Panel? Parent;
    internal Panel Screen = null!;      // the outermost panel: a whole screen, or a floating thing
    internal int OpenedAt, TreeOrder, Rank, ClipIndex;
    internal ClipArea ClipInPixels;

    /// <summary>All shown panels, from back to front.</summary>
    public static IReadOnlyList<Panel> All
    {
        get
        {
            if (UiRoot.Current.Alive() is not { } root) return [];
            root.Order.Update(root);
            return root.Order.Panels;
        }
    }

    public int Depth { get => depth; set => SetOrder(ref depth, value); }

    /// <summary>Takes a depth and brings the panels below it along that lie just above it: a screen moves as a whole.</summary>
    public void TakeDepth(int value)
    {
        var move = value - depth;
        if (move == 0) return;
        foreach (var inner in Object.GetAllBelow<Panel>(includeInactive: true))
            if (inner.depth > depth && inner.depth <= depth + DrawOrder.OwnDepths) inner.Depth += move;
        Depth = value;
    }

    /// <summary>Goes before depth: a higher one is in front of every panel with a lower one.</summary>
    public int SortingOrder { get => sortingOrder; set => SetOrder(ref sortingOrder, value); }

    public override float Alpha { get => alpha; set => alpha = value; }

    /// <summary>Whether only what lies in the clip rectangle shows and can be tapped.</summary>
    public bool Clips { get; set; }

    /// <summary>The clip rectangle without its offset: its middle and size in the panel's space.</summary>
    public Vector2 ClipCenter { get; set; }
    public Vector2 ClipSize { get; set; } = new(400, 300);

    /// <summary>How wide the edges fade, to the sides and up and down.</summary>
    public Vector2 ClipSoftness { get; set; }

    /// <summary>How far a scrolled content fades towards each edge that hides more of it: left, above, right, below.</summary>
    internal Vector4 Fades { get; set; }

    public Vector2 ClipOffset
    {
        get => clipOffset;
        set
        {
            if (clipOffset == value) return;
            clipOffset = value;
            NotifyClipMoved();
        }
    }

    /// <summary>Called when the clip rectangle has moved over the panel's content.</summary>
    public Action<Panel>? ClipMoved { get => clipMoved; set => (clipMoved, noticedAt) = (value, Transform.LocalPosition); }

    /// <summary>What can be seen at once: the clip rectangle's size, or the screen's.</summary>
    public Vector2 ViewSize => new(LocalRect.Width, LocalRect.Height);

    /// <summary>The clip rectangle, or the whole screen, in the panel's space.</summary>
    public override Rect LocalRect
    {
        get
        {
            if (Clips)
            {
                var corner = ClipCenter + clipOffset - ClipSize / 2;
                return new Rect(corner.X, corner.Y, ClipSize.X, ClipSize.Y);
            }
            if (UiRoot.Current.Alive() is not { } root) return default;
            var screen = root.ScreenCorners.ToLocal(Transform);
            return new Rect(screen.LowerLeft.X, screen.LowerLeft.Y, screen.UpperRight.X - screen.LowerLeft.X, screen.UpperRight.Y - screen.LowerLeft.Y);
        }
    }

    internal void NotifyIfMoved()
    {
        if (clipMoved is not null && Transform.LocalPosition != noticedAt) NotifyClipMoved();
    }

    internal override void TakePlace(Rect rect)
    {
        var at = Transform.LocalPosition;
        ClipSize = new Vector2(rect.Width, rect.Height);
        ClipCenter = rect.Center - new Vector2(at.X, at.Y) - clipOffset;
    }

    protected override void OnEnable()
    {
        OpenedAt = UiRoot.NextOpening();
        base.OnEnable();
    }

    protected override void OnCloned(CloneMap map)
    {
        base.OnCloned(map);
        clipMoved = null;
        Parent = null;
    }

    void NotifyClipMoved()
    {
        noticedAt = Transform.LocalPosition;
        clipMoved?.Invoke(this);
    }

    void SetOrder(ref int field, int value)
    {
        if (field == value) return;
        field = value;
        if (IsListening) UiRoot.OrderChanged();
    }
}
