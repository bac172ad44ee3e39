namespace Bannerhall.Game;

/// <summary>A camera of the scene, and whether it was on.</summary>
public sealed class BAMCameras(Camera camera)
{
    public readonly Camera camera = camera;
    public readonly bool initEnable = camera.Enabled;
}

/// <summary>The flight of a camera with its own animation, after a stage has been won.</summary>
public sealed class CameraAnimationMgr : Component
{
    public const string PATH = "Misc/patrolCamera/", CAMERA_PATROL_PLAY_START = nameof(CAMERA_PATROL_PLAY_START), CAMERA_PATROL_PLAY_END = nameof(CAMERA_PATROL_PLAY_END);

    readonly List<BAMCameras> cameraList = [];
    SceneObject? host, objAnimator;

    public bool IsPlaying { get; private set; }

    public void OnAwake(SceneObject go, string aniName)
    {
        host = go;
        go.Name = "CameraAniamtionMgr";
        foreach (var camera in Camera.All) cameraList.Add(new BAMCameras(camera));
        objAnimator = UnitTemplates.FindAny(PATH + aniName)?.Instantiate();
        IsPlaying = false;
        if (objAnimator.Alive() is not { } flying) return;
        flying.Transform.ChangeParent(go.Transform, true);
        flying.Name = "Camera";
        flying.Active = false;
    }

    public void Play() => Switch(isFlying: true);
    public void Stop() => Switch(isFlying: false);

    void Switch(bool isFlying)
    {
        foreach (var known in cameraList)
            if (known.camera.Alive() is { } camera) camera.Enabled = !isFlying && known.initEnable;
        if (objAnimator.Alive() is { } flying) flying.Active = isFlying;
        IsPlaying = isFlying;
    }

    protected override void OnDestroyed()
    {
        host.Alive()?.Destroy();
        (host, objAnimator) = (null, null);
        cameraList.Clear();
    }
}

/// <summary>Stands on such a camera; its clip says when it is over.</summary>
public sealed class CameraAnimation : Component
{
    protected override void OnEnable()
    {
        if (Get<ClipPlayer>() is { } player) player.Reached += Hear;
    }

    protected override void OnDisable()
    {
        if (Get<ClipPlayer>() is { } player) player.Reached -= Hear;
    }

    void Hear(string moment)
    {
        if (moment == nameof(PlayAnimationEnd)) PlayAnimationEnd();
    }

    public void PlayAnimationEnd() => ZEventCenter.DispatchEvent(new ZEvent(CameraAnimationMgr.CAMERA_PATROL_PLAY_END));
}
