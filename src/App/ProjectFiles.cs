namespace Bannerhall.App;

/// <summary>What lies beside the program, or in the project that it runs from.</summary>
static class ProjectFiles
{
    /// <summary>The built packs.</summary>
    public static string Content
    {
        get
        {
            var beside = Path.Combine(AppContext.BaseDirectory, "content");
            return Directory.Exists(beside) || Project is not { } project ? beside : Path.Combine(project, "artifacts", "content");
        }
    }

    /// <summary>Pictures that scripts save.</summary>
    public static string Shot(string name) => Path.Combine(Project ?? ".", "artifacts", "shots", name);

    static string? Project { get; } = Find();

    static string? Find()
    {
        for (var folder = AppContext.BaseDirectory; folder != null; folder = Path.GetDirectoryName(folder))
            if (File.Exists(Path.Combine(folder, "Bannerhall.slnx"))) return folder;
        return null;
    }
}
