using System.Reflection;
using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// Lists what the tables could still say: columns that the code reads and no row sets, and tables without rows. And what they say in vain:
/// columns that rows set and no code reads.
/// </summary>
static class IdleColumns
{
    const BindingFlags Every = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    /// <param name="only">A part of a table's name; "" for all.</param>
    public static int List(string content, string only)
    {
        var game = typeof(JsCfgBase).Assembly;
        // The builder doesn't need the server, so it lies where the solution's build puts it.
        var server = Directory.EnumerateFiles(Path.Combine(Folders.Find("src"), "LocalServer", "bin"),
            "Bannerhall.LocalServer.dll", SearchOption.AllDirectories).First();
        var known = ReadBy(game).Concat(ReadBy(Assembly.LoadFrom(server))).Concat(ReadBy(typeof(IdleColumns).Assembly)).ToHashSet();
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
            var battles = game.GetType($"{table.Record.Namespace}.{table.Name}Cfg");
            var read = Enumerable.Range(0, table.Columns.Length)
                .Where(i => known.Contains((table.Record, table.Columns[i].Name))
                    || battles != null && known.Contains((battles, table.Columns[i].Name))).ToArray();
            var unset = read.Where(i => table.Rows.TrueForAll(row => row[i].Equals(table.Columns[i].Blank))).ToArray();
            (idle, columns) = (idle + unset.Length, columns + read.Length);
            if (unset.Length > 0) Console.WriteLine($"{table.Name}: {unset.Length} of {read.Length}: {Names(unset)}");
            var unread = Enumerable.Range(1, table.Columns.Length - 1).Except(read)
                .Where(i => table.Rows.Exists(row => !row[i].Equals(table.Columns[i].Blank))).ToArray();
            if (unread.Length > 0) Console.WriteLine($"{table.Name}: set, but read by nobody: {Names(unread)}");

            string Names(int[] columns) => string.Join(' ', columns.Select(i => table.Columns[i].Name));
        }
        if (empty.Count > 0) Console.WriteLine($"tables without rows: {string.Join(' ', empty)}");
        Console.WriteLine($"{idle} of {columns} columns that the code reads are never set; {empty.Count} of {tables} tables are empty");
        return 0;
    }

    /// <summary>Every column that a program's methods read.</summary>
    static IEnumerable<(Type Row, string Column)> ReadBy(Assembly program)
    {
        const byte readsField = 0x7B, callsItsMethod = 0x7C;      // as row.copper.ToString() does
        foreach (var type in program.GetTypes())
            foreach (var method in type.GetMethods(Every).Concat<MethodBase>(type.GetConstructors(Every)))
            {
                var code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
                for (var i = 0; i + 4 < code.Length; i++)
                    if (code[i] is readsField or callsItsMethod && FieldOf(method, BitConverter.ToInt32(code, i + 1)) is { DeclaringType: { } row } field
                        && (row.IsSubclassOf(typeof(JsCfgBase)) || row.IsSubclassOf(typeof(CsCfgBase))))
                        yield return (row, field.Name);
            }
    }

    // The byte may as well be a part of something else: then what follows is no field.
    static FieldInfo? FieldOf(MethodBase method, int token)
    {
        if ((token >> 24) is not (0x04 or 0x0A)) return null;
        try
        {
            return method.Module.ResolveField(token, method.DeclaringType!.IsGenericType ? method.DeclaringType.GetGenericArguments() : null,
                method.IsGenericMethod ? method.GetGenericArguments() : null);
        }
        catch (ArgumentException)
        {
            return null;
        }
    }
}
