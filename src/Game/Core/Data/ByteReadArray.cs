using System.Buffers.Binary;
using System.Text;

namespace Bannerhall.Game;

/// <summary>
/// Reads typed values from bytes: integers little-endian, floats, doubles and characters big-endian, texts as a
/// 16-bit count of bytes and UTF-8.
/// </summary>
public sealed class ByteReadArray(byte[] buffer)
{
    readonly MemoryStream m_Stream = new(buffer);

    public MemoryStream MemoryStream => m_Stream;
    public int Length => buffer.Length;
    public int Postion { get => (int)m_Stream.Position; set => m_Stream.Position = value; }

    /// <summary>A copy of all bytes, wherever the position is.</summary>
    public byte[] Buffer => [.. buffer];

    public bool ReadBoolean() => Take(1)[0] != 0;
    public byte ReadByte() => Take(1)[0];
    public short ReadShort() => BinaryPrimitives.ReadInt16LittleEndian(Take(2));
    public char ReadChar() => (char)BinaryPrimitives.ReadUInt16BigEndian(Take(2));
    public int ReadInt() => BinaryPrimitives.ReadInt32LittleEndian(Take(4));
    public uint ReadUInt32() => BinaryPrimitives.ReadUInt32LittleEndian(Take(4));
    public long ReadLong() => BinaryPrimitives.ReadInt64LittleEndian(Take(8));
    public float ReadFloat() => BinaryPrimitives.ReadSingleBigEndian(Take(4));
    public double ReadDouble() => BinaryPrimitives.ReadDoubleBigEndian(Take(8));

    public string ReadUTF()
    {
        var length = ReadShort();
        ArgumentOutOfRangeException.ThrowIfNegative(length);
        return ReadUTFBytes((uint)length);
    }

    /// <summary>A text cut short by the end of the data gives what is there.</summary>
    public string ReadUTFBytes(uint length) => Encoding.UTF8.GetString(TakeUpTo((int)Math.Min(length, int.MaxValue)));

    /// <summary>Copies up to <paramref name="length"/> bytes into <paramref name="bytes"/> from <paramref name="offset"/> on.</summary>
    public void ReadBytes(byte[] bytes, uint offset, int length)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(length);
        foreach (var b in TakeUpTo(length)) bytes[offset++] = b;
    }

    public static byte[] inverse(byte[] source) => [.. source.Reverse()];

    ReadOnlySpan<byte> Take(int count)
    {
        var bytes = TakeUpTo(count);
        return bytes.Length == count ? bytes : throw new EndOfStreamException();
    }

    ReadOnlySpan<byte> TakeUpTo(int count)
    {
        var from = (int)m_Stream.Position;
        if (from >= buffer.Length) return [];
        var bytes = buffer.AsSpan(from, Math.Min(count, buffer.Length - from));
        m_Stream.Position = from + bytes.Length;
        return bytes;
    }
}
