using SkiaSharp;

namespace Bannerhall.Engine.Window;

/// <summary>Turns a texture into pixels, colours multiplied by alpha, in the size it is needed in. Any thread may call it.</summary>
static class PictureReader
{
    static readonly SKSamplingOptions shrink = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <param name="share">Size of the result; 1 leaves the picture as it is.</param>
    /// <returns>Null for a picture that is still to come.</returns>
    public static SKBitmap? Read(Texture texture, Func<string, byte[]?>? source, float share)
    {
        var encoded = texture.Pixels != null ? null : texture.Encoded ?? source?.Invoke(texture.Name);
        if (encoded is []) return null;
        var bitmap = FromPixels(texture) ?? Decode(encoded) ?? MissingPicture.Draw(texture.Name);
        if (share >= 1 || bitmap.Width > Atlas.Largest || bitmap.Height > Atlas.Largest) return bitmap;
        var size = new SKSizeI(Math.Max(1, (int)MathF.Ceiling(bitmap.Width * share)), Math.Max(1, (int)MathF.Ceiling(bitmap.Height * share)));
        var smaller = new SKBitmap(bitmap.Info.WithSize(size));
        bitmap.ScalePixels(smaller, shrink);
        bitmap.Dispose();
        return smaller;
    }

    static unsafe SKBitmap? FromPixels(Texture texture)
    {
        if (texture.Pixels is not { } pixels) return null;
        fixed (byte* data = pixels)
        {
            using var plain = new SKBitmap();
            plain.InstallPixels(new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul), (nint)data);
            var copy = new SKBitmap(plain.Info.WithAlphaType(SKAlphaType.Premul));
            plain.PeekPixels().ReadPixels(copy.Info, copy.GetPixels(), copy.RowBytes);
            return copy;
        }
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
