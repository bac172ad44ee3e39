namespace Bannerhall.Game;

/// <summary>The loaded object templates that a battle copies: "CombatUnit/{name}", "Effect/{name}".</summary>
public static class UnitTemplates
{
    static readonly PerGame<Func<string, SceneObject?>?> source = new();

    /// <summary>Who finds a template by its load path: the asset manager, unless a test brings its own.</summary>
    public static Func<string, SceneObject?> Source { get => source.Value ?? FindLoaded; set => source.Value = value; }

    public static SceneObject? Find(string icon) => FindAny("CombatUnit/" + icon);

    public static SceneObject? FindAny(string path) => Source(path);

    /// <summary>A figure for a unit. Null, and an error, when nobody has had it loaded.</summary>
    public static SceneObject? Copy(string icon, SceneObject? place)
    {
        if (Find(icon) is { } template) return template.Instantiate(place);
        EDebug.LogError($"无法找到路径CombatUnit/{icon}的资源");
        return null;
    }

    /// <summary>Hands over a template, or null when there is none: at once if it is loaded already, else when it has come.</summary>
    public static void Load(string path, Action<SceneObject?> ready)
    {
        if (source.Value is { } own) ready(own(path));
        else AssetMgr.LoadAssetAsync(path + PathUtil.TemplateExtension, operation => ready(operation.GetAsset() as SceneObject));
    }

    static SceneObject? FindLoaded(string path) => AssetMgr.GetLoadedTemplate(path);
}
