using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>The three tones of a coloured thing, from its lit top to its foot.</summary>
readonly record struct Dye(SKColor Light, SKColor Middle, SKColor Dark)
{
    public static readonly Dye
        Red = new(Tone.Hex(0xFF9A62), Tone.Hex(0xCC3420), Tone.Hex(0x6A0C10)),
        Blue = new(Tone.Hex(0x78C4FF), Tone.Hex(0x1C62C4), Tone.Hex(0x0A2A6E)),
        Green = new(Tone.Hex(0xAAF082), Tone.Hex(0x34962C), Tone.Hex(0x0E4814)),
        Gold = new(Tone.Hex(0xFFEFA8), Tone.Hex(0xE0982A), Tone.Hex(0x8A4608)),
        Purple = new(Tone.Hex(0xE6A8FF), Tone.Hex(0x8A34C4), Tone.Hex(0x3C0E6A)),
        Grey = new(Tone.Hex(0xC4C4C8), Tone.Hex(0x707078), Tone.Hex(0x34343C));
}
