namespace Bannerhall.Game;

/// <summary>
/// Close-ups of casts, the camera of the combination skill, and moves that stories ask for. One in each battle, on the
/// main camera beside the one that follows.
/// </summary>
public sealed partial class CameraHelper : Component
{
    public static readonly GameEvent<int> MOVE_COMPLETE = new("Camera_MOVE_COMPLETE");
    public static readonly GameEvent CHANGE_TARGET_COMPLETE = new("CHANGE_TARGET_COMPLETE");

    static readonly PerGame<CameraHelper?> current = new();
    public static CameraHelper? instance => current.Value.Alive();

    Camera? lens, effectCamera;
    CameraSmoothFollow? follower;
    ScreenShake? ss;

    /// <summary>The camera that follows. Asked for before the first frame, too.</summary>
    public CameraSmoothFollow? csf => follower.Alive() ?? (follower = Get<CameraSmoothFollow>());

    /// <summary>The view in degrees, as it is and at the height of a close-up.</summary>
    public float fieldMax { get; private set; }
    public const float fieldMin = 30;

    protected override void OnCreated() => current.Value = this;

    protected override void OnStart()
    {
        lens = Get<Camera>() ?? Camera.Main;
        fieldMax = lens?.FieldOfView ?? 60;
        effectCamera = Object.FindDeep("EffectCamera")?.Get<Camera>();
        var unseen = Layers.Bit("heroRt");
        if (lens.Alive() is { } main) main.CullingMask &= ~unseen;
        if (effectCamera.Alive() is { } above)
        {
            above.CullingMask &= ~unseen;
            above.Enabled = false;
            shade = CloseUpShade.Hang(above);
        }
        GesturesMgr.instance?.SetZoomAmount(0, fieldMax - fieldMin);
    }

    protected override void Update()
    {
        if (bInScaler) UpdateScaler();
        if (isTeamSkillCamera) KeepSquadInView();
    }

    protected override void OnDestroyed()
    {
        ZEventCenter.RemoveEventListener(CameraSmoothFollow.RX_FIXED, RestoreMainCamera);
        ZAD.TimeMgr.DelTimeScale(0, TimeMgr.CAMERAHELPER);
        if (ReferenceEquals(current.Value, this)) current.Value = null;
    }

    public void ScreenShake(float fps, float shakeTime)
    {
        if (lens.Alive() is { } camera) (ss ??= Object.GetOrAdd<ScreenShake>()).StartShake(fps, shakeTime, camera);
    }

    /// <param name="shakeDelta">How far the picture jumps at most, as a share of the screen.</param>
    public void ScreenShake(float fps, float shakeTime, float shakeDelta)
    {
        if (lens.Alive() is { } camera) (ss ??= Object.GetOrAdd<ScreenShake>()).StartShake(fps, shakeTime, camera, shakeDelta);
    }

    /// <summary>A boss dies: slowly, and the camera goes there.</summary>
    public void MotionBlur(Transform target)
    {
        if (isTeamSkillCamera || lens.Alive() is not { } camera || csf is not { } follower) return;
        motionBluring = true;
        follower.Enabled = false;
        var blur = Object.GetOrAdd<TargetMotionBlur>();
        blur.Init(target, camera, 8, 20, 10);
        blur.fnFinish = () =>
        {
            if (follower.Alive() is { } again) again.Enabled = true;
            motionBluring = false;
        };
    }

    /// <summary>The glide of a close-up stands still meanwhile.</summary>
    public bool motionBluring { get; private set; }
}
