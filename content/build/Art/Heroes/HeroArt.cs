using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>Heads and half-length cards of the heroes in heroes.txt. Both show the same figure.</summary>
static class HeroArt
{
    const int HeadSide = 256;
    const int CardWidth = 512, CardHeight = 768;

    public static IEnumerable<Picture> Read(string file)
    {
        foreach (var line in RecipeLine.Read(file))
        {
            var look = new HeroLook(line);
            var recipe = string.Join(' ', line.Words[1..]);
            yield return new Picture($"head/{line.Words[0]}", "Heroes", recipe, HeadSide, HeadSide, Picture.NoBorder, brush =>
            {
                using var _ = brush.At(HeadSide / 2f, HeadSide * .53f, 0, .86f, .86f);
                Draw(new Figure(brush, look));
            });
            yield return new Picture($"card/{line.Words[0]}", "Heroes", recipe, CardWidth, CardHeight, Picture.NoBorder, brush =>
            {
                using var _ = brush.At(CardWidth / 2f, CardHeight * .32f, 0, 1.06f, 1.06f);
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
        Hairs.Beard(figure);
        Hairs.Over(figure);
        Hats.Draw(figure);
        // A warm light from the upper left, a cool shade at the lower right, only where something is drawn.
        figure.Brush.Area(new SKRect(-300, -300, 300, 600), Ink.Linear(-200, -200, 220, 540, Tone.Hex(0xFFE8C0).Fade(.34f), Tone.Hex(0x808080).Fade(0), Tone.Hex(0x1A1048).Fade(.5f)), SKBlendMode.SrcATop);
    }
}
