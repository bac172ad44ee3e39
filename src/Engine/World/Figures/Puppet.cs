using System.Numerics;
using static Bannerhall.Engine.HumanBones;

namespace Bannerhall.Engine;

/// <summary>Turns stances into bone rotations: hands and feet are put where they belong and the joints follow.</summary>
sealed class Puppet() : Rig(Skeleton(1))
{
    public void Take(in Stance s, float cape)
    {
        // The limbs are worked out as if the body stood at its origin, facing ahead.
        Begin(Maths.Euler(s.HipsTurn), At(Hips) + s.Hips);
        Follow(Spine, Maths.Euler(s.Spine * 0.45f));
        Follow(Chest, Maths.Euler(s.Spine * 0.55f));
        var chest = TurnOf(Chest);
        var look = Maths.Euler(s.Head);
        Put(Neck, Quaternion.Slerp(chest, look, 0.4f), PlaceOf(Neck));
        Put(Head, Quaternion.Slerp(chest, look, 0.92f), PlaceOf(Head));

        var blade = chest.Rotate(s.Blade).Normalized();
        Arm(ArmR, ForeR, HandR, PlaceOf(ArmR) + chest.Rotate(s.HandR), chest.Rotate(new Vector3(0.75f, -0.75f, -0.6f)), blade);
        Follow(Weapon, Quaternion.Identity);
        if (s.Grip == 0)
            Arm(ArmL, ForeL, HandL, PlaceOf(ArmL) + chest.Rotate(s.HandL), chest.Rotate(new Vector3(-0.75f, -0.75f, -0.6f)),
                chest.Rotate(s.OffBlade).Normalized());
        else
            Arm(ArmL, ForeL, HandL, Now(Weapon) + blade * s.Grip - TurnOf(HandR).Rotate(At(Weapon) - At(HandR)),
                chest.Rotate(new Vector3(-0.75f, -0.75f, -0.3f)), blade);
        Follow(OffHand, Quaternion.Identity);

        Leg(ThighR, CalfR, FootR, s.FootR, s.ToesR, 12);
        Leg(ThighL, CalfL, FootL, s.FootL, s.ToesL, -12);
        Cloth(chest, cape);
        Skirt(MathF.Max(0, -MathF.Sin(s.Turn.X * Maths.DegToRad)));
        Finish(Maths.Euler(s.Turn), s.Place);
    }

    void Arm(int upper, int fore, int hand, Vector3 goal, Vector3 elbow, Vector3 blade)
    {
        Reach(upper, fore, hand, goal, elbow, Vector3.UnitX);
        var along = (Now(hand) - Now(fore)).Normalized();
        // A fist holds its weapon square to the forearm as far as the blade's way lets it.
        var up = MathF.Abs(Vector3.Dot(along, blade)) > 0.97f ? TurnOf(Chest).Rotate(Vector3.UnitY) : -along;
        Turn(hand, Maths.LookRotation(blade, up));
    }

    void Leg(int thigh, int calf, int foot, Vector3 ankle, float toes, float outwards)
    {
        Reach(thigh, calf, foot, ankle with { Y = At(foot).Y + ankle.Y }, new Vector3(MathF.Sign(outwards) * 0.2f, 0, 1), -Vector3.UnitX);
        Turn(foot, Maths.Euler(toes, outwards, 0));
    }

    // Before and behind, a long skirt hangs over the leg that is furthest out. Around who lies on his back it falls together.
    void Skirt(float lying)
    {
        const float leg = 0.15f, slope = 0.36f;      // how thick a leg is; how far the skirt stands off at rest, for each metre down
        var (ahead, behind) = (0f, 0f);
        var upright = Quaternion.Conjugate(TurnOf(Hips));
        foreach (var joint in (ReadOnlySpan<int>)[CalfR, FootR, CalfL, FootL])
        {
            var at = upright.Rotate(Now(joint) - PlaceOf(SkirtAhead));
            var down = MathF.Max(0.3f, -at.Y);
            ahead = MathF.Max(ahead, MathF.Atan2(at.Z + leg, down) - MathF.Atan(slope));
            behind = MathF.Max(behind, MathF.Atan2(leg - at.Z, down) - MathF.Atan(slope));
        }
        ahead += (-MathF.Atan(slope) - ahead) * lying;
        behind += (-MathF.Atan(slope) - behind) * lying;
        Follow(SkirtAhead, Maths.Euler(-ahead * Maths.RadToDeg, 0, 0));
        Follow(SkirtBehind, Maths.Euler(behind * Maths.RadToDeg, 0, 0));
    }

    // Cloth and hair hang down whatever the back does, but never through the body.
    void Cloth(Quaternion chest, float lift)
    {
        var lean = MathF.Asin(Math.Clamp(chest.Rotate(Vector3.UnitY).Z, -1, 1)) * Maths.RadToDeg;
        var hang = MathF.Max(-4, lift - lean);
        Follow(Cape, Maths.Euler(hang * 0.5f, 0, 0));
        Follow(CapeLow, Maths.Euler(hang * 0.3f, 0, 0));
        Follow(CapeEnd, Maths.Euler(hang * 0.25f, 0, 0));
        Follow(HumanBones.Hair, Maths.Euler(MathF.Max(-6, lift * 0.5f - lean * 0.3f), 0, 0));
    }
}
