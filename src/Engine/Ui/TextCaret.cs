using System.Numerics;
using System.Text;

namespace Bannerhall.Engine;

/// <summary>What text inputs need to know about characters and where they stand.</summary>
static class TextCaret
{
    /// <summary>The next place for the caret; characters made of two units are one step.</summary>
    public static int Step(string text, int from, int way)
    {
        var to = Math.Clamp(from + way, 0, text.Length);
        return to > 0 && to < text.Length && char.IsLowSurrogate(text[to]) && char.IsHighSurrogate(text[to - 1]) ? to + way : to;
    }

    /// <summary>Shortens a text without cutting a character in two.</summary>
    public static string Cut(string text, int most)
    {
        if (text.Length <= most) return text;
        if (most <= 0) return "";
        return char.IsHighSurrogate(text[most - 1]) ? text[..(most - 1)] : text[..most];
    }

    /// <summary>Leaves out what a label can't show.</summary>
    public static string Clean(string text, Font font) =>
        string.Concat(text.EnumerateRunes().Where(rune => !Rune.IsControl(rune) && font.Shows(rune.Value)));

    /// <summary>The place in a label's text that a pixel points at.</summary>
    public static int IndexAt(Label label, UiRoot root, Vector2 pixel, int end)
    {
        if (!Matrix3x2.Invert(DrawOrder.Flat(label.Transform.World) * root.Camera.WorldToPixels, out var back)) return end;
        var at = Vector2.Transform(pixel, back);
        var run = label.Run;
        if (run.LineCount == 0) return end;
        var line = 0;
        while (line + 1 < run.LineCount && at.Y < run.Lines[line].Baseline - run.Size * 0.22f) line++;
        ref var here = ref run.Lines[line];
        for (var i = here.From; i < here.To; i++)
        {
            ref var glyph = ref run.Places[i];
            if (at.X < glyph.Pen.X + run.Font!.Width(glyph.Character) * run.Size / 2) return Math.Min(glyph.Index, end);
        }
        return here.To < run.Count ? Math.Min(run.Places[here.To].Index, end) : end;
    }

    /// <summary>The pixel at the foot of a character.</summary>
    public static Vector2 PixelOf(Label label, UiRoot root, int index)
    {
        var run = label.Run;
        var foot = LabelMarks.PointOf(run, index) - new Vector2(0, run.Size * TextRun.Descent);
        return Vector2.Transform(foot, DrawOrder.Flat(label.Transform.World) * root.Camera.WorldToPixels);
    }

    /// <summary>Moves a single line sideways, by whole characters, until the caret can be seen.</summary>
    public static void ScrollIntoView(Label label, int caret)
    {
        var text = label.Text;
        var from = Math.Clamp(label.ShownFrom, 0, text.Length);
        if (caret < from) from = caret;
        var room = label.Width - 4;
        while (from < caret && Width(label, text.AsSpan(from, Math.Min(caret, text.Length) - from)) > room) from = Step(text, from, 1);
        // What was erased makes room for what stands before.
        while (from > 0 && Step(text, from, -1) is var before && Width(label, text.AsSpan(before)) <= room) from = before;
        label.ShownFrom = from;
    }

    static float Width(Label label, ReadOnlySpan<char> text)
    {
        var width = 0f;
        foreach (var rune in text.EnumerateRunes()) width += label.Font.Width(rune.Value) * label.FontSize + label.Spacing;
        return width;
    }
}

/// <summary>Editing keys that repeat while they are held.</summary>
sealed class KeyRepeat
{
    const float FirstWait = 0.45f, NextWait = 0.035f;
    static readonly Key[] keys = [Key.Backspace, Key.Delete, Key.Left, Key.Right];

    Key held;
    float wait;

    public Key Read(Input input, float delta)
    {
        foreach (var key in keys)
        {
            if (!input.WentDown(key)) continue;
            (held, wait) = (key, FirstWait);
            return key;
        }
        if (held == Key.None || !input.IsDown(held)) return held = Key.None;
        wait -= delta;
        if (wait > 0) return Key.None;
        wait = NextWait;
        return held;
    }
}
