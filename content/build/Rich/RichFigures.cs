using Bannerhall.Engine;

namespace Bannerhall.ContentBuilder;

/// <summary>The whole cast in meshes of the art package.</summary>
sealed class RichFigures(ForeignArt art, string content)
{
    readonly Wardrobe wardrobe = new(Path.Combine(content, "rich", "wardrobe.txt"));

    public IEnumerable<UiLine> Cast() =>
        Directory.EnumerateFiles(Path.Combine(content, "models"), "*.figures").Order(StringComparer.Ordinal)
            .SelectMany(static file => UiLine.Read(file, File.ReadAllText(file)))
            .DistinctBy(static line => line.Words[1].Key);

    /// <summary>The figure of a line of the cast; null when the drawn one is as good as it gets.</summary>
    /// <param name="isFine">With the largest textures there are, for portraits.</param>
    public FigureData? Make(UiLine line, bool isFine = false)
    {
        var drawn = FigureText.Read(line);
        if (Enum.TryParse<ThingKind>(line.Words[2].Key, ignoreCase: true, out _)) return null;
        if (Enum.TryParse<BeastKind>(line.Words[2].Key, ignoreCase: true, out _))
        {
            if (wardrobe.Beast(line.Words[2].Key) is not { } actor) return null;
            var fur = line.Words.FirstOrDefault(static word => word.Key == "fur");
            return new Menagerie(art).Make(drawn, actor, fur == null ? null : Color.Parse(fur.Value));
        }
        return new Tailor(art, isFine ? 4 : 1).Dress(drawn, wardrobe.Of(line), Wardrobe.Seed(drawn.Name));
    }
}
