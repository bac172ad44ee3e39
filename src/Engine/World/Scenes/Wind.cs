using System.Runtime.InteropServices;

namespace Bannerhall.Engine;

/// <summary>
/// What the wind does to scenery. A point swings the further, the less opaque its colour is. The triangles of a mesh are put in
/// that order, so that its calm ones can be drawn without the others.
/// </summary>
public static class Wind
{
    /// <summary>How far the loosest point swings either way, in metres. The shader of scenery knows it too.</summary>
    public const float Reach = 0.35f;

    public static void Sort(Mesh mesh)
    {
        foreach (var part in mesh.Parts)
        {
            var triangles = MemoryMarshal.Cast<int, Triangle>(part.AsSpan());
            var order = new ulong[triangles.Length];
            for (var i = 0; i < order.Length; i++) order[i] = (ulong)Looseness(mesh, triangles[i]) << 32 | (uint)i;
            order.AsSpan().Sort(triangles);
        }
    }

    /// <summary>How many of a part's points, from its first one on, swing no further than this many metres.</summary>
    public static int Calm(Mesh mesh, int part, float reach)
    {
        var triangles = MemoryMarshal.Cast<int, Triangle>(mesh.Parts[part]);
        var most = (int)Math.Min(255, reach / Reach * 255);
        int low = 0, high = triangles.Length;
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (Looseness(mesh, triangles[middle]) > most) high = middle;
            else low = middle + 1;
        }
        return low * 3;
    }

    readonly record struct Triangle(int A, int B, int C);

    static uint Looseness(Mesh mesh, Triangle triangle) =>
        255 - Math.Min(mesh.Colors[triangle.A] >> 24, Math.Min(mesh.Colors[triangle.B] >> 24, mesh.Colors[triangle.C] >> 24));
}
