using System.Text.Json;
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>Outlines of things, in one colour, from a package. Without the package there are none.</summary>
sealed class Silhouettes
{
    /// <summary>The outlines are drawn on squares this large.</summary>
    public const int Side = 512;

    readonly Dictionary<string, string> outlines = new(StringComparer.Ordinal);

    public Silhouettes(string packages)
    {
        var file = Path.Combine(packages, "@iconify-json", "game-icons", "icons.json");
        if (!File.Exists(file)) return;
        using var set = JsonDocument.Parse(File.ReadAllBytes(file));
        foreach (var icon in set.RootElement.GetProperty("icons").EnumerateObject())
        {
            // Every body is one path: <path fill="currentColor" d="..."/>
            var body = icon.Value.GetProperty("body").GetString()!;
            var start = body.IndexOf(" d=\"", StringComparison.Ordinal) + 4;
            outlines[icon.Name] = body[start..body.IndexOf('"', start)];
        }
    }

    public bool AreThere => outlines.Count > 0;

    public SKPath? Find(string name) => outlines.TryGetValue(name, out var outline) ? Shape.Svg(outline) : null;
}
