namespace Bannerhall.Game;

/// <summary>
/// Which functions still lie above the player's level, and which new ones wait for their entrance in the main city.
/// </summary>
public sealed class MainUIFunctionData
{
    public const string FUNCTION_PLAY_FINISH = nameof(FUNCTION_PLAY_FINISH);
    const int NewcomersDays = 7;

    /// <summary>Held back until the player's level reaches them.</summary>
    public readonly List<int> unOpenFunctionList = [];
    public readonly Dictionary<int, int> unOpenFunctionDic = [];

    /// <summary>Waiting for their entrance, oldest first.</summary>
    public readonly List<FunctionUnit> openList = [];

    /// <summary>Which of the two lower-left rows shows: 1 or 2.</summary>
    public int curLeftDownFuncRow = 1;

    // What the developer console opens, one after another.
    readonly List<int> unFunctionIdList = [], unActiveIdList = [];
    bool isFirstSign_function = true, isFirstSign_active = true;

    public MainUIFunctionData()
    {
        ZEventCenter.AddEventListener(PlayerData.PLYAER_UP_LEVEL, ListenUpLevelEvent);
        ZEventCenter.AddEventListener(MsgTaskManagement.Added, ListenActiveAdd);
        ZEventCenter.AddEventListener(SceneMgr.SCENE_START_LOAD, ListenStagePassed);
    }

    static FunctionData Unlocked => ZORUR.GameDataMgr.functionData;

    public bool IsHaveOpenFuntion => openList.Count > 0;

    /// <summary>Finds out what the player has still to reach, once after each sign-in.</summary>
    public void InitUnOpenFunction()
    {
        if (!isFirstSign_function) return;
        isFirstSign_function = false;
        var level = Player.Level;
        foreach (var row in CfgMgr.Instance.GetFunctionCfgDic().Values)
        {
            if (!row.isBeginUI || row.level < 0 || (WaitsForStage(row.id) ? Unlocked.IsOpenFunction(row.id) : level >= row.level)) continue;
            if (row.id == (int)Function.RecommendedTeam && DaysSinceCreation > NewcomersDays) continue;
            unOpenFunctionList.Add(row.id);
            unOpenFunctionDic.Add(row.id, row.id);
        }
    }

    /// <summary>Whether a function is open, and its entrance in the main city is over.</summary>
    public bool IsOpeningOfFuntion(Function function) => IsOpeningOfFuntion((int)function);
    public bool IsOpeningOfFuntion(int id) => !unOpenFunctionDic.ContainsKey(id) && Unlocked.IsOpenFunction(id);

    /// <summary>Takes the first unit out of the queue.</summary>
    public FunctionUnit? TopFuntionUnit()
    {
        if (openList.Count == 0) return null;
        var first = openList[0];
        openList.RemoveAt(0);
        return first;
    }

    public void AddOpenFunction() => AddNext(unFunctionIdList, [7, 11], FunctionUnit.Function);
    public void AddOpenActive() => AddNext(unActiveIdList, [10, 11, 14, 21, 27], FunctionUnit.Activity);

    public void ListenUpLevelEvent(uint before, uint now)
    {
        for (var i = unOpenFunctionList.Count - 1; i >= 0; i--)
        {
            var id = unOpenFunctionList[i];
            var level = CfgMgr.Instance.GetFunctionCfg(id)?.level ?? -1;
            if (level < 0 || before >= level || now < level || WaitsForStage(id)) continue;
            Announce(id);
        }
    }

    /// <summary>Whoever leaves a battle may have passed the stage that one function waits for.</summary>
    void ListenStagePassed()
    {
        foreach (var id in unOpenFunctionList.FindAll(static id => WaitsForStage(id) && Unlocked.IsOpenFunction(id))) Announce(id);
    }

    void Announce(int id)
    {
        openList.Add(new FunctionUnit(id, FunctionUnit.Function));
        unOpenFunctionList.Remove(id);
        unOpenFunctionDic.Remove(id);
    }

    static bool WaitsForStage(int function) => function == (int)Function.DevilsIsland;

    /// <summary>The first push after a sign-in tells what has long been running; only later ones bring news.</summary>
    public void ListenActiveAdd(Push12602.ActivityInfo[] pushed)
    {
        if (isFirstSign_active)
        {
            isFirstSign_active = false;
            return;
        }
        // What has been running for a while is no news, however late it is told.
        const int fresh = 60;
        foreach (var id in pushed.Where(static record => record.activityStartTime == 0 || record.activityStartTime >= ZAD.TimeMgr.serverTime - fresh)
            .Select(static record => (int)record.activityID))
        {
            if (CfgMgr.Instance.GetActivityCfg(id) is not { isBeginUI: true } row) continue;
            if (row.type == (int)ActitityType.XFPH && DaysSinceCreation > NewcomersDays) continue;
            openList.Add(new FunctionUnit(id, FunctionUnit.Activity));
        }
    }

    /// <summary>How old the role is, in days that begin 16 hours after its creation; the first is 1.</summary>
    public static int DaysSinceCreation =>
        (int)(DateUtil.GetAllDaySeconds(ZAD.TimeMgr.serverTime - Player.CreateRoleTime) / GameDay.Length) + 1;

    void AddNext(List<int> left, int[] all, int type)
    {
        if (left.Count == 0) left.AddRange(all);
        openList.Add(new FunctionUnit(left[0], type));
        left.RemoveAt(0);
    }
}

partial class GameDataMgr
{
    public MainUIFunctionData mainUIFunctionData;
}
