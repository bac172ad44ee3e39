using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Bannerhall.Engine.Window;

/// <summary>
/// Colours and depths of what stands still before a camera that does: drawn once, then copied under what moves. Where the
/// processor draws, that spares it most of a town.
/// </summary>
sealed partial class StillPicture(CardTextures textures) : IDisposable
{
    RenderTexture? picture;
    int look;
    bool isChanging;

    /// <summary>Whether <see cref="CopyTo"/> has something to copy.</summary>
    public bool IsDrawn { get; private set; }

    /// <summary>Houses, trees and the ground. Where the wind is seen to move them, they are drawn over the picture.</summary>
    public static bool Holds(Renderer renderer) => renderer is MeshRenderer { Moves: false, SharedMaterial.Shader.Name: Shader.Prop or Shader.Ground };

    /// <summary>How many points of a part stand still as far as anyone sees: they swing by less than a pixel.</summary>
    public static int CalmPoints(MeshRenderer renderer, Mesh mesh, int part, ViewInfo view)
    {
        if (mesh.Wind is not { } wind) return int.MaxValue;
        var box = renderer.Bounds;
        var distance = Vector3.Distance(view.Eye, Vector3.Clamp(view.Eye, box.Min, box.Max));
        return wind.Calm(part, distance / view.PixelsAtOneMetre);
    }

    /// <summary>
    /// Whether a picture is worth having: while the view or what stands in it changes from frame to frame, it is not. One of how it
    /// was is dropped.
    /// </summary>
    public bool IsWorthIt(ViewInfo view, List<Renderer> renderers)
    {
        var (before, wasChanging) = (look, isChanging);
        look = LookOf(view, renderers);
        isChanging = look != before;
        if (isChanging) IsDrawn = false;
        return !isChanging || !wasChanging;
    }

    /// <summary>What to draw the still part into, once.</summary>
    public RenderTexture Begin(ViewInfo view)
    {
        if (picture is null || picture.Width != view.FullWidth || picture.Height != view.FullHeight)
        {
            picture?.Dispose();
            picture = new RenderTexture(view.FullWidth, view.FullHeight, "still");
        }
        IsDrawn = true;
        return picture;
    }

    public void CopyTo(RenderTexture target)
    {
        const uint reading = 0x8CA8, drawing = 0x8CA9;
        const int colors = 0x4000, depths = 0x100;
        Rlgl.BindFramebuffer(reading, textures.FramebufferOf(picture!));
        Rlgl.BindFramebuffer(drawing, textures.FramebufferOf(target));
        Copy(0, 0, target.Width, target.Height, 0, 0, target.Width, target.Height, colors | depths);
        Rlgl.EnableFramebuffer(textures.FramebufferOf(target));
    }

    public void Dispose() => picture?.Dispose();

    static int LookOf(ViewInfo view, List<Renderer> renderers)
    {
        var look = new HashCode();
        look.Add(view.ToClip);
        look.Add((view.X, view.Y, view.Width, view.Height, view.FullWidth, view.FullHeight));
        look.Add((view.Camera.Clear, view.Camera.Background));
        look.Add(view.Air?.Look);
        foreach (var lamp in PointLight.All) look.Add((lamp.Transform.Position, lamp.Color, lamp.Range, lamp.Strength));
        // Whoever walks past changes the order of the rest, but not how it looks: so a sum.
        var things = 0;
        foreach (var renderer in renderers)
            if (Holds(renderer)) things += LookOf((MeshRenderer)renderer);
        look.Add(things);
        return look.ToHashCode();
    }

    static int LookOf(MeshRenderer renderer)
    {
        var look = new HashCode();
        look.Add(RuntimeHelpers.GetHashCode(renderer));
        look.Add(renderer.Transform.World);
        look.Add(renderer.Mesh?.Version);
        foreach (var material in renderer.SharedMaterials) look.Add((RuntimeHelpers.GetHashCode(material), material.Version, material.MainTexture?.Version));
        return look.ToHashCode();
    }

    // The window library's bindings leave out its arguments.
    [LibraryImport("raylib", EntryPoint = "rlBlitFramebuffer")]
    private static partial void Copy(int fromX, int fromY, int fromWidth, int fromHeight, int toX, int toY, int toWidth, int toHeight, int what);
}
