using System.Globalization;
using System.Reflection;

namespace Bannerhall.Game.Tests;

/// <summary>
/// The small tables that test battles are fought with. A row names only the columns that matter; the others are 0,
/// false or empty.
/// </summary>
static class BattleTables
{
    /// <param name="columns">Objects with a property for each column; the later ones win.</param>
    public static void Add<T>(int id, params object[] columns) where T : CsCfgBase, new()
    {
        Dictionary<string, string> given = [];
        foreach (var some in columns)
            foreach (var column in some.GetType().GetProperties()) given[column.Name] = Text(column.GetValue(some));
        Dictionary<string, string> cells = [];
        foreach (var column in typeof(T).GetFields(BindingFlags.Public | BindingFlags.Instance))
            cells[column.Name] = given.Remove(column.Name, out var value) ? value : Blank(column.FieldType);
        Assert.True(given.Count == 0, $"{typeof(T).Name} has no column {string.Join(", ", given.Keys)}");
        cells["id"] = Text(id);
        CSDatacfgManager.Instance.Add<T>(id, cells);
    }

    static string Blank(Type type) => type == typeof(string) ? "" : type == typeof(bool) ? "False" : "0";
    static string Text(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
