namespace Bannerhall.Game;

// Places on the screen, lists and their rows.
partial class JSUtil
{
    /// <summary>The place in the world that lies under a place of the interface, at a distance from the main camera.</summary>
    public static Vector3 NguiToWorld(Vector3 _pos, float _z)
    {
        if (UiCamera.Current.Alive() is not { } ui || Camera.Main.Alive() is not { } main) return Vector3.Zero;
        return main.ScreenToWorld(ui.Lens.WorldToScreen(_pos) with { Z = _z });
    }

    /// <summary>The place of the interface that lies over a place in the world.</summary>
    public static Vector3 WorldToNgui(Vector3 _pos)
    {
        if (UiCamera.Current.Alive() is not { } ui || Camera.Main.Alive() is not { } main) return Vector3.Zero;
        return ui.Lens.ScreenToWorld(main.WorldToScreen(_pos) with { Z = 0 });
    }

    /// <summary>The screen's width in interface units.</summary>
    public static int GetFitWidth() => UiRoot.Current.Alive() is { } root ? (int)MathF.Ceiling(root.ActiveWidth) : 0;

    /// <summary>The screen's height in interface units.</summary>
    public static int GetFitHeight() => UiRoot.Current.Alive()?.ActiveHeight ?? 0;

    /// <summary>Keeps the widget's sides at those of another object, whatever the screen's size.</summary>
    /// <param name="type">Which part of the other object is meant: see <see cref="Anchors.To"/>.</param>
    public static void SetAnchor(UiRect? uiObj, int topAbsolute, int botAbsolute, int leftAbsolute, int rightAbsolute, SceneObject? go, int type)
    {
        if (uiObj.Alive() is not { } widget || go.Alive() is not { } target) return;
        widget.Anchors = Anchors.To(target, leftAbsolute, botAbsolute, rightAbsolute, topAbsolute, type);
        widget.UpdateAnchors();
    }

    /// <summary>Pins an object to a side of another one, or of the screen.</summary>
    public static void AddUIAnchorByPixel(SceneObject go, ScreenSide side, Vector2 pixelOffset, SceneObject? container)
    {
        var anchor = go.GetOrAdd<SideAnchor>();
        (anchor.Container, anchor.Side, anchor.PixelOffset, anchor.RunOnlyOnce, anchor.Enabled) = (container, side, pixelOffset, true, true);
    }

    /// <summary>Lets a list be dragged only when its rows or columns don't fit; tells whether they don't.</summary>
    public static bool SettingScrollView(Grid grid, Panel panel, int count)
    {
        var overflows = grid.Arrangement == Arrangement.Horizontal
            ? grid.CellWidth * count > panel.ViewSize.X
            : grid.CellHeight * count > panel.ViewSize.Y;
        foreach (var drag in grid.Object.GetAllBelow<DragScroll>()) drag.Enabled = overflows;
        return overflows;
    }

    /// <inheritdoc cref="SettingScrollView(Grid, Panel, int)"/>
    public static void SettingScrollView(WrapContent grid, Panel panel, int count)
    {
        foreach (var drag in panel.Object.GetAllBelow<DragScroll>(includeInactive: true)) drag.Enabled = panel.ViewSize.Y < grid.cellHeight * count;
    }

    /// <summary>Fills a container with new rows "item_0", "item_1" and so on, in place of what is in it.</summary>
    public static List<SceneObject> InitItemPool(SceneObject? warp, SceneObject obj, int count)
    {
        const float OldOnesAreGone = 0.1f;
        List<SceneObject> rows = [];
        if (warp.Alive() is { } container)
        {
            container.RemoveAllChildren();
            for (var i = 0; i < count; i++)
            {
                var row = obj.Instantiate(container);
                row.Active = true;
                row.Name = "item_" + i;
                rows.Add(row);
            }
        }
        BehaviourUtil.DelayCall(OldOnesAreGone, static container => container.Alive()?.Get<Grid>()?.Reposition(), warp);
        return rows;
    }

    /// <summary>How far two labels beside each other must move to stand in the middle together.</summary>
    /// <param name="leftX">Not used, like the next.</param>
    /// <param name="rightX">Not used.</param>
    public static float SetLabelSuitCenterPos(SceneObject obj, float leftX = 0, float rightX = 0)
    {
        var labels = obj.GetAllBelow<Label>();
        return (labels[0].Width + labels[1].Width) / 2 - labels[0].Width;
    }

    /// <summary>The names from an object up to, not including, its root: "row/list/screen/".</summary>
    public static string GetParentName(Transform m, string str)
    {
        for (var at = m; at.Parent is { } above; at = above) str += at.Name + "/";
        return str;
    }

    /// <summary>The parts of a path in reverse order, each followed by "/".</summary>
    public static string GetParentSort(string str) => string.Concat(str.Split('/').Reverse().Select(static p => p + "/"));
}
