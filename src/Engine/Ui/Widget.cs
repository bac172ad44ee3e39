using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>
/// Something with a size and a place in the drawing order. The plain class draws nothing: it holds a place for an
/// icon, or gives a touch area its depth.
/// </summary>
public class Widget : UiRect
{
    int depth, width = 100, height = 100;
    Color color = Color.White;
    Pivot pivot = Pivot.Center;
    internal bool IsStale = true;      // what it draws must be made again
    internal long OrderKey;            // place in the drawing order, while it is shown

    /// <summary>Higher is nearer. Widgets of one panel with the same depth are drawn in the order of the tree.</summary>
    public int Depth
    {
        get => depth;
        set
        {
            if (depth == value) return;
            depth = value;
            if (IsListening) UiRoot.OrderChanged();
        }
    }

    public virtual int Width { get => width; set => Resize(value, height); }
    public virtual int Height { get => height; set => Resize(width, value); }
    public Vector2 Size => new(Width, Height);

    /// <summary>Tints what is drawn. A picture whose red is 0 is drawn in grey instead.</summary>
    public Color Color
    {
        get => color;
        set
        {
            if (color.Equals(value)) return;
            if (color.R != value.R || color.G != value.G || color.B != value.B) Changed();
            color = value;
        }
    }

    public sealed override float Alpha { get => color.A; set => Color = color with { A = value }; }

    public Pivot Pivot
    {
        get => pivot;
        set
        {
            if (pivot == value) return;
            pivot = value;
            Changed();
        }
    }

    /// <summary>Keeps the object's box collider as large as the widget.</summary>
    public bool ResizesCollider { get; set; }

    public sealed override Rect LocalRect
    {
        get
        {
            var size = Size;
            var corner = -pivot.Share() * size;
            return new Rect(corner.X, corner.Y, size.X, size.Y);
        }
    }

    /// <summary>Sizes the box collider to the widget, adding one when there is none.</summary>
    public BoxCollider FitCollider()
    {
        var box = Object.GetOrAdd<BoxCollider>();
        var rect = LocalRect;
        box.Center = new Vector3(rect.Center, 0);
        box.Size = new Vector3(rect.Width, rect.Height, 1);
        return box;
    }

    /// <summary>Says that what is drawn must be made again before the next frame is shown.</summary>
    protected void Changed() => IsStale = true;

    /// <summary>Adds what the widget shows. Called for each frame in which it is visible; keep made shapes.</summary>
    internal virtual void Draw(DrawList list, in Place place) { }

    protected void Resize(int toWidth, int toHeight)
    {
        toWidth = Math.Max(0, toWidth);
        toHeight = Math.Max(0, toHeight);
        if (width == toWidth && height == toHeight) return;
        (width, height) = (toWidth, toHeight);
        Changed();
        FollowSize();
    }

    /// <summary>Called when the size has changed.</summary>
    protected void FollowSize()
    {
        if (ResizesCollider && Object?.Get<BoxCollider>() is not null) FitCollider();
    }

    internal override void TakePlace(Rect rect)
    {
        Resize((int)MathF.Round(rect.Width), (int)MathF.Round(rect.Height));
        var at = new Vector2(rect.X, rect.Y) + pivot.Share() * new Vector2(rect.Width, rect.Height);
        Transform.LocalPosition = new Vector3(at, Transform.LocalPosition.Z);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (ResizesCollider) FitCollider();
    }

    protected override void OnCloned(CloneMap map)
    {
        base.OnCloned(map);
        IsStale = true;
    }
}
