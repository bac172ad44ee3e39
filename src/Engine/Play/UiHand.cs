using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>
/// Uses the interface as a person does: by what is shown, with real pointer events. Things are named by the end of
/// their path: "AuctionUI/close_sp", "list_grd/2" for the third child, or a name alone.
/// </summary>
public sealed class UiHand(RunningGame game)
{
    /// <summary>The shown object whose path ends so; the frontmost when there are several. Null when there is none.</summary>
    public SceneObject? Find(string path)
    {
        if (UiRoot.Current.Alive() is not { } root) return null;
        SceneObject? found = null;
        var foundDepth = long.MinValue;
        Search(root.Object, path.Split('/'), ref found, ref foundDepth);
        return found;
    }

    /// <summary>The text of a label, or all texts below an object, a space between them. Null when it is not shown.</summary>
    public string? Text(string path)
    {
        if (Find(path) is not { } o) return null;
        return o.Get<Label>() is { } label ? label.Text : string.Join(' ', o.GetAllBelow<Label>().Select(static l => l.Text).Where(static t => t != ""));
    }

    /// <summary>Whether any shown label holds this text.</summary>
    public bool Reads(string text) =>
        UiRoot.Current.Alive() is { } root
            && root.Object.GetAllBelow<Label>().Any(label => label.FinalAlpha > 0 && label.Text.Contains(text, StringComparison.Ordinal));

    /// <summary>Says that nothing shown has this path, and which way there is when only a part of it was left out.</summary>
    public string NotShown(string path)
    {
        var names = path.Split('/');
        var way = UiRoot.Current.Alive() is { } root ? Ways(root.Object, names, known: 0, "").FirstOrDefault() : null;
        return $"\"{path}\" is not shown." + (way == null ? "" : $" There is \"{way}\".");
    }

    /// <summary>Presses and releases an object. Null when it was tapped, else why it can't be.</summary>
    public string? Tap(string path) => Find(path) is { } o ? Tap(o) : NotShown(path);

    /// <inheritdoc cref="Tap(string)"/>
    public string? Tap(SceneObject o)
    {
        if (WhyNot(o, out var at) is { } reason) return reason;
        game.Input.PointerDown(at);
        game.Input.PointerUp(at);
        return null;
    }

    /// <summary>
    /// Taps the middle of something in the 3D scene that has a <see cref="Collider"/>; the one nearest to the camera when several are called so.
    /// A widget over it gets the tap, as under a finger.
    /// </summary>
    public string? TapInWorld(string path)
    {
        if (Camera.Main is not { } camera) return "There is no 3D scene.";
        if (UiCamera.Current.Alive() is { UseMouse: false }) return $"\"{path}\" can't be tapped: input is locked.";
        List<Collider> found = [];
        foreach (var root in game.Objects.Roots) Search(root, path.Split('/'), found);
        var places = found.Select(body => (Body: body, At: camera.WorldToScreen(body.Bounds.Center)))
            .Where(place => place.At is { X: >= 0, Y: >= 0, Z: > 0 } p && p.X < game.ScreenWidth && p.Y < game.ScreenHeight).ToArray();
        if (places.Length == 0) return $"\"{path}\" is not in the picture.";
        var (body, spot) = places.MinBy(static place => place.At.Z);
        var at = new Vector2(spot.X, spot.Y);
        if (UiCamera.Current.Alive()?.ObjectAt(at) is null
            && Physics.Raycast(camera.ScreenRay(at), out var hit, body.Object.LayerBit) && hit.Collider != body)
            return $"\"{hit.Object}\" stands before \"{body.Object}\".";
        game.Input.PointerDown(at);
        game.Input.PointerUp(at);
        return null;
    }

    /// <summary>Puts the finger down on an object and leaves it there.</summary>
    public string? Press(string path)
    {
        if (Find(path) is not { } o) return NotShown(path);
        if (WhyNot(o, out var at) is { } reason) return reason;
        game.Input.PointerDown(at);
        return null;
    }

    public void MoveBy(Vector2 pixels) => game.Input.PointerMove(game.Input.Pointer + pixels);
    public void Release() => game.Input.PointerUp(game.Input.Pointer);

    string? WhyNot(SceneObject o, out Vector2 at)
    {
        var camera = UiRoot.Current!.Camera;
        at = camera.MiddleOf(o);
        if (at.X < 0 || at.Y < 0 || at.X >= game.ScreenWidth || at.Y >= game.ScreenHeight) return $"\"{o}\" lies outside the window, at {at}.";
        if (!camera.UseMouse) return $"\"{o}\" can't be tapped: input is locked.";
        var hit = camera.ObjectAt(at);
        if (hit is not null && camera.QuickTaps.IsSecondClick(hit, at)) return $"\"{o}\" would take it for a double click.";
        if (camera.IsInReach(o, at)) return null;
        return $"\"{o}\" can't be tapped: " + (hit is null ? "it has no touch area there." : $"\"{hit}\" lies over it.");
    }

    static void Search(SceneObject o, string[] path, ref SceneObject? found, ref long foundDepth)
    {
        if (!o.ActiveInHierarchy) return;
        if (EndsSo(o, path))
        {
            var depth = Depth(o);
            if (depth >= foundDepth) (found, foundDepth) = (o, depth);
        }
        foreach (var child in o.Transform.Children) Search(child.Object, path, ref found, ref foundDepth);
    }

    static void Search(SceneObject o, string[] path, List<Collider> found)
    {
        if (!o.ActiveInHierarchy) return;
        if (EndsSo(o, path) && o.GetBelow<Collider>() is { } body) found.Add(body);
        foreach (var child in o.Transform.Children) Search(child.Object, path, found);
    }

    /// <summary>Shown ways below an object that have all the names in their order, others between them.</summary>
    /// <param name="known">How many of the names have been met above it.</param>
    static IEnumerable<string> Ways(SceneObject o, string[] names, int known, string way)
    {
        if (!o.ActiveInHierarchy) return [];
        if (IsCalled(o, names[known])) known++;
        if (known > 0) way = way == "" ? names[0] : $"{way}/{o.Name}";
        return known == names.Length ? [way] : o.Transform.Children.SelectMany(child => Ways(child.Object, names, known, way));
    }

    static bool EndsSo(SceneObject o, string[] path)
    {
        SceneObject? at = o;
        for (var i = path.Length - 1; i >= 0; i--, at = at.Parent)
            if (at is null || !IsCalled(at, path[i])) return false;
        return true;
    }

    static bool IsCalled(SceneObject o, string name) =>
        o.Name == name
        || o.Name.Length == name.Length + "(Clone)".Length
        && o.Name.StartsWith(name, StringComparison.Ordinal) && o.Name.EndsWith("(Clone)", StringComparison.Ordinal)
        || int.TryParse(name, out var place) && o.Transform.Parent is not null && o.Transform.SiblingIndex == place;

    static long Depth(SceneObject o) => o.GetAbove<Panel>() is { } panel ? ((long)panel.SortingOrder << 32) + panel.Depth : 0;
}
