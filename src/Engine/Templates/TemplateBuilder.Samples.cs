/*
 * Puts sample content into a template when UiTemplates.ShowsSamples is on, so that it can be
 * judged without the game's data. AddLook calls ShowOther and ShowIcon while it gives a node its
 * look, and ShowRows repeats a row under a list. All three find a sample tree and hand it to Put,
 * which runs a second builder over it below a new scene object.
 */
using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>What a screen shows when nobody fills it: sample rows in its lists and icons in their places.</summary>
sealed partial class TemplateBuilder
{
    const int MostSampleRows = 60;
    const float IconSide = 120;

    void ShowRows(UiNode node, SceneObject list, Vector2 step)
    {
        if ((node.Get("show") ?? node.Get("cell")) is not { } name) return;
        var (columns, rows) = (Math.Max(1, (int)node.Number("cols", 1)), Math.Max(1, (int)node.Number("rows", 5)));
        for (var i = 0; i < Math.Min(MostSampleRows, columns * rows); i++)
        {
            var row = new SceneObject(name, list) { Layer = list.Layer };
            row.Transform.LocalPosition = new Vector3(i % columns * step.X, -(i / columns) * step.Y, 0);
            if (tree.FindItem(name) is { } item) Put(tree, item, row);
            else if (templates.SampleOf?.Invoke(name) is { } other) Put(other, other.Root, row);
        }
    }

    /// <summary>show=TEMPLATE puts another file's template into a place that code fills in the game.</summary>
    void ShowOther(UiNode node, SceneObject place)
    {
        if (node.Get("layout") == "recycle" || node.Get("show") is not { } name || templates.SampleOf?.Invoke(name) is not { } other) return;
        Put(other, other.Root, new SceneObject(other.Root.Name, place) { Layer = place.Layer });
    }

    /// <summary>sample=PICTURE,FRAME,COUNT chooses what the icon shows.</summary>
    void ShowIcon(UiNode node, SceneObject place)
    {
        if (node.Get("icon") is not { } kind || templates.SampleOf?.Invoke("Share/UI_Icon_" + kind) is not { } icon) return;
        var copy = new SceneObject(icon.Root.Name, place) { Layer = place.Layer };
        // Only the width counts: a box 60 wide shows the icon at scale 0.5.
        copy.Transform.LocalScale = new Vector3(node.Box.Width / IconSide);
        Put(icon, icon.Root, copy);
        if (node.Get("sample")?.Split(',') is not { } looks) return;
        Show("Sprite_icon", looks[0]);
        if (looks.Length > 1)
        {
            Show("Sprit_quatily", looks[1]);
            Show("Sprite_quitly", looks[1]);
        }
        if (looks.Length > 2 && copy.Find("LabelNum")?.Get<Label>() is { } count) count.Text = looks[2];

        void Show(string child, string picture)
        {
            // An empty part keeps the picture the icon came with, so sample=A,,5 changes the
            // picture and the count but not the frame.
            if (picture != "" && copy.Find(child)?.Get<Sprite>() is { } sprite) sprite.SpriteName = picture;
        }
    }

    void Put(UiTree from, UiNode node, SceneObject to)
    {
        // Each copy needs a builder with its own "made", since Fill adds a node just once and rows
        // share their nodes. The depth goes over as a copy, so the widgets of the sample don't
        // advance the counter here.
        var builder = new TemplateBuilder(templates, from) { root = root, depth = depth, panels = panels };
        builder.Fill(node, to);
        to.Active = true;
    }
}
