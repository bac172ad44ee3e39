namespace Bannerhall.ContentBuilder;

/// <summary>
/// What kind of package this becomes, when the content folder says so: channel/vs_tag.json (whose build it is),
/// channel/sdk_switch.json (which services it carries, {"plenx":"1"}) and, where vs_tag says isTinyPackage, channel/tiny_package.txt
/// (a line for each bundle that is shipped; the content server brings the others before the game begins). What is named in
/// channel/later_files.txt, a line for a bundle or for the beginning of several ("combatunit/"), comes while the player plays.
/// Without them players have accounts of the game's own, and all of it.
/// </summary>
sealed class BuildTagStep : IBuildStep
{
    static readonly string[] files = ["sdk_switch.json", "vs_tag.json", "tiny_package.txt"];

    public string Name => "tags";
    public string Version => "";

    public IEnumerable<string> Inputs(Builder builder) => files.Select(name => Path.Combine(builder.Content, "channel", name)).Where(File.Exists);

    public void Run(Builder builder)
    {
        var folder = Path.Combine(builder.Staged(this), "Resources");
        Directory.CreateDirectory(folder);
        foreach (var file in Inputs(builder)) File.Copy(file, Path.Combine(folder, Path.GetFileNameWithoutExtension(file) + ".txt"), overwrite: true);
    }
}
