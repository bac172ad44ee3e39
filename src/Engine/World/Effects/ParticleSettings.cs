using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>A value drawn anew for each particle, anywhere between two ends.</summary>
public readonly record struct Span(float Low, float High)
{
    public static implicit operator Span(float value) => new(value, value);
    public float Pick(Random random) => Low + (High - Low) * random.NextSingle();
}

public enum ParticleBlend { Add, Alpha }

/// <summary>How a particle's picture faces.</summary>
public enum ParticleFacing
{
    Camera,
    /// <summary>Faces the camera, drawn out along its flight.</summary>
    Flight,
    /// <summary>Lies flat on the ground.</summary>
    Ground,
    /// <summary>Stands upright and turns to the camera.</summary>
    Upright,
    /// <summary>Lies in the plane of the emitter's own x and y.</summary>
    Emitter,
}

public enum EmitterShape { Point, Sphere, Ring, Disc, Cone, Line, Dome }

public readonly record struct Burst(float Time, int Count);

/// <summary>What a particle system sends out; shared by all copies of an effect.</summary>
public sealed class ParticleSettings
{
    public string Sprite = "dot";
    public ParticleBlend Blend;
    public ParticleFacing Facing;

    public EmitterShape Shape;
    public float Radius;
    /// <summary>Half the opening of a cone in degrees.</summary>
    public float Angle = 20;
    public float Length = 1;

    public float Delay;
    public float Duration = 1;
    public bool Loops;
    public float Rate;
    public Burst[] Bursts = [];
    public int Most = 200;

    public Span Lifetime = 1;
    public Span Speed = 0;
    public Span Size = 0.3f;
    public Span Rotation = 0;
    public Span Spin = 0;
    /// <summary>Drawn length for <see cref="ParticleFacing.Flight"/>, in widths.</summary>
    public float Stretch = 3;
    public float Aspect = 1;

    public float Gravity;
    public float Drag;
    public Vector3 Wind;
    /// <summary>Degrees a second around the emitter's upright axis.</summary>
    public float Orbit;
    /// <summary>Speed towards (negative) or away from the emitter's middle.</summary>
    public float Pull;

    /// <summary>Particles stay with the emitter instead of where they were sent out.</summary>
    public bool IsLocal;

    /// <summary>Evenly spaced over a particle's life.</summary>
    public Color[] Colors = [Color.White];
    public float[] Sizes = [1];

    public Color ColorAt(float age)
    {
        if (Colors.Length == 1) return Colors[0];
        var (stop, by) = Between(age, Colors.Length);
        return Color.Lerp(Colors[stop], Colors[stop + 1], by);
    }

    public float SizeAt(float age)
    {
        if (Sizes.Length == 1) return Sizes[0];
        var (stop, by) = Between(age, Sizes.Length);
        return Sizes[stop] + (Sizes[stop + 1] - Sizes[stop]) * by;
    }

    /// <summary>The last stop that an age has passed, and how far it is on its way to the next.</summary>
    static (int Stop, float By) Between(float age, int stops)
    {
        var at = Maths.Clamp01(age) * (stops - 1);
        var stop = Math.Min((int)at, stops - 2);
        return (stop, at - stop);
    }
}
