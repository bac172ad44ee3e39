using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>The lay of a battle ground: level where people fight, rising gently around it, with trodden paths.</summary>
public sealed class Terrain
{
    /// <summary>Half the side of the whole square of ground.</summary>
    public float Reach { get; init; } = 90;

    /// <summary>Half the width and length of the level ground in the middle.</summary>
    public Vector2 Level { get; init; } = new(22, 22);

    /// <summary>How high the land rises towards its edges.</summary>
    public float Hills { get; init; } = 5;

    /// <summary>A slope across the whole land: where along z it begins and ends (X, Z), and how high it leads (Y).</summary>
    public Vector3 Slope { get; init; }

    /// <summary>The level ground is a ship's deck, so high above the sea around it; 0 on land.</summary>
    public float Deck { get; init; }

    /// <summary>Trodden lines on the ground: from, to, half width.</summary>
    public List<(Vector2 From, Vector2 To, float Width)> Paths { get; } = [];

    public float HeightAt(float x, float z) => Climb(z) + HillAt(x, z);

    float Climb(float z)
    {
        if (Slope.Y == 0) return 0;
        var share = Maths.Clamp01((z - Slope.X) / (Slope.Z - Slope.X));
        return share * share * (3 - 2 * share) * Slope.Y;
    }

    float HillAt(float x, float z)
    {
        var outside = Vector2.Max(new Vector2(MathF.Abs(x), MathF.Abs(z)) - Level, Vector2.Zero).Length();
        if (outside <= 0) return 0;
        if (Deck > 0) return -Deck;
        var far = Maths.Clamp01(outside / MathF.Max(1, Reach - MathF.Max(Level.X, Level.Y)));
        var mounds = SpriteMaths.Clouds(x * 0.16f + 50, z * 0.16f + 50) * MathF.Min(far * 5, 1);
        return (far * far * 1.6f * SpriteMaths.Clouds(x * 0.05f + 100, z * 0.05f + 100) + 0.16f * mounds) * Hills;
    }

    public float PathAt(float x, float z)
    {
        if (Deck > 0) return HillAt(x, z) < 0 ? 1 : 0;
        var worn = 0f;
        foreach (var (from, to, width) in Paths)
            worn = MathF.Max(worn, 1 - SpriteMaths.Soft(width * 0.5f, width * 1.6f, SpriteMaths.ToLine(x, z, from.X, from.Y, to.X, to.Y)));
        return worn;
    }

    /// <param name="isGrown">Meadows are yellower here and darker there; bare ground differs only in brightness.</param>
    public Mesh ToMesh(bool isGrown = true)
    {
        // Rows lie closer together near the middle, where they are looked at.
        const int half = 56;
        var maker = new MeshMaker();
        maker.Sheet(half * 2, half * 2, (u, v) =>
        {
            float x = Spread(u), z = -Spread(v);
            return new Vector3(x, HeightAt(x, z), z);
        }, (u, v) => Patch(Spread(u), -Spread(v)));
        return maker.ToMesh();

        Color Patch(float x, float z)
        {
            var tone = SpriteMaths.Noise(x * 0.11f + 90, z * 0.11f + 90) * 0.6f + SpriteMaths.Noise(x * 0.43f + 90, z * 0.43f + 90) * 0.4f;
            var bare = Color.Lerp(new Color(0.78f, 0.78f, 0.78f), Color.White, tone);
            var path = PathAt(x, z);
            var tint = isGrown ? Color.Lerp(Color.Lerp(new Color(0.66f, 0.76f, 0.6f), new Color(1, 0.98f, 0.8f), tone), bare, path) : bare;
            return tint.WithAlpha(1 - path);
        }

        float Spread(float share)
        {
            var side = share * 2 - 1;
            return side * (0.35f + 0.65f * side * side) * Reach;
        }
    }
}
