/*
 * Paints a throne hall and, apart from it, a small square seal onto the scene's brush. Hall works
 * from back to front: glowing wall, floor, screen with its seat, ceiling, columns, lanterns and a
 * last veil of light. Each step covers what lies under it, so the order of the calls is the depth
 * of the picture. The same middle and horizon go to the helpers that need them, which keeps the
 * parts on one axis. No random numbers are drawn here and no state is kept between calls.
 */
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>A throne hall seen along its axis, and the seal of a painter.</summary>
static class Interiors
{
    /// <summary>
    /// The array goes unread because the layout is fixed; the parameter gives Hall the same
    /// signature as Seal.
    /// </summary>
    public static void Hall(Scene scene, float[] _)
    {
        var (brush, middle, horizon) = (scene.Brush, Scene.Width / 2f, Scene.Y(62));
        brush.Area(new SKRect(0, 0, Scene.Width, Scene.Height), Ink.Round(middle, horizon - 130, 900, [0, .4f, 1], Tone.Hex(0x8A4420), Tone.Hex(0x4A1A14),
            Tone.Hex(0x160608)));
        // The floor comes before the screen, since the lowest step reaches 17 below the horizon
        // and has to lie on top of it.
        Floor(scene, middle, horizon);
        Screen(scene, middle, horizon);
        Ceiling(scene, middle);
        // Sizes run from small to large so that a near column would cover a far one. The shafts
        // start at the top of the picture, so they must follow the ceiling to stand in front of
        // it.
        foreach (var (away, size) in new[] { (300f, .5f), (470f, .7f), (740f, 1f) })
            foreach (var side in new[] { -1, 1 }) Column(scene, middle + side * away, size, horizon);
        foreach (var side in new[] { -1, 1 })
        {
            // At 385 and 600 from the middle, the lanterns hang in the gaps between the columns at
            // 300, 470 and 740; move one set and the other needs checking.
            Lantern(scene, middle + side * 385, 330, .62f);
            Lantern(scene, middle + side * 600, 270, .95f);
        }
        // Added light comes last so that it brightens columns and lanterns too. It fades to
        // nothing at its rim, which leaves no visible edge.
        brush.Dot(middle, horizon - 160, 560, Ink.Round(middle, horizon - 160, 560, scene.Light.Fade(.3f), scene.Light.Fade(0)), 0, SKBlendMode.Plus);
    }

    static void Floor(Scene scene, float middle, float horizon)
    {
        var brush = scene.Brush;
        brush.Area(new SKRect(0, horizon, Scene.Width, Scene.Height), Ink.Down(horizon, Scene.Height, Tone.Hex(0x6A3420), Tone.Hex(0x2A1010)));
        for (var i = -14; i <= 14; i++) brush.Line(middle + i * 46, horizon, middle + i * 250, Scene.Height, 1.6f, Tone.Hex(0xE0A060).Fade(.16f));
        for (var i = 1; i < 9; i++)
        {
            // Squaring crowds the cross lines towards the horizon: the first lies 1/81 of the way
            // down, the eighth 64/81. Steps 0 and 9 are left out, as they would fall on the
            // floor's own edges.
            var y = horizon + (Scene.Height - horizon) * MathF.Pow(i / 9f, 2);
            brush.Line(0, y, Scene.Width, y, 1.6f, Tone.Hex(0xE0A060).Fade(.16f));
        }
        using var carpet = Shape.Polygon((middle - 92, horizon), (middle + 92, horizon), (middle + 400, Scene.Height), (middle - 400, Scene.Height));
        brush.Fill(carpet, Ink.Down(horizon, Scene.Height, Tone.Hex(0xC2301E), Tone.Hex(0x78101A)));
        foreach (var side in new[] { -1, 1 })
        {
            using var border = Shape.Polygon((middle + side * 80, horizon), (middle + side * 86, horizon), (middle + side * 374, Scene.Height),
                (middle + side * 350, Scene.Height));
            brush.Fill(border, Tone.Gold);
        }
    }

    /// <summary>Steps, a golden screen with the sun and clouds, and the seat before it.</summary>
    static void Screen(Scene scene, float middle, float horizon)
    {
        var brush = scene.Brush;
        using (var screen = Shape.Svg($"""
            M{middle - 210} {horizon - 30} L{middle - 210} {horizon - 290}
            Q{middle - 120} {horizon - 318} {middle - 96} {horizon - 340}
            Q{middle} {horizon - 390} {middle + 96} {horizon - 340}
            Q{middle + 120} {horizon - 318} {middle + 210} {horizon - 290} L{middle + 210} {horizon - 30} Z
            """))
        {
            brush.Shadow(screen, 8, 18, .8f);
            brush.Fill(screen, Ink.Down(horizon - 380, horizon - 30, Tone.Hex(0xF2C460), Tone.Hex(0xA8601C), Tone.Hex(0x5A2410)));
            // The clouds run past the screen's half width of 210, up to 294 on the right, so they
            // are drawn within its shape. The gold line follows outside this scope and covers the
            // cut edge.
            using (brush.Within(screen))
            {
                brush.Dot(middle, horizon - 236, 66, Ink.Round(middle - 10, horizon - 250, 80, Tone.Hex(0xFFF4C0), Tone.Hex(0xE84A28)));
                for (var row = 0; row < 6; row++)
                    for (var i = -6; i <= 6; i++)
                        for (var ring = 3; ring > 0; ring--)
                        {
                            // Odd rows move by half a step, 21, and rows are 22 apart, so the
                            // discs overlap like scales. Rings shrink from radius 21 to 7, because
                            // a larger one drawn later would hide the smaller.
                            var (x, y) = (middle + (i + row % 2 * .5f) * 42, horizon - 150 + row * 22);
                            brush.Dot(x, y, ring * 7, ring % 2 == 0 ? Tone.Hex(0xF0C468) : Tone.Hex(0x8A4216));
                        }
            }
            brush.GoldLine(screen, 7);
        }
        // Each step is 14 high but only 13 lower than the one before, so no gap shows between
        // them.
        for (var step = 0; step < 4; step++)
            brush.Area(new SKRect(middle - 190 - step * 34, horizon - 36 + step * 13, middle + 190 + step * 34, horizon - 22 + step * 13),
                Ink.Down(horizon - 36 + step * 13, horizon - 22 + step * 13, Tone.Hex(0xE8B068), Tone.Hex(0x6A3018)));
        using var back = Shape.Svg($"""
            M{middle - 54} {horizon - 40} L{middle - 62} {horizon - 150}
            Q{middle - 30} {horizon - 158} {middle} {horizon - 182}
            Q{middle + 30} {horizon - 158} {middle + 62} {horizon - 150} L{middle + 54} {horizon - 40} Z
            """);
        brush.Fill(back, Ink.Down(horizon - 180, horizon - 40, Tone.Hex(0xA01C18), Tone.Hex(0x4A0A10)));
        brush.GoldLine(back, 6);
        // The seat hides the foot of the back, so it has to come after it; its lower edge, 36
        // above the horizon, meets the top step.
        using var seat = Shape.Box(middle - 78, horizon - 84, 156, 48, 9);
        brush.Fill(seat, Ink.Down(horizon - 84, horizon - 36, Tone.Hex(0xC43420), Tone.Hex(0x6A1014)));
        brush.GoldLine(seat, 4.5f);
    }

    static void Ceiling(Scene scene, float middle)
    {
        var brush = scene.Brush;
        for (var beam = 0; beam < 4; beam++)
        {
            // Lower edges at 190, 128, 66 and 4 with heights 34, 47, 60 and 73 leave gaps of 28,
            // 15 and 2; a little more growth would make the beams overlap.
            var (y, tall) = (190 - beam * 62f, 34 + beam * 13f);
            brush.Area(new SKRect(0, y - tall, Scene.Width, y), Ink.Down(y - tall, y, Tone.Hex(0x1E5A5A).Darker(.2f), Tone.Hex(0x123A48), Tone.Hex(0x0A1A24)));
            // The start differs from middle by whole steps of 92, so one stone sits right on the
            // axis. Were middle 800, x would begin at -28, left of the edge.
            for (var x = middle % 92 - 92; x < Scene.Width; x += 92)
            {
                using var stone = Shape.Polygon((x - 26, y - tall / 2), (x, y - tall * .82f), (x + 26, y - tall / 2), (x, y - tall * .18f));
                brush.Fill(stone, Tone.Hex(0xB8402A).Darker(.2f));
                brush.Outline(stone, 2, Tone.Gold.Fade(.7f));
            }
            brush.Area(new SKRect(0, y - 3, Scene.Width, y), Tone.Gold.Darker(.2f));
        }
    }

    static void Column(Scene scene, float x, float size, float horizon)
    {
        // Squaring the size drops near feet faster than far ones: sizes .5, .7 and 1 stand 82.5,
        // 161.7 and 330 below the horizon.
        var (brush, half, foot) = (scene.Brush, 46 * size, horizon + 330 * size * size);
        brush.Area(new SKRect(x - half, 0, x + half, foot), Ink.Linear(x - half, 0, x + half, 0, Tone.Hex(0x4A0C10), Tone.Hex(0xC83A28), Tone.Hex(0x9A1E1C),
            Tone.Hex(0x2A0608)));
        foreach (var (y, tall) in new[] { (foot, 40 * size), (foot - 60 * size, 10 * size), (200 * size + 60, 46 * size), (200 * size + 90, 9 * size) })
            brush.Area(new SKRect(x - half * 1.12f, y - tall, x + half * 1.12f, y),
                Ink.Linear(x - half, 0, x + half, 0, Tone.GoldDark, Tone.GoldLight, Tone.Gold, Tone.GoldDark.Darker(.4f)));
        brush.Oval(x, foot + 6 * size, half * 1.9f, 12 * size, Tone.Black.Fade(.5f), 9);
    }

    static void Lantern(Scene scene, float x, float y, float size)
    {
        var brush = scene.Brush;
        brush.Line(x, 0, x, y, 3 * size, Tone.Hex(0x3A1A10));
        brush.Dot(x, y, 190 * size, Ink.Round(x, y, 190 * size, scene.Lamp.Fade(.55f), scene.Lamp.Fade(0)), 0, SKBlendMode.Plus);
        using var body = Shape.Oval(x, y, 52 * size, 42 * size);
        brush.Fill(body, Ink.Round(x, y, 56 * size, Tone.Hex(0xFFD080), Tone.Hex(0xF0502A), Tone.Hex(0xA81418)));
        using (brush.Within(body))
            foreach (var rib in new[] { 15f, 31f, 45f })
            {
                using var line = Shape.Oval(x, y, rib * size, 42 * size);
                brush.Outline(line, 1.8f * size, Tone.Hex(0x8A1012).Fade(.5f));
            }
        foreach (var end in new[] { -42, 42 })
            brush.Area(new SKRect(x - 22 * size, y + end * size - 5 * size, x + 22 * size, y + end * size + 5 * size), Tone.Gold);
        // The threads begin at 47, the lower edge of the bottom cap (42 + 5), and spread a little
        // as they fall.
        for (var thread = -3; thread <= 3; thread++)
            brush.Line(x + thread * 3.4f * size, y + 47 * size, x + thread * 4.4f * size, y + 94 * size, 2.2f * size, Tone.Hex(0xE8B040));
    }

    /// <summary>x, y</summary>
    public static void Seal(Scene scene, float[] n)
    {
        // Until this is disposed at the end of the method, 0, 0 is the seal's middle, slightly
        // turned, which is why the shapes below are measured round zero.
        using var _ = scene.Brush.At(Scene.X(n[0]), Scene.Y(n[1]), -3);
        using var stone = Shape.Box(-34, -34, 68, 68, 7);
        scene.Brush.Fill(stone, scene.Lamp.Fade(.85f));
        scene.Brush.Outline("M-20 -20 L20 -20 M-20 0 L20 0 M-20 20 L20 20 M0 -20 L0 20 M-20 -8 L-20 8", 5, scene.Low);
    }
}
