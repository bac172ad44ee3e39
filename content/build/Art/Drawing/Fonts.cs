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
        Title = files.TryGetValue("title", out var title)
            ? SKTypeface.FromStream(new MemoryStream(title))
            : SKFontManager.Default.MatchCharacter('字') ?? SKTypeface.Default;
    }

    public SKTypeface Title { get; }

    public void Write(string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (var (name, bytes) in files) File.WriteAllBytes(Path.Combine(folder, name + ".ttf"), bytes);
    }

    void Add(string name, string file)
    {
        if (!File.Exists(file)) return;
        var bytes = File.ReadAllBytes(file);
        files[name] = file.EndsWith(".woff") ? Woff.Unpack(bytes) : bytes;
    }
}
