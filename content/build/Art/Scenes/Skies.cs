/*
 * Paints the layers of the air, from sun and stars to snow and lanterns. Each method has the shape
 * that SceneArt's table asks for, a scene and the numbers from the layer's line, and paints
 * straight onto the scene's brush. Places and sizes come from the scene's generator, so the order
 * of layers, and of draws within one, decides the picture. Sun also leaves its place in the scene;
 * the others change nothing there but the generator and the canvas.
 */
namespace Bannerhall.ContentBuilder;

/// <summary>What is in the air.</summary>
static class Skies
{
    /// <summary>x, y, radius</summary>
    public static void Sun(Scene scene, float[] n)
    {
        // Stored before painting, so that layers written after this one can find the light;
        // without a sun layer the scene keeps its default place.
        scene.Sun = new(Scene.X(n[0]), Scene.Y(n[1]));
        var ((x, y), radius) = ((scene.Sun.X, scene.Sun.Y), Scene.Y(n[2]));
        // The glow drops from .85 to .25 within the first 190 of its 864 pixels, then thins slowly
        // to nothing.
        scene.Brush.Dot(x, y, Scene.Height * .8f, Ink.Round(x, y, Scene.Height * .8f, [0, .22f, 1], scene.Light.Fade(.85f), scene.Light.Fade(.25f),
            scene.Light.Fade(0)));
        scene.Brush.Dot(x, y, radius, scene.Light, 2.5f);
        // Offsets go up to .7 of the radius each way, at most .99 along the diagonal, so the
        // centre of each patch lies on the disc.
        for (var i = 0; i < 9; i++)
            scene.Brush.Dot(x + scene.Between(-.7f, .7f) * radius, y + scene.Between(-.7f, .7f) * radius, radius * scene.Between(.1f, .3f),
                scene.Sky.Fade(.10f), 5);
    }

    /// <summary>how many</summary>
    public static void Stars(Scene scene, float[] n)
    {
        for (var i = 0; i < n[0]; i++)
        {
            // The sixth power keeps nearly all stars small: a draw of .5 gives about .73, and only
            // draws near 1 come close to 2.9.
            var size = MathF.Pow(scene.Random.NextSingle(), 6) * 2.2f + .7f;
            // The power of 1.4 crowds stars toward the top: a draw of .5 lands at about 245 of the
            // 648 pixels used.
            scene.Brush.Dot(scene.Between(0, Scene.Width), MathF.Pow(scene.Random.NextSingle(), 1.4f) * Scene.Height * .6f, size,
                Tone.White.Fade(scene.Between(.25f, .95f)));
        }
    }

    /// <summary>how many</summary>
    public static void Clouds(Scene scene, float[] n)
    {
        for (var i = 0; i < n[0]; i++)
        {
            var (x, y) = (scene.Between(-100, Scene.Width + 100), scene.Between(.04f, .46f) * Scene.Height);
            var (length, thick) = (scene.Between(.08f, .26f) * Scene.Width, scene.Between(.006f, .022f) * Scene.Height);
            var tone = scene.Low.Lighter(.4f).To(scene.Light, .4f).Fade(scene.Between(.12f, .34f));
            for (var part = 0; part < 6; part++)
            {
                // Runs from -.83 to .83 over the six puffs. Thickness falls with its square, from
                // about 1.07 in the middle to .41 at the ends, which tapers the cloud.
                var along = (part - 2.5f) / 3;
                scene.Brush.Oval(x + along * length * .5f, y + thick * scene.Between(-.8f, .8f), length * scene.Between(.14f, .34f),
                    thick * (1.1f - along * along), tone, thick * .7f);
            }
            scene.Brush.Oval(x, y + thick * .9f, length * .36f, thick * .3f, scene.High.Fade(.13f), thick * .5f);
        }
    }

    /// <summary>how high its middle lies</summary>
    public static void Mist(Scene scene, float[] n)
    {
        for (var i = 0; i < 16; i++)
            scene.Brush.Oval(scene.Between(0, Scene.Width), Scene.Y(n[0]) + scene.Between(-60, 60), scene.Between(200, 520), scene.Between(16, 46),
                scene.Low.Lighter(.35f).Fade(.22f), 34);
    }

    /// <summary>x, y of the leader</summary>
    public static void Birds(Scene scene, float[] n)
    {
        for (var i = 0; i < 9; i++)
        {
            // Gives 0, -1, 1, -2, 2 and so on: the leader, then birds by turns above and below.
            // Each row stands 34 further right, which makes a wedge flying left.
            var row = (i + 1) / 2 * (i % 2 == 0 ? 1 : -1);
            var (x, y) = (Scene.X(n[0]) + Math.Abs(row) * 34 + scene.Between(-5, 5), Scene.Y(n[1]) + row * 15 + scene.Between(-4, 4));
            var (span, lift) = (scene.Between(12, 17), scene.Between(4, 9));
            // Invariant, since a decimal comma from the machine's culture would break the path's
            // numbers.
            using var bird = Shape.Svg(FormattableString.Invariant($"""
                M{x - span} {y - lift} Q{x - span * .4f} {y - lift * 1.2f} {x} {y}
                Q{x + span * .4f} {y - lift * 1.2f} {x + span} {y - lift}
                """));
            scene.Brush.Outline(bird, 2.4f, scene.Near.Fade(.8f));
        }
    }

    /// <summary>how many</summary>
    public static void Snow(Scene scene, float[] n)
    {
        for (var i = 0; i < n[0]; i++)
        {
            // The fourth power makes near flakes rare. Those above .3, from draws over about .74,
            // get a blur that grows with their size.
            var near = MathF.Pow(scene.Random.NextSingle(), 4);
            scene.Brush.Dot(scene.Between(0, Scene.Width), scene.Between(0, Scene.Height), 1.3f + near * 8, Tone.White.Fade(scene.Between(.4f, .9f)),
                near > .3f ? near * 4 : .4f);
        }
    }

    /// <summary>how many</summary>
    public static void Embers(Scene scene, float[] n)
    {
        for (var i = 0; i < n[0]; i++)
        {
            // The square root draws embers toward the ground: half of them lie below .71 of the
            // height.
            var (x, y, size) = (scene.Between(0, Scene.Width), Scene.Height * MathF.Sqrt(scene.Random.NextSingle()), scene.Between(1, 3.4f));
            scene.Brush.Dot(x, y, size * 3, scene.Lamp.Fade(.35f), size * 2);
            scene.Brush.Dot(x, y, size, scene.Light);
        }
    }

    /// <summary>how many</summary>
    public static void Dust(Scene scene, float[] n)
    {
        for (var i = 0; i < n[0]; i++)
            scene.Brush.Dot(scene.Between(.2f, .8f) * Scene.Width, scene.Between(0, Scene.Height), scene.Between(.8f, 2.4f),
                scene.Light.Fade(scene.Between(.2f, .7f)), .7f);
    }

    /// <summary>Paper lanterns that rise into the night: how many</summary>
    public static void Lanterns(Scene scene, float[] n)
    {
        for (var i = 0; i < n[0]; i++)
        {
            // Sizes grow with the index, so larger, nearer lanterns cover smaller ones. Of ten,
            // number 5 has 9.25 and number 9 about 18.8.
            var size = 5 + 17 * MathF.Pow(i / n[0], 2);
            var (x, y) = (scene.Between(0, Scene.Width), scene.Between(.06f, .66f) * Scene.Height);
            scene.Brush.Dot(x, y, size * 3, Ink.Round(x, y, size * 3, scene.Lamp.Fade(.6f), scene.Lamp.Fade(0)));
            using var body = Shape.Svg(FormattableString.Invariant($"""
                M{x - size * .7f} {y - size} Q{x} {y - size * 1.5f} {x + size * .7f} {y - size}
                L{x + size * .55f} {y + size} L{x - size * .55f} {y + size} Z
                """));
            scene.Brush.Fill(body, Ink.Down(y - size, y + size, Tone.Hex(0xE8601C), scene.Lamp, Tone.Hex(0xFFF2B8)));
        }
    }
}
