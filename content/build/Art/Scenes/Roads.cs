/*
 * Paints a plain crossed by level roads, each given by its height in hundredths of the picture.
 * Cross lays the land first, then blotches, then the roads, then tufts and trees in the strips
 * between them, so that later things cover earlier ones. Chance is drawn from the scene's one
 * generator, so an added or moved draw changes whatever is painted after it.
 */
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>Open country that carts cross from one side to the other.</summary>
static class Roads
{
    /// <summary>
    /// In pixels of the scene. The land begins 130 above the first road's middle, which leaves 88
    /// of open ground above that road's edge.
    /// </summary>
    const float HalfRoad = 42, AboveFirst = 130;

    static readonly SKColor meadow = Tone.Hex(0x7C8A44), sand = Tone.Hex(0xDCC08A), earth = Tone.Hex(0x8A6A42);

    /// <summary>the heights of four roads</summary>
    public static void Cross(Scene scene, float[] n)
    {
        scene.GoesOn = true;
        var (brush, horizon) = (scene.Brush, Scene.Y(n[0]) - AboveFirst);
        using (var land = Shape.Of(path => Wave(path, horizon, Scene.Height, swing: 16, scene.Seed)))
            brush.Fill(land, Ink.Down(horizon - 16, Scene.Height, meadow.To(scene.Low, .45f), meadow.To(scene.Low, .15f), meadow.Darker(.25f)), 1.5f);
        for (var i = 0; i < 46; i++)
        {
            var y = scene.Between(horizon + 40, Scene.Height);
            brush.Oval(scene.Between(0, Scene.Width), y, scene.Between(60, 240), scene.Between(8, 26), meadow.Darker(scene.Between(-.1f, .25f)).Fade(.3f), 9);
        }
        foreach (var part in n) Road(scene, Scene.Y(part));
        // Trees and tufts stand between the roads, the far ones first.
        var gaps = n.Append(100).Zip(n.Prepend(n[0] - 12), static (below, above) => (Above: Scene.Y(above) + HalfRoad, Below: Scene.Y(below) - HalfRoad));
        // Four roads give five gaps. The first reaches up to 12 hundredths above the first road,
        // the last down to 100, the picture's foot. The heights must rise from first to last, or
        // plants would land on the roads.
        foreach (var (above, below) in gaps)
        {
            for (var i = 0; i < 70; i++) Tuft(scene, scene.Between(0, Scene.Width), scene.Between(above + 8, below - 4));
            for (var i = 0; i < 3; i++) Plants.RoundTree(scene, scene.Between(0, Scene.Width), scene.Between(above + 26, below - 8), scene.Between(26, 44));
        }
    }

    static void Road(Scene scene, float middle)
    {
        var brush = scene.Brush;
        using var way = Shape.Of(path => Wave(path, middle - HalfRoad, middle + HalfRoad, swing: 5, (int)middle));
        brush.Outline(way, 7, earth.Fade(.55f), 3);
        brush.Fill(way, Ink.Down(middle - HalfRoad, middle + HalfRoad, sand.Darker(.12f), sand, sand.Lighter(.12f)));
        using (brush.Within(way))
        {
            // Pieces are 27 long at steps of 26, and both ends use the same formula, so the rut
            // runs on without a break.
            foreach (var rut in new[] { -15f, 17f })
                for (var x = 0f; x < Scene.Width; x += 26)
                    brush.Line(x, middle + rut + Noise.Smooth(x * .01f, rut, scene.Seed) * 8 - 4, x + 27,
                        middle + rut + Noise.Smooth((x + 27) * .01f, rut, scene.Seed) * 8 - 4, 6, earth.Fade(.28f), 1.5f);
            for (var i = 0; i < 130; i++)
                brush.Oval(scene.Between(0, Scene.Width), middle + scene.Between(-HalfRoad, HalfRoad), scene.Between(2, 7), scene.Between(1, 3),
                    earth.Fade(scene.Between(.2f, .5f)), .6f);
        }
    }

    static void Tuft(Scene scene, float x, float foot)
    {
        for (var blade = -2; blade <= 2; blade++)
            scene.Brush.Line(x + blade * 2, foot, x + blade * 4.5f, foot - scene.Between(7, 16), 1.6f,
                meadow.Darker(.3f).To(scene.Light, scene.Random.NextSingle() * .3f));
    }

    /// <summary>A band with soft edges that ends at the picture's sides as it began, so that pictures can stand side by side.</summary>
    static void Wave(SKPathBuilder path, float top, float foot, float swing, int seed)
    {
        const int beyond = 12;      // soft sides would show where two pictures of a long road meet
        path.MoveTo(-beyond, Edge(-beyond, top));
        for (var x = 0; x <= Scene.Width + beyond; x += 12) path.LineTo(x, Edge(x, top));
        // The way back along the lower edge. A foot at the picture's bottom stays straight, as a
        // wave there could lift it and bare the sky.
        for (var x = Scene.Width + beyond; x >= -beyond; x -= 12) path.LineTo(x, foot >= Scene.Height ? foot : Edge(x, foot));
        path.Close();

        // The sine is 0 at x = 0 and x = 1920 and 1 at 960, so the edge has its plain height at
        // both sides whatever the seed.
        float Edge(float x, float y) => y + swing * MathF.Sin(x / Scene.Width * MathF.PI) * (Noise.Smooth(x * .006f, y * .01f, seed) * 2 - 1);
    }
}
