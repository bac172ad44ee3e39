namespace Bannerhall.Game;

/// <summary>The loaded object templates that a battle copies: "CombatUnit/{name}", "Effect/{name}".</summary>
public static class UnitTemplates
{
    static readonly PerGame<Func<string, SceneObject?>> source = new(static () => static path => AssetMgr.GetLoadedAsset<SceneObject>(path + PathUtil.TemplateExtension));

    /// <summary>Who finds a template by its load path: the asset manager, unless a test brings its own.</summary>
    public static Func<string, SceneObject?> Source { get => source.Value; set => source.Value = value; }

    public static SceneObject? Find(string icon) => FindAny("CombatUnit/" + icon);

    public static SceneObject? FindAny(string path) => Source(path);
}
