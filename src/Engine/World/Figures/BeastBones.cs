/*
 * Holds the rest pose of a four-legged skeleton, as bone numbers and a table of joints in the same
 * order. Skeleton and Points turn the table into scaled bones and attachment points. At gives the
 * unscaled places that BeastRig poses against, and HeadLift is shared with BeastHead so that mesh
 * and bones agree.
 */
using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>The skeleton of drawn four-legged animals whose back is 1 m high. The forelegs have the names of arms.</summary>
static class BeastBones
{
    /// <summary>
    /// These numbers are indexes into the joints table, so a new bone needs its row at the same
    /// position there, and Count must grow with it.
    /// </summary>
    public const int Root = 0, Hips = 1, Spine = 2, Chest = 3, Neck = 4, Head = 5, Jaw = 6,
        ArmR = 7, ForeR = 8, HandR = 9, ArmL = 10, ForeL = 11, HandL = 12,
        ThighR = 13, CalfR = 14, FootR = 15, ThighL = 16, CalfL = 17, FootL = 18, Tail = 19, TailMid = 20, TailEnd = 21, Count = 22;

    /// <summary>
    /// Places are measured from the root's origin, not from the parent: the calf at 0.46 hangs
    /// below the thigh at 0.76. Parents stand before their children.
    /// </summary>
    static readonly Joint[] joints =
    [
        new("Bip001", -1, new(0, 0, 0)),
        new("Bip001 Pelvis", Root, new(0, 0.86f, -0.5f)),
        new("Bip001 Spine", Hips, new(0, 0.88f, -0.12f)),
        new("Bip001 Spine1", Spine, new(0, 0.86f, 0.3f)),
        new("Bip001 Neck", Chest, new(0, 0.98f, 0.56f)),
        new("Bip001 Head", Neck, new(0, 1.14f, 0.84f)),
        new("Bip001 Jaw", Head, new(0, 1.06f, 0.9f)),
        new("Bip001 R UpperArm", Chest, new(0.17f, 0.74f, 0.4f)),
        new("Bip001 R Forearm", ArmR, new(0.18f, 0.42f, 0.35f)),
        new("Bip001 R Hand", ForeR, new(0.18f, 0.09f, 0.4f)),
        new("Bip001 L UpperArm", Chest, new(-0.17f, 0.74f, 0.4f)),
        new("Bip001 L Forearm", ArmL, new(-0.18f, 0.42f, 0.35f)),
        new("Bip001 L Hand", ForeL, new(-0.18f, 0.09f, 0.4f)),
        new("Bip001 R Thigh", Hips, new(0.16f, 0.76f, -0.5f)),
        new("Bip001 R Calf", ThighR, new(0.17f, 0.46f, -0.42f)),
        new("Bip001 R Foot", CalfR, new(0.17f, 0.09f, -0.56f)),
        new("Bip001 L Thigh", Hips, new(-0.16f, 0.76f, -0.5f)),
        new("Bip001 L Calf", ThighL, new(-0.17f, 0.46f, -0.42f)),
        new("Bip001 L Foot", CalfL, new(-0.17f, 0.09f, -0.56f)),
        new("Bip001 Tail", Hips, new(0, 0.9f, -0.74f)),
        new("Bip001 Tail1", Tail, new(0, 0.78f, -1.0f)),
        new("Bip001 Tail2", TailMid, new(0, 0.62f, -1.24f)),
    ];

    /// <summary>
    /// This is the place at scale 1 and without HeadLift, so a qilin's head still reads 1.14 high
    /// here.
    /// </summary>
    public static Vector3 At(int bone) => joints[bone].At;

    /// <summary>How much further up and back the head of an animal is: a qilin carries it high on a long neck.</summary>
    public static Vector3 HeadLift(BeastKind kind) => kind == BeastKind.Qilin ? new Vector3(0, 0.3f, -0.08f) : Vector3.Zero;

    /// <summary>
    /// Head and jaw move by the same lift, which keeps the jaw hinged in place: a qilin's head goes
    /// from 1.14 to 1.44. The changed joints are copies in a new array, so the shared table keeps
    /// its values.
    /// </summary>
    public static Bone[] Skeleton(float scale, BeastKind kind) =>
        Joint.Skeleton(Array.ConvertAll(joints, joint => Array.IndexOf(joints, joint) is Head or Jaw ? joint with { At = joint.At + HeadLift(kind) } : joint),
            scale);

    public static AttachmentPoint[] Points(float scale)
    {
        var points = new List<AttachmentPoint>();
        // The root is left out here and gets its point under the Feet name below.
        for (var i = Hips; i < Count; i++) points.Add(new AttachmentPoint(joints[i].Name, i, Vector3.Zero, Quaternion.Identity));
        points.Add(new AttachmentPoint(FigurePoints.Weapon, Head, new Vector3(0, -0.05f, 0.25f) * scale, Quaternion.Identity));
        points.Add(new AttachmentPoint(FigurePoints.Chest, Chest, new Vector3(0, -0.05f, 0.1f) * scale, Quaternion.Identity));
        points.Add(new AttachmentPoint(FigurePoints.Head, Head, new Vector3(0, 0.1f, 0.05f) * scale, Quaternion.Identity));
        points.Add(new AttachmentPoint(FigurePoints.Feet, Root, Vector3.Zero, Quaternion.Identity));
        return [.. points];
    }
}
