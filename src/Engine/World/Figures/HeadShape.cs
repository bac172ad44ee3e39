using System.Numerics;
using static Bannerhall.Engine.HumanBones;

namespace Bannerhall.Engine;

/// <summary>Builds the head of a drawn person. It is a little larger than life, so that it reads from afar.</summary>
sealed class HeadShape(HumanLook look, MeshMaker maker)
{
    const float Size = 1.22f;

    public void Make()
    {
        maker.Paint = FigureSkin.Plain;
        maker.BindJoint(Head, Neck, 1.58f, 0.03f);
        maker.Tube([new Ring(1.48f, 0.062f, 0.062f, HumanShape.Shade(look.Skin, 0.75f)), new Ring(1.62f, 0.056f, 0.06f, HumanShape.Shade(look.Skin, 0.8f))], 10, false, false);
        maker.Bind(Head);
        var neck = At(Head);
        maker.Place = Matrix4x4.CreateTranslation(-neck) * Matrix4x4.CreateScale(Size) * Matrix4x4.CreateTranslation(neck);
        Skull();
        if (look.Helmet is Helmet.None or Helmet.Crown or Helmet.Scarf) Hair();
        else HairBelowHelmet();
        if (look.HasBeard) Beard();
        Headgear();
        maker.Place = Matrix4x4.Identity;
    }

    Color Metal => look.Metal.WithAlpha(0.4f);
    Color Trim => look.Trim.WithAlpha(0.4f);

    void Skull()
    {
        var skin = look.Skin;
        var jaw = look.IsWoman ? 0.86f : 1;
        maker.Paint = FigureSkin.Face;
        maker.Tube(
        [
            new Ring(new Vector3(0, 1.565f, 0.045f), 0.012f, 0.012f, HumanShape.Shade(skin, 0.85f)),
            new Ring(new Vector3(0, 1.575f, 0.04f), 0.042f * jaw, 0.05f, skin),
            new Ring(new Vector3(0, 1.605f, 0.026f), 0.07f * jaw, 0.078f, skin),
            new Ring(new Vector3(0, 1.645f, 0.014f), 0.083f, 0.094f, skin),
            new Ring(new Vector3(0, 1.69f, 0.006f), 0.09f, 0.1f, skin),
            new Ring(new Vector3(0, 1.735f, 0), 0.09f, 0.1f, skin),
            new Ring(new Vector3(0, 1.775f, -0.004f), 0.078f, 0.088f, skin),
            new Ring(new Vector3(0, 1.805f, -0.006f), 0.05f, 0.056f, skin),
            new Ring(new Vector3(0, 1.815f, -0.006f), 0.003f, 0.003f, skin),
        ], 13, false, false);
        maker.Paint = FigureSkin.Plain;
        maker.Tube(
        [
            new Ring(new Vector3(0, 1.64f, 0.102f), 0.015f, 0.013f, skin),
            new Ring(new Vector3(0, 1.65f, 0.105f), 0.011f, 0.013f, skin),
            new Ring(new Vector3(0, 1.685f, 0.1f), 0.008f, 0.01f, skin),
        ], 6, true, false);
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
            maker.Ball(new Vector3(side * 0.09f, 1.665f, 0), new Vector3(0.012f, 0.028f, 0.018f), HumanShape.Shade(skin, 0.92f), 6);
    }

    void Hair()
    {
        if (look.Haircut == Haircut.None) return;
        maker.Paint = FigureSkin.Hair;
        var hair = look.Hair.WithAlpha(0.7f);
        // From ear to ear behind, and a cap on top that leaves the brow free.
        maker.Tube(
        [
            new Ring(new Vector3(0, 1.6f, -0.01f), 0.08f, 0.088f, hair),
            new Ring(new Vector3(0, 1.66f, -0.008f), 0.098f, 0.108f, hair),
            new Ring(new Vector3(0, 1.74f, -0.008f), 0.102f, 0.112f, hair),
        ], 14, false, false, -0.29f, 0.29f);
        // The hairline climbs from the ears to the brow.
        var upright = maker.Place;
        maker.Place = Matrix4x4.CreateRotationX(-0.34f, new Vector3(0, 1.73f, 0)) * upright;
        maker.Tube(
        [
            new Ring(new Vector3(0, 1.725f, -0.002f), 0.101f, 0.11f, hair),
            new Ring(new Vector3(0, 1.78f, -0.004f), 0.097f, 0.107f, hair),
            new Ring(new Vector3(0, 1.822f, -0.004f), 0.07f, 0.078f, hair),
            new Ring(new Vector3(0, 1.84f, -0.004f), 0.004f, 0.004f, hair),
        ], 13, false, false);
        maker.Place = upright;
        switch (look.Haircut)
        {
            case Haircut.Bun:
                maker.Ball(new Vector3(0, 1.855f, -0.03f), new Vector3(0.042f, 0.04f, 0.042f), hair, 10);
                maker.Paint = FigureSkin.Iron;
                maker.Tube([new Ring(new Vector3(0, 1.828f, -0.03f), 0.034f, 0.034f, Trim), new Ring(new Vector3(0, 1.845f, -0.03f), 0.036f, 0.036f, Trim)], 10, false, false);
                break;
            case Haircut.Long:
                HangingHair(1.22f, 0.1f, 0.035f);
                Fringe(hair);
                break;
            case Haircut.Tail:
                maker.Paint = FigureSkin.Iron;
                maker.Ball(new Vector3(0, 1.81f, -0.085f), new Vector3(0.03f, 0.03f, 0.03f), Trim, 8);
                maker.Paint = FigureSkin.Hair;
                HangingHair(1.18f, 0.05f, 0.045f);
                Fringe(hair);
                break;
            default:
                Fringe(hair);
                break;
        }
    }

    // Two locks parted off the middle; the brows stay free.
    void Fringe(Color hair)
    {
        foreach (var (from, to, low) in (ReadOnlySpan<(float, float, float)>)[(0.54f, 0.74f, 1.742f), (0.28f, 0.52f, 1.75f), (0.7f, 0.8f, 1.66f), (0.2f, 0.3f, 1.66f)])
            maker.Tube(
            [
                new Ring(new Vector3(0, low, -0.004f), 0.097f, 0.107f, hair),
                new Ring(new Vector3(0, 1.765f, -0.006f), 0.102f, 0.113f, hair),
                new Ring(new Vector3(0, 1.8f, -0.008f), 0.088f, 0.098f, hair),
            ], 5, false, false, from, to);
    }

    void HangingHair(float low, float wide, float thick)
    {
        var hair = look.Hair.WithAlpha(0.7f);
        maker.Binding = p => (HumanBones.Head, HumanBones.Hair, Maths.Clamp01((1.75f - p.Y) * 2.5f));
        maker.Tube(
        [
            new Ring(new Vector3(0, low, -0.15f), wide * 0.35f, thick * 0.4f, hair),
            new Ring(new Vector3(0, low + 0.12f, -0.155f), wide * 0.85f, thick * 0.9f, hair),
            new Ring(new Vector3(0, 1.5f, -0.14f), wide, thick, hair),
            new Ring(new Vector3(0, 1.7f, -0.11f), wide * 0.95f, thick, hair),
            new Ring(new Vector3(0, 1.8f, -0.07f), wide * 0.6f, thick, hair),
        ], 10);
        maker.Bind(HumanBones.Head);
    }

    void HairBelowHelmet()
    {
        maker.Paint = FigureSkin.Hair;
        maker.Tube([new Ring(new Vector3(0, 1.6f, -0.012f), 0.076f, 0.088f, look.Hair), new Ring(new Vector3(0, 1.72f, -0.008f), 0.094f, 0.104f, look.Hair)], 12, false, false, -0.27f, 0.27f);
    }

    void Beard()
    {
        maker.Paint = FigureSkin.Hair;
        maker.Tube(
        [
            new Ring(new Vector3(0, 1.45f, 0.085f), 0.004f, 0.004f, look.Hair),
            new Ring(new Vector3(0, 1.53f, 0.085f), 0.026f, 0.018f, look.Hair),
            new Ring(new Vector3(0, 1.575f, 0.07f), 0.036f, 0.03f, look.Hair),
            new Ring(new Vector3(0, 1.598f, 0.056f), 0.04f, 0.04f, look.Hair),
        ], 10, false, false);
        // Whiskers on both sides of the mouth.
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
            maker.Tube(
            [
                new Ring(new Vector3(side * 0.042f, 1.55f, 0.092f), 0.002f, 0.002f, look.Hair),
                new Ring(new Vector3(side * 0.036f, 1.6f, 0.1f), 0.007f, 0.006f, look.Hair),
                new Ring(new Vector3(side * 0.012f, 1.63f, 0.108f), 0.009f, 0.006f, look.Hair),
            ], 6, true, true);
    }

    void Headgear()
    {
        maker.Paint = FigureSkin.Iron;
        switch (look.Helmet)
        {
            case Helmet.Cap:
                Dome(Metal, 1);
                Plume(0.05f, 0.16f);
                break;
            case Helmet.General:
                Dome(Metal, 1.03f);
                NeckGuard();
                Plume(0.07f, 0.3f);
                // Wings of gilded metal over the brow.
                foreach (var side in (ReadOnlySpan<int>)[1, -1]) Horn(side, new Vector3(0.03f, 1.755f, 0.11f), 0.9f, 0.17f, 0.016f, Trim);
                maker.Ball(new Vector3(0, 1.755f, 0.116f), new Vector3(0.024f, 0.03f, 0.014f), look.Cape.WithAlpha(0.2f), 8);
                break;
            case Helmet.Horns:
                Dome(Metal, 1.04f);
                NeckGuard();
                foreach (var side in (ReadOnlySpan<int>)[1, -1]) Horn(side, new Vector3(0.09f, 1.76f, 0), 0.75f, 0.3f, 0.034f, HumanShape.Shade(look.Trim, 0.9f).WithAlpha(0.6f));
                break;
            case Helmet.Crown:
                maker.Tube([new Ring(1.75f, 0.106f, 0.118f, Trim), new Ring(1.79f, 0.1f, 0.112f, Trim)], 13, false, false);
                for (var i = 0; i < 5; i++) Horn(1, new Vector3((i - 2) * 0.035f, 1.78f, 0.104f - MathF.Abs(i - 2) * 0.012f), 0.05f * (i - 2), 0.09f - MathF.Abs(i - 2) * 0.015f, 0.012f, Trim);
                maker.Ball(new Vector3(0, 1.775f, 0.116f), new Vector3(0.014f, 0.018f, 0.01f), Color.Parse("3fd0a0").WithAlpha(0.2f), 8);
                break;
            case Helmet.Scarf:
                maker.Paint = FigureSkin.Cloth;
                maker.Tube([new Ring(1.73f, 0.108f, 0.119f, look.Cloth), new Ring(1.772f, 0.105f, 0.116f, look.Cloth)], 13, false, false);
                break;
        }
    }

    void Dome(Color metal, float size)
    {
        maker.Tube(
        [
            new Ring(new Vector3(0, 1.715f, -0.004f), 0.112f * size, 0.122f * size, Trim),
            new Ring(new Vector3(0, 1.74f, -0.004f), 0.11f * size, 0.12f * size, Trim),
            new Ring(new Vector3(0, 1.741f, -0.004f), 0.106f * size, 0.117f * size, metal),
            new Ring(new Vector3(0, 1.79f, -0.006f), 0.098f * size, 0.108f * size, metal),
            new Ring(new Vector3(0, 1.835f, -0.008f), 0.066f * size, 0.074f * size, metal),
            new Ring(new Vector3(0, 1.86f, -0.008f), 0.025f, 0.027f, Trim),
            new Ring(new Vector3(0, 1.885f, -0.008f), 0.012f, 0.012f, Trim),
        ], 13, false);
    }

    void NeckGuard()
    {
        maker.Paint = FigureSkin.Plates;
        maker.Tube(
        [
            new Ring(new Vector3(0, 1.56f, -0.03f), 0.15f, 0.145f, Trim),
            new Ring(new Vector3(0, 1.58f, -0.026f), 0.145f, 0.14f, Metal),
            new Ring(new Vector3(0, 1.725f, -0.006f), 0.112f, 0.121f, Metal),
        ], 12, false, false, -0.3f, 0.3f);
        maker.Paint = FigureSkin.Iron;
    }

    void Plume(float wide, float tall)
    {
        maker.Paint = FigureSkin.Hair;
        maker.Binding = p => (HumanBones.Head, HumanBones.Hair, Maths.Clamp01((-0.06f - p.Z) * 5));
        var color = look.Cape;
        maker.Tube(
        [
            new Ring(new Vector3(0, 1.87f, -0.01f), 0.008f, 0.008f, HumanShape.Shade(color, 0.8f)),
            new Ring(new Vector3(0, 1.87f + tall * 0.35f, -0.015f), wide * 0.5f, wide * 0.6f, color),
            new Ring(new Vector3(0, 1.87f + tall * 0.5f, -0.05f - tall * 0.2f), wide * 0.55f, wide * 0.7f, color),
            new Ring(new Vector3(0, 1.87f + tall * 0.3f, -0.08f - tall * 0.6f), wide * 0.42f, wide * 0.5f, color),
            new Ring(new Vector3(0, 1.87f - tall * 0.3f, -0.09f - tall * 0.8f), 0.005f, 0.005f, HumanShape.Shade(color, 0.7f)),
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
