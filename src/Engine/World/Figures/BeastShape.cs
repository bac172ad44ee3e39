using System.Numerics;
using static Bannerhall.Engine.BeastBones;

namespace Bannerhall.Engine;

/// <summary>Builds the body of a drawn animal whose back is 1 m high, lying along z.</summary>
sealed class BeastShape
{
    // The tubes of the maker stand upright; a body lies down, its front up.
    static readonly Matrix4x4 ahead = Matrix4x4.CreateRotationX(MathF.PI / 2);

    readonly BeastKind kind;
    readonly MeshMaker maker = new();
    readonly Color fur, belly, mane;
    readonly float stout;

    public BeastShape(BeastLook look)
    {
        kind = look.Kind;
        var (usualFur, usualBelly, width) = kind switch
        {
            BeastKind.Wolf => ("7c7e86", "c8c6c2", 0.86f),
            BeastKind.Bear => ("5c4030", "7c5c44", 1.3f),
            BeastKind.Ox => ("54443c", "8c7464", 1.24f),
            BeastKind.Qilin => ("3c8c94", "f0e0b0", 0.84f),
            _ => ("e08a38", "f4e8d4", 1),
        };
        fur = look.Fur == Color.Clear ? Color.Parse(usualFur) : look.Fur;
        belly = look.Belly == Color.Clear ? Color.Parse(usualBelly) : look.Belly;
        mane = Color.Lerp(fur, Color.Parse("fff0c8"), 0.6f);
        stout = width;
    }

    Rect Coat => kind switch { BeastKind.Tiger => FigureSkin.Stripes, BeastKind.Qilin => FigureSkin.Scales, _ => FigureSkin.Fur };
    Color Coloured => kind == BeastKind.Qilin ? fur.WithAlpha(0.55f) : fur;

    public Mesh Make()
    {
        Trunk();
        foreach (var upper in (ReadOnlySpan<int>)[ArmR, ArmL]) Leg(upper, 0.4f, isHind: false);
        foreach (var upper in (ReadOnlySpan<int>)[ThighR, ThighL]) Leg(upper, -0.5f, isHind: true);
        if (kind == BeastKind.Qilin) LongNeck();
        new BeastHead(kind, maker, fur, belly).Make();
        TailAndMane();
        return maker.ToMesh();
    }

    void Trunk()
    {
        maker.Paint = Coat;
        maker.Place = ahead;
        maker.Binding = static p => p.Z switch
        {
            < -0.12f => (Hips, Spine, Maths.Clamp01((p.Z + 0.5f) / 0.38f)),
            < 0.3f => (Spine, Chest, Maths.Clamp01((p.Z + 0.12f) / 0.42f)),
            _ => (Chest, Neck, Maths.Clamp01((p.Z - 0.42f) / 0.2f)),
        };
        // Lying down turns the maker's depth into height: its z is our -y.
        maker.Tube(
        [
            new Ring(new Vector3(0, -0.8f, -0.8f), 0.05f, 0.06f, Coloured),
            new Ring(new Vector3(0, -0.72f, -0.76f), 0.17f * stout, 0.18f, Coloured),
            new Ring(new Vector3(0, -0.5f, -0.74f), 0.23f * stout, 0.24f * stout, Coloured),
            new Ring(new Vector3(0, -0.2f, -0.74f), 0.21f * stout, 0.22f * stout, Coloured),
            new Ring(new Vector3(0, 0.1f, -0.72f), 0.23f * stout, 0.25f * stout, Coloured),
            new Ring(new Vector3(0, 0.35f, -0.74f), 0.25f * stout, 0.28f * stout, Coloured),
            new Ring(new Vector3(0, 0.55f, -0.84f), 0.19f * stout, 0.24f * stout, Coloured),
            .. kind == BeastKind.Qilin ? (ReadOnlySpan<Ring>)[new Ring(new Vector3(0, 0.62f, -0.82f), 0.06f, 0.1f, Coloured)]
                : [new Ring(new Vector3(0, 0.72f, -0.98f), 0.14f * stout, 0.17f * stout, Coloured),
                new Ring(new Vector3(0, 0.86f, -1.1f), 0.12f * stout, 0.14f, Coloured)],
        ], 16);
        maker.Paint = FigureSkin.Fur;
        maker.Tube(
        [
            new Ring(new Vector3(0, -0.6f, -0.66f), 0.1f * stout, 0.17f * stout, belly),
            new Ring(new Vector3(0, -0.2f, -0.66f), 0.15f * stout, 0.17f * stout, belly),
            new Ring(new Vector3(0, 0.2f, -0.62f), 0.17f * stout, 0.19f * stout, belly),
            new Ring(new Vector3(0, 0.52f, -0.74f), 0.12f * stout, 0.18f * stout, belly),
        ], 10);
        maker.Place = Matrix4x4.Identity;
    }

    void Leg(int upper, float z, bool isHind)
    {
        var (lower, end) = (upper + 1, upper + 2);
        var x = At(upper).X;
        Vector3 knee = At(lower), paw = At(end);
        maker.Paint = Coat;
        maker.BindJoint(upper, lower, knee.Y, 0.06f);
        var thick = (isHind ? 0.13f : 0.105f) * stout;
        maker.Tube(
        [
            new Ring(paw with { Y = 0.1f }, 0.055f * stout, 0.06f * stout, kind == BeastKind.Wolf ? belly : Coloured),
            new Ring(Vector3.Lerp(paw, knee, 0.5f), 0.058f * stout, 0.068f * stout, Coloured),
            new Ring(knee, 0.075f * stout, 0.09f * stout, Coloured),
            new Ring(new Vector3(x, knee.Y + 0.16f, z + (isHind ? 0.02f : -0.02f)), thick, thick * 1.45f, Coloured),
            new Ring(new Vector3(x * 0.85f, 0.82f, z), thick * 0.85f, thick * 1.3f, Coloured),
        ], 10);
        maker.Bind(end);
        maker.Paint = FigureSkin.Plain;
        var isHoof = kind is BeastKind.Ox or BeastKind.Qilin;
        maker.Ball(paw with { Y = 0.015f, Z = paw.Z + 0.045f }, new Vector3(0.075f, 0.1f, isHoof ? 0.085f : 0.115f) * stout,
            isHoof ? Color.Parse("2c2420") : HumanShape.Shade(fur, 0.85f), 9, -0.15f);
    }

    /// <summary>It rises from the shoulders, with locks that blow back from it.</summary>
    void LongNeck()
    {
        maker.Paint = Coat;
        maker.Binding = static p => p.Y < 1.2f ? (Chest, Neck, Maths.Clamp01((p.Y - 0.85f) * 4)) : (Neck, Head, Maths.Clamp01((p.Y - 1.28f) * 5));
        maker.Strand([new(0, 0.72f, 0.3f), new(0, 0.98f, 0.5f), new(0, 1.18f, 0.64f), new(0, 1.34f, 0.73f), new(0, 1.46f, 0.8f)],
            static share => new Vector2(0.15f - share * 0.08f, 0.2f - share * 0.115f), Coloured, Vector3.UnitZ, 12, 8);
        maker.Paint = FigureSkin.Hair;
        for (var i = 0; i < 15; i++)
        {
            var share = i / 14f;
            var root = Vector3.Lerp(new Vector3(0, 1.56f, 0.78f), new Vector3(0, 0.98f, 0.3f), share);
            var aside = (i % 3 - 1) * 0.07f;
            maker.Strand([root, root + new Vector3(aside, 0.03f, -0.1f), root + new Vector3(aside * 1.6f, -0.06f, -0.2f),
                root + new Vector3(aside * 1.4f, -0.08f, -0.32f)],
                static at => new Vector2(0.075f, 0.06f) * (1.03f - at), mane, Vector3.UnitX, 6);
        }
    }

    void TailAndMane()
    {
        maker.Paint = kind == BeastKind.Tiger ? FigureSkin.Stripes : FigureSkin.Fur;
        maker.Binding = static p => p.Z > -1 ? (Tail, TailMid, Maths.Clamp01((-0.74f - p.Z) / 0.26f)) : (TailMid, TailEnd, Maths.Clamp01((-1 - p.Z) / 0.24f));
        var thick = kind switch { BeastKind.Wolf => 0.075f, BeastKind.Bear => 0.05f, BeastKind.Qilin => 0.07f, _ => 0.034f };
        var tip = kind switch { BeastKind.Qilin => mane, BeastKind.Ox => Color.Parse("2c2420"), _ => HumanShape.Shade(fur, 0.6f) };
        maker.Place = ahead;
        if (kind == BeastKind.Bear)
            maker.Tube([new Ring(new Vector3(0, -0.9f, -0.84f), 0.01f, 0.01f, fur), new Ring(new Vector3(0, -0.76f, -0.88f), 0.06f, 0.06f, fur)], 7);
        else
            maker.Tube(
            [
                new Ring(new Vector3(0, -1.5f, -0.5f), 0.006f, 0.006f, tip),
                new Ring(new Vector3(0, -1.38f, -0.54f), thick * (kind is BeastKind.Ox or BeastKind.Qilin ? 1.7f : 1), thick, tip),
                new Ring(new Vector3(0, -1.2f, -0.63f), thick, thick, fur), new Ring(new Vector3(0, -1, -0.77f), thick, thick, fur),
                new Ring(new Vector3(0, -0.72f, -0.89f), thick, thick, fur),
            ], 8);
        maker.Place = Matrix4x4.Identity;
    }
}
