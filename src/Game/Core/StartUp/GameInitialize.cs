using System.Collections;
using System.Net.NetworkInformation;

namespace Bannerhall.Game;

/// <summary>
/// Starts the client: put on an object of the first scene, it prepares the process, sets the start-up steps going and
/// takes itself out. The last step loads the login scene.
/// </summary>
public sealed partial class GameInitialize : Component
{
    const int FramesPerSecond = 30;

    /// <summary>The start-up steps as a tree.</summary>
    public static FlowContainerBase MakeTree() =>
        Together("防沉迷和流程控制主线并行处理",
            Step<FlowAntiAddictSystem>("防沉迷系统"),
            InOrder("流程控制主线",
                Step<FlowCheckUpdate>("检测更新"),
                Together("解压、加载js、cs模板初始化",
                    Step<FlowUnzipAsset>("解压资源"),
                    Step<FlowLoadJS>("加载js文件"),
                    InOrder("配置控制线",
                        Step<FlowLoadCFG>("加载配置文件"),
                        Step<FlowInitCFG>("初始化本地数据"))),
                Step<FlowAssetMgrInit>("资源管理初始化"),
                Step<FlowGameInit>("游戏逻辑初始化")),
            Step<FlowInitJSEngine>("初始化js引擎"));

    /// <summary>Waits for a network, telling the player so, and starts the client then.</summary>
    public IEnumerator InitE()
    {
        var notice = Object.Game.Objects.Find("UI Root/Camera/Panel_NoNetwork")?.Transform.Children.FirstOrDefault()?.Object;
        while (!NetworkInterface.GetIsNetworkAvailable())
        {
            if (notice != null) notice.Active = true;
            yield return null;
        }
        if (notice != null) notice.Active = false;
        StoredSettings.Set("network", 1);
        Initialize();
    }

    protected override void OnCreated() => Initialize();

    void Initialize()
    {
        ScreenTemplates.Open();      // the very first screen needs the theme already
        new SceneObject("BackUpdateMgr").Add<BackUpdateMgr>();
        LoadChannelLogo();
        PreparePackage();
        EDebug.Enabled = false;
        EDebug.Log($"==========GameInitialize========== {Object.Game.Clock.RealTime}");
        Object.Game.TargetFrameRate = FramesPerSecond;

        BattleGrounds.Prepare();
        var tree = MakeTree();
        AllUpdate.AddUpdate(tree);
        tree.Activate();

        Object.KeepAcrossScenes = true;
        Object.Destroy(this);
        EDebug.Log($"End Game init  {Object.Game.Clock.RealTime}");
        ReportStart();
    }

    static FlowBase Step<T>(string name) where T : FlowBase, new() => new T { name = name };
    static FlowContainerBase InOrder(string name, params FlowBase[] steps) => Fill(new FlowContainerLine { name = name }, steps);
    static FlowContainerBase Together(string name, params FlowBase[] steps) => Fill(new FlowContainerAnd { name = name }, steps);

    static FlowContainerBase Fill(FlowContainerBase container, FlowBase[] steps)
    {
        foreach (var step in steps) container.AddFlow(step);
        return container;
    }

    /// <summary>The kind of package, and whether the network is a local one.</summary>
    static void PreparePackage()
    {
        if (StartUpBoard.IsPlain && BuiltInResources.Load("Panel_update") != null) StartUpBoard.Instance = LoadingBoardMgr.Instance;
        VersionMgr.SetPackageType();
        VersionMgr.IsWifi = AssetUtil.IsWifiNetwork;
        // Without a content server, what was shipped is all there is.
        if (BuildSettings.Get("contentHost") != "") UpdateCheck.Instance = ABCheckUpdate.Instance;
    }

    // The channel's SDK and analytics write these in their folder.
    static partial void LoadChannelLogo();
    static partial void ReportStart();
}
