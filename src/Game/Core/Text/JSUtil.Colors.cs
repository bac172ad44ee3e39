/*
 * Wraps texts in the colour and strike-through tags that labels read. The named helpers pass their
 * constant to the GetColorTxt that takes a colour code, which writes the tags. The GetColorTxt
 * that takes a number picks one of those helpers by quality. RemoveColorTags works on a different
 * form of tag, the one with a "#" before the digits.
 */
namespace Bannerhall.Game;

/// <summary>Texts as the player sees them, and looks of widgets. Here: the colour mark-up of labels.</summary>
public static partial class JSUtil
{
    // RRGGBB or RRGGBBAA
    public const string s_ColorWhite = "FFFFFF";
    public const string s_ColorGreen = "5AFF00";
    public const string s_ColorBlue = "00B4FF";
    public const string s_ColorPurple = "FC1FFF";
    public const string s_ColorOrange = "FFC600";
    /// <summary>
    /// Has the same value as s_ColorYellow, so qualities shown in this colour look like yellow
    /// texts; changing one leaves the other as it is.
    /// </summary>
    public const string s_ColorSuperOrange = "FFFF00";
    public const string s_ColorYellow = "FFFF00";
    public const string s_ColorRed = "FF0000";
    public const string s_ColorGray = "999999";
    public const string s_ColorMagenta = "FF33CC";
    /// <summary>
    /// From here down the codes carry their alpha pair, FF for opaque.
    /// </summary>
    public const string s_ColorYellowE1 = "FFE100FF";
    public const string s_ColorBrown = "CFA093FF";
    public const string s_ColorTaupeBrown = "DBC0AAFF";
    public const string s_ColorShitYellow = "FFD800FF";
    public const string s_ColorSimpleBrown = "D5AA8AFF";
    public const string s_ColorDarkBrown = "613E22FF";
    public const string s_ColorDarkGreen = "3C891EFF";

    public static string GetWhiteTxt(string text) => GetColorTxt(text, s_ColorWhite);
    public static string GetGreenTxt(string text) => GetColorTxt(text, s_ColorGreen);
    public static string GetBlueTxt(string text) => GetColorTxt(text, s_ColorBlue);
    public static string GetPurpleTxt(string text) => GetColorTxt(text, s_ColorPurple);
    public static string GetOrangeTxt(string text) => GetColorTxt(text, s_ColorOrange);
    public static string GetSuperOrangeTxt(string text) => GetColorTxt(text, s_ColorSuperOrange);
    public static string GetYellowTxt(string text) => GetColorTxt(text, s_ColorYellow);
    public static string GetRedTxt(string text) => GetColorTxt(text, s_ColorRed);
    public static string GetGrayTxt(string text) => GetColorTxt(text, s_ColorGray);
    public static string GetMagentaTxt(string text) => GetColorTxt(text, s_ColorMagenta);
    public static string GetYellowE1Txt(string text) => GetColorTxt(text, s_ColorYellowE1);
    public static string GetBrownTxt(string text) => GetColorTxt(text, s_ColorBrown);
    public static string GetTaupeBrownTxt(string text) => GetColorTxt(text, s_ColorTaupeBrown);
    public static string GetShitYellowColorTxt(string text) => GetColorTxt(text, s_ColorShitYellow);
    public static string GetSimpleBrownColorTxt(string text) => GetColorTxt(text, s_ColorSimpleBrown);
    public static string GetDarkBrownColorTxt(string text) => GetColorTxt(text, s_ColorDarkBrown);
    public static string GetDarkGreenColorTxt(string text) => GetColorTxt(text, s_ColorDarkGreen);

    /// <summary>
    /// "12" with s_ColorRed gives "[FF0000]12[-]". The code goes in unchecked, and an empty text
    /// still gets its tags.
    /// </summary>
    public static string GetColorTxt(string text, string color) => $"[{color}]{text}[-]";

    /// <summary>The colour of a quality from 1 to 7; any other leaves the text as it is.</summary>
    public static string GetColorTxt(string text, int color) => color switch
    {
        1 => GetWhiteTxt(text),
        2 => GetGreenTxt(text),
        3 => GetBlueTxt(text),
        4 => GetPurpleTxt(text),
        5 => GetOrangeTxt(text),
        6 => GetRedTxt(text),
        7 => GetSuperOrangeTxt(text),
        _ => text,
    };

    /// <summary>Struck through.</summary>
    public static string GetOverdue(string text) => $"[s]{text}[/s]";

    /// <summary>Takes out every "[#rrggbb]".</summary>
    public static string RemoveColorTags(string s)
    {
        // Two characters for "[#", six digits and the closing bracket.
        const int TagLength = 9;
        // The search resumes at the cut itself, because the text behind a tag moves up to that
        // place: "[#FF0000][#00FF00]x" becomes "x". What follows "[#" is not examined; nine
        // characters go, or fewer where the text ends first, which keeps Remove in range, so
        // "a[#FF" becomes "a".
        for (var at = s.IndexOf("[#", StringComparison.Ordinal); at >= 0; at = s.IndexOf("[#", at, StringComparison.Ordinal))
            s = s.Remove(at, Math.Min(TagLength, s.Length - at));
        // Closing "[-]" marks are still in the text, as the loop looks for "[#" alone.
        return s;
    }
}
