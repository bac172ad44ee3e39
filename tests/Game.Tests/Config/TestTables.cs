using Bannerhall.ContentBuilder;

namespace Bannerhall.Game.Tests;

/// <summary>The game's real tables, packed once for all tests of a run.</summary>
public static class TestTables
{
    static readonly Lazy<TableSet> set = new(static () => TableSet.Read(Path.Combine(Folders.Find("content"), "tables")));
    static readonly Lazy<byte[]> pack = new(static () => TablePack.Write(Set.Tables));

    public static TableSet Set => set.Value;
    public static byte[] Pack => pack.Value;

    /// <summary>Gives the current game its tables and waits until they are read.</summary>
    public static void Load() => Load(Pack);

    public static void Load(byte[] store)
    {
        ReadFileTool.SetUnByte(store);
        Assert.True(SpinWait.SpinUntil(static () => JsDBMgr.inited || JsDBMgr.failed, TimeSpan.FromMinutes(2)), "The tables were never read.");
    }
}
