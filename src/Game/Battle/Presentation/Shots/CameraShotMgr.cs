namespace Bannerhall.Game;

/// <summary>Scripted camera shots; while one runs, its own units take the place of the battle's.</summary>
public sealed class CameraShotMgr
{
    public bool isCameraShotRunning;
    public bool isCameraShotSkillFit(int effid, int scrid) => false;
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
