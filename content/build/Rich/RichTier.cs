using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Bannerhall.Engine;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// Makes the rich art once for a machine: fetches the art package, dresses the cast, paints cards, and packs all of it
/// into bundles that take the place of the drawn ones. The finished folder appears at once or not at all.
/// </summary>
sealed class RichTier(string content, string folder, int threads)
{
    /// <summary>Count this up when the code here makes something else of the same recipes.</summary>
    const string Version = "1";

    readonly string recipes = Path.Combine(content, "rich");
    readonly string work = Path.Combine(folder, "work");

    readonly ConcurrentDictionary<string, string> models = new(StringComparer.Ordinal), pictures = new(StringComparer.Ordinal), sounds = new(StringComparer.Ordinal);

    string Finished => Path.Combine(folder, "allAssets");

    public static int Run(string content, Func<string, string?> argument)
    {
        var folder = argument("--to") ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Bannerhall", "rich");
        var threads = int.TryParse(argument("--threads"), out var asked) ? asked : Math.Max(1, Environment.ProcessorCount / 2);
        Directory.CreateDirectory(folder);
        var skip = Path.Combine(folder, RichProgress.SkipName);
        if (argument("--again") != null) File.Delete(skip);
        if (File.Exists(skip)) return 0;
        try
        {
            using var alone = Lock(folder);
            if (alone == null) return 0;
            try
            {
                new RichTier(content, folder, threads).Make(argument("--only"), argument("--names"));
            }
            finally
            {
                File.Delete(Path.Combine(folder, RichProgress.FileName));
            }
            return 0;
        }
        catch (SkippedException skipped)
        {
            Console.WriteLine(skipped.Message);
            return 0;
        }
    }

    /// <summary>Only one program at a time makes the art of a machine; null while another does.</summary>
    static FileStream? Lock(string folder)
    {
        try
        {
            return new FileStream(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException)
        {
            Console.WriteLine("rich art: another program is making it already.");
            return null;
        }
    }

    void Make(string? only, string? names)
    {
        var stamp = Stamp();
        var stampFile = Path.Combine(folder, "stamp");
        if (only == null && names == null && Directory.Exists(Finished) && File.Exists(stampFile) && File.ReadAllText(stampFile) == stamp) return;

        var progress = new RichProgress(folder);
        using var art = new ForeignArt(new RichPackage(recipes, folder, progress).Get());
        var builder = new Builder(content, work);
        if (Directory.Exists(work)) Directory.Delete(work, recursive: true);
        if (only is null or "figures") Figures(art, progress, names);

        if (only is null or "cards") Cards(art, progress, names);
        if (only is null or "scenery") Landscape(art, progress);
        if (only is null or "sounds") Sounds(art);
        WriteLists();

        progress.Begin("打包", 0.95, 1);
        new Packer(builder).RunBundles();
        var old = Path.Combine(folder, "old");
        if (Directory.Exists(old)) Directory.Delete(old, recursive: true);
        File.Delete(stampFile);
        if (Directory.Exists(Finished)) Directory.Move(Finished, old);
        Directory.Move(Path.Combine(work, "allAssets"), Finished);
        if (only == null && names == null) File.WriteAllText(stampFile, stamp);
        Directory.Delete(work, recursive: true);
        if (Directory.Exists(old)) Directory.Delete(old, recursive: true);
    }

    void Figures(ForeignArt art, RichProgress progress, string? names)
    {
        progress.Begin("制作人物模型", 0.6, 0.7);
        var figures = new RichFigures(art, content);
        var wanted = names?.Split(',');
        var cast = figures.Cast().Where(line => wanted == null || Array.Exists(wanted, name => line.Words[1].Key.Contains(name, StringComparison.Ordinal))).ToList();
        Each(cast, progress, line =>
        {
            if (figures.Make(line) is { } figure)
                Stage($"{(line.Words[0].Key == "pet" ? "PetUnit" : "CombatUnit")}/{figure.Name}.unit", FigureFile.Write(figure));
        });
    }

    void Cards(ForeignArt art, RichProgress progress, string? names)
    {
        progress.Begin("绘制武将立绘", 0.7, 0.88);
        var figures = new RichFigures(art, content);
        var cards = new RichCards(figures, recipes);
        var cast = figures.Cast().ToDictionary(static line => line.Words[1].Key);
        Each([.. cards.Lines.Where(line => names == null || names.Split(',').Contains(line.Words[0]))], progress, line =>
        {
            var file = $"rich/card/{line.Words[0]}.webp";
            Stage(file, cards.Make(line, cast.GetValueOrDefault(line.Words[0]) ?? throw line.Error("nobody in the cast has this name")));
            pictures[$"card/{line.Words[0]}"] = $"{file}\t{RichCards.Width}\t{RichCards.Height}\t0\t0\t0\t0";
        });
    }

    void Landscape(ForeignArt art, RichProgress progress)
    {
        progress.Begin("制作场景", 0.88, 0.95);
        var scenery = new Scenery(art, recipes);
        Each([.. scenery.Lines], progress, line =>
        {
            foreach (var (name, prop) in scenery.Make(line)) Name(name, $"rich/scenery/{name["prop/".Length..]}.prop", FigureFile.Write(prop));
        });
        Each([.. scenery.Textures], progress, texture => Name(texture.Name, $"rich/scenery/{texture.Name["scenery/".Length..]}.webp", texture.Make()));
    }

    void Sounds(ForeignArt art)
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
        foreach (var (file, names) in new[] { ("models", models), ("pictures", pictures), ("sounds", sounds) })
            Stage($"rich/{file}.txt", Encoding.UTF8.GetBytes(string.Concat(names.OrderBy(static entry => entry.Key, StringComparer.Ordinal).Select(static entry => $"{entry.Key}\t{entry.Value}\n"))));
    }

    void Each<T>(IReadOnlyCollection<T> items, RichProgress progress, Action<T> make)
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
        var target = Path.Combine(work, "staged", "rich", asset);
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        File.WriteAllBytes(target, bytes);
    }

    /// <summary>Changes with the recipes and the cast.</summary>
    string Stamp()
    {
        var text = new StringBuilder(Version);
        foreach (var file in Directory.EnumerateFiles(recipes).Concat(Directory.EnumerateFiles(Path.Combine(content, "models"))).Order(StringComparer.Ordinal)) text.Append(File.ReadAllText(file));
        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())));
    }
}
