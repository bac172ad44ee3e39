using System.Collections.Concurrent;
using System.Text;
using Bannerhall.Engine;

namespace Bannerhall.ContentBuilder;

/// <summary>Makes everything that the recipes in content/rich ask for, and the lists by which the game finds it.</summary>
sealed class RichStudio(ForeignArt art, string content, string staged, int threads, RichProgress progress)
{
    readonly string recipes = Path.Combine(content, "rich");
    readonly RichFigures figures = new(art, content);
    readonly ConcurrentDictionary<string, string> models = new(StringComparer.Ordinal), sounds = new(StringComparer.Ordinal);

    /// <param name="only">"figures", "scenery" or "sounds"; null for all.</param>
    /// <param name="names">Leaves out figures that don't have one of these in their name.</param>
    public void Make(string? only, string[]? names)
    {
        if (only is null or "figures") Figures(names);
        if (only is null or "scenery") Landscape();
        if (only is null or "sounds") Sounds();
        WriteLists();
    }

    void Figures(string[]? names)
    {
        progress.Begin("figures", 0.6, 0.86);
        var cast = figures.People.Where(line => names == null || Array.Exists(names, name => line.Words[1].Key.Contains(name, StringComparison.Ordinal)))
            .ToList();
        Each(cast, line =>
        {
            if (figures.Make(line) is { } figure)
                Stage($"{(line.Words[0].Key == "pet" ? "PetUnit" : "CombatUnit")}/{figure.Name}.unit", FigureFile.Write(figure));
        });
    }

    void Landscape()
    {
        progress.Begin("scenery", 0.86, 0.95);
        var scenery = new Scenery(art, recipes, new Fonts(Packages.Install(Path.Combine(content, "art"))).Title);
        Each([.. scenery.Lines], line =>
        {
            foreach (var (name, prop) in scenery.Make(line)) Name(name, $"rich/scenery/{name["prop/".Length..]}.prop", FigureFile.Write(prop));
        });
        Each([.. scenery.Textures], texture => Name(texture.Name, $"rich/scenery/{texture.Name["scenery/".Length..]}.webp", texture.Make()));
    }

    void Sounds()
    {
        foreach (var line in RecipeLine.Read(Path.Combine(recipes, "sounds.txt")))
        {
            if (line.Words is not [var name, var source]) throw line.Error("expected our name and the file it is");
            var file = $"rich/{name}.ogg";
            Stage(file, art.Find($"audio/{source}.ogg") ?? throw line.Error("the art package has no such sound"));
            sounds[name] = file;
        }
    }

    /// <summary>Stages a file that the game finds by a name of ours.</summary>
    void Name(string name, string file, byte[] bytes)
    {
        Stage(file, bytes);
        models[name] = file;
    }

    void WriteLists()
    {
        Stage("rich/CREDITS", File.ReadAllBytes(Path.Combine(recipes, "CREDITS")));
        foreach (var (file, names) in new[] { ("models", models), ("sounds", sounds) })
            Stage($"rich/{file}.txt", Encoding.UTF8.GetBytes(string.Concat(names.OrderBy(static entry => entry.Key, StringComparer.Ordinal)
                .Select(static entry => $"{entry.Key}\t{entry.Value}\n"))));
    }

    void Each<T>(IReadOnlyCollection<T> items, Action<T> make)
    {
        var done = 0;
        try
        {
            Parallel.ForEach(items, new ParallelOptions { MaxDegreeOfParallelism = threads }, item =>
            {
                make(item);
                progress.Tell(Interlocked.Increment(ref done) / (double)items.Count);
            });
        }
        catch (AggregateException several)
        {
            System.Runtime.ExceptionServices.ExceptionDispatchInfo.Throw(several.InnerExceptions[0]);
        }
    }

    void Stage(string asset, byte[] bytes)
    {
        var target = Path.Combine(staged, asset);
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        File.WriteAllBytes(target, bytes);
    }
}
