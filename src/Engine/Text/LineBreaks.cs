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

    static bool IsWide(int character) => character >= 0x2E80 || character is >= 0x2010 and <= 0x2027;
    static bool Contains(string set, int character) => character <= 0xFFFF && set.Contains((char)character);
}
