namespace Bannerhall.Game;

/// <summary>What the camera follows, for good or for a while.</summary>
public sealed partial class CameraSmoothFollow
{
    const float Arrived = 0.2f;

    Transform? lastTarget;
    Action? onFinished;
    bool isPlayMove, isChangeTarget;
    float lastChangeTime;

    /// <summary>Refused while a move for a while runs or the target is locked. The first target of a scene is looked at at once.</summary>
    public void ChangeTarget(Transform? target)
    {
        if (isPlayMove || isChangeTarget || isLockTarget) return;
        if (this.target.Alive() is null && target.Alive() is { } first)
        {
            lastTargetPos = first.Position + aim;
            away = Needed(lastTargetPos);
            Transform.Position = first.Position + OffsetForAll;
            Transform.Rotation = currentRotation;
        }
        this.target = target;
    }

    /// <summary>Follows something for some seconds, then what it followed before.</summary>
    public void ChangeTarget(Transform? target, float time, Action? onFinished)
    {
        if (!isChangeTarget) lastTarget = this.target;
        this.onFinished = onFinished;
        ChangeTarget(target);
        isChangeTarget = true;
        lastChangeTime = time;
    }

    /// <summary>Goes to something, and follows what it followed before as soon as it has arrived.</summary>
    public void PlayMove(Transform? target, Action? onFinished)
    {
        lastTarget = this.target;
        ChangeTarget(target);
        this.onFinished = onFinished;
        isPlayMove = true;
    }

    /// <summary>Whoever is shown for a while may go before that is over: the move ends with him.</summary>
    void EndMoves()
    {
        var isGone = target.Alive() is null;
        if (isPlayMove)
        {
            if (!isGone && Vector3.Distance(Transform.LocalPosition, targetPos) >= Arrived) return;
            isPlayMove = false;
        }
        else if (isChangeTarget)
        {
            if ((lastChangeTime -= deltaTime) > 0 && !isGone) return;
            (isChangeTarget, lastChangeTime) = (false, 0);
        }
        else return;
        ChangeTarget(lastTarget);
        lastTarget = null;
        var done = onFinished;
        onFinished = null;
        done?.Invoke();
    }
}
