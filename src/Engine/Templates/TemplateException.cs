namespace Bannerhall.Engine;

/// <summary>A template or theme that can't be used: where, and what was expected there.</summary>
public sealed class TemplateException(string file, int line, int column, string message)
    : Exception($"{file}({line},{column}): error: {message}")
{
    public TemplateException(UiLine line, UiWord word, string message) : this(line.File, line.Number, word.Column, message) { }
    public TemplateException(UiLine line, string message) : this(line.File, line.Number, line.Indent + 1, message) { }
}
