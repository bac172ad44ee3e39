using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>What floors, walls and hangings of a 3D hall are painted with: lacquer, gold leaf and silk.</summary>
sealed class RoomArt(Fonts fonts)
{
    const int Side = 1024;
    const int Places = 7;      // on the turntable, one for each master
    const float Middle = Side / 2f, PlaceReach = 408, PlaceRadius = 82;      // pixels

    const string FretKey = "M-16 16 L-16 -16 L16 -16 L16 9 L-5 9 L-5 -4 L6 -4";

    static readonly SKColor lacquer = Tone.Hex(0x8E1A14), night = Tone.Hex(0x16101C), jade = Tone.Hex(0x14585A), indigo = Tone.Hex(0x1C3464);

    /// <summary>Each country's silk, its gold, and the character that stands for it.</summary>
    static readonly (string Name, string Sign, uint Silk, uint Thread)[] countries =
    [
        ("shuoyuan", "朔", 0x3E6A34, 0xF0E4BC), ("xiuyun", "岫", 0x5A4492, 0xF2E6FF), ("cangyu", "沧", 0x1E5C94, 0xE4F2FF), ("chiyuan", "赤", 0xA82A1C, 0xFFE08A),
    ];

    public IEnumerable<Picture> All() =>
    [
        Made("turntable", Side, Side, Turntable),
        Made("sun", Side, Side, Sun),
        Made("plaque", 768, 256, Plaque),
        Made("carpet", 512, 1024, Carpet),
        Made("beam", 1024, 128, Beam),
        Made("wall", 512, 1024, Wall),
        Made("window", 512, 1024, Window),
        Made("column", 512, 1024, Column),
        .. countries.Select(country => Made("silk." + country.Name, 256, 1024,
            brush => Silk(brush, country.Sign, Tone.Hex(country.Silk), Tone.Hex(country.Thread)))),
    ];

    static Picture Made(string name, int width, int height, Action<Brush> draw) => new("room/" + name, "Rooms", name, width, height, Picture.NoBorder, draw);

    static SKRect Area(int width, int height) => new(0, 0, width, height);

    /// <summary>Lacquer inlaid with gold: a sun in the middle, a ring of petals, and a round place for each master.</summary>
    static void Turntable(Brush brush)
    {
        brush.Area(Area(Side, Side), Ink.Round(Middle, Middle, Middle, [0, .5f, 1], Tone.Hex(0xB02A1C), lacquer, Tone.Hex(0x4A0C10)));
        Ringed(brush, 500, 24);
        Fret(brush, 478, 96, 11);
        Ringed(brush, 458, 5);

        Petals(brush, 28, 290, 352, .5f, Tone.Hex(0xD8A048), Tone.Hex(0x5A1410));
        Ringed(brush, 288, 7);
        brush.Dot(Middle, Middle, 282, Ink.Round(Middle, Middle, 282, Tone.Hex(0x2C7A76), Tone.Hex(0x0C3038)));
        for (var i = 0; i < 14; i++)
        {
            using var _ = brush.At(Middle, Middle, i * 360f / 14);
            Cloud(brush, 0, -232, 1.1f, Tone.Gold, 5);
        }
        Ringed(brush, 186, 6);
        using (var rays = Shape.Star(Middle, Middle, 182, 16, .66f))
        {
            brush.Fill(rays, Ink.Round(Middle, Middle, 182, Tone.GoldLight, Tone.Gold, Tone.GoldDark));
            brush.Outline(rays, 3, Tone.Line);
        }
        brush.Dot(Middle, Middle, 92, lacquer);
        Ringed(brush, 92, 8);
        for (var i = 0; i < 3; i++)
        {
            using var _ = brush.At(Middle, Middle, i * 120);
            brush.Outline("M0 0 C34 -8 40 -50 4 -66 C-22 -66 -30 -44 -14 -34", 13, Tone.Gold);
        }

        for (var i = 0; i < Places; i++)
        {
            using var _ = brush.At(Middle, Middle, i * 360f / Places);
            using var place = Shape.Circle(0, PlaceReach, PlaceRadius);
            brush.Fill(place, Ink.Round(0, PlaceReach, PlaceRadius, Tone.Hex(0xF6E2B0), Tone.Hex(0xC89A54)));
            brush.GoldLine(place, 10);
            using (var star = Shape.Star(0, PlaceReach, PlaceRadius * .74f, 8, .72f)) brush.Outline(star, 4, Tone.Hex(0x8A4E18));
            brush.Dot(0, PlaceReach, 22, lacquer);
            using var __ = brush.At(0, 0, 180f / Places);
            Cloud(brush, 0, PlaceReach, 1.9f, Tone.Gold, 6);
        }
    }

    /// <summary>The great disc behind the champions, in beaten gold.</summary>
    static void Sun(Brush brush)
    {
        brush.Dot(Middle, Middle, 510, Tone.GoldDark.Darker(.5f));
        brush.Dot(Middle, Middle, 500, Ink.Round(Middle, Middle, 500, [0, .34f, .6f, 1], Tone.Hex(0xFFF0B0), Tone.Hex(0xF2B648),
            Tone.Hex(0xC87E28), Tone.Hex(0x8A4A18)));
        using (var rays = Shape.Rays(Middle, Middle, 56, .026f, static i => i % 2 == 0 ? 392 : 350))
        {
            brush.Fill(rays, Tone.GoldLight.Fade(.75f));
            brush.Outline(rays, 2, Tone.Hex(0x7A3E10).Fade(.7f));
        }
        Ringed(brush, 488, 20);
        Fret(brush, 452, 72, 13);
        Ringed(brush, 416, 10);
        brush.Dot(Middle, Middle, 262, Ink.Round(Middle, Middle, 262, Tone.Hex(0xE0482A), Tone.Hex(0x9A1A14), Tone.Hex(0x5A0C0E)));
        Ringed(brush, 262, 14);
        Petals(brush, 24, 200, 250, .52f, Tone.Gold, Tone.Hex(0x7A1810));
        for (var i = 0; i < 9; i++)
        {
            using var _ = brush.At(Middle, Middle, i * 40);
            Cloud(brush, 0, -150, 1.5f, Tone.GoldLight, 8);
        }
        using var sun = Shape.Circle(Middle, Middle, 96);
        brush.Fill(sun, Ink.Round(Middle - 20, Middle - 24, 120, Tone.White, Tone.Hex(0xFFE07A), Tone.Hex(0xE89A30)));
        brush.GoldLine(sun, 9);
    }

    void Plaque(Brush brush)
    {
        using var frame = Shape.Box(14, 14, 740, 228, 18);
        brush.Fill(frame, Ink.Down(0, 256, indigo.Lighter(.12f), indigo, night));
        using (var edge = Shape.Box(24, 24, 720, 208, 12)) brush.Outline(edge, 20, lacquer);
        brush.GoldLine(frame, 12);
        using (var inner = Shape.Box(42, 42, 684, 172, 8)) brush.Outline(inner, 4, Tone.Gold);
        brush.Text("名人堂", 384, 180, fonts.Title, 156, Ink.Down(50, 200, Tone.GoldLight, Tone.Gold, Tone.Hex(0xD08A30)), 10, Tone.Hex(0x2A1408));
    }

    /// <summary>It repeats along its length.</summary>
    static void Carpet(Brush brush)
    {
        brush.Area(Area(512, 1024), Ink.Linear(0, 0, 512, 0, Tone.Hex(0x7A0E12), Tone.Hex(0xB82420), Tone.Hex(0x7A0E12)));
        foreach (var (x, width) in new[] { (14f, 14f), (92f, 5f), (420f, 5f), (498f, 14f) }) brush.Line(x, 0, x, 1024, width, Tone.Gold);
        for (var y = 0; y < 1024; y += 64)
            foreach (var x in new[] { 53f, 459f })
            {
                using var _ = brush.At(x, y + 32, 0, 1.15f);
                brush.Outline(FretKey, 4.5f, Tone.Gold.Darker(.1f));
            }
        for (var y = 128; y < 1024; y += 256)
        {
            using var flower = Shape.Star(256, y, 92, 8, .62f);
            brush.Fill(flower, Ink.Round(256, y, 92, Tone.Hex(0xE8B454), Tone.Hex(0xA85A20)));
            brush.Outline(flower, 4, Tone.Hex(0x5A0C0E));
            brush.Dot(256, y, 34, Tone.Hex(0x8E1A14));
            brush.Dot(256, y, 16, Tone.GoldLight);
            foreach (var side in new[] { -1, 1 })
            {
                using var _ = brush.At(256 + side * 118, y + 128, 0, side);
                Cloud(brush, 0, 0, 1.3f, Tone.Gold.Darker(.15f), 5);
            }
        }
    }

    /// <summary>A painted beam: green and blue fields between gold lines, as old halls have them.</summary>
    static void Beam(Brush brush)
    {
        brush.Area(Area(1024, 128), Ink.Down(0, 128, Tone.Hex(0x2A7E7C), jade, Tone.Hex(0x0A2C34)));
        for (var i = 0; i < 4; i++)
        {
            var x = i * 256 + 128f;
            using var field = Shape.Polygon((x - 104, 64), (x - 78, 20), (x + 78, 20), (x + 104, 64), (x + 78, 108), (x - 78, 108));
            brush.Fill(field, i % 2 == 0 ? Ink.Down(20, 108, Tone.Hex(0x2C52A0), Tone.Hex(0x142650))
                : Ink.Down(20, 108, Tone.Hex(0xC83A24), Tone.Hex(0x6A1210)));
            brush.Outline(field, 5, Tone.Gold);
            Cloud(brush, x - 22, 64, 1.1f, Tone.GoldLight, 5);
            using var stone = Shape.Polygon((x + 128, 30), (x + 146, 64), (x + 128, 98), (x + 110, 64));
            brush.Fill(stone, Tone.Hex(0xE8E0C0));
            brush.Outline(stone, 4, Tone.Gold);
        }
        foreach (var y in new[] { 6f, 122f }) brush.Line(0, y, 1024, y, 10, Tone.Gold);
    }

    /// <summary>A wall of dark lacquer with a framed field.</summary>
    static void Wall(Brush brush)
    {
        brush.Area(Area(512, 1024), Ink.Down(0, 1024, Tone.Hex(0x6A1612), Tone.Hex(0x8A2018), Tone.Hex(0x4A0E0E)));
        foreach (var (top, bottom) in new[] { (40f, 690f), (730f, 984f) })
        {
            using var field = Shape.Box(46, top, 420, bottom - top, 16);
            brush.Fill(field, Ink.Down(top, bottom, Tone.Hex(0x7C1C16), Tone.Hex(0x3E0C0E)));
            brush.GoldLine(field, 9);
            using var inner = Shape.Box(76, top + 30, 360, bottom - top - 60, 8);
            brush.Outline(inner, 3, Tone.Gold.Fade(.7f));
        }
        using var disc = Shape.Circle(256, 360, 128);
        brush.Fill(disc, Ink.Round(256, 360, 128, Tone.Hex(0xC88A3C), Tone.Hex(0x7A3A14)));
        brush.GoldLine(disc, 9);
        for (var i = 0; i < 5; i++)
        {
            using var _ = brush.At(256, 360, i * 72);
            Cloud(brush, 0, -70, 1.3f, Tone.GoldLight, 7);
        }
        foreach (var side in new[] { -1, 1 })
        {
            using var _ = brush.At(256, 856, 0, side);
            Cloud(brush, 74, 0, 2, Tone.Gold, 7);
        }
    }

    /// <summary>Paper with the evening behind it, and the lattice before it.</summary>
    static void Window(Brush brush)
    {
        brush.Area(Area(512, 1024), Ink.Round(256, 560, 620, Tone.Hex(0xFFF2C4), Tone.Hex(0xFFC468), Tone.Hex(0xC86A28)));
        var wood = Tone.Hex(0x3A0E0A);
        for (var i = 1; i < 8; i++) brush.Line(i * 64, 0, i * 64, 1024, 9, wood);
        for (var i = 1; i < 16; i++) brush.Line(0, i * 64, 512, i * 64, 9, wood);
        for (var y = 128; y < 1024; y += 256)
            for (var x = 128; x < 512; x += 256)
            {
                using var eye = Shape.Circle(x, y, 66);
                brush.Fill(eye, Ink.Round(x, y, 66, Tone.Hex(0xFFF6D8), Tone.Hex(0xFFD080)));
                brush.Outline(eye, 11, wood);
                using var knot = Shape.Star(x, y, 60, 4, .42f);
                brush.Outline(knot, 8, wood);
            }
        using var frame = Shape.Box(10, 10, 492, 1004);
        brush.Outline(frame, 34, wood);
        brush.Outline(frame, 6, Tone.Gold);
    }

    /// <summary>Red lacquer with a golden dragon that winds round it: both sides meet.</summary>
    static void Column(Brush brush)
    {
        const int turns = 2;
        const float rise = 1024f / turns;
        brush.Area(Area(512, 1024), Ink.Down(0, 1024, Tone.Hex(0xB8241A), Tone.Hex(0xA01C16), Tone.Hex(0x86140F)));
        for (var i = 0; i < 10; i++)
        {
            var (x, y) = (i * 197 % 512, i * 107 % 1024);
            foreach (var wrap in new[] { -512, 0, 512 }) Cloud(brush, x + wrap, y, 1.5f, Tone.Hex(0xD89040).Fade(.5f), 5);
        }
        for (var turn = -1; turn <= turns; turn++)
        {
            using var body = Shape.Of(path =>
            {
                path.MoveTo(-120, At(-120));
                for (var x = -100; x <= 632; x += 20) path.LineTo(x, At(x));
            });
            brush.Outline(body, 96, Tone.Hex(0x4A0C08).Fade(.55f), 8);
            brush.Outline(body, 78, Tone.GoldDark);
            brush.Outline(body, 68, Ink.Down(0, 1024, Tone.Hex(0xF0BC58), Tone.Hex(0xE0A040)));
            for (var x = -120; x <= 632; x += 16)
            {
                var y = At(x);
                for (var row = -1; row <= 1; row++)
                {
                    using var scale = Shape.Circle(x + row % 2 * 8, y + row * 20, 11);
                    brush.Outline(scale, 2.6f, Tone.Hex(0x8A4A14).Fade(.8f));
                }
                using var spine = Shape.Polygon((x - 8, y - 34), (x + 2, y - 56), (x + 8, y - 34));
                brush.Fill(spine, Tone.Hex(0xE8522C));
            }

            float At(float x) => (turn + 1) * rise - x / 512f * rise + MathF.Sin(x / 512f * MathF.Tau * 2) * 26;
        }
    }

    /// <summary>A long banner with a country's sign in a ring.</summary>
    void Silk(Brush brush, string sign, SKColor silk, SKColor thread)
    {
        brush.Area(Area(256, 1024), Ink.Linear(0, 0, 256, 0, silk.Darker(.25f), silk.Lighter(.1f), silk.Darker(.3f)));
        for (var row = 0; row < 12; row++)
            for (var i = 0; i < 3; i++) Cloud(brush, i * 96 + row % 2 * 48 + 16, row * 88 + 40, .8f, thread.Fade(.13f), 5);
        brush.Area(new SKRect(0, 0, 256, 46), Tone.Gold.Darker(.25f));
        foreach (var x in new[] { 12f, 244f }) brush.Line(x, 0, x, 1024, 12, Tone.Gold);
        foreach (var x in new[] { 28f, 228f }) brush.Line(x, 46, x, 1024, 3, thread.Fade(.8f));
        using var ring = Shape.Circle(128, 300, 92);
        brush.Fill(ring, Ink.Round(128, 300, 92, silk.Darker(.35f), silk.Darker(.6f)));
        brush.GoldLine(ring, 10);
        brush.Text(sign, 128, 352, fonts.Title, 150, thread, 6, silk.Darker(.8f));
        foreach (var y in new[] { 500f, 700f, 900f })
        {
            using var stone = Shape.Star(128, y, 50, 4, .5f);
            brush.Fill(stone, Tone.Gold);
            brush.Dot(128, y, 12, silk.Darker(.3f));
        }
        for (var x = 0; x < 256; x += 10) brush.Line(x + 5, 984, x + 5, 1024, 6, Tone.Gold);
    }

    static void Ringed(Brush brush, float radius, float width)
    {
        using var ring = Shape.Circle(Middle, Middle, radius);
        brush.GoldLine(ring, width);
    }

    static void Fret(Brush brush, float radius, int count, float size)
    {
        for (var i = 0; i < count; i++)
        {
            using var _ = brush.At(Middle, Middle, i * 360f / count);
            using var __ = brush.At(0, -radius, 0, size / 16, size / 16);
            brush.Outline(FretKey, 5, Tone.Gold);
        }
    }

    static void Petals(Brush brush, int count, float inner, float outer, float wide, SKColor light, SKColor dark)
    {
        var half = MathF.PI * inner / count * wide * 2;
        for (var i = 0; i < count; i++)
        {
            using var _ = brush.At(Middle, Middle, i * 360f / count);
            using var petal = Shape.Svg($"""
                M{-half * .6f} {-inner} Q{-half * 1.2f} {-(inner + outer) / 2} 0 {-outer}
                Q{half * 1.2f} {-(inner + outer) / 2} {half * .6f} {-inner} Z
                """);
            brush.Fill(petal, Ink.Down(-outer, -inner, light, dark));
            brush.Outline(petal, 3, Tone.GoldLight.Fade(.8f));
        }
    }

    /// <summary>A cloud of good omen: a curl to each side and a tail.</summary>
    static void Cloud(Brush brush, float x, float y, float size, SKColor color, float line)
    {
        using var _ = brush.At(x, y, 0, size, size);
        brush.Outline("M-30 10 C-36 -10 -12 -18 -6 -4 C-4 6 -18 8 -18 -1 M-6 -4 C-2 -24 26 -20 24 -2 C22 10 6 8 9 -2 M-30 10 L34 10", line, color);
    }
}
