using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>A stage stands on the map of the chapter that its row names, in the order of the rows, and its goods have a way that leads there.</summary>
static class ChapterStages
{
    const int ToStage = 1, ToGeneral = 14, StarsOfStage = 3;

    /// <exception cref="ContentException">A stage stands on no map though its kind does.</exception>
    public static void Apply(TableSet set)
    {
        var (chapters, ways, rows) = (set.Of<JSCChapterCfg>(), set.Of<JSCPropGetwayCfg>(), set.Of<JSCCheckpointCfg>());
        var stages = set.Rows<JSCCheckpointCfg>().ToList();
        var onMaps = stages.Where(static stage => stage.chapter_id > 0).Select(static stage => stage.bigType).ToHashSet();
        if (stages.Find(stage => stage.chapter_id <= 0 && onMaps.Contains(stage.bigType)) is { } lost)
            throw rows.PlaceOf(lost.id).Error($"stage {lost.id} {lost.name} is on no map: name its chapter in chapter_id");

        var (list, stars) = (chapters.Position("checkPoints"), chapters.Position("maxStars"));
        foreach (var (cells, chapter) in chapters.Rows.Zip(set.Rows<JSCChapterCfg>()))
        {
            if (chapter.checkPoints != "") throw chapters.PlaceOf(chapter.id).Error("a chapter's stages name it in chapter_id; leave out checkPoints");
            var own = stages.FindAll(stage => stage.chapter_id == chapter.id);
            cells[list] = string.Join(',', own.Select(static stage => stage.id));
            cells[stars] = StarsOfStage * own.Count(static stage => stage.type != CheckPointUnit.Large);
            foreach (var stage in own)
                if ((FunctionType)stage.bigType is FunctionType.CBT_normal or FunctionType.CBT_mingjiang)
                    ways.Add(Way(stage, chapter), rows.PlaceOf(stage.id));
        }
    }

    static JSCPropGetwayCfg Way(JSCCheckpointCfg stage, JSCChapterCfg chapter)
    {
        var isGeneral = (FunctionType)stage.bigType == FunctionType.CBT_mingjiang;
        return new()
        {
            id = stage.id, tileName = stage.name, des = isGeneral ? $"名将 {stage.name}" : $"第{chapter.index + 1}章 {stage.name}", icon = "icon/dungeon",
            sysType = isGeneral ? ToGeneral : ToStage, param1 = chapter.id, param2 = stage.id,
        };
    }
}
