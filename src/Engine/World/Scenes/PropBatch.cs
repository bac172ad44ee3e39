using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Gathers all props of a scene into few large meshes: a wood is drawn in one call.</summary>
sealed class PropBatch
{
    const int MostPoints = 60000;
    const float ShadowReach = 60;

    readonly Material material = new(Shader.Prop, "props") { MainTexture = FigureSkin.Atlas, TwoSided = true };

    readonly Dictionary<(string, int, Color?), PropShapes.Prop> shapes = [];
    MeshMaker near = new(), far = new();

    public void Add(string name, int seed, Color? color, Vector3 at, float turn, float size, Vector3 center)
    {
        if (!shapes.TryGetValue((name, seed, color), out var prop)) shapes[(name, seed, color)] = prop = PropShapes.Make(name, seed, color);
        var place = Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationY(turn * Maths.DegToRad) * Matrix4x4.CreateTranslation(at);
        // Small growth and what stands far off casts no shadow that anyone would see.
        var isNear = prop.Radius > 0 && at.Length() < ShadowReach;
        ref var maker = ref isNear ? ref near : ref far;
        if (maker.Count + prop.Mesh.Positions.Length > MostPoints) Flush(ref maker, isNear, center);
        maker.Place = place;
        maker.Add(prop.Mesh);
        if (prop.Radius > 0) Block(name, prop, at + center, turn, size);
    }

    public void Finish(Vector3 center)
    {
        Flush(ref near, true, center);
        Flush(ref far, false, center);
    }

    void Flush(ref MeshMaker maker, bool castsShadow, Vector3 center)
    {
        if (maker.Count == 0) return;
        var o = new SceneObject("Props");
        o.Transform.Position = center;
        var renderer = o.Add<MeshRenderer>();
        renderer.Mesh = maker.ToMesh();
        renderer.CastsShadow = castsShadow;
        renderer.SharedMaterial = material;
        maker = new MeshMaker();
    }

    // Walls have boxes of their own size, trees and stones one around their foot.
    static void Block(string name, PropShapes.Prop prop, Vector3 at, float turn, float size)
    {
        var o = new SceneObject(name);
        o.Transform.Position = at;
        o.Transform.LocalEuler = new Vector3(0, turn, 0);
        var body = prop.Body == Vector3.Zero ? new Vector3(prop.Radius * 2, 2, prop.Radius * 2) : prop.Body;
        var collider = o.Add<BoxCollider>();
        (collider.Size, collider.Center) = (body * size, new Vector3(0, body.Y * size / 2, 0));
    }
}
