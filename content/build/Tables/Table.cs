using System.Reflection;
using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>Where a row was written, to name it in errors.</summary>
public readonly record struct Place(string File, int Line, int Column)
{
    public ContentException Error(string message) => new(File, Line, Column, message);
}

/// <summary>One table on its way into the pack: the columns of its record, and the rows found so far.</summary>
public sealed class Table
{
    readonly Dictionary<string, int> positions = new(StringComparer.Ordinal);
    readonly Dictionary<int, Place> places = [];
    readonly Dictionary<string, (string Type, string File)> kinds = [];
    readonly List<(string Column, Place Place)> plain = [];
    readonly List<(HashSet<string> Needed, HashSet<string> Settled, Place Place)> headers = [];

    Table(TableAttribute table, Type record)
    {
        (Name, IsHidden, Record) = (table.Name, table.Hidden, record);
        Columns = [.. record.GetFields(BindingFlags.Public | BindingFlags.Instance).OrderBy(static f => f.MetadataToken)
            .Select(static f => new TableColumn(f))];
        for (var i = 0; i < Columns.Length; i++) positions[Columns[i].Name] = i;
    }

    public string Name { get; }
    public Type Record { get; }
    public bool IsHidden { get; }
    public TableColumn[] Columns { get; }

    /// <summary>Cells by column, "id" first; the rows stand in the order in which the game lists them.</summary>
    public List<object[]> Rows { get; } = [];

    /// <summary>Every table the game has a record for, empty.</summary>
    public static Dictionary<string, Table> All() => typeof(JsCfgBase).Assembly.GetTypes()
        .Select(static type => (Type: type, Table: type.GetCustomAttribute<TableAttribute>()))
        .Where(static found => found.Table != null)
        .OrderBy(static found => found.Table!.Name, StringComparer.Ordinal)
        .ToDictionary(static found => found.Table!.Name, static found => new Table(found.Table!, found.Type), StringComparer.Ordinal);

    /// <summary>Keeps what a file's header says of a column, for <see cref="CheckPromises"/>.</summary>
    public void Promise(TableColumn column, string type, ICellCheck? check, Place place)
    {
        if (check is Kind) kinds.TryAdd(column.Name, (type, Path.GetFileName(place.File)));
        else if (check is null) plain.Add((column.Name, place));
    }

    /// <param name="needed">Columns of a file whose cells have to be filled.</param>
    /// <param name="settled">These, and those that say what an empty cell stands for.</param>
    public void Promise(HashSet<string> needed, HashSet<string> settled, Place header) => headers.Add((needed, settled, header));

    /// <summary>
    /// Numbers that stand for code in one of the table's files do so in all of them, and what has to be filled in one can't be left out in another.
    /// </summary>
    public void CheckPromises()
    {
        foreach (var (needed, _, place) in headers)
            foreach (var column in needed)
                if (headers.Find(other => !other.Settled.Contains(column)) is { Settled: not null } other)
                    throw other.Place.Error($"\"{column}\" has to be filled in every row, as in {Path.GetFileName(place.File)}: name it \"{column}:"
                        + $"{Columns[Position(column)].Type.ToString().ToLowerInvariant()}!\", or say what an empty cell stands for: \"=1\"");
        foreach (var (column, place) in plain)
            if (kinds.TryGetValue(column, out var kind)) throw place.Error($"\"{column}\" should be checked as in {kind.File}: \"{column}:{kind.Type}\"");
    }

    /// <summary>The column's position, or -1.</summary>
    public int Position(string column) => positions.GetValueOrDefault(column, -1);

    public bool Has(int id) => places.ContainsKey(id);
    public Place PlaceOf(int id) => places[id];

    public void Add(object[] cells, Place place)
    {
        var id = (int)cells[0];
        if (!places.TryAdd(id, place)) throw place.Error($"{Name} {id} is there already: {places[id].File}({places[id].Line})");
        Rows.Add(cells);
    }

    /// <summary>Adds a row that code made.</summary>
    public void Add(JsCfgBase row, Place place) => Add([.. Columns.Select(c => c.Field.GetValue(row) ?? c.Blank)], place);
}
