namespace Bannerhall.Game;

/// <summary>How a unit walks, turns, stops and keeps to the ground.</summary>
public partial class CombatEntity
{
    const float UnitTurningSpeed = 10;

    static readonly PerGame<SceneObject?> markers = new();

    public readonly List<Action> OnTargetCalls = [];
    public bool IsCanMove;

    /// <summary>The marker that the unit's paths lead to.</summary>
    public SceneObject? pTarget;

    TargetMgr.AngleEntity? slot;
    float halfOfWidth;

    public Vector3 position => Transform.Position;

    /// <summary>Half the width of the body; writing takes the unscaled value.</summary>
    public float halfwidth { get => scale > 0 ? halfOfWidth * scale : halfOfWidth; set => halfOfWidth = value; }

    /// <summary>The unit's place around its attack target. Taking another one, or none, gives the old one back.</summary>
    public TargetMgr.AngleEntity? angleEntity
    {
        get => slot;
        set
        {
            if (ReferenceEquals(slot, value)) return;
            if (slot != null) (slot.IsNull, slot.self) = (false, null);
            slot = value;
        }
    }

    public bool canMove { get => CanMove; set => CanMove = value; }

    public override bool CanMove
    {
        get => base.CanMove;
        set
        {
            if (!value) angleEntity = null;
            base.CanMove = value;
        }
    }

    /// <summary>Where its path leads.</summary>
    public Vector3 Destination => pTarget.Alive()?.Transform.Position ?? position;

    void MakeMoveMarker()
    {
        var root = markers.Value.Alive() ?? (markers.Value = new SceneObject("_MTRoot"));
        pTarget = new SceneObject(Name + "_moveTarget", root) { Active = false };
        Target = pTarget.Transform;
        TurningSpeed = UnitTurningSpeed;
    }

    /// <summary>Sets out for a point.</summary>
    public void Arrive(Vector3 pos)
    {
        SetDestination(pos);
        canMove = true;
        SearchPath();
    }

    protected void SetDestination(Vector3 pos)
    {
        if (pTarget.Alive() is { } marker) marker.Transform.Position = pos;
    }

    /// <summary>Only asks for the way; the callback stays until it is removed.</summary>
    public void RequestAstarPath(Vector3 pos, Action<List<Vector3>> onPathComplete)
    {
        SetDestination(pos);
        AddPathCallback(onPathComplete);
        SearchPath();
    }

    /// <summary>Orders a walk. The kinds start it; here it is only noted down.</summary>
    public virtual void UpdateTargetPos(Vector3 targetPos, Action? onArrive = null)
    {
        if (ReplayMgr.Instance.IsRecording) ReplayMgr.Instance.AddData(this, new ReplayMove { target = targetPos, currentPoint = position });
        if (onArrive != null) OnTargetCalls.Add(onArrive);
    }

    protected override void OnTargetReached()
    {
        // What is added while they run waits for the next arrival.
        var calls = OnTargetCalls.Count > 0 ? OnTargetCalls.ToArray() : [];
        OnTargetCalls.Clear();
        foreach (var call in calls) call();
    }

    public virtual void StopMove(bool isPlayAnim)
    {
        if (ReplayMgr.Instance.IsRecording)
            ReplayMgr.Instance.AddData(this, new ReplayStopMove { isPlayAnim = isPlayAnim ? 1 : 0, rotation = Transform.Euler, currentPoint = position });
        canMove = false;
        if (isPlayAnim && fightCtrl is not { isUsingSkill: true }) characterAnim.Alive()?.Play(AniType.idle, 0, false);
    }

    public virtual void SetRunSpeed(float value)
    {
        Speed = originSpeed * value;
        characterAnim.Alive()?.SetRunSpeed(value);
    }

    /// <summary>One step along the path; each kind walks in its own way.</summary>
    public virtual void UpdateMove() { }

    /// <summary>Moves by the path agent's velocity and turns where it leads.</summary>
    protected void StepAlongPath()
    {
        var velocity = VelocityFrom(FeetPosition);
        TurnTowards(MoveDirection);
        if (velocity != Vector3.Zero) Transform.Position += velocity * Object.Game.Clock.Delta;
    }

    public virtual void FendMove()
    {
        StepAlongPath();
        UpdateYPos();
    }

    public void UpdateYPos()
    {
        var at = position;
        Transform.Position = at with { Y = Util.GetYPos(at) };
    }

    /// <summary>Turns about the upright axis only.</summary>
    public void LookAt(Vector3 pos)
    {
        var way = (pos - position).Flat();
        if (way.Normalized() != Vector3.Zero) Transform.Rotation = Maths.LookRotation(way);
    }

    public void LookAtTarget(Vector3 targetPos)
    {
        SetDestination(targetPos);
        LookAt(targetPos);
    }

    /// <summary>A random point of the unit's footprint, laid around a place.</summary>
    public Vector3 GetAreaPoint(Vector3 pos)
    {
        var half = (Object.Get<BoxCollider>()?.Bounds.Size ?? Vector3.Zero) / 2;
        var random = Object.Game.Random;
        return new Vector3(random.Range(pos.X - half.X, pos.X + half.X), pos.Y, random.Range(pos.Z - half.Z, pos.Z + half.Z));
    }
}
