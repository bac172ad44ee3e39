/*
 * Builds the meshes of buildings and street pieces out of blocks, tubes, balls and sheets. A
 * method that returns a Prop adds its shapes to the maker it is given, then wraps the mesh
 * together with a radius and, for larger things, the size of a solid body. Roof, Storey, Terrace,
 * Lamp and Lion are shared pieces that only add to the maker. The maker's Paint stays as it was
 * last set, and these pieces leave their own behind, so it must be set again before drawing with
 * another. Heights are measured from the ground at 0, and the front looks along positive Z.
 */
using System.Numerics;

namespace Bannerhall.Engine;

public static partial class PropShapes
{
    static readonly Color tiles = Color.Parse("4e6068"), plaster = Color.Parse("e6dac2"), wood = Color.Parse("7c3426"), gold = Color.Parse("d0a04c"),
        stone = Color.Parse("b0a898");

    /// <summary>A roof with swung-up corners: four sides that sag towards the eaves.</summary>
    static void Roof(MeshMaker m, Vector3 at, float width, float depth, float rise, Color color, float ridge = 0.4f)
    {
        m.Paint = FigureSkin.Tiles;
        for (var side = 0; side < 4; side++)
        {
            var isFront = side % 2 == 0;
            var (half, far) = isFront ? (width / 2, depth / 2) : (depth / 2, width / 2);
            var top = isFront ? width / 2 * ridge : 0.02f;
            var topFar = isFront ? 0.02f : width / 2 * ridge;
            var place = m.Place;
            // Turned about the roof's own middle first, then moved to its place, then put where
            // the caller's Place says. The old Place is restored after each side, or the turns
            // would add up.
            m.Place = Matrix4x4.CreateRotationY(side * MathF.PI / 2) * Matrix4x4.CreateTranslation(at) * place;
            m.Sheet(8, 5, (u, v) =>
            {
                var across = u * 2 - 1;
                // The fourth power keeps the lift near the corners: halfway to one it is only
                // 0.0625 of the full amount. It fades to nothing at the ridge, where v is 1.
                var corner = MathF.Pow(MathF.Abs(across), 4) * (1 - v) * (1 - v);
                var away = far + (topFar - far) * v;
                // The power of 1.5 makes the slope sag: halfway up it has reached 0.35 of the
                // rise, not half.
                return new Vector3(across * (half + (top - half) * v), rise * MathF.Pow(v, 1.5f) + corner * rise * 0.34f, away + corner * 0.12f);
            }, (_, v) => Shade(color, 0.72f + v * 0.4f));
            // The painted edge below the eaves.
            m.Paint = FigureSkin.Plain;
            // At v = 1 this strip repeats the curve that the tiles have at v = 0, so the two join
            // without a gap. A change to the corner's lift or reach has to be made in both.
            m.Sheet(8, 1, (u, v) =>
            {
                var across = u * 2 - 1;
                var corner = MathF.Pow(MathF.Abs(across), 4);
                return new Vector3(across * half, corner * rise * 0.34f - (1 - v) * 0.13f, far + corner * 0.12f - (1 - v) * 0.06f);
            }, static (_, _) => Shade(gold, 0.85f));
            m.Paint = FigureSkin.Tiles;
            m.Place = place;
        }
        m.Paint = FigureSkin.Plain;
        // As long as the ridge, but never shorter than 0.25, for roofs that end almost in a point:
        // the top of the pagoda would get only 0.17.
        var beam = MathF.Max(0.25f, width * ridge);
        m.Block(at + new Vector3(0, rise + 0.04f, 0), new Vector3(beam, 0.16f, 0.18f), Shade(color, 0.7f));
        foreach (var end in (ReadOnlySpan<float>)[1, -1])
            m.Ball(at + new Vector3(end * beam / 2, rise + 0.16f, 0), new Vector3(0.1f, 0.2f, 0.1f), Shade(color, 0.8f), 6);
    }

    /// <summary>
    /// The point at is the middle of the storey's foot. Pillars and rails stand only along the
    /// front and the back. There is one pillar more than columns, which must be at least 1 because
    /// it divides: 3 columns over a width of 4.6 put pillars at -2.3, -0.77, 0.77 and 2.3.
    /// </summary>
    static void Storey(MeshMaker m, Vector3 at, Vector3 size, Color pillars, int columns)
    {
        m.Paint = FigureSkin.Lattice;
        // The wall is drawn in by 0.15 on each side, a little more than a pillar's radius of 0.13,
        // so the pillars stand free in front of it.
        m.Block(at + new Vector3(0, size.Y / 2, 0), size with { X = size.X - 0.3f, Z = size.Z - 0.3f }, plaster);
        m.Paint = FigureSkin.Wood;
        for (var i = 0; i <= columns; i++)
            foreach (var side in (ReadOnlySpan<float>)[1, -1])
            {
                var x = (i / (float)columns - 0.5f) * size.X;
                m.Tube([new Ring(at + new Vector3(x, 0, side * size.Z / 2), 0.13f, 0.13f, Shade(pillars, 0.75f)),
                    new Ring(at + new Vector3(x, size.Y, side * size.Z / 2), 0.12f, 0.12f, pillars)], 8);
            }
        m.Block(at + new Vector3(0, size.Y - 0.1f, 0), new Vector3(size.X + 0.2f, 0.2f, size.Z + 0.2f), Shade(pillars, 0.9f));
        // A balustrade runs around the foot of every storey.
        m.Block(at + new Vector3(0, 0.3f, size.Z / 2 + 0.12f), new Vector3(size.X + 0.3f, 0.06f, 0.05f), pillars);
        m.Block(at + new Vector3(0, 0.3f, -size.Z / 2 - 0.12f), new Vector3(size.X + 0.3f, 0.06f, 0.05f), pillars);
    }

    static void Terrace(MeshMaker m, float width, float depth, float height)
    {
        m.Paint = FigureSkin.Stone;
        // Reaches from 1 below the ground up to height, so that no gap opens where the land falls
        // away.
        m.Block(new Vector3(0, height / 2 - 0.5f, 0), new Vector3(width, height + 1, depth), stone, 0.97f);
        // Five steps lead down from the front edge. The top of step i lies at height * (1 - 0.22 *
        // i): for a height of 1.5 that is 1.5, 1.17, 0.84, 0.51 and 0.18. Each is 0.4 deep but
        // only 0.34 farther out than the last, so they overlap.
        for (var i = 0; i < 5; i++)
            m.Block(new Vector3(0, height * (1 - (i + 0.5f) / 5) - 0.25f, depth / 2 + 0.2f + i * 0.34f),
                new Vector3(width * 0.32f, height * (1 - i / 5f) * 0.2f + 0.5f, 0.4f), Shade(stone, 1.08f - i * 0.03f));
    }

    static Prop Pagoda(MeshMaker m, Random r, Color color)
    {
        Terrace(m, 6.4f, 6.4f, 0.8f);
        var y = 0.8f;
        for (var i = 0; i < 6; i++)
        {
            var wide = 4.6f - i * 0.48f;
            var tall = 2.1f - i * 0.14f;
            Storey(m, new Vector3(0, y, 0), new Vector3(wide, tall, wide), color, 3);
            Roof(m, new Vector3(0, y + tall, 0), wide + 2, wide + 2, i == 5 ? 1.7f : 0.85f, tiles, i == 5 ? 0.04f : 0.55f);
            // The next storey starts 0.5 above these eaves while the roof rises 0.85, so its foot
            // is sunk into the roof and no gap shows.
            y += tall + 0.5f;
        }
        m.Paint = FigureSkin.Iron;
        // After the last storey y is 14.3, which is 0.5 above the top eaves at 13.8. That roof
        // ends at 15.5, so the spire, starting at 15.3, has its foot hidden inside.
        m.Tube([new Ring(y + 1, 0.12f, 0.12f, gold), new Ring(y + 1.5f, 0.24f, 0.24f, gold), new Ring(y + 1.7f, 0.06f, 0.06f, gold),
            new Ring(y + 2.1f, 0.16f, 0.16f, gold), new Ring(y + 3.2f, 0.01f, 0.01f, gold)], 8);
        return new Prop(m.ToMesh(), 3.4f, new Vector3(6.6f, 12, 6.6f));
    }

    static Prop Hall(MeshMaker m, Random r, Color color)
    {
        Terrace(m, 17, 9.5f, 1.5f);
        // Each height follows from the one below: the terrace ends at 1.5, this storey at 4.7,
        // where its roof begins, and the upper storey stands at 5.7 inside that roof and ends at
        // 7.6. All are set back by 0.4 to leave room before the door.
        Storey(m, new Vector3(0, 1.5f, -0.4f), new Vector3(13, 3.2f, 6), color, 8);
        Roof(m, new Vector3(0, 4.7f, -0.4f), 17, 9.6f, 1.6f, tiles, 0.72f);
        Storey(m, new Vector3(0, 5.7f, -0.4f), new Vector3(8.6f, 1.9f, 3.8f), color, 6);
        Roof(m, new Vector3(0, 7.6f, -0.4f), 12, 7, 2.5f, tiles, 0.55f);
        m.Paint = FigureSkin.Wood;
        // The wall's front face lies at z = 2.45, so the door at 2.56 and its studs at 2.64 each
        // stand out a little farther.
        m.Block(new Vector3(0, 2.75f, 2.56f), new Vector3(2.6f, 2.5f, 0.12f), Color.Parse("8e2a1c"));
        m.Paint = FigureSkin.Iron;
        // Three rows of four studs. The division i / 4 is one of whole numbers and gives the row,
        // so it must come before the multiplication.
        for (var i = 0; i < 12; i++) m.Ball(new Vector3((i % 4 - 1.5f) * 0.55f, 2.1f + i / 4 * 0.6f, 2.64f), new Vector3(0.07f, 0.07f, 0.05f), gold, 6);
        m.Paint = FigureSkin.Plain;
        m.Block(new Vector3(0, 4.42f, 2.9f), new Vector3(2.4f, 0.62f, 0.1f), Color.Parse("1e3a5c"));
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
        {
            Lamp(m, new Vector3(side * 3.6f, 3.7f, 3), 0.32f, Color.Parse("e0402a"));
            Lamp(m, new Vector3(side * 5.6f, 3.7f, 3), 0.32f, Color.Parse("e0402a"));
            // On the ground before the terrace, just outside the steps, which reach 2.72 to either
            // side.
            Lion(m, new Vector3(side * 3.6f, 0, 5.6f));
        }
        return new Prop(m.ToMesh(), 8, new Vector3(17.2f, 8, 9.8f));
    }

    /// <summary>
    /// The point at is the middle of the lamp's ball. The cord above and the tassel below both
    /// reach 1.7 times size from there, so whatever it hangs from belongs at that height.
    /// </summary>
    static void Lamp(MeshMaker m, Vector3 at, float size, Color color)
    {
        m.Paint = FigureSkin.Plain;
        m.Ball(at, new Vector3(size, size * 0.82f, size), Color.Lerp(color, Color.Parse("ffd070"), 0.25f), 10);
        m.Tube([new Ring(at + new Vector3(0, size * 0.7f, 0), size * 0.4f, size * 0.4f, gold),
            new Ring(at + new Vector3(0, size * 1.7f, 0), 0.015f, 0.015f, gold)], 6);
        m.Tube([new Ring(at - new Vector3(0, size * 1.7f, 0), 0.05f, 0.05f, Loose(color, 0.08f)),
            new Ring(at - new Vector3(0, size * 0.75f, 0), 0.03f, 0.03f, gold)], 6);
    }

    static void Lion(MeshMaker m, Vector3 at)
    {
        m.Paint = FigureSkin.Stone;
        m.Block(at + new Vector3(0, 0.35f, 0), new Vector3(0.9f, 0.7f, 1.2f), Shade(stone, 0.85f), 0.92f);
        m.Paint = FigureSkin.Iron;
        var color = Color.Parse("8a7440");
        // The body's lowest point, 0.63, lies below the top of the plinth at 0.7, so that it rests
        // on it without a gap.
        m.Ball(at + new Vector3(0, 1.05f, -0.15f), new Vector3(0.3f, 0.42f, 0.4f), color, 8);
        m.Ball(at + new Vector3(0, 1.55f, 0.18f), new Vector3(0.32f, 0.32f, 0.32f), Shade(color, 1.1f), 8);
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
            m.Tube([new Ring(at + new Vector3(side * 0.17f, 0.7f, 0.3f), 0.11f, 0.13f, color),
                new Ring(at + new Vector3(side * 0.17f, 1.2f, 0.2f), 0.1f, 0.1f, color)], 6);
    }

    /// <summary>
    /// The given colour goes to the roof, while the pillars are always of the same wood. Base,
    /// storey and roof are stacked at 0.4 and 2.7.
    /// </summary>
    static Prop House(MeshMaker m, Random r, Color color)
    {
        m.Paint = FigureSkin.Stone;
        m.Block(new Vector3(0, 0.1f, 0), new Vector3(6, 0.6f, 4.4f), stone);
        Storey(m, new Vector3(0, 0.4f, 0), new Vector3(5, 2.3f, 3.4f), wood, 4);
        Roof(m, new Vector3(0, 2.7f, 0), 6.8f, 5.2f, 1.7f, color, 0.75f);
        return new Prop(m.ToMesh(), 2.8f, new Vector3(6, 3, 4.4f));
    }

    static Prop Gate(MeshMaker m, Random r, Color color)
    {
        m.Paint = FigureSkin.Wood;
        foreach (var x in (ReadOnlySpan<float>)[-4.2f, -2, 2, 4.2f])
        {
            // The two inner posts are taller, because they carry the high middle roof at 5.3. The
            // side roofs sit lower, at 4.1.
            var tall = MathF.Abs(x) < 3 ? 5.4f : 4.2f;
            m.Tube([new Ring(new Vector3(x, -0.3f, 0), 0.26f, 0.26f, Shade(color, 0.7f)), new Ring(new Vector3(x, tall, 0), 0.22f, 0.22f, color)], 10);
            m.Paint = FigureSkin.Stone;
            m.Block(new Vector3(x, 0.25f, 0), new Vector3(0.8f, 0.9f, 1.1f), stone, 0.85f);
            // The next post is drawn with the paint that is set here, as are the beams after the
            // loop.
            m.Paint = FigureSkin.Wood;
        }
        m.Block(new Vector3(0, 4.7f, 0), new Vector3(4.6f, 0.42f, 0.3f), Shade(color, 0.9f));
        m.Block(new Vector3(0, 3.9f, 0), new Vector3(4.4f, 0.3f, 0.26f), Shade(color, 0.8f));
        foreach (var side in (ReadOnlySpan<float>)[1, -1]) m.Block(new Vector3(side * 3.1f, 3.7f, 0), new Vector3(2.4f, 0.34f, 0.26f), Shade(color, 0.85f));
        m.Paint = FigureSkin.Plain;
        m.Block(new Vector3(0, 4.3f, 0.05f), new Vector3(2.2f, 0.55f, 0.24f), Color.Parse("1e3a5c"));
        Roof(m, new Vector3(0, 5.3f, 0), 6, 1.9f, 0.8f, tiles, 0.8f);
        foreach (var side in (ReadOnlySpan<float>)[1, -1]) Roof(m, new Vector3(side * 3.4f, 4.1f, 0), 3, 1.6f, 0.6f, tiles, 0.75f);
        return new Prop(m.ToMesh());
    }

    static Prop Wall(MeshMaker m, Random r, Color color)
    {
        m.Paint = FigureSkin.Stone;
        m.Block(new Vector3(0, 1.6f, 0), new Vector3(8, 4.2f, 1.4f), color, 0.98f);
        // Seven battlements, 0.7 wide with gaps of 0.45, run along the front edge only. They start
        // at 3.65, slightly inside the wall, which ends at 3.7.
        for (var i = 0; i < 7; i++) m.Block(new Vector3(i * 1.15f - 3.45f, 4, 0.55f), new Vector3(0.7f, 0.7f, 0.3f), Shade(color, 1.05f));
        return new Prop(m.ToMesh(), 4, new Vector3(8, 4, 1.5f));
    }

    static Prop Tower(MeshMaker m, Random r, Color color)
    {
        m.Paint = FigureSkin.Stone;
        m.Block(new Vector3(0, 3, 0), new Vector3(5, 7, 5), color, 0.9f);
        Storey(m, new Vector3(0, 6.5f, 0), new Vector3(4, 2, 4), wood, 3);
        Roof(m, new Vector3(0, 8.5f, 0), 6, 6, 1.8f, tiles, 0.35f);
        return new Prop(m.ToMesh(), 2.6f, new Vector3(5, 7, 5));
    }

    static Prop Tent(MeshMaker m, Random r, Color cloth)
    {
        m.Paint = FigureSkin.Cloth;
        // The walls lean in up to 1.3, then the outline jumps out from 1.75 to 1.95 within 0.05 of
        // height, which makes the overhanging edge of the roof.
        m.Tube([new Ring(0, 1.9f, 1.9f, Shade(cloth, 0.7f), 0.2f), new Ring(1.3f, 1.75f, 1.75f, cloth, 0.2f),
            new Ring(1.35f, 1.95f, 1.95f, Color.Parse("9a3426"), 0.2f), new Ring(2.9f, 0.12f, 0.12f, Shade(cloth, 1.1f))], 12, false);
        m.Paint = FigureSkin.Plain;
        // The dark doorway is a sheet 0.03 in front of the wall at its foot, leaning back with the
        // cloth and narrowing from 1.1 to 0.44.
        m.Sheet(2, 2, static (u, v) => new Vector3((u - 0.5f) * 1.1f * (1 - v * 0.6f), v * 1.5f, 1.93f - v * 0.1f), static (_, _) => Color.Parse("2c2018"));
        return new Prop(m.ToMesh(), 2, new Vector3(3.6f, 2, 3.6f));
    }

    static Prop Flagpole(MeshMaker m, Random r, Color color)
    {
        m.Paint = FigureSkin.Wood;
        m.Tube([new Ring(-0.2f, 0.05f, 0.05f, color), new Ring(4.6f, 0.04f, 0.04f, color)], 7);
        m.Paint = FigureSkin.Iron;
        m.Tube([new Ring(4.55f, 0.07f, 0.07f, gold), new Ring(5, 0.005f, 0.005f, gold)], 6);
        return new Prop(m.ToMesh(), 0.15f);
    }

    static Prop Banner(MeshMaker m, Random r, Color cloth)
    {
        // Called for the pole that it adds to m; the Prop it returns is not needed.
        Flagpole(m, r, wood);
        m.Paint = FigureSkin.Cloth;
        // Below v = 0.1 the edge is pulled down by 0.25 in the middle and by nothing at the sides,
        // which gives the cloth its point.
        m.Sheet(6, 8,
            static (u, v) => new Vector3(0.05f + u * 1.05f, 2.2f + v * 2.2f - (v < 0.1f ? MathF.Abs(u - 0.5f) * -0.5f + 0.25f : 0), MathF.Sin(u * 5) * 0.05f),
            (u, v) => Loose(u is < 0.1f or > 0.9f || v > 0.92f ? gold : Shade(cloth, 0.8f + 0.25f * v), u * 0.3f));
        return new Prop(m.ToMesh(), 0.15f);
    }

    static Prop Lantern(MeshMaker m, Random r, Color color)
    {
        m.Paint = FigureSkin.Wood;
        m.Tube([new Ring(-0.2f, 0.06f, 0.06f, wood), new Ring(2.7f, 0.05f, 0.05f, wood)], 7);
        m.Block(new Vector3(0.3f, 2.6f, 0), new Vector3(0.8f, 0.06f, 0.06f), wood);
        Lamp(m, new Vector3(0.6f, 2.1f, 0), 0.24f, color);
        return new Prop(m.ToMesh(), 0.2f);
    }

    static Prop Pillar(MeshMaker m, Random r, Color color)
    {
        m.Paint = FigureSkin.Stone;
        m.Block(new Vector3(0, 0.2f, 0), new Vector3(1.1f, 0.6f, 1.1f), Shade(color, 0.9f));
        // Between 2 and 4.5 high, so that pillars from different draws differ.
        var tall = 2 + r.NextSingle() * 2.5f;
        m.Tube([new Ring(0.5f, 0.42f, 0.42f, Shade(color, 0.85f)), new Ring(tall, 0.36f, 0.36f, color),
            new Ring(tall + 0.3f, 0.3f, 0.4f, Shade(color, 1.1f))], 12);
        return new Prop(m.ToMesh(), 0.6f);
    }

    /// <summary>A market stall: fruit on a table under a striped awning.</summary>
    static Prop Stall(MeshMaker m, Random r, Color cloth)
    {
        m.Paint = FigureSkin.Wood;
        foreach (var x in (ReadOnlySpan<float>)[-1.3f, 1.3f])
        {
            m.Tube([new Ring(new Vector3(x, 0, 0.7f), 0.05f, 0.05f, wood), new Ring(new Vector3(x, 2, 0.7f), 0.045f, 0.045f, wood)], 6);
            m.Tube([new Ring(new Vector3(x, 0, -0.7f), 0.05f, 0.05f, wood), new Ring(new Vector3(x, 2.5f, -0.7f), 0.045f, 0.045f, wood)], 6);
        }
        m.Block(new Vector3(0, 0.45f, 0.45f), new Vector3(2.5f, 0.9f, 0.8f), Color.Parse("9a6a40"));
        m.Paint = FigureSkin.Cloth;
        // Each stripe is a sheet of its own, so that the two colours meet in a sharp line. All
        // eight together are 3 wide.
        for (var i = 0; i < 8; i++)
        {
            var from = i / 8f;
            m.Sheet(1, 4,
                (u, v) => new Vector3((from + u / 8 - 0.5f) * 3, 2.05f + v * 0.55f - MathF.Sin(v * MathF.PI) * 0.08f - (v == 0 ? 0.22f : 0), 1.15f - v * 1.95f),
                (_, v) => Loose(i % 2 == 0 ? Shade(cloth, 0.85f + v * 0.2f) : Color.Parse("f2e6cc"), 0.03f * (1 - v)));
        }
        m.Paint = FigureSkin.Plain;
        ReadOnlySpan<string> fruit = ["e8862c", "c83a2c", "8ab03c", "e8c84c"];
        for (var basket = 0; basket < 4; basket++)
        {
            // Just above the table top at 0.9.
            var at = new Vector3(basket * 0.6f - 0.9f, 0.92f, 0.5f);
            m.Tube([new Ring(at, 0.2f, 0.2f, Color.Parse("8a6238")), new Ring(at + new Vector3(0, 0.14f, 0), 0.26f, 0.26f, Color.Parse("b08850"))], 10);
            // Each fruit takes four numbers from r, three for its place and one for its shade, so
            // one draw more or less changes all fruit after it.
            for (var i = 0; i < 6; i++)
                m.Ball(at + new Vector3((r.NextSingle() - 0.5f) * 0.3f, 0.16f + r.NextSingle() * 0.06f, (r.NextSingle() - 0.5f) * 0.3f), new Vector3(0.08f),
                    Shade(Color.Parse(fruit[basket]), 0.85f + r.NextSingle() * 0.3f), 6);
        }
        return new Prop(m.ToMesh(), 1.4f, new Vector3(2.8f, 2, 1.8f));
    }

    /// <summary>A low round platform with rings of coloured stone.</summary>
    static Prop Dais(MeshMaker m, Random r, Color middle)
    {
        m.Paint = FigureSkin.Plain;
        (float Reach, float Top, Color Color)[] rings =
        [
            (5.3f, 0.1f, Shade(stone, 0.72f)), (5, 0.2f, Shade(stone, 0.84f)), (4.3f, 0.21f, Shade(middle, 0.62f)), (4.1f, 0.22f, gold),
            (2.2f, 0.24f, gold), (2.1f, 0.25f, Shade(middle, 0.66f)), (1.1f, 0.26f, gold), (1, 0.27f, Shade(stone, 0.84f)),
        ];
        foreach (var (reach, top, color) in rings)
            m.Tube([new Ring(-0.1f, reach, reach, Shade(color, 0.8f)), new Ring(top, reach, reach, color)], 48, closeBottom: false);
        m.Facing = Vector3.UnitY;
        // These heights fit between the discs: 0.215 lies over the disc at 0.2, and 0.235 over the
        // gold at 0.22, of which only a rim from 4 to 4.1 is left.
        Wedges(4.95f, 4.35f, 0.215f, 36);
        Wedges(4, 2.25f, 0.235f, 18);
        return new Prop(m.ToMesh());

        // Slabs of two tones around the middle.
        void Wedges(float outer, float inner, float top, int count)
        {
            for (var i = 0; i < count; i++)
            {
                var (from, tone) = (i * MathF.Tau / count, i % 2 == 0 ? 0.9f : 0.78f);
                m.Sheet(3, 1, (u, v) =>
                {
                    var (sin, cos) = MathF.SinCos(from + u * MathF.Tau / count);
                    return new Vector3(sin, 0, cos) * (outer + (inner - outer) * v) + new Vector3(0, top, 0);
                }, (_, _) => Shade(stone, tone));
            }
        }
    }
}
