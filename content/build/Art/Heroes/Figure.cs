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
        if (line > 0) Brush.Outline(shape, line, dark.To(Tone.Line, .8f));
        return shape;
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
