namespace Bannerhall.Engine;

/// <summary>A template or theme that can't be used: where, and what was expected there.</summary>
public sealed class TemplateException(string file, int line, int column, string expectation)
    : Exception($"{file}({line},{column}): error: {expectation}")
{
    public TemplateException(UiLine line, UiWord word, string expectation) : this(line.File, line.Number, word.Column, expectation) { }
    public TemplateException(UiLine line, string expectation) : this(line.File, line.Number, line.Indent + 1, expectation) { }

    public string File { get; } = file;
    public int Line { get; } = line;
    public int Column { get; } = column;
    public string Expectation { get; } = expectation;
}
