using System.Globalization;

namespace Bannerhall.Game;

public enum AttackType { build_boos = 1, build_player, player_zhanling, player_lueduo, build_zhanling }
public enum BuildingType { nongtian = 1, jumin, shangye }

/// <summary>The attack in progress.</summary>
public sealed class ZhengbaAttackData
{
    public AttackType attackType = AttackType.build_boos;
    public string buildingIndex = "", playerIndex = "";
    public int curblood;
}

/// <summary>
/// The war between alliances as the server last told it: a city for each, with three buildings. A player's key is
/// "1:server:player", an alliance's "kind:server:alliance", and a building's is its city's with "#" and its type.
/// </summary>
public sealed partial class ZhengbaManager
{
    public enum ActivityState { unable, open, close }

    public static ZhengbaManager instance => ZORUR.GameDataMgr.zhengbaManager;

    /// <summary>What a building gives its holder in battle, by the building's type.</summary>
    public readonly Dictionary<int, Dictionary<string, int>> jiacheng_dic = [];

    public readonly Dictionary<string, Response15850.AlliancePlayerInfo> playerDic = [];
    public readonly Dictionary<string, Response15850.BuildingInfo> buildingDic = [];
    public readonly Dictionary<string, Response15850.AllianceInfo> allianceDic = [];

    /// <summary>Full health of those of the opponent's heroes who count, and their sum.</summary>
    public readonly Dictionary<uint, uint> cur_otherPlayer_max_blood_dic = [];
    public int cur_player_max_blood;

    public readonly List<Items> cur_reward_list = [];

    Response16860 info = new();
    uint callId;
    string cur_allianceIndex = "", cur_buildingIdnex = "", cur_playerIndex = "";

    public ZhengbaManager()
    {
        foreach (var row in CfgMgr.Instance.GetCitybattleJiachengCfgDic().Values)
        {
            if (!jiacheng_dic.TryGetValue(row.type, out var bonuses)) jiacheng_dic[row.type] = bonuses = [];
            bonuses[row.Property] = row.PropertyValue;
        }
    }

    public Response15850.AllianceInfo? cur_alliance_info { get; set; }
    public Response15850.BuildingInfo? cur_building_info { get; set; }
    public Response15850.AlliancePlayerInfo? cur_player_info { get; set; }
    public JSCCitybattleCityAwardsCfg? cur_city_reward_cfg { get; set; }
    public JSCBossCfg? cur_boss_cfg { get; set; }
    public ZhengbaAttackData? cur_attack_data { get; set; }

    /// <summary>The newest first; null until it was asked for.</summary>
    public List<Response15852.Log>? LogList { get; set; }

    public Response16860 MyselfInfo => info;
    public uint My_Resources => info.ziyuanCount;
    public int activityState => (int)info.openState;
    public int Open_end_time => Math.Max(0, Left(info.leftTime));
    public int Lueduo_Left_Time => Math.Max(0, Left(info.lueduoCdTime));
    public int Build_cd_time => Math.Max(0, Left(info.buildCdTime));

    /// <summary>Seconds of protection left; 0 or less without any.</summary>
    public int Baohu_time => Left(info.time);

    static LoginData Login => ZORUR.GameDataMgr.loginData;
    public uint MyAllianceIndex => ZORUR.GameDataMgr.shiLiData.unionID;
    public uint MyPlayeId => Player.ID;
    public string MySelfIndex => $"1:{Login.CurrentServerUnit.server_id}:{MyPlayeId}";
    public Response15850.AlliancePlayerInfo? MySelf => playerDic.GetValueOrDefault(MySelfIndex);

    public string Cur_allianceIndex
    {
        get => cur_allianceIndex;
        set => SetData_alliance(cur_allianceIndex = value);
    }

    public string Cur_buildingIndex
    {
        get => cur_buildingIdnex;
        set => SetData_building(cur_buildingIdnex = value);
    }

    public string Cur_playerIndex
    {
        get => cur_playerIndex;
        set => SetData_player(cur_playerIndex = value);
    }

    public int cur_building_type => cur_buildingIdnex == "" ? (int)BuildingType.nongtian : Number(cur_buildingIdnex.Split('#').ElementAtOrDefault(1));

    /// <summary>The status is asked for again when the season opens or ends.</summary>
    public void SetMyselfData(Response16860 status)
    {
        info = status;
        if (Open_end_time < 1) return;
        if (callId != 0) BehaviourUtil.StopRoutine(callId);
        callId = BehaviourUtil.DelayCall(Open_end_time, ReqWwziCount);
    }

    public void SetBaohuTime(int time) => info.time = (uint)time;
    public void SetLueduoNum(uint num) => info.lueduoNum = num;
    public void ReqWwziCount() => MsgAllianceZhengba.Instance.ReqWwziCount();

    /// <summary>Takes over what a picture of the war tells; what it leaves out stays.</summary>
    public void SetData(Response15850? picture)
    {
        if (picture == null)
        {
            EDebug.LogError("联盟争霸数据初始化失败,请检查15850接口数据");
            return;
        }
        foreach (var it in picture.allianceInfoList ?? []) allianceDic[it.index] = it;
        foreach (var it in picture.buildingInfoList ?? []) buildingDic[it.index] = it;
        foreach (var it in picture.alliancePlayerInfoList ?? []) playerDic[it.index] = it;
        SetData_alliance(cur_allianceIndex);
        SetData_building(cur_buildingIdnex);
        SetData_player(cur_playerIndex);
    }

    public Response15850.AllianceInfo GetAllianceInfoByAllianceIndex(string index) => allianceDic.GetValueOrDefault(index) ?? new();
    public Response15850.BuildingInfo? GetBuildingInfoByBuildingIndex(string index) => buildingDic.GetValueOrDefault(index);
    public Response15850.AlliancePlayerInfo GetPlayerInfoByPlayerIndex(string index) => playerDic.GetValueOrDefault(index) ?? new();

    public void UpdateBossBlood(string building, int blood)
    {
        if (buildingDic.TryGetValue(building, out var known)) known.curblood = (uint)blood;
    }

    public void SetAttackData(int attackType, string buildingIndex, string playerIndex, int curblood) =>
        cur_attack_data = new() { attackType = (AttackType)attackType, buildingIndex = buildingIndex, playerIndex = playerIndex, curblood = curblood };

    public JSCCitybattleCityAwardsCfg? GetCityRewradCfg(int level)
    {
        var row = CfgMgr.Instance.GetCitybattleCityAwardsCfgDic().Values.FirstOrDefault(row => row.id == level);
        if (row == null) EDebug.LogError($"citybattle_city_awards: 没有等级{level}");
        return row;
    }

    /// <summary>The guardian of a building of that type.</summary>
    public JSCBossCfg? GetBoosByType(JSCCitybattleCityAwardsCfg? city, int type)
    {
        if (city == null) EDebug.LogError("city_reward_cfg==null");
        return CfgMgr.Instance.GetBossCfg((BuildingType)type switch
        {
            BuildingType.shangye => city?.senior_boss ?? 0, BuildingType.jumin => city?.mid_boss ?? 0, BuildingType.nongtian => city?.junior_boss ?? 0, _ => 0,
        });
    }

    public bool IsMine(string player) => IsOfThisServer(player, MyPlayeId);
    public bool IsOwnAlliance(string alliance) => IsOfThisServer(alliance, MyAllianceIndex);

    /// <summary>What the buildings held under that key give in battle.</summary>
    public List<CSPlusAtt> ZhanlingBuilding_jiacheng(string player) =>
        [.. buildingDic.Values.Where(building => building.playerIndex == player)
            .SelectMany(building => jiacheng_dic.GetValueOrDefault((int)building.buildingType, []))
            .Select(static bonus => new CSPlusAtt(bonus.Key, 0, (uint)bonus.Value))];

    public void SetLog(Response15852.Log[] log) => LogList = [.. log.OrderByDescending(static entry => entry.time)];

    void SetData_alliance(string index)
    {
        if (index != "")
        {
            cur_alliance_info = GetAllianceInfoByAllianceIndex(index);
            cur_city_reward_cfg = GetCityRewradCfg((int)cur_alliance_info.lv);
            return;
        }
        (cur_alliance_info, cur_city_reward_cfg) = (null, null);
        (Cur_buildingIndex, Cur_playerIndex) = ("", "");
        cur_attack_data = new();
    }

    void SetData_building(string index)
    {
        cur_building_info = GetBuildingInfoByBuildingIndex(index);
        cur_boss_cfg = cur_building_info == null ? null : GetBoosByType(cur_city_reward_cfg, (int)cur_building_info.buildingType);
    }

    void SetData_player(string index) => cur_player_info = index == "" ? null : GetPlayerInfoByPlayerIndex(index);

    static int Left(uint until) => (int)(until - (long)ZAD.TimeMgr.serverTime);
    static int Number(string? text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;

    static bool IsOfThisServer(string index, uint id) =>
        index.Split(':') is [_, var server, var own, ..] && int.TryParse(server, CultureInfo.InvariantCulture, out var at)
            && int.TryParse(own, CultureInfo.InvariantCulture, out var who)
        && at == Login.CurrentServerUnit.server_id && who == id;
}

partial class GameDataMgr
{
    public ZhengbaManager zhengbaManager;
}
