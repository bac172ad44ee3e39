using System.Buffers.Binary;
using System.Text;

namespace Bannerhall.Game;

/// <summary>Writes typed values as <see cref="ByteReadArray"/> reads them.</summary>
public sealed class ByteWriteArray
{
    readonly MemoryStream m_Stream = new();

    public MemoryStream MemoryStream => m_Stream;
    public int Length => (int)m_Stream.Length;

    /// <summary>Moved back, writing goes over what is there.</summary>
    public int Postion { get => (int)m_Stream.Position; set => m_Stream.Position = value; }

    /// <summary>A copy of all bytes written.</summary>
    public byte[] Buffer => m_Stream.ToArray();

    public void WriteBoolean(bool value) => WriteByte(value ? (byte)1 : (byte)0);
    public void WriteByte(byte value) => m_Stream.WriteByte(value);

    public void WriteBytes(byte[]? buffer)
    {
        if (buffer != null) m_Stream.Write(buffer);
    }

    public void WriteBytes(byte[] bytes, int offset, int length)
    {
        for (var i = 0; i < length; i++) m_Stream.WriteByte(bytes[offset + i]);
    }

    public void WriteShort(short value)
    {
        Span<byte> bytes = stackalloc byte[2];
        BinaryPrimitives.WriteInt16LittleEndian(bytes, value);
        m_Stream.Write(bytes);
    }

    /// <summary>Writes the low 16 bits.</summary>
    public void WriteShort(int value) => WriteShort(unchecked((short)value));

    public void WriteInt(int value)
    {
        Span<byte> bytes = stackalloc byte[4];
        BinaryPrimitives.WriteInt32LittleEndian(bytes, value);
        m_Stream.Write(bytes);
    }

    public void WriteUInt32(uint value) => WriteInt(unchecked((int)value));

    public void WriteLong(long value)
    {
        Span<byte> bytes = stackalloc byte[8];
        BinaryPrimitives.WriteInt64LittleEndian(bytes, value);
        m_Stream.Write(bytes);
    }

    public void WriteFloat(float value)
    {
        Span<byte> bytes = stackalloc byte[4];
        BinaryPrimitives.WriteSingleBigEndian(bytes, value);
        m_Stream.Write(bytes);
    }

    public void WriteDouble(double value)
    {
        Span<byte> bytes = stackalloc byte[8];
        BinaryPrimitives.WriteDoubleBigEndian(bytes, value);
        m_Stream.Write(bytes);
    }

    /// <exception cref="ArgumentException">The text is longer than its 16-bit count can say; nothing is written.</exception>
    public void WriteUTF(string value)
    {
        var bytes = Encoding.UTF8.GetBytes(value);
        if (bytes.Length > short.MaxValue) throw new ArgumentException($"A text of {bytes.Length} bytes is too long to be stored.", nameof(value));
        WriteShort((short)bytes.Length);
        m_Stream.Write(bytes);
    }

    public static byte[] inverse(byte[] source) => ByteReadArray.inverse(source);
}
