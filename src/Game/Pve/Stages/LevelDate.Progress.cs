namespace Bannerhall.Game;

// How far the player has come.
partial class LevelDate
{
    const int NeedsLevel = 20010;

    static LevelMgr Rules => ZORUR.LevelMgr;

    public uint GetChapterSumStars(int chapterId) =>
        (uint)(GetChapterUnit(chapterId)?.chckArr.Select(GetCheckPointUnit).Where(static stage => !stage.isLarge).Sum(static stage => stage.stars) ?? 0);

    /// <summary>The last open chapter of a kind; -1 for none.</summary>
    public int GetMaxChapterID(FunctionType type) =>
        GetChapterList(type)?.LastOrDefault(chapter => chapter.checkLen > 0 && Rules.IsOpening(GetCheckPointUnit(chapter.chckArr[0]), isFloat: false))?.id
            ?? -1;

    /// <summary>The last stage of a kind that is open and not passed; -1 for none.</summary>
    public int GetNewCheckPointID(FunctionType type)
    {
        var chapters = GetChapterList(type) ?? [];
        for (var i = chapters.Count - 1; i >= 0; i--)
        {
            var last = Array.FindLast(chapters[i].chckArr, stage => GetCheckPointUnit(stage).state == CHECK_POINT_STATE.CPS_LOCK);
            if (last != 0) return (int)last;
        }
        return -1;
    }

    /// <summary>The stage after this one, in the same or the next chapter of its kind; -1 after the last.</summary>
    public int GetNextCheckPointID(int chapterId, int checkId)
    {
        if (GetChapterUnit(chapterId) is not { } chapter) return -1;
        var at = Math.Max(0, Array.IndexOf(chapter.chckArr, (uint)checkId));
        foreach (var stage in chapter.chckArr.Skip(at + 1))
            if (GetCheckPointUnit(stage) is not { isLarge: true, state: CHECK_POINT_STATE.CPS_FINISH }) return (int)stage;
        return (int?)_chapterList.Find(next => next.id > chapterId && next.cfg.type == chapter.cfg.type)?.chckArr.FirstOrDefault() ?? -1;
    }

    /// <summary>The chapter that the map opens with.</summary>
    public int GetCurShowChapterId()
    {
        if (curChapterId == 0)
            return GetMaxChapterID(functionType is FunctionType.CBT_elite or FunctionType.CBT_mingjiang ? functionType : FunctionType.CBT_normal);
        var isOnMap =
            GetChapterUnit(curChapterId) is { cfg.type: (int)FunctionType.CBT_normal or (int)FunctionType.CBT_elite or (int)FunctionType.CBT_mingjiang };
        return isOnMap ? curChapterId : GetMaxChapterID(FunctionType.CBT_normal);
    }

    public bool IsEliteOpening(bool isFloat) => IsKindOpening(FunctionType.CBT_elite, isFloat);
    public bool IsMingjiangceOpening(bool isFloat) => IsKindOpening(FunctionType.CBT_mingjiang, isFloat);

    bool IsKindOpening(FunctionType kind, bool isFloat)
    {
        if (GetFirstChapterUnit(kind)?.chckArr is not [var first, ..] || GetCheckPointUnit(first) is not { cfg: { } row } stage) return false;
        if (!Rules.IsOpening_lv(stage, isFloat: false))
        {
            if (isFloat) Say(NeedsLevel, row.need_role_level, JSUtil.GetCheckPointFunctionName(kind));
            return false;
        }
        if (Rules.IsOpening_topCheck(stage, isFloat: false)) return true;
        if (isFloat && GetCheckPointUnit((uint)row.need_normal_checkpoint_id) is { cfg: { } before })
            Say(Texts.PassFirst, JSUtil.GetCheckPointFunctionName((FunctionType)before.bigType),
                GetChapterUnit(before.chapter_id)?.cfg.chapter);
        return false;
    }

    public bool IsPassLevel(int stage) => GetCheckPointUnit((uint)stage).state == CHECK_POINT_STATE.CPS_FINISH;
    public bool IsPassChapter(int chapterId) => GetChapterUnit(chapterId) is { isPassed: true };
}
