using System.Globalization;
using System.Xml.Linq;
using Bannerhall.Engine;

namespace Bannerhall.ContentBuilder;

/// <summary>A thing of the art package as its XML describes it: a mesh, its texture, and what is put onto it.</summary>
sealed class Actor
{
    const int MostDepth = 5;

    public string Mesh = "", Texture = "", Shades = "", Material = "";
    public Color? Color;
    public readonly Dictionary<string, Actor> Props = new(StringComparer.Ordinal);

    /// <summary>Files of movements by their names: "idle", "run", "attack_melee", "death".</summary>
    public readonly Dictionary<string, List<string>> Motions = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>The camp's colour shows where the texture is see-through.</summary>
    public bool ShowsCamp => Material.Contains("player", StringComparison.Ordinal);

    /// <summary>The same with a colour of the thing's own, such as hair.</summary>
    public bool ShowsColor => Material.Contains("objectcolor", StringComparison.Ordinal);

    public bool IsCutOut => !ShowsCamp && !ShowsColor && Material.Contains("trans", StringComparison.Ordinal)
        && !Material.Contains("no_trans", StringComparison.Ordinal);

    /// <param name="name">Below "art/actors", without its extension; "mace:2" asks for a certain variant.</param>
    /// <param name="seed">Chooses among the variants that are left to chance; below 0 the first is taken.</param>
    public static Actor Read(ForeignArt art, string name, int seed = 0)
    {
        var parts = name.Split(':');
        var chance = new Random(Math.Max(0, seed));
        Func<int, int> pick = parts.Length > 1 ? count => int.Parse(parts[1]) % count : seed < 0 ? static _ => 0 : chance.Next;
        return Read(art, parts[0] + ".xml", pick, 0) ?? throw new ContentException($"art/actors/{name}.xml", "the art package has no such thing");
    }

    static Actor? Read(ForeignArt art, string file, Func<int, int> pick, int depth)
    {
        if (depth > MostDepth || art.Find($"art/actors/{file}") is not { } bytes) return null;
        var root = XDocument.Load(new MemoryStream(bytes)).Root!;
        if (root.Name == "qualitylevels")
        {
            var finest = root.Elements("actor").Last();
            if (finest.Attribute("file") is { } other) return Read(art, other.Value, pick, depth + 1);
            root = finest;
        }
        var actor = new Actor { Material = root.Element("material")?.Value.Trim() ?? "" };
        var props = new Dictionary<string, string>(StringComparer.Ordinal);
        foreach (var group in root.Elements("group"))
        {
            var variants = group.Elements("variant").ToArray();
            if (variants.Length == 0) continue;
            foreach (var variant in variants) actor.FindMotions(art, variant);
            // Those without a frequency are chosen by what the figure is doing; the first is the usual one.
            var likely = Array.FindAll(variants, static variant => ((float?)variant.Attribute("frequency") ?? 0) > 0);
            actor.Apply(art, likely.Length > 0 ? likely[pick(likely.Length)] : variants[0], props);
        }
        foreach (var (point, prop) in props)
            if (prop != "" && !IsLeftOut(prop) && Read(art, prop, pick, depth + 1) is { } hung) actor.Props[point] = hung;
        return actor;
    }

    /// <summary>Marks on the ground, smoke and flags of another game.</summary>
    static bool IsLeftOut(string file) =>
        file.Contains("decal", StringComparison.Ordinal) || file.StartsWith("particle/", StringComparison.Ordinal)
        || file.Contains("garrison_flag", StringComparison.Ordinal);

    void FindMotions(ForeignArt art, XElement variant)
    {
        if (variant.Attribute("file") is { } file && art.Find($"art/variants/{file.Value}") is { } bytes)
            FindMotions(art, XDocument.Load(new MemoryStream(bytes)).Root!);
        foreach (var motion in variant.Elements("animations").Elements("animation"))
        {
            if (motion.Attribute("file")?.Value is not { Length: > 0 } name) continue;
            var kind = motion.Attribute("name")!.Value;
            if (!Motions.TryGetValue(kind, out var files)) Motions[kind] = files = [];
            if (!files.Contains(name)) files.Add(name);
        }
    }

    void Apply(ForeignArt art, XElement variant, Dictionary<string, string> props)
    {
        if (variant.Attribute("file") is { } file && art.Find($"art/variants/{file.Value}") is { } bytes)
            Apply(art, XDocument.Load(new MemoryStream(bytes)).Root!, props);
        if (variant.Element("mesh") is { } mesh) Mesh = mesh.Value.Trim();
        foreach (var texture in variant.Elements("textures").Elements("texture"))
            switch (texture.Attribute("name")?.Value)
            {
                case "baseTex": Texture = texture.Attribute("file")!.Value; break;
                case "aoTex": Shades = texture.Attribute("file")!.Value; break;
            }
        if (variant.Element("color") is { } color)
        {
            var parts = color.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Select(static part => float.Parse(part, CultureInfo.InvariantCulture) / 255).ToArray();
            Color = new Color(parts[0], parts[1], parts[2]);
        }
        foreach (var prop in variant.Elements("props").Elements("prop")) props[prop.Attribute("attachpoint")!.Value] = prop.Attribute("actor")?.Value ?? "";
    }
}
