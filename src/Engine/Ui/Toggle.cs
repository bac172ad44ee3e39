namespace Bannerhall.Engine;

/// <summary>On or off; a tap changes it. Of the toggles of one group on a screen at most one is on.</summary>
public sealed class Toggle : Component, IClickTarget
{
    static readonly PerGame<List<Toggle>> shown = new(static () => []);

    bool value;

    /// <summary>Visible while the toggle is on.</summary>
    public UiRect? Mark { get; set; }

    /// <summary>0 for none.</summary>
    public int Group { get; set; }

    /// <summary>Whether a tap may switch off the one of a group that is on.</summary>
    public bool CanBeNone { get; set; }

    public HandlerList<Toggle> Changed { get; private set; } = new();

    public bool Value { get => value; set => Set(value, isTold: true); }

    /// <summary>Sets the value without telling anybody.</summary>
    public void SetQuietly(bool on) => Set(on, isTold: false);

    public void OnClick()
    {
        if (Group != 0 && value && !CanBeNone) return;
        Value = !value;
    }

    protected override void OnEnable()
    {
        shown.Value.Add(this);
        ShowMark();
    }

    protected override void OnDisable() => shown.Value.Remove(this);

    protected override void OnCloned(CloneMap map)
    {
        Mark = map.Of(Mark);
        Changed = new();
    }

    void Set(bool on, bool isTold)
    {
        if (value == on) return;
        value = on;
        ShowMark();
        if (on && Group != 0 && !Object.IsTemplate) SwitchOthersOff(isTold);      // templates are made on worker threads, and on no screen
        if (isTold) Changed.Invoke(this);
    }

    void SwitchOthersOff(bool isTold)
    {
        var screen = Screen(this);
        var all = shown.Value;
        for (var i = all.Count - 1; i >= 0; i--)
        {
            if (i >= all.Count) continue;      // a handler hid some
            var other = all[i];
            if (!ReferenceEquals(other, this) && other.Group == Group && other.value && ReferenceEquals(Screen(other), screen)) other.Set(false, isTold);
        }
    }

    void ShowMark()
    {
        if (Mark.Alive() is { } mark) mark.Alpha = value ? 1 : 0;
    }

    /// <summary>The outermost panel: groups of different screens have nothing to do with each other.</summary>
    static SceneObject? Screen(Toggle toggle)
    {
        SceneObject? screen = null;
        for (var o = toggle.Object; o is not null && o.Get<UiCamera>() is null && o.Get<UiRoot>() is null; o = o.Parent)
            if (o.Get<Panel>() is not null) screen = o;
        return screen;
    }
}
