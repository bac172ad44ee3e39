using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>What is about to be tapped is drawn a little smaller, with everything on it. The objects themselves stay as they are.</summary>
readonly struct PressedLook
{
    const float Inset = 5;      // interface units by which the longer sides move in
    const float Least = 0.94f;

    readonly Transform? pressed;

    PressedLook(Transform pressed, Matrix3x2 shrinking) => (this.pressed, Shrinking) = (pressed, shrinking);

    /// <summary>Applied to pixels.</summary>
    public Matrix3x2 Shrinking { get; }

    public static PressedLook Now(UiRoot root)
    {
        if (root.Camera.AboutToTap is not { } o || o.Get<BoxCollider>() is not { } box) return default;
        var size = new Vector2(box.Size.X, box.Size.Y);
        // Masks behind windows are no buttons.
        if (size.X * size.Y > UiRoot.DesignWidth * UiRoot.DesignHeight / 4) return default;
        var middle = Vector2.Transform(new Vector2(box.Center.X, box.Center.Y), DrawOrder.Flat(o.Transform.World) * root.Camera.WorldToPixels);
        var scale = MathF.Max(Least, 1 - Inset * 2 / MathF.Max(1, MathF.Max(size.X, size.Y)));
        return new PressedLook(o.Transform, Matrix3x2.CreateScale(scale, middle));
    }

    public bool Covers(Transform part)
    {
        if (pressed is null) return false;
        for (var above = part; above is not null; above = above.Parent)
            if (ReferenceEquals(above, pressed)) return true;
        return false;
    }
}
