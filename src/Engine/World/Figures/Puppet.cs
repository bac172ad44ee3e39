using System.Numerics;
using static Bannerhall.Engine.HumanBones;

namespace Bannerhall.Engine;

/// <summary>Turns stances into bone rotations: hands and feet are put where they belong and the joints follow.</summary>
sealed class Puppet
{
    readonly Quaternion[] turns = new Quaternion[Count];      // in the space of the whole figure
    readonly Vector3[] places = new Vector3[Count];

    public Quaternion[] Local { get; } = new Quaternion[Count];
    public Vector3 RootPlace { get; private set; }
    public Vector3 HipsPlace { get; private set; }

    /// <summary>How far the back leans forward from upright, in degrees.</summary>
    public float Lean { get; private set; }

    public void Take(in Stance s, float cape)
    {
        RootPlace = s.Place;
        HipsPlace = At(Hips) + s.Hips;
        // The legs and arms are worked out as if the body stood at its origin, facing ahead; the root turns it all.
        Put(Root, Quaternion.Identity, Vector3.Zero);
        Put(Hips, Maths.Euler(s.HipsTurn), HipsPlace);
        Follow(Spine, Maths.Euler(s.Spine * 0.45f));
        Follow(Chest, Maths.Euler(s.Spine * 0.55f));
        var look = Maths.Euler(s.Head);
        Put(Neck, Quaternion.Slerp(turns[Chest], look, 0.4f), PlaceOf(Neck));
        Put(Head, Quaternion.Slerp(turns[Chest], look, 0.92f), PlaceOf(Head));

        var chest = turns[Chest];
        var blade = chest.Rotate(s.Blade).Normalized();
        Arm(ArmR, ForeR, HandR, PlaceOf(ArmR) + chest.Rotate(s.HandR), chest.Rotate(new Vector3(0.75f, -0.75f, -0.6f)), blade);
        Follow(Weapon, Quaternion.Identity);
        if (s.Grip == 0) Arm(ArmL, ForeL, HandL, PlaceOf(ArmL) + chest.Rotate(s.HandL), chest.Rotate(new Vector3(-0.75f, -0.75f, -0.6f)), chest.Rotate(s.OffBlade).Normalized());
        else Arm(ArmL, ForeL, HandL, places[Weapon] + blade * s.Grip - turns[HandR].Rotate(At(Weapon) - At(HandR)), chest.Rotate(new Vector3(-0.75f, -0.75f, -0.3f)), blade);
        Follow(OffHand, Quaternion.Identity);

        Leg(ThighR, CalfR, FootR, s.FootR, s.ToesR, 12);
        Leg(ThighL, CalfL, FootL, s.FootL, s.ToesL, -12);

        Lean = MathF.Asin(Math.Clamp(chest.Rotate(Vector3.UnitY).Z, -1, 1)) * Maths.RadToDeg;
        // Cloth hangs down whatever the back does, but never through the body.
        var hang = MathF.Max(-4, cape - Lean);
        Follow(Cape, Maths.Euler(hang * 0.5f, 0, 0));
        Follow(CapeLow, Maths.Euler(hang * 0.3f, 0, 0));
        Follow(CapeEnd, Maths.Euler(hang * 0.25f, 0, 0));
        Follow(HumanBones.Hair, Maths.Euler(MathF.Max(-6, cape * 0.5f - Lean * 0.3f), 0, 0));

        foreach (var bone in (ReadOnlySpan<int>)[Hips, Spine, Chest, Neck, Head, ArmR, ForeR, HandR, ArmL, ForeL, HandL, ThighR, CalfR, FootR, ThighL, CalfL, FootL, Weapon, OffHand, Cape, CapeLow, CapeEnd, HumanBones.Hair])
            Local[bone] = Quaternion.Normalize(Quaternion.Conjugate(turns[ParentOf(bone)]) * turns[bone]);
        Local[Root] = Maths.Euler(s.Turn);
    }

    static readonly int[] parents = [.. Skeleton(1).Select(static bone => bone.Parent)];

    static int ParentOf(int bone) => parents[bone];

    Vector3 PlaceOf(int bone) => places[ParentOf(bone)] + turns[ParentOf(bone)].Rotate(At(bone) - At(ParentOf(bone)));

    void Put(int bone, Quaternion turn, Vector3 place) => (turns[bone], places[bone]) = (turn, place);

    void Follow(int bone, Quaternion local) => Put(bone, turns[ParentOf(bone)] * local, PlaceOf(bone));

    void Arm(int upper, int fore, int hand, Vector3 goal, Vector3 elbow, Vector3 blade)
    {
        Reach(upper, fore, hand, goal, elbow, Vector3.UnitX);
        var along = (places[hand] - places[fore]).Normalized();
        // A fist holds its weapon square to the forearm as far as the blade's way lets it.
        var up = MathF.Abs(Vector3.Dot(along, blade)) > 0.97f ? turns[Chest].Rotate(Vector3.UnitY) : -along;
        turns[hand] = Maths.LookRotation(blade, up);
    }

    void Leg(int thigh, int calf, int foot, Vector3 ankle, float toes, float outwards)
    {
        var goal = new Vector3(ankle.X, At(foot).Y + ankle.Y, ankle.Z);
        Reach(thigh, calf, foot, goal, new Vector3(MathF.Sign(outwards) * 0.2f, 0, 1), -Vector3.UnitX);
        turns[foot] = Maths.Euler(toes, outwards, 0);
    }

    /// <summary>Bends two bones so that the third joint reaches a goal, or as near as they are long.</summary>
    void Reach(int upper, int lower, int end, Vector3 goal, Vector3 bendTo, Vector3 restHinge)
    {
        var from = PlaceOf(upper);
        float a = Vector3.Distance(At(upper), At(lower)), b = Vector3.Distance(At(lower), At(end));
        var way = goal - from;
        var distance = Math.Clamp(way.Length(), MathF.Abs(a - b) + 0.02f, (a + b) * 0.999f);
        way = way.Normalized();
        if (way == Vector3.Zero) way = -Vector3.UnitY;
        var aside = (bendTo - way * Vector3.Dot(bendTo, way)).Normalized();
        var along = (a * a - b * b + distance * distance) / (2 * distance);
        var middle = from + way * along + aside * MathF.Sqrt(MathF.Max(0, a * a - along * along));
        var last = from + way * distance;
        // At rest limbs hang down; the joint's hinge lies across the plane they bend in.
        var hinge = Vector3.Cross(way, aside).Normalized();
        Put(upper, Hanging(middle - from, hinge, At(lower) - At(upper), restHinge), from);
        Put(lower, Hanging(last - middle, hinge, At(end) - At(lower), restHinge), middle);
        Put(end, turns[lower], last);
    }

    // Both the resting and the wanted direction get a frame with their hinge; the turn leads from one to the other.
    static Quaternion Hanging(Vector3 way, Vector3 hinge, Vector3 rest, Vector3 restHinge) =>
        Frame(way.Normalized(), hinge) * Quaternion.Conjugate(Frame(rest.Normalized(), restHinge));

    static Quaternion Frame(Vector3 along, Vector3 hinge)
    {
        var ahead = Vector3.Cross(hinge, along).Normalized();
        return Maths.LookRotation(ahead, -along);
    }
}
