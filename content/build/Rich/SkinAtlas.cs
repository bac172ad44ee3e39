using Bannerhall.Engine;
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>Gathers the textures of one figure into one picture, dyed in its own colours, so that it is drawn in one go.</summary>
sealed class SkinAtlas(int size)
{
    const int Gap = 4;

    readonly Dictionary<string, Rect> places = new(StringComparer.Ordinal);
    readonly byte[] pixels = new byte[size * size * 4];
    int left = Gap, top = Gap, rowHeight;

    /// <summary>Where on the picture a texture lies, in shares of it; made when it is first asked for.</summary>
    public Rect Place(string name, Func<Paint> make)
    {
        if (places.TryGetValue(name, out var known)) return known;
        var paint = make();
        if (left + paint.Width + Gap > size) (left, top, rowHeight) = (Gap, top + rowHeight + Gap * 2, 0);
        while (top + paint.Height + Gap > size || left + paint.Width + Gap > size)
        {
            if (paint.Width < 32) throw new InvalidOperationException($"{name} finds no room on the figure's picture.");
            paint = paint.AtMost(Math.Max(paint.Width, paint.Height) / 2);
        }
        Draw(paint);
        var place = new Rect(left / (float)size, top / (float)size, paint.Width / (float)size, paint.Height / (float)size);
        (left, rowHeight) = (left + paint.Width + Gap * 2, Math.Max(rowHeight, paint.Height));
        return places[name] = place;
    }

    public byte[] ToPicture()
    {
        using var picture = new Paint(size, size, pixels).ToBitmap();
        using var image = SKImage.FromBitmap(picture);
        using var data = image.Encode(SKEncodedImageFormat.Webp, 92);
        return data.ToArray();
    }

    // The edges run on into the gap, or smaller versions of the picture would mix neighbours.
    void Draw(Paint paint)
    {
        for (var y = -Gap; y < paint.Height + Gap; y++)
            for (var x = -Gap; x < paint.Width + Gap; x++)
            {
                var from = (Math.Clamp(y, 0, paint.Height - 1) * paint.Width + Math.Clamp(x, 0, paint.Width - 1)) * 4;
                paint.Pixels.AsSpan(from, 4).CopyTo(pixels.AsSpan(((top + y) * size + left + x) * 4));
            }
    }
}

/// <summary>The colours that somebody wears: of the cloth, of its borders and plates, of what is black on the garment, and the skin's.</summary>
readonly record struct Garment(Color Cloth, Color Border, Color Dark, Color Skin);

/// <summary>Colours a texture as its thing asks for: the camp's colour, hair, or none.</summary>
static class Dyeing
{
    public static Paint Apply(Paint paint, Actor thing, Color camp, Color? hair, Color tint, float bright)
    {
        var pixels = (byte[])paint.Pixels.Clone();
        var under = thing.ShowsCamp ? camp : thing.ShowsColor ? hair ?? thing.Color ?? Color.White : Color.White;
        for (var i = 0; i < pixels.Length; i += 4)
        {
            var solid = thing.ShowsCamp || thing.ShowsColor ? pixels[i + 3] / 255f : 1;
            pixels[i] = Mixed(pixels[i], under.R, tint.R, solid, bright);
            pixels[i + 1] = Mixed(pixels[i + 1], under.G, tint.G, solid, bright);
            pixels[i + 2] = Mixed(pixels[i + 2], under.B, tint.B, solid, bright);
            if (!thing.IsCutOut) pixels[i + 3] = 255;
        }
        return paint with { Pixels = pixels };
    }

    /// <summary>Gives a garment its wearer's colours. What is painted on it in colours of its own stays.</summary>
    public static Paint Clothe(Paint paint, in Garment dyes)
    {
        var pixels = (byte[])paint.Pixels.Clone();
        for (var i = 0; i < pixels.Length; i += 4)
        {
            var own = new Color(pixels[i] / 255f, pixels[i + 1] / 255f, pixels[i + 2] / 255f);
            var light = own.R * 0.3f + own.G * 0.59f + own.B * 0.11f;
            var isGrey = MathF.Max(own.R, MathF.Max(own.G, own.B)) - MathF.Min(own.R, MathF.Min(own.G, own.B)) < 0.1f;
            // All garments show the wearer's hand in the same corner.
            var (x, y) = (i / 4 % paint.Width / (float)paint.Width, i / 4 / paint.Width / (float)paint.Height);
            var (dark, paleness) = (dyes.Dark * (0.5f + light), (light - 0.1f) / 0.3f);
            var firm = isGrey ? Color.Lerp(dark, dyes.Border * (light * 1.25f), paleness)
                : x > 0.84f && y < 0.25f ? dyes.Skin * (light * 1.6f) : own * 1.2f;
            var dyed = Color.Lerp(Color.Lerp(dark, dyes.Cloth * (0.45f + 0.6f * light), paleness), firm, (pixels[i + 3] / 255f - 0.16f) / 0.22f);
            (pixels[i], pixels[i + 1], pixels[i + 2], pixels[i + 3]) = (Byte(dyed.R), Byte(dyed.G), Byte(dyed.B), 255);
        }
        return paint with { Pixels = pixels };

        static byte Byte(float share) => (byte)Math.Clamp(share * 255, 0, 255);
    }

    /// <summary>Gives fur another colour and keeps its markings.</summary>
    public static Paint Recolour(Paint paint, Color color, float share = 0.8f)
    {
        var pixels = (byte[])paint.Pixels.Clone();
        for (var i = 0; i < pixels.Length; i += 4)
        {
            var grey = (pixels[i] * 0.3f + pixels[i + 1] * 0.59f + pixels[i + 2] * 0.11f) * 2.1f;
            pixels[i] = Between(pixels[i], grey * color.R);
            pixels[i + 1] = Between(pixels[i + 1], grey * color.G);
            pixels[i + 2] = Between(pixels[i + 2], grey * color.B);
        }
        return paint with { Pixels = pixels };

        byte Between(byte old, float dyed) => (byte)Math.Clamp(old + (dyed - old) * share, 0, 255);
    }

    static byte Mixed(byte value, float under, float tint, float solid, float bright) =>
        (byte)Math.Clamp(value * (solid * tint * bright + (1 - solid) * under * 1.25f), 0, 255);
}
