using System.Numerics;
using Bannerhall.Engine;

namespace Bannerhall.ContentBuilder;

/// <summary>Puts a drawn person's head, weapons and movements onto a body of the art package.</summary>
sealed class Tailor(ForeignArt art)
{
    const int AtlasSize = 512, PropSize = 128;

    /// <param name="drawn">Gives the skeleton and the movements.</param>
    public FigureData Dress(FigureData drawn, HumanLook look, Outfit outfit)
    {
        var body = art.Mesh($"skeletal/new/{outfit.Body}");
        var biped = new Biped(body.Bones, drawn.Bones, MathF.Pow(look.Bulk, 0.8f));
        var atlas = new SkinAtlas(AtlasSize);
        var clothes = new Stitching();
        clothes.Add(body, atlas.Place("body", () => Dyeing.Clothe(art.Texture($"skeletal/{outfit.Skin}.png"), Colours(look))), biped.Lay);
        if (outfit.Cape != null)
        {
            // Cloaks bend with bones of their own, which stand in the same places as the body's.
            var cape = Actor.Read(art, "props/units/capes/" + outfit.Cape, seed: -1);
            clothes.Add(art.Mesh(cape.Mesh),
                atlas.Place("cape", () => Dyeing.Apply(art.Texture(cape.Texture).AtMost(PropSize), cape, look.Cape, null, Color.White, 1.2f)), biped.Lay);
        }
        return new FigureData
        {
            Name = drawn.Name, Mesh = clothes.ToMesh(FigureMaker.Person(look)), Bones = drawn.Bones, Clips = drawn.Clips, Points = drawn.Points,
            Materials = [new FigureMaterial { Name = "clothes", Texture = $"figure/{drawn.Name}", Picture = atlas.ToPicture(), TwoSided = true },
            drawn.Materials[0]],
            BodyCenter = drawn.BodyCenter, BodySize = drawn.BodySize, HeadHeight = drawn.HeadHeight, ShadowRadius = drawn.ShadowRadius,
        };
    }

    static Garment Colours(HumanLook look) => new(look.Cloth, look.Metal * 1.5f, look.Leather * 0.6f, look.Skin);
}

delegate (Vector3 Position, Vector3 Normal, uint Bones, Vector4 Weights) Laying(in Corner corner);

/// <summary>Sews meshes together to one.</summary>
sealed class Stitching
{
    readonly List<Vector3> positions = [], normals = [];
    readonly List<Vector2> uvs = [];
    readonly List<uint> bones = [], colors = [];
    readonly List<Vector4> weights = [];
    readonly List<int> triangles = [];

    public void Add(ForeignMesh mesh, Rect paint, Laying lay)
    {
        var start = positions.Count;
        // Textures may be wrapped round from one side to the other; on a shared picture they have to lie within.
        var low = mesh.Corners.Aggregate(new Vector2(float.MaxValue), static (least, corner) => Vector2.Min(least, corner.Uv));
        var shift = new Vector2(MathF.Floor(low.X + 0.01f), MathF.Floor(low.Y + 0.01f));
        foreach (ref readonly var corner in mesh.Corners.AsSpan())
        {
            var (position, normal, bone, weight) = lay(corner);
            positions.Add(position);
            normals.Add(normal);
            bones.Add(bone);
            weights.Add(weight);
            colors.Add(uint.MaxValue);
            var uv = Vector2.Clamp(corner.Uv - shift, Vector2.Zero, Vector2.One);
            uvs.Add(new Vector2(paint.X + uv.X * paint.Width, paint.Y + uv.Y * paint.Height));
        }
        // The package's triangles turn the other way round than ours.
        for (var i = mesh.Triangles.Length - 1; i >= 0; i--) triangles.Add(start + mesh.Triangles[i]);
    }

    /// <summary>Adds what stands still, with its built-in shadows as colours of its points.</summary>
    /// <param name="sways">The higher its leaves, the further the wind moves them.</param>
    /// <param name="lowest">What lies wholly below this is left out.</param>
    public void AddStill(ForeignMesh mesh, Matrix4x4 at, Paint? shades, bool sways, float lowest)
    {
        var start = positions.Count;
        foreach (ref readonly var corner in mesh.Corners.AsSpan())
        {
            var place = Vector3.Transform(corner.Position, at);
            positions.Add(place);
            normals.Add(Vector3.TransformNormal(corner.Normal, at).Normalized());
            uvs.Add(corner.Uv);
            var light = shades == null ? 1 : 0.45f + 0.55f * shades.Grey(corner.ShadeUv);
            colors.Add(new Color(light, light, light, sways ? 1 - Math.Clamp(place.Y / 16, 0, 1) * 0.1f : 1).ToRgba32());
        }
        for (var i = 0; i < mesh.Triangles.Length; i += 3)
        {
            var corners = mesh.Triangles.AsSpan(i, 3);
            if (positions[start + corners[0]].Y < lowest && positions[start + corners[1]].Y < lowest && positions[start + corners[2]].Y < lowest) continue;
            foreach (var index in corners) triangles.Add(start + index);
        }
    }

    /// <param name="other">A mesh that comes along as a second part.</param>
    public Mesh ToMesh(Mesh? other = null)
    {
        var first = positions.Count;
        if (other != null)
        {
            positions.AddRange(other.Positions);
            normals.AddRange(other.Normals);
            uvs.AddRange(other.Uvs);
            colors.AddRange(other.Colors);
            bones.AddRange(other.Bones);
            weights.AddRange(other.Weights);
        }
        var mesh = new Mesh
        {
            Positions = [.. positions], Normals = [.. normals], Uvs = [.. uvs], Colors = [.. colors], Bones = [.. bones], Weights = [.. weights],
            Parts = other == null ? [[.. triangles]] : [[.. triangles], [.. other.Parts.SelectMany(static part => part).Select(index => first + index)]],
        };
        mesh.FindBounds();
        return mesh;
    }
}
