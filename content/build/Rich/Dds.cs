/*
 * Holds pictures as plain bytes, four to a pixel, and unpacks DDS files into that form. Dds.Read
 * takes the size and the packing from the header and hands an empty pixel array to Blocks or
 * Plain, which fill it. Blocks builds a small table of colours, and for some packings one of
 * opacities, for each square and lets each pixel pick from them. Paint goes to and from Skia
 * bitmaps by copying the bytes, which is how AtMost shrinks it.
 */
using System.Buffers.Binary;
using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>A picture in memory: red, green, blue, opacity, from the top left corner.</summary>
sealed record Paint(int Width, int Height, byte[] Pixels)
{
    /// <summary>
    /// The caller owns the bitmap and has to dispose of it. The copy is one run of bytes, which
    /// works because four bytes a pixel leave no gap between rows.
    /// </summary>
    public SKBitmap ToBitmap()
    {
        var bitmap = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        Marshal.Copy(Pixels, 0, bitmap.GetPixels(), Pixels.Length);
        return bitmap;
    }

    /// <summary>
    /// Takes the bytes as they lie, without converting, so the bitmap must be Rgba8888 with opacity
    /// not multiplied in. They are copied, so the bitmap may be disposed of afterwards.
    /// </summary>
    public static Paint Of(SKBitmap bitmap)
    {
        var pixels = new byte[bitmap.Width * bitmap.Height * 4];
        Marshal.Copy(bitmap.GetPixels(), pixels, 0, pixels.Length);
        return new Paint(bitmap.Width, bitmap.Height, pixels);
    }

    /// <summary>How light it is at a place given in shares of its sides; 1 is white.</summary>
    public float Grey(Vector2 at)
    {
        // Places outside 0 to 1 repeat the picture: -0.25 becomes 0.75, column 75 of 100. The
        // clamp catches a share that rounds up to exactly 1.
        var x = Math.Clamp((int)((at.X - MathF.Floor(at.X)) * Width), 0, Width - 1);
        var y = Math.Clamp((int)((at.Y - MathF.Floor(at.Y)) * Height), 0, Height - 1);
        // Only red is read, so the answer fits pictures whose three colours are equal.
        return Pixels[(y * Width + x) * 4] / 255f;
    }

    /// <summary>The same picture, no side longer than this.</summary>
    public Paint AtMost(int size)
    {
        // A picture that is small enough is returned itself, not as a copy, so both share one
        // pixel array.
        if (Math.Max(Width, Height) <= size) return this;
        var by = size / (float)Math.Max(Width, Height);
        using var bitmap = ToBitmap();
        // Both sides shrink by the same factor but keep at least one pixel: 2048 x 2 at most 512
        // becomes 512 x 1.
        using var small = bitmap.Resize(new SKImageInfo(Math.Max(1, (int)(Width * by)), Math.Max(1, (int)(Height * by)), SKColorType.Rgba8888,
            SKAlphaType.Unpremul), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return Of(small);
    }
}

/// <summary>Reads the first level of DDS pictures: plain ones and those packed as DXT1, DXT3 or DXT5.</summary>
static class Dds
{
    const int HeaderSize = 128;

    public static Paint Read(byte[] file)
    {
        if (!file.AsSpan(0, 4).SequenceEqual("DDS "u8)) throw new InvalidDataException("This is not a DDS picture.");
        var (height, width) = (Number(file, 12), Number(file, 16));
        var packing = file.AsSpan(84, 4);
        var pixels = new byte[width * height * 4];
        if (packing.SequenceEqual("DXT1"u8)) Blocks(file, width, height, pixels, 8);
        else if (packing.SequenceEqual("DXT3"u8) || packing.SequenceEqual("DXT5"u8)) Blocks(file, width, height, pixels, 16);
        else Plain(file, pixels);
        return new Paint(width, height, pixels);
    }

    static int Number(byte[] file, int at) => BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(at));

    static void Plain(byte[] file, byte[] pixels)
    {
        var size = Number(file, 88) / 8;
        Span<uint> masks = [(uint)Number(file, 92), (uint)Number(file, 96), (uint)Number(file, 100), (uint)Number(file, 104)];
        for (var i = 0; i < pixels.Length; i += 4)
        {
            uint value = 0;
            // Bytes are put together lowest first, as the masks expect.
            for (var k = 0; k < size; k++) value |= (uint)file[HeaderSize + i / 4 * size + k] << 8 * k;
            // The shift brings a field down to bit 0: 0x80C04020 under the mask 0x00FF0000 gives
            // 0xC0. A channel without a mask counts as full, so pictures without opacity come out
            // solid.
            for (var k = 0; k < 4; k++) pixels[i + k] = masks[k] == 0 ? (byte)255 : (byte)((value & masks[k]) >> BitOperations.TrailingZeroCount(masks[k]));
        }
    }

    // Squares of 4 x 4 pixels: two colours and two bits a pixel between them, before that opacity in the same way.
    static void Blocks(byte[] file, int width, int height, byte[] pixels, int blockSize)
    {
        Span<byte> colors = stackalloc byte[16];
        Span<byte> opacities = stackalloc byte[8];
        // The last letter of the packing's name, which tells DXT5 from DXT3; it matters only for
        // blocks of 16 bytes.
        var isSmooth = file[87] == '5';
        var at = HeaderSize;
        for (var top = 0; top < height; top += 4)
            for (var left = 0; left < width; left += 4, at += blockSize)
            {
                var block = file.AsSpan(at, blockSize);
                ulong levels = 0;
                if (blockSize == 16)
                {
                    levels = BinaryPrimitives.ReadUInt64LittleEndian(block);
                    if (isSmooth)
                    {
                        Opacities(block[0], block[1], opacities);
                        // Drops the two end values, so that the 48 bits left are sixteen choices
                        // of three bits each.
                        levels >>= 16;
                    }
                    block = block[8..];
                }
                Colors(BinaryPrimitives.ReadUInt16LittleEndian(block), BinaryPrimitives.ReadUInt16LittleEndian(block[2..]), blockSize == 16, colors);
                var choices = BinaryPrimitives.ReadUInt32LittleEndian(block[4..]);
                for (var i = 0; i < 16; i++)
                {
                    var (x, y) = (left + i % 4, top + i / 4);
                    // Squares at the right and lower border may reach past the picture. They still
                    // take a whole block in the file, so only the pixel is skipped.
                    if (x >= width || y >= height) continue;
                    // Pixel 5 is the second of the second row and has bits 10 and 11; times 4
                    // makes the choice a byte offset in the table.
                    var color = (int)(choices >> 2 * i & 3) * 4;
                    var to = (y * width + x) * 4;
                    colors.Slice(color, 4).CopyTo(pixels.AsSpan(to));
                    // Replaces the opacity that came with the colour. DXT3 has four bits a pixel,
                    // and times 17 stretches 0 to 15 exactly over 0 to 255.
                    if (blockSize == 16) pixels[to + 3] = isSmooth ? opacities[(int)(levels >> 3 * i & 7)] : (byte)((levels >> 4 * i & 15) * 17);
                }
            }
    }

    static void Opacities(byte first, byte second, Span<byte> all)
    {
        (all[0], all[1]) = (first, second);
        // The order of the two ends chooses the table: 255 and 0 give six steps between, the first
        // 6 * 255 / 7 = 218, while 0 and 255 give four, 51 to 204, and leave room for plain 0 and
        // 255.
        var steps = first > second ? 7 : 5;
        for (var i = 1; i < steps; i++) all[i + 1] = (byte)(((steps - i) * first + i * second) / steps);
        if (steps == 5) (all[6], all[7]) = (0, 255);
    }

    static void Colors(ushort first, ushort second, bool isSolid, Span<byte> all)
    {
        Unpack(first, all);
        Unpack(second, all[4..]);
        // In blocks of 8 bytes, a first colour not above the second means three colours and a
        // see-through black. Blocks of 16 bytes carry their own opacity and have four colours
        // whatever the order.
        var isFour = isSolid || first > second;
        for (var k = 0; k < 3; k++)
        {
            all[8 + k] = (byte)(isFour ? (2 * all[k] + all[4 + k]) / 3 : (all[k] + all[4 + k]) / 2);
            all[12 + k] = (byte)(isFour ? (all[k] + 2 * all[4 + k]) / 3 : 0);
        }
        all[11] = 255;
        all[15] = (byte)(isFour ? 255 : 0);
    }

    static void Unpack(ushort packed, Span<byte> color)
    {
        // The top bits are repeated at the bottom so that the full range is reached: 31 becomes
        // 248 + 7 = 255, and 16 becomes 128 + 4 = 132.
        var (r, g, b) = (packed >> 11 & 31, packed >> 5 & 63, packed & 31);
        (color[0], color[1], color[2], color[3]) = ((byte)(r << 3 | r >> 2), (byte)(g << 2 | g >> 4), (byte)(b << 3 | b >> 2), 255);
    }
}
