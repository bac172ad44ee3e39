namespace Bannerhall.Game;

// Helpers that take a missing or destroyed object as they take any other: they do nothing, or return null.

public static class SceneObject_Instantiate
{
    public static SceneObject? Instantiate(SceneObject? source) => source.Alive()?.Instantiate();

    /// <summary>A copy at a local place.</summary>
    public static SceneObject? Instantiate(SceneObject? obj, float x, float y, float z, float rx, float ry, float rz, float rw)
    {
        if (Instantiate(obj) is not { } copy) return null;
        copy.Transform.LocalPosition = new Vector3(x, y, z);
        copy.Transform.LocalRotation = new Quaternion(rx, ry, rz, rw);
        return copy;
    }
}

public static class SceneObject_Movement
{
    /// <summary>Starts all movements of an object and of what lies below it again.</summary>
    public static void RestartTweens(this SceneObject obj)
    {
        foreach (var tween in obj.GetAllBelow<Tween>()) tween.Restart();
    }

    /// <summary>Shows an object that plays from its beginning.</summary>
    public static void PlayAnew(this SceneObject obj)
    {
        obj.Active = true;
        obj.RestartTweens();
    }
}

public static class SceneObject_Hierarchy
{
    /// <inheritdoc cref="TransformExtension.ChangeParent"/>
    public static void ChangeParent(this SceneObject? obj, SceneObject parent, bool resetMat)
    {
        if (obj.Alive() is { } alive) alive.Transform.ChangeParent(parent.Transform, resetMat);
    }
}

public static class TransformExtension
{
    /// <summary>Moves an object below another one, whose layer it takes with everything below it.</summary>
    /// <param name="resetMat">Puts it exactly where the parent is; otherwise it keeps its place in the world.</param>
    public static void ChangeParent(this Transform? obj, Transform parent, bool resetMat)
    {
        if (obj.Alive() is not { } alive) return;
        alive.SetParent(parent);
        alive.Object.SetLayerBelow(parent.Object.Layer);
        if (!resetMat) return;
        alive.LocalScale = Vector3.One;
        alive.LocalEuler = Vector3.Zero;
        alive.LocalPosition = Vector3.Zero;
    }
}

public static class SceneObject_Component
{
    public static T? GetOrCreateComponent<T>(this SceneObject? obj) where T : Component, new() => obj.Alive()?.GetOrAdd<T>();
    public static T? SafeGetComponent<T>(this SceneObject? obj) where T : Component => obj.Alive()?.Get<T>();
}

public static class Component_Extension
{
    public static T? GetOrCreateComponent<T>(this Component? obj) where T : Component, new() => obj.Alive()?.Object.GetOrAdd<T>();
    public static T? SafeGetComponent<T>(this Component? obj) where T : Component => obj.Alive()?.Get<T>();
}

public static class ComponentExtension
{
    /// <summary>The component that is a T, which may be an interface.</summary>
    public static T? GetComponentI<T>(this Component? obj) where T : class => obj.Alive()?.Get<T>();

    /// <inheritdoc cref="GetComponentI{T}(Component)"/>
    public static T? GetComponentI<T>(this SceneObject? obj) where T : class => obj.Alive()?.Get<T>();
}

public static class ScriptComponent_Component
{
    /// <summary>Adds one even when the object has one already.</summary>
    public static T? AddComponent<T>(this Component? obj) where T : Component, new() => obj.Alive()?.Object.Add<T>();
    public static T? GetComponent<T>(this Component? obj) where T : Component => obj.Alive()?.Get<T>();
}
