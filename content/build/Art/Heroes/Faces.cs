/*
 * Paints a hero's neck and bare head through the brush that a Figure holds. Neck and Head are the
 * ways in; they return nothing and keep no state, so the result depends on the look and on what is
 * already painted. Later shapes cover earlier ones: the neck starts at y 50, above the chin, so
 * Neck has to run before Head for the face to hide its upper end. Head measures the face with
 * Bones, paints ears, skin and shading, then sets Eyes, Nose, Mouth and, for older looks, Wrinkles
 * on top.
 */
namespace Bannerhall.ContentBuilder;

/// <summary>Head, eyes, brows, nose and mouth.</summary>
static class Faces
{
    /// <summary>Half width at the cheeks and at the jaw, half width of the chin, and where it ends.</summary>
    static (float Cheek, float Jaw, float Chin, float Foot) Bones(HeroLook look)
    {
        var (cheek, jaw, chin, foot) = look["face"] switch
        {
            "square" => (69f, 60f, 27f, 95f),
            "long" => (64f, 50f, 20f, 102f),
            "round" => (71f, 58f, 24f, 89f),
            "heart" => (69f, 45f, 12f, 96f),
            _ => (67f, 52f, 18f, 95f),
        };
        // The changes add up when both flags hold: "heart" goes from (69, 45, 12, 96) to (69, 40,
        // 6, 92) for a woman and on to (72, 35, 0, 81) if IsChild is set too. A chin below 0 would
        // make the two halves of the outline cross.
        if (look.IsWoman) (jaw, chin, foot) = (jaw - 5, chin - 6, foot - 4);
        if (look.IsChild) (cheek, jaw, chin, foot) = (cheek + 3, jaw - 5, chin - 6, foot - 11);
        return (cheek, jaw, chin, foot);
    }

    public static void Neck(Figure figure)
    {
        var (look, brush) = (figure.Look, figure.Brush);
        var half = look.IsWoman || look.IsChild ? 20 : 29;
        // Soft clips to the chest path, so the path is disposed only after its shadow is painted.
        using (var chest = figure.Part($"M{-half} 104 C-34 136 -70 148 -100 168 L-92 270 L92 270 L100 168 C70 148 34 136 {half} 104 Z", look.Skin.Lighter(.12f),
            look.Skin.To(look.SkinShade, .5f), 2))
            figure.Soft(chest, "M-30 90 L30 90 L46 150 C10 176 -14 170 -34 146 Z", look.SkinShade.Fade(.4f), 8);
        using var neck = Shape.Svg($"""
            M{-half} 50 L{-half} 104 C{-half - 4} 124 {-half - 8} 128 {-half - 14} 134 L0 176 L{half + 14} 134
            C{half + 8} 128 {half + 4} 124 {half} 104 L{half} 50 Z
            """);
        brush.Fill(neck, Ink.Down(70, 150, look.SkinShade.Darker(.12f), look.Skin.To(look.SkinShade, .35f), look.Skin.To(look.SkinShade, .12f)), .7f);
        // The shadow under the chin reaches down to about y 110. The lowest chin, that of "long",
        // ends near 103, so a strip of shade shows below every face.
        figure.Soft(neck, "M-60 40 L60 40 L52 88 C30 116 -8 118 -46 94 Z", look.SkinShade.Darker(.25f).Fade(.7f), 5);
        // Only the flanks get a line. Outlining the closed neck shape would also draw its lower
        // point across the chest.
        figure.Both(_ => figure.Line($"M{-half} 60 L{-half} 104 C{-half - 3} 120 {-half - 8} 128 {-half - 14} 133", 2, look.SkinShade.To(Tone.Line, .6f)));
        figure.Line("M-12 158 Q-34 150 -58 156 M12 158 Q34 150 58 156", 1.8f, look.SkinShade.Fade(.8f));
    }

    public static void Head(Figure figure)
    {
        var look = figure.Look;
        var (cheek, jaw, chin, foot) = Bones(look);
        // The ears come first so that the face covers the seam at their upper end, which lies 3
        // inside the cheek.
        figure.Both(_ =>
        {
            // Plain interpolation works here because Bones gives whole numbers. A fraction could
            // be printed with a decimal comma in some cultures, and SVG reads a comma as a gap
            // between two numbers.
            using var ear = figure.Part($"""
                M{-cheek + 3} -12 C{-cheek - 13} -22 {-cheek - 16} 2 {-cheek - 9} 18
                C{-cheek - 6} 30 {-cheek + 2} 32 {-cheek + 6} 26 Z
                """, look.Skin, look.SkinShade, 2);
            figure.Line($"M{-cheek - 6} -6 C{-cheek - 9} 4 {-cheek - 4} 8 {-cheek - 4} 18", 1.5f, look.SkinShade.Darker(.12f));
        });

        // Runs from the left cheek down over jaw and chin, up the right side and back over the
        // skull. The skull's control points lie at -112, but a cubic covers three quarters of that
        // way, so the bare head ends near y -92.
        using var face = Shape.Svg(FormattableString.Invariant(
            $"""
                M{-cheek} -30 C{-cheek - 1} 14 {-jaw - 8} 40 {-jaw} 58
                C{-jaw + 9} 76 {-chin - 9} {foot - 6} {-chin} {foot - 2} Q0 {foot + 4} {chin} {foot - 2}
                C{chin + 9} {foot - 6} {jaw - 9} 76 {jaw} 58 C{jaw + 8} 40 {cheek + 1} 14 {cheek} -30
                C{cheek} -112 {-cheek} -112 {-cheek} -30 Z
                """));
        figure.Brush.Fill(face, Ink.Round(-20, -14, 128, [0, .55f, 1], look.Skin.Lighter(.3f), look.Skin, look.Skin.To(look.SkinShade, .72f)));
        figure.Soft(face, "M-90 -120 L90 -120 L84 -24 C40 -46 -40 -46 -84 -24 Z", look.SkinShade.Darker(.08f).Fade(.6f), 7);
        // Shades the side away from the light. The right edge runs far beyond the face on purpose:
        // Soft clips it, and only the blurred left border shows.
        figure.Soft(face, $"M{cheek - 14} -40 C{cheek - 8} 20 {jaw - 10} 60 8 {foot} L100 120 L100 -60 Z", look.SkinShade.Fade(.6f), 9);
        var blush = Tone.Hex(0xF0605A).Fade(look.IsWoman || look.IsChild ? .3f : .13f);
        // Each cheek is two half arcs, because an SVG arc that ends where it starts draws nothing.
        figure.Soft(face, "M-58 24 A17 10 0 0 1 -24 24 A17 10 0 0 1 -58 24 Z M24 24 A17 10 0 0 1 58 24 A17 10 0 0 1 24 24 Z", blush, 7);
        // Comes after the shading, which would otherwise tint the inner half of the line.
        figure.Brush.Outline(face, 2.3f, look.SkinShade.To(Tone.Line, .68f));

        Eyes(figure);
        Nose(figure);
        Mouth(figure);
        if (look.Is("age", "mature", "old")) Wrinkles(figure);
    }

    /// <summary>Half width, height above and below the middle, how far the outer corner is raised, size of the iris.</summary>
    static (float Half, float Up, float Down, float Tilt, float Iris) EyeShape(HeroLook look)
    {
        var shape = look["eyes"] switch
        {
            "round" => (17f, 13.5f, 7f, 0f, 10.6f),
            "narrow" => (18.5f, 7.5f, 3.5f, 3f, 7.8f),
            "phoenix" => (20f, 10f, 4.5f, 6f, 9.2f),
            "gentle" => (18f, 11f, 6f, -2f, 9.6f),
            _ => (18.5f, 9.6f, 5f, 3.4f, 8.8f),
        };
        var (half, up, down, tilt, iris) = shape;
        // Up and down are distances, so larger means more open; Eyes turns up into a negative y.
        // The changes add up: "round" has 13.5 above the middle, 16.1 for a woman and 19.5 if
        // IsChild is set as well.
        if (look.IsWoman) (up, down, iris) = (up + 2.6f, down + 1, iris + 1.5f);
        if (look.IsChild) (half, up, down, iris) = (half + 1, up + 3.4f, down + 1.6f, iris + 2);
        if (look.IsOld) (up, iris) = (up - 1.6f, iris - .6f);
        return (half, up, down, tilt, iris);
    }

    static void Eyes(Figure figure)
    {
        const float Apart = 31;
        var (look, brush) = (figure.Look, figure.Brush);
        var (half, up, down, tilt, iris) = EyeShape(look);
        var lash = look.Hair.To(Tone.Line, .72f);
        figure.Both(side =>
        {
            using var _ = brush.At(-Apart, 0);
            // Here the nose is to the right, the temple to the left.
            Brow(figure, half);
            // EyeShape has no row for "closed", so the default one applies, and of its measures
            // only the half width is used. The return ends this side's pass; Both still draws the
            // other eye.
            if (look.Is("eyes", "closed"))
            {
                figure.Line(FormattableString.Invariant($"M{half} 2 Q0 {9} {-half - 3} -1"), 3.4f, lash);
                figure.Line(FormattableString.Invariant($"M{half - 6} 6 l1 5 M-2 8 l-1 5 M{-half + 6} 6 l-3 5"), 1.6f, lash);
                return;
            }
            // The upper edge of the eye, from inner to outer corner. The white and the lash blade
            // both start with this same text, so they meet without a gap; it must keep its leading
            // M and end at the outer corner. The factors 1.32 and 1.42 make up for a cubic staying
            // short of its controls: an up of 9.6 peaks near y -9.8.
            var lid = FormattableString.Invariant($"M{half} {tilt * .6f + 2} C{half * .45f} {-up * 1.32f} {-half * .62f} {-up * 1.42f} {-half} {-tilt}");
            using var white = Shape.Svg(FormattableString.Invariant($"""
                {lid} C{-half * .6f} {down * 1.5f} {half * .4f} {down * 1.6f} {half} {tilt * .6f + 2} Z
                """));
            brush.Fill(white, Ink.Down(-up, down, Tone.Hex(0xD4D0DC), Tone.White));
            // The clip lets the lids cut into iris and pupil, which are placed without regard to
            // the opening.
            using (brush.Within(white))
            {
                brush.Oval(-.5f, -1.4f, iris, iris * 1.16f, look.Iris.Darker(.72f));
                brush.Oval(-.5f, -.6f, iris * .86f, iris * 1.02f, Ink.Down(-iris, iris, look.Iris.Darker(.55f), look.Iris, look.Iris.Lighter(.5f)));
                brush.Oval(-.5f, -1.4f, iris * .42f, iris * .54f, Tone.Hex(0x120A10));
                brush.Outline(white, 6, Tone.Hex(0x3A2430).Fade(.25f), 2);
                // Multiplying by side undoes the mirroring, so both eyes catch the light on the
                // left. With an iris of 10 the left eye has x -4.3; the right one has 3.3, which
                // the mirror turns into -3.3.
                brush.Dot(-iris * .38f * side - .5f, -iris * .5f, iris * .3f, Tone.White);
                brush.Dot(iris * .36f * side - .5f, iris * .46f, iris * .16f, Tone.White.Fade(.85f));
            }
            // The upper lid: a blade that is thickest towards the temple and ends in a small wing.
            var (thick, wing) = (look.IsWoman ? 4.6f : 3.5f, look.IsWoman ? 6.5f : 3.5f);
            using var upper = Shape.Svg(FormattableString.Invariant(
                $"""
                    {lid} L{-half - wing} {-tilt - wing * .75f}
                    C{-half * .8f} {-up * 1.42f - thick} {half * .4f} {-up * 1.32f - thick * .8f} {half} {tilt * .6f + 2}
                    Z
                    """));
            brush.Fill(upper, lash);
            figure.Line(FormattableString.Invariant($"M{half * .5f} {-up - 4.5f} C0 {-up * 1.2f - 7} {-half * .6f} {-up * 1.2f - 6} {-half - 1} {-tilt - 7}"),
                1.5f, look.SkinShade.Darker(.3f).Fade(.75f));
            figure.Line(FormattableString.Invariant($"M{-half + 1} {-tilt + 2} Q{-half * .3f} {down + 3} {half * .35f} {down + 1.6f}"), 1.3f, lash.Fade(.55f));
        });
    }

    /// <summary>
    /// Relies on the frame set up in Eyes: x 0 is the middle of the eye, and the right brow is the
    /// mirrored left one. The shape is blunt at the nose and runs to a point 7 beyond the outer
    /// corner.
    /// </summary>
    static void Brow(Figure figure, float half)
    {
        var look = figure.Look;
        var thick = look.IsWoman ? 2.6f : look.Is("mood", "stern") ? 6.4f : 5;
        if (look.IsChild) thick = 3;
        // Heights at the nose and towards the temple; more negative is higher. "stern" drops the
        // inner end to -17 against -31 and so frowns, with its arch at -36.
        var (inner, outer) = look["mood"] switch { "stern" => (-17f, -31f), "smile" => (-26f, -25f), _ => (-22f, -29f) };
        var arch = MathF.Min(inner, outer) - 5;
        using var brow = Shape.Svg(FormattableString.Invariant(
            $"""
                M{half + 1} {inner} C{half * .3f} {arch} {-half * .5f} {arch - 2} {-half - 7} {outer + 5}
                C{-half * .4f} {arch + thick * .8f} {half * .4f} {arch + thick * 1.5f} {half} {inner + thick} Z
                """));
        figure.Brush.Fill(brow, look.Hair.Darker(look.Is("tone", "white", "grey") ? .25f : .5f));
    }

    static void Nose(Figure figure)
    {
        var (look, shade) = (figure.Look, figure.Look.SkinShade.Darker(.18f));
        // Women and children get only a tip and a glint; the other noses also have a shaded right
        // side, away from the light.
        if (look.IsWoman || look.IsChild)
        {
            figure.Line("M2 33 Q6 39 0 40", 2, shade);
            figure.Brush.Oval(-2, 26, 2.4f, 7, Tone.White.Fade(.5f), 2);
            return;
        }
        using (var side = Shape.Svg("M4 -6 C8 12 16 28 13 38 C8 44 2 42 0 38 Z")) figure.Brush.Fill(side, look.SkinShade.Fade(.5f), 3);
        figure.Line("M12 31 C17 38 12 43 6 42 M-6 41 C-10 41 -11 37 -9 33", 2, shade);
        figure.Brush.Oval(-2, 14, 2.8f, 17, Tone.White.Fade(.4f), 2.6f);
    }

    static void Mouth(Figure figure)
    {
        var look = figure.Look;
        // A middle below the corners (63 against 57) curves the mouth into a smile; "stern" turns
        // this round with 58 against 62.
        var (corner, middle) = look["mood"] switch { "smile" => (57f, 63f), "stern" => (62f, 58f), _ => (59f, 60f) };
        var half = look.IsWoman ? 13 : look.IsChild ? 11 : 18;
        if (look.IsWoman)
        {
            using var lips = Shape.Svg(FormattableString.Invariant($"""
                M{-half} {corner} C-7 {middle - 6} -3 {middle - 6} 0 {middle - 4}
                C3 {middle - 6} 7 {middle - 6} {half} {corner} C7 {middle + 9} -7 {middle + 9} {-half} {corner} Z
                """));
            figure.Brush.Fill(lips, Ink.Down(middle - 6, middle + 8, Tone.Hex(0xC03448), Tone.Hex(0xE8606C)));
            figure.Brush.Oval(-2, middle + 3.4f, 4, 1.3f, Tone.White.Fade(.55f), 1);
        }
        // Goes over the lips, if there are any, to part them. The middle is a control point, so
        // the line bends only half as far: a smile runs from 57 to 61.5.
        figure.Line(FormattableString.Invariant($"M{-half} {corner} Q0 {middle + (look.Is("mood", "smile") ? 3 : 0)} {half} {corner}"),
            look.IsWoman ? 1.7f : 2.6f, look.SkinShade.To(Tone.Line, .7f));
        if (!look.IsWoman) figure.Line("M-8 70 Q0 73 8 70", 2, look.SkinShade.Darker(.1f).Fade(.7f));
    }

    static void Wrinkles(Figure figure)
    {
        var tone = figure.Look.SkinShade.Darker(.15f).Fade(figure.Look.IsOld ? .8f : .45f);
        figure.Both(_ => figure.Line("M-20 40 C-30 48 -32 58 -30 66 M-52 12 l-8 5 M-53 7 l-9 0", 1.8f, tone));
        // Looks that are mature but not old stop here, with fainter folds beside the mouth and at
        // the temples.
        if (!figure.Look.IsOld) return;
        figure.Line("M-34 -52 Q0 -60 34 -52 M-28 -62 Q0 -69 28 -62", 1.6f, tone.Fade(.7f));
        figure.Both(_ => figure.Line("M-44 14 Q-32 20 -20 15", 1.5f, tone));
    }
}
