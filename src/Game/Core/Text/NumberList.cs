using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Lists of numbers in the tables, such as "3,10,25". A part that is no number is a <see cref="FormatException"/>.</summary>
[Shared("both sides read the same tables")]
public static class NumberList
{
    public static int[] Ints(string text) => Ints(text, ',');
    public static int[] Ints(string text, char separator) => Parse(text, separator, static part => int.Parse(part, CultureInfo.InvariantCulture));
    public static uint[] Uints(string text) => Parse(text, ',', static part => uint.Parse(part, CultureInfo.InvariantCulture));

    internal static T[] Parse<T>(string text, char separator, Converter<string, T> parse) =>
        Array.ConvertAll(text.Split(separator, StringSplitOptions.RemoveEmptyEntries), parse);
}
