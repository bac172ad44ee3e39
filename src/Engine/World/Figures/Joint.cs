using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Where a bone of a drawn skeleton begins at rest, measured from the figure's feet; the root has no parent (-1).</summary>
readonly record struct Joint(string Name, int Parent, Vector3 At)
{
    /// <summary>The bones between the joints, each placed from its parent. None is turned.</summary>
    public static Bone[] Skeleton(Joint[] joints, float scale) =>
        Array.ConvertAll(joints, joint =>
            new Bone(joint.Name, joint.Parent, (joint.Parent < 0 ? joint.At : joint.At - joints[joint.Parent].At) * scale, Quaternion.Identity));
}
