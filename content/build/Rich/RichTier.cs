using Bannerhall.Engine;

namespace Bannerhall.ContentBuilder;

static class RichTier
{
    public static int Run(Builder builder, Func<string, string?> argument)
    {
        using var art = new ForeignArt(argument("--archive")!);
        var names = argument("--names")?.Split(',');
        var target = argument("--out") ?? "/tmp/rich0ad/out";
        var figures = new RichFigures(art, builder.Content);
        Parallel.ForEach(figures.Cast().Where(line => names == null || names.Any(name => line.Words[1].Key.Contains(name))), new ParallelOptions { MaxDegreeOfParallelism = 3 }, line =>
        {
            if (figures.Make(line) is not { } figure) return;
            Directory.CreateDirectory(Path.Combine(target, "CombatUnit"));
            File.WriteAllBytes(Path.Combine(target, "CombatUnit", figure.Name + ".unit"), FigureFile.Write(figure));
        });
        return 0;
    }
}
