namespace Bannerhall.ContentBuilder;

/// <summary>Turns content/levels/*.level into the layout file "Data/Levels/MapbaseInfo".</summary>
public sealed class LevelStep : IBuildStep
{
    public string Name => "levels";

    public IEnumerable<string> Inputs(Builder builder) => Files(builder.Content);

    public void Run(Builder builder)
    {
        var target = Path.Combine(builder.Staged(this), "Data", "Levels", "MapbaseInfo.bytes");
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        File.WriteAllBytes(target, LevelFile.Write(Read(builder.Content)));
    }

    public static List<LevelText> Read(string content)
    {
        Dictionary<int, (LevelText Level, string File)> levels = [];
        foreach (var file in Files(content))
            foreach (var level in LevelText.ParseAll(File.ReadAllText(file), file))
            {
                level.CheckBattle();
                if (!levels.TryAdd(level.Id, (level, file))) throw new ContentException(file, $"level {level.Id} is also in {levels[level.Id].File}");
            }
        foreach (var (level, _) in levels.Values)
            if (level.Like > 0) level.Repeat(levels.GetValueOrDefault(level.Like).Level);
        foreach (var (level, _) in levels.Values)
            if (level.Like == 0) level.Raise(level.Stronger);
        foreach (var (level, file) in levels.Values)
            if (!levels.ContainsKey(level.Path)) throw new ContentException(file, $"level {level.Path}, whose path is walked, does not exist");
        return [.. levels.Values.Select(static l => l.Level)];
    }

    public static IEnumerable<string> Files(string content)
    {
        var folder = Path.Combine(content, "levels");
        return Directory.Exists(folder) ? Directory.EnumerateFiles(folder, "*.level", SearchOption.AllDirectories).Order(StringComparer.Ordinal) : [];
    }
}
