namespace Bannerhall.Game.Tests;

/// <summary>The campaign's road: its stages, chapter by chapter, in the order of their rows. Their numbers tell only when they came.</summary>
public static class Road
{
    static readonly Lazy<List<JSCCheckpointCfg>> stages = new(static () =>
    {
        var chapters = TestTables.Set.Rows<JSCChapterCfg>().ToDictionary(static chapter => chapter.id, static chapter => chapter.index);
        return [.. TestTables.Set.Rows<JSCCheckpointCfg>().Where(static stage => stage.bigType == (int)FunctionType.CBT_normal)
            .OrderBy(stage => chapters[stage.chapter_id])];
    });

    public static IReadOnlyList<JSCCheckpointCfg> Stages => stages.Value;

    public static bool Has(int stage) => stages.Value.Exists(row => row.id == stage);
}
