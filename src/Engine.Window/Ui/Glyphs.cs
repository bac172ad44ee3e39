using System.Numerics;
using SkiaSharp;

namespace Bannerhall.Engine.Window;

/// <param name="Offset">From the pen's place on the baseline to the picture's top left, in pixels.</param>
readonly record struct Glyph(Patch Patch, Vector2 Offset, Vector2 Size);

/// <summary>Draws characters the first time they are needed, white, at exactly the size they are shown in.</summary>
sealed class Glyphs(Atlas atlas) : IDisposable
{
    readonly record struct Key(int Face, ushort Size, ushort Outline, int Character);

    readonly Dictionary<Key, Glyph> drawn = [];
    readonly List<SKTypeface> faces = [];
    readonly SKPaint paint = new() { IsAntialias = true, Color = SKColors.White, StrokeJoin = SKStrokeJoin.Round };
    readonly SKFont font = new() { Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.None, Subpixel = true };

    /// <summary>Makes a typeface known and returns its number.</summary>
    public int Add(SKTypeface face)
    {
        faces.Add(face);
        return faces.Count - 1;
    }

    /// <param name="size">Height of the font in pixels, in quarters.</param>
    /// <param name="outline">Width of the outline in pixels, in quarters; 0 gives the character itself.</param>
    public ref readonly Glyph Get(int face, int size, int character, int outline)
    {
        ref var glyph = ref System.Runtime.InteropServices.CollectionsMarshal.GetValueRefOrAddDefault(
            drawn, new Key(face, (ushort)size, (ushort)outline, character), out var known);
        if (!known) glyph = Draw(faces[face], size / 4f, character, outline / 4f);
        return ref glyph;
    }

    public void Forget() => drawn.Clear();

    /// <summary>Another font of the game that has the character, or one of the system.</summary>
    SKTypeface? FindFace(int character)
    {
        foreach (var face in faces)
        {
            font.Typeface = face;
            if (font.ContainsGlyph(character)) return face;
        }
        if (SKFontManager.Default.MatchCharacter(character) is not { } found) return null;
        faces.Add(found);
        return found;
    }

    public void Dispose()
    {
        paint.Dispose();
        font.Dispose();
        foreach (var face in faces) face.Dispose();
    }

    Glyph Draw(SKTypeface face, float size, int character, float outline)
    {
        var text = char.ConvertFromUtf32(character is >= 0xD800 and <= 0xDFFF ? 0xFFFD : character);
        font.Typeface = face;
        if (!font.ContainsGlyph(character) && FindFace(character) is { } other) font.Typeface = other;
        font.Size = size;
        font.MeasureText(text, out var bounds);
        if (bounds.IsEmpty) return default;

        var edge = outline + 1;
        var (left, top) = ((int)MathF.Floor(bounds.Left - edge), (int)MathF.Floor(bounds.Top - edge));
        var (width, height) = ((int)MathF.Ceiling(bounds.Right + edge) - left, (int)MathF.Ceiling(bounds.Bottom + edge) - top);
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear();
            paint.Style = outline > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
            paint.StrokeWidth = outline * 2;
            canvas.DrawText(text, -left, -top, SKTextAlign.Left, font, paint);
        }
        return new Glyph(atlas.Add(width, height, bitmap.GetPixelSpan()), new Vector2(left, top), new Vector2(width, height));
    }
}
