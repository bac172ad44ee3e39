namespace Bannerhall.Game;

public enum EBehaviorID : byte
{
    None, Normal, Move, ForceMove, Follow, Fight, Death, FollowHero, Birth, AIMove, Dodge, FightWait, Pursuit,
    AutoFight, CheckTarget, Revive, Wander, MarshalMove, UnitState, Win, Sleep,
}

/// <summary>What a transition hands to the next behaviour: at most a point, a number and a flag.</summary>
public readonly record struct BehaviorArgs(Vector3? Point = null, float? Number = null, bool Flag = false)
{
    public static implicit operator BehaviorArgs(Vector3 point) => new(point);
    public static implicit operator BehaviorArgs(float number) => new(Number: number);
}

/// <summary>
/// One state of a unit. A unit has one object of each kind it can be in and enters it again and again, so what a
/// behaviour does not reset on entering stays from the last time.
/// </summary>
public abstract class IBehavior
{
    /// <summary>The unit while this is its behaviour; null after it has been left.</summary>
    public CombatEntity? entity;

    public bool IsPause { get; private set; }

    public abstract EBehaviorID id { get; }

    /// <summary>Whether the unit may leave this behaviour for another.</summary>
    public virtual bool CanTran2OtherBehavior(IBehavior next) => true;

    /// <summary>Most requests wait while this is so.</summary>
    public virtual bool IsLockingBehavior() => false;

    public virtual void SetParams(BehaviorArgs args) { }
    public virtual void DoEntering() { }
    public virtual void DoLeaving() { }

    /// <summary>Decides, every step.</summary>
    public virtual void Reason() { }

    /// <summary>Acts, every step, after the decision.</summary>
    public virtual void Action() { }

    public virtual void Pause() => IsPause = true;
    public virtual void Play() => IsPause = false;

    protected void Ask(EBehaviorID next, BehaviorArgs args = default) => entity?.bvrCtrl?.TranBehavior(next, args);

    protected static float Delta => RunningGame.Current.Clock.Delta;
    protected static float Now => (float)RunningGame.Current.Clock.Time;
}
