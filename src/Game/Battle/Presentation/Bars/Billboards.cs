namespace Bannerhall.Game;

/// <summary>Keeps its object parallel to the screen and, if asked, about as large there however far it is.</summary>
public sealed class FixScreenSizeBillBoard : Component
{
    const float UsualDistance = 14;

    Camera? mainCamera;
    Vector3 localScale = Vector3.One;

    public bool fixScreenSize = true;
    public float scaleAdjust = 1;

    protected override void OnCreated() => mainCamera = Camera.Main;
    protected override void OnEnable() => localScale = Transform.LocalScale;
    protected override void OnDisable() => Transform.LocalScale = localScale;

    protected override void Update()
    {
        if (mainCamera.Alive() is not { } camera) return;
        Transform.Rotation = Maths.LookRotation(camera.Transform.Forward, camera.Transform.Up);
        if (!fixScreenSize) return;
        var distance = Vector3.Distance(camera.Transform.Position, Transform.Position);
        Transform.LocalScale = localScale * (((distance - UsualDistance) * 0.3f + UsualDistance) * 0.125f * scaleAdjust);
    }
}

/// <summary>Turns its object to the camera.</summary>
public sealed class LookAtCarmera : Component
{
    public enum Direction { x, y, z }

    public Direction axisUp = Direction.y;
    public bool positive = true;

    Camera? m_camera;
    Vector3 direction;

    protected override void OnStart()
    {
        m_camera = Camera.Main;
        direction = axisUp switch { Direction.x => -Vector3.UnitX, Direction.y => Vector3.UnitY, _ => Vector3.UnitZ };
        if (!positive) direction = -direction;
    }

    protected override void Update()
    {
        if (m_camera.Alive() is { } camera) Transform.Rotation = Maths.LookRotation(camera.Transform.Position - Transform.Position, direction);
    }
}
