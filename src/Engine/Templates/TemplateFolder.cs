namespace Bannerhall.Engine;

/// <summary>The .ui files of the project as they are written, for looking at them and for tests.</summary>
public sealed class TemplateFolder
{
    readonly string folder;
    readonly Dictionary<string, UiTree?> trees = new(StringComparer.Ordinal);

    /// <param name="folder">content/ui of the project.</param>
    /// <exception cref="TemplateException">The theme has a fault.</exception>
    public TemplateFolder(string folder)
    {
        this.folder = folder;
        Reload();
    }

    /// <summary>All templates, as the game loads them but without "UI/".</summary>
    public IReadOnlyList<string> Names =>
    [
        .. Files.Select(file => Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/'))
            .Where(static name => name != "theme").Order(StringComparer.Ordinal),
    ];

    public DateTime NewestChange => Files.Max(File.GetLastWriteTimeUtc);

    IEnumerable<string> Files => Directory.EnumerateFiles(folder, "*.ui", SearchOption.AllDirectories);

    /// <summary>Reads the theme again and forgets what was read with the old one.</summary>
    public void Reload()
    {
        trees.Clear();
        var theme = Path.Combine(folder, "theme.ui");
        UiTemplates.Current.Theme = Theme.Read(theme, File.ReadAllText(theme));
    }

    /// <summary>A fresh template, or null when there is no file of that name.</summary>
    /// <exception cref="TemplateException"/>
    public SceneObject? Open(string name) => FileOf(name) is { } file ? UiTemplates.Current.Make(file, File.ReadAllText(file)) : null;

    /// <exception cref="TemplateException"/>
    public UiTree? Read(string name)
    {
        if (trees.TryGetValue(name, out var known)) return known;
        return trees[name] = FileOf(name) is { } file ? UiTemplates.Current.Read(file, File.ReadAllText(file)) : null;
    }

    string? FileOf(string name) => Path.Combine(folder, name + ".ui") is var file && File.Exists(file) ? file : null;
}
