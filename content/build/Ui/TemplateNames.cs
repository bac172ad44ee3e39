using Bannerhall.Engine;
using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>Looks after the templates that others name: the table of screens, and the houses of the theme.</summary>
/// <param name="templates">Their paths below content/ui, without the ending.</param>
public sealed class TemplateNames(IEnumerable<string> templates)
{
    readonly HashSet<string> templates = [.. templates];

    /// <exception cref="ContentException">A screen would have nothing to show.</exception>
    public void Check(TableSet tables)
    {
        foreach (var screen in tables.Rows<JSCUIinfoCfg>())
            if (screen.asset != "" && !templates.Contains(screen.asset))
                throw tables.Of<JSCUIinfoCfg>().PlaceOf(screen.id)
                    .Error($"screen {screen.id} has no template {screen.asset}.ui; {Meant(screen.asset, templates)}");
    }

    /// <exception cref="ContentException">A house that nobody draws, or a member that is neither a template nor a folder of them.</exception>
    public void Check(Theme theme)
    {
        var drawn = House.Others.Select(static house => house.Name).ToList();
        var known = templates.Concat(templates.SelectMany(FoldersOf)).ToHashSet(StringComparer.OrdinalIgnoreCase);
        foreach (var (house, line) in theme.Houses)
        {
            if (!drawn.Contains(house)) throw Error(line, line.Words[0], $"there is no house \"{house}\"; {Meant(house, drawn)}");
            foreach (var member in line.Words.Skip(1))
                if (!known.Contains(member.Key))
                    throw Error(line, member, $"\"{member.Key}\" is neither a template nor a folder of them; {Meant(member.Key, known)}");
        }
    }

    static IEnumerable<string> FoldersOf(string template)
    {
        for (var end = template.LastIndexOf('/'); end > 0; end = template.LastIndexOf('/', end - 1)) yield return template[..end];
    }

    static string Meant(string word, IEnumerable<string> known) => $"did you mean \"{known.MinBy(one => Spelling.Distance(one, word))}\"?";
    static ContentException Error(UiLine line, UiWord word, string message) => new(line.File, line.Number, word.Column, message);
}
