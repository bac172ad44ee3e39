/*
 * Makes one square icon for each city level from 1 to 10, and offers the banner to other drawings.
 * All wraps City in a Picture for each level, and City paints from back to front: shadow and hill,
 * the far half of the wall, trees, halls, then the near half with its gate, or a row of trees
 * where there is no wall, and the banner last. The level alone decides roofs, walls, halls and
 * floors. Scatter comes from Noise keyed by level, so a level gives the same picture each time.
 */
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>Cities that stand on painted maps, from a hamlet to a capital. They are lit from the upper left, as everything drawn.</summary>
static class Landmarks
{
    /// <summary>
    /// More than 10 cities would need another roof: level 11 gives index (11 - 1) / 2 = 5, past the
    /// end of the five colours.
    /// </summary>
    const int Side = 256, Cities = 10;
    /// <summary>
    /// The hill spans 16 to 240 across and 128 to 208 down. The gradients of the hill and the wall
    /// repeat such numbers outright, so they have to be moved along with these.
    /// </summary>
    const float Middle = 128, Ground = 168, HalfWidth = 112, HalfDepth = 40;      // of the hill a city stands on

    static readonly SKColor sun = Tone.Hex(0xFFF0C0), lamp = Tone.Hex(0xFFC25A), grass = Tone.Hex(0x7E9A4C), stone = Tone.Hex(0xB4A084);

    /// <summary>What roofs are made of, by the city's level.</summary>
    static readonly SKColor[] roofs = [Tone.Hex(0xB48A4A), Tone.Hex(0x5A6E7C), Tone.Hex(0x4C6482), Tone.Hex(0x2E8074), Tone.Hex(0xD09A2C)];

    /// <summary>Halls from the back to the front: from which level on, place on the hill, half width, floors.</summary>
    static readonly (int From, float X, float Y, float Half, int Floors)[] halls =
    [
        (9, -.46f, -.62f, 15, 4), (9, .46f, -.62f, 15, 4), (5, -.24f, -.6f, 20, 2), (5, .26f, -.58f, 20, 2), (3, 0, -.34f, 34, 2),
        (4, -.58f, -.2f, 20, 1), (4, .6f, -.16f, 20, 1), (1, -.34f, .04f, 24, 1), (2, .36f, .1f, 23, 1), (1, .04f, .3f, 22, 1),
    ];

    /// <summary>
    /// The sequence is lazy, so each walk through it builds ten new Pictures.
    /// </summary>
    public static IEnumerable<Picture> All() =>
        Enumerable.Range(1, Cities).Select(static level => new Picture($"icon/city{level}", "Scenes", $"city {level}", Side, Side, Picture.NoBorder,
            brush => City(brush, level)));

    static void City(Brush brush, int level)
    {
        brush.Oval(Middle + 6, Ground + 14, HalfWidth + 6, HalfDepth + 4, Tone.Black.Fade(.5f), 6);
        using (var hill = Shape.Oval(Middle, Ground, HalfWidth, HalfDepth))
        {
            brush.Fill(hill, Ink.Linear(20, 130, 230, 210, grass.To(sun, .4f), grass, grass.Darker(.5f)));
            brush.Outline(hill, 2.4f, Tone.Line.Fade(.7f));
        }
        // Whole-number division gives two levels the same roof: 1 and 2 take the first, 9 and 10
        // the last. Walls begin at level 4.
        var (roof, isWalled) = (roofs[(level - 1) / 2], level > 3);
        var wall = Tone.Hex(0x9C4A34).To(Tone.Hex(0xB89468), level < 3 ? .8f : .1f);
        // The far half goes in before trees and halls so that they stand in front of it; the near
        // half follows them and hides their feet.
        if (isWalled) Rampart(brush, isFront: false, level);
        // Nine trees stand from x 36 to 220. Noise shifts height and size by tree and level, so
        // cities differ while a rebuild changes nothing.
        for (var i = 0; i < 9; i++) Tree(brush, Middle + (i - 4) * 23, Ground - 26 - 8 * Noise.At(i, level, 3), 9 + 3 * Noise.At(i, level, 5));
        // Where keeps the table's order, so halls lower on the hill cover those behind. Only the
        // hall with X exactly 0 gains floors: 2 at level 3, 3 at level 4 and 4 from level 8.
        foreach (var hall in halls.Where(hall => level >= hall.From))
        {
            // The keep rises with the city; in a hamlet there is room for each house.
            var floors = hall is { X: 0 } ? hall.Floors + level / 4 : hall.Floors;
            var half = level < 3 ? hall.Half * 1.55f : hall.Half;
            // Places are fractions of the hill's half axes: -.34, .04 becomes about 89.9, 169.6.
            var (x, y) = (Middle + hall.X * HalfWidth, Ground + hall.Y * HalfDepth);
            brush.Oval(x + 7, y + 1, half * 1.1f, 5, Tone.Black.Fade(.4f), 3);
            Buildings.Hall(brush, x, y, half, floors, half * .62f, roof, wall, .76f, sun, lamp);
        }
        // Without a wall, seven trees follow the curve of the hill's near edge, from y 192 at the
        // sides to 201 in the middle.
        if (isWalled) Rampart(brush, isFront: true, level);
        else
            for (var i = 0; i < 7; i++) Tree(brush, 40 + i * 30, Ground + 24 + 9 * MathF.Sin(i * MathF.PI / 6), 9);
        Banner(brush, Middle + (isWalled ? 34 : -62), isWalled ? Ground + 6 : Ground + 8, 46);
    }

    /// <summary>
    /// The point x, y is where trunk and crown meet, not the foot, which lies one size lower. The
    /// wider dark dot must come first to leave a thin rim round the crown.
    /// </summary>
    static void Tree(Brush brush, float x, float y, float size)
    {
        brush.Line(x, y, x, y + size, size * .24f, Tone.Hex(0x4A3020));
        brush.Dot(x, y - size * .3f, size * 1.08f, Tone.Line.Fade(.6f));
        brush.Dot(x, y - size * .3f, size, Ink.Round(x - size * .4f, y - size * .8f, size * 1.7f, Tone.Hex(0xC2CC70), Tone.Hex(0x5E8440), Tone.Hex(0x243E28)));
    }

    /// <summary>Half of the wall round the hill; the front one has the gate.</summary>
    static void Rampart(Brush brush, bool isFront, int level)
    {
        const int parts = 24;
        var tall = 15 + level;
        var side = isFront ? 1 : -1;
        // These points trace the foot of the wall, not its top: 25 of them from x 24 to 232 along
        // half an ellipse, bulging by 32 at the middle. The top is found by taking tall from y.
        var crown = Enumerable.Range(0, parts + 1).Select(i =>
        {
            var angle = MathF.PI * i / parts;
            return (X: Middle - MathF.Cos(angle) * (HalfWidth - 8), Y: Ground + side * MathF.Sin(angle) * (HalfDepth - 8));
        }).ToArray();
        var ink = Ink.Linear(16, 0, 240, 0, stone.To(sun, .5f), stone, stone.Darker(.5f));
        // Battlements stand on the even points and reach 2 below the wall's top, so the band drawn
        // next closes any gap.
        foreach (var (x, y) in crown.Where(static (_, i) => i % 2 == 0)) brush.Area(new SKRect(x - 3.4f, y - tall - 5, x + 3.4f, y - tall + 2), ink);
        // The top runs left to right and the foot comes back right to left; without the reversal
        // the outline would cross itself.
        using (var band = Shape.Polygon([.. crown.Select(at => (at.X, at.Y - tall)), .. crown.Reverse()]))
        {
            brush.Outline(band, 3, Tone.Line.Fade(.8f));
            brush.Fill(band, ink);
            using (brush.Within(band))
            {
                brush.Fill(band, Ink.Down(Ground - tall, Ground + HalfDepth, Tone.Black.Fade(0), Tone.Black.Fade(isFront ? .3f : .5f)));
                for (var i = 0; i < parts; i++)
                {
                    var ((x0, y0), (x1, y1)) = (crown[i], crown[i + 1]);
                    for (var row = 1; row < 4; row++)
                        brush.Line(x0, y0 - tall * row / 4, x1, y1 - tall * row / 4, .9f, Tone.Line.Fade(.4f));
                    // Even points get a joint in the lowest quarter and odd ones in the third, so
                    // the joints are staggered as in laid stone.
                    brush.Line(x0, y0 - tall * (i % 2 * .5f), x0, y0 - tall * (i % 2 * .5f + .25f), .9f, Tone.Line.Fade(.4f));
                }
            }
        }
        for (var i = 0; i < parts; i++) brush.Line(crown[i].X, crown[i].Y - tall, crown[i + 1].X, crown[i + 1].Y - tall, 1.6f, sun.Fade(.6f));
        if (isFront) Gate(brush, tall, level);
    }

    static void Gate(Brush brush, float tall, int level)
    {
        var (roof, wall) = (roofs[(level - 1) / 2], Tone.Hex(0x9C4A34));
        foreach (var x in new[] { Middle - HalfWidth + 12, Middle + HalfWidth - 12 }) Tower(x, Ground + 6, 12, 1);
        var foot = Ground + HalfDepth - 4;
        // The middle tower stands lowest on the hill and comes after the side towers; from level 7
        // it has two floors. The arch and lamps are painted onto it afterwards.
        Tower(Middle, foot, 27, level > 6 ? 2 : 1);
        using var arch = Shape.Svg(FormattableString.Invariant($"""
            M{Middle - 11} {foot} L{Middle - 11} {foot - 14} A11 11 0 0 1 {Middle + 11} {foot - 14}
            L{Middle + 11} {foot} Z
            """));
        brush.Fill(arch, Ink.Down(foot - 26, foot, Tone.Hex(0x1C0E0C), Tone.Hex(0x7A3C16)));
        brush.Outline(arch, 2.4f, Ink.Gilt(arch.Bounds));
        foreach (var aside in new[] { -19, 19 })
        {
            brush.Dot(Middle + aside, foot - 18, 8, lamp.Fade(.5f), 4);
            brush.Dot(Middle + aside, foot - 18, 3.2f, Ink.Round(Middle + aside - 1, foot - 19, 4, Tone.GoldLight, Tone.Hex(0xE84A24)));
        }

        void Tower(float x, float y, float half, int floors)
        {
            // The block rises 8 above the wall's top at the same foot, and its hall stands on that
            // edge, slightly wider than the block.
            var block = new SKRect(x - half, y - tall - 8, x + half, y);
            using (var edge = Shape.Box(block)) brush.Outline(edge, 3, Tone.Line.Fade(.8f));
            brush.Area(block, Ink.Linear(x - half, 0, x + half, 0, stone.To(sun, .55f), stone, stone.Darker(.45f)));
            for (var line = block.Top + 6; line < block.Bottom; line += 6) brush.Line(x - half, line, x + half, line, .9f, Tone.Line.Fade(.35f));
            Buildings.Hall(brush, x, block.Top, half * 1.06f, floors, half * .56f, roof, wall, .8f, sun, lamp);
        }
    }

    /// <summary>
    /// The cloth keeps its size of about 24 by 18 whatever tall is, so a pole much shorter than
    /// that would let it hang below the foot.
    /// </summary>
    public static void Banner(Brush brush, float x, float foot, float tall)
    {
        var top = foot - tall;
        brush.Line(x, foot, x, top - 4, 3.6f, Tone.Line);
        brush.Line(x, foot, x, top - 4, 1.8f, Tone.Hex(0xC8A070));
        using var cloth = Shape.Svg(FormattableString.Invariant($"""
            M{x} {top} C{x + 8} {top - 4} {x + 14} {top + 5} {x + 24} {top} L{x + 20} {top + 9} L{x + 24} {top + 18}
            C{x + 14} {top + 22} {x + 8} {top + 14} {x} {top + 18} Z
            """));
        brush.Outline(cloth, 3, Tone.Line);
        brush.Fill(cloth, Ink.Linear(x, 0, x + 24, 0, Tone.Hex(0xF06044), Tone.Hex(0xB82420), Tone.Hex(0xE04A34), Tone.Hex(0x8C1818)));
        brush.Dot(x, top - 5, 3, Tone.Gold);
    }
}
