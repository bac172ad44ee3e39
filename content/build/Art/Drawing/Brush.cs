using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>Fills and outlines shapes on one canvas. Blur is in pixels.</summary>
sealed class Brush(SKCanvas canvas) : IDisposable
{
    readonly SKPaint paint = new() { IsAntialias = true, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };

    public SKCanvas Canvas { get; } = canvas;

    public void Fill(SKPath shape, Ink ink, float blur = 0, SKBlendMode blend = SKBlendMode.SrcOver) =>
        Draw(shape, ink, 0, blur, blend);

    public void Outline(SKPath shape, float width, Ink ink, float blur = 0, SKBlendMode blend = SKBlendMode.SrcOver) =>
        Draw(shape, ink, width, blur, blend);

    public void Outline(string svg, float width, Ink ink, float blur = 0)
    {
        using var shape = Shape.Svg(svg);
        Draw(shape, ink, width, blur, SKBlendMode.SrcOver);
    }

    public void Line(float x0, float y0, float x1, float y1, float width, Ink ink, float blur = 0, SKBlendMode blend = SKBlendMode.SrcOver)
    {
        Prepare(ink, width, blur, blend);
        Canvas.DrawLine(x0, y0, x1, y1, paint);
    }

    public void Dot(float x, float y, float radius, Ink ink, float blur = 0, SKBlendMode blend = SKBlendMode.SrcOver)
    {
        Prepare(ink, 0, blur, blend);
        Canvas.DrawCircle(x, y, radius, paint);
    }

    public void Oval(float x, float y, float halfWidth, float halfHeight, Ink ink, float blur = 0)
    {
        Prepare(ink, 0, blur, SKBlendMode.SrcOver);
        Canvas.DrawOval(x, y, halfWidth, halfHeight, paint);
    }

    public void Area(SKRect area, Ink ink, SKBlendMode blend = SKBlendMode.SrcOver)
    {
        Prepare(ink, 0, 0, blend);
        Canvas.DrawRect(area, paint);
    }

    /// <summary>A shape with a line of the same ink round it and a dark edge: how everything drawn stands off its ground.</summary>
    public void Inked(SKPath shape, Ink ink, float line)
    {
        Fill(shape, ink);
        if (line > 0) Outline(shape, line, Tone.Line);
    }

    public void Shadow(SKPath shape, float down, float blur, float strength = .6f)
    {
        Canvas.Save();
        Canvas.Translate(0, down);
        Fill(shape, Tone.Black.Fade(strength), blur);
        Canvas.Restore();
    }

    /// <summary>A gold line between two dark ones.</summary>
    public void GoldLine(SKPath shape, float width)
    {
        Outline(shape, width * 2.1f, Tone.Line);
        Outline(shape, width, Ink.Gilt(shape.Bounds));
        Outline(shape, width * .26f, Tone.GoldLight.Fade(.7f));
    }

    /// <summary>Draws only inside a shape until the result is disposed.</summary>
    public Restore Within(SKPath shape)
    {
        Canvas.Save();
        Canvas.ClipPath(shape, SKClipOperation.Intersect, antialias: true);
        return new Restore(Canvas);
    }

    /// <summary>Moves, turns and scales what is drawn until the result is disposed.</summary>
    public Restore At(float x, float y, float turn = 0, float scaleX = 1, float scaleY = 1)
    {
        Canvas.Save();
        Canvas.Translate(x, y);
        if (turn != 0) Canvas.RotateDegrees(turn);
        Canvas.Scale(scaleX, scaleY);
        return new Restore(Canvas);
    }

    public void Text(string text, float x, float y, SKTypeface face, float size, Ink ink, float edge = 0, SKColor edgeColor = default)
    {
        using var font = new SKFont(face, size) { Subpixel = true };
        if (edge > 0)
        {
            Prepare(edgeColor, edge, 0, SKBlendMode.SrcOver);
            Canvas.DrawText(text, x, y, SKTextAlign.Center, font, paint);
        }
        Prepare(ink, 0, 0, SKBlendMode.SrcOver);
        Canvas.DrawText(text, x, y, SKTextAlign.Center, font, paint);
    }

    public void Dispose() => paint.Dispose();

    void Draw(SKPath shape, Ink ink, float width, float blur, SKBlendMode blend)
    {
        Prepare(ink, width, blur, blend);
        Canvas.DrawPath(shape, paint);
    }

    void Prepare(Ink ink, float width, float blur, SKBlendMode blend)
    {
        paint.Style = width > 0 ? SKPaintStyle.Stroke : SKPaintStyle.Fill;
        paint.StrokeWidth = width;
        paint.Color = ink.Color;
        paint.Shader = ink.Shader;
        paint.BlendMode = blend;
        paint.MaskFilter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null;
    }

    public readonly ref struct Restore(SKCanvas canvas)
    {
        public void Dispose() => canvas.Restore();
    }
}
