using System.Numerics;
using Bannerhall.Engine;

namespace Bannerhall.ContentBuilder;

/// <summary>What a person of the cast wears and carries, by names of the art package.</summary>
sealed record Outfit
{
    public string Body = "", Skin = "", Head = "", Helmet = "", Cape = "", Weapon = "", OffHand = "", Shield = "";
    public Color Cloth = Color.White, Tint = Color.White, SkinTint = Color.White;
    public Color? Hair, CapeColor;
    public float Bulk = 1;
}

/// <summary>Dresses a drawn person's skeleton in meshes of the art package.</summary>
/// <param name="detail">How many times finer than in battle the textures are.</param>
sealed class Tailor(ForeignArt art, int detail = 1)
{
    const int AtlasSize = 512, PropSize = 128;

    /// <param name="drawn">Gives the skeleton, the movements, and whatever the outfit has no mesh for.</param>
    public FigureData Dress(FigureData drawn, Outfit outfit, int seed)
    {
        var body = art.Mesh($"skeletal/new/{outfit.Body}");
        var biped = new Biped(body.Bones, drawn.Bones, MathF.Pow(outfit.Bulk, 0.8f));
        var atlas = new SkinAtlas(AtlasSize * detail);
        var cloth = new Stitching();
        var skin = new Actor { Material = "player", Texture = $"skeletal/{outfit.Skin}.png" };

        var place = atlas.Place("body", () =>
        {
            var paint = Dyeing.Apply(art.Texture(skin.Texture), skin, outfit.Cloth, null, outfit.Tint, 1.2f);
            return outfit.Body == "m_robe" ? Dyeing.Deepen(paint, outfit.Cloth) : paint;
        });
        cloth.Add(body, place, biped.Lay);
        Hang("head", outfit.Head, "props/units/heads/", outfit.SkinTint, outfit.Cloth, 1.15f);
        Hang("helmet", outfit.Helmet, "props/units/helmets/", outfit.Tint, outfit.Cloth, 1.2f);
        if (outfit.Cape != "") Cloak();
        if (outfit.Weapon != "") Hold("Bip001 Weapon", outfit.Weapon);
        if (outfit.OffHand != "") Hold("Bip001 OffHand", outfit.OffHand);
        if (outfit.Shield != "") Shield();

        var kept = outfit.Weapon == "" ? Held(drawn) : [];
        var mesh = cloth.ToMesh(drawn.Mesh, kept);
        List<FigureMaterial> materials = [new FigureMaterial { Name = "clothes", Texture = $"figure/{drawn.Name}", Picture = atlas.ToPicture(), TwoSided = true, IsCutOut = true }];
        if (kept.Length > 0) materials.Add(drawn.Materials[0]);
        return new FigureData
        {
            Name = drawn.Name, Mesh = mesh, Materials = [.. materials], Bones = drawn.Bones, Clips = drawn.Clips, Points = drawn.Points,
            BodyCenter = drawn.BodyCenter, BodySize = drawn.BodySize, HeadHeight = drawn.HeadHeight, ShadowRadius = drawn.ShadowRadius,
        };

        void Hang(string point, string name, string folder, Color tint, Color camp, float bright)
        {
            if (name == "" || body.Find(point) is not { } at) return;
            Put(Actor.Read(art, folder + name, seed), at.Place, at.Bone, tint, camp, bright);
        }

        void Put(Actor thing, Matrix4x4 at, int bone, Color tint, Color camp, float bright)
        {
            if (thing.Mesh == "") return;
            var mesh = art.Mesh(thing.Mesh);
            cloth.Add(mesh, Painted(thing, tint, camp, bright), (in Corner corner) =>
                biped.Lay(Vector3.Transform(corner.Position, at), Vector3.TransformNormal(corner.Normal, at), bone));
            foreach (var (point, prop) in thing.Props)
                if (point == "root") Put(prop, at, bone, tint, camp, bright);
                else if (mesh.Find(point) is { } next) Put(prop, next.Place * at, bone, tint, camp, bright);
        }

        // Cloaks bend with bones of their own, which stand in the same places as the body's.
        void Cloak()
        {
            var cape = Actor.Read(art, "props/units/capes/" + outfit.Cape, seed: -1);
            cloth.Add(art.Mesh(cape.Mesh), Painted(cape, Color.White, outfit.CapeColor ?? outfit.Cloth, 1.2f), biped.Lay);
        }

        void Hold(string boneName, string name)
        {
            var bone = Array.FindIndex(drawn.Bones, b => b.Name == boneName);
            var scale = drawn.Bones[1].Position.Y / 0.96f;
            // Weapons stand upright with their grip at 0; in the hand they point ahead.
            var at = Matrix4x4.CreateScale(Biped.Unit * scale) * Matrix4x4.CreateRotationX(MathF.PI / 2) * Matrix4x4.CreateTranslation(RestOf(drawn.Bones, bone));
            Rigid(Actor.Read(art, "props/units/weapons/" + name, seed), at, bone);
        }

        // On the outside of the left forearm, its top towards the hand's thumb.
        void Shield()
        {
            var bone = Array.FindIndex(drawn.Bones, static b => b.Name == "Bip001 L Forearm");
            var scale = drawn.Bones[1].Position.Y / 0.96f;
            var turn = new Matrix4x4(0, -1, 0, 0, 0, 0, 1, 0, 1, 0, 0, 0, 0, 0, 0, 1);
            var at = Matrix4x4.CreateScale(Biped.Unit * scale) * turn * Matrix4x4.CreateTranslation(RestOf(drawn.Bones, bone) + new Vector3(-0.08f, -0.17f, 0.02f) * scale);
            Rigid(Actor.Read(art, "props/units/shields/" + outfit.Shield, seed), at, bone);
        }

        void Rigid(Actor thing, Matrix4x4 at, int bone)
        {
            if (thing.Mesh != "")
                cloth.Add(art.Mesh(thing.Mesh), Painted(thing, Color.White, outfit.Cloth, 1.3f), (in Corner corner) =>
                    (Vector3.Transform(corner.Position, at), Vector3.TransformNormal(corner.Normal, at).Normalized(), (uint)bone, Vector4.UnitX));
            foreach (var (point, prop) in thing.Props)
                if (point == "root") Rigid(prop, at, bone);
                else if (art.Mesh(thing.Mesh).Find(point) is { } next) Rigid(prop, next.Place * at, bone);
        }

        Rect Painted(Actor thing, Color tint, Color camp, float bright) =>
            atlas.Place(thing.Texture + thing.Material, () => Dyeing.Apply(art.Texture(thing.Texture).AtMost(PropSize * detail), thing, camp, outfit.Hair, tint, bright));
    }

    /// <summary>Where a bone of a drawn figure is at rest, in the space of the whole figure.</summary>
    public static Vector3 RestOf(Bone[] bones, int bone) => bones[bone].Position + (bones[bone].Parent < 0 ? Vector3.Zero : RestOf(bones, bones[bone].Parent));

    /// <summary>The triangles of what the drawn figure has in its hands.</summary>
    static int[] Held(FigureData drawn)
    {
        bool IsHeld(int corner) => drawn.Bones[drawn.Mesh.Bones[corner] & 255].Name is "Bip001 Weapon" or "Bip001 OffHand";
        var all = drawn.Mesh.Parts[0];
        List<int> kept = [];
        for (var i = 0; i < all.Length; i += 3)
            if (IsHeld(all[i])) kept.AddRange(all.AsSpan(i, 3));
        return [.. kept];
    }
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
        foreach (var index in mesh.Triangles) triangles.Add(start + index);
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

    /// <param name="kept">Triangles of another mesh that come along as a second part.</param>
    public Mesh ToMesh(Mesh other, int[] kept)
    {
        var places = new Dictionary<int, int>();
        var second = Array.ConvertAll(kept, old =>
        {
            if (places.TryGetValue(old, out var place)) return place;
            positions.Add(other.Positions[old]);
            normals.Add(other.Normals[old]);
            uvs.Add(other.Uvs[old]);
            colors.Add(other.Colors[old]);
            bones.Add(other.Bones[old]);
            weights.Add(other.Weights[old]);
            return places[old] = positions.Count - 1;
        });
        var mesh = new Mesh
        {
            Positions = [.. positions], Normals = [.. normals], Uvs = [.. uvs], Colors = [.. colors], Bones = [.. bones], Weights = [.. weights],
            Parts = second.Length > 0 ? [[.. triangles], second] : [[.. triangles]],
        };
        mesh.FindBounds();
        return mesh;
    }
}
