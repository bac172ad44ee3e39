namespace Bannerhall.Game;

/// <summary>Holds the points of the present level's path, in walking order; each is named by its number.</summary>
public sealed class MapPathPointMgr : Component
{
    static readonly PerGame<MapPathPointMgr?> last = new();

    public static MapPathPointMgr? Instance => last.Value.Alive();

    public SceneObject[] targetObjs = [];

    // At once: a battle may begin in automatic mode before the next frame.
    protected override void OnCreated() => last.Value = this;
}

/// <summary>Marks a scene's walkable mesh.</summary>
public sealed class NavmeshController : Component;

/// <summary>Marks a scene's drawn walkable mesh.</summary>
public sealed class NavMeshRenderer : Component
{
    public string lastLevel = "";
    public string SomeFunction() => lastLevel;
}
