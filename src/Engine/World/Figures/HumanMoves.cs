using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>All movements of a drawn person. How it fights depends on what it holds.</summary>
static class HumanMoves
{
    public static Clip[] All(WeaponKind weapon, bool isWoman, float scale)
    {
        var fight = FightStyle.Of(weapon);
        return [.. Everyday(fight, isWoman).Concat(fight.Moves()).Select(move => move.ToClip(scale))];
    }

    static IEnumerable<MoveScript> Everyday(FightStyle fight, bool isWoman)
    {
        var guard = fight.Guard;
        var rest = fight.Rest with
        {
            FootR = new(isWoman ? 0.08f : 0.14f, 0, 0.02f), FootL = new(isWoman ? -0.07f : -0.15f, 0, -0.04f),
            Hips = new(isWoman ? 0.025f : 0.01f, -0.01f, 0), HipsTurn = new(0, 0, isWoman ? -3 : 0),
        };

        yield return new MoveScript("idle", 2, WrapMode.Loop, new MoveKey(0, guard)) { Breath = 0.012f };
        yield return new MoveScript("run", 0.64f, WrapMode.Loop) { At = share => Run(fight, share) };
        yield return new MoveScript("walk", 1.1f, WrapMode.Loop) { At = share => Walk(rest, share) };

        var flinch = guard with { Hips = new(0, -0.07f, -0.12f), Spine = new(-16, 14, 6), Head = new(-20, 8, 10), HandL = new(-0.25f, -0.2f, 0.2f), Cape = 8,
            FootL = new(-0.15f, 0, -0.2f) };
        yield return new MoveScript("attacked", 0.45f, WrapMode.Once, new(0, guard), new(0.09f, flinch, Ease.Out), new(0.45f, guard));

        // Knees give way, then the whole body falls on its back.
        var hurt = guard with { Hips = new(0, -0.16f, -0.08f), Spine = new(22, 10, 0), Head = new(30, 0, 8), HandL = new(0.12f, -0.3f, 0.2f), Grip = 0 };
        var fallen = new Stance
        {
            Place = new(0, 0.13f, -0.1f), Turn = new(-88, 0, 4), Spine = new(-6, 0, 0), Head = new(8, 24, 0), Hips = new(0, -0.04f, 0),
            HandR = new(0.42f, -0.28f, -0.05f), HandL = new(-0.4f, 0.1f, 0), Blade = new(0.9f, -0.2f, 0.2f), FootR = new(0.2f, 0.04f, 0.03f),
            FootL = new(-0.13f, 0.05f, 0.05f), ToesR = 30, ToesL = 25,
        };
        var bounce = fallen with { Place = new(0, 0.2f, -0.1f), Turn = new(-83, 0, 4), HandR = new(0.45f, -0.15f, 0.15f) };
        yield return new MoveScript("death", 1.5f, WrapMode.Once, new(0, guard), new(0.28f, hurt, Ease.Out), new(0.4f, hurt), new(0.82f, fallen, Ease.In),
            new(0.95f, bounce, Ease.Out), new(1.08f, fallen, Ease.In), new(1.5f, fallen));

        // The weapon goes up, twice, with a proud chest.
        var raised = rest with { HandR = new(0.12f, 0.5f, 0.1f), Blade = new(0.15f, 1, 0.15f), Spine = new(-10, 8, 0), Head = new(-16, 0, 0),
            HandL = new(-0.22f, -0.36f, 0.12f), Cape = 10, Grip = 0 };
        var lowered = raised with { HandR = new(0.16f, 0.24f, 0.22f), Hips = new(0.01f, -0.05f, 0), Spine = new(0, 0, 0) };
        yield return new MoveScript("win", 2.2f, WrapMode.Loop, new(0, rest), new(0.45f, raised, Ease.Out), new(0.8f, lowered), new(1.15f, raised, Ease.Out),
            new(1.7f, raised), new(2.2f, rest));

        // Thrown up, turned over and dropped.
        var tossed = guard with { Place = new(0, 1, -0.2f), Turn = new(-75, 0, 14), Spine = new(-22, 0, 0), HandR = new(0.35f, 0.3f, 0.1f),
            HandL = new(-0.35f, 0.3f, 0.1f), FootR = new(0.22f, 0.25f, 0.25f), FootL = new(-0.2f, 0.35f, 0.1f), ToesR = 40, ToesL = 40, Cape = 25, Grip = 0 };
        var kneeling = guard with { Hips = new(0, -0.42f, 0), Spine = new(34, 0, 0), Head = new(10, 0, 0), FootL = new(-0.16f, 0, 0.24f),
            FootR = new(0.14f, 0.02f, -0.36f), ToesR = 50, HandL = new(0.02f, -0.42f, 0.28f), Grip = 0 };
        yield return new MoveScript("dump", 1.3f, WrapMode.Once, new(0, guard), new(0.38f, tossed, Ease.Out), new(0.7f, fallen, Ease.In), new(0.92f, fallen),
            new(1.1f, kneeling), new(1.3f, guard));
        yield return new MoveScript("reborn", 1.8f, WrapMode.Once, new(0, fallen), new(0.5f, fallen with { Spine = new(20, 0, 0) }), new(1.1f, kneeling),
            new(1.3f, kneeling), new(1.8f, guard));
        yield return new MoveScript("rise", 1.1f, WrapMode.Once, new(0, kneeling), new(0.3f, kneeling), new(0.8f, raised, Ease.Out), new(1.1f, guard));

        yield return new MoveScript("showidle", 3, WrapMode.Loop, new(0, rest),
            new(1.5f, rest with { Hips = rest.Hips - new Vector3(0.03f, 0, 0), Head = new(0, 10, 0), Cape = 5 }), new(3, rest)) { Breath = 0.01f };
        yield return fight.Show(rest);

        var floating = rest with { Place = new(0, 0.7f, 0), Spine = new(6, 0, 0), FootR = new(0.1f, 0.06f, -0.12f), FootL = new(-0.08f, 0.1f, -0.3f),
            ToesR = 45, ToesL = 55, HandL = new(-0.3f, -0.3f, 0.05f), Cape = 24, Grip = 0 };
        yield return new MoveScript("fly", 0.7f, WrapMode.Once, new(0, guard), new(0.2f, guard with { Hips = new(0, -0.28f, 0), Spine = new(24, 0, 0) }),
            new(0.7f, floating, Ease.Out));
        yield return new MoveScript("flying", 1.4f, WrapMode.Loop, new(0, floating),
            new(0.7f, floating with { Place = new(0, 0.78f, 0), Cape = 30 }), new(1.4f, floating));
        yield return new MoveScript("down", 0.8f, WrapMode.Once, new(0, floating), new(0.3f, kneeling with { Place = default }, Ease.In),
            new(0.5f, kneeling), new(0.8f, guard));

        // Hands meet before the chest in prayer.
        var praying = rest with { HandR = new(-0.2f, -0.16f, 0.3f), HandL = new(0.2f, -0.16f, 0.3f), Blade = new(0, 1, 0.1f), Spine = new(10, 0, 0),
            Head = new(18, 0, 0), Grip = 0 };
        yield return new MoveScript("qiyuan", 2.4f, WrapMode.Once, new(0, rest), new(0.6f, praying),
            new(1.7f, praying with { Spine = new(16, 0, 0), Head = new(26, 0, 0) }), new(2.4f, rest));

        var shout = guard with { Hips = new(0, -0.12f, 0.02f), Spine = new(-20, 0, 0), Head = new(-24, 0, 0), HandR = new(0.4f, -0.2f, 0.06f),
            HandL = new(-0.42f, -0.2f, 0.06f), FootR = new(0.26f, 0, -0.08f), FootL = new(-0.26f, 0, 0.06f), Cape = 26, Grip = 0 };
        yield return new MoveScript("rage", 1.6f, WrapMode.Once, new(0, guard),
            new(0.4f, guard with { Hips = new(0, -0.22f, 0), Spine = new(32, 0, 0), Head = new(20, 0, 0) }), new(0.62f, shout, Ease.Out),
            new(1.2f, shout with { Spine = new(-24, 0, 0) }), new(1.6f, guard));
        yield return new MoveScript("active", 1.2f, WrapMode.Once, new(0, guard), new(0.35f, raised, Ease.Out), new(0.8f, raised), new(1.2f, guard));
        yield return new MoveScript("passive1", 1, WrapMode.Once, new(0, guard), new(0.3f, praying, Ease.Out), new(0.65f, praying), new(1, guard));
        yield return new MoveScript("passive2", 1.1f, WrapMode.Once, new(0, guard), new(0.35f, shout, Ease.Out), new(0.75f, shout), new(1.1f, guard));
        yield return new MoveScript("Take001", 2.4f, WrapMode.Loop, new(0, rest), new(1.2f, rest with { Head = new(0, -24, 0) }),
            new(2.4f, rest)) { Breath = 0.01f };
    }

    // Feet go round on flattened circles, half a turn apart; everything else swings with them.
    static Stance Run(FightStyle fight, float share)
    {
        var swing = MathF.Sin(share * MathF.Tau);
        var bob = MathF.Cos(share * MathF.Tau * 2);
        var (right, toesR) = Step(share);
        var (left, toesL) = Step(share + 0.5f);
        return fight.Running(swing) with
        {
            Hips = new(0, -0.055f + bob * 0.035f, 0.02f), HipsTurn = new(6, -swing * 9, swing * 3),
            Spine = new(12, swing * 15, 0), Head = new(2, 0, 0),
            FootR = right with { X = 0.075f }, FootL = left with { X = -0.075f }, ToesR = toesR, ToesL = toesL, Cape = 34 + bob * 5,
        };
    }

    static (Vector3 Foot, float Toes) Step(float share)
    {
        share -= MathF.Floor(share);
        const float ground = 0.42f;
        if (share < ground)
        {
            var back = share / ground;
            return (new Vector3(0, MathF.Max(0, back - 0.75f) * 0.3f, 0.4f - back * 0.82f), back < 0.15f ? -14 : MathF.Max(0, back - 0.6f) * 90);
        }
        var ahead = (share - ground) / (1 - ground);
        var eased = ahead * ahead * (3 - 2 * ahead);
        return (new Vector3(0, 0.075f * (1 - ahead) + 0.36f * MathF.Sin(MathF.Pow(ahead, 0.75f) * MathF.PI), -0.42f + eased * 0.82f), 48 * (1 - ahead * 1.3f));
    }

    // Unhurried: one foot always stays on the ground.
    static Stance Walk(Stance rest, float share)
    {
        var swing = MathF.Sin(share * MathF.Tau);
        var (right, toesR) = Pace(share);
        var (left, toesL) = Pace(share + 0.5f);
        return rest with
        {
            Hips = new(0, -0.035f + MathF.Cos(share * MathF.Tau * 2) * 0.014f, 0), HipsTurn = new(0, -swing * 6, swing * 2),
            Spine = new(3, swing * 7, 0), Head = default,
            HandL = rest.HandL + new Vector3(0, 0, MathF.Cos(share * MathF.Tau) * 0.14f), FootR = right with { X = 0.075f }, FootL = left with { X = -0.075f },
            ToesR = toesR, ToesL = toesL, Cape = 8,
        };
    }

    static (Vector3 Foot, float Toes) Pace(float share)
    {
        share -= MathF.Floor(share);
        const float ground = 0.6f, stride = 0.3f;
        if (share < ground) return (new Vector3(0, 0, stride - share / ground * stride * 2), MathF.Max(0, share / ground - 0.8f) * 90);
        var ahead = (share - ground) / (1 - ground);
        return (new Vector3(0, 0.11f * MathF.Sin(ahead * MathF.PI), -stride + ahead * stride * 2), 24 * (1 - ahead * 1.5f));
    }
}
