using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>What happens to a text that does not fit into its label.</summary>
public enum Overflow
{
    /// <summary>It is written smaller until it fits.</summary>
    Shrink,
    /// <summary>What has no room is left out.</summary>
    Clamp,
    /// <summary>The label takes the size of its text, which never breaks by itself.</summary>
    ResizeFreely,
    /// <summary>The label keeps its width and grows downwards.</summary>
    ResizeHeight,
}

/// <summary>Shows a text. Its size is right as soon as the text is set.</summary>
public class Label : Widget
{
    const float SmallestShare = 0.4f;      // of the font size, when a text shrinks

    string text = "";
    Font? font;
    TextColors? colors;
    int fontSize = 30, maxLines, textWidth, textHeight;
    float spacing, lineSpacing, outlineWidth;
    bool usesGradient, usesMarkup = true;
    Color gradientTop = Color.White, gradientBottom = Color.White, outlineColor = Color.Black, shadowColor = Color.Black;
    Vector2 shadowOffset, printedSize;
    Overflow overflow = Overflow.ResizeFreely;
    TextAlignment? alignment;
    TextRun run = new();
    LabelMarks marks = new();

    public string Text
    {
        get => text;
        set
        {
            value ??= "";
            if (text == value) return;
            text = value;
            Changed();
        }
    }

    /// <summary>The default font when none is set.</summary>
    public Font Font { get => font ?? Font.Default; set => Set(ref font, value); }

    public int FontSize { get => fontSize; set => Set(ref fontSize, Math.Max(1, value)); }

    /// <summary>How the colours that its text and code name look here: those of the theme when none are set.</summary>
    public TextColors Colors { get => colors ?? UiTemplates.Current.Theme.Colors; set => Set(ref colors, value); }

    /// <summary>Added between characters.</summary>
    public float Spacing { get => spacing; set => Set(ref spacing, value); }
    public float LineSpacing { get => lineSpacing; set => Set(ref lineSpacing, value); }

    /// <summary>Colours run from top to bottom of each line and multiply the text's colour.</summary>
    public bool UsesGradient { get => usesGradient; set => Set(ref usesGradient, value); }
    public Color GradientTop { get => gradientTop; set => Set(ref gradientTop, value); }
    public Color GradientBottom { get => gradientBottom; set => Set(ref gradientBottom, value); }

    /// <summary>0 for none.</summary>
    public float OutlineWidth { get => outlineWidth; set => Set(ref outlineWidth, value); }
    public Color OutlineColor { get => outlineColor; set => Set(ref outlineColor, value); }

    /// <summary>Where the shadow falls, y up; zero for none.</summary>
    public Vector2 ShadowOffset { get => shadowOffset; set => Set(ref shadowOffset, value); }
    public Color ShadowColor { get => shadowColor; set => Set(ref shadowColor, value); }

    public Overflow Overflow { get => overflow; set => Set(ref overflow, value); }

    /// <summary>0 for as many as fit.</summary>
    public int MaxLines { get => maxLines; set => Set(ref maxLines, Math.Max(0, value)); }

    /// <summary>Follows the pivot until it is set.</summary>
    public TextAlignment Alignment { get => alignment ?? (TextAlignment)((int)Pivot % 3); set => Set(ref alignment, value); }

    /// <summary>Whether signs such as [ffcc00] colour the text or are shown as they stand.</summary>
    public bool UsesMarkup { get => usesMarkup; set => Set(ref usesMarkup, value); }

    public override int Width
    {
        get
        {
            if (overflow != Overflow.ResizeFreely) return base.Width;
            LayOut();
            return textWidth;
        }
    }

    public override int Height
    {
        get
        {
            if (overflow is not (Overflow.ResizeFreely or Overflow.ResizeHeight)) return base.Height;
            LayOut();
            return textHeight;
        }
    }

    /// <summary>The size of the text itself.</summary>
    public Vector2 PrintedSize
    {
        get
        {
            LayOut();
            return printedSize;
        }
    }

    /// <summary>Caret and selection of the text input that writes here.</summary>
    internal LabelMarks Marks => marks;

    /// <summary>It is written bit by bit: what stands already stays in its line.</summary>
    public bool IsGrowing { get; set; }

    /// <summary>First character that is shown; a text input scrolls by it.</summary>
    internal int ShownFrom;

    /// <summary>The characters where they stand.</summary>
    public TextRun Run
    {
        get
        {
            LayOut();
            return run;
        }
    }

    internal void MarksChanged() => Changed();

    internal override void Draw(DrawList list, in Place place)
    {
        LayOut();
        marks.DrawBelow(list, place);
        if (run.Font is { IsOfPictures: true }) marks.DrawPictures(list, place, run);
        else list.Add(place, run);
        marks.DrawAbove(list, place);
    }

    protected override void OnCloned(CloneMap map)
    {
        base.OnCloned(map);
        run = new TextRun();
        marks = new LabelMarks();
    }

    void LayOut()
    {
        if (!IsStale) return;
        IsStale = false;
        int width = base.Width, height = base.Height;
        var style = new TextStyle
        {
            Font = Font, Size = fontSize, Spacing = spacing, LineSpacing = lineSpacing, Alignment = Alignment, UsesMarkup = usesMarkup,
            Color = Color.WithAlpha(1), Colors = Colors, Top = usesGradient ? gradientTop : Color.White, Bottom = usesGradient ? gradientBottom : Color.White,
            MaxWidth = overflow == Overflow.ResizeFreely ? 0 : width, MaxLines = maxLines, From = ShownFrom, IsGrowing = IsGrowing,
        };
        if (overflow == Overflow.Clamp) style.MaxLines = LinesIn(height, style, maxLines);
        printedSize = TextLayout.Place(run, text, style, out var fits);
        while (overflow == Overflow.Shrink && (!fits || printedSize.Y > height + 1) && style.Size > fontSize * SmallestShare)
        {
            style.Size = MathF.Floor(style.Size * 0.95f);
            printedSize = TextLayout.Place(run, text, style, out fits);
        }
        var (before, beforeHeight) = (textWidth, textHeight);
        (textWidth, textHeight) = ((int)MathF.Ceiling(printedSize.X - 0.01f), (int)MathF.Ceiling(printedSize.Y - 0.01f));
        if (before != textWidth || beforeHeight != textHeight) FollowSize();

        run.OutlineWidth = outlineWidth;
        run.OutlineColor = outlineColor.ToRgba32();
        run.ShadowOffset = shadowOffset;
        run.ShadowColor = shadowColor.ToRgba32();
        MoveIntoBox();
        marks.Make(run, this);
    }

    static int LinesIn(int height, in TextStyle style, int most)
    {
        var fitting = Math.Max(1, (int)((height + style.LineSpacing + 1) / (style.Size * TextLayout.LineHeight + style.LineSpacing)));
        return most == 0 ? fitting : Math.Min(most, fitting);
    }

    void MoveIntoBox()
    {
        var box = LocalRect;
        var spare = new Vector2(box.Width - printedSize.X, box.Height - printedSize.Y);
        var move = new Vector2(box.X + spare.X * (int)Alignment / 2, box.Y + box.Height - spare.Y * (1 - Pivot.Share().Y));
        for (var i = 0; i < run.Count; i++) run.Places[i].Pen += move;
        for (var i = 0; i < run.LineCount; i++)
        {
            run.Lines[i].Left += move.X;
            run.Lines[i].Baseline += move.Y;
        }
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Changed();
    }
}
