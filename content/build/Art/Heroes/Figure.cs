using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// A hero while being drawn. The middle between the eyes is 0, 0; a face is about 140 wide, the chin at 95; light
/// comes from the upper left.
/// </summary>
sealed class Figure(Brush brush, HeroLook look)
{
    public Brush Brush { get; } = brush;
    public HeroLook Look { get; } = look;

    /// <summary>A shaded, outlined part.</summary>
    public SKPath Part(string svg, SKColor light, SKColor dark, float line = 2.4f) => Part(Shape.Svg(svg), light, dark, line);

    public SKPath Part(SKPath shape, SKColor light, SKColor dark, float line = 2.4f)
    {
        var area = shape.Bounds;
        Brush.Fill(shape, Ink.Linear(area.Left, area.Top, area.Left + area.Width * .55f, area.Bottom, light, dark));
        Round(shape, light, dark);
        if (line > 0) Brush.Outline(shape, line, dark.To(Tone.Line, .8f));
        return shape;
    }

    /// <summary>Polished metal: it shows a bright sky, a dark land and some light from below.</summary>
    public SKPath Metal(string svg, SKColor tone, float line = 2.4f)
    {
        var shape = Shape.Svg(svg);
        var area = shape.Bounds;
        Brush.Fill(shape, new Ink(Tone.Black, SKShader.CreateLinearGradient(
            new(area.Left, area.Top), new(area.Left + area.Width * .45f, area.Bottom),
            [tone.Lighter(.35f), tone.Lighter(.78f), tone.Lighter(.12f), tone.Darker(.52f), tone.Darker(.18f), tone.Darker(.6f)],
            [0, .2f, .42f, .6f, .82f, 1], SKShaderTileMode.Clamp)));
        Round(shape, tone.Lighter(.6f), tone.Darker(.6f));
        Brush.Outline(shape, line, tone.Darker(.7f).To(Tone.Line, .6f));
        return shape;
    }

    /// <summary>Large parts darken towards their edges and catch light on the upper left one.</summary>
    void Round(SKPath shape, SKColor light, SKColor dark)
    {
        const float Large = 64;
        if (shape.Bounds.Width < Large || shape.Bounds.Height < Large * .5f) return;
        using var _ = Brush.Within(shape);
        Brush.Outline(shape, 16, dark.Darker(.35f).Fade(.42f), 6);
        using var __ = Brush.At(3, 3.5f);
        Brush.Outline(shape, 3, light.Lighter(.55f).Fade(.34f), 1.3f);
    }

    /// <summary>Shade or light that ends softly and stays within a part.</summary>
    public void Soft(SKPath within, string svg, SKColor color, float blur)
    {
        using var _ = Brush.Within(within);
        using var shape = Shape.Svg(svg);
        Brush.Fill(shape, color, blur);
    }

    public void Line(string svg, float width, SKColor color) => Brush.Outline(svg, width, color);

    /// <summary>Draws on the left, then mirrored on the right.</summary>
    public void Both(Action<int> draw)
    {
        foreach (var side in new[] { 1, -1 })
        {
            using var _ = Brush.At(0, 0, 0, side);
            draw(side);
        }
    }

    /// <summary>A tuft of hair with strands that run between two curves (start, two controls, end).</summary>
    public void Hair(string svg, float[] first, float[] last, int strands)
    {
        var tone = Look.Hair;
        using var shape = Part(svg, tone.Lighter(.17f), tone.Darker(.38f), 2.2f);
        using var _ = Brush.Within(shape);
        for (var i = 0; i < strands; i++)
        {
            var part = (i + .5f) / strands;
            var p = new float[8];
            for (var k = 0; k < 8; k++) p[k] = float.Lerp(first[k], last[k], part);
            using var strand = Shape.Of(path =>
            {
                path.MoveTo(p[0], p[1]);
                path.CubicTo(p[2], p[3], p[4], p[5], p[6], p[7]);
            });
            var bright = i % 3 != 1;
            Brush.Outline(strand, bright ? 1.5f : 2.2f, bright ? tone.Lighter(.42f).Fade(.5f) : tone.Darker(.55f).Fade(.5f));
        }
    }
}
