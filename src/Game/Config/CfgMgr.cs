using System.Collections;
using System.Reflection;

namespace Bannerhall.Game;

/// <summary>A row of a table, for everything but battles.</summary>
public abstract class JsCfgBase
{
    /// <param name="info">The row's cells; the fields take them by position.</param>
    public virtual void Init(RowCells info) { }
}

/// <summary>
/// Rows of every table, each made when it is first asked for and kept until the next scene begins to load. A table's
/// pair of getters is generated from its record: GetItemCfg gives one row or null, GetItemCfgDic the whole table, the
/// rows fetched before first and then the others in the table's order.
/// </summary>
public sealed partial class CfgMgr : ITables
{
    static readonly PerGame<CfgMgr?> _inst = new();

    readonly List<IDictionary> maps = [];
    readonly Dictionary<Type, (string Table, IDictionary Rows)> byType = [];

    public static CfgMgr Instance => _inst.Value ?? Make();

    static CfgMgr Make()
    {
        var made = _inst.Value = new CfgMgr();
        ZEventCenter.AddEventListener(SceneMgr.SCENE_START_LOAD, made.OnSceneStartLoad);
        return made;
    }

    public void OnSceneStartLoad() => Forget();

    /// <summary>Whole tables are in their own order again, whatever rows were asked for until now.</summary>
    public void Forget()
    {
        foreach (var map in maps) map.Clear();
    }

    public T? Find<T>(int id) where T : JsCfgBase, new()
    {
        var (table, rows) = Kept<T>();
        return Row(ref rows, table, id);
    }

    public IReadOnlyDictionary<int, T> All<T>() where T : JsCfgBase, new()
    {
        var (table, rows) = Kept<T>();
        return Rows(ref rows, table);
    }

    (string Table, Dictionary<int, T>? Rows) Kept<T>()
    {
        if (byType.TryGetValue(typeof(T), out var known)) return (known.Table, (Dictionary<int, T>)known.Rows);
        Dictionary<int, T>? rows = null;
        var table = typeof(T).GetCustomAttribute<TableAttribute>()!.Name;
        byType[typeof(T)] = (table, Map(ref rows));
        return (table, rows);
    }

    T? Row<T>(ref Dictionary<int, T>? map, string table, int id) where T : JsCfgBase, new()
    {
        if (map != null && map.TryGetValue(id, out var known)) return known;
        if (JsDBMgr.GetCsInfo(table, id) is not { } cells || cells.Int(0) != id) return null;
        var row = new T();
        row.Init(cells);
        Map(ref map).Add(id, row);
        return row;
    }

    Dictionary<int, T> Rows<T>(ref Dictionary<int, T>? map, string table) where T : JsCfgBase, new()
    {
        var rows = Map(ref map);
        if (rows.Count >= JsDBMgr.GetCount(table)) return rows;
        foreach (var key in JsDBMgr.GetKeys(table)!)
        {
            if (rows.ContainsKey(key)) continue;
            var row = new T();
            row.Init(JsDBMgr.GetCsInfo(table, key)!);
            rows.Add(key, row);
        }
        return rows;
    }

    Dictionary<int, T> Map<T>(ref Dictionary<int, T>? map)
    {
        if (map != null) return map;
        maps.Add(map = []);
        return map;
    }
}
