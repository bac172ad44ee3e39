using Bannerhall.Engine;

namespace Bannerhall.ContentBuilder;

/// <summary>Hands on the screen templates and their theme, and says what is wrong with them.</summary>
sealed class TemplateStep : IBuildStep
{
    /// <summary>What floats over the units of a battle lies in folders of its own.</summary>
    static readonly string[] inTheWorld = ["Misc/", "Font/"];

    public string Name => "ui";

    public IEnumerable<string> Inputs(Builder builder) => Directory.EnumerateFiles(Folder(builder), "*.ui", SearchOption.AllDirectories);

    public void Run(Builder builder)
    {
        using var game = new RunningGame();
        using var entered = game.Enter();
        var font = Path.Combine(builder.Output, "staged", "art", "art", "fonts", "text.ttf");
        if (File.Exists(font)) Font.Default = new Font("text", File.ReadAllBytes(font));

        var folder = Folder(builder);
        var theme = Path.Combine(folder, "theme.ui");
        try
        {
            UiTemplates.Current.Theme = Theme.Read(theme, File.ReadAllText(theme));
        }
        catch (TemplateException error)
        {
            throw new ContentException(error.File, error.Line, error.Column, error.Expectation);
        }

        UiTemplates.Current.AllowsUnknownParts = true;
        var check = new TemplateCheck(UiTemplates.Current);
        foreach (var file in Inputs(builder).Order(StringComparer.Ordinal))
        {
            Stage(builder, file, Path.GetRelativePath(folder, file).Replace('\\', '/'));
            if (file == theme) continue;
            foreach (var warning in check.Run(file, File.ReadAllText(file))) Console.WriteLine(warning);
        }
    }

    void Stage(Builder builder, string file, string name)
    {
        if (name.StartsWith("Look/", StringComparison.Ordinal)) return;      // gallery pages for developers
        // What is needed before any pack is open belongs to the built-in resources. The theme is no template.
        var asset = name == "theme.ui" ? "Resources/theme.txt"
            : name.StartsWith("BuiltIn/", StringComparison.Ordinal) ? "Resources/" + Path.GetFileName(name)
            : inTheWorld.Any(folder => name.StartsWith(folder, StringComparison.Ordinal)) ? name
            : "UI/" + name;
        var target = Path.Combine(builder.Staged(this), asset);
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        File.Copy(file, target, overwrite: true);
    }

    static string Folder(Builder builder) => Path.Combine(builder.Content, "ui");
}
