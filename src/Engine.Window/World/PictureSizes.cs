using System.Runtime.InteropServices;
using SkiaSharp;

namespace Bannerhall.Engine.Window;

/// <summary>
/// The pixels of a texture and of its smaller sizes, each half the one before, one after the other as the card takes them.
/// Making them takes long, so it is done beside the game. They are needed for a moment only, so their memory isn't left to the
/// collector.
/// </summary>
sealed unsafe class PictureSizes : IDisposable
{
    readonly int total;
    uint* pixels;

    PictureSizes(int width, int height)
    {
        (Width, Height, Count) = (width, height, 1 + int.Log2(Math.Max(width, height)));
        for (var i = 0; i < Count; i++) total += Math.Max(1, width >> i) * Math.Max(1, height >> i);
        pixels = (uint*)NativeMemory.Alloc((nuint)total, sizeof(uint));
    }

    ~PictureSizes() => Dispose();

    public int Width { get; }
    public int Height { get; }
    public int Count { get; }
    public uint* Pixels => pixels;

    /// <summary>Any thread of the game may call it.</summary>
    /// <returns>Null when there is no such picture, or none that can be read.</returns>
    public static PictureSizes? Of(Texture texture, Func<string, byte[]?>? source)
    {
        var made = texture.Pixels is { } plain ? Copy(plain, texture.Width, texture.Height) : Decode(texture.Encoded ?? source?.Invoke(texture.Name));
        made?.Shrink();
        return made;
    }

    public void Dispose()
    {
        NativeMemory.Free(pixels);
        pixels = null;
        GC.SuppressFinalize(this);
    }

    static PictureSizes Copy(byte[] plain, int width, int height)
    {
        var made = new PictureSizes(width, height);
        MemoryMarshal.Cast<byte, uint>(plain)[..(width * height)].CopyTo(made.Span(0));
        return made;
    }

    // Each format has an order of colours that it prefers; ours is always the same.
    static PictureSizes? Decode(byte[]? encoded)
    {
        if (encoded is null) return null;
        using var data = SKData.CreateCopy(encoded);
        using var codec = SKCodec.Create(data);
        if (codec is null) return null;
        var made = new PictureSizes(codec.Info.Width, codec.Info.Height);
        var result = codec.GetPixels(new SKImageInfo(made.Width, made.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul), (nint)made.pixels);
        if (result is SKCodecResult.Success or SKCodecResult.IncompleteInput) return made;
        made.Dispose();
        return null;
    }

    void Shrink()
    {
        var from = 0;
        for (var i = 1; i < Count; i++)
        {
            int width = Math.Max(1, Width >> i - 1), height = Math.Max(1, Height >> i - 1);
            var large = Span(from)[..(width * height)];
            from += large.Length;
            Halve(large, width, height, Span(from));
        }
    }

    Span<uint> Span(int from) => new(pixels + from, total - from);

    static void Halve(ReadOnlySpan<uint> large, int width, int height, Span<uint> small)
    {
        int right = width > 1 ? 1 : 0, below = height > 1 ? width : 0, wide = Math.Max(1, width / 2), high = Math.Max(1, height / 2);
        for (var y = 0; y < high; y++)
            for (var x = 0; x < wide; x++)
            {
                var at = y * 2 * width + x * 2;
                small[y * wide + x] = Middle(large[at], large[at + right], large[at + below], large[at + below + right]);
            }
    }

    // Two colours of a pixel at a time: each sum has room in the gap above it.
    static uint Middle(uint a, uint b, uint c, uint d)
    {
        const uint even = 0x00FF00FF, half = 0x00020002;
        var low = (a & even) + (b & even) + (c & even) + (d & even) + half >> 2 & even;
        var high = (a >> 8 & even) + (b >> 8 & even) + (c >> 8 & even) + (d >> 8 & even) + half >> 2 & even;
        return low | high << 8;
    }
}
