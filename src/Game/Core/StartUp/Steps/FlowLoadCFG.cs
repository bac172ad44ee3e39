namespace Bannerhall.Game;

/// <summary>Loads the configuration bundles. There are none yet: complete at once.</summary>
public sealed class FlowLoadCFG : FlowBase
{
    public override void Activate()
    {
        base.Activate();
        isComplete = true;
    }
}

/// <summary>Reads tables, level layouts and camera animations. There are none yet: complete at once.</summary>
public sealed class FlowInitCFG : FlowBase
{
    public override void Activate()
    {
        base.Activate();
        isComplete = true;
    }
}

/// <summary>Starts the asset manager. It waits for the tables: complete at once.</summary>
public sealed class FlowAssetMgrInit : FlowBase
{
    public override void Activate() => isComplete = true;
    public override void OnComplete() => EDebug.Log($"{Now}    资源管理初始化完成   ");
}
