/*
 * Paints the tall sky behind the trial tower from back to front: air, stars, moon, hills, meadow
 * and at last the clouds. The hills are borrowed from the scene layers, painted on a Scene of
 * their own and laid in at the foot. Meadow takes its colours and bushes from TrialTower so that
 * both grounds match. Seeds and noise keys are fixed, so the picture comes out the same each time.
 */
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>From wooded hills through the clouds up to the stars, in one picture that passes behind the tower.</summary>
static class TrialSky
{
    public const int Width = 1600, Height = 2560;

    const float Dusk = .36f;      // where the stars end, as a share of the height

    static readonly SKColor[] air =
        [Tone.Hex(0x070A24), Tone.Hex(0x131C4C), Tone.Hex(0x3A3A78), Tone.Hex(0x9A5E84), Tone.Hex(0xEC9C78), Tone.Hex(0xBCD0DC), Tone.Hex(0x84B4D0),
            Tone.Hex(0xC8DCD4), Tone.Hex(0xF0E4C0)];

    public static void Draw(Brush brush)
    {
        brush.Area(new SKRect(0, 0, Width, Height), Ink.Down(0, Height, air));
        Stars(brush);
        Moon(brush, 980, 230);
        Land(brush);
        Meadow(brush);
        // One generator serves all clouds. The 110 heights are drawn and sorted before the first
        // cloud draws from it, so the clouds are painted from top to bottom and lower ones cover
        // higher ones.
        var random = new Random(7);
        foreach (var y in Enumerable.Range(0, 110).Select(_ => Height * (Dusk + .09f + .25f * random.NextSingle())).Order().ToArray()) Cloud(brush, random, y);
    }

    /// <summary>The mountains that the tower rises from, on paper of their own that fades out above.</summary>
    static void Land(Brush brush)
    {
        using var scene = new Scene(47, [air[6], air[6], Tone.Hex(0xE6E8D4), Tone.Hex(0x8CB0B8), Tone.Hex(0x24463E), Tone.Hex(0xFFF6D8), Tone.Hex(0xFFBE5A)]);
        Mountains.Ranges(scene, [6, 34, 84, 62]);
        Skies.Mist(scene, [52]);
        Mountains.Pines(scene, [66]);
        Skies.Mist(scene, [80]);
        // Taken without Finish, so the hills carry neither the grain nor the dark corners of a
        // backdrop.
        using var image = scene.Snapshot();
        // As wide as the sky and in the scene's own shape of 16 to 9: 900 high, from 1660 down to
        // 2560.
        var area = new SKRect(0, Height - Width * 9 / 16f, Width, Height);
        // The hills need a layer of their own, because the DstIn below cuts away whatever lies on
        // its canvas and would take the painted air with it.
        brush.Canvas.SaveLayer();
        brush.Canvas.DrawImage(image, area, new SKSamplingOptions(SKCubicResampler.Mitchell));
        // Only the alpha of this ink counts: the hills are gone at 1660 and whole from 1975 on.
        brush.Area(area, Ink.Down(area.Top, area.Top + area.Height * .35f, Tone.Black.Fade(0), Tone.Black), SKBlendMode.DstIn);
        brush.Canvas.Restore();
    }

    /// <summary>The same grass as on the tower's hill, which it meets.</summary>
    static void Meadow(Brush brush)
    {
        using var ground = Shape.Svg(FormattableString.Invariant($"""
            M0 {Height} L0 {Height - 76} C200 {Height - 84} 300 {Height - 52} 700 {Height - 52}
            S1300 {Height - 96} {Width} {Height - 84} L{Width} {Height} Z
            """));
        brush.Fill(ground, Ink.Down(Height - 88, Height, TrialTower.Grass));
        // Each bush stands .6 lower than the one before, so nearer ones cover those behind.
        for (var i = 0; i < 90; i++)
        {
            var (x, size) = (Noise.At(i, 1, 31) * Width, 9 + 13 * Noise.At(i, 2, 31));
            TrialTower.Bush(brush, x, Height - 62 + i * .6f, size);
        }
    }

    static void Stars(Brush brush)
    {
        for (var i = 0; i < 620; i++)
        {
            // The power of 1.5 gathers stars toward the top: .25 becomes .125, which is 115 pixels
            // down.
            var (x, y) = (Noise.At(i, 1, 3) * Width, MathF.Pow(Noise.At(i, 2, 3), 1.5f) * Height * Dusk);
            var size = .6f + 1.9f * MathF.Pow(Noise.At(i, 3, 3), 7);
            brush.Dot(x, y, size, Tone.White.Fade(.3f + .7f * Noise.At(i, 4, 3)));
            // Only a star whose noise is above about .92 passes 1.7 and gets a halo.
            if (size > 1.7f) brush.Dot(x, y, size * 5, Ink.Round(x, y, size * 5, Tone.Hex(0xBCD0FF).Fade(.5f), Tone.Hex(0xBCD0FF).Fade(0)));
        }
        // The river of stars.
        for (var i = 0; i < 70; i++)
        {
            var along = i / 70f;
            // Ovals of 5 percent strength lie 23 pixels apart, so that many overlap and add up to
            // a band falling from .05 to .25 of the height.
            brush.Oval(along * Width, Height * (.05f + .2f * along) + 40 * Noise.At(i, 5, 3), 120, 34, Tone.Hex(0x9CA8E8).Fade(.05f), 24);
        }
    }

    static void Moon(Brush brush, float x, float y)
    {
        brush.Dot(x, y, 420, Ink.Round(x, y, 420, [0, .2f, 1], Tone.Hex(0xFFF4D0).Fade(.6f), Tone.Hex(0xC8C8F0).Fade(.2f), Tone.Hex(0xC8C8F0).Fade(0)));
        brush.Dot(x, y, 78, Ink.Round(x - 20, y - 24, 120, Tone.Hex(0xFFFDF0), Tone.Hex(0xF4E6B8)), 1.4f);
        for (var i = 0; i < 8; i++)
            brush.Dot(x - 44 + 88 * Noise.At(i, 1, 9), y - 44 + 88 * Noise.At(i, 2, 9), 6 + 14 * Noise.At(i, 3, 9), Tone.Hex(0xC8B488).Fade(.22f), 5);
    }

    /// <summary>A heap of rounds on a flat foot, lit from above.</summary>
    static void Cloud(Brush brush, Random random, float y)
    {
        // Clouds turn from dusk to day with depth: day is 0 down to .46 of the height, a half near
        // .53 and 1 from about .6.
        var (x, half, day) = (random.NextSingle() * Width, 90 + 190 * random.NextSingle(), Math.Clamp((y / Height - .46f) * 7, 0, 1));
        var (lit, shade) = (Tone.Hex(0xFFE2C4).To(Tone.White, day), Tone.Hex(0xC08494).To(Tone.Hex(0xA4BED2), day));
        for (var i = 0; i < 22; i++)
        {
            // Large rounds behind, small ones before them.
            var (front, aside) = (i / 21f, 2 * random.NextSingle() - 1);
            // For a half width of 200, a round in the middle shrinks from about 87 at the back to
            // 42 in front. The square of aside makes those at the ends smaller still.
            var size = half * (.36f - .2f * front) * (1.12f - aside * aside) + 6;
            var (dotX, dotY) = (x + aside * half, y - size * (.75f - .3f * front) - half * .1f * (1 - front));
            brush.Dot(dotX, dotY, size, Ink.Round(dotX - size * .3f, dotY - size * .5f, size * 1.6f, lit, lit.To(shade, .16f).Fade(.9f), shade.Fade(0)), 4);
        }
        // Painted last, to hide the uneven undersides of the rounds behind one flat foot.
        brush.Oval(x, y + 6, half * 1.3f, half * .13f, lit.To(shade, .3f).Fade(.55f), 14);
    }
}
