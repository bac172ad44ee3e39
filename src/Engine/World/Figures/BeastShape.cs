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
    readonly Color fur, belly;
    readonly float stout;

    public BeastShape(BeastLook look)
    {
        kind = look.Kind;
        var (usualFur, usualBelly, width) = kind switch
        {
            BeastKind.Wolf => ("7c7e86", "c8c6c2", 0.86f),
            BeastKind.Bear => ("5c4030", "7c5c44", 1.3f),
            BeastKind.Ox => ("54443c", "8c7464", 1.24f),
            BeastKind.Qilin => ("3c8c94", "e0c070", 1.08f),
            _ => ("e08a38", "f4e8d4", 1),
        };
        fur = look.Fur == Color.Clear ? Color.Parse(usualFur) : look.Fur;
        belly = look.Belly == Color.Clear ? Color.Parse(usualBelly) : look.Belly;
        stout = width;
    }

    Rect Coat => kind switch { BeastKind.Tiger => FigureSkin.Stripes, BeastKind.Qilin => FigureSkin.Scales, _ => FigureSkin.Fur };
    Color Coloured => kind == BeastKind.Qilin ? fur.WithAlpha(0.55f) : fur;

    public Mesh Make()
    {
        Trunk();
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            Leg(side, side > 0 ? ArmR : ArmL, 0.4f, isHind: false);
            Leg(side, side > 0 ? ThighR : ThighL, -0.5f, isHind: true);
        }
        Muzzle();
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
            new Ring(new Vector3(0, 0.72f, -0.98f), 0.14f * stout, 0.17f * stout, Coloured),
            new Ring(new Vector3(0, 0.86f, -1.1f), 0.12f * stout, 0.14f, Coloured),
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

    void Leg(int side, int upper, float z, bool isHind)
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
        maker.Ball(paw with { Y = 0.015f, Z = paw.Z + 0.045f }, new Vector3(0.075f, 0.1f, isHoof ? 0.085f : 0.115f) * stout, isHoof ? Color.Parse("2c2420") : HumanShape.Shade(fur, 0.85f), 9, -0.15f);
    }

    void Muzzle()
    {
        var isLong = kind is BeastKind.Wolf or BeastKind.Ox or BeastKind.Qilin;
        maker.Bind(Head);
        maker.Paint = kind == BeastKind.Tiger ? FigureSkin.Stripes : FigureSkin.Fur;
        maker.Ball(new Vector3(0, 1.17f, 0.93f), new Vector3(0.165f, 0.155f, 0.18f) * (kind == BeastKind.Wolf ? 0.88f : stout), fur, 14);
        maker.Paint = FigureSkin.Plain;
        var reach = isLong ? 0.2f : 0.12f;
        maker.Place = ahead;
        maker.Tube([new Ring(new Vector3(0, 1.0f, -1.13f), 0.115f, 0.075f, belly), new Ring(new Vector3(0, 1.06f + reach * 0.5f, -1.125f), 0.09f, 0.065f, belly), new Ring(new Vector3(0, 1.06f + reach, -1.12f), 0.062f, 0.045f, belly)], 10);
        maker.Place = Matrix4x4.Identity;
        maker.Ball(new Vector3(0, 1.15f, 1.06f + reach), new Vector3(0.034f, 0.026f, 0.022f), Color.Parse("2a1a18"), 8);
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            maker.Ball(new Vector3(side * 0.078f, 1.21f, 1.065f), new Vector3(0.03f, 0.03f, 0.022f), Color.Parse(kind == BeastKind.Qilin ? "ffe070" : "e8c040").WithAlpha(0.3f), 8);
            maker.Ball(new Vector3(side * 0.08f, 1.21f, 1.083f), new Vector3(0.012f, 0.02f, 0.01f), Color.Parse("140c0a"), 6);
            maker.Tube([new Ring(new Vector3(side * 0.1f, 1.27f, 0.9f), 0.045f, 0.025f, fur), new Ring(new Vector3(side * 0.14f, kind == BeastKind.Wolf ? 1.42f : 1.36f, 0.88f), 0.01f, 0.008f, HumanShape.Shade(fur, 0.6f))], 7);
            maker.Tube([new Ring(new Vector3(side * 0.045f, 1.035f, 1.03f + reach * 0.7f), 0.002f, 0.002f, Color.White), new Ring(new Vector3(side * 0.045f, 1.1f, 1.03f + reach * 0.7f), 0.013f, 0.013f, Color.White)], 5);
            if (kind is BeastKind.Ox or BeastKind.Qilin) Horn(side);
        }
        maker.Bind(Jaw);
        maker.Place = ahead;
        maker.Tube([new Ring(new Vector3(0, 0.96f, -1.06f), 0.085f, 0.04f, belly), new Ring(new Vector3(0, 1.04f + reach * 0.8f, -1.065f), 0.05f, 0.03f, belly)], 9);
        maker.Place = Matrix4x4.Identity;
    }

    void Horn(int side)
    {
        var isOx = kind == BeastKind.Ox;
        var color = isOx ? Color.Parse("d8ccb0") : Color.Parse("ffd070").WithAlpha(0.3f);
        Span<Ring> rings = stackalloc Ring[6];
        for (var i = 0; i < 6; i++)
        {
            var t = i / 5f;
            var at = isOx ? new Vector3(side * (0.1f + 0.3f * MathF.Sin(t * 1.7f)), 1.28f + 0.26f * t * t, 0.92f + 0.08f * t) : new Vector3(side * (0.06f + 0.1f * t), 1.28f + 0.36f * t, 0.9f - 0.34f * t * t);
            rings[i] = new Ring(at, 0.04f * (1 - t * 0.95f), 0.04f * (1 - t * 0.95f), color);
        }
        maker.Tube(rings, 7);
    }

    void TailAndMane()
    {
        maker.Paint = kind == BeastKind.Tiger ? FigureSkin.Stripes : FigureSkin.Fur;
        maker.Binding = static p => p.Z > -1 ? (Tail, TailMid, Maths.Clamp01((-0.74f - p.Z) / 0.26f)) : (TailMid, TailEnd, Maths.Clamp01((-1 - p.Z) / 0.24f));
        var thick = kind switch { BeastKind.Wolf => 0.075f, BeastKind.Bear => 0.05f, BeastKind.Qilin => 0.07f, _ => 0.034f };
        var tip = kind switch { BeastKind.Qilin => Color.Parse("ffa040"), BeastKind.Ox => Color.Parse("2c2420"), _ => HumanShape.Shade(fur, 0.6f) };
        maker.Place = ahead;
        if (kind == BeastKind.Bear) maker.Tube([new Ring(new Vector3(0, -0.9f, -0.84f), 0.01f, 0.01f, fur), new Ring(new Vector3(0, -0.76f, -0.88f), 0.06f, 0.06f, fur)], 7);
        else
            maker.Tube(
            [
                new Ring(new Vector3(0, -1.5f, -0.5f), 0.006f, 0.006f, tip), new Ring(new Vector3(0, -1.38f, -0.54f), thick * (kind is BeastKind.Ox or BeastKind.Qilin ? 1.7f : 1), thick, tip),
                new Ring(new Vector3(0, -1.2f, -0.63f), thick, thick, fur), new Ring(new Vector3(0, -1, -0.77f), thick, thick, fur), new Ring(new Vector3(0, -0.72f, -0.89f), thick, thick, fur),
            ], 8);
        maker.Place = Matrix4x4.Identity;
        if (kind != BeastKind.Qilin) return;
        // Tongues of flame along the neck and back.
        maker.Paint = FigureSkin.Hair;
        maker.Binding = static p => p.Z > 0.45f ? (Neck, Head, Maths.Clamp01((p.Z - 0.6f) * 4)) : p.Z > 0 ? (Chest, Chest, 0) : (Hips, Spine, 0.5f);
        for (var i = 0; i < 9; i++)
        {
            var z = 0.86f - i * 0.17f;
            var back = i < 3 ? 1.28f - i * 0.08f : 1.02f - (i - 3) * 0.008f;
            maker.Tube([new Ring(new Vector3(0, back - 0.1f, z), 0.05f, 0.09f, Color.Parse("e05a20")), new Ring(new Vector3(0, back + 0.08f, z - 0.07f), 0.035f, 0.06f, Color.Parse("ffa040")), new Ring(new Vector3(0, back + 0.26f - i * 0.014f, z - 0.2f), 0.003f, 0.003f, Color.Parse("ffe08c"))], 6);
        }
    }
}
