namespace Bannerhall.ContentBuilder;

/// <summary>A line of a recipe file without its comment.</summary>
readonly record struct RecipeLine(string File, int Number, string[] Words)
{
    public string Text => string.Join(' ', Words);

    public ContentException Error(string message) => new(File, Number, 1, message);

    /// <summary>Reads text files of words; "#" starts a comment.</summary>
    public static IEnumerable<RecipeLine> Read(string file)
    {
        var number = 0;
        foreach (var line in System.IO.File.ReadLines(file))
        {
            number++;
            var words = line.Split('#')[0].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length > 0) yield return new RecipeLine(file, number, words);
        }
    }

    /// <summary>Reads a file whose parts each begin with a line of one word and what that line names.</summary>
    public static IEnumerable<RecipeLine[]> ReadParts(string file, string begin)
    {
        List<RecipeLine> part = [];
        foreach (var line in Read(file))
        {
            if (line.Words[0] == begin && part.Count > 0)
            {
                yield return [.. part];
                part.Clear();
            }
            part.Add(line);
        }
        if (part.Count > 0) yield return [.. part];
    }
}
