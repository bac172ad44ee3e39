using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Gathers the props of a scene into few large meshes, one for each piece of land, so that only those in view are drawn.</summary>
sealed class PropBatch
{
    const int MostPoints = 60000;
    const float ShadowReach = 60, PieceSize = 32;

    readonly Material material = new(Shader.Prop, "props") { MainTexture = FigureSkin.Atlas, TwoSided = true };

    readonly Dictionary<(string, int, Color?), PropShapes.Prop> shapes = [];
    readonly Dictionary<(int X, int Z, bool CastsShadow), MeshMaker> pieces = [];

    public void Add(string name, int seed, Color? color, Vector3 at, float turn, float size, Vector3 center)
    {
        if (!shapes.TryGetValue((name, seed, color), out var prop)) shapes[(name, seed, color)] = prop = PropShapes.Make(name, seed, color);
        var place = Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationY(turn * Maths.DegToRad) * Matrix4x4.CreateTranslation(at);
        // Small growth and what stands far off casts no shadow that anyone would see.
        var castsShadow = prop.Radius > 0 && at.Length() < ShadowReach;
        var piece = ((int)MathF.Round(at.X / PieceSize), (int)MathF.Round(at.Z / PieceSize), castsShadow);
        if (!pieces.TryGetValue(piece, out var maker)) pieces[piece] = maker = new MeshMaker();
        if (maker.Count + prop.Mesh.Positions.Length > MostPoints)
        {
            Flush(maker, castsShadow, center);
            pieces[piece] = maker = new MeshMaker();
        }
        maker.Place = place;
        maker.Add(prop.Mesh);
        if (prop.Radius > 0) Block(name, prop, at + center, turn, size);
    }

    public void Finish(Vector3 center)
    {
        foreach (var (piece, maker) in pieces) Flush(maker, piece.CastsShadow, center);
        pieces.Clear();
    }

    void Flush(MeshMaker maker, bool castsShadow, Vector3 center)
    {
        var o = new SceneObject("Props");
        o.Transform.Position = center;
        var renderer = o.Add<MeshRenderer>();
        renderer.Mesh = maker.ToMesh();
        renderer.CastsShadow = castsShadow;
        renderer.SharedMaterial = material;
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
