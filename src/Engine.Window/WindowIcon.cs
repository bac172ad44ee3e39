using Raylib_cs;
using SkiaSharp;

namespace Bannerhall.Engine.Window;

/// <summary>The picture by which the taskbar and the list of windows show the game.</summary>
public static unsafe class WindowIcon
{
    /// <summary>A desktop takes the one that fits, and shrinks another badly.</summary>
    static readonly int[] sides = [16, 24, 32, 48, 64, 128];

    /// <param name="picture">That of a thing, encoded; without one the window keeps the general icon.</param>
    public static void Show(byte[]? picture)
    {
        if (OperatingSystem.IsMacOS()) return;      // only programs have icons there, and the library complains
        using var whole = picture == null ? null : SKBitmap.Decode(picture);
        if (whole == null) return;
        var margin = whole.Width / 10;      // things keep it free for their shadow, and so few dots can't spare it
        using var thing = new SKBitmap();
        whole.ExtractSubset(thing, new SKRectI(margin, margin, whole.Width - margin, whole.Height - margin));
        var smooth = new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear);
        var bitmaps = Array.ConvertAll(sides, side => thing.Resize(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Unpremul), smooth));
        var images = Array.ConvertAll(bitmaps, static bitmap => new Image
        {
            Data = (void*)bitmap.GetPixels(), Width = bitmap.Width, Height = bitmap.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8,
        });
        fixed (Image* first = images) Raylib.SetWindowIcons(first, images.Length);
        foreach (var bitmap in bitmaps) bitmap.Dispose();
    }
}
