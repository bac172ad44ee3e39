using System.Text;

namespace Bannerhall.Engine;

/// <summary>3D scenes written as text; see <see cref="SceneBuilder"/> for what they may say.</summary>
public static class LevelScenes
{
    static readonly PerGame<Dictionary<string, Func<Component>>> components = new(static () => new(StringComparer.Ordinal));

    /// <summary>Lets scenes put one of the game's own components on their objects: "+CameraHelper".</summary>
    public static void Know<T>() where T : Component, new() => components.Value[typeof(T).Name] = static () => new T();

    /// <summary>Makes a scene known to <see cref="RunningGame.Scenes"/>. Its text is read when it is entered.</summary>
    public static void Register(string name, string text) =>
        RunningGame.Current.Scenes.Register(name, () => new SceneBuilder().Build(UiLine.Read(name, text)));

    internal static object Import(string name, byte[] bytes)
    {
        var asset = new TextAsset(name, bytes);
        Register(Path.GetFileNameWithoutExtension(name), asset.Text);
        return asset;
    }

    internal static Component? MakeComponent(string name)
    {
        if (components.Value.TryGetValue(name, out var make)) return make();
        Log.Warning($"A scene asks for the component {name}, which nobody has made known.");
        return null;
    }
}
