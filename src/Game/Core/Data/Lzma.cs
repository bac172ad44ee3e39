using System.Buffers.Binary;
using SharpCompress.Compressors.LZMA;

namespace Bannerhall.Game;

/// <summary>
/// The plain LZMA layout: 5 bytes of properties, the length as 8 bytes little-endian, then the stream without an
/// end marker.
/// </summary>
public static class Lzma
{
    const int HeaderSize = 13;
    const int DictionarySize = 4 << 20;

    public static byte[] Compress(ReadOnlySpan<byte> bytes)
    {
        using var target = new MemoryStream();
        target.Write(new byte[HeaderSize]);
        byte[] properties;
        using (var packing = LzmaStream.Create(new LzmaEncoderProperties(eos: false, DictionarySize), isLzma2: false, target))
        {
            properties = packing.Properties;
            packing.Write(bytes);
        }
        var packed = target.ToArray();
        properties.CopyTo(packed, 0);
        BinaryPrimitives.WriteInt64LittleEndian(packed.AsSpan(5), bytes.Length);
        return packed;
    }

    /// <exception cref="InvalidDataException">The bytes are not a whole LZMA stream.</exception>
    public static byte[] Decompress(byte[] packed)
    {
        if (packed.Length < HeaderSize) throw new InvalidDataException("The LZMA header is cut short.");
        var length = BinaryPrimitives.ReadInt64LittleEndian(packed.AsSpan(5));
        if (length < 0 || length > Array.MaxLength) throw new InvalidDataException("The LZMA header gives no usable length.");
        if (length == 0) return [];      // the decoder takes a stream without content for a damaged one
        try
        {
            using var source = new MemoryStream(packed, HeaderSize, packed.Length - HeaderSize, writable: false);
            using var unpacking = LzmaStream.Create(packed[..5], source, source.Length, length);
            using var target = new MemoryStream();      // grows with what is really there, whatever the header claims
            unpacking.CopyTo(target);
            return target.Length == length ? target.ToArray() : throw new InvalidDataException("The LZMA stream ends too early.");
        }
        catch (Exception error) when (error is not InvalidDataException)
        {
            throw new InvalidDataException("The LZMA stream is damaged.", error);
        }
    }
}
