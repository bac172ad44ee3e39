using System.Text.RegularExpressions;

namespace Bannerhall.ContentBuilder;

/// <summary>Further names of pictures and sounds, and a check that everything asked for exists.</summary>
sealed partial class Names
{
    readonly Dictionary<string, RecipeLine> aliases = new(StringComparer.Ordinal);
    readonly List<(string Start, string Target)> defaults = [];

    public Names(string file)
    {
        foreach (var line in RecipeLine.Read(file))
        {
            if (line.Words is not [var name, var target]) throw line.Error("expected a name and the picture or sound it is");
            if (name.EndsWith('*')) defaults.Add((name[..^1], target));
            else if (!aliases.TryAdd(name, line)) throw line.Error($"{name} is listed twice");
        }
        defaults.Sort(static (a, b) => b.Start.Length - a.Start.Length);
    }

    /// <summary>Everything by its own name and by its further ones.</summary>
    public Dictionary<string, T> Complete<T>(IEnumerable<T> pieces) where T : Piece
    {
        var known = new Dictionary<string, T>(StringComparer.Ordinal);
        foreach (var piece in pieces)
            if (!known.TryAdd(piece.Name, piece)) throw new ContentException("content/art", $"{piece.Name} is made twice");
        foreach (var (name, line) in aliases)
        {
            if (known.TryGetValue(line.Words[1], out var piece) && !known.TryAdd(name, piece)) throw line.Error($"{name} has a picture of its own");
            foreach (var house in House.Others)
                if (known.TryGetValue($"{line.Words[1]}.{house.Name}", out var own)) known.TryAdd($"{name}.{house.Name}", own);
        }
        return known;
    }

    /// <summary>An alias that leads nowhere is a slip of the pen.</summary>
    public void Check(IReadOnlyDictionary<string, Picture> pictures, IReadOnlyDictionary<string, Piece> sounds)
    {
        foreach (var line in aliases.Values)
            if (!pictures.ContainsKey(line.Words[1]) && !sounds.ContainsKey(line.Words[1])) throw line.Error($"there is no {line.Words[1]}");
    }

    /// <summary>Gives what tables and screens ask for, and nobody has drawn, the picture of its kind.</summary>
    /// <returns>One line for each name, with the place that asks for it.</returns>
    public List<string> FillGaps(Dictionary<string, Picture> pictures, IReadOnlyDictionary<string, Piece> sounds, string content)
    {
        List<string> missing = [];
        HashSet<string> seen = [];
        var folders = pictures.Keys.Concat(sounds.Keys).Where(static name => name.Contains('/')).Select(static name => name.Split('/')[0]).ToHashSet();
        foreach (var (name, place) in Wanted(content, folders))
        {
            if (pictures.ContainsKey(name) || sounds.ContainsKey(name) || !seen.Add(name)) continue;
            var rule = defaults.Find(rule => name.StartsWith(rule.Start, StringComparison.Ordinal));
            var stand = rule.Target?.Replace("*", name[rule.Start.Length..]);
            if (stand != null && pictures.TryGetValue(stand, out var picture)) pictures[name] = picture;
            else stand = null;
            if (rule.Target?.Contains('*') == true && stand != null) continue;
            missing.Add(stand == null ? $"{name}\t{place}" : $"{name}\t{place}\tlooks like {stand}");
        }
        return missing;
    }

    /// <summary>The files that ask for pictures and sounds by name.</summary>
    public static IEnumerable<string> Askers(string content) =>
        new[] { ("tables", "*.tsv"), ("ui", "*.ui") }
            .Select(kind => (Folder: Path.Combine(content, kind.Item1), Pattern: kind.Item2))
            .Where(static kind => Directory.Exists(kind.Folder))
            .SelectMany(static kind => Directory.EnumerateFiles(kind.Folder, kind.Pattern, SearchOption.AllDirectories));

    static IEnumerable<(string Name, string Place)> Wanted(string content, HashSet<string> folders) =>
        Askers(content).Order(StringComparer.Ordinal).SelectMany(file => file.EndsWith(".ui") ? InScreen(file, content) : InTable(file, content, folders));

    static IEnumerable<(string, string)> InScreen(string file, string content)
    {
        var number = 0;
        foreach (var line in File.ReadLines(file))
        {
            number++;
            foreach (Match match in PictureWord().Matches(line))
                foreach (var name in match.Groups[1].Value.Split('|')) yield return (name, $"{Path.GetRelativePath(content, file)}({number})");
        }
    }

    /// <summary>Whatever stands in a column of icons, and elsewhere what begins with a folder of ours.</summary>
    static IEnumerable<(string, string)> InTable(string file, string content, HashSet<string> folders)
    {
        string[]? columns = null;
        var number = 0;
        foreach (var line in File.ReadLines(file))
        {
            number++;
            if (line.StartsWith('#') || line.Length == 0) continue;
            var cells = line.Split('\t');
            if (columns == null)
            {
                columns = cells;
                continue;
            }
            for (var i = 0; i < Math.Min(cells.Length, columns.Length); i++)
            {
                var isIcon = columns[i].EndsWith("icon:text", StringComparison.OrdinalIgnoreCase);
                var folder = cells[i].IndexOf('/') is > 0 and var end && !cells[i].EndsWith(".uab") ? cells[i][..end] : "";
                if (cells[i].Length > 0 && (isIcon || folders.Contains(folder))) yield return (cells[i], $"{Path.GetRelativePath(content, file)}({number})");
            }
        }
    }

    [GeneratedRegex("""\bpic=~?"?([^\s"~]+)""")]
    private static partial Regex PictureWord();
}
