using System.Numerics;

namespace Bannerhall.Engine;

public enum TextAlignment { Left, Center, Right }

/// <summary>How a text is to be laid out. Lengths are in the label's units.</summary>
public struct TextStyle
{
    public Font Font;
    public float Size;

    /// <summary>Added between characters and between lines.</summary>
    public float Spacing, LineSpacing;

    /// <summary>Lines break at this width; 0 never breaks them.</summary>
    public float MaxWidth;

    /// <summary>0 for any number.</summary>
    public int MaxLines;

    public TextAlignment Alignment;
    public bool UsesMarkup;
    public Color Color;

    /// <summary>How named colours look; null shows them as they are.</summary>
    public TextColors? Colors;

    /// <summary>Multiply the colour at the top and the bottom of each line.</summary>
    public Color Top, Bottom;

    /// <summary>First character that is shown.</summary>
    public int From;

    /// <summary>The text still grows at its end: characters that stand stay where they are.</summary>
    public bool IsGrowing;
}

/// <summary>Breaks texts into lines and places their characters. Nothing is allocated once a run has grown.</summary>
public static class TextLayout
{
    /// <summary>Height of a line as a share of the font size.</summary>
    public const float LineHeight = 1.2f;

    const float Baseline = (LineHeight - 1) / 2 + TextRun.Ascent;      // below the top of the line
    [ThreadStatic] static TextRun? measuring;      // templates are laid out on several threads at once

    /// <summary>The size of a text as a label would show it.</summary>
    /// <param name="breakAt">Lines break at this width; 0 never breaks them.</param>
    public static Vector2 Measure(string text, Font font, float size, float breakAt = 0, float spacing = 0, float lineSpacing = 0, bool usesMarkup = true) =>
        Place(measuring ??= new TextRun(), text,
            new TextStyle { Font = font, Size = size, MaxWidth = breakAt, Spacing = spacing, LineSpacing = lineSpacing, UsesMarkup = usesMarkup }, out _);

    /// <summary>
    /// Fills a run. Its pens are measured from the text's upper left corner, y up; lines are aligned within the
    /// width of the widest, or of <see cref="TextStyle.MaxWidth"/>.
    /// </summary>
    /// <param name="fits">False when characters were left out because the lines ran out, or one is wider than a line.</param>
    internal static Vector2 Place(TextRun run, string text, in TextStyle style, out bool fits)
    {
        run.Count = run.LineCount = 0;
        run.Font = style.Font;
        run.Size = style.Size;
        fits = true;

        var ink = new TextInk(stackalloc Color[16], style);
        var (x, lineStart, breakAt, breakX, before) = (0f, 0, -1, 0f, 0);
        var nameEnds = 0;

        for (var i = Math.Max(0, style.From); i < text.Length;)
        {
            var c = text[i];
            if (style.UsesMarkup && c == '[' && Markup.Read(text.AsSpan(i), out var kind, out var color) is var sign and > 0)
            {
                ink.Take(kind, color);
                i += sign;
                continue;
            }
            // Tables write a line break as the two characters \n.
            var isTyped = style.UsesMarkup && c == '\\' && i + 1 < text.Length && text[i + 1] == 'n';
            if (c == '\n' || isTyped)
            {
                if (!EndLine(run, style, lineStart, run.Count, x))
                {
                    fits &= i + 1 >= text.Length;
                    return Finish(run, style);
                }
                (x, lineStart, breakAt, before) = (0, run.Count, -1, 0);
                i += isTyped ? 2 : 1;
                continue;
            }
            if (c == '\r')
            {
                i++;
                continue;
            }

            var character = c == '\t' ? ' ' : (int)c;
            var index = i++;
            if (char.IsHighSurrogate(c) && i < text.Length && char.IsLowSurrogate(text[i])) character = char.ConvertToUtf32(c, text[i++]);
            if (before != 0 && index >= nameEnds && LineBreaks.Allowed(before, character)) (breakAt, breakX) = (run.Count, x);
            if (character == '“') nameEnds = LineBreaks.EndOfName(text, index);
            var width = style.Font.Width(character) * style.Size;
            if (style.MaxWidth > 0 && x + width > style.MaxWidth + 0.01f && character != ' ')
            {
                if (run.Count == lineStart) fits = false;      // not even one character has room: it is shown all the same
                else
                {
                    // Where no break is allowed, the word is cut.
                    if (breakAt <= lineStart) (breakAt, breakX) = (run.Count, x);
                    if (!EndLine(run, style, lineStart, breakAt, breakX))
                    {
                        // The last line is full: it keeps what fits, even half a word.
                        run.Lines[run.LineCount - 1] = new TextLine(lineStart, run.Count, x - style.Spacing);
                        fits = false;
                        return Finish(run, style);
                    }
                    for (var moved = breakAt; moved < run.Count; moved++) run.Places[moved].Pen.X -= breakX;
                    (x, lineStart, breakAt) = (x - breakX, breakAt, -1);
                }
            }
            run.Add(new PlacedGlyph
            {
                Character = character, Index = index, Pen = new Vector2(x, 0), Top = ink.Top, Bottom = ink.Bottom, IsStruck = ink.IsStruck
            });
            x += width + style.Spacing;
            before = character;
        }
        if (style is { UsesMarkup: true, IsGrowing: false }) x += KeepCompany(run, style, ref lineStart);
        EndLine(run, style, lineStart, run.Count, x);
        return Finish(run, style);
    }

    /// <summary>A character that would stand alone on the last line gets the one before it down to it.</summary>
    /// <returns>The room that this takes.</returns>
    static float KeepCompany(TextRun run, in TextStyle style, ref int lineStart)
    {
        const int shortest = 6;      // a line that has one to spare
        if (run.LineCount == 0) return 0;
        ref var line = ref run.Lines[run.LineCount - 1];
        var alone = run.Count - lineStart;
        // After a written line break the pens say nothing of the line before: there the last character is meant to stand alone.
        var isLonely = alone == 1 || alone == 2 && !LineBreaks.Allowed(run.Places[lineStart].Character, run.Places[lineStart + 1].Character);
        if (!isLonely || line.To != lineStart || line.To - line.From < shortest || run.Places[lineStart].Index != run.Places[lineStart - 1].Index + 1) return 0;
        var from = lineStart - 1;
        if (!LineBreaks.Allowed(run.Places[from - 1].Character, run.Places[from].Character)
            || run.Places[from].Character is '”' or ' ') return 0;
        var start = run.Places[from].Pen.X;
        var room = line.Width + style.Spacing - start;
        line = new TextLine(line.From, from, start - style.Spacing);
        run.Places[from].Pen.X = 0;
        for (var i = lineStart; i < run.Count; i++) run.Places[i].Pen.X += room;
        lineStart = from;
        return room;
    }

    /// <returns>Whether another line may follow.</returns>
    static bool EndLine(TextRun run, in TextStyle style, int from, int to, float width)
    {
        // Spaces at the end of a line have no width.
        var last = to;
        while (last > from && run.Places[last - 1].Character == ' ') last--;
        if (last < to && last > from) width = run.Places[last].Pen.X;
        if (run.LineCount == run.Lines.Length) Array.Resize(ref run.Lines, run.LineCount * 2);
        run.Lines[run.LineCount++] = new TextLine(from, to, MathF.Max(0, last == from ? 0 : width - style.Spacing));
        return style.MaxLines == 0 || run.LineCount < style.MaxLines;
    }

    static Vector2 Finish(TextRun run, in TextStyle style)
    {
        var widest = 0f;
        foreach (var line in run.Lines.AsSpan(0, run.LineCount)) widest = MathF.Max(widest, line.Width);
        var step = style.Size * LineHeight + style.LineSpacing;
        for (var i = 0; i < run.LineCount; i++)
        {
            ref var line = ref run.Lines[i];
            line.Left = style.Alignment switch { TextAlignment.Center => (widest - line.Width) / 2, TextAlignment.Right => widest - line.Width, _ => 0 };
            line.Baseline = -i * step - Baseline * style.Size;
            var move = new Vector2(line.Left, line.Baseline);
            for (var glyph = line.From; glyph < line.To; glyph++) run.Places[glyph].Pen += move;
        }
        return new Vector2(widest, run.LineCount * step - style.LineSpacing);
    }
}
