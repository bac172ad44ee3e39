/*
 * Paints headgear and masks over a finished head. Draw and Mask are separate entries that switch
 * on the look's "hat" and "mask" values, and a value without a case paints nothing. Within a hat
 * the order of the parts matters, since later ones hide the joints and cut edges of earlier ones.
 * Figure.Part and Figure.Metal paint at once and return the path, which the code here disposes
 * when no more shading needs it. Ribbon and Wrap supply the colours for Band and Turban and can be
 * called from outside to match them.
 */
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>What heroes wear on their heads.</summary>
static class Hats
{
    public static void Draw(Figure figure)
    {
        switch (figure.Look["hat"])
        {
            case "helmet": Helmet(figure); break;
            case "crown": Crown(figure); break;
            case "scholar": Scholar(figure); break;
            case "band": Band(figure); break;
            case "straw": Straw(figure); break;
            case "turban": Turban(figure); break;
            case "flowers": Flowers(figure); break;
            case "pins": Pins(figure); break;
            case "fur": FurHat(figure); break;
        }
    }

    /// <summary>What hides a face, or a part of it.</summary>
    public static void Mask(Figure figure)
    {
        switch (figure.Look["mask"])
        {
            case "cloth":
                var cloth = figure.Look.Under.Darker(.35f);
                // The upper edge stays below the eyes, and the lower one reaches y 112, past the
                // lowest chin at about 103.
                using (figure.Part("M-69 14 C-40 28 -16 24 0 18 C16 24 40 28 69 14 C70 50 54 84 24 106 Q0 118 -24 106 C-54 84 -70 50 -69 14 Z",
                    cloth.Lighter(.2f), cloth.Darker(.45f)))
                    figure.Line("M-62 34 C-30 50 30 50 62 34 M-54 58 C-24 74 24 74 54 58 M0 20 L0 44", 2, cloth.Darker(.55f).Fade(.7f));
                break;
            case "white":
                using (var mask = figure.Part("M-66 -36 C-40 -52 40 -52 66 -36 C70 20 52 74 22 96 Q0 106 -22 96 C-52 74 -70 20 -66 -36 Z", Tone.White,
                    Tone.Hex(0xA8B0BC)))
                    figure.Soft(mask, "M20 -50 C50 0 40 70 0 110 L90 110 L90 -50 Z", Tone.Hex(0x4A5268).Fade(.45f), 9);
                // The white mask spans y -48 to 101 and hides the painted eyes, nose and mouth, so
                // it gets features of its own.
                figure.Both(_ =>
                {
                    figure.Line("M-48 -4 Q-30 12 -14 2", 5, Tone.Hex(0x1C1420));
                    figure.Line("M-34 18 L-38 62", 5, Tone.Hex(0xB82A28).Fade(.8f));
                });
                figure.Line("M-15 66 Q0 74 15 66", 3.4f, Tone.Hex(0x8A1A20));
                break;
            case "patch":
                // The strap comes first and runs under the patch. It passes x 31, the middle of
                // the eye, at about y 4, well inside the patch. Neither is mirrored, so only the
                // eye on the right is covered.
                figure.Line("M-74 -40 L74 22", 5, Tone.Hex(0x1C1214));
                // Part has already painted the patch; the empty block only disposes the path.
                using (figure.Part("M12 -20 Q34 -26 54 -8 Q54 18 36 24 Q14 18 12 -20 Z", Tone.Hex(0x4A3432), Tone.Hex(0x180E10))) { }
                break;
        }
    }

    /// <summary>
    /// A diamond half as tall again as it is wide, in the colour of the hero's cloth: size 12 at y
    /// -76 spans -94 to -58. The caller owns the path and has to dispose it.
    /// </summary>
    static SKPath Gem(Figure figure, float x, float y, float size)
    {
        var tone = figure.Look.Cloth;
        return figure.Part(Shape.Polygon((x, y - size * 1.5f), (x + size, y), (x, y + size * 1.5f), (x - size, y)), tone.Lighter(.75f), tone.Darker(.25f), 2);
    }

    static void Helmet(Figure figure)
    {
        var (metal, plume) = (figure.Look.Metal, Tone.Hex(0xD0301E));
        // The plume goes first because its root, at y -150 to -138, lies inside the bowl, which
        // then covers it.
        using (var tuft = figure.Part("M-6 -150 C-18 -210 40 -250 112 -226 C84 -212 96 -196 126 -176 C92 -180 74 -166 84 -140 C54 -160 28 -152 8 -138 Z",
            plume.Lighter(.3f), plume.Darker(.5f)))
            figure.Line("M4 -150 C12 -190 50 -216 92 -216 M8 -148 C24 -176 56 -186 100 -178", 2, plume.Darker(.5f).Fade(.7f));
        // The cheek guards come before the bowl, so its rim hides their upper ends.
        figure.Both(_ =>
        {
            using var cheek = figure.Metal("M-84 -20 L-66 -16 C-72 24 -68 52 -50 80 C-82 72 -100 34 -84 -20 Z", metal);
            figure.Line("M-80 -10 C-84 26 -76 52 -60 72", 2.2f, Tone.Gold);
        });
        using var bowl = figure.Metal("M-86 -12 C-104 -112 -62 -154 0 -156 C62 -154 104 -112 86 -12 L70 -18 C72 -44 48 -58 0 -60 C-48 -58 -72 -44 -70 -18 Z",
            metal, 2.8f);
        // Only the left side gets this gleam, as the light comes from there.
        figure.Soft(bowl, "M-60 -140 C-84 -110 -84 -70 -78 -40 L-60 -46 C-64 -80 -56 -112 -38 -136 Z", Tone.White.Fade(.42f), 5);
        figure.Line("M-40 -142 C-56 -110 -56 -84 -50 -58 M40 -142 C56 -110 56 -84 50 -58", 2.4f, metal.Darker(.62f));
        // The gold brow band covers the lower edge of the bowl and has to follow it; the gem then
        // sits on the band.
        using (var brow = figure.Part("M-88 -22 C-84 -62 -44 -78 0 -80 C44 -78 84 -62 88 -22 L72 -10 C72 -40 46 -54 0 -56 C-46 -54 -72 -40 -72 -10 Z",
            Tone.GoldLight, Tone.GoldDark)) { }
        using var spike = figure.Part("M-11 -150 L0 -186 L11 -150 Z", Tone.GoldLight, Tone.GoldDark, 2);
        using var gem = Gem(figure, 0, -76, 12);
    }

    static void Crown(Figure figure)
    {
        // The pin runs behind the crown, which hides its middle and leaves the two ends showing.
        // The dark stroke of 7 under the gold one of 4 leaves an edge of 1.5 on either side.
        using (var pin = Shape.Svg("M-62 -146 L62 -152"))
        {
            figure.Brush.Outline(pin, 7, Tone.Line);
            figure.Brush.Outline(pin, 4, Tone.Gold);
        }
        using var crown = figure.Part("M-34 -118 L-42 -164 L-20 -146 L-14 -178 L0 -152 L14 -178 L20 -146 L42 -164 L34 -118 Q0 -106 -34 -118 Z", Tone.GoldLight,
            Tone.GoldDark);
        figure.Line("M-34 -124 Q0 -112 34 -124", 2, Tone.Hex(0x6A3408));
        using var gem = Gem(figure, 0, -134, 8);
        foreach (var x in new[] { -22, 22 }) figure.Brush.Dot(x, -130, 4, Ink.Round(x - 1, -131, 5, Tone.White, Tone.Hex(0xD82C28), Tone.Hex(0x6A0810)));
    }

    static void Scholar(Figure figure)
    {
        var cloth = Tone.Hex(0x2E2A40).To(figure.Look.Cloth, .25f).Darker(.2f);
        // The wings are painted first, then the top, then the brim, which covers the places where
        // the others meet the head.
        figure.Both(_ =>
        {
            using var wing = figure.Part("M-62 -104 C-100 -116 -140 -112 -176 -124 C-184 -126 -184 -112 -176 -108 C-140 -98 -100 -98 -62 -92 Z",
                cloth.Lighter(.3f), cloth, 2);
        });
        using var top = figure.Part("M-58 -100 C-66 -154 -40 -178 0 -180 C40 -178 66 -154 58 -100 Z", cloth.Lighter(.3f), cloth.Darker(.35f));
        using var brim = figure.Part("M-80 -50 C-84 -104 -40 -122 0 -122 C40 -122 84 -104 80 -50 C50 -74 -50 -74 -80 -50 Z", cloth.Lighter(.22f),
            cloth.Darker(.45f));
        figure.Line("M-78 -62 C-50 -84 50 -84 78 -62", 2.6f, Tone.Gold);
        using var jade = figure.Part(Shape.Box(-12, -112, 24, 30, 6), Tone.Hex(0xD8FFE8), Tone.Hex(0x2C9A64), 2);
    }

    /// <summary>The colour of a band around the head.</summary>
    public static SKColor Ribbon(HeroLook look) => look.Cloth.To(Tone.Hex(0xC23224), look.Is("land", "cloud") ? .6f : 0);

    /// <summary>The colour of a turban.</summary>
    public static SKColor Wrap(HeroLook look) => look.Is("land", "fire") ? Tone.Hex(0xF0E0C0) : look.Under.Lighter(.2f);

    static void Band(Figure figure)
    {
        var tone = Ribbon(figure.Look);
        // The band reaches 78 to either side, a little more than the widest cheek that Faces
        // allows, 74 for a child with a round face.
        using var band = figure.Part("M-77 -36 C-50 -64 50 -64 77 -36 L78 -54 C50 -82 -50 -82 -78 -54 Z", tone.Lighter(.28f), tone.Darker(.4f));
        using var plate = figure.Part("M-17 -82 L17 -82 L21 -66 L12 -52 L-12 -52 L-21 -66 Z", Tone.GoldLight, Tone.GoldDark, 2);
        figure.Brush.Dot(0, -67, 5.5f, Ink.Round(-2, -69, 7, Tone.White, tone, tone.Darker(.5f)));
        // The loose end hangs on the right only and comes last, to lie over the end of the band.
        using var end = figure.Part("M74 -48 C104 -40 112 0 132 16 C108 14 92 -2 84 -12 C90 20 100 40 106 62 C84 34 74 -4 72 -38 Z", tone.Lighter(.1f),
            tone.Darker(.5f), 2);
    }

    static void Straw(Figure figure)
    {
        var straw = Tone.Hex(0xDCB870);
        using var hat = figure.Part("M-164 -42 C-110 -76 -40 -160 0 -186 C40 -160 110 -76 164 -42 C110 -70 60 -76 0 -76 C-60 -76 -110 -70 -164 -42 Z",
            straw.Lighter(.3f), straw.Darker(.45f), 2.8f);
        // Fans 33 straws out from a point above the tip. The outer ones aim at x -208 and 208,
        // though the brim ends at 164, so the clip is needed to cut them off. It covers the loop
        // alone; the rings and cords below are drawn without it.
        using (figure.Brush.Within(hat))
            for (var i = -16; i <= 16; i++) figure.Brush.Line(0, -190, i * 13, -40 - MathF.Abs(i), 1.5f, straw.Darker(.5f).Fade(.45f));
        figure.Line("M-108 -78 C-60 -104 60 -104 108 -78 M-56 -126 Q0 -140 56 -126", 2, straw.Darker(.5f).Fade(.7f));
        figure.Both(_ => figure.Line("M-74 -62 C-80 0 -66 60 -20 100", 2.6f, Tone.Hex(0xA83028)));
    }

    static void Turban(Figure figure)
    {
        var tone = Wrap(figure.Look);
        using var wrap = figure.Part("M-84 -30 C-112 -90 -80 -152 -10 -154 C70 -158 112 -100 84 -28 C60 -60 -50 -66 -84 -30 Z", tone.Lighter(.2f),
            tone.Darker(.4f));
        // Figure.Line doesn't clip, so the folds fit the wrap only through their coordinates. If
        // the outline changes, they have to change with it.
        figure.Line("M-84 -40 C-40 -90 40 -110 92 -76 M-92 -66 C-50 -120 30 -136 84 -108 M-84 -96 C-50 -136 0 -148 50 -140 M-60 -50 C-20 -80 40 -90 88 -50",
            2.2f, tone.Darker(.5f).Fade(.65f));
        using var gem = Gem(figure, -6, -82, 11);
        using var end = figure.Part("M76 -40 C96 0 92 50 112 100 C84 84 72 20 70 -30 Z", tone, tone.Darker(.5f), 2);
    }

    static void Flowers(Figure figure)
    {
        // Middle and size of each flower, three on the left and one on the right. The sizes are
        // whole numbers because the petal path prints them as they are, without invariant
        // formatting.
        foreach (var (x, y, size) in new[] { (-66f, -72f, 17f), (-50f, -94f, 12f), (-78f, -48f, 10f), (62f, -84f, 12f) })
        {
            var tone = Tone.Hex(0xF07898).To(figure.Look.Cloth.Lighter(.5f), .3f);
            for (var petal = 0; petal < 5; petal++)
            {
                // Five petals 72 degrees apart make a full turn. Adding x turns each flower by a
                // different amount, so they don't look stamped. The petal itself is drawn pointing
                // up from 0, 0, which this call moves to the middle of the flower.
                using var _ = figure.Brush.At(x, y, petal * 72 + x);
                using var leaf = figure.Part($"""
                    M0 0 C{-size * .7f:0} {-size * .5f:0} {-size * .5f:0} {-size} 0 {-size}
                    C{size * .5f:0} {-size} {size * .7f:0} {-size * .5f:0} 0 0 Z
                    """, tone.Lighter(.6f), tone, 1.4f);
            }
            // Follows the petals so that it covers the point where they meet.
            figure.Brush.Dot(x, y, size * .22f, Tone.Hex(0xFFD860));
        }
        figure.Line("M62 -72 L66 -30 M70 -76 L78 -40", 2, Tone.Gold);
        figure.Brush.Dot(66, -26, 4, Tone.Hex(0xFFF0F4));
        figure.Brush.Dot(78, -36, 4, Tone.Hex(0xFFF0F4));
    }

    static void Pins(Figure figure)
    {
        using var crest = figure.Part("""
            M0 -142 C-12 -168 -40 -166 -52 -146 C-38 -148 -28 -140 -24 -126 L24 -126 C28 -140 38 -148 52 -146
            C40 -166 12 -168 0 -142 Z
            """, Tone.GoldLight, Tone.GoldDark, 2);
        using var gem = Gem(figure, 0, -136, 7);
        figure.Both(_ =>
        {
            // A wide dark stroke under a narrower gold one gives the pin its outline.
            figure.Line("M-40 -128 L-92 -142", 4.6f, Tone.Line);
            figure.Line("M-40 -128 L-92 -142", 2.8f, Tone.Gold);
            for (var i = 0; i < 3; i++)
            {
                // Three strings, 30, 38 and 46 long, hang from y -140 and end at -110, -102 and
                // -94. The beads below use the same steps and sit 4 under each end, so both
                // formulas have to change together.
                figure.Line($"M{-92 + i * 10} -140 l0 {30 + i * 8}", 1.5f, Tone.Gold);
                figure.Brush.Dot(-92 + i * 10, -106 + i * 8, 3.6f, Ink.Round(-93 + i * 10, -107 + i * 8, 4, Tone.White, figure.Look.Cloth.Lighter(.4f)));
            }
        });
        using var mark = Shape.Svg("M0 -46 C5 -38 5 -32 0 -28 C-5 -32 -5 -38 0 -46 Z");
        figure.Brush.Fill(mark, Tone.Hex(0xD83040));
    }

    static void FurHat(Figure figure)
    {
        var (cloth, fur) = (figure.Look.Cloth, Clothes.Pelt(figure.Look));
        // The lower edge of the top, at y -70, is left bare here; the fur brim painted later
        // covers it.
        using (var top = figure.Part("M-70 -70 C-64 -130 -24 -158 0 -182 C24 -158 64 -130 70 -70 Z", cloth.Lighter(.25f), cloth.Darker(.42f)))
            figure.Line("M0 -178 L0 -80 M-34 -142 C-40 -120 -40 -100 -36 -80 M34 -142 C40 -120 40 -100 36 -80", 2.4f, Tone.Gold);
        figure.Brush.Dot(0, -184, 8, Ink.Round(-2, -187, 10, Tone.White, Tone.Hex(0xD83A28), Tone.Hex(0x6A0C10)));
        using var brim = figure.Part("""
            M-92 -30 C-100 -90 -50 -104 0 -106 C50 -104 100 -90 92 -30 C94 -20 84 -16 78 -24 C60 -58 -60 -58 -78 -24
            C-84 -16 -94 -20 -92 -30 Z
            """, fur.Lighter(.35f), fur.Darker(.35f));
        // Holds until the method ends, so anything added after this line is also cut to the brim.
        using var _ = figure.Brush.Within(brim);
        // The fixed seed repeats the same sequence, so the fur comes out alike on each run.
        // Adding, removing or reordering calls to Next changes the whole pattern.
        var random = new Random(4);
        for (var i = 0; i < 240; i++)
        {
            // The upper bound of Next is exclusive: x runs from -98 to 97 and y from -108 to -17.
            // Each hair falls 11 and leans by at most 5 to either side, in light and dark by
            // turns.
            var (x, y) = (random.Next(-98, 98), random.Next(-108, -16));
            figure.Brush.Line(x, y, x + random.Next(-5, 6), y + 11, 1.5f, (i % 2 == 0 ? fur.Lighter(.7f) : fur.Darker(.45f)).Fade(.5f));
        }
    }
}
