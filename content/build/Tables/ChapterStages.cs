/*
 * Completes the chapter table from the stages, in place: Apply writes each chapter's checkPoints
 * and maxStars cells and adds a way for each of its stages of two kinds. Before that it rejects
 * stages that wait for each other and stages left off the maps. Then it goes chapter by chapter,
 * checking boxes against the stars just counted and markers for overlap. An error leaves by
 * exception, with the chapters before it already filled in.
 */
using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>A stage stands on the map of the chapter that its row names, in the order of the rows, and its goods have a way that leads there.</summary>
static class ChapterStages
{
    const int ToStage = 1, ToGeneral = 14, StarsOfStage = 3;

    /// <summary>What a marker on the map takes of it, as in SceItem.ui.</summary>
    const float MarkerWidth = 150, MarkerHeight = 190;

    /// <exception cref="ContentException">A stage stands on no map though its kind does, or where another is; or a box can never be opened.</exception>
    public static void Apply(TableSet set)
    {
        var (chapters, ways, rows) = (set.Of<JSCChapterCfg>(), set.Of<JSCPropGetwayCfg>(), set.Of<JSCCheckpointCfg>());
        var stages = set.Rows<JSCCheckpointCfg>().ToList();
        CheckNeeds(stages, rows);
        // One stage with a chapter is enough to make its bigType a kind for maps; from then on all
        // stages of that bigType need a chapter_id above 0.
        var onMaps = stages.Where(static stage => stage.chapter_id > 0).Select(static stage => stage.bigType).ToHashSet();
        if (stages.Find(stage => stage.chapter_id <= 0 && onMaps.Contains(stage.bigType)) is { } lost)
            throw rows.PlaceOf(lost.id).Error($"stage {lost.id} {lost.name} is on no map: name its chapter in chapter_id");

        var (list, stars) = (chapters.Position("checkPoints"), chapters.Position("maxStars"));
        // Zip pairs raw cells, which are written, with the typed row, which is only read; both
        // have to come in the same order.
        foreach (var (cells, chapter) in chapters.Rows.Zip(set.Rows<JSCChapterCfg>()))
        {
            if (chapter.checkPoints != "") throw chapters.PlaceOf(chapter.id).Error("a chapter's stages name it in chapter_id; leave out checkPoints");
            var own = stages.FindAll(stage => stage.chapter_id == chapter.id);
            cells[list] = string.Join(',', own.Select(static stage => stage.id));
            // Large stages bring no stars: five stages, one of them Large, give 3 * 4 = 12.
            cells[stars] = StarsOfStage * own.Count(static stage => stage.type != CheckPointUnit.Large);
            CheckBoxes(chapter, (int)cells[stars], chapters.PlaceOf(chapter.id));
            CheckPlaces(own, rows);
            foreach (var stage in own)
                if ((FunctionType)stage.bigType is FunctionType.CBT_normal or FunctionType.CBT_mingjiang)
                    ways.Add(Way(stage, chapter), rows.PlaceOf(stage.id));
        }
    }

    /// <summary>A stage that needs itself, or one that needs it, would never open.</summary>
    static void CheckNeeds(List<JSCCheckpointCfg> stages, Table rows)
    {
        // Walks the needs depth first: road holds the stages from the start down to the current
        // one, reached those whose needs have all been followed.
        var known = stages.ToDictionary(static stage => stage.id);
        HashSet<int> reached = [];
        List<int> road = [];
        foreach (var stage in stages) Reach(stage);

        void Reach(JSCCheckpointCfg stage)
        {
            if (reached.Contains(stage.id)) return;
            // With road 5, 7, 9 and 9 needing 7, first is 1, so the message tells that 7 needs 9,
            // which needs 7.
            if (road.IndexOf(stage.id) is >= 0 and var first)
                throw rows.PlaceOf(stage.id).Error($"stage {stage.id} {stage.name} waits for itself: it needs "
                    + $"{string.Join(", which needs ", road.Skip(first + 1).Append(stage.id))}; name one that comes before it in need_checkpoint_id");
            road.Add(stage.id);
            foreach (var needed in (int[])[stage.need_checkpoint_id, stage.need_normal_checkpoint_id])
                if (known.TryGetValue(needed, out var before)) Reach(before);
            road.RemoveAt(road.Count - 1);
            // Marked only after its needs: any earlier, the first test would return before a
            // circle was noticed.
            reached.Add(stage.id);
        }
    }

    static void CheckBoxes(JSCChapterCfg chapter, int stars, Place place)
    {
        foreach (var (i, wanted) in ((int[])[chapter.starNum1, chapter.starNum2, chapter.starNum3]).Index())
            if (wanted > stars)
                throw place.Error($"box {i + 1} of chapter {chapter.id} opens at {wanted} stars, and its stages have {stars}: lower starNum{i + 1}");
    }

    static void CheckPlaces(List<JSCCheckpointCfg> stages, Table rows)
    {
        var placed = stages.Where(static stage => stage.localPos != "").Select(static stage => (Stage: stage, At: JSUtil.GetVector3(stage.localPos))).ToList();
        // Each marker is compared only with those before it, so a pair is tested once. Both
        // distances have to be too small: markers 100 apart in X and 190 in Y pass.
        foreach (var (i, (stage, at)) in placed.Index())
            if (placed.Take(i).FirstOrDefault(it => MathF.Abs(it.At.X - at.X) < MarkerWidth && MathF.Abs(it.At.Y - at.Y) < MarkerHeight).Stage is { } other)
                throw rows.PlaceOf(stage.id).Error($"on the map stage {stage.id} {stage.name} ({stage.localPos}) covers stage {other.id} {other.name} "
                    + $"({other.localPos}): markers take {MarkerWidth} x {MarkerHeight}, so move one in localPos");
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
