/*
 * Keeps the theme's colour replacements: one general table, and one for each named ground.
 */
namespace Bannerhall.Engine;

partial class Theme
{
    const string On = "colors.";

    readonly Dictionary<string, TextColors> colorsOn = new(StringComparer.Ordinal);

    /// <summary>How the colours that texts name look on the usual dark grounds.</summary>
    public TextColors Colors { get; } = new();

    /// <summary>
    /// Null for a ground without a line, which MakeLabel reports as a fault.
    /// </summary>
    internal TextColors? ColorsOn(string ground) => colorsOn.GetValueOrDefault(ground);

    partial void ReadColors(UiLine line)
    {
        var colors = Colors;
        if (line.Words[0].Key.StartsWith(On, StringComparison.Ordinal))
        {
            var ground = line.Words[0].Key[On.Length..];
            // Several lines for one ground add to the same table, because TryAdd leaves an
            // existing one in place.
            colorsOn.TryAdd(ground, new TextColors());
            colors = colorsOn[ground];
        }
        foreach (var word in line.Words.Skip(1))
            colors[Parse(word.Key)] = Parse(word.Value);

        // Reads both sides of a pair; a fault points to the start of the line, not to the word.
        Color Parse(string text) =>
            Color.TryParse(text, out var color)
                ? color
                : throw new TemplateException(line, $"\"{text}\" is not a colour; expected pairs such as FF0000=AA2814.");
    }
}
