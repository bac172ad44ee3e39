namespace Bannerhall.Game;

/// <summary>
/// Keeps the battle camera behind what it follows, gliding after it. It plays the stage's opening move and comes closer
/// while a wave fights.
/// </summary>
/// <remarks>
/// It glides in two ways. Usually (<see cref="isDamping"/>) it aims at what it follows at once, and only its place lags behind: GlideAfter.
/// While it looks at a team skill, aim, angle and distance glide each by itself: GlideAll.
/// </remarks>
public sealed partial class CameraSmoothFollow : Component
{
    public static readonly GameEvent RX_FIXED = new("Camera_RX_FIXED");

    const float RoomForBoss = 3.5f, OutOfSight = 4;

    static readonly Vector3 withoutOpening = new(48.41695f, 18.58528f, 44.16574f);

    /// <summary>It looks at chests, not at feet.</summary>
    static readonly Vector3 aim = new(0, 1, 0);

    CSCheckPointUnit? chapter;
    float distance_in = 10, distance_out = 10, rx_in = 35, rx_out = 35, alternateTime = 1, alternateTimer = 1;
    float posDamping = 0.8f, lastDistance, deltaTime;
    bool isStart = true, ifMoveOnStatrBattle, wasElsewhere, isToFind, isWalking;
    Vector3 lastTargetPos, targetPos, followedAt;
    Quaternion currentRotation;

    /// <summary>The camera's own animation, in stages that have one.</summary>
    public Animator? mAnimator;

    /// <summary>Whether it moves the camera; camera shots switch it off.</summary>
    public bool IsOpeningMoveUpdate = true;

    public bool isDamping = true;
    public bool isLockTarget;

    /// <summary>Raise an event once the pitch is nearly <see cref="rx"/> again.</summary>
    public bool isNeedRXEvent;
    public float rxError;

    /// <summary>Pitch, yaw and roll in degrees.</summary>
    public float rx = 35, ry = -176, rz;
    public float distance = 10;

    /// <summary>Where the camera was before this frame's move, and how it was turned.</summary>
    public Vector3 lastPos;
    public Quaternion lastRotation;

    public Transform? target { get; set; }

    /// <summary>From what it follows to the camera.</summary>
    public Vector3 OffsetPos => aim - Ahead(currentRotation) * distance;

    /// <summary>The same where it keeps everybody in the picture, as it last did.</summary>
    public Vector3 OffsetForAll => OffsetPos + currentRotation.Rotate(away);

    static Vector3 Ahead(Quaternion rotation) => rotation.Rotate(Vector3.UnitZ);

    protected override void OnCreated()
    {
        ZEventCenter.AddEventListener(SceneMgr.SCENE_LOAD_OK, OpeningMove);
        chapter = ZAD.CSGameDataMgr.levelData.checkpointUnit;
        if (chapter?.cfg is { } row) Frame(row);
        lastDistance = distance;
        currentRotation = lastRotation = Maths.Euler(rx, ry, rz);
    }

    void Frame(checkpointCfg row)
    {
        (distance, rx, ry, posDamping) = (row.Camera_distance, row.Camera_rx, row.Camera_ry, row.Camera_posDamping);
        if (row.camera_if_move == 1)
        {
            (distance_in, distance_out, rx_in, rx_out) = (row.Camera_distance, row.Camera_distance_outattack, row.Camera_rx, row.Camera_rx__outattack);
            (alternateTime, distance, rx) = (row.Camera_alternate_time, distance_out, rx_out);
            ZEventCenter.AddEventListener(GameMgr.BATTLE_START, ComeCloser);
            ZEventCenter.AddEventListener(GameMgr.BATTLE_ENDED, GoBack);
        }
        if (row.Camera_disMove) Enabled = false;
        if (row.Camera_time < 1) (Transform.Position, isToFind) = (withoutOpening, true);
        else isStart = false;
    }

    protected override void OnDestroyed()
    {
        ZEventCenter.RemoveEventListener(SceneMgr.SCENE_LOAD_OK, OpeningMove);
        ZEventCenter.RemoveEventListener(GameMgr.BATTLE_START, ComeCloser);
        ZEventCenter.RemoveEventListener(GameMgr.BATTLE_ENDED, GoBack);
    }

    void OpeningMove()
    {
        ZEventCenter.RemoveEventListener(SceneMgr.SCENE_LOAD_OK, OpeningMove);
        if (chapter?.cfg is not { } row) return;
        if (row.isCameraAnimation)
        {
            if (mAnimator.Alive() is { } own) own.Enabled = true;
            return;
        }
        if (row.Camera_time < 1) return;
        ObjectTweens.RotateTo(Object, new Vector3(rx, ry, Transform.Euler.Z), row.Camera_time);
        // A stage that names no end leaves the camera where it found the squad.
        if (row.Camera_end != "") ObjectTweens.MoveTo(Object, Util.FormatVector3ByStr(row.Camera_end), row.Camera_time);
        BehaviourUtil.DelayCall(row.Camera_time, () => isStart = true);
    }

    void ComeCloser() => Switch(rx_in, distance_in * Nearest);

    /// <summary>How much further away it has to keep so that a boss fits into the picture.</summary>
    public static float RoomForEnemies => NpcMgr.instance.GetCurRoundMonster().Exists(static unit => unit.IsAnyBoss) ? RoomForBoss : 0;

    void GoBack(int ended, int? waves)
    {
        if (waves != null && waves != ended + 1) Switch(rx_out, distance_out);
    }

    void Switch(float pitch, float away)
    {
        ifMoveOnStatrBattle = true;
        (alternateTimer, rx, distance) = (alternateTime, pitch, away);
    }

    /// <summary>Starts the gliding of aim, angle and distance from where they are.</summary>
    public void InitDamping() =>
        (lastRotation, lastTargetPos, lastDistance) = (currentRotation, target.Alive() is { } followed ? followed.Position + aim : lastTargetPos, distance);

    /// <summary>Keeps everybody in the picture again, after a skill has led it elsewhere.</summary>
    public void FindAgain() => (isDamping, isToFind) = (true, true);

    protected override void LateUpdate()
    {
        wasElsewhere |= !IsOpeningMoveUpdate;
        if (!IsOpeningMoveUpdate || !isStart || ShakeCamera.isshake) return;
        deltaTime = Object.Game.Clock.Delta;
        if (target.Alive() is not { } followed)
        {
            EndMoves();
            return;
        }
        currentRotation = Maths.Euler(rx, isDamping ? ry + TurnAside() : ry, rz);
        if (isDamping) GlideAfter(followed);
        else GlideAll(followed);

        if (isNeedRXEvent && MathF.Abs(Maths.DeltaAngle(Transform.Euler.X, rx)) < rxError) RX_FIXED.Raise();
        EndMoves();
    }

    void GlideAfter(Transform followed)
    {
        lastPos = Transform.LocalPosition + RunAlong(followed);
        var away = StepAway(followed.Position + aim);
        targetPos = followed.Position + OffsetForAll;
        Transform.LocalPosition = targetPos;
        Transform.LookAt(followed.Position + aim + currentRotation.Rotate(away with { Z = 0 }));
        lastRotation = Transform.Rotation;
        // The squad has marched on while a shot showed something else: it is seen at once, not after a flight across the field.
        if (isToFind || wasElsewhere && Vector3.Distance(lastPos, targetPos) > OutOfSight) lastPos = targetPos;
        wasElsewhere = isToFind = false;
        var rate = ifMoveOnStatrBattle ? alternateTime : posDamping;
        if (ifMoveOnStatrBattle && (alternateTimer -= deltaTime) <= 0) ifMoveOnStatrBattle = false;
        Transform.LocalPosition = Maths.Lerp(lastPos, targetPos, rate * deltaTime);
    }

    /// <summary>Between fights the camera runs with the squad instead of falling behind.</summary>
    Vector3 RunAlong(Transform followed)
    {
        var way = followed.Position - followedAt;
        followedAt = followed.Position;
        isWalking = way != Vector3.Zero;
        return HeroMgr.instance.captain.Alive() is { IsAutoMove: true } && way.Length() < 1 ? way : Vector3.Zero;
    }

    void GlideAll(Transform followed)
    {
        var share = posDamping * deltaTime;
        currentRotation = lastRotation = Maths.Lerp(lastRotation, currentRotation, share);
        lastTargetPos = Maths.Lerp(lastTargetPos, followed.Position + aim, share);
        lastDistance = Maths.Lerp(lastDistance, distance, share);
        targetPos = lastTargetPos - Ahead(currentRotation) * lastDistance;
        var isFirst = lastPos.LengthSquared() < 1e-10f;
        lastPos = isFirst ? targetPos : Transform.LocalPosition;
        Transform.LocalPosition = targetPos;
        Transform.LookAt(lastTargetPos);
    }
}
