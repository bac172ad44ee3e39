/*
 * Draws the grounds that words are set on, without the words themselves. Each method paints from
 * back to front: shadow, filled shape, highlight where it has one, then gold or coloured edges.
 * Ribbon and Section draw one end and mirror it about the middle, and both kinds of plate share
 * the private Plate and its Notched outline. Margins and ornaments are in fixed units, so an area
 * has to be large enough to hold them.
 */
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>Grounds of single words: titles, plates, tags.</summary>
static class Titles
{
    public static void Ribbon(Brush brush, SKRect area, Dye dye)
    {
        var (top, bottom, middle) = (area.Top + 12, area.Bottom - 16, area.MidY - 2);
        foreach (var side in new[] { -1, 1 })
        {
            // A scale of -1 mirrors the second end. From here x counts from the middle of the
            // area, while y stays as in the area because only x is moved.
            using var _ = brush.At(area.MidX, 0, 0, side);
            var half = area.Width / 2;
            using var tail = Shape.Polygon((half - 62, top + 16), (half - 6, top + 16), (half - 26, middle + 9), (half - 6, bottom + 8),
                (half - 62, bottom + 8));
            // The small dark triangle joins the lower edge of the plaque to the tail, which hangs
            // 8 units deeper, so the band seems to be folded behind.
            using var fold = Shape.Polygon((half - 62, bottom + 8), (half - 82, bottom), (half - 62, bottom));
            brush.Shadow(tail, 3, 3);
            brush.Fill(tail, Ink.Down(top + 16, bottom + 8, dye.Middle.Darker(.25f), dye.Dark.Darker(.45f)));
            brush.GoldLine(tail, 1.8f);
            brush.Inked(fold, dye.Dark.Darker(.6f), 1.5f);
        }
        // Drawn after both tails to cover their inner ends. The upper edge runs from 62 units
        // inside the left to 62 inside the right, so the area must be wider than 124.
        using var plaque = Shape.Polygon(
            (area.Left + 62, top), (area.Right - 62, top), (area.Right - 36, middle),
            (area.Right - 62, bottom), (area.Left + 62, bottom), (area.Left + 36, middle));
        brush.Shadow(plaque, 4, 4, .7f);
        brush.Fill(plaque, Ink.Down(top, bottom, dye.Middle.Lighter(.12f), dye.Middle.Darker(.12f), dye.Dark));
        using (brush.Within(plaque))
            brush.Area(new SKRect(area.Left, top, area.Right, top + 20), Ink.Down(top, top + 20, Tone.White.Fade(.24f), Tone.White.Fade(.02f)));
        brush.GoldLine(plaque, 4.5f);
        foreach (var x in new[] { area.Left + 64, area.Right - 64 })
        {
            using var stone = Shape.Polygon((x - 8, middle), (x, middle - 11), (x + 8, middle), (x, middle + 11));
            brush.Inked(stone, Ink.Down(middle - 11, middle + 11, Tone.GoldLight, Tone.Gold, Tone.GoldDark), 1.6f);
        }
    }

    public static void Section(Brush brush, SKRect area, House house)
    {
        var dark = house.Band;
        brush.Area(new SKRect(area.Left, area.Top + 6, area.Right, area.Bottom - 6),
            Ink.Linear(area.Left, 0, area.Right, 0, dark.Fade(0), dark, dark, dark.Fade(0)));
        foreach (var side in new[] { -1, 1 })
        {
            using var _ = brush.At(area.MidX, area.MidY, 0, side);
            // The ornament starts 70 units before the end of the band, and its line stops at x +
            // 62, 8 units short of the end, where the gold has faded out.
            var x = area.Width / 2 - 70;
            using var cloud = Shape.Svg($"""
                M{x} 0 C{x + 4} -10 {x + 16} -10 {x + 17} -2 C{x + 17} 4 {x + 9} 4 {x + 9} -1 M{x} 0
                C{x + 4} 10 {x + 16} 10 {x + 17} 2 M{x + 20} 0 L{x + 62} 0
                """);
            brush.Outline(cloud, 4.6f, Tone.Line.Fade(.7f));
            brush.Outline(cloud, 2.2f, Ink.Linear(x, 0, x + 62, 0, Tone.GoldLight, Tone.Gold, Tone.Gold.Fade(0)));
            brush.Dot(x - 8, 0, 3, Tone.Gold);
        }
    }

    public static void Plate(Brush brush, SKRect area, House house) => Plate(brush, area, house.Plate.Middle, house.Plate.Dark);

    public static void RedPlate(Brush brush, SKRect area) => Plate(brush, area, Tone.Hex(0xA42A1E), Tone.Hex(0x560C10));

    static void Plate(Brush brush, SKRect area, SKColor top, SKColor bottom)
    {
        using var plate = Notched(area.Inset(4), 9);
        brush.Shadow(plate, 1.5f, 1.5f);
        brush.Fill(plate, Ink.Down(area.Top, area.Bottom, top, bottom));
        brush.GoldLine(plate, 2);
    }

    /// <summary>A box whose corners are cut out in steps of a quarter circle.</summary>
    static SKPath Notched(SKRect area, float notch) => Shape.Of(path =>
    {
        path.MoveTo(area.Left + notch, area.Top);
        path.LineTo(area.Right - notch, area.Top);
        // The control point lies inside the box, so the curve bends inwards and the corner becomes
        // a hollow. With notch 9 it runs from 9 units before the corner to 9 below it. The box
        // must measure at least two notches each way, or opposite corners cross.
        path.QuadTo(area.Right - notch, area.Top + notch, area.Right, area.Top + notch);
        path.LineTo(area.Right, area.Bottom - notch);
        path.QuadTo(area.Right - notch, area.Bottom - notch, area.Right - notch, area.Bottom);
        path.LineTo(area.Left + notch, area.Bottom);
        path.QuadTo(area.Left + notch, area.Bottom - notch, area.Left, area.Bottom - notch);
        path.LineTo(area.Left, area.Top + notch);
        path.QuadTo(area.Left + notch, area.Top + notch, area.Left + notch, area.Top);
        path.Close();
    });

    public static void Tag(Brush brush, SKRect area, Dye dye)
    {
        using var tag = Shape.Box(area.Inset(3), 7);
        brush.Shadow(tag, 1.2f, 1.2f);
        brush.Fill(tag, Ink.Down(area.Top, area.Bottom, dye.Middle.Lighter(.12f), dye.Dark));
        // The highlight counts from 0, 0 and ends 2 units above the middle; the clip gives it the
        // rounded corners of the tag. For a tag 40 high it stops at 18.
        using (brush.Within(tag)) brush.Area(new SKRect(0, 0, area.Right, area.MidY - 2), Tone.White.Fade(.13f));
        brush.Outline(tag, 1.7f, Ink.Down(area.Top, area.Bottom, dye.Light.Lighter(.35f), dye.Middle));
    }

    public static void Sash(Brush brush, SKRect area, Dye dye)
    {
        // A diagonal band across the upper left corner in fixed coordinates; the area is not used,
        // so a picture needs at least 80 units each way, plus room for the shadow. Along the
        // band's edges x + y is 50 and 84, and the two gold lines below run at 56 and 82, just
        // inside them.
        using var sash = Shape.Polygon((4, 46), (46, 4), (80, 4), (4, 80));
        brush.Shadow(sash, 2, 2);
        brush.Fill(sash, Ink.Linear(20, 20, 42, 42, dye.Middle.Lighter(.15f), dye.Middle, dye.Dark));
        brush.Line(7, 49, 49, 7, 1.6f, Tone.GoldLight.Fade(.9f));
        brush.Line(7, 75, 75, 7, 1.6f, Tone.Gold.Fade(.9f));
    }
}
