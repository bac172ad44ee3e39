/*
 * Paints halls, walls, tents and banners into a scene from back to front, because later paint
 * covers earlier paint. The scene methods read their settings from a float array, in the order
 * their summaries give. City, Fortress and Pagoda take one roof and one wall colour from Tones and
 * build from Hall, which stacks storeys and calls Roof for each. Wall adds battlements, gate and
 * lamps, and calls Hall again for its tower tops. SVG paths are formatted with the invariant
 * culture, since a decimal comma would be read as a separator between two numbers.
 */
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>Halls with swept roofs, walls, gates, tents.</summary>
static class Buildings
{
    /// <summary>x, y of its foot, size</summary>
    public static void City(Scene scene, float[] n)
    {
        // The third value is a percentage: at 100 a unit is Scene.Y(3). Storeys, gate and towers
        // scale with it, while the spread of the houses depends on Scene.Width alone.
        var (x, y, unit) = (Scene.X(n[0]), Scene.Y(n[1]), Scene.Y(3) * n[2] / 100);
        var (roof, wall) = Tones(scene);
        var half = Scene.Width * .66f;
        var houses = Enumerable.Range(0, 25).Select(i =>
        {
            // Runs from -.96 for the first house over 0 for the thirteenth to .96 for the last.
            // The chance of a second storey falls with it, from .3 in the middle to .012 at the
            // ends.
            var place = (i + .5f) / 25 * 2 - 1;
            return (X: x + place * half * .95f + scene.Between(-12, 12), Half: unit * scene.Between(1.1f, 2.1f),
                Floors: scene.Random.NextSingle() < .3f * (1 - MathF.Abs(place)) ? 2 : 1);
        });
        // The query is lazy and draws random numbers, so it is enumerated only once. Two-storey
        // houses go first, to stand behind the low ones.
        foreach (var house in houses.OrderByDescending(static house => house.Floors).ToArray())
            Hall(scene, house.X, y, house.Half, house.Floors, unit * .8f, roof, wall, .72f);
        Hall(scene, x, y, unit * 4.3f, 3, unit * 1.25f, roof, wall, .7f);
        foreach (var side in new[] { -1, 1 }) Hall(scene, x + side * unit * 9.4f, y, unit * 1.5f, 5, unit * .74f, roof, wall, .88f);
        // Comes last to cover the feet of the halls: its top lies half a unit above y, where they
        // stand.
        Wall(scene, x, y, half, unit, roof, wall);
    }

    /// <summary>A pass closed by a wall: x of the gate, y of its foot</summary>
    public static void Fortress(Scene scene, float[] n)
    {
        var (x, y, unit) = (Scene.X(n[0]), Scene.Y(n[1]), Scene.Y(4.4f));
        var (roof, wall) = Tones(scene);
        // The foot sits .9 unit above y. The battlements of the wall painted next reach about 1.07
        // units above y and so stand in front of it.
        Hall(scene, x, y - unit * .9f, unit * 3.1f, 2, unit * 1.1f, roof, wall, .74f);
        Wall(scene, x, y, Scene.Width * .62f, unit * 1.5f, roof, wall);
    }

    /// <summary>x, y of its foot</summary>
    public static void Pagoda(Scene scene, float[] n)
    {
        var (roof, wall) = Tones(scene);
        var (x, y) = (Scene.X(n[0]), Scene.Y(n[1]));
        using (var hill = Shape.Svg(FormattableString.Invariant($"""
            M{x - 760} {Scene.Height + 40} C{x - 420} {y + 60} {x - 240} {y - 18} {x} {y - 16}
            C{x + 240} {y - 14} {x + 400} {y + 60} {x + 760} {Scene.Height + 40} Z
            """)))
            scene.Brush.Fill(hill, Ink.Down(y - 20, Scene.Height, scene.Near.To(scene.Far, .3f), scene.Near), 1);
        // Sorted by y, so that lower, nearer trees overlap those farther up the hill.
        var trees = Enumerable.Range(0, 130).Select(_ =>
        {
            var aside = scene.Between(-1, 1);
            // Follows the hill, which falls away on both sides: at half the spread (.5) a tree
            // starts about 49 lower, at the full spread 150. The random part then scatters it up
            // to 190 further down.
            var slope = MathF.Pow(MathF.Abs(aside), 1.6f) * 150;
            return (X: x + aside * 640, Y: y + slope + 190 * MathF.Pow(scene.Random.NextSingle(), 1.5f));
        }).OrderBy(static tree => tree.Y).ToArray();
        // Trees behind the halls. Those from 6 up to 30 below y are in neither this loop nor the
        // later one, which keeps the feet of the halls clear.
        foreach (var tree in trees.Where(tree => tree.Y < y + 6)) Plants.RoundTree(scene, tree.X, tree.Y, 30);
        Hall(scene, x + 150, y, 66, 1, 34, roof, wall, .8f);
        Hall(scene, x - 160, y + 8, 80, 1, 36, roof, wall, .8f);
        Hall(scene, x, y, 92, 7, 44, roof, wall, .9f);
        // Nearer trees are larger: 30 below y gives about 31, 340 below gives about 84.
        foreach (var tree in trees.Where(tree => tree.Y >= y + 30)) Plants.RoundTree(scene, tree.X, tree.Y, 26 + (tree.Y - y) * .17f);
    }

    /// <summary>Round tents with fires: y of the rear row, how many</summary>
    public static void Camp(Scene scene, float[] n)
    {
        using (var ground = Shape.Of(path =>
        {
            path.MoveTo(0, Scene.Height);
            // The noise is seeded by the scene and not drawn from its random numbers, so the ridge
            // doesn't shift the positions of the tents.
            for (var x = 0; x <= Scene.Width; x += 12) path.LineTo(x, Scene.Y(n[0]) - 22 + Noise.Smooth(x * .006f, 1, scene.Seed) * 36);
            path.LineTo(Scene.Width, Scene.Height);
            path.Close();
        }))
            scene.Brush.Fill(ground, Ink.Down(Scene.Y(n[0]) - 20, Scene.Height, scene.Near.To(scene.Far, .34f), scene.Near));
        for (var i = 0; i < n[1]; i++)
        {
            var (x, y) = (Scene.Width * (i + .5f) / n[1] + scene.Between(-40, 40), Scene.Y(n[0]) + scene.Between(2, 50));
            // A tent lower in the picture counts as nearer: 2 below the row gives a size of 31.4,
            // 50 below gives 65.
            var size = 30 + (y - Scene.Y(n[0])) * .7f;
            var cloth = scene.Near.To(Tone.Hex(0xC89A6A), .5f);
            using var tent = Shape.Svg(FormattableString.Invariant($"""
                M{x - size} {y} L{x - size * .8f} {y - size * .5f}
                Q{x - size * .2f} {y - size * .8f} {x} {y - size * 1.15f}
                Q{x + size * .2f} {y - size * .8f} {x + size * .8f} {y - size * .5f} L{x + size} {y} Z
                """));
            scene.Brush.Fill(tent, Ink.Linear(x - size, 0, x + size, 0, cloth.To(scene.Light, .3f), cloth, cloth.Darker(.5f)));
            using var door = Shape.Polygon((x - size * .16f, y), (x, y - size * .52f), (x + size * .16f, y));
            scene.Brush.Fill(door, Ink.Down(y - size * .5f, y, scene.Lamp, scene.Light));
            // The fire burns .3 of the size beyond the tent's right edge. Its glow ends in the
            // lamp colour at zero opacity, so that it doesn't turn grey on the way out.
            scene.Brush.Dot(x + size * 1.3f, y, 34, Ink.Round(x + size * 1.3f, y, 34, scene.Light, scene.Lamp.Fade(.55f), scene.Lamp.Fade(0)));
        }
    }

    /// <summary>The flagged roof of a tower, behind whose battlements the land lies: where it begins</summary>
    public static void Terrace(Scene scene, float[] n)
    {
        const int flags = 13, rows = 8;
        const float merlon = 64, gap = 32, tall = 34;
        var (brush, middle, top) = (scene.Brush, Scene.Width / 2f, Scene.Y(n[0]));
        var (stone, dark) = (scene.Near.To(scene.Far, .55f), scene.Near.Darker(.3f));
        // Starts half a merlon outside the picture, so the left edge cuts through stone. Merlons
        // repeat every 96 and stand on the parapet painted next, whose upper edge is at top -
        // tall.
        for (var x = -merlon / 2; x < Scene.Width; x += merlon + gap)
            brush.Area(new SKRect(x, top - tall * 2, x + merlon, top - tall), Ink.Down(top - tall * 2, top - tall, stone.To(scene.Light, .24f), stone));
        brush.Area(new SKRect(0, top - tall, Scene.Width, top), Ink.Down(top - tall, top, stone.To(scene.Light, .14f), stone.Darker(.45f)));
        brush.Area(new SKRect(0, top, Scene.Width, Scene.Height),
            Ink.Down(top, Scene.Height, stone.Darker(.1f), stone.To(scene.Light, .1f), stone.Darker(.4f)));
        // Joints lie 100 apart at the parapet and 260 apart at the lower edge; this fan gives the
        // floor its perspective.
        for (var i = -flags; i <= flags; i++) brush.Line(middle + i * 100, top, middle + i * 260, Scene.Height, 3, dark.Fade(.5f));
        for (var i = 1; i < rows; i++)
        {
            // The power crowds the rows towards the parapet: the first of them lies at about .04
            // of the depth, the fourth at .33, the seventh at .81. Rows 0 and 8 would fall on the
            // edges of the floor and are left out.
            var y = top + (Scene.Height - top) * MathF.Pow(i / (float)rows, 1.6f);
            brush.Line(0, y, Scene.Width, y, 3, dark.Fade(.5f));
        }
    }

    /// <summary>how many</summary>
    public static void Banners(Scene scene, float[] n)
    {
        for (var i = 0; i < n[0]; i++)
        {
            var x = Scene.Width * (i + .5f) / n[0] + scene.Between(-60, 60);
            // Poles grow towards the sides, by 35% at the picture's edge, which leaves the middle
            // open. The foot lies 8 below the picture, so its end doesn't show.
            var tall = scene.Between(170, 330) * (1 + .35f * MathF.Abs(x / Scene.Width * 2 - 1));
            var (foot, top) = (Scene.Height + 8, Scene.Height - tall);
            scene.Brush.Line(x, foot, x, top - 16, 5, scene.Near.Darker(.5f));
            var (cloth, wave) = (i % 2 == 0 ? Tone.Hex(0xA81C1C) : Tone.Hex(0x3A1418), scene.Between(-9, 9));
            using var flag = Shape.Svg(FormattableString.Invariant($"""
                M{x} {top} C{x + 30} {top - 12 + wave} {x + 50} {top + 14} {x + 84} {top + 2}
                C{x + 78} {top + 40} {x + 92} {top + 66} {x + 78} {top + 108} L{x + 60} {top + 92} L{x + 44} {top + 116}
                C{x + 28} {top + 104} {x + 16} {top + 114} {x} {top + 106} Z
                """));
            scene.Brush.Fill(flag, Ink.Linear(x, 0, x + 90, 0, cloth.To(scene.Light, .2f), cloth, cloth.Darker(.4f), cloth.To(scene.Light, .12f)));
            scene.Brush.Outline(flag, 2.4f, scene.Lamp.Darker(.3f).Fade(.8f));
            scene.Brush.Dot(x, top - 18, 5, scene.Lamp);
        }
    }

    /// <summary>
    /// Both colours start from the scene's near tone, so buildings keep to the light of their
    /// scene.
    /// </summary>
    static (SKColor Roof, SKColor Wall) Tones(Scene scene) => (
        scene.Near.To(scene.High, .22f).To(Tone.Hex(0x46545E), .3f),
        scene.Near.To(Tone.Hex(0x8C3222), .55f));

    /// <param name="shrink">How much narrower each floor is than the one below.</param>
    static void Hall(Scene scene, float x, float y, float half, int floors, float tall, SKColor roof, SKColor wall, float shrink) =>
        Hall(scene.Brush, x, y, half, floors, tall, roof, wall, shrink, scene.Light, scene.Lamp);

    /// <summary>
    /// Works upwards from the foot at y, narrowing half after each storey while tall stays the
    /// same. The order matters, as each storey's wall covers the upper part of the roof below. It
    /// needs only a brush and colours, so it can also paint outside a scene.
    /// </summary>
    public static void Hall(Brush brush, float x, float y, float half, int floors, float tall, SKColor roof, SKColor wall, float shrink,
        SKColor light, SKColor lamp)
    {
        for (var floor = 0; floor < floors; floor++, half *= shrink)
        {
            brush.Area(new SKRect(x - half * .78f, y - tall, x + half * .78f, y),
                Ink.Linear(x - half, 0, x + half, 0, wall.To(light, .1f), wall, wall.Darker(.4f)));
            // At least two, else as many as fit: the main hall of a city, 4.3 units by 1.25, gets
            // 15 windows, then 10 and 7 on the narrower storeys above.
            var windows = Math.Max(2, (int)(half * 1.5f / (tall * .34f)));
            var step = half * 1.44f / windows;
            for (var i = 0; i < windows; i++)
            {
                var left = x - half * .72f + i * step;
                // More noise means a dimmer window, as the lamp colour moves towards the wall's.
                // Window, storey and position choose the value, so no random number of the scene
                // is used up.
                var glow = lamp.To(wall, .1f + .5f * Noise.At(i, floor, (int)x));
                brush.Area(new SKRect(left + step * .2f, y - tall * .74f, left + step * .8f, y - tall * .14f),
                    Ink.Down(y - tall * .74f, y, glow.Lighter(.25f), glow));
                brush.Area(new SKRect(left + step * .47f, y - tall * .74f, left + step * .53f, y - tall * .14f), wall.Darker(.45f));
            }
            var rise = tall * .86f;
            Roof(brush, x, y - tall, half, rise, roof, light);
            // The next storey starts 62% up this roof, so its wall hides the ridge in the middle.
            // One storey thus takes about 1.53 times tall.
            y -= tall + rise * .62f;
        }
        // After the loop y lies inside the top roof, whose ridge is about .33 tall higher. The
        // spire therefore grows out of the roof and ends at .66, just under its ball.
        brush.Line(x, y - tall * .1f, x, y - tall * .66f, MathF.Max(1.6f, tall * .07f), roof.To(light, .5f));
        brush.Dot(x, y - tall * .7f, tall * .09f, lamp);
    }

    /// <summary>
    /// Here y is the top of the wall. The lower edge hangs .1 of the rise below it, closing the
    /// joint, and the tips reach 1.26 half, well past the wall's .78.
    /// </summary>
    static void Roof(Brush brush, float x, float y, float half, float rise, SKColor tone, SKColor light)
    {
        // One side, mirrored: a ridge, a slope that swings out, and a tip that turns up.
        using var roof = Shape.Of(path =>
        {
            path.MoveTo(x - half * 1.26f, y - rise * .2f);
            path.QuadTo(x - half * .86f, y - rise * .1f, x - half * .52f, y - rise * .84f);
            path.LineTo(x - half * .5f, y - rise);
            path.LineTo(x + half * .5f, y - rise);
            path.LineTo(x + half * .52f, y - rise * .84f);
            path.QuadTo(x + half * .86f, y - rise * .1f, x + half * 1.26f, y - rise * .2f);
            path.QuadTo(x + half, y + rise * .12f, x + half * .8f, y + rise * .1f);
            path.LineTo(x - half * .8f, y + rise * .1f);
            path.QuadTo(x - half, y + rise * .12f, x - half * 1.26f, y - rise * .2f);
            path.Close();
        });
        brush.Fill(roof, Ink.Down(y - rise, y + rise * .1f, tone.To(light, .34f), tone, tone.Darker(.42f)));
        using (brush.Within(roof))
            for (var tile = -9; tile <= 9; tile++)
                brush.Line(x + tile * half * .055f, y - rise, x + tile * half * .14f, y + rise * .1f, MathF.Max(.7f, half * .012f),
                    tone.Darker(.55f).Fade(.5f));
        brush.Line(x - half * .52f, y - rise, x + half * .52f, y - rise, MathF.Max(1.2f, rise * .08f), tone.To(light, .55f));
        foreach (var side in new[] { -1, 1 }) brush.Dot(x + side * half * .53f, y - rise * 1.06f, MathF.Max(1.2f, rise * .08f), tone.To(light, .55f));
    }

    static void Wall(Scene scene, float x, float y, float half, float unit, SKColor roof, SKColor wall)
    {
        var (brush, tall) = (scene.Brush, unit * 1.25f);
        var stone = scene.Near.To(Tone.Hex(0x968270), .34f);
        // The wall runs from half a unit above y to 1.375 units below it, so y is a line within
        // the wall and not its foot.
        var (top, foot) = (y - tall * .4f, y + tall * 1.1f);
        var ink = Ink.Down(top, foot, stone.To(scene.Light, .24f), stone.Darker(.3f));
        brush.Area(new SKRect(x - half, top, x + half, foot), ink);
        // Merlons reach one pixel into the wall and share its ink, so no seam shows.
        for (var at = x - half; at < x + half; at += unit * .5f) brush.Area(new SKRect(at, top - tall * .17f, at + unit * .3f, top + 1), ink);
        for (var row = 1; row < 9; row++)
        {
            var line = float.Lerp(top, foot, row / 9f);
            brush.Line(x - half, line, x + half, line, 1, stone.Darker(.55f).Fade(.3f));
            // Odd rows are shifted by half a stone, as in laid masonry. The noise leaves out some
            // joints, so stones vary in length.
            for (var at = x - half + row % 2 * unit * .3f; at < x + half; at += unit * .6f)
                if (Noise.At((int)at, row, scene.Seed) > .4f) brush.Line(at, line, at, line + (foot - top) / 9, 1, stone.Darker(.55f).Fade(.3f));
        }
        // The arc's radius equals half the gate's width, which makes a half circle. Its crown lies
        // .325 unit above y, still below the wall's top at .5.
        using var gate = Shape.Svg(FormattableString.Invariant($"""
            M{x - unit * .7f} {foot} L{x - unit * .7f} {y + tall * .3f}
            A{unit * .7f} {unit * .7f} 0 0 1 {x + unit * .7f} {y + tall * .3f} L{x + unit * .7f} {foot} Z
            """));
        brush.Fill(gate, Ink.Down(y, foot, stone.Darker(.85f), scene.Lamp.Darker(.62f)));
        brush.Outline(gate, 2.4f, stone.To(scene.Light, .2f));
        foreach (var place in new[] { -.94f, -.46f, .46f, .94f })
        {
            var tower = x + place * half;
            brush.Area(new SKRect(tower - unit * .85f, y - tall * .75f, tower + unit * .85f, foot),
                Ink.Linear(tower - unit, 0, tower + unit, 0, stone.To(scene.Light, .22f), stone, stone.Darker(.45f)));
            Hall(scene, tower, y - tall * .75f, unit * 1.15f, 2, unit * .62f, roof, wall, .8f);
        }
        for (var i = 0; i < 60; i++)
        {
            // Both dots need the same place, a halo and its bright core, so it is drawn once.
            var (lampX, lampY) = (x + scene.Between(-half, half), y - scene.Between(0, unit * 2.2f));
            brush.Dot(lampX, lampY, 4, scene.Lamp.Fade(.55f), 4);
            brush.Dot(lampX, lampY, 1.4f, scene.Lamp.Lighter(.6f));
        }
        // Haze goes over everything and reaches past the foot, softening the wall's hard lower
        // edge.
        brush.Area(new SKRect(x - half, y + tall * .2f, x + half, y + tall * 1.8f),
            Ink.Down(y + tall * .2f, y + tall * 1.6f, scene.Low.Fade(0), scene.Low.Fade(.42f)));
    }
}
