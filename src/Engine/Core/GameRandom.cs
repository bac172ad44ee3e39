using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>The one source of chance of a game. The same seed gives the same game.</summary>
public sealed class GameRandom(int seed)
{
    Random random = new(seed);

    public void Seed(int value) => random = new Random(value);

    /// <summary>At least <paramref name="from"/>, less than <paramref name="to"/>; <paramref name="from"/> when there is nothing between.</summary>
    public int Range(int from, int to) => to > from ? random.Next(from, to) : from;

    /// <summary>Both ends included.</summary>
    public float Range(float from, float to) => from + (to - from) * (float)(random.Next(1 << 24) / (double)((1 << 24) - 1));

    public float Value => Range(0f, 1f);

    public Vector2 InUnitCircle()
    {
        var (sin, cos) = MathF.SinCos(Range(0f, MathF.Tau));
        return new Vector2(cos, sin) * MathF.Sqrt(Value);
    }

    public Vector3 InUnitSphere()
    {
        var height = Range(-1f, 1f);
        var (sin, cos) = MathF.SinCos(Range(0f, MathF.Tau));
        var flat = MathF.Sqrt(MathF.Max(0, 1 - height * height));
        return new Vector3(cos * flat, height, sin * flat) * MathF.Cbrt(Value);
    }
}
