using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>A character of a laid-out text.</summary>
public struct PlacedGlyph
{
    /// <summary>Unicode code point.</summary>
    public int Character;

    /// <summary>Where it stands in the text it was laid out from.</summary>
    public int Index;

    /// <summary>Start of the character on its baseline, in the label's own space, y up.</summary>
    public Vector2 Pen;

    /// <summary>Colours at <see cref="TextRun.Ascent"/> above and <see cref="TextRun.Descent"/> below the baseline.</summary>
    public uint Top, Bottom;

    internal bool IsStruck;
}

/// <summary>A line of a run: its characters, how wide it is, and where it begins.</summary>
struct TextLine(int from, int to, float width)
{
    public readonly int From = from, To = to;
    public readonly float Width = width;
    public float Left, Baseline;
}

/// <summary>Laid-out characters of one font and size. The window draws them: shadow first, then outline, then the text.</summary>
public sealed class TextRun
{
    /// <summary>Height above the baseline that a Chinese character fills, as a share of the font size.</summary>
    public const float Ascent = 0.88f;
    public const float Descent = 0.12f;

    internal PlacedGlyph[] Places = new PlacedGlyph[8];
    internal TextLine[] Lines = new TextLine[1];
    internal int LineCount;

    /// <summary>Null draws in the window's own font.</summary>
    public Font? Font { get; internal set; }

    /// <summary>Height of the font in the label's units; multiply by the scale of the place to get pixels.</summary>
    public float Size { get; internal set; }

    public int Count { get; internal set; }
    public ReadOnlySpan<PlacedGlyph> Glyphs => Places.AsSpan(0, Count);

    /// <summary>Width of the line around each character in the label's units; 0 for none.</summary>
    public float OutlineWidth { get; internal set; }
    public uint OutlineColor { get; internal set; }

    /// <summary>Where the shadow falls, in the label's units, y up; zero for none.</summary>
    public Vector2 ShadowOffset { get; internal set; }
    public uint ShadowColor { get; internal set; }

    internal void Add(in PlacedGlyph glyph)
    {
        if (Count == Places.Length) Array.Resize(ref Places, Count * 2);
        Places[Count++] = glyph;
    }
}
