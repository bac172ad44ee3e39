namespace Bannerhall.Game;

/// <summary>The close-up: all is dark and slow but the one who casts.</summary>
public sealed partial class CameraHelper
{
    const float timeScale = 0.5f;

    Vector3 initOffset;
    float zoomInTime, waitTime, mZoomInTime, mZoomOutTime, zoomInDamping, zoomOutDamping, curFieldView, baseTime;
    bool bInScaler, bZoomIn;

    /// <summary>The player may have come closer than <see cref="fieldMax"/>.</summary>
    float viewBefore;

    SceneObject? closeUpTarget, shade;

    /// <summary>From the beginning of a close-up until the view is wide again.</summary>
    public bool inScaler => bInScaler;

    /// <summary>Whether somebody else's close-up has put out the light on a unit.</summary>
    public bool IsInDark(SceneObject unit) => bZoomIn && closeUpTarget != unit;

    public void Scaler(SceneObject target, float zoomInTime, float waitTime, float zoomOutTime, Vector3 zoominoffset)
    {
        if (isTeamSkillCamera || ZAD.CameraShotMgr.isCameraShotRunning || lens.Alive() is not { } camera || csf.Alive() is not { } follower) return;
        if (bZoomIn) LeaveTheDark();      // a cast during another's close-up takes it over
        zoomOutTime *= 2;
        (this.zoomInTime, mZoomInTime, this.waitTime, mZoomOutTime) = (zoomInTime, zoomInTime * 0.5f, waitTime, zoomOutTime * 0.5f);
        (zoomInDamping, zoomOutDamping) = ((fieldMax - fieldMin) / zoomInTime, (fieldMax - fieldMin) / zoomOutTime);
        GameMgr.instance?.ReActiveGameSpeedBtn(false);
        ZAD.TimeMgr.AddTimeScale(timeScale, TimeMgr.CAMERAHELPER);
        if (!bInScaler) viewBefore = MathF.Min(fieldMax, camera.FieldOfView);
        (bZoomIn, baseTime, curFieldView, camera.FieldOfView) = (true, 0, viewBefore, viewBefore);
        GoDark(target);

        var glide = Object.GetOrAdd<CameraMove>();
        if (!bInScaler) initOffset = follower.OffsetPos;      // as it looks now: it may have turned since the last one
        glide.initOffset = initOffset;
        glide.NearBy(target.Transform, zoomInTime, zoomOutTime, zoominoffset);
        bInScaler = true;
    }

    void GoDark(SceneObject target)
    {
        closeUpTarget = target;
        SetInterfaceInDark(true);
        if (effectCamera.Alive() is { } above) (above.Enabled, above.FieldOfView) = (true, lens!.FieldOfView);
        target.SetLayerBelow("CameraEffect");
        ZAD.EffectMgr.SetEffectPause(target.Id);
        ZAD.SoundMgr.SetBlackPause();
    }

    void SetInterfaceInDark(bool isDark)
    {
        if (shade.Alive() is { } sheet) sheet.Active = isDark;
        var shared = ZAD.GlobalGOMgr;
        if (shared.uiBy3dCamera.Alive() is { } own) own.Enabled = isDark;
        if (shared.uiCamera.Alive() is { } ui) ui.CullingMask = isDark ? ui.CullingMask & ~Layers.Bit("UIBY3D") : ui.CullingMask | Layers.Bit("UIBY3D");
        if (shared.maskGO.Alive() is { } mask) mask.Active = isDark;
        if (isDark && shared.uiby3d.Alive() is { Layer: not "UIBY3D" } root) root.SetLayerBelow("UIBY3D");
    }

    /// <summary>The cast is over before the close-up is.</summary>
    public void ScalerClear()
    {
        if (bZoomIn) EndZoomIn();
    }

    /// <summary>A scripted shot or a talk begins: no darkness, slowness or glide of a cast may be left in it.</summary>
    public void GiveWay()
    {
        StopTeamSkillCamera();
        if (isTeamSkillCamera) RestoreMainCamera();
        if (!bInScaler) return;
        ScalerClear();
        if (Get<CameraMove>() is { } glide) Object.Destroy(glide);
        if (csf is { } follower) follower.Enabled = true;
        (bInScaler, baseTime, curFieldView) = (false, 0, fieldMax);
        foreach (var camera in new[] { lens, effectCamera })
            if (camera.Alive() is { } seen) seen.FieldOfView = fieldMax;
    }

    void EndZoomIn()
    {
        (baseTime, curFieldView, bZoomIn) = (0, fieldMin, false);
        GameMgr.instance?.ReActiveGameSpeedBtn(true);
        ZAD.TimeMgr.DelTimeScale(0, TimeMgr.CAMERAHELPER);
        LeaveTheDark();
        Get<CameraMove>()?.FarAway();
    }

    void LeaveTheDark()
    {
        if (effectCamera.Alive() is { } above) above.Enabled = false;
        SetInterfaceInDark(false);
        closeUpTarget.Alive()?.SetLayerBelow("Player");
        closeUpTarget = null;
        ZAD.EffectMgr.SetEffectLayer("SkillEffect");
        ZAD.EffectMgr.SetEffectCancelPause();
        ZAD.SoundMgr.SetBlackCancelPause();
    }

    void UpdateScaler()
    {
        var delta = Object.Game.Clock.Delta;
        baseTime += delta;
        if (bZoomIn)
        {
            curFieldView = MathF.Max(curFieldView - zoomInDamping * delta * (2 - MathF.Min(baseTime / mZoomInTime, 1)), fieldMin);
            if (baseTime >= zoomInTime + waitTime) EndZoomIn();
        }
        else
        {
            curFieldView += zoomOutDamping * delta * (2 - MathF.Min(baseTime / mZoomOutTime, 1));
            if (curFieldView >= viewBefore) (baseTime, curFieldView, bInScaler) = (0, viewBefore, false);
        }
        if (lens.Alive() is { } camera) camera.FieldOfView = curFieldView;
        if (effectCamera.Alive() is { } above) above.FieldOfView = curFieldView;
    }
}

/// <summary>Glides the camera to a caster and back, fast at first and slower towards the end.</summary>
public sealed class CameraMove : Component
{
    Transform? target;
    float nearTime, farTime, curtime;
    Vector3 speed_near, speed_far, cameraTarget;
    bool bZoomIn;

    public Vector3 initOffset;

    public void NearBy(Transform target, float nearTime, float farTime, Vector3 zoominoffset)
    {
        Enabled = bZoomIn = true;
        (this.target, this.nearTime, this.farTime, curtime) = (target, nearTime, farTime, 0);
        cameraTarget = target.Position + initOffset + zoominoffset;
        speed_near = (cameraTarget - Transform.Position) / nearTime;
        Follow(false);
    }

    public void FarAway()
    {
        Enabled = true;
        bZoomIn = false;
        curtime = 0;
        var back = Get<CameraSmoothFollow>()?.OffsetForAll ?? initOffset;
        cameraTarget = (HeroMgr.instance.GetCameraTarger()?.Position ?? target.Alive()?.Position ?? Transform.Position - back) + back;
        speed_far = (cameraTarget - Transform.Position) / farTime;
    }

    protected override void LateUpdate()
    {
        if (CameraHelper.instance is { motionBluring: true }) return;
        var delta = Object.Game.Clock.Delta;
        curtime += delta;
        var (speed, time) = bZoomIn ? (speed_near, nearTime) : (speed_far, farTime);
        Transform.LocalPosition += speed * (delta * (2 - curtime / (time * 0.5f)));
        if (curtime < time) return;
        Transform.LocalPosition = cameraTarget;      // whatever the frames have left of the way, or gone beyond it
        if (bZoomIn)
        {
            Enabled = false;
            return;
        }
        Follow(true);
        Object.Destroy(this);
    }

    void Follow(bool isOn)
    {
        if (Get<CameraSmoothFollow>() is { } follower) follower.Enabled = isOn;
    }
}
