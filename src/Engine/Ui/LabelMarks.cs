using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>What a label shows besides its characters: strokes through them, a caret, a selection, and characters that are pictures.</summary>
sealed class LabelMarks
{
    const float CaretWidth = 3;
    static readonly uint selectionColor = new Color(0.35f, 0.5f, 0.75f, 0.6f).ToRgba32();

    readonly Shape below = new(), above = new();
    readonly List<Shape> pictures = [];

    /// <summary>Where the next character goes, as an index into the text; -1 hides the caret.</summary>
    public int Caret = -1;
    public int SelectedFrom, SelectedTo;

    public void Make(TextRun run, Label label)
    {
        below.Clear();
        above.Clear();
        for (var line = 0; line < run.LineCount; line++) Strike(run, run.Lines[line]);
        if (SelectedTo > SelectedFrom) Select(run);
        if (Caret < 0) return;
        var at = PointOf(run, Caret);
        above.Add(Stroke(at, run.Size, CaretWidth), Vector2.Zero, Vector2.One, label.Color.WithAlpha(1).ToRgba32());
    }

    /// <summary>The pen's place before a character of the text, on its baseline.</summary>
    public static Vector2 PointOf(TextRun run, int index)
    {
        for (var line = run.LineCount - 1; line >= 0; line--)
        {
            ref var here = ref run.Lines[line];
            if (here.From < here.To && run.Places[here.From].Index > index) continue;
            for (var i = here.From; i < here.To; i++)
                if (run.Places[i].Index >= index) return run.Places[i].Pen;
            if (here.From == here.To && line > 0 && run.Count > 0 && run.Places[run.Count - 1].Index >= index) continue;
            return here.From == here.To ? new Vector2(here.Left, here.Baseline) : EndOf(run, here.To - 1);
        }
        return run.LineCount > 0 ? new Vector2(run.Lines[0].Left, run.Lines[0].Baseline) : Vector2.Zero;
    }

    public void DrawBelow(DrawList list, in Place place) => list.Add(place, below, texture: null);
    public void DrawAbove(DrawList list, in Place place) => list.Add(place, above, texture: null);

    public void DrawPictures(DrawList list, in Place place, TextRun run)
    {
        for (var i = 0; i < run.Count; i++)
        {
            ref var glyph = ref run.Places[i];
            if (run.Font!.PictureOf(glyph.Character) is not { } picture) continue;
            if (i == pictures.Count) pictures.Add(new Shape());
            var shape = pictures[i];
            shape.Clear();
            var width = picture.Width * run.Size / Math.Max(1, picture.Height);
            shape.Add(new Rect(glyph.Pen.X, glyph.Pen.Y - TextRun.Descent * run.Size, width, run.Size), Vector2.Zero, Vector2.One, glyph.Top);
            list.Add(place, shape, picture.Texture);
        }
    }

    void Strike(TextRun run, in TextLine line)
    {
        for (var i = line.From; i < line.To; i++)
        {
            if (!run.Places[i].IsStruck) continue;
            var start = run.Places[i];
            while (i + 1 < line.To && run.Places[i + 1].IsStruck) i++;
            var thickness = MathF.Max(1.5f, run.Size * 0.06f);
            above.Add(new Rect(start.Pen.X, start.Pen.Y + run.Size * 0.33f, EndOf(run, i).X - start.Pen.X, thickness), Vector2.Zero, Vector2.One, start.Bottom);
        }
    }

    void Select(TextRun run)
    {
        for (var i = 0; i < run.Count; i++)
        {
            ref var glyph = ref run.Places[i];
            if (glyph.Index >= SelectedFrom && glyph.Index < SelectedTo)
                below.Add(Stroke(glyph.Pen, run.Size, EndOf(run, i).X - glyph.Pen.X), Vector2.Zero, Vector2.One, selectionColor);
        }
    }

    static Vector2 EndOf(TextRun run, int glyph)
    {
        ref var last = ref run.Places[glyph];
        return last.Pen + new Vector2(run.Font!.Width(last.Character) * run.Size, 0);
    }

    static Rect Stroke(Vector2 pen, float size, float width) => new(pen.X, pen.Y - size * TextRun.Descent, width, size);
}
