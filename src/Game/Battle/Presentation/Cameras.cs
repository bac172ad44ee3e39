namespace Bannerhall.Game;

/// <summary>Keeps the main camera on what it follows.</summary>
public class CameraSmoothFollow : Component
{
    public Transform? target { get; private set; }
    public void ChangeTarget(Transform? to) => target = to;
}

/// <summary>Close-ups, shakes and blurs of the battle camera.</summary>
public class CameraHelper : Component
{
    static readonly PerGame<CameraHelper?> current = new();
    public static CameraHelper? instance => current.Value.Alive();

    public CameraSmoothFollow? csf => Get<CameraSmoothFollow>();

    protected override void OnCreated() => current.Value = this;

    public void Scaler(SceneObject target, float zoomIn, float wait, float zoomOut, Vector3 offset) { }
    public void ScalerClear() { }
    public void ScreenShake(int fps, float time, float delta) { }
    public void MotionBlur(Transform target) { }
    public void MoveCamera(int isHero, int unitId, int isMove, float time, int actionId) { }
    public void PlayTeamSkillCamera() { }
    public void StopTeamSkillCamera() { }
    public void BreakTeamSkillCamera() { }
}

public static class ShakeCamera
{
    public static void StartShake(float strength, float time) { }
}

/// <summary>Scripted camera shots; while one runs, its own units take the place of the battle's.</summary>
public sealed class CameraShotMgr
{
    public bool isCameraShotRunning;
}

/// <summary>The entrance of a boss.</summary>
public class BossAnimationMgr : Component
{
    public bool IsPlaying => false;
    public void Init(int aniId) { }
}

/// <summary>A camera flight after a win.</summary>
public class CameraAnimationMgr : Component
{
    public bool IsPlaying => false;
    public void Play() { }
    public void Stop() { }
}

/// <summary>Lets the player drag the battle camera.</summary>
public class CameraMouseMove_PVP : Component
{
    public bool CanMoveCamera;
    public void Init(string cameraLimit) => CanMoveCamera = true;
}
