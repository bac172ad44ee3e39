namespace Bannerhall.Engine;

/// <summary>How a movement spreads its way over its time. At 0 it is 0 and at 1 it is 1; between them it may overshoot.</summary>
public sealed class Curve
{
    public static readonly Curve Linear = new(static t => t);
    public static readonly Curve EaseIn = new(static t => t * t);
    public static readonly Curve EaseOut = new(static t => t * (2 - t));
    public static readonly Curve EaseInOut = new(static t => t * t * (3 - 2 * t));

    /// <summary>Runs a little past its goal and comes back.</summary>
    public static readonly Curve Overshoot = new(static t => 1 + 2.7f * MathF.Pow(t - 1, 3) + 1.7f * MathF.Pow(t - 1, 2));

    readonly Func<float, float> shape;

    Curve(Func<float, float> shape) => this.shape = shape;

    /// <summary>A smooth line through points, ordered by time.</summary>
    public static Curve Through(params (float Time, float Value)[] keys) => new(t => Follow(keys, t));

    public float At(float time) => shape(time);

    static float Follow((float Time, float Value)[] keys, float t)
    {
        if (t <= keys[0].Time) return keys[0].Value;
        if (t >= keys[^1].Time) return keys[^1].Value;
        var i = 1;
        while (keys[i].Time < t) i++;
        var (from, to) = (keys[i - 1], keys[i]);
        var length = to.Time - from.Time;
        var part = (t - from.Time) / length;
        var (square, cube) = (part * part, part * part * part);
        return (2 * cube - 3 * square + 1) * from.Value + (cube - 2 * square + part) * length * Slope(keys, i - 1)
            + (3 * square - 2 * cube) * to.Value + (cube - square) * length * Slope(keys, i);
    }

    static float Slope((float Time, float Value)[] keys, int at)
    {
        var (before, after) = (keys[Math.Max(0, at - 1)], keys[Math.Min(keys.Length - 1, at + 1)]);
        return (after.Value - before.Value) / (after.Time - before.Time);
    }
}
