using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>A ribbon through given points that always shows its broad side.</summary>
public sealed class LineRenderer : Renderer
{
    Vector3[] points = new Vector3[2];

    public int PositionCount
    {
        get => points.Length;
        set => Array.Resize(ref points, Math.Max(0, value));
    }

    public ReadOnlySpan<Vector3> Positions => points;
    public float StartWidth { get; set; } = 0.2f;
    public float EndWidth { get; set; } = 0.2f;
    public Color StartColor { get; set; } = Color.White;
    public Color EndColor { get; set; } = Color.White;
    public string Sprite { get; set; } = "beam";
    public ParticleBlend Blend { get; set; }

    /// <summary>How far the line jumps about between its points, as lightning does; 0 is straight.</summary>
    public float Jitter { get; set; }

    /// <summary>Points are given in the object's space instead of the world's.</summary>
    public bool IsLocal { get; set; }

    public void SetPosition(int index, Vector3 position) => points[index] = position;

    public override Bounds Bounds
    {
        get
        {
            var box = Bounds.Empty;
            foreach (var point in points) box.Add(IsLocal ? Transform.ToWorld(point) : point);
            var width = new Vector3(MathF.Max(StartWidth, EndWidth) + Jitter);
            return new Bounds(box.Min - width, box.Max + width);
        }
    }

    protected override void OnCloned(CloneMap map)
    {
        base.OnCloned(map);
        points = [.. points];
    }
}
