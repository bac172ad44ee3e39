using System.Diagnostics;

namespace Bannerhall.Game;

/// <summary>
/// The table store: every table of the game from one packed file, read on a thread of its own at the first use. The
/// two caches over it, <see cref="CfgMgr"/> and <see cref="CSDatacfgManager"/>, are its readers and belong to the main
/// thread; the store itself answers any thread, after <see cref="inited"/>.
/// </summary>
/// <remarks>
/// The file is one table after another: text name, int (unused), int count of columns, for each its name and int
/// type, int count of rows, for each int key, int length and the cells. Numbers are little-endian, floats big-endian,
/// a text is a 16-bit count of bytes and UTF-8.
/// </remarks>
public static class JsDBMgr
{
    /// <summary>Between the cells of a row written as one text.</summary>
    public const string Separator = "`|'";

    const string File = "Data/allcfgs";

    sealed class Store
    {
        public Dictionary<string, TabData> allInfoDic = [];
        public volatile float progress;
        public volatile bool inited, failed;
    }

    [ThreadStatic] static RowCells? opened;

    static readonly PerGame<Store> store = new(static () =>
    {
        var made = new Store();
        RunningGame.Current.StartThread("LoadAllTable", () => LoadAll(made));
        return made;
    });

    public static bool inited => store.Value.inited;

    /// <summary>True when no whole store could be read: <see cref="inited"/> will stay false.</summary>
    public static bool failed => store.Value.failed;

    /// <summary>From 0 to 1.</summary>
    public static float progress => store.Value.progress;

    /// <summary>A row's cells as one text, "" when there is no such row.</summary>
    public static string GetInfo(string tabName, int id) =>
        GetCsInfo(tabName, id) is { } cells ? string.Join(Separator, Enumerable.Range(0, cells.Count).Select(cells.Text)) : "";

    /// <summary>A row's cells, until this thread looks up the next row; null when there is no such row.</summary>
    public static RowCells? GetCsInfo(string tabName, int id)
    {
        var all = store.Value;
        if (!all.allInfoDic.TryGetValue(tabName, out var table))
        {
            EDebug.LogError($"没有{tabName}表的数据");
            return null;
        }
        if (!table.TryFind(id, out var row)) return null;
        var cells = (opened ??= new RowCells()).Open(table, id, row);
        if (cells.IsCut) foreach (var column in cells.Missing) EDebug.LogError($"id:{id} name:{column}");
        return cells;
    }

    public static int GetCount(string tabName) => store.Value.allInfoDic.TryGetValue(tabName, out var table) ? table.keys.Count : 0;

    /// <summary>The table's keys in their order: the store's own list.</summary>
    public static List<int>? GetKeys(string tabName) => store.Value.allInfoDic.TryGetValue(tabName, out var table) ? table.keys : null;

    static void LoadAll(Store into)
    {
        Thread.CurrentThread.Priority = ThreadPriority.Highest;
        var watch = Stopwatch.StartNew();
        if (!TryLoad(into, static () => ReadFileTool.GetBytesAsset(File)) &&
            !(ReadFileTool.HasUnByte && TryLoad(into, static () => ReadFileTool.Take(File))))
        {
            into.failed = true;
            return;
        }
        into.progress = 1;
        into.inited = true;      // last: whoever sees it sees every table
        Log.Info($"load all cfg: {watch.ElapsedMilliseconds * 0.001f}");
    }

    static bool TryLoad(Store into, Func<byte[]> bytes)
    {
        try
        {
            into.allInfoDic = TabData.ReadAll(bytes(), share => into.progress = share);
            return true;
        }
        catch (Exception error)      // whatever is wrong with the file, the game has to hear of it and go on
        {
            EDebug.Log("catch load cfg exception");
            Log.Error($"{File}: {error.Message}");
            return false;
        }
    }
}
