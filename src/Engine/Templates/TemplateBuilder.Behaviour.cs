using System.Numerics;

namespace Bannerhall.Engine;

sealed partial class TemplateBuilder
{
    /// <summary>Panels of a screen lie this much above its root, in the order they are written.</summary>
    int panels;

    void AddBehaviour(UiNode node, SceneObject o)
    {
        var name = node.Name;
        if (!ReferenceEquals(o, root) && (NodeKinds.Ends(name, "_pn") || node.Has("clip"))) AddPanel(o, node);
        if (node.Has("tap") || NodeKinds.Ends(name, "_btn") || NodeKinds.Ends(name, "_tog")) AddTouch(node, o);
        foreach (var part in node.Parts) AddPart(node, o, part);
    }

    void AddPanel(SceneObject o, UiNode node)
    {
        var panel = o.Add<Panel>();
        panel.Depth = panels++;
        if (!node.Has("clip")) return;
        panel.Clips = true;
        var middle = node.Box.Center - node.Origin;
        panel.ClipCenter = new Vector2(middle.X, -middle.Y);
        panel.ClipSize = new Vector2(node.Box.Width, node.Box.Height);
        panel.ClipSoftness = node.Pair("soft") ?? Vector2.Zero;
    }

    static void AddTouch(UiNode node, SceneObject o)
    {
        var box = o.GetOrAdd<BoxCollider>();
        var middle = node.Box.Center - node.Origin;
        var size = node.Pair("hit") ?? new Vector2(node.Box.Width, node.Box.Height);
        (box.Center, box.Size) = (new Vector3(middle.X, -middle.Y, 0), new Vector3(size, 1));
        if (node.Get("tap") == "off") box.Enabled = false;
        var listener = Listener.Of(o);
        if (node.Get("sound") != null) listener.Sound = (int)node.Number("sound");
    }

    /// <summary>
    /// Keeps a widget's distance to sides of the screen: anchor=left, anchor=right,top; anchor=wide and anchor=tall
    /// stretch it with the screen, anchor=fill does both.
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
                throw node.Fault("anchor", $"anchor= takes left, right, top, bottom, wide, tall or fill, not \"{side}\".");
        }
        return anchors;
    }

    void AddPart(UiNode node, SceneObject o, UiWord part) => throw new TemplateException(node.Line, part, $"no component is called \"{part.Key}\".");
}
