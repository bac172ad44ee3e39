namespace Bannerhall.Game;

/// <summary>Moves its camera along a smooth path through points, turning and zooming on the way.</summary>
public sealed class CameraBezier : Component
{
    public static readonly GameEvent<int> CAMERASHOT_MOVE_COMPLETE = new(nameof(CAMERASHOT_MOVE_COMPLETE));

    const float Missing = -1, defaultSpeed = 1000, defaultSmooth = 1, defaultView = 51.2f;      // speeds are milliseconds
    const float lerpInterval = 0.08f;

    readonly List<CameraPathPoint> points = [];
    readonly List<SceneObject?> focus = [];
    Camera? lens;
    int cameraShotDoneId;
    float time, time2, newTime;
    int time_I, timeInt;
    bool isRoted, isAllDown;

    public bool isStopCameraShot { get; set; }

    /// <param name="focus">What is kept in view on the way to each point, or null.</param>
    public void Begin(IEnumerable<CameraPathPoint> path, IEnumerable<SceneObject?> focus, int stepId)
    {
        points.AddRange(path);
        this.focus.AddRange(focus);
        cameraShotDoneId = stepId;
    }

    protected override void OnStart()
    {
        lens = Get<Camera>();
        if (points.Count > 0) Transform.Rotation = Maths.Euler(points[0].Rotation);
    }

    protected override void FixedStep()
    {
        if (isAllDown || isStopCameraShot || points.Count == 0) CAMERASHOT_MOVE_COMPLETE.Raise(cameraShotDoneId);
        else Advance(Object.Game.Clock.FixedDelta);
    }

    /// <summary>The point that it is heading for.</summary>
    int Next => (int)((time + 1) % points.Count);

    static float Or(float value, float otherwise) => value == Missing ? otherwise : value;

    void Advance(float step)
    {
        if (time >= points.Count - 1) isAllDown = true;
        time2 += step;
        var isConstant = points[0].IsConstant == 1;
        if (isConstant) time = points.Count * time2 / (Or(points[^1].Speed, defaultSpeed) / 1000);
        else AdvanceSegment(Or(points[Next].Speed, defaultSpeed) / 1000);
        Transform.Position = Plot(time);
        if ((int)time != timeInt) (timeInt, newTime, isRoted) = ((int)time, 0, false);
        Zoom(points[Next], step);
        Turn(step, isConstant);
    }

    void AdvanceSegment(float seconds)
    {
        var share = seconds > 0 ? time2 / seconds : 1;
        if (time2 >= seconds) (time2, time_I, share) = (0, time_I + 1, 0);
        time = time_I + share;
    }

    void Zoom(CameraPathPoint next, float step)
    {
        if (lens.Alive() is not { } camera) return;
        camera.Orthographic = next.Orthographic != Missing;
        if (camera.Orthographic) camera.OrthographicSize = Maths.Lerp(camera.OrthographicSize, next.Orthographic, step);
        else camera.FieldOfView = Maths.Lerp(camera.FieldOfView, Or(next.View, defaultView), step);
    }

    void Turn(float step, bool isConstant)
    {
        var next = Next;
        if (focus.ElementAtOrDefault(next).Alive() is { } seen)
        {
            Transform.Rotation = Maths.Lerp(Transform.Rotation, Maths.LookRotation(seen.Transform.Position - Transform.Position), lerpInterval);
            return;
        }
        if (isRoted) return;
        newTime += step;
        if (isConstant)
        {
            if (newTime < points[^1].RotSpeed / 1000) Transform.Rotation = Maths.Euler(points[^1].Rotation);
            return;
        }
        var seconds = points[next].RotSpeed / 1000;
        if (newTime >= seconds)
        {
            (newTime, isRoted) = (0, true);
            return;
        }
        var from = points[(int)time % points.Count].Rotation;
        Transform.Rotation = Maths.Euler(from + (points[next].Rotation - from) * (newTime / seconds));
    }

    /// <summary>The path's point at a time whose whole part is the segment.</summary>
    public Vector3 Plot(float at)
    {
        var from = (int)at;
        var smooth = Or(points[(int)((at + 1) % points.Count)].Smooth, defaultSmooth);
        var (start, end) = (Place(from), Place(from + 1));
        return Bezier.Point(start, start + Way(from) * smooth, end - Way(from + 1) * smooth, end, at - from);
    }

    Vector3 Place(int index) => points[(index % points.Count + points.Count) % points.Count].Place;

    Vector3 Way(int index) => ((Place(index + 1) - Place(index)).Normalized() - (Place(index - 1) - Place(index)).Normalized()).Normalized();
}
