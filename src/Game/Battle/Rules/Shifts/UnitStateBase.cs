namespace Bannerhall.Game;

public enum UnitStateID : byte { Fend = 1, Stun, ReduceAtkSpeed, KnockingUp, KnockingDown, Movement, Falme, Immune, NotSelected, PartHide, Flash, Repel }

/// <summary>
/// Something that moves a unit by force for a while. The unit keeps its states, steps them every frame and lets go of
/// one when it says that it is finished.
/// </summary>
public abstract class UnitStateBase
{
    public CombatEntity entity = null!;

    /// <summary>Seconds it lasts.</summary>
    protected float doTime = 1;

    /// <summary>Seconds until it begins.</summary>
    protected float doDelayTime;

    protected string aniName = "";
    protected bool isMoveEnd;

    public abstract UnitStateID type { get; }

    /// <summary>Takes time, kind of movement and delay, in the order in which the skill's row has them.</summary>
    public abstract void SetParams(object[] args);

    public virtual bool CanEnterOtherState(UnitStateBase state) => true;
    public virtual bool NeedRemoveOtherState(UnitStateBase state) => false;

    public virtual void EnterState()
    {
        if (doDelayTime > 0) BehaviourUtil.DelayCall(doDelayTime, BeginIfAlive);
        else BeginIfAlive();
    }

    void BeginIfAlive()
    {
        if (IsUnitAlive) Begin();
    }

    protected bool IsUnitAlive => entity.Alive() is { isDeath: false };

    protected abstract void Begin();

    public virtual void LeaveState()
    {
        entity.forceShift = false;
        // The wave may have fallen to this very charge: he follows the squad now, instead of going where the charge led.
        if (IsMarching && entity is Hero { isDeath: false } hero && GameMgr.instance is { isBattleEnd: false }) HeroMgr.instance.Rejoin(hero);
    }

    /// <summary>The squad is on its way to the next wave, and the unit with it.</summary>
    protected bool IsMarching => entity is Hero { IsAutoMove: true } && GameMgr.instance is { isBattleStart: false };

    public virtual void Update(float deltatime) => doTime -= deltatime;
    public virtual bool IsFinished() => isMoveEnd;

    protected void Finish()
    {
        isMoveEnd = true;
        entity.bvrCtrl?.TranBehavior(EBehaviorID.UnitState, 0f);
    }
}

/// <summary>A movement in small steps, each closing the same share of what is left of the way.</summary>
public abstract class UnitStateSteps : UnitStateBase
{
    protected const int Steps = 30;

    protected Vector3 targetPos;

    /// <summary>Metres a second at first; the share of one step once the unit moves.</summary>
    protected float speed;

    protected float avgtime, mTime, maxtime;
    protected bool isInitPath;

    /// <summary>Counts the time; false while there is nothing to move.</summary>
    protected bool IsMoving(float delta)
    {
        if (!isInitPath || !IsUnitAlive) return false;
        mTime += delta;
        maxtime += delta;
        return true;
    }

    protected void StepMotion()
    {
        if (mTime < avgtime) return;
        mTime = 0;
        entity.Transform.Position = Maths.Lerp(entity.position, targetPos, speed);
    }
}

/// <summary>A movement along the ground, as far as a path leads.</summary>
public abstract class UnitStateSlide : UnitStateSteps
{
    const float UsualRadius = 0.2f;

    protected void Slide(Vector3 to)
    {
        entity.forceShift = true;
        targetPos = to;
        entity.RequestAstarPath(to, OnPathComplete);
    }

    void OnPathComplete(List<Vector3> path)
    {
        entity.RemovePathCallback(OnPathComplete);
        if (!IsUnitAlive || isMoveEnd) return;
        if (IsMarching)
        {
            Finish();      // this is the way to the next wave: nobody slides along that
            return;
        }
        var from = entity.position;
        var way = (path.Count > 0 ? path[^1] : from) - from;
        var distance = way.Length();
        var radius = entity.Radius > 0 ? entity.Radius : UsualRadius;
        targetPos = Util.GetPhysicsPos(from + way.Normalized() * MathF.Max(distance - radius, 0));
        doTime = speed > 0 ? distance / speed : 0;
        avgtime = doTime / Steps;
        speed /= Steps;
        isInitPath = true;
        OnStart();
    }

    protected abstract void OnStart();

    protected void Arrive(string message)
    {
        EDebug.Log($"{message}{targetPos}   执行Fight");
        entity.Transform.Position = Util.GetPhysicsPos(targetPos);
        isInitPath = false;
        Finish();
    }

    public override void LeaveState()
    {
        entity.RemovePathCallback(OnPathComplete);
        base.LeaveState();
    }
}
