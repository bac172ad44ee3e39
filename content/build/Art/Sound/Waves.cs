namespace Bannerhall.ContentBuilder;

/// <summary>What instruments and things sound like, made from nothing. All return samples between about -1 and 1.</summary>
static class Waves
{
    public const int Rate = 44100;

    /// <summary>A plucked string: a burst of noise that runs round in a loop and loses its sharpness.</summary>
    /// <param name="bright">0 for silk over wood, 1 for steel.</param>
    public static float[] Pluck(float pitch, float seconds, float bright, int seed = 1)
    {
        var random = new Random(seed);
        var loop = new float[Math.Max(2, (int)(Rate / pitch))];
        var soft = 0f;
        for (var i = 0; i < loop.Length; i++) loop[i] = soft += (random.NextSingle() * 2 - 1 - soft) * (.15f + bright * .8f);
        var middle = loop.Average();
        for (var i = 0; i < loop.Length; i++) loop[i] -= middle;

        // The loop has a whole number of samples, less the part of one by which the damping shortens it; so it is read a
        // little faster or slower to be in tune.
        var damping = .5f * (1 - bright * .4f);
        var speed = pitch * (loop.Length - damping) / Rate;
        var (result, place, at) = (new float[(int)(seconds * Rate)], 0f, 0);
        for (var i = 0; i < result.Length; i++)
        {
            var next = (at + 1) % loop.Length;
            result[i] = float.Lerp(loop[at], loop[next], place);
            for (place += speed; place >= 1; place--)
            {
                loop[at] = .9975f * float.Lerp(loop[at], loop[(at + 1) % loop.Length], damping);
                at = (at + 1) % loop.Length;
            }
        }
        return result;
    }

    /// <summary>Struck metal: partials that fit no scale, the high ones gone first.</summary>
    public static float[] Metal(float pitch, float seconds, float decay)
    {
        ReadOnlySpan<float> partials = [1, 2.76f, 5.40f, 8.93f, 1.51f, 3.36f, 6.8f];
        var result = new float[(int)(seconds * Rate)];
        for (var k = 0; k < partials.Length; k++)
        {
            if (pitch * partials[k] > Rate * .45f) continue;
            for (var i = 0; i < result.Length; i++)
            {
                var time = i / (float)Rate;
                result[i] += MathF.Sin(MathF.Tau * pitch * partials[k] * time) * MathF.Exp(-time * decay * (1 + k * .5f)) / (1 + k * .7f);
            }
        }
        return result;
    }

    /// <summary>A bamboo flute: few overtones, some breath, a slow tremble once it has settled.</summary>
    public static float[] Flute(float pitch, float seconds)
    {
        var random = new Random((int)pitch);
        var result = new float[(int)(seconds * Rate)];
        var (phase, breath) = (0.0, 0f);
        for (var i = 0; i < result.Length; i++)
        {
            var time = i / (float)Rate;
            var tremble = .006f * MathF.Min(1, time * 1.6f) * MathF.Sin(MathF.Tau * 5.1f * time);
            phase += Math.Tau * pitch * (1 + tremble - .02f * MathF.Exp(-time * 30)) / Rate;
            breath += (random.NextSingle() * 2 - 1 - breath) * .3f;
            var swell = MathF.Min(1, time / .07f) * MathF.Min(1, (seconds - time) / .12f);
            result[i] = swell * (float)(Math.Sin(phase) * .8 + Math.Sin(phase * 2) * .22 + Math.Sin(phase * 3) * .08 + breath * .09);
        }
        return result;
    }

    /// <summary>A skin struck: the pitch falls as it comes to rest.</summary>
    public static float[] Drum(float pitch, float seconds)
    {
        var result = new float[(int)(seconds * Rate)];
        var phase = 0.0;
        for (var i = 0; i < result.Length; i++)
        {
            var time = i / (float)Rate;
            phase += Math.Tau * pitch * (1 + 2.2 * Math.Exp(-time * 32)) / Rate;
            result[i] = (float)Math.Sin(phase) * MathF.Exp(-time * 6);
        }
        var skin = Rush(.06f, 1800, 300, 5, 3);
        for (var i = 0; i < Math.Min(skin.Length, result.Length); i++) result[i] += skin[i] * .5f;
        return result;
    }

    /// <summary>Noise through a band that slides from one pitch to another: wind, fire, blades.</summary>
    public static float[] Rush(float seconds, float from, float to, float decay, int seed, float attack = .03f)
    {
        var random = new Random(seed);
        var result = new float[(int)(seconds * Rate)];
        var (low, band) = (0f, 0f);
        for (var i = 0; i < result.Length; i++)
        {
            var part = i / (float)result.Length;
            var cut = 2 * MathF.Sin(MathF.PI * MathF.Min(.24f, float.Lerp(from, to, part) / Rate));
            low += cut * band;
            band += cut * (random.NextSingle() * 2 - 1 - low - .5f * band);
            result[i] = band * MathF.Exp(-part * decay) * MathF.Min(1, part / attack);
        }
        return result;
    }

    /// <summary>A pure tone that slides: spells and spirits.</summary>
    public static float[] Slide(float seconds, float from, float to, float decay)
    {
        var result = new float[(int)(seconds * Rate)];
        var phase = 0.0;
        for (var i = 0; i < result.Length; i++)
        {
            var part = i / (float)result.Length;
            phase += Math.Tau * from * Math.Pow(to / from, part) / Rate;
            result[i] = (float)(Math.Sin(phase) + .3 * Math.Sin(phase * 2.01)) * MathF.Exp(-part * decay) * MathF.Min(1, part * 24);
        }
        return result;
    }
}
