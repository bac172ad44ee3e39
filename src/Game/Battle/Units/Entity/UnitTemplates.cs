namespace Bannerhall.Game;

/// <summary>The loaded object templates that a battle copies: "CombatUnit/{name}", "Effect/{name}".</summary>
public static class UnitTemplates
{
    static readonly PerGame<Func<string, SceneObject?>?> source = new();

    /// <summary>Who knows the loaded templates by their load path.</summary>
    public static Func<string, SceneObject?>? Source { get => source.Value; set => source.Value = value; }

    public static SceneObject? Find(string icon) => FindAny("CombatUnit/" + icon);

    public static SceneObject? FindAny(string path) => Source?.Invoke(path);
}
