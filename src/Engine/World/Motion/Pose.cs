/*
 * Turns keyframe clips into bone places for drawing. Sample or Rest fills each bone's place
 * relative to its parent, then Join chains these down the skeleton into Positions and Rotations.
 * SkinMatrices compares those with the rest pose, which RestPlaces keeps per skeleton array, and
 * rebuilds its matrices only after a Join.
 */
using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Where the bones of a skeleton are at one moment, in the space of the whole figure.</summary>
sealed class Pose(int bones)
{
    readonly Vector3[] localPositions = new Vector3[bones];
    readonly Quaternion[] localRotations = new Quaternion[bones];
    readonly Matrix4x4[] skin = new Matrix4x4[bones];
    bool isSkinOld = true;

    public readonly Vector3[] Positions = new Vector3[bones];
    public readonly Quaternion[] Rotations = new Quaternion[bones];

    /// <summary>
    /// Copies only the local places, which is all that Sample reads of the pose it blends from;
    /// Positions, Rotations and the skin stay as they were until the next Join.
    /// </summary>
    public void CopyFrom(Pose other)
    {
        other.localPositions.CopyTo(localPositions, 0);
        other.localRotations.CopyTo(localRotations, 0);
    }

    public void Rest(Bone[] skeleton)
    {
        for (var i = 0; i < skeleton.Length; i++) (localPositions[i], localRotations[i]) = (skeleton[i].Position, skeleton[i].Rotation);
        Join(skeleton);
    }

    /// <param name="from">The pose to blend from, and how much of it is left.</param>
    public void Sample(Bone[] skeleton, Clip clip, float seconds, Pose? from, float fromShare)
    {
        // With 5 frames over 2 seconds, 0.75 seconds gives frame 1.5: halfway between keys 1 and
        // 2. Past the end a and b are both the last key, so the pose holds there.
        var frame = clip.Length > 0 ? seconds / clip.Length * (clip.Frames - 1) : 0;
        var a = Math.Clamp((int)frame, 0, Math.Max(0, clip.Frames - 1));
        var b = Math.Min(a + 1, clip.Frames - 1);
        var by = frame - a;
        var tracks = clip.Tracks;
        for (var i = 0; i < skeleton.Length; i++)
        {
            // A bone without a track, or with an empty one, keeps its rest value; a single key
            // holds for the whole clip.
            var (positions, rotations) = i < tracks.Length ? tracks[i] : default;
            localPositions[i] = positions is not { Length: > 0 } ? skeleton[i].Position
                : positions.Length == 1 ? positions[0] : Vector3.Lerp(positions[a], positions[b], by);
            localRotations[i] = rotations is not { Length: > 0 } ? skeleton[i].Rotation
                : rotations.Length == 1 ? rotations[0] : Quaternion.Lerp(rotations[a], rotations[b], by);
        }
        if (from != null)
        {
            // Eases the blend at both ends: a share of 0.25 becomes about 0.16, while 0, 0.5 and 1
            // stay.
            fromShare = fromShare * fromShare * (3 - 2 * fromShare);
            for (var i = 0; i < skeleton.Length; i++)
            {
                localPositions[i] = Vector3.Lerp(localPositions[i], from.localPositions[i], fromShare);
                localRotations[i] = Quaternion.Lerp(localRotations[i], from.localRotations[i], fromShare);
            }
        }
        Join(skeleton);
    }

    /// <summary>
    /// The span looks into this pose's own array, so a later rebuild overwrites what an earlier
    /// caller still holds.
    /// </summary>
    public ReadOnlySpan<Matrix4x4> SkinMatrices(Bone[] skeleton)
    {
        if (!isSkinOld) return skin;
        isSkinOld = false;
        var rest = RestPlaces.Of(skeleton);
        for (var i = 0; i < skin.Length; i++)
        {
            // A point at rest is taken back into the bone's own space and from there to where the bone is now.
            var turn = Rotations[i] * Quaternion.Conjugate(rest.Rotations[i]);
            skin[i] = Matrix4x4.CreateFromQuaternion(turn);
            skin[i].Translation = Positions[i] - turn.Rotate(rest.Positions[i]);
        }
        return skin;
    }

    /// <summary>
    /// Parents must stand before their children in the array, as each bone builds on its parent's
    /// finished place; a negative parent marks a root.
    /// </summary>
    void Join(Bone[] skeleton)
    {
        isSkinOld = true;
        for (var i = 0; i < skeleton.Length; i++)
        {
            var parent = skeleton[i].Parent;
            if (parent < 0)
            {
                Positions[i] = localPositions[i];
                Rotations[i] = localRotations[i];
                continue;
            }
            Positions[i] = Positions[parent] + Rotations[parent].Rotate(localPositions[i]);
            Rotations[i] = Rotations[parent] * localRotations[i];
        }
    }
}

/// <summary>The whole-figure places of a skeleton at rest, worked out once for all who share it.</summary>
static class RestPlaces
{
    /// <summary>
    /// Keyed by the array instance, not its contents: bones changed after the first use don't alter
    /// the stored rest pose.
    /// </summary>
    static readonly System.Runtime.CompilerServices.ConditionalWeakTable<Bone[], Pose> known = [];

    public static Pose Of(Bone[] skeleton) => known.GetValue(skeleton, static bones =>
    {
        var pose = new Pose(bones.Length);
        pose.Rest(bones);
        return pose;
    });
}
