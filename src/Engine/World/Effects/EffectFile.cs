/*
 * Turns effect files into one tree of lines for each effect, with its recipes already filled in.
 * Read gathers recipes and effects, then WriteOut copies the recipe's lines through Filled, which
 * replaces the open values, and adds the effect's own lines after them. A "use" line is treated as
 * a small effect of its own, of which just the resulting lines are kept. ToText turns a finished
 * tree back into text.
 */
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Bannerhall.Engine;

/// <summary>
/// Files with many effects. A recipe is a pattern with values left open ($main, $size*0.5); an effect names a recipe,
/// fills those values in, and may add lines of its own.
/// </summary>
public static partial class EffectFile
{
    /// <summary>All effects of some files, recipes written out, by name.</summary>
    /// <exception cref="TemplateException"/>
    public static SortedDictionary<string, UiLine> Read(IEnumerable<(string File, string Text)> files)
    {
        // Effects wait here until all files are read, so one may name a recipe that stands further
        // down or in a later file.
        Dictionary<string, UiLine> recipes = [];
        List<UiLine> effects = [];
        foreach (var (file, text) in files)
            foreach (var line in UiLine.Read(file, text))
            {
                var settings = new Settings(line);
                switch (settings.Word(0))
                {
                    // A later recipe replaces an earlier one of the same name, whereas a second
                    // effect of the same name throws.
                    case "recipe": recipes[settings.Word(1)] = line; break;
                    case "effect": effects.Add(line); break;
                    default: throw settings.Wrong("a recipe or an effect is expected.");
                }
            }
        SortedDictionary<string, UiLine> found = new(StringComparer.Ordinal);
        foreach (var effect in effects)
        {
            var name = new Settings(effect).Word(1);
            if (!found.TryAdd(name, WriteOut(effect, recipes))) throw new TemplateException(effect, $"there are two effects called \"{name}\".");
        }
        return found;
    }

    /// <summary>An effect as text that <see cref="EffectTemplates.Read"/> takes.</summary>
    public static string ToText(UiLine effect)
    {
        var text = new StringBuilder();
        Write(effect, 0);
        return text.ToString();

        void Write(UiLine line, int indent)
        {
            // The indent comes from the depth in the tree, not from the line's own Indent, so
            // lines from recipes and effects fit together.
            text.Append(' ', indent)
                .AppendJoin(' ', line.Words.Select(static word => word.Kind == UiWordKind.Pair ? $"{word.Key}={word.Value}" : word.Key)).Append('\n');
            foreach (var below in line.Below) Write(below, indent + 1);
        }
    }

    static UiLine WriteOut(UiLine effect, Dictionary<string, UiLine> recipes)
    {
        var settings = new Settings(effect);
        var whole = new UiLine(effect.File, effect.Number, 0);
        whole.Words.AddRange(effect.Words.Where(static word => word.Kind == UiWordKind.Flag).Take(2));
        if (settings.Word(2) is not "" and var name)
        {
            if (!recipes.TryGetValue(name, out var recipe)) throw settings.Wrong($"there is no recipe called \"{name}\".");
            // The pairs on the recipe's first line are its open names with their defaults. With
            // size=1 there and size=3 on the effect, size becomes 3; a name that the recipe lacks
            // throws.
            var values = recipe.Words.Where(static word => word.Kind == UiWordKind.Pair).ToDictionary(static word => word.Key, static word => word.Value);
            foreach (var word in effect.Words)
            {
                if (word.Kind != UiWordKind.Pair) continue;
                if (!values.ContainsKey(word.Key)) throw new TemplateException(effect, word, $"the recipe \"{name}\" leaves no \"{word.Key}\" open.");
                values[word.Key] = word.Value;
            }
            foreach (var line in recipe.Below) whole.Below.Add(Filled(line, values));
            if (values.TryGetValue("up", out var up)) whole.Words.Add(new UiWord(UiWordKind.Pair, "up", up, 1));
        }
        foreach (var line in effect.Below)
        {
            // "use" puts another recipe into the effect.
            if (new Settings(line).Word(0) != "use") whole.Below.Add(line);
            else whole.Below.AddRange(WriteOut(line, recipes, effect).Below);
        }
        return whole;
    }

    /// <summary>
    /// Under "effect fire torch", the line "use smoke size=3" is written out as "effect fire smoke
    /// size=3". That heading has no lines below it, so this goes no deeper, and it keeps the number
    /// of the "use" line for error messages.
    /// </summary>
    static UiLine WriteOut(UiLine use, Dictionary<string, UiLine> recipes, UiLine effect)
    {
        var named = new UiLine(use.File, use.Number, 0);
        named.Words.AddRange(effect.Words.Take(2));
        named.Words.AddRange(use.Words.Skip(1));
        return WriteOut(named, recipes);
    }

    /// <summary>
    /// Builds new lines, because several effects may fill the same recipe with different values.
    /// Single words are kept as they are.
    /// </summary>
    static UiLine Filled(UiLine line, Dictionary<string, string> values)
    {
        var filled = new UiLine(line.File, line.Number, line.Indent);
        foreach (var word in line.Words)
            filled.Words.Add(word.Kind == UiWordKind.Pair ? word with { Value = Open().Replace(word.Value, match => Fill(match, line, word)) } : word);
        foreach (var below in line.Below) filled.Below.Add(Filled(below, values));
        return filled;

        string Fill(Match match, UiLine at, UiWord word)
        {
            if (!values.TryGetValue(match.Groups[1].Value, out var value))
                throw new TemplateException(at, word, $"the recipe has no value \"{match.Groups[1].Value}\".");
            if (!match.Groups[2].Success) return value;
            // With size=3, "$size*0.5" gives "1.5", rounded to at most four decimals. A value used
            // with a factor has to be a number, or Parse throws; without a factor it may be any
            // text.
            return (float.Parse(value, CultureInfo.InvariantCulture) * float.Parse(match.Groups[2].Value, CultureInfo.InvariantCulture)).ToString("0.####",
                CultureInfo.InvariantCulture);
        }
    }

    /// <summary>
    /// Group 1 is the name, in lower-case letters; group 2 is the optional factor, without a sign.
    /// </summary>
    [GeneratedRegex(@"\$([a-z]+)(?:\*([0-9]+(?:\.[0-9]+)?))?")]
    private static partial Regex Open();
}
