/*
 * Light is built by stacking layers of one colour with SKBlendMode.Plus, so overlaps grow brighter
 * until they saturate. Lines and bodies go from a wide, faint layer to a narrow, nearly white one.
 */
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>Draws with light: everything adds to what is there.</summary>
sealed class Light(Brush brush, SKColor color, int seed)
{
    public const int Side = 256;
    public const float Middle = Side / 2f;

    /// <summary>
    /// One seed gives one sequence, shared by whoever draws with this light, so an extra draw
    /// shifts the values that follow.
    /// </summary>
    public Random Random { get; } = new(seed);
    public Brush Brush { get; } = brush;
    public SKColor Color { get; } = color;

    public void Glow(float x, float y, float radius, float strength = 1, SKColor? own = null)
    {
        var tone = own ?? Color;
        Brush.Dot(x, y, radius, Ink.Round(x, y, radius, [0, .3f, 1],
            tone.Lighter(.8f).Fade(strength), tone.Fade(.5f * strength), tone.Fade(0)), 0, SKBlendMode.Plus);
    }

    /// <summary>A line with a white core and a wide halo.</summary>
    public void Trace(SKPath shape, float width)
    {
        Brush.Outline(shape, width * 3.2f, Color.Fade(.5f), width * 2.2f, SKBlendMode.Plus);
        Brush.Outline(shape, width * 1.6f, Color.Lighter(.3f).Fade(.75f), width * .8f, SKBlendMode.Plus);
        Brush.Outline(shape, width * .7f, Color.Lighter(.9f), 0, SKBlendMode.Plus);
    }

    /// <summary>A shape that glows from within.</summary>
    public void Body(SKPath shape, float halo)
    {
        Brush.Fill(shape, Color.Fade(.65f), halo, SKBlendMode.Plus);
        Brush.Fill(shape, Color.Lighter(.25f).Fade(.8f), halo * .33f, SKBlendMode.Plus);
        Brush.Fill(shape, Color.Lighter(.85f), halo * .1f, SKBlendMode.Plus);
    }

    /// <summary>
    /// NextSingle stays below 1, so from can occur; a draw of .5 turns 9 and 20 into 14.5.
    /// </summary>
    public float Between(float from, float to) => from + (to - from) * Random.NextSingle();
}
