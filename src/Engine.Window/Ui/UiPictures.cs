using System.Numerics;
using Raylib_cs;
using SkiaSharp;

namespace Bannerhall.Engine.Window;

/// <summary>
/// The interface's pictures on the graphics card. Each is packed when it is first drawn, in about the size it is
/// drawn in: that keeps thin lines sharp where plain shrinking would make them flicker.
/// </summary>
sealed class UiPictures(Atlas atlas) : IDisposable
{
    sealed class Entry
    {
        public readonly Patch[] Sizes = new Patch[SmallestStep + 1];
        public Texture2D? Loose;
        public int Version, LastFrame;
    }

    /// <summary>Each step is smaller by the square root of two; the last one is a sixteenth of the picture.</summary>
    const int SmallestStep = 8;
    const int FramesKept = 900;

    static readonly SKSamplingOptions shrink = new(SKFilterMode.Linear, SKMipmapMode.Linear);
    readonly Dictionary<object, Entry> known = [];      // by name, or by the texture when it brings its own data
    int frame;

    /// <summary>Finds the bytes of a picture that only has a name.</summary>
    public Func<string, byte[]?>? Source { get; set; }

    /// <param name="scale">Pixels on the screen for one pixel of the picture.</param>
    /// <param name="repeats">Whether it is drawn beyond its edges.</param>
    public Patch Get(Texture texture, float scale, bool repeats)
    {
        var key = texture.Encoded is null && texture.Pixels is null ? texture.Name : (object)texture;
        if (!known.TryGetValue(key, out var entry)) known.Add(key, entry = new Entry { Version = texture.Version });
        entry.LastFrame = frame;
        if (entry.Version != texture.Version) Renew(texture, entry);
        if (entry.Loose is { } loose) return new Patch(loose.Id, Vector2.Zero, Vector2.One);

        var step = scale >= 1 ? 0 : Math.Clamp((int)MathF.Floor(-2 * MathF.Log2(Math.Max(scale, 1e-3f)) + 0.1f), 0, SmallestStep);
        if (entry.Sizes[step].Texture != 0 && !repeats) return entry.Sizes[step];
        using var bitmap = Load(texture);
        if (!repeats && texture.Pixels is null && bitmap.Width <= Atlas.Largest && bitmap.Height <= Atlas.Largest)
            return entry.Sizes[step] = Pack(bitmap, step);
        var own = LooseTexture.Load(bitmap.Width, bitmap.Height, bitmap.GetPixelSpan(), repeats);
        entry.Loose = own;
        return new Patch(own.Id, Vector2.Zero, Vector2.One);
    }

    /// <summary>Lets go of large pictures that were not drawn for a while.</summary>
    public void EndFrame()
    {
        if (++frame % 300 != 0) return;
        foreach (var (key, entry) in known)
        {
            if (entry.Loose is not { } loose || frame - entry.LastFrame < FramesKept) continue;
            Raylib.UnloadTexture(loose);
            known.Remove(key);
        }
    }

    /// <summary>Forgets all pictures; what is still shown is packed again.</summary>
    public void Dispose()
    {
        foreach (var entry in known.Values)
            if (entry.Loose is { } loose) Raylib.UnloadTexture(loose);
        known.Clear();
    }

    static void Renew(Texture texture, Entry entry)
    {
        entry.Version = texture.Version;
        if (entry.Loose is { } loose) Raylib.UnloadTexture(loose);
        entry.Loose = null;
        Array.Clear(entry.Sizes);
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

    unsafe SKBitmap Load(Texture texture)
    {
        if (texture.Pixels is { } pixels)
            fixed (byte* data = pixels)
            {
                using var plain = new SKBitmap();
                plain.InstallPixels(new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul), (nint)data);
                var copy = new SKBitmap(plain.Info.WithAlphaType(SKAlphaType.Premul));
                plain.PeekPixels().ReadPixels(copy.Info, copy.GetPixels(), copy.RowBytes);
                return copy;
            }
        return Decode(texture.Encoded ?? Source?.Invoke(texture.Name)) ?? MissingPicture.Draw(texture.Name);
    }

    static SKBitmap? Decode(byte[]? encoded)
    {
        if (encoded is null) return null;
        using var data = SKData.CreateCopy(encoded);
        using var codec = SKCodec.Create(data);
        if (codec is null) return null;
        var bitmap = new SKBitmap(new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        if (codec.GetPixels(bitmap.Info, bitmap.GetPixels()) is SKCodecResult.Success or SKCodecResult.IncompleteInput) return bitmap;
        bitmap.Dispose();
        return null;
    }
}
