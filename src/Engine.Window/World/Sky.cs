using System.Numerics;
using Raylib_cs;

namespace Bannerhall.Engine.Window;

/// <summary>The horizon around a scene: painted once when the air changes, then only looked up.</summary>
sealed class Sky(CardTextures textures, ScreenPasses pictures) : IDisposable
{
    readonly ShaderProgram paint = new("screen.vert", "sky.frag");
    readonly ShaderProgram show = new("screen.vert", "backdrop.frag");
    readonly RenderTexture painted = new(4096, 1024, "sky") { HasDepth = false };
    (Color, Color, Color, Color, Color, Vector3) look;

    /// <summary>Paints the horizon if the air has changed. It draws elsewhere, so it comes before the camera's own picture.</summary>
    public void Prepare(Surroundings air)
    {
        if (look != LookOf(air)) Paint(air);
    }

    public int Draw(ViewInfo view, Surroundings air)
    {
        // From a place in the picture to a direction: the camera's turn without its place.
        var turned = Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(view.Camera.Transform.Rotation));
        Matrix4x4.Invert(turned * view.Camera.Projection, out var toWay);
        show.Use();
        show.Set("toWay", toWay);
        show.SetRgb("daylight", air.Daylight);
        show.SetTexture("mainTexture", 0, textures.Of(painted));
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableDepthTest();
        pictures.DrawQuad();
        return 1;
    }

    public void Dispose()
    {
        paint.Dispose();
        show.Dispose();
        painted.Dispose();
    }

    static (Color, Color, Color, Color, Color, Vector3) LookOf(Surroundings air) =>
        (air.SkyTop, air.SkyMiddle, air.SkyLow, air.Fog, air.Sun, air.SunDisc);

    void Paint(Surroundings air)
    {
        look = LookOf(air);
        Rlgl.EnableFramebuffer(textures.FramebufferOf(painted));
        Rlgl.Viewport(0, 0, painted.Width, painted.Height);
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        paint.Use();
        paint.SetRgb("skyTop", air.SkyTop);
        paint.SetRgb("skyMiddle", air.SkyMiddle);
        paint.SetRgb("skyLow", air.SkyLow);
        paint.Set("fogColor", air.Fog);
        paint.SetRgb("sunColor", air.Sun);
        paint.Set("sunDisc", air.SunDisc);
        pictures.DrawQuad();
    }
}
