using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>
/// Points and triangles, clockwise seen from outside. Arrays that are empty are not used; the others are as long as
/// <see cref="Positions"/>.
/// </summary>
public sealed class Mesh
{
    public Vector3[] Positions = [];
    public Vector3[] Normals = [];
    public Vector2[] Uvs = [];

    /// <summary>As <see cref="Color.ToRgba32"/>.</summary>
    public uint[] Colors = [];

    /// <summary>Four bones to a point, a byte each, the first in the lowest.</summary>
    public uint[] Bones = [];
    public Vector4[] Weights = [];

    /// <summary>Triangles by material: three points each.</summary>
    public int[][] Parts = [];

    /// <summary>
    /// Nobody reads its points but whoever draws them. The window lets go of the arrays once the card has them; the bounds stay.
    /// </summary>
    public bool IsOnlyDrawn;

    /// <summary>What the wind moves of it, if anything.</summary>
    public Wind? Wind;

    /// <summary>Count this up after changing the arrays.</summary>
    public int Version;

    public Bounds Bounds;

    public bool IsSkinned => Weights.Length > 0;

    /// <summary>The most bones that any one point follows.</summary>
    public int Influences
    {
        get
        {
            if (influences > 0) return influences;
            influences = 1;
            foreach (var w in Weights) influences = Math.Max(influences, w.W > 0 ? 4 : w.Z > 0 ? 3 : w.Y > 0 ? 2 : 1);
            return influences;
        }
    }

    int influences;

    /// <summary>Drops the points and triangles; the number of parts stays.</summary>
    public void LetGo()
    {
        (Positions, Normals, Uvs, Colors, Bones, Weights) = ([], [], [], [], [], []);
        Parts = Array.ConvertAll(Parts, static _ => Array.Empty<int>());
    }

    public void FindBounds()
    {
        Bounds = Bounds.Empty;
        foreach (var position in Positions) Bounds.Add(position);
        if (Positions.Length == 0) Bounds = default;
    }
}
