using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>Fire, ice, thunder, water, smoke and what grows.</summary>
static class Elements
{
    const float Side = Light.Side, Middle = Light.Middle;

    /// <summary>Tongues of different heights with sparks above them.</summary>
    public static void Fire(Light light)
    {
        light.Glow(Middle, 190, 118, .55f);
        foreach (var (x, height, turn) in new[] { (-52f, .52f, -14f), (50f, .58f, 13f), (-28f, .78f, -6f), (28f, .7f, 7f), (0f, .98f, 0f) })
        {
            using var _ = light.Brush.At(Middle + x, 240, turn, height * .62f, height);
            using var __ = light.Brush.At(-Middle, -242);
            Flame(light);
        }
        for (var i = 0; i < 26; i++)
        {
            var rise = light.Random.NextSingle();
            light.Glow(Middle + light.Between(-62, 62) * (1 - rise * .5f), 150 - rise * 138, light.Between(2.5f, 7), .9f - rise * .5f);
        }
    }

    /// <summary>A single tongue of flame, for many small ones.</summary>
    public static void Flame(Light light)
    {
        using var outer = Shape.Svg("""
            M128 14 C150 78 208 112 194 180 C186 222 158 242 128 242 C98 242 70 222 62 180 C52 134 92 120 96 72
            C114 84 122 50 128 14 Z
            """);
        light.Brush.Fill(outer, Ink.Down(14, 242, light.Color.Fade(.2f), light.Color.Fade(.9f), light.Color.Lighter(.3f)), 6, SKBlendMode.Plus);
        using var core = Shape.Svg("M130 104 C140 138 168 152 160 190 C154 216 142 226 128 226 C112 226 98 214 96 190 C94 164 120 150 130 104 Z");
        light.Brush.Fill(core, Ink.Down(104, 226, light.Color.Lighter(.4f).Fade(.6f), light.Color.Lighter(.75f)), 7, SKBlendMode.Plus);
    }

    /// <summary>Not additive: it covers what is behind it.</summary>
    public static void Smoke(Light light)
    {
        for (var i = 0; i < 60; i++)
        {
            var (angle, away, size) = (light.Between(0, MathF.Tau), Middle * .5f * MathF.Sqrt(light.Random.NextSingle()), light.Between(34, 62));
            var (x, y) = (Middle + MathF.Cos(angle) * away, Middle + MathF.Sin(angle) * away);
            var tone = light.Color.Darker(.5f * MathF.Max(0, (y - 60) / Side)).To(Tone.White, light.Between(0, .2f));
            light.Brush.Dot(x, y, size, Ink.Round(x, y, size, tone.Fade(.2f), tone.Fade(.1f), tone.Fade(0)));
        }
    }

    public static void Bolt(Light light)
    {
        Branch(light, new(Middle, 8), new(Middle + 8, Side - 10), 4.6f);
        for (var i = 0; i < 4; i++)
        {
            var y = light.Between(40, 150);
            Branch(light, new(Middle + light.Between(-8, 8), y), new(Middle + (i % 2 == 0 ? -1 : 1) * light.Between(40, 90), y + light.Between(40, 90)), 1.7f);
        }
        light.Glow(Middle + 8, Side - 22, 40, .8f);
    }

    static void Branch(Light light, SKPoint from, SKPoint to, float width)
    {
        using var path = Shape.Of(path =>
        {
            const int Steps = 11;
            var sway = (to.Y - from.Y) * .11f;
            path.MoveTo(from);
            for (var i = 1; i < Steps; i++)
                path.LineTo(from.X + (to.X - from.X) * i / Steps + light.Between(-sway, sway),
                    from.Y + (to.Y - from.Y) * (i + light.Between(-.3f, .3f)) / Steps);
            path.LineTo(to);
        });
        light.Trace(path, width);
    }

    public static void ThunderBall(Light light)
    {
        light.Glow(Middle, Middle, 96);
        for (var i = 0; i < 9; i++)
        {
            var angle = i * MathF.Tau / 9 + light.Between(-.2f, .2f);
            Branch(light, new(Middle, Middle), new(Middle + MathF.Cos(angle) * 112, Middle + MathF.Sin(angle) * 112), 1.7f);
        }
    }

    public static void Ice(Light light)
    {
        var deep = light.Color.To(Tone.Hex(0x2060C0), .75f);
        for (var i = 0; i < 11; i++)
        {
            // From the outer shards inwards, so that the tall ones stand in front.
            var place = i % 2 == 0 ? i / 2 - 5 : 5 - i / 2;
            using var _ = light.Brush.At(Middle + place * 7, 226, place * 15);
            var (height, half) = (196 - 19 * Math.Abs(place), 12 - Math.Abs(place));
            using var left = Shape.Polygon((-half, 0), (-half, -height * .76f), (0, -height), (0, 0));
            using var right = Shape.Polygon((half, 0), (half, -height * .7f), (0, -height), (0, 0));
            light.Brush.Fill(left, Ink.Down(-height, 0, Tone.White, light.Color, deep.Fade(.75f)));
            light.Brush.Fill(right, Ink.Down(-height, 0, light.Color, deep, deep.Darker(.3f).Fade(.75f)));
            light.Brush.Line(0, -height, 0, 0, 1.2f, Tone.White.Fade(.8f));
        }
        light.Glow(Middle, 214, 92, .6f);
    }

    public static void Snow(Light light)
    {
        for (var arm = 0; arm < 6; arm++)
        {
            using var _ = light.Brush.At(Middle, Middle, arm * 60);
            using var twig = Shape.Svg("M0 0 L0 -104 M0 -40 L22 -62 M0 -40 L-22 -62 M0 -66 L24 -90 M0 -66 L-24 -90");
            light.Trace(twig, 4.4f);
        }
    }

    public static void Splash(Light light)
    {
        for (var i = 0; i < 15; i++)
        {
            using var _ = light.Brush.At(Middle, 208, (i - 7) * 10.5f);
            var height = 176 - Math.Abs(i - 7) * 13 - light.Between(0, 40);
            using var jet = Shape.Svg(FormattableString.Invariant($"""
                M-9 0 C-5 {-height * .5f} -9 {-height * .8f} 0 {-height} C9 {-height * .8f} 5 {-height * .5f} 9 0 Z
                """));
            light.Brush.Fill(jet, Ink.Down(-height, 0, light.Color.Lighter(.8f), light.Color.Fade(.55f)), .7f);
            light.Glow(light.Between(-6, 6), -height - 12, 8, .9f);
        }
        using var pool = Shape.Oval(Middle, 212, 92, 17);
        light.Trace(pool, 3);
    }

    public static void Drop(Light light)
    {
        using var drop = Shape.Svg("M128 26 C150 84 196 120 196 168 A68 68 0 0 1 60 168 C60 120 106 84 128 26 Z");
        light.Brush.Fill(drop, Ink.Round(106, 140, 120, light.Color.Lighter(.7f), light.Color, light.Color.Darker(.5f)));
        light.Brush.Oval(98, 166, 12, 24, Tone.White.Fade(.75f), 2);
    }

    public static void Petal(Light light)
    {
        using var petal = Shape.Svg("M128 228 C50 184 40 96 104 30 C114 44 122 48 130 56 C140 46 148 42 158 34 C214 104 204 186 128 228 Z");
        light.Brush.Fill(petal, Ink.Down(30, 228, light.Color.Lighter(.75f), light.Color, light.Color.Darker(.12f)));
        light.Brush.Outline("M128 220 C122 160 124 110 130 66 M126 200 C104 160 92 120 96 84 M130 200 C154 160 164 120 162 86", 2.4f,
            light.Color.Darker(.25f).Fade(.4f));
    }

    public static void Leaf(Light light)
    {
        using var leaf = Shape.Svg("M40 216 C30 110 92 34 220 34 C224 150 154 226 40 216 Z");
        light.Brush.Fill(leaf, Ink.Linear(40, 40, 210, 216, light.Color.Lighter(.5f), light.Color, light.Color.Darker(.4f)));
        light.Brush.Outline("M26 232 C80 160 140 100 206 48 M92 150 L84 96 M128 114 L128 66 M100 146 L160 156 M138 106 L190 108", 4,
            light.Color.Darker(.5f).Fade(.6f));
    }

    public static void Feather(Light light)
    {
        using var feather = Shape.Svg("M44 222 C60 120 120 46 216 26 C216 96 186 150 140 172 L152 176 C124 198 84 200 62 196 Z");
        light.Body(feather, 9);
        light.Brush.Outline("M34 234 C80 160 140 90 206 36", 3, light.Color.Darker(.35f).Fade(.7f));
    }

    /// <summary>Broken ground, seen from above.</summary>
    public static void Crack(Light light)
    {
        for (var i = 0; i < 9; i++)
        {
            var angle = i * MathF.Tau / 9 + light.Between(-.2f, .2f);
            var reach = light.Between(78, 122);
            using var crack = Shape.Of(path =>
            {
                path.MoveTo(Middle, Middle);
                for (var step = 1; step <= 5; step++)
                    path.LineTo(Middle + MathF.Cos(angle + light.Between(-.22f, .22f)) * reach * step / 5,
                        Middle + MathF.Sin(angle + light.Between(-.22f, .22f)) * reach * step / 5);
            });
            light.Brush.Outline(crack, 9, Tone.Black.Fade(.75f), 1.5f);
            light.Trace(crack, 2.2f);
        }
        light.Glow(Middle, Middle, 60, .7f);
    }
}
