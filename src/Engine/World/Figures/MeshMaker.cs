using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>A slice of a <see cref="MeshMaker.Tube"/>: its middle, half its width and depth, and its colour.</summary>
/// <param name="Square">0 is an ellipse, 1 nearly a rectangle.</param>
public readonly record struct Ring(Vector3 Center, float X, float Z, Color Color, float Square = 0)
{
    public Ring(float y, float x, float z, Color color, float square = 0) : this(new Vector3(0, y, 0), x, z, color, square) { }
}

/// <summary>Puts meshes together from simple bodies. What is set on the maker holds for all bodies added after it.</summary>
public sealed class MeshMaker
{
    readonly List<Vector3> positions = [], normals = [];
    readonly List<Vector2> uvs = [];
    readonly List<uint> colors = [], bones = [];
    readonly List<Vector4> weights = [];
    readonly List<bool> flat = [];      // points whose normal is given, not worked out
    readonly List<int> triangles = [];

    /// <summary>Moves, turns and scales bodies on their way into the mesh.</summary>
    public Matrix4x4 Place { get; set; } = Matrix4x4.Identity;

    /// <summary>The bones a point follows; null for meshes that don't bend.</summary>
    public Func<Vector3, (int First, int Second, float Share)>? Binding { get; set; }

    /// <summary>The part of the texture that is wrapped around a body.</summary>
    public Rect Paint { get; set; } = new(0, 0, 1, 1);

    public bool IsFaceted { get; set; }

    /// <summary>Lights bodies as if all of their surface faced one way, as suits grass.</summary>
    public Vector3? Facing { get; set; }

    public int Count => positions.Count;

    public void Bind(int bone) => Binding = _ => (bone, bone, 0);

    /// <summary>Follows one bone above a height and another below it, softly between.</summary>
    public void BindJoint(int above, int below, float height, float soft = 0.07f) =>
        Binding = p => (above, below, Maths.Clamp01((height + soft - p.Y) / (soft * 2)));

    /// <summary>A body through rings from bottom to top.</summary>
    /// <param name="from">Where around the body its surface begins and ends, as shares of a turn; the front is at 0.5.</param>
    public void Tube(ReadOnlySpan<Ring> rings, int sides = 12, bool closeBottom = true, bool closeTop = true, float from = 0, float to = 1)
    {
        var start = Begin();
        for (var i = 0; i < rings.Length; i++)
            for (var j = 0; j <= sides; j++)
            {
                var u = from + (to - from) * j / sides;
                // A surface that begins behind 0 takes its picture from further on: to the left lies another stuff.
                Point(OnRing(rings[i], u), new Vector2(from < 0 ? u - from : u, 1 - i / (float)(rings.Length - 1)), rings[i].Color);
            }
        Join(start, rings.Length, sides);
        if (closeBottom) Close(rings[0], start, sides, isTop: false);
        if (closeTop) Close(rings[^1], start + (rings.Length - 1) * (sides + 1), sides, isTop: true);
        End(start, to - from >= 1 ? sides : 0, rings.Length);
    }

    /// <summary>A body along a bent path, such as a lock of hair, thick where <paramref name="size"/> says so.</summary>
    /// <param name="size">Half its width and half its depth, by shares of the path.</param>
    /// <param name="depth">The way in which its depth is measured. The path must not run along it.</param>
    public void Strand(ReadOnlySpan<Vector3> path, Func<float, Vector2> size, Color color, Vector3 depth, int sides = 6, int rings = 0)
    {
        if (rings == 0) rings = path.Length * 2 - 1;
        var start = Begin();
        for (var i = 0; i < rings; i++)
        {
            var share = i / (rings - 1f);
            var at = Along(path, share);
            var way = (Along(path, MathF.Min(1, share + 0.02f)) - Along(path, MathF.Max(0, share - 0.02f))).Normalized();
            var across = Vector3.Cross(way, depth).Normalized();
            var deep = Vector3.Cross(across, way);
            var half = size(share);
            for (var j = 0; j <= sides; j++)
            {
                var (sin, cos) = MathF.SinCos((j / (float)sides + 0.5f) * MathF.Tau);
                Point(at + across * (sin * half.X) + deep * (cos * half.Y), new Vector2(j / (float)sides, 1 - share), color);
            }
        }
        Join(start, rings, sides);
        End(start, sides, rings);
    }

    // Runs softly through all points.
    static Vector3 Along(ReadOnlySpan<Vector3> path, float share)
    {
        var place = share * (path.Length - 1);
        var i = Math.Min((int)place, path.Length - 2);
        var by = place - i;
        Vector3 a = path[Math.Max(0, i - 1)], b = path[i], c = path[i + 1], d = path[Math.Min(path.Length - 1, i + 2)];
        return b + (c - a + (a * 2 - b * 5 + c * 4 - d + ((b - c) * 3 + d - a) * by) * by) * (by * 0.5f);
    }

    public void Ball(Vector3 center, Vector3 radius, Color color, int sides = 10, float fromHeight = -1, float toHeight = 1)
    {
        var slices = Math.Max(4, sides * 2 / 3);
        Span<Ring> rings = stackalloc Ring[slices + 1];
        float low = MathF.Asin(fromHeight), high = MathF.Asin(toHeight);
        for (var i = 0; i <= slices; i++)
        {
            var (sin, cos) = MathF.SinCos(low + (high - low) * i / slices);
            rings[i] = new Ring(center + new Vector3(0, sin * radius.Y, 0), MathF.Max(cos, 0.002f) * radius.X, MathF.Max(cos, 0.002f) * radius.Z, color);
        }
        Tube(rings, sides, fromHeight > -1, toHeight < 1);
    }

    /// <summary>A block with sharp edges; the top may be smaller than the bottom.</summary>
    public void Block(Vector3 center, Vector3 size, Color color, float top = 1)
    {
        var half = size / 2;
        Span<Vector3> corners = stackalloc Vector3[8];
        for (var i = 0; i < 8; i++)
        {
            var narrow = (i & 4) != 0 ? top : 1;
            corners[i] = center
                + new Vector3((i & 1) != 0 ? half.X * narrow : -half.X * narrow, (i & 4) != 0 ? half.Y : -half.Y,
                (i & 2) != 0 ? half.Z * narrow : -half.Z * narrow);
        }
        Side(corners[2], corners[3], corners[7], corners[6]);
        Side(corners[1], corners[0], corners[4], corners[5]);
        Side(corners[3], corners[1], corners[5], corners[7]);
        Side(corners[0], corners[2], corners[6], corners[4]);
        Side(corners[6], corners[7], corners[5], corners[4]);
        Side(corners[0], corners[1], corners[3], corners[2]);

        void Side(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
        {
            var start = Begin();
            Point(a, new Vector2(0, 1), color);
            Point(b, new Vector2(1, 1), color);
            Point(c, new Vector2(1, 0), color);
            Point(d, new Vector2(0, 0), color);
            Triangle(start, start + 1, start + 2);
            Triangle(start, start + 2, start + 3);
            End(start, 0, 0);
        }
    }

    /// <summary>A curved sheet: points by their shares across and up, both from 0 to 1.</summary>
    public void Sheet(int across, int up, Func<float, float, Vector3> point, Func<float, float, Color> color)
    {
        var start = Begin();
        for (var i = 0; i <= up; i++)
            for (var j = 0; j <= across; j++)
                Point(point(j / (float)across, i / (float)up), new Vector2(j / (float)across, 1 - i / (float)up), color(j / (float)across, i / (float)up));
        Join(start, up + 1, across);
        End(start, 0, 0);
    }

    /// <summary>Lays a whole picture flat over what was added from a point on, instead of around it.</summary>
    /// <param name="from">What <see cref="Count"/> was before.</param>
    public void PaintFlat(int from, Func<Vector3, Vector2> where)
    {
        for (var i = from; i < uvs.Count; i++) uvs[i] = where(positions[i]);
    }

    /// <summary>Copies another mesh in, with the present place and binding.</summary>
    /// <param name="shade">How bright its colours stay at a place in the result; as they are, if left out.</param>
    public void Add(Mesh mesh, Func<Vector3, float>? shade = null)
    {
        var start = Begin();
        for (var i = 0; i < mesh.Positions.Length; i++)
        {
            var color = i < mesh.Colors.Length ? Color.FromRgba32(mesh.Colors[i]) : Color.White;
            if (shade != null) color = (color * shade(Vector3.Transform(mesh.Positions[i], Place))).WithAlpha(color.A);
            Point(mesh.Positions[i], i < mesh.Uvs.Length ? mesh.Uvs[i] : default, color);
        }
        foreach (var part in mesh.Parts)
            for (var i = 0; i < part.Length; i += 3) Triangle(start + part[i], start + part[i + 1], start + part[i + 2]);
        for (var i = 0; i < mesh.Normals.Length; i++) normals[start + i] = Vector3.TransformNormal(mesh.Normals[i], Place).Normalized();
    }

    public Mesh ToMesh()
    {
        var mesh = new Mesh
        {
            Positions = [.. positions], Normals = [.. normals], Uvs = [.. uvs], Colors = [.. colors], Bones = [.. bones], Weights = [.. weights],
            Parts = triangles.Count > 0 ? [[.. triangles]] : [],
        };
        mesh.FindBounds();
        return mesh;
    }

    static Vector3 OnRing(Ring ring, float u)
    {
        var (sin, cos) = MathF.SinCos((u + 0.5f) * MathF.Tau);
        if (ring.Square > 0)
        {
            var power = 1 - ring.Square * 0.65f;
            (sin, cos) = (MathF.CopySign(MathF.Pow(MathF.Abs(sin), power), sin), MathF.CopySign(MathF.Pow(MathF.Abs(cos), power), cos));
        }
        return ring.Center + new Vector3(sin * ring.X, 0, cos * ring.Z);
    }

    // Lids have points of their own, so that their edge stays sharp.
    void Close(Ring ring, int rim, int sides, bool isTop)
    {
        if (ring.X < 0.004f && ring.Z < 0.004f) return;
        var start = positions.Count;
        var up = Vector3.TransformNormal(isTop ? Vector3.UnitY : -Vector3.UnitY, Place).Normalized();
        Point(ring.Center, new Vector2(0.5f, 0.5f), ring.Color);
        (normals[start], flat[start]) = (up, true);
        for (var j = 0; j <= sides; j++)
        {
            Copy(rim + j);
            (normals[^1], flat[^1]) = (up, true);
        }
        for (var j = 1; j <= sides; j++)
        {
            if (isTop) Triangle(start, start + j, start + j + 1);
            else Triangle(start, start + j + 1, start + j);
        }
    }

    int Begin() => positions.Count;

    /// <summary>Covers what lies between rows of points.</summary>
    void Join(int start, int rows, int across)
    {
        for (var i = 0; i < rows - 1; i++)
            for (var j = 0; j < across; j++)
            {
                int low = start + i * (across + 1) + j, high = low + across + 1;
                Triangle(low, high + 1, high);
                Triangle(low, low + 1, high + 1);
            }
    }

    void Point(Vector3 at, Vector2 uv, Color color)
    {
        at = Vector3.Transform(at, Place);
        positions.Add(at);
        normals.Add(Vector3.Zero);
        flat.Add(false);
        uvs.Add(new Vector2(Paint.X + Paint.Width * uv.X, Paint.Y + Paint.Height * uv.Y));
        colors.Add(color.ToRgba32());
        if (Binding == null) return;
        var (first, second, share) = Binding(at);
        bones.Add((uint)first | (uint)second << 8);
        weights.Add(new Vector4(1 - share, share, 0, 0));
    }

    void Copy(int from)
    {
        positions.Add(positions[from]);
        normals.Add(normals[from]);
        flat.Add(false);
        uvs.Add(uvs[from]);
        colors.Add(colors[from]);
        if (Binding == null) return;
        bones.Add(bones[from]);
        weights.Add(weights[from]);
    }

    void Triangle(int a, int b, int c)
    {
        if (Place.GetDeterminant() < 0) (b, c) = (c, b);
        triangles.Add(a);
        triangles.Add(b);
        triangles.Add(c);
    }

    /// <summary>Works out the normals of a body whose points begin at <paramref name="start"/>.</summary>
    /// <param name="sides">For closed rings: the last point of each lies on its first and shares its normal.</param>
    void End(int start, int sides, int rings)
    {
        var first = triangles.Count;
        while (first > 0 && triangles[first - 1] >= start) first--;
        if (IsFaceted) Separate(first);
        for (var i = first; i < triangles.Count; i += 3)
        {
            int a = triangles[i], b = triangles[i + 1], c = triangles[i + 2];
            var normal = Vector3.Cross(positions[b] - positions[a], positions[c] - positions[a]);
            for (var j = i; j < i + 3; j++)
                if (!flat[triangles[j]]) normals[triangles[j]] += normal;
        }
        if (sides > 0 && !IsFaceted)
            for (var i = 0; i < rings; i++)
            {
                int left = start + i * (sides + 1), right = left + sides;
                normals[left] = normals[right] = normals[left] + normals[right];
            }
        for (var i = start; i < positions.Count; i++) normals[i] = Facing ?? Vector3.Normalize(normals[i] + new Vector3(0, 1e-9f, 0));
    }

    void Separate(int first)
    {
        for (var i = first; i < triangles.Count; i++)
        {
            Copy(triangles[i]);
            normals[^1] = Vector3.Zero;
            triangles[i] = positions.Count - 1;
        }
    }
}
