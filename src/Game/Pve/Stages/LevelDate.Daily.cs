namespace Bannerhall.Game;

// Daily challenges, and activities that double what stages give.
partial class LevelDate
{
    readonly List<DailyActiveUnit> _dailyActiveList = [];
    readonly Dictionary<FunctionType, DailyActiveUnit> _dailyActiveDic = [];

    static DayOfWeek Today => (DayOfWeek)(GameDay.WeekdayOf((long)ZAD.TimeMgr.serverTime) % 7);

    public DailyActiveUnit? GetDailyActiveUnit(FunctionType type)
    {
        if (_dailyActiveDic.TryGetValue(type, out var counters)) return counters;
        EDebug.Log($"LevelDate._dailyActiveDic中没有类型:{type}的活动数据.");
        return null;
    }

    public void AddDailyActiveUnit(DailyActiveUnit data)
    {
        if (_dailyActiveDic.TryGetValue(data.type, out var known)) (known.surpCount, known.timeCd) = (data.surpCount, data.timeCd);
        else
        {
            _dailyActiveDic[data.type] = data;
            _dailyActiveList.Add(data);
        }
    }

    public List<ChapterUnit> GetDailyChapterList() => _chapterList.FindAll(chapter => _dailyActiveDic.ContainsKey((FunctionType)chapter.cfg.type));

    /// <summary>Whether a daily challenge can be fought now.</summary>
    public bool CanDailyDekaronActive(int chapterId) =>
        GetChapterUnit(chapterId) is { cfg: var row } && GetDailyActiveUnit((FunctionType)row.type) is { surpCount: > 0, TimeCD: 0 }
        && IsFuncOpening(chapterId) && (row.openLevel < 0 || Player.Level >= row.openLevel);

    public bool IsHaveDailyDekaronActive() => GetDailyChapterList().Exists(chapter => CanDailyDekaronActive(chapter.id));

    /// <summary>Whether this is a day of the challenge.</summary>
    public bool IsFuncOpening(int chapterId) => BattleKind.Of((FunctionType)(GetChapterUnit(chapterId)?.cfg.type ?? 0)) is DailyBattle { IsOpen: true };

    public bool IsOpenCopperCheck() => true;
    public bool IsOpenExpCheck() => true;
    public bool IsOpenBaowuExpCheck() => Today is DayOfWeek.Sunday or DayOfWeek.Tuesday or DayOfWeek.Thursday or DayOfWeek.Saturday;
    public bool IsOpenBaowuRefineCheck() => IsOpenBaowuExpCheck();
    public bool IsOpenEquipRefineCheck() => Today is DayOfWeek.Sunday or DayOfWeek.Monday or DayOfWeek.Wednesday or DayOfWeek.Friday;

    /// <summary>Whether doubling also holds for copper and experience.</summary>
    /// <param name="funType">None asks about the current stage.</param>
    public bool IsSupportDoubleCopperAndExp(FunctionType funType) =>
        (funType == FunctionType.CBT_none ? GetCheckPointUnit().bigType : funType) == FunctionType.CBT_daily_copper;

    public bool IsOpenDoubleRewards(FunctionType type) => DoubledStages.By(type) is { } activity && RunningActivity.Is(activity);

    public bool IsOpenDoubleRewardByCurCheck() => IsOpenDoubleRewards(GetCheckPointUnit().bigType);
}
