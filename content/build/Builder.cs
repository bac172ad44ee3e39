using System.Diagnostics;
using Bannerhall.Engine;
using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>A content file that can't be used: where, and what was expected there.</summary>
public sealed class ContentException(string file, int line, int column, string message)
    : Exception($"{file}({line},{column}): error: {message}")
{
    public ContentException(string file, string message) : this(file, 1, 1, message) { }
}

/// <summary>One kind of content on its way from what was authored to what the game loads.</summary>
public interface IBuildStep
{
    string Name { get; }

    /// <summary>
    /// Changes when the code that shapes the result may have changed: the builder's own and, by default, the engine's.
    /// A step that works with types of the game says <see cref="Stamp.Game"/>, one that has its sources among its inputs "".
    /// </summary>
    string Version => Stamp.Engine;

    /// <summary>Everything the step reads. It runs again only when one of these, or its version, has changed.</summary>
    IEnumerable<string> Inputs(Builder builder);

    /// <summary>Writes assets under <see cref="Builder.Staged"/>, each at the path the game asks for it by.</summary>
    void Run(Builder builder);
}

/// <summary>
/// Runs the steps whose inputs have changed, then packs what they staged. The output folder can be deleted at
/// any time.
/// </summary>
public sealed class Builder(string content, string output)
{
    static readonly IBuildStep[] steps =
    [
        new ArtStep(),
        new BuildTagStep(),
        new EffectStep(),
        new EntranceStep(),
        new ShotStep(),
        new FigureStep(),
        new LevelStep(),
        new SceneStep(),
        new ScriptStep(),
        new TableStep(),
        new TemplateStep(),
    ];

    public string Content { get; } = Path.GetFullPath(content);
    public string Output { get; } = Path.GetFullPath(output);

    /// <summary>Assets as files, one folder for each step, before they are packed.</summary>
    public string Staged(IBuildStep step) => Path.Combine(Output, "staged", step.Name);

    public void Run(string? only = null, bool withTables = false)
    {
        using var alone = FolderLock.Wait(Output);
        foreach (var step in steps)
        {
            if (only != null && step.Name != only) continue;
            var watch = Stopwatch.StartNew();
            var stamp = Stamp.Of(step.Version, step.Inputs(this));
            var stampFile = Path.Combine(Output, "stamps", step.Name);
            if (File.Exists(stampFile) && File.ReadAllText(stampFile) == stamp) continue;

            Directory.CreateDirectory(Path.GetDirectoryName(stampFile)!);
            File.Delete(stampFile);      // a step that is cut short runs again
            if (Directory.Exists(Staged(step))) Directory.Delete(Staged(step), recursive: true);
            Directory.CreateDirectory(Staged(step));
            step.Run(this);
            File.WriteAllText(stampFile, stamp);
            Console.WriteLine($"content: {step.Name} in {watch.Elapsed.TotalSeconds:0.0} s");
        }
        new Packer(this).Run(withTables);
        CopyPlain();
    }

    /// <summary>The program's settings and the pages that a browser shows go along as they are.</summary>
    void CopyPlain()
    {
        var pages = Path.Combine(Content, "pages");
        foreach (var file in (Directory.Exists(pages) ? Directory.EnumerateFiles(pages).Where(static file => !file.EndsWith(".md")) : [])
            .Append(Path.Combine(Content, "settings.json")))
        {
            if (!File.Exists(file)) continue;
            var copy = Path.Combine(Output, Path.GetRelativePath(Content, file));
            if (File.GetLastWriteTimeUtc(copy) == File.GetLastWriteTimeUtc(file)) continue;      // a copy keeps it; somebody may be reading this one
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy, overwrite: true);
        }
    }
}

/// <summary>Tells whether files have changed since they were last looked at, or the code that makes something of them.</summary>
static class Stamp
{
    /// <summary>The builder's build would change with every public member of the game, so its sources stand for it.</summary>
    public static readonly string Engine = Build(typeof(RunningGame)) + Of("", new[] { "Levels", "Scripts", "Tables", "Ui", "World" }
        .SelectMany(static folder => Directory.EnumerateFiles(Folders.Find(Path.Combine("content", "build", folder)), "*.cs", SearchOption.AllDirectories)));

    public static readonly string Game = Build(typeof(JsCfgBase)) + Engine;

    static string Build(Type type) => type.Assembly.ManifestModule.ModuleVersionId.ToString("N");

    public static string Of(string version, IEnumerable<string> files)
    {
        var text = new System.Text.StringBuilder(version).AppendLine();
        foreach (var file in files.Order(StringComparer.Ordinal))
        {
            var info = new FileInfo(file);
            text.Append(file).Append(' ').Append(info.Length).Append(' ').Append(info.LastWriteTimeUtc.Ticks).AppendLine();
        }
        return text.ToString();
    }
}

public static class Folders
{
    /// <summary>A folder of the project, looked for from the program's place upwards.</summary>
    public static string Find(string name)
    {
        for (var folder = AppContext.BaseDirectory; folder != null; folder = Path.GetDirectoryName(folder))
            if (File.Exists(Path.Combine(folder, "Bannerhall.slnx"))) return Path.Combine(folder, name);
        throw new DirectoryNotFoundException($"The project's folder \"{name}\" is nowhere above {AppContext.BaseDirectory}.");
    }
}
