/*
 * Paints one icon for each team of animal and cart, all facing right. All turns the table of teams
 * into pictures whose callbacks run Draw, which lays down shadow and shafts, then Cart, then
 * Animal. Cart works in icon coordinates, while Animal has its origin between the feet, so Draw
 * moves and scales it onto the ground line. Most shapes get a wide dark stroke first and their
 * colour on top, which leaves a dark rim, so these pairs must keep their order.
 */
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>Carts of the escorts with the animals that draw them, on their way to the right.</summary>
static class Caravans
{
    /// <summary>
    /// The shapes are placed by fixed numbers for this size; changing it alone would not scale
    /// them.
    /// </summary>
    const int Side = 256;
    /// <summary>
    /// The height on which near wheels and hooves stand, measured from the top.
    /// </summary>
    const float Ground = 200;

    /// <summary>Who draws a cart, and what it is made of.</summary>
    /// <param name="Size">1 is a horse.</param>
    /// <param name="Ears">Their length.</param>
    sealed record Team(SKColor Coat, SKColor Mane, SKColor Wood, SKColor Cloth, float Size, float Ears, int Humps = 0,
        bool HasHorns = false, bool IsQilin = false);

    /// <summary>
    /// Position gives the icon its number, cart1 to cart5, so reordering the rows renames the
    /// icons.
    /// </summary>
    static readonly Team[] teams =
    [
        new(Tone.Hex(0x9A9086), Tone.Hex(0x4A423C), Tone.Hex(0xC2A860), Tone.Hex(0xC8AE74), .84f, 15),
        new(Tone.Hex(0x9C5A30), Tone.Hex(0x2C1610), Tone.Hex(0x9C6234), Tone.Hex(0x4E7C9C), 1, 8),
        new(Tone.Hex(0x7A5236), Tone.Hex(0x3A2418), Tone.Hex(0x6E7078), Tone.Hex(0x4C8A5E), 1.04f, 7, HasHorns: true),
        new(Tone.Hex(0xD0A060), Tone.Hex(0x8A5A2C), Tone.Hex(0xB8C2D0), Tone.Hex(0x8454A4), 1.04f, 6, Humps: 2),
        new(Tone.Hex(0x3E9C8C), Tone.Hex(0xF0A030), Tone.Hex(0xDCA83C), Tone.Hex(0xC03028), 1.08f, 9, IsQilin: true),
    ];

    /// <summary>
    /// The third argument is the record's generated text, which lists every property. It changes
    /// with any value in the table, but not when only the drawing code changes.
    /// </summary>
    public static IEnumerable<Picture> All() =>
        teams.Select(static (team, i) => new Picture($"icon/cart{i + 1}", "Scenes", $"{team}", Side, Side, Picture.NoBorder, brush => Draw(brush, team)));

    static void Draw(Brush brush, Team team)
    {
        brush.Oval(132, Ground + 3, 116, 12, Tone.Black.Fade(.5f), 5);
        // The shafts go first, so that the cart and the animal cover their ends.
        brush.Line(112, 158, 196, 150, 7, Tone.Line);
        brush.Line(112, 158, 196, 150, 3.6f, team.Wood.Lighter(.2f));
        Cart(brush, team);
        // Scaling happens around the feet, so larger animals still stand on the ground. At size
        // 1.08 the muzzle, 53 from the origin, lands at about 249 of 256, which leaves little room
        // to grow.
        using (brush.At(184, Ground, 0, team.Size * 1.14f, team.Size * 1.14f)) Animal(brush, team);
    }

    static void Cart(Brush brush, Team team)
    {
        // The far wheels are smaller, darker and shifted, and end 6 above the near ones, which
        // gives the cart its depth. Everything else on the cart covers them.
        foreach (var x in new[] { 44, 106 }) Wheel(brush, x + 7, Ground - 27, 21, team.Wood.Darker(.6f));
        Landmarks.Banner(brush, 22, 148, 92);

        // The load looks out at the back, the canopy lies over it.
        foreach (var (x, y, size, tone) in new[] { (26, 138, 14, 0xC49A5Cu), (44, 132, 15, 0xA8763Cu), (118, 138, 13, 0xC49A5Cu) })
        {
            brush.Dot(x, y, size + 1.6f, Tone.Line);
            brush.Dot(x, y, size, Ink.Round(x - 5, y - 6, size * 1.7f, Tone.Hex(tone).Lighter(.5f), Tone.Hex(tone), Tone.Hex(tone).Darker(.6f)));
        }
        using (var canopy = Shape.Svg("M26 146 C22 92 44 74 78 74 C112 74 130 92 128 146 Z"))
        {
            brush.Outline(canopy, 5, Tone.Line);
            brush.Fill(canopy, Ink.Linear(34, 70, 126, 150, team.Cloth.Lighter(.62f), team.Cloth, team.Cloth.Darker(.55f)));
            using (brush.Within(canopy))
            {
                // Ribs lean towards the middle at 78: the one from 46 ends at 59.4, the one from
                // 108 at 95.4. They start below the canopy and end above it, so the clip trims
                // them to its edge.
                foreach (var x in new[] { 46, 66, 88, 108 })
                {
                    brush.Outline(FormattableString.Invariant($"""
                        M{x} 150 C{x - 3} 110 {x + (78 - x) * .3f} 84 {x + (78 - x) * .42f} 72
                        """), 5, team.Cloth.Darker(.5f).Fade(.5f), 2);
                    // The light line repeats the rib 3 to the left. Its lean still comes from the
                    // unshifted x, which keeps the two parallel.
                    brush.Outline(FormattableString.Invariant($"""
                        M{x - 3} 150 C{x - 6} 110 {x - 3 + (78 - x) * .3f} 84 {x - 3 + (78 - x) * .42f} 72
                        """), 1.8f, Tone.White.Fade(.4f));
                }
                brush.Area(new SKRect(20, 134, 132, 140), Ink.Gilt(new SKRect(20, 134, 132, 140)));
            }
            brush.Outline("M34 110 C38 88 54 79 76 78", 3, Tone.White.Fade(.5f), 1.4f);
        }

        // Painted after the canopy, whose lower edge at 146 disappears behind the bed's top at
        // 144.
        var bed = new SKRect(16, 144, 134, 170);
        using (var box = Shape.Box(bed, 3))
        {
            brush.Outline(box, 5, Tone.Line);
            brush.Fill(box, Ink.Down(bed.Top, bed.Bottom, team.Wood.Lighter(.45f), team.Wood, team.Wood.Darker(.5f)));
            using (brush.Within(box))
            {
                foreach (var y in new[] { 153, 162 }) brush.Line(bed.Left, y, bed.Right, y, 1.4f, Tone.Line.Fade(.6f));
                brush.Area(new SKRect(95, bed.Top, bed.Right, bed.Bottom), Ink.Linear(95, 0, bed.Right, 0, Tone.Black.Fade(0), Tone.Black.Fade(.36f)));
            }
        }
        foreach (var x in new[] { 22, 75, 128 })
        {
            // The bands stick out 2 above and below the bed, so they are painted outside its clip.
            using var iron = Shape.Box(x - 4, bed.Top - 2, 8, 30, 2);
            brush.Inked(iron, Ink.Gilt(iron.Bounds), 1.4f);
        }
        foreach (var x in new[] { 44, 106 }) Wheel(brush, x, Ground - 25, 25, team.Wood);
    }

    /// <summary>
    /// The rim's stroke is centred 4 inside the radius, so the coloured ring ends .5 short of it
    /// and the dark one 1.5 beyond.
    /// </summary>
    static void Wheel(Brush brush, float x, float y, float radius, SKColor wood)
    {
        using var rim = Shape.Circle(x, y, radius - 4);
        brush.Outline(rim, 11, Tone.Line);
        for (var spoke = 0; spoke < 5; spoke++)
        {
            // Each line crosses the whole wheel, so five of them, 36 degrees apart, make ten
            // spokes.
            var (sin, cos) = MathF.SinCos(spoke * MathF.PI / 5 + .2f);
            foreach (var (width, ink) in new[] { (5.4f, Tone.Line), (2.8f, wood.Lighter(.15f)) })
                brush.Line(x - cos * (radius - 5), y - sin * (radius - 5), x + cos * (radius - 5), y + sin * (radius - 5), width, ink);
        }
        // The coloured rim comes after the spokes to hide their ends, and the hub after that to
        // hide their crossing.
        brush.Outline(rim, 7, Ink.Linear(x - radius, y - radius, x + radius, y + radius, wood.Lighter(.6f), wood, wood.Darker(.6f)));
        brush.Dot(x, y, 6.6f, Tone.Line);
        brush.Dot(x, y, 5, Ink.Round(x - 2, y - 2, 7, Tone.GoldLight, Tone.Gold, Tone.GoldDark));
    }

    /// <summary>Its feet are at 0, 0; it looks to the right.</summary>
    static void Animal(Brush brush, Team team)
    {
        var (coat, dark) = (team.Coat, team.Coat.Darker(.42f));
        // The far legs are darker and come before the body, which covers their upper ends; the
        // near legs follow after it.
        Leg("M-24 -34 Q-30 -20 -22 -14 L-30 -2", dark);
        Leg("M16 -34 Q26 -22 28 -15 L22 -2", dark);
        using (var tail = Shape.Svg("M-33 -44 C-46 -42 -44 -24 -40 -14 C-36 -22 -34 -32 -30 -38 Z"))
            brush.Inked(tail, Ink.Down(-44, -14, team.Mane.Lighter(.25f), team.Mane), 1.6f);
        // Humps lie under the body, so only their tops rise above the back.
        if (team.Humps > 0)
            foreach (var x in new[] { -18, 3 })
            {
                using var hump = Shape.Oval(x, -54, 10, 13);
                brush.Outline(hump, 4, Tone.Line);
                brush.Fill(hump, Ink.Round(x - 4, -62, 20, coat.Lighter(.5f), coat, dark));
            }

        using (var body = Shape.Svg("""
            M-34 -42 C-36 -56 -20 -56 -9 -53 C2 -50 9 -53 14 -60 C18 -68 22 -78 29 -84 L37 -86 C42 -82 48 -74 53 -69
            C57 -64 52 -59 46 -61 L36 -65 C33 -58 31 -50 29 -43 C27 -32 21 -28 13 -27 C0 -24 -13 -25 -22 -28
            C-32 -30 -35 -36 -34 -42 Z
            """))
        {
            brush.Outline(body, 4.4f, Tone.Line);
            brush.Fill(body, Ink.Linear(-14, -84, 4, -26, coat.Lighter(.5f), coat.Lighter(.12f), coat, dark));
            using (brush.Within(body))
            {
                brush.Oval(-4, -24, 32, 8, Tone.Black.Fade(.36f), 4);
                brush.Outline("M-32 -50 C-20 -54 -6 -50 4 -50 C14 -52 18 -70 30 -82", 2.4f, Tone.White.Fade(.42f), 1.2f);
                if (team.IsQilin)
                    for (var row = 0; row < 5; row++)
                        for (var i = 0; i < 13; i++)
                            brush.Outline(FormattableString.Invariant($"M{-38 + i * 6 + row % 2 * 3} {-53 + row * 6} q3 5 6 0"), 1, Tone.GoldLight.Fade(.6f));
            }
        }
        Leg("M-26 -36 Q-22 -22 -18 -15 L-14 -1", coat);
        Leg("M20 -34 Q18 -20 14 -14 L10 -1", coat);

        using (var mane = Shape.Svg("M33 -88 C24 -90 14 -74 10 -58 C16 -62 20 -58 22 -62 C22 -70 28 -78 34 -82 Z"))
            if (team.Humps == 0 && !team.HasHorns) brush.Inked(mane, Ink.Linear(10, -90, 30, -60, team.Mane.Lighter(.4f), team.Mane), 1.4f);
        // The tip leans back as the ear grows: a length of 15 puts it at 27, -99, a length of 7 at
        // 28.6, -91.
        using (var ear = Shape.Polygon((30, -83), (30 - team.Ears * .2f, -84 - team.Ears), (36, -85))) brush.Inked(ear, coat.Lighter(.2f), 1.6f);
        if (team.HasHorns || team.IsQilin)
        {
            var horn = team.IsQilin ? "M33 -85 C30 -96 24 -102 16 -104 M28 -96 C30 -102 34 -106 38 -108" : "M33 -84 C34 -96 44 -98 50 -94";
            brush.Outline(horn, 5.4f, Tone.Line);
            brush.Outline(horn, 2.8f, team.IsQilin ? Tone.Gold : Tone.Paper);
        }
        brush.Dot(41, -75, 2.2f, Tone.Line);
        brush.Dot(40.4f, -75.6f, .7f, Tone.White);

        // Harness and saddle cloth.
        brush.Outline("M34 -64 L43 -80 M45 -61 L50 -72", 1.8f, Tone.Hex(0xB82420));
        brush.Outline("M14 -58 C22 -50 26 -42 26 -32", 4.6f, Tone.Line);
        brush.Outline("M14 -58 C22 -50 26 -42 26 -32", 2.6f, Tone.Hex(0xC83A2A));
        // Uses the canopy's colour, so that animal and cart belong together.
        using var cloth = Shape.Svg("M-16 -55 L2 -52 L4 -34 L-16 -35 Z");
        brush.Inked(cloth, Ink.Linear(-16, -54, 4, -34, team.Cloth.Lighter(.4f), team.Cloth, team.Cloth.Darker(.4f)), 1.6f);
        brush.Outline("M-15 -38 L4 -37", 2, Tone.Gold);

        // The path must run from hip to hoof, because the hoof is set at its last point, reaching
        // a little further forward than back.
        void Leg(string way, SKColor tone)
        {
            brush.Outline(way, 11, Tone.Line);
            brush.Outline(way, 7.4f, tone);
            using var path = Shape.Svg(way);
            var foot = path.LastPoint;
            brush.Line(foot.X - 2, foot.Y, foot.X + 3, foot.Y, 6, Tone.Line);
        }
    }
}
