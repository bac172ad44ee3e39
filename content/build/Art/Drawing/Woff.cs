using System.Buffers.Binary;
using System.IO.Compression;

namespace Bannerhall.ContentBuilder;

/// <summary>Unpacks a WOFF 1.0 font: the same tables as a TrueType file, each deflated.</summary>
static class Woff
{
    const int HeaderLength = 44, EntryLength = 20;
    const int TrueTypeHeaderLength = 12, TrueTypeEntryLength = 16;

    public static byte[] Unpack(byte[] woff)
    {
        if (!woff.AsSpan().StartsWith("wOFF"u8)) throw new InvalidDataException("This is not a WOFF font.");
        var tables = Short(12);
        var result = new MemoryStream();
        Write32(Int(4));
        Write16(tables);
        var (power, log) = (1, 0);
        for (; power * 2 <= tables; power *= 2) log++;
        Write16(power * 16);
        Write16(log);
        Write16((tables - power) * 16);

        var unpacked = new byte[tables][];
        var offset = TrueTypeHeaderLength + tables * TrueTypeEntryLength;
        for (var i = 0; i < tables; i++)
        {
            var entry = HeaderLength + i * EntryLength;
            unpacked[i] = Table(Int(entry + 4), Int(entry + 8), Int(entry + 12));
            Write32(Int(entry));            // tag
            Write32(Int(entry + 16));       // checksum
            Write32(offset);
            Write32(unpacked[i].Length);
            offset += unpacked[i].Length + 3 & ~3;
        }
        foreach (var table in unpacked)
        {
            result.Write(table);
            while (result.Length % 4 != 0) result.WriteByte(0);
        }
        return result.ToArray();

        int Int(int at) => BinaryPrimitives.ReadInt32BigEndian(woff.AsSpan(at));
        int Short(int at) => BinaryPrimitives.ReadUInt16BigEndian(woff.AsSpan(at));

        byte[] Table(int at, int packed, int length)
        {
            if (packed == length) return woff[at..(at + length)];
            var table = new byte[length];
            using var inflate = new ZLibStream(new MemoryStream(woff, at, packed), CompressionMode.Decompress);
            inflate.ReadExactly(table);
            return table;
        }

        void Write32(int value)
        {
            Span<byte> bytes = stackalloc byte[4];
            BinaryPrimitives.WriteInt32BigEndian(bytes, value);
            result.Write(bytes);
        }

        void Write16(int value)
        {
            result.WriteByte((byte)(value >> 8));
            result.WriteByte((byte)value);
        }
    }
}
