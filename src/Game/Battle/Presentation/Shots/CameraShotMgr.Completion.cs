namespace Bannerhall.Game;

/// <summary>How the end of a step is heard: by an event whose argument tells which one of a group has ended.</summary>
public sealed partial class CameraShotMgr
{
    public static readonly GameEvent<float> WAITTIME_COMPLETE = new(nameof(WAITTIME_COMPLETE));
    public static readonly GameEvent<int> ACTION_DONE = new(nameof(ACTION_DONE)), SKILL_DONE = new(nameof(SKILL_DONE));
    public const string START_ANI_COMPLETE = nameof(START_ANI_COMPLETE);

    const int Nobody = -1;

    readonly EventListeners ends = new();

    void Listen()
    {
        StopListening();      // a shot that was cut short may not have ended
        ends.Add(CameraShotHelper.LINE_DONE, Ends<int>(static step => step.id));
        ends.Add(ActorBullet.Landed, WhenShotLands());
        ends.Add(EffectMgr.EffectShown, KeepEffect);
        ends.Add(CameraShotHelper.GAMESPEED_DONE, Ends<int>(static step => step.id));
        ends.Add(CameraShotFaceMdt.CAMERASHOTJUMP_DONE, JumpAllStory);
        ends.Add(ACTION_DONE, Ends<int>(static step => step.heroOrNpcId));
        ends.Add(SKILL_DONE, Ends<int>(static step => step.skillId));
        ends.Add(CameraShotHelper.BRIGHT_DONE, Ends<int>(static step => step.id));
        ends.Add(WAITTIME_COMPLETE, Ends<float>(static step => step.waitTime));
        ends.Add(PlotManager.Ended, Ends<int?>(static step => step.storyId));
        ends.Add(MoveBvr.MOVE_FINISH, Ends<int>(static step => step.heroOrNpcId));
        ends.Add(StartAniMdt.Played, () => OnComplete(curCameraShot?.id ?? Nobody));
        ZEventCenter.AddEventListener(CameraBezier.CAMERASHOT_MOVE_COMPLETE, OnPathEnd);
    }

    void StopListening()
    {
        ends.Clear();
        ZEventCenter.RemoveEventListener(CameraBezier.CAMERASHOT_MOVE_COMPLETE, OnPathEnd);
    }

    /// <summary>Outside a group it is always the present step that has ended.</summary>
    Action<T> Ends<T>(Func<CameraShotVO, T> mark) => told =>
    {
        if (withQueue.Count == 0) OnComplete(curCameraShot?.id ?? Nobody);
        else OnComplete(withQueue.Find(step => Equals(mark(step), told))?.id ?? Nobody);
    };

    // Arrows fly in every fight: outside a group only a step that circles one is over when it lands.
    Action<int> WhenShotLands()
    {
        var end = Ends<int>(static step => step.circle_TargetId);
        return effect =>
        {
            if (withQueue.Count > 0 || curCameraShot is { funType: FunType.isStartCircle }) end(effect);
        };
    }

    // A path that has ended says so again and again: once its group knows, nobody listens until the next path.
    void OnPathEnd(int id)
    {
        if (withQueue.Count == 0)
        {
            OnComplete(curCameraShot?.id ?? Nobody);
            return;
        }
        var ended = withQueue.FindIndex(step => step.id == id);
        if (ended != 0) ZEventCenter.RemoveEventListener(CameraBezier.CAMERASHOT_MOVE_COMPLETE, OnPathEnd);
        OnComplete(ended < 0 ? Nobody : withQueue[ended].id);
    }

    void KeepEffect(int id, SceneObject? shown)
    {
        if (shown != null) effectDic.TryAdd(id, shown);
    }
}
