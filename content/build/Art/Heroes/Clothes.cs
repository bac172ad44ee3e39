/*
 * Draw sets the figure's width, lays down a cape if there is one, and then hands over to one
 * outfit chosen by the look's "wear" entry. Each outfit paints from back to front on the figure's
 * brush, with x 0 as the middle of the body and y growing down to about 580. Pieces that belong on
 * both sides are written once, at negative x, and passed to figure.Both. Paths come back from
 * figure.Part so that folds, threads and hairs can be clipped to them; the clip lasts as long as
 * the Within scope, and the method that made a path disposes it. The small colour methods depend
 * only on the look, so they can be called without drawing anything.
 */
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>What heroes wear from the neck to the waist, in the colours of their land.</summary>
static class Clothes
{
    /// <summary>
    /// This runs from the left of the neck over the shoulder and down the arm, then back up the
    /// right side. The last curve dips to y 158 at the middle for the neckline. Line breaks count
    /// as spaces in path data.
    /// </summary>
    const string Body = """
        M-42 126 C-62 148 -100 156 -136 172 C-178 192 -194 250 -202 340 L-220 580 L220 580 L202 340
        C194 250 178 192 136 172 C100 156 62 148 42 126 Q0 190 -42 126 Z
        """;

    public static void Draw(Figure figure)
    {
        var look = figure.Look;
        // The first match wins, so a child gets .7 whatever the face is, and a woman with a square
        // face gets .8 rather than 1.08.
        var width = look.IsChild ? .7f : look.IsWoman ? .8f : look.Is("face", "square") ? 1.08f : 1;
        // The scope lasts to the end of the method, so the cape and the clothes share one width
        // and one lift.
        using var _ = figure.Brush.At(0, look.IsChild ? -22 : 0, 0, width);
        // The cape must come before the clothes, because they are meant to cover all but its
        // edges.
        if (HasCape(look)) Cape(figure);
        switch (look["wear"])
        {
            case "armour": Armour(figure); break;
            case "scale": Scale(figure); break;
            case "fur": Fur(figure); break;
            case "leather": Leather(figure); break;
            case "dress": Dress(figure); break;
            case "plain": Plain(figure); break;
            // A value that is not listed above ends up here and gets a robe instead of an error.
            default: Robe(figure, look.Cloth); break;
        }
    }

    /// <summary>What most of the clothes are made of.</summary>
    public static SKColor Stuff(HeroLook look) => look.Is("wear", "plain") ? look.Cloth.To(Tone.Hex(0xA89878), .5f) : look.Cloth;

    public static SKColor Hide(HeroLook look) => Tone.Hex(0x8A5434).To(look.Cloth, .12f);

    public static SKColor Pelt(HeroLook look) => look.IsWoman || look.IsChild ? Tone.Hex(0xF4EADC) : Tone.Hex(0xA07850);

    public static SKColor Kerchief(HeroLook look) => look.Is("land", "fire") ? Tone.Hex(0xE0A040) : Tone.Hex(0xC23A2C);

    /// <summary>
    /// "land" means no cape of its own, so leather with "land" has none while leather with "gold"
    /// has one. Armour has one in either case.
    /// </summary>
    public static bool HasCape(HeroLook look) => look.Is("wear", "armour") || !look.Is("cape", "land");

    /// <summary>
    /// Armour with a "land" cape falls through to the last arm and takes the darkened under colour.
    /// </summary>
    public static SKColor Cloak(HeroLook look) => look["cape"] switch { "white" => Tone.Hex(0xF0F4FA), "gold" => Tone.Hex(0xE8AC3C),
        _ => look.Under.Darker(.12f) };

    /// <summary>
    /// The order is what makes the layers: folds and embroidery lie on the body, the collars cover
    /// them, and the sash hides the lower ends of the collars near y 400.
    /// </summary>
    static void Robe(Figure figure, SKColor cloth)
    {
        var look = figure.Look;
        using var body = figure.Part(Body, cloth.Lighter(.18f), cloth.Darker(.42f));
        Folds(figure, body, cloth);
        Embroidery(figure, body);
        // The pale collar sits 14 nearer the neck and goes first, so it shows as a strip inside
        // the coloured one that follows.
        Lapels(figure, Tone.Hex(0xF6F2EC), 14, 0);
        Lapels(figure, look.Under, 0, 26);
        Sash(figure, look.Under.To(look.Cloth, .15f));
    }

    static void Folds(Figure figure, SKPath body, SKColor cloth)
    {
        var (dark, light) = (cloth.Darker(.55f), cloth.Lighter(.5f));
        // The strokes run past the sleeves and the hem, so the body clips them. The path still
        // belongs to the caller and is not disposed here.
        using var _ = figure.Brush.Within(body);
        figure.Both(_ =>
        {
            figure.Brush.Outline("M-126 250 C-118 340 -134 460 -142 590", 15, dark.Fade(.45f), 6);
            figure.Brush.Outline("M-122 246 C-116 340 -130 460 -138 590", 2.2f, dark.Fade(.8f));
            foreach (var fold in new[] { "M-186 300 C-160 330 -146 380 -150 460", "M-110 300 C-70 340 -52 352 -30 372", "M-200 420 C-176 440 -160 480 -160 560",
                "M-150 200 C-160 240 -156 270 -140 300", "M-96 196 C-90 240 -70 290 -44 330" })
            {
                // Each fold is drawn twice, as a wide faint shade and then a thin stronger crease
                // on top.
                figure.Brush.Outline(fold, 8, dark.Fade(.26f), 4);
                figure.Brush.Outline(fold, 1.6f, dark.Fade(.55f));
            }
            figure.Brush.Outline("M-170 214 C-184 260 -192 320 -196 400", 7, light.Fade(.3f), 4);
        });
        // The shade towards the hem spans the full width, so it stays outside Both; drawn for each
        // side it would darken twice.
        figure.Brush.Area(new SKRect(-230, 380, 230, 590), Ink.Down(380, 580, dark.Fade(0), dark.Fade(.6f)));
    }

    /// <summary>Clouds in gold thread on shoulders and sleeves.</summary>
    static void Embroidery(Figure figure, SKPath body)
    {
        var thread = Tone.Gold.To(figure.Look.Under, .25f);
        using var _ = figure.Brush.Within(body);
        figure.Both(_ =>
        {
            // Each entry holds a place, a size and a turn, for the shoulder, the upper sleeve and
            // the lower sleeve.
            foreach (var (x, y, size, turn) in new[] { (-128f, 214f, 1.15f, -24f), (-172f, 330f, .95f, 10f), (-166f, 470f, 1.2f, -8f) })
            {
                using var place = figure.Brush.At(x, y, turn, size, size);
                using var cloud = Shape.Svg("""
                    M-26 8 C-34 -4 -20 -16 -10 -8 C-8 -24 16 -24 16 -8 C28 -14 36 2 26 8 M-26 8 C-14 14 14 14 26 8
                    M-10 -8 C-2 -8 0 2 -8 2 C-12 2 -12 -3 -9 -3 M16 -8 C8 -8 6 2 14 2 C18 2 18 -3 15 -3 M-34 16 L-12 16
                    M2 18 L34 18
                    """);
                // The darker stroke is twice as wide as the thread and goes first, leaving a rim
                // .9 wide on either side that lifts the gold off the cloth.
                figure.Brush.Outline(cloud, 3.6f, figure.Look.Cloth.Darker(.5f).Fade(.4f));
                figure.Brush.Outline(cloud, 1.8f, thread.Fade(.75f));
            }
        });
    }

    /// <summary>The collar that crosses over the chest, the wearer's left side on top.</summary>
    static void Lapels(Figure figure, SKColor tone, float inward, float wide)
    {
        // This clip ends along the slope of the upper band, from the right of the neck to the
        // lower left. It cuts the lower band where it would come out again on the far side of the
        // crossing.
        using var above = Shape.Svg("M-240 80 L52 80 L52 118 C36 190 -8 290 -58 400 L-240 400 Z");
        using var whole = Shape.Box(-240, 80, 480, 340);
        // Side 1 is the lower band and must be drawn first; side -1 is the same band mirrored by a
        // negative width, shown whole and on top.
        foreach (var side in new[] { 1, -1 })
        {
            using var shown = figure.Brush.Within(side == 1 ? above : whole);
            using var _ = figure.Brush.At(0, 0, 0, side);
            // The robe's outer collar, with inward 0 and wide 26, gives 63.2 and 40; the pale one,
            // with 14 and 0, gives 44 and 26. A larger wide moves the neck edge outwards and,
            // below, broadens the band from 44 to 54.4.
            var (outer, inner) = (58 - inward + wide * .2f, 40 - inward);
            using var band = figure.Part(FormattableString.Invariant($"""
                M{-outer} {124 + inward * .3f} Q{-inner - 4} {112} {-inner + 4} {110} C-22 170 20 270 74 398
                L{30 - wide * .4f} {402} C-8 290 {-outer + 6} 200 {-outer} {124 + inward * .3f} Z
                """), tone.Lighter(.22f), tone.Darker(.26f), 2);
            // A band without extra width is a plain one and gets neither gold edge nor clouds; the
            // scopes of this round still close on the way.
            if (wide <= 0) continue;
            figure.Brush.Outline("M-48 124 C-34 190 6 290 50 398", 1.8f, Tone.Gold.Fade(.9f));
            using var __ = figure.Brush.Within(band);
            for (var i = 0; i < 7; i++)
            {
                // This runs from 0 to 1 over seven clouds. The squared term bends their row like
                // the collar: they go from -42,148 through -18,253 to 46,358.
                var part = i / 6f;
                using var cloud = Shape.Circle(-42 + 80 * part * part + 8 * part, 148 + 210 * part, 5);
                figure.Brush.Outline(cloud, 1.5f, Tone.GoldLight.Fade(.75f));
            }
        }
    }

    static void Sash(Figure figure, SKColor tone)
    {
        using var sash = figure.Part("M-128 374 Q0 398 128 374 L132 424 Q0 450 -132 424 Z", tone.Lighter(.15f), tone.Darker(.45f));
        figure.Line("M-126 384 Q0 408 126 384 M-130 414 Q0 440 130 414", 2.4f, Tone.Gold);
        // The cord starts at 412, right behind the clasp's centre, so the clasp drawn next hides
        // where its ends meet.
        using var cord = figure.Part("M-12 412 L-22 580 L-2 580 L2 424 L14 580 L32 580 L14 412 Z", tone.Lighter(.3f), tone.Darker(.3f), 2);
        using var clasp = figure.Part(Shape.Circle(0, 411, 19), Tone.GoldLight, Tone.GoldDark);
        figure.Brush.Dot(0, 411, 11, Ink.Round(-4, 406, 14, Tone.Hex(0xE8FFF0), Tone.Hex(0x38B078), Tone.Hex(0x0E5A38)));
    }

    /// <summary>
    /// Cloth sleeves come first, then the skirt of scales, the chest plate over its upper edge, and
    /// last the belt, shoulders and scarf that cover the joins.
    /// </summary>
    static void Armour(Figure figure)
    {
        var (look, metal) = (figure.Look, figure.Look.Metal);
        // The path is needed only for clipping the folds, so it is disposed before the metal is
        // drawn.
        using (var sleeves = figure.Part(Body, look.Cloth.Darker(.1f), look.Cloth.Darker(.6f))) Folds(figure, sleeves, look.Cloth);
        Scales(figure, "M-112 300 L112 300 L128 580 L-128 580 Z", metal.Darker(.18f), 22);
        using var chest = figure.Metal("M-88 150 C-50 178 50 178 88 150 C116 200 122 280 110 362 Q0 396 -110 362 C-122 280 -116 200 -88 150 Z", metal, 3);
        // The light covers only the half left of x 0, so the line drawn next reads as a ridge
        // between a bright and a darker side.
        figure.Soft(chest, "M-100 160 C-60 190 -40 200 0 200 L0 380 L-120 380 Z", Tone.White.Fade(.13f), 12);
        figure.Line("M0 182 L0 374", 3, metal.Darker(.6f));
        figure.Both(_ =>
        {
            using var mirror = figure.Part(Shape.Circle(-52, 250, 36), metal.Lighter(.75f), metal.Darker(.3f));
            using var ring = Shape.Circle(-52, 250, 36);
            figure.Brush.GoldLine(ring, 5);
            using var inner = Shape.Star(-52, 250, 22, 8, .7f);
            figure.Brush.Inked(inner, Ink.Linear(-70, 230, -34, 270, Tone.GoldLight, Tone.GoldDark), 1.6f);
            figure.Brush.Dot(-52, 250, 7, Ink.Round(-54, 247, 8, Tone.White, look.Cloth.Lighter(.2f), look.Cloth.Darker(.5f)));
        });
        using (var rim = Shape.Svg("M-90 152 C-50 180 50 180 90 152 M-110 360 Q0 394 110 360")) figure.Brush.GoldLine(rim, 5);
        Belt(figure);
        Shoulders(figure, metal);
        Scarf(figure);
    }

    static void Scale(Figure figure)
    {
        var (look, metal) = (figure.Look, figure.Look.Metal);
        using (var sleeves = figure.Part(Body, look.Cloth.Lighter(.1f), look.Cloth.Darker(.5f))) Folds(figure, sleeves, look.Cloth);
        // Unlike Armour, one coat of scales runs from the neck to the hem, with no chest plate
        // over it.
        Scales(figure, "M-84 146 C-50 176 50 176 84 146 C118 190 126 300 128 580 L-128 580 C-126 300 -118 190 -84 146 Z", metal, 19);
        using (var rim = Shape.Svg("M-86 148 C-50 178 50 178 86 148")) figure.Brush.GoldLine(rim, 5.5f);
        Belt(figure);
        Shoulders(figure, metal.To(look.Cloth, .3f));
        Scarf(figure);
    }

    /// <summary>
    /// The area is painted dark first, so the gaps between plates look deep. Size must be above
    /// zero, since both loops move on by it and would not end otherwise.
    /// </summary>
    static void Scales(Figure figure, string svg, SKColor metal, float size)
    {
        using var area = figure.Part(svg, metal.Darker(.5f), metal.Darker(.7f), 2.6f);
        var bounds = area.Bounds;
        using var _ = figure.Brush.Within(area);
        // Rows are .86 of a size apart while a plate is about 1.01 high, so each row covers the
        // tips of the one above: with size 22 the step is 18.9 and the overlap about 3. Odd rows
        // move half a plate to the right, and starting one size too far left keeps the edge
        // filled. Whatever sticks out is clipped.
        for (var row = 0; bounds.Top + row * size * .86f < bounds.Bottom + size; row++)
            for (var x = bounds.Left - size + row % 2 * size / 2; x < bounds.Right + size; x += size)
            {
                var y = bounds.Top - size * .4f + row * size * .86f;
                using var plate = Shape.Svg(FormattableString.Invariant($"""
                    M{x} {y} L{x + size - 1.5f} {y} L{x + size - 1.5f} {y + size * .72f}
                    Q{x + size / 2} {y + size * 1.3f} {x} {y + size * .72f} Z
                    """));
                // Light falls from the left. At x -128 this is about .76 and the highlight .59; at
                // x 128 it is about .24 and .29.
                var shine = .5f - x / 500;
                figure.Brush.Fill(plate, Ink.Linear(x, y, x + size * .7f, y + size, metal.Lighter(.6f * shine + .14f), metal, metal.Darker(.55f)));
                figure.Brush.Outline(plate, 1.3f, metal.Darker(.72f));
                figure.Brush.Dot(x + size / 2 - .7f, y + size * .74f, 1.7f, Tone.Gold);
            }
        // This has to follow the plates, and it is still inside the clip, so only the scales
        // darken towards the hem.
        figure.Brush.Area(new SKRect(bounds.Left, 400, bounds.Right, 590), Ink.Down(400, 580, Tone.Black.Fade(0), Tone.Black.Fade(.5f)));
    }

    static void Belt(Figure figure)
    {
        // The belt is drawn over what the caller has already painted between about y 366 and 425,
        // so callers put it after the pieces it should hold.
        using var belt = figure.Part("M-120 366 Q0 402 120 366 L126 408 Q0 442 -126 408 Z", Tone.Hex(0x6E3A24), Tone.Hex(0x2A1210));
        using (var edges = Shape.Svg("M-120 368 Q0 404 120 368 M-126 406 Q0 440 126 406")) figure.Brush.GoldLine(edges, 3);
        using var face = figure.Part("M-30 386 L-22 368 L-10 376 L0 364 L10 376 L22 368 L30 386 C34 416 16 436 0 440 C-16 436 -34 416 -30 386 Z",
            Tone.GoldLight, Tone.GoldDark);
        figure.Line("M-16 392 l9 4 M16 392 l-9 4 M-12 418 Q0 426 12 418 M0 398 l0 10", 3, Tone.Hex(0x4A2008));
    }

    static void Shoulders(Figure figure, SKColor metal) => figure.Both(_ =>
    {
        // The lowest plate, layer 3, goes first, so each higher one overlaps the one beneath it,
        // as on a real shoulder guard.
        for (var layer = 3; layer >= 0; layer--)
        {
            // Each layer sits 27 lower and 5 further out, so the outer corner goes from -204,232
            // for layer 0 to -219,313 for layer 3. The inner corners move less, which fans the
            // plates out from the neck.
            var (down, out_) = (layer * 27, layer * 5);
            using var plate = figure.Metal($"""
                M-82 {152 + down * .7f:0} C-124 {138 + down} {-182 - out_} {164 + down} {-204 - out_} {232 + down}
                C{-186 - out_} {222 + down} {-140 - out_} {206 + down} -92 {208 + down * .8f:0} Z
                """, metal);
            // The lower edge of the plate is traced in dark at 4 and then in gold at 2.6, which
            // leaves .7 of dark on each side. The :0 format rounds to whole numbers, so no decimal
            // separator gets into the path text.
            figure.Brush.Outline($"M{-204 - out_} {232 + down} C{-186 - out_} {222 + down} {-140 - out_} {206 + down} -92 {208 + down * .8f:0}", 4, Tone.Line);
            figure.Brush.Outline($"M{-204 - out_} {232 + down} C{-186 - out_} {222 + down} {-140 - out_} {206 + down} -92 {208 + down * .8f:0}", 2.6f,
                Tone.Gold);
        }
        // The boss comes after the loop, because it sits on the top plate.
        using var boss = figure.Part(Shape.Circle(-132, 182, 17), Tone.GoldLight, Tone.GoldDark);
        figure.Brush.Dot(-132, 182, 9, Ink.Round(-135, 178, 11, Tone.White, figure.Look.Cloth.Lighter(.15f), figure.Look.Cloth.Darker(.5f)));
    });

    static void Scarf(Figure figure)
    {
        var tone = Kerchief(figure.Look);
        // The scarf covers the neck edge of the armour beneath it, so Armour and Scale call this
        // last.
        using var scarf = figure.Part("M-56 108 C-34 134 34 134 56 108 C74 120 88 140 92 156 C50 200 -50 200 -92 156 C-88 140 -74 120 -56 108 Z",
            tone.Lighter(.2f), tone.Darker(.45f));
        figure.Line("M-70 138 C-30 172 30 172 72 136 M-54 124 C-24 152 24 152 56 122 M-80 156 C-40 184 0 186 34 180", 2, tone.Darker(.55f).Fade(.7f));
    }

    static void Cape(Figure figure)
    {
        var tone = Cloak(figure.Look);
        // At the hem the cape reaches 252 while the body reaches 220, so about 32 shows on either
        // side, before the figure's width is applied.
        using var cape = figure.Part("M-90 150 C-200 170 -240 280 -252 580 L252 580 C240 280 200 170 90 150 Z", tone, tone.Darker(.6f));
        figure.Both(_ => figure.Line("M-190 220 C-220 320 -226 440 -230 580 M-208 260 C-230 360 -240 460 -244 580", 3, tone.Darker(.6f).Fade(.6f)));
    }

    static void Fur(Figure figure)
    {
        var look = figure.Look;
        // A full robe is painted first, and the fur is only a collar laid over its shoulders and
        // chest.
        Robe(figure, look.Cloth);
        var fur = Pelt(look);
        // The fixed seed gives the same fur on each run. The outline and the hairs draw from this
        // one sequence, so a change in the number of tufts also moves the hairs.
        var random = new Random(3);
        using var collar = Shape.Of(path =>
        {
            // Round the neck and out over the shoulders, in tufts.
            var points = new (float X, float Y)[] { (-40, 108), (-96, 138), (-156, 168), (-186, 214), (-170, 256), (-118, 246), (-74, 236), (-40, 268),
                (-8, 300), (8, 300), (40, 268), (74, 236), (118, 246), (170, 256), (186, 214), (156, 168), (96, 138), (40, 108), (26, 150), (0, 190),
                (-26, 150) };
            path.MoveTo(points[0].X, points[0].Y);
            for (var i = 0; i < points.Length; i++)
            {
                // The remainder takes the last point back to the first, which closes the ring
                // round the neck.
                var (from, to) = (points[i], points[(i + 1) % points.Length]);
                for (var tuft = 1; tuft <= 4; tuft++)
                {
                    // The fourth tuft lands exactly on the next point, so the corners of the list
                    // are kept.
                    var (x, y) = (float.Lerp(from.X, to.X, tuft / 4f), float.Lerp(from.Y, to.Y, tuft / 4f));
                    var away = 11 + random.NextSingle() * 9;
                    // The curve bends through a point further down and away from the middle, so
                    // the tuft hangs outwards. For -96,138 and away 12 that point is -106,150.
                    path.QuadTo(x + Math.Sign(x) * away * .5f - 4, y + away, x, y);
                }
            }
            path.Close();
        });
        using var part = figure.Part(collar, fur.Lighter(.35f), fur.Darker(.4f));
        // Hairs are scattered over a plain rectangle, and this clip keeps only what falls on the
        // collar.
        using var _ = figure.Brush.Within(collar);
        for (var i = 0; i < 420; i++)
        {
            var (x, y) = (random.Next(-190, 190), random.Next(104, 310));
            var tone = random.Next(2) == 0 ? fur.Lighter(.65f).Fade(.55f) : fur.Darker(.5f).Fade(.4f);
            // A hair leans outwards by a twentieth of its x, give or take 4, and hangs down 10 to
            // 17.
            figure.Brush.Line(x, y, x + x * .05f + random.Next(-4, 5), y + 10 + random.Next(8), 1.5f, tone);
        }
    }

    static void Leather(Figure figure)
    {
        var look = figure.Look;
        var hide = Hide(look);
        using (var shirt = figure.Part(Body, look.Cloth.Lighter(.2f), look.Cloth.Darker(.4f))) Folds(figure, shirt, look.Cloth);
        using var vest = figure.Part("M-82 146 C-60 170 -34 200 0 232 C34 200 60 170 82 146 C116 190 122 300 130 580 L-130 580 C-122 300 -116 190 -82 146 Z",
            hide.Lighter(.22f), hide.Darker(.55f));
        // The seam starts just under the point of the vest's neckline at 232 and ends above the
        // belt.
        figure.Line("M0 234 L0 380", 2.4f, hide.Darker(.65f));
        // Five crossed laces, 26 apart, run from 252 down to 368, which keeps them clear of the
        // belt's upper edge, 384 at the middle.
        for (var i = 0; i < 5; i++)
            figure.Line($"M-13 {252 + i * 26} L13 {264 + i * 26} M13 {252 + i * 26} L-13 {264 + i * 26}", 2.6f, look.Under.Lighter(.1f));
        figure.Line("M-84 150 C-60 174 -34 204 0 236 C34 204 60 174 84 150", 5, look.Under);
        // The strap comes after the laces so that it crosses over them, and the buckle then sits
        // on the strap.
        using var strap = figure.Part("M-96 170 L-70 150 L124 356 L116 394 Z", hide.Darker(.3f), hide.Darker(.65f));
        figure.Line("M-88 166 L116 380", 1.6f, look.Under.Fade(.8f));
        using var buckle = figure.Part("M6 250 L36 238 L50 268 L20 282 Z", Tone.GoldLight, Tone.GoldDark);
        figure.Both(_ =>
        {
            using var guard = figure.Part("M-84 152 C-128 144 -176 170 -196 226 C-160 216 -124 222 -96 238 Z", hide.Lighter(.3f), hide.Darker(.45f));
            figure.Line("M-94 166 C-130 162 -160 180 -178 212", 2, look.Under);
        });
        // Coming last, the belt covers the lower end of the strap.
        Belt(figure);
    }

    /// <summary>
    /// Body is not painted here, so between the sleeves and above the band whatever was drawn
    /// earlier stays in view. The skirt goes first, and the band then hides its upper edge.
    /// </summary>
    static void Dress(Figure figure)
    {
        var look = figure.Look;
        var skirt = look.Under.Lighter(.1f);
        using (var gown = figure.Part("M-92 226 Q-46 206 0 222 Q46 206 92 226 C112 300 150 430 176 580 L-176 580 C-150 430 -112 300 -92 226 Z",
            skirt.Lighter(.25f), skirt.Darker(.38f)))
        {
            using var _ = figure.Brush.Within(gown);
            // Thirteen lines fan out from the waist: the outermost starts at x 72 and ends at 162,
            // inside the hem at 176.
            for (var i = -6; i <= 6; i++) figure.Brush.Line(i * 12, 280, i * 27, 580, 2, skirt.Darker(.5f).Fade(.45f));
        }
        using (var band = figure.Part("M-94 224 Q-46 204 0 220 Q46 204 94 224 L100 272 Q0 290 -100 272 Z", look.Cloth.Lighter(.2f), look.Cloth.Darker(.35f)))
            figure.Line("M-94 232 Q-46 212 0 228 Q46 212 94 232 M-98 264 Q0 282 98 264", 2.4f, Tone.Gold);
        for (var i = -3; i <= 3; i++)
        {
            // The flowers rise slightly towards the sides, from y 250 in the middle to 245.8 at x
            // 78, to go with the curve of the band.
            using var flower = Shape.Star(i * 26, 250 - MathF.Abs(i) * 1.4f, 8, 5, .5f);
            figure.Brush.Fill(flower, Tone.GoldLight.Fade(.9f));
        }
        figure.Both(_ =>
        {
            using var sleeve = figure.Part("""
                M-58 140 C-100 152 -150 170 -168 214 C-196 290 -210 430 -228 580 L-110 580 C-122 450 -126 340 -104 262
                C-92 220 -74 180 -58 140 Z
                """, look.Cloth.Lighter(.22f), look.Cloth.Darker(.38f));
            foreach (var fold in new[] { "M-150 230 C-168 330 -176 450 -184 580", "M-120 250 C-140 330 -146 460 -148 580",
                "M-136 200 C-150 230 -150 260 -140 300" })
                figure.Brush.Outline(fold, 2, look.Cloth.Darker(.5f).Fade(.5f));
            figure.Line("M-58 142 C-74 182 -92 222 -104 264 C-126 340 -122 450 -110 580", 5, Tone.Gold);
            // The same edge is drawn again, thinner and lighter, so 1.5 of gold is left on either
            // side as a border.
            figure.Line("M-58 142 C-74 182 -92 222 -104 264 C-126 340 -122 450 -110 580", 2, look.Under.Lighter(.4f));
        });
        figure.Line("M-42 138 Q0 196 42 138", 2.6f, Tone.Gold);
        using var drop = figure.Part("M0 166 C9 178 10 190 0 194 C-10 190 -9 178 0 166 Z", Tone.Hex(0xE8FFF4), Tone.Hex(0x28A078), 1.6f);
        // The ribbon is last because its long ends hang over the skirt down to y 476.
        using var ribbon = figure.Part("""
            M-54 282 C-20 288 20 288 54 282 L52 302 C30 306 14 306 8 304 L30 470 L12 476 L0 310 L-14 476 L-32 470
            L-8 304 C-14 306 -30 306 -52 302 Z
            """, look.Cloth.Lighter(.4f), look.Cloth.Darker(.1f), 2);
    }

    static void Plain(Figure figure)
    {
        var look = figure.Look;
        // The cloth is half land colour and half a dull brown, so the poor still carry a hint of
        // their land.
        var cloth = Stuff(look);
        using (var body = figure.Part(Body, cloth.Lighter(.18f), cloth.Darker(.42f))) Folds(figure, body, cloth);
        Lapels(figure, Tone.Hex(0xEDE4D2), 12, 0);
        // With wide at 0 both collars stay without gold thread and clouds.
        Lapels(figure, cloth.Darker(.35f), 0, 0);
        // The patch is pulled most of the way back to the land's colour, so it stands out from the
        // duller cloth round it.
        using var patch = figure.Part("M-112 268 L-70 262 L-66 306 L-108 312 Z", cloth.To(look.Cloth, .7f), cloth.Darker(.2f), 1.6f);
        figure.Line("M-106 272 l6 4 M-92 270 l6 4 M-78 268 l6 4 M-104 302 l6 4 M-90 300 l6 4 M-76 298 l4 4", 1.6f, Tone.Hex(0xF0E4C8));
        using var rope = figure.Part("M-126 384 Q0 408 126 384 L127 402 Q0 426 -127 402 Z", Tone.Hex(0xD8B880), Tone.Hex(0x7A5830));
        // The strokes follow the sag of the rope along a parabola: y is 389 at x -120 and about
        // 408 near the middle. Rounding with :0 keeps the path text free of decimals.
        for (var x = -120; x < 124; x += 11) figure.Line($"M{x} {388 + 20 * (1 - x * x / 15000f):0} l8 11", 1.8f, Tone.Hex(0x6A4824));
    }
}
