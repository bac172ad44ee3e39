/*
 * Turns ids, attribute keys and stage kinds into player-facing texts, and reads the lists and
 * vectors of the tables. The texts come from Util.FormatUIString, with AttributeKeys supplying the
 * id for an attribute's key. The parsing methods mostly hand over to Util or NumberList, so a
 * change in how lists are read belongs there.
 */
using System.Globalization;

namespace Bannerhall.Game;

// Texts of the text table, attributes, and the lists of the configuration tables.
partial class JSUtil
{
    const int AttributeTypeTexts = 600;

    /// <inheritdoc cref="Util.FormatUIString(int, object[])"/>
    public static string FormatUIString(int key, params object?[] datas) => Util.FormatUIString(key, datas);
    public static string FormatUIString(string str, params object?[] datas) => Util.FormatUIString(str, datas);

    /// <summary>The texts of a list of ids, one after the other.</summary>
    public static string FormatUIStringList(IReadOnlyList<object> datas) => string.Concat(datas.Select(static id => UITexts.Find((int)id)));

    /// <summary>
    /// Type 1 gives text 601 and type 2 text 602, which AttributeKeys lists for "hp" and "attack".
    /// These types are therefore not the places GetAttributeIndex returns, where "attack" is 1.
    /// </summary>
    public static string GetAttrStrByType(int type) => FormatUIString(AttributeTypeTexts + type);

    /// <summary>
    /// 1 is the character at offset 0; numbers outside 1 to 10 give "".
    /// </summary>
    public static string GetChinasesNum(int num) => num is >= 1 and <= 10 ? "一二三四五六七八九十".Substring(num - 1, 1) : "";

    public static string GetAttributeName(string? text) => AttributeKeys.Find(text) is { } known ? FormatUIString(known.TextId) : "";

    /// <summary>The attribute's place among all, from 1 on; 0 for any other text.</summary>
    public static int GetAttributeIndex(string? key) => AttributeKeys.Find(key)?.Index ?? 0;

    /// <summary>A gain in green or a loss in red.</summary>
    /// <param name="isPer">The number is in hundredths of a percent.</param>
    public static string AddAttribute(string text, int addNum, bool isPer)
    {
        const int Gain = 50, Loss = 51;
        var word = FormatUIString(addNum >= 0 ? Gain : Loss);
        // Widened to long first, since Math.Abs throws on the smallest int.
        var amount = Math.Abs((long)addNum);
        // 1250 shows as "12.5%" when isPer is set, otherwise as "1250".
        var number = isPer ? General(amount * 0.01) + "%" : amount.ToString(CultureInfo.InvariantCulture);
        var line = $"{GetAttributeName(text)}{word} {number}";
        // Zero counts as a gain, here as in the choice of the word.
        return addNum >= 0 ? GetGreenTxt(line) : GetRedTxt(line);
    }

    /// <summary>What a kind of stage is called; "" for the few that have no name.</summary>
    public static string GetCheckPointFunctionName(FunctionType type)
    {
        const int Normal = 20020, AllianceWar = 1501, TopTen = 1608;
        // Kinds 1 to 15 give 20020 to 20034. Kind 16 has no text, so the next range subtracts one
        // more to go on without a gap: 17 to 19 give 20035 to 20037. The later kinds share one
        // name per group, and 0 marks a kind without a name.
        var id = (int)type switch
        {
            >= 1 and <= 15 and var kind => Normal + kind - 1,
            >= 17 and <= 19 and var kind => Normal + kind - 2,
            >= 27 and <= 30 => AllianceWar,
            31 or 32 => TopTen,
            _ => 0,
        };
        if (id != 0) return FormatUIString(id);
        EDebug.Log($"沒有类型{type}的关卡.......");
        return "";
    }

    /// <summary>
    /// A null text gives null, not an empty array, and empty parts are dropped.
    /// </summary>
    public static string[]? SplitStr(string? sFile, params char[]? separator) => Util.SplitStr(sFile, separator);
    public static string[]? SplitStr_commn(string? str) => Util.SplitStr(str, ',');
    public static string[]? SplitStr_colon(string? str) => Util.SplitStr(str, ':');
    public static string[]? SplitStr_semicolon(string? str) => Util.SplitStr(str, ';');

    public static int[] GetArticle_Int(string str) => Util.GetArticle_Int(str);
    public static int[] GetArticle_Int(string str, char split) => NumberList.Ints(str, split);
    public static uint[] GetArticle_Uint(string str) => Util.GetArticle_Uint(str);
    public static float[] GetArticle_Float(string str) => Util.GetArticle_Float(str);
    /// <summary>
    /// Drops empty parts as SplitStr_commn does, but a null text throws here.
    /// </summary>
    public static string[] GetArticle_String(string str) => NumberList.Parse(str, ',', static p => p);

    public static Vector2 GetVector2(string str)
    {
        // "3,4" gives (3, 4). A third number is dropped, yet it still has to parse.
        var all = GetVector3(str);
        return new Vector2(all.X, all.Y);
    }

    public static Vector3 GetVector3(string str) => Util.GetVector3(str);
    public static Vector3[] GetVector3_Arr(string str) => Util.GetVector3_Arr(str);
    /// <summary>
    /// Two numbers are x and z here: "1,2" gives (1, 0, 2), where GetVector3 gives (1, 2, 0).
    /// </summary>
    public static Vector3 FormatVector3ByStr(string str, char c = ',') => Util.FormatVector3ByStr(str, c);
    public static Color FormatColorByStr(string? str, char c = ',') => Util.FormatColorByStr(str, c);

    /// <inheritdoc cref="Util.getBytesNum"/>
    public static int getBytesNum(string str) => Util.getBytesNum(str);
    /// <summary>
    /// Compares display width, not characters: two Chinese characters count as 4. A text exactly as
    /// wide as the length is neither greater nor less.
    /// </summary>
    public static bool isGreaterThan(string str, int length) => getBytesNum(str) > length;
    public static bool isLessThan(string str, int length) => getBytesNum(str) < length;
}
