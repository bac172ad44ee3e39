using SkiaSharp;

namespace Bannerhall.Engine.Window;

/// <summary>A tile with the name on it, so that what lacks a picture is seen, and seen to lack it.</summary>
static class MissingPicture
{
    const int Side = 128;

    public static SKBitmap Draw(string name)
    {
        var bitmap = new SKBitmap(new SKImageInfo(Side, Side, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        var hue = name.Aggregate(7u, static (hash, c) => hash * 31 + c) % 360;
        using var paint = new SKPaint { IsAntialias = true, Color = SKColor.FromHsv(hue, 45, 45) };
        canvas.DrawRoundRect(new SKRect(2, 2, Side - 2, Side - 2), 12, 12, paint);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = 3;
        paint.Color = SKColor.FromHsv(hue, 35, 80);
        canvas.DrawRoundRect(new SKRect(4, 4, Side - 4, Side - 4), 10, 10, paint);

        paint.Style = SKPaintStyle.Fill;
        paint.Color = SKColors.White;
        using var face = UiTexts.Open(Font.Default);
        using var font = new SKFont(face, 17);
        const int perLine = 12;
        for (var line = 0; line * perLine < name.Length && line < 5; line++)
        {
            var part = name.Substring(line * perLine, Math.Min(perLine, name.Length - line * perLine));
            canvas.DrawText(part, Side / 2f, 34 + line * 21, SKTextAlign.Center, font, paint);
        }
        return bitmap;
    }
}
