using static Bannerhall.Game.CAMPFIGHT_OPEN_STATE;

namespace Bannerhall.Game;

/// <summary>The week and the cities of the war of the countries.</summary>
[Shared("both sides go through the week by themselves, and letters name cities as the map does")]
public static class CityWarRules
{
    const int Day = 24;

    /// <summary>
    /// When people begin to join and are staffed, and when the war begins and ends: Thursday evening, Friday morning and afternoon, Sunday evening,
    /// in hours since Monday's midnight.
    /// </summary>
    public const int Joining = 3 * Day + 20, Staffing = 4 * Day + 10, War = 4 * Day + 14, Peace = 6 * Day + 21;

    public static CAMPFIGHT_OPEN_STATE PhaseAt(double time) => ((DateUtil.GetDayOfWeek(time) + 6) % 7 * Day + DateUtil.GetHour(time)) switch
    {
        < Joining or >= Peace => UNOPEN,
        < Staffing => FREE_JOIN,
        < War => ALLOCATION,
        _ => FIGHTING,
    };

    /// <summary>The text that names a city.</summary>
    public static int CityText(CITY_ID city) => city switch
    {
        CITY_ID.CT_LUOYANG => 4092, CITY_ID.CT_CHANGAN => 4091, CITY_ID.CT_XUCHANG => 4093, CITY_ID.CT_CHENGDU => 4095, CITY_ID.CT_JIANYE => 4094, _ => 33,
    };
}
