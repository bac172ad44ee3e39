using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>One key of a movement: when it is reached, what the body looks like then, and how it gets there.</summary>
readonly record struct MoveKey(float Time, Stance Stance, Ease Ease = Ease.InOut);

/// <summary>A movement as a few stances, made into a clip by sampling it evenly.</summary>
sealed class MoveScript(string name, float length, WrapMode wrap, params MoveKey[] keys)
{
    const int FramesPerSecond = 24;

    /// <summary>Breathing: the chest lifts and sinks by this much, twice in a clip.</summary>
    public float Breath { get; init; }

    /// <summary>Replaces the keys: the stance at a share of the clip.</summary>
    public Func<float, Stance>? At { get; init; }

    public ClipEvent[] Events { get; init; } = [];

    public Clip ToClip(float scale)
    {
        var frames = Math.Max(2, (int)MathF.Round(length * FramesPerSecond) + 1);
        var hips = new Vector3[frames];
        var roots = new Vector3[frames];
        var turns = new Quaternion[HumanBones.Count][];
        for (var bone = 0; bone < turns.Length; bone++) turns[bone] = new Quaternion[frames];

        var puppet = new Puppet();
        float cape = StanceAt(0).Cape, speed = 0;
        // Loops run through twice, so that swinging cloth is in step at their seam.
        for (var pass = wrap == WrapMode.Loop ? 0 : 1; pass < 2; pass++)
            for (var frame = 0; frame < frames; frame++)
            {
                var share = frame / (float)(frames - 1);
                var stance = StanceAt(share);
                speed += ((stance.Cape - cape) * 90 - speed * 11) / FramesPerSecond;
                cape += speed / FramesPerSecond;
                puppet.Take(stance, cape + 2.5f * MathF.Sin(share * MathF.Tau * 2));
                roots[frame] = puppet.RootPlace * scale;
                hips[frame] = puppet.HipsPlace * scale;
                for (var bone = 0; bone < turns.Length; bone++) turns[bone][frame] = Near(puppet.Local[bone], frame > 0 ? turns[bone][frame - 1] : Quaternion.Identity);
            }

        var bones = HumanBones.Skeleton(scale);
        var tracks = new BoneTrack[bones.Length];
        for (var bone = 0; bone < tracks.Length; bone++)
            tracks[bone] = new BoneTrack(bone switch { HumanBones.Root => roots, HumanBones.Hips => hips, _ => [bones[bone].Position] }, turns[bone]);
        return new Clip(name, length, frames, tracks) { Wrap = wrap, Events = Events };
    }

    Stance StanceAt(float share)
    {
        var stance = At?.Invoke(share) ?? Between(share * length);
        if (Breath == 0) return stance;
        var breath = MathF.Sin(share * MathF.Tau * 2) * Breath;
        return stance with { Hips = stance.Hips + new Vector3(0, breath * 0.35f, 0), Spine = stance.Spine - new Vector3(breath * 90, 0, 0), HandR = stance.HandR + new Vector3(0, breath, 0), HandL = stance.HandL + new Vector3(0, breath, 0) };
    }

    Stance Between(float time)
    {
        var next = 0;
        while (next < keys.Length - 1 && keys[next].Time < time) next++;
        if (next == 0) return keys[0].Stance;
        var from = keys[next - 1];
        var to = keys[next];
        var by = Maths.Clamp01((time - from.Time) / (to.Time - from.Time));
        return Stance.Lerp(from.Stance, to.Stance, to.Ease switch
        {
            Ease.In => by * by * by,
            Ease.Out => 1 - (1 - by) * (1 - by) * (1 - by),
            Ease.InOut => by * by * (3 - 2 * by),
            _ => by,
        });
    }

    // A rotation and its negative are the same turn; neighbours must agree, or blending would go the long way.
    static Quaternion Near(Quaternion turn, Quaternion before) => Quaternion.Dot(turn, before) < 0 ? -turn : turn;
}
