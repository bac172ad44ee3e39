/*
 * Builds the things that stand on a ship's deck out of tubes, blocks and, for the sail, a sheet.
 * Each method sets Paint before the pieces that are to wear it, adds them to the maker it is
 * given, and ends with ToMesh and the numbers that say how the prop is walked round or over. The
 * methods don't call each other; Make reaches them through the makers table. Mast and Rail draw
 * nothing from the random source, so a seed changes only Hatch and Cargo.
 */
using System.Numerics;

namespace Bannerhall.Engine;

public static partial class PropShapes
{
    static readonly Color rope = Color.Parse("b8a078");

    /// <summary>A mast with a battened sail, high enough that people fight below it.</summary>
    static Prop Mast(MeshMaker m, Random r, Color sail)
    {
        const float foot = 6.4f, top = 15, half = 5.2f;
        const int battens = 6;
        var spar = Color.Parse("6a4a32");
        m.Paint = FigureSkin.Wood;
        m.Tube([new Ring(-0.2f, 0.36f, 0.36f, Shade(spar, 0.7f)), new Ring(8, 0.3f, 0.3f, spar), new Ring(17, 0.14f, 0.14f, spar)], 10);
        m.Paint = FigureSkin.Iron;
        foreach (var y in (ReadOnlySpan<float>)[0.7f, 2.4f])
            m.Tube([new Ring(y, 0.4f, 0.4f, Shade(gold, 0.5f)), new Ring(y + 0.14f, 0.4f, 0.4f, Shade(gold, 0.6f))], 10);
        m.Paint = FigureSkin.Cloth;
        // Eighteen rows over six battens put a row of points on each batten, where Belly is 0, and
        // two between, where it reaches 0.39. Keep the rows a multiple of the battens, or the
        // cloth no longer meets the spars.
        m.Sheet(12, 18, static (u, v) => new Vector3(Across(u, v), foot + v * (top - foot), 0.4f + Belly(u, v)),
            (u, v) => Loose(Shade(sail, 0.8f + 0.3f * MathF.Abs(MathF.Sin(v * battens * MathF.PI))), 0.02f));
        m.Paint = FigureSkin.Wood;
        for (var i = 0; i <= battens; i++)
        {
            var v = i / (float)battens;
            // Across(1, v) is half the sail's width, so 2.04 times it lets the spar stick out
            // slightly: 10.6 on a foot of 10.4.
            m.Block(new Vector3(0, foot + v * (top - foot), 0.46f), new Vector3(Across(1, v) * 2.04f, 0.13f, 0.13f), spar);
        }
        return new Prop(m.ToMesh(), 0.5f);

        static float Across(float u, float v) => (u * 2 - 1) * half * (1 - 0.35f * v * v);
        static float Belly(float u, float v) => 0.45f * MathF.Sin(u * MathF.PI) * MathF.Abs(MathF.Sin(v * battens * MathF.PI));
    }

    /// <summary>Twelve metres of a ship's side, as high as a man's chest.</summary>
    static Prop Rail(MeshMaker m, Random r, Color color)
    {
        const float length = 12, height = 1.1f;
        m.Paint = FigureSkin.Wood;
        for (var i = 0; i < 3; i++)
            m.Block(new Vector3(0, 0.16f + i * 0.32f, 0), new Vector3(length, 0.3f, 0.16f), Shade(color, 0.8f + i * 0.12f));
        m.Block(new Vector3(0, height, 0), new Vector3(length, 0.12f, 0.4f), Shade(color, 1.35f));
        for (var i = 0; i < 6; i++) m.Block(new Vector3(i * 2 - 5, height / 2, 0.14f), new Vector3(0.2f, height, 0.2f), Shade(color, 0.65f));
        return new Prop(m.ToMesh(), length / 2, new Vector3(length, height, 0.5f));
    }

    /// <summary>A cover of old planks over a hold, ten metres wide and as high as a knee, with a ramp before and behind. One walks over it.</summary>
    static Prop Hatch(MeshMaker m, Random r, Color color)
    {
        const float top = 0.55f, half = 5, ramp = 1.2f, plank = 0.5f;
        m.Paint = FigureSkin.Wood;
        m.Block(new Vector3(0, top / 2 - 0.05f, 0), new Vector3(half * 2, top, half * 2), Shade(color, 0.5f));
        // Starting half a plank inside the edge makes twenty planks fill the ten metres exactly.
        // Their uneven thickness puts their tops between 0.55 and 0.565.
        for (var x = plank / 2 - half; x < half; x += plank)
            m.Block(new Vector3(x, top - 0.04f, 0), new Vector3(plank - 0.04f, 0.08f + r.NextSingle() * 0.03f, half * 2), Worn());
        var (slope, length) = (MathF.Atan2(top, ramp), MathF.Sqrt(top * top + ramp * ramp));
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            m.Block(new Vector3(0, top, side * (half - 0.15f)), new Vector3(half * 2, 0.1f, 0.3f), Shade(color, 0.55f));
            // Turned first, then moved to the middle of the slope, 0.275 high and 0.6 beyond the
            // edge. The sign of side makes the outer end the low one both before and behind.
            m.Place = Matrix4x4.CreateRotationX(side * slope) * Matrix4x4.CreateTranslation(0, top / 2, side * (half + ramp / 2));
            for (var i = -1; i <= 1; i++) m.Block(new Vector3(0, 0, i * length / 3), new Vector3(half * 2, 0.08f, length / 3 - 0.04f), Worn());
            // Without this the edge block of the second pass would be slanted too.
            m.Place = Matrix4x4.Identity;
        }
        return new Prop(m.ToMesh(), IsFloor: true);

        Color Worn() => Shade(color, 0.8f + r.NextSingle() * 0.4f);
    }

    /// <summary>Chests, a barrel and a coil of rope.</summary>
    static Prop Cargo(MeshMaker m, Random r, Color color)
    {
        m.Paint = FigureSkin.Wood;
        m.Block(new Vector3(-0.5f, 0.35f, 0), new Vector3(0.9f, 0.7f, 0.8f), color);
        m.Block(new Vector3(-0.45f, 0.95f, 0.05f), new Vector3(0.7f, 0.5f, 0.6f), Shade(color, 0.8f + r.NextSingle() * 0.3f));
        m.Tube([new Ring(new Vector3(0.45f, 0, -0.1f), 0.3f, 0.3f, Shade(color, 0.7f)), new Ring(new Vector3(0.45f, 0.45f, -0.1f), 0.38f, 0.38f, color),
            new Ring(new Vector3(0.45f, 0.9f, -0.1f), 0.3f, 0.3f, Shade(color, 0.8f))], 12);
        m.Paint = FigureSkin.Cloth;
        // Each turn starts at the height where the last one ended and is 0.04 narrower, so the
        // coil tapers upwards.
        for (var i = 0; i < 3; i++)
            m.Tube([new Ring(new Vector3(0.3f, i * 0.09f, 0.7f), 0.3f - i * 0.04f, 0.3f - i * 0.04f, Shade(rope, 0.7f)),
                new Ring(new Vector3(0.3f, 0.09f + i * 0.09f, 0.7f), 0.28f - i * 0.04f, 0.28f - i * 0.04f, rope)], 14);
        return new Prop(m.ToMesh(), 0.8f);
    }
}
