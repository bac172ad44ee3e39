using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>A ribbon along the way its object came.</summary>
public sealed class TrailRenderer : Renderer
{
    const int MostPoints = 48;

    public readonly record struct Point(Vector3 Position, Vector3 Side, float Time);

    Point[] points = new Point[MostPoints];
    int first, count;
    float now;

    /// <summary>Seconds a part of the trail stays; nothing shows at 0 and below.</summary>
    public float Time { get; set; } = 0.4f;

    public float StartWidth { get; set; } = 0.3f;
    public float EndWidth { get; set; }
    public Color StartColor { get; set; } = Color.White;
    public Color EndColor { get; set; } = new(1, 1, 1, 0);
    public string Sprite { get; set; } = "beam";
    public ParticleBlend Blend { get; set; }
    public float MinDistance { get; set; } = 0.05f;

    /// <summary>The ribbon stands along the object's own up axis, as behind a blade, instead of facing the camera.</summary>
    public bool IsBlade { get; set; }

    public int Count => count;

    /// <summary>From the newest point to the oldest, with the share of its life each has behind it.</summary>
    public (Point Point, float Age) this[int index]
    {
        get
        {
            var point = points[(first + count - 1 - index) % MostPoints];
            return (point, (now - point.Time) / Time);
        }
    }

    public void Clear() => count = 0;

    public override Bounds Bounds
    {
        get
        {
            var box = Bounds.Empty;
            box.Add(Transform.Position);
            for (var i = 0; i < count; i++) box.Add(points[(first + i) % MostPoints].Position);
            return new Bounds(box.Min - new Vector3(StartWidth), box.Max + new Vector3(StartWidth));
        }
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Clear();
    }

    protected override void LateUpdate()
    {
        now += Object.Game.Clock.Delta;
        while (count > 0 && now - points[first].Time > Time)
        {
            first = (first + 1) % MostPoints;
            count--;
        }
        if (Time <= 0) return;
        var here = Transform.Position;
        if (count > 0 && Vector3.DistanceSquared(here, points[(first + count - 1) % MostPoints].Position) < MinDistance * MinDistance) return;
        if (count == MostPoints) first = (first + 1) % MostPoints;
        else count++;
        points[(first + count - 1) % MostPoints] = new Point(here, Transform.Up, now);
    }

    protected override void OnCloned(CloneMap map)
    {
        base.OnCloned(map);
        points = new Point[MostPoints];
        count = 0;
    }
}
