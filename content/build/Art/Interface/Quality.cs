/*
 * Paints item tiles, hero backgrounds and inventory cells onto a brush. Tile lays a glow or
 * shadow, then Ground clipped to a rounded box, then Frame on top; Rarity uses the same Ground
 * without a frame, and SoulTile adds a clasp to a finished Tile. Tile parts are sized as fractions
 * of the area's width, while Cell, Glow and Chosen use fixed units. Ground, its helpers and the
 * turned corners count from the origin, so the area should be a square that starts at 0, 0.
 */
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>The seven frames that tell how good a thing is. From the fifth on they carry gold corners with stones.</summary>
static class Quality
{
    /// <summary>
    /// The first quality with a glow behind the tile, 14 rays and gold corners. Ground compares
    /// rarities with it too, so moving it also changes the hero backgrounds.
    /// </summary>
    const int Gilded = 5;

    static readonly (SKColor Bright, SKColor Deep)[] tones =
    [
        (Tone.Hex(0xC4CCD6), Tone.Hex(0x222836)),
        (Tone.Hex(0x5AF018), Tone.Hex(0x063212)),
        (Tone.Hex(0x10A8F8), Tone.Hex(0x051E52)),
        (Tone.Hex(0xE632F4), Tone.Hex(0x320656)),
        (Tone.Hex(0xFFB414), Tone.Hex(0x702C02)),
        (Tone.Hex(0xF42018), Tone.Hex(0x68020C)),
        (Tone.Hex(0xFFE63C), Tone.Hex(0x8A2A00)),
    ];

    /// <summary>B, A, S, S+, SS and SSS.</summary>
    static readonly (SKColor Bright, SKColor Deep)[] rarities =
    [
        (Tone.Hex(0x8C9A94), Tone.Hex(0x1E2824)),
        (Tone.Hex(0x62C878), Tone.Hex(0x0A3420)),
        (Tone.Hex(0x3AA0F8), Tone.Hex(0x081E56)),
        (Tone.Hex(0xB060FF), Tone.Hex(0x2C0A60)),
        (Tone.Hex(0xFFA024), Tone.Hex(0x743004)),
        (Tone.Hex(0xFF5A28), Tone.Hex(0x7C060C)),
    ];

    public static void Tile(Brush brush, SKRect area, int quality)
    {
        var side = area.Width;
        // Qualities count from 1 and the table from 0, so 1 to 7 are valid and others throw.
        var (bright, deep) = tones[quality - 1];
        using var box = Shape.Box(area.Inset(side * .05f), side * .13f);
        if (quality >= Gilded) brush.Fill(box, bright.Fade(.5f), side * .022f);
        else brush.Shadow(box, side * .015f, side * .02f, .5f);

        // The clip ends before Frame runs, because the frame's dark seat reaches slightly beyond
        // the box and would be cut.
        using (brush.Within(box)) Ground(brush, area, quality, bright, deep);
        Frame(brush, area, quality);
    }

    /// <summary>What lies behind a hero's head and tells how rare he is. The frame round it stays free.</summary>
    public static void Rarity(Brush brush, SKRect area, int rarity)
    {
        // Valid from 1 to 6. The number then goes to Ground as if it were a quality: B, A and S
        // get waves, S+ gets 10 rays, SS and SSS get 14.
        var (bright, deep) = rarities[rarity - 1];
        using var box = Shape.Box(area.Inset(area.Width * .1f), area.Width * .075f);
        using (brush.Within(box)) Ground(brush, area, rarity, bright, deep);
    }

    static void Ground(Brush brush, SKRect area, int quality, SKColor bright, SKColor deep)
    {
        var side = area.Width;
        brush.Area(area, Ink.Round(side * .5f, side * .46f, side * .66f, [0, .52f, 1],
            bright.To(deep, quality >= Gilded ? .6f : .5f), bright.To(deep, .88f).Darker(.1f), deep.Darker(.6f)));
        if (quality >= 4) Rays(brush, side, bright, quality >= Gilded ? 14 : 10);
        else Waves(brush, side, bright);
        var glow = bright.Lighter(.45f);
        brush.Area(area, Ink.Round(side * .5f, side * .5f, side * .4f, glow.Fade(.42f), glow.Fade(0)), SKBlendMode.Plus);
        Gloss(brush, side);
    }

    /// <summary>A tile with a clasp at its lower side. Turned, it tells where a defense soul is worn.</summary>
    public static void SoulTile(Brush brush, SKRect area, int quality)
    {
        Tile(brush, area, quality);
        var stone = tones[quality - 1].Bright;
        // Scaling by width and height lets the clasp be written in fractions of the tile. It hangs
        // down to .995, past the box edge at .95, so it has to come after Tile to lie over the
        // frame.
        using var _ = brush.At(area.Left, area.Top, 0, area.Width, area.Height);      // a frame one unit wide
        using var clasp = Shape.Svg("M.27 .87 Q.36 .87 .40 .80 L.60 .80 Q.64 .87 .73 .87 L.73 .93 Q.58 .94 .50 .995 Q.42 .94 .27 .93 Z");
        brush.Outline(clasp, .03f, Tone.Black.Fade(.85f));
        brush.Fill(clasp, Ink.Down(.79f, .99f, Tone.GoldLight, Tone.Hex(0xF6C454), Tone.Hex(0x965212)));
        brush.Dot(.5f, .885f, .062f, Tone.Hex(0x461E06));
        brush.Dot(.5f, .885f, .048f, Ink.Round(.485f, .87f, .06f, [0, .35f, 1], Tone.White, stone.Lighter(.35f), stone.Darker(.5f)));
    }

    static void Rays(Brush brush, float side, SKColor bright, int count)
    {
        var middle = side / 2;
        // The rays are as long as the whole side, though a corner is only about .71 of it from the
        // middle. The clip set by the caller trims them, and the ink fades out at .6.
        using var rays = Shape.Rays(middle, middle, count, MathF.PI / count * .42f, _ => side);
        brush.Fill(rays, Ink.Round(middle, middle, side * .6f, bright.Lighter(.4f).Fade(.38f), bright.Fade(.16f), bright.Fade(0)), 0, SKBlendMode.Plus);
    }

    static void Waves(Brush brush, float side, SKColor bright)
    {
        for (var row = 0; row < 4; row++)
            for (var column = 0; column < 4; column++)
                for (var ring = 1; ring <= 3; ring++)
                {
                    // Odd rows move by .165, half a column step, so the waves interlock like
                    // scales. The largest ring has radius .156, a little under that half step, so
                    // neighbours in a row do not touch. Circles that cross the edge, such as the
                    // last row centred at 1.04, are left to the caller's clip.
                    using var wave = Shape.Circle((column * .33f + row % 2 * .165f) * side, (row * .3f + .14f) * side, side * .052f * ring);
                    brush.Outline(wave, side * .01f, bright.Lighter(.3f).Fade(.14f));
                }
    }

    static void Gloss(Brush brush, float side)
    {
        using var gloss = Shape.Svg(FormattableString.Invariant($"M0 0 L{side} 0 L{side} {side * .3f} Q{side * .5f} {side * .47f} 0 {side * .36f} Z"));
        brush.Fill(gloss, Ink.Down(0, side * .42f, Tone.White.Fade(.24f), Tone.White.Fade(.03f)));
        brush.Area(new SKRect(0, side * .72f, side, side), Ink.Down(side * .72f, side, Tone.Black.Fade(0), Tone.Black.Fade(.46f)));
    }

    public static void Frame(Brush brush, SKRect area, int quality)
    {
        var side = area.Width;
        var (bright, _) = tones[quality - 1];
        var (light, dark) = (bright.Lighter(.72f), bright.Darker(.62f));
        // The lowest quality takes a steel tone for its metal, while light and dark still come
        // from its own bright colour.
        var metal = quality == 1 ? Tone.Hex(0x9AA4B2) : bright;

        // From the dark seat inwards: the coloured metal, its lit outer edge, its lit inner edge.
        Ring(.032f, .082f, dark.Darker(.55f));
        // Strokes lie half on each side of their path, so inset .026 with width .052 covers 0 to
        // .052 from the box edge. The next two rings lie on the two borders of that strip and must
        // follow it; the seat before it covers -.009 to .073 and shows as a dark rim on both
        // sides.
        Ring(.026f, .052f, light, metal, metal.Darker(.45f), metal.Darker(.12f), metal.Darker(.6f));
        Ring(.006f, .011f, light.Lighter(.5f), metal.Darker(.2f), dark);
        Ring(.050f, .010f, dark, metal.Darker(.3f), light.Lighter(.3f));

        if (quality < Gilded) return;
        for (var corner = 0; corner < 4; corner++)
        {
            // The first step moves to the middle and turns, the second goes back to the upper left
            // corner and makes one unit equal to the side. In the other order the turn would go
            // round the corner instead of the middle.
            using var __ = brush.At(area.MidX, area.MidY, corner * 90);
            using var ___ = brush.At(-area.MidX, -area.MidY, 0, side, side);
            GildedCorner(brush, bright);
        }

        void Ring(float inset, float width, params SKColor[] colors)
        {
            // The corner radius shrinks as the inset grows, which keeps the rings close to
            // parallel in the bends.
            using var ring = Shape.Box(area.Inset(side * (.05f + inset)), side * (.13f - inset * .8f));
            brush.Outline(ring, side * width, colors.Length == 1
                ? colors[0]
                : Ink.Linear(0, side * .05f, side * .25f, side * .95f, colors));
        }
    }

    /// <summary>Drawn for a frame one unit wide.</summary>
    static void GildedCorner(Brush brush, SKColor stone)
    {
        using var clasp = Shape.Svg("M.034 .284 Q.046 .204 .109 .184 Q.119 .119 .184 .109 Q.204 .046 .284 .034 L.154 .034 Q.034 .034 .034 .154 Z");
        brush.Outline(clasp, .016f, Tone.Black.Fade(.8f));
        brush.Fill(clasp, Ink.Linear(.034f, .034f, .194f, .194f, Tone.GoldLight, Tone.Hex(0xF6C454), Tone.Hex(0x965212)));
        brush.Dot(.102f, .102f, .036f, Tone.Hex(0x461E06));
        brush.Dot(.102f, .102f, .028f, Ink.Round(.092f, .09f, .034f, [0, .35f, 1], Tone.White, stone.Lighter(.35f), stone.Darker(.5f)));
    }

    public static void Cell(Brush brush, SKRect area)
    {
        using var cell = Shape.Box(area.Inset(6), 13);
        brush.Fill(cell, Ink.Down(area.Top, area.Bottom, Tone.Hex(0x12070A), Tone.Hex(0x2C1416)));
        // Clipping hides the outer half of the stroke, so 6 of its 12 units remain as a shadow
        // inside the edge.
        using (brush.Within(cell)) brush.Outline(cell, 12, Tone.Black.Fade(.6f), 4);
        brush.Outline(cell, 2.4f, Ink.Down(area.Top, area.Bottom, Tone.Hex(0x6A4228), Tone.Hex(0xA87446)));
        using var inner = Shape.Box(area.Inset(11), 9);
        brush.Outline(inner, 1.2f, Tone.Gold.Fade(.16f));
    }

    public static void LockedCell(Brush brush, SKRect area)
    {
        Cell(brush, area);
        // At .9 the lock of 56 by 64 measures about 50 by 58, so these offsets centre it across
        // and leave it some 2 units above the middle.
        using var _ = brush.At(area.MidX - 25, area.MidY - 31, 0, .9f, .9f);
        Marks.Lock(brush, new SKRect(0, 0, 56, 64), Dye.Grey);
    }

    /// <summary>White, to be tinted.</summary>
    public static void Glow(Brush brush, SKRect area)
    {
        using var box = Shape.Box(area.Inset(24), 16);
        // Three strokes on one path, each narrower and stronger than the last, so the light falls
        // off from a solid line. The inset of 24 leaves room for the widest.
        brush.Outline(box, 16, Tone.White.Fade(.5f), 8);
        brush.Outline(box, 8, Tone.White.Fade(.85f), 3);
        brush.Outline(box, 3, Tone.White);
    }

    public static void Chosen(Brush brush, SKRect area)
    {
        using (var box = Shape.Box(area.Inset(9), 12)) brush.Outline(box, 5, Tone.Hex(0xFFC84A).Fade(.75f), 3);
        for (var corner = 0; corner < 4; corner++)
        {
            using var _ = brush.At(area.MidX, area.MidY, corner * 90);
            // A hook from 7, 40 round the corner to 40, 7, with the middle subtracted because the
            // origin now lies there. Quarter turns bring it to the other three corners only if the
            // area is square.
            using var hook = Shape.Svg($"""
                M{7 - area.MidX} {40 - area.MidY} L{7 - area.MidX} {17 - area.MidY}
                Q{7 - area.MidX} {7 - area.MidY} {17 - area.MidX} {7 - area.MidY} L{40 - area.MidX} {7 - area.MidY}
                """);
            brush.Outline(hook, 9, Tone.Line);
            brush.Outline(hook, 5.5f, Ink.Gilt(hook.Bounds));
            brush.Outline(hook, 1.6f, Tone.White.Fade(.8f));
        }
    }
}
