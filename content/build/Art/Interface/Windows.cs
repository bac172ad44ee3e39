/*
 * Paints the surfaces that other interface parts are placed on. Window and SmallWindow share Wall
 * and add a gold line and four corner ornaments; LightPanel and ChosenPanel share Raised; OldPaper
 * builds on Paper; the two bars share Beam. Shading inside an edge comes from clipping to the
 * shape and stroking its outline, so just the inner half of the stroke is left. Edges are stroked
 * after the clip has ended, to keep their full width.
 */
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>Grounds that other things lie on: windows, panels, paper.</summary>
static class Windows
{
    /// <summary>Units a window keeps free round itself for its shadow.</summary>
    const float ShadowRoom = 12;

    public static void Window(Brush brush, SKRect area, House house)
    {
        Wall(brush, area, house, corner: 18, line: 6);
        var inner = area.Inset(ShadowRoom + 14);
        using (var line = Shape.Box(inner, 10)) brush.GoldLine(line, 1.8f);
        for (var corner = 0; corner < 4; corner++)
        {
            // The ornament is placed at the upper left corner of the wall, ShadowRoom in from the
            // picture's edge, and turned about the middle for the rest. This meets the other
            // corners only if the area is square and starts at 0, 0.
            using var _ = brush.At(area.MidX, area.MidY, corner * 90);
            Ornaments.CloudCorner(brush, ShadowRoom - area.MidX, ShadowRoom - area.MidY, 1.3f);
        }
    }

    public static void SmallWindow(Brush brush, SKRect area, House house)
    {
        Wall(brush, area, house, corner: 14, line: 4.5f);
        using var line = Shape.Box(area.Inset(ShadowRoom + 9), 8);
        brush.GoldLine(line, 1.4f);
        for (var corner = 0; corner < 4; corner++)
        {
            using var _ = brush.At(area.MidX, area.MidY, corner * 90);
            Ornaments.Bracket(brush, ShadowRoom - area.MidX, ShadowRoom - area.MidY);
        }
    }

    static void Wall(Brush brush, SKRect area, House house, float corner, float line)
    {
        using var ground = Shape.Box(area.Inset(ShadowRoom), corner);
        brush.Shadow(ground, 3, 5, .75f);
        brush.Fill(ground, Ink.Down(area.Top, area.Bottom, house.Wall.Light, house.Wall.Middle, house.Wall.Dark));
        using (brush.Within(ground))
        {
            // Of the 46 units 23 stay inside the clip, a broad darkening towards the edge.
            brush.Outline(ground, 46, house.Shadow.Fade(.38f), 12);
            // A faint light 9 units below the top of the wall. It is drawn over the darkening,
            // which would dull it otherwise.
            brush.Line(area.Left, area.Top + ShadowRoom + 9, area.Right, area.Top + ShadowRoom + 9, 3, Tone.GoldLight.Fade(.12f), 2);
        }
        brush.GoldLine(ground, line);
    }

    /// <summary>A sunken field for lists.</summary>
    public static void Panel(Brush brush, SKRect area, House house)
    {
        using var ground = Shape.Box(area.Inset(2), 10);
        // Darker above than below, with a shadow inside the edge, which makes the field look
        // sunken. Raised does the reverse: a shadow outside and a light line along the top.
        brush.Fill(ground, Ink.Down(area.Top, area.Bottom, house.Field.Dark, house.Field.Middle));
        using (brush.Within(ground)) brush.Outline(ground, 9, house.Shadow.Fade(.5f), 3);
        brush.Outline(ground, 2.2f, Ink.Down(area.Top, area.Bottom, house.Field.Light.To(house.Shadow, .55f), house.Field.Light));
    }

    public static void LightPanel(Brush brush, SKRect area, House house) =>
        Raised(brush, area, house.Row.Middle, house.Row.Dark, house.Row.Light);

    public static void ChosenPanel(Brush brush, SKRect area, House house)
    {
        // Stroked on nearly the same box that Raised fills next, so the panel covers the inner
        // half and the glow shows outside alone.
        using (var glow = Shape.Box(area.Inset(3), 10)) brush.Outline(glow, 4, Tone.Hex(0xFFC24A).Fade(.8f), 2.4f);
        Raised(brush, area, house.Chosen.Middle, house.Chosen.Dark, house.Chosen.Light);
    }

    static void Raised(Brush brush, SKRect area, SKColor top, SKColor bottom, SKColor edge)
    {
        using var ground = Shape.Box(area.Inset(3), 9);
        brush.Shadow(ground, 2, 1.5f);
        brush.Fill(ground, Ink.Down(area.Top, area.Bottom, top, bottom));
        using (brush.Within(ground))
            brush.Line(area.Left, area.Top + 6, area.Right, area.Top + 6, 3, top.Lighter(.5f).Fade(.45f), 1);
        brush.Outline(ground, 2, Ink.Down(area.Top, area.Bottom, edge, edge.Darker(.45f)));
    }

    public static void Paper(Brush brush, SKRect area)
    {
        using var sheet = Shape.Box(area.Inset(3), 10);
        brush.Shadow(sheet, 2, 1.5f);
        brush.Fill(sheet, Ink.Down(area.Top, area.Bottom, Tone.Paper, Tone.PaperDark));
        using (brush.Within(sheet)) brush.Outline(sheet, 16, Tone.Hex(0x8A5A28).Fade(.42f), 6);
        brush.Outline(sheet, 2.4f, Ink.Down(area.Top, area.Bottom, Tone.Hex(0x5A3216), Tone.Hex(0xB07C44)));
    }

    public static void OldPaper(Brush brush, SKRect area)
    {
        Paper(brush, area);
        using var line = Shape.Box(area.Inset(13));
        brush.Outline(line, 1.6f, Tone.Hex(0x9A6430));
        for (var corner = 0; corner < 4; corner++)
        {
            using var _ = brush.At(area.MidX, area.MidY, corner * 90);
            // Moves the origin onto the corner of the thin line, 13 units in, so the meander's
            // path can start from 0, 0.
            using var __ = brush.At(13 - area.MidX, 13 - area.MidY);
            // The corner of a meander: the line walks back into itself.
            using (var clear = Shape.Box(-3, -3, 24, 24)) brush.Fill(clear, Tone.Paper.To(Tone.PaperDark, corner is 0 or 1 ? .1f : .85f));
            brush.Outline("M21 0 L0 0 L0 21 M21 6 L6 6 L6 21 M21 0 L21 15 L12 15 L12 11 M0 21 L6 21 M21 6 L21 0", 1.8f, Tone.Hex(0x8A5224));
        }
    }

    public static void Scroll(Brush brush, SKRect area)
    {
        using var sheet = Shape.Box(area.Left + 30, area.Top + 20, area.Width - 60, area.Height - 40);
        brush.Shadow(sheet, 5, 5, .7f);
        brush.Fill(sheet, Ink.Down(area.Top + 20, area.Bottom - 20, Tone.Hex(0xFBF0D2), Tone.Hex(0xEAD4A4)));
        // Gilt strips 6 units high along the inside of the sheet's upper and lower edges. The turn
        // points to the outer side: above, y is 26 and the strip covers 20 to 26. Min and Max keep
        // top and bottom in order for either sign.
        foreach (var (y, turn) in new[] { (area.Top + 26, 1), (area.Bottom - 26, -1) })
            brush.Area(new SKRect(area.Left + 30, MathF.Min(y, y - 6 * turn), area.Right - 30, MathF.Max(y, y - 6 * turn)), Ink.Gilt(area));
        foreach (var x in new[] { area.Left + 30, area.Right - 30 })
        {
            var inward = x < area.MidX ? 1 : -1;
            // Darkens the sheet from its edge 26 units inwards, as if it curled round the rod. It
            // comes before the rod, which hides the first 11 units.
            brush.Area(new SKRect(MathF.Min(x, x + 26 * inward), area.Top + 20, MathF.Max(x, x + 26 * inward), area.Bottom - 20),
                Ink.Linear(x, 0, x + 26 * inward, 0, Tone.Black.Fade(.42f), Tone.Black.Fade(0)));
            using var rod = Shape.Box(x - 11, area.Top + 8, 22, area.Height - 16, 7);
            brush.Shadow(rod, 3, 3);
            brush.Inked(rod, Ink.Linear(x - 11, 0, x + 11, 0, Tone.Hex(0x7A3020), Tone.Hex(0xD87848), Tone.Hex(0x8A2E1C), Tone.Hex(0x3E100E)), 2);
            foreach (var y in new[] { area.Top + 12, area.Bottom - 12 })
            {
                // Each cap is 26 wide over a rod of 22, and its centre is 12 units from the area's
                // edge, so it covers the rod's end, which lies 8 units in.
                using var cap = Shape.Box(x - 13, y - 9, 26, 18, 5);
                brush.Inked(cap, Ink.Linear(x - 13, 0, x + 13, 0, Tone.Gold, Tone.GoldLight, Tone.Gold, Tone.GoldDark), 2);
            }
        }
    }

    public static void Tip(Brush brush, SKRect area)
    {
        using var ground = Shape.Box(area.Inset(2), 9);
        brush.Fill(ground, Ink.Down(area.Top, area.Bottom, Tone.Hex(0x1C1216).Fade(.93f), Tone.Hex(0x0C0709).Fade(.95f)));
        brush.Outline(ground, 1.6f, Ink.Down(area.Top, area.Bottom, Tone.Gold.Fade(.85f), Tone.GoldDark.Fade(.8f)));
    }

    public static void Shade(Brush brush, SKRect area, House house)
    {
        // A light house gets its own field colour at full strength, other houses a translucent
        // black. Both fade out to the left and right.
        var band = house.IsLight ? house.Field.Middle : Tone.Black.Fade(.72f);
        brush.Area(area, Ink.Linear(area.Left, 0, area.Right, 0, band.Fade(0), band, band, band.Fade(0)));
        foreach (var y in new[] { area.Top + 1, area.Bottom - 1 })
            brush.Area(new SKRect(area.Left, y - 1, area.Right, y + 1),
                Ink.Linear(area.Left, 0, area.Right, 0, Tone.Gold.Fade(0), Tone.Gold.Fade(.8f), Tone.Gold.Fade(0)));
    }

    public static void TopBar(Brush brush, SKRect area) => Beam(brush, area, area.Bottom - 8);

    public static void BottomBar(Brush brush, SKRect area) => Beam(brush, area, area.Top + 8);

    static void Beam(Brush brush, SKRect area, float goldAt)
    {
        // The gold line splits the area, and the larger part becomes the beam. For a top bar 80
        // high the gold is at 72: the beam fills 0 to 72 and the shadow 72 to 80, darkest next to
        // the gold. A bottom bar mirrors this with gold at 8. A top bar must be taller than 16, or
        // its line is no longer below the middle.
        var ground = goldAt > area.MidY ? new SKRect(area.Left, area.Top, area.Right, goldAt) : new SKRect(area.Left, goldAt, area.Right, area.Bottom);
        var shadow = goldAt > area.MidY ? new SKRect(area.Left, goldAt, area.Right, area.Bottom) : new SKRect(area.Left, area.Top, area.Right, goldAt);
        var near = Tone.Black.Fade(.55f);
        brush.Area(shadow, goldAt > area.MidY
            ? Ink.Down(shadow.Top, shadow.Bottom, near, Tone.Black.Fade(0))
            : Ink.Down(shadow.Top, shadow.Bottom, Tone.Black.Fade(0), near));
        brush.Area(ground, Ink.Down(ground.Top, ground.Bottom, Tone.Hex(0x5A281E), Tone.Hex(0x2A1012)));
        // Painted last, 5 units high, to hide the seam between beam and shadow.
        brush.Area(new SKRect(area.Left, goldAt - 2.5f, area.Right, goldAt + 2.5f),
            Ink.Down(goldAt - 2.5f, goldAt + 2.5f, Tone.GoldLight, Tone.Gold, Tone.GoldDark));
    }
}
