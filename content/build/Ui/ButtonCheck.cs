using System.Numerics;
using Bannerhall.Engine;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// Touches every button of a template where it was placed: as the screen opens, and once more in each part that begins hidden. Refuses what lies outside
/// the screen or under something else.
/// </summary>
/// <remarks>
/// Groups in one place are pages, of which code shows one at a time. Where two buttons take turns in one place, one begins with the word off.
/// </remarks>
public sealed class ButtonCheck(UiTemplates templates)
{
    /// <summary>A finger tries so many places across a button and down it, and should reach it in half of them and in the middle.</summary>
    const int Tries = 5;

    /// <summary>From this share of the smaller one on, groups that lie on each other are pages.</summary>
    const float PagesFrom = 0.5f;

    readonly UiRoot root = UiRoot.Current.Alive() ?? UiRoot.Build();
    readonly Dictionary<SceneObject, UiNode> nodes = new(ReferenceEqualityComparer.Instance);
    readonly Dictionary<UiNode, SceneObject> objects = new(ReferenceEqualityComparer.Instance);

    /// <exception cref="ContentException">No finger reaches a button.</exception>
    /// <exception cref="TemplateException">The template can't be read.</exception>
    public void Run(string file, string text)
    {
        var tree = templates.Read(file, text);
        var screen = templates.Make(file, text).Instantiate(root.Camera.Object);
        try
        {
            nodes.Clear();
            objects.Clear();
            Pair(tree.Root, screen);
            foreach (var part in tree.Nodes.Where(static node => node.Owner is null || IsHidden(node)))
            {
                Show(part);
                var mayLieAnywhere = !tree.IsScreen || tree.Items.Exists(item => IsWithin(part, item));      // code places rows
                foreach (var button in Shown(part).Where(IsButton)) Check(button, mayLieAnywhere);
            }
        }
        finally
        {
            screen.DestroyNow();
        }
    }

    void Pair(UiNode node, SceneObject o)
    {
        (nodes[o], objects[node]) = (node, o);
        for (var i = 0; i < node.Children.Count; i++) Pair(node.Children[i], o.Transform.Child(i).Object);
    }

    /// <summary>Shows a part as it begins, and nothing beside it.</summary>
    void Show(UiNode part)
    {
        foreach (var (node, o) in objects) o.Active = !IsHidden(node);
        for (var node = part; node is not null; node = node.Owner)
        {
            foreach (var beside in node.Owner?.Children ?? []) objects[beside].Active = false;
            objects[node].Active = true;
        }
    }

    static bool IsHidden(UiNode node) => node.Get("shown") == "";

    /// <summary>A node and all below it that show when it does.</summary>
    static IEnumerable<UiNode> Shown(UiNode node) => node.Children.Where(static child => !IsHidden(child)).SelectMany(Shown).Prepend(node);

    /// <summary>No button is what only keeps taps from the things behind it, which makes no sound, and what other things lie on: a screen's ground.</summary>
    bool IsButton(UiNode node) =>
        node.Get("sound") != "0" && !node.Has("drag") && objects[node].Get<BoxCollider>() is { Enabled: true, Size: { X: > 1, Y: > 1 } size }
        && (size.X < UiRoot.DesignWidth / 2 || size.Y < UiRoot.DesignHeight / 2);

    void Check(UiNode button, bool mayLieAnywhere)
    {
        var (o, game) = (objects[button], root.Object.Game);
        var box = o.Get<BoxCollider>()!;
        var (reached, onScreen, inItsMiddle) = (0, 0, false);
        Dictionary<UiNode, int> covers = new(ReferenceEqualityComparer.Instance);
        for (var i = 0; i < Tries * Tries; i++)
        {
            var share = new Vector3((i % Tries + 0.5f) / Tries - 0.5f, (i / Tries + 0.5f) / Tries - 0.5f, 0);
            var world = o.Transform.ToWorld(box.Center + share * box.Size);
            var pixel = new Vector2(game.ScreenWidth + world.X * game.ScreenHeight, (1 - world.Y) * game.ScreenHeight) / 2;
            if (pixel.X < 0 || pixel.Y < 0 || pixel.X >= game.ScreenWidth || pixel.Y >= game.ScreenHeight) continue;
            onScreen++;
            if (root.Camera.ObjectAt(pixel) is not { } hit || !nodes.TryGetValue(hit, out var top)) continue;
            if (IsWithin(top, button)) (reached, inItsMiddle) = (reached + 1, inItsMiddle || i == Tries * Tries / 2);
            else covers[top] = covers.GetValueOrDefault(top) + 1;
        }
        if (onScreen * 2 < Tries * Tries && !mayLieAnywhere && !IsMoved(button))
            throw Wrong(button, $"\"{button.Name}\" lies outside the screen, which is {UiRoot.DesignWidth} x {UiRoot.DesignHeight} around 0,0; "
                + "at= counts from the middle of what it stands in");
        if (inItsMiddle && reached * 2 >= onScreen || covers.Count == 0) return;
        var cover = covers.MaxBy(static it => it.Value).Key;
        if (!IsWithin(button, cover) && !AreApart(button, cover))
            throw Wrong(button, $"\"{button.Name}\" lies under \"{cover.Name}\" of line {Written(cover).Line.Number}, where no finger reaches it: "
                + "move one of them, or let one begin with the word off if they take turns");
    }

    static bool IsWithin(UiNode? node, UiNode whole) => node is not null && (ReferenceEquals(node, whole) || IsWithin(node.Owner, whole));

    /// <summary>Whether it comes to its place later: in a list, from the side, or as others of its row are hidden.</summary>
    bool IsMoved(UiNode? node) =>
        node is not null && (IsPlacedByCode(node) || node.Parts.Exists(static part => part.Key == "tween.pos") || IsMoved(node.Owner));

    bool IsPlacedByCode(UiNode node) =>
        node.Has("clip") || node.Owner is { } owner && (objects[owner].Get<Grid>() is not null || objects[owner].Get<WrapContent>() is not null);

    /// <summary>Whether two things that lie on each other in the template don't do so in the game.</summary>
    bool AreApart(UiNode one, UiNode other)
    {
        var (a, b) = (one, other);
        for (; !IsWithin(other, a.Owner!); a = a.Owner!)
            if (IsPlacedByCode(a)) return true;
        for (; !ReferenceEquals(b.Owner, a.Owner); b = b.Owner!)
            if (IsPlacedByCode(b)) return true;
        return IsPlacedByCode(a) || IsPlacedByCode(b) || ArePages(a, b);
    }

    bool ArePages(UiNode one, UiNode other)
    {
        if (objects[one].Get<BoxCollider>() is not null || objects[other].Get<BoxCollider>() is not null) return false;
        var (a, b) = (Extent(one), Extent(other));
        var width = MathF.Min(a.Right, b.Right) - MathF.Max(a.Left, b.Left);
        var height = MathF.Min(a.Bottom, b.Bottom) - MathF.Max(a.Top, b.Top);
        return width > 0 && height > 0 && width * height > PagesFrom * MathF.Min(a.Width * a.Height, b.Width * b.Height);
    }

    static Box Extent(UiNode node)
    {
        var boxes = Shown(node).Select(static it => it.Box).Where(static box => box is { Width: > 0, Height: > 0 }).ToList();
        var (left, top) = (boxes.Min(static box => box.Left), boxes.Min(static box => box.Top));
        return new(left, top, boxes.Max(static box => box.Right) - left, boxes.Max(static box => box.Bottom) - top);
    }

    /// <summary>The node of the screen's own lines that brought one of a style.</summary>
    static UiNode Written(UiNode node) => node.IsPiece && node.Owner is { } owner ? Written(owner) : node;

    static ContentException Wrong(UiNode node, string message)
    {
        var line = Written(node).Line;
        return new(line.File, line.Number, line.Indent + 1, message);
    }
}
