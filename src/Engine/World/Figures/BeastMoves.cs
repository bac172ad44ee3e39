/*
 * Describes an animal's movements as stances and bakes them into clips. All sets up the named
 * stances and makes each clip either with Once, where Between blends timed keys, or with Loop,
 * where a function gives the stance for a share of the cycle. Both go through Make, which lets
 * ClipBaker call BeastRig.Take to put the stance on the bones. Stances are written for the
 * unscaled tiger skeleton; scale and kind enter only when baking.
 */
using System.Numerics;
using static Bannerhall.Engine.BeastBones;

namespace Bannerhall.Engine;

/// <summary>An animal's pose: how the body bends and where the four feet are against where they stand at rest.</summary>
readonly record struct BeastStance()
{
    /// <summary>
    /// Place and Turn move the whole animal, feet included, after the bones are set. Turns are in
    /// degrees.
    /// </summary>
    public Vector3 Place { get; init; }
    public Vector3 Turn { get; init; }
    /// <summary>
    /// This moves the body only. The feet are reached for separately, so lowering the hips bends
    /// the legs instead of sinking the paws.
    /// </summary>
    public Vector3 Hips { get; init; }
    public Vector3 HipsTurn { get; init; }
    public Vector3 Spine { get; init; }
    public Vector3 Neck { get; init; }
    public Vector3 Head { get; init; }
    /// <summary>
    /// Degrees about the x axis; larger opens wider, up to 40 in the roar.
    /// </summary>
    public float Jaw { get; init; }
    /// <summary>
    /// The four feet are offsets from their rest places, so zero leaves a paw where it stands.
    /// </summary>
    public Vector3 HandR { get; init; }
    public Vector3 HandL { get; init; }
    public Vector3 FootR { get; init; }
    public Vector3 FootL { get; init; }
    public Vector3 Tail { get; init; }

    /// <summary>
    /// Each part is blended on its own, angles included. A new property has to be added here as
    /// well, or it would fall back to zero in every blended stance.
    /// </summary>
    public static BeastStance Lerp(in BeastStance a, in BeastStance b, float by) => new()
    {
        Place = Vector3.Lerp(a.Place, b.Place, by), Turn = Vector3.Lerp(a.Turn, b.Turn, by), Hips = Vector3.Lerp(a.Hips, b.Hips, by),
        HipsTurn = Vector3.Lerp(a.HipsTurn, b.HipsTurn, by), Spine = Vector3.Lerp(a.Spine, b.Spine, by), Neck = Vector3.Lerp(a.Neck, b.Neck, by),
        Head = Vector3.Lerp(a.Head, b.Head, by), Jaw = a.Jaw + (b.Jaw - a.Jaw) * by, HandR = Vector3.Lerp(a.HandR, b.HandR, by),
        HandL = Vector3.Lerp(a.HandL, b.HandL, by), FootR = Vector3.Lerp(a.FootR, b.FootR, by), FootL = Vector3.Lerp(a.FootL, b.FootL, by),
        Tail = Vector3.Lerp(a.Tail, b.Tail, by),
    };
}

/// <summary>
/// The tiger has no HeadLift, so this skeleton agrees with the places that At returns.
/// </summary>
sealed class BeastRig() : Rig(Skeleton(1, BeastKind.Tiger))
{
    public void Take(in BeastStance s, float wag)
    {
        // The body goes first, from the hips outward, because the legs hang on hips and chest and
        // can only reach for their feet once those are placed.
        Begin(Maths.Euler(s.HipsTurn), At(Hips) + s.Hips);
        // The bend is split over two joints, so a Spine of 10 gives 5 at each.
        Follow(Spine, Maths.Euler(s.Spine * 0.5f));
        Follow(Chest, Maths.Euler(s.Spine * 0.5f));
        Follow(Neck, Maths.Euler(s.Neck));
        Follow(Head, Maths.Euler(s.Head));
        Follow(Jaw, Maths.Euler(s.Jaw, 0, 0));
        // The direction says which way the middle joint points: back for the forelegs, ahead for
        // the hind legs, as in the rest pose.
        Reach(ArmR, ForeR, HandR, At(HandR) + s.HandR, -Vector3.UnitZ, Vector3.UnitX);
        Reach(ArmL, ForeL, HandL, At(HandL) + s.HandL, -Vector3.UnitZ, Vector3.UnitX);
        Reach(ThighR, CalfR, FootR, At(FootR) + s.FootR, Vector3.UnitZ, -Vector3.UnitX);
        Reach(ThighL, CalfL, FootL, At(FootL) + s.FootL, Vector3.UnitZ, -Vector3.UnitX);
        // Paws stay level as long as they are near the ground.
        Paw(HandR, s.HandR);
        Paw(HandL, s.HandL);
        Paw(FootR, s.FootR);
        Paw(FootL, s.FootL);
        // All three tail bones get the same turn, which curves the tail instead of swinging it as
        // a stiff rod.
        foreach (var bone in (ReadOnlySpan<int>)[Tail, TailMid, TailEnd]) Follow(bone, Maths.Euler(s.Tail + new Vector3(0, wag, 0)));
        Finish(Maths.Euler(s.Turn), s.Place);
    }

    /// <summary>
    /// Blends from level to the turn the leg left on the paw, so it has to run after Reach. A paw
    /// 0.12 up takes 0.48 of that turn, and from 0.25 up it takes all of it.
    /// </summary>
    void Paw(int bone, Vector3 lifted) => Turn(bone, Quaternion.Slerp(Quaternion.Identity, TurnOf(bone), Maths.Clamp01(lifted.Y * 4)));
}

/// <summary>All movements of a drawn animal.</summary>
static class BeastMoves
{
    /// <summary>
    /// Time is in seconds from the start of the clip. Ease shapes the way into this key, not the
    /// way out of it.
    /// </summary>
    readonly record struct Key(float Time, BeastStance Stance, Ease Ease = Ease.InOut);

    public static Clip[] All(float scale, BeastKind kind)
    {
        var stand = new BeastStance { Tail = new(12, 0, 0) };
        var crouch = stand with { Hips = new(0, -0.1f, -0.06f), Spine = new(10, 0, 0), Neck = new(-6, 0, 0), Tail = new(-14, 0, 0) };
        var rear = stand with { Hips = new(0, -0.04f, 0.02f), HipsTurn = new(-38, 0, 0), Spine = new(-18, 0, 0), Neck = new(18, 0, 0), Head = new(16, 0, 0),
            Jaw = 28, HandR = new(0.04f, 0.85f, 0.2f), HandL = new(-0.04f, 0.7f, 0.1f), Tail = new(30, 0, 0) };
        var pounce = stand with { Place = new(0, 0.1f, 0.3f), Hips = new(0, -0.06f, 0.12f), HipsTurn = new(6, 0, 0), Spine = new(12, 0, 0),
            Neck = new(10, 0, 0), Head = new(-12, 0, 0), Jaw = 32, HandR = new(0, 0.06f, 0.36f), HandL = new(0, 0.02f, 0.3f), FootR = new(0, 0, -0.12f),
            FootL = new(0, 0, -0.04f) };
        // Whatever isn't named here comes from pounce, so a change to its hips or spine also
        // alters the bite in the skills.
        var bite = pounce with { Place = new(0, 0, 0.34f), Jaw = 2, Neck = new(24, 0, 0), HandR = new(0, 0, 0.3f), HandL = new(0, 0, 0.22f) };
        var leap = rear with { Place = new(0, 0.8f, 0.3f), HipsTurn = new(-24, 0, 0), FootR = new(0, 0.1f, -0.3f), FootL = new(0, 0.16f, -0.22f) };
        var roar = stand with { Hips = new(0, -0.08f, -0.06f), HipsTurn = new(-8, 0, 0), Spine = new(-8, 0, 0), Neck = new(-22, 0, 0), Head = new(-18, 0, 0),
            Jaw = 40, HandR = new(0.08f, 0, 0.1f), HandL = new(-0.08f, 0, 0.1f), Tail = new(40, 0, 0) };
        var hurt = stand with { Hips = new(0, -0.09f, -0.12f), Spine = new(-6, 14, 8), Neck = new(-20, 18, 0), Jaw = 24 };
        var lying = stand with { Place = new(-0.35f, 0.2f, 0), Turn = new(0, 0, 88), Neck = new(24, 0, 0), Head = new(14, 0, 0), Jaw = 14,
            HandR = new(0, 0.12f, 0.16f), HandL = new(0.04f, 0.18f, 0.1f), FootR = new(0, 0.1f, 0.12f), FootL = new(0, 0.16f, 0.2f), Tail = new(10, 10, 0) };
        // The hips drop from 0.86 to 0.46 while the feet slide forward at ground height, which
        // folds the hind legs.
        var sitting = stand with { Hips = new(0, -0.4f, 0.04f), HipsTurn = new(-27, 0, 0), Spine = new(-4, 0, 0), Neck = new(22, 0, 0), Head = new(8, 0, 0),
            FootR = new(0.03f, 0, 0.3f), FootL = new(-0.03f, 0, 0.3f), HandR = new(0, 0, -0.12f), HandL = new(0, 0, -0.12f), Tail = new(34, 20, 0) };
        var asleep = stand with { Hips = new(0, -0.56f, 0), HipsTurn = new(-2, 0, 0), Neck = new(44, 24, 0), Head = new(-22, 14, 0),
            HandR = new(0.05f, 0, 0.3f), HandL = new(-0.05f, 0, 0.26f), FootR = new(0.08f, 0, 0.34f), FootL = new(-0.08f, 0, 0.34f), Tail = new(4, 32, 0) };
        var tossed = lying with { Place = new(-0.2f, 1.1f, -0.2f), Turn = new(-30, 0, 70) };
        var flying = stand with { Place = new(0, 0.8f, 0), HandR = new(0, 0.14f, 0.2f), HandL = new(0, 0.14f, 0.2f), FootR = new(0, 0.1f, -0.24f),
            FootL = new(0, 0.1f, -0.24f), Tail = new(34, 0, 0) };

        // Key times must rise, since Between divides by the gap between two of them, and the last
        // one equals the clip's length so that the final stance is reached. Loops must give the
        // same stance at share 0 and 1, or they would jump: "win" uses half a sine wave, from
        // stand to roar and back.
        return
        [
            Loop("idle", 2.2f,
                share => stand with { Hips = new(0, -0.012f + 0.012f * MathF.Sin(share * MathF.Tau), 0),
                Neck = new(3 * MathF.Sin(share * MathF.Tau), 8 * MathF.Sin(share * MathF.Tau), 0) }, 9),
            Loop("run", 0.56f, Run, 3),
            Loop("walk", 1.3f, Walk, 7),
            Once("attack", 0.9f, new(0, stand), new(0.25f, crouch), new(0.42f, pounce, Ease.Out), new(0.54f, bite, Ease.In),
                new(0.66f, bite), new(0.9f, stand)),
            Once("attacked", 0.45f, new(0, stand), new(0.1f, hurt, Ease.Out), new(0.45f, stand)),
            Once("death", 1.4f, new(0, stand), new(0.25f, hurt, Ease.Out), new(0.7f, lying, Ease.In),
                new(0.8f, lying with { Place = new(-0.35f, 0.26f, 0) }, Ease.Out), new(0.92f, lying, Ease.In), new(1.4f, lying)),
            Once("dump", 1.3f, new(0, stand), new(0.35f, tossed, Ease.Out), new(0.7f, lying, Ease.In), new(0.95f, lying), new(1.3f, stand)),
            Once("reborn", 1.6f, new(0, lying), new(0.6f, lying), new(1.1f, crouch), new(1.6f, stand)),
            Once("rise", 1, new(0, sitting), new(0.4f, crouch), new(1, stand)),
            Loop("win", 2, share => BeastStance.Lerp(stand, roar, MathF.Max(0, MathF.Sin(share * MathF.PI))), 10),
            Loop("sleep", 4, share => asleep with { Spine = new(-3 + 2.5f * MathF.Sin(share * MathF.Tau), 0, 0) }, 3),
            Loop("showidle", 3, share => sitting with { Head = new(8, 12 * MathF.Sin(share * MathF.Tau), 0) }, 12),
            Once("show", 1.7f, new(0, stand), new(0.4f, crouch), new(0.65f, roar, Ease.Out), new(1.3f, roar), new(1.7f, stand)),
            Once("fly", 0.7f, new(0, stand), new(0.2f, crouch), new(0.7f, flying, Ease.Out)),
            Loop("flying", 1.2f, share => flying with { Place = new(0, 0.8f + 0.08f * MathF.Sin(share * MathF.Tau), 0) }, 10),
            Once("down", 0.7f, new(0, flying), new(0.3f, crouch, Ease.In), new(0.7f, stand)),
            Once("active", 1.1f, new(0, stand), new(0.35f, rear, Ease.Out), new(0.7f, rear), new(1.1f, stand)),
            Once("rage", 1.5f, new(0, stand), new(0.35f, crouch), new(0.6f, roar, Ease.Out), new(1.15f, roar), new(1.5f, stand)),
            Once("passive1", 0.9f, new(0, stand), new(0.35f, roar, Ease.Out), new(0.9f, stand)),
            Once("passive2", 1.6f, new(0, stand), new(0.5f, sitting), new(1.1f, sitting), new(1.6f, stand)),
            Once("qiyuan", 2, new(0, stand), new(0.6f, sitting), new(1.4f, sitting), new(2, stand)),
            Loop("Take001", 2.4f, share => stand with { Neck = new(0, 20 * MathF.Sin(share * MathF.Tau), 0) }, 9),
            Once("skill1", 1.1f, new(0, stand), new(0.3f, rear, Ease.Out), new(0.48f, bite, Ease.In), new(0.75f, bite), new(1.1f, stand)),
            Once("skill2", 1.3f, new(0, stand), new(0.25f, crouch), new(0.55f, leap, Ease.Out), new(0.74f, bite, Ease.In), new(1, bite), new(1.3f, stand)),
            Once("skill3", 1.4f, new(0, stand), new(0.4f, crouch), new(0.6f, roar, Ease.Out), new(1.1f, roar), new(1.4f, stand)),
            Once("skill4", 1.5f, new(0, stand), new(0.2f, crouch), new(0.36f, bite, Ease.In), new(0.56f, rear, Ease.Out), new(0.72f, bite, Ease.In),
                new(0.9f, leap, Ease.Out), new(1.08f, bite, Ease.In), new(1.5f, stand)),
        ];

        // The baker counts in shares from 0 to 1 and the keys in seconds, hence the
        // multiplication.
        Clip Once(string name, float length, params Key[] keys) => Make(name, length, WrapMode.Once, share => Between(keys, share * length), 4);
        Clip Loop(string name, float length, Func<float, BeastStance> at, float wag) => Make(name, length, WrapMode.Loop, at, wag);

        Clip Make(string name, float length, WrapMode wrap, Func<float, BeastStance> at, float wag)
        {
            var rig = new BeastRig();
            // The wag is one full sine wave per clip and so is zero at both ends, which lets loops
            // join. The rig poses at scale 1, and the baker gets the skeleton with the real scale
            // and kind beside it.
            return ClipBaker.Bake(name, length, wrap, rig, Skeleton(scale, kind), scale, share => rig.Take(at(share), wag * MathF.Sin(share * MathF.Tau)));
        }
    }

    static BeastStance Between(Key[] keys, float time)
    {
        // Needs at least two keys. Starting at 1 and stopping at the last key keeps both
        // neighbours in range, and a time beyond the end is clamped to the last stance.
        var next = 1;
        while (next < keys.Length - 1 && keys[next].Time < time) next++;
        // In "attack", 0.335 s falls between crouch at 0.25 and pounce at 0.42, so half the way
        // goes through pounce's Ease.Out.
        var (from, to) = (keys[next - 1], keys[next]);
        return BeastStance.Lerp(from.Stance, to.Stance, ClipBaker.Eased(to.Ease, Maths.Clamp01((time - from.Time) / (to.Time - from.Time))));
    }

    // A gallop: hind legs push together, the forelegs land one after the other, and the back arches in between.
    static BeastStance Run(float share)
    {
        // Hips and spine turn against each other with this wave, which gives the back its arch.
        var arch = MathF.Sin(share * MathF.Tau);
        // The added numbers are shares of a cycle: the hind feet are only 0.08 apart and move
        // about half a cycle away from the forelegs, which are 0.12 apart.
        return new BeastStance
        {
            Hips = new(0, -0.04f + 0.05f * MathF.Cos(share * MathF.Tau), 0), HipsTurn = new(arch * 9, 0, 0), Spine = new(-arch * 15, 0, 0),
            Neck = new(8 + arch * 8, 0, 0), Head = new(-6, 0, 0),
            HandR = Stride(share), HandL = Stride(share + 0.12f), FootR = Stride(share + 0.48f), FootL = Stride(share + 0.56f),
            Tail = new(38 + arch * 10, 0, 0),
        };

        static Vector3 Stride(float at)
        {
            // In the first half the paw swings from 0.36 behind to 0.36 ahead through the air,
            // highest at 0.25. In the second half it slides back along the ground, since max cuts
            // off the negative sine. Shares above 1 need no wrapping because the wave repeats.
            var (sin, cos) = MathF.SinCos(at * MathF.Tau);
            return new Vector3(0, MathF.Max(0, sin) * 0.24f, -cos * 0.36f);
        }
    }

    // Four beats, one foot after the other.
    static BeastStance Walk(float share)
    {
        // The body bobs twice per cycle, once for each pair of steps. The feet lift a quarter
        // cycle apart, in the order FootR, HandL, FootL, HandR.
        return new BeastStance
        {
            Hips = new(0, -0.02f + 0.01f * MathF.Cos(share * MathF.Tau * 2), 0),
            Neck = new(5 + 3 * MathF.Sin(share * MathF.Tau * 2), 0, 0), Tail = new(12, 0, 0),
            HandR = Pace(share + 0.25f), HandL = Pace(share + 0.75f), FootR = Pace(share), FootL = Pace(share + 0.5f),
        };

        static Vector3 Pace(float at)
        {
            // The same path as in Run, but lower and shorter. On the ground a paw covers 0.4 in
            // half of the 1.3 s, about 0.62 m/s at scale 1, so a change to the stride or the
            // clip's length alters the walking speed that fits it.
            var (sin, cos) = MathF.SinCos(at * MathF.Tau);
            return new Vector3(0, MathF.Max(0, sin) * 0.12f, -cos * 0.2f);
        }
    }
}
