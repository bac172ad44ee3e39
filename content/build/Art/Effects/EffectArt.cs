namespace Bannerhall.ContentBuilder;

/// <summary>Sprites that effects are made of. The white ones are there to be tinted.</summary>
static class EffectArt
{
    static readonly (string Name, uint Color, Action<Light> Draw)[] all =
    [
        ("glow", 0xFFFFFF, Signs.Glow),
        ("flare", 0xFFF0C8, Signs.Flare),
        ("star", 0xFFD24A, Signs.Star),
        ("spark", 0xFFC860, Blows.Spark),
        ("burst", 0xFFB040, Blows.Burst),
        ("ring", 0x78C8FF, Blows.Ring),
        ("wave", 0xFFFFFF, Blows.Wave),
        ("trail", 0xFFFFFF, Blows.Trail),

        ("slash", 0x9AD8FF, Blows.Slash),
        ("slash.red", 0xFF5A28, Blows.Slash),
        ("slash.gold", 0xFFC030, Blows.Slash),
        ("slash.double", 0xFF7A3A, Blows.DoubleSlash),
        ("thrust", 0x8CE0FF, Blows.Thrust),
        ("claws", 0xFF4A2A, Blows.Claws),

        ("fire", 0xFF6A14, Elements.Fire),
        ("fire.blue", 0x3C78FF, Elements.Fire),
        ("flame", 0xFF7A1E, Elements.Flame),
        ("smoke", 0xC8C8D2, Elements.Smoke),
        ("dust", 0xC8A878, Elements.Smoke),
        ("poison", 0x62B83A, Elements.Smoke),
        ("bolt", 0x8A8CFF, Elements.Bolt),
        ("thunder", 0x8A8CFF, Elements.ThunderBall),
        ("ice", 0x9ADCFF, Elements.Ice),
        ("snow", 0xA8E0FF, Elements.Snow),
        ("splash", 0x5AB8F0, Elements.Splash),
        ("drop", 0x4AA8F0, Elements.Drop),
        ("blood", 0xC81420, Elements.Drop),
        ("crack", 0xFF7A28, Elements.Crack),

        ("petal", 0xFF96B4, Elements.Petal),
        ("leaf", 0x7AB83C, Elements.Leaf),
        ("feather", 0xFFE8B0, Elements.Feather),

        ("rune", 0xFFC446, Signs.Rune),
        ("rune.jade", 0x50F0C0, Signs.Rune),
        ("rune.red", 0xFF4A3A, Signs.Rune),
        ("lotus", 0xFF8CC0, Signs.Lotus),
        ("heal", 0x6AF06A, Signs.Heal),
        ("shield", 0x5AB4FF, Signs.Shield),
        ("standing", 0x7CFF7A, Signs.Standing),
        ("standing.red", 0xFF5A4A, Signs.Standing),
        ("shadow", 0x000000, Signs.Shadow),
    ];

    public static IEnumerable<Picture> All() => all.Select(static (effect, seed) =>
        new Picture($"fx/{effect.Name}", "Effects", $"{effect.Color:X6} {seed}", Light.Side, Light.Side, Picture.NoBorder,
            brush => effect.Draw(new Light(brush, Tone.Hex(effect.Color), seed))));
}
