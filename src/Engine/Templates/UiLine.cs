/*
 * Turns the text of a .ui file into a tree of lines by their indentation and cuts the lines into
 * typed words. Read walks the text once, hands what is neither blank nor a comment to a Cutter,
 * and finds a line's parent with a stack of the lines that enclose it. The Cutter moves one shared
 * position, at, through the line: its reading methods start where the last one stopped and leave
 * at just behind what they took. Malformed input ends the reading with a TemplateException.
 */
using System.Text;

namespace Bannerhall.Engine;

/// <summary>
/// Flag, Style and Part carry their name in Key; Text, Sample and TextId leave Key empty and carry
/// their content in Value. So Key + Value yields a name whether it was written bare or quoted.
/// </summary>
public enum UiWordKind
{
    /// <summary>A bare word: <c>row</c>, <c>off</c>, a node's name.</summary>
    Flag,
    /// <summary><c>key=value</c></summary>
    Pair,
    /// <summary><c>"text"</c></summary>
    Text,
    /// <summary><c>~"sample"</c>: measured and shown in previews, empty in the game.</summary>
    Sample,
    /// <summary><c>#1002</c>: a row of the text table.</summary>
    TextId,
    /// <summary><c>@style</c></summary>
    Style,
    /// <summary><c>+component(arguments)</c></summary>
    Part,
}

/// <param name="Column">Counted from 1.</param>
public sealed record UiWord(UiWordKind Kind, string Key, string Value, int Column);

/// <summary>One line of a .ui file, cut into words, and the lines indented below it.</summary>
public sealed class UiLine(string file, int number, int indent)
{
    public string File { get; } = file;
    public int Number { get; } = number;
    public int Indent { get; } = indent;
    /// <summary>
    /// Never empty on a line that Read returns, since blank and comment lines are skipped; callers
    /// take Words[0] unchecked.
    /// </summary>
    public List<UiWord> Words { get; } = [];
    public List<UiLine> Below { get; } = [];

    /// <summary>The lines without indentation, each with its tree.</summary>
    /// <exception cref="TemplateException"/>
    public static List<UiLine> Read(string file, string text)
    {
        List<UiLine> roots = [];
        Stack<UiLine> above = new();
        var number = 0;
        foreach (var raw in text.AsSpan().EnumerateLines())
        {
            number++;
            var content = raw.TrimStart(' ');
            if (content.IsWhiteSpace() || content.StartsWith("//")) continue;
            var indent = raw.Length - content.Length;
            // Only spaces were trimmed, so a tab in the indentation ends up as the first character
            // here. Lines of nothing but whitespace have already been skipped.
            if (content[0] == '\t') throw new TemplateException(file, number, indent + 1, "indent with spaces, not with tabs.");

            var line = new UiLine(file, number, indent);
            new Cutter(line, raw).Cut();
            while (above.TryPeek(out var last) && last.Indent >= indent) above.Pop();
            // Reached only before the first root: a line at indent 0 leaves the stack only for
            // another one at 0.
            if (above.Count == 0 && indent > 0) throw new TemplateException(file, number, indent + 1, "the first line of a tree stands at the margin.");
            (above.Count == 0 ? roots : above.Peek().Below).Add(line);
            // With indents 0, 4, 8, 4 the last line pops 8 and 4 and becomes a second child of the
            // first line.
            above.Push(line);
        }
        return roots;
    }

    ref struct Cutter(UiLine line, ReadOnlySpan<char> text)
    {
        readonly ReadOnlySpan<char> text = text;
        int at = line.Indent;

        public void Cut()
        {
            while (true)
            {
                while (at < text.Length && text[at] == ' ') at++;
                // Two slashes begin a comment only where a word could begin; inside a quoted text
                // or a bare word they are kept.
                if (at >= text.Length || text[at..].StartsWith("//")) return;
                line.Words.Add(Next());
            }
        }

        UiWord Next()
        {
            var column = at + 1;
            switch (text[at])
            {
                case '"': return new UiWord(UiWordKind.Text, "", Quoted(), column);
                case '~':
                    at++;
                    if (at >= text.Length || text[at] != '"') throw Fault(column, "expected a quoted sample text after ~.");
                    return new UiWord(UiWordKind.Sample, "", Quoted(), column);
                case '#': return new UiWord(UiWordKind.TextId, "", Number(column), column);
                case '@':
                    at++;
                    return new UiWord(UiWordKind.Style, Bare("a style's name after @", column), "", column);
                case '+':
                    at++;
                    var part = Bare("a component's name after +", column);
                    return new UiWord(UiWordKind.Part, part, at < text.Length && text[at] == '(' ? Arguments() : "", column);
            }
            var word = Bare("a word", column);
            if (at >= text.Length || text[at] != '=') return new UiWord(UiWordKind.Flag, word, "", column);
            at++;
            // These signs lead Next to a text, sample or number, so it recurses once at most.
            // title=~"Bag" gives Key title and Value ~Bag.
            if (at < text.Length && text[at] is '"' or '~' or '#')
            {
                // A text handed on to the style's own lines keeps its sign, so that they can tell sample from text.
                var value = Next();
                return new UiWord(UiWordKind.Pair, word,
                    value.Kind switch { UiWordKind.Sample => "~", UiWordKind.TextId => "#", _ => "" } + value.Value, column);
            }
            return new UiWord(UiWordKind.Pair, word, Bare($"a value after {word}=", at + 1, stopAtEquals: false), column);
        }

        string Bare(string what, int column, bool stopAtEquals = true)
        {
            var from = at;
            while (at < text.Length && text[at] is not (' ' or '"' or '(') && !(stopAtEquals && text[at] == '=')) at++;
            // Besides reporting the gap, this keeps Cut from looping forever on a stray ( or =,
            // which Bare stops at without moving.
            if (at == from) throw Fault(column, $"expected {what}.");
            return text[from..at].ToString();
        }

        string Number(int column)
        {
            var from = ++at;
            while (at < text.Length && char.IsAsciiDigit(text[at])) at++;
            if (at == from) throw Fault(column, "expected the number of a text after #.");
            return text[from..at].ToString();
        }

        string Arguments()
        {
            var from = at + 1;
            // The first closing bracket ends the arguments, even within quotes; what stands
            // between is kept raw, spaces included.
            var end = text[from..].IndexOf(')');
            if (end < 0) throw Fault(at + 1, "this bracket is never closed.");
            at = from + end + 1;
            return text.Slice(from, end).ToString();
        }

        string Quoted()
        {
            var column = at + 1;
            var value = new StringBuilder();
            for (at++; at < text.Length; at++)
            {
                if (text[at] == '"')
                {
                    at++;
                    return value.ToString();
                }
                // A backslash before n makes a line break, and before another character it yields
                // that character, so \" does not end the text. The length check keeps ++at inside
                // the line.
                if (text[at] != '\\' || at + 1 == text.Length) value.Append(text[at]);
                else value.Append(text[++at] == 'n' ? '\n' : text[at]);
            }
            throw Fault(column, "this text has no closing quote.");
        }

        readonly TemplateException Fault(int column, string message) => new(line.File, line.Number, column, message);
    }
}
