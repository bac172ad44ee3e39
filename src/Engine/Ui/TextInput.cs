namespace Bannerhall.Engine;

/// <summary>
/// Lets the player write into a label. Characters come from the system's input method, so Chinese works as in any
/// other program. A label that wraps breaks the text into lines; any other shows as much of it as it is wide.
/// </summary>
public sealed class TextInput : Component, IFocusTarget, IPressTarget
{
    const float BlinkTime = 0.53f;

    KeyRepeat repeat = new();
    string value = "", prompt = "", written = "";
    int caret, anchor;      // the selection lies between them
    float blink;
    int entered = -1;      // the frame in which it was
    double submitted = double.NegativeInfinity;      // when, if nothing was written since
    bool isOwn;      // the player has written in it

    /// <summary>Where the text shows; the first label on or below the object unless another is given.</summary>
    public Label? Label { get; set; }

    /// <summary>Shown while there is no text.</summary>
    public string Prompt
    {
        get => prompt;
        set
        {
            prompt = value ?? "";
            written = PointedLabel()?.Text ?? "";
            Show();
        }
    }

    public Color PromptColor { get; set; } = new(0.6f, 0.55f, 0.5f);
    public Color TextColor { get; set; } = Color.White;

    /// <summary>Most characters; 0 for any number.</summary>
    public int MaxLength { get; set; }

    public bool IsPassword { get; set; }

    /// <summary>What stands there is a proposal until the player writes: who enters has selected all of it, and the next tap sets the caret.</summary>
    public bool HoldsProposal { get; set; }

    public HandlerList<TextInput> Changed { get; private set; } = new();

    /// <summary>The player pressed Enter. Twice in a row, as fast as a double click, counts once.</summary>
    public HandlerList<TextInput> Submitted { get; private set; } = new();

    public bool HasFocus => ReferenceEquals(UiCamera.Current.Alive()?.Focused, this);

    public string Value
    {
        get => value;
        set
        {
            value = Allowed(value ?? "");
            isOwn = false;
            if (this.value == value) return;
            this.value = value;
            caret = anchor = value.Length;
            Show();
            Changed.Invoke(this);
        }
    }

    bool IsJustEntered => entered == Object.Game.Clock.Frame;

    string Selected => value[Math.Min(caret, anchor)..Math.Max(caret, anchor)];

    public void OnFocus(bool hasFocus)
    {
        blink = 0;
        entered = hasFocus ? Object.Game.Clock.Frame : -1;
        if (hasFocus) (anchor, caret) = (HoldsProposal && !isOwn ? 0 : value.Length, value.Length);
        else Object.Game.Input.WritingAt = null;
        Show();
    }

    /// <summary>What is written next takes the place of all that stands there.</summary>
    public void SelectAll() => Select(0, value.Length);

    public void OnPress(bool isDown)
    {
        if (!isDown || PointedLabel() is not { } label || UiRoot.Current.Alive() is not { } root) return;
        if (IsJustEntered && HoldsProposal && !isOwn) return;
        caret = anchor = TextCaret.IndexAt(label, root, Object.Game.Input.Pointer, value.Length);
        Show();
    }

    protected override void OnEnable() => Show();

    protected override void OnDisable()
    {
        if (HasFocus) UiCamera.Current!.Focus(null);
    }

    protected override void Update()
    {
        var input = Object.Game.Input;
        var isOthers = IsJustEntered && input.WentDown(Key.Enter);      // it led here from the input before, and ended what was typed there
        if (!HasFocus || isOthers || !UiCamera.Current!.UseKeyboard) return;
        if (input.Typed != "") Insert(input.Typed);
        ReadKeys(input);
        if (!HasFocus) return;
        Blink();
        // Passwords are typed as they are.
        if (!IsPassword && PointedLabel() is { } label && UiRoot.Current.Alive() is { } root) input.WritingAt = TextCaret.PixelOf(label, root, caret);
    }

    protected override void OnCloned(CloneMap map)
    {
        Label = map.Of(Label);
        (Changed, Submitted, repeat) = (new(), new(), new());
    }

    void ReadKeys(Input input)
    {
        var isCommand = input.IsDown(Key.Control);
        if (isCommand && input.WentDown(Key.A)) SelectAll();
        if (isCommand && input.WentDown(Key.C) && Selected != "" && !IsPassword) input.Clipboard = Selected;
        if (isCommand && input.WentDown(Key.V)) Insert(input.Clipboard);
        if (isCommand && input.WentDown(Key.X) && Selected != "" && !IsPassword)
        {
            input.Clipboard = Selected;
            Insert("");
        }
        var isSelecting = input.IsDown(Key.Shift);
        switch (repeat.Read(input, Object.Game.Clock.UnscaledDelta))
        {
            case Key.Backspace: Erase(caret, TextCaret.Step(value, caret, -1)); break;
            case Key.Delete: Erase(caret, TextCaret.Step(value, caret, 1)); break;
            case Key.Left: MoveTo(TextCaret.Step(value, caret, -1), isSelecting); break;
            case Key.Right: MoveTo(TextCaret.Step(value, caret, 1), isSelecting); break;
        }
        if (input.WentDown(Key.Home)) MoveTo(0, isSelecting);
        if (input.WentDown(Key.End)) MoveTo(value.Length, isSelecting);
        if (input.WentDown(Key.Enter)) Submit();
    }

    void Submit()
    {
        var now = Object.Game.Clock.RealTime;
        if (now - submitted < QuickTaps.DoubleClick) return;
        submitted = now;
        Submitted.Invoke(this);
    }

    void MoveTo(int place, bool isSelecting) => Select(isSelecting ? anchor : place, place);

    void Select(int from, int to)
    {
        (anchor, caret) = (from, to);
        blink = 0;
        Show();
    }

    void Erase(int from, int to)
    {
        if (caret == anchor) (anchor, caret) = (from, to);
        Insert("");
    }

    /// <summary>Puts a text in the selection's place.</summary>
    void Insert(string text)
    {
        var (from, to) = (Math.Min(caret, anchor), Math.Max(caret, anchor));
        text = TextCaret.Clean(text, PointedLabel()?.Font ?? Font.Default);
        if (MaxLength > 0) text = TextCaret.Cut(text, MaxLength - (value.Length - (to - from)));
        if (text == "" && from == to) return;
        value = value[..from] + text + value[to..];
        isOwn = true;
        submitted = double.NegativeInfinity;
        caret = anchor = from + text.Length;
        blink = 0;
        Show();
        Changed.Invoke(this);
    }

    string Allowed(string text) => MaxLength > 0 ? TextCaret.Cut(text, MaxLength) : text;

    void Blink()
    {
        blink += Object.Game.Clock.UnscaledDelta;
        var isShown = blink % (BlinkTime * 2) < BlinkTime;
        if (PointedLabel() is { } label && isShown != label.Marks.Caret >= 0) ShowCaret(label, isShown);
    }

    static bool IsWrapped(Label label) => label.Overflow == Overflow.ResizeHeight;

    Label? PointedLabel() => Label.Alive() ?? (Label = Object.GetBelow<Label>(includeInactive: true));

    void Show()
    {
        if (Object is null || PointedLabel() is not { } label) return;
        // What others wrote into an empty input's label is its prompt.
        if (value == "" && label.Text != "" && label.Text != written) prompt = label.Text;
        var isFocused = HasFocus;
        var isPrompting = value == "" && !isFocused;
        written = isPrompting ? prompt : IsPassword ? new string('*', value.Length) : value;
        label.UsesMarkup = false;
        if (!IsWrapped(label)) (label.Overflow, label.MaxLines) = (Overflow.Clamp, 1);
        label.Text = written;
        label.Color = (isPrompting ? PromptColor : TextColor).WithAlpha(label.Alpha);
        ShowCaret(label, isFocused);
    }

    void ShowCaret(Label label, bool isShown)
    {
        var marks = label.Marks;
        marks.Caret = isShown ? caret : -1;
        (marks.SelectedFrom, marks.SelectedTo) = HasFocus ? (Math.Min(caret, anchor), Math.Max(caret, anchor)) : (0, 0);
        if (!IsWrapped(label)) TextCaret.ScrollIntoView(label, HasFocus ? caret : 0);
        label.MarksChanged();
    }
}
