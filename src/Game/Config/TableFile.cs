using System.Collections.Frozen;
using System.Reflection;

namespace Bannerhall.Game;

/// <summary>Rows of any table, for rules that the client and the local server share.</summary>
[Shared("rules that both sides share read the tables through it")]
public interface ITables
{
    T? Find<T>(int id) where T : JsCfgBase, new();

    /// <summary>A whole table by its ids.</summary>
    IReadOnlyDictionary<int, T> All<T>() where T : JsCfgBase, new();
}

/// <summary>The tables for who plays no game, as the local server: any record's rows, from a packed file of their own.</summary>
[Shared("the server reads the same tables")]
public sealed class TableFile : ITables
{
    /// <summary>The bundle of the tables.</summary>
    public const string Pack = "config.uab";

    /// <summary>The tables with <see cref="TableAttribute.Hidden"/>, beside the folder of the bundles.</summary>
    public const string Hidden = "hidden_tables.bytes";

    readonly Dictionary<string, TabData> tables;
    readonly Dictionary<Type, object> rows = [];

    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public TableFile(byte[] packed) => tables = TabData.ReadAll(packed);

    /// <summary>Reads the tables that belong to a folder of built content; none where there is no such folder.</summary>
    public static TableFile Of(string contentFolder)
    {
        var file = Path.Combine(contentFolder, "allAssets", Pack);
        if (!File.Exists(file)) return new TableFile([]);
        var bundle = AssetBundle.Open(File.ReadAllBytes(file), file);
        var shipped = bundle.Read(bundle.AssetNames.First(static name => name.EndsWith("allcfgs.bytes", StringComparison.OrdinalIgnoreCase)))!;
        return new TableFile([.. shipped, .. File.ReadAllBytes(Path.Combine(contentFolder, Hidden))]);
    }

    public T? Find<T>(int id) where T : JsCfgBase, new() => All<T>().GetValueOrDefault(id);

    /// <summary>A whole table by its ids, read once.</summary>
    public IReadOnlyDictionary<int, T> All<T>() where T : JsCfgBase, new()
    {
        if (rows.TryGetValue(typeof(T), out var known)) return (FrozenDictionary<int, T>)known;
        var read = Read<T>().ToFrozenDictionary();
        rows.Add(typeof(T), read);
        return read;
    }

    Dictionary<int, T> Read<T>() where T : JsCfgBase, new()
    {
        Dictionary<int, T> all = [];
        if (!tables.TryGetValue(typeof(T).GetCustomAttribute<TableAttribute>()!.Name, out var table)) return all;
        var cells = new RowCells();
        foreach (var id in table.keys)
        {
            table.TryFind(id, out var data);
            var row = new T();
            row.Init(cells.Open(table, id, data));
            all.Add(id, row);
        }
        return all;
    }
}
