using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>A shape of triangles, met from both sides. Its mesh must not change while it is in use.</summary>
public sealed class MeshCollider : Collider
{
    TriangleTree? tree;
    Mesh? mesh;

    public Mesh? Mesh
    {
        get => mesh;
        set
        {
            mesh = value;
            tree = value == null ? null : TriangleTree.Of(value);
        }
    }

    public override Bounds Bounds => (mesh?.Bounds ?? default).Transformed(Transform.World);

    public override bool Raycast(Ray ray, float most, out RaycastHit hit)
    {
        hit = default;
        if (tree == null || !Bounds.IsHit(ray, most, out _)) return false;
        // The ray goes into the mesh's space; lengths along it stay those of the world.
        var world = Transform.World;
        if (!Matrix4x4.Invert(world, out var back)) return false;
        var local = new Ray(Vector3.Transform(ray.Origin, back), Vector3.TransformNormal(ray.Direction, back));
        if (!tree.IsHit(local, most, out var distance, out var normal)) return false;
        normal = Vector3.TransformNormal(normal, Matrix4x4.Transpose(back)).Normalized();
        if (Vector3.Dot(normal, ray.Direction) > 0) normal = -normal;
        hit = new RaycastHit { Point = ray.At(distance), Normal = normal, Distance = distance, Collider = this };
        return true;
    }

    // Down from the sky: whatever has its roof above knee height is in the way.
    internal override bool Blocks(Vector3 ground, float from, float to, float radius)
    {
        var around = Bounds;
        if (ground.X < around.Min.X - radius || ground.X > around.Max.X + radius || ground.Z < around.Min.Z - radius || ground.Z > around.Max.Z + radius)
            return false;
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(0, 0), (radius, 0), (-radius, 0), (0, radius), (0, -radius)])
            if (Raycast(new Ray(ground + new Vector3(x, 1000, z), -Vector3.UnitY), 1000 - from, out _)) return true;
        return false;
    }
}
