using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>
/// The skeleton of drawn people. At rest they stand with hanging arms and no bone is turned; right is +x. The sizes are
/// those of a person 1.8 m tall.
/// </summary>
static class HumanBones
{
    public const int Root = 0, Hips = 1, Spine = 2, Chest = 3, Neck = 4, Head = 5,
        ArmR = 6, ForeR = 7, HandR = 8, ArmL = 9, ForeL = 10, HandL = 11,
        ThighR = 12, CalfR = 13, FootR = 14, ThighL = 15, CalfL = 16, FootL = 17,
        Weapon = 18, OffHand = 19, Cape = 20, CapeLow = 21, CapeEnd = 22, Hair = 23, SkirtAhead = 24, SkirtBehind = 25;

    static readonly Joint[] joints =
    [
        new("Bip001", -1, new(0, 0, 0)),
        new("Bip001 Pelvis", Root, new(0, 0.96f, 0)),
        new("Bip001 Spine", Hips, new(0, 1.08f, 0)),
        new("Bip001 Spine1", Spine, new(0, 1.26f, 0)),
        new("Bip001 Neck", Chest, new(0, 1.52f, 0)),
        new("Bip001 Head", Neck, new(0, 1.59f, 0.01f)),
        new("Bip001 R UpperArm", Chest, new(0.22f, 1.45f, 0)),
        new("Bip001 R Forearm", ArmR, new(0.235f, 1.16f, 0)),
        new("Bip001 R Hand", ForeR, new(0.24f, 0.9f, 0)),
        new("Bip001 L UpperArm", Chest, new(-0.22f, 1.45f, 0)),
        new("Bip001 L Forearm", ArmL, new(-0.235f, 1.16f, 0)),
        new("Bip001 L Hand", ForeL, new(-0.24f, 0.9f, 0)),
        new("Bip001 R Thigh", Hips, new(0.1f, 0.92f, 0)),
        new("Bip001 R Calf", ThighR, new(0.105f, 0.5f, 0.005f)),
        new("Bip001 R Foot", CalfR, new(0.11f, 0.09f, 0)),
        new("Bip001 L Thigh", Hips, new(-0.1f, 0.92f, 0)),
        new("Bip001 L Calf", ThighL, new(-0.105f, 0.5f, 0.005f)),
        new("Bip001 L Foot", CalfL, new(-0.11f, 0.09f, 0)),
        new("Bip001 Weapon", HandR, new(0.24f, 0.83f, 0.02f)),
        new("Bip001 OffHand", HandL, new(-0.24f, 0.83f, 0.02f)),
        new("Bip001 Cape", Chest, new(0, 1.44f, -0.13f)),
        new("Bip001 Cape1", Cape, new(0, 1.06f, -0.17f)),
        new("Bip001 Cape2", CapeLow, new(0, 0.7f, -0.2f)),
        new("Bip001 Hair", Head, new(0, 1.74f, -0.1f)),
        new("Bip001 Skirt", Hips, new(0, 0.98f, 0)),
        new("Bip001 Skirt1", Hips, new(0, 0.98f, 0)),
    ];

    /// <summary>Where a joint is at rest, for a person 1.8 m tall.</summary>
    public static Vector3 At(int bone) => joints[bone].At;

    public static Bone[] Skeleton(float scale) => Joint.Skeleton(joints, scale);

    /// <summary>Where effects, weapons and cameras hang: every bone under its own name, and a few by what they are for.</summary>
    public static AttachmentPoint[] Points(float scale)
    {
        var points = new List<AttachmentPoint>();
        for (var i = Hips; i < Cape; i++) points.Add(new AttachmentPoint(joints[i].Name, i, Vector3.Zero, Quaternion.Identity));
        points.Add(new AttachmentPoint(FigurePoints.Weapon, Weapon, new Vector3(0, 0, 0.6f) * scale, Quaternion.Identity));
        points.Add(new AttachmentPoint(FigurePoints.Chest, Chest, new Vector3(0, 0.08f, 0.1f) * scale, Quaternion.Identity));
        points.Add(new AttachmentPoint(FigurePoints.Head, Head, new Vector3(0, 0.14f, 0) * scale, Quaternion.Identity));
        points.Add(new AttachmentPoint(FigurePoints.Feet, Root, Vector3.Zero, Quaternion.Identity));
        return [.. points];
    }
}

/// <summary>Attachment points that every figure has, whatever its shape.</summary>
public static class FigurePoints
{
    public const string Weapon = "weapon", Chest = "chest", Head = "head", Feet = "foot";
}
