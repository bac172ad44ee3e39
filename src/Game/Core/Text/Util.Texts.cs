using System.Globalization;

namespace Bannerhall.Game;

// Numbers and the texts of the text table.
partial class Util
{
    const float KiloByte = 1024;
    const float MegaByte = 1048576;

    /// <summary>"1.50kb", "1.00m", "1000b"</summary>
    public static string FormatIntToString_KB(float num) => num switch
    {
        >= MegaByte => Rounded(num / KiloByte / KiloByte) + "m",
        >= KiloByte => Rounded(num / KiloByte) + "kb",
        _ => num.ToString("G7", CultureInfo.InvariantCulture) + "b",
    };

    /// <summary>A text of the text table with its placeholders filled; "" when it is missing or does not fit the values.</summary>
    public static string FormatUIString(int key, params object?[] datas)
    {
        if (UITexts.Find(key) is not { } text) return "";
        try
        {
            return EString.EFormat(text, datas);
        }
        catch (FormatException)
        {
            EDebug.LogError($"文本{key}“{text}”需要更多参数，只给了{datas.Length}个");
            return "";
        }
    }

    public static string FormatUIString(string str, params object?[] datas) => EString.EFormat(str, datas);

    /// <summary>The name of an attribute by its key in the tables; "" for any other text.</summary>
    public static string GetAttributeName(string? text) =>
        AttributeKeys.Find(text) is { } known && text != AttributeKeys.CritHurt ? FormatUIString(known.TextId) : "";

    static string Rounded(float num) => Math.Round((double)num, 1).ToString("0.00", CultureInfo.InvariantCulture);
}
