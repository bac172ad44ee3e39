using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>What is pressed.</summary>
static class Buttons
{
    public static void Button(Brush brush, SKRect area, Dye dye)
    {
        var face = new SKRect(area.Left + 5, area.Top + 4, area.Right - 5, area.Bottom - 8);
        var corner = face.Height * .26f;
        using var shape = Shape.Box(face, corner);
        brush.Shadow(shape, 3.5f, 2.2f, .7f);
        brush.Fill(shape, Ink.Down(face.Top, face.Bottom, dye.Light, dye.Middle, dye.Middle.Darker(.1f), dye.Dark));
        using (brush.Within(shape))
        {
            brush.Outline(shape, 10, dye.Dark.Fade(.55f), 3);
            using var gloss = Shape.Box(face.Left + 7, face.Top + 4, face.Width - 14, face.Height * .40f, corner * .7f);
            brush.Fill(gloss, Ink.Down(face.Top, face.MidY, Tone.White.Fade(.55f), Tone.White.Fade(.06f)));
            brush.Oval(face.MidX, face.Bottom, face.Width * .42f, face.Height * .22f, dye.Light.Fade(.5f), 5);
        }
        brush.GoldLine(shape, face.Height > 60 ? 3.6f : 2.8f);
        foreach (var side in new[] { -1, 1 })
        {
            var x = face.MidX + side * (face.Width / 2);
            using var stud = Shape.Polygon((x - 4.5f, face.MidY), (x, face.MidY - 7), (x + 4.5f, face.MidY), (x, face.MidY + 7));
            brush.Inked(stud, Ink.Down(face.MidY - 7, face.MidY + 7, Tone.GoldLight, Tone.GoldDark), 1.4f);
        }
    }

    public static void Tab(Brush brush, SKRect area, House house, bool on)
    {
        using var shape = Shape.Box(area.Inset(4), 11);
        brush.Shadow(shape, 2, 1.5f);
        brush.Fill(shape, on
            ? Ink.Down(area.Top, area.Bottom, Tone.Hex(0xFFE9A6), Tone.Hex(0xE9AC48), Tone.Hex(0xBE6A1C))
            : Ink.Down(area.Top, area.Bottom, house.Tab.Light, house.Tab.Middle, house.Tab.Dark));
        using (brush.Within(shape))
            brush.Area(new SKRect(0, 0, area.Right, area.MidY - 4), Ink.Down(area.Top, area.MidY, Tone.White.Fade(on ? .35f : .12f), Tone.White.Fade(.02f)));
        if (on) brush.GoldLine(shape, 2.6f);
        else brush.Outline(shape, 2, Ink.Down(area.Top, area.Bottom, house.Row.Light, house.Row.Light.To(house.Shadow, .45f)));
    }

    /// <summary>A tab in a column at a window's left side; the chosen one points at the page.</summary>
    public static void SideTab(Brush brush, SKRect area, House house, bool on)
    {
        if (!on)
        {
            Tab(brush, new SKRect(area.Left, area.Top + 2, area.Right - 14, area.Bottom - 2), house, on: false);
            return;
        }
        var (top, bottom, edge) = (area.Top + 5, area.Bottom - 6, area.Right - 22);
        using var shape = Shape.Svg($"""
            M14 {top} L{edge} {top} L{area.Right - 5} {area.MidY} L{edge} {bottom} L14 {bottom}
            Q4 {bottom} 4 {bottom - 10} L4 {top + 10} Q4 {top} 14 {top} Z
            """);
        brush.Shadow(shape, 2.5f, 2);
        brush.Fill(shape, Ink.Down(top, bottom, Tone.Hex(0xFFE9A6), Tone.Hex(0xE9AC48), Tone.Hex(0xBE6A1C)));
        using (brush.Within(shape)) brush.Area(new SKRect(0, 0, area.Right, area.MidY - 6), Tone.White.Fade(.2f));
        brush.GoldLine(shape, 2.8f);
    }

    /// <summary>The round ground of a sign.</summary>
    public static void Disc(Brush brush, SKRect area, Dye dye)
    {
        // The rim grows with the disc, and its dark edge reaches .116 of the radius beyond it.
        var (x, y, radius) = (area.MidX, area.MidY - 1, MathF.Min(area.Width / 2 - 6, (area.Width / 2 - 2) / 1.116f));
        using var disc = Shape.Circle(x, y, radius);
        brush.Shadow(disc, 3, 2.4f, .7f);
        brush.Fill(disc, Ink.Round(x - radius * .2f, y - radius * .4f, radius * 1.4f, dye.Light, dye.Middle, dye.Dark));
        using (brush.Within(disc)) brush.Oval(x, y - radius * .55f, radius * .72f, radius * .42f, Tone.White.Fade(.26f), 1.5f);
        brush.GoldLine(disc, MathF.Max(2.4f, radius * .11f));
    }

    public static void Close(Brush brush, SKRect area)
    {
        Disc(brush, area, Dye.Red);
        var (x, y, reach) = (area.MidX, area.MidY - 1, area.Width * .15f);
        foreach (var (width, color) in new[] { (11f, Tone.Hex(0x5A0A0C)), (6.5f, Tone.Hex(0xFFF6E4)) })
        {
            brush.Line(x - reach, y - reach, x + reach, y + reach, width, color);
            brush.Line(x + reach, y - reach, x - reach, y + reach, width, color);
        }
    }

    public static void Sign(Brush brush, SKRect area, Dye dye, string svg, float width)
    {
        Disc(brush, area, dye);
        using var sign = Shape.Svg(svg);
        using var _ = brush.At(area.MidX, area.MidY - 1, 0, area.Width / 64, area.Width / 64);
        brush.Outline(sign, width + 3.4f, dye.Dark);
        brush.Outline(sign, width, Tone.Hex(0xFFF6E4));
    }

    /// <summary>An arrow out of a brush, on a lacquer tongue that hangs on the screen's edge.</summary>
    public static void Tongue(Brush brush, SKRect area, string svg)
    {
        using var tongue = Shape.Svg("M0 8 L66 8 C80 8 84 22 82 38 C80 58 72 70 58 70 L0 70 Z");
        brush.Shadow(tongue, 3, 3);
        brush.Fill(tongue, Ink.Down(8, 70, Tone.Hex(0xB43A26), Tone.Hex(0x7A1616), Tone.Hex(0x4A0C10)));
        brush.GoldLine(tongue, 3);
        using var sign = Shape.Svg(svg);
        using var _ = brush.At(40, 39);
        brush.Outline(sign, 10, Tone.Hex(0x3C0808));
        brush.Outline(sign, 6, Ink.Down(-16, 16, Tone.White, Tone.Hex(0xFFD890)));
    }
}
