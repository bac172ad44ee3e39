using System.Globalization;

namespace Bannerhall.Game;

/// <summary>
/// Small helpers for all features. Here: the comma and semicolon lists of the configuration tables. A part that is
/// not a number is a <see cref="FormatException"/>.
/// </summary>
public static partial class Util
{
    public static string[]? SplitStr(string? sFile, params char[]? separator) =>
        sFile == null || separator == null ? null : sFile.Split(separator, StringSplitOptions.RemoveEmptyEntries);

    public static string[]? SplitStr_commn(string? str) => SplitStr(str, ',');

    public static int[] GetArticle_Int(string str) => NumberList.Ints(str);
    public static uint[] GetArticle_Uint(string str) => NumberList.Uints(str);
    public static float[] GetArticle_Float(string str) => NumberList.Parse(str, ',', Number);

    /// <summary>"1,2,3"; missing numbers are 0.</summary>
    public static Vector3 GetVector3(string str)
    {
        var n = GetArticle_Float(str);
        return new Vector3(n.ElementAtOrDefault(0), n.ElementAtOrDefault(1), n.ElementAtOrDefault(2));
    }

    /// <summary>"1,2,3;4,5,6"</summary>
    public static Vector3[] GetVector3_Arr(string str) => NumberList.Parse(str, ';', GetVector3);

    /// <summary>One number is x, two are x and z, three are all.</summary>
    public static Vector3 FormatVector3ByStr(string str, char c = ',') => Array.ConvertAll(str.Split(c), Number) switch
    {
        [var x] => new Vector3(x, 0, 0),
        [var x, var z] => new Vector3(x, 0, z),
        [var x, var y, var z] => new Vector3(x, y, z),
        _ => Vector3.Zero,
    };

    /// <summary>Numbers from 0 to 255: one is red, two are red and blue, three are all.</summary>
    public static Color FormatColorByStr(string? str, char c = ',') => string.IsNullOrEmpty(str) ? Color.Clear : Array.ConvertAll(str.Split(c), Number) switch
    {
        [var r] => new Color(r / 255, 0, 0),
        [var r, var b] => new Color(r / 255, 0, b / 255),
        [var r, var g, var b] => new Color(r / 255, g / 255, b / 255),
        _ => Color.Clear,
    };

    /// <summary>The width of a text when a Chinese character is twice as wide as a letter. A question mark counts as wide.</summary>
    public static int getBytesNum(string str)
    {
        var width = 0;
        foreach (var rune in str.EnumerateRunes()) width += rune.IsAscii && rune.Value != '?' ? 1 : 2;
        return width;
    }

    internal static float Number(string part) => float.Parse(part, CultureInfo.InvariantCulture);
}
