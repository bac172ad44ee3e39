using System.Numerics;

namespace Bannerhall.Engine;

public enum ClearMode
{
    /// <summary>The scene's sky, or the background colour where a scene has none.</summary>
    Sky,
    Color,
    /// <summary>Draws over what lower cameras drew.</summary>
    DepthOnly,
    Nothing,
}

/// <summary>
/// Looks along its object's +z and draws the layers of its mask. Screen points are pixels from the top left corner,
/// like those of <see cref="Input"/>, with the distance along the view as z.
/// </summary>
public sealed class Camera : Component
{
    static readonly PerGame<List<Camera>> all = new(static () => []);

    static readonly PerGame<List<Camera>> asked = new(static () => []);

    /// <summary>Cameras that were asked to draw once. The window empties the list.</summary>
    public static List<Camera> Asked => asked.Value;

    /// <summary>Cameras that are on, in the order they draw: lowest depth first.</summary>
    public static IReadOnlyList<Camera> All => all.Value;

    /// <summary>The first active camera on an object tagged "MainCamera".</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in all.Value)
                if (camera.Object.Tag == "MainCamera") return camera;
            return null;
        }
    }

    float depth;

    public float Depth
    {
        get => depth;
        set
        {
            depth = value;
            if (all.Value.Remove(this)) Enter();
        }
    }

    /// <summary>Vertical, in degrees.</summary>
    public float FieldOfView { get; set; } = 60;

    public bool Orthographic { get; set; }

    /// <summary>Half the height of what an orthographic camera sees.</summary>
    public float OrthographicSize { get; set; } = 5;

    public float Near { get; set; } = 0.3f;
    public float Far { get; set; } = 1000;
    public uint CullingMask { get; set; } = Layers.Everything;
    public ClearMode Clear { get; set; }
    public Color Background { get; set; } = new(0.19f, 0.3f, 0.47f);

    /// <summary>Share of the picture it draws to, measured from the lower left: (0, 0, 1, 1) is all of it.</summary>
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>Draws into this instead of the screen.</summary>
    public RenderTexture? Target { get; set; }

    public float PixelWidth => FullWidth * Viewport.Width;
    public float PixelHeight => FullHeight * Viewport.Height;
    public float Aspect => PixelWidth / MathF.Max(1, PixelHeight);

    float FullWidth => Target?.Width ?? Object.Game.ScreenWidth;
    float FullHeight => Target?.Height ?? Object.Game.ScreenHeight;

    /// <summary>World to camera, for row vectors: x right, y up, z ahead.</summary>
    public Matrix4x4 View
    {
        get
        {
            var back = Quaternion.Conjugate(Transform.Rotation);
            var view = Matrix4x4.CreateFromQuaternion(back);
            view.Translation = back.Rotate(-Transform.Position);
            return view;
        }
    }

    /// <summary>Camera to clip space with depth from -1 to 1, for row vectors.</summary>
    public Matrix4x4 Projection
    {
        get
        {
            var range = Far - Near;
            if (Orthographic)
                return new Matrix4x4(
                    1 / (OrthographicSize * Aspect), 0, 0, 0,
                    0, 1 / OrthographicSize, 0, 0,
                    0, 0, 2 / range, 0,
                    0, 0, -(Far + Near) / range, 1);
            var tall = 1 / MathF.Tan(FieldOfView * Maths.DegToRad / 2);
            return new Matrix4x4(
                tall / Aspect, 0, 0, 0,
                0, tall, 0, 0,
                0, 0, (Far + Near) / range, 1,
                0, 0, -2 * Far * Near / range, 0);
        }
    }

    public Vector3 WorldToScreen(Vector3 point)
    {
        var seen = Vector3.Transform(point, View);
        var half = HalfHeightAt(seen.Z);
        return FromFractions(seen.X / (half * Aspect), seen.Y / half, seen.Z);
    }

    /// <param name="point">x and y in pixels, z the distance ahead of the camera.</param>
    public Vector3 ScreenToWorld(Vector3 point)
    {
        var (x, y) = ToFractions(point.X, point.Y);
        var half = HalfHeightAt(point.Z);
        return Transform.Position + Transform.Rotation.Rotate(new Vector3(x * half * Aspect, y * half, point.Z));
    }

    /// <summary>The ray that a pixel looks along.</summary>
    public Ray ScreenRay(Vector2 pixel)
    {
        var start = ScreenToWorld(new Vector3(pixel, Near));
        var way = Orthographic ? Transform.Forward : start - Transform.Position;
        return new Ray(start, Vector3.Normalize(way));
    }

    /// <summary>Has the camera draw once in the coming frame, even while it is off.</summary>
    public void Render()
    {
        if (!asked.Value.Contains(this)) asked.Value.Add(this);
    }

    protected override void OnEnable() => Enter();
    protected override void OnDisable() => all.Value.Remove(this);

    void Enter()
    {
        var list = all.Value;
        var place = list.Count;
        while (place > 0 && list[place - 1].depth > depth) place--;
        list.Insert(place, this);
    }

    // At distance 0 a perspective camera sees a single point; a hair's breadth keeps the results finite.
    float HalfHeightAt(float distance) => Orthographic
        ? OrthographicSize
        : MathF.Tan(FieldOfView * Maths.DegToRad / 2) * (MathF.Abs(distance) < 1e-5f ? 1e-5f : distance);

    Vector3 FromFractions(float x, float y, float z) => new(
        FullWidth * (Viewport.X + Viewport.Width * (x + 1) / 2),
        FullHeight * (1 - Viewport.Y - Viewport.Height * (y + 1) / 2),
        z);

    (float X, float Y) ToFractions(float x, float y) => (
        (x / FullWidth - Viewport.X) / Viewport.Width * 2 - 1,
        (1 - y / FullHeight - Viewport.Y) / Viewport.Height * 2 - 1);
}
