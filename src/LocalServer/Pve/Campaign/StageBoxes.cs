using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Boxes for stars, for single stages and for whole chapters. Each opens once.</summary>
sealed class StageBoxes : Feature
{
    const int Large = 6;

    [Route]
    Response10025 OpenOfChapter(Request10025 ask, Player player)
    {
        Refuse.Unless(IsEarned(ask.chapterID, ask.boxID, player), Code.NothingToClaim);
        return new() { itemList = player.OpenBoxes([ask.boxID], World) };
    }

    /// <summary>The client names every box of the chapter, whatever has become of it.</summary>
    [Route]
    Response15890 OpenAll(Request15890 ask, Player player)
    {
        var earned = (ask.boxInfoList ?? []).Where(box => IsEarned(box.chapterID, box.boxID, player)).Select(static box => box.boxID).Distinct().ToList();
        Refuse.If(earned.Count == 0, Code.NothingToClaim);
        return new() { itemList = player.OpenBoxes(earned, World) };
    }

    [Route]
    Response10057 OpenOfStage(Request10057 ask, Player player)
    {
        var box = World.Tables.Find<JSCCheckpointCfg>((int)ask.customID)?.boxID ?? 0;
        Refuse.If(box <= 0 || !player.HasPassed((int)ask.customID) || player.OpenedBoxes.Contains((uint)box), Code.NothingToClaim);
        return new() { itemList = player.OpenBoxes([(uint)box], World) };
    }

    [Route]
    Response13701 ReachGoal(Request13701 ask, Player player)
    {
        var goal = World.Tables.All<JSCChapterRewardCfg>().Values.FirstOrDefault(row => row.checkpoint_id == ask.index);
        Refuse.If(goal == null || Chapter(ask.index) is not { } chapter || !Stages(chapter).All(player.HasPassed), Code.NothingToClaim);
        Refuse.Unless(player.ReachedGoals.Add(ask.index), Code.NothingToClaim);
        player.GiveBox((uint)goal!.reward, World);
        player.Push(new Push13702 { index = [ask.index] });
        return new();
    }

    bool IsEarned(uint chapterId, uint box, Player player)
    {
        if (box == 0 || player.OpenedBoxes.Contains(box) || Chapter(chapterId) is not { } chapter) return false;
        var stars = Stages(chapter).Where(stage => World.Tables.Find<JSCCheckpointCfg>(stage) is { type: not Large })
            .Sum(stage => player.StageOf(stage)?.Stars ?? 0);
        return new[] { (chapter.boxRewards1, chapter.starNum1), (chapter.boxRewards2, chapter.starNum2), (chapter.boxRewards3, chapter.starNum3) }
            .Any(known => known.Item1 == box && stars >= known.Item2);
    }

    JSCChapterCfg? Chapter(uint id) => World.Tables.Find<JSCChapterCfg>((int)id);
    static int[] Stages(JSCChapterCfg chapter) => NumberList.Ints(chapter.checkPoints);
}
