namespace Bannerhall.Game;

/// <summary>How the end of a step is heard: by an event whose argument tells which one of a group has ended.</summary>
public sealed partial class CameraShotMgr
{
    public static readonly GameEvent<float> WAITTIME_COMPLETE = new(nameof(WAITTIME_COMPLETE));
    public const string ACTION_DONE = nameof(ACTION_DONE), SKILL_DONE = nameof(SKILL_DONE), START_ANI_COMPLETE = nameof(START_ANI_COMPLETE);

    const int Nobody = -1;

    (string Name, EventFunc<ZEvent> Heard)[]? heard;
    EventFunc<ZEvent> whenPathEnds;

    (string Name, EventFunc<ZEvent> Heard)[] Completions()
    {
        whenPathEnds = OnPathEnd;
        return
        [
            (CameraShotHelper.LINE_DONE, Ends(static step => step.id)),
            (ActorBullet.Landed, WhenShotLands()),
            (EffectMgr.EffectShown, KeepEffect),
            (CameraShotHelper.GAMESPEED_DONE, Ends(static step => step.id)),
            (CameraShotFaceMdt.CAMERASHOTJUMP_DONE, JumpAllStory),
            (ACTION_DONE, Ends(static step => step.heroOrNpcId)),
            (SKILL_DONE, Ends(static step => step.skillId)),
            (CameraShotHelper.BRIGHT_DONE, Ends(static step => step.id)),
            (WAITTIME_COMPLETE, Ends(static step => step.waitTime)),
            (PlotManager.Ended, Ends(static step => step.storyId)),
            (CameraBezier.CAMERASHOT_MOVE_COMPLETE, whenPathEnds),
            (MoveBvr.MOVE_FINISH, Ends(static step => step.heroOrNpcId)),
            (StartAniMdt.Played, _ => OnComplete(curCameraShot?.id ?? Nobody)),
        ];
    }

    void Listen()
    {
        heard ??= Completions();
        foreach (var (name, listener) in heard) ZEventCenter.AddEventListener(name, listener);
    }

    void StopListening()
    {
        foreach (var (name, listener) in heard ?? []) ZEventCenter.RemoveEventListener(name, listener);
    }

    /// <summary>Outside a group it is always the present step that has ended.</summary>
    EventFunc<ZEvent> Ends<T>(Func<CameraShotVO, T> mark) where T : struct => ev =>
    {
        if (withQueue.Count == 0) OnComplete(curCameraShot?.id ?? Nobody);
        else OnComplete(withQueue.Find(step => ev.arg is T told && mark(step).Equals(told))?.id ?? Nobody);
    };

    // Arrows fly in every fight: outside a group only a step that circles one is over when it lands.
    EventFunc<ZEvent> WhenShotLands()
    {
        var ends = Ends(static step => step.circle_TargetId);
        return ev =>
        {
            if (withQueue.Count > 0 || curCameraShot is { funType: FunType.isStartCircle }) ends(ev);
        };
    }

    // A path that has ended says so again and again: once its group knows, nobody listens until the next path.
    void OnPathEnd(ZEvent ev)
    {
        if (withQueue.Count == 0)
        {
            OnComplete(curCameraShot?.id ?? Nobody);
            return;
        }
        var ended = withQueue.FindIndex(step => ev.arg is int id && id == step.id);
        if (ended != 0) ZEventCenter.RemoveEventListener(CameraBezier.CAMERASHOT_MOVE_COMPLETE, whenPathEnds);
        OnComplete(ended < 0 ? Nobody : withQueue[ended].id);
    }

    void KeepEffect(ZEvent ev)
    {
        if (ev is { arg: int id, arg1: SceneObject shown }) effectDic.TryAdd(id, shown);
    }
}
