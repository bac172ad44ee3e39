using System.Globalization;

namespace Bannerhall.Game;

/// <summary>A city as the map shows it.</summary>
public sealed record CityData(string Lv, string Icon, bool IsZhanling, string BelongAllianName, string Index, bool Is_gongzhan);

// What the war's screens ask: cities, who holds which building, and what that yields.
partial class ZhengbaManager
{
    const int OwnCity = 1566, OpenCity = 1567, OtherCity = 1508, CityLevel = 1509, Farmland = 1551, Housing = 1552, Market = 1553;
    const int OfOwnCity = 1, OfOtherCities = 2, Shared = 3;      // kinds of output
    const int FirstWithoutRight = 3;

    /// <summary>The cities of the map. One without a level was given up.</summary>
    public List<CityData> GetCityList() => [.. allianceDic.Values.Where(static city => city.lv > 0).Select(city =>
    {
        var isOwn = IsOwnAlliance(city.index);
        var isOpen = !isOwn && AllDead(city.index);
        return new CityData(Text(CityLevel, city.lv), $"pic_zhucheng0{city.lv}", IsZhanliang(city),
            Text(isOwn ? OwnCity : isOpen ? OpenCity : OtherCity, city.country.ToString(CultureInfo.InvariantCulture), city.allianceName),
            city.index, isOpen);
    })];

    /// <summary>Somebody of the own alliance holds a building there.</summary>
    public bool IsZhanliang(Response15850.AllianceInfo city) => GetBuildingsByAllianceIndex(city.index).Values.Any(IsHeldByOwn);

    /// <summary>Nobody there is left to be challenged.</summary>
    public bool AllDead(string alliance) => !playerDic.Values.Any(player => player.allianceIndex == alliance && player.state == 1);

    public List<Response15850.AlliancePlayerInfo> GetAllPlayerByAllianceId(string alliance) =>
        [.. playerDic.Values.Where(player => player.allianceIndex == alliance).OrderBy(static player => Number(player.belongAllianceTitle))];

    public Dictionary<uint, Response15850.BuildingInfo> GetBuildingsByAllianceIndex(string alliance) =>
        buildingDic.Values.Where(building => CityOf(building) == alliance).ToDictionary(static building => building.buildingType);

    public Response15850.BuildingInfo? GetBuildingByAllianceIndexAndType(int type) => GetBuildingInfoByBuildingIndex($"{cur_allianceIndex}#{type}");

    public List<Response15850.BuildingInfo> GetAllMyAllianceZhanlingBuildList() => Taken(isInOwnCity: false, isByOwn: true);
    public List<Response15850.BuildingInfo> GetAllMyAllianceBuildList_zhanling() => Taken(isInOwnCity: true, isByOwn: true);
    public List<Response15850.BuildingInfo> GetAllMyAllianceBuildList_nozhanling() => Taken(isInOwnCity: true, isByOwn: false);

    /// <param name="kind">1 in the own city, 2 what another's adds, 3 what is left of an own one that others hold.</param>
    public int GetOutPut(Response15850.BuildingInfo building, int kind)
    {
        if (GetCityRewradCfg((int)GetAllianceInfoByAllianceIndex(CityOf(building)).lv) is not { } row) return 0;
        return ((BuildingType)building.buildingType, kind) switch
        {
            (BuildingType.shangye, OfOwnCity) => row.senior_output,
            (BuildingType.shangye, OfOtherCities) => row.occupy_senior_add_output,
            (BuildingType.shangye, Shared) => row.occupied_senior_output,
            (BuildingType.jumin, OfOwnCity) => row.mid_output,
            (BuildingType.jumin, OfOtherCities) => row.occupy_mid_add_output,
            (BuildingType.jumin, Shared) => row.occupied_mid_output,
            (BuildingType.nongtian, OfOwnCity) => row.junior_output,
            (BuildingType.nongtian, OfOtherCities) => row.occupy_junior_add_output,
            (BuildingType.nongtian, Shared) => row.occupied_junior_output,
            _ => 0,
        };
    }

    public int GetOutPut(List<Response15850.BuildingInfo> buildings, int kind) => buildings.Sum(building => GetOutPut(building, kind));

    /// <summary>What a building is worth to the player's alliance.</summary>
    public int OutputFor(Response15850.BuildingInfo building) => GetOutPut(building, IsOwnAlliance(CityOf(building)) ? OfOwnCity : OfOtherCities);

    /// <param name="kind">1 the own city's income, 2 that from other cities, 0 both.</param>
    public int GetMyCityCount(int kind) => kind switch
    {
        0 => GetMyCityCount(1) + GetMyCityCount(2),
        1 => GetOutPut(GetAllMyAllianceBuildList_zhanling(), OfOwnCity) + GetOutPut(GetAllMyAllianceBuildList_nozhanling(), Shared),
        2 => GetOutPut(GetAllMyAllianceZhanlingBuildList(), OfOtherCities),
        _ => 0,
    };

    public string GeCityOutput() => Text(Texts.AnHour, GetMyCityCount(1));
    public string GetZhanlingOutput() => Text(Texts.AnHour, GetMyCityCount(2));

    /// <summary>The player holds a building.</summary>
    public bool IsZhanlingBuild() => buildingDic.Values.Any(building => building.playerIndex == MySelfIndex);

    /// <summary>Everybody may leave; leaders and elders may also call back members below them.</summary>
    public bool IsCanCheli(string building)
    {
        if (GetBuildingInfoByBuildingIndex(building) is not { } known || GetPlayerInfoByPlayerIndex(known.playerIndex) is not { index: not "" } holder)
            return false;
        if (IsMine(holder.index)) return true;
        if (!IsOwnAlliance(holder.allianceIndex) || MySelf is not { } self) return false;
        var office = Number(self.belongAllianceTitle);
        return office < Number(holder.belongAllianceTitle) && office < FirstWithoutRight;
    }

    public JSCBossCfg? GetCurBossCfgByBuilkdingType(int type) => GetCityRewradCfg((int)(cur_alliance_info?.lv ?? 0)) is { } row
        ? CfgMgr.Instance.GetBossCfg((BuildingType)type switch
        {
            BuildingType.jumin => row.mid_boss,
            BuildingType.shangye => row.senior_boss,
            _ => row.junior_boss
        }) : null;

    public string GetNameByBuildingType(int type) =>
        Text((BuildingType)type switch { BuildingType.shangye => Market, BuildingType.jumin => Housing, _ => Farmland });

    public static string CityOf(Response15850.BuildingInfo building) => building.index.Split('#')[0];

    bool IsHeldByOwn(Response15850.BuildingInfo building) => IsOwnAlliance(GetPlayerInfoByPlayerIndex(building.playerIndex).allianceIndex);

    List<Response15850.BuildingInfo> Taken(bool isInOwnCity, bool isByOwn) =>
        [.. buildingDic.Values.Where(building => building.state != 0 && IsOwnAlliance(CityOf(building)) == isInOwnCity && IsHeldByOwn(building) == isByOwn)];
}
