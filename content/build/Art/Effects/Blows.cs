using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>What weapons leave in the air.</summary>
static class Blows
{
    const float Middle = Light.Middle;

    public static void Slash(Light light)
    {
        using var arc = Shape.Svg("M16 218 C26 78 132 12 242 30 C146 38 62 106 16 218 Z");
        light.Body(arc, 13);
        using var trail = Shape.Svg("M34 222 C52 116 134 50 232 46 C150 66 78 124 34 222 Z");
        light.Brush.Fill(trail, light.Color.Fade(.35f), 6, SKBlendMode.Plus);
        for (var i = 0; i < 16; i++) light.Glow(light.Between(30, 220), light.Between(30, 170), light.Between(3, 9), .8f);
    }

    public static void DoubleSlash(Light light)
    {
        foreach (var turn in new[] { 0, 90 })
        {
            using var _ = light.Brush.At(Middle, Middle, turn);
            using var cut = Shape.Svg("M-112 -88 C-40 -40 40 30 112 92 C30 50 -50 -14 -112 -88 Z");
            light.Body(cut, 9);
        }
        light.Glow(Middle, Middle, 70, .8f);
    }

    public static void Thrust(Light light)
    {
        using var lance = Shape.Polygon((10, Middle), (190, Middle - 13), (248, Middle), (190, Middle + 13));
        light.Body(lance, 10);
        foreach (var (x, size) in new[] { (206f, 44f), (160f, 60f), (108f, 46f) })
        {
            using var ring = Shape.Oval(x, Middle, size * .24f, size);
            light.Trace(ring, 2.4f);
        }
        light.Glow(206, Middle, 46);
    }

    public static void Spark(Light light)
    {
        for (var i = 0; i < 22; i++)
        {
            var (angle, reach) = (light.Between(0, MathF.Tau), light.Between(.45f, .95f) * Middle);
            using var ray = Shape.Polygon(
                (Middle + MathF.Cos(angle - .35f) * 7, Middle + MathF.Sin(angle - .35f) * 7),
                (Middle + MathF.Cos(angle) * reach, Middle + MathF.Sin(angle) * reach),
                (Middle + MathF.Cos(angle + .35f) * 7, Middle + MathF.Sin(angle + .35f) * 7));
            light.Body(ray, 4);
        }
        light.Glow(Middle, Middle, 56);
    }

    public static void Claws(Light light)
    {
        for (var i = 0; i < 3; i++)
        {
            using var _ = light.Brush.At(46 + i * 54, 24 + i * 8);
            using var claw = Shape.Svg("M48 0 C34 76 14 142 -24 200 C24 150 56 84 48 0 Z");
            light.Body(claw, 8);
        }
    }

    public static void Ring(Light light)
    {
        using var outer = Shape.Circle(Middle, Middle, 96);
        using var inner = Shape.Circle(Middle, Middle, 72);
        light.Trace(outer, 7);
        light.Trace(inner, 1.8f);
    }

    /// <summary>A shock wave seen from the side: bright at its rim, gone in its middle.</summary>
    public static void Wave(Light light)
    {
        light.Brush.Dot(Middle, Middle, 122, Ink.Round(Middle, Middle, 122, [0, .6f, .86f, .93f, 1],
            light.Color.Fade(0), light.Color.Fade(.1f), light.Color.Fade(.65f), light.Color.Lighter(.85f), light.Color.Fade(0)), 0, SKBlendMode.Plus);
    }

    public static void Burst(Light light)
    {
        using var rays = Shape.Rays(Middle, Middle, 26, .07f, i => Middle * (i % 2 == 0 ? .97f : .62f));
        light.Brush.Fill(rays, Ink.Round(Middle, Middle, Middle, [0, .55f, 1], Tone.White, light.Color, light.Color.Fade(0)), 1.6f, SKBlendMode.Plus);
        light.Glow(Middle, Middle, 88);
    }

    public static void Trail(Light light)
    {
        using var tail = Shape.Svg($"""
            M6 {Middle} C90 {Middle - 12} 170 {Middle - 26} 214 {Middle - 22} A22 22 0 0 1 214 {Middle + 22}
            C170 {Middle + 26} 90 {Middle + 12} 6 {Middle} Z
            """);
        light.Brush.Fill(tail, Ink.Linear(6, 0, 236, 0, light.Color.Fade(0), light.Color.Fade(.7f), light.Color.Lighter(.9f)), 5, SKBlendMode.Plus);
        light.Glow(212, Middle, 40);
    }
}
