/*
 * Turns the raw bytes of one table row into typed values without decoding the whole row up front.
 * Open must run first: it walks the columns once and records where each cell begins, because text
 * cells vary in length. The getters then fetch their bytes through Cell, and those that take a
 * name first resolve it through Position. Open overwrites the same fields for each row, so values
 * must be read before the next call.
 */
using System.Buffers.Binary;
using System.Globalization;
using System.Text;

namespace Bannerhall.Game;

/// <summary>
/// The cells of one row, by position or by column name, each decoded when it is asked for. A cell of another type is
/// read from its text form. There is one of these in a thread: it holds a row until the next one is looked up.
/// </summary>
[Shared("the server reads the same tables")]
public sealed class RowCells
{
    static readonly CultureInfo Invariant = CultureInfo.InvariantCulture;

    TabData table = null!;
    int key;
    ReadOnlyMemory<byte> row;
    /// <summary>
    /// Start of each cell in the row, or -1 where it doesn't fit. It is reused and only grows, so
    /// entries from the table's column count on may be left over from a wider table.
    /// </summary>
    int[] places = new int[128];

    public int Count => table.colNum;

    /// <summary>The row ends before its last cell.</summary>
    internal bool IsCut { get; private set; }

    /// <summary>The columns whose cells aren't there.</summary>
    internal IEnumerable<string> Missing => table.fieldNameList.Where((_, i) => places[i] < 0);

    internal RowCells Open(TabData tab, int id, ReadOnlyMemory<byte> data)
    {
        (table, key, row) = (tab, id, data);
        if (places.Length < tab.colNum) places = new int[tab.colNum];
        var bytes = data.Span;
        var at = 0;
        for (var i = 0; i < tab.colNum; i++)
        {
            var end = at + Length(tab.fieldTypeList[i], bytes, at);
            places[i] = end > bytes.Length ? -1 : at;
            // Stopping at the row's end makes later sized cells fail too. With columns Int, Text,
            // Int and 5 bytes, the places are 0, -1, -1.
            at = Math.Min(end, bytes.Length);
        }
        // The search is limited to this table's columns, since a stale -1 may lie behind them.
        IsCut = Array.IndexOf(places, -1, 0, tab.colNum) >= 0;
        return this;
    }

    public int Int(int column)
    {
        var cell = Cell(column, out var type);
        // Other types go through their text: a float 3 gives "3" and parses, while 2.5 or a bool
        // throws.
        return type == ColumnType.Int ? BinaryPrimitives.ReadInt32LittleEndian(cell)
            : int.TryParse(Text(column), NumberStyles.Integer, Invariant, out var value) ? value : throw Unreadable(column, "a whole number");
    }

    public uint UInt(int column)
    {
        var cell = Cell(column, out var type);
        return type == ColumnType.UInt ? BinaryPrimitives.ReadUInt32LittleEndian(cell)
            : uint.TryParse(Text(column), NumberStyles.Integer, Invariant, out var value) ? value : throw Unreadable(column, "a whole number from 0 up");
    }

    public float Float(int column)
    {
        var cell = Cell(column, out var type);
        return type == ColumnType.Float ? BinaryPrimitives.ReadSingleBigEndian(cell)
            : float.TryParse(Text(column), NumberStyles.Float, Invariant, out var value) ? value : throw Unreadable(column, "a number");
    }

    public bool Bool(int column)
    {
        var cell = Cell(column, out var type);
        return type == ColumnType.Bool ? cell[0] != 0
            : bool.TryParse(Text(column), out var value) ? value : throw Unreadable(column, "True or False");
    }

    public string Text(int column)
    {
        var cell = Cell(column, out var type);
        // The text's length prefix needs no check here, as Open has already marked a cell with a
        // negative or overlong one as missing.
        return type switch
        {
            ColumnType.Text => Encoding.UTF8.GetString(cell[2..(2 + BinaryPrimitives.ReadInt16LittleEndian(cell))]),
            ColumnType.Int => BinaryPrimitives.ReadInt32LittleEndian(cell).ToString(Invariant),
            ColumnType.UInt => BinaryPrimitives.ReadUInt32LittleEndian(cell).ToString(Invariant),
            ColumnType.Bool => cell[0] != 0 ? "True" : "False",
            ColumnType.Float => BinaryPrimitives.ReadSingleBigEndian(cell).ToString("G7", Invariant),
            _ => "",
        };
    }

    public int Int(string column) => Int(Position(column));
    public uint UInt(string column) => UInt(Position(column));
    public float Float(string column) => Float(Position(column));
    public bool Bool(string column) => Bool(Position(column));
    public string Text(string column) => Text(Position(column));

    ReadOnlySpan<byte> Cell(int column, out ColumnType type)
    {
        if (column >= table.colNum) throw new FormatException($"{table.Name}, row {key}: there is no column {column}.");
        type = table.fieldTypeList[column];
        // The span runs to the end of the row, not of the cell, so callers must take only their
        // own type's bytes.
        return places[column] >= 0 ? row.Span[places[column]..] : throw Unreadable(column, "there");
    }

    int Position(string column) =>
        table.Column(column) is >= 0 and var position ? position : throw new FormatException($"{table.Name}, row {key}: there is no column \"{column}\".");

    FormatException Unreadable(int column, string expected) => new($"{table.Name}, row {key}: \"{table.fieldNameList[column]}\" is not {expected}.");

    /// <summary>
    /// Bytes the cell takes, a text's 2-byte prefix included: "abc" takes 5. The oversized result
    /// for an unreadable length is half the maximum so that adding the position doesn't overflow.
    /// An unknown type takes none and reads as "".
    /// </summary>
    static int Length(ColumnType type, ReadOnlySpan<byte> bytes, int at) => type switch
    {
        ColumnType.Int or ColumnType.UInt or ColumnType.Float => 4,
        ColumnType.Bool => 1,
        ColumnType.Text when at + 2 <= bytes.Length && BinaryPrimitives.ReadInt16LittleEndian(bytes[at..]) is >= 0 and var length => 2 + length,
        ColumnType.Text => int.MaxValue / 2,      // no length there: past any end
        _ => 0,
    };
}
