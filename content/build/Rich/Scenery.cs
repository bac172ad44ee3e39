using System.Numerics;
using Bannerhall.Engine;
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>Trees, stones and buildings of the art package, each as large as the drawn prop whose place it takes.</summary>
sealed class Scenery(ForeignArt art, string recipes, SKTypeface title)
{
    const int TextureSize = 1024;
    const string Sign = "sign";
    const float Cellar = -0.4f;      // buildings have deep foundations for slopes

    readonly Dictionary<string, (Actor Thing, string Name)> textures = new(StringComparer.Ordinal);
    readonly Lock gathering = new();

    /// <summary>Textures that the props made so far use, by the names they ask for.</summary>
    public IEnumerable<(string Name, Func<byte[]> Make)> Textures =>
        textures.Select(entry => (entry.Value.Name, (Func<byte[]>)(() => Painted(entry.Key, entry.Value.Thing))));

    /// <summary>"prop NAME [COLOUR] ACTOR [VARIETIES] [size=SHARE] [turn=DEGREES] [sink=METRES]"</summary>
    public IEnumerable<RecipeLine> Lines => Recipes.Where(static line => line.Words[0] != Sign);

    IEnumerable<RecipeLine> Recipes => RecipeLine.Read(Path.Combine(recipes, "scenery.txt"));

    public IEnumerable<(string Name, FigureData Prop)> Make(RecipeLine line)
    {
        var words = line.Words.Where(static word => !word.Contains('=')).ToList();
        if (words is not ["prop", var prop, .. var rest] || !PropShapes.Has(prop)) throw line.Error("expected \"prop\" and the name of one");
        var color = rest.Count > 1 && Color.TryParse(rest[0], out _) ? rest[0] : null;
        if (color != null) rest.RemoveAt(0);
        var count = rest.Count > 1 ? int.Parse(rest[1]) : 1;
        for (var i = 0; i < count; i++)
            yield return ($"prop/{prop}{(color == null ? "" : "-" + color)}.{i}", Build(line, prop, Actor.Read(art, rest[0], i * 31 + 5), i));
    }

    FigureData Build(RecipeLine line, string prop, Actor actor, int seed)
    {
        var parts = new Dictionary<string, Stitching>(StringComparer.Ordinal);
        var materials = new List<FigureMaterial>();
        var around = Matrix4x4.CreateRotationY((180 + Number(line, "turn", 0)) * Maths.DegToRad);
        Put(actor, around);
        var meshes = parts.Values.Select(static part => part.ToMesh()).ToArray();
        if (meshes.Length == 0) throw line.Error("this thing has nothing to see");

        // As wide, or for what grows as tall, as the drawn prop.
        var drawn = PropShapes.Make(prop, seed).Mesh.Bounds;
        var whole = Bounds.Empty;
        foreach (var mesh in meshes)
            foreach (var at in mesh.Positions) whole.Add(at);
        var grows = drawn.Size.Y > MathF.Max(drawn.Size.X, drawn.Size.Z);
        var scale = Number(line, "size", 1) * (grows ? drawn.Max.Y / whole.Max.Y
            : MathF.Max(drawn.Size.X, drawn.Size.Z) / MathF.Max(whole.Size.X, whole.Size.Z));
        return Joined(prop, meshes, materials, scale, Number(line, "sink", 0));

        void Put(Actor thing, Matrix4x4 at)
        {
            ForeignMesh? mesh = null;
            if (thing.Mesh != "" && thing.Texture != "")
            {
                mesh = art.Mesh(thing.Mesh);
                if (!parts.TryGetValue(thing.Texture, out var part))
                {
                    parts[thing.Texture] = part = new Stitching();
                    materials.Add(new FigureMaterial { Name = prop, Shader = Shader.Prop, Texture = Register(thing), TwoSided = true,
                        IsCutOut = !thing.ShowsCamp });
                }
                part.AddStill(mesh, at, thing.Shades == "" ? null : art.Texture(thing.Shades), thing.Material.Contains("wind", StringComparison.Ordinal),
                    Cellar);
            }
            foreach (var (point, next) in thing.Props)
                if (point == "root" || mesh == null) Put(next, at);
                else if (mesh.Find(point) is { } place) Put(next, place.Place * at);
        }
    }

    string Register(Actor thing)
    {
        lock (gathering)
        {
            if (!textures.TryGetValue(thing.Texture, out var known))
                textures[thing.Texture] = known = (thing, "scenery/" + Path.ChangeExtension(thing.Texture, null).Replace('/', '.'));
            return known.Name;
        }
    }

    byte[] Painted(string texture, Actor thing)
    {
        var paint = Dyeing.Apply(Signed(texture).AtMost(TextureSize), thing, Color.Parse("a03224"), null, Color.White, thing.Shades != "" ? 1.6f : 1.3f);
        // Smaller versions of leaves would thin out until nothing of them is left.
        if (!thing.ShowsCamp)
            for (var i = 3; i < paint.Pixels.Length; i += 4) paint.Pixels[i] = (byte)Math.Min(255, paint.Pixels[i] * 2);
        using var bitmap = paint.ToBitmap();
        using var image = SKImage.FromBitmap(bitmap);
        using var data = image.Encode(SKEncodedImageFormat.Webp, 90);
        return data.ToArray();
    }

    /// <summary>"sign TEXTURE X Y WIDTH HEIGHT WORDS", in the pixels of the texture.</summary>
    Paint Signed(string texture)
    {
        var picture = art.Texture(texture);
        using var font = new SKFont(title);
        foreach (var line in Recipes.Where(line => line.Words[0] == Sign && line.Words[1] == texture && font.ContainsGlyphs(line.Words[6])))
        {
            var numbers = line.Words[2..6].Select(static word => float.Parse(word, System.Globalization.CultureInfo.InvariantCulture)).ToArray();
            var board = SKRect.Create(numbers[0], numbers[1], numbers[2], numbers[3]);
            using var bitmap = picture.ToBitmap();
            using var canvas = new SKCanvas(bitmap);
            using var brush = new Brush(canvas);
            brush.Area(board, Tone.Hex(0x74541A));
            brush.Text(line.Words[6], board.MidX, board.Bottom - board.Height * 0.18f, title, board.Height, Tone.Hex(0x2A0C04));
            picture = Paint.Of(bitmap);
        }
        return picture;
    }

    static FigureData Joined(string name, Mesh[] meshes, List<FigureMaterial> materials, float scale, float sink)
    {
        var starts = new int[meshes.Length];
        for (var i = 1; i < meshes.Length; i++) starts[i] = starts[i - 1] + meshes[i - 1].Positions.Length;
        var joined = new Mesh
        {
            Positions = [.. meshes.SelectMany(static mesh => mesh.Positions).Select(at => at * scale - Vector3.UnitY * sink)],
            Normals = [.. meshes.SelectMany(static mesh => mesh.Normals)], Uvs = [.. meshes.SelectMany(static mesh => mesh.Uvs)],
            Colors = [.. meshes.SelectMany(static mesh => mesh.Colors)],
            Parts = [.. meshes.Select((mesh, i) => Array.ConvertAll(mesh.Parts[0], index => index + starts[i]))],
        };
        joined.FindBounds();
        return new FigureData { Name = name, Mesh = joined, Materials = [.. materials] };
    }

    static float Number(RecipeLine line, string key, float usual) =>
        Array.Find(line.Words, word => word.StartsWith(key + "=", StringComparison.Ordinal)) is { } word
        ? float.Parse(word[(key.Length + 1)..], System.Globalization.CultureInfo.InvariantCulture) : usual;
}
