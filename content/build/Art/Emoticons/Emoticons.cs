/*
 * Each line of the recipe file becomes one Picture, whose words pick a skin, eyes, a mouth and any
 * number of extras from the tables here. Names are checked while the line is read, but drawing
 * waits in a delegate that the Picture receives. That delegate lays down the head, the eyes, the
 * mouth and then the extras, so later parts cover earlier ones. Eyes and mouths are drawn round
 * 0,0 and moved into place by Read, while extras use the coordinates of the whole picture.
 */
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>Round faces, put together from the parts that emoticons.txt names.</summary>
static class Emoticons
{
    const int Side = 160;
    /// <summary>
    /// EyeGap is the distance from the middle to one eye, not between the two, so the eyes sit at x
    /// 55 and 105.
    /// </summary>
    const float Middle = Side / 2f, Head = 66, EyeY = 70, EyeGap = 25, MouthY = 102;
    static readonly SKColor dark = Tone.Hex(0x4A2410), blush = Tone.Hex(0xFF6A50), water = Tone.Hex(0x5AC8FF);

    static readonly Dictionary<string, (uint Light, uint Middle, uint Dark)> skins = new()
    {
        ["gold"] = (0xFFF4A0, 0xFFCF3C, 0xE88A14), ["red"] = (0xFFC08A, 0xF8643A, 0xB42414),
        ["blue"] = (0xDCF2FF, 0x8CC4F4, 0x4478C0), ["green"] = (0xE4F8A8, 0xA4D05A, 0x5C8C2C),
    };

    /// <summary>One eye, drawn round 0,0; the side is -1 for the left one.</summary>
    static readonly Dictionary<string, Action<Brush, int>> eyes = new()
    {
        ["dots"] = static (brush, _) => Eye(brush, 8, 11),
        ["wide"] = static (brush, _) =>
        {
            brush.Dot(0, 0, 15, Tone.White);
            brush.Dot(0, 0, 6, dark);
        },
        ["arcs"] = static (brush, _) => brush.Outline("M-12 5 C-8 -9 8 -9 12 5", 6, dark),
        ["shut"] = static (brush, _) => brush.Outline("M-12 -3 C-8 8 8 8 12 -3", 6, dark),
        ["wink"] = static (brush, side) =>
        {
            // Only the left eye, side -1, stays open.
            if (side < 0) Eye(brush, 8, 11);
            else brush.Outline("M-12 -6 L8 1 L-12 8", 6, dark);
        },
        ["half"] = static (brush, side) =>
        {
            brush.Dot(side * 3, 3, 7, dark);
            brush.Line(-13, -4, 13, -4, 6, dark);
        },
        ["down"] = static (brush, side) =>
        {
            Eye(brush, 8, 10);
            // The outer end of the brow is at -13 and the inner one at -21; y grows downwards, so
            // the brow rises towards the nose and looks sad.
            brush.Line(side * 14, -13, side * -8, -21, 5, dark);
        },
        ["angry"] = static (brush, side) =>
        {
            Eye(brush, 8, 10);
            // Here the inner end is the lower one, -12 against -21, which turns the sad brow into
            // a frown.
            brush.Line(side * 15, -21, side * -10, -12, 6, dark);
        },
        ["cross"] = static (brush, _) => brush.Outline("M-9 -9 L9 9 M9 -9 L-9 9", 6, dark),
        ["hearts"] = static (brush, _) =>
        {
            using var heart = Shape.Svg("M0 16 C-26 -2 -16 -18 -7 -15 C-3 -14 0 -10 0 -7 C0 -10 3 -14 7 -15 C16 -18 26 -2 0 16 Z");
            brush.Fill(heart, Tone.Hex(0xE8203C));
        },
        ["stars"] = static (brush, _) =>
        {
            using var star = Shape.Star(0, 0, 18);
            brush.Fill(star, Tone.Hex(0xE8481C));
        },
        ["glasses"] = static (brush, side) =>
        {
            using var glass = Shape.Box(-19, -12, 38, 25, 9);
            brush.Fill(glass, Tone.Hex(0x26182A));
            brush.Line(-8, -5, 3, -5, 4, Tone.White.Fade(.6f));
            // The line runs from each glass towards the nose. The left one ends at 55 + 26 = 81
            // and the right one at 105 - 26 = 79, so they meet as a bridge.
            brush.Line(side * -19, -5, side * -26, -5, 5, Tone.Hex(0x26182A));
        },
    };

    static readonly Dictionary<string, Action<Brush>> mouths = new()
    {
        ["smile"] = static brush => brush.Outline("M-24 -4 C-14 16 14 16 24 -4", 6, dark),
        ["flat"] = static brush => brush.Line(-18, 4, 18, 4, 6, dark),
        ["sad"] = static brush => brush.Outline("M-20 12 C-12 -4 12 -4 20 12", 6, dark),
        ["wavy"] = static brush => brush.Outline("M-24 4 C-18 -8 -12 -8 -6 4 C0 14 6 14 12 4 C16 -6 20 -6 25 2", 6, dark),
        ["o"] = static brush => brush.Oval(0, 6, 9, 12, dark),
        ["kiss"] = static brush => brush.Outline("M-4 -8 C10 -8 10 2 -2 2 C10 2 10 13 -4 13", 5, Tone.Hex(0xC82840)),
        ["laugh"] = static brush => Open(brush, "M-28 -8 L28 -8 C28 32 -28 32 -28 -8 Z"),
        ["wail"] = static brush => Open(brush, "M-20 20 C-24 -14 24 -14 20 20 Z"),
        ["grin"] = static brush =>
        {
            using var teeth = Shape.Svg("M-28 -6 C-16 2 16 2 28 -6 C26 22 -26 22 -28 -6 Z");
            brush.Fill(teeth, Tone.White);
            brush.Outline(teeth, 5, dark);
            brush.Line(-22, 6, 22, 6, 2.5f, dark);
        },
        ["tongue"] = static brush =>
        {
            using var tongue = Shape.Svg("M-4 4 L18 1 C22 26 -2 28 -4 4 Z");
            brush.Inked(tongue, Tone.Hex(0xF0506A), 3);
            // The mouth line comes after the tongue so that it covers the tongue's upper edge.
            brush.Outline("M-24 -4 C-14 10 14 10 24 -4", 6, dark);
        },
    };

    /// <summary>
    /// Extras get no shift from Read, so their numbers are places in the picture of 160 by 160.
    /// </summary>
    static readonly Dictionary<string, Action<Brush>> extras = new()
    {
        ["blush"] = static brush =>
        {
            foreach (var side in new[] { -1, 1 }) brush.Oval(Middle + side * 44, 92, 13, 8, blush.Fade(.55f), 3);
        },
        ["tears"] = static brush =>
        {
            foreach (var side in new[] { -1, 1 }) Drop(brush, Middle + side * 42, 94, 1.1f);
        },
        ["sweat"] = static brush => Drop(brush, 126, 44, 1.2f),
        ["anger"] = static brush => brush.Outline("M112 26 C118 34 118 38 112 44 M138 28 C130 32 126 32 120 24 M140 40 C132 36 126 38 124 46", 6,
            Tone.Hex(0xC81414)),
        ["sleep"] = static brush => brush.Outline("M108 40 L124 40 L108 56 L124 56 M128 14 L148 14 L128 34 L148 34", 6, Tone.Hex(0x3C64B4)),
        ["crown"] = static brush =>
        {
            using var crown = Shape.Svg("M44 38 L38 6 L60 22 L80 2 L100 22 L122 6 L116 38 Z");
            brush.Inked(crown, Ink.Down(2, 38, Tone.GoldLight, Tone.Gold, Tone.GoldDark), 4);
            brush.Dot(80, 26, 6, Tone.Hex(0xD8203C));
        },
        ["helmet"] = static brush =>
        {
            using var plume = Shape.Svg("M80 12 C84 -6 108 -4 118 8 C104 6 94 10 88 18 Z");
            // The plume goes first, because the helmet has to cover its foot.
            brush.Inked(plume, Tone.Hex(0xD02A20), 3);
            using var helmet = Shape.Svg("M16 58 C16 -4 144 -4 144 58 L120 50 C100 44 60 44 40 50 Z");
            brush.Inked(helmet, Ink.Down(8, 58, Tone.Hex(0xF0F4F8), Tone.Hex(0xA4B0BC), Tone.Hex(0x5C6874)), 4);
        },
    };

    /// <summary>
    /// As an iterator this does nothing until it is enumerated, so a bad line throws only when the
    /// loop reaches it, after the pictures before it have been handed out.
    /// </summary>
    public static IEnumerable<Picture> Read(string file)
    {
        foreach (var line in RecipeLine.Read(file))
        {
            // Four words are the least; whatever follows them is taken as extras.
            if (line.Words is not [var name, var skin, var eye, var mouth, ..]) throw line.Error("expected a name, skin, eyes and mouth");
            // Lookups respect case, so "Gold" is not "gold". Checking the extras here as well
            // means the delegate below can index the table without a missing key.
            if (!skins.TryGetValue(skin, out var tones) || !eyes.TryGetValue(eye, out var drawEye) || !mouths.TryGetValue(mouth, out var drawMouth)
                || !line.Words[4..].All(extras.ContainsKey)) throw line.Error("an unknown part of a face");
            var rest = line.Words[4..];
            // The delegate keeps the tones, drawing functions and extras of its own line, since
            // they are declared inside the loop.
            yield return new Picture(name, "Emoticons", string.Join(' ', line.Words[1..]), Side, Side, Picture.NoBorder, brush =>
            {
                DrawHead(brush, tones);
                // At moves the eye but does not mirror it, so the side is passed on for eyes that
                // differ between left and right.
                foreach (var side in new[] { -1, 1 })
                    using (brush.At(Middle + side * EyeGap, EyeY)) drawEye(brush, side);
                using (brush.At(Middle, MouthY)) drawMouth(brush);
                // Extras are drawn in the order they are written, so a later one covers an earlier
                // one where they meet.
                foreach (var extra in rest) extras[extra](brush);
            });
        }
    }

    static void DrawHead(Brush brush, (uint Light, uint Middle, uint Dark) skin)
    {
        using var head = Shape.Circle(Middle, Middle + 4, Head);
        brush.Shadow(head, 4, 4);
        // The gradient starts up and to the left of the head's centre. Its radius of 112 reaches
        // past the far edge, about 101 away, so the darkest tone is approached but not quite met.
        brush.Inked(head, Ink.Round(Middle - 18, Middle - 26, Head * 1.7f, Tone.Hex(skin.Light), Tone.Hex(skin.Middle), Tone.Hex(skin.Dark)), 4);
        brush.Oval(Middle - 14, 38, 26, 11, Tone.White.Fade(.45f), 3);
    }

    static void Eye(Brush brush, float halfWidth, float halfHeight)
    {
        brush.Oval(0, 0, halfWidth, halfHeight, dark);
        // The gleam has the same offset in both eyes, as if lit from the upper left.
        brush.Dot(-2, -4, 3, Tone.White);
    }

    static void Open(Brush brush, string shape)
    {
        using var mouth = Shape.Svg(shape);
        brush.Fill(mouth, Tone.Hex(0x7A1A14));
        // The tongue's oval reaches below the mouth, so it is clipped to the shape. The outline
        // waits until the clip has ended, or its outer half would be cut off.
        using (brush.Within(mouth)) brush.Oval(0, 24, 17, 13, Tone.Hex(0xF0607A));
        brush.Outline(mouth, 5, dark);
    }

    static void Drop(Brush brush, float x, float y, float size)
    {
        using var _ = brush.At(x, y, 0, size, size);
        using var drop = Shape.Svg("M0 -16 C8 -4 12 2 12 8 C12 22 -12 22 -12 8 C-12 2 -8 -4 0 -16 Z");
        // The drop runs from -16 to about 18 round its origin, and the gradient covers that same
        // span.
        brush.Inked(drop, Ink.Down(-16, 18, Tone.White, water), 2.5f);
    }
}
