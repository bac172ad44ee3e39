using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>One side of a rectangle, kept at a point of another object.</summary>
/// <param name="Target">A widget's or panel's object, or any object, which then counts as a point.</param>
/// <param name="Share">0 is the target's left or lower edge, 1 the right or upper one.</param>
/// <param name="Offset">Added in interface units.</param>
public readonly record struct AnchorSide(SceneObject? Target, float Share, float Offset);

/// <summary>Which sides of a widget or panel keep to other objects. Sides without a target stay as they are.</summary>
public sealed class Anchors
{
    public AnchorSide Left { get; set; }
    public AnchorSide Bottom { get; set; }
    public AnchorSide Right { get; set; }
    public AnchorSide Top { get; set; }

    /// <summary>Anchors all four sides to one target.</summary>
    /// <param name="type">2: from edge to edge across, around the middle upwards; 3: the same on the right half; 4: on the left half; else all edges.</param>
    public static Anchors To(SceneObject target, float left, float bottom, float right, float top, int type = 1)
    {
        var (fromLeft, fromRight, fromBottom, fromTop) = type switch
        {
            2 => (0f, 1f, 0.5f, 0.5f),
            3 => (0.5f, 1f, 0.5f, 0.5f),
            4 => (0f, 0.5f, 0.5f, 0.5f),
            _ => (0f, 1f, 0f, 1f),
        };
        return new Anchors
        {
            Left = new AnchorSide(target, fromLeft, left),
            Bottom = new AnchorSide(target, fromBottom, bottom),
            Right = new AnchorSide(target, fromRight, right),
            Top = new AnchorSide(target, fromTop, top),
        };
    }

    /// <summary>What an object covers, in another one's space.</summary>
    internal static Rect Extent(SceneObject target, Transform? within)
    {
        Corners corners;
        if (target.Get<UiRect>() is { } rect) corners = rect.WorldCorners;
        else
        {
            var point = target.Transform.Position;
            corners = new Corners(point, point, point, point);
        }
        if (within is not null) corners = corners.ToLocal(within);
        var low = Vector3.Min(Vector3.Min(corners.LowerLeft, corners.UpperLeft), Vector3.Min(corners.LowerRight, corners.UpperRight));
        var high = Vector3.Max(Vector3.Max(corners.LowerLeft, corners.UpperLeft), Vector3.Max(corners.LowerRight, corners.UpperRight));
        return new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    internal void Apply(UiRect rect)
    {
        var own = rect.LocalRect;
        var at = rect.Transform.LocalPosition;
        float left = own.X + at.X, bottom = own.Y + at.Y, right = left + own.Width, top = bottom + own.Height;
        var parent = rect.Transform.Parent;
        Move(Left, parent, isAcross: true, ref left);
        Move(Right, parent, isAcross: true, ref right);
        Move(Bottom, parent, isAcross: false, ref bottom);
        Move(Top, parent, isAcross: false, ref top);
        // A side without a target keeps the size when the other one moves.
        if (Left.Target == null && Right.Target != null) left = right - own.Width;
        if (Right.Target == null && Left.Target != null) right = left + own.Width;
        if (Bottom.Target == null && Top.Target != null) bottom = top - own.Height;
        if (Top.Target == null && Bottom.Target != null) top = bottom + own.Height;
        rect.TakePlace(new Rect(left, bottom, MathF.Max(0, right - left), MathF.Max(0, top - bottom)));
    }

    internal Anchors Copy(CloneMap map) => new()
    {
        Left = Left with { Target = map.Of(Left.Target) },
        Bottom = Bottom with { Target = map.Of(Bottom.Target) },
        Right = Right with { Target = map.Of(Right.Target) },
        Top = Top with { Target = map.Of(Top.Target) },
    };

    static void Move(in AnchorSide side, Transform? parent, bool isAcross, ref float to)
    {
        if (side.Target.Alive() is not { } target) return;
        var extent = Extent(target, parent);
        to = side.Offset + (isAcross ? extent.X + extent.Width * side.Share : extent.Y + extent.Height * side.Share);
    }
}
