using static Bannerhall.Game.CAMPFIGHT_OPEN_STATE;

namespace Bannerhall.Game;

/// <summary>The week and the cities of the war of the countries.</summary>
[Shared("both sides go through the week by themselves, and letters name cities as the map does")]
public static class CityWarRules
{
    /// <summary>The week by the server's clock: joining from Thursday evening, staffing on Friday, war until Sunday evening.</summary>
    public static CAMPFIGHT_OPEN_STATE PhaseAt(double time) => (DateUtil.GetDayOfWeek(time), DateUtil.GetHour(time)) switch
    {
        (4, >= 20) or (5, < 10) => FREE_JOIN,
        (5, < 14) => ALLOCATION,
        (5 or 6, _) or (0, < 21) => FIGHTING,
        _ => UNOPEN,
    };

    /// <summary>The text that names a city.</summary>
    public static int CityText(CITY_ID city) => city switch
    {
        CITY_ID.CT_LUOYANG => 4092, CITY_ID.CT_CHANGAN => 4091, CITY_ID.CT_XUCHANG => 4093, CITY_ID.CT_CHENGDU => 4095, CITY_ID.CT_JIANYE => 4094, _ => 33,
    };
}
