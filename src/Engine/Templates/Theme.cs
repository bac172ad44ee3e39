namespace Bannerhall.Engine;

/// <summary>
/// The styles of theme.ui. A style is a line of words that stands in for its name; lines below it are pieces
/// that come along as first children of every node with that style.
/// </summary>
public sealed class Theme
{
    readonly Dictionary<string, UiLine> styles = new(StringComparer.Ordinal);

    public static Theme Empty { get; } = new();

    public IReadOnlyCollection<string> Names => styles.Keys;

    /// <exception cref="TemplateException"/>
    public static Theme Read(string file, string text)
    {
        var theme = new Theme();
        theme.Add(file, text);
        return theme;
    }

    /// <summary>Adds the styles of another file.</summary>
    public void Add(string file, string text)
    {
        foreach (var line in UiLine.Read(file, text))
        {
            var name = line.Words[0];
            if (name.Kind != UiWordKind.Flag) throw new TemplateException(line, name, "expected a style's name.");
            if (!styles.TryAdd(name.Key, line)) throw new TemplateException(line, name, $"the style \"{name.Key}\" stands in line {styles[name.Key].Number} already.");
        }
    }

    /// <exception cref="TemplateException">There is no such style.</exception>
    internal UiLine Find(UiLine user, UiWord word)
    {
        if (styles.TryGetValue(word.Key, out var style)) return style;
        var near = styles.Keys.MinBy(known => Spelling.Distance(known, word.Key));
        throw new TemplateException(user, word, $"the theme has no style \"{word.Key}\"{(near == null ? "" : $"; did you mean \"{near}\"?")}");
    }
}
