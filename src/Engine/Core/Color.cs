using System.Globalization;
using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Red, green, blue and opacity, each normally 0 to 1; light may be brighter.</summary>
public record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Red = new(1, 0, 0);
    public static readonly Color Green = new(0, 1, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    public static Color FromBytes(byte r, byte g, byte b, byte a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    /// <summary>Reads "rrggbb" or "rrggbbaa", with or without "#"; false for anything else.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = White;
        if (text is ['#', ..]) text = text[1..];
        if (text.Length is not (6 or 8) || !uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits)) return false;
        if (text.Length == 6) bits = bits << 8 | 0xFF;
        color = FromBytes((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
        return true;
    }

    /// <exception cref="FormatException">The text is not a colour.</exception>
    public static Color Parse(ReadOnlySpan<char> text) =>
        TryParse(text, out var color) ? color : throw new FormatException($"\"{text}\" is not a colour such as ffcc00.");

    public readonly Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Red in the lowest byte, opacity in the highest, as graphics cards read it.</summary>
    public readonly uint ToRgba32() => Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;

    public static Color FromRgba32(uint bits) => FromBytes((byte)bits, (byte)(bits >> 8), (byte)(bits >> 16), (byte)(bits >> 24));

    public readonly Vector4 ToVector() => new(R, G, B, A);

    public static Color Lerp(Color from, Color to, float by)
    {
        by = Maths.Clamp01(by);
        return new Color(from.R + (to.R - from.R) * by, from.G + (to.G - from.G) * by, from.B + (to.B - from.B) * by, from.A + (to.A - from.A) * by);
    }

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
    public static Color operator *(Color a, float by) => new(a.R * by, a.G * by, a.B * by, a.A * by);

    static uint Byte(float value) => (uint)(Maths.Clamp01(value) * 255 + 0.5f);
}
