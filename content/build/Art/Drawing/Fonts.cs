using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>The game's fonts, out of packages. Without them pictures use a font of the system and the game does the same.</summary>
sealed class Fonts
{
    readonly Dictionary<string, byte[]> files = [];

    public Fonts(string packages)
    {
        var text = Path.Combine(packages, "@expo-google-fonts", "noto-sans-sc");
        Add("text", Path.Combine(text, "500Medium", "NotoSansSC_500Medium.ttf"));
        Add("text.bold", Path.Combine(text, "700Bold", "NotoSansSC_700Bold.ttf"));
        Add("title", Path.Combine(packages, "@fontsource", "ma-shan-zheng", "files", "ma-shan-zheng-chinese-simplified-400-normal.woff"));
        (Title, Bold) = (Face("title"), Face("text.bold"));
        if (!files.ContainsKey("text") && OfSystem == null)
            Console.Error.WriteLine("content: no font with Chinese characters was found, so the game can't be read. Install npm or such a font and start again.");
    }

    public static SKTypeface? OfSystem => SKFontManager.Default.MatchCharacter('字');

    public SKTypeface Title { get; }
    public SKTypeface Bold { get; }

    public IEnumerable<Piece> Files => files.Select(static file =>
        new Piece($"fonts/{file.Key}", "Drawing", file.Value.Length.ToString(), ".ttf", () => file.Value));

    SKTypeface Face(string name) => files.TryGetValue(name, out var file)
        ? SKTypeface.FromStream(new MemoryStream(file))
        : OfSystem ?? SKTypeface.Default;

    void Add(string name, string file)
    {
        if (!File.Exists(file)) return;
        var bytes = File.ReadAllBytes(file);
        files[name] = file.EndsWith(".woff") ? Woff.Unpack(bytes) : bytes;
    }
}
