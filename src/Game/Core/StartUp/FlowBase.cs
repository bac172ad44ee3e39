namespace Bannerhall.Game;

/// <summary>One piece of start-up work: activated, updated each frame until it is complete, then told so by its parent.</summary>
public interface IFlowBase
{
    int id { get; set; }
    string name { get; set; }
    bool isActive { get; set; }
    bool isComplete { get; set; }
    bool isDestroy { get; set; }

    void Activate();
    void Destroy();
    void OnComplete();
    void Reset();
}

public interface IFlowUpdate
{
    /// <param name="duringTime">Real seconds since the start of the application.</param>
    void FlowUpdate(float duringTime);
}

public abstract class FlowBase : IFlowBase, IFlowUpdate
{
    float _activeTime;
    bool _isOnComplete;

    /// <summary>Seconds from the activation to the last update.</summary>
    protected float passSATime;

    public virtual int id { get => 0; set { } }
    public virtual string name { get; set; } = "";
    public virtual bool isActive { get; set; }
    public virtual bool isComplete { get; set; }
    public virtual bool isDestroy { get; set; }

    protected static float Now => (float)RunningGame.Current.Clock.RealTime;

    public virtual void Activate()
    {
        isActive = true;
        isComplete = false;
        _isOnComplete = false;
        _activeTime = Now;
        EDebug.Debug($"flow {name} start");
    }

    public virtual void FlowUpdate(float duringTime) => passSATime = duringTime - _activeTime;

    /// <summary>May be called again: only the first call after an activation says something.</summary>
    public virtual void OnComplete()
    {
        if (_isOnComplete) return;
        _isOnComplete = true;
        EDebug.Debug($"flow {name} complete passSATime {(passSATime > 0 ? passSATime : Now - _activeTime)}");
    }

    public virtual void Destroy() => isComplete = isDestroy = true;
    public virtual void Reset() { }
}
