using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>A box along the axes of the world. Edges count as inside.</summary>
public record struct Bounds(Vector3 Min, Vector3 Max)
{
    /// <summary>Holds nothing; the first point added becomes the whole box.</summary>
    public static readonly Bounds Empty = new(new Vector3(float.PositiveInfinity), new Vector3(float.NegativeInfinity));

    public readonly Vector3 Center => (Min + Max) / 2;
    public readonly Vector3 Size => Max - Min;
    public readonly bool IsEmpty => Min.X > Max.X;

    public static Bounds Around(Vector3 center, Vector3 size) => new(center - size / 2, center + size / 2);

    public readonly bool Intersects(Bounds other) =>
        Min.X <= other.Max.X && Max.X >= other.Min.X &&
        Min.Y <= other.Max.Y && Max.Y >= other.Min.Y &&
        Min.Z <= other.Max.Z && Max.Z >= other.Min.Z;

    public void Add(Vector3 point)
    {
        Min = Vector3.Min(Min, point);
        Max = Vector3.Max(Max, point);
    }

    /// <summary>The box along the world's axes that holds this one after it was moved, turned and scaled.</summary>
    public readonly Bounds Transformed(in Matrix4x4 by)
    {
        var center = Vector3.Transform(Center, by);
        var half = Size / 2;
        var reach = new Vector3(
            MathF.Abs(by.M11) * half.X + MathF.Abs(by.M21) * half.Y + MathF.Abs(by.M31) * half.Z,
            MathF.Abs(by.M12) * half.X + MathF.Abs(by.M22) * half.Y + MathF.Abs(by.M32) * half.Z,
            MathF.Abs(by.M13) * half.X + MathF.Abs(by.M23) * half.Y + MathF.Abs(by.M33) * half.Z);
        return new Bounds(center - reach, center + reach);
    }

    /// <summary>How far along a ray the box begins: 0 from inside, false when it is missed.</summary>
    public readonly bool IsHit(Ray ray, float most, out float distance)
    {
        // Kept finite: a ray that runs along a side of the box would give 0 times infinity.
        var inverse = Vector3.Clamp(Vector3.One / ray.Direction, new Vector3(-1e30f), new Vector3(1e30f));
        var near = (Min - ray.Origin) * inverse;
        var far = (Max - ray.Origin) * inverse;
        var low = Vector3.Min(near, far);
        var high = Vector3.Max(near, far);
        var enter = MathF.Max(MathF.Max(low.X, low.Y), MathF.Max(low.Z, 0));
        var leave = MathF.Min(MathF.Min(high.X, high.Y), MathF.Min(high.Z, most));
        distance = enter;
        return enter <= leave;
    }
}

/// <summary>A half line; its direction has length 1.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;
}
