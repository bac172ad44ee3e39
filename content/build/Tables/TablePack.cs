using System.Buffers.Binary;
using System.Text;
using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>Writes the table store that the game's <see cref="JsDBMgr"/> reads, which describes the format.</summary>
public static class TablePack
{
    public static byte[] Write(IEnumerable<Table> tables)
    {
        using var file = new MemoryStream();
        var row = new MemoryStream();
        foreach (var table in tables)
        {
            Text(file, table.Name);
            Int(file, 0);      // readers skip it
            Int(file, table.Columns.Length);
            foreach (var column in table.Columns)
            {
                Text(file, column.Name);
                Int(file, (int)column.Type);
            }
            Int(file, table.Rows.Count);
            foreach (var cells in table.Rows)
            {
                row.SetLength(0);
                foreach (var cell in cells) Cell(row, cell);
                Int(file, (int)cells[0]);
                Int(file, (int)row.Length);
                row.WriteTo(file);
            }
        }
        return file.ToArray();
    }

    static void Cell(Stream to, object cell)
    {
        switch (cell)
        {
            case int value: Int(to, value); break;
            case uint value: Int(to, (int)value); break;
            case bool value: to.WriteByte(value ? (byte)1 : (byte)0); break;
            case float value: Int(to, BinaryPrimitives.ReverseEndianness(BitConverter.SingleToInt32Bits(value))); break;
            default: Text(to, (string)cell); break;
        }
    }

    static void Int(Stream to, int value)
    {
        Span<byte> bytes = stackalloc byte[4];
        BinaryPrimitives.WriteInt32LittleEndian(bytes, value);
        to.Write(bytes);
    }

    static void Text(Stream to, string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        Span<byte> length = stackalloc byte[2];
        BinaryPrimitives.WriteInt16LittleEndian(length, checked((short)bytes.Length));
        to.Write(length);
        to.Write(bytes);
    }
}
