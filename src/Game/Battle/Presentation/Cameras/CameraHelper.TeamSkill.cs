namespace Bannerhall.Game;

/// <summary>The combination skill is seen from below and near, before nothing but darkness.</summary>
public sealed partial class CameraHelper
{
    const int CaptainsGlow = 601;
    const float Pitch = 15, Distance = 7, Around = 50, BossWidth = 2.2f;

    // A little below where the camera looks otherwise.
    static readonly Vector3 fromTarget = new(0, -0.3f, 0);

    float rx, ry, distance;
    int effid;
    Transform? viewed;
    (uint Mask, ClearMode Clear, Color Background) asBefore;

    /// <summary>From the cast until the camera has turned back.</summary>
    public bool isTeamSkillCamera { get; private set; }

    public void PlayTeamSkillCamera()
    {
        if (lens.Alive() is not { } camera || csf.Alive() is not { } follower || HeroMgr.instance.captain.Alive() is not { } captain) return;
        if (!isTeamSkillCamera) asBefore = (camera.CullingMask, camera.Clear, camera.Background);
        isTeamSkillCamera = true;
        (camera.CullingMask, camera.Clear, camera.Background) = (Layers.Mask("Player", "SkillEffect"), ClearMode.Color, Color.Black);
        if (ZAD.TeamSkillMgr.curSelectSkill?.mpJson.type is >= 1 and <= 4) ZAD.EffectMgr.PlayEffect(CaptainsGlow, captain);
        effid = captain.InstanceId;

        var place = Object.Game.Objects.Find("viewPos") ?? new SceneObject("viewPos");
        viewed = place.Transform;
        KeepSquadInView();
        (ry, rx, distance) = (follower.ry, follower.rx, follower.distance);
        follower.InitDamping();
        follower.ry += FreeSide(follower.ry);
        (follower.rx, follower.distance, follower.isLockTarget) = (Pitch, Distance + CameraSmoothFollow.RoomForEnemies, true);
        (follower.target, follower.isDamping) = (place.Transform, false);
    }

    /// <summary>It may be cast on the way to the next wave, and heroes run to whom they can't reach.</summary>
    void KeepSquadInView()
    {
        if (viewed.Alive() is { } place && HeroMgr.instance.GetCameraTarger() is { } squad)
            place.Position = squad.Position + fromTarget * (CameraSmoothFollow.RoomForEnemies > 0 ? -2 : 1);      // a boss is taller
    }

    /// <summary>To which side it turns: no boss may stand between it and the squad.</summary>
    float FreeSide(float from)
    {
        return HidesSquad(Around) && !HidesSquad(-Around) ? -Around : Around;

        bool HidesSquad(float turn)
        {
            var toCamera = Maths.Euler(0, from + turn, 0).Rotate(-Vector3.UnitZ);
            foreach (var enemy in NpcMgr.instance.GetAllMonsters())
            {
                if (!enemy.IsAnyBoss) continue;
                var way = (enemy.position - viewed!.Position).Flat();
                var ahead = Vector3.Dot(way, toCamera);
                if (ahead > 0 && ahead < Distance + CameraSmoothFollow.RoomForEnemies && (way - toCamera * ahead).Length() < BossWidth) return true;
            }
            return false;
        }
    }

    public void BreakTeamSkillCamera() => StopTeamSkillCamera();

    public void StopTeamSkillCamera()
    {
        if (!isTeamSkillCamera) return;
        if (csf.Alive() is not { } follower || GameMgr.instance?.checkPoint?.cfg is { Camera_disMove: true })
        {
            RestoreMainCamera();
            return;
        }
        follower.rxError = MathF.Abs(Pitch - rx) * 0.1f;
        (follower.ry, follower.rx, follower.distance) = (ry, rx, distance);
        follower.target = HeroMgr.instance.GetCameraTarger() ?? follower.target;
        follower.isNeedRXEvent = true;
        ZEventCenter.AddEventListener(CameraSmoothFollow.RX_FIXED, RestoreMainCamera);
    }

    void RestoreMainCamera()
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
