using Bannerhall.Engine;

namespace Bannerhall.ContentBuilder;

/// <summary>What a person of the cast wears, by names of the art package.</summary>
readonly record struct Outfit(string Body, string Skin, string? Cape);

/// <summary>Says what the art package has for the clothes and animals of the drawn cast.</summary>
sealed class Wardrobe(string file)
{
    readonly Dictionary<string, RecipeLine> lines = RecipeLine.Read(file).ToDictionary(static line => line.Words[0], StringComparer.Ordinal);

    /// <summary>The package's animal of a kind; null when the drawn one is as good as it gets.</summary>
    public string? Beast(string kind) => lines.GetValueOrDefault(kind).Words?[1];

    /// <summary>Null where nothing in the package is as fine as the drawn clothes.</summary>
    public Outfit? Of(HumanLook look)
    {
        var kind = look.Armour.ToString().ToLowerInvariant();
        if (!lines.TryGetValue(kind, out var line)) return null;
        return line.Words is [_, var body, var skin] ? new Outfit(body, skin, look.HasCape ? lines["cape"].Words[1] : null)
            : throw new ContentException(file, $"\"{kind}\" needs a body and a skin.");
    }
}
