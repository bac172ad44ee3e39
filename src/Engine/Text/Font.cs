using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Bannerhall.Engine;

/// <summary>
/// A typeface: how wide its characters are. Made from a font file, from pictures of single characters, or from
/// nothing, with widths that suit most fonts.
/// </summary>
public sealed class Font
{
    static readonly PerGame<ConcurrentDictionary<string, Font>> known = new(static () => new(StringComparer.Ordinal));
    static readonly PerGame<Font?> standard = new();
    static readonly Font plain = new("");

    readonly TrueTypeFile? file;
    readonly float[] widths = new float[0x10000];      // of the characters asked for so far; 0 is not known yet
    readonly Dictionary<int, SpriteInfo>? pictures;

    Font(string name) => Name = name;

    /// <param name="data">A .ttf, .otf or .ttc file.</param>
    /// <exception cref="FormatException">The bytes are no font.</exception>
    public Font(string name, byte[] data) : this(name)
    {
        Data = data;
        file = new TrueTypeFile(data);
    }

    /// <summary>A font of pictures, for large digits. Their heights count as the font size.</summary>
    public Font(string name, IReadOnlyDictionary<int, SpriteInfo> pictures) : this(name) => this.pictures = new(pictures);

    /// <summary>The font of labels that name none. Before one is set, widths are estimated.</summary>
    public static Font Default
    {
        get => standard.Value ?? plain;
        set => standard.Value = value;
    }

    public string Name { get; }

    /// <summary>The font file, or null.</summary>
    public byte[]? Data { get; }

    public bool IsOfPictures => pictures is not null;

    /// <summary>Makes a font known by its name.</summary>
    public static void Add(Font font) => known.Value[font.Name] = font;

    /// <summary>A font by name, or the default one.</summary>
    public static Font Find(string name) => known.Value.GetValueOrDefault(name) ?? Default;

    public SpriteInfo? PictureOf(int character) => pictures?.GetValueOrDefault(character);

    /// <summary>Whether a character can be drawn, be it with the default font. Without a file nobody knows, and it may.</summary>
    public bool Shows(int character) => file is null || file.Width(character) >= 0 || Default is var other && other != this && other.Shows(character);

    /// <summary>How far a character moves the pen, as a share of the font size.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Width(int character)
    {
        var cache = widths;
        if ((uint)character < (uint)cache.Length && cache[character] is var width and not 0) return width;
        return Find(character);
    }

    float Find(int character)
    {
        float width;
        if (pictures is not null) width = pictures.TryGetValue(character, out var picture) ? picture.Width / (float)Math.Max(1, picture.Height) : 0.3f;
        else width = file?.Width(character) ?? -1;
        // which then draws it
        if (width < 0 && RunningGame.HasCurrent && Default is var other && other != this) width = other.file?.Width(character) ?? -1;
        if (width < 0) width = UsualWidths.Of(character);
        if (width == 0) width = 1e-6f;      // marks that stand on the character before them
        if ((uint)character < (uint)widths.Length) widths[character] = width;
        return width;
    }
}

/// <summary>Widths as most fonts have them: Chinese characters fill a square, Latin ones about half of it.</summary>
static class UsualWidths
{
    // From the space to the tilde, in hundredths of the font size.
    static readonly byte[] latin =
    [
        28, 28, 36, 56, 56, 89, 67, 19, 33, 33, 39, 58, 28, 33, 28, 28,
        56, 56, 56, 56, 56, 56, 56, 56, 56, 56, 28, 28, 58, 58, 58, 56,
        102, 67, 67, 72, 72, 67, 61, 78, 72, 28, 50, 67, 56, 83, 72, 78,
        67, 78, 72, 67, 61, 72, 67, 94, 67, 67, 61, 28, 28, 28, 47, 56,
        33, 56, 56, 50, 56, 56, 28, 56, 56, 22, 22, 50, 22, 83, 56, 56,
        56, 56, 33, 50, 28, 56, 50, 72, 50, 50, 50, 33, 26, 33, 58,
    ];

    public static float Of(int character) => character switch
    {
        < ' ' => 0,
        <= '~' => latin[character - ' '] / 100f,
        < 0x2E80 => 0.56f,
        _ => 1,
    };
}
