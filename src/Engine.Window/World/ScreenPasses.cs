using System.Numerics;
using Raylib_cs;
using static Bannerhall.Engine.Window.VertexNumbers;

namespace Bannerhall.Engine.Window;

/// <summary>Draws whole pictures into others.</summary>
sealed class ScreenPasses(CardTextures textures) : IDisposable
{
    static readonly string[] values =
        ["_colorThreshold", "_offsets", "_bloomColor", "_bloomFactor", "_blurCenter", "_lerp", "_Brightness", "_Saturation", "_Contrast",
            "_LuminosityAmount", "_strength"];

    readonly Dictionary<(string Shader, int Pass), ShaderProgram> programs = [];
    readonly ScreenQuad quad = new();

    public void Blit(Texture source, RenderTexture destination, Material? material, int pass)
    {
        Rlgl.EnableFramebuffer(textures.FramebufferOf(destination));
        Rlgl.Viewport(0, 0, destination.Width, destination.Height);
        var program = Get(material?.Shader.Name ?? "", pass);
        program.Use();
        program.SetTexture("mainTexture", 0, textures.Of(source));
        if (material != null)
        {
            if (program.Has("_BlurTex")) program.SetTexture("_BlurTex", 1, textures.Of(material.GetTexture("_BlurTex")));
            foreach (var name in values)
                if (program.Has(name) && material.Has(name)) SetValue(program, name, material.GetVector(name));
        }
        DrawPlain();
    }

    /// <summary>Copies a finished picture to the screen or to what a camera draws into.</summary>
    public void Show(RenderTexture picture, RenderTexture? target, int width, int height)
    {
        if (target != null)
        {
            Blit(picture, target, null, 0);
            return;
        }
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, width, height);
        var program = Get("", 0);
        program.Use();
        program.SetTexture("mainTexture", 0, textures.Of(picture));
        DrawPlain();
    }

    /// <summary>Covers the whole view with the program in use.</summary>
    public void DrawQuad() => quad.Draw();

    public void Dispose()
    {
        foreach (var program in programs.Values) program.Dispose();
        quad.Dispose();
    }

    void DrawPlain()
    {
        Rlgl.DisableColorBlend();
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        quad.Draw();
        Rlgl.EnableColorBlend();
    }

    static void SetValue(ShaderProgram program, string name, Vector4 value)
    {
        if (name is "_colorThreshold" or "_offsets" or "_bloomColor" or "_blurCenter") program.Set(name, value);
        else program.Set(name, value.X);
    }

    ShaderProgram Get(string shader, int pass)
    {
        if (programs.TryGetValue((shader, pass), out var known)) return known;
        return programs[(shader, pass)] = new ShaderProgram("screen.vert", shader switch
        {
            Shader.Bloom => $"bloom{Math.Clamp(pass, 0, 2)}.frag",
            Shader.Bright => "bright.frag",
            Shader.Grey => "grey.frag",
            Shader.RadialBlur => "radialblur.frag",
            _ => "copy.frag",
        });
    }
}

/// <summary>Two triangles over the whole view, at its far end.</summary>
sealed unsafe class ScreenQuad : IDisposable
{
    readonly uint array, points;

    public ScreenQuad()
    {
        // A hair before the far end, so that what stands in the scene hides it and emptiness does not.
        const float far = 0.99999f;
        Vector3* corners = stackalloc Vector3[] { new(-1, -1, far), new(1, -1, far), new(1, 1, far), new(-1, -1, far), new(1, 1, far), new(-1, 1, far) };
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        points = Rlgl.LoadVertexBuffer(corners, 6 * sizeof(Vector3), false);
        Rlgl.SetVertexAttribute(0, 3, Float, false, 0, 0);
        Rlgl.EnableVertexAttribute(0);
        Rlgl.DisableVertexArray();
    }

    public void Draw()
    {
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArray(0, 6);
        Rlgl.DisableVertexArray();
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(points);
    }
}
