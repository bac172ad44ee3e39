using System.Text.RegularExpressions;

namespace Bannerhall.ContentBuilder;

/// <summary>Lists what the tables could still say: columns that the code reads and no row sets, and tables without rows.</summary>
static partial class IdleColumns
{
    /// <param name="only">A part of a table's name; "" for all.</param>
    public static int List(string content, string only)
    {
        var known = NamesIn(Folders.Find("src"));
        var (idle, columns, empty, tables) = (0, 0, new List<string>(), 0);
        foreach (var table in TableSet.Read(Path.Combine(content, "tables")).Tables)
        {
            if (!table.Name.Contains(only, StringComparison.OrdinalIgnoreCase)) continue;
            tables++;
            if (table.Rows.Count == 0)
            {
                empty.Add(table.Name);
                continue;
            }
            var read = Enumerable.Range(0, table.Columns.Length).Where(i => known.Contains(table.Columns[i].Name)).ToArray();
            var unset = read.Where(i => table.Rows.TrueForAll(row => row[i].Equals(table.Columns[i].Blank))).ToArray();
            (idle, columns) = (idle + unset.Length, columns + read.Length);
            if (unset.Length > 0)
                Console.WriteLine($"{table.Name}: {unset.Length} of {read.Length}: {string.Join(' ', unset.Select(i => table.Columns[i].Name))}");
        }
        if (empty.Count > 0) Console.WriteLine($"tables without rows: {string.Join(' ', empty)}");
        Console.WriteLine($"{idle} of {columns} columns that the code reads are never set; {empty.Count} of {tables} tables are empty");
        return 0;
    }

    /// <summary>Every name that the code uses, apart from where the tables' records are declared.</summary>
    static HashSet<string> NamesIn(string sources) =>
    [
        .. Directory.EnumerateFiles(sources, "*.cs", SearchOption.AllDirectories)
            .Where(static file => !file.EndsWith("Tables.cs", StringComparison.Ordinal)
            && !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}"))
            .SelectMany(static file => Word().Matches(File.ReadAllText(file)).Select(static name => name.Value)),
    ];

    [GeneratedRegex(@"\b[A-Za-z_]\w*")]
    private static partial Regex Word();
}
