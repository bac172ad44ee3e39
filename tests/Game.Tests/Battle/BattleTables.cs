using System.Reflection;
using Bannerhall.ContentBuilder;

namespace Bannerhall.Game.Tests;

/// <summary>
/// The small tables that test battles are fought with. A row names only the columns that matter; the others are 0,
/// false or empty.
/// </summary>
static class BattleTables
{
    const string Screens = "UIinfo";

    // Only the list of screens is the game's own: the managers that a battle asks register theirs.
    static readonly Lazy<byte[]> empty = new(static () =>
        TablePack.Write([.. Table.All().Values.Where(static t => t.Name != Screens), TestTables.Set.Tables.Single(static t => t.Name == Screens)]));
    static readonly PerGame<bool> isReady = new();

    /// <param name="columns">Objects with a property for each column; the later ones win.</param>
    public static void Add<T>(int id, params object[] columns) where T : CsCfgBase, new()
    {
        if (!isReady.Value) TestTables.Load(empty.Value);
        isReady.Value = true;
        var row = new T();
        foreach (var some in columns)
            foreach (var given in some.GetType().GetProperties())
            {
                var column = typeof(T).GetField(given.Name);
                Assert.True(column != null, $"{typeof(T).Name} has no column {given.Name}");
                column.SetValue(row, Convert.ChangeType(given.GetValue(some), column.FieldType));
            }
        typeof(T).GetField("id")!.SetValue(row, id);
        Rows<T>()[id] = row;
    }

    /// <summary>The rows that the cache holds already; what is put there is served from then on.</summary>
    static Dictionary<int, T> Rows<T>() =>
        (Dictionary<int, T>)typeof(CSDatacfgManager).GetField(typeof(T).Name + "Dic",
            BindingFlags.Instance | BindingFlags.NonPublic)!.GetValue(CSDatacfgManager.Instance)!;
}
