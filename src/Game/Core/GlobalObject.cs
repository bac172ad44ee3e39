namespace Bannerhall.Game;

/// <summary>The one scene object that survives every scene load and carries the components the whole client uses.</summary>
public static class GlobalObject
{
    const string Name = "_GlobalObject";
    static readonly PerGame<SceneObject?> globalObject = new();

    public static SceneObject GlobalObj
    {
        get
        {
            if (globalObject.Value.Alive() is { } known) return known;
            var found = RunningGame.Current.Objects.Find(Name) ?? new SceneObject(Name);
            found.KeepAcrossScenes = true;
            return globalObject.Value = found;
        }
    }

    /// <summary>The global object's component of this class, added when it is missing.</summary>
    public static T AddComponent<T>() where T : Component, new() => GlobalObj.GetOrAdd<T>();
}
