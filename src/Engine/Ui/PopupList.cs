using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Opens a list of texts when tapped and takes the one the player chooses.</summary>
public sealed class PopupList : Component, IClickTarget, IFocusTarget
{
    /// <summary>Above everything of the same screen.</summary>
    const int DepthAbove = 9;

    List<string> items = [];
    SceneObject? list;
    string value = "";

    public IReadOnlyList<string> Items => items;

    /// <summary>Moves the list from its place below the object.</summary>
    public Vector3 FrameOffset { get; set; }

    public string BackgroundSprite { get; set; } = "";
    public Color BackgroundColor { get; set; } = Color.White;
    public string HighlightSprite { get; set; } = "";
    public int FontSize { get; set; } = 30;
    public Color TextColor { get; set; } = Color.White;
    public int Width { get; set; } = 220;
    public int RowHeight { get; set; } = 60;

    /// <summary>Shows the chosen text, when there is one.</summary>
    public Label? Label { get; set; }

    /// <summary>Given the chosen text, also when it was chosen before.</summary>
    public HandlerList<string> Changed { get; private set; } = new();

    public bool IsOpen => list.Alive() is not null;

    public string Value
    {
        get => value;
        set
        {
            this.value = value ?? "";
            if (Label.Alive() is { } label) label.Text = this.value;
            Changed.Invoke(this.value);
        }
    }

    public void AddItem(string text) => items.Add(text);

    public void Clear()
    {
        Close();
        items.Clear();
    }

    public void OnClick()
    {
        if (IsOpen) Close();
        else Open();
    }

    // A press anywhere else takes the focus away and closes the list.
    public void OnFocus(bool hasFocus)
    {
        if (!hasFocus && UiCamera.Current.Alive()?.Focused is not PopupRow) Close();
    }

    public void Open()
    {
        if (IsOpen || items.Count == 0) return;
        var own = Get<Widget>()?.LocalRect ?? default;
        list = new SceneObject("List", Object) { Layer = Object.Layer };
        list.Transform.LocalPosition = new Vector3(own.X + own.Width / 2, own.Y - items.Count * RowHeight / 2f, 0) + FrameOffset;
        list.Add<Panel>().Depth = (Object.GetAbove<Panel>()?.Depth ?? 0) + DepthAbove;
        var frame = list.Add<Sprite>();
        frame.SpriteName = BackgroundSprite;
        frame.Mode = SpriteMode.Sliced;
        frame.Color = BackgroundColor;
        frame.Width = Width;
        frame.Height = items.Count * RowHeight;
        for (var i = 0; i < items.Count; i++) AddRow(list, i);
    }

    public void Close()
    {
        list.Alive()?.Destroy();
        list = null;
    }

    protected override void OnDisable() => Close();

    protected override void OnCloned(CloneMap map)
    {
        items = [.. items];
        list = null;
        Label = map.Of(Label);
        Changed = new();
    }

    void AddRow(SceneObject to, int index)
    {
        var row = new SceneObject(items[index], to) { Layer = to.Layer };
        row.Transform.LocalPosition = new Vector3(0, ((items.Count - 1) / 2f - index) * RowHeight, 0);
        var mark = row.Add<Sprite>();
        mark.SpriteName = HighlightSprite;
        mark.Mode = SpriteMode.Sliced;
        mark.Depth = 1;
        mark.Width = Width;
        mark.Height = RowHeight;
        mark.Alpha = 0;
        mark.FitCollider();
        var text = new SceneObject("Label", row) { Layer = to.Layer }.Add<Label>();
        text.Depth = 2;
        text.FontSize = FontSize;
        text.Color = TextColor;
        text.Text = items[index];
        row.Add<PopupRow>().List = this;
    }

    internal void Choose(string text)
    {
        Close();
        Value = text;
    }
}

sealed class PopupRow : Component, IClickTarget, IHoverTarget, IPressTarget, IFocusTarget
{
    public PopupList List = null!;

    public void OnClick() => List.Choose(Name);
    public void OnHover(bool isOver) => Get<Sprite>()!.Alpha = isOver ? 1 : 0;
    public void OnPress(bool isDown) => OnHover(isDown);

    public void OnFocus(bool hasFocus)
    {
        if (!hasFocus) List.OnFocus(false);
    }
}
