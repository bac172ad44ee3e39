/*
 * Draws the cards, the wheel and the needle for games of chance, each built up from back to front.
 * CardBack starts from Card and lays a star over it, so a change to Card shows on backs and faces
 * alike. Wheel takes its wedges from Sector, which builds one about the origin, pointing up, and
 * sets it at a new angle for each sector. Rings, star and hub have fixed measures and don't grow
 * with the area.
 */
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>Cards, wheels and needles for games of chance.</summary>
static class Games
{
    static readonly SKColor lacquer = Tone.Hex(0x3A0C10);

    public static void CardBack(Brush brush, SKRect area)
    {
        Card(brush, area, new Dye(Tone.Hex(0xA83A2A), Tone.Hex(0x6E1418), Tone.Hex(0x2E060C)));
        using var _ = brush.At(area.MidX, area.MidY);
        foreach (var (radius, width) in new[] { (52f, 3f), (44f, 1.4f) })
        {
            using var ring = Shape.Circle(0, 0, radius);
            brush.GoldLine(ring, width);
        }
        using (var star = Shape.Star(0, 0, 40, 8, .42f)) brush.Inked(star, Ink.Round(-6, -8, 44, Tone.GoldLight, Tone.Gold, Tone.GoldDark), 1.6f);
        brush.Dot(0, 0, 11, lacquer);
        brush.Dot(0, 0, 8.5f, Ink.Round(-2, -3, 10, Tone.White, Tone.Hex(0xFF5A3A), Tone.Hex(0x7A0A10)));
    }

    public static void Card(Brush brush, SKRect area, Dye dye)
    {
        // Seven units of this gilt edge stay visible, between the inset of 6 here and the 13 of
        // the face laid over it.
        using var edge = Shape.Box(area.Inset(6), 16);
        brush.Shadow(edge, 3, 4);
        brush.Fill(edge, Ink.Gilt(edge.Bounds));
        using var face = Shape.Box(area.Inset(13), 11);
        brush.Fill(face, Ink.Round(area.MidX, area.MidY, area.Height * .62f, dye.Light, dye.Middle, dye.Dark));
        brush.Outline(face, 2.4f, Tone.Line);
        using (brush.Within(face))
        {
            using var rays = Shape.Rays(area.MidX, area.MidY, 12, .1f, _ => area.Height);
            brush.Fill(rays, Tone.White.Fade(.07f));
        }
        for (var corner = 0; corner < 4; corner++)
        {
            var (right, low) = (corner % 2 == 1, corner > 1);
            // Negative scales mirror the one upper left ornament: corner 3 is right and low, so it
            // lands 9 in from both far edges at -.5, -.5. Left and top are a plain 9, which
            // expects an area that starts at 0, 0.
            using var _ = brush.At(right ? area.Right - 9 : 9, low ? area.Bottom - 9 : 9, 0, right ? -.5f : .5f, low ? -.5f : .5f);
            Ornaments.CloudCorner(brush, 0, 0, 1);
        }
    }

    /// <summary>The first sector lies at the top; those of the grand prizes are golden.</summary>
    public static void Wheel(Brush brush, SKRect area, int sectors, params int[] grand)
    {
        var (x, y, radius) = (area.MidX, area.MidY, area.Width / 2 - 10);
        using var rim = Shape.Circle(x, y, radius);
        brush.Shadow(rim, 5, 7);
        brush.Fill(rim, lacquer);
        var step = 360f / sectors;
        for (var i = 0; i < sectors; i++)
        {
            // Indices in grand count from 0: with 14 sectors, 7 lies at 7 * 25.71 = 180 degrees,
            // the foot. An even count keeps the two plain colours alternating where the last
            // sector meets the first.
            var dye = Array.IndexOf(grand, i) >= 0 ? Dye.Gold : i % 2 == 0 ? new Dye(Tone.Hex(0xC8503A), Tone.Hex(0x8A1E1C), Tone.Hex(0x4A0A10))
                : new Dye(Tone.Hex(0xF6DCA6), Tone.Hex(0xD8A868), Tone.Hex(0x9A6A38));
            using var _ = brush.At(x, y, i * step);
            using var sector = Sector(radius - 14, step);
            brush.Fill(sector, Ink.Round(0, 0, radius, [.25f, .8f, 1], dye.Dark, dye.Middle, dye.Light));
            brush.Outline(sector, 2.4f, Ink.Down(-radius, 0, Tone.GoldLight, Tone.GoldDark));
        }
        brush.Outline(rim, 18, Tone.Line);
        brush.GoldLine(rim, 13);
        // Even lamps stand over the middle of a sector, odd ones over the border to the next.
        for (var i = 0; i < sectors * 2; i++)
        {
            using var _ = brush.At(x, y, i * step / 2);
            brush.Dot(0, -radius, 5, Ink.Round(-1, -radius - 2, 6, Tone.White, i % 2 == 0 ? Tone.Hex(0xFF5A3A) : Tone.Hex(0xFFE9A0), Tone.Hex(0x7A0A10)));
        }
    }

    /// <summary>
    /// Half the step goes to either side of straight up: radius 100 and step 90 give corners at
    /// -70.7, -70.7 and 70.7, -70.7. The arc takes the short way round, so step must not exceed
    /// 180. Invariant keeps decimal commas out of the path.
    /// </summary>
    static SKPath Sector(float radius, float step)
    {
        var half = step / 2 * MathF.PI / 180;
        var (dx, dy) = (radius * MathF.Sin(half), -radius * MathF.Cos(half));
        return Shape.Svg(FormattableString.Invariant($"M0 0 L{-dx} {dy} A{radius} {radius} 0 0 1 {dx} {dy} Z"));
    }

    /// <summary>Points up and turns about the picture's middle.</summary>
    public static void Needle(Brush brush, SKRect area)
    {
        using var _ = brush.At(area.MidX, area.MidY);
        // Only the length follows the area: a height of 300 puts the tip at -142 and the barbs at
        // -80. The hub, drawn last, covers the blade's foot at y 0.
        var tip = -area.Height / 2 + 8;
        using var blade = Shape.Svg(FormattableString.Invariant($"M0 {tip} L26 {tip + 62} L12 {tip + 54} L16 0 L-16 0 L-12 {tip + 54} L-26 {tip + 62} Z"));
        brush.Shadow(blade, 4, 4);
        brush.Inked(blade, Ink.Linear(-26, 0, 26, 0, Tone.GoldLight, Tone.Gold, Tone.GoldDark), 2.4f);
        brush.Dot(0, 0, 46, Tone.Line);
        brush.Dot(0, 0, 43, Ink.Linear(-43, -43, 43, 43, Tone.GoldLight, Tone.Gold, Tone.GoldDark));
        brush.Dot(0, 0, 31, Ink.Round(-8, -12, 44, Tone.Hex(0xFF9A62), Tone.Hex(0xCC2418), Tone.Hex(0x5A060C)));
    }
}
