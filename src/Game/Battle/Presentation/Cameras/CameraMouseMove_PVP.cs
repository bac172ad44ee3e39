using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Lets the player drag the battle camera about, within the box that a stage allows.</summary>
public sealed class CameraMouseMove_PVP : Component
{
    Camera? mCamera;
    int cameraMoveSpeed = 8;
    bool CanMoveY, CanMoveZ;
    (float Min, float Max) xRange, yRange, zRange;
    Vector3 cameraScreenPoint, beginMouseWorld;

    public bool CanMoveCamera { get; set; }

    /// <param name="camera_limit">"8_32,52_10,17_42,67" is the speed, then from and to for x, y and z; the last two may be missing.</param>
    public void Init(string camera_limit)
    {
        var parts = camera_limit.Split('_');
        cameraMoveSpeed = int.Parse(parts[0], CultureInfo.InvariantCulture);
        xRange = Range(parts[1]);
        if (CanMoveY = parts.Length > 2) yRange = Range(parts[2]);
        if (CanMoveZ = parts.Length > 3) zRange = Range(parts[3]);
        CanMoveCamera = true;
        if (Get<Animator>() is { } animator) animator.Enabled = false;
        mCamera = Get<Camera>();
    }

    static (float, float) Range(string text)
    {
        var ends = text.Split(',');
        return (float.Parse(ends[0], CultureInfo.InvariantCulture), float.Parse(ends[1], CultureInfo.InvariantCulture));
    }

    protected override void Update()
    {
        if (!CanMoveCamera || ZAD.TeamSkillMgr.isUseingSkill || Gestures.TouchCount >= 2 || mCamera.Alive() is not { } camera) return;
        if (Object.Game.Input.Touches is not [var touch, ..]) return;
        var under = camera.ScreenToWorld(new Vector3(touch.Position, Transform.Position.Z));
        if (touch.Phase == TouchPhase.Began) (cameraScreenPoint, beginMouseWorld) = (Transform.Position, under);
        var wished = cameraScreenPoint - (under - beginMouseWorld);
        var goal = LimitPosition(wished with { Y = Transform.Position.Y });
        Transform.Position = Maths.Slerp(Transform.Position, goal, Object.Game.Clock.Delta * cameraMoveSpeed);
    }

    public Vector3 LimitPosition(Vector3 position) => new(
        Limit(position.X, xRange), CanMoveY ? Limit(position.Y, yRange) : position.Y, CanMoveZ ? Limit(position.Z, zRange) : position.Z);

    static float Limit(float value, (float Min, float Max) range) => value < range.Min ? range.Min : value > range.Max ? range.Max : value;
}

/// <summary>Flies the main camera to a lookout and back when a battle begins.</summary>
public sealed class CombatApproachCamera : Component
{
    static readonly Vector3 lookout = new(71.72f, 17.47f, 41.77f);

    Vector3 cameraPoint;

    protected override void OnStart()
    {
        if (Camera.Main?.Get<CameraSmoothFollow>() is not { } follower) return;
        BehaviourUtil.DelayCall(2, () =>
        {
            if (follower.IsDestroyed) return;
            follower.Enabled = false;
            cameraPoint = follower.Transform.Position;
            Fly(follower, lookout, 1, 3, () => Fly(follower, cameraPoint, 2, 2, () =>
            {
                EDebug.Log("战斗开始");
                follower.Enabled = true;
            }));
        });
    }

    static void Fly(CameraSmoothFollow follower, Vector3 to, float delay, float duration, Action then)
    {
        var tween = follower.Add<TweenPosition>();
        (tween.From, tween.To, tween.Delay, tween.Duration) = (follower.Transform.LocalPosition, to, delay, duration);
        tween.Finished.Add(() =>
        {
            follower.Object.Destroy(tween);
            then();
        });
        tween.PlayForward();
    }
}
