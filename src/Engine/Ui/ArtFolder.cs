using System.Globalization;

namespace Bannerhall.Engine;

/// <summary>
/// The drawn pictures and fonts as the content build leaves them: "pictures.txt" names each picture, its file, size
/// and borders. Files are read when something is first drawn.
/// </summary>
public sealed class ArtFolder
{
    static readonly PerGame<ArtFolder> current = new(static () => new ArtFolder(Path.Combine(RunningGame.Current.Options.ContentFolder, "staged", "art")));

    readonly string folder;
    readonly Dictionary<string, string> files = new(StringComparer.Ordinal);

    /// <summary>The game's own pictures. Asking for it the first time makes them and the fonts known.</summary>
    public static ArtFolder Current => current.Value;

    /// <param name="folder">The folder that holds "art"; a missing one gives no pictures.</param>
    public ArtFolder(string folder)
    {
        this.folder = folder;
        AddFonts();
        var list = Path.Combine(folder, "art", "pictures.txt");
        if (!File.Exists(list)) return;
        foreach (var line in File.ReadLines(list))
        {
            var cells = line.Split('\t');
            if (cells.Length < 8) continue;
            var numbers = cells[2..8].Select(static cell => int.Parse(cell, CultureInfo.InvariantCulture)).ToArray();
            files[cells[0]] = cells[1];
            Sprites.Current.Add(new SpriteInfo(new Texture(cells[0], numbers[0], numbers[1]), new Border(numbers[2], numbers[3], numbers[4], numbers[5]), Path.GetDirectoryName(cells[0]) ?? ""));
        }
    }

    /// <summary>A picture's PNG file, or null when there is none of that name.</summary>
    public byte[]? Read(string name)
    {
        if (!files.TryGetValue(name, out var file)) return null;
        var path = Path.Combine(folder, file);
        return File.Exists(path) ? File.ReadAllBytes(path) : null;
    }

    /// <summary>Makes the fonts known by their file names; "text.bold" becomes the default.</summary>
    void AddFonts()
    {
        var fonts = Path.Combine(folder, "art", "fonts");
        if (!Directory.Exists(fonts)) return;
        foreach (var file in Directory.EnumerateFiles(fonts, "*.ttf"))
        {
            var font = new Font(Path.GetFileNameWithoutExtension(file), File.ReadAllBytes(file));
            Font.Add(font);
            if (font.Name == "text.bold") Font.Default = font;
        }
    }
}
