/*
 * Turns a line's named settings into one ParticleSettings. Read takes the bursts, rate and
 * lifetime first, because the defaults for duration and for the largest number of particles are
 * worked out from them. An unknown sprite or a malformed burst ends in the exception that the
 * Settings object makes.
 */
using System.Globalization;

namespace Bannerhall.Engine;

/// <summary>Reads a particle system's settings from a line of text.</summary>
static class ParticleText
{
    public static ParticleSettings Read(Settings s)
    {
        var loops = s.Has("loop");
        var bursts = Bursts(s);
        var rate = s.Number("rate");
        var lifetime = s.Span("life", 1);
        var duration = s.Number("time", loops ? 1 : bursts.Length > 0 && rate == 0 ? bursts[^1].Time : 1);
        // The default for Most estimates how many live at once: a burst of 12, rate 10 and longest
        // life 1 give 12 + 12 + 1 = 25. The clamp to 400 binds this default, not a number given in
        // the text.
        return new ParticleSettings
        {
            Sprite = Sprite(s, "dot"), Blend = s.Choice("blend", ParticleBlend.Add), Facing = s.Choice("face", ParticleFacing.Camera),
            Shape = s.Choice("shape", EmitterShape.Point), Radius = s.Number("radius", 0.2f), Angle = s.Number("angle", 20), Length = s.Number("length", 1),
            Delay = s.Number("delay"), Duration = duration, Loops = loops, Rate = rate, Bursts = bursts,
            Lifetime = lifetime, Speed = s.Span("speed", 0), Size = s.Span("size", 0.3f), Rotation = s.Span("angles", 0), Spin = s.Span("spin", 0),
            Stretch = s.Number("stretch", 3), Aspect = s.Number("aspect", 1), Gravity = s.Number("gravity"), Drag = s.Number("drag"), Wind = s.Place("wind"),
            Orbit = s.Number("orbit"), Pull = s.Number("pull"), IsLocal = s.Has("local"),
            Colors = s.Colors("color", Color.White), Sizes = s.Curve("sizes", 1),
            Most = (int)s.Number("most", Math.Clamp(bursts.Sum(static b => b.Count) * (loops ? 2 : 1) + (int)(rate * (lifetime.High + 0.2f)) + 1, 1, 400)),
        };
    }

    public static string Sprite(Settings s, string missing)
    {
        var name = s.Text("sprite", missing);
        return EffectSprites.Has(name) ? name : throw s.Wrong($"there is no sprite \"{name}\".");
    }

    // "12" is twelve at once, "12@0.3" after a while, "5@0,5@0.2" one after the other.
    static Burst[] Bursts(Settings s)
    {
        var text = s.Text("burst");
        if (text == "") return [];
        return Array.ConvertAll(text.Split(','), part =>
        {
            var at = part.IndexOf('@');
            var time = 0f;
            // NumberStyles.None takes digits only, so a sign or a space in the count throws.
            if (!int.TryParse(at < 0 ? part : part[..at], NumberStyles.None, CultureInfo.InvariantCulture, out var count)
                || at >= 0 && !float.TryParse(part[(at + 1)..], NumberStyles.Float, CultureInfo.InvariantCulture, out time))
                throw s.Wrong($"\"{part}\" is not a burst such as 12 or 12@0.3.");
            return new Burst(time, count);
        });
    }
}
