using System.Numerics;
using Bannerhall.Engine;
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>Half-length portraits of the heroes, painted after their figures.</summary>
sealed class RichCards(RichFigures figures, string recipes)
{
    /// <summary>The size that screens know; the picture itself is twice as fine.</summary>
    public const int Width = 330, Height = 495;

    const int Finer = 2;

    /// <summary>"NAME CLIP SHARE TURN": the moment of a movement, and how far the hero turns away.</summary>
    public IEnumerable<RecipeLine> Lines => RecipeLine.Read(Path.Combine(recipes, "cards.txt"));

    public byte[] Make(RecipeLine line, UiLine cast)
    {
        if (line.Words is not [_, var clip, var share, var turn]) throw line.Error("expected a name, a movement, its moment and a turn");
        var figure = figures.Make(cast, isFine: true) ?? throw line.Error("only people have cards");
        var paints = Array.ConvertAll(figure.Materials, static material => PaintOf(material));
        var facets = Facets.Rounded(Facets.Of(figure, clip, Number(share), Number(turn), paints), 3);

        // From the belt up: faces are what one looks at, and they are the least fine.
        var scale = figure.BodySize.Y / 1.8f;
        var chest = facets.Where(facet => !facet.IsHard && MathF.Abs(facet.A.At.Y - 1.5f * scale) < 0.1f * scale).Select(static facet => facet.A.At.X).DefaultIfEmpty(0).Average();
        var middle = new Vector3(chest * 0.8f, 1.42f * scale, 0);
        var easel = new Easel(Width * Finer, Height * Finer, middle + new Vector3(0, -0.05f, 5.2f) * scale, middle, 13.2f);
        var painted = Brushwork.Apply(easel.Draw(facets), 3);
        return Finished(painted);
    }

    static float Number(string word) => float.Parse(word, System.Globalization.CultureInfo.InvariantCulture);

    static Paint PaintOf(FigureMaterial material)
    {
        if (material.Picture == null) return new Paint(FigureSkin.Atlas.Width, FigureSkin.Atlas.Height, FigureSkin.Atlas.Pixels!);
        using var codec = SKCodec.Create(new MemoryStream(material.Picture));
        using var bitmap = SKBitmap.Decode(codec, new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        return Paint.Of(bitmap);
    }

    // A dark outline as of ink holds the figure together on any background; below it fades out.
    static byte[] Finished(Paint painted)
    {
        using var figure = painted.ToBitmap();
        using var image = SKImage.FromBitmap(figure);
        using var card = new SKBitmap(new SKImageInfo(painted.Width, painted.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(card))
        {
            canvas.Clear();
            using var ink = SKImageFilter.CreateColorFilter(SKColorFilter.CreateBlendMode(new SKColor(26, 12, 14), SKBlendMode.SrcIn));
            using var outline = new SKPaint { ImageFilter = SKImageFilter.CreateDilate(1.6f, 1.6f, ink) };
            canvas.DrawImage(image, 0, 0, new SKSamplingOptions(), outline);
            canvas.DrawImage(image, 0, 0, new SKSamplingOptions());
            // What reaches over the card's border ends softly.
            Fade(canvas, new SKPoint(0, painted.Height), new SKPoint(0, painted.Height * 0.87f));
            Fade(canvas, new SKPoint(0, 0), new SKPoint(painted.Width * 0.07f, 0));
            Fade(canvas, new SKPoint(painted.Width, 0), new SKPoint(painted.Width * 0.93f, 0));
        }
        using var result = SKImage.FromBitmap(card);
        using var data = result.Encode(SKEncodedImageFormat.Webp, 92);
        return data.ToArray();
    }

    static void Fade(SKCanvas canvas, SKPoint from, SKPoint to)
    {
        using var shader = SKShader.CreateLinearGradient(from, to, [SKColors.Transparent, SKColors.Black], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.DstIn };
        canvas.DrawPaint(paint);
    }
}
