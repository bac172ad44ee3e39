namespace Bannerhall.ContentBuilder;

/// <summary>Screen templates: they are packed as written, since the client lays them out when it loads them.</summary>
sealed class UiStep : IBuildStep
{
    public string Name => "ui";
    public string Version => "1";

    public IEnumerable<string> Inputs(Builder builder) =>
        Directory.EnumerateFiles(Path.Combine(builder.Content, "ui"), "*.ui", SearchOption.AllDirectories);

    public void Run(Builder builder)
    {
        var folder = Path.Combine(builder.Content, "ui");
        foreach (var file in Inputs(builder))
        {
            var name = Path.GetRelativePath(folder, file).Replace('\\', '/');
            if (name.StartsWith("Look/", StringComparison.Ordinal)) continue;      // gallery pages for developers
            var isResource = name == "theme.ui" || name.StartsWith("Resources/", StringComparison.Ordinal);
            var target = Path.Combine(builder.Staged(this), isResource ? Path.Combine("Resources", Path.GetFileName(name)) : Path.Combine("UI", name));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(file, target, overwrite: true);
        }
    }
}
