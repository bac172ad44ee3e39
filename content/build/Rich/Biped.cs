using System.Numerics;
using Bannerhall.Engine;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// Takes the art package's people from their own skeleton to that of our drawn ones, so that every movement, bone name
/// and attachment point of the drawn figures works for them too. Limbs are turned and stretched until their joints
/// meet ours.
/// </summary>
sealed class Biped
{
    /// <summary>Metres in one unit of the package.</summary>
    public const float Unit = 0.43f;

    const int Bones = 46, Head = 16;

    /// <summary>How one of their bones lies on ours: around which joint, where to, turned and stretched how.</summary>
    readonly record struct Laying(int Bone, Vector3 From, Vector3 To, Quaternion Turn, Vector3 Axis, float Along, float Across)
    {
        public Vector3 Apply(Vector3 at)
        {
            var away = at - From;
            var along = Axis * Vector3.Dot(away, Axis);
            return To + Turn.Rotate(along * Along + (away - along) * Across);
        }
    }

    readonly Laying[] layings = new Laying[Bones];
    readonly Vector3[] theirs;
    readonly Dictionary<string, (int Index, Vector3 At)> ours = new(StringComparer.Ordinal);
    readonly float scale, bulk;

    /// <param name="rest">The package's skeleton at rest.</param>
    /// <param name="skeleton">That of the drawn figure which this one stands for.</param>
    public Biped(Joint[] rest, Bone[] skeleton, float bulk)
    {
        this.bulk = bulk;
        for (var i = 0; i < skeleton.Length; i++)
            ours[skeleton[i].Name] = (i, skeleton[i].Position + (skeleton[i].Parent < 0 ? Vector3.Zero : ours[skeleton[skeleton[i].Parent].Name].At));
        scale = ours["Bip001 Pelvis"].At.Y / 0.96f;
        theirs = Array.ConvertAll(rest, joint => Ahead(joint.Position));

        Torso();
        foreach (var (side, arm, thigh) in new[] { ("L", 5, 30), ("R", 20, 33) })
        {
            Limb(arm, $"Bip001 {side} UpperArm", arm + 1, $"Bip001 {side} Forearm");
            Limb(arm + 1, $"Bip001 {side} Forearm", arm + 2, $"Bip001 {side} Hand");
            Hand(arm + 2, $"Bip001 {side} Hand");
            Limb(thigh, $"Bip001 {side} Thigh", thigh + 1, $"Bip001 {side} Calf");
            Foot(thigh + 1, $"Bip001 {side} Calf", $"Bip001 {side} Foot");
        }
    }

    /// <summary>They look to -z, we to +z, and they measure in other units.</summary>
    public Vector3 Ahead(Vector3 at) => new Vector3(-at.X, at.Y, -at.Z) * (Unit * scale);

    static Vector3 Turned(Vector3 way) => new(-way.X, way.Y, -way.Z);

    /// <summary>A corner of a mesh at rest, bound to our bones.</summary>
    public (Vector3 Position, Vector3 Normal, uint Bones, Vector4 Weights) Lay(in Corner corner)
    {
        var at = Ahead(corner.Position);
        var facing = Turned(corner.Normal);
        Span<float> shares = [0, 0, 0, 0];
        Span<int> bones = [0, 0, 0, 0];
        Vector3 place = default, normal = default;
        float sum = 0;
        var used = 0;
        for (var i = 0; i < 4; i++)
        {
            var bone = corner.Bone(i);
            if (bone >= Bones || corner.Weights[i] <= 0) continue;
            var laying = layings[bone];
            place += laying.Apply(at) * corner.Weights[i];
            normal += laying.Turn.Rotate(facing) * corner.Weights[i];
            sum += corner.Weights[i];
            // Several of theirs may be one of ours.
            var to = bones[..used].IndexOf(laying.Bone);
            if (to < 0) to = used++;
            (bones[to], shares[to]) = (laying.Bone, shares[to] + corner.Weights[i]);
        }
        if (sum <= 0) return (layings[0].Apply(at), layings[0].Turn.Rotate(facing).Normalized(), (uint)layings[0].Bone, Vector4.UnitX);
        var packed = (uint)(bones[0] | bones[1] << 8 | bones[2] << 16 | bones[3] << 24);
        return (place / sum, normal.Normalized(), packed, new Vector4(shares[0], shares[1], shares[2], shares[3]) / sum);
    }

    void Torso()
    {
        Vector3 hips = theirs[30] with { X = 0, Z = 0 }, shoulders = theirs[5];
        var (pelvis, thigh, arm) = (ours["Bip001 Pelvis"], ours["Bip001 L Thigh"].At, ours["Bip001 L UpperArm"].At);
        var along = (arm.Y - thigh.Y) / (shoulders.Y - hips.Y);
        Laying Part(string bone) => new(ours[bone].Index, hips, new Vector3(0, thigh.Y, 0), Quaternion.Identity, Vector3.UnitY, along, bulk);
        Array.Fill(layings, Part("Bip001 Pelvis") with { Bone = pelvis.Index });
        layings[1] = Part("Bip001 Spine");
        layings[2] = Part("Bip001 Spine");
        foreach (var bone in (ReadOnlySpan<int>)[3, 4, 19]) layings[bone] = Part("Bip001 Spine1");
        layings[27] = Part("Bip001 Cape");
        layings[28] = Part("Bip001 Cape1");
        layings[29] = Part("Bip001 Cape2");
        var neck = Part("Bip001 Neck").Apply(theirs[15]);
        layings[15] = new Laying(ours["Bip001 Neck"].Index, theirs[15], neck, Quaternion.Identity, Vector3.UnitY, 1, 1);
        foreach (var bone in (ReadOnlySpan<int>)[Head, 17, 18])
            layings[bone] = layings[15] with { Bone = ours[bone == 18 ? "Bip001 Neck" : "Bip001 Head"].Index };
    }

    void Limb(int bone, string name, int next, string nextName)
    {
        Vector3 way = theirs[next] - theirs[bone], goal = ours[nextName].At - ours[name].At;
        layings[bone] = new Laying(ours[name].Index, theirs[bone], ours[name].At, Between(way, goal), way.Normalized(), goal.Length() / way.Length(), bulk);
    }

    // The fist closes round a weapon that points ahead, and hangs straight down below the arm.
    void Hand(int bone, string name)
    {
        var turn = Between(theirs[bone + 1] - theirs[bone], -Vector3.UnitY);
        var last = bone == 7 ? 14 : 26;      // fingers, and what the hand holds
        for (var part = bone; part <= last; part++) layings[part] = new Laying(ours[name].Index, theirs[bone], ours[name].At, turn, Vector3.UnitY, 1, 1);
    }

    // Their ankles are lower than ours: the sole decides.
    void Foot(int calf, string name, string footName)
    {
        var ankle = ours[footName].At with { Y = theirs[calf + 1].Y };
        Vector3 way = theirs[calf + 1] - theirs[calf], goal = ankle - ours[name].At;
        layings[calf] = new Laying(ours[name].Index, theirs[calf], ours[name].At, Between(way, goal), way.Normalized(), goal.Length() / way.Length(), bulk);
        layings[calf + 1] = new Laying(ours[footName].Index, theirs[calf + 1], ankle, Quaternion.Identity, Vector3.UnitY, 1, 1);
    }

    /// <summary>The shortest turn from one direction to another.</summary>
    static Quaternion Between(Vector3 from, Vector3 to)
    {
        (from, to) = (from.Normalized(), to.Normalized());
        return Quaternion.Normalize(new Quaternion(Vector3.Cross(from, to), 1 + Vector3.Dot(from, to)));
    }
}
