/*
 * Finds the nearest triangle of a mesh that a ray hits. Of builds one tree for a mesh and keeps it
 * while the mesh lives, so triangles added to the mesh later are not seen. The constructor copies
 * the triangle indices, and Split sorts that copy in place while it fills the node list. IsHit
 * walks the finished list with a stack and asks Meets about the triangles in the leaves.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Bannerhall.Engine;

/// <summary>The triangles of a mesh in nested boxes, so that a ray looks at few of them.</summary>
sealed class TriangleTree
{
    const int LeafSize = 4;

    static readonly ConditionalWeakTable<Mesh, TriangleTree> known = [];

    /// <param name="Next">First triangle of a leaf, or the second child; the first child follows its parent.</param>
    readonly record struct Node(Bounds Box, int Next, int Count);

    readonly Vector3[] points;
    readonly int[] triangles;      // three points each
    readonly List<Node> nodes = [];

    TriangleTree(Mesh mesh)
    {
        points = mesh.Positions;
        triangles = mesh.Parts.SelectMany(static part => part).ToArray();
        if (triangles.Length > 0) Split(0, triangles.Length / 3);
    }

    public static TriangleTree Of(Mesh mesh) => known.GetValue(mesh, static m => new TriangleTree(m));

    public bool IsHit(Ray ray, float most, out float distance, out Vector3 normal)
    {
        distance = most;
        normal = default;
        if (nodes.Count == 0) return false;
        var found = false;
        // Halving keeps the tree about 30 levels deep at most, and each level leaves one node
        // waiting, so 64 places are enough.
        Span<int> stack = stackalloc int[64];
        var height = 0;
        stack[height++] = 0;
        while (height > 0)
        {
            var at = stack[--height];
            var node = nodes[at];
            if (!node.Box.IsHit(ray, distance, out _)) continue;
            if (node.Count == 0)
            {
                stack[height++] = node.Next;
                stack[height++] = at + 1;
                continue;
            }
            for (var i = node.Next; i < node.Next + node.Count; i++)
            {
                if (!Meets(ray, i, out var here, out var side) || here >= distance) continue;
                (distance, normal, found) = (here, side, true);
            }
        }
        return found;
    }

    bool Meets(Ray ray, int triangle, out float distance, out Vector3 normal)
    {
        var a = points[triangles[triangle * 3]];
        var ab = points[triangles[triangle * 3 + 1]] - a;
        var ac = points[triangles[triangle * 3 + 2]] - a;
        // Its length is twice the triangle's area, not 1, and it is not turned towards the ray,
        // though both faces count as hits.
        normal = Vector3.Cross(ab, ac);
        distance = 0;
        var slant = -Vector3.Dot(ray.Direction, normal);
        if (MathF.Abs(slant) < 1e-12f) return false;
        var to = ray.Origin - a;
        distance = Vector3.Dot(to, normal) / slant;
        if (distance < 0) return false;
        var across = Vector3.Cross(to, ray.Direction);
        var u = Vector3.Dot(ac, across) / slant;
        var v = -Vector3.Dot(ab, across) / slant;
        // The small slack keeps a ray from slipping between two triangles that share an edge.
        return u >= -1e-5f && v >= -1e-5f && u + v <= 1.00001f;
    }

    void Split(int first, int count)
    {
        var box = Bounds.Empty;
        for (var i = first * 3; i < (first + count) * 3; i++) box.Add(points[triangles[i]]);
        var own = nodes.Count;
        nodes.Add(new Node(box, first, count));
        if (count <= LeafSize) return;

        var size = box.Size;
        var axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
        var order = Enumerable.Range(first, count).OrderBy(i => Middle(i, axis)).SelectMany(i => triangles[(i * 3)..(i * 3 + 3)]).ToArray();
        order.CopyTo(triangles, first * 3);
        var half = count / 2;
        Split(first, half);
        // A count of 0 marks a branch. The first half has just been added behind its parent, so
        // the list's length is now the second child's index: 10 triangles put the halves of 5 at
        // nodes 1 and 4, as each half splits again into 2 and 3.
        nodes[own] = new Node(box, nodes.Count, 0);
        Split(first + half, count - half);
    }

    float Middle(int triangle, int axis) =>
        points[triangles[triangle * 3]][axis] + points[triangles[triangle * 3 + 1]][axis] + points[triangles[triangle * 3 + 2]][axis];
}
