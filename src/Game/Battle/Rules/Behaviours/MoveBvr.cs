using System.Globalization;

namespace Bannerhall.Game;

/// <summary>A behaviour on the way somewhere: a pause stops the unit, and afterwards it walks on.</summary>
public abstract class WalkingBvr : IBehavior
{
    protected Vector3 targetPos;

    /// <summary>On the level: a point a little above or below the ground is reached all the same.</summary>
    protected float DistanceLeft => (entity!.position - targetPos).Flat().Length();

    public override void SetParams(BehaviorArgs args) => targetPos = args.Point ?? targetPos;

    public override void Pause()
    {
        base.Pause();
        entity?.StopMove(true);
    }

    public override void Play()
    {
        base.Play();
        entity?.UpdateTargetPos(entity.Destination);
    }
}

/// <summary>Walks to a point.</summary>
public sealed class MoveBvr : WalkingBvr
{
    public static readonly GameEvent<int> MOVE_FINISH = new("MOVE_FINISH");
    const float UsualDistance = 0.5f;

    readonly ZEvent finished = new(MOVE_FINISH.Name);
    float distance;

    public override EBehaviorID id => EBehaviorID.Move;

    public override void SetParams(BehaviorArgs args)
    {
        base.SetParams(args);
        distance = args.Number ?? UsualDistance;
    }

    public override void DoEntering() => entity!.UpdateTargetPos(targetPos);
    public override void DoLeaving() => entity!.canMove = false;

    // Told in every step in which the unit stands there.
    public override void Reason()
    {
        if (IsPause || entity is null || DistanceLeft > distance) return;
        MOVE_FINISH.Raise(entity.id, finished);
        if (entity is FriendNpc friend) friend.RangeMovetoBehacior();
        else if (GameMgr.instance is { isBattleStart: false, isAuto: false }) Ask(EBehaviorID.Normal);
    }
}

/// <summary>The player's order to walk. It lasts until something else is asked for.</summary>
public sealed class ForceMoveBvr : WalkingBvr
{
    public override EBehaviorID id => EBehaviorID.ForceMove;

    public override void DoEntering()
    {
        if (!IsPause) entity!.UpdateTargetPos(targetPos);
    }
}

/// <summary>Walks with the squad along the level's path.</summary>
public sealed class AIMoveBvr : WalkingBvr
{
    const float Near = 0.5f;

    public override EBehaviorID id => EBehaviorID.AIMove;

    public override void SetParams(BehaviorArgs args)
    {
        base.SetParams(args);
        if (args.Point is { } point)
            EDebug.Log(string.Create(CultureInfo.InvariantCulture, $"{entity!.Name}{id}->pos({point.X:0.0}, {point.Y:0.0}, {point.Z:0.0})"));
    }

    public override void DoEntering()
    {
        entity!.IsAutoMove = true;
        entity.UpdateTargetPos(targetPos);
    }

    public override void DoLeaving() => entity!.IsAutoMove = false;

    public override void Reason()
    {
        if (IsPause || GameMgr.instance is not { isBattleStart: false, isAuto: false }) return;
        if (DistanceLeft <= Near) Ask(EBehaviorID.Normal);
    }
}

/// <summary>Gathers at a path point. Who was pushed aside on the way sets out again.</summary>
public sealed class MarshalMoveBvr : WalkingBvr
{
    public override EBehaviorID id => EBehaviorID.MarshalMove;

    public override void DoEntering()
    {
        ZEventCenter.AddEventListener(CombatEntity.FORCE_SHIFT_OVER, OnForceShiftOver);
        entity!.IsMarshalMoving = true;
        entity.UpdateTargetPos(targetPos);
    }

    public override void DoLeaving()
    {
        ZEventCenter.RemoveEventListener(CombatEntity.FORCE_SHIFT_OVER, OnForceShiftOver);
        entity!.IsMarshalMoving = false;
    }

    void OnForceShiftOver(int who)
    {
        if (who == entity?.InstanceId) entity.UpdateTargetPos(targetPos);
    }
}

/// <summary>The escort cart's way; its order is repeated now and then.</summary>
public sealed class BiaocheMoveBvr : IBehavior
{
    const float Near = 0.5f, intervalTime = 0.8f;

    Vector3 targetPos;
    float curTime;

    public override EBehaviorID id => EBehaviorID.Move;

    public override void SetParams(BehaviorArgs args) => targetPos = args.Point ?? targetPos;
    public override void DoEntering() => entity!.UpdateTargetPos(targetPos);
    public override void DoLeaving() => entity!.canMove = false;

    public override void Reason()
    {
        targetPos.Y = entity!.position.Y;
        if (Vector3.Distance(entity.position, targetPos) <= Near)
        {
            Biaoche.MOVE_TO_END.Raise();
            return;
        }
        curTime += Delta;
        if (curTime < intervalTime) return;
        entity.UpdateTargetPos(targetPos);
        curTime = 0;
    }
}
