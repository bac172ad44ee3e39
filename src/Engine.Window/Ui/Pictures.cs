using System.Numerics;
using SkiaSharp;

namespace Bannerhall.Engine.Window;

/// <summary>
/// The interface's pictures on the graphics card, each packed when it is first drawn and in about the size it is
/// drawn in. That keeps thin lines sharp where plain shrinking would make them flicker.
/// </summary>
/// <param name="read">The packed bytes of a picture by name, or null when there is none.</param>
sealed class Pictures(Atlas atlas, Func<string, byte[]?> read) : IDisposable
{
    sealed class Entry
    {
        public required SKBitmap Bitmap;
        public readonly Patch[] Sizes = new Patch[SmallestStep + 1];
    }

    /// <summary>Each step is smaller by the square root of two; the last one is a sixteenth of the picture.</summary>
    const int SmallestStep = 8;

    static readonly SKSamplingOptions shrink = new(SKFilterMode.Linear, SKMipmapMode.Linear);
    readonly Dictionary<string, Entry> known = new(StringComparer.Ordinal);

    /// <param name="scale">Pixels on the screen for one pixel of the picture.</param>
    public Patch Get(string name, float scale)
    {
        if (!known.TryGetValue(name, out var entry)) known.Add(name, entry = new Entry { Bitmap = Load(name) });
        var step = scale >= 1 ? 0 : Math.Clamp((int)MathF.Floor(-2 * MathF.Log2(Math.Max(scale, 1e-3f)) + 0.1f), 0, SmallestStep);
        ref var patch = ref entry.Sizes[step];
        if (patch.Texture == 0) patch = Pack(entry.Bitmap, step);
        return patch;
    }

    public void Dispose()
    {
        foreach (var entry in known.Values) entry.Bitmap.Dispose();
        known.Clear();
    }

    Patch Pack(SKBitmap bitmap, int step)
    {
        if (step == 0) return atlas.Add(bitmap.Width, bitmap.Height, bitmap.GetPixelSpan());
        var share = MathF.Pow(2, -step / 2f);
        var size = new SKSizeI(Math.Max(1, (int)MathF.Ceiling(bitmap.Width * share)), Math.Max(1, (int)MathF.Ceiling(bitmap.Height * share)));
        using var smaller = new SKBitmap(bitmap.Info.WithSize(size));
        bitmap.ScalePixels(smaller, shrink);
        return atlas.Add(size.Width, size.Height, smaller.GetPixelSpan());
    }

    SKBitmap Load(string name)
    {
        if (read(name) is not { } bytes) return MissingPicture.Draw(name);
        using var data = SKData.CreateCopy(bytes);
        using var codec = SKCodec.Create(data);
        if (codec is null) return MissingPicture.Draw(name);
        var bitmap = new SKBitmap(new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        if (codec.GetPixels(bitmap.Info, bitmap.GetPixels()) is SKCodecResult.Success or SKCodecResult.IncompleteInput) return bitmap;
        bitmap.Dispose();
        return MissingPicture.Draw(name);
    }
}

/// <summary>A tile with the name on it, so that what lacks a picture is seen, and seen to lack it.</summary>
static class MissingPicture
{
    public const int Side = 128;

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
        using var font = new SKFont(SKFontManager.Default.MatchCharacter(name.Length > 0 ? name[0] : '?') ?? SKTypeface.Default, 17);
        const int perLine = 12;
        for (var line = 0; line * perLine < name.Length && line < 5; line++)
        {
            var part = name.Substring(line * perLine, Math.Min(perLine, name.Length - line * perLine));
            canvas.DrawText(part, Side / 2f, 34 + line * 21, SKTextAlign.Center, font, paint);
        }
        return bitmap;
    }
}
