using System.Globalization;

namespace Bannerhall.Game;

// Large numbers with 万 (ten thousand) and 亿 (hundred million), and percentages.
partial class JSUtil
{
    const int Wan = 10_000;
    const int Yi = 100_000_000;

    static string WanUnit => FormatUIString(40109);
    static string YiUnit => FormatUIString(40108);

    /// <summary>A count that stays short enough for its place.</summary>
    /// <param name="type">2 shortens from a million on, anything else from ten million.</param>
    public static string NumToString(uint num, int type = 0)
    {
        // The limits lie one below the round numbers.
        const uint Million = 999_998, TenMillion = 9_999_998, HundredMillion = 99_999_998, Milliard = 999_999_998;
        var rest = num % Yi;
        return num switch
        {
            <= Million => $"{num}",
            <= TenMillion => type == 2 ? $"{num / Wan}" + WanUnit : $"{num}",
            <= HundredMillion => $"{num / Wan}" + WanUnit,
            <= Milliard => (rest >= 1_000_000 ? GetPercentValue(num, Yi, 2) : $"{num / Yi}") + YiUnit,
            _ => (rest >= 10_000_000 ? $"{num / Yi}.{rest / 10_000_000}" : $"{num / Yi}") + YiUnit,
        };
    }

    public static string NumToString_wan(uint num) =>
        num <= 99_998 ? num.ToString(CultureInfo.InvariantCulture) : FormatUIString(1, num / (float)Wan);

    public static string FormatIntToString(float num) => FormatFloatToString(num, 1);

    /// <summary>Rounded, with a unit from a million on.</summary>
    public static string FormatFloatToString(float num, int digits) => num switch
    {
        >= Yi => General(Math.Round((double)(num / Yi), digits)) + YiUnit,
        >= 1_000_000 => General(Math.Round((double)(num / Wan), digits)) + WanUnit,
        _ => General(Math.Round((double)num)),
    };

    public static string FormatDoubleToString(double num) => num switch
    {
        >= Yi => General(Math.Round(num / Yi, 1)) + YiUnit,
        >= 1_000_000 => General(Math.Round(num / Wan, 1)) + WanUnit,
        _ => General(Math.Round(num)),
    };

    /// <summary>"1.5kb", "1m": shorter than <see cref="Util.FormatIntToString_KB"/>.</summary>
    public static string FormatIntToString_KB(float num)
    {
        const float Kilo = 1024, Mega = 1048576;
        return num switch
        {
            >= Mega => General(Math.Round((double)(num / Kilo / Kilo), 1)) + "m",
            >= Kilo => General(Math.Round((double)(num / Kilo), 1)) + "kb",
            _ => General(num) + "b",
        };
    }

    /// <summary>A quotient, cut (not rounded) to some decimals.</summary>
    public static string GetPercentValue(float value, float scale, int num)
    {
        var power = MathF.Pow(10, num);
        return General((long)(value * power / scale) / power);
    }

    /// <summary>0.12345 with one decimal is "12.3%".</summary>
    public static string GetPercent(float per, int num)
    {
        var cut = decimal.Truncate((decimal)per * (decimal)Math.Pow(10, num + 2));
        return General((float)cut / MathF.Pow(10, num)) + "%";
    }

    // As many digits as a number of its kind really has, so that 0.57 never shows as 0.5700000000000001.
    static string General(double number) => number == 0 ? "0" : number.ToString("G15", CultureInfo.InvariantCulture);
    static string General(float number) => number == 0 ? "0" : number.ToString("G7", CultureInfo.InvariantCulture);
}
