using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Gathers the props of a scene into few large meshes, one for each piece of land, so that only those in view are drawn.</summary>
/// <param name="placing">Takes what has to be done in the scene.</param>
/// <param name="inTheWay">Takes what nobody can walk through.</param>
/// <param name="floors">Takes what one walks on, measured from the scene's middle.</param>
/// <param name="parent">What the meshes belong to; none for the ground itself.</param>
sealed class PropBatch(List<Action> placing, List<StandingBox> inTheWay, List<TriangleTree> floors, SceneBuilder.Holder? parent = null)
{
    const int MostPoints = 60000;
    const float ShadowReach = 60, PieceSize = 12;

    /// <summary>How coarse a prop may be at each distance: see <see cref="Thinner"/>.</summary>
    static readonly (float Grain, int Leaves)[] distant = [(0.08f, 2), (0.18f, 3), (0.36f, 5)];

    /// <summary>What is seen of a prop, one for each material: from near by, then from ever farther away.</summary>
    readonly record struct Look(Mesh[] Meshes, Material Material)
    {
        public static Look Of(Mesh mesh, Material material) => new([mesh, .. distant.Select(way => Thinner.Of(mesh, way.Grain, way.Leaves))], material);
    }

    readonly record struct Piece(int X, int Z, bool CastsShadow, Material Material);

    /// <summary>How much of a thing a polished floor shows: less and less, the higher it is.</summary>
    static readonly Func<Vector3, float> inFloor = static at => 0.42f / (1 - at.Y * 0.3f);

    readonly Material drawn = new(Shader.Prop, "props") { MainTexture = FigureSkin.Atlas, TwoSided = true };

    readonly Dictionary<(string, int, Color?), (PropShapes.Prop Prop, Look[] Looks)> shapes = [];
    readonly Dictionary<(string, Color?), Material> richer = [];
    readonly Dictionary<(string, float), Material> painted = [];
    readonly Dictionary<Piece, MeshMaker[]> pieces = [];

    /// <param name="isMirrored">It is seen again in the floor that it stands on or above.</param>
    public void Add(string name, int seed, Color? color, Vector3 at, float turn, float size, Vector3 center, bool isMirrored = false)
    {
        if (!shapes.TryGetValue((name, seed, color), out var shape))
        {
            var made = PropShapes.Make(name, seed, color);
            shapes[(name, seed, color)] = shape = (made, LooksOf(name, seed, color) ?? [Look.Of(made.Mesh, MaterialOf(made))]);
        }
        var place = Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationY(turn * Maths.DegToRad) * Matrix4x4.CreateTranslation(at);
        // Small growth and what stands far off casts no shadow that anyone would see.
        var castsShadow = shape.Prop.Radius > 0 && at.Length() < ShadowReach;
        foreach (var look in shape.Looks)
        {
            var piece = new Piece((int)MathF.Round(at.X / PieceSize), (int)MathF.Round(at.Z / PieceSize), castsShadow, look.Material);
            if (!pieces.TryGetValue(piece, out var makers)) pieces[piece] = makers = Makers();
            if (makers[0].Count + look.Meshes[0].Positions.Length > MostPoints)
            {
                Flush(makers, piece, center);
                pieces[piece] = makers = Makers();
            }
            for (var i = 0; i < makers.Length; i++)
            {
                makers[i].Place = place;
                makers[i].Add(look.Meshes[i]);
                if (!isMirrored) continue;
                makers[i].Place = place * Matrix4x4.CreateScale(1, -1, 1);
                makers[i].Add(look.Meshes[i], inFloor);
            }
        }
        if (shape.Prop.IsFloor) Carry(shape.Prop.Mesh, place, center);
        if (shape.Prop.Radius > 0) Block(name, shape.Prop, at + center, turn, size);
    }

    Look[]? LooksOf(string name, int seed, Color? color)
    {
        if (RicherProps.Source?.Invoke(name, seed, color) is not { } rich) return null;
        return [.. rich.Mesh.Parts.Select((part, i) => Look.Of(Only(rich.Mesh, part), MaterialOf(rich.Materials[i], color)))];
    }

    Material MaterialOf(PropShapes.Prop prop)
    {
        if (prop is { Picture: "", Shines: 0 }) return drawn;
        if (painted.TryGetValue((prop.Picture, prop.Shines), out var known)) return known;
        var texture = prop.Picture == "" ? FigureSkin.Atlas : new Texture(prop.Picture) { Repeats = true };
        var material = new Material(Shader.Prop, "painted props") { MainTexture = texture, TwoSided = true };
        material.SetFloat("_EmissionP", prop.Shines);
        return painted[(prop.Picture, prop.Shines)] = material;
    }

    Material MaterialOf(FigureMaterial from, Color? color)
    {
        if (richer.TryGetValue((from.Texture, color), out var known)) return known;
        var material = new Material(Shader.Prop, from.Name) { MainTexture = new Texture(from.Texture) { Repeats = true }, TwoSided = true, Color = from.Color };
        material.SetFloat("_CutOut", from.IsCutOut ? 1 : 0);
        return richer[(from.Texture, color)] = material;
    }

    /// <summary>The points that some triangles use, as a mesh of their own.</summary>
    public static Mesh Only(Mesh mesh, int[] triangles)
    {
        var places = new Dictionary<int, int>();
        var part = Array.ConvertAll(triangles, index => places.TryGetValue(index, out var place) ? place : places[index] = places.Count);
        int[] used = [.. places.Keys];
        var made = new Mesh
        {
            Positions = Array.ConvertAll(used, i => mesh.Positions[i]), Normals = Array.ConvertAll(used, i => mesh.Normals[i]),
            Uvs = Array.ConvertAll(used, i => mesh.Uvs[i]), Colors = Array.ConvertAll(used, i => mesh.Colors[i]), Parts = [part],
        };
        made.FindBounds();
        return made;
    }

    public void Finish(Vector3 center)
    {
        foreach (var (piece, makers) in pieces) Flush(makers, piece, center);
        pieces.Clear();
    }

    static MeshMaker[] Makers() => [.. Enumerable.Range(0, 1 + distant.Length).Select(static _ => new MeshMaker())];

    void Flush(MeshMaker[] makers, Piece piece, Vector3 center)
    {
        var meshes = Array.ConvertAll(makers, static maker => maker.ToMesh());
        foreach (var mesh in meshes)
        {
            mesh.Wind = new Wind(mesh);
            mesh.IsOnlyDrawn = true;
        }
        Graphics.Prepare(piece.Material);
        placing.Add(() =>
        {
            var o = new SceneObject("Props", parent?.Object);
            if (parent is not { IsRoom: true }) o.Transform.Position = center;
            var renderer = o.Add<MeshRenderer>();
            (renderer.Mesh, renderer.Distant, renderer.CastsShadow, renderer.SharedMaterial) = (meshes[0], meshes[1..], piece.CastsShadow, piece.Material);
            renderer.Moves = parent?.Moves ?? false;
        });
    }

    void Carry(Mesh shape, Matrix4x4 place, Vector3 center)
    {
        var maker = new MeshMaker { Place = place };
        maker.Add(shape);
        var mesh = maker.ToMesh();
        floors.Add(TriangleTree.Of(mesh));
        placing.Add(() =>
        {
            var o = new SceneObject("Floor", parent?.Object) { Layer = "Ground" };
            o.Transform.Position = center;
            o.Add<MeshCollider>().Mesh = mesh;
        });
    }

    // Walls have boxes of their own size, trees and stones one around their foot.
    void Block(string name, PropShapes.Prop prop, Vector3 at, float turn, float size)
    {
        var body = (prop.Body == Vector3.Zero ? new Vector3(prop.Radius * 2, 2, prop.Radius * 2) : prop.Body) * size;
        var middle = new Vector3(0, body.Y / 2, 0);
        inTheWay.Add(StandingBox.Make(at + middle, body, Maths.Euler(0, turn, 0)));
        placing.Add(() =>
        {
            var o = new SceneObject(name);
            o.Transform.Position = at;
            o.Transform.LocalEuler = new Vector3(0, turn, 0);
            var collider = o.Add<BoxCollider>();
            (collider.Size, collider.Center) = (body, middle);
        });
    }
}
