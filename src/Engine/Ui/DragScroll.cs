using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Lets drags on its object scroll a list. While it is off, they don't.</summary>
public sealed class DragScroll : Component, IPressTarget, IDragTarget, IWheelTarget
{
    ScrollView? target;

    /// <summary>The nearest scroll view above, unless another is given.</summary>
    public ScrollView? Target { get => target.Alive() ?? Object.GetAbove<ScrollView>(); set => target = value; }

    public void OnPress(bool isDown) => Target?.Press(isDown);
    public void OnDrag(Vector2 delta) => Target?.Drag(delta);
    public void OnWheel(float notches) => Target?.Scroll(notches);

    protected override void OnCloned(CloneMap map) => target = map.Of(target);
}

/// <summary>Turns an object, such as a shown model, as its own object is dragged sideways.</summary>
public sealed class DragToSpin : Component, IDragTarget
{
    public Transform? Target { get; set; }

    /// <summary>Degrees for an interface unit.</summary>
    public float Speed { get; set; } = 0.5f;

    public void OnDrag(Vector2 delta) => (Target.Alive() ?? Transform).Rotate(new Vector3(0, -delta.X * Speed, 0));

    protected override void OnCloned(CloneMap map) => Target = map.Of(Target?.Object)?.Transform;
}
