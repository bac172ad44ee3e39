using Bannerhall.Engine;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// Says what each figure wears. The lines of the drawn cast name kinds of things (plates, general, sword); the wardrobe
/// lists what the art package has for each kind, and may give a figure clothes of its own.
/// </summary>
sealed class Wardrobe
{
    readonly Dictionary<string, List<RecipeLine>> choices = new(StringComparer.Ordinal);
    readonly Dictionary<string, RecipeLine> own = new(StringComparer.Ordinal);

    public Wardrobe(string file)
    {
        foreach (var line in RecipeLine.Read(file))
        {
            if (line.Words.Length < 2) throw line.Error("expected a kind of thing and what stands for it");
            if (line.Words[0] == "unit")
            {
                if (!own.TryAdd(line.Words[1], line)) throw line.Error($"{line.Words[1]} is listed twice");
                continue;
            }
            // "armour plates f BODY SKIN": the key is all but the last words, which name things.
            var things = line.Words[0] == "armour" ? 2 : 1;
            var key = string.Join(' ', line.Words[..^things]);
            if (!choices.TryGetValue(key, out var list)) choices[key] = list = [];
            list.Add(line with { Words = line.Words[^things..] });
        }
    }

    /// <summary>The art package's animal of a kind: "wolf".</summary>
    public string? Beast(string kind) => choices.GetValueOrDefault("beast " + kind)?[0].Words[0];

    /// <param name="line">The figure's line in the drawn cast.</param>
    public Outfit Of(UiLine line)
    {
        var name = line.Words[1].Key;
        var seed = Seed(name);
        var words = line.Words.Skip(2).Where(static word => word.Kind == UiWordKind.Flag).Select(static word => word.Key).ToHashSet();
        var isWoman = words.Contains("f");
        var armour = Pick("armour", isWoman, seed, "robe", "leather", "scales", "plates") ?? throw new ContentException("wardrobe.txt", $"nothing to wear for {name}");
        var outfit = new Outfit
        {
            Body = armour[0], Skin = armour[1],
            Head = isWoman ? One("head f") : words.Contains("beard") ? One("head beard") : One("head m"),
            Helmet = Pick("helmet", isWoman, seed, "cap", "general", "crown", "horns", "scarf")?[0] ?? Pick("hair", isWoman, seed, "bun", "long", "tail", "short")?[0] ?? "",
            Cape = words.Contains("cape") || ColorOf("cape") != null ? One("cape long") : "",
            Weapon = Pick("weapon", false, seed, "sword", "twinswords", "spear", "halberd", "axe", "hammer", "bow", "fan", "staff")?[0] ?? "",
            OffHand = words.Contains("twinswords") ? Pick("weapon", false, seed, "twinswords")?[0] ?? "" : "",
            Shield = words.Contains("shield") ? One("shield any") : "",
            Cloth = ColorOf("cloth") ?? Color.Parse("8c2a22"), CapeColor = ColorOf("cape"), Hair = ColorOf("hair"),
            Bulk = line.Words.FirstOrDefault(static word => word.Key == "bulk") is { } bulk ? float.Parse(bulk.Value, System.Globalization.CultureInfo.InvariantCulture) : isWoman ? 0.95f : 1,
        };
        return own.TryGetValue(name, out var mine) ? Changed(outfit, mine) : outfit;

        string[]? Pick(string kind, bool woman, int choice, params string[] names)
        {
            if (names.FirstOrDefault(words.Contains) is not { } word) return null;
            var list = woman && choices.TryGetValue($"{kind} {word} f", out var hers) ? hers : choices.GetValueOrDefault($"{kind} {word}");
            return list?[choice % list.Count].Words is ["none", ..] ? null : list?[choice % list.Count].Words;
        }
        string One(string key) => choices.TryGetValue(key, out var list) ? list[seed % list.Count].Words[0] : "";
        Color? ColorOf(string key) => line.Words.FirstOrDefault(word => word.Key == key && word.Kind == UiWordKind.Pair) is { } word ? Color.Parse(word.Value) : null;
    }

    static Outfit Changed(Outfit outfit, RecipeLine line)
    {
        foreach (var word in line.Words.Skip(2))
        {
            if (word.Split('=') is not [var key, var value]) throw line.Error($"\"{word}\" is not a thing such as head=head_china");
            if (value == "none") value = "";
            outfit = key switch
            {
                "body" => outfit with { Body = value },
                "skin" => outfit with { Skin = value },
                "head" => outfit with { Head = value },
                "helmet" => outfit with { Helmet = value },
                "cape" => outfit with { Cape = value },
                "weapon" => outfit with { Weapon = value },
                "offhand" => outfit with { OffHand = value },
                "shield" => outfit with { Shield = value },
                "cloth" => outfit with { Cloth = Color.Parse(value) },
                "tint" => outfit with { Tint = Color.Parse(value) },
                "face" => outfit with { SkinTint = Color.Parse(value) },
                _ => throw line.Error($"a figure has no \"{key}\""),
            };
        }
        return outfit;
    }

    /// <summary>The same number for the same name on every machine.</summary>
    public static int Seed(string name) => (int)(name.Aggregate(2166136261u, static (hash, letter) => (hash ^ letter) * 16777619) >> 8 & 0xFFFF);
}
