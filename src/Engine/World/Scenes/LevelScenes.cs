namespace Bannerhall.Engine;

/// <summary>3D scenes written as text; see <see cref="SceneBuilder"/> for what they may say.</summary>
public static class LevelScenes
{
    static readonly PerGame<Action<SceneObject>?> battleReady = new();

    /// <summary>Raised with the main camera's object when a battle ground stands and can be walked on: the game adds its own parts.</summary>
    public static event Action<SceneObject> BattleReady
    {
        add => battleReady.Value += value;
        remove => battleReady.Value -= value;
    }

    /// <summary>Makes a scene known to <see cref="RunningGame.Scenes"/>. Its text is read when it is entered.</summary>
    public static void Register(string name, string text) =>
        RunningGame.Current.Scenes.Register(name, () => new SceneBuilder().Prepare(UiLine.Read(name, text)));

    internal static object Import(string name, byte[] bytes)
    {
        var asset = new TextAsset(name, bytes);
        Register(Path.GetFileNameWithoutExtension(name), asset.Text);
        return asset;
    }

    internal static void TellBattleReady(SceneObject camera) => battleReady.Value?.Invoke(camera);
}
