/*
 * Draws hair and beards in separate passes, as the head has to come between them. Behind lays down
 * the mass that hangs at the back, Over puts a cap of hair on the skull and then adds knots,
 * braids or locks, and Beard covers the lower face. The passes share no state; they fit together
 * because they test the same "hair" value and use matching coordinates. Figure.Hair does the
 * painting: it fills an outline and blends strands between two curves, each given as eight
 * numbers.
 */
namespace Bannerhall.ContentBuilder;

/// <summary>Hair and beards. What hangs behind the body is drawn first, what falls over it last.</summary>
static class Hairs
{
    /// <summary>
    /// Styles that need both the mass from Behind and the Locks from Over. A style added here gets
    /// the two together.
    /// </summary>
    static readonly string[] fallsLong = ["loose", "long", "loops", "wild"];

    public static void Behind(Figure figure)
    {
        var look = figure.Look;
        if (look.Is("hair", fallsLong))
            figure.Hair("M-70 -50 C-112 40 -118 170 -108 330 C-60 380 60 380 108 330 C118 170 112 40 70 -50 Z",
                [-66, -40, -104, 60, -110, 200, -100, 340], [66, -40, 104, 60, 110, 200, 100, 340], 26);
        if (look.Is("hair", "bob"))
            figure.Hair("M-72 -50 C-98 0 -100 60 -88 116 C-40 136 40 136 88 116 C100 60 98 0 72 -50 Z",
                [-66, -40, -92, 20, -92, 70, -82, 116], [66, -40, 92, 20, 92, 70, 82, 116], 20);
        // The tail hangs on one side only, starting behind the crown; Over later adds the cuff
        // that seems to hold it.
        if (look.Is("hair", "tail"))
            figure.Hair("M-6 -112 C60 -168 138 -120 140 -20 C142 80 116 170 146 260 C96 220 84 130 92 40 C96 -30 70 -84 10 -92 Z",
                [0, -112, 70, -160, 134, -100, 140, 250], [10, -94, 60, -90, 96, -30, 110, 220], 12);
        if (look.Is("hair", "swept"))
            figure.Hair("M-66 -60 C-92 0 -84 70 -96 128 C-60 110 60 110 96 128 C84 70 92 0 66 -60 Z",
                [-60, -50, -86, 10, -80, 70, -90, 126], [60, -50, 86, 10, 80, 70, 90, 126], 18);
    }

    public static void Over(Figure figure)
    {
        var look = figure.Look;
        if (look.Is("hair", "bald"))
        {
            figure.Brush.Oval(-22, -74, 24, 12, Tone.White.Fade(.42f), 7);
            return;
        }
        // First one cap, then the additions that sit on it. "loops" gets Back, Loops and Locks,
        // "wild" gets Rough and Locks. "buns" has Curtain, but Fringe on a child, and "bob" or an
        // unlisted value ends at Fringe too.
        if (look.Is("hair", "knot", "tail", "swept", "loose", "loops")) Back(figure);
        else if (look.Is("hair", "long", "braids") || (look.Is("hair", "buns") && !look.IsChild)) Curtain(figure);
        else if (look.Is("hair", "short", "wild")) Rough(figure);
        else Fringe(figure);

        if (look.Is("hair", "knot")) Knot(figure);
        if (look.Is("hair", "tail")) Tie(figure);
        if (look.Is("hair", "buns")) Buns(figure);
        if (look.Is("hair", "loops")) Loops(figure);
        if (look.Is("hair", "braids")) Braids(figure);
        if (look.Is("hair", fallsLong)) Locks(figure);
    }

    /// <summary>Combed back from a clear forehead.</summary>
    static void Back(Figure figure)
    {
        // The outline goes over the crown and returns along the hairline, which leaves the
        // forehead free. The two guide curves mirror each other, so strands halfway between them
        // run straight up the middle of the face; Figure.Hair clips them to the outline.
        figure.Hair("""
            M-71 14 C-92 -62 -66 -124 0 -126 C66 -124 92 -62 71 14 C69 -14 63 -36 50 -52 C34 -66 14 -70 0 -64
            C-14 -70 -34 -66 -50 -52 C-63 -36 -69 -14 -71 14 Z
            """,
            [-70, 6, -78, -50, -60, -100, -14, -124], [70, 6, 78, -50, 60, -100, 14, -124], 22);
        Shine(figure);
        if (figure.Look.IsWoman || figure.Look.Is("age", "young"))
            figure.Both(_ => figure.Hair("M-58 -50 C-72 -20 -74 16 -66 56 C-62 30 -62 0 -48 -56 Z", [-56, -50, -72, -10, -72, 20, -66, 52],
                [-50, -54, -62, -10, -64, 20, -65, 52], 3));
    }

    /// <summary>Parted in the middle.</summary>
    static void Curtain(Figure figure)
    {
        // The half reaches to x 4, past the middle, so the two mirrored halves overlap at the
        // parting and no skin shows through.
        figure.Both(_ => figure.Hair("M4 -126 C-66 -126 -96 -62 -80 46 C-77 60 -74 68 -70 74 C-68 40 -64 4 -50 -22 C-38 -44 -16 -56 4 -84 Z",
            [0, -124, -76, -118, -92, -40, -76, 66], [2, -90, -30, -54, -58, -30, -70, 66], 14));
        // Called once, after both halves, so that the sheen runs across the parting.
        Shine(figure);
    }

    static void Fringe(Figure figure)
    {
        // The lower edge zigzags between y -18 and -31, which makes the points of the fringe.
        figure.Hair("""
            M-74 44 C-94 -60 -68 -126 0 -126 C68 -126 94 -60 74 44 C72 16 68 -8 62 -26 L52 -20 L46 -30 L34 -19 L26 -31
            L12 -18 L4 -31 L-10 -18 L-20 -31 L-32 -19 L-42 -30 L-52 -20 L-62 -26 C-68 -8 -72 16 -74 44 Z
            """,
            [-72, 30, -86, -40, -60, -110, -4, -124], [72, 30, 86, -40, 60, -110, 4, -124], 26);
        Shine(figure);
    }

    static void Rough(Figure figure)
    {
        figure.Hair("""
            M-74 22 L-86 2 L-82 -20 L-98 -44 L-82 -62 L-88 -92 L-60 -100 L-54 -128 L-24 -120 L-6 -142 L16 -122 L44 -132
            L54 -106 L84 -100 L80 -72 L98 -50 L82 -28 L86 0 L74 22 C72 -4 68 -24 60 -36 L50 -22 L42 -44 L26 -26 L16 -50
            L-2 -28 L-12 -52 L-28 -30 L-40 -46 L-52 -26 L-60 -36 C-68 -24 -72 -4 -74 22 Z
            """,
            [-74, 16, -92, -40, -62, -112, -8, -138], [74, 16, 92, -40, 62, -112, 8, -138], 22);
        Shine(figure);
    }

    /// <summary>
    /// The band has a fixed place that suits the caps, whose crowns lie near y -126 or higher. It
    /// must follow the cap, which would cover it.
    /// </summary>
    static void Shine(Figure figure)
    {
        using var band = Shape.Svg("M-58 -70 C-40 -104 36 -106 54 -78 C34 -92 -34 -90 -58 -70 Z");
        figure.Brush.Fill(band, figure.Look.Hair.Lighter(.75f).Fade(.42f), 4);
    }

    static void Knot(Figure figure)
    {
        figure.Hair("M-26 -116 C-50 -168 50 -168 26 -116 C14 -108 -14 -108 -26 -116 Z", [-24, -118, -44, -150, -10, -164, 4, -160],
            [24, -118, 44, -150, 14, -150, 4, -158], 9);
        // Covers the joint between knot and head, so it has to come after the knot.
        Cuff(figure, -118);
    }

    static void Tie(Figure figure) => Cuff(figure, -120);

    /// <summary>
    /// Spans from y - 3 to about y + 13 and 24 to either side: for -118 that is -121 to -105.
    /// Invariant formatting keeps the path valid if y has a fraction.
    /// </summary>
    static void Cuff(Figure figure, float y)
    {
        using var cuff = figure.Part(FormattableString.Invariant($"M-24 {y - 3} Q0 {y + 6} 24 {y - 3} L22 {y + 9} Q0 {y + 17} -22 {y + 9} Z"), Tone.GoldLight,
            Tone.GoldDark, 1.8f);
        figure.Brush.Dot(0, y + 7, 4, Ink.Round(-1, y + 5, 5, Tone.White, figure.Look.Cloth, figure.Look.Cloth.Darker(.5f)));
    }

    static void Buns(Figure figure) => figure.Both(_ =>
    {
        figure.Hair("M-40 -106 C-52 -150 -104 -142 -100 -102 C-98 -76 -62 -74 -50 -86 Z", [-44, -104, -56, -140, -96, -136, -96, -100],
            [-50, -92, -60, -110, -80, -100, -74, -88], 8);
        // Painted after the bun, whose lower end it ties.
        using var ribbon = figure.Part("M-46 -92 C-56 -84 -66 -80 -76 -82 L-80 -50 L-70 -60 L-62 -42 C-62 -60 -56 -76 -46 -86 Z",
            figure.Look.Cloth.Lighter(.25f), figure.Look.Cloth.Darker(.3f), 1.8f);
    });

    /// <summary>Two high loops, as fairies wear them.</summary>
    static void Loops(Figure figure)
    {
        // The outline runs up around the outside and back around the inside, so the middle of the
        // loop stays open.
        figure.Both(_ => figure.Hair("""
            M-4 -118 C-18 -196 -92 -206 -86 -152 C-82 -122 -48 -112 -22 -104 C-40 -122 -62 -138 -60 -156
            C-56 -178 -28 -160 -18 -112 Z
            """,
            [-8, -118, -26, -190, -86, -194, -78, -150], [-18, -110, -36, -160, -62, -168, -62, -150], 8));
        Cuff(figure, -122);
    }

    static void Braids(Figure figure) => figure.Both(_ =>
    {
        // Counts down so that the links are painted from the bottom up and each one laps over the
        // link below it.
        for (var i = 8; i >= 0; i--)
        {
            // Links sit 25 apart and shrink from 15 to 10.6, with a slight sway from the sine. The
            // lowest begins at y 262 and ends 24 further down, at 286, just where the tie starts;
            // a change of count or spacing means moving the tie and the tuft as well.
            var (x, y, size) = (-78 - MathF.Sin(i * .5f) * 5, 62 + i * 25, 15 - i * .55f);
            figure.Hair(FormattableString.Invariant($"""
                M{x - size} {y - 8} Q{x - size} {y + 18} {x + 3} {y + 24} Q{x + size + 2} {y + 12} {x + size} {y - 10}
                Q{x} {y + 6} {x - size} {y - 8} Z
                """),
                [x - size, y - 6, x - size, y + 10, x - 4, y + 18, x + 3, y + 22], [x + size, y - 8, x + size, y + 6, x + 6, y + 16, x + 3, y + 22], 4);
        }
        using var tie = figure.Part("M-90 286 L-66 286 L-68 298 L-88 298 Z", Tone.GoldLight, Tone.GoldDark, 1.8f);
        figure.Hair("M-88 298 Q-92 324 -78 340 Q-66 322 -68 298 Z", [-86, 298, -88, 318, -80, 330, -78, 338], [-70, 298, -68, 318, -76, 330, -78, 338], 4);
    });

    static void Locks(Figure figure) => figure.Both(side =>
    {
        // Side is 1 on the left and -1 on the right, so locks that aren't a woman's end unevenly,
        // at 248 and 224.
        var reach = figure.Look.IsWoman ? 300 : 236 + side * 12;
        figure.Hair($"M-70 -6 C-90 60 -78 120 -92 180 C-104 230 -86 {reach - 40} -100 {reach} C-72 {reach - 50} -62 230 -64 180 C-58 120 -70 66 -60 4 Z",
            [-70, 0, -88, 70, -84, 170, -100, reach - 4], [-62, 4, -68, 80, -62, 170, -96, reach - 8], 7);
    });

    public static void Beard(Figure figure)
    {
        var look = figure.Look;
        if (look.Is("beard", "none")) return;
        if (look.Is("beard", "full", "long", "short"))
        {
            // Where the beard ends. The lowest chin lies near 103, so even the short beard at 112
            // still covers it.
            var foot = look["beard"] switch { "long" => 214, "full" => 144, _ => 112 };
            // The format :0 rounds to whole numbers, which keeps decimal signs out of the path:
            // 144 * .62 is 89.28 and is written as 89.
            figure.Hair($"""
                M-68 4 C-66 40 -50 52 -30 50 C-14 44 14 44 30 50 C50 52 66 40 68 4
                C76 60 62 {foot * .62f:0} 34 {foot - 20} Q14 {foot - 4} 0 {foot} Q-14 {foot - 4} -34 {foot - 20}
                C-62 {foot * .62f:0} -76 60 -68 4 Z
                """,
                [-64, 26, -60, 70, -30, foot - 30, -4, foot - 4], [64, 26, 60, 70, 30, foot - 30, 4, foot - 4], 24);
            // The beard has just covered the mouth that Faces painted, so lips and their line are
            // drawn anew. Beard therefore has to run after Faces.Head.
            using var lips = Shape.Svg("M-15 61 Q0 56 15 61 Q0 72 -15 61 Z");
            figure.Brush.Fill(lips, look.SkinShade.Darker(.15f));
            figure.Line("M-15 61 Q0 63 15 61", 2, look.SkinShade.To(Tone.Line, .7f));
        }
        if (look.Is("beard", "goatee"))
            figure.Hair("M-13 72 C-6 68 6 68 13 72 C14 100 6 126 0 138 C-6 126 -14 100 -13 72 Z", [-10, 74, -10, 100, -4, 120, 0, 136],
                [10, 74, 10, 100, 4, 120, 0, 136], 6);
        // The moustache goes with every beard but "none", and is all that an unlisted value gets.
        // It comes last to lie over the beard, and its halves overlap at the middle.
        figure.Both(_ => figure.Hair("M1 47 C-12 42 -26 50 -38 70 C-26 62 -12 60 1 54 Z", [0, 48, -12, 46, -26, 54, -36, 68],
            [0, 53, -12, 54, -24, 58, -36, 69], 4));
    }
}
