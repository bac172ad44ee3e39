/*
 * Paints trees, bamboo, grass, drifting petals and leaves, a path and snow. Blossom, Maple and
 * Pine each give Branch a small drawing routine; Branch lets Grow fork a limb inwards from the
 * picture's edge, collects the tips, and then calls the routine around each tip. Bamboo and
 * SnowField build up rows from far to near. Apart from the snow, which takes its shape from seeded
 * noise, the painters here use up numbers from scene.Random or scene.Between in turn, so an added
 * or reordered pick changes what is drawn after it.
 */
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>Trees at the picture's edge, bamboo, grass, falling leaves.</summary>
static class Plants
{
    /// <summary>A branch in flower: x, y of its root at the picture's edge</summary>
    public static void Blossom(Scene scene, float[] n) => Branch(scene, n, static (scene, x, y) =>
    {
        var tone = Tone.Hex(0xFF96B0).Lighter(scene.Random.NextSingle() * .75f);
        var size = scene.Between(5, 11);
        for (var petal = 0; petal < 5; petal++)
        {
            // Petals stand 72 degrees apart. Adding x, read as radians, turns each flower
            // differently without using up another random number.
            var angle = petal * MathF.Tau / 5 + x;
            scene.Brush.Dot(x + MathF.Cos(angle) * size * .58f, y + MathF.Sin(angle) * size * .58f, size * .5f,
                Ink.Round(x, y, size * 1.1f, tone.Darker(.08f), tone.Lighter(.35f)));
        }
        // The petals stop .08 of the size short of the middle, and this heart of .2 closes the
        // hole, so it comes last.
        scene.Brush.Dot(x, y, size * .2f, Tone.Hex(0xC42C50));
    });

    /// <summary>A branch in autumn: x, y of its root</summary>
    public static void Maple(Scene scene, float[] n) => Branch(scene, n, static (scene, x, y) =>
        MapleLeaf(scene, x, y, scene.Between(8, 17)));

    static void MapleLeaf(Scene scene, float x, float y, float size)
    {
        var tone = Tone.Hex(0xC42414).To(Tone.Hex(0xF89A20), scene.Random.NextSingle());
        // The leaf is drawn at unit size and scaled here; the smaller height makes it look tilted.
        // The gradient from -1 to 1 relies on that unit size.
        using var _ = scene.Brush.At(x, y, scene.Between(0, 360), size, size * scene.Between(.6f, 1));
        using var leaf = Shape.Star(0, 0, 1, 5, .38f);
        scene.Brush.Fill(leaf, Ink.Down(-1, 1, tone.Lighter(.25f), tone.Darker(.2f)));
    }

    /// <summary>A tree in autumn leaves.</summary>
    public static void RoundTree(Scene scene, float x, float y, float size)
    {
        var tone = Tone.Hex(0xA8281C).To(Tone.Hex(0xEC9A30), scene.Random.NextSingle()).To(scene.Near, .22f);
        scene.Brush.Line(x, y, x, y - size, size * .09f, scene.Near.Darker(.3f));
        for (var i = 0; i < 26; i++)
        {
            // The square root spreads the tufts evenly over the disc; a plain random radius would
            // crowd them in the middle.
            var (angle, away) = (scene.Between(0, MathF.Tau), size * .6f * MathF.Sqrt(scene.Random.NextSingle()));
            var (leafX, leafY) = (x + MathF.Cos(angle) * away, y - size * 1.1f + MathF.Sin(angle) * away * .8f);
            // Tufts up and to the left are lit. At 225 degrees and the full distance of .6 the sum
            // is about 1.11, held to 1; the opposite side falls to 0.
            var light = Math.Clamp(.5f - (MathF.Cos(angle) + MathF.Sin(angle) * 1.4f) * away / size * .6f, 0, 1);
            scene.Brush.Dot(leafX, leafY, size * scene.Between(.12f, .22f), tone.Darker(.42f * (1 - light)).To(scene.Light, .34f * light));
        }
    }

    /// <summary>An old pine: x, y of its root</summary>
    public static void Pine(Scene scene, float[] n) => Branch(scene, n, static (scene, x, y) =>
    {
        var tone = scene.Near.To(Tone.Hex(0x2C6A48), scene.Between(.3f, .75f));
        for (var needle = 0; needle < 13; needle++)
        {
            // Angles run from 189 to 351 degrees. As y grows downwards, that is a fan of needles
            // pointing up.
            var (angle, length) = (MathF.PI * (1.05f + needle * .9f / 12), scene.Between(13, 24));
            scene.Brush.Line(x, y, x + MathF.Cos(angle) * length, y + MathF.Sin(angle) * length, 1.7f, tone.To(scene.Light, scene.Random.NextSingle() * .25f));
        }
    });

    static void Branch(Scene scene, float[] n, Action<Scene, float, float> leaf)
    {
        // The side is judged from the given x alone: below 50 the branch grows to the right,
        // otherwise to the left.
        var fromLeft = n[0] < 50;
        var ends = new List<SKPoint>();
        // The root lies 16 outside the given point to hide the cut end. Both angles point inwards
        // and slightly down, and an age of 5 allows five generations of wood.
        Grow(scene, Scene.X(n[0]) + (fromLeft ? -16 : 16), Scene.Y(n[1]), fromLeft ? .3f : MathF.PI - .3f, 178, 24, 5, ends);
        // Five generations leave 9 + 18 + 36 = 63 tips, so leaf runs 441 times. All the wood is
        // finished by then, so leaves lie over it.
        foreach (var end in ends)
            for (var i = 0; i < 7; i++) leaf(scene, end.X + scene.Between(-44, 44), end.Y + scene.Between(-30, 34));
    }

    static void Grow(Scene scene, float x, float y, float angle, float length, float width, int age, List<SKPoint> ends)
    {
        // This ends the recursion. The caller has already picked an angle and a length for the
        // shoot, so those random numbers are used up even though nothing is drawn.
        if (age == 0) return;
        var (tipX, tipY) = (x + MathF.Cos(angle) * length, y + MathF.Sin(angle) * length);
        using (var wood = Shape.Of(path =>
        {
            path.MoveTo(x, y);
            path.QuadTo((x + tipX) / 2 + length * .07f, (y + tipY) / 2 - length * .12f, tipX, tipY);
        }))
        {
            scene.Brush.Outline(wood, width, Tone.Hex(0x2C1A1C));
            scene.Brush.Outline(wood, width * .3f, Tone.Hex(0x6A4A44).Fade(.5f));
        }
        // Only the three youngest generations carry leaves; the two thickest stay bare.
        if (age < 4) ends.Add(new(tipX, tipY));
        // One shoot goes on, the others turn away to both sides.
        var shoots = age > 3 ? 3 : 2;
        // Three shoots turn by -.78, 0 and .78 and two by -.39 and .39, each with up to .24 either
        // way. Width falls from 24 to about 3.1 in the last generation.
        for (var i = 0; i < shoots; i++)
            Grow(scene, tipX, tipY, angle + (i - (shoots - 1) / 2f) * .78f + scene.Between(-.24f, .24f), length * scene.Between(.66f, .92f), width * .6f,
                age - 1, ends);
    }

    /// <summary>how many rows, from the mist to the front</summary>
    public static void Bamboo(Scene scene, float[] n)
    {
        var brush = scene.Brush;
        for (var row = 0; row < n[0]; row++)
        {
            var near = row / (n[0] - 1);
            var stem = scene.Far.To(scene.Low, .5f * (1 - near)).To(Tone.Hex(0x2E6A34), near * .85f);
            // Near rows have fewer stems: 34, 27, 20, 13, 6. A sixth row would get -1 and so no
            // stems, though its light and haze would still be drawn.
            var count = 34 - row * 7;
            for (var i = 0; i < count; i++)
            {
                // Each stem keeps to its own slot with a tenth free at both sides, which avoids
                // clumps and large holes.
                var place = (i + scene.Between(.1f, .9f)) / count;
                // In the nearest row this clears .24 to each side, almost half the width. The skip
                // comes before the stem's other picks, so it also changes the numbers that later
                // stems receive.
                if (near > .5f && MathF.Abs(place - .5f) < .12f + .12f * near) continue;      // the middle stays open
                var (x, width, lean) = (place * Scene.Width, 9 + 21 * near * scene.Between(.7f, 1.1f), scene.Between(-46, 46));
                var joint = 74 + 74 * near;
                // Segments climb from 20 below the picture until one has passed the top edge; near
                // joints are twice as long as the farthest, 148 against 74.
                for (var y = Scene.Height + 20f; y > -joint; y -= joint)
                {
                    // Lean is nothing at the bottom edge and full at the top. Both ends use the
                    // same formula, so the segments of a stem line up.
                    var (low, high) = (x + lean * (1 - y / Scene.Height), x + lean * (1 - (y - joint) / Scene.Height));
                    // The segment stops 3 short of the next one, and the wider line drawn at each
                    // joint marks that gap as a ring.
                    using var part = Shape.Polygon((low - width / 2, y), (high - width / 2, y - joint + 3), (high + width / 2, y - joint + 3),
                        (low + width / 2, y));
                    brush.Fill(part, Ink.Linear(low - width / 2, 0, low + width / 2, 0, stem.To(scene.Light, .45f), stem, stem.Darker(.45f)));
                    brush.Line(low - width * .58f, y, low + width * .58f, y, 2.4f + near * 2, stem.To(scene.Light, .35f));
                    if (y < Scene.Height * .72f && scene.Random.NextSingle() < .62f) Leaves(scene, low, y, 30 + 44 * near, stem);
                }
            }
            // Light falls through in shafts between the rows.
            for (var i = 0; i < 5; i++)
            {
                var x = scene.Between(0, Scene.Width);
                using var shaft = Shape.Polygon((x, -20), (x + 90, -20), (x - 240, Scene.Height), (x - 430, Scene.Height));
                brush.Fill(shaft, Ink.Down(0, Scene.Height, scene.Light.Fade(.2f), scene.Light.Fade(0)), 16);
            }
            // This haze covers all rows painted so far, so far rows are veiled again and again,
            // while the last row adds none.
            brush.Area(new SKRect(0, 0, Scene.Width, Scene.Height), scene.Low.Fade(.16f * (1 - near)));
        }
    }

    static void Leaves(Scene scene, float x, float y, float length, SKColor stem)
    {
        var side = scene.Random.Next(2) * 2 - 1;
        for (var i = 0; i < 6; i++)
        {
            // Side mirrors leaf and angle together, so a tuft looks alike on either side. Each
            // leaf starts a fifth of its length further out and 3 higher than the one before.
            using var _ = scene.Brush.At(x + side * i * length * .2f, y - i * 3, scene.Between(10, 74) * side, side, 1);
            using var leaf = Shape.Svg(FormattableString.Invariant($"""
                M0 0 Q{length * .4f} {-length * .13f} {length} {length * .05f} Q{length * .4f} {length * .12f} 0 0 Z
                """));
            scene.Brush.Fill(leaf, stem.To(Tone.Hex(0x5E9A34), .4f).To(scene.Light, scene.Random.NextSingle() * .3f));
        }
    }

    /// <summary>A path that runs to the light: x of its end</summary>
    public static void Path(Scene scene, float[] n)
    {
        var (brush, x) = (scene.Brush, Scene.X(n[0]));
        var horizon = Scene.Y(70);
        brush.Area(new SKRect(0, horizon, Scene.Width, Scene.Height),
            Ink.Down(horizon, Scene.Height, scene.Low.To(scene.Far, .4f).Fade(0), scene.Near.To(Tone.Hex(0x3E6A30), .5f), scene.Near));
        // The way widens from 46 at the horizon to 660 at the bottom edge. Invariant formatting
        // keeps a decimal point in the path text, where a decimal comma would be read as a
        // separator.
        using var way = Shape.Svg(FormattableString.Invariant($"""
            M{x - 20} {horizon + 6} C{x + 60} {horizon + 90} {x - 190} {horizon + 180} {x - 330} {Scene.Height}
            L{x + 330} {Scene.Height} C{x + 120} {horizon + 190} {x + 130} {horizon + 90} {x + 26} {horizon + 6} Z
            """));
        brush.Fill(way, Ink.Down(horizon, Scene.Height, scene.Light, Tone.Hex(0xD2BE8C), Tone.Hex(0x8E7A54)), 4);
        using (brush.Within(way))
            for (var i = 0; i < 90; i++)
            {
                // The square root puts more of the spots near the viewer. The same value sets
                // their place, spread and size, so distant ones are small and close to the middle.
                var near = MathF.Sqrt(scene.Random.NextSingle());
                brush.Oval(x + scene.Between(-320, 320) * near, horizon + near * (Scene.Height - horizon), 6 + 34 * near, 2 + 8 * near,
                    Tone.Hex(0x6E5E40).Fade(.3f), 1.2f);
            }
        brush.Dot(x, horizon - 30, 300, Ink.Round(x, horizon - 30, 300, scene.Light.Fade(.75f), scene.Light.Fade(0)));
    }

    /// <summary>where it begins</summary>
    public static void Grass(Scene scene, float[] n)
    {
        for (var i = 0; i < 900; i++)
        {
            // Feet reach 30 below the picture so that the bottom edge has no bare strip. Blades
            // come in random order, not by depth, and so cross each other freely.
            var (x, foot, tall) = (scene.Between(0, Scene.Width), scene.Between(Scene.Y(n[0]) + 20, Scene.Height + 30), scene.Between(24, 66));
            var lean = scene.Between(-16, 22);
            using var blade = Shape.Svg(FormattableString.Invariant($"""
                M{x - 2.5f} {foot} Q{x} {foot - tall * .6f} {x + lean} {foot - tall}
                Q{x + 3} {foot - tall * .5f} {x + 2.5f} {foot} Z
                """));
            scene.Brush.Fill(blade, scene.Near.To(scene.Far, scene.Random.NextSingle() * .3f));
        }
    }

    /// <summary>how many</summary>
    public static void Petals(Scene scene, float[] n)
    {
        for (var i = 0; i < n[0]; i++)
        {
            using var _ = scene.Brush.At(scene.Between(0, Scene.Width), scene.Between(0, Scene.Height), scene.Between(0, 360));
            var size = scene.Between(3, 9);
            // Petals larger than 7 get a last argument of 1.6 instead of 0, which sets the biggest
            // ones apart from the sharp small ones.
            scene.Brush.Oval(0, 0, size, size * .5f, Tone.Hex(0xFFBECC).Fade(scene.Between(.5f, .95f)), size > 7 ? 1.6f : 0);
        }
    }

    /// <summary>how many</summary>
    public static void FallingLeaves(Scene scene, float[] n)
    {
        // Place and size are picked before MapleLeaf picks colour, turn and tilt; that order is
        // part of what makes a scene repeat.
        for (var i = 0; i < n[0]; i++) MapleLeaf(scene, scene.Between(0, Scene.Width), scene.Between(0, Scene.Height), scene.Between(5, 15));
    }

    /// <summary>where it begins</summary>
    public static void SnowField(Scene scene, float[] n)
    {
        for (var row = 0; row < 3; row++)
        {
            using var drift = Shape.Of(path =>
            {
                path.MoveTo(0, Scene.Height);
                // Noise between 0 and 1 becomes a wave of 30 up or down. The fill starts at that
                // upper limit, so the highest crests are the whitest.
                for (var x = 0; x <= Scene.Width; x += 12) path.LineTo(x, Scene.Y(n[0] + row * 5) + Noise.Smooth(x * .0034f, row, scene.Seed) * 60 - 30);
                path.LineTo(Scene.Width, Scene.Height);
                path.Close();
            });
            scene.Brush.Fill(drift, Ink.Down(Scene.Y(n[0] + row * 5) - 30, Scene.Y(n[0] + row * 5) + 130, Tone.White, scene.Sky, scene.High), 1.4f);
        }
    }
}
