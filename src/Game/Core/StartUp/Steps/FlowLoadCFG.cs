namespace Bannerhall.Game;

/// <summary>Loads the control bundles and, when the content server has newer ones, the tables.</summary>
public sealed class FlowLoadCFG : FlowBase
{
    public override void Activate()
    {
        base.Activate();
        StartUpBoard.Instance.SetDescri("加载资源中...");
        StartUpBoard.Instance.SetPercent(0);
        ConfigAssetMgr.Instance.LoadConfig();
        EDebug.Log($"======加载配置文件======={Now}");
    }

    public override void FlowUpdate(float duringTime)
    {
        base.FlowUpdate(duringTime);
        StartUpBoard.Instance.SetPercent(ConfigAssetMgr.Instance.loadProgress);
        if (ConfigAssetMgr.Instance.isLoaded) isComplete = true;
        else if (ConfigAssetMgr.Instance.error is { } problem) StartUpBoard.Instance.SetDescri(problem);      // nothing goes on from here
    }
}
