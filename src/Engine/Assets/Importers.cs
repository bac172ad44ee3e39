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
        [".unit"] = static (_, bytes) => FigureTemplates.Make(FigureFile.Read(bytes)),
        [".effect"] = static (name, bytes) => EffectTemplates.Read(Path.GetFileNameWithoutExtension(name), System.Text.Encoding.UTF8.GetString(bytes)),
    });

    /// <summary>Importers may be called on worker threads.</summary>
    /// <param name="extension">With its dot: ".png".</param>
    public static void Register(string extension, Importer import) => known.Value[extension] = import;

    public static object Import(string name, byte[] bytes) =>
        known.Value.TryGetValue(Path.GetExtension(name), out var import) ? import(name, bytes) : new TextAsset(name, bytes);
}
