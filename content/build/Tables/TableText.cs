using System.Globalization;
using System.Text;
using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// Reads a table's text: a first line of "column:type", then a row a line, cells separated by tabs. See
/// content/tables/README.md for the types.
/// </summary>
public sealed class TableText
{
    /// <summary>A column as this file fills it: which one, what its cells are checked for, and what an empty cell stands for.</summary>
    /// <param name="Same">The column whose cell an empty one repeats; -1 for none.</param>
    /// <param name="IsNeeded">No cell may be empty.</param>
    readonly record struct Filled(int Position, ICellCheck? Check, CellRange? Range, object Default, int Same, bool IsNeeded);

    const char Needed = '!';

    readonly Table table;
    readonly string file;
    readonly List<Pointer> pointers;
    List<Filled>? header;

    TableText(Table table, string file, List<Pointer> pointers)
    {
        this.table = table;
        this.file = file;
        this.pointers = pointers;
    }

    /// <param name="pointers">Gets every id of another table, to be looked up when all tables are read.</param>
    public static void Read(Table table, string text, string file, List<Pointer> pointers)
    {
        var reader = new TableText(table, file, pointers);
        var number = 0;
        foreach (var line in text.TrimStart('\uFEFF').Split('\n'))
        {
            number++;
            var content = line.TrimEnd('\r');
            if (content.Trim() == "" || content[0] == '#') continue;
            if (reader.header == null) reader.ReadHeader(content, number);
            else reader.ReadRow(content, number);
        }
        if (reader.header == null) throw new ContentException(file, "the first line has to name the columns");
    }

    void ReadHeader(string line, int number)
    {
        header = [];
        HashSet<string> needed = [], settled = [];
        foreach (var (cell, at) in Cells(line))
        {
            var place = new Place(file, number, at);
            var parts = cell.Split(':', 2);
            if (parts.Length < 2) throw place.Error($"\"{cell}\" should be a column and its type, as in \"{cell}:int\"");
            var (type, standard) = parts[1].IndexOf('=') is >= 0 and var equals ? (parts[1][..equals], parts[1][(equals + 1)..]) : (parts[1], "");
            var range = CellRange.Cut(ref type, table, place);
            var isNeeded = type.EndsWith(Needed);
            if (isNeeded && standard != "") throw place.Error($"\"{cell}\" says that a cell has to be filled, and what an empty one stands for: leave out one");
            type = type.TrimEnd(Needed);
            var position = table.Position(parts[0]);
            if (position < 0) throw place.Error($"{table.Name} has no column \"{parts[0]}\"");
            if (header.Any(filled => filled.Position == position)) throw place.Error($"\"{parts[0]}\" is there twice");
            var column = table.Columns[position];
            var same = standard.StartsWith('@') ? table.Position(standard[1..]) : -1;
            if (same >= 0) standard = "";
            var filled = new Filled(position, TypeOf(type, column, place), range, Parse(standard, column, column.Blank, place), same, isNeeded);
            if (standard != "") filled.Check?.Check(filled.Default, place, pointers);
            table.Promise(column, type, filled.Check, place);
            header.Add(filled);
            if (isNeeded) needed.Add(column.Name);
            if (isNeeded || standard != "" || same >= 0) settled.Add(column.Name);
        }
        table.Promise(needed, settled, new Place(file, number, 1));
        if (header[0].Position != 0) throw new ContentException(file, number, 1, "the first column has to be \"id\"");
    }

    static ICellCheck? TypeOf(string type, TableColumn column, Place place)
    {
        var check = Reference.Parse(type) ?? (ICellCheck?)Kind.Parse(type, place);
        var expected = check switch
        {
            null => type switch
            {
                "int" => ColumnType.Int,
                "uint" => ColumnType.UInt,
                "float" => ColumnType.Float,
                "bool" => ColumnType.Bool,
                "text" => ColumnType.Text,
                _ => throw place.Error($"there is no type \"{type}\""),
            },
            Reference { IsList: true } or Kind { IsList: true } => ColumnType.Text,
            Kind when column.Type == ColumnType.Text => ColumnType.Text,
            _ => column.Type == ColumnType.UInt ? ColumnType.UInt : ColumnType.Int,
        };
        return expected == column.Type ? check : throw place.Error($"\"{column.Name}\" is of type {column.Type.ToString().ToLowerInvariant()}");
    }

    void ReadRow(string line, int number)
    {
        var cells = new object[table.Columns.Length];
        var written = Cells(line).ToList();
        if (written.Count > header!.Count) throw new Place(file, number, written[header.Count].At).Error($"there are only {header.Count} columns");
        for (var i = 0; i < header.Count; i++)
        {
            var (cell, at) = i < written.Count ? written[i] : ("", line.Length + 1);
            var (filled, place) = (header[i], new Place(file, number, at));
            var column = table.Columns[filled.Position];
            var value = Parse(cell, column, filled.Default, place);
            if (filled.Position == 0 && cell == "") throw place.Error("the row needs an id");
            if (filled.IsNeeded && cell == "")
                throw place.Error($"\"{column.Name}\" has to be filled{(column.Type == ColumnType.Text ? "" : $"; write {column.Blank} if you mean it")}");
            filled.Check?.Check(value, place, pointers);
            cells[filled.Position] = value;
        }
        for (var i = 0; i < cells.Length; i++) cells[i] ??= table.Columns[i].Blank;
        foreach (var filled in header)
            if (filled.Same >= 0 && Equals(cells[filled.Position], table.Columns[filled.Position].Blank)) cells[filled.Position] = cells[filled.Same];
        foreach (var (i, filled) in header.Index())
            filled.Range?.Check(cells, filled.Position, new Place(file, number, i < written.Count ? written[i].At : line.Length + 1));
        table.Add(cells, new Place(file, number, 1));
    }

    static object Parse(string cell, TableColumn column, object standard, Place place)
    {
        if (cell == "") return standard;
        if (column.Type == ColumnType.Text) return Unescape(cell, place);
        var culture = CultureInfo.InvariantCulture;
        return column.Type switch
        {
            ColumnType.Int when int.TryParse(cell, NumberStyles.AllowLeadingSign, culture, out var value) => value,
            ColumnType.UInt when uint.TryParse(cell, NumberStyles.None, culture, out var value) => value,
            ColumnType.Float when float.TryParse(cell, NumberStyles.Float, culture, out var value) && float.IsFinite(value) => value,
            ColumnType.Bool when bool.TryParse(cell, out var value) => value,
            _ => throw place.Error($"\"{cell}\" does not fit \"{column.Name}\", which is of type {column.Type.ToString().ToLowerInvariant()}"),
        };
    }

    static string Unescape(string cell, Place place)
    {
        if (Encoding.UTF8.GetByteCount(cell) > short.MaxValue) throw place.Error($"a text has room for {short.MaxValue} bytes");
        if (cell.Contains(JsDBMgr.Separator, StringComparison.Ordinal)) throw place.Error($"a text can't hold {JsDBMgr.Separator}");
        if (!cell.Contains('\\')) return cell;
        var text = new StringBuilder(cell.Length);
        for (var i = 0; i < cell.Length; i++)
        {
            if (cell[i] != '\\') text.Append(cell[i]);
            else text.Append((++i < cell.Length ? cell[i] : ' ') switch
            {
                'n' => '\n',
                't' => '\t',
                '\\' => '\\',
                _ => throw (place with { Column = place.Column + i - 1 }).Error("after \\ comes n, t or another \\"),
            });
        }
        return text.ToString();
    }

    /// <summary>The line's cells, each with the place of its first character, counted from 1.</summary>
    static IEnumerable<(string Cell, int At)> Cells(string line)
    {
        for (var from = 0; from <= line.Length;)
        {
            var end = line.IndexOf('\t', from);
            if (end < 0) end = line.Length;
            yield return (line[from..end], from + 1);
            from = end + 1;
        }
    }
}
