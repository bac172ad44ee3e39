namespace Bannerhall.Game;

/// <summary>Reads the tables, the level layouts and the camera animations, each on a thread of its own.</summary>
public sealed class FlowInitCFG : FlowBase
{
    public override void Activate()
    {
        base.Activate();
        StartUpBoard.Instance.SetDescri("初始化本地数据...");
        StartUpBoard.Instance.SetPercent(0);
        // The first use of each starts its thread.
        _ = (JsDBMgr.inited, CSDatacfgManager.Instance, LevelConfigManager.instance, ReplayMgr.Instance, CameraAniCfgMgr.instance);
        EDebug.Log($"======初始化本地数据======={Now}");
    }

    public override void FlowUpdate(float duringTime)
    {
        base.FlowUpdate(duringTime);
        StartUpBoard.Instance.SetPercent(JsDBMgr.progress);
        if (JsDBMgr.inited && LevelConfigManager.inited && CameraAniCfgMgr.inited) isComplete = true;
        else if (JsDBMgr.failed || LevelConfigManager.failed) StartUpBoard.Instance.SetDescri("本地数据已损坏，请重新启动游戏");      // the next start checks every file
    }
}
