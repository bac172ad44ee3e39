using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>What a shape is filled with: a colour or a gradient.</summary>
readonly record struct Ink(SKColor Color, SKShader? Shader = null)
{
    public static implicit operator Ink(SKColor color) => new(color);

    public static Ink Linear(float x0, float y0, float x1, float y1, params SKColor[] colors) =>
        new(Tone.Black, SKShader.CreateLinearGradient(new(x0, y0), new(x1, y1), colors, SKShaderTileMode.Clamp));

    /// <summary>From the top line to the bottom line.</summary>
    public static Ink Down(float top, float bottom, params SKColor[] colors) => Linear(0, top, 0, bottom, colors);

    public static Ink Round(float x, float y, float radius, params SKColor[] colors) =>
        new(Tone.Black, SKShader.CreateRadialGradient(new(x, y), radius, colors, SKShaderTileMode.Clamp));

    /// <param name="stops">Where each colour stands, from 0 to 1.</param>
    public static Ink Round(float x, float y, float radius, float[] stops, params SKColor[] colors) =>
        new(Tone.Black, SKShader.CreateRadialGradient(new(x, y), radius, colors, stops, SKShaderTileMode.Clamp));

    /// <summary>Polished gold, lit from the upper left.</summary>
    public static Ink Gilt(SKRect area) => Linear(
        area.Left, area.Top, area.Left + area.Width * .35f, area.Bottom,
        Tone.GoldLight, Tone.Gold, Tone.GoldDark, Tone.Gold, Tone.GoldDark);
}
