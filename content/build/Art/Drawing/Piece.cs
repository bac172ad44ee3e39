using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>One file to be made: a picture or a sound.</summary>
/// <param name="Name">What the game asks for it by.</param>
/// <param name="Folder">The folder of the code that makes it. When one of its files changes, the piece is made again.</param>
/// <param name="Recipe">What was written about it. When that changes, the piece is made again.</param>
record Piece(string Name, string Folder, string Recipe, string Extension, Func<byte[]> Make)
{
    /// <summary>Where it lies in the pack.</summary>
    public string File => $"art/{Name}{Extension}";
}

/// <param name="Border">How far the borders of a sliced picture reach in: left, top, right, bottom.</param>
sealed record Picture(string Name, string Folder, string Recipe, int Width, int Height, string Border, Action<Brush> Draw)
    : Piece(Name, Folder, $"{Width} {Height} {Recipe}", ".png", () => Paint(Width, Height, Draw))
{
    public const string NoBorder = "0 0 0 0";

    static byte[] Paint(int width, int height, Action<Brush> draw)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        using (var brush = new Brush(canvas))
        {
            canvas.Clear();
            draw(brush);
        }
        using var pixels = bitmap.PeekPixels();
        using var png = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.AllFilters, zLibLevel: 6));
        return png!.ToArray();
    }
}
