using System.Globalization;
using RankInfo = Bannerhall.Game.TopData.FightingPower.RankInfo;

namespace Bannerhall.Game;

/// <summary>Asks for the server's boards.</summary>
public sealed class MsgTop : Handler<MsgTop>
{
    public static readonly GameEvent<string> Told = new(PanelEventID.TOP_INFO);
    public static readonly GameEvent<TopData.UnionInfo> AllianceTold = new(PanelEventID.TOP_UNION_INFO);
    public static readonly GameEvent Refused = new(PanelEventID.TOP_INFO_ERROR);

    const int RobotPlaces = 4;

    static TopData Tops => ZORUR.GameDataMgr.topData;

    public void Init()
    {
        On<Response10851>(ResTopInfoFightPower);
        On<Response10853>(ResTopInfoArena);
        On<Response10857>(ResTopInfoCheckPoint);
        On<Response10855>(ResTopInfoLevel);
        On<Response10859>(Res10859);
        On<Response12255>(Res12255);
        On<Response10863>(Res10863);
    }

    public void ReqTopInfoFightPower() => Send(new Request10851());
    public void ReqTopInfoArena() => Send(new Request10853());
    public void ReqTopInfoLevel() => Send(new Request10855());
    public void ReqTopInfoCheckPoint() => Send(new Request10857());
    public void Req10859() => Send(new Request10859());
    public void Req10863() => Send(new Request10863());
    public void Req12255(uint unionID) => Send(new Request12255 { unionID = unionID });

    static void ResTopInfoFightPower(ServerMessage message)
    {
        if (!IsGiven(message)) return;
        var answer = message.Body<Response10851>() ?? new();
        Tops.fightingPowerData = Board(new() { rank = answer.rank, power = answer.power }, answer.rankList, 0, "战力排行榜");
        Told.Raise("fightingPowerData");
    }

    static void ResTopInfoLevel(ServerMessage message)
    {
        if (!IsGiven(message)) return;
        var answer = message.Body<Response10855>() ?? new();
        Tops.LevelData = Board(new() { rank = answer.rank, level = answer.level }, answer.rankList, 1, "等级排行榜");
        Told.Raise("LevelData");
    }

    static void ResTopInfoCheckPoint(ServerMessage message)
    {
        if (!IsGiven(message)) return;
        var answer = message.Body<Response10857>() ?? new();
        Tops.CheckPointData = Board(new() { rank = answer.rank, star = answer.star }, answer.rankList, 2, "副本排行榜");
        Told.Raise("CheckPointData");
    }

    static void ResTopInfoArena(ServerMessage message)
    {
        if (!IsGiven(message)) return;
        var answer = message.Body<Response10853>() ?? new();
        Tops.arenaPVPData = Board(new() { rank = answer.rank, power = answer.power }, answer.rankList, 3, "竞技场排行榜");
        Told.Raise("arenaPVPData");
    }

    static void Res10859(ServerMessage message)
    {
        if (!IsGiven(message)) return;
        var answer = message.Body<Response10859>() ?? new();
        Tops.unionData = Board(new() { rank = answer.rank }, answer.rankList, union => new RankInfo
        {
            roleID = union.unionID, rank = union.rank, name = union.unionName ?? "", lv = union.unionLv, unionExp = union.unionExp,
            icon = union.banner ?? "", masterName = union.masterName ?? "", titleID = union.titleID, myRank = answer.rank,
        }, 4, "联盟排行榜");
        Told.Raise("unionData");
    }

    static void Res10863(ServerMessage message)
    {
        if (!IsGiven(message)) return;
        var answer = message.Body<Response10863>() ?? new();
        Tops.provingGroundData = Board(new() { rank = answer.rank, power = answer.myMaxLayer }, answer.rankList, static player =>
        {
            var row = Row(player);
            row.power = player.maxLayer;
            return row;
        }, 5, "试炼之地排行榜");
        Told.Raise("provingGroundData");
    }

    static void Res12255(ServerMessage message)
    {
        var answer = message.Body<Response12255>() ?? new();
        AllianceTold.Raise(new TopData.UnionInfo
        {
            unionName = answer.unionName ?? "", banner = answer.banner ?? "", announcement = answer.announcement ?? "", masterName = answer.masterName ?? "",
            unionLv = answer.unionLv, unionNum = answer.unionNum, masterID = answer.masterID,
        });
    }

    static bool IsGiven(ServerMessage message)
    {
        if (message.code != 0) Refused.Raise();
        return message.code == 0;
    }

    static TopData.FightingPower Board(TopData.FightingPower board, PlayerRankRecord[]? players, int id, string name) => Board(board, players, Row, id, name);

    static TopData.FightingPower Board<T>(TopData.FightingPower board, T[]? records, Func<T, RankInfo> read, int id, string name)
    {
        board.rankList = records?.Select(read).ToArray();
        foreach (var row in board.rankList ?? []) Report(row, id, name);
        return board;
    }

    static RankInfo Row(PlayerRankRecord player)
    {
        var row = new RankInfo
        {
            roleID = player.roleID, rank = player.rank, name = player.name ?? "", star = player.star, lv = player.lv, power = player.power,
            vipLv = player.vipLv, type = player.type, titleID = player.titleID, fightingList = player.fightingList,
        };
        if (player.type == 1 && CfgMgr.Instance.GetPVProbotCfg((int)player.roleID) is { } robot)
            (row.lv, row.power, row.fightingList) = ((uint)robot.team_level, (uint)robot.team_power, Heroes(robot));
        return row;
    }

    /// <summary>A robot's heroes keep their places; those without one are empty.</summary>
    static PlacedHeroRecord?[] Heroes(JSCPVProbotCfg robot)
    {
        (int Id, int Star, int Evolve)[] places =
        [
            (robot.robot1_id, robot.robot1_star, robot.robot1_evolve), (robot.robot2_id, robot.robot2_star, robot.robot2_evolve),
            (robot.robot3_id, robot.robot3_star, robot.robot3_evolve), (robot.robot4_id, robot.robot4_star, robot.robot4_evolve),
        ];
        var count = Array.FindLastIndex(places, static place => place.Id > 0) + 1;
        return [.. places.Take(count == 0 ? RobotPlaces : count)
            .Select(static place => place.Id > 0
            ? new PlacedHeroRecord { location = 1, heroID = place.Id, star = place.Star, evolveLevel = place.Evolve }
            : null)];
    }

    static void Report(RankInfo row, int id, string name) => Analytics.Send("RANK", new
    {
        rank_id = id.ToString(CultureInfo.InvariantCulture), rank_name = name, row.rank, row.name,
        server_id = ZORUR.GameDataMgr.loginData.CurrentServerUnit.server_id.ToString(CultureInfo.InvariantCulture),
        vip_level = row.vipLv, change_level = Analytics.After(row.lv), row.power, server_time = Analytics.Time,
    });
}
