using System.Globalization;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// Between what a column's cells lie, both ends included: "int 0..1", "float 0..", or with the cell of another column "int @mincount1..". A text with a
/// range holds a time of the day: "text @startTime..".
/// </summary>
sealed class CellRange
{
    const string Between = "..";

    readonly Table table;
    readonly string least, most;

    CellRange(Table table, string least, string most, Place place)
    {
        (this.table, this.least, this.most) = (table, least, most);
        foreach (var end in (string[])[least, most])
            if (end != "" && (end[0] == '@' ? table.Position(end[1..]) < 0 : !double.TryParse(end, CultureInfo.InvariantCulture, out _)))
                throw place.Error($"a range ends with a number or with @ and a column of {table.Name}, not with \"{end}\"");
    }

    /// <summary>Takes the range off the end of a column's type; null when there is none.</summary>
    public static CellRange? Cut(ref string type, Table table, Place place)
    {
        var at = type.LastIndexOf(' ') + 1;
        if (at == 0 || type.IndexOf(Between, at, StringComparison.Ordinal) is not (>= 0 and var middle)) return null;
        var range = new CellRange(table, type[at..middle], type[(middle + Between.Length)..], place);
        type = type[..(at - 1)];
        return range;
    }

    /// <exception cref="ContentException">A cell lies outside.</exception>
    public void Check(object[] cells, int position, Place place)
    {
        if (Amount(cells[position], place) is not { } amount) return;
        if (!(amount < Amount(Value(least, cells), place)) && !(amount > Amount(Value(most, cells), place))) return;
        var ends = new[] { (Word: "at least", End: least), (Word: "at most", End: most) }.Where(static it => it.End != "")
            .Select(it => $"{it.Word} {Value(it.End, cells)}{(it.End[0] == '@' ? $" ({it.End[1..]})" : "")}");
        throw place.Error($"\"{table.Columns[position].Name}\" has to be {string.Join(" and ", ends)}, not {cells[position]}");
    }

    object Value(string end, object[] cells) => end.StartsWith('@') ? cells[table.Position(end[1..])]
        : end == "" ? "" : double.Parse(end, CultureInfo.InvariantCulture);

    /// <summary>Null for an empty cell, and for an end that the range doesn't have.</summary>
    static double? Amount(object value, Place place) => value switch
    {
        "" => null,
        string text when TimeSpan.TryParseExact(text, @"hh\:mm\:ss", CultureInfo.InvariantCulture, out var time) => time.TotalSeconds,
        string text => throw place.Error($"\"{text}\" is no time of the day, as 08:30:00 is"),
        _ => Convert.ToDouble(value, CultureInfo.InvariantCulture),
    };
}
