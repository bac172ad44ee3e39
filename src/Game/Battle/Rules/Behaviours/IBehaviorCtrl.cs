namespace Bannerhall.Game;

/// <summary>Peace lets units only stand, move, be moved and die, while a story or a camera shot holds the battle.</summary>
public enum EGamePattern { Fighting = 1, Peace }

/// <summary>
/// A unit's state machine. Everybody who wants the unit to do something else asks here; whether it happens now, later
/// or never is decided here.
/// </summary>
public abstract class IBehaviorCtrl(CombatEntity entity)
{
    static readonly PerGame<EGamePattern> pattern = new();

    protected readonly CombatEntity entity = entity;

    List<IBehavior>? behaviors = [];

    // One request waits while the present behaviour locks; a later one takes its place.
    bool IsDo;
    EBehaviorID waitingId;
    BehaviorArgs waitingArgs;

    public static EGamePattern GamePattern => pattern.Value;
    public static void ChangeGamePatern(EGamePattern value) => pattern.Value = value;

    public IBehavior? curBehavior { get; private set; }
    public EBehaviorID curBehaviorID { get; private set; }

    /// <summary>Registers what the unit can do, and lets it be born.</summary>
    public abstract void Init();

    protected void Start(params IBehavior[] set)
    {
        foreach (var behavior in set) AddBehavior(behavior);
        SetCurBehavior(EBehaviorID.Birth);
    }

    public virtual void StepBehavior()
    {
        if (curBehavior is not { } now) return;
        if (IsDo && waitingId != EBehaviorID.None && !entity.isDeath && !now.IsLockingBehavior())
        {
            ChangeBehavior(waitingId, waitingArgs);
            IsDo = false;
            return;
        }
        now.Reason();
        curBehavior?.Action();      // Reason may have changed it
    }

    /// <summary>Asks for another behaviour.</summary>
    public virtual void TranBehavior(EBehaviorID id, BehaviorArgs args = default)
    {
        if (entity.isDeath || Find(id) is not { } next || curBehavior is not { } now || !now.CanTran2OtherBehavior(next)) return;
        if (GamePattern == EGamePattern.Peace)
        {
            if (id is not (EBehaviorID.Normal or EBehaviorID.Move or EBehaviorID.ForceMove or EBehaviorID.Death)) return;
        }
        else if (!PassesLocks(id) && now.IsLockingBehavior())
        {
            (IsDo, waitingId, waitingArgs) = (true, id, args);
            return;
        }
        (IsDo, waitingId, waitingArgs) = (false, EBehaviorID.None, default);
        ChangeBehavior(id, args);
    }

    static bool PassesLocks(EBehaviorID id) =>
        id is EBehaviorID.Death or EBehaviorID.Revive or EBehaviorID.Normal or EBehaviorID.UnitState or EBehaviorID.Win;

    // Behaviours may ask for the next change while they are entered or left: the last one made is the one that stands.
    void ChangeBehavior(EBehaviorID id, BehaviorArgs args)
    {
        if (Find(id) is not { } next) return;
        EDebug.Log($"{entity.Name}               {id}");
        if (curBehavior is { } old)
        {
            old.DoLeaving();
            old.entity = null;
        }
        Enter(next, args);
    }

    /// <summary>Enters a behaviour without asking anybody.</summary>
    public virtual void SetCurBehavior(EBehaviorID id, BehaviorArgs args = default)
    {
        if (Find(id) is not { } next) return;
        curBehavior?.DoLeaving();
        Enter(next, args);
    }

    void Enter(IBehavior next, BehaviorArgs args)
    {
        curBehaviorID = next.id;
        Take(next, args);
    }

    protected void Take(IBehavior next, BehaviorArgs args)
    {
        curBehavior = next;
        next.entity = entity;
        next.SetParams(args);
        next.DoEntering();
    }

    protected IBehavior? Find(EBehaviorID id)
    {
        if (behaviors == null) return null;
        foreach (var behavior in behaviors)
            if (behavior.id == id) return behavior;
        return null;
    }

    public virtual void AddBehavior(IBehavior behavior)
    {
        if (Find(behavior.id) == null) behaviors?.Add(behavior);
    }

    public virtual void DelBehavior(EBehaviorID id) => behaviors?.RemoveAll(b => b.id == id);

    // Pausing makes some behaviours ask for another, or ends the unit: the list may go meanwhile.
    public virtual void PauseBvr()
    {
        for (var i = 0; i < behaviors?.Count; i++) behaviors[i].Pause();
    }

    public virtual void PlayBvr()
    {
        for (var i = 0; i < behaviors?.Count; i++) behaviors[i].Play();
    }

    public virtual void Clear()
    {
        behaviors = null;
        var last = curBehavior;
        curBehavior = null;
        last?.DoLeaving();
    }
}
