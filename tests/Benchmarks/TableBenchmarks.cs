using Bannerhall.ContentBuilder;
using Bannerhall.Game;
using BenchmarkDotNet.Attributes;

namespace Bannerhall.Benchmarks;

/// <summary>All tables with 100,000 rows between them.</summary>
[MemoryDiagnoser]
public class TableBenchmarks
{
    const int Rows = 100_000;

    byte[] store = [];
    RunningGame game = null!;
    RunningGame.Entered entered;
    int next;

    [GlobalSetup]
    public void Setup()
    {
        var tables = Table.All().Values.ToList();
        foreach (var table in tables)
            for (var id = 1; id <= Rows / tables.Count; id++)
                table.Add([id, .. table.Columns.Skip(1).Select(static c => c.Type == ColumnType.Text ? "三个字" : c.Blank)], default);
        store = TablePack.Write(tables);
        game = new RunningGame();
        entered = game.Enter();
        Load();
    }

    [GlobalCleanup]
    public void Cleanup() => entered.Dispose();

    /// <summary>What the loader thread does at every start.</summary>
    [Benchmark]
    public void LoadAll()
    {
        using var other = new RunningGame();
        using var _ = other.Enter();
        Load();
    }

    [Benchmark]
    public object? CachedRow() => CfgMgr.Instance.GetItemCfg(7);

    /// <summary>A row of 44 columns that nobody has asked for since the scene began.</summary>
    [Benchmark]
    public object? NewRow()
    {
        if (++next > Rows / 292) CfgMgr.Instance.OnSceneStartLoad();
        if (next > Rows / 292) next = 1;
        return CfgMgr.Instance.GetItemCfg(next);
    }

    void Load()
    {
        ReadFileTool.SetUnByte(store);
        SpinWait.SpinUntil(static () => JsDBMgr.inited);
    }
}
