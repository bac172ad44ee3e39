using System.Numerics;

namespace Bannerhall.Engine;

public enum ScreenSide { BottomLeft, Left, TopLeft, Top, TopRight, Right, BottomRight, Bottom, Center }

/// <summary>Keeps an object at a side of the screen, or of another widget, plus an offset.</summary>
public sealed class SideAnchor : Component
{
    bool isPlaced;
    SceneObject? container;
    ScreenSide side = ScreenSide.Center;
    Vector2 pixelOffset;

    /// <summary>Null is the whole screen.</summary>
    public SceneObject? Container { get => container; set => (container, isPlaced) = (value, false); }
    public ScreenSide Side { get => side; set => (side, isPlaced) = (value, false); }

    /// <summary>In interface units, y up.</summary>
    public Vector2 PixelOffset { get => pixelOffset; set => (pixelOffset, isPlaced) = (value, false); }

    /// <summary>Places the object when something about the anchor or the window's size changes, and leaves it alone otherwise.</summary>
    public bool RunOnlyOnce { get; set; } = true;

    public void Place()
    {
        isPlaced = true;
        if (UiRoot.Current.Alive() is not { } root) return;
        var extent = Anchors.Extent(container.Alive() ?? root.Object, Transform.Parent);
        var share = side switch
        {
            ScreenSide.BottomLeft => new Vector2(0, 0),
            ScreenSide.Left => new Vector2(0, 0.5f),
            ScreenSide.TopLeft => new Vector2(0, 1),
            ScreenSide.Top => new Vector2(0.5f, 1),
            ScreenSide.TopRight => new Vector2(1, 1),
            ScreenSide.Right => new Vector2(1, 0.5f),
            ScreenSide.BottomRight => new Vector2(1, 0),
            ScreenSide.Bottom => new Vector2(0.5f, 0),
            _ => new Vector2(0.5f, 0.5f),
        };
        var at = new Vector2(extent.X, extent.Y) + share * new Vector2(extent.Width, extent.Height) + pixelOffset;
        Transform.LocalPosition = new Vector3(at, Transform.LocalPosition.Z);
    }

    protected override void OnEnable()
    {
        isPlaced = false;
        if (UiRoot.Current.Alive() is { } root) root.Resized += Place;
    }

    protected override void OnDisable()
    {
        if (UiRoot.Current.Alive() is { } root) root.Resized -= Place;
    }

    protected override void LateUpdate()
    {
        if (!isPlaced || !RunOnlyOnce) Place();
    }

    protected override void OnCloned(CloneMap map) => container = map.Of(container);
}
