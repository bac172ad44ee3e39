/*
 * Builds the head's mesh through a MeshMaker, in the coordinates of the unscaled rest pose. Make
 * is the way in: it draws the skull, then for each side the eye, ear and any horn, antler or
 * whisker pad, and last the muzzle, jaw, nose and fangs. On turns angles into places on the skull,
 * so these parts follow when its size changes. The maker's bone, paint and Place stay set from one
 * shape to the next, so the order of the steps matters.
 */
using System.Numerics;
using static Bannerhall.Engine.BeastBones;

namespace Bannerhall.Engine;

/// <summary>Builds the head of a drawn animal: a skull, and on it eyes, ears, a muzzle, and what grows from it.</summary>
sealed class BeastHead(BeastKind kind, MeshMaker maker, Color fur, Color belly)
{
    /// <summary>
    /// A quarter turn that sends (x, y, z) to (x, -z, y): a ring at (0, 1.3, -1.1) ends up 1.1 high
    /// and 1.3 ahead.
    /// </summary>
    static readonly Matrix4x4 ahead = Matrix4x4.CreateRotationX(MathF.PI / 2);
    static readonly Color dark = Color.Parse("1c1214");

    /// <summary>
    /// The size holds half-axes, since On multiplies it by a direction of length 1. A wolf's skull
    /// therefore ends 0.93 + 0.17 = 1.1 ahead.
    /// </summary>
    readonly Vector3 center = new(0, 1.17f, 0.93f), size = kind switch
    {
        BeastKind.Wolf => new(0.14f, 0.135f, 0.17f), BeastKind.Bear => new(0.2f, 0.18f, 0.18f), BeastKind.Ox => new(0.16f, 0.17f, 0.2f),
        BeastKind.Qilin => new(0.12f, 0.13f, 0.165f), _ => new(0.175f, 0.16f, 0.17f),
    };

    /// <summary>How far the muzzle reaches out, how wide it begins and ends, and how much lower than the eyes it lies.</summary>
    readonly (float Reach, float Wide, float End, float Low) muzzle = kind switch
    {
        BeastKind.Wolf => (0.2f, 0.082f, 0.042f, 0.045f), BeastKind.Bear => (0.13f, 0.11f, 0.07f, 0.05f), BeastKind.Ox => (0.17f, 0.125f, 0.1f, 0.075f),
        BeastKind.Qilin => (0.17f, 0.07f, 0.045f, 0.04f), _ => (0.075f, 0.115f, 0.085f, 0.05f),
    };

    public void Make()
    {
        // This is the same lift that Skeleton gives the head and jaw bones. If the two differed,
        // the head would no longer turn about its own joint.
        var lift = Matrix4x4.CreateTranslation(HeadLift(kind));
        maker.Bind(Head);
        maker.Place = lift;
        maker.Paint = kind == BeastKind.Tiger ? FigureSkin.Stripes : FigureSkin.Plain;
        maker.Ball(center, size, fur, 14);
        // Stripes are for the skull alone, so the paint goes back to plain before anything else is
        // drawn.
        maker.Paint = FigureSkin.Plain;
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            Eye(side);
            Ear(side);
            // The horn runs outward first, then up, with its tip drawn slightly back in. Its width
            // falls from 1.04 to 0.04 of 0.043.
            if (kind == BeastKind.Ox)
                maker.Strand([On(side * 50, 50), On(side * 60, 40) + new Vector3(side * 0.13f, 0.04f, 0),
                    On(side * 60, 50) + new Vector3(side * 0.2f, 0.13f, 0.03f), On(side * 60, 50) + new Vector3(side * 0.17f, 0.26f, 0.07f)],
                static share => new Vector2(0.043f) * (1.04f - share), Color.Parse("e8dcc0"), Vector3.UnitZ, 8);
            if (kind == BeastKind.Qilin) Antler(side);
            if (kind == BeastKind.Tiger) maker.Ball(On(side * 62, -30), new Vector3(0.06f, 0.05f, 0.05f), belly, 8);      // whiskers
        }

        // The muzzle lies ahead; there the maker's depth is our height, upside down.
        maker.Place = ahead * lift;
        var (reach, wide, end, low) = muzzle;
        // The muzzle starts inside the skull, which hides the seam. For a wolf it runs from about
        // 1.007 to 1.3, while the skull ends at 1.1, and it lies at height 1.125.
        var (from, to, height) = (center.Z + size.Z * 0.45f, center.Z + size.Z + reach, center.Y - low);
        var snout = kind is BeastKind.Ox or BeastKind.Qilin ? Color.Lerp(fur, belly, 0.6f) : belly;
        // Adding to the third coordinate lowers a ring, so the tip sits 0.012 below the root of
        // the muzzle.
        maker.Tube([new Ring(new Vector3(0, from, -height), wide, wide * 0.8f, snout),
            new Ring(new Vector3(0, to - 0.03f, -height + 0.012f), end * 1.1f, end * 0.9f, snout),
            new Ring(new Vector3(0, to, -height + 0.012f), end * 0.75f, end * 0.6f, snout)], 10);
        // The lower tube belongs to the jaw bone, so it swings open while the muzzle above stays
        // with the head.
        maker.Bind(Jaw);
        maker.Tube([new Ring(new Vector3(0, from, -height + wide * 0.75f), wide * 0.75f, 0.035f, belly),
            new Ring(new Vector3(0, to - 0.035f, -height + 0.012f + end * 0.75f), end * 0.7f, 0.024f, belly)], 9);
        // Nose and fangs are given with y up again and hang on the head, so the fangs stay put
        // when the jaw drops.
        maker.Bind(Head);
        maker.Place = lift;
        maker.Ball(new Vector3(0, height + end * 0.42f, to - 0.008f), new Vector3(end * (kind == BeastKind.Ox ? 0.8f : 0.55f), end * 0.38f, 0.022f), dark, 8);
        if (kind is BeastKind.Tiger or BeastKind.Wolf)
            foreach (var side in (ReadOnlySpan<int>)[1, -1])
                maker.Tube([new Ring(new Vector3(side * end * 0.6f, height - 0.09f, to - 0.045f), 0.002f, 0.002f, Color.White),
                    new Ring(new Vector3(side * end * 0.6f, height - 0.02f, to - 0.045f), 0.012f, 0.012f, Color.White)], 5);
        // Only Place is reset: the maker is left bound to the head and with plain paint.
        maker.Place = Matrix4x4.Identity;
    }

    /// <summary>A place on the skull, by degrees from straight ahead.</summary>
    Vector3 On(float aside, float up)
    {
        // On(0, 0) is the very front of the skull, a positive aside goes towards +X, and an up of
        // 90 is the crown. Callers multiply aside by side to mirror a part.
        var (sin, cos) = MathF.SinCos(aside * Maths.DegToRad);
        var (high, flat) = MathF.SinCos(up * Maths.DegToRad);
        return center + size * new Vector3(sin * flat, high, cos * flat);
    }

    /// <summary>
    /// Four balls lie inside one another and show only where one sticks out. With large at 0.03,
    /// the dark rim is wider than the iris (0.0366) but reaches only 0.0246 forward, while the
    /// pupil reaches 0.0351 and so breaks through the front.
    /// </summary>
    void Eye(int side)
    {
        var aside = side * (kind is BeastKind.Ox or BeastKind.Qilin ? 52 : kind == BeastKind.Wolf ? 38 : 33);
        var at = On(aside, 20);
        var out_ = (at - center).Normalized();
        var large = kind is BeastKind.Tiger or BeastKind.Qilin ? 0.036f : 0.03f;
        var iris =
            Color.Parse(kind switch { BeastKind.Bear => "8a5428", BeastKind.Ox => "7a4a28", BeastKind.Qilin => "d08020", _ => "f0c040" }).WithAlpha(0.4f);
        maker.Ball(at - out_ * 0.012f, new Vector3(large * 1.22f), dark, 8);
        maker.Ball(at, new Vector3(large), iris, 8);
        maker.Ball(at + out_ * large * 0.62f, new Vector3(large * 0.55f), dark, 7);
        // The glint shifts towards the middle of the face on both sides, because the offset is
        // turned round by side.
        maker.Ball(at + out_ * large * 0.95f + new Vector3(side * -0.006f, large * 0.35f, 0), new Vector3(large * 0.26f), Color.White, 5);
    }

    void Ear(int side)
    {
        switch (kind)
        {
            case BeastKind.Wolf or BeastKind.Qilin:
                // This vector runs from the ear's root to its tip. The strand starts 0.15 of it
                // below the surface, so no gap shows at the skull.
                var tall = kind == BeastKind.Wolf ? new Vector3(side * 0.035f, 0.16f, -0.01f) : new Vector3(side * 0.13f, 0.07f, -0.05f);
                maker.Strand([On(side * 70, 48) - tall * 0.15f, On(side * 70, 48) + tall * 0.5f, On(side * 70, 48) + tall],
                    static share => new Vector2(0.05f, 0.022f) * (1.03f - share), fur, Vector3.UnitZ, 7);
                // The inner ear lies a little ahead of the outer one and is shorter and narrower,
                // so fur stays visible around it.
                maker.Strand([On(side * 66, 50) + new Vector3(0, 0, 0.016f), On(side * 66, 50) + tall * 0.7f + new Vector3(0, 0, 0.012f)],
                    static share => new Vector2(0.026f, 0.01f) * (1.03f - share), Color.Parse("c88a80"), Vector3.UnitZ, 6);
                break;
            case BeastKind.Ox:
                // The sine makes a leaf shape: half width at the root, about 1.1 in the middle and
                // 0.58 at the tip.
                maker.Strand([On(side * 75, 28), On(side * 80, 24) + new Vector3(side * 0.09f, -0.01f, 0),
                    On(side * 80, 20) + new Vector3(side * 0.17f, -0.06f, 0)],
                    static share => new Vector2(0.04f, 0.018f) * (0.5f + MathF.Sin(share * 3) * 0.6f), fur, Vector3.UnitZ, 7);
                break;
            // Tiger and bear share these round ears.
            default:
                maker.Ball(On(side * 62, 48) + new Vector3(side * 0.01f, 0.02f, 0), new Vector3(0.062f, 0.062f, 0.03f), HumanShape.Shade(fur, 0.9f), 9);
                maker.Ball(On(side * 62, 48) + new Vector3(side * 0.008f, 0.018f, 0.018f), new Vector3(0.036f, 0.038f, 0.02f),
                    Color.Lerp(belly, Color.Parse("d08a80"), 0.4f), 8);
                break;
        }
    }

    /// <summary>A long beam that sweeps back and up, with three points.</summary>
    void Antler(int side)
    {
        var gold = Color.Parse("ffd070").WithAlpha(0.3f);
        var root = On(side * 40, 62);
        // Only x is mirrored here; together with the mirrored root this makes both antlers match.
        Vector3 Out(float x, float y, float z) => root + new Vector3(side * x, y, z);
        maker.Strand([root, Out(0.08f, 0.12f, -0.06f), Out(0.17f, 0.26f, -0.08f), Out(0.17f, 0.42f, -0.02f)],
            static share => new Vector2(0.022f) * (1.05f - share * 0.9f), gold, Vector3.UnitZ, 6);
        // Each of the three points starts close to the beam's path, so moving the beam means
        // moving these starts too.
        maker.Strand([Out(0.05f, 0.08f, -0.04f), Out(0.06f, 0.17f, 0.06f), Out(0.05f, 0.24f, 0.1f)], static share => new Vector2(0.016f) * (1.05f - share),
            gold, Vector3.UnitX, 5);
        maker.Strand([Out(0.12f, 0.19f, -0.075f), Out(0.2f, 0.26f, -0.12f), Out(0.26f, 0.36f, -0.13f)], static share => new Vector2(0.016f) * (1.05f - share),
            gold, Vector3.UnitZ, 5);
        maker.Strand([Out(0.175f, 0.3f, -0.07f), Out(0.11f, 0.38f, -0.08f), Out(0.08f, 0.46f, -0.06f)], static share => new Vector2(0.013f) * (1.05f - share),
            gold, Vector3.UnitZ, 5);
    }
}
