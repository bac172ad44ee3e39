using System.Buffers.Binary;

namespace Bannerhall.Engine.Tests.Ui;

/// <summary>Writes the smallest font file that says how wide its characters are.</summary>
static class FontFile
{
    /// <param name="ranges">First and last character, and their width in thousandths of the font size.</param>
    public static byte[] With(params (int From, int To, int Width)[] ranges)
    {
        List<byte> map = [.. U16(0), .. U16(1), .. U16(3), .. U16(1), .. U32(12)];
        var doubled = (ranges.Length + 1) * 2;
        map.AddRange([.. U16(4), .. U16(16 + doubled * 4), .. U16(0), .. U16(doubled), .. U16(0), .. U16(0), .. U16(0)]);
        foreach (var range in ranges) map.AddRange(U16(range.To));
        map.AddRange([.. U16(0xFFFF), .. U16(0)]);
        foreach (var range in ranges) map.AddRange(U16(range.From));
        map.AddRange(U16(0xFFFF));
        List<byte> widths = [.. U16(500), .. U16(0)];
        var glyph = 1;
        foreach (var range in ranges)
        {
            map.AddRange(U16(glyph - range.From));
            for (var i = range.From; i <= range.To; i++, glyph++) widths.AddRange([.. U16(range.Width), .. U16(0)]);
        }
        map.AddRange(U16(1));
        for (var i = 0; i <= ranges.Length; i++) map.AddRange(U16(0));

        var head = new byte[54];
        BinaryPrimitives.WriteUInt16BigEndian(head.AsSpan(18), 1000);
        var lines = new byte[36];
        BinaryPrimitives.WriteUInt16BigEndian(lines.AsSpan(34), (ushort)glyph);
        return Tables(("cmap", [.. map]), ("head", head), ("hhea", lines), ("hmtx", [.. widths]));
    }

    static byte[] Tables(params (string Name, byte[] Data)[] tables)
    {
        List<byte> file = [.. U32(0x00010000), .. U16(tables.Length), .. new byte[6]];
        var at = 12 + tables.Length * 16;
        foreach (var (name, data) in tables)
        {
            file.AddRange([.. System.Text.Encoding.ASCII.GetBytes(name), .. U32(0), .. U32(at), .. U32(data.Length)]);
            at += data.Length;
        }
        foreach (var (_, data) in tables) file.AddRange(data);
        return [.. file];
    }

    static byte[] U16(int value) => [(byte)(value >> 8), (byte)value];
    static byte[] U32(int value) => [.. U16(value >> 16), .. U16(value)];
}
