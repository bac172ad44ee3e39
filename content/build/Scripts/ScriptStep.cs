namespace Bannerhall.ContentBuilder;

/// <summary>Stages the scripts under the lower-case paths by which the script engine asks for them.</summary>
sealed class ScriptStep : IBuildStep
{
    /// <summary>The part of every script's path that the <see cref="Packer"/> knows them by.</summary>
    public const string Folder = "assets/resource/javascript/android/";

    public string Name => "scripts";

    public IEnumerable<string> Inputs(Builder builder)
    {
        var folder = Path.Combine(builder.Content, "scripts");
        return Directory.Exists(folder) ? Directory.EnumerateFiles(folder, "*.js") : [];
    }

    public void Run(Builder builder)
    {
        var folder = Directory.CreateDirectory(Path.Combine(builder.Staged(this), Folder)).FullName;
        foreach (var file in Inputs(builder)) File.Copy(file, Path.Combine(folder, Path.GetFileNameWithoutExtension(file).ToLowerInvariant() + ".json"));
    }
}
