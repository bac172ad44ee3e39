namespace Bannerhall.Engine;

/// <summary>
/// Shows the renderers on and below its object inside the interface: right above one widget and below the next.
/// The interface's camera leaves them out; they are drawn with the draw list.
/// </summary>
public class EffectHost : Component
{
    Widget? host;

    /// <summary>The widget it sits on; when none is given, the one on this object or the nearest above.</summary>
    public Widget? Host
    {
        get => host;
        set
        {
            host = value;
            UiRoot.OrderChanged();
        }
    }

    protected override void OnEnable() => UiRoot.OrderChanged();
    protected override void OnDisable() => UiRoot.OrderChanged();
    protected override void OnParentChanged() => UiRoot.OrderChanged();
    protected override void OnCloned(CloneMap map) => host = map.Of(host);
}
