using static Bannerhall.Game.CAMPFIGHT_OPEN_STATE;

namespace Bannerhall.Game;

public enum CITY_ID { NONE, CT_LUOYANG, CT_CHANGAN, CT_XUCHANG, CT_CHENGDU, CT_JIANYE, LEN }

/// <summary>The phases of the war's week.</summary>
public enum CAMPFIGHT_OPEN_STATE { UNOPEN, FREE_JOIN, ALLOCATION, FIGHTING }

/// <summary>How much a country wants a city.</summary>
public enum CITY_SIGN_STATE { NONE = -1, GIVEUP, NORMAL, IMPORT }

public enum CAMPFIGHT_ADD_ATTRIBUTE { CAA_ATTACK = 1, CAA_DEFENSE, CAA_HP }

/// <summary>Whether a bonus is for the player or for his country's team in the city.</summary>
public enum CF_ADD_ATTRIBUTE_TYPE { add_personal_attribute = 1, add_team_attribute }

/// <summary>The war of the four countries over five cities: its players, its cities and its week.</summary>
public sealed partial class CampFightData
{
    const int SevenDays = 604800;
    const int AfterMerge = 4300, NeedsOffice = 4294, NotYet = 4295, OfficeFirst = 4297, NextWar = 4298;

    public readonly float CF_REQCITYINFO_CD_MIN = 10, CF_REQCITYINFO_CD_MAX = 30;

    /// <summary>The player comes back from one of the war's battles.</summary>
    public bool IsSceneExit;

    /// <summary>The opponent of the battle; 0 for none.</summary>
    public uint CurEnemyPlayerID;

    /// <summary>For the developer console.</summary>
    public int cfState = 1;

    readonly List<CFPlayerUnit> playerList = [];
    readonly Dictionary<uint, CFPlayerUnit> playerDic = [];
    readonly List<CFCityUnit> cityList = [];

    public uint CF_MAX_ENTER_COUNT => (uint)Setting(Config.citywar_attempts);
    public uint CF_MAX_CHANGE_COUNT => (uint)Setting(Config.citywar_changes);

    /// <summary>Seconds between two changes of the opponents.</summary>
    public uint CF_REST_ENEMY_CD => (uint)Setting(Config.citywar_change_seconds);

    /// <summary>Any of the war's grounds.</summary>
    public uint CFCheckId
    {
        get
        {
            var stages = SettingText(Config.citywar_stages).Split(',', StringSplitOptions.RemoveEmptyEntries);
            return stages.Length == 0 ? 0 : uint.Parse(stages[Random.Shared.Next(stages.Length)], System.Globalization.CultureInfo.InvariantCulture);
        }
    }

    /// <summary>The player's own part.</summary>
    public CFPlayerUnit? GetPlayerUnit(bool isCreating) => GetPlayerUnit(Player.ID, isCreating);

    public CFPlayerUnit? GetPlayerUnit(uint id, bool isCreating)
    {
        if (playerDic.TryGetValue(id, out var known)) return known;
        if (!isCreating)
        {
            EDebug.LogWarning($"CampFightData.playerDic中不包含ID：{id}的玩家数据");
            return null;
        }
        var player = new CFPlayerUnit(id);
        playerDic.Add(id, player);
        playerList.Add(player);
        return player;
    }

    public List<CFPlayerUnit> GetPlayerList() => playerList;
    public List<CFPlayerUnit> GetPlayerList(COUNTRY country, CITY_ID city) =>
        playerList.FindAll(player => player.country == country && player.byCityId == city);

    /// <summary>Everybody of a country who is not in a city.</summary>
    public List<CFPlayerUnit> GetUnPlayerList(COUNTRY country, CITY_ID city) =>
        playerList.FindAll(player => player.country == country && player.byCityId != city);
    public uint GetPlayerSumPower(COUNTRY country, CITY_ID city) => (uint)GetPlayerList(country, city).Sum(static player => player.power);

    public List<CFCityUnit> GetCityList() => cityList;

    public CFCityUnit? GetCityUnit(CITY_ID city, bool isCreating = false)
    {
        if (cityList.Find(known => known.cityId == city) is { } found) return found;
        if (!isCreating) return null;
        var unit = new CFCityUnit(city);
        cityList.Add(unit);
        return unit;
    }

    public CAMPFIGHT_OPEN_STATE GetCampFightSysState() => CityWarRules.PhaseAt(ZAD.TimeMgr.serverTime);

    /// <summary>Whether the war is open to the player.</summary>
    /// <param name="isFloat">He hears why not.</param>
    public bool IsOpenTalk(bool isFloat)
    {
        var (merged, now) = (ZAD.TimeMgr.mergeServerTime, ZAD.TimeMgr.serverTime);
        EDebug.Log($"合服时间戳{merged},当前时间{now}");
        if (merged > 0 && now - merged < SevenDays) return Refuse(AfterMerge, isFloat);
        if (!IsOpen(Function.CityWar, isFloat)) return false;
        if (Player.Office == OFFICE_NAME.NONE) return Refuse(NeedsOffice, isFloat);
        return GetCampFightSysState() != UNOPEN || Refuse(NotYet, isFloat);
    }

    static bool Refuse(int text, bool isFloat)
    {
        if (isFloat) Say(text);
        return false;
    }

    /// <summary>What still keeps somebody out of the war who has reached its level, in short; empty when nothing does.</summary>
    public string WaitsFor => Player.Office == OFFICE_NAME.NONE ? Text(OfficeFirst) : GetCampFightSysState() == UNOPEN ? Text(NextWar) : "";

    public bool CanChallenge() => playerDic.TryGetValue(Player.ID, out var own) && own.surpEnterCount != 0;

    public static string GetCityName(CITY_ID city) => Text(CityWarRules.CityText(city));

    public static string GetCountryBackgroundName(COUNTRY country) =>
        country switch { COUNTRY.WEI => "qz_wei", COUNTRY.SHU => "qz_shu", COUNTRY.WU => "qz_wu", COUNTRY.QUN => "qz_qun", _ => "" };

    /// <summary>Writes a country's short name in its colour. Other values change nothing.</summary>
    public static void GetCountryTextNameWithColor(Label label, COUNTRY country)
    {
        if (country is < COUNTRY.WEI or > COUNTRY.QUN) return;
        label.UsesGradient = true;
        label.GradientBottom = country switch
        {
            COUNTRY.WEI => Color.FromBytes(110, 214, 90),
            COUNTRY.SHU => Color.FromBytes(196, 130, 255),
            COUNTRY.WU => Color.FromBytes(80, 170, 255),
            _ => Color.FromBytes(255, 96, 70)
        };
        label.Text = FightForData.GetCountryName(country);
    }

    public static int SortByPower(CFPlayerUnit a, CFPlayerUnit b) => (b.power, a.id).CompareTo((a.power, b.id));
    public static int SortByPowerSmall(CFPlayerUnit a, CFPlayerUnit b) => (a.power, a.id).CompareTo((b.power, b.id));
    public static int SortByScore(CFPlayerUnit a, CFPlayerUnit b) => (b.score, a.id).CompareTo((a.score, b.id));

    public CampfightCsObj ToCsObj()
    {
        var (own, enemy) = (GetPlayerUnit(false), GetPlayerUnit(CurEnemyPlayerID, false));
        var copy = new CampfightCsObj { isRealMan = enemy?.isRobot == true, attributeList = Bonuses(own), enemyAttributeList = Bonuses(enemy) };
        if (own != null && FightForData.RowOf(own.office) is { } office)
            (copy.country, copy.key, copy.value) = ((int)own.country, office.Property, office.PropertyValue);
        if (enemy != null && FightForData.RowOf(enemy.office) is { } theirs)
            (copy.enemyCountry, copy.enemyKey, copy.enemyValue) = ((int)enemy.country, theirs.Property, theirs.PropertyValue);
        if (enemy is { isRobot: true })
            copy.monsterList = [.. enemy.GetRobotHeroListByFighting()
                .Select(static hero => new ToCSCampFightMonsterData
                {
                    id = (int)hero.id, level = (int)hero.level, attLevel = (int)hero.attLevel, viewGrade = hero.intelligenceTip
                })];
        return copy;
    }

    static ToCSCampFightAddAttributeData[] Bonuses(CFPlayerUnit? player)
    {
        List<ToCSCampFightAddAttributeData> entries = [];
        foreach (var bonus in player?.GetAddAttributeList() ?? [])
        {
            if (bonus.cfg is not { name: >= 1 and <= 3 } row) continue;
            entries.Add(new() { key = row.buff1, value = row.value1 * (int)bonus.count });
            if (row.name == (int)CAMPFIGHT_ADD_ATTRIBUTE.CAA_DEFENSE) entries.Add(new() { key = row.buff2, value = row.value2 * (int)bonus.count });
        }
        return [.. entries];
    }
}

partial class GameDataMgr
{
    public CampFightData campFightData;
}
