namespace Bannerhall.Engine;

/// <summary>
/// Where lines may break. Chinese breaks between any two characters, but no line starts with closing punctuation or ends with an opening one.
/// </summary>
static class LineBreaks
{
    const string notFirst = "、。，．：；？！…—～·’”）〕］｝〉》」』】％‰℃!%),.:;?]}>";
    const string notLast = "‘“（〔［｛〈《「『【￥$([{<";

    public static bool Allowed(int before, int after)
    {
        if (after == ' ') return false;      // spaces hang at the end of their line
        if (before == ' ') return true;
        if (!IsWide(before) && !IsWide(after)) return before == '-' && after > ' ' && !char.IsAsciiDigit((char)after);
        return !Contains(notFirst, after) && !Contains(notLast, before);
    }

    /// <summary>A short name in quotes, such as a button's, stays in one piece.</summary>
    /// <param name="quote">Where it opens.</param>
    /// <returns>Where it has closed, or the text ends; the quote's own place when it holds more than a name.</returns>
    public static int EndOfName(string text, int quote)
    {
        const int longest = 6;
        var rest = text.AsSpan(quote + 1);
        var length = rest.IndexOf('”');
        return length < 0 ? rest.Length <= longest ? text.Length : quote : length <= longest ? quote + length + 2 : quote;
    }

    static bool IsWide(int character) => character >= 0x2E80 || character is >= 0x2010 and <= 0x2027;
    static bool Contains(string set, int character) => character <= 0xFFFF && set.Contains((char)character);
}
