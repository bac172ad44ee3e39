using Bannerhall.Game;

namespace Bannerhall.ByLot;

/// <summary>Something on the screen that can be touched, and where.</summary>
/// <param name="Name">The same for all rows of a list, and each time that its screen opens.</param>
sealed record Touchable(SceneObject Object, Vector2 At, string Name, bool HearsTaps, bool HearsDrags);

/// <summary>Finds what a finger can reach, as a player's eyes do: by looking everywhere.</summary>
static class Touchables
{
    const int Step = 48;      // pixels; what lies between two points is met another time

    public static List<Touchable> Find(RunningGame game, Random chance)
    {
        var places = new Dictionary<SceneObject, List<Vector2>>(ReferenceEqualityComparer.Instance);
        if (UiCamera.Current.Alive() is not { } camera) return [];
        var (left, top) = (chance.Next(Step), chance.Next(Step));
        for (var y = top; y < game.ScreenHeight; y += Step)
            for (var x = left; x < game.ScreenWidth; x += Step)
            {
                var at = new Vector2(x, y);
                if (camera.ObjectAt(at) is not { } o) continue;
                if (!places.TryGetValue(o, out var known)) places[o] = known = [];
                known.Add(at);
            }
        return [.. places.Select(place => new Touchable(place.Key, place.Value[chance.Next(place.Value.Count)], NameOf(place.Key), HearsTaps(place.Key),
            HearsDrags(place.Key)))];
    }

    /// <summary>
    /// The button or row from which something keeps the taps, though it does nothing with them itself: a player taps there in vain. Nothing may do so that is
    /// a part of the button, and nothing else over the button's middle.
    /// </summary>
    public static string? RobbedBy(Touchable it)
    {
        var off = new List<BoxCollider>();
        SceneObject? under = it.Object;
        while (under != null && IgnoresTaps(under) && !IsMask(under))
        {
            var touched = under.Get<BoxCollider>()!;
            off.Add(touched);
            touched.Enabled = false;
            under = UiCamera.Current!.ObjectAt(it.At);
        }
        foreach (var touched in off) touched.Enabled = true;
        if (off.Count == 0 || under == null || IsMask(under) || IgnoresTaps(under)) return null;
        return IsPartOf(it.Object, under) || IgnoresTaps(AtMiddleOf(under)) ? NameOf(under) : null;
    }

    /// <summary>Keeping taps from all that lies behind is what a mask is there for.</summary>
    static bool IsMask(SceneObject o) => o.Get<BoxCollider>() is { Size: var size } && size.X * size.Y > UiRoot.DesignWidth * UiRoot.DesignHeight / 4;

    static bool IsPartOf(SceneObject o, SceneObject whole)
    {
        for (SceneObject? at = o; at != null; at = at.Parent)
            if (at == whole) return true;
        return false;
    }

    static SceneObject? AtMiddleOf(SceneObject o)
    {
        var at = UiCamera.Current!.Lens.WorldToScreen(o.Transform.ToWorld(o.Get<BoxCollider>()!.Center));
        return UiCamera.Current.ObjectAt(new Vector2(at.X, at.Y));
    }

    static bool IgnoresTaps(SceneObject? o) => o != null && UiCamera.TargetOfTap(o) == null
        && !o.Components.Any(static part => part.Enabled && part is Slider or TextInput or DragToSpin or Listener { IsTellingOnly: false, Press.Count: > 0 });

    /// <summary>The path below its screen, without the numbers that rows and copies bear.</summary>
    static string NameOf(SceneObject o)
    {
        var path = new Stack<string>();
        for (SceneObject? at = o; at?.Parent is { } above && !ReferenceEquals(above, ZAD.GlobalGOMgr.uiparent); at = above) path.Push(Plain(at.Name));
        return string.Join('/', path);
    }

    static string Plain(string name) => name.Replace("(Clone)", "").TrimEnd("0123456789_ ".ToCharArray()) is { Length: > 0 } plain ? plain : "#";

    static bool HearsTaps(SceneObject o) =>
        o.Components.Any(static part => part.Enabled
            && part is IClickTarget and not Listener { Click.Count: 0 } or IPressTarget and not Listener { Press.Count: 0 });
    static bool HearsDrags(SceneObject o) => o.GetAbove<ScrollView>() != null
        || o.Components.Any(static part => part.Enabled && part is IDragTarget and not Listener { Drag.Count: 0 });
}
