using System.Numerics;

namespace Bannerhall.Engine;

// What a great hall is furnished with. It stands before a camera of its own, so nothing here is in anyone's way.
public static partial class PropShapes
{
    static readonly Rect whole = new(0, 0, 1, 1);

    /// <summary>The four countries' colours, and the silk that bears their sign.</summary>
    static readonly (Color Color, string Picture)[] silks =
    [
        (Color.Parse("4f7040"), "room/silk.shuoyuan"), (Color.Parse("6a5a9c"), "room/silk.xiuyun"),
        (Color.Parse("2f6a9c"), "room/silk.cangyu"), (Color.Parse("a83a28"), "room/silk.chiyuan"),
    ];

    /// <summary>A round stage of lacquer and gold; figures stand 0.4 metres high on it. Its first place is towards +z.</summary>
    static Prop Turntable(MeshMaker m, Random r, Color wood)
    {
        const float reach = 4.9f, top = 0.4f;
        m.Paint = whole;
        m.Facing = Vector3.UnitY;
        const int rings = 14, sides = 70;
        var start = m.Count;
        m.Sheet(sides, rings, (u, v) => Around(u, reach * v) with { Y = top }, static (_, _) => Color.White);
        m.Facing = null;
        m.PaintFlat(start, at => new Vector2(0.5f + at.X / reach / 2, 0.5f + at.Z / reach / 2));

        // The rim shows its side: a band of gold between two mouldings. Its spot of the picture is plain gold.
        m.Paint = new Rect(0.5f, 0.012f, 0.001f, 0.001f);
        m.Tube([new Ring(0, reach + 0.1f, reach + 0.1f, Shade(wood, 0.6f)), new Ring(0.07f, reach + 0.14f, reach + 0.14f, wood),
            new Ring(0.12f, reach + 0.02f, reach + 0.02f, Shade(wood, 0.5f)), new Ring(0.3f, reach + 0.02f, reach + 0.02f, Shade(wood, 0.9f)),
            new Ring(0.35f, reach + 0.1f, reach + 0.1f, Color.White), new Ring(top, reach, reach, Color.White)], sides, closeBottom: false, closeTop: false);
        for (var i = 0; i < 42; i++)
            m.Ball(Around(i / 42f, reach + 0.05f) with { Y = 0.21f }, new Vector3(0.07f, 0.06f, 0.07f), gold, 8);
        return new Prop(m.ToMesh(), Picture: "room/turntable");
    }

    static Vector3 Around(float turn, float reach)
    {
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
        return new Vector3(sin * reach, 0, cos * reach);
    }

    /// <summary>Three round steps of marble.</summary>
    static Prop Steps(MeshMaker m, Random r, Color marble)
    {
        m.Paint = FigureSkin.Plain;
        for (var i = 0; i < 3; i++)
        {
            var (reach, top) = (6.3f - i * 0.42f, 0.13f * (i + 1));
            m.Tube([new Ring(0, reach, reach, Shade(marble, 0.55f)), new Ring(top - 0.03f, reach, reach, Shade(marble, 0.8f)),
                new Ring(top - 0.03f, reach + 0.04f, reach + 0.04f, gold), new Ring(top, reach + 0.03f, reach + 0.03f, Shade(marble, 1.1f))], 72,
                closeBottom: false);
        }
        return new Prop(m.ToMesh());
    }

    /// <summary>A column with a dragon round it, on a foot of stone, with brackets that carry the beams.</summary>
    static Prop Column(MeshMaker m, Random r, Color color)
    {
        const float tall = 7;
        m.Paint = whole;
        Span<Ring> rings = stackalloc Ring[15];
        for (var i = 0; i < rings.Length; i++) rings[i] = new Ring(0.5f + i * (tall - 0.5f) / (rings.Length - 1), 0.44f, 0.44f, color);
        m.Tube(rings, 20, closeBottom: false, closeTop: false);
        // Mouldings take their gold from the dragon's back.
        m.Paint = new Rect(0.5f, 0.25f, 0.001f, 0.001f);
        foreach (var y in (ReadOnlySpan<float>)[0.5f, tall - 0.55f, tall - 0.05f])
            m.Tube([new Ring(y, 0.47f, 0.47f, Shade(gold, 0.7f)), new Ring(y + 0.06f, 0.52f, 0.52f, gold),
                new Ring(y + 0.12f, 0.47f, 0.47f, Shade(gold, 0.8f))], 20);
        m.Tube([new Ring(0, 0.85f, 0.85f, stone, 0.6f), new Ring(0.16f, 0.85f, 0.85f, stone, 0.6f), new Ring(0.2f, 0.66f, 0.66f, Shade(stone, 0.8f)),
            new Ring(0.36f, 0.72f, 0.72f, stone), new Ring(0.5f, 0.5f, 0.5f, Shade(stone, 0.9f))], 20);
        return new Prop(m.ToMesh(), Picture: "room/column");
    }

    /// <summary>Four metres of a painted beam, along x, with a row of brackets above it.</summary>
    static Prop Beam(MeshMaker m, Random r, Color color)
    {
        m.Paint = whole;
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
            m.Sheet(8, 2, (u, v) => new Vector3((0.5f - u) * 4 * side, v * 0.5f - 0.25f, side * 0.2f), (_, _) => color);
        m.Sheet(8, 1, static (u, v) => new Vector3((u - 0.5f) * 4, -0.25f, v * 0.4f - 0.2f), (_, _) => Shade(color, 0.6f));
        m.Paint = new Rect(0.06f, 0.05f, 0.001f, 0.001f);
        for (var i = 0; i < 4; i++)
            for (var tier = 0; tier < 3; tier++)
                m.Block(new Vector3(i - 1.5f, 0.34f + tier * 0.2f, 0.05f), new Vector3(0.24f + tier * 0.24f, 0.12f, 0.5f + tier * 0.2f),
                    Shade(color, 0.95f - tier * 0.2f));
        return new Prop(m.ToMesh(), Picture: "room/beam");
    }

    /// <summary>A piece of wall, 3.4 metres wide and 7 high, its face towards +z.</summary>
    static Prop Panel(MeshMaker m, Random r, Color color)
    {
        m.Paint = whole;
        m.Sheet(6, 12, static (u, v) => new Vector3((0.5f - u) * 3.4f, v * 7, 0), (_, _) => color);
        return new Prop(m.ToMesh(), Picture: "room/wall");
    }

    /// <summary>A window as large as a panel, with light behind it.</summary>
    static Prop Lattice(MeshMaker m, Random r, Color color)
    {
        m.Paint = whole;
        m.Sheet(4, 8, static (u, v) => new Vector3((0.5f - u) * 3.4f, v * 7, 0), (_, v) => Shade(color, 0.5f + 0.5f * MathF.Sin(v * 2.6f + 0.3f)));
        return new Prop(m.ToMesh(), Picture: "room/window", Shines: 0.55f);
    }

    /// <summary>A disc of beaten gold, 3 metres to each side of its middle, its face towards +z.</summary>
    static Prop SunDisc(MeshMaker m, Random r, Color rim)
    {
        const float reach = 3;
        m.Paint = whole;
        var start = m.Count;
        // Slightly domed, so that light runs over it.
        m.Sheet(64, 10, static (u, v) =>
        {
            var (sin, cos) = MathF.SinCos(u * MathF.Tau);
            return new Vector3(sin * reach * v, cos * reach * v, 0.4f * (1 - v * v));
        }, static (_, _) => Color.White);
        m.PaintFlat(start, static at => new Vector2(0.5f - at.X / reach / 2, 0.5f - at.Y / reach / 2));
        return new Prop(m.ToMesh(), Picture: "room/sun", Shines: 0.28f);
    }

    static Prop Plaque(MeshMaker m, Random r, Color frame)
    {
        m.Paint = whole;
        m.Sheet(4, 2, static (u, v) => new Vector3((0.5f - u) * 3.3f, v * 1.1f, 0.12f - v * 0.02f), static (_, _) => Color.White);
        return new Prop(m.ToMesh(), Picture: "room/plaque", Shines: 0.3f);
    }

    /// <summary>Three metres wide, ten long, along z.</summary>
    static Prop Carpet(MeshMaker m, Random r, Color color)
    {
        m.Facing = Vector3.UnitY;
        m.Paint = new Rect(0, 0, 1, 2);
        m.Sheet(4, 20, static (u, v) => new Vector3((u - 0.5f) * 3, 0.015f, v * -10), (_, _) => color);
        return new Prop(m.ToMesh(), Picture: "room/carpet");
    }

    /// <summary>A long banner that hangs from its upper end and moves a little.</summary>
    static Prop Silk(MeshMaker m, Random r, Color color)
    {
        m.Paint = whole;
        m.Sheet(8, 14, static (u, v) => new Vector3((0.5f - u) * 1.15f, (v - 1) * 4.6f - (v == 0 ? 0.3f * (0.5f - MathF.Abs(u - 0.5f)) : 0),
            MathF.Sin(u * 9 + v * 2) * 0.05f), static (u, v) => Shade(Color.White, 0.9f + 0.1f * MathF.Sin(u * 9 + v * 2)));
        var picture = silks.MinBy(silk => MathF.Abs(silk.Color.R - color.R) + MathF.Abs(silk.Color.G - color.G) + MathF.Abs(silk.Color.B - color.B)).Picture;
        return new Prop(m.ToMesh(), Picture: picture, Shines: 0.1f);
    }

    /// <summary>A lantern of six sides with tassels; it hangs from its upper end.</summary>
    static Prop PalaceLamp(MeshMaker m, Random r, Color light)
    {
        m.Paint = FigureSkin.Plain;
        var frame = Color.Parse("5a1410");
        m.Tube([new Ring(-1.2f, 0.012f, 0.012f, frame), new Ring(0, 0.012f, 0.012f, frame)], 5);
        m.Tube([new Ring(-1.36f, 0.4f, 0.4f, Shade(gold, 0.7f)), new Ring(-1.3f, 0.42f, 0.42f, gold), new Ring(-1.16f, 0.1f, 0.1f, frame)], 6);
        m.Tube([new Ring(-1.98f, 0.2f, 0.2f, Shade(light, 0.95f)), new Ring(-1.66f, 0.31f, 0.31f, Color.Lerp(light, Color.White, 0.55f)),
            new Ring(-1.36f, 0.27f, 0.27f, light)], 6);
        m.Tube([new Ring(-2.06f, 0.15f, 0.15f, gold), new Ring(-1.96f, 0.24f, 0.24f, Shade(gold, 0.8f))], 6);
        for (var i = 0; i < 6; i++)
        {
            var at = Around(i / 6f, 0.4f);
            m.Tube([new Ring(at with { Y = -1.85f }, 0.022f, 0.022f, Color.Parse("c02818")), new Ring(at with { Y = -1.36f }, 0.012f, 0.012f, gold)], 5);
        }
        m.Tube([new Ring(-2.6f, 0.07f, 0.07f, Color.Parse("c02818")), new Ring(-2.06f, 0.03f, 0.03f, gold)], 7);
        return new Prop(m.ToMesh(), Shines: 0.85f);
    }

    /// <summary>A bronze vessel on three legs, for incense.</summary>
    static Prop Censer(MeshMaker m, Random r, Color bronze)
    {
        m.Paint = FigureSkin.Iron;
        m.Block(new Vector3(0, 0.2f, 0), new Vector3(1.3f, 0.4f, 1.3f), Shade(stone, 0.7f), 0.9f);
        for (var i = 0; i < 3; i++)
        {
            var at = Around(i / 3f + 0.5f, 0.36f);
            m.Tube([new Ring(at with { Y = 0.4f }, 0.07f, 0.07f, Shade(bronze, 0.7f)), new Ring((at * 0.9f) with { Y = 0.9f }, 0.13f, 0.13f, bronze)], 8);
        }
        m.Tube([new Ring(0.8f, 0.2f, 0.2f, Shade(bronze, 0.6f)), new Ring(0.95f, 0.5f, 0.5f, bronze), new Ring(1.3f, 0.56f, 0.56f, Shade(bronze, 1.2f)),
            new Ring(1.45f, 0.46f, 0.46f, Shade(bronze, 0.8f)), new Ring(1.52f, 0.56f, 0.56f, gold), new Ring(1.58f, 0.54f, 0.54f, gold),
            new Ring(1.54f, 0.45f, 0.45f, Shade(bronze, 0.4f))], 22);
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
            m.Strand([new Vector3(side * 0.5f, 1.4f, 0), new Vector3(side * 0.78f, 1.5f, 0), new Vector3(side * 0.74f, 1.9f, 0),
                new Vector3(side * 0.52f, 1.86f, 0)],
                static _ => new Vector2(0.05f), gold, Vector3.UnitZ);
        return new Prop(m.ToMesh());
    }

    /// <summary>The joints of a floor so polished that one sees the hall in it: slabs of a metre and a half.</summary>
    static Prop Joints(MeshMaker m, Random r, Color color)
    {
        const float slab = 1.5f, half = 15, wide = 0.012f;
        m.Paint = FigureSkin.Plain;
        m.Facing = Vector3.UnitY;
        for (var at = -half; at <= half; at += slab)
        {
            var line = at;
            m.Sheet(20, 1, (u, v) => new Vector3((u * 2 - 1) * half, 0, line + (v - 0.5f) * wide * 2), (_, _) => color);
            m.Sheet(1, 20, (u, v) => new Vector3(line + (u - 0.5f) * wide * 2, 0, (v * 2 - 1) * half), (_, _) => color);
        }
        return new Prop(m.ToMesh());
    }
}
