namespace Bannerhall.Game;

/// <summary>A unit that was hit slides to a place. It arrives after about half of the time that its way would take.</summary>
public abstract class UnitStatePushed : UnitStateSlide
{
    const float LeastDistance = 0.1f;

    protected abstract string ArrivalMessage { get; }
    protected abstract void Mark(bool isMoved);

    public override void SetParams(object[] args)
    {
        (doTime, aniName, targetPos, doDelayTime) = ((float)args[0], (string)args[1], (Vector3)args[3], (float)args[4]);
    }

    protected override void Begin()
    {
        if (aniName != "") entity.characterAnim.Alive()?.Play(aniName, 0, false);
        Mark(true);
        var distance = Vector3.Distance(entity.position, targetPos);
        speed = (distance == 0 ? LeastDistance : distance) / doTime;
        Slide(targetPos);
    }

    protected override void OnStart() => EDebug.Log($"开始击退......{targetPos}   击退速度:{speed}");

    public override void Update(float deltatime)
    {
        base.Update(deltatime);
        if (!IsMoving(deltatime)) return;
        if (maxtime >= doTime) Arrive(ArrivalMessage);
        else StepMotion();
    }

    public override void LeaveState()
    {
        base.LeaveState();
        Mark(false);
    }
}

/// <summary>Knocked back.</summary>
public sealed class UnitStateFend : UnitStatePushed
{
    public override UnitStateID type => UnitStateID.Fend;
    protected override string ArrivalMessage => "击退到达目的地:";
    protected override void Mark(bool isMoved) => entity.isFend = isMoved;
}

/// <summary>Dragged.</summary>
public sealed class UnitStateRepel : UnitStatePushed
{
    public override UnitStateID type => UnitStateID.Repel;
    protected override string ArrivalMessage => "拖拽到达目的地:";
    protected override void Mark(bool isMoved) => entity.isRepel = isMoved;
}

/// <summary>The caster charges straight ahead.</summary>
public sealed class UnitStateMovement : UnitStateSlide
{
    float distance;

    public override UnitStateID type => UnitStateID.Movement;

    public override void SetParams(object[] args)
    {
        (doTime, distance, doDelayTime) = ((float)args[0], (float)args[2], (float)args[3]);
        speed = doTime > 0 ? distance / doTime : 0;
    }

    protected override void Begin()
    {
        entity.isMovement = true;
        Slide(entity.position + entity.Transform.Forward * distance);
    }

    protected override void OnStart()
    {
        entity.canMove = false;
        EDebug.Log($"开始冲锋......{targetPos}   击退速度:{speed}");
    }

    public override void Update(float deltatime)
    {
        if (!IsMoving(deltatime)) return;
        if (maxtime >= doTime) Arrive("冲锋到达目的地:");
        else StepMotion();
    }

    public override void LeaveState()
    {
        base.LeaveState();
        entity.isMovement = false;
        // Where the player has sent him meanwhile is forgotten: he fights on, instead of standing there.
        if (entity is Hero { isDeath: false, canMove: false, bvrCtrl.curBehaviorID: EBehaviorID.ForceMove } && GameMgr.instance is { isBattleStart: true })
            entity.bvrCtrl.TranBehavior(EBehaviorID.Fight);
        else if (IsInsideTarget) entity.bvrCtrl?.TranBehavior(EBehaviorID.Follow, new(Number: entity.atkRange, Flag: true));      // steps out again
    }

    /// <summary>Some giants are wider than the way of a charge.</summary>
    bool IsInsideTarget => GameMgr.instance is { isBattleStart: true } && entity is { isDeath: false, CurrentTarget: { isDeath: false } target }
        && Vector3.Distance(entity.position, target.position) < target.halfwidth;
}

/// <summary>Thrown into the air, and down to where it stood.</summary>
public sealed class UnitStateKnockingUp : UnitStateSteps
{
    float hight;
    bool isFalling;

    public override UnitStateID type => UnitStateID.KnockingUp;

    public override void SetParams(object[] args)
    {
        (doTime, aniName, hight, doDelayTime) = ((float)args[0], (string)args[1], (float)args[3], (float)args[4]);
        speed = doTime > 0 ? 2 * hight / doTime : 0;
    }

    protected override void Begin()
    {
        entity.bvrCtrl?.TranBehavior(EBehaviorID.UnitState);
        entity.forceShift = entity.isKnockingUp = true;
        entity.characterAnim.Alive()?.Play(aniName != "" ? aniName : nameof(AniType.dump), 0, false);
        targetPos = entity.position + new Vector3(0, hight, 0);
        avgtime = doTime * 0.5f / Steps;
        speed /= Steps;
        isInitPath = true;
        EDebug.Log($"开始击飞......{targetPos}   击退速度:{speed}    ");
    }

    public override void Update(float deltatime)
    {
        if (!IsMoving(deltatime)) return;
        if (maxtime < (isFalling ? doTime : doTime * 0.5f))
        {
            StepMotion();
            return;
        }
        mTime = 0;
        entity.Transform.Position = targetPos;
        if (!isFalling)
        {
            isFalling = true;
            targetPos.Y -= hight;
            return;
        }
        isInitPath = false;
        EDebug.Log($"击飞到达目的地:{targetPos}   执行Fight");
        Finish();
    }

    public override void LeaveState()
    {
        base.LeaveState();
        entity.isKnockingUp = false;
    }
}

/// <summary>The caster is suddenly next to its target.</summary>
public sealed class UnitStateFlash : UnitStateBase
{
    Transform target = null!;
    Vector3 targetPos;
    float distance;

    public override UnitStateID type => UnitStateID.Flash;

    public override void SetParams(object[] args)
    {
        (doTime, target, distance, doDelayTime) = ((float)args[0], (Transform)args[1], (float)args[2], (float)args[3]);
        targetPos = target.Position;
    }

    protected override void Begin()
    {
        entity.forceShift = entity.isMovement = true;
        targetPos += target.Forward * distance;
        entity.RequestAstarPath(targetPos, OnPathComplete);
    }

    void OnPathComplete(List<Vector3> path)
    {
        entity.RemovePathCallback(OnPathComplete);
        if (!IsUnitAlive) return;
        entity.Transform.Position = Util.GetPhysicsPos(path.Count > 0 ? path[^1] : entity.position);
        Finish();
    }

    public override void Update(float deltatime) { }

    public override void LeaveState()
    {
        entity.RemovePathCallback(OnPathComplete);
        base.LeaveState();
        entity.isMovement = false;
        if (target.Alive() is { } there) entity.LookAt(there.Position);
    }
}
