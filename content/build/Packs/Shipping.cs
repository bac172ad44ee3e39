using System.Text.Json;
using Bannerhall.Engine;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// Checks what a package ships and what comes later (see <see cref="BuildTagStep"/>). The client can fetch a bundle only once its sign-in
/// stands, so what that shows has to be there from the start.
/// </summary>
/// <param name="bundles">All bundles, as paths below the assets.</param>
sealed class Shipping(string content, IReadOnlyCollection<string> bundles)
{
    /// <summary>What the client opens until somebody can sign in. The tables are fetched before it, where they aren't shipped.</summary>
    static readonly string[] signIn =
    [
        "resname.uab", "abdepends.uab", "javascript.uab", "assets/scene.uab", "art.uab", "art/bg.uab", "art/card.uab", "art/fonts.uab",
        "art/music.uab", "art/ui.uab",
        "ui/account.uab", "ui/core.uab", "ui/float.uab", "ui/guideui.uab", "ui/loadingui.uab",
    ];

    static readonly string[] tables = ["config.uab"];

    string Channel => Path.Combine(content, "channel");

    /// <exception cref="ContentException">Nobody could sign in, or a line means no bundle.</exception>
    public void Check()
    {
        var later = Path.Combine(Channel, "later_files.txt");
        foreach (var (text, place) in Lines(later))
        {
            if (!bundles.Any(bundle => bundle.StartsWith(text, StringComparison.Ordinal))) throw Unknown(text, place);
            if (signIn.Concat(tables).FirstOrDefault(bundle => bundle.StartsWith(text, StringComparison.Ordinal)) is { } needed)
                throw place.Error($"the sign-in needs {needed}, so it can't come later");
        }
        if (!IsSmall) return;
        var shipped = Path.Combine(Channel, "tiny_package.txt");
        if (!File.Exists(shipped))
            throw new ContentException(shipped, "vs_tag.json makes this a small package: name here the bundles that it ships, one a line");
        var lines = Lines(shipped).ToList();
        foreach (var (text, place) in lines)
            if (!bundles.Contains(text)) throw Unknown(text, place);
        var missing = signIn.Where(bundles.Contains).Except(lines.Select(static line => line.Text)).ToList();
        if (missing.Count > 0)
            throw new ContentException(shipped, lines.Count + 1, 1, $"the sign-in needs more than is shipped; add {string.Join(", ", missing)}");
    }

    bool IsSmall
    {
        get
        {
            var tag = Path.Combine(Channel, "vs_tag.json");
            if (!File.Exists(tag)) return false;
            try
            {
                using var json = JsonDocument.Parse(File.ReadAllText(tag));
                return json.RootElement.TryGetProperty("isTinyPackage", out var isSmall) && isSmall.ValueKind == JsonValueKind.True;
            }
            catch (JsonException error)
            {
                throw new ContentException(tag, (int)(error.LineNumber ?? 0) + 1, (int)(error.BytePositionInLine ?? 0) + 1, "this is no JSON");
            }
        }
    }

    static IEnumerable<(string Text, Place Place)> Lines(string file) => !File.Exists(file) ? []
        : File.ReadLines(file).Select((line, at) => (line.Trim(), new Place(file, at + 1, 1))).Where(static line => line.Item1 != "");

    ContentException Unknown(string text, Place place) =>
        place.Error($"there is no bundle \"{text}\"; did you mean \"{bundles.MinBy(bundle => Spelling.Distance(bundle, text))}\"?");
}
