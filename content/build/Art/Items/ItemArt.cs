using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// Pictures of things, skills and animals, written as: name, silhouette, materials, character. A second silhouette after
/// a comma stands as a small golden mark in the lower right corner.
/// </summary>
sealed class ItemArt(Silhouettes silhouettes, Fonts fonts)
{
    const int Side = 160, LargeSide = 400;

    public IEnumerable<Picture> Read(string file)
    {
        foreach (var line in RecipeLine.Read(file))
        {
            if (line.Words is not [var name, var silhouette, var mixture, var character])
                throw line.Error("expected a name, a silhouette, its materials joined by \"+\", and one character");
            var materials = mixture.Split('+').Select(word => Material.Find(word) ?? throw line.Error($"there is no material {word}")).ToArray();
            var shapes = silhouette.Split(',');
            foreach (var shape in shapes)
                if (silhouettes.AreThere && silhouettes.Find(shape) == null) throw line.Error($"there is no silhouette {shape}");

            var side = name.StartsWith("weapon/", StringComparison.Ordinal) || name.EndsWith(".large", StringComparison.Ordinal) ? LargeSide : Side;
            yield return silhouettes.AreThere
                ? new Picture(name, "Items", $"{silhouette} {mixture}", side, side, Picture.NoBorder, brush =>
                {
                    Thing(brush, silhouettes.Find(shapes[0])!, materials, side);
                    if (shapes.Length < 2) return;
                    brush.Canvas.Translate(Side * .52f, Side * .52f);
                    brush.Canvas.Scale(.5f);
                    Thing(brush, silhouettes.Find(shapes[1])!, [Material.Find("gold")!], Side);
                })
                : new Picture(name, "Items", $"{character} {mixture}", side, side, Picture.NoBorder, brush => Plain(brush, character, materials[0], side));
        }
    }

    /// <summary>Drawn as for the usual side, then enlarged.</summary>
    static void Thing(Brush brush, SKPath outline, Material[] materials, int side)
    {
        using var _ = outline;
        brush.Canvas.Scale(side / (float)Side);
        using var bitmap = Relief.Of(outline, materials, side * 2);
        using var image = SKImage.FromBitmap(bitmap);
        var (area, sampling) = (new SKRect(0, 0, Side, Side), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using var shadow = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadowOnly(2, 5, 3.4f, 3.4f, Tone.Black.Fade(.74f)) };
        using var dark = SKColorFilter.CreateBlendMode(Tone.Line, SKBlendMode.SrcIn);
        using var edge = new SKPaint { ImageFilter = SKImageFilter.CreateDilate(1.1f, 1.1f, SKImageFilter.CreateColorFilter(dark)) };
        brush.Canvas.DrawImage(image, area, sampling, shadow);
        brush.Canvas.DrawImage(image, area, sampling, edge);
        brush.Canvas.DrawImage(image, area, sampling);
    }

    /// <summary>For machines without the package of silhouettes: a token with the thing's character.</summary>
    void Plain(Brush brush, string character, Material material, int side)
    {
        brush.Canvas.Scale(side / (float)Side);
        var (dark, middle, light) = (Color(material.Dark), Color(material.Middle), Color(material.Light));
        using var token = Shape.Circle(Side / 2f, Side / 2f, Side * .34f);
        brush.Shadow(token, 4, 4);
        brush.Fill(token, Ink.Round(Side * .42f, Side * .36f, Side * .5f, light, middle, dark));
        brush.GoldLine(token, 4);
        brush.Text(character, Side / 2f, Side * .62f, fonts.Title, Side * .36f, Tone.White, 7, dark);
    }

    static SKColor Color(System.Numerics.Vector3 color) => new((byte)(color.X * 255), (byte)(color.Y * 255), (byte)(color.Z * 255));
}
