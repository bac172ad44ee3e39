namespace Bannerhall.Game;

/// <summary>Searches below an object: each child, then everything below it, before the next child. Never the object itself.</summary>
public static class SceneObjectVisitor
{
#pragma warning disable CS8981      // a lower-case name is what its users know it by
    public delegate bool condition(SceneObject obj);
#pragma warning restore CS8981

    public static SceneObject? FindChild(this SceneObject? obj, string name) => obj.Alive()?.FindDeep(name);

    public static SceneObject? FindChildInCondition(this SceneObject? obj, condition cond)
    {
        if (obj.Alive() is not { } alive) return null;
        foreach (var child in alive.Transform.Children)
        {
            if (cond(child.Object)) return child.Object;
            if (FindChildInCondition(child.Object, cond) is { } found) return found;
        }
        return null;
    }

    /// <summary>Adds all matches to a list, which may hold objects already.</summary>
    public static void FindChildren(this SceneObject? obj, string name, List<SceneObject> objs) =>
        FindChildrenInCondition(obj, objs, o => o.Name == name);

    /// <inheritdoc cref="FindChildren"/>
    public static void FindChildrenInCondition(this SceneObject? obj, List<SceneObject> objs, condition cond)
    {
        if (obj.Alive() is not { } alive) return;
        foreach (var child in alive.Transform.Children)
        {
            if (cond(child.Object)) objs.Add(child.Object);
            FindChildrenInCondition(child.Object, objs, cond);
        }
    }

    /// <param name="depth">0 visits the children, 1 their children too, -1 everything.</param>
    public static void VisitChildren(this SceneObject obj, Action<SceneObject> fn, int depth)
    {
        foreach (var child in obj.Transform.Children)
        {
            fn(child.Object);
            if (depth != 0) VisitChildren(child.Object, fn, Math.Max(depth - 1, -1));
        }
    }

    /// <summary>They go at the end of the frame; until then they are still found.</summary>
    public static void RemoveAllChildren(this SceneObject p)
    {
        foreach (var child in p.Transform.Children) child.Object.Destroy();
    }

    public static T? FindComponentInChildren<T>(this SceneObject? obj) where T : Component =>
        FindChildInCondition(obj, static o => o.Get<T>() is not null)?.Get<T>();
}

public static class ScriptComponentVisitor
{
    public static SceneObject? FindChild(this Component obj, string name) => obj.Object.FindChild(name);
    public static void FindChildren(this Component obj, string name, List<SceneObject> objs) => obj.Object.FindChildren(name, objs);
}
