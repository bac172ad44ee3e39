namespace Bannerhall.Game;

/// <summary>The campaign as the player knows it: chapters, stages, and what follows from one battle to the next.</summary>
public sealed partial class LevelDate
{
    public static readonly GameEvent<int> StageEntered = new(EventNameMgr.ENTER_FUBEN);

    /// <summary>The goods whose prices buy back the entries of an elite stage.</summary>
    public const int ELETE_REST_SHOP_ID = JSCGoodsCfg.EliteEntries;

    public const int ELITE_CHECK_MAX_SWEEP_COUNT = Request10027.MostElite;
    public const int NORMAL_CHECK_MAX_SWEEP_COUNT = Request10027.MostNormal;

    /// <summary>The first way back from this stage may offer the first recharge.</summary>
    public const int ACTIVE_FIRSH_RECHARGE_ID = 1005;

    public const int FIRST_CHAPTER_ID = 1;

    /// <summary>Above this level the chapter map begins with the chapter's title.</summary>
    public const int CHAPTER_NARRATE_OPEN_LEVEL = 10;

    public int VORUD_MAX_ENTER_COUNT = Setting(Config.vorud_entries), DAILY_MAX_ENTER_COUNT = Setting(Config.daily_entries),
        MINGJIANGCE_MAX_ETNER_COUNT = Setting(Config.generals_entries);

    readonly List<ChapterUnit> _chapterList =
        [.. CfgMgr.Instance.GetChapterCfgDic().Values.Select(static row => new ChapterUnit(row)).OrderBy(static chapter => chapter.id)];
    readonly Dictionary<int, ChapterUnit> _chapterDic;
    readonly Dictionary<FunctionType, List<ChapterUnit>> _chapterListDic;
    readonly List<CheckPointUnit> _checkList = [];
    readonly Dictionary<uint, CheckPointUnit> _checkDic = [];
    readonly Dictionary<int, List<JSCCheckpointCfg>> checkPointCfgBigTypeList = [];

    /// <summary>Goals of whole chapters.</summary>
    public readonly List<JSCChapterRewardCfg> chapterRewardList = [.. CfgMgr.Instance.GetChapterRewardCfgDic().Values];
    public readonly Dictionary<int, JSCChapterRewardCfg> chapterRewardDic;

    public LevelDate()
    {
        _chapterDic = _chapterList.ToDictionary(static chapter => chapter.id);
        _chapterListDic = _chapterList.GroupBy(static chapter => (FunctionType)chapter.cfg.type)
            .ToDictionary(static kind => kind.Key, static kind => kind.ToList());
        chapterRewardDic = chapterRewardList.ToDictionary(static goal => goal.checkpoint_id);
    }

    /// <summary>What the last sweep has brought, one entry for each.</summary>
    public List<ResChapterFinishData>? SweepDataList { get; set; }

    /// <summary>The stage being entered or played.</summary>
    public uint curMapID { get; set; }

    /// <summary>Entries left of the mode that was asked about last.</summary>
    public int enter_surp_cound { get; set; }

    /// <summary>The chapter on the map; 0 lets the campaign choose.</summary>
    public int curChapterId { get; set; }

    /// <summary>The newest open stage of the kind on the map.</summary>
    public int NewOpenCheckID { get; set; }

    /// <summary>The map has not been opened since the sign-in.</summary>
    public bool IsFirstOpenSceneFace { get; set; } = true;

    /// <summary>Where the hub of challenges was scrolled to.</summary>
    public float PvpIndex { get; set; }

    // The highest single hit of the battle, and its target's health.
    public uint maxHurt, maxHurtHero;
    public float bossHp;

    public List<ChapterUnit> GetChapterList() => _chapterList;
    public Dictionary<int, ChapterUnit> GetChapterDic() => _chapterDic;

    public List<ChapterUnit>? GetChapterList(FunctionType type)
    {
        if (_chapterListDic.TryGetValue(type, out var chapters)) return chapters;
        EDebug.Log($"Chpater配置中没有对应类型:{(int)type}的相关信息");
        return null;
    }

    public ChapterUnit? GetChapterUnit(int id)
    {
        if (_chapterDic.TryGetValue(id, out var chapter)) return chapter;
        EDebug.Log($"chapter配置中没有ID：[{id}]的数据信息");
        return null;
    }

    public ChapterUnit? GetChapterUnit(FunctionType type, int index) => GetChapterList(type)?.ElementAtOrDefault(index);
    public ChapterUnit? GetFirstChapterUnit(FunctionType type) => GetChapterUnit(type, 0);
    public int GetChpaterTypeLen(FunctionType type) => GetChapterList(type)?.Count ?? 0;

    /// <summary>The record of the current stage.</summary>
    public CheckPointUnit GetCheckPointUnit() => GetCheckPointUnit(curMapID);

    public CheckPointUnit GetCheckPointUnit(uint id)
    {
        if (_checkDic.TryGetValue(id, out var known)) return known;
        _checkList.Add(known = new CheckPointUnit(id));
        return _checkDic[id] = known;
    }

    public List<JSCCheckpointCfg> GetCheckpointCfgListByBigType(int bigType)
    {
        if (checkPointCfgBigTypeList.TryGetValue(bigType, out var known)) return known;
        return checkPointCfgBigTypeList[bigType] = [.. CfgMgr.Instance.GetCheckpointCfgDic().Values.Where(row => row.bigType == bigType)];
    }

    /// <summary>A stage of the list by chance; 0 from an empty one.</summary>
    public uint GetRandomIdByList(List<JSCCheckpointCfg> list) => list.Count == 0 ? 0 : (uint)list[RunningGame.Current.Random.Range(0, list.Count)].id;

    public JSCChapterRewardCfg? GetChapterRewardCfgByChapterId(int id) => chapterRewardDic.GetValueOrDefault(id);
    public JSCChapterRewardCfg? GetChapterRewardCfgByIndex(int index) => chapterRewardList.ElementAtOrDefault(index);
    public int ChapterRewardLen() => chapterRewardList.Count;

    public LevelDataCSObj ToCSObj() => GetCheckPointUnit() is var stage
        ? new() { id = stage.id, stars = stage.stars, surpEnterCount = stage.surpEnterCount, state = stage.state } : new();
}

partial class GameDataMgr
{
    public LevelDate levelData;
}

partial class TruvelJsApi
{
    partial void CopyLevelData() => ZAD.CSGameDataMgr.levelData.LoadData(JSON.stringify(Levels.ToCSObj()));
}
