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

    /// <summary>Moves the list from its place below the object.</summary>
    public Vector3 FrameOffset { get; set; }

    public string BackgroundSprite { get; set; } = "";
    public Color BackgroundColor { get; set; } = new(0.16f, 0.13f, 0.11f);
    public string HighlightSprite { get; set; } = "";
    public Color HighlightColor { get; set; } = new(0.42f, 0.32f, 0.22f);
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
        Paint(list, BackgroundSprite, BackgroundColor, items.Count * RowHeight);
        for (var i = 0; i < items.Count; i++) AddRow(list, i);
        UiCamera.Current.Alive()?.Focus(this);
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
        var area = row.Add<Widget>();
        (area.Width, area.Height, area.Depth) = (Width, RowHeight, 1);
        area.FitCollider();
        var light = Paint(new SceneObject("Light", row) { Layer = to.Layer }, HighlightSprite, HighlightColor, RowHeight);
        light.Depth = 2;
        light.Object.Active = false;
        var text = new SceneObject("Label", row) { Layer = to.Layer }.Add<Label>();
        text.Depth = 3;
        text.FontSize = FontSize;
        text.Color = TextColor;
        text.Text = items[index];
        var choice = row.Add<PopupRow>();
        (choice.List, choice.Light) = (this, light.Object);
    }

    /// <summary>A sliced picture, or a plain area where none is named.</summary>
    Widget Paint(SceneObject on, string sprite, Color color, int height)
    {
        Widget widget = sprite == "" ? on.Add<Plain>() : on.Add<Sprite>();
        if (widget is Sprite picture) (picture.SpriteName, picture.Mode) = (sprite, SpriteMode.Sliced);
        (widget.Width, widget.Height, widget.Color) = (Width, height, color);
        return widget;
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
    public SceneObject Light = null!;

    public void OnClick() => List.Choose(Name);
    public void OnHover(bool isOver) => Light.Active = isOver;
    public void OnPress(bool isDown) => OnHover(isDown);

    public void OnFocus(bool hasFocus)
    {
        if (!hasFocus) List.OnFocus(false);
    }
}
