using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Bannerhall.Engine.Window;

using Shader = Raylib_cs.Shader;

/// <summary>How a quad's picture and colour become pixels.</summary>
enum Ink : byte { Tinted, Grey, Glow }

[StructLayout(LayoutKind.Sequential)]
struct QuadCorner
{
    public Vector2 Position;      // pixels, y down
    public Vector2 Texture;
    public uint Color;            // red in the lowest byte
    public byte Slot, Ink, Clip, Unused;
}

/// <summary>
/// Collects quads of many textures and clip areas and draws them with one call. A new call is needed only when
/// textures, areas or corners run out.
/// </summary>
sealed unsafe class QuadBatch : IDisposable
{
    const int MostQuads = 16384, Slots = 8, MostClips = 16;
    const int Floats = 0x1406, Bytes = 0x1401;

    readonly QuadCorner[] corners = new QuadCorner[MostQuads * 4];
    readonly uint[] textures = new uint[Slots];
    readonly ClipArea[] clips = new ClipArea[MostClips];
    readonly Vector4[] clipBounds = new Vector4[MostClips];
    readonly Vector2[] clipSofts = new Vector2[MostClips];
    readonly uint layout, vertices, indices;
    readonly Shader shader;
    readonly int sizeAt, boundsAt, softsAt;
    int quads, usedSlots, usedClips;
    Vector2 screen;

    public QuadBatch()
    {
        shader = Raylib.LoadShaderFromMemory(QuadShader.Vertex, QuadShader.Fragment);
        sizeAt = Raylib.GetShaderLocation(shader, "screen");
        boundsAt = Raylib.GetShaderLocation(shader, "clips");
        softsAt = Raylib.GetShaderLocation(shader, "softs");
        for (var slot = 0; slot < Slots; slot++)
            Raylib.SetShaderValue(shader, Raylib.GetShaderLocation(shader, $"picture{slot}"), slot, ShaderUniformDataType.Int);

        layout = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(layout);
        vertices = Rlgl.LoadVertexBuffer(null, corners.Length * sizeof(QuadCorner), true);
        Attribute("position", 2, Floats, false, 0);
        Attribute("texturePoint", 2, Floats, false, 8);
        Attribute("tint", 4, Bytes, true, 16);
        Attribute("choice", 4, Bytes, false, 20);
        var order = new ushort[MostQuads * 6];
        for (var i = 0; i < MostQuads; i++)
        {
            var (at, first) = (i * 6, i * 4);
            order[at] = order[at + 3] = (ushort)first;
            order[at + 1] = (ushort)(first + 1);
            order[at + 2] = order[at + 4] = (ushort)(first + 2);
            order[at + 5] = (ushort)(first + 3);
        }
        fixed (ushort* data = order) indices = Rlgl.LoadVertexBufferElement(data, order.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    /// <summary>Calls to the graphics card since <see cref="Begin"/>.</summary>
    public int Calls { get; private set; }
    public int Quads { get; private set; }

    public void Begin(int width, int height)
    {
        screen = new Vector2(width, height);
        Calls = Quads = 0;
        Forget();
    }

    public byte Slot(uint texture)
    {
        for (var i = 0; i < usedSlots; i++)
            if (textures[i] == texture) return (byte)i;
        if (usedSlots == Slots) Flush();
        textures[usedSlots] = texture;
        return (byte)usedSlots++;
    }

    public byte Clip(in ClipArea area)
    {
        for (var i = usedClips - 1; i >= 0; i--)
            if (clips[i] == area) return (byte)i;
        if (usedClips == MostClips) Flush();
        clips[usedClips] = area;
        return (byte)usedClips++;
    }

    /// <summary>Room for the four corners of a quad, clockwise from the top left. Ask for slot and clip just before.</summary>
    public Span<QuadCorner> Next() => corners.AsSpan(quads++ * 4, 4);

    /// <summary>Draws now when there is no room for so many quads. Call it before asking for a slot.</summary>
    public void MakeRoom(int count)
    {
        if (quads + count > MostQuads) Flush();
    }

    public void Flush()
    {
        if (quads > 0) Draw();
        Forget();
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(layout);
        Rlgl.UnloadVertexBuffer(vertices);
        Rlgl.UnloadVertexBuffer(indices);
        Raylib.UnloadShader(shader);
    }

    void Forget() => quads = usedSlots = usedClips = 0;

    void Draw()
    {
        Rlgl.DrawRenderBatchActive();      // what was drawn before stays below
        fixed (QuadCorner* data = corners) Rlgl.UpdateVertexBuffer(vertices, data, quads * 4 * sizeof(QuadCorner), 0);
        for (var i = 0; i < usedClips; i++)
        {
            var area = clips[i].Pixels;
            (clipBounds[i], clipSofts[i]) = (new Vector4(area.X, area.Y, area.Right, area.Bottom), clips[i].Softness);
        }

        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthTest();
        Rlgl.SetBlendFactors(1, 0x0303, 0x8006);      // colours arrive multiplied by their alpha
        Rlgl.SetBlendMode(BlendMode.Custom);
        Rlgl.EnableShader(shader.Id);
        fixed (Vector2* size = &screen) Rlgl.SetUniform(sizeAt, size, (int)ShaderUniformDataType.Vec2, 1);
        fixed (Vector4* bounds = clipBounds) Rlgl.SetUniform(boundsAt, bounds, (int)ShaderUniformDataType.Vec4, Math.Max(1, usedClips));
        fixed (Vector2* softs = clipSofts) Rlgl.SetUniform(softsAt, softs, (int)ShaderUniformDataType.Vec2, Math.Max(1, usedClips));
        for (var i = 0; i < usedSlots; i++)
        {
            Rlgl.ActiveTextureSlot(i);
            Rlgl.EnableTexture(textures[i]);
        }

        Rlgl.EnableVertexArray(layout);
        Rlgl.DrawVertexArrayElements(0, quads * 6, null);
        Rlgl.DisableVertexArray();

        for (var i = usedSlots - 1; i >= 0; i--)
        {
            Rlgl.ActiveTextureSlot(i);
            Rlgl.DisableTexture();
        }
        Rlgl.ActiveTextureSlot(0);
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Calls++;
        Quads += quads;
    }

    void Attribute(string name, int count, int type, bool isShare, int offset)
    {
        var at = (uint)Raylib.GetShaderLocationAttrib(shader, name);
        Rlgl.SetVertexAttribute(at, count, type, isShare, sizeof(QuadCorner), offset);
        Rlgl.EnableVertexAttribute(at);
    }
}
