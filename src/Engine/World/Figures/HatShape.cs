using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Builds what drawn people wear on their heads.</summary>
sealed class HatShape(HumanLook look, MeshMaker maker)
{
    static readonly int[] sides = [1, -1];
    static readonly Color jade = Color.Parse("3fc090").WithAlpha(0.2f), red = Color.Parse("d0301e");

    Color Metal => look.Metal.WithAlpha(0.4f);
    Color Trim => look.Trim.WithAlpha(0.4f);

    public void Make()
    {
        maker.Paint = FigureSkin.Iron;
        switch (look.Hat)
        {
            case Hat.Cap:
                Dome(1);
                Plume(0.055f, 0.15f);
                foreach (var side in sides)
                    maker.Strand([new(side * 0.108f, 1.73f, 0.012f), new(side * 0.11f, 1.67f, 0.022f), new(side * 0.094f, 1.595f, 0.045f)],
                        static share => new Vector2(0.006f, 0.036f - share * 0.016f), Metal, Vector3.UnitZ, 6);
                break;
            case Hat.General:
                Dome(1.03f);
                NeckGuard();
                Plume(0.07f, 0.3f);
                foreach (var side in sides) Horn(side, new Vector3(0.03f, 1.755f, 0.11f), 0.9f, 0.17f, 0.016f, Trim);
                break;
            case Hat.Horns:
                Dome(1.04f);
                NeckGuard();
                foreach (var side in sides) Horn(side, new Vector3(0.09f, 1.76f, 0), 0.75f, 0.3f, 0.034f, HumanShape.Shade(look.Trim, 0.9f).WithAlpha(0.6f));
                break;
            case Hat.Crown: Crown(); break;
            case Hat.Band: Band(); break;
            case Hat.Scholar: Scholar(); break;
            case Hat.Straw: Straw(); break;
            case Hat.Turban: Turban(); break;
            case Hat.FurHat: FurHat(); break;
            case Hat.Pins: Pins(); break;
            case Hat.Flowers: Flowers(); break;
        }
    }

    /// <summary>A small one with five points that holds a knot of hair, and its pin.</summary>
    void Crown()
    {
        maker.Tube([new Ring(new Vector3(0, 1.826f, 0.005f), 0.064f, 0.062f, Trim), new Ring(new Vector3(0, 1.868f, 0), 0.058f, 0.056f, Trim)], 11, false,
            false);
        for (var i = 0; i < 7; i++)
        {
            var (sin, cos) = MathF.SinCos((i - 3) * 0.72f);
            var foot = new Vector3(sin * 0.058f, 1.862f, cos * 0.056f);
            maker.Tube([new Ring(foot, 0.022f, 0.012f, Trim),
                new Ring(foot + new Vector3(sin * 0.018f, i == 3 ? 0.085f : i % 2 == 1 ? 0.06f : 0.045f, cos * 0.014f), 0.002f, 0.002f, Trim)], 5);
        }
        maker.Ball(new Vector3(0, 1.85f, 0.062f), new Vector3(0.014f, 0.018f, 0.01f), jade, 7);
        maker.Strand([new(-0.125f, 1.855f, -0.01f), new(0, 1.85f, -0.01f), new(0.125f, 1.845f, -0.01f)], static _ => new Vector2(0.006f, 0.006f),
            Trim, Vector3.UnitZ, 5);
    }

    void Band()
    {
        maker.Paint = FigureSkin.Cloth;
        maker.Tube([new Ring(1.722f, 0.113f, 0.122f, look.Wrap), new Ring(1.75f, 0.116f, 0.125f, look.Wrap), new Ring(1.776f, 0.11f, 0.118f, look.Wrap)], 15,
            false, false);
        maker.Binding = static p => (HumanBones.Head, HumanBones.Hair, Maths.Clamp01((1.75f - p.Y) * 3));
        maker.Strand([new(-0.108f, 1.748f, -0.03f), new(-0.15f, 1.71f, -0.055f), new(-0.165f, 1.63f, -0.06f), new(-0.195f, 1.56f, -0.07f)],
            static share => new Vector2(0.022f, 0.005f), look.Wrap, Vector3.UnitX, 4);
        maker.Strand([new(-0.1f, 1.742f, -0.05f), new(-0.13f, 1.67f, -0.09f), new(-0.135f, 1.56f, -0.1f)], static _ => new Vector2(0.02f, 0.005f),
            look.Wrap, Vector3.UnitX, 4);
        maker.Bind(HumanBones.Head);
        maker.Paint = FigureSkin.Iron;
        maker.Ball(new Vector3(0, 1.75f, 0.122f), new Vector3(0.03f, 0.026f, 0.01f), Trim, 8);
    }

    void Scholar()
    {
        var cloth = Color.Lerp(Color.Parse("26223a"), look.Cloth, 0.12f).WithAlpha(0.8f);
        maker.Paint = FigureSkin.Cloth;
        maker.Tube([new Ring(1.735f, 0.117f, 0.126f, cloth), new Ring(1.8f, 0.115f, 0.122f, cloth), new Ring(1.832f, 0.1f, 0.105f, cloth)], 14, false);
        maker.Tube([new Ring(new Vector3(0, 1.82f, -0.02f), 0.08f, 0.07f, cloth, 0.5f), new Ring(new Vector3(0, 1.9f, -0.022f), 0.07f, 0.056f, cloth, 0.5f)],
            12, false);
        foreach (var side in sides)
            maker.Strand([new(side * 0.08f, 1.815f, -0.05f), new(side * 0.17f, 1.822f, -0.055f), new(side * 0.245f, 1.83f, -0.05f)],
                static share => new Vector2(0.014f + 0.01f * share, 0.005f), cloth, Vector3.UnitZ, 5);
        maker.Paint = FigureSkin.Iron;
        maker.Tube([new Ring(1.74f, 0.119f, 0.128f, Trim), new Ring(1.75f, 0.119f, 0.128f, Trim)], 14, false, false);
        maker.Ball(new Vector3(0, 1.792f, 0.124f), new Vector3(0.015f, 0.022f, 0.01f), jade, 7);
    }

    void Straw()
    {
        var straw = Color.Parse("dcb870");
        maker.Paint = FigureSkin.Hair;
        maker.Tube(
        [
            new Ring(1.765f, 0.1f, 0.11f, HumanShape.Shade(straw, 0.55f)), new Ring(1.735f, 0.235f, 0.235f, HumanShape.Shade(straw, 0.7f)),
            new Ring(1.742f, 0.238f, 0.238f, straw), new Ring(1.81f, 0.13f, 0.13f, straw), new Ring(1.87f, 0.055f, 0.055f, straw),
            new Ring(1.905f, 0.004f, 0.004f, HumanShape.Shade(straw, 0.8f)),
        ], 18, false, false);
        foreach (var side in sides)
            maker.Strand([new(side * 0.108f, 1.76f, 0.02f), new(side * 0.1f, 1.65f, 0.03f), new(side * 0.06f, 1.57f, 0.08f), new(0, 1.55f, 0.1f)],
                static _ => new Vector2(0.004f, 0.004f), Color.Parse("a83028"), Vector3.UnitZ, 4);
    }

    void Turban()
    {
        maker.Paint = FigureSkin.Cloth;
        var dark = HumanShape.Shade(look.Wrap, 0.82f);
        // Lengths of cloth wound around each other, each tilted another way.
        foreach (var (height, tilt, size, color) in ((float, float, float, Color)[])[(1.752f, 0.12f, 1, look.Wrap), (1.788f, -0.16f, 1.03f, dark),
            (1.822f, 0.1f, 0.9f, look.Wrap)])
        {
            var upright = maker.Place;
            maker.Place = Matrix4x4.CreateRotationZ(tilt, new Vector3(0, height, 0)) * upright;
            maker.Tube([new Ring(height - 0.03f, 0.105f * size, 0.115f * size, color), new Ring(height - 0.012f, 0.132f * size, 0.14f * size, color),
                new Ring(height + 0.016f, 0.132f * size, 0.14f * size, color), new Ring(height + 0.036f, 0.1f * size, 0.108f * size, color)], 14, false);
            maker.Place = upright;
        }
        maker.Ball(new Vector3(0, 1.84f, -0.005f), new Vector3(0.085f, 0.045f, 0.09f), dark, 10);
        maker.Binding = static p => (HumanBones.Head, HumanBones.Hair, Maths.Clamp01((1.75f - p.Y) * 3));
        maker.Strand([new(-0.1f, 1.77f, -0.04f), new(-0.14f, 1.7f, -0.05f), new(-0.135f, 1.6f, -0.06f), new(-0.15f, 1.49f, -0.05f)],
            static share => new Vector2(0.03f, 0.008f), look.Wrap, Vector3.UnitX, 5);
        maker.Bind(HumanBones.Head);
        maker.Paint = FigureSkin.Iron;
        maker.Ball(new Vector3(0, 1.79f, 0.14f), new Vector3(0.016f, 0.024f, 0.012f), HumanShape.Shade(look.Cloth, 1.3f).WithAlpha(0.2f), 7);
    }

    void FurHat()
    {
        maker.Paint = FigureSkin.Cloth;
        maker.Tube([new Ring(1.77f, 0.112f, 0.12f, look.Cloth), new Ring(1.84f, 0.092f, 0.097f, look.Cloth), new Ring(1.9f, 0.045f, 0.048f, look.Cloth),
            new Ring(1.925f, 0.01f, 0.01f, look.Cloth)], 12, false);
        maker.Paint = FigureSkin.Fur;
        maker.Tube([new Ring(1.72f, 0.116f, 0.124f, HumanShape.Shade(look.Fur, 0.8f)), new Ring(1.735f, 0.136f, 0.144f, look.Fur),
            new Ring(1.785f, 0.14f, 0.148f, look.Fur), new Ring(1.81f, 0.108f, 0.116f, HumanShape.Shade(look.Fur, 0.9f))], 15, false, false);
        maker.Paint = FigureSkin.Iron;
        foreach (var side in (ReadOnlySpan<float>)[-1, 0, 1])
            maker.Strand([new(side * 0.06f, 1.81f, 0.095f - 0.02f * MathF.Abs(side)), new(side * 0.045f, 1.86f, 0.075f - 0.01f * MathF.Abs(side)),
                new(0, 1.925f, 0.005f)], static _ => new Vector2(0.005f, 0.005f), Trim, Vector3.UnitZ, 4);
        maker.Ball(new Vector3(0, 1.937f, 0), new Vector3(0.018f, 0.018f, 0.018f), red.WithAlpha(0.3f), 7);
    }

    /// <summary>A crest of gold, and a long pin to each side with beads hanging from it.</summary>
    void Pins()
    {
        maker.Tube([new Ring(new Vector3(0, 1.822f, 0.04f), 0.05f, 0.02f, Trim), new Ring(new Vector3(0, 1.85f, 0.045f), 0.062f, 0.012f, Trim),
            new Ring(new Vector3(0, 1.885f, 0.04f), 0.012f, 0.004f, Trim)], 8);
        maker.Ball(new Vector3(0, 1.848f, 0.058f), new Vector3(0.013f, 0.016f, 0.008f), HumanShape.Shade(look.Cloth, 1.2f).WithAlpha(0.2f), 7);
        foreach (var side in sides)
        {
            maker.Strand([new(side * 0.04f, 1.835f, 0.025f), new(side * 0.1f, 1.845f, 0.022f), new(side * 0.155f, 1.855f, 0.02f)],
                static _ => new Vector2(0.006f, 0.006f), Trim, Vector3.UnitZ, 5);
            foreach (var (x, low) in ((float, float)[])[(0.15f, 1.745f), (0.13f, 1.775f)])
            {
                maker.Strand([new(side * x, 1.85f, 0.02f), new(side * x, low, 0.02f)], static _ => new Vector2(0.0025f, 0.0025f), Trim, Vector3.UnitZ, 3);
                maker.Ball(new Vector3(side * x, low, 0.02f), new Vector3(0.009f, 0.012f, 0.009f), HumanShape.Shade(look.Cloth, 1.3f).WithAlpha(0.2f), 6);
            }
        }
        maker.Paint = FigureSkin.Plain;
        maker.Ball(new Vector3(0, 1.733f, 0.1f), new Vector3(0.006f, 0.011f, 0.004f), Color.Parse("d83040"), 6);
    }

    void Flowers()
    {
        var leaf = Color.Lerp(Color.Parse("f07898"), HumanShape.Shade(look.Cloth, 1.5f), 0.25f);
        maker.Paint = FigureSkin.Plain;
        foreach (var (x, y, z, size) in ((float, float, float, float)[])[(0.094f, 1.78f, 0.05f, 0.034f), (0.066f, 1.822f, 0.045f, 0.024f),
            (0.108f, 1.74f, 0.03f, 0.021f), (-0.088f, 1.795f, 0.04f, 0.025f)])
        {
            var middle = new Vector3(x, y, z);
            for (var petal = 0; petal < 5; petal++)
            {
                var (sin, cos) = MathF.SinCos(petal * MathF.Tau / 5);
                maker.Ball(middle + new Vector3(sin * size * 0.55f * 0.7f, cos * size * 0.55f, -sin * MathF.Sign(x) * size * 0.4f),
                    new Vector3(size * 0.48f), leaf, 5);
            }
            maker.Ball(middle + new Vector3(MathF.Sign(x) * size * 0.3f, 0, size * 0.35f), new Vector3(size * 0.32f), Color.Parse("ffd860"), 5);
        }
    }

    void Dome(float size)
    {
        maker.Tube(
        [
            new Ring(new Vector3(0, 1.722f, -0.002f), 0.118f * size, 0.128f * size, Trim),
            new Ring(new Vector3(0, 1.752f, -0.002f), 0.116f * size, 0.126f * size, Trim),
            new Ring(new Vector3(0, 1.753f, -0.004f), 0.112f * size, 0.122f * size, Metal),
            new Ring(new Vector3(0, 1.8f, -0.006f), 0.104f * size, 0.113f * size, Metal),
            new Ring(new Vector3(0, 1.846f, -0.008f), 0.07f * size, 0.078f * size, Metal),
            new Ring(new Vector3(0, 1.872f, -0.008f), 0.025f, 0.027f, Trim),
            new Ring(new Vector3(0, 1.9f, -0.008f), 0.01f, 0.01f, Trim),
        ], 14, false);
        maker.Ball(new Vector3(0, 1.757f, 0.124f), new Vector3(0.018f, 0.024f, 0.01f), HumanShape.Shade(look.Cloth, 1.3f).WithAlpha(0.2f), 7);
    }

    void NeckGuard()
    {
        maker.Paint = FigureSkin.Plates;
        maker.Tube(
        [
            new Ring(new Vector3(0, 1.56f, -0.03f), 0.15f, 0.145f, Trim),
            new Ring(new Vector3(0, 1.58f, -0.026f), 0.145f, 0.14f, Metal),
            new Ring(new Vector3(0, 1.73f, -0.006f), 0.116f, 0.125f, Metal),
        ], 12, false, false, -0.3f, 0.3f);
        maker.Paint = FigureSkin.Iron;
    }

    void Plume(float wide, float tall)
    {
        maker.Paint = FigureSkin.Hair;
        maker.Binding = static p => (HumanBones.Head, HumanBones.Hair, Maths.Clamp01((-0.06f - p.Z) * 5));
        maker.Tube(
        [
            new Ring(new Vector3(0, 1.89f, -0.01f), 0.008f, 0.008f, HumanShape.Shade(red, 0.8f)),
            new Ring(new Vector3(0, 1.89f + tall * 0.35f, -0.015f), wide * 0.5f, wide * 0.6f, red),
            new Ring(new Vector3(0, 1.89f + tall * 0.5f, -0.05f - tall * 0.2f), wide * 0.55f, wide * 0.7f, red),
            new Ring(new Vector3(0, 1.89f + tall * 0.3f, -0.08f - tall * 0.6f), wide * 0.42f, wide * 0.5f, red),
            new Ring(new Vector3(0, 1.89f - tall * 0.3f, -0.09f - tall * 0.8f), 0.005f, 0.005f, HumanShape.Shade(red, 0.7f)),
        ], 8, false, false);
        maker.Bind(HumanBones.Head);
        maker.Paint = FigureSkin.Iron;
    }

    void Horn(int side, Vector3 root, float lean, float length, float thick, Color color)
    {
        Span<Ring> rings = stackalloc Ring[6];
        var at = root with { X = root.X * side };
        var turn = lean;
        for (var i = 0; i < 6; i++)
        {
            var slim = thick * (1 - i / 5.2f);
            rings[i] = new Ring(at, slim, slim, color);
            at += new Vector3(side * MathF.Sin(turn), MathF.Cos(turn), 0.1f * i / 5) * (length / 5);
            turn *= 0.62f;
        }
        maker.Tube(rings, 7);
    }
}
