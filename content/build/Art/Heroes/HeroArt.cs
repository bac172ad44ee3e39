using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>Heads and half-length cards of the heroes in heroes.txt. Both show the same figure.</summary>
static class HeroArt
{
    const int HeadSide = 200;
    const int CardWidth = 330, CardHeight = 495;

    public static IEnumerable<Picture> Read(string file)
    {
        foreach (var line in HeroLook.Lines(file))
        {
            var look = new HeroLook(line);
            var recipe = string.Join(' ', line.Words[1..]);
            yield return new Picture($"head/{line.Words[0]}", "Heroes", recipe, HeadSide, HeadSide, Picture.NoBorder, brush =>
            {
                // Cut to the inside of a quality frame.
                using var window = Shape.Box(new SKRect(0, 0, HeadSide, HeadSide).Inset(HeadSide * .085f), HeadSide * .1f);
                using var _ = brush.Within(window);
                using var __ = brush.At(HeadSide / 2f, HeadSide * .585f, 0, HeadSide / 296f, HeadSide / 296f);
                Draw(new Figure(brush, look));
            });
            if (look.Is("card", "no")) continue;
            yield return new Picture($"card/{line.Words[0]}", "Heroes", recipe, CardWidth, CardHeight, Picture.NoBorder, brush =>
            {
                using var _ = brush.At(CardWidth / 2f, CardHeight * .32f, 0, CardWidth / 497f, CardWidth / 497f);
                Draw(new Figure(brush, look));
            });
        }
    }

    static void Draw(Figure figure)
    {
        Weapons.Draw(figure);
        Hairs.Behind(figure);
        Faces.Neck(figure);
        Clothes.Draw(figure);
        Faces.Head(figure);
        Hats.Mask(figure);
        Hairs.Beard(figure);
        Hairs.Over(figure);
        Hats.Draw(figure);
        // A warm light from the upper left and a cool shade at the lower right, only where something is drawn.
        var (warm, cool, all) = (Tone.Hex(0xFFDC9C), Tone.Hex(0x1C0A50), new SKRect(-300, -300, 300, 600));
        figure.Brush.Area(all, Ink.Linear(-190, -220, 60, 260, warm.Fade(.13f), warm.Fade(0)), SKBlendMode.SrcATop);
        figure.Brush.Area(all, Ink.Linear(0, 60, 260, 560, cool.Fade(0), cool.Fade(.32f)), SKBlendMode.SrcATop);
    }
}
