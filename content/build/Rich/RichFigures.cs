using Bannerhall.Engine;

namespace Bannerhall.ContentBuilder;

/// <summary>The whole cast in meshes of the art package.</summary>
sealed class RichFigures(ForeignArt art, string content)
{
    readonly Wardrobe wardrobe = new(Path.Combine(content, "rich", "wardrobe.txt"));

    public List<UiLine> People { get; } = Cast.Read(content);

    /// <summary>The figure of a line of the cast; null when the drawn one is as good as it gets.</summary>
    public FigureData? Make(UiLine line)
    {
        var drawn = FigureText.Read(line);
        if (FigureText.Person(line) is { } look) return wardrobe.Of(look) is { } outfit ? new Tailor(art).Dress(drawn, look, outfit) : null;
        if (wardrobe.Beast(line.Words[2].Key) is not { } actor) return null;
        var fur = line.Words.FirstOrDefault(static word => word.Key == "fur");
        return new Menagerie(art).Make(drawn, actor, fur == null ? null : Color.Parse(fur.Value));
    }
}
