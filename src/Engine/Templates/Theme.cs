namespace Bannerhall.Engine;

/// <summary>
/// The styles of theme.ui. A style is a line of words that stands in for its name; lines below it are pieces
/// that come along as first children of every node with that style.
/// </summary>
/// <remarks>
/// "house.jade Union .." makes templates of these folders, or single ones, a family with a light of its own: "jade/text" is its
/// style for "text". "colors.paper FF0000=AA2814 .." tells how named colours look where a label says colors=paper.
/// </remarks>
public sealed partial class Theme
{
    const string House = "house.";

    readonly Dictionary<string, UiLine> styles = new(StringComparer.Ordinal);
    readonly Dictionary<string, string> houses = new(StringComparer.OrdinalIgnoreCase);
    readonly List<UiLine> houseLines = [];

    public static Theme Empty { get; } = new();

    /// <summary>The houses as they are written: each line with its name; the members follow the line's first word.</summary>
    public IEnumerable<(string House, UiLine Line)> Houses => houseLines.Select(static line => (line.Words[0].Key.Substring(House.Length), line));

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
            if (name.Key == "colors" || name.Key.StartsWith("colors.", StringComparison.Ordinal)) ReadColors(line);
            else if (name.Key.StartsWith(House, StringComparison.Ordinal))
            {
                houseLines.Add(line);
                foreach (var member in line.Words.Skip(1)) houses[member.Key] = name.Key[House.Length..];
            }
            else if (!styles.TryAdd(name.Key, line))
                throw new TemplateException(line, name, $"the style \"{name.Key}\" stands in line {styles[name.Key].Number} already.");
        }
    }

    /// <summary>The house of a template: its own, or that of the nearest folder that has one; "" for none.</summary>
    /// <param name="file">Its path, from wherever it was read; what follows "ui/" counts.</param>
    public string HouseOf(string file)
    {
        const string Root = "/ui/";
        var name = "/" + Path.ChangeExtension(file, null).Replace('\\', '/');
        name = name.LastIndexOf(Root, StringComparison.OrdinalIgnoreCase) is >= 0 and var at ? name[(at + Root.Length)..] : name[1..];
        for (var end = name.Length; end > 0; end = name.LastIndexOf('/', end - 1))
            if (houses.TryGetValue(name[..end], out var house)) return house;
        return "";
    }

    /// <summary>A house's own style, or the one that all share. Where the house's own names the same style, it means the shared one.</summary>
    /// <exception cref="TemplateException">There is no such style.</exception>
    internal UiLine Find(UiLine user, UiWord word, string house)
    {
        if (house != "" && styles.TryGetValue($"{house}/{word.Key}", out var own) && own != user) return own;
        if (styles.TryGetValue(word.Key, out var style)) return style;
        var near = styles.Keys.MinBy(known => Spelling.Distance(known, word.Key));
        throw new TemplateException(user, word, $"the theme has no style \"{word.Key}\"{(near == null ? "" : $"; did you mean \"{near}\"?")}");
    }

    partial void ReadColors(UiLine line);
}
