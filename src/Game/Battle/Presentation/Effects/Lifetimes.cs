namespace Bannerhall.Game;

/// <summary>Ends its effect after a time, counted at the effect's own speed.</summary>
public sealed class TimeEffect : IEffComponent
{
    public float lasttime { get; set; }
    public float curtime { get; private set; }

    public override void Play() => curtime = 0;

    public override void Update()
    {
        if (effCtrl is not { isFree: false } effect) return;
        curtime += RunningGame.Current.Clock.Delta * effect.curPlaySpeed;
        if (curtime >= lasttime) ZAD.EffectMgr.ResetEffectGameObject(effect);
    }
}

/// <summary>Keeps its effect going until somebody tells it to end.</summary>
public sealed class LoopEffect : IEffComponent
{
    readonly EventFunc<ZEvent> whenTold;
    public int id, instanceID;

    public LoopEffect() => whenTold = End;

    public override void Play() => ZEventCenter.AddEventListener(EffectMgr.REMOVE_LOOP_EFF, whenTold);
    public override void Stop() => ZEventCenter.RemoveEventListener(EffectMgr.REMOVE_LOOP_EFF, whenTold);
    public override void Reset() => Stop();
    public override void Clear() => Stop();

    void End(ZEvent ev)
    {
        if (ev is RemoveEffect told && told.id == id && told.instanceID == instanceID && effCtrl is { } effect) ZAD.EffectMgr.ResetEffectGameObject(effect);
    }
}

/// <summary>Draws a line from one unit to another for a while.</summary>
public sealed class ActorLine : IEffComponent
{
    Transform? host, targetTr;
    LineRenderer? lineRenderer;
    float lifetime;
    double startTime;

    static Clock Clock => RunningGame.Current.Clock;

    /// <param name="targetTr">The unit at the far end: the line goes to where it is hit.</param>
    public void SetLine(Transform targetTr, Transform host, float lifetime, LineRenderer lineRenderer)
    {
        (this.host, this.lifetime, this.lineRenderer, startTime) = (host, lifetime, lineRenderer, Clock.Time);
        this.targetTr = ActorBullet.HitPoint(targetTr);
    }

    public override void Update()
    {
        if (effCtrl is not { isFree: false } effect || lineRenderer == null) return;
        if (Clock.Time - startTime > lifetime)
        {
            ZAD.EffectMgr.ResetEffectGameObject(effect);
            return;
        }
        if (host.Alive() is not { } near || targetTr.Alive() is not { } far) return;
        if (lineRenderer.PositionCount != 2) lineRenderer.PositionCount = 2;
        lineRenderer.SetPosition(0, near.Position);
        lineRenderer.SetPosition(1, far.Position);
    }

    public override void Reset() => (lineRenderer, host, targetTr) = (null, null, null);
    public override void Stop() => Reset();
    public override void Clear() => Reset();
}
