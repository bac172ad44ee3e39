namespace Bannerhall.ContentBuilder;

/// <summary>Weapons carried on the back, so that their heads stand out over a shoulder.</summary>
static class Weapons
{
    public static void Draw(Figure figure)
    {
        var held = figure.Look["hold"];
        if (held == "none") return;
        if (held == "swords")
        {
            Hilt(figure, -1);
            Hilt(figure, 1);
            return;
        }
        if (held == "sword")
        {
            Hilt(figure, 1);
            return;
        }
        using var _ = figure.Brush.At(134, 150, held switch { "bow" => 12, "fan" => 1, _ => 7 });
        if (held == "bow")
        {
            Bow(figure);
            return;
        }
        using (var shaft = Shape.Svg("M0 420 L0 -270"))
        {
            figure.Brush.Outline(shaft, 13, Tone.Line);
            figure.Brush.Outline(shaft, 9, Ink.Linear(-5, 0, 5, 0, Tone.Hex(0xC47840), Tone.Hex(0x5A2C18)));
        }
        Head(figure, held);
    }

    static void Head(Figure figure, string held)
    {
        var (light, dark) = (Tone.Hex(0xF4F8FC), Tone.Hex(0x62728A));
        switch (held)
        {
            case "spear":
                Tassel(figure);
                using (figure.Part("M0 -376 C16 -340 18 -306 8 -268 L-8 -268 C-18 -306 -16 -340 0 -376 Z", light, dark))
                    figure.Line("M0 -366 L0 -270", 2, dark);
                break;
            case "halberd":
                Tassel(figure);
                using (figure.Part("M0 -376 C14 -340 16 -306 8 -262 L-8 -262 C-16 -306 -14 -340 0 -376 Z", light, dark))
                    figure.Line("M0 -366 L0 -264", 2, dark);
                using (figure.Part("M-8 -300 C-40 -306 -62 -330 -66 -356 C-84 -316 -80 -262 -58 -232 C-56 -256 -36 -272 -8 -274 Z", light, dark)) { }
                break;
            case "axe":
                using (figure.Part("M8 -286 C36 -292 60 -318 74 -336 C92 -290 92 -226 72 -186 C58 -208 36 -230 8 -232 Z", light, dark))
                    figure.Line("M66 -316 C78 -280 78 -236 66 -204", 2.4f, dark);
                using (figure.Part("M-8 -276 L-40 -262 L-8 -244 Z", light, dark)) { }
                break;
            case "hammer":
                using (figure.Part("M-62 -306 L62 -306 L70 -292 L70 -226 L62 -212 L-62 -212 L-70 -226 L-70 -292 Z", Tone.Hex(0xB4BECC), Tone.Hex(0x3A4454)))
                    figure.Line("M-40 -304 L-40 -214 M40 -304 L40 -214", 7, Tone.Gold);
                break;
            case "oar":
                using (figure.Part("M-7 -206 C-20 -230 -40 -250 -42 -286 L-38 -366 C-24 -378 24 -378 38 -366 L42 -286 C40 -250 20 -230 7 -206 Z",
                    Tone.Hex(0xD89A5C), Tone.Hex(0x7A4424)))
                    figure.Line("M0 -356 L0 -236", 3, Tone.Hex(0x5A2C18));
                break;
            case "staff":
                using (var ring = Shape.Circle(0, -300, 34)) figure.Brush.GoldLine(ring, 7);
                figure.Brush.Dot(0, -300, 44, Ink.Round(0, -300, 44, figure.Look.Iris.Lighter(.6f).Fade(.7f), figure.Look.Iris.Fade(0)));
                figure.Brush.Dot(0, -300, 17, Ink.Round(-5, -306, 20, Tone.White, figure.Look.Iris.Lighter(.3f), figure.Look.Iris.Darker(.4f)));
                break;
            case "fan":
                for (var i = -4; i <= 4; i++)
                {
                    using var _ = figure.Brush.At(0, -212, i * 13);
                    using var feather = figure.Part("M-4 0 C-20 -40 -22 -96 0 -130 C22 -96 20 -40 4 0 Z", Tone.White, figure.Look.Under.Lighter(.35f), 1.8f);
                    figure.Line("M0 -6 L0 -112", 1.5f, Tone.Hex(0x9A8A80));
                }
                using (figure.Part(Shape.Circle(0, -208, 14), Tone.GoldLight, Tone.GoldDark)) { }
                break;
        }
    }

    static void Tassel(Figure figure)
    {
        using var tassel = figure.Part("M-10 -266 L10 -266 C24 -236 22 -212 28 -192 L8 -204 L0 -184 L-10 -204 L-28 -194 C-22 -212 -24 -236 -10 -266 Z",
            Tone.Hex(0xF0523A), Tone.Hex(0x8A1014), 2);
    }

    static void Hilt(Figure figure, int side)
    {
        using var _ = figure.Brush.At(side * 126, 120, side * 32);
        using var sheath = figure.Part("M-13 10 L13 10 L11 420 L-11 420 Z", Tone.Hex(0x7A2C24), Tone.Hex(0x2E0E10));
        using var grip = figure.Part("M-7 -12 L7 -12 L6 -92 L-6 -92 Z", figure.Look.Cloth.Lighter(.1f), figure.Look.Cloth.Darker(.5f));
        for (var y = -84; y < -16; y += 12) figure.Line($"M-7 {y} L7 {y + 9} M7 {y} L-7 {y + 9}", 1.8f, Tone.Gold);
        using var guard = figure.Part("M-32 -12 C-18 -20 18 -20 32 -12 C30 4 14 10 0 12 C-14 10 -30 4 -32 -12 Z", Tone.GoldLight, Tone.GoldDark);
        using var pommel = figure.Part(Shape.Circle(0, -99, 11), Tone.GoldLight, Tone.GoldDark);
    }

    static void Bow(Figure figure)
    {
        using var limb = Shape.Svg("M-30 -286 C0 -270 54 -200 60 -110 C64 -60 52 -40 52 0 C52 40 64 60 60 110 C54 200 0 270 -30 286");
        figure.Line("M-30 -286 L-30 286", 2, Tone.Hex(0xF4ECD8));
        figure.Brush.Outline(limb, 15, Tone.Line);
        figure.Brush.Outline(limb, 10, Ink.Down(-286, 286, Tone.Hex(0xE09A4C), Tone.Hex(0x7A3A1C), Tone.Hex(0xE09A4C)));
        figure.Brush.Outline(limb, 2, Tone.GoldLight.Fade(.7f));
        foreach (var y in new[] { -190, 190 }) using (figure.Part(Shape.Box(24, y - 9, 32, 18, 5), Tone.GoldLight, Tone.GoldDark)) { }
    }
}
