namespace Bannerhall.Game;

/// <summary>A button that repeats while it is held, faster and faster.</summary>
public sealed class ButtonClickState : Component, IPressTarget, IClickTarget, IHoverTarget
{
    public delegate void VoidDelegate(SceneObject button, bool isOn);

    /// <summary>Pictures of the two states; "" leaves the picture as it is.</summary>
    public string strNormal = "", strPress = "";

    /// <summary>Seconds between two repeats now, and at least. A later hold goes on where the last one came to.</summary>
    public float interval_max_time = 0.5f, interval_min_time = 0.1f;
    public float less_speed = 0.1f;

    /// <summary>Seconds held so far.</summary>
    public float UsingSumTime { get; private set; }

    public VoidDelegate? onClick;

    float sinceRepeat, shrinking;
    bool isHeld, isListening = true;

    public bool value
    {
        get => isHeld;
        set
        {
            isHeld = value;
            if (!value) (UsingSumTime, sinceRepeat, shrinking) = (0, 0, 0);
            var picture = value ? strPress : strNormal;
            if (picture != "" && Get<Sprite>() is { } sprite) sprite.SpriteName = picture;
        }
    }

    public void SetFunctionState(object isOn) => isListening = (bool)isOn;

    public void OnPress(bool isDown)
    {
        if (isListening) value = isDown;
    }

    public void OnClick()
    {
        if (isListening) onClick?.Invoke(Object, true);
    }

    public void OnHover(bool isOver)
    {
        if (isOver || !isListening) return;
        value = false;
        onClick?.Invoke(Object, false);
    }

    protected override void Update()
    {
        if (!isHeld || onClick == null) return;
        var delta = Object.Game.Clock.Delta;
        UsingSumTime += delta;
        sinceRepeat += delta;
        if (sinceRepeat < interval_max_time) return;
        if (interval_max_time > interval_min_time)
        {
            shrinking += delta;
            interval_max_time -= shrinking * less_speed;
        }
        else interval_max_time = interval_min_time;
        sinceRepeat = 0;
        onClick(Object, true);
    }

    protected override void OnDestroyed() => onClick = null;
    protected override void OnCloned(CloneMap map) => onClick = null;
}
