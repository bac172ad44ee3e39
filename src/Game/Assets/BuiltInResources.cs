namespace Bannerhall.Game;

/// <summary>
/// What is there before any pack was opened: the loading board, the masks, the version tag. One bundle beside the
/// shipped packs, "resources", whose assets are asked for without an extension.
/// </summary>
public static class BuiltInResources
{
    const string FileName = "resources." + BuildABConfig.ABE;

    static readonly PerGame<(AssetBundle? Bundle, Dictionary<string, string> Names)> current = new(Open);

    public static object? Load(string path) =>
        current.Value.Names.TryGetValue(path, out var name) ? current.Value.Bundle!.Load(name) : null;

    static (AssetBundle?, Dictionary<string, string>) Open()
    {
        var names = new Dictionary<string, string>(StringComparer.Ordinal);
        try
        {
            var bundle = AssetBundle.Open(Path.Combine(RunningGame.Current.Options.ContentFolder, FileName));
            foreach (var name in bundle.AssetNames)
            {
                names.TryAdd(name, name);
                names.TryAdd(Path.ChangeExtension(name, null), name);
            }
            return (bundle, names);
        }
        catch (BundleException error)
        {
            Log.Error(error.Message);
            return (null, names);
        }
    }
}
