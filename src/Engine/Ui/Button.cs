namespace Bannerhall.Engine;

public enum ButtonState { Normal, Hover, Pressed, Disabled }

/// <summary>Colours a widget by what the pointer does to its object.</summary>
public sealed class Button : Component, IPressTarget, IHoverTarget
{
    const float PressedShade = 0.78f;

    Color normal = Color.White;
    Widget? target;
    bool isOver, isDown;

    /// <summary>What is coloured; the object's own widget unless another is given.</summary>
    public Widget? Target { get => target.Alive() ?? Object.Get<Widget>(); set => target = value; }

    /// <summary>The colour at rest. With red 0 the button is grey.</summary>
    public Color Normal
    {
        get => normal;
        set
        {
            normal = value;
            Show();
        }
    }

    public Color DisabledColor { get; set; } = new(0, 1, 1);

    public ButtonState State { get; private set; }

    /// <summary>Takes on a state's look at once.</summary>
    public void SetState(ButtonState state)
    {
        State = state;
        Show();
    }

    public void OnPress(bool down)
    {
        isDown = down;
        Follow();
    }

    public void OnHover(bool over)
    {
        isOver = over;
        Follow();
    }

    protected override void OnEnable()
    {
        if (State == ButtonState.Disabled) SetState(ButtonState.Normal);
    }

    protected override void OnDisable()
    {
        isOver = isDown = false;
        SetState(Enabled ? ButtonState.Normal : ButtonState.Disabled);
    }

    protected override void OnCloned(CloneMap map)
    {
        target = map.Of(target);
        isOver = isDown = false;
    }

    void Follow()
    {
        if (State != ButtonState.Disabled) SetState(isDown ? ButtonState.Pressed : isOver ? ButtonState.Hover : ButtonState.Normal);
    }

    void Show()
    {
        if (Target is not { } widget) return;
        var alpha = widget.Alpha;      // fading belongs to others
        var color = State switch
        {
            ButtonState.Disabled => DisabledColor,
            ButtonState.Pressed => normal * PressedShade,
            _ => normal,
        };
        widget.Color = color.WithAlpha(alpha);
    }
}
