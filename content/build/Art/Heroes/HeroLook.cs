using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>What a hero looks like: one word for each trait, as "hair.braids" in heroes.txt.</summary>
sealed class HeroLook
{
    static readonly Dictionary<string, string[]> traits = new()
    {
        ["land"] = ["grass", "cloud", "sea", "fire", "none"],
        ["sex"] = ["man", "woman"],
        ["age"] = ["adult", "child", "young", "mature", "old"],
        ["face"] = ["oval", "square", "long", "round", "heart"],
        ["eyes"] = ["keen", "round", "narrow", "phoenix", "gentle", "closed"],
        ["mood"] = ["calm", "smile", "stern"],
        ["hair"] = ["knot", "loose", "tail", "short", "braids", "bald", "swept", "wild", "long", "buns", "loops", "bob"],
        ["beard"] = ["none", "moustache", "goatee", "short", "full", "long"],
        ["hat"] = ["none", "helmet", "crown", "scholar", "band", "straw", "turban", "flowers", "pins", "fur"],
        ["wear"] = ["robe", "armour", "scale", "fur", "leather", "dress", "plain"],
        ["hold"] = ["none", "sword", "swords", "halberd", "spear", "bow", "axe", "hammer", "oar", "staff", "fan"],
        ["mask"] = ["none", "cloth", "white", "patch"],
        ["skin"] = ["warm", "fair", "tan", "dark", "ghost", "stone", "bronze", "blue"],
        ["tone"] = ["black", "brown", "red", "grey", "white", "blue"],
        ["card"] = ["yes", "no"],
        ["dye"] = ["land", "bamboo"],
        ["cape"] = ["land", "white", "gold"],
        ["iris"] = ["brown", "blue", "green", "violet", "amber", "grey"],
    };

    static readonly Dictionary<string, SKColor> skins = new()
    {
        ["fair"] = Tone.Hex(0xFFE6D6), ["warm"] = Tone.Hex(0xFBD5B4), ["tan"] = Tone.Hex(0xE6AE82), ["dark"] = Tone.Hex(0xC08058),
        ["ghost"] = Tone.Hex(0xB8D8D0), ["stone"] = Tone.Hex(0xA8A8A4), ["bronze"] = Tone.Hex(0xD8964C), ["blue"] = Tone.Hex(0x5C8CC0),
    };

    static readonly Dictionary<string, SKColor> hairs = new()
    {
        ["black"] = Tone.Hex(0x2C2430), ["brown"] = Tone.Hex(0x5C382A), ["red"] = Tone.Hex(0x8A2E22),
        ["grey"] = Tone.Hex(0x8C8C9A), ["white"] = Tone.Hex(0xDCDCE6), ["blue"] = Tone.Hex(0x2E4A74),
    };

    static readonly Dictionary<string, SKColor> irises = new()
    {
        ["brown"] = Tone.Hex(0x7A4422), ["blue"] = Tone.Hex(0x2E78C0), ["green"] = Tone.Hex(0x2E9060),
        ["violet"] = Tone.Hex(0x7A48B8), ["amber"] = Tone.Hex(0xD08418), ["grey"] = Tone.Hex(0x7A8696),
    };

    /// <summary>Cloth, the cloth under it, and metal of each land.</summary>
    static readonly Dictionary<string, (SKColor Cloth, SKColor Under, SKColor Metal)> lands = new()
    {
        ["grass"] = (Tone.Hex(0x4C7A48), Tone.Hex(0xE0A850), Tone.Hex(0x9AA4AC)),
        ["cloud"] = (Tone.Hex(0xE6E4F0), Tone.Hex(0x6854A8), Tone.Hex(0xA8B0C8)),
        ["sea"] = (Tone.Hex(0x1C8090), Tone.Hex(0xF0E0B8), Tone.Hex(0x6E98B0)),
        ["fire"] = (Tone.Hex(0xB0281E), Tone.Hex(0x2E2026), Tone.Hex(0xB47C40)),
        ["none"] = (Tone.Hex(0x5A4E5C), Tone.Hex(0x8E3A2C), Tone.Hex(0x666874)),
    };

    /// <summary>Who has a cloth of his own, and doesn't look like the next one of his land.</summary>
    static readonly Dictionary<string, (SKColor Cloth, SKColor Under)> dyes = new()
    {
        ["bamboo"] = (Tone.Hex(0xA8C88C), Tone.Hex(0x3C6A44)),
    };

    readonly Dictionary<string, string> chosen = traits.ToDictionary(static trait => trait.Key, static trait => trait.Value[0]);

    public HeroLook(RecipeLine line)
    {
        foreach (var word in line.Words[1..])
        {
            var parts = word.Split('.');
            if (parts.Length != 2 || !traits.TryGetValue(parts[0], out var values))
                throw line.Error($"\"{word}\" is no trait; there are {string.Join(", ", traits.Keys)}");
            if (!values.Contains(parts[1])) throw line.Error($"{parts[0]} can be {string.Join(", ", values)}");
            chosen[parts[0]] = parts[1];
        }
    }

    /// <summary>The lines of heroes.txt. "like.NAME" stands for all that an earlier line says.</summary>
    public static IEnumerable<RecipeLine> Lines(string file)
    {
        Dictionary<string, RecipeLine> known = [];
        foreach (var line in RecipeLine.Read(file))
        {
            var whole = line.Words is [var name, ['l', 'i', 'k', 'e', '.', .. var like], .. var changes]
                ? line with { Words = [name, .. known.TryGetValue(like, out var other) ? other.Words[1..]
                    : throw line.Error($"nobody before this line is called {like}"), .. changes] }
                : line;
            known[line.Words[0]] = whole;
            yield return whole;
        }
    }

    public static Dictionary<string, HeroLook> ReadAll(string file) => Lines(file)
        .ToDictionary(static line => line.Words[0], static line => new HeroLook(line));

    public bool IsWoman => Is("sex", "woman");
    public bool IsChild => Is("age", "child");
    public bool IsOld => Is("age", "old");

    public SKColor Skin => skins[chosen["skin"]];
    public SKColor SkinShade => Is("skin", "ghost", "stone", "blue") ? Skin.To(Tone.Hex(0x283848), .4f) : Skin.To(Tone.Hex(0x9C3A30), .34f);
    public SKColor Hair => hairs[chosen["tone"]];
    public SKColor Iris => irises[chosen["iris"]];
    public SKColor Cloth => dyes.TryGetValue(chosen["dye"], out var dye) ? dye.Cloth : lands[chosen["land"]].Cloth;
    public SKColor Under => dyes.TryGetValue(chosen["dye"], out var dye) ? dye.Under : lands[chosen["land"]].Under;
    public SKColor Metal => Is("skin", "bronze") ? Tone.Hex(0xB08A50) : Is("skin", "stone") ? Tone.Hex(0x8A8478) : lands[chosen["land"]].Metal;

    public string this[string trait] => chosen[trait];

    public bool Is(string trait, params ReadOnlySpan<string> values) => values.Contains(chosen[trait]);
}
