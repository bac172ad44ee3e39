using System.Numerics;
using System.Runtime.InteropServices;

namespace Bannerhall.Engine;

/// <summary>Knows in which order panels and widgets are drawn, and makes the draw list. The order is made again only when something in it changed.</summary>
sealed class DrawOrder
{
    /// <summary>
    /// Screens use a few more depths than they reserve. Panels this close above their screen's own stay with it, so
    /// that they never mix with the next screen.
    /// </summary>
    public const int OwnDepths = 9;

    const int MostDepth = 1 << 23;
    const float LeastAlpha = 0.002f;

    readonly List<Panel> panels = [];
    readonly List<EffectHost> effects = [];
    Widget[] widgets = new Widget[256];
    (Component Shown, Panel Panel)[] shown = new (Component, Panel)[256];
    Panel[] owners = new Panel[256];
    long[] keys = new long[256];
    int widgetCount, shownCount, version = -1;

    public IReadOnlyList<Panel> Panels => panels;

    public void Update(UiRoot root)
    {
        if (version == UiRoot.OrderVersion) return;
        version = UiRoot.OrderVersion;
        panels.Clear();
        effects.Clear();
        widgetCount = 0;
        if (root.Object.Get<Panel>() is { IsActiveAndEnabled: true } ground) Collect(root.Object, null, ground, null);
        SortPanels();
        SortWidgets();
    }

    /// <summary>Follows edges that move, and tells lists that scrolled. Both may hide or show things.</summary>
    public void Settle(UiRoot root)
    {
        for (var i = 0; i < widgetCount; i++)
            if (widgets[i].Anchors != null) widgets[i].UpdateAnchors();
        for (var i = 0; i < panels.Count; i++)
        {
            var panel = panels[i];
            if (panel.Anchors != null) panel.UpdateAnchors();
            panel.NotifyIfMoved();
        }
        Update(root);
    }

    public void Draw(UiRoot root, DrawList list)
    {
        var game = root.Object.Game;
        list.Begin(game.ScreenWidth, game.ScreenHeight);
        var toPixels = root.Camera.WorldToPixels;
        var pressed = PressedLook.Now(root);
        foreach (var panel in panels) panel.ClipIndex = -1;

        Panel? last = null;
        var area = default(ClipArea);
        for (var i = 0; i < shownCount; i++)
        {
            var (what, panel) = shown[i];
            if (!ReferenceEquals(panel, last))
            {
                FindClip(panel, list, toPixels);
                (last, area) = (panel, panel.ClipInPixels);
            }
            var widget = what as Widget;
            var alpha = widget is not null ? widget.FinalAlpha : 1;
            if (alpha < LeastAlpha || area.Pixels.Width <= 0 || area.Pixels.Height <= 0) continue;

            var place = new Place(Flat(what.Transform.World) * toPixels, alpha, panel.ClipIndex);
            if (pressed.Covers(what.Transform)) place = place with { ToPixels = place.ToPixels * pressed.Shrinking };
            if (widget is null) list.Add(place, (EffectHost)what);
            else if (IsSeen(widget.LocalRect, place.ToPixels, area.Pixels)) widget.Draw(list, place);
        }
    }

    /// <summary>What a matrix does to points of a flat thing, seen from the front.</summary>
    public static Matrix3x2 Flat(in Matrix4x4 world) => new(world.M11, world.M12, world.M21, world.M22, world.M41, world.M42);

    static bool IsSeen(Rect rect, in Matrix3x2 toPixels, Rect view)
    {
        const float spare = 8;      // outlines and shadows reach out a little
        var middle = Vector2.Transform(rect.Center, toPixels);
        var reachX = (MathF.Abs(toPixels.M11) * rect.Width + MathF.Abs(toPixels.M21) * rect.Height) / 2 + spare;
        var reachY = (MathF.Abs(toPixels.M12) * rect.Width + MathF.Abs(toPixels.M22) * rect.Height) / 2 + spare;
        return middle.X + reachX > view.X && middle.X - reachX < view.Right && middle.Y + reachY > view.Y && middle.Y - reachY < view.Bottom;
    }

    static void FindClip(Panel panel, DrawList list, in Matrix3x2 toPixels)
    {
        if (panel.ClipIndex >= 0) return;
        (panel.ClipIndex, panel.ClipInPixels) = (0, list.Clips[0]);
        if (panel.Parent is { } above)
        {
            FindClip(above, list, toPixels);
            (panel.ClipIndex, panel.ClipInPixels) = (above.ClipIndex, above.ClipInPixels);
        }
        if (!panel.Clips) return;

        var matrix = Flat(panel.Transform.World) * toPixels;
        var rect = panel.LocalRect;
        var a = Vector2.Transform(new Vector2(rect.X, rect.Y), matrix);
        var b = Vector2.Transform(new Vector2(rect.X + rect.Width, rect.Y + rect.Height), matrix);
        var outer = panel.ClipInPixels.Pixels;
        var low = Vector2.Max(Vector2.Min(a, b), new Vector2(outer.X, outer.Y));
        var high = Vector2.Min(Vector2.Max(a, b), new Vector2(outer.Right, outer.Bottom));
        var scale = new Vector2(new Vector2(matrix.M11, matrix.M12).Length(), new Vector2(matrix.M21, matrix.M22).Length());
        var softness = Vector4.Max(new Vector4(panel.ClipSoftness, panel.ClipSoftness.X, panel.ClipSoftness.Y), panel.Fades);
        panel.ClipInPixels = new ClipArea(new Rect(low.X, low.Y, MathF.Max(0, high.X - low.X), MathF.Max(0, high.Y - low.Y)),
            softness * new Vector4(scale, scale.X, scale.Y));
        panel.ClipIndex = list.Add(panel.ClipInPixels);
    }

    void Collect(SceneObject o, Panel? outer, Panel panel, UiRect? above)
    {
        var components = o.Components;
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (component is Panel own && own.IsActiveAndEnabled)
            {
                own.Parent = outer;
                // The ground panel and the camera belong to no screen.
                own.Screen = outer is null || outer.Parent is null ? own : outer.Screen;
                own.Above = above;
                own.TreeOrder = panels.Count;
                panels.Add(own);
                outer = panel = own;
                above = own;
            }
            else if (component is Widget widget && widget.IsActiveAndEnabled)
            {
                if (widgetCount == widgets.Length)
                {
                    Array.Resize(ref widgets, widgetCount * 2);
                    Array.Resize(ref owners, widgetCount * 2);
                }
                widget.Above = above;
                widgets[widgetCount] = widget;
                owners[widgetCount++] = panel;
                above = widget;
            }
            else if (component is EffectHost effect && effect.IsActiveAndEnabled) effects.Add(effect);
        }
        var children = o.Transform.Children;
        for (var i = 0; i < children.Count; i++)
        {
            var child = children[i].Object;
            if (child.ActiveInHierarchy) Collect(child, outer, panel, above);
        }
    }

    void SortPanels()
    {
        CollectionsMarshal.AsSpan(panels).Sort(static (a, b) =>
        {
            var order = a.SortingOrder.CompareTo(b.SortingOrder);
            if (order == 0) order = Group(a).CompareTo(Group(b));
            if (order == 0) order = a.Screen.OpenedAt.CompareTo(b.Screen.OpenedAt);
            if (order == 0) order = a.Depth.CompareTo(b.Depth);
            return order != 0 ? order : a.TreeOrder.CompareTo(b.TreeOrder);
        });
        for (var i = 0; i < panels.Count; i++) panels[i].Rank = i;

        static int Group(Panel panel)
        {
            var screen = panel.Screen;
            return panel.SortingOrder == screen.SortingOrder && panel.Depth >= screen.Depth && panel.Depth <= screen.Depth + OwnDepths
                ? screen.Depth
                : panel.Depth;
        }
    }

    void SortWidgets()
    {
        shownCount = widgetCount + effects.Count;
        if (shownCount > shown.Length)
        {
            Array.Resize(ref shown, shownCount * 2);
            Array.Resize(ref keys, shownCount * 2);
        }
        for (var i = 0; i < widgetCount; i++)
        {
            // Panel, then depth, then place in the tree; the last bit puts effects right above their widget.
            var widget = widgets[i];
            widget.OrderKey = Key(owners[i], widget.Depth, i);
            keys[i] = widget.OrderKey;
            shown[i] = (widget, owners[i]);
        }
        var count = widgetCount;
        foreach (var effect in effects)
        {
            var host = effect.Host.Alive() ?? effect.Object.GetAbove<Widget>();
            if (host is null || Array.IndexOf(widgets, host, 0, widgetCount) is not (>= 0 and var at)) continue;
            keys[count] = host.OrderKey | 1;
            shown[count++] = (effect, owners[at]);
        }
        Array.Clear(shown, count, shown.Length - count);
        Array.Clear(widgets, widgetCount, widgets.Length - widgetCount);
        shownCount = count;
        Array.Sort(keys, shown, 0, count);
    }

    internal static long Key(Panel panel, int depth, int treeOrder) =>
        (long)panel.Rank << 46 | (long)(Math.Clamp(depth, -MostDepth, MostDepth - 1) + MostDepth) << 22 | (long)treeOrder << 1;
}
