using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>What widgets and panels share: an opacity that also covers what is below them, and sides that can be anchored.</summary>
public abstract class UiRect : Component
{
    internal UiRect? Above;      // the nearest one higher up; known while it is drawn

    /// <summary>Its own opacity, 0 to 1.</summary>
    public abstract float Alpha { get; set; }

    /// <summary>Doesn't fade with its parents.</summary>
    public bool FadesAlone { get; set; }

    /// <summary>Opacity with all parents worked in.</summary>
    public float FinalAlpha
    {
        get
        {
            var alpha = Alpha;
            for (var above = FadesAlone ? null : Above; above is not null && alpha > 0; above = above.Above) alpha *= above.Alpha;
            return alpha;
        }
    }

    /// <summary>What its sides keep to, or null while it stands free.</summary>
    public Anchors? Anchors { get; set; }

    /// <summary>Its extent in its own space, y up: X and Y are the lower left corner.</summary>
    public abstract Rect LocalRect { get; }

    /// <summary>Lower left, upper left, upper right and lower right corner in the world.</summary>
    public Corners WorldCorners => Corners.Of(LocalRect, Transform.World);

    /// <summary>Moves and sizes it so that its sides stand where the anchors say.</summary>
    public void UpdateAnchors() => Anchors?.Apply(this);

    /// <summary>Takes a place given in the parent's space, y up.</summary>
    internal abstract void TakePlace(Rect rect);

    protected override void OnEnable()
    {
        UiRoot.OrderChanged();
        UpdateAnchors();
    }

    protected override void OnDisable() => UiRoot.OrderChanged();
    protected override void OnParentChanged() => UiRoot.OrderChanged();

    protected override void OnCloned(CloneMap map)
    {
        Above = null;
        Anchors = Anchors?.Copy(map);
    }
}

/// <summary>The corners of a rectangle that may be moved, scaled and turned.</summary>
public readonly record struct Corners(Vector3 LowerLeft, Vector3 UpperLeft, Vector3 UpperRight, Vector3 LowerRight)
{
    public Vector3 Center => (LowerLeft + UpperRight) / 2;

    public static Corners Of(Rect rect, in Matrix4x4 by) => new(
        Vector3.Transform(new Vector3(rect.X, rect.Y, 0), by),
        Vector3.Transform(new Vector3(rect.X, rect.Y + rect.Height, 0), by),
        Vector3.Transform(new Vector3(rect.X + rect.Width, rect.Y + rect.Height, 0), by),
        Vector3.Transform(new Vector3(rect.X + rect.Width, rect.Y, 0), by));

    public Corners ToLocal(Transform of) => new(of.ToLocal(LowerLeft), of.ToLocal(UpperLeft), of.ToLocal(UpperRight), of.ToLocal(LowerRight));
}
