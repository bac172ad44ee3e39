/*
 * Draws the gold ornaments that frames, cards and prizes are dressed with. CloudCorner and Bracket
 * work from a given point, so other drawings can place them, while the methods that take an area
 * are whole pictures. Corner is a CloudCorner at a fixed place, and both dividers go through Rule
 * with their own colours. Shapes are mostly built about a local origin and then moved, turned or
 * mirrored, which is why many coordinates are negative.
 */
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>Gold work: corners, dividers, rings.</summary>
static class Ornaments
{
    static readonly SKColor engraved = Tone.Hex(0x3A1808);

    /// <summary>Two cloud scrolls that grow out of an upper left corner.</summary>
    public static void CloudCorner(Brush brush, float x, float y, float scale)
    {
        // A negative scale mirrors the scrolls into another corner, as Games.Card does. The shape
        // begins at -5, -5, so it reaches a little beyond the given point.
        using var _ = brush.At(x, y, 0, scale, scale);
        using var cloud = Shape.Svg(
            "M-5 -5 L50 -5 C44 3 37 5 30 4 C38 10 36 23 25 23 C17 23 13 15 17 10 C11 11 10 10 10 17 C15 13 23 17 23 25 C23 36 10 38 4 30 C5 37 3 44 -5 50 Z");
        brush.Shadow(cloud, 2.5f, 2);
        brush.Inked(cloud, Ink.Linear(-5, -5, 36, 36, Tone.GoldLight, Tone.Gold, Tone.GoldDark), 1.8f);
        brush.Outline("M-2 44 L-2 -2 L44 -2", 1.2f, Tone.GoldLight.Fade(.85f));
        // The two studs mirror each other across the diagonal, as the scrolls do; move one and the
        // other must follow with its coordinates swapped.
        foreach (var (cx, cy) in new[] { (24.5f, 13.5f), (13.5f, 24.5f) })
        {
            brush.Dot(cx, cy, 5.2f, engraved);
            brush.Dot(cx, cy, 3.6f, Ink.Round(cx - 1, cy - 1.4f, 4, Tone.White, Tone.Hex(0xFF6A4A), Tone.Hex(0x8A0E12)));
        }
    }

    /// <summary>A plain gold clasp over a corner.</summary>
    public static void Bracket(Brush brush, float x, float y)
    {
        // Takes no scale, so the clasp fits an upper left corner unless the caller has mirrored
        // the brush beforehand.
        using var _ = brush.At(x, y);
        using var clasp = Shape.Svg("M-4 -4 L34 -4 L28 4 L13 5 C8 5 5 8 5 13 L4 28 L-4 34 Z");
        brush.Shadow(clasp, 1.5f, 1.5f);
        brush.Inked(clasp, Ink.Linear(-4, -4, 22, 22, Tone.GoldLight, Tone.Gold, Tone.GoldDark), 1.5f);
        brush.Dot(2.6f, 2.6f, 2.4f, engraved);
    }

    /// <summary>
    /// At 1.55 the overhang of 5 becomes 7.75, so the offset of 11 leaves the gold 3.25 from the
    /// picture's edge.
    /// </summary>
    public static void Corner(Brush brush, SKRect area) => CloudCorner(brush, 11, 11, 1.55f);

    public static void Divider(Brush brush, SKRect area) => Rule(brush, area, Tone.Gold, Tone.GoldLight);

    public static void DarkDivider(Brush brush, SKRect area) => Rule(brush, area, Tone.Hex(0x9A6430), Tone.Hex(0x7A4420));

    /// <summary>
    /// Here middle is the colour of the two stones, not of the line's centre. The line runs out to
    /// clear at both ends.
    /// </summary>
    static void Rule(Brush brush, SKRect area, SKColor line, SKColor middle)
    {
        brush.Area(new SKRect(area.Left, area.MidY - 1, area.Right, area.MidY + 1),
            Ink.Linear(area.Left, 0, area.Right, 0, line.Fade(0), line, line, line.Fade(0)));
        // The stones keep 84 from either end whatever the width: one of 400 has them at 84 and
        // 316. Below 168 they would change sides.
        foreach (var x in new[] { area.Left + 84, area.Right - 84 })
        {
            using var stone = Shape.Polygon((x - 7, area.MidY), (x, area.MidY - 5), (x + 7, area.MidY), (x, area.MidY + 5));
            brush.Inked(stone, middle, 1.2f);
        }
    }

    /// <summary>An endless knot between two tapering lines.</summary>
    public static void Knot(Brush brush, SKRect area)
    {
        var (x, y) = (area.MidX, area.MidY);
        // The sign flips the horizontal offsets, so one set of numbers gives a tail and a bead on
        // either side.
        foreach (var side in new[] { -1, 1 })
        {
            using var tail = Shape.Polygon((x + side * 26, y - 2.4f), (area.MidX + side * 96, y), (x + side * 26, y + 2.4f));
            brush.Fill(tail, Tone.Gold);
            brush.Dot(x + side * 34, y, 4, Ink.Round(x + side * 34 - 1, y - 1, 4, Tone.GoldLight, Tone.GoldDark));
        }
        // Both loops go into one path, so that the dark stroke is finished for the pair before the
        // gold one starts; drawn singly, the second loop's dark rim would cut through the first
        // one's gold. Each loop is turned about its own middle first and moved afterwards, as the
        // other order would swing it round the picture's corner.
        using var knot = Shape.Of(path =>
        {
            using var loop = Shape.Box(-19, -8, 38, 16, 8);
            foreach (var turn in new[] { 45f, -45f })
                path.AddPath(loop, SKMatrix.CreateRotationDegrees(turn).PostConcat(SKMatrix.CreateTranslation(x, y)));
        });
        brush.Outline(knot, 6, Tone.Line);
        brush.Outline(knot, 3.4f, Ink.Gilt(knot.Bounds));
    }

    public static void AvatarRing(Brush brush, SKRect area)
    {
        // The leaves reach 10 beyond the ring, so taking off 14 keeps them 4 inside the picture.
        var (x, y, radius) = (area.MidX, area.MidY, area.Width / 2 - 14);
        using var ring = Shape.Circle(x, y, radius);
        brush.Outline(ring, 13, Tone.Black.Fade(.5f), 3);
        brush.GoldLine(ring, 7);
        using (var inner = Shape.Circle(x, y, radius - 7)) brush.Outline(inner, 2, Tone.GoldDark.Darker(.4f));
        for (var i = 0; i < 4; i++)
        {
            // With the ring's middle as origin, -radius is a point on the ring itself: the leaf is
            // built at the top and repeated at 90, 180 and 270 degrees.
            using var _ = brush.At(x, y, i * 90);
            using var leaf = Shape.Svg($"""
                M0 {-radius - 10} C9 {-radius - 6} 13 {-radius} 20 {-radius + 2}
                C10 {-radius + 8} 5 {-radius + 6} 0 {-radius + 9} C-5 {-radius + 6} -10 {-radius + 8} -20 {-radius + 2}
                C-13 {-radius} -9 {-radius - 6} 0 {-radius - 10} Z
                """);
            brush.Inked(leaf, Ink.Down(-radius - 10, -radius + 9, Tone.GoldLight, Tone.GoldDark), 1.4f);
            brush.Dot(0, -radius, 3.6f, Ink.Round(-1, -radius - 1, 4, Tone.White, Tone.Hex(0xFF5A3A), Tone.Hex(0x7A0A10)));
        }
    }

    /// <summary>Light that turns behind a prize.</summary>
    public static void Rays(Brush brush, SKRect area)
    {
        var (x, y, radius) = (area.MidX, area.MidY, area.Width / 2);
        var warm = Tone.Hex(0xFFD878);
        // Two fans of nine rays: the shorter is turned by 20 degrees, half of the 40 between rays,
        // so it fills the gaps of the longer. The comparison with radius is exact because the
        // first item is that very value.
        foreach (var reach in new[] { radius, radius * .8f })
        {
            using var _ = brush.At(x, y, reach == radius ? 0 : 20);
            using var rays = Shape.Rays(0, 0, 9, .075f, _ => reach);
            // The light is clear at .97 of the reach, so the rays fade out before their ends and
            // show no hard edge.
            brush.Fill(rays, Ink.Round(0, 0, reach, [0, .3f, .7f, .97f], Tone.White, warm.Fade(.75f), warm.Fade(.25f), warm.Fade(0)), 2);
        }
        brush.Dot(x, y, radius * .6f, Ink.Round(x, y, radius * .6f, Tone.White.Fade(.9f), warm.Fade(.35f), warm.Fade(0)));
    }

    /// <summary>A column of light that stands on the picture's lower edge.</summary>
    public static void Beam(Brush brush, SKRect area)
    {
        var warm = Tone.Hex(0xFFE2A0);
        // Each beam is narrower and stronger than the one before, so where they overlap the core
        // is brightest. At a width of 200 the first is 180 wide at the top and 84 at the foot.
        foreach (var (top, foot, part) in new[] { (.9f, .42f, .26f), (.55f, .26f, .4f), (.22f, .12f, .6f) })
        {
            var (wide, narrow) = (area.Width * top / 2, area.Width * foot / 2);
            using var beam = Shape.Polygon((area.MidX - wide, area.Top), (area.MidX + wide, area.Top), (area.MidX + narrow, area.Bottom - 30),
                (area.MidX - narrow, area.Bottom - 30));
            brush.Fill(beam, Ink.Down(area.Top, area.Bottom, warm.Fade(0), warm.Fade(part)), 9);
        }
        // Flattens the round glow into a pool of light on the ground: at a width of 200 it reaches
        // 92 to either side but only 22 up and down.
        using var pool = brush.At(area.MidX, area.Bottom - 34, 0, 1, .24f);
        brush.Dot(0, 0, area.Width * .46f, Ink.Round(0, 0, area.Width * .46f, Tone.White, warm.Fade(.7f), warm.Fade(0)));
    }
}
