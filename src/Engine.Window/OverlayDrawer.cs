using System.Text;
using Raylib_cs;

namespace Bannerhall.Engine.Window;

/// <summary>
/// Draws the developers' lines (<see cref="Overlay"/>): in the window library's own font, which is there before any
/// content, and in the game's where that one lacks characters.
/// </summary>
public sealed class OverlayDrawer : IFrameDrawer
{
    const int DrawnSize = 32;

    readonly SortedSet<int> characters = [.. Enumerable.Range(' ', '~' - ' ' + 1)];
    Raylib_cs.Font font;

    public void Draw(RunningGame game)
    {
        foreach (var line in Overlay.Lines)
        {
            var bits = line.Color.ToRgba32();
            var color = new Raylib_cs.Color((byte)bits, (byte)(bits >> 8), (byte)(bits >> 16), (byte)(bits >> 24));
            if (Ascii.IsValid(line.Text) || !Knows(line.Text)) Raylib.DrawText(line.Text, (int)line.At.X, (int)line.At.Y, (int)line.Size, color);
            else Raylib.DrawTextEx(font, line.Text, line.At, line.Size, 0, color);
        }
    }

    public void Dispose()
    {
        if (font.GlyphCount > 0) Raylib.UnloadFont(font);
    }

    /// <summary>Draws the characters that are new, once; false without a font of the game's.</summary>
    bool Knows(string text)
    {
        if (Font.Default.Data is not { } data) return false;
        var known = characters.Count;
        foreach (var rune in text.EnumerateRunes()) characters.Add(rune.Value);
        if (font.GlyphCount > 0 && known == characters.Count) return true;
        Dispose();
        font = Raylib.LoadFontFromMemory(".ttf", data, DrawnSize, [.. characters], characters.Count);
        Raylib.SetTextureFilter(font.Texture, TextureFilter.Bilinear);
        return font.GlyphCount > 0;
    }
}
