/*
 * Paints mountain ranges, rolling hills, pine woods and ink-washed hills behind a scene. Each
 * painter goes from the far row to the near one, with a value near that rises towards 1 and steers
 * colour and size, so later rows cover earlier ones. Ranges and InkHills share Crest, which gives
 * one height for each column; Ranges hands it to Paint, which shades every pixel below it, while
 * InkHills turns it into a filled outline. Shapes come from Noise and the scene's seed, and Pines
 * also takes spacing and tree height from scene.Between.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>Ranges behind each other, each with folds that run down its sides and its foot in the mist.</summary>
static class Mountains
{
    /// <summary>how many ranges, height of the farthest and of the nearest foot, tallest peak</summary>
    public static void Ranges(Scene scene, float[] n)
    {
        var count = (int)n[0];
        for (var i = 0; i < count; i++)
        {
            // Three ranges give 0, .5 and 1. A single range counts as the nearest, which also
            // avoids dividing zero by zero.
            var near = count == 1 ? 1 : i / (count - 1f);
            var foot = Scene.Y(float.Lerp(n[1], n[2], near));
            // Near ranges are lower, down to 58% of the full height, so that the far peaks still
            // show above them.
            var tall = Scene.Y(n[3]) * (1 - .42f * near);
            var crest = Crest(scene, i, foot, tall, near);
            var stone = scene.Far.To(scene.High, .3f * (1 - near)).To(scene.Near, MathF.Pow(near, 1.15f) * .82f);
            Paint(scene, crest, stone, tall, foot, scene.Seed + i * 31);
            // Mist goes over this range's foot before the next range is painted, so it lies
            // between the two. It thins from .2 to .12 towards the front.
            for (var k = 0; k < 8; k++)
                scene.Brush.Oval(Scene.Width * Noise.At(k, i, scene.Seed), foot + Scene.Height * (.01f + .05f * Noise.At(k, i, 5)), Scene.Width * .17f,
                    Scene.Height * .022f, scene.Low.To(scene.Light, .3f).Fade(.2f - .08f * near), 28);
        }
    }

    static float[] Crest(Scene scene, int range, float foot, float tall, float near)
    {
        // One entry more than the width lets callers read the column at Scene.Width itself.
        // Heights are y values, so a smaller number is a higher peak.
        var crest = new float[Scene.Width + 1];
        for (var x = 0; x <= Scene.Width; x++)
        {
            var part = x / (float)Scene.Width;
            var ridge = Noise.Ridges(part * (2.1f + near * 2.4f) + scene.Seed * 3.7f + range * 11.3f, .5f, scene.Seed + range * 31, 7);
            var sides = MathF.Pow(MathF.Abs(part - .5f) * 1.8f, 1.4f);      // the middle stays open
            // The power pushes middling ridges down and leaves the peaks: .5 becomes about .31.
            // The last factor is .4 at the centre and about 1.09 at the edges, so an outer peak
            // can slightly exceed tall.
            crest[x] = foot - tall * MathF.Pow(ridge, 1.7f) * (.4f + .8f * sides);
        }
        return crest;
    }

    static void Paint(Scene scene, float[] crest, SKColor stone, float tall, float foot, int seed)
    {
        // The bitmap starts at the highest peak to save rows, or at 0 if that peak lies above the
        // picture. A crest wholly below the picture leaves no height, and nothing is drawn.
        var top = (int)MathF.Max(0, crest.Min());
        var height = Scene.Height - top;
        if (height <= 0) return;
        var lit = stone.To(scene.Light, .45f);
        var shade = stone.To(scene.High, .12f).Darker(.3f);
        var mist = scene.Low.To(stone, .22f);
        var pixels = new byte[Scene.Width * height * 4];

        for (var x = 0; x < Scene.Width; x++)
        {
            // Folds lean away from the peaks, the way water runs.
            var lean = Math.Clamp((crest[Math.Min(Scene.Width, x + 110)] - crest[Math.Max(0, x - 110)]) / 220, -1, 1);
            // Runs from -1 to 1: a sun 260 or more to the right gives 1, one straight above the
            // column 0, which leaves the stone in its plain tone.
            var sunward = Math.Clamp((scene.Sun.X - x) / 260, -1, 1);
            // Starting above the crest gives a soft edge. For a crest of 100.4, row 99 is skipped,
            // row 100 is covered by .6 and row 101 fully.
            for (var y = Math.Max(0, (int)crest[x] - 1); y < Scene.Height; y++)
            {
                var deep = y - crest[x];
                if (deep < -1) continue;
                var along = (x - lean * deep * .9f) / (26 + tall * .07f);
                var down = deep / (tall * .34f);
                // Two samples .2 apart tell a rising flank of a fold from a falling one, and the
                // sign decides which of them the light favours.
                var fold = Noise.Ridges(along + .1f, down, seed + 7, 4) - Noise.Ridges(along - .1f, down, seed + 7, 4);
                var light = Math.Clamp(.5f + sunward * (fold * 2.3f + lean * .28f), 0, 1);
                // Two blends meet at .5: 0 is full shade, .5 plain stone and 1 fully lit.
                var color = light < .5f ? shade.To(stone, light * 2) : stone.To(lit, light * 2 - 1);
                // Fog starts .42 of tall above the foot and is full .2 below it; even there 12% of
                // the stone's colour remains.
                var fog = Noise.Ease(Math.Clamp((y - (foot - tall * .42f)) / (tall * .62f), 0, 1));
                color = color.To(mist, fog * .88f);
                var cover = Math.Clamp(deep + 1, 0, 1);
                var at = ((y - top) * Scene.Width + x) * 4;
                // Where the highest crest is a whole number, its first row lies one above the
                // bitmap and the index is negative. Cover is 0 there, so skipping it loses
                // nothing.
                if (at < 0) continue;
                (pixels[at], pixels[at + 1], pixels[at + 2], pixels[at + 3]) =
                    ((byte)(color.Red * cover), (byte)(color.Green * cover), (byte)(color.Blue * cover), (byte)(255 * cover));
            }
        }

        using var bitmap = new SKBitmap(new SKImageInfo(Scene.Width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        // The array has the bitmap's layout, four bytes a pixel in RGBA order, with colours
        // already multiplied by cover as Premul demands.
        Marshal.Copy(pixels, 0, bitmap.GetPixels(), pixels.Length);
        using var image = SKImage.FromBitmap(bitmap);
        scene.Brush.Canvas.DrawImage(image, 0, top, SKSamplingOptions.Default);
    }

    /// <summary>Rolling ground without a rock on it, grass or sand: where it begins, how many rows</summary>
    public static void Hills(Scene scene, float[] n)
    {
        for (var row = 0; row < n[1]; row++)
        {
            var near = (row + 1) / n[1];
            // Tops run from the given start towards the bottom edge in equal steps, never quite
            // reaching it; each hill then rises above its own top by up to tall.
            var top = float.Lerp(Scene.Y(n[0]), Scene.Height, row / n[1]);
            var (tall, wide) = (30 + 90 * near, .0016f + .0014f * (1 - near));
            using var hill = Shape.Of(path =>
            {
                path.MoveTo(0, Scene.Height);
                // The hill is highest where the noise passes .5 and falls to top where it nears 0
                // or 1. Using row * 5 keeps the rows from sharing a shape.
                for (var x = 0; x <= Scene.Width; x += 6)
                    path.LineTo(x, top - tall * MathF.Pow(1 - MathF.Abs(2 * Noise.Smooth(x * wide, row * 5, scene.Seed) - 1), 1.5f));
                path.LineTo(Scene.Width, Scene.Height);
                path.Close();
            });
            var ground = scene.Far.To(scene.Near, .6f * near);
            scene.Brush.Fill(hill, Ink.Down(top - tall, top + Scene.Height / n[1], ground.To(scene.Light, .42f), ground, ground.Darker(.18f)), 1);
            scene.Brush.Outline(hill, 2, scene.Light.Fade(.35f), 1.2f);
        }
    }

    /// <summary>Wooded slopes: how high they begin</summary>
    public static void Pines(Scene scene, float[] n)
    {
        for (var row = 0; row < 5; row++)
        {
            var (near, size) = (row / 4f, 13 + row * 7f);
            var tone = scene.Far.To(scene.Near, .5f + .4f * near).To(Tone.Hex(0x1C4A3C), .25f);
            for (var x = -20f; x < Scene.Width + 20; x += size * scene.Between(.5f, .95f))
            {
                // Low noise leaves clearings. The loop still takes its step on continue, so x
                // moves on.
                if (Noise.Smooth(x * .0042f, row * 7, scene.Seed) < .46f) continue;
                var y = Scene.Y(n[0] + row * 4.4f) + (Noise.Smooth(x * .005f, row, scene.Seed + 3) - .5f) * 120;
                Pine(scene.Brush, x, y, size * scene.Between(1.5f, 2.5f), tone, scene.Light);
            }
        }
    }

    static void Pine(Brush brush, float x, float y, float tall, SKColor tone, SKColor light)
    {
        brush.Line(x, y, x, y - tall * .3f, tall * .05f, tone.Darker(.3f));
        using var tree = Shape.Of(path =>
        {
            for (var tier = 0; tier < 4; tier++)
            {
                // Feet rise by .2 of the height while each tier is .32 tall, so every tip reaches
                // past the foot of the tier above and no gap shows.
                var (foot, half) = (y - tall * (.12f + .2f * tier), tall * (.25f - .05f * tier));
                path.MoveTo(x - half, foot);
                path.QuadTo(x - half * .2f, foot - tall * .1f, x, foot - tall * .32f);
                path.QuadTo(x + half * .2f, foot - tall * .1f, x + half, foot);
                path.QuadTo(x, foot + tall * .04f, x - half, foot);
                path.Close();
            }
        });
        brush.Fill(tree, Ink.Linear(x - tall * .25f, 0, x + tall * .25f, 0, tone.To(light, .13f), tone, tone.Darker(.25f)));
    }

    /// <summary>Hills in a few strokes of ink on paper: how many</summary>
    public static void InkHills(Scene scene, float[] n)
    {
        for (var i = 0; i < n[0]; i++)
        {
            var near = i / (n[0] - 1);
            var crest = Crest(scene, i, Scene.Y(64 + 22 * near), Scene.Y(40), near);
            using var hill = Shape.Of(path =>
            {
                path.MoveTo(0, Scene.Height);
                for (var x = 0; x <= Scene.Width; x += 3) path.LineTo(x, crest[x]);
                path.LineTo(Scene.Width, Scene.Height);
                path.Close();
            });
            var ink = scene.Near.To(scene.Low, .55f - .25f * near);
            // The wash ends in a fully transparent tone, so each hill dissolves into the paper
            // before its foot.
            scene.Brush.Fill(hill, Ink.Down(crest.Min(), Scene.Y(70 + 22 * near), ink.Fade(.62f), ink.Fade(.24f), scene.Low.Fade(0)), 1.2f);
            scene.Brush.Outline(hill, 2 + 2 * near, ink.Darker(.2f).Fade(.22f), 1.4f);
        }
    }
}
