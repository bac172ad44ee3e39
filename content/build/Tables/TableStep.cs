using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>Turns content/tables into the table store "Data/allcfgs", and those that no client gets into a file that isn't packed.</summary>
public sealed class TableStep : IBuildStep
{
    public string Name => "tables";

    // The records say which columns there are.
    public string Version => Stamp.Game;

    public IEnumerable<string> Inputs(Builder builder) =>
        TableSet.Files(Folder(builder)).Concat(LevelStep.Files(builder.Content)).Concat(Cast.Files(builder.Content));

    public void Run(Builder builder)
    {
        var target = Path.Combine(builder.Staged(this), "Data", "allcfgs.bytes");
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        var set = TableSet.Read(Folder(builder));
        CheckTasks(set);
        Battlegrounds.Check(set, LevelStep.Read(builder.Content), Cast.Names(builder.Content));
        File.WriteAllBytes(target, TablePack.Write(set.Tables.Where(static table => !table.IsHidden)));
        File.WriteAllBytes(Path.Combine(builder.Output, TableFile.Hidden), TablePack.Write(set.Tables.Where(static table => table.IsHidden)));
        foreach (var warning in set.Warnings) Console.WriteLine(warning);
        foreach (var names in Alike(set.Rows<JSCItemCfg>())) Console.WriteLine($"content: these things look alike, give them pictures of their own: {names}");
    }

    /// <summary>The client keeps tasks of all kinds in one map.</summary>
    static void CheckTasks(TableSet set)
    {
        Dictionary<int, string> kinds = [];
        foreach (var table in (Table[])[set.Of<JSCDailytaskCfg>(), set.Of<JSCArchievetaskCfg>(), set.Of<JSCActivitytaskCfg>(), set.Of<JSCZhengbataskCfg>()])
            foreach (var row in table.Rows)
                if (!kinds.TryAdd((int)row[0], table.Name))
                    throw new ContentException($"{table.Name}.tsv", $"task {row[0]} is one of {kinds[(int)row[0]]} as well");
    }

    /// <summary>Things that nobody can tell apart: picture, frame and mark are the same.</summary>
    public static IEnumerable<string> Alike(IEnumerable<JSCItemCfg> items) => items
        .Where(static item => item.icon != "")
        .GroupBy(static item => (item.icon, item.level, UI_Icon_goods.IsChip(item), UI_Icon_goods.PartOf(item)))
        .Where(static same => same.Count() > 1).Select(static same => string.Join(", ", same.Select(static item => $"{item.id} {item.name}")));

    static string Folder(Builder builder) => Path.Combine(builder.Content, "tables");
}
