namespace Bannerhall.ContentBuilder;

/// <summary>Repeatable randomness that varies smoothly from place to place, between 0 and 1.</summary>
static class Noise
{
    public static float At(int x, int y, int seed)
    {
        var hash = (uint)(x * 374761393 + y * 1103515245 + seed * 668265263);
        hash = (hash ^ hash >> 13) * 1274126177;
        return ((hash ^ hash >> 16) & 0xFFFF) / 65535f;
    }

    public static float Smooth(float x, float y, int seed)
    {
        var (left, top) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        var (u, v) = (Ease(x - left), Ease(y - top));
        return float.Lerp(
            float.Lerp(At(left, top, seed), At(left + 1, top, seed), u),
            float.Lerp(At(left, top + 1, seed), At(left + 1, top + 1, seed), u), v);
    }

    /// <summary>Sharp crests with soft valleys between them, and finer ones on those.</summary>
    public static float Ridges(float x, float y, int seed, int octaves)
    {
        var (sum, weight) = (0f, .5f);
        for (var octave = 0; octave < octaves; octave++)
        {
            sum += weight * (1 - MathF.Abs(2 * Smooth(x, y, seed + octave * 17) - 1));
            (x, y, weight) = (x * 2.07f, y * 2.07f, weight * .5f);
        }
        return sum;
    }

    public static float Ease(float t) => t * t * (3 - 2 * t);
}
