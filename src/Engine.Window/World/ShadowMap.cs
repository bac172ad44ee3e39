using System.Numerics;
using Raylib_cs;

namespace Bannerhall.Engine.Window;

/// <summary>What the sun sees of the place a camera looks at, as distances.</summary>
sealed class ShadowMap : IDisposable
{
    const int Size = 2048;
    const float Nearest = 8, Furthest = 26, Height = 60;

    uint framebuffer;

    public uint Depth { get; private set; }
    public Matrix4x4 ToClip { get; private set; }

    /// <summary>Draws the casters and returns how many calls it took.</summary>
    public int Draw(ViewInfo view, List<Renderer> casters, MaterialPrograms programs, CardMeshes meshes)
    {
        if (framebuffer == 0) Make();
        Aim(view);
        Rlgl.EnableFramebuffer(framebuffer);
        Rlgl.Viewport(0, 0, Size, Size);
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.ClearScreenBuffers();
        Rlgl.DisableBackfaceCulling();
        var calls = 0;
        var frustum = new Frustum(ToClip);
        foreach (var renderer in casters)
        {
            if (renderer is MeshRenderer { CastsShadow: false } || !frustum.Sees(renderer.Bounds)) continue;
            var mesh = Drawable.Of(renderer, view.Eye, out var skin);
            if (mesh is null) continue;
            var materials = renderer.SharedMaterials;
            for (var part = 0; part < mesh.Parts.Length; part++, calls++)
            {
                programs.UseForShadow(materials[Math.Min(part, materials.Length - 1)], ToClip, renderer.Transform.World, skin, mesh.Influences);
                meshes.Draw(mesh, part);
            }
        }
        Rlgl.EnableBackfaceCulling();
        return calls;
    }

    public void Dispose()
    {
        if (framebuffer == 0) return;
        Rlgl.UnloadFramebuffer(framebuffer);
        Rlgl.UnloadTexture(Depth);
    }

    // The map covers a square around the spot of ground in the middle of the picture.
    void Aim(ViewInfo view)
    {
        var down = -view.Forward.Y;
        var distance = Math.Clamp(down > 0.05f ? view.Eye.Y / down : Furthest, Nearest, Furthest);
        var reach = Math.Clamp(distance * 1.05f, 9, 26);
        var center = view.Eye + view.Forward * distance;
        var sun = view.Air!.SunDirection;
        var turn = Quaternion.Conjugate(Maths.LookRotation(sun));
        // Whole steps of the map's own grid keep its edges from crawling when the camera moves.
        var step = reach * 2 / Size;
        var local = turn.Rotate(center);
        local = new Vector3(MathF.Round(local.X / step) * step, MathF.Round(local.Y / step) * step, local.Z);
        var look = Matrix4x4.CreateFromQuaternion(turn);
        look.Translation = -local;
        ToClip = look * new Matrix4x4(1 / reach, 0, 0, 0, 0, 1 / reach, 0, 0, 0, 0, 1 / Height, 0, 0, 0, 0, 1);
    }

    void Make()
    {
        framebuffer = Rlgl.LoadFramebuffer();
        Depth = Rlgl.LoadTextureDepth(Size, Size, false);
        Rlgl.TextureParameters(Depth, CardTextures.MagFilter, CardTextures.Linear);
        Rlgl.TextureParameters(Depth, CardTextures.MinFilter, CardTextures.Linear);
        Rlgl.FramebufferAttach(framebuffer, Depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
    }
}
