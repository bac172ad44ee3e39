namespace Bannerhall.Game;

/// <summary>The combination skill is seen from below and near, before nothing but darkness.</summary>
public sealed partial class CameraHelper
{
    const int CaptainsGlow = 601;
    const float Pitch = 15, Distance = 7, Around = 50, Leeway = 2.5f, Pace = 12;

    // A little below where the camera looks otherwise.
    static readonly Vector3 fromTarget = new(0, -0.3f, 0);

    float rx, ry, distance;
    int effid;
    bool isTeamSkillCamera;
    Transform? viewed;
    (uint Mask, ClearMode Clear, Color Background) asBefore;

    public void PlayTeamSkillCamera()
    {
        if (lens.Alive() is not { } camera || csf.Alive() is not { } follower || HeroMgr.instance.captain.Alive() is not { } captain) return;
        if (!isTeamSkillCamera) asBefore = (camera.CullingMask, camera.Clear, camera.Background);
        isTeamSkillCamera = true;
        (camera.CullingMask, camera.Clear, camera.Background) = (Layers.Mask("Player", "SkillEffect"), ClearMode.Color, Color.Black);
        if (ZAD.TeamSkillMgr.curSelectSkill?.mpJson.type is >= 1 and <= 4) ZAD.EffectMgr.PlayEffect(CaptainsGlow, captain);
        effid = captain.InstanceId;

        var place = Object.Game.Objects.Find("viewPos") ?? new SceneObject("viewPos");
        // a boss is taller
        place.Transform.Position = (HeroMgr.instance.GetCameraTarger() ?? captain.Transform).Position
            + fromTarget * (CameraSmoothFollow.RoomForEnemies > 0 ? -2 : 1);
        (ry, rx, distance) = (follower.ry, follower.rx, follower.distance);
        follower.InitDamping();
        follower.ry += Around;
        (follower.rx, follower.distance, follower.isLockTarget) = (Pitch, Distance + CameraSmoothFollow.RoomForEnemies, true);
        viewed = place.Transform;
        (follower.target, follower.isDamping) = (viewed, false);
    }

    /// <summary>When the last of a wave has fallen, the squad runs on to the next while its skill still lasts.</summary>
    void RunWithSquad()
    {
        if (viewed.Alive() is not { } place || csf.Alive() is not { } follower || follower.target != place) return;
        if (HeroMgr.instance.GetCameraTarger() is not { } squad) return;
        var way = (squad.Position - place.Position) with { Y = 0 };
        var ahead = way.Length() - Leeway;
        if (ahead > 0) follower.Shift(place, way / way.Length() * MathF.Min(ahead, Pace * Object.Game.Clock.Delta));
    }

    public void BreakTeamSkillCamera() => StopTeamSkillCamera();

    public void StopTeamSkillCamera()
    {
        if (!isTeamSkillCamera) return;
        if (csf.Alive() is not { } follower || GameMgr.instance?.checkPoint?.cfg is { Camera_disMove: true })
        {
            RestoreMainCamera(null);
            return;
        }
        follower.rxError = MathF.Abs(Pitch - rx) * 0.1f;
        (follower.ry, follower.rx, follower.distance) = (ry, rx, distance);
        follower.target = HeroMgr.instance.GetCameraTarger() ?? follower.target;
        follower.isNeedRXEvent = true;
        ZEventCenter.AddEventListener(CameraSmoothFollow.RX_FIXED, RestoreMainCamera);
    }

    void RestoreMainCamera(ZEvent? ev)
    {
        ZEventCenter.RemoveEventListener(CameraSmoothFollow.RX_FIXED, RestoreMainCamera);
        ZEventCenter.DispatchEvent(new RemoveEffect(EffectMgr.REMOVE_LOOP_EFF, CaptainsGlow, effid));
        if (csf.Alive() is { } follower)
        {
            follower.isNeedRXEvent = follower.isLockTarget = false;
            follower.FindAgain();
        }
        if (lens.Alive() is { } camera) (camera.CullingMask, camera.Clear, camera.Background) = asBefore;
        isTeamSkillCamera = false;
    }
}
