namespace Bannerhall.Game;

/// <summary>A row of a table, for battles.</summary>
public abstract class CsCfgBase
{
    /// <param name="info">The row's cells; the fields take them by column name.</param>
    public virtual void Init(RowCells info) { }

    public CsCfgBase Clone() => (CsCfgBase)MemberwiseClone();
}

/// <summary>
/// Rows of the tables that battles and managers read, each made when it is first asked for and kept for good. The
/// getters of each table are generated, as GetherosCfg and GetherosCfgDic.
/// </summary>
public sealed partial class CSDatacfgManager : Singleton<CSDatacfgManager>
{
    T? Row<T>(Dictionary<int, T> map, string table, int id) where T : CsCfgBase, new()
    {
        if (map.TryGetValue(id, out var known)) return known;
        if (JsDBMgr.GetCsInfo(table, id) is not { } cells || cells.Int("id") != id) return null;
        var row = new T();
        row.Init(cells);
        map.Add(id, row);
        return row;
    }

    Dictionary<int, T> Rows<T>(Dictionary<int, T> map, string table) where T : CsCfgBase, new()
    {
        if (map.Count >= JsDBMgr.GetCount(table)) return map;
        foreach (var key in JsDBMgr.GetKeys(table)!)
        {
            if (map.ContainsKey(key)) continue;
            var row = new T();
            row.Init(JsDBMgr.GetCsInfo(table, key)!);
            map.Add(key, row);
        }
        return map;
    }
}

partial class ZAD
{
    CSDatacfgManager csDatacfgMgr;
    public static CSDatacfgManager CfgDataMgr => zad.csDatacfgMgr;
}
