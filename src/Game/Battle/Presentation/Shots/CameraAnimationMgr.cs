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
    public static readonly GameEvent CAMERA_PATROL_PLAY_END = new(nameof(CAMERA_PATROL_PLAY_END));
    public const string PATH = "Misc/patrolCamera/", CAMERA_PATROL_PLAY_START = nameof(CAMERA_PATROL_PLAY_START);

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
        if (ZAD.GlobalGOMgr.uiby3d.Alive() is { } overUnits) overUnits.Active = !isFlying;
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

    public void PlayAnimationEnd() => CameraAnimationMgr.CAMERA_PATROL_PLAY_END.Raise();
}

/// <summary>Half a turn around the squad: from before the captain's face up to a look at the whole field.</summary>
public sealed class VictorsFlight : Component
{
    const float Seconds = 3, HalfTurn = 180, Chest = 1.2f;

    /// <summary>Begins beside the captain's face: right before him lies whom he has just beaten.</summary>
    const float Aside = 40;

    static readonly (float Away, float High) first = (3.5f, 1.5f), last = (9, 4.5f);

    Vector3 middle;
    float time, ahead;

    protected override void OnEnable()
    {
        time = 0;
        if (HeroMgr.instance.GetCaptain().Alive() is { } captain)
            (middle, ahead) = (captain.position + new Vector3(0, Chest, 0), captain.Transform.Euler.Y + Aside);
        foreach (var hero in HeroMgr.instance.GetAllHeros())
            if (!hero.isDeath) hero.characterAnim.Alive()?.Play(AniType.win, 0, false);
        Look(0);
    }

    protected override void Update()
    {
        time += Object.Game.Clock.Delta;
        var share = MathF.Min(1, time / Seconds);
        Look(share * share * (3 - 2 * share));      // gathers speed and comes to rest
        if (share == 1) Get<CameraAnimation>()?.PlayAnimationEnd();
    }

    void Look(float share)
    {
        var (away, high) = (Maths.Lerp(first.Away, last.Away, share), Maths.Lerp(first.High, last.High, share));
        Transform.Position = middle + Maths.Euler(0, ahead + HalfTurn * share, 0).Rotate(Vector3.UnitZ) * away + new Vector3(0, high - Chest, 0);
        Transform.LookAt(middle);
    }
}
