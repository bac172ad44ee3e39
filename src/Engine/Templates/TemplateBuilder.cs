/*
 * Makes one scene object for each node below the root of a laid-out tree, with the widget its kind
 * asks for. Build creates the root and Fill goes down from there: look, behaviour, children, then
 * Connect. The tree must have been through UiLayout, because positions and sizes come from each
 * node's Origin and Box. The depth counter runs through the whole descent, so file order decides
 * the drawing order. Bars are connected last, when every node has its object.
 */
using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Turns the nodes of a laid-out tree into scene objects with their components.</summary>
sealed partial class TemplateBuilder(UiTemplates templates, UiTree tree)
{
    public const float FontSize = 30;

    /// <summary>Room in the drawing order for the widgets of an icon, so that marks behind it in the file lie above it.</summary>
    const int IconDepths = 40;

    /// <summary>
    /// Compares nodes by reference, so two nodes with the same words remain two entries.
    /// </summary>
    readonly Dictionary<UiNode, SceneObject> made = new(ReferenceEqualityComparer.Instance);
    SceneObject root = null!;
    /// <summary>
    /// The last depth handed out; AddLook counts it up before use, and nodes with depth= leave it
    /// alone.
    /// </summary>
    int depth;

    public SceneObject Build()
    {
        root = SceneObject.NewTemplate(tree.Root.Name);
        root.Layer = "UI";
        if (tree.IsScreen || tree.Root.Has("clip")) AddPanel(root, tree.Root);
        Fill(tree.Root, root);
        // Waits until Fill is through, so that "made" is complete and a bar's node may stand
        // anywhere in the file.
        foreach (var (node, o) in made)
            if (node.Get("bar") is { } bar) ConnectBar(node, o, bar);
        return root;
    }

    void Fill(UiNode node, SceneObject o)
    {
        made.Add(node, o);
        AddLook(node, o);
        AddBehaviour(node, o);
        foreach (var child in node.Children)
        {
            var below = new SceneObject(child.Name, o) { Layer = o.Layer };
            // Layout counts y downwards and the scene upwards, hence the minus. A parent's origin
            // at 100,50 and a child's at 130.26,80 give the local position 30.3,-30.
            var at = child.Origin - node.Origin;
            below.Transform.LocalPosition = new Vector3(MathF.Round(at.X, 1), MathF.Round(-at.Y, 1), 0);
            if (child.Get("turn") != null) below.Transform.LocalEuler = new Vector3(0, 0, child.Number("turn"));
            if (child.Get("scale") != null) below.Transform.LocalScale = new Vector3(child.Number("scale"));
            Fill(child, below);
            // Hidden only after its own children are built; shown= with a value doesn't hide.
            if (child.Get("shown") == "") below.Active = false;
        }
        Connect(node, o);
    }

    void AddLook(UiNode node, SceneObject o)
    {
        if (templates.ShowsSamples) ShowOther(node, o);
        Widget? widget = NodeKinds.Of(node) switch
        {
            NodeKind.Label => MakeLabel(node, o),
            NodeKind.Sprite => MakeSprite(node, o),
            NodeKind.Texture => MakeTexture(node, o),
            NodeKind.ModelTexture => templates.AddModelTexture(o),
            NodeKind.Place => o.Add<Widget>(),
            NodeKind.Plain => o.Add<Plain>(),
            _ => null,
        };
        // Kinds without a widget end here, so depth, icon, color, alpha and anchor have no effect
        // on them.
        if (widget is null) return;
        if (widget is not Label)
        {
            widget.Pivot = PivotOf(node);
            (widget.Width, widget.Height) = ((int)MathF.Round(node.Box.Width), (int)MathF.Round(node.Box.Height));
        }
        widget.Depth = node.Get("depth") != null ? (int)node.Number("depth") : ++depth;
        // Goes one below the parent's widget, which has its depth already because parents are
        // filled before children. The counter has moved on all the same.
        if (node.Has("under") && o.Parent?.Get<Widget>() is { } above) widget.Depth = above.Depth - 1;
        if (node.Get("icon") != null)
        {
            if (templates.ShowsSamples) ShowIcon(node, o);
            // Reserved with or without samples, so depths are equal in both cases. An icon's
            // widget at depth 5 leaves 6 to 45 to its content, and the next widget gets 46.
            depth += IconDepths;
        }
        if (widget is not Label) widget.Color = ColorOf(node, "color", Color.White);
        if (node.Get("alpha") != null) widget.Alpha = node.Number("alpha");
        if (node.Get("anchor") is not { } sides) return;
        if (sides == "cover") o.Add<CoverScreen>();
        else widget.Anchors = AnchorsOf(node, sides);
    }

    Label MakeLabel(UiNode node, SceneObject o)
    {
        var label = o.Add<Label>();
        label.Pivot = PivotOf(node);
        if (node.Get("font") is { } font) label.Font = Font.Find(font);
        label.FontSize = (int)node.Number("size", FontSize);
        label.Color = ColorOf(node, "color", Color.White);
        // A ground that the theme doesn't know is a fault in the template; without colors= the
        // label keeps its default.
        if (node.Get("colors") is { } colors)
            label.Colors = templates.Theme.ColorsOn(colors) ?? throw node.Fault("colors", $"the theme has no line \"colors.{colors}\".");
        label.Spacing = node.Number("spacing");
        label.LineSpacing = node.Number("lines");
        if (node.Get("gradient") is { } gradient)
        {
            var ends = gradient.Split('-');
            if (ends.Length != 2) throw node.Fault("gradient", "gradient= takes two colours, such as FFFFFF-E2BD83.");
            (label.UsesGradient, label.GradientTop, label.GradientBottom) = (true, ColorOf(node, "gradient", ends[0]), ColorOf(node, "gradient", ends[1]));
        }
        if (node.Get("outline") is { } outline)
        {
            var parts = outline.Split(',');
            label.OutlineColor = ColorOf(node, "outline", parts[0]);
            // outline=000000,3 gives a width of 3, and a colour alone gives 2.
            label.OutlineWidth = parts.Length > 1 ? float.Parse(parts[1], System.Globalization.CultureInfo.InvariantCulture) : 2;
        }
        if (node.Get("shadow") is { } shadow)
        {
            label.ShadowColor = ColorOf(node, "shadow", shadow);
            label.ShadowOffset = new Vector2(0, -3);
        }
        if (node.Get("align") is { } align)
            label.Alignment = align switch { "left" => TextAlignment.Left, "right" => TextAlignment.Right, _ => TextAlignment.Center };
        // wrap goes before w: a wrapped text keeps its width and grows downwards, one with only w=
        // shrinks to fit, and one with neither takes the room it needs.
        label.Overflow = node.Has("wrap") ? Overflow.ResizeHeight : node.Has("w") ? Overflow.Shrink : Overflow.ResizeFreely;
        (label.Width, label.Height) = ((int)node.Box.Width, (int)node.Box.Height);
        label.UsesMarkup = !node.Has("typed");
        label.Text = templates.Text(node);
        return label;
    }

    Picture MakeTexture(UiNode node, SceneObject o)
    {
        var picture = o.Add<Picture>();
        picture.MainTexture = Sprites.Current.Find(PictureOf(node))?.Texture;
        return picture;
    }

    /// <summary>
    /// A picture marked with ~ is only a sample: "~hero" gives "hero" when samples are shown and ""
    /// otherwise.
    /// </summary>
    string PictureOf(UiNode node) => node.Get("pic") switch
    {
        null => "",
        ['~', .. var sample] => templates.ShowsSamples ? sample : "",
        var name => name,
    };

    Sprite MakeSprite(UiNode node, SceneObject o)
    {
        var sprite = o.Add<Sprite>();
        (sprite.SpriteName, sprite.House) = (PictureOf(node), tree.House);
        sprite.Mode = node.Get("mode") switch { "slice" => SpriteMode.Sliced, "tile" => SpriteMode.Tiled, _ => SpriteMode.Simple };
        if (node.Get("amount") is { } amount)
        {
            // amount=0.7, amount=round:0.7, amount=up:0.7
            var parts = amount.Split(':');
            // Replaces whatever mode= chose above, since only a filled sprite shows a share.
            sprite.Mode = SpriteMode.Filled;
            // A bare 0.7 is one part and fills horizontally; up:0.7 is two, with the direction
            // first and the share read from the last.
            sprite.FillDirection = parts.Length == 1 ? FillDirection.Horizontal : parts[0] switch
            {
                "round" => FillDirection.Radial,
                "up" => FillDirection.Vertical,
                _ => throw node.Fault("amount", "amount= takes a share such as 0.7, up:0.7 or round:0.7."),
            };
            if (!float.TryParse(parts[^1], System.Globalization.NumberStyles.Float, System.Globalization.CultureInfo.InvariantCulture, out var share))
                throw node.Fault("amount", "amount= takes a share from 0 to 1.");
            sprite.FillAmount = share;
        }
        sprite.FlipX = node.Get("flip", "").Contains('x');
        sprite.FlipY = node.Get("flip", "").Contains('y');
        return sprite;
    }

    static Pivot PivotOf(UiNode node)
    {
        var share = UiLayout.PivotShare(node);
        // PivotShare gives 0, 0.5 or 1 on each axis, which doubles to 0, 1 or 2. The middle
        // becomes 1 * 3 + 1 = 4 and the lower right corner 2 * 3 + 2 = 8, so the values of Pivot
        // must run row by row from the upper left.
        return (Pivot)((int)(share.Y * 2) * 3 + (int)(share.X * 2));
    }

    static Color ColorOf(UiNode node, string key, Color otherwise) => node.Get(key) is { } text ? ColorOf(node, key, text) : otherwise;

    /// <summary>
    /// The fault names the word under which the text stood, so pass the key as it is written in the
    /// template.
    /// </summary>
    static Color ColorOf(UiNode node, string key, string text) =>
        Color.TryParse(text, out var color) ? color : throw node.Fault(key, $"\"{text}\" is not a colour such as FFCC00.");
}
