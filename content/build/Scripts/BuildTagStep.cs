namespace Bannerhall.ContentBuilder;

/// <summary>
/// What kind of package this becomes, when the content folder says so: channel/vs_tag.json (whose build it is) and
/// channel/sdk_switch.json (which services it carries, {"plenx":"1"}). Without them players have accounts of the game's own.
/// </summary>
sealed class BuildTagStep : IBuildStep
{
    static readonly string[] names = ["sdk_switch", "vs_tag"];

    public string Name => "tags";
    public string Version => "";

    public IEnumerable<string> Inputs(Builder builder) => names.Select(name => Path.Combine(builder.Content, "channel", name + ".json")).Where(File.Exists);

    public void Run(Builder builder)
    {
        var folder = Path.Combine(builder.Staged(this), "Resources");
        Directory.CreateDirectory(folder);
        foreach (var file in Inputs(builder)) File.Copy(file, Path.Combine(folder, Path.GetFileNameWithoutExtension(file) + ".txt"), overwrite: true);
    }
}
