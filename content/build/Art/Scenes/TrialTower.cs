/*
 * Draws the tower in tiles to be stacked: storeys in three styles and three states, a foot, a
 * crown and a lantern, and adds the sky picture from TrialSky. All yields them with delegates that
 * do the drawing when called. Heights count down from each tile's top and widths outward from
 * Middle, so the shared constants decide whether tiles meet. Each drawing method works from back
 * to front, and a changed order hides or bares parts. Grass and Bush also serve the meadow in
 * TrialSky.
 */
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// The tower of the trial grounds, storey on storey, and the sky that it climbs through. Every storey fills its tile from the
/// balcony up to the ridge that carries the next one, so that a list of them stands as one building.
/// </summary>
static class TrialTower
{
    /// <summary>
    /// Pixel sizes of the tiles. Storeys, foot and crown share one width, so their middles fall in
    /// line when they are stacked.
    /// </summary>
    const int Width = 700, Storey = 220, Foot = 260, Crown = 240, LampWidth = 96, LampHeight = 120;
    const float Middle = Width / 2f;
    /// <summary>
    /// Each is measured from the middle. The balcony is 10 wider than the ridge that carries it, so
    /// it hides the ridge's ends, and the eaves leave 32 at each side for the knobs on the corners.
    /// </summary>
    const float WallHalf = 176, BalconyHalf = 214, EavesHalf = 318, RidgeHalf = 204;
    /// <summary>
    /// Below the floor 20 pixels remain, in which the balcony's slab runs down to the tile's end.
    /// </summary>
    const float Eaves = 70, Lintel = 94, Floor = 200;      // heights within a storey, from its top

    /// <summary>
    /// From the top of the slope to its foot. The foot's hill and the meadow of the sky both use
    /// it, so a change keeps them alike.
    /// </summary>
    public static readonly SKColor[] Grass = [Tone.Hex(0x8CA050), Tone.Hex(0x4C6A38), Tone.Hex(0x22382A)];

    /// <summary>What is behind a storey's columns: closed windows, lit ones, or a hall where something may stand.</summary>
    enum Room { Dark, Lit, Open }

    /// <summary>
    /// Walls, columns, slabs and roofs are mixed with sun at their left and darkened at their
    /// right, so that the tiles agree on where the light comes from.
    /// </summary>
    static readonly SKColor sun = Tone.Hex(0xFFF0C8), lamp = Tone.Hex(0xFFC25A), dark = Tone.Hex(0x1A1016);

    /// <summary>What the parts of the tower are built of: stone below, white walls among the clouds, gold under the stars.</summary>
    static readonly (SKColor Roof, SKColor Wall, SKColor Column, SKColor Rail)[] parts =
    [
        (Tone.Hex(0x5C6C78), Tone.Hex(0xB09C80), Tone.Hex(0x7E3A28), Tone.Hex(0xA8927A)),
        (Tone.Hex(0x2C8C80), Tone.Hex(0xE4DCC8), Tone.Hex(0xB23A28), Tone.Hex(0xEEE8DA)),
        (Tone.Hex(0xDC9A2A), Tone.Hex(0xB4382A), Tone.Hex(0xD8A040), Tone.Hex(0xE8C070)),
    ];

    public static IEnumerable<Picture> All()
    {
        for (var part = 1; part <= parts.Length; part++)
        {
            // A local of its own for each round, as the delegates run later: had they captured
            // part, the loop's single variable, they would see its last value, 4.
            var built = parts[part - 1];
            yield return Make($"storey{part}", Storey, brush => DrawStorey(brush, built, Room.Dark));
            yield return Make($"storey{part}.lit", Storey, brush => DrawStorey(brush, built, Room.Lit));
            yield return Make($"hall{part}", Storey, brush => DrawStorey(brush, built, Room.Open));
        }
        yield return Make("foot", Foot, DrawFoot);
        yield return Make("crown", Crown, DrawCrown);
        foreach (var isLit in new[] { false, true })
            yield return new Picture(isLit ? "tower/lamp.lit" : "tower/lamp", "Scenes", "lamp", LampWidth, LampHeight, Picture.NoBorder,
                brush => DrawLamp(brush, isLit));
        yield return new Picture("bg/trial.sky", "Scenes", "sky", TrialSky.Width, TrialSky.Height, Picture.NoBorder, TrialSky.Draw);

        // Nothing is read from a file here, so the bare name goes where SceneArt passes the
        // recipe's text.
        static Picture Make(string name, int height, Action<Brush> draw) =>
            new($"tower/{name}", "Scenes", name, Width, height, Picture.NoBorder, draw);
    }

    static void DrawStorey(Brush brush, (SKColor Roof, SKColor Wall, SKColor Column, SKColor Rail) built, Room room)
    {
        // The wall, in the shadow of the eaves.
        var wall = new SKRect(Middle - WallHalf, Eaves, Middle + WallHalf, Storey);
        brush.Area(wall, Ink.Linear(wall.Left, 0, wall.Right, 0, built.Wall.To(sun, .3f), built.Wall, built.Wall.Darker(.42f)));
        // An open hall takes the place of all three bays, so that nothing stands behind its table.
        if (room == Room.Open) Hall(brush, built.Wall);
        else
            foreach (var bay in Bays()) Window(brush, bay, built.Column, room == Room.Lit);
        // A second pass, because each glow reaches 96 while the bays' middles are 114 apart: it
        // spills over the next bay, and a window painted afterwards would cover it. The columns
        // follow and stand before the light.
        if (room == Room.Lit)
            foreach (var bay in Bays())
                brush.Dot(bay.MidX, bay.MidY, 96, Ink.Round(bay.MidX, bay.MidY, 96, lamp.Fade(.45f), lamp.Fade(.14f), lamp.Fade(0)), blend: SKBlendMode.Screen);
        // The inner columns stand at 62, halfway between the door's edge at 50 and the window's at
        // 74, and the outer ones close the wall's ends.
        foreach (var x in new[] { -WallHalf + 8, -62, 62, WallHalf - 8 }) Column(brush, Middle + x, built.Column);
        // Laid over windows and columns alike, so the shadow of the eaves falls on both; it fades
        // out at 140.
        brush.Area(new SKRect(wall.Left, Eaves, wall.Right, Lintel + 46), Ink.Down(Eaves, Lintel + 46, dark.Fade(.85f), dark.Fade(0)));
        Brackets(brush, built.Column);
        Balcony(brush, built.Rail, built.Column);
        // The roof comes last, since its eaves hang in front of the wall and the upper ends of the
        // brackets.
        Roof(brush, built.Roof);
    }

    /// <summary>The door in the middle and a window at each side.</summary>
    static SKRect[] Bays() =>
    [
        new(Middle - 154, Lintel + 22, Middle - 74, Floor - 8), new(Middle - 50, Lintel + 14, Middle + 50, Floor + 2),
        new(Middle + 74, Lintel + 22, Middle + 154, Floor - 8),
    ];

    static void Window(Brush brush, SKRect bay, SKColor wood, bool isLit)
    {
        // The wood lies under the pane and shows only as a rim of 5 around it, the frame.
        brush.Area(bay.Inset(-5), wood.Darker(.5f));
        brush.Area(bay, isLit ? Ink.Down(bay.Top, bay.Bottom, Tone.Hex(0xFFF8D0), lamp, Tone.Hex(0xF08A2C))
            : Ink.Down(bay.Top, bay.Bottom, dark, Tone.Hex(0x40343A)));
        var bars = wood.Darker(isLit ? .45f : .2f);
        // A sixth of the width: 13.3 for a window and 16.7 for the door. It also spaces the bars
        // across, so the panes come out square.
        var step = bay.Width / 6;
        // The third of five uprights is the middle one, drawn thicker as the seam where two leaves
        // meet.
        for (var i = 1; i < 6; i++) brush.Line(bay.Left + i * step, bay.Top, bay.Left + i * step, bay.Bottom, i == 3 ? 5 : 2.2f, bars);
        // Stops .4 of a step above the bottom, so that no thin sliver of a pane is left there. The
        // door gets five bars, the last at about 191 of 202.
        for (var y = bay.Top + step; y < bay.Bottom - step * .4f; y += step) brush.Line(bay.Left, y, bay.Right, y, 2.2f, bars);
    }

    /// <summary>An open hall, where something may stand.</summary>
    static void Hall(Brush brush, SKColor wall)
    {
        var room = new SKRect(Middle - WallHalf + 12, Lintel, Middle + WallHalf - 12, Floor + 6);
        brush.Area(room, Ink.Round(Middle, Floor - 20, 190, Tone.Hex(0xB06A34), Tone.Hex(0x5A2A1E), dark));
        // The boards stand 30 apart at the back and 56 at the front, which gives the floor its
        // depth.
        for (var i = -3; i <= 3; i++) brush.Line(Middle + i * 30, Floor - 20, Middle + i * 56, Floor + 6, 2, dark.Fade(.5f));
        brush.Line(room.Left, Floor - 20, room.Right, Floor - 20, 2, dark.Fade(.6f));
        // The table's top lies at 178 and is 124 wide; whatever is to stand in the hall must fit
        // these.
        var table = new SKRect(Middle - 62, Floor - 22, Middle + 62, Floor + 4);
        brush.Area(table, Ink.Linear(table.Left, 0, table.Right, 0, wall.To(sun, .5f), wall, wall.Darker(.5f)));
        brush.Area(table with { Bottom = table.Top + 6 }, Ink.Gilt(table));
    }

    static void Column(Brush brush, float x, SKColor tone)
    {
        // Begins at 82, above the beam that Brackets lays across it from 90 to 104, so the column
        // seems to pass behind the beam.
        brush.Area(new SKRect(x - 9, Lintel - 12, x + 9, Floor + 6),
            Ink.Linear(x - 9, 0, x + 9, 0, tone.Darker(.2f), tone.To(sun, .45f), tone, tone.Darker(.55f)));
        brush.Area(new SKRect(x - 12, Floor - 8, x + 12, Floor + 6), Ink.Linear(x - 12, 0, x + 12, 0, Tone.Hex(0xC0B4A0), Tone.Hex(0x5A5048)));
    }

    /// <summary>The painted beam, and the brackets that carry the eaves.</summary>
    static void Brackets(Brush brush, SKColor wood)
    {
        var beam = new SKRect(Middle - WallHalf - 8, Lintel - 4, Middle + WallHalf + 8, Lintel + 10);
        brush.Area(beam, Ink.Down(beam.Top, beam.Bottom, Tone.Hex(0x3C8474), Tone.Hex(0x1C4A54)));
        brush.Line(beam.Left, beam.Top, beam.Right, beam.Top, 2.4f, Tone.Gold);
        brush.Line(beam.Left, beam.Bottom, beam.Right, beam.Bottom, 2.4f, Tone.GoldDark);
        // Fifteen brackets 26 apart: the outermost are centred at 182, just inside the beam's half
        // length of 184.
        for (var i = -7; i <= 7; i++)
        {
            var x = Middle + i * 26;
            brush.Area(new SKRect(x - 4, Eaves + 4, x + 4, Lintel - 4), wood.Darker(.3f));
            brush.Area(new SKRect(x - 10, Eaves + 6, x + 10, Eaves + 13), Ink.Down(Eaves + 6, Eaves + 13, Tone.Hex(0x4C9482), Tone.Hex(0x245058)));
            brush.Dot(x, Lintel + 3, 3, Tone.Gold.Fade(.9f));
        }
    }

    static void Balcony(Brush brush, SKColor stone, SKColor wood)
    {
        var slab = new SKRect(Middle - BalconyHalf, Floor + 4, Middle + BalconyHalf, Storey);
        brush.Area(slab, Ink.Linear(slab.Left, 0, slab.Right, 0, stone.To(sun, .45f), stone, stone.Darker(.45f)));
        brush.Line(slab.Left, slab.Top, slab.Right, slab.Top, 2.4f, sun.Fade(.8f));
        // A dark line along the tile's last 5 pixels, which parts the slab from the roof of the
        // storey under it.
        brush.Area(slab with { Top = Storey - 5 }, dark.Fade(.6f));
        var (rail, foot) = (Floor - 26, Floor + 4);
        for (var i = -8; i <= 8; i++)
        {
            // Leaves out the five middle posts. They stand 25.75 apart, so the opening runs from
            // -77.25 to 77.25.
            if (Math.Abs(i) < 3) continue;      // the way to the door
            var x = Middle + i * (BalconyHalf - 8) / 8;
            brush.Area(new SKRect(x - 4, rail - 5, x + 4, foot), Ink.Linear(x - 4, 0, x + 4, 0, stone.To(sun, .5f), stone.Darker(.4f)));
            brush.Dot(x, rail - 7, 4.6f, Ink.Round(x - 1, rail - 9, 6, sun, stone.Darker(.2f)));
        }
        foreach (var side in new[] { -1, 1 })
        {
            // The 3 / 8 goes with the 3 in the test above: the rails start at the first post that
            // is drawn, 77.25 from the middle. Change both together.
            var (near, far) = (Middle + side * (BalconyHalf - 8) * 3 / 8, Middle + side * (BalconyHalf - 8));
            brush.Line(near, rail + 2, far, rail + 2, 5, stone.To(sun, .2f));
            brush.Line(near, rail + 14, far, rail + 14, 3, stone.Darker(.25f));
            brush.Line(near, rail + 5, far, rail + 5, 1.4f, dark.Fade(.5f));
        }
    }

    /// <summary>Swept eaves with tiles, turned up at the corners.</summary>
    static void Roof(Brush brush, SKColor tone)
    {
        // The corners turn up to tip - 14 = 26, while the eaves hang down to 76 in the middle.
        const float tip = 40;
        // Reaches 12 lower than the roof that is laid over it, so only a dark rim under the eaves
        // stays in sight.
        using var shadow = Shape.Svg(FormattableString.Invariant($"""
            M{Middle - EavesHalf + 20} {Eaves - 10} Q{Middle - 200} {Eaves + 18} {Middle} {Eaves + 18}
            Q{Middle + 200} {Eaves + 18} {Middle + EavesHalf - 20} {Eaves - 10} L{Middle} 30 Z
            """));
        brush.Fill(shadow, dark);
        // The flat top at height 0 is the ridge on which the next storey's balcony comes to rest.
        using var roof = Shape.Svg(FormattableString.Invariant(
            $"""
                M{Middle - RidgeHalf} 0 L{Middle + RidgeHalf} 0
                C{Middle + RidgeHalf + 18} 30 {Middle + EavesHalf - 50} 46 {Middle + EavesHalf} {tip - 14}
                C{Middle + EavesHalf - 20} {Eaves - 6} {Middle + 210} {Eaves + 6} {Middle} {Eaves + 6}
                C{Middle - 210} {Eaves + 6} {Middle - EavesHalf + 20} {Eaves - 6} {Middle - EavesHalf} {tip - 14}
                C{Middle - EavesHalf + 50} 46 {Middle - RidgeHalf - 18} 30 {Middle - RidgeHalf} 0 Z
                """));
        brush.Fill(roof, Ink.Linear(Middle - EavesHalf, 0, Middle + EavesHalf, 0, tone.To(sun, .45f), tone.To(sun, .12f), tone, tone.Darker(.4f)));
        using (brush.Within(roof))
        {
            // Row 21 ends at the ridge's corner. Row 22 goes beyond it to fill the outward curve,
            // and every row runs 2 past the eaves, so the clip of Within has to trim them.
            for (var i = -22; i <= 22; i++)
            {
                var (top, low) = (Middle + i * RidgeHalf / 21, Middle + i * (EavesHalf - 6) / 21);
                using var row = Shape.Svg(FormattableString.Invariant($"M{top} 0 Q{top + (low - top) * .25f} 40 {low} {Eaves + 8}"));
                brush.Outline(row, 6, tone.Darker(.45f).Fade(.75f));
                brush.Outline(row, 2.4f, tone.To(sun, .55f).Fade(.7f));
            }
            brush.Area(new SKRect(0, 0, Width, 34), Ink.Down(0, 34, dark.Fade(.75f), dark.Fade(0)));      // below the next balcony
        }
        // The edge: a line of round tile ends between the two corners.
        using var edge = Shape.Svg(FormattableString.Invariant($"""
            M{Middle - EavesHalf} {tip - 14}
            C{Middle - EavesHalf + 20} {Eaves - 6} {Middle - 210} {Eaves + 6} {Middle} {Eaves + 6}
            C{Middle + 210} {Eaves + 6} {Middle + EavesHalf - 20} {Eaves - 6} {Middle + EavesHalf} {tip - 14}
            """));
        brush.Outline(edge, 8, dark.Fade(.9f));
        brush.Outline(edge, 4.6f, Ink.Linear(Middle - EavesHalf, 0, Middle + EavesHalf, 0, Tone.GoldLight, Tone.Gold, Tone.GoldDark));
        using var measure = new SKPathMeasure(edge);
        // Steps along the curve's length and not along x, which keeps the tile ends 15 apart where
        // the edge climbs to the corners. The margins of 16 and 8 keep them off the tips.
        for (var at = 16f; at < measure.Length - 8; at += 15)
            if (measure.GetPosition(at, out var place))
                brush.Dot(place.X, place.Y + 3, 3.6f, Ink.Round(place.X - 1, place.Y + 1, 5, tone.To(sun, .6f), tone.Darker(.4f)));
        foreach (var side in new[] { -1, 1 })
        {
            // Follows the roof's side curve but ends 3 further out and 6 higher. Drawn after the
            // tiles, it covers their cut ends.
            using var hip = Shape.Svg(FormattableString.Invariant($"""
                M{Middle + side * RidgeHalf} 0
                C{Middle + side * (RidgeHalf + 18)} 30 {Middle + side * (EavesHalf - 50)} 46 {Middle + side * (EavesHalf + 3)} {tip - 20}
                """));
            brush.Outline(hip, 11, dark);
            brush.Outline(hip, 7, Ink.Linear(0, 0, 0, tip + 10, tone, tone.To(sun, .5f)));
            brush.Dot(Middle + side * (EavesHalf + 2), tip - 21, 6, Ink.Round(Middle + side * EavesHalf - 2, tip - 24, 8, Tone.GoldLight, Tone.GoldDark));
        }
    }

    /// <summary>A silk lantern that hangs from the eaves.</summary>
    static void DrawLamp(Brush brush, bool isLit)
    {
        const float x = LampWidth / 2f, y = 56;
        // The radius is half the tile's width, 48, so the glow has faded to nothing just where the
        // tile ends.
        if (isLit) brush.Dot(x, y, x, Ink.Round(x, y, x, lamp.Fade(.85f), Tone.Hex(0xFF7A2A).Fade(.3f), lamp.Fade(0)));
        brush.Line(x, 0, x, 32, 3, dark);
        brush.Line(x, y + 20, x, 112, 4, Tone.Hex(isLit ? 0xD83020u : 0x5A2A24));
        using var silk = Shape.Oval(x, y, 22, 19);
        var tone = isLit ? Tone.Hex(0xE8381C) : Tone.Hex(0x6A2C26);
        brush.Inked(silk, Ink.Round(x - 4, y, 26, isLit ? Tone.Hex(0xFFF0A8) : tone.To(sun, .2f), isLit
            ? Tone.Hex(0xFFA03C) : tone, tone.Darker(isLit ? .1f : .4f)), 2);
        // Ovals as high as the silk but narrower, 8 and 16 against 22, which makes the flat shape
        // look round.
        foreach (var half in new[] { 8f, 16f })
        {
            using var rib = Shape.Oval(x, y, half, 19);
            brush.Outline(rib, 1.2f, tone.Darker(.5f).Fade(.6f));
        }
        // The caps lie over the silk's upper and lower ends at 37 and 75, and hide where the cord
        // and the tassel join it.
        foreach (var cap in new[] { y - 20, y + 18 })
            brush.Area(new SKRect(x - 10, cap - 3, x + 10, cap + 4), Ink.Linear(x - 10, 0, x + 10, 0, Tone.GoldLight, Tone.Gold, Tone.GoldDark));
    }

    /// <summary>Steps, a terrace of stone, and the hill that the tower stands on.</summary>
    static void DrawFoot(Brush brush)
    {
        // The stone of the lowest storeys' rail, so that the foot and the balcony above it match.
        var stone = parts[0].Rail;
        using (var hill = Shape.Svg(FormattableString.Invariant($"""
            M0 {Foot} L0 {116} C90 {70} 160 {60} {Middle} {60} C540 {60} 610 {70} {Width} {116} L{Width} {Foot} Z
            """)))
            brush.Fill(hill, Ink.Down(60, 200, Grass));
        for (var i = 0; i < 3; i++)
        {
            // Each block is 34 wider at both sides and 34 lower than the last. Its height of 35
            // lets the next one overlap it by a pixel, so no gap opens between them.
            var (half, top) = (BalconyHalf + 22 + i * 34, i * 34f);
            var block = new SKRect(Middle - half, top, Middle + half, top + 35);
            brush.Area(block, Ink.Linear(block.Left, 0, block.Right, 0, stone.To(sun, .45f), stone, stone.Darker(.45f)));
            brush.Line(block.Left, top + 1, block.Right, top + 1, 3, sun.Fade(.75f));
            // The remainder shifts the middle row by 24, half a stone, so that joints do not stand
            // above one another.
            for (var x = block.Left + 20 + i % 2 * 24; x < block.Right; x += 48) brush.Line(x, top + 4, x, top + 34, 1.6f, dark.Fade(.4f));
            brush.Line(block.Left, top + 34, block.Right, top + 34, 2, dark.Fade(.6f));
        }
        for (var i = 0; i < 13; i++)
        {
            // Thirteen steps widen from 58 to 98.8 as they come down, which brings the lower ones
            // nearer to the eye. They end at 118, below the terrace's foot at 103.
            var (half, y) = (58 + i * 3.4f, i * 9f);
            brush.Area(new SKRect(Middle - half, y, Middle + half, y + 10),
                Ink.Linear(Middle - half, 0, Middle + half, 0, stone.To(sun, .7f), stone.To(sun, .3f), stone.Darker(.3f)));
            brush.Line(Middle - half, y + 9, Middle + half, y + 9, 2, dark.Fade(.55f));
        }
        foreach (var side in new[] { -1, 1 }) StoneLamp(brush, Middle + side * 132, 104);
        for (var i = 0; i < 34; i++)
        {
            var x = Noise.At(i, 1, 5) * Width;
            // Keeps the steps free. A skipped bush does not move the others, as each takes its
            // place from its own index.
            if (MathF.Abs(x - Middle) < 120) continue;
            var (y, size) = (128 + 60 * Noise.At(i, 2, 5), 13 + 15 * Noise.At(i, 3, 5));
            Bush(brush, x, y, size);
        }
        // Its sides pass into the meadow behind.
        brush.Area(new SKRect(0, 0, Width, Foot), Ink.Linear(0, 0, 46, 0, Tone.Black.Fade(0), Tone.Black), SKBlendMode.DstIn);
        // Both fades must follow all other painting, since DstIn only thins what is already there.
        // This one goes from full at 654 to nothing at 700.
        brush.Area(new SKRect(0, 0, Width, Foot), Ink.Linear(Width - 46, 0, Width, 0, Tone.Black, Tone.Black.Fade(0)), SKBlendMode.DstIn);
    }

    /// <summary>A heap of leaves, lit from the upper left.</summary>
    public static void Bush(Brush brush, float x, float y, float size)
    {
        const int leaves = 110;
        // The shadow on the ground comes before the leaves, which then stand on it.
        brush.Oval(x + 2, y + size * .7f, size * 1.3f, size * .4f, dark.Fade(.45f), 4);
        for (var i = 0; i < leaves; i++)
        {
            // Those behind and below come first.
            var (row, seed) = (i / (float)leaves, (int)(x * 7 + y));
            // The square root spreads leaves evenly over the round instead of crowding its middle,
            // and later ones keep to .65 of the reach. The seed comes from the place, so each bush
            // differs, and moving one gives it other leaves.
            var (angle, away) = (MathF.Tau * Noise.At(i, 1, seed), size * MathF.Sqrt(Noise.At(i, 2, seed)) * (1 - row * .35f));
            // Later leaves drift up to .12 of the size to the left and .3 upward, toward the
            // light.
            var (leafX, leafY) = (x + MathF.Cos(angle) * away * 1.2f - row * size * .12f, y + MathF.Sin(angle) * away * .8f - row * size * .3f);
            // Goes from dark to mid green with the row. The pale tone enters only above .6: at .9
            // it is .45 times the leaf's noise.
            var tone = Tone.Hex(0x1E3626).To(Tone.Hex(0x5A8A40), row).To(Tone.Hex(0xD4DC84), MathF.Max(0, row - .6f) * 1.5f * Noise.At(i, 3, seed));
            // Moves and turns the canvas for this leaf, which is why the oval is drawn at 0, 0.
            // The using ends with each round, so the turns do not add up.
            using var _ = brush.At(leafX, leafY, 180 * Noise.At(i, 4, seed));
            brush.Oval(0, 0, size * .2f, size * .1f, tone);
        }
    }

    static void StoneLamp(Brush brush, float x, float foot)
    {
        var stone = Tone.Hex(0xC8BCA4);
        // Half width, then lower and upper height above the foot. The shaft runs to 36 and the
        // tray begins at 34, so the overlap leaves no gap.
        Block(22, 0, 10);
        Block(8, 10, 36);
        Block(19, 34, 44);
        Block(14, 44, 62);
        // Set inside the topmost block, which spans 44 to 62, and so painted after it.
        brush.Area(new SKRect(x - 7, foot - 59, x + 7, foot - 46), Ink.Down(foot - 59, foot - 46, Tone.GoldLight, lamp));
        using var cap = Shape.Svg(FormattableString.Invariant($"""
            M{x - 27} {foot - 58} Q{x - 8} {foot - 68} {x} {foot - 82} Q{x + 8} {foot - 68} {x + 27} {foot - 58} Z
            """));
        brush.Inked(cap, Ink.Linear(x - 27, 0, x + 27, 0, stone.To(sun, .5f), stone, stone.Darker(.5f)), 1.6f);
        brush.Dot(x, foot - 52, 40, Ink.Round(x, foot - 52, 40, lamp.Fade(.5f), lamp.Fade(0)), blend: SKBlendMode.Screen);

        // Heights count upward from the foot while the canvas counts down, so high gives the upper
        // edge.
        void Block(float half, float low, float high) =>
            brush.Area(new SKRect(x - half, foot - high, x + half, foot - low),
                Ink.Linear(x - half, 0, x + half, 0, stone.To(sun, .5f), stone, stone.Darker(.5f)));
    }

    /// <summary>What ends the tower: a steep roof with a golden spire.</summary>
    static void DrawCrown(Brush brush)
    {
        // The last style is that of the highest storeys, so the crown goes on in their colour.
        var tone = parts[^1].Roof;
        // At its foot it is 212 to each side, a little wider than the ridge of 204 that it stands
        // on.
        using var roof = Shape.Svg(FormattableString.Invariant($"""
            M{Middle - 26} 108 L{Middle + 26} 108 C{Middle + 50} 180 {Middle + 130} 214 {Middle + RidgeHalf + 8} {Crown}
            L{Middle - RidgeHalf - 8} {Crown} C{Middle - 130} 214 {Middle - 50} 180 {Middle - 26} 108 Z
            """));
        // Outlined before the fill, which covers the inner half of the stroke and leaves a thin
        // dark rim outside.
        brush.Outline(roof, 7, dark);
        brush.Fill(roof, Ink.Linear(Middle - RidgeHalf, 0, Middle + RidgeHalf, 0, tone.To(sun, .5f), tone.To(sun, .15f), tone, tone.Darker(.45f)));
        using (brush.Within(roof))
            for (var i = -12; i <= 12; i++)
            {
                // The outermost rows end at 216, past the roof's 212, and are trimmed by the clip.
                using var row = Shape.Svg(FormattableString.Invariant($"M{Middle + i * 2.2f} 108 Q{Middle + i * 5} 190 {Middle + i * 18} {Crown}"));
                brush.Outline(row, 5, tone.Darker(.45f).Fade(.7f));
                brush.Outline(row, 2, tone.To(sun, .55f).Fade(.7f));
            }
        // From the lowest and widest ring upward, each overlapping the one before. The first spans
        // 95.6 to 112.4 and hides the roof's cut top at 108.
        foreach (var (y, half, tall) in new[] { (104f, 34f, 12f), (88f, 20f, 14f), (70f, 15f, 12f), (56f, 11f, 10f) })
        {
            using var ring = Shape.Oval(Middle, y, half, tall * .7f);
            brush.Inked(ring, Ink.Gilt(ring.Bounds), 2.4f);
        }
        // Its base at 52 sinks into the last ring, which reaches up to 49, so the two join.
        using var spire = Shape.Polygon((Middle - 6, 52), (Middle, 4), (Middle + 6, 52));
        brush.Inked(spire, Ink.Linear(Middle - 6, 0, Middle + 6, 0, Tone.GoldLight, Tone.Gold, Tone.GoldDark), 2);
        brush.Dot(Middle, 34, 11, Ink.Round(Middle - 4, 30, 14, Tone.White, Tone.Hex(0xFFD060), Tone.Hex(0xD06A20)));
        // Screen only brightens what lies under it, so the glow can go over pearl and spire
        // without dulling them.
        brush.Dot(Middle, 34, 30, Ink.Round(Middle, 34, 30, lamp.Fade(.7f), lamp.Fade(0)), blend: SKBlendMode.Screen);
    }
}
