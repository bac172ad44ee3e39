using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Makes a clip by posing a rig at evenly spaced moments.</summary>
static class ClipBaker
{
    const int FramesPerSecond = 24;
    public const float Step = 1f / FramesPerSecond;

    /// <param name="pose">Takes the rig to a share of the clip.</param>
    /// <param name="skeleton">The figure's own bones, which may be larger than the rig's.</param>
    public static Clip Bake(string name, float length, WrapMode wrap, Rig rig, Bone[] skeleton, float scale, Action<float> pose)
    {
        var frames = Math.Max(2, (int)MathF.Round(length * FramesPerSecond) + 1);
        var hips = new Vector3[frames];
        var roots = new Vector3[frames];
        var turns = new Quaternion[skeleton.Length][];
        for (var bone = 0; bone < turns.Length; bone++) turns[bone] = new Quaternion[frames];

        // Loops run through twice, so that what swings is in step at their seam.
        for (var pass = wrap == WrapMode.Loop ? 0 : 1; pass < 2; pass++)
            for (var frame = 0; frame < frames; frame++)
            {
                pose(frame / (float)(frames - 1));
                roots[frame] = rig.RootPlace * scale;
                hips[frame] = rig.HipsPlace * scale;
                for (var bone = 0; bone < turns.Length; bone++)
                    turns[bone][frame] = Near(rig.Local[bone], frame > 0 ? turns[bone][frame - 1] : Quaternion.Identity);
            }

        var tracks = new BoneTrack[skeleton.Length];
        for (var bone = 0; bone < tracks.Length; bone++)
            tracks[bone] = new BoneTrack(bone switch { 0 => Short(roots), 1 => Short(hips), _ => [skeleton[bone].Position] }, Short(turns[bone]));
        return new Clip(name, length, frames, tracks) { Wrap = wrap };
    }

    /// <summary>The share of the way from one key to the next: weight shows in how a movement starts and ends.</summary>
    public static float Eased(Ease ease, float by) => ease switch
    {
        Ease.In => by * by * by,
        Ease.Out => 1 - (1 - by) * (1 - by) * (1 - by),
        Ease.InOut => by * by * (3 - 2 * by),
        _ => by,
    };

    // What never changes is kept once.
    static T[] Short<T>(T[] keys) where T : struct => Array.TrueForAll(keys, key => key.Equals(keys[0])) ? keys[..1] : keys;

    // A rotation and its negative are the same turn; neighbours must agree, or blending would go the long way.
    static Quaternion Near(Quaternion turn, Quaternion before) => Quaternion.Dot(turn, before) < 0 ? -turn : turn;
}
