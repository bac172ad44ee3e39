using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>Turns content/tables into the table store "Data/allcfgs".</summary>
public sealed class TableStep : IBuildStep
{
    public string Name => "tables";

    // The records say which columns there are.
    public string Version => Stamp.Game;

    public IEnumerable<string> Inputs(Builder builder) => TableSet.Files(Folder(builder));

    public void Run(Builder builder)
    {
        var target = Path.Combine(builder.Staged(this), "Data", "allcfgs.bytes");
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        var tables = TableSet.Read(Folder(builder));
        foreach (var warning in tables.Warnings) Console.WriteLine(warning);
        File.WriteAllBytes(target, TablePack.Write(tables.Tables));
    }

    static string Folder(Builder builder) => Path.Combine(builder.Content, "tables");
}
