using System.Text;
using Bannerhall.Engine;
using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>Hands on the screen templates and their theme, and says what is wrong with them.</summary>
sealed class TemplateStep : IBuildStep
{
    /// <summary>What floats over the units of a battle lies in folders of its own.</summary>
    static readonly string[] inTheWorld = ["Misc/", "Font/"];

    /// <summary>Shows one skill's name, which stands for all.</summary>
    const string SkillName = "Combat/SuperSkillName.ui";

    public string Name => "ui";
    public string Version => Stamp.Game;

    public IEnumerable<string> Inputs(Builder builder) => Directory.EnumerateFiles(Folder(builder), "*.ui", SearchOption.AllDirectories)
        .Concat(TableSet.Files(Tables(builder)));

    public void Run(Builder builder)
    {
        using var game = new RunningGame();
        using var entered = game.Enter();
        var font = Path.Combine(builder.Output, "staged", "art", "art", "fonts", "text.ttf");
        if (File.Exists(font)) Font.Default = new Font("text", File.ReadAllBytes(font));

        var folder = Folder(builder);
        var theme = Path.Combine(folder, "theme.ui");
        WorldText.Checked(() => UiTemplates.Current.Theme = Theme.Read(theme, File.ReadAllText(theme)));

        var tables = TableSet.Read(Tables(builder));
        var names = new TemplateNames(Directory.EnumerateFiles(folder, "*.ui", SearchOption.AllDirectories)
            .Select(file => Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/')));
        names.Check(tables);
        names.Check(UiTemplates.Current.Theme);
        var buttons = new ButtonCheck(UiTemplates.Current);
        var check = new TemplateCheck(UiTemplates.Current, tables.Texts);
        foreach (var file in Directory.EnumerateFiles(folder, "*.ui", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            Stage(builder, file, Path.GetRelativePath(folder, file).Replace('\\', '/'));
            if (file == theme) continue;
            var text = File.ReadAllText(file);
            foreach (var warning in check.Run(file, text)) Console.WriteLine(warning);
            buttons.Run(file, text);
        }
        StageSkillNames(builder, tables);
    }

    /// <summary>The name of each super skill is an effect of its own, made after one model.</summary>
    void StageSkillNames(Builder builder, TableSet tables)
    {
        var model = File.ReadAllText(Path.Combine(Folder(builder), SkillName));
        foreach (var name in tables.Rows<JSCSkillCfg>().Select(static row => row.show_super_name).Where(static name => name != "").Distinct())
            WorldText.Stage(builder, this, $"Effect/skillUIeffect/{name}.ui", Encoding.UTF8.GetBytes(model.Replace("千骑卷原", name)));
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

    static string Tables(Builder builder) => Path.Combine(builder.Content, "tables");
    static string Folder(Builder builder) => Path.Combine(builder.Content, "ui");
}
