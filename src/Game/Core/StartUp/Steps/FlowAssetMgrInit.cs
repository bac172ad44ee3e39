/*
 * Does all its work inside Activate: AssetMgr.Initialize runs between the progress values 0 and 1,
 * and the step is complete without waiting for an update.
 */
namespace Bannerhall.Game;

/// <summary>Starts the asset manager, which reads the tables.</summary>
public sealed class FlowAssetMgrInit : FlowBase
{
    public override void Activate()
    {
        StartUpBoard.Instance.SetDescri("资源管理初始化...");
        StartUpBoard.Instance.SetPercent(0);
        AssetMgr.Initialize();
        isComplete = true;
        StartUpBoard.Instance.SetPercent(1);
        EDebug.Log($"======资源管理初始化======={Now}");
    }

    public override void OnComplete() => EDebug.Log($"{Now}    资源管理初始化完成   ");
}
