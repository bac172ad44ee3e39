/*
 * Looks up the advance widths of characters straight in the bytes of a font file, which are kept
 * because each lookup reads them anew. The constructor walks the table directory once and keeps
 * where the character tables and the widths begin. Width turns a character into a glyph number
 * through one of those tables, then reads that glyph's entry. A read past the end throws
 * ArgumentOutOfRangeException, which the constructor turns into a FormatException and Width into a
 * missing character.
 */
using System.Buffers.Binary;

namespace Bannerhall.Engine;

/// <summary>Reads from a TrueType or OpenType file how wide its characters are.</summary>
sealed class TrueTypeFile
{
    readonly byte[] data;
    readonly int wideMap, plainMap;      // character tables of format 12 and 4; 0 when missing
    readonly int widths, widthCount, unitsPerEm;

    /// <exception cref="FormatException">The bytes are no font, or one whose characters can't be found.</exception>
    public TrueTypeFile(byte[] bytes)
    {
        data = bytes;
        try
        {
            var start = 0;
            if (U32(0) == 0x74746366) start = (int)U32(12);      // "ttcf": a collection; take its first font
            int cmap = 0, head = 0, hhea = 0;
            for (var i = 0; i < U16(start + 4); i++)
            {
                // Entries of 16 bytes follow a header of 12. Their offsets count from the
                // beginning of the file, even in a collection, so start is not added to them.
                var entry = start + 12 + i * 16;
                var offset = (int)U32(entry + 8);
                switch (U32(entry))
                {
                    case 0x636D6170: cmap = offset; break;
                    case 0x68656164: head = offset; break;
                    case 0x68686561: hhea = offset; break;
                    case 0x686D7478: widths = offset; break;
                }
            }
            if (cmap == 0 || head == 0 || hhea == 0 || widths == 0) throw new FormatException("The font lacks a table.");
            unitsPerEm = Math.Max(1, (int)U16(head + 18));
            widthCount = U16(hhea + 34);
            for (var i = 0; i < U16(cmap + 2); i++)
            {
                var table = cmap + (int)U32(cmap + 4 + i * 8 + 4);
                var (platform, format) = (U16(cmap + 4 + i * 8), U16(table));
                if (platform is not (0 or 3)) continue;
                if (format == 12) wideMap = table;
                if (format == 4) plainMap = table;
            }
            if ((wideMap | plainMap) == 0 || widthCount == 0) throw new FormatException("The font has no Unicode characters.");
        }
        catch (ArgumentOutOfRangeException error)
        {
            throw new FormatException("The font ends too early.", error);
        }
    }

    /// <summary>Width as a share of the font size; negative when the font lacks the character.</summary>
    public float Width(int character)
    {
        try
        {
            var glyph = wideMap != 0 ? FindWide(character) : character <= 0xFFFF ? FindPlain(character) : 0;
            if (glyph == 0) return -1;
            // Glyphs beyond the last full entry share its width: with a widthCount of 3, glyph 10
            // reads entry 2, 8 bytes in.
            return U16(widths + Math.Min(glyph, widthCount - 1) * 4) / (float)unitsPerEm;
        }
        catch (ArgumentOutOfRangeException)
        {
            return -1;      // a damaged table: treated as a missing character
        }
    }

    int FindWide(int character)
    {
        int low = 0, high = (int)U32(wideMap + 12) - 1;
        while (low <= high)
        {
            // Halving relies on groups sorted by character. A group from 0x4E00 that starts at
            // glyph 100 gives 105 for 0x4E05.
            var middle = (low + high) / 2;
            var group = wideMap + 16 + middle * 12;
            if (character < U32(group)) high = middle - 1;
            else if (character > U32(group + 4)) low = middle + 1;
            else return (int)(U32(group + 8) + character - U32(group));
        }
        return 0;
    }

    int FindPlain(int character)
    {
        var doubled = U16(plainMap + 6);      // twice the number of segments
        var ends = plainMap + 14;
        for (var i = 0; i < doubled; i += 2)
        {
            // Segments are sorted by their ends, so only the first one that ends at or after the
            // character can hold it.
            if (character > U16(ends + i)) continue;
            var start = U16(ends + doubled + 2 + i);
            if (character < start) return 0;
            var shift = U16(ends + doubled * 2 + 2 + i);
            var rangeAt = ends + doubled * 3 + 2 + i;
            var range = U16(rangeAt);
            // The sum wraps at 65536, which lets a shift act as negative: character 65 with shift
            // 65507 is glyph 36.
            if (range == 0) return (character + shift) & 0xFFFF;
            // The range counts bytes from its own place: with 8, the segment's third character is
            // read 12 bytes after rangeAt.
            var glyph = U16(rangeAt + range + (character - start) * 2);
            return glyph == 0 ? 0 : (glyph + shift) & 0xFFFF;
        }
        return 0;
    }

    ushort U16(int at) => BinaryPrimitives.ReadUInt16BigEndian(data.AsSpan(at));
    uint U32(int at) => BinaryPrimitives.ReadUInt32BigEndian(data.AsSpan(at));
}
