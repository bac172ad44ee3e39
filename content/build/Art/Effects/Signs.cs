/*
 * Each sign is drawn round the middle, 128, by a method that takes a Light and leaves its marks on
 * that Light's brush. Repeated pieces are written once round 0,0, and Brush.At moves and turns
 * them into place until its scope is disposed at the end of the loop round. Glowing layers go
 * through Light or name SKBlendMode.Plus, while dark or solid ones need another blend mode,
 * because black adds no darkness under Plus.
 */
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>Circles, shields and signs of magic.</summary>
static class Signs
{
    const float Middle = Light.Middle;

    /// <summary>The eight trigrams in their old order, a whole line as 1, from the inner line outwards.</summary>
    static readonly int[] trigrams = [0b111, 0b011, 0b101, 0b001, 0b000, 0b100, 0b010, 0b110];

    public static void Rune(Light light)
    {
        foreach (var (radius, width) in new[] { (114f, 2.6f), (104f, 1.2f), (62f, 1.8f) })
        {
            using var ring = Shape.Circle(Middle, Middle, radius);
            light.Trace(ring, width);
        }
        // Eight entries at 45 degrees fill the circle, so the length of the table and the angle
        // must change together.
        for (var i = 0; i < trigrams.Length; i++)
        {
            using var _ = light.Brush.At(Middle, Middle, i * 45);
            for (var line = 0; line < 3; line++)
            {
                var y = -72 - line * 10;
                // Bit 0 is the inner line at y -72 and bit 2 the outer one at -92. So 0b011 gives
                // two whole lines and then a broken one, between the rings of radius 62 and 104.
                using var stroke = (trigrams[i] >> line & 1) == 1
                    ? Shape.Svg($"M-15 {y} L15 {y}")
                    : Shape.Svg($"M-15 {y} L-4 {y} M4 {y} L15 {y}");
                light.Trace(stroke, 2.4f);
            }
        }
        using var fish = Shape.Svg("M128 78 A50 50 0 0 1 128 178 A25 25 0 0 1 128 128 A25 25 0 0 0 128 78 Z");
        light.Brush.Fill(fish, light.Color.Fade(.85f), .8f, SKBlendMode.Plus);
        light.Glow(Middle, 103, 8);
        // DstOut takes away what is already there by the alpha of the dot, so this hole has to
        // come after the fish is filled.
        light.Brush.Dot(Middle, 153, 7, Tone.Black, 0, SKBlendMode.DstOut);
    }

    /// <summary>A lotus seat seen from above.</summary>
    public static void Lotus(Light light)
    {
        for (var row = 0; row < 2; row++)
            for (var i = 0; i < 8; i++)
            {
                // The second row is turned by half a step, 22.5 degrees, so its shorter petals lie
                // between those of the first.
                using var _ = light.Brush.At(Middle, Middle, i * 45 + row * 22.5f);
                var reach = row == 0 ? -116 : -84;
                using var petal = Shape.Svg($"M0 -24 C-34 {reach * .5f} -20 {reach * .85f} 0 {reach} C20 {reach * .85f} 34 {reach * .5f} 0 -24 Z");
                light.Brush.Fill(petal, Ink.Down(reach, -24, light.Color.Fade(.7f), light.Color.Fade(.12f)), 0, SKBlendMode.Plus);
                light.Trace(petal, 1.5f);
            }
        light.Glow(Middle, Middle, 40);
    }

    public static void Flare(Light light)
    {
        foreach (var (turn, length, width) in new[] { (0f, 124f, 7f), (90f, 124f, 7f), (45f, 62f, 5f), (135f, 62f, 5f) })
        {
            // A dot of radius 1 is stretched to length and width, and its gradient with it, which
            // makes a thin ray out of a round glow.
            using var _ = light.Brush.At(Middle, Middle, turn, length, width);
            light.Brush.Dot(0, 0, 1, Ink.Round(0, 0, 1, [0, .25f, 1], Tone.White, light.Color.Fade(.7f), light.Color.Fade(0)), 0, SKBlendMode.Plus);
        }
        light.Glow(Middle, Middle, 54);
    }

    public static void Glow(Light light) => light.Glow(Middle, Middle, 124);

    public static void Heal(Light light)
    {
        light.Glow(Middle, Middle, 120, .3f);
        for (var i = 0; i < 10; i++)
        {
            // Height goes by index, from 30 to 219, so the crosses spread evenly from top to
            // bottom; x and size each use up one random number, in that order.
            var (x, y, size) = (light.Between(34, 222), 30 + i * 21, light.Between(9, 20));
            using var cross = Shape.Svg(FormattableString.Invariant($"M{x - size} {y} L{x + size} {y} M{x} {y - size} L{x} {y + size}"));
            light.Trace(cross, size * .3f);
        }
    }

    /// <summary>A bubble of light with a honeycomb in it.</summary>
    public static void Shield(Light light)
    {
        using var ball = Shape.Circle(Middle, Middle, 112);
        light.Brush.Fill(ball, Ink.Round(Middle, Middle, 112, [0, .7f, 1], light.Color.Fade(.04f), light.Color.Fade(.16f), light.Color.Fade(.6f)), 0,
            SKBlendMode.Plus);
        using (light.Brush.Within(ball))
            for (var row = -5; row <= 5; row++)
                for (var column = -5; column <= 5; column++)
                {
                    // In C# row % 2 is -1 for negative odd rows, which shifts them left instead of
                    // right; both ways end half a cell, 17.3, off the even rows.
                    var (x, y) = (Middle + (column + row % 2 * .5f) * 34.6f, Middle + row * 30);
                    // This is 0 in the middle and 1 from the rim outwards. It is squared for the
                    // alpha, so a cell 56 away gets .25 * .7 = .175 and the centre stays clear.
                    var edge = MathF.Min(1, MathF.Sqrt((x - Middle) * (x - Middle) + (y - Middle) * (y - Middle)) / 112);
                    using var cell = Shape.Star(x, y, 19, 3, 1);
                    light.Brush.Outline(cell, 1.8f, light.Color.Lighter(.4f).Fade(edge * edge * .7f), 0, SKBlendMode.Plus);
                }
        light.Trace(ball, 3);
        using var gleam = Shape.Svg("M52 92 C64 62 92 42 124 38");
        light.Trace(gleam, 4);
    }

    public static void Star(Light light)
    {
        using var star = Shape.Star(Middle, Middle + 6, 84, waist: .46f);
        light.Brush.Fill(star, light.Color.Fade(.7f), 16, SKBlendMode.Plus);
        // The filled star covers the inner part of the halo drawn before it, so only the glow
        // outside its edge remains in view.
        light.Brush.Fill(star, Ink.Round(Middle - 18, Middle - 24, 116, Tone.White, light.Color.Lighter(.35f), light.Color.Darker(.2f)));
        light.Brush.Outline(star, 4, light.Color.Lighter(.8f), 1);
    }

    /// <summary>Lies under whoever is chosen.</summary>
    public static void Standing(Light light)
    {
        foreach (var (radius, width) in new[] { (104f, 4f), (86f, 1.5f) })
        {
            using var ring = Shape.Circle(Middle, Middle, radius);
            light.Trace(ring, width);
        }
        for (var i = 0; i < 4; i++)
        {
            using var _ = light.Brush.At(Middle, Middle, i * 90);
            // The tip is at -66 and the base at -91, so each of the four arrows points inwards.
            using var arrow = Shape.Polygon((0, -66), (13, -91), (-13, -91));
            light.Body(arrow, 4);
        }
    }

    public static void Shadow(Light light) =>
        light.Brush.Dot(Middle, Middle, 122, Ink.Round(Middle, Middle, 122, [0, .45f, 1], Tone.Black.Fade(.7f), Tone.Black.Fade(.45f), Tone.Black.Fade(0)));
}
