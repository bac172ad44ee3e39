using Bannerhall.Engine;
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// The figures of ../models, each as one line of words. Who has a portrait is dressed by it: face, hair, clothes,
/// weapon and colours follow from the line in heroes.txt, and the figure's own line adds what a portrait doesn't show.
/// </summary>
public static class Cast
{
    /// <summary>What a trait of a portrait is called by the figure maker; all others have the same name there.</summary>
    static readonly Dictionary<string, string> words = new()
    {
        ["wear.plain"] = "tunic", ["wear.dress"] = "robe gown", ["wear.fur"] = "robe collar", ["wear.scale"] = "scales", ["wear.armour"] = "plates",
        ["hair.knot"] = "bun", ["hair.loose"] = "long",
        ["hat.helmet"] = "cap", ["hat.fur"] = "furhat",
        ["beard.short"] = "shortbeard", ["beard.full"] = "fullbeard", ["beard.long"] = "longbeard",
        ["mask.cloth"] = "veil", ["mask.white"] = "shell",
        ["hold.swords"] = "twinswords",
        ["sex.woman"] = "f",
    };

    /// <summary>Fair skin of portraits turns chalk white in the light of a field.</summary>
    static readonly SKColor fairInTheSun = new(0xec, 0xbd, 0xa2);

    /// <param name="content">The folder of everything authored.</param>
    /// <exception cref="TemplateException">A line says something that means nothing, or what its portrait says already.</exception>
    public static List<UiLine> Read(string content)
    {
        var portraits = HeroLook.ReadAll(Path.Combine(content, "art", "heroes.txt"));
        var lines = Lines(content).ToList();
        foreach (var line in lines)
            if (portraits.TryGetValue(line.Words[1].Key, out var look)) Dress(line, look);
        return lines;
    }

    public static IEnumerable<string> Files(string content) =>
        Directory.EnumerateFiles(Path.Combine(content, "models"), "*.figures").Order(StringComparer.Ordinal);

    /// <summary>All who have a figure.</summary>
    public static HashSet<string> Names(string content) => [.. Lines(content).Select(static line => line.Words[1].Key)];

    static IEnumerable<UiLine> Lines(string content) => Files(content).SelectMany(static file => UiLine.Read(file, File.ReadAllText(file)));

    static void Dress(UiLine line, HeroLook look)
    {
        var own = line.Words.Select(static word => word.Key).ToHashSet();
        foreach (var word in UiLine.Read(line.File, WordsOf(look))[0].Words)
            if (word.Kind != UiWordKind.Pair || !own.Contains(word.Key)) line.Words.Add(word with { Column = 1 });
    }

    static string WordsOf(HeroLook look)
    {
        var traits = new[] { "sex", "age", "hold", "wear", "hat", "hair", "beard", "mask" }
            .Where(trait => !look.Is(trait, "none") && (trait != "sex" || look.IsWoman) && (trait != "age" || look.IsChild))
                .Select(trait => $"{trait}.{look[trait]}");
        List<(string, SKColor)> colours =
        [
            ("skin", look.Is("skin", "fair") ? fairInTheSun : look.Skin), ("hair", look.Hair), ("iris", look.Iris), ("cloth", Clothes.Stuff(look)),
            ("under", look.Under), ("metal", look.Metal),
            ("leather", Clothes.Hide(look)), ("fur", Clothes.Pelt(look)), ("wrap", look.Is("hat", "turban") ? Hats.Wrap(look) : Hats.Ribbon(look)),
            ("scarf", Clothes.Kerchief(look)), ("trim", Tone.Gold),
        ];
        if (Clothes.HasCape(look)) colours.Add(("cape", Clothes.Cloak(look)));
        return string.Join(' ', traits.Select(static trait => words.GetValueOrDefault(trait) ?? trait[(trait.IndexOf('.') + 1)..])
            .Append($"face={look["face"]} eyes={look["eyes"]} mood={look["mood"]}")
            .Concat(colours.Select(static pair => $"{pair.Item1}={pair.Item2.Red:x2}{pair.Item2.Green:x2}{pair.Item2.Blue:x2}")));
    }
}
