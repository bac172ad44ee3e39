/*
 * Paints a lake and the boats on it over a scene that already has a picture. Lake mirrors whatever
 * stands above the shore when it is called, so sky and land must be drawn first, and Boats must
 * follow it or the water would cover them. Boats sets the place and scale for each turn, and Boat
 * draws one fixed shape in its own measure.
 */
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>Still water and what lies on it.</summary>
static class Waters
{
    /// <summary>where the shore is</summary>
    public static void Lake(Scene scene, float[] n)
    {
        var (brush, shore) = (scene.Brush, Scene.Y(n[0]));
        // Taken before the water goes on, so the strips below read the finished picture and not
        // their own output.
        using var world = scene.Snapshot();
        brush.Area(new SKRect(0, shore, Scene.Width, Scene.Height), Ink.Down(shore, Scene.Height, scene.Low.To(scene.Near, .35f),
            scene.Sky.To(scene.Near, .75f)));

        // The world upside down, in strips that swing more the nearer they are.
        using var paint = new SKPaint { Color = Tone.Black.Fade(.58f), ImageFilter = SKImageFilter.CreateBlur(1, 2.5f) };
        for (var y = shore; y < Scene.Height; y += 3)
        {
            var deep = y - shore;
            // The reach grows from 1 at the shore to 4.5 at 100 below it; the inner sine keeps the
            // waves uneven.
            var swing = MathF.Sin(deep * .33f + MathF.Sin(deep * .11f) * 2) * (1 + deep * .035f);
            // The source climbs 1.7 for each step down, so 100 below the shore shows what stands
            // 170 above it. Each strip squeezes 5 rows into 3 and stays upright; only the order of
            // the strips is turned round.
            var from = shore - deep * 1.7f;
            brush.Canvas.DrawImage(world, new SKRect(0, from - 5, Scene.Width, from), new SKRect(swing, y, Scene.Width + swing, y + 3),
                new SKSamplingOptions(SKFilterMode.Linear), paint);
        }
        for (var i = 0; i < 260; i++)
        {
            // The power crowds the glints towards the shore: .5 becomes .33.
            var near = MathF.Pow(scene.Random.NextSingle(), 1.6f);
            var (x, y) = (scene.Between(0, Scene.Width), shore + near * (Scene.Height - shore));
            var shine = MathF.Exp(-MathF.Pow((x - scene.Sun.X) / (Scene.Width * .09f), 2));
            // In the sun's column shine nears 1 and the light tone always wins; far from it about
            // half the glints turn dark.
            var tone = scene.Random.NextSingle() < .5f + shine ? scene.Low.To(scene.Light, .3f + .7f * shine) : scene.Near;
            brush.Oval(x, y, Scene.Width * (.006f + .026f * near) * scene.Between(.4f, 1.2f), .8f + 1.3f * near, tone.Fade(.16f + .6f * shine), .5f);
        }
    }

    /// <summary>how many</summary>
    public static void Boats(Scene scene, float[] n)
    {
        for (var i = 0; i < n[0]; i++)
        {
            var size = 58 + 20 * i;
            using var _ = scene.Brush.At(Scene.X(15 + 28 * i), Scene.Y(90.5f + 2.6f * i), 0, size / 100f, size / 100f);
            Boat(scene);
        }
    }

    /// <summary>A junk 200 wide, its waterline at 0.</summary>
    static void Boat(Scene scene)
    {
        var (brush, hull) = (scene.Brush, scene.Near.To(Tone.Hex(0x5A2E1A), .45f));
        brush.Oval(4, 12, 108, 8, scene.Near.Darker(.4f).Fade(.5f), 5);
        foreach (var (x, wide, top) in new[] { (-6f, 74f, -150f), (-64f, 40f, -96f) })
        {
            using var sail = Shape.Svg($"M{x} {top} Q{x + wide * 1.1f} {top + 26} {x + wide} -24 L{x} -18 Q{x + 8} {top * .5f} {x} {top} Z");
            brush.Fill(sail, Ink.Linear(x, 0, x + wide, 0, Tone.Hex(0xF4DDB4).To(scene.Light, .2f), Tone.Hex(0xC08A58).To(scene.Near, .25f)));
            using (brush.Within(sail))
                for (var rib = 1; rib < 6; rib++) brush.Line(x, top * (1 - rib / 6f) - 18, x + wide, top * (1 - rib / 6f) + 2, 1.8f, hull.Fade(.7f));
            // The hull is painted later and hides the foot of the mast.
            brush.Line(x, top - 8, x, 0, 3.4f, hull.Darker(.3f));
        }
        using var body = Shape.Svg("M-100 -20 Q-70 -4 -40 -8 L54 -8 Q84 -10 104 -30 Q92 6 66 12 L-64 12 Q-88 6 -100 -20 Z");
        brush.Fill(body, Ink.Down(-26, 12, hull.To(scene.Light, .25f), hull, hull.Darker(.5f)));
        brush.Dot(84, -30, 10, Ink.Round(84, -30, 10, scene.Light, scene.Lamp.Fade(.6f), scene.Lamp.Fade(0)));
    }
}
