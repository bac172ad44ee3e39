using System.Runtime.InteropServices;

namespace Bannerhall.Engine;

/// <summary>
/// What the wind does to a mesh of scenery. A point swings the further, the less opaque its colour is. The triangles are put in
/// that order, so that the calm ones can be drawn without the others.
/// </summary>
public sealed class Wind
{
    /// <summary>How far the loosest point swings either way, in metres. The shader of scenery knows it too.</summary>
    public const float Reach = 0.35f;

    readonly record struct Triangle(int A, int B, int C);

    /// <param name="End">The point before which triangles end that are no looser.</param>
    readonly record struct Step(uint Looseness, int End);

    readonly Step[][] parts;

    /// <summary>Orders the mesh's triangles.</summary>
    public Wind(Mesh mesh) => parts = Array.ConvertAll(mesh.Parts, part => Order(mesh, part));

    /// <summary>How many of a part's points, from its first one on, swing no further than this many metres; the largest number for all.</summary>
    public int Calm(int part, float reach)
    {
        var calm = 0;
        foreach (var step in parts[part])
        {
            if (step.Looseness > reach / Reach * 255) return calm;
            calm = step.End;
        }
        return int.MaxValue;
    }

    static Step[] Order(Mesh mesh, int[] part)
    {
        var triangles = MemoryMarshal.Cast<int, Triangle>(part.AsSpan());
        var order = new ulong[triangles.Length];
        for (var i = 0; i < order.Length; i++) order[i] = (ulong)Looseness(mesh, triangles[i]) << 32 | (uint)i;
        order.AsSpan().Sort(triangles);

        var steps = new List<Step>();
        for (var i = 0; i < order.Length; i++)
            if (i + 1 == order.Length || order[i] >> 32 != order[i + 1] >> 32) steps.Add(new Step((uint)(order[i] >> 32), (i + 1) * 3));
        return [.. steps];
    }

    static uint Looseness(Mesh mesh, Triangle triangle) =>
        255 - Math.Min(mesh.Colors[triangle.A] >> 24, Math.Min(mesh.Colors[triangle.B] >> 24, mesh.Colors[triangle.C] >> 24));
}
