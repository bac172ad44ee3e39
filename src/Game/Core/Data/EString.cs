using System.Globalization;

namespace Bannerhall.Game;

public static class EString
{
    /// <summary>Fills the placeholders "{0}", "{1,5}", "{2:N2}" of a text.</summary>
    /// <exception cref="FormatException">A placeholder without a value, or a lone brace.</exception>
    public static string EFormat(string format, object? value) => string.Format(CultureInfo.InvariantCulture, format, value);

    public static string EFormat(string format, params IReadOnlyList<object?>? args) =>
        string.Format(CultureInfo.InvariantCulture, format, args as object?[] ?? [.. args ?? []]);

    /// <summary>Replaces the first occurrence only.</summary>
    public static string EReplace(string t, string oldString, string newString)
    {
        var at = t.IndexOf(oldString, StringComparison.Ordinal);
        return at < 0 ? t : string.Concat(t.AsSpan(0, at), newString, t.AsSpan(at + oldString.Length));
    }

    /// <summary>Compares dotted versions number by number: negative when <paramref name="strA"/> is the lower one.</summary>
    public static int ECompareOrdinal(string strA, string strB, params char[] separator)
    {
        var a = strA.Split(separator);
        var b = strB.Split(separator);
        for (var i = 0; i < Math.Min(a.Length, b.Length); i++)
        {
            var difference = int.Parse(a[i], CultureInfo.InvariantCulture) - int.Parse(b[i], CultureInfo.InvariantCulture);
            if (difference != 0) return difference;
        }
        return a.Length - b.Length;
    }
}
