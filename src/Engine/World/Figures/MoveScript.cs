using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>One key of a movement: when it is reached, what the body looks like then, and how it gets there.</summary>
readonly record struct MoveKey(float Time, Stance Stance, Ease Ease = Ease.InOut);

/// <summary>A movement as a few stances, made into a clip by sampling it evenly.</summary>
sealed class MoveScript(string name, float length, WrapMode wrap, params MoveKey[] keys)
{
    /// <summary>Breathing: the chest lifts and sinks by this much, twice in a clip.</summary>
    public float Breath { get; init; }

    /// <summary>Replaces the keys: the stance at a share of the clip.</summary>
    public Func<float, Stance>? At { get; init; }

    public ClipEvent[] Events { get; init; } = [];

    public Clip ToClip(float scale)
    {
        var puppet = new Puppet();
        float cape = StanceAt(0).Cape, speed = 0;
        var clip = ClipBaker.Bake(name, length, wrap, puppet, HumanBones.Skeleton(scale), scale, share =>
        {
            // The cape swings after the body like a weight on a spring.
            var stance = StanceAt(share);
            speed += ((stance.Cape - cape) * 90 - speed * 11) * ClipBaker.Step;
            cape += speed * ClipBaker.Step;
            puppet.Take(stance, cape + 2.5f * MathF.Sin(share * MathF.Tau * 2));
        });
        clip.Events = Events;
        return clip;
    }

    Stance StanceAt(float share)
    {
        var stance = At?.Invoke(share) ?? Between(share * length);
        if (Breath == 0) return stance;
        var breath = MathF.Sin(share * MathF.Tau * 2) * Breath;
        return stance with { Hips = stance.Hips + new Vector3(0, breath * 0.35f, 0), Spine = stance.Spine - new Vector3(breath * 90, 0, 0),
            HandR = stance.HandR + new Vector3(0, breath, 0), HandL = stance.HandL + new Vector3(0, breath, 0) };
    }

    Stance Between(float time)
    {
        var next = 0;
        while (next < keys.Length - 1 && keys[next].Time < time) next++;
        if (next == 0) return keys[0].Stance;
        var from = keys[next - 1];
        var to = keys[next];
        var by = Maths.Clamp01((time - from.Time) / (to.Time - from.Time));
        return Stance.Lerp(from.Stance, to.Stance, ClipBaker.Eased(to.Ease, by));
    }
}
