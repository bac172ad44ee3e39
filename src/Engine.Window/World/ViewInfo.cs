using System.Numerics;
using Raylib_cs;

namespace Bannerhall.Engine.Window;

/// <summary>One camera's picture while it is drawn.</summary>
sealed class ViewInfo
{
    /// <param name="fineness">The share of the window's pixels that are drawn; fewer are stretched.</param>
    public ViewInfo(Camera camera, Surroundings? air, float fineness = 1)
    {
        Camera = camera;
        Air = air;
        FullWidth = camera.Target?.Width ?? (int)(Raylib.GetRenderWidth() * fineness);
        FullHeight = camera.Target?.Height ?? (int)(Raylib.GetRenderHeight() * fineness);
        X = (int)MathF.Round(camera.Viewport.X * FullWidth);
        Y = (int)MathF.Round(camera.Viewport.Y * FullHeight);
        Width = (int)MathF.Round(camera.Viewport.Width * FullWidth);
        Height = (int)MathF.Round(camera.Viewport.Height * FullHeight);
        Eye = camera.Transform.Position;
        Forward = camera.Transform.Forward;
        ToClip = camera.View * camera.Projection;
        PixelsAtOneMetre = Height / 2f / MathF.Tan(camera.FieldOfView * Maths.DegToRad / 2);
        Time = (float)camera.Object.Game.Clock.Time;
    }

    public Camera Camera { get; }
    public Surroundings? Air { get; }
    public int FullWidth { get; }
    public int FullHeight { get; }
    public int X { get; }
    public int Y { get; }
    public int Width { get; }
    public int Height { get; }
    public Vector3 Eye { get; }
    public Vector3 Forward { get; }
    public Matrix4x4 ToClip { get; }
    public float Time { get; }

    /// <summary>How many pixels a metre takes at that distance.</summary>
    public float PixelsAtOneMetre { get; }
    public ShadowMap? Shadows { get; set; }
}

/// <summary>What a camera can see, as six planes.</summary>
readonly struct Frustum
{
    readonly Vector4 left, right, bottom, top, near, far;

    public Frustum(in Matrix4x4 toClip)
    {
        var x = new Vector4(toClip.M11, toClip.M21, toClip.M31, toClip.M41);
        var y = new Vector4(toClip.M12, toClip.M22, toClip.M32, toClip.M42);
        var z = new Vector4(toClip.M13, toClip.M23, toClip.M33, toClip.M43);
        var w = new Vector4(toClip.M14, toClip.M24, toClip.M34, toClip.M44);
        (left, right, bottom, top, near, far) = (w + x, w - x, w + y, w - y, w + z, w - z);
    }

    public bool Sees(in Bounds box) =>
        IsBefore(left, box) && IsBefore(right, box) && IsBefore(bottom, box) && IsBefore(top, box) && IsBefore(near, box) && IsBefore(far, box);

    static bool IsBefore(Vector4 plane, in Bounds box)
    {
        var corner = new Vector3(plane.X > 0 ? box.Max.X : box.Min.X, plane.Y > 0 ? box.Max.Y : box.Min.Y, plane.Z > 0 ? box.Max.Z : box.Min.Z);
        return Vector3.Dot(new Vector3(plane.X, plane.Y, plane.Z), corner) + plane.W >= 0;
    }
}
