using System.Text;

namespace Bannerhall.Engine;

/// <summary>An asset without an importer of its own: text or any bytes.</summary>
public sealed class TextAsset(string name, byte[] bytes)
{
    string? text;

    public string Name { get; } = name;
    public byte[] Bytes { get; } = bytes;

    /// <summary>The bytes read as UTF-8.</summary>
    public string Text => text ??= Encoding.UTF8.GetString(Bytes).TrimStart('\uFEFF');
}

/// <summary>Turns packed bytes into objects, by the extension of the asset's name.</summary>
public static class Importers
{
    public delegate object Importer(string name, byte[] bytes);

    static readonly PerGame<Dictionary<string, Importer>> known = new(static () => new(StringComparer.OrdinalIgnoreCase)
    {
        [".mp3"] = static (name, bytes) => new AudioClip(name, bytes),
        [".ogg"] = static (name, bytes) => new AudioClip(name, bytes),
        [".wav"] = static (name, bytes) => new AudioClip(name, bytes),
        [".scene"] = LevelScenes.Import,
    });

    readonly record struct Form(string Extension, byte[] Beginning, Importer Import);

    // Some extensions stand for several kinds of file, which are told apart by how they begin.
    static readonly PerGame<List<Form>> forms = new(static () =>
    [
        new(".prefab", [.. "BFIG"u8], static (_, bytes) => FigureTemplates.Make(FigureFile.Read(bytes))),
        new(".prefab", [.. "effect "u8], static (name, bytes) => EffectTemplates.Read(name, System.Text.Encoding.UTF8.GetString(bytes))),
    ]);

    /// <summary>Importers may be called on worker threads.</summary>
    /// <param name="extension">With its dot: ".png".</param>
    public static void Register(string extension, Importer import) => known.Value[extension] = import;

    /// <summary>An importer for those files of an extension that begin with certain bytes.</summary>
    public static void Register(string extension, ReadOnlySpan<byte> beginning, Importer import) => forms.Value.Add(new(extension, [.. beginning], import));

    public static object Import(string name, byte[] bytes)
    {
        var extension = Path.GetExtension(name);
        foreach (var form in forms.Value)
            if (extension.Equals(form.Extension, StringComparison.OrdinalIgnoreCase) && bytes.AsSpan().StartsWith(form.Beginning)) return form.Import(name, bytes);
        return known.Value.TryGetValue(extension, out var import) ? import(name, bytes) : new TextAsset(name, bytes);
    }
}
