using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Bannerhall.Engine.Window;

/// <summary>Draws texts: first their shadows and outlines, then the characters, so that neighbours never cover each other.</summary>
sealed class UiTexts(Atlas atlas, QuadBatch batch) : IDisposable
{
    readonly Glyphs glyphs = new(atlas);
    readonly Dictionary<Font, int> faces = new(ReferenceEqualityComparer.Instance);

    public void Draw(TextRun run, in Place place, in ClipArea clip)
    {
        if (run.Font is not { } font || place.Alpha <= 0) return;
        var unit = MathF.Sqrt(place.ToPixels.M21 * place.ToPixels.M21 + place.ToPixels.M22 * place.ToPixels.M22);
        var face = FaceOf(font);
        var pass = new Pass(run, place, clip, face, Math.Clamp((int)(run.Size * unit * 4 + 0.5f), 4, 1200), unit);
        var outline = (int)(run.OutlineWidth * unit * 4 + 0.5f);
        if (run.ShadowOffset != Vector2.Zero) Draw(pass, outline, run.ShadowOffset, run.ShadowColor);
        if (outline > 0) Draw(pass, outline, Vector2.Zero, run.OutlineColor);
        Draw(pass, 0, Vector2.Zero, 0);
    }

    public void Forget() => glyphs.Forget();
    public void Dispose() => glyphs.Dispose();

    int FaceOf(Font font)
    {
        if (faces.TryGetValue(font, out var face)) return face;
        if (faces.Count == 0 && font != Font.Default) FaceOf(Font.Default);      // helps out where others lack a character
        return faces[font] = glyphs.Add(Open(font));
    }

    readonly record struct Pass(TextRun Run, Place Place, ClipArea Clip, int Face, int Size, float Unit);

    void Draw(in Pass pass, int outline, Vector2 move, uint color)
    {
        var run = pass.Run;
        var placed = run.Glyphs;
        var toPixels = pass.Place.ToPixels;
        var isUpright = toPixels.M12 == 0 && toPixels.M21 == 0;
        // Glyphs are drawn in quarter sizes; what remains is stretched.
        var stretch = run.Size * pass.Unit * 4 / pass.Size;
        var (right, down) = (new Vector2(toPixels.M11, toPixels.M12) / pass.Unit * stretch, new Vector2(-toPixels.M21, -toPixels.M22) / pass.Unit * stretch);
        var alpha = (uint)(Maths.Clamp01(pass.Place.Alpha) * 256);
        for (var i = 0; i < run.Count; i++)
        {
            ref readonly var place = ref placed[i];
            ref readonly var glyph = ref glyphs.Get(pass.Face, pass.Size, place.Character, outline);
            if (glyph.Patch.Texture == 0) continue;
            var pen = Vector2.Transform(place.Pen + move, toPixels);
            if (isUpright) pen = new Vector2(pen.X, MathF.Round(pen.Y));
            var (top, bottom) = color != 0 ? (color, color) : Shade(place.Top, place.Bottom, glyph, pass.Size / 4f);

            batch.MakeRoom(1);
            var (slot, area) = batch.Choose(glyph.Patch.Texture, pass.Clip);
            var corners = batch.Next();
            var corner = pen + glyph.Offset.X * right + glyph.Offset.Y * down;
            var (across, along) = (glyph.Size.X * right, glyph.Size.Y * down);
            Put(ref corners[0], corner, glyph.Patch.From, top);
            Put(ref corners[1], corner + across, new Vector2(glyph.Patch.To.X, glyph.Patch.From.Y), top);
            Put(ref corners[2], corner + across + along, glyph.Patch.To, bottom);
            Put(ref corners[3], corner + along, new Vector2(glyph.Patch.From.X, glyph.Patch.To.Y), bottom);

            void Put(ref QuadCorner to, Vector2 position, Vector2 texture, uint tint)
            {
                (to.Position, to.Texture) = (position, texture);
                to.Color = tint & 0xFFFFFF | ((tint >> 24) * alpha >> 8) << 24;
                (to.Slot, to.Ink, to.Clip) = (slot, (byte)Ink.Tinted, area);
            }
        }
    }

    /// <summary>The part of the line's gradient that this character covers.</summary>
    static (uint Top, uint Bottom) Shade(uint top, uint bottom, in Glyph glyph, float size)
    {
        if (top == bottom) return (top, bottom);
        return (Mix(top, bottom, glyph.Offset.Y / size + TextRun.Ascent), Mix(top, bottom, (glyph.Offset.Y + glyph.Size.Y) / size + TextRun.Ascent));
    }

    static uint Mix(uint from, uint to, float by)
    {
        var share = (int)(Maths.Clamp01(by) * 256);
        var result = 0u;
        for (var shift = 0; shift < 32; shift += 8)
        {
            int a = (int)(from >> shift & 255), b = (int)(to >> shift & 255);
            result |= (uint)(a + ((b - a) * share >> 8)) << shift;
        }
        return result;
    }

    /// <summary>A font of the system with Chinese characters.</summary>
    public static SKTypeface? OfSystem => SKFontManager.Default.MatchCharacter('国');

    public static SKTypeface Open(Font font)
    {
        if (font.Data is null) return OfSystem ?? SKTypeface.Default;
        // Both read the same bytes: those of Chinese fonts are many.
        var bytes = GCHandle.Alloc(font.Data, GCHandleType.Pinned);
        using var data = SKData.Create(bytes.AddrOfPinnedObject(), font.Data.Length, (_, _) => bytes.Free());
        return SKTypeface.FromData(data) ?? SKTypeface.Default;
    }
}
