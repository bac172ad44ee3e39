using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Finds what a finger touches: the topmost active object with an enabled collider, in the order of drawing.</summary>
ref struct HitTest
{
    readonly Matrix3x2 toPixels;
    readonly Vector2 pixel;
    SceneObject? found;
    long foundKey;
    int treeOrder;

    HitTest(UiRoot root, Vector2 pixel)
    {
        toPixels = root.Camera.WorldToPixels;
        this.pixel = pixel;
        foundKey = long.MinValue;
    }

    /// <param name="pixel">From the upper left corner of the window, y down.</param>
    public static SceneObject? At(UiRoot root, Vector2 pixel)
    {
        if (root.Object.Get<Panel>() is not { IsActiveAndEnabled: true } ground) return null;
        root.Order.Update(root);
        var test = new HitTest(root, pixel);
        test.Search(root.Object, ground, 0);
        return test.found;
    }

    public static bool IsInside(Rect rect, Transform of, in Matrix3x2 toPixels, Vector2 pixel)
    {
        // Only the flat part counts: a widget whose z scale is 0 is touched like any other.
        if (!Matrix3x2.Invert(DrawOrder.Flat(of.World) * toPixels, out var back)) return false;
        var at = Vector2.Transform(pixel, back);
        return at.X >= rect.X && at.X <= rect.X + rect.Width && at.Y >= rect.Y && at.Y <= rect.Y + rect.Height;
    }

    static bool Contains(BoxCollider box, in Matrix3x2 toPixels, Vector2 pixel)
    {
        var corner = new Vector2(box.Center.X - box.Size.X / 2, box.Center.Y - box.Size.Y / 2);
        return IsInside(new Rect(corner.X, corner.Y, box.Size.X, box.Size.Y), box.Transform, toPixels, pixel);
    }

    void Search(SceneObject o, Panel panel, int depth)
    {
        var components = o.Components;
        BoxCollider? box = null;
        Widget? widget = null;
        for (var i = 0; i < components.Count; i++)
        {
            switch (components[i])
            {
                case Panel { IsActiveAndEnabled: true, Alpha: 0 }: return;      // nobody sees what he would touch
                case Panel { IsActiveAndEnabled: true } own:
                    // Nothing outside a clip rectangle can be touched, whatever lies below it.
                    if (own.Clips && !IsInside(own.LocalRect, own.Transform, toPixels, pixel)) return;
                    panel = own;
                    depth = 0;
                    break;
                case Widget { IsActiveAndEnabled: true } shown: widget ??= shown; break;
                case BoxCollider { Enabled: true } on: box ??= on; break;
            }
        }
        if (widget is not null) depth = widget.Depth;
        treeOrder++;
        if (box is not null && Contains(box, toPixels, pixel))
        {
            var own = widget is null ? LowestBelow(o) ?? depth : depth;
            var key = DrawOrder.Key(panel, own, treeOrder);
            if (key > foundKey) (found, foundKey) = (o, key);
        }
        var children = o.Transform.Children;
        for (var i = 0; i < children.Count; i++)
            if (children[i].Object.ActiveInHierarchy) Search(children[i].Object, panel, depth);
    }

    /// <summary>A touch area without a widget of its own lies just under what it holds.</summary>
    static int? LowestBelow(SceneObject o)
    {
        int? lowest = null;
        var children = o.Transform.Children;
        for (var i = 0; i < children.Count; i++)
        {
            var child = children[i].Object;
            if (!child.ActiveInHierarchy || child.Get<Panel>() is not null) continue;
            var depth = child.Get<Widget>()?.Depth ?? LowestBelow(child);
            if (depth < lowest || lowest is null) lowest = depth;
        }
        return lowest;
    }
}
