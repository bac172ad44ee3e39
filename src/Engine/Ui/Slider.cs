using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>A value from 0 to 1, shown by a bar and moved with the finger. Lists use it as their scroll bar.</summary>
public sealed class Slider : Component, IPressTarget, IDragTarget
{
    float value, barSize;

    /// <summary>Shows the value: a filled sprite by its amount, any other by its length.</summary>
    public Widget? Bar { get; set; }

    /// <summary>Stands at the value's place.</summary>
    public Transform? Thumb { get; set; }

    public bool IsVertical { get; set; }

    /// <summary>Values it can stop at; 0 or 1 for any.</summary>
    public int Steps { get; set; }

    /// <summary>Length of a scroll bar's handle as a share of the whole; 0 for a plain slider.</summary>
    public float BarSize
    {
        get => barSize;
        set
        {
            barSize = Maths.Clamp01(value);
            Redraw();
        }
    }

    public HandlerList<Slider> Changed { get; private set; } = new();

    public float Value
    {
        get => value;
        set
        {
            value = float.IsNaN(value) ? 0 : Maths.Clamp01(value);
            if (Steps > 1) value = MathF.Round(value * (Steps - 1)) / (Steps - 1);
            if (this.value == value) return;
            this.value = value;
            Redraw();
            Changed.Invoke(this);
        }
    }

    public void OnPress(bool isDown)
    {
        if (isDown) FollowPointer();
    }

    public void OnDrag(Vector2 delta) => FollowPointer();

    /// <summary>Shows where a list stands, without moving the list.</summary>
    internal void Show(float at, float size)
    {
        if (value == at && barSize == size) return;
        (value, barSize) = (at, size);
        if (Bar.Alive() is { } handle) handle.Enabled = size < 1;      // a list that shows whole needs none
        Redraw();
    }

    protected override void OnEnable() => Redraw();

    protected override void OnCloned(CloneMap map)
    {
        Bar = map.Of(Bar);
        Thumb = map.Of(Thumb?.Object)?.Transform;
        Changed = new();
    }

    void FollowPointer()
    {
        if (UiRoot.Current.Alive() is not { } root || Extent is not { } extent) return;
        if (!Matrix3x2.Invert(DrawOrder.Flat(Transform.World) * root.Camera.WorldToPixels, out var back)) return;
        var at = Vector2.Transform(Object.Game.Input.Pointer, back);
        var share = IsVertical ? (extent.Y + extent.Height - at.Y) / extent.Height : (at.X - extent.X) / extent.Width;
        // A handle is held by its middle.
        Value = barSize > 0 && barSize < 1 ? (share - barSize / 2) / (1 - barSize) : share;
    }

    /// <summary>The way along which the value runs, in the slider's own space.</summary>
    Rect? Extent
    {
        get
        {
            if (Get<Widget>() is { } own) return own.LocalRect;
            return Get<BoxCollider>() is { } box ? new Rect(box.Center.X - box.Size.X / 2, box.Center.Y - box.Size.Y / 2, box.Size.X, box.Size.Y) : null;
        }
    }

    void Redraw()
    {
        var extent = Extent;
        if (Bar.Alive() is { } bar)
        {
            if (bar is Sprite { Mode: SpriteMode.Filled } filled) filled.FillAmount = value;
            else if (extent is { } whole && !ReferenceEquals(bar.Object, Object)) Stretch(bar, whole);
        }
        if (Thumb.Alive() is not { } thumb || extent is not { } way) return;
        var at = thumb.LocalPosition;
        thumb.LocalPosition = IsVertical ? at with { Y = way.Y + way.Height * (1 - value) } : at with { X = way.X + way.Width * value };
    }

    void Stretch(Widget bar, Rect whole)
    {
        var (start, length) = barSize > 0 ? (value * (1 - barSize), barSize) : (0, value);
        bar.TakePlace(IsVertical
            ? new Rect(whole.X, whole.Y + whole.Height * (1 - start - length), whole.Width, whole.Height * length)
            : new Rect(whole.X + whole.Width * start, whole.Y, whole.Width * length, whole.Height));
    }
}
