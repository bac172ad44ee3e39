/*
 * Thins a mesh in two ways. Of first rounds points to a grid of spots and drops triangles that
 * collapse; GroupsOf then finds which spots still hang together. Where many small groups remain,
 * the mesh counts as a crown: one of so many of these leaves is kept and enlarged about its
 * middle, which comes from MiddlesOf. Lastly the points are made anew, one for each look at a
 * spot, and all parts become one.
 */
using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Makes coarser meshes for what is seen from afar, where many triangles would fall on one pixel.</summary>
static class Thinner
{
    const int LargestLeaf = 4, FewestLeaves = 12;      // triangles that hang together; how many such there are in a crown

    /// <param name="grain">Points closer together than this become one; in metres.</param>
    /// <param name="leaves">Of so many leaves that hang alone one stays, and grows.</param>
    public static Mesh Of(Mesh mesh, float grain, int leaves)
    {
        var spots = new Dictionary<(int, int, int), int>();
        var places = new List<Vector3>();
        var spotOf = new int[mesh.Positions.Length];
        for (var i = 0; i < spotOf.Length; i++)
        {
            // The cell decides, not the distance: with a grain of 0.5, points at 0.8 and 1.2 both
            // round to 2 and merge, while 0.6 goes to 1. The first point of a cell gives the spot
            // its place.
            var at = mesh.Positions[i] / grain;
            var cell = ((int)MathF.Round(at.X), (int)MathF.Round(at.Y), (int)MathF.Round(at.Z));
            if (!spots.TryGetValue(cell, out spotOf[i]))
            {
                spots[cell] = spotOf[i] = places.Count;
                places.Add(mesh.Positions[i]);
            }
        }
        // What has shrunk to a line or a point is gone.
        var triangles = new List<int>();
        foreach (var part in mesh.Parts)
            for (var i = 0; i < part.Length; i += 3)
            {
                var (a, b, c) = (spotOf[part[i]], spotOf[part[i + 1]], spotOf[part[i + 2]]);
                // The old point numbers are kept, since paint and light are looked up by them
                // later.
                if (a != b && b != c && a != c) triangles.AddRange(part.AsSpan(i, 3));
            }

        var group = GroupsOf(triangles, spotOf, places.Count);
        // Triangles are counted under a group's lowest spot; elsewhere it stays 0, hence the tests
        // for more than 0.
        var sizes = new int[places.Count];
        for (var i = 0; i < triangles.Count; i += 3) sizes[group[spotOf[triangles[i]]]]++;
        var isCrown = leaves > 1 && sizes.Count(static size => size is > 0 and <= LargestLeaf) >= FewestLeaves;
        var middles = isCrown ? MiddlesOf(group, places) : [];
        var order = new int[places.Count];
        var count = 0;
        for (var i = 0; i < sizes.Length; i++)
            if (sizes[i] is > 0 and <= LargestLeaf) order[i] = count++;

        // Points in one place stay apart where their paint or light differs.
        var known = new Dictionary<(int, int, int, int), int>();
        var (from, moved, kept) = (new List<int>(), new List<Vector3>(), new List<int>());
        // Of four leaves one stays, 1.84 times as long and with 3.4 times the area: slightly less
        // than four had.
        var grown = MathF.Sqrt(leaves) * 0.92f;
        for (var i = 0; i < triangles.Count; i++)
        {
            var (point, spot) = (triangles[i], spotOf[triangles[i]]);
            var body = group[spot];
            var isLeaf = isCrown && sizes[body] <= LargestLeaf;
            if (isLeaf && order[body] % leaves != 0) continue;
            var (uv, normal) = (mesh.Uvs[point] * 16, mesh.Normals[point]);
            // Points are shared within one square of a 16 by 16 grid over the picture and one
            // rough direction. Each axis of the normal adds its own share, so 0,1,0 gives 3 and
            // 0.6,-0.8,0 gives 1 + 6 = 7.
            var look = (spot, (int)MathF.Floor(uv.X), (int)MathF.Floor(uv.Y),
                (normal.X > 0.3f ? 1 : normal.X < -0.3f ? 2 : 0) + (normal.Y > 0.3f ? 3 : normal.Y < -0.3f ? 6 : 0)
                + (normal.Z > 0.3f ? 9 : normal.Z < -0.3f ? 18 : 0));
            if (!known.TryGetValue(look, out var place))
            {
                known[look] = place = from.Count;
                from.Add(point);
                moved.Add(isLeaf ? middles[body] + (places[spot] - middles[body]) * grown : places[spot]);
            }
            kept.Add(place);
        }
        return new Mesh
        {
            Positions = [.. moved], Normals = [.. from.Select(i => mesh.Normals[i])], Uvs = [.. from.Select(i => mesh.Uvs[i])],
            Colors = [.. from.Select(i => mesh.Colors[i])], Parts = [[.. kept]],
        };
    }

    /// <summary>For each spot the lowest one that it hangs together with.</summary>
    static int[] GroupsOf(List<int> triangles, int[] spotOf, int count)
    {
        var group = new int[count];
        for (var i = 0; i < count; i++) group[i] = i;
        for (var i = 0; i < triangles.Count; i += 3)
        {
            Join(spotOf[triangles[i]], spotOf[triangles[i + 1]]);
            Join(spotOf[triangles[i]], spotOf[triangles[i + 2]]);
        }
        for (var i = 0; i < count; i++) group[i] = First(i);
        return group;

        int First(int i)
        {
            while (group[i] != i) i = group[i] = group[group[i]];
            return i;
        }

        void Join(int a, int b)
        {
            (a, b) = (First(a), First(b));
            // The lower number becomes the root, so group[i] never exceeds i and First ends at the
            // lowest spot.
            group[Math.Max(a, b)] = Math.Min(a, b);
        }
    }

    static Vector3[] MiddlesOf(int[] group, List<Vector3> places)
    {
        var (sums, counts) = (new Vector3[group.Length], new int[group.Length]);
        for (var i = 0; i < group.Length; i++)
        {
            sums[group[i]] += places[i];
            counts[group[i]]++;
        }
        // Spots that lead no group have a count of 0; the 1 keeps their unused sums from a
        // division by zero.
        for (var i = 0; i < sums.Length; i++) sums[i] /= Math.Max(1, counts[i]);
        return sums;
    }
}
