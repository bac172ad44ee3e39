using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using static Bannerhall.Engine.Window.VertexNumbers;

namespace Bannerhall.Engine.Window;

/// <summary>
/// Meshes on the graphics card. They are let go when they were not drawn for a while; those that are there only to be drawn have no
/// other points left, and stay until nobody holds the mesh.
/// </summary>
sealed unsafe class CardMeshes : IDisposable
{
    const int FramesKept = 600;

    [StructLayout(LayoutKind.Sequential, Pack = 4)]
    struct Vertex
    {
        public Vector3 Position;
        public Vector2 Uv;
        public uint Normal, Color, Bones, Weights;
    }

    sealed class Held
    {
        public uint Array, Points, Indices;
        public (int First, int Count)[] Parts = [];
        public int Version, Length, LastFrame;
    }

    readonly CardShelf<Mesh, Held> held = new(Free);
    int frame;

    /// <summary>Draws one part of a mesh with the program in use.</summary>
    /// <param name="from">The first of its points to be drawn, three to a triangle.</param>
    /// <param name="to">The point before which to end.</param>
    public void Draw(Mesh mesh, int part, int from = 0, int to = int.MaxValue)
    {
        if (!held.TryGet(mesh, out var known) || known.Version != mesh.Version)
        {
            if (mesh.Positions.Length is 0 or > ushort.MaxValue + 1) return;
            known = Load(mesh, known);
            if (mesh.IsOnlyDrawn) mesh.LetGo();
        }
        known.LastFrame = frame;
        if (part >= known.Parts.Length) return;
        var (first, count) = known.Parts[part];
        Rlgl.EnableVertexArray(known.Array);
        Rlgl.DrawVertexArrayElements(first + from, Math.Min(to, count) - from, null);
        Rlgl.DisableVertexArray();
    }

    public void EndFrame()
    {
        if (++frame % 120 != 0) return;
        held.Clear((mesh, known) => !mesh.IsOnlyDrawn && frame - known.LastFrame >= FramesKept);
    }

    public void Dispose() => held.Clear(static (_, _) => true);

    Held Load(Mesh mesh, Held? old)
    {
        var points = new Vertex[mesh.Positions.Length];
        for (var i = 0; i < points.Length; i++)
            points[i] = new Vertex
            {
                Position = mesh.Positions[i],
                Normal = i < mesh.Normals.Length ? Pack(mesh.Normals[i]) : 0x7F00,
                Uv = i < mesh.Uvs.Length ? mesh.Uvs[i] : default,
                Color = i < mesh.Colors.Length ? mesh.Colors[i] : uint.MaxValue,
                Bones = i < mesh.Bones.Length ? mesh.Bones[i] : 0,
                Weights = i < mesh.Weights.Length ? PackWeights(mesh.Weights[i]) : 255,
            };
        // Changing meshes keep their size: only their points are sent anew.
        if (old != null && old.Length == points.Length)
        {
            fixed (Vertex* data = points) Rlgl.UpdateVertexBuffer(old.Points, data, points.Length * sizeof(Vertex), 0);
            old.Version = mesh.Version;
            return old;
        }
        return held.Put(mesh, Make(mesh, points));
    }

    static Held Make(Mesh mesh, Vertex[] points)
    {
        var made = new Held { Version = mesh.Version, Length = points.Length, Parts = new (int, int)[mesh.Parts.Length] };
        var indices = new ushort[mesh.Parts.Sum(static part => part.Length)];
        var first = 0;
        for (var part = 0; part < mesh.Parts.Length; part++)
        {
            made.Parts[part] = (first, mesh.Parts[part].Length);
            foreach (var index in mesh.Parts[part]) indices[first++] = (ushort)index;
        }
        made.Array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(made.Array);
        fixed (Vertex* data = points) made.Points = Rlgl.LoadVertexBuffer(data, points.Length * sizeof(Vertex), true);
        Attribute(0, 3, Float, false, 0);
        Attribute(1, 2, Float, false, 12);
        Attribute(2, 3, SignedByte, true, 20);
        Attribute(3, 4, UnsignedByte, true, 24);
        Attribute(6, 4, UnsignedByte, false, 28);
        Attribute(7, 4, UnsignedByte, true, 32);
        fixed (ushort* data = indices) made.Indices = Rlgl.LoadVertexBufferElement(data, indices.Length * 2, false);
        Rlgl.DisableVertexArray();
        return made;
    }

    static void Attribute(uint index, int size, int type, bool normalized, int offset)
    {
        Rlgl.SetVertexAttribute(index, size, type, normalized, sizeof(Vertex), offset);
        Rlgl.EnableVertexAttribute(index);
    }

    static void Free(Held known)
    {
        Rlgl.UnloadVertexArray(known.Array);
        Rlgl.UnloadVertexBuffer(known.Points);
        Rlgl.UnloadVertexBuffer(known.Indices);
    }

    static uint Pack(Vector3 normal) =>
        (byte)(sbyte)MathF.Round(normal.X * 127) | (uint)(byte)(sbyte)MathF.Round(normal.Y * 127) << 8 | (uint)(byte)(sbyte)MathF.Round(normal.Z * 127) << 16;

    // The four shares must add up to exactly 1, or the skin would shrink towards the origin.
    static uint PackWeights(Vector4 w)
    {
        uint b = (uint)MathF.Round(w.Y * 255), c = (uint)MathF.Round(w.Z * 255), d = (uint)MathF.Round(w.W * 255);
        return 255 - b - c - d & 255 | b << 8 | c << 16 | d << 24;
    }
}
