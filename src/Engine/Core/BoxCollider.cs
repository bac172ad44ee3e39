using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>A box that turns and scales with its object. On interface nodes it says where a tap lands.</summary>
public sealed class BoxCollider : Collider
{
    public Vector3 Center { get; set; }
    public Vector3 Size { get; set; } = Vector3.One;

    public override Bounds Bounds => Bounds.Around(Center, Size).Transformed(Transform.World);

    public override bool Raycast(Ray ray, float most, out RaycastHit hit)
    {
        hit = default;
        // A quick miss first: most rays meet few boxes.
        if (!Bounds.IsHit(ray, most, out _)) return false;
        var turn = Transform.Rotation;
        var back = Quaternion.Conjugate(turn);
        var scale = Transform.Scale;
        var local = new Ray(back.Rotate(ray.Origin - Transform.Position), back.Rotate(ray.Direction));
        var half = Vector3.Abs(Size * scale) / 2;
        var center = Center * scale;
        if (!new Bounds(center - half, center + half).IsHit(local, most, out var distance)) return false;

        var from = (local.At(distance) - center) / Vector3.Max(half, new Vector3(1e-6f));
        var side = Vector3.Abs(from);
        var normal = side.X >= side.Y && side.X >= side.Z ? new Vector3(MathF.Sign(from.X), 0, 0)
            : side.Y >= side.Z ? new Vector3(0, MathF.Sign(from.Y), 0)
            : new Vector3(0, 0, MathF.Sign(from.Z));
        hit = new RaycastHit { Point = ray.At(distance), Normal = turn.Rotate(normal), Distance = distance, Collider = this };
        return true;
    }

    internal override bool Blocks(Vector3 ground, float from, float to, float radius)
    {
        var (turn, scale) = (Transform.Rotation, Transform.Scale);
        return new StandingBox(Bounds, Transform.Position + turn.Rotate(Center * scale), Vector3.Abs(Size * scale) / 2, turn).Blocks(ground, from, to, radius);
    }
}

/// <summary>A box as it stands in the world.</summary>
/// <param name="Around">Holds it whole.</param>
/// <param name="Half">From its middle to its sides.</param>
readonly record struct StandingBox(Bounds Around, Vector3 Middle, Vector3 Half, Quaternion Turn)
{
    public static StandingBox Make(Vector3 middle, Vector3 size, Quaternion turn) =>
        new(Bounds.Around(Vector3.Zero, size).Transformed(Matrix4x4.CreateFromQuaternion(turn) * Matrix4x4.CreateTranslation(middle)), middle, size / 2, turn);

    /// <summary>Whether it is in the way of somebody upright at a point of the ground.</summary>
    public bool Blocks(Vector3 ground, float from, float to, float radius)
    {
        var reach = new Vector3(radius, 0, radius);
        if (!new Bounds(Around.Min - reach, Around.Max + reach).Intersects(new Bounds(ground with { Y = ground.Y + from }, ground with { Y = ground.Y + to })))
            return false;
        // The part of the body that is nearest to the box, seen from the box.
        var body = ground with { Y = Math.Clamp(Around.Center.Y, ground.Y + from, ground.Y + to) };
        var local = Quaternion.Conjugate(Turn).Rotate(body - Middle);
        return Vector3.Max(Vector3.Abs(local) - Half, Vector3.Zero).Length() <= radius;
    }
}
