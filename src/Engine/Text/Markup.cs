namespace Bannerhall.Engine;

public enum MarkupKind
{
    None,
    /// <summary><c>[RRGGBB]</c> or <c>[RRGGBBAA]</c>: the colour until its <c>[-]</c>.</summary>
    Color,
    /// <summary><c>[-]</c></summary>
    EndColor,
    /// <summary><c>[s]</c></summary>
    Strike,
    /// <summary><c>[/s]</c></summary>
    EndStrike,
}

/// <summary>The signs in label texts that change the look of what follows.</summary>
public static class Markup
{
    /// <summary>Reads a sign at the start of a text.</summary>
    /// <returns>How many characters it takes; 0 when the text starts with none.</returns>
    public static int Read(ReadOnlySpan<char> text, out MarkupKind kind, out Color color)
    {
        (kind, color) = (MarkupKind.None, default);
        if (text.Length < 3 || text[0] != '[') return 0;
        if (text[2] == ']')
        {
            kind = text[1] switch { '-' => MarkupKind.EndColor, 's' or 'S' => MarkupKind.Strike, _ => MarkupKind.None };
            return kind == MarkupKind.None ? 0 : 3;
        }
        if (text is ['[', '/', 's' or 'S', ']', ..])
        {
            kind = MarkupKind.EndStrike;
            return 4;
        }
        var digits = text is [_, _, _, _, _, _, _, ']', ..] ? 6 : text is [_, _, _, _, _, _, _, _, _, ']', ..] ? 8 : 0;
        if (digits == 0 || text[1] == '#' || !Color.TryParse(text.Slice(1, digits), out color)) return 0;
        kind = MarkupKind.Color;
        return digits + 2;
    }

    /// <summary>How many characters the sign at a place takes; 0 when there is none.</summary>
    public static int LengthAt(string text, int index) => Read(text.AsSpan(index), out _, out _);
}
