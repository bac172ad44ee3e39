namespace Bannerhall.Game;

/// <summary>Loads the texts of the scripts.</summary>
public sealed class FlowLoadJS : FlowBase
{
    public override void Activate()
    {
        base.Activate();
        StartUpBoard.Instance.SetDescri("加载JS引擎中...");
        StartUpBoard.Instance.SetPercent(0);
        JSAssetMgr.Instance.LoadJs();
    }

    public override void FlowUpdate(float duringTime)
    {
        base.FlowUpdate(duringTime);
        StartUpBoard.Instance.SetPercent(JSAssetMgr.Instance.loadProgress);
        if (JSAssetMgr.Instance.IsLoaded) isComplete = true;
    }
}

/// <summary>Starts the script engine, which runs its first script as soon as the texts are there.</summary>
public sealed class FlowInitJSEngine : FlowBase
{
    public override void Activate()
    {
        base.Activate();
        JSAssetMgr.Instance.InitEngine();
        ScriptEngine.Instance.Start();
        isComplete = true;
    }
}
