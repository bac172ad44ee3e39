using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>Colours, and the few that give the whole interface its look.</summary>
static class Tone
{
    public static readonly SKColor Black = SKColors.Black, White = SKColors.White;

    /// <summary>Outlines: never quite black.</summary>
    public static readonly SKColor Line = Hex(0x26100E);

    public static readonly SKColor GoldLight = Hex(0xFFF6C8), Gold = Hex(0xE8B454), GoldDark = Hex(0x8A4E18);
    public static readonly SKColor Paper = Hex(0xF4E2BE), PaperDark = Hex(0xDEC294);

    public static SKColor Hex(uint rgb) => new((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb);

    public static SKColor To(this SKColor from, SKColor to, float part) => new(
        (byte)(from.Red + (to.Red - from.Red) * part),
        (byte)(from.Green + (to.Green - from.Green) * part),
        (byte)(from.Blue + (to.Blue - from.Blue) * part),
        (byte)(from.Alpha + (to.Alpha - from.Alpha) * part));

    public static SKColor Lighter(this SKColor color, float part) => color.To(White.WithAlpha(color.Alpha), part);
    public static SKColor Darker(this SKColor color, float part) => color.To(Black.WithAlpha(color.Alpha), part);

    /// <param name="part">0 is clear, 1 leaves the colour as it is.</param>
    public static SKColor Fade(this SKColor color, float part) => color.WithAlpha((byte)Math.Clamp(color.Alpha * part, 0, 255));
}
