namespace Bannerhall.Game;

/// <summary>Reads the tables, the level layouts and the camera animations, each on a thread of its own.</summary>
public sealed partial class FlowInitCFG : FlowBase
{
    public override void Activate()
    {
        base.Activate();
        StartUpBoard.Instance.SetDescri("初始化本地数据...");
        StartUpBoard.Instance.SetPercent(0);
        // The first use of each starts its thread.
        _ = (JsDBMgr.inited, CSDatacfgManager.Instance, LevelConfigManager.instance, ReplayMgr.Instance);
        StartCameraAnimations();
        EDebug.Log($"======初始化本地数据======={Now}");
    }

    public override void FlowUpdate(float duringTime)
    {
        base.FlowUpdate(duringTime);
        StartUpBoard.Instance.SetPercent(JsDBMgr.progress);
        var areCamerasRead = true;
        AskCameraAnimations(ref areCamerasRead);
        if (JsDBMgr.inited && LevelConfigManager.inited && areCamerasRead) isComplete = true;
    }

    /// <summary>The loader of camera animations joins with these two.</summary>
    static partial void StartCameraAnimations();
    static partial void AskCameraAnimations(ref bool areRead);
}
