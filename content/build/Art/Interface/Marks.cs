/*
 * Draws the small signs of the interface: dots, stars, stones, locks, arrows, medals and seals.
 * Most follow one order: a wide dark outline or a shadow, the body over it, then lights and
 * details, so swapping steps would bury the finer ones. Some signs measure themselves by the area,
 * while Moon, Lock, Cross, Trend, Rank and Vip use fixed coordinates counted from 0, 0 and keep
 * their size whatever the area is. Closed reuses Lock, and Done finishes with Wear, which removes
 * colour already laid down.
 */
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>Small signs that say one thing.</summary>
static class Marks
{
    public static void Dot(Brush brush, SKRect area)
    {
        // The body sits one unit above the middle to leave room for the shadow, which falls two
        // units lower.
        var (x, y) = (area.MidX, area.MidY - 1);
        brush.Dot(x, y + 2, 13, Tone.Black.Fade(.5f), 2);
        brush.Dot(x, y, 13, Ink.Round(x - 3, y - 5, 18, Tone.Hex(0xFFB090), Tone.Hex(0xF42A1C), Tone.Hex(0x9A0810)));
        // With a stroke of 2.4 the ring covers 11.4 to 13.8 and so hides the body's edge at 13.
        using var ring = Shape.Circle(x, y, 12.6f);
        brush.Outline(ring, 2.4f, Tone.Hex(0xFFF4E0));
    }

    public static readonly Dye StarGold = new(Tone.Hex(0xFFF9B4), Tone.Hex(0xFFC62E), Tone.Hex(0xE87A0C));

    /// <param name="dye">Null for a star that has not been won.</param>
    public static void Star(Brush brush, SKRect area, Dye? dye)
    {
        var (x, y, radius) = (area.MidX, area.MidY + 1, area.Width * .44f);
        // The waist of .48 comes back in the facets below; change both together, or the shading
        // leaves the star's inner corners.
        using var star = Shape.Star(x, y, radius, waist: .48f);
        // A star not won ends here, flat and dark. What follows can count on tones being set.
        if (dye is not { } tones)
        {
            brush.Inked(star, Ink.Down(area.Top, area.Bottom, Tone.Hex(0x3E3032), Tone.Hex(0x5E4C48)), 2.4f);
            return;
        }
        // Half of the stroke lies under the filling that comes next, so 3 of its 6 units show
        // outside the star.
        brush.Outline(star, 6, tones.Dark.Darker(.68f));
        brush.Fill(star, Ink.Down(area.Top, area.Bottom, tones.Light, tones.Middle, tones.Dark));
        // Every second facet lies in the shade: the star looks cut.
        for (var i = 0; i < 5; i++)
        {
            // Y grows downwards, so taking off a quarter turn puts tip 0 straight up, at -90
            // degrees. Its valley follows half a step later, at -54, and the triangle from the
            // middle to both covers one half of that arm.
            var (tip, valley) = (MathF.Tau * i / 5 - MathF.PI / 2, MathF.Tau * (i + .5f) / 5 - MathF.PI / 2);
            using var facet = Shape.Polygon((x, y),
                (x + MathF.Cos(tip) * radius, y + MathF.Sin(tip) * radius),
                (x + MathF.Cos(valley) * radius * .48f, y + MathF.Sin(valley) * radius * .48f));
            brush.Fill(facet, tones.Dark.Darker(.3f).Fade(.36f));
        }
        brush.Outline(star, 1.2f, tones.Light.Lighter(.3f).Fade(.8f));
    }

    /// <summary>A small cut stone.</summary>
    public static void Pip(Brush brush, SKRect area, Dye dye)
    {
        var (x, y, r) = (area.MidX, area.MidY, area.Width * .4f);
        using var stone = Shape.Polygon((x, y - r), (x + r, y), (x, y + r), (x - r, y));
        brush.Outline(stone, 7, Tone.Line);
        brush.Fill(stone, Ink.Down(area.Top, area.Bottom, dye.Light.Lighter(.3f), dye.Middle, dye.Dark));
        // The upper right quarter of the stone, lightened as if it caught the light.
        using var light = Shape.Polygon((x, y - r), (x + r, y), (x, y));
        brush.Fill(light, Tone.White.Fade(.35f));
    }

    public static void Moon(Brush brush, SKRect area)
    {
        // One closed path: the outer bow runs down the left side to 37, 39 and the inner one comes
        // back through 18, 23. The little star sits in the hollow between.
        using var moon = Shape.Svg("M30 5 C14 6 5 15 6 27 C8 41 24 47 37 39 C25 39 18 32 18 23 C18 14 23 8 30 5 Z");
        brush.Outline(moon, 5, Tone.Hex(0x14205A));
        brush.Fill(moon, Ink.Linear(8, 8, 32, 42, Tone.White, Tone.Hex(0x9CD8FF), Tone.Hex(0x3C7CE0)));
        using var star = Shape.Star(34, 19, 8, 4, .36f);
        brush.Inked(star, Tone.Hex(0xFFF2B0), 1.2f);
    }

    /// <summary>
    /// This form fits the Drawing delegate, so the table can name it directly; the other lets a
    /// caller choose the dye.
    /// </summary>
    public static void Lock(Brush brush, SKRect area) => Lock(brush, area, Dye.Gold);

    /// <summary>
    /// The area is not read: the lock stands at fixed coordinates, its body from 7, 28 to 49, 59.
    /// To place or scale it, set up the brush first, as Closed does. The shackle comes before the
    /// body, which hides its feet.
    /// </summary>
    public static void Lock(Brush brush, SKRect area, Dye dye)
    {
        using var shackle = Shape.Svg("M16 34 L16 20 C16 3 40 3 40 20 L40 34");
        brush.Outline(shackle, 12, Tone.Line);
        brush.Outline(shackle, 7, Ink.Linear(12, 0, 44, 0, Tone.Hex(0xF4F8FC), Tone.Hex(0xA8B2C4), Tone.Hex(0xD4DCE8)));
        using var body = Shape.Box(7, 28, 42, 31, 7);
        brush.Shadow(body, 2, 1.6f);
        brush.Inked(body, Ink.Down(28, 59, dye.Light, dye.Middle, dye.Dark), 2.6f);
        using var hole = Shape.Svg("M28 36 A5 5 0 0 1 31 45 L33 53 L23 53 L25 45 A5 5 0 0 1 28 36 Z");
        brush.Fill(hole, Tone.Line);
    }

    /// <summary>Hangs before somebody who can't be challenged yet.</summary>
    public static void Closed(Brush brush, SKRect area)
    {
        // Here y is a share of the height, not a coordinate: a picture 200 high has the disc's
        // middle at 131.
        const float y = .655f, radius = 58, size = 1.3f;
        using var disc = Shape.Circle(area.MidX, area.Height * y, radius);
        brush.Shadow(disc, 4, 6);
        brush.Fill(disc, Tone.Hex(0x1C1210).Fade(.86f));
        brush.GoldLine(disc, 4);
        // Puts the lock's point 28, 32 on the disc's middle. The offsets are multiplied by size
        // because the lock itself is enlarged: 28 * 1.3 = 36.4 to the left.
        using var _ = brush.At(area.MidX - 28 * size, area.Height * y - 32 * size, 0, size, size);
        Lock(brush, area, Dye.Gold);
    }

    public static void Tick(Brush brush, SKRect area) => Controls.Tick(brush, area.MidX, area.MidY, 1.15f);

    public static void Cross(Brush brush, SKRect area)
    {
        using var cross = Shape.Svg("M16 16 L48 48 M48 16 L16 48");
        // The same strokes are drawn twice, 17 wide and then 10, which leaves a dark rim of 3.5 on
        // each side.
        brush.Outline(cross, 17, Tone.Hex(0x4A0808));
        brush.Outline(cross, 10, Ink.Down(12, 52, Tone.Hex(0xFFA890), Tone.Hex(0xD82A1E)));
    }

    public static void Trend(Brush brush, SKRect area, bool up)
    {
        // A height scale of -1 turns the arrow over. The ink is mirrored with it, so the light end
        // stays at the tip.
        using var _ = brush.At(16, 16, 0, 1, up ? 1 : -1);
        using var arrow = Shape.Svg("M0 -13 L12 1 L5 1 L5 12 L-5 12 L-5 1 L-12 1 Z");
        var dye = up ? Dye.Green : Dye.Red;
        brush.Inked(arrow, Ink.Down(-13, 12, dye.Light, dye.Middle), 2.2f);
    }

    /// <summary>A medal with its ribbon: gold, silver, bronze.</summary>
    public static void Rank(Brush brush, SKRect area, int place)
    {
        // Third place and any other number get bronze.
        Dye metal = place switch
        {
            1 => new(Tone.Hex(0xFFF4B0), Tone.Hex(0xF0B030), Tone.Hex(0x9A5008)),
            2 => new(Tone.Hex(0xFFFFFF), Tone.Hex(0xAAB8CC), Tone.Hex(0x54627A)),
            _ => new(Tone.Hex(0xFFD8AC), Tone.Hex(0xC87A40), Tone.Hex(0x6E3412)),
        };
        // One ribbon is drawn and mirrored about x 48, the middle of the medal.
        foreach (var side in new[] { -1, 1 })
        {
            using var _ = brush.At(48, 0, 0, side);
            using var ribbon = Shape.Svg("M6 54 L30 48 L36 88 L24 80 L14 90 Z");
            brush.Inked(ribbon, Ink.Down(50, 90, Dye.Red.Middle, Dye.Red.Dark), 2);
        }
        using var rim = Shape.Star(48, 42, 38, 16, .88f);
        brush.Shadow(rim, 3, 2.4f);
        brush.Inked(rim, Ink.Linear(20, 8, 70, 78, metal.Light, metal.Middle, metal.Dark), 2.4f);
        using var disc = Shape.Circle(48, 42, 26);
        brush.Fill(disc, Ink.Round(40, 30, 40, metal.Light, metal.Middle, metal.Dark));
        brush.Outline(disc, 2, metal.Dark);
        // The place in strokes: one, two or three.
        for (var stroke = 0; stroke < place; stroke++)
        {
            // Centres the strokes on 48, 12 apart: place 2 gives 42 and 54, place 3 gives 36, 48
            // and 60. For zero or less the loop draws none.
            var x = 48 + (stroke - (place - 1) / 2f) * 12;
            brush.Line(x, 31, x, 53, 8, metal.Dark.Darker(.35f));
            brush.Line(x, 31, x, 53, 4, Tone.White);
        }
    }

    /// <summary>A red seal, slightly turned, as if stamped.</summary>
    public static void Done(Brush brush, SKRect area)
    {
        var red = Tone.Hex(0xD8281C);
        using var _ = brush.At(area.MidX, area.MidY, -13);
        using (var outer = Shape.Box(-72, -36, 144, 72, 10)) brush.Outline(outer, 6, red);
        using (var inner = Shape.Box(-63, -27, 126, 54, 5)) brush.Outline(inner, 2, red);
        using var tick = Shape.Svg("M-24 -1 L-7 15 L27 -17");
        brush.Outline(tick, 11, red);
        // Has to come last, since it can only take out what is already there. The brush is still
        // turned, and 76 by 40 just covers the outer frame, whose stroke ends at 75 and 39.
        Wear(brush, 76, 40);
    }

    /// <summary>Takes specks out again, as where ink did not hold.</summary>
    public static void Wear(Brush brush, float halfWidth, float halfHeight)
    {
        // The fixed seed gives the same specks on each run, so the picture doesn't change between
        // builds. The calls to random feed x, y and size in turn; another order makes another
        // pattern.
        var random = new Random(5);
        // A half width of 76 gives 130 specks with radii from .6 to 1.8, spread about the brush's
        // origin. DstOut erases by the speck's opacity, so the black itself is not seen.
        for (var i = 0; i < halfWidth * 1.7f; i++)
            brush.Dot((random.NextSingle() * 2 - 1) * halfWidth, (random.NextSingle() * 2 - 1) * halfHeight, .6f + random.NextSingle() * 1.2f, Tone.Black, 0,
                SKBlendMode.DstOut);
    }

    public static void Vip(Brush brush, SKRect area)
    {
        // Shield and crown are both laid out about x 56, so moving one means moving the other.
        using var shield = Shape.Svg("M10 12 L46 12 L56 4 L66 12 L102 12 L94 28 L102 46 L66 46 L56 53 L46 46 L10 46 L18 28 Z");
        brush.Shadow(shield, 2, 1.8f);
        brush.Fill(shield, Ink.Down(4, 53, Dye.Purple.Light.Darker(.12f), Dye.Purple.Middle, Dye.Purple.Dark));
        brush.GoldLine(shield, 2.6f);
        using var crown = Shape.Svg("M44 38 L40 20 L49 27 L56 15 L63 27 L72 20 L68 38 Z");
        brush.Inked(crown, Ink.Down(15, 38, Tone.GoldLight, Tone.Gold, Tone.GoldDark), 1.8f);
    }
}
