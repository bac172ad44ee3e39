using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>Bars, fields, switches and arrows.</summary>
static class Controls
{
    public static void Bar(Brush brush, SKRect area, House house)
    {
        using var bar = Shape.Box(area.Inset(1.5f), area.Height / 2);
        brush.Fill(bar, house.IsLight ? Ink.Down(area.Top, area.Bottom, house.Wall.Dark, house.Wall.Light)
            : Ink.Down(area.Top, area.Bottom, Tone.Hex(0x0C0506), house.Field.Dark));
        brush.Outline(bar, area.Height > 20 ? 2.2f : 1.4f, Ink.Down(area.Top, area.Bottom, Tone.GoldDark, Tone.Gold));
    }

    /// <summary>Lies on a bar and is as large: its gold edge stays free.</summary>
    public static void Fill(Brush brush, SKRect area, Dye dye)
    {
        var room = area.Inset(area.Height > 20 ? 3.5f : 2.5f);
        using var fill = Shape.Box(room, room.Height / 2);
        brush.Fill(fill, Ink.Down(room.Top, room.Bottom, dye.Light, dye.Middle, dye.Middle.Darker(.25f)));
        using (brush.Within(fill))
        {
            using var gloss = Shape.Box(room.Left + 3, room.Top + 1.5f, room.Width - 6, room.Height * .38f, room.Height * .2f);
            brush.Fill(gloss, Tone.White.Fade(.45f));
        }
    }

    public static void Input(Brush brush, SKRect area)
    {
        using var field = Shape.Box(area.Inset(3), 9);
        brush.Fill(field, Ink.Down(area.Top, area.Bottom, Tone.Hex(0x1A0C0C), Tone.Hex(0x2E1816)));
        using (brush.Within(field)) brush.Outline(field, 8, Tone.Black.Fade(.7f), 3);
        brush.Outline(field, 2, Ink.Down(area.Top, area.Bottom, Tone.Hex(0x7A4E2C), Tone.Hex(0xD0A060)));
    }

    public static void Check(Brush brush, SKRect area, bool on)
    {
        using var box = Shape.Box(area.Inset(5), 8);
        brush.Fill(box, Ink.Down(area.Top, area.Bottom, Tone.Hex(0x160A0A), Tone.Hex(0x341A18)));
        brush.GoldLine(box, 2.2f);
        if (on) Tick(brush, area.MidX, area.MidY, .62f);
    }

    public static void Radio(Brush brush, SKRect area, bool on)
    {
        using var ring = Shape.Circle(area.MidX, area.MidY, area.Width / 2 - 6);
        brush.Fill(ring, Ink.Down(area.Top, area.Bottom, Tone.Hex(0x160A0A), Tone.Hex(0x341A18)));
        brush.GoldLine(ring, 2.2f);
        if (!on) return;
        brush.Dot(area.MidX, area.MidY, 12, Tone.Hex(0x52D832).Fade(.6f), 3);
        brush.Dot(area.MidX, area.MidY, 9.5f, Ink.Round(area.MidX - 3, area.MidY - 4, 13, Tone.White, Dye.Green.Light, Dye.Green.Middle));
    }

    public static void Switch(Brush brush, SKRect area, bool on)
    {
        using var track = Shape.Box(area.Inset(5), area.Height / 2 - 5);
        brush.Fill(track, on
            ? Ink.Down(area.Top, area.Bottom, Dye.Green.Dark, Dye.Green.Middle)
            : Ink.Down(area.Top, area.Bottom, Tone.Hex(0x160A0A), Tone.Hex(0x402420)));
        using (brush.Within(track)) brush.Outline(track, 7, Tone.Black.Fade(.5f), 3);
        brush.GoldLine(track, 2);
        var side = area.Height - 2;
        using var _ = brush.At(on ? area.Right - side - 1 : 1, 1, 0, side / 56, side / 56);
        Knob(brush, new SKRect(0, 0, 56, 56));
    }

    public static void Knob(Brush brush, SKRect area)
    {
        using var knob = Shape.Circle(area.MidX, area.MidY - 1, area.Width / 2 - 8);
        brush.Shadow(knob, 3, 2.4f, .7f);
        brush.Inked(knob, Ink.Round(area.MidX - 6, area.MidY - 10, area.Width * .6f, Tone.GoldLight, Tone.Gold, Tone.GoldDark), 2);
        using var inner = Shape.Circle(area.MidX, area.MidY - 1, area.Width / 2 - 15);
        brush.Outline(inner, 1.8f, Tone.GoldDark);
        brush.Dot(area.MidX, area.MidY - 1, 5, Ink.Round(area.MidX - 2, area.MidY - 3, 6, Tone.White, Tone.Hex(0xFF6A42), Tone.Hex(0x8A1210)));
    }

    public static void Track(Brush brush, SKRect area)
    {
        using var track = Shape.Box(area.Inset(4), 4);
        brush.Fill(track, Tone.Black.Fade(.5f));
        brush.Outline(track, 1, Tone.GoldDark.Fade(.5f));
    }

    public static void Thumb(Brush brush, SKRect area)
    {
        using var thumb = Shape.Box(area.Inset(3), 5);
        brush.Inked(thumb, Ink.Linear(area.Left, 0, area.Right, 0, Tone.GoldLight, Tone.Gold, Tone.GoldDark), 1.4f);
    }

    /// <summary>A gold arrow head.</summary>
    /// <param name="turn">Degrees clockwise from pointing right.</param>
    public static void Arrow(Brush brush, SKRect area, float turn)
    {
        using var _ = brush.At(area.MidX, area.MidY, turn);
        using var head = Shape.Svg("M-16 -28 Q-2 -20 20 0 Q-2 20 -16 28 Q-4 12 -5 0 Q-4 -12 -16 -28 Z");
        brush.Shadow(head, 2.5f, 2.4f, .75f);
        brush.Fill(head, Ink.Linear(-16, -28, 12, 24, Tone.GoldLight, Tone.Gold, Tone.GoldDark));
        brush.Outline(head, 2.6f, Tone.Hex(0x4A1A0A));
        brush.Outline("M-9 -19 Q2 -11 14 0", 1.6f, Tone.White.Fade(.8f));
    }

    public static void Tick(Brush brush, float x, float y, float scale)
    {
        using var _ = brush.At(x, y, 0, scale, scale);
        using var tick = Shape.Svg("M-20 -1 L-6 15 L21 -17");
        brush.Outline(tick, 17, Tone.Hex(0x0C3A0C));
        brush.Outline(tick, 10.5f, Ink.Down(-17, 16, Tone.Hex(0xC8FF8A), Tone.Hex(0x3CB82A)));
    }

    public static void Bubble(Brush brush, SKRect area, bool mine)
    {
        using var _ = brush.At(mine ? area.Right : 0, 0, 0, mine ? -1 : 1);
        using var bubble = Shape.Svg("M18 5 L96 5 Q107 5 107 16 L107 68 Q107 79 96 79 L36 79 L17 92 L20 79 Q7 79 7 68 L7 16 Q7 5 18 5 Z");
        brush.Shadow(bubble, 2, 2, .45f);
        brush.Fill(bubble, mine
            ? Ink.Down(5, 92, Tone.Hex(0xE4F6C4), Tone.Hex(0xB6DC8C))
            : Ink.Down(5, 92, Tone.Hex(0xFBF2DA), Tone.Hex(0xE8D2A6)));
        brush.Outline(bubble, 2.2f, mine ? Tone.Hex(0x5A8A3A) : Tone.Hex(0x8A5E32));
    }
}
