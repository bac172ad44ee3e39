using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using static Bannerhall.Engine.Window.VertexNumbers;

namespace Bannerhall.Engine.Window;

/// <summary>How a quad's picture and colour become pixels.</summary>
enum Ink : byte { Tinted, Grey }

[StructLayout(LayoutKind.Sequential)]
struct QuadCorner
{
    public Vector2 Position;      // pixels, y down
    public Vector2 Texture;
    public uint Color;            // red in the lowest byte
    public byte Slot, Ink, Clip, Unused;
}

/// <summary>
/// Collects quads of many textures and clip areas and draws them with one call. A new call is needed only for large
/// pictures, and when textures, areas or corners run out.
/// </summary>
sealed unsafe class QuadBatch : IDisposable
{
    const int MostQuads = 16384, Slots = 8, MostClips = 16;

    readonly QuadCorner[] corners = new QuadCorner[MostQuads * 4];
    readonly uint[] textures = new uint[Slots];
    readonly ClipArea[] clips = new ClipArea[MostClips];
    readonly Vector4[] clipBounds = new Vector4[MostClips];
    readonly Vector4[] clipSofts = new Vector4[MostClips];
    readonly uint layout, vertices, indices;
    readonly QuadProgram?[] programs = new QuadProgram?[(Slots + 1) * 4];      // by the number of textures and what else they need
    int quads, usedSlots, usedClips;
    bool isAlone;
    Vector2 screen;

    public QuadBatch()
    {
        layout = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(layout);
        vertices = Rlgl.LoadVertexBuffer(null, corners.Length * sizeof(QuadCorner), true);
        Attribute(0, 2, Float, false, 0);
        Attribute(1, 2, Float, false, 8);
        Attribute(2, 4, UnsignedByte, true, 16);
        Attribute(3, 4, UnsignedByte, false, 20);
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

    /// <summary>Set it when a quad is drawn in grey.</summary>
    public bool HasGrey { get; set; }

    /// <summary>Hears of the quads and textures of every call, for measuring.</summary>
    public Action<ReadOnlySpan<QuadCorner>, ReadOnlySpan<uint>>? Drawn { get; set; }

    public void Begin(int width, int height)
    {
        screen = new Vector2(width, height);
        Forget();
    }

    /// <summary>Numbers by which the next quads name their texture and what of them may be seen.</summary>
    /// <param name="alone">
    /// Gives a texture a call of its own. Backdrops and other large pictures take that: each texture more makes all
    /// pixels of a call dearer where there is no graphics card.
    /// </param>
    public (byte Slot, byte Clip) Choose(uint texture, in ClipArea area, bool alone = false)
    {
        if ((alone || isAlone) && usedSlots > 0 && textures[0] != texture) Flush();
        isAlone = alone;
        var slot = Array.IndexOf(textures, texture, 0, usedSlots);
        var clip = Array.IndexOf(clips, area, 0, usedClips);
        if (slot < 0 && usedSlots == Slots || clip < 0 && usedClips == MostClips)
        {
            Flush();
            slot = clip = -1;
        }
        if (slot < 0) textures[slot = usedSlots++] = texture;
        if (clip < 0) clips[clip = usedClips++] = area;
        return ((byte)slot, (byte)clip);
    }

    /// <summary>Room for the four corners of a quad, clockwise from the top left. Choose texture and clip just before.</summary>
    public Span<QuadCorner> Next() => corners.AsSpan(quads++ * 4, 4);

    /// <summary>Draws now when there is no room for so many quads. Call it before <see cref="Choose"/>.</summary>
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
        foreach (var program in programs) program?.Dispose();
    }

    /// <summary>Whether anything may be seen only in part; the whole screen cuts nothing off.</summary>
    bool Cuts => usedClips > 1 || clips[0].Pixels != new Rect(0, 0, screen.X, screen.Y);

    void Forget()
    {
        quads = usedSlots = usedClips = 0;
        HasGrey = false;
    }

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
        var (cuts, greys) = (Cuts, HasGrey);
        ref var program = ref programs[usedSlots * 4 + (cuts ? 2 : 0) + (greys ? 1 : 0)];
        (program ??= new QuadProgram(usedSlots, cuts, greys)).Use(screen, clipBounds, clipSofts, usedClips);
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
        Drawn?.Invoke(corners.AsSpan(0, quads * 4), textures.AsSpan(0, usedSlots));
    }

    static void Attribute(uint at, int count, int type, bool isShare, int offset)
    {
        Rlgl.SetVertexAttribute(at, count, type, isShare, sizeof(QuadCorner), offset);
        Rlgl.EnableVertexAttribute(at);
    }
}
