/*
 * Builds three square pictures of concentric ornament, each as a function that draws around a
 * centre. All pairs a side length with a draw method, and Make moves the origin to the middle of
 * the picture before calling it, so the draw methods work in radii, with negative y for up. Around
 * repeats a motif by turning the brush, which is why motifs are drawn just once, at the top. Later
 * strokes cover earlier ones, so fields come before the circles and signs on them.
 */
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>The three rings around the furnace of prayers: lotus leaves, the eight trigrams, and the hours of the day.</summary>
static class PrayerRings
{
    /// <summary>
    /// The largest circle or leaf in each draw method has to stay under half of the side: 424 of
    /// 450, 320 of 340, 216 of 235. The remainder is room for stroke widths and for diamonds that
    /// stick out.
    /// </summary>
    const int Outside = 900, Middle = 680, Inside = 470;
    const string Hours = "子丑寅卯辰巳午未申酉戌亥";

    static readonly SKColor light = Tone.Hex(0xFFF4CC), gold = Tone.Hex(0xF0B850), night = Tone.Hex(0x1C2452);

    /// <summary>Three lines each, the outermost first; whole ones are 1.</summary>
    static readonly int[] trigrams = [0b111, 0b011, 0b101, 0b001, 0b000, 0b100, 0b010, 0b110];

    public static IEnumerable<Picture> All(SKTypeface title) =>
    [
        Make("outside", Outside, brush => DrawOutside(brush, title)), Make("middle", Middle, DrawMiddle), Make("inside", Inside, DrawInside),
    ];

    static Picture Make(string name, int side, Action<Brush> draw) => new($"ui/prayer.{name}", "Interface", name, side, side, Picture.NoBorder, brush =>
    {
        using var _ = brush.At(side / 2f, side / 2f);
        draw(brush);
    });

    static void DrawOutside(Brush brush, SKTypeface title)
    {
        const float far = 424, near = 346;
        Field(brush, near, far);
        Circle(brush, far, 6);
        Circle(brush, far - 11, 1.6f);
        Circle(brush, near, 4);
        Around(brush, 12, i =>
        {
            brush.Text($"{Hours[i]}", 0, -near - 20, title, 52, Tone.Hex(0xFFB040).Fade(.8f), 8, Tone.Hex(0xC05A18).Fade(.45f));
            brush.Text($"{Hours[i]}", 0, -near - 20, title, 52, Ink.Down(-far, -near, light, gold));
        });
        Around(brush, 12, i =>
        {
            Diamond(brush, 0, -(near + far) / 2, 9);
            brush.Line(0, -near - 8, 0, -near - 20, 2, gold);
            brush.Line(0, -far + 18, 0, -far + 28, 2, gold);
            // Sits astride the outer circle: 13 * 1.4 reaches about 18 units beyond 424, to 442,
            // which still fits in the half side of 450.
            Diamond(brush, 0, -far, 13);
        }, .5f);
    }

    static void DrawMiddle(Brush brush)
    {
        const float far = 320, near = 246;
        Field(brush, near, far);
        Circle(brush, far, 5);
        Circle(brush, near, 3);
        Around(brush, 8, i =>
        {
            for (var line = 0; line < 3; line++)
            {
                var (y, half) = (-far + 19 + line * 16f, 40f - line * 4);
                var isWhole = (trigrams[i] >> 2 - line & 1) != 0;
                foreach (var (from, to) in isWhole ? [(-half, half)] : new[] { (-half, -7f), (7f, half) })
                {
                    brush.Line(from, y, to, y, 15, Tone.Hex(0xFF9A30).Fade(.35f), 5);
                    brush.Line(from, y, to, y, 7.5f, Ink.Linear(from, 0, to, 0, light, gold));
                }
            }
        });
        Around(brush, 8, _ => Diamond(brush, 0, -(near + far) / 2, 12), .5f);
    }

    static void DrawInside(Brush brush)
    {
        const float far = 216, near = 150;
        Around(brush, 16, _ => Leaf(brush, near - 20, far, 34, .45f), .5f);
        Around(brush, 16, _ => Leaf(brush, near - 24, far - 22, 32, .95f));
        brush.Dot(0, 0, near, Ink.Round(0, 0, near, night.Fade(.7f), night.Fade(.55f)));
        Circle(brush, near, 5);
        Circle(brush, near - 12, 1.6f);
    }

    static void Leaf(Brush brush, float foot, float tip, float half, float strength)
    {
        // The tip points up at -tip and the foot is a straight edge at -foot. Invariant formatting
        // keeps the decimal point in numbers such as 23.8, since a decimal comma would split them
        // in the path.
        using var leaf = Shape.Svg(FormattableString.Invariant($"""
            M0 {-tip} C{half * .5f} {-tip + 22} {half} {-foot - 30} {half * .7f} {-foot} L{-half * .7f} {-foot}
            C{-half} {-foot - 30} {-half * .5f} {-tip + 22} 0 {-tip} Z
            """));
        brush.Fill(leaf, Ink.Down(-tip, -foot, gold.Fade(strength), Tone.Hex(0x9C3A2A).Fade(strength * .9f)));
        brush.Outline(leaf, 2.6f, light.Fade(strength));
    }

    /// <summary>Night between two circles, so that signs stand on it.</summary>
    static void Field(Brush brush, float near, float far)
    {
        // One stroke on the middle radius, as wide as the band, fills the ring: 346 and 424 give
        // radius 385 and width 78.
        using var field = Shape.Circle(0, 0, (near + far) / 2);
        brush.Outline(field, far - near, night.Fade(.6f));
        brush.Outline(field, (far - near) * .5f, Tone.Hex(0x5A6ACC).Fade(.25f), 12);
    }

    static void Circle(Brush brush, float radius, float width)
    {
        using var circle = Shape.Circle(0, 0, radius);
        if (width > 2) brush.Outline(circle, width * 2.6f, Tone.Hex(0xFF9A30).Fade(.4f), width * 1.4f);
        brush.Outline(circle, width, Ink.Gilt(circle.Bounds));
        brush.Outline(circle, width * .3f, light.Fade(.8f));
    }

    static void Diamond(Brush brush, float x, float y, float half)
    {
        using var diamond = Shape.Polygon((x, y - half * 1.4f), (x + half, y), (x, y + half * 1.4f), (x - half, y));
        brush.Inked(diamond, Ink.Gilt(diamond.Bounds), 2);
    }

    /// <param name="shift">As a part of a step.</param>
    static void Around(Brush brush, int count, Action<int> draw, float shift = 0)
    {
        for (var i = 0; i < count; i++)
        {
            // With count 12 and shift .5 the first turn is 15 degrees, halfway between two
            // unshifted motifs.
            using var _ = brush.At(0, 0, (i + shift) * 360 / count + .0001f);
            draw(i);
        }
    }
}
