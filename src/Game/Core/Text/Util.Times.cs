using System.Globalization;

namespace Bannerhall.Game;

// Times from seconds since 1970. Those marked +8 h show the game's calendar, the others the seconds as they are.
partial class Util
{
    const uint EightHours = 28800;
    const string Full = "yyyy/MM/dd HH:mm:ss";

    public static string FormatTimeYYMMDD(uint timer) => Write(timer, Full);
    public static string FormatTimeMMDD(uint timer) => Write(timer, "MM月dd日HH:mm:ss");
    public static string GetYYMMDD(uint timer) => Write(timer, "yyyy/MM/dd");

    /// <summary>A time of day, or a duration under one day.</summary>
    public static string GetHHMMSS(double timer) => Write(timer, "HH:mm:ss");

    /// <summary>+8 h.</summary>
    public static string FormatDateTime_Ticks(uint timer) => Write((double)timer + EightHours, Full);

    /// <summary>+8 h, counted in 32 bits.</summary>
    public static DateTime FormatDateTime(uint timer) => FormatDateTime_world(unchecked(timer + EightHours));

    /// <summary>+8 h.</summary>
    public static DateTime FormatDateTime(double timer) => FormatDateTime_world(timer + EightHours);

    public static DateTime FormatDateTime_world(double timer) => DateUtil.inputDate.AddMilliseconds(Math.Round(timer * 1000));

    /// <summary>+8 h, from the year 1 on.</summary>
    public static TimeSpan FormatTimeSpan(uint timpStamp) => new(FormatDateTime((double)timpStamp).Ticks);

    /// <summary>What is left until a time counted as the device's local seconds since the year 1, in 32 bits.</summary>
    public static int GetCurProtectTime(int overTime) => unchecked(overTime - (int)LocalSeconds);

    internal static long LocalSeconds => DateUtil.NowTicks / TimeSpan.TicksPerSecond;

    static string Write(double seconds, string pattern) => DateUtil.Add(DateUtil.inputDate, seconds).ToString(pattern, CultureInfo.InvariantCulture);
}
