using System.Numerics;

namespace Bannerhall.Engine;

sealed partial class TemplateBuilder
{
    /// <summary>What <see cref="AddPart"/> and <see cref="NodeKinds"/> make themselves, for who misspells it.</summary>
    static readonly string[] ownParts =
        ["button", "toggle", "slider", "input", "popup", "effect", "grid", "panel", "collider", "label", "sprite", "texture", "widget"];

    /// <summary>Panels of a screen lie this much above its root, in the order they are written.</summary>
    int panels;

    void AddBehaviour(UiNode node, SceneObject o)
    {
        var name = node.Name;
        if (!ReferenceEquals(o, root) && NodeKinds.IsPanel(node)) AddPanel(o, node);
        if (node.Has("scroll"))
            o.Add<ScrollView>().Movement = node.Get("scroll") switch
            {
                "across" => ScrollMovement.Horizontal,
                "both" => ScrollMovement.Both,
                _ => ScrollMovement.Vertical
            };
        if (NodeKinds.IsList(node)) AddWrap(node, o);
        else if (NodeKinds.IsGrid(node)) AddGrid(node, o);

        if (!ReferenceEquals(o, root) && NodeKinds.PartOf(name) is { } usual) AddPart(node, o, usual, null);      // the root is called after its file
        foreach (var part in node.Parts) AddPart(node, o, part.Key, part);
        if (node.Has("tap")) AddTouch(node, o);
        if (!node.Has("drag")) return;
        if (o.Get<BoxCollider>() == null) AddCollider(node, o);
        o.Add<DragScroll>();
    }

    void AddPart(UiNode node, SceneObject o, string name, UiWord? word)
    {
        switch (name)
        {
            case "button":
                AddTouch(node, o);
                o.GetOrAdd<Button>();
                return;
            case "toggle":
                AddTouch(node, o);
                var toggle = o.GetOrAdd<Toggle>();
                toggle.Group = (int)node.Number("group");
                toggle.SetQuietly(node.Number("value") > 0);
                return;
            case "slider":      // which only shows a value, unless it has the word tap, too
                o.GetOrAdd<Slider>().IsVertical = node.Has("upright");
                return;
            case "input":
                AddTouch(node, o);
                var input = o.GetOrAdd<TextInput>();
                input.Prompt = node.Get("prompt", "");
                input.MaxLength = (int)node.Number("most");
                return;
            case "popup":
                AddTouch(node, o);
                var popup = o.GetOrAdd<PopupList>();
                (popup.BackgroundSprite, popup.HighlightSprite) = (node.Get("list", ""), node.Get("light", ""));
                return;
            case "effect":
                o.Add<EffectHost>();
                return;
            case "grid":
                AddGrid(node, o);
                return;
            case "panel":
                if (o.Get<Panel>() is null) AddPanel(o, node);      // its name, or that it clips, may have made it one
                return;
            case "collider":
                AddCollider(node, o);
                return;
        }
        if (NodeKinds.IsKind(name)) return;
        if (name.StartsWith("tween.", StringComparison.Ordinal)) TweenWords.Add(node, o, word!);
        else if (templates.Parts.TryGetValue(name, out var add)) add(o);
        else if (ComponentsByName.Make(name) is { } component) o.Add(component);
        else throw node.Fault("+" + name, $"no component is called \"{name}\"; did you mean \"{Meant(name)}\"?");
    }

    static string Meant(string part) => ownParts.Concat(ComponentsByName.All).MinBy(known => Spelling.Distance(known, part))!;

    /// <summary>What needs the children: marks of toggles, the text of pop-up lists, bars and thumbs of sliders.</summary>
    void Connect(UiNode node, SceneObject o)
    {
        if (o.Get<Toggle>() is { } toggle) toggle.Mark = Marked(node, "mark")?.Get<UiRect>();
        if (o.Get<PopupList>() is { } popup) popup.Label = Marked(node, "mark")?.Get<Label>();
        if (o.Get<Slider>() is not { } slider) return;
        slider.Bar = Marked(node, "mark")?.Get<Widget>();
        slider.Thumb = Marked(node, "thumb")?.Transform;
        slider.Value = node.Number("value");
    }

    void ConnectBar(UiNode node, SceneObject o, string name)
    {
        if (o.Get<ScrollView>() is not { } list) throw node.Fault("bar", "bar= belongs to a panel with the word scroll.");
        if (root.FindDeep(name)?.Get<Slider>() is not { } bar) throw node.Fault("bar", $"no slider or scroll bar is called \"{name}\".");
        if (bar.IsVertical) list.VerticalBar = bar;
        else list.HorizontalBar = bar;
    }

    SceneObject? Marked(UiNode node, string mark)
    {
        foreach (var child in node.Children)
        {
            if (child.Has(mark)) return made[child];
            if (Marked(child, mark) is { } below) return below;
        }
        return null;
    }

    void AddGrid(UiNode node, SceneObject o)
    {
        var grid = o.Add<Grid>();
        var step = UiLayout.StepOf(node, tree);
        (grid.CellWidth, grid.CellHeight) = (step.X, step.Y);
        grid.MaxPerLine = node.Get("layout") == "col" ? 1 : (int)node.Number("cols");
        grid.Pivot = UiLayout.IsCentered(node) ? Pivot.Center : Pivot.TopLeft;
    }

    void AddWrap(UiNode node, SceneObject o)
    {
        var list = o.Add<WrapContent>();
        var step = UiLayout.StepOf(node, tree);
        (list.cellWidth, list.cellHeight) = ((int)step.X, (int)step.Y);
        list.LieShu = Math.Max(1, node.Number("cols", 1));
        list.cullContent = false;      // the panel clips; hiding rows would also hide those of a short list
        if (templates.ShowsSamples) ShowRows(node, o, step);
    }

    void AddPanel(SceneObject o, UiNode node)
    {
        var panel = o.Add<Panel>();
        panel.Depth = Math.Min(panels++, DrawOrder.OwnDepths);
        if (!node.Has("clip")) return;
        panel.Clips = true;
        var middle = node.Box.Center - node.Origin;
        panel.ClipCenter = new Vector2(middle.X, -middle.Y);
        panel.ClipSize = new Vector2(node.Box.Width, node.Box.Height);
        panel.ClipSoftness = node.Pair("soft") ?? Vector2.Zero;
    }

    static void AddTouch(UiNode node, SceneObject o)
    {
        AddCollider(node, o);
        var listener = Listener.Of(o);
        if (node.Get("sound") != null) listener.Sound = (int)node.Number("sound");
    }

    static void AddCollider(UiNode node, SceneObject o)
    {
        var box = o.GetOrAdd<BoxCollider>();
        var middle = node.Box.Center - node.Origin;
        var size = node.Pair("hit") ?? new Vector2(node.Box.Width, node.Box.Height);
        (box.Center, box.Size) = (new Vector3(middle.X, -middle.Y, 0), new Vector3(size, 1));
        if (node.Get("tap") == "off") box.Enabled = false;
        // What stretches with the screen is felt wherever it is seen.
        if (node.Get("anchor") != null && node.Get("hit") == null && o.Get<Widget>() is { } widget and not Label) widget.ResizesCollider = true;
    }

    /// <summary>
    /// Keeps a widget's distance to sides of the screen: anchor=left, anchor=right,top; anchor=wide and anchor=tall
    /// stretch it with the screen, anchor=fill does both. (anchor=cover is a component of its own.)
    /// </summary>
    Anchors AnchorsOf(UiNode node, string sides)
    {
        var screen = tree.Root.Box;
        var box = node.Box;
        AnchorSide Keep(float share, float at) => new(root, share, at);
        var anchors = new Anchors();
        foreach (var side in sides.Split(','))
        {
            if (side is "left" or "wide" or "fill") anchors.Left = Keep(0, box.Left - screen.Left);
            if (side is "left") anchors.Right = Keep(0, box.Right - screen.Left);
            if (side is "right" or "wide" or "fill") anchors.Right = Keep(1, box.Right - screen.Right);
            if (side is "right") anchors.Left = Keep(1, box.Left - screen.Right);
            if (side is "top" or "tall" or "fill") anchors.Top = Keep(1, screen.Top - box.Top);
            if (side is "top") anchors.Bottom = Keep(1, screen.Top - box.Bottom);
            if (side is "bottom" or "tall" or "fill") anchors.Bottom = Keep(0, screen.Bottom - box.Bottom);
            if (side is "bottom") anchors.Top = Keep(0, screen.Bottom - box.Top);
            if (side is not ("left" or "right" or "top" or "bottom" or "wide" or "tall" or "fill"))
                throw node.Fault("anchor", $"anchor= takes left, right, top, bottom, wide, tall, fill or cover, not \"{side}\".");
        }
        return anchors;
    }
}
