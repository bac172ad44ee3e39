using System.Globalization;
using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>
/// Reads the words of a line as settings. Values are numbers, ranges (1..2), curves over a life (0>1>0), places
/// (x,y,z) and colours (rrggbb or rrggbbaa). <see cref="Finish"/> refuses what nobody asked for, so that misspelt
/// words are found.
/// </summary>
public sealed class Settings(UiLine line)
{
    readonly HashSet<UiWord> read = [];

    public UiLine Line => line;

    /// <summary>A word, or several in quotes, by its place among those without a value; "" when there are fewer.</summary>
    public string Word(int index)
    {
        foreach (var word in line.Words)
        {
            if (word.Kind is not (UiWordKind.Flag or UiWordKind.Text) || index-- > 0) continue;
            read.Add(word);
            return word.Kind == UiWordKind.Text ? word.Value : word.Key;
        }
        return "";
    }

    /// <summary>Whether a bare word stands on the line.</summary>
    public bool Has(string flag)
    {
        foreach (var word in line.Words)
        {
            if (word.Kind != UiWordKind.Flag || word.Key != flag) continue;
            read.Add(word);
            return true;
        }
        return false;
    }

    /// <summary>The components that a line asks for: "+CameraHelper".</summary>
    public IEnumerable<string> Parts()
    {
        foreach (var word in line.Words)
        {
            if (word.Kind != UiWordKind.Part) continue;
            read.Add(word);
            yield return word.Key;
        }
    }

    public string Text(string key, string missing = "") => Find(key)?.Value ?? missing;

    public float Number(string key, float missing = 0) => Find(key) is { } word ? Number(word, word.Value) : missing;

    public Span Span(string key, Span missing)
    {
        if (Find(key) is not { } word) return missing;
        var middle = word.Value.IndexOf("..", StringComparison.Ordinal);
        return middle < 0 ? Number(word, word.Value) : new Span(Number(word, word.Value.AsSpan(0, middle)), Number(word, word.Value.AsSpan(middle + 2)));
    }

    public Vector3 Place(string key, Vector3 missing = default)
    {
        if (Find(key) is not { } word) return missing;
        var parts = word.Value.Split(',');
        return parts.Length switch
        {
            1 => new Vector3(Number(word, parts[0])),
            3 => new Vector3(Number(word, parts[0]), Number(word, parts[1]), Number(word, parts[2])),
            _ => throw Wrong(word, "a place is x,y,z"),
        };
    }

    public Color Color(string key, Color missing) => Find(key) is { } word ? Color(word, word.Value) : missing;

    public Color[] Colors(string key, params Color[] missing) =>
        Find(key) is { } word ? Array.ConvertAll(word.Value.Split('>'), part => Color(word, part)) : missing;

    public float[] Curve(string key, params float[] missing) =>
        Find(key) is { } word ? Array.ConvertAll(word.Value.Split('>'), part => Number(word, part)) : missing;

    public T Choice<T>(string key, T missing) where T : struct, Enum
    {
        if (Find(key) is not { } word) return missing;
        return Enum.TryParse<T>(word.Value, ignoreCase: true, out var value) && Enum.IsDefined(value) ? value
            : throw Wrong(word, $"one of {string.Join(", ", Enum.GetNames<T>()).ToLowerInvariant()} is expected");
    }

    /// <exception cref="TemplateException">A word on the line means nothing here.</exception>
    public void Finish()
    {
        foreach (var word in line.Words)
            if (!read.Contains(word)) throw new TemplateException(line, word, $"\"{word.Key}\" means nothing here.");
    }

    public TemplateException Wrong(string message) => new(line, message);

    UiWord? Find(string key)
    {
        foreach (var word in line.Words)
        {
            if (word.Kind != UiWordKind.Pair || word.Key != key) continue;
            read.Add(word);
            return word;
        }
        return null;
    }

    float Number(UiWord word, ReadOnlySpan<char> text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : throw Wrong(word, $"\"{text}\" is not a number");

    Color Color(UiWord word, string text) =>
        Engine.Color.TryParse(text, out var color) ? color : throw Wrong(word, $"\"{text}\" is not a colour such as ffcc00");

    TemplateException Wrong(UiWord word, string message) => new(line, word, $"{word.Key}: {message}.");
}
