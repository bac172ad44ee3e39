using System.Numerics;
using Raylib_cs;

namespace Bannerhall.Engine.Window;

/// <summary>The shader for quads of some number of textures, which may be cut off or grey.</summary>
sealed unsafe class QuadProgram : IDisposable
{
    readonly Raylib_cs.Shader shader;
    readonly int sizeAt, boundsAt, softsAt;

    public QuadProgram(int textures, bool clips, bool greys)
    {
        shader = Raylib.LoadShaderFromMemory(QuadShader.Vertex(clips), QuadShader.Fragment(textures, clips, greys));
        sizeAt = Raylib.GetShaderLocation(shader, "screen");
        boundsAt = Raylib.GetShaderLocation(shader, "clips");
        softsAt = Raylib.GetShaderLocation(shader, "softs");
        for (var slot = 0; slot < textures; slot++)
            Raylib.SetShaderValue(shader, Raylib.GetShaderLocation(shader, $"picture{slot}"), slot, ShaderUniformDataType.Int);
    }

    public void Use(Vector2 screen, Vector4[] clips, Vector4[] softs, int count)
    {
        Rlgl.EnableShader(shader.Id);
        Rlgl.SetUniform(sizeAt, &screen, (int)ShaderUniformDataType.Vec2, 1);
        if (boundsAt < 0) return;
        fixed (Vector4* bounds = clips) Rlgl.SetUniform(boundsAt, bounds, (int)ShaderUniformDataType.Vec4, count);
        fixed (Vector4* widths = softs) Rlgl.SetUniform(softsAt, widths, (int)ShaderUniformDataType.Vec4, count);
    }

    public void Dispose() => Raylib.UnloadShader(shader);
}
