namespace Bannerhall.Game;

/// <summary>
/// Switches between the login scene, the main city and the scenes of stages, always by way of the small scene
/// "loading", and tells how far it has come. A scene's number is its row in the checkpoint table.
/// </summary>
public sealed class SceneMgr : IZUpdate
{
    public static readonly GameEvent PlayerReady = new(EventNameMgr.PLAYER_UP);

    public const int LoginScene = 99;
    public const int MainCity = 100;

    public static readonly GameEvent<int?> SCENE_LOAD_OK = new("SCENE_LOAD_OK");
    public static readonly GameEvent JUMP_STORY = new("JUMP_STORY");
    public static readonly GameEvent<int> SCENE_START_LOAD = new("SCENE_START_LOAD");
    public static readonly GameEvent PROGRESS_UPDATE = new("PROGRESS_UPDATE");
    public static readonly GameEvent<int> INIT_SIZE = new("INIT_SIZE");
    public static readonly GameEvent LOAD_OK = new("LOAD_OK");

    /// <summary>Shares of the bar: the assets first, then the scene itself.</summary>
    public const int SceneResPer = 50;
    public const int ScenePer = 100 - SceneResPer;

    const string Loading = "loading";
    const float MinTime = 1;             // seconds that the bar takes at least
    const float LongestFrame = 0.1f;     // a longer one does not make the bar jump

    readonly LoadEvent loadEvent = new(PROGRESS_UPDATE.Name, 1);
    List<string>? assetList;
    int requestID = -1;
    int sceneAssetCount;
    string curLoadName = "";
    double lastTime, startedAt;
    float displayProgress;
    bool isinit;
    bool isLoaedRes;
    LoadStep? op;

    /// <summary>How far the switch has come, in percent.</summary>
    public int Rate => loadEvent.rate;

    public string curSceneName { get; set; } = "";

    /// <summary>The row of the scene being loaded or last loaded.</summary>
    public checkpointCfg? checkPoint { get; set; }
    public bool isloading { get; set; }

    /// <summary>The player is signing out: no other scene comes between.</summary>
    public bool IsLeaving { get; set; }

    public void Init()
    {
        if (isinit) return;
        isinit = true;
        var scenes = RunningGame.Current.Scenes;
        curSceneName = scenes.CurrentName;
        if (!scenes.Knows(Loading)) scenes.Register(Loading, static () => { });
        SCENE_LOAD_OK.Raise(null);
    }

    /// <summary>Checks and counts a stage's assets before its switch; false when some have to be downloaded first.</summary>
    public bool RequestEnter(uint sceneID)
    {
        requestID = (int)sceneID;
        assetList = null;
        if (Find(requestID) is not var (row, name)) return false;
        curLoadName = name;
        var assets = SceneAssets.Instance.Collect(row);
        if (!AreHere(assets, name)) return false;
        assetList = assets;
        sceneAssetCount = assets.Count;
        INIT_SIZE.Raise(sceneAssetCount);
        return true;
    }

    public void LoadScene(int sceneID)
    {
        if (isloading)
        {
            EDebug.Log("当前正在加载场景 请求加载失败！");
            return;
        }
        if (IsLeaving && sceneID != LoginScene) return;
        IsLeaving = false;
        if (Find(sceneID) is not var (row, name)) return;
        var assets = sceneID == requestID ? assetList : null;
        assetList = null;
        if (assets == null && !AreHere(assets = SceneAssets.Instance.Collect(row), name)) return;

        checkPoint = row;
        curLoadName = name;
        isloading = true;
        isLoaedRes = false;
        SceneAssets.Instance.Hurry(true);
        BehaviourUtil.StopAllRoutine();
        lastTime = Now;
        SCENE_START_LOAD.Raise(sceneAssetCount);
        ZAD.GlobalGOMgr.Reset();
        ZAD.TimeMgr.GoOn();
        RunningGame.Current.Scenes.Load(Loading);
        BehaviourUtil.DelayCall(0.01f, Preload, assets);
    }

    /// <summary>Gives up a running switch; the login scene counts as the current one.</summary>
    public void Logout()
    {
        checkPoint = ZAD.CfgDataMgr.GetcheckpointCfg(LoginScene);
        curSceneName = checkPoint?.sceneName ?? "";
        if (!isloading) return;
        End();
        ZAD.GlobalGOMgr.SceneLoadCompleteInit(checkPoint?.bigType ?? 0);
    }

    public void ZUpdate()
    {
        if (op == null) return;
        var now = Now;
        displayProgress += (float)Math.Min(now - lastTime, LongestFrame) * 100 / MinTime;
        lastTime = now;

        var toProgress = isLoaedRes ? op.Progress * ScenePer + SceneResPer : op.Progress * SceneResPer;
        if (!isLoaedRes && op.IsDone)
        {
            op = SceneAssets.Instance.LoadLevel(SceneAsset(curLoadName), curLoadName);
            isLoaedRes = true;
        }
        displayProgress = Math.Min(displayProgress, toProgress);      // never ahead of the truth
        loadEvent.rate = (int)MathF.Round(displayProgress);
        ZEventCenter.DispatchEvent(loadEvent);
        if (displayProgress >= 100) LOAD_OK.Raise();
    }

    static double Now => RunningGame.Current.Clock.RealTime;

    static string SceneAsset(string name) => $"Assets/Scene/{name}.scene";

    void Preload(List<string> assets)
    {
        SceneAssets.Instance.LetGo(is3D: checkPoint!.type >= 0);
        ZEventCenter.AddEventListener(LOAD_OK, LoadComplete);
        PlayerReady.Raise();
        displayProgress = 0;
        loadEvent.rate = 0;
        op = SceneAssets.Instance.Preload(assets);
        AllUpdate.AddUpdate(this);
        startedAt = Now;
    }

    void LoadComplete()
    {
        Log.Info($"{curLoadName}加载场景总耗时：{Math.Round(Now - startedAt, 3)}秒");
        var row = checkPoint!;
        if (row.type >= 0) SceneAssets.Instance.Hurry(false);
        curSceneName = curLoadName;
        End();
        ZAD.GlobalGOMgr.SceneLoadCompleteInit(row.bigType);
        SCENE_LOAD_OK.Raise(row.id);
    }

    void End()
    {
        op = null;
        isloading = false;
        AllUpdate.RemoveUpdate(this);
        ZEventCenter.RemoveEventListener(LOAD_OK, LoadComplete);
    }

    /// <summary>The row of a scene and the name of its resource; null, and a line in the log, when either is missing.</summary>
    static (checkpointCfg Row, string Name)? Find(int sceneID)
    {
        if (ZAD.CfgDataMgr.GetcheckpointCfg(sceneID) is not { } row)
        {
            EDebug.LogError($"checkpoint: {sceneID}");
            return null;
        }
        if (row.id <= MainCity && row.mapID == 0) return (row, row.sceneName);
        if (LevelConfigManager.instance.GetLevelConfigByID(row.mapID) is { } map) return (row, map.resName);
        EDebug.LogError($"MapbaseInfo表中不存在ID:{row.mapID}的相关配置信息。。。。。。");
        return null;
    }

    static bool AreHere(List<string> assets, string name)
    {
        if (SceneAssets.Instance.Exist([.. assets, SceneAsset(name)])) return true;
        EDebug.Log("资源不完整，切换场景失败");
        return false;
    }
}
